import QtQuick

// Makes all scroll areas answer to a finger in the same way. It holds no content: ScrollArea moves its own content to
// this item's position.
Flickable {
    flickDeceleration: 2400
    maximumFlickVelocity: 7000
}
