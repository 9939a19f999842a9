import Stone

DrawDraggingImageBase {
    Picture { objectName: "Image"; enabled: false; opacity: 0.85; color: "transparent"; fit: PictureBase.Contain }
}
