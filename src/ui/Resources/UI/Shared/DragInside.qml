import QtQuick
import Stone

// Lets a finger move the item that it stands in, within the parent of that item: `Label { text: "石间"; DragInside {} }`.
Grip {
    // An item that is larger than its parent stays in the middle.
    function within(place, room) { return Math.max(Math.min(0, room / 2), Math.min(place, room > 0 ? room : room / 2)) }
    function put(x, y) {
        parent.x = within(x, parent.parent.width - parent.width)
        parent.y = within(y, parent.parent.height - parent.height)
    }
    anchors.fill: parent
    onPulled: (way, before) => put(before.x + way.x, before.y + way.y)
}
