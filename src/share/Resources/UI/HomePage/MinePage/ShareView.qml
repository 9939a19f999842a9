import Stone

ShareBase {
    anchors.fill: parent
    ShareFrame { hasCode: true }
}
