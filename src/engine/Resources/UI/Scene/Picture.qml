import QtQuick3D

Texture {
    generateMipmaps: true
    mipFilter: Texture.Linear
}
