import Stone

ShareSmallToolBase {
    anchors.fill: parent
    ShareFrame { posterIcon: "chat"; posterText: "QQ好友" }
}
