import QtQuick
import Stone

// What a web page says, for a host that has no browser to put into the application.
ScrollArea {
    id: root
    property QtObject page
    property url address
    property string html

    anchors.fill: parent
    Item {
        width: root.width
        height: text.height + 192
        Label {
            id: text
            x: 96; y: 64
            width: parent.width - 2 * x
            baseUrl: root.address
            text: root.html
            textFormat: Text.RichText
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            lineHeightMode: Text.ProportionalHeight
            lineHeight: 1.3
            onLinkActivated: link => root.page.openLink(link)
        }
    }
}
