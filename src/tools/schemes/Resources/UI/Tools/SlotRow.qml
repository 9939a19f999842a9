import QtQuick
import Stone

// The slots for the stones of a pattern, with the hint where stones come from. They are in a row below the pattern, on
// a phone in two columns beside it. The slots are in "ProductScrollView/Viewport/Content/Products".
Item {
    // Fades out the slots at the ends of a row that is too long for the page.
    component Edge: Rectangle {
        y: area.y
        width: 64; height: area.height
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Qt.alpha(Theme.paper, 0) }
            GradientStop { position: 1; color: Theme.paper }
        }
    }
    SlotHint { x: (Theme.wide ? 547 : 592) - width / 2; y: Theme.wide ? 952 : 1008 }
    ScrollArea {
        id: area
        readonly property real rest: Theme.wide ? 0 : slots.width + 16 - width
        objectName: "ProductScrollView"
        x: Theme.wide ? 933 : 592 - width / 2; y: Theme.wide ? 224 : 1084
        width: Math.min(Theme.wide ? 338 : 979, slots.width + 16); height: Theme.wide ? 718 : 209
        horizontal: !Theme.wide
        ToggleGroup {
            width: slots.width + 16; height: slots.height + 16
            Grid {
                id: slots
                objectName: "Products"
                x: 8; y: 8
                columns: Theme.wide ? 2 : Math.max(1, visibleChildren.length)
                columnSpacing: Theme.wide ? 20 : 52; rowSpacing: 44
            }
        }
    }
    Edge { visible: area.rest > 1 && area.position > 1; x: area.x; rotation: 180 }
    Edge { visible: area.rest > 1 && area.position < area.rest - 1; x: area.x + area.width - width }
}
