import Stone

ShareFriendsBase {
    anchors.fill: parent
    PosterSheet { id: poster }
    IconButton { objectName: "Cancel"; x: Math.min(parent.width - 120, (parent.width + poster.sheet.width) / 2 + 32); y: poster.sheet.y; icon: "close" }
}
