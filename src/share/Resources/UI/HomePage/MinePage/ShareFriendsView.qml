import Stone

ShareFriendsBase {
    anchors.fill: parent
    PosterSheet { canCancel: true }
}
