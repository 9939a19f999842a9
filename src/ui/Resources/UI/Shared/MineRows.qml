import QtQuick
import Stone

// A white card of rows, one under the other.
Card {
    default property alias rows: column.data
    width: 1328; height: column.height
    Column { id: column; width: parent.width }
}
