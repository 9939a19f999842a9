import QtQuick

// How every scroll area answers to a finger. It holds no content: ScrollArea moves that after this one's position.
Flickable {
    flickDeceleration: 2400
    maximumFlickVelocity: 7000
}
