import QtQuick
import Stone

// Shows the text of a web page where there is no browser that could be put into the application.
ScrollArea {
    id: root
    property QtObject page
    property url address
    property string html

    // A link ends in an arrow and has no line under it: that would be thinner than a pixel on a phone.
    readonly property string style: `<style>
        h1, h2, h3 { font-size: medium; margin-top: 32px; margin-bottom: 8px }
        p { margin-top: 0px; margin-bottom: 16px }
        a { color: ${Theme.text}; text-decoration: none }
        .date { color: ${Theme.text3} }
    </style>`

    anchors.fill: parent
    Item {
        width: root.width
        height: text.height + 128
        Label {
            id: text
            objectName: "Text"
            x: Theme.margin; y: 32
            width: parent.width - 2 * x
            baseUrl: root.address
            text: root.style + root.html.replace(/<\/a>/gi, " ›</a>")
            textFormat: Text.RichText
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            lineHeightMode: Text.ProportionalHeight
            lineHeight: 1.2
            onLinkActivated: link => root.page.openLink(link)
        }
    }
}
