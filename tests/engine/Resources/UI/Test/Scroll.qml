import QtQuick
import Stone

Item {
    width: 2048; height: 1536
    ScrollArea {
        objectName: "ScrollView"
        width: 1000; height: 1200
        Column {
            objectName: "Panels"
            Item { objectName: "StonePanel"; width: 1000; height: 1000 }
            Item { objectName: "ScenePanel"; width: 1000; height: 2000 }
        }
        viewport: Item { objectName: "Ad"; y: 100; width: 1000; height: 100 }
        overlay: Item { objectName: "Bar"; width: 1000; height: 100 }
    }
    ScrollArea {
        objectName: "Row"
        y: 1300; width: 1000; height: 100
        Row { Repeater { model: 10; UIButton { width: 200; height: 100 } } }
        horizontal: true
    }
}
