import QtQuick
import Stone

// The top of the pages about shares, with the return button and the tabs.
Item {
    width: parent.width; height: 128
    Item {
        objectName: "TopTool"
        IconButton { objectName: "Button_return"; x: 24; y: 24; icon: "arrow_back" }
    }
    MenuBar { objectName: "TopMenu"; x: 160; y: 24; width: 800; height: 88; spacing: 56; rowHeight: 88; Tab {} }
}
