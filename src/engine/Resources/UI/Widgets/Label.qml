import QtQuick
import Stone

// A text in the theme's type. `size` is one of 64, 44, 34, 30, 28, 24, 22; the line height follows from it.
Text {
    property int size: 30
    property bool bold: false

    textFormat: Text.PlainText
    font.family: Theme.font
    font.pixelSize: size
    font.bold: bold
    color: Theme.text
    lineHeightMode: Text.FixedHeight
    lineHeight: size === 30 ? 44 : size === 28 ? 40 : size === 24 ? 34 : size === 34 ? 50 : size === 64 ? 92 : Math.round(size * 1.45)
    verticalAlignment: Text.AlignVCenter
    elide: Text.ElideRight
}
