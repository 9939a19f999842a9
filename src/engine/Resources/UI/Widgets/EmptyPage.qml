import QtQuick
import Stone

// Stands in the middle of an empty page and says what is missing, and what to do.
Column {
    property alias icon: icon.name
    property alias text: text.text
    property alias hint: hint.text
    spacing: 12
    Icon { id: icon; name: "search_off"; size: 80; color: Theme.off; anchors.horizontalCenter: parent.horizontalCenter }
    Label { id: text; size: 26; anchors.horizontalCenter: parent.horizontalCenter }
    Label { id: hint; size: 24; color: Theme.text3; visible: text !== ""; anchors.horizontalCenter: parent.horizontalCenter }
}
