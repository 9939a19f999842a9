import Stone

LoadServerImageBase {
    id: root
    property string icon: "layers"
    PictureIcon { picture: root; icon: root.icon }
}
