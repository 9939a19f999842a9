import QtQuick
import Stone

// A dialog above the open room. It has a picture with `facts` below it, and beside these the text, the brand,
// `buttons`, `more` and the suppliers.
Item {
    default property alias facts: facts.data
    property alias buttons: buttons.data
    property alias more: more.data
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.dim; MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} } }
    Rectangle {
        objectName: "Frame"
        anchors.centerIn: parent
        width: 1664; height: Theme.wide ? 880 : 1152
        radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }

        UIRawImage { id: picture; objectName: "Picture"; width: 800 + Theme.radiusDialog; height: Theme.wide ? 400 : 576; radius: Theme.radiusDialog; squareFoot: true }
        Rectangle { x: 800; width: 2 * Theme.radiusDialog; height: picture.height; color: Theme.card }
        ScrollArea {
            objectName: "Left"
            x: 56; y: picture.height + 24
            width: 688; height: parent.height - y - 24
            Column { id: facts; objectName: "ProductDetail" }
        }

        Label { objectName: "Name"; x: 856; y: 45; width: 680; size: 44; bold: true }
        IconButton { objectName: "Close"; x: 1547; y: 33; icon: "close"; plain: true }
        ScrollArea {
            objectName: "Right"
            x: 832; y: 128
            width: 800; height: parent.height - y - 24
            Column {
                spacing: 32
                Label { objectName: "DescText"; visible: text !== ""; x: 24; width: 760; wrapMode: Text.Wrap; lineHeight: 52; color: Theme.text2 }
                Rectangle {
                    objectName: "Enterprise"
                    visible: false
                    x: 24; width: 760; height: 208; radius: Theme.radius
                    color: Theme.paper
                    UIRawImage { objectName: "Image"; x: 24; y: 40; width: 128; height: 128; radius: Theme.radiusSmall; outlined: true; icon: "storefront" }
                    Label { objectName: "Name"; x: 176; y: 32; width: 560; bold: true }
                    Label { id: contact; objectName: "Contact"; x: 176; y: 76; size: 24; color: Theme.text2 }
                    Label { objectName: "Phone"; x: contact.x + contact.width + 24; y: 76; size: 24; color: Theme.text2 }
                    Label { objectName: "Area"; x: 176; y: 110; width: 560; size: 24; color: Theme.text2 }
                    Label { objectName: "Type"; x: 176; y: 144; width: 560; size: 24; color: Theme.text2 }
                }
                Row {
                    x: 24
                    spacing: 24
                    Row { id: buttons; spacing: 24 }
                    UIButton { objectName: "Button_Tel"; visible: false; icon: "phone"; text: "联系云仓" }
                }
                Column { id: more; spacing: 32 }
                Column {
                    objectName: "Supplier"
                    visible: false
                    Label { x: 24; text: "供应商"; bold: true }
                    LayoutControl { objectName: "Grid"; columns: 1; rowSpacing: 0; ItemSupplier { width: 800; plain: true } }
                }
            }
        }
    }
}
