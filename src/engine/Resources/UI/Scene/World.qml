import QtQuick3D

// What one view shows. The renderer would also draw what stands beside the node that it is given, so that one is alone.
Node {
    property alias content: content
    Node { id: content }
}
