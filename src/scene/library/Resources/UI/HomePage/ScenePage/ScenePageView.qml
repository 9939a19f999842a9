// The page under its former name.
ScenePageNewView {}
