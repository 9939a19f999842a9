import QtQuick
import Stone

Rectangle {
    width: 2048; height: 1536
    color: Theme.paper
    Row {
        x: 80; y: 80
        spacing: 32
        ItemSupplier {}
        ItemSupplier {}
    }
}
