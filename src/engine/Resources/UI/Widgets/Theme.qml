pragma Singleton
import QtQuick

// The one theme: colours, sizes of type, times. Every colour that more than one template uses stands here.
QtObject {
    readonly property color paper: "#F4F2EF"
    readonly property color card: "#FFFFFF"
    readonly property color sunk: "#EAE7E2"
    readonly property color line: "#DDD9D3"
    readonly property color lineInCard: "#EFECE8"
    readonly property color border: "#CFCAC3"
    readonly property color text: "#000000"
    readonly property color text2: "#66615B"
    readonly property color text3: "#98928A"
    readonly property color off: "#C3BEB7"
    readonly property color graphite: "#22201E"
    readonly property color graphitePressed: "#45413D"
    readonly property color teal: "#00B4B4"
    readonly property color tealWash: "#E0F4F4"
    readonly property color red: "#D4432E"
    readonly property color redWash: "#FBEDEA"
    readonly property color tabGrey: "#8E8E93"
    readonly property color dim: "#8A171411"
    readonly property color placeholderIcon: "#D5D0C9"
    readonly property color blank: "#FBFAF8"      // an empty place for stone
    readonly property color shade: "#A6000000"    // under white marks on a picture
    readonly property color pressed: "#14000000"  // over a picture
    readonly property color night: "#171411"      // around films and large pictures
    readonly property color track: "#40FFFFFF"    // track of a progress line on `night`
    readonly property color sand: "#D8D2C9"       // small text on `night`

    readonly property string font: "Noto Sans CJK SC"
    readonly property string iconFont: "Material Icons"

    // True on phones: the canvas is low, tools are smaller. Set by the window.
    property bool wide: false
    // True on phones and on tablets lower than 4:3: banners leave room for the first row of a list, down to its prices.
    property bool low: false
    readonly property int bannerHeight: low ? 288 : 448
    readonly property int bannerDots: bannerHeight - (low ? 30 : 64)
    // The height of a line: about 2, and always whole pixels, or lines come and go. Set by the window, too.
    property real hairline: 2

    readonly property int radiusSmall: 8
    readonly property int radius: 16
    readonly property int radiusBar: 24
    readonly property int radiusDialog: 32

    readonly property int margin: 80
    readonly property int gap: 32
    readonly property int touch: 88
    readonly property int menuTop: 136   // the main menu's bars; pages of its tabs lie between them
    readonly property int menuFoot: 120

    readonly property int pressTime: 80
    readonly property int choiceTime: 120
    readonly property int pictureTime: 200
}
