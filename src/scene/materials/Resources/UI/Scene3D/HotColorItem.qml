import Stone

Chip {
    property bool isNew: false
    onCard: true
    badge: isNew ? "•" : ""
}
