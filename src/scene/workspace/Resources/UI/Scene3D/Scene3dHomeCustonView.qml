import Stone

Scene3dHomeView {}
