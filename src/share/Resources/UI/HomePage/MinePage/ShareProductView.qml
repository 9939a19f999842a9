import Stone

ShareProductBase {
    anchors.fill: parent
    ShareFrame {}
}
