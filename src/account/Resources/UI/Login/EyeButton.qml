import QtQuick
import Stone

// Shows or hides the text in password fields.
UIButtonBase {
    property list<QtObject> fields
    width: 88; height: 88
    onClicked: {
        const masked = !fields[0].masked
        for (let i = 0; i < fields.length; ++i) fields[i].masked = masked
    }
    Icon { anchors.centerIn: parent; name: parent.fields[0].masked ? "visibility_off" : "visibility"; size: 40; color: Theme.text2 }
}
