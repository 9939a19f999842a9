import QtQuick
import QtQuick3D

// Shows what one camera sees of its own copy of the world.
View3D {
    id: view
    property bool orthographic: false
    property bool clears: true
    property color colour: "black"
    property int samples: 4
    property alias perspective: perspective
    property alias flat: flat

    enabled: false  // takes no presses: they go to the items below
    camera: orthographic ? flat : perspective
    environment: SceneEnvironment {
        backgroundMode: view.clears && view.colour.a === 1 ? SceneEnvironment.Color : SceneEnvironment.Transparent
        clearColor: view.colour
        antialiasingMode: view.samples > 1 ? SceneEnvironment.MSAA : SceneEnvironment.NoAA
        antialiasingQuality: view.samples > 4 ? SceneEnvironment.VeryHigh : view.samples > 2 ? SceneEnvironment.High : SceneEnvironment.Medium
        tonemapMode: SceneEnvironment.TonemapModeNone
    }
    PerspectiveCamera { id: perspective }
    OrthographicCamera { id: flat }
}
