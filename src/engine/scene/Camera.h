#pragma once
#include <QColor>
#include <QRectF>
#include <QSet>

#include "engine/core/Component.h"
#include "engine/scene/Node.h"
#include "engine/scene/Ray.h"
#include "engine/scene/Screen.h"

namespace engine {

// Which layers a camera shows: all but some, or only some.
class Layers {
 public:
    static Layers All() { return {}; }
    static Layers Only(const QStringList& names) { return Layers(true, names); }
    static Layers AllBut(const QStringList& names) { return Layers(false, names); }

    bool Has(const QString& name) const { return _names.contains(name) == _only; }
    void Add(const QString& name) { _only ? void(_names.insert(name)) : void(_names.remove(name)); }
    void Remove(const QString& name) { _only ? void(_names.remove(name)) : void(_names.insert(name)); }
    bool operator==(const Layers&) const = default;

 private:
    Layers() = default;
    Layers(bool only, const QStringList& names) : _only(only), _names(names.begin(), names.end()) {}
    bool _only = false;
    QSet<QString> _names;
};

// Looks along the forward axis of the node that carries it: `new Camera(node)`. All enabled cameras are on the screen,
// except those that only make pictures; a camera with a higher depth lies above the others.
class Camera : public Component {
    Q_OBJECT
 public:
    explicit Camera(Node* node);
    ~Camera() override;
    // The enabled camera whose node bears the tag "MainCamera", the highest if there are several.
    static Camera* Main();
    static const std::vector<Camera*>& All();
    // The cameras through which a finger at this place of the screen touches the scene, the topmost first.
    static std::vector<Camera*> At(QVector2D screen);

    Node* GetNode() const { return static_cast<Node*>(Carrier()); }
    // Whether it is enabled, on an active node of a loaded scene.
    bool Shows() const;

    enum class Clear { Colour, DepthOnly };  // DepthOnly draws over the cameras below
    struct Settings {
        float fieldOfView = 60;  // degrees, from top to bottom
        float nearPlane = 0.01f, farPlane = 1000;
        bool orthographic = false;
        float orthographicSize = 5;  // half the height of the view
        float depth = 0;
        QRectF viewport{0, 0, 1, 1};  // part of the screen, from the bottom left
        Layers layers = Layers::All();
        Clear clear = Clear::Colour;
        QColor colour{0xE9, 0xE6, 0xE1};
        // Six pictures around everything: "_FrontTex", "_BackTex", "_LeftTex", "_RightTex", "_UpTex", "_DownTex". To
        // the right of "_FrontTex" is "_LeftTex": the pictures of left and right are set crosswise.
        MaterialPtr skybox;
        bool onScreen = true;  // false for a camera that only makes pictures
        bool pointer = true;   // nodes get pointer events through it
        bool operator==(const Settings&) const = default;
    };
    const Settings& Get() const { return _settings; }
    void Set(const Settings& settings);
    // Changes some settings: `camera->Change([](auto& s) { s.fieldOfView = 50; });`
    template <class F>
    void Change(F&& change) {
        Settings settings = _settings;
        change(settings);
        Set(settings);
    }

    // z is the distance in front of the camera, negative behind it.
    QVector3D WorldToScreen(QVector3D world) const;
    QVector3D ScreenToWorld(QVector3D screen) const;
    // The same with (0, 0) to (1, 1) for the camera's own picture.
    QVector3D WorldToViewport(QVector3D world) const;
    engine::Ray ScreenRay(QVector2D screen) const;
    engine::Ray ViewportRay(QVector2D viewport) const;
    void LookAt(QVector3D target, QVector3D up = {0, 1, 0});

 protected:
    void OnEnable() override;
    void OnDisable() override;

 private:
    float Aspect() const;
    float HalfHeight() const;  // half the height of the view, at a distance of 1 unless it is orthographic
    Settings _settings;
};

}  // namespace engine
