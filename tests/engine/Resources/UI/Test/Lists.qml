import QtQuick
import Stone

// A page with a list, a carousel that scrolls with it, and a bar that stands still.
Item {
    width: 2048; height: 1536
    RecyclingList {
        objectName: "ScrollView"
        anchors.fill: parent
        CellTemplate { name: "MenuSpace"; Item { height: 300 } }
        CellTemplate {
            name: "Row"
            Rectangle { height: 100; color: "white"; border.width: 1; Label { objectName: "Text" } }
        }
        CellTemplate {
            name: "Note"
            Item {
                height: note.height + 20
                Label { id: note; objectName: "Text"; width: parent.width; wrapMode: Text.Wrap; elide: Text.ElideNone }
            }
        }
        CellTemplate { name: "Button"; UIButton { height: 100 } }
        Item {
            objectName: "Strip"
            width: 1000; height: 300
            RecyclingList {
                objectName: "Carousel"
                horizontal: true
                anchors.fill: parent
                CellTemplate { name: "Banner"; Rectangle { color: "teal"; Label { objectName: "Text" } } }
            }
        }
    }
}
