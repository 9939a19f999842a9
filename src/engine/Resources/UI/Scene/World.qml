import QtQuick3D

// Holds what one view shows, in `content`. The renderer also draws the siblings of the node that it is given, so
// `content` has a parent of its own.
Node {
    property alias content: content
    Node { id: content }
}
