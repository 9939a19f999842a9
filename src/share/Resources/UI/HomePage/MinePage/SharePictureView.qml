import Stone

SharePictureBase {
    anchors.fill: parent
    PosterSheet {}
}
