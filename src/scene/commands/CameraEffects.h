#pragma once
#include <QPointer>

#include "data/SceneRows.h"
#include "engine/core/Singleton.h"
#include "engine/core/Task.h"
#include "engine/scene/Bundle.h"

namespace scene {

// The views of the open room. Some rooms are seen with their furniture or without, some through several lenses. Each
// view has a set of things of its own, an effect, that lies as a bundle in the room's folder.
class CameraEffects : public QObject {
    Q_OBJECT
 public:
    static CameraEffects& Instance() { return engine::Single<CameraEffects>(); }

    // Switches to the next view: with furniture or without, or through the next lens.
    //     co_await CameraEffects::Instance().ResetMainCameraEffect();
    // While a view is being loaded, a further call starts nothing, and ends together with the first.
    engine::Task ResetMainCameraEffect();
    int NumberOfLenses() const { return _lenses; }  // 0 when the room has no such choice
    engine::Task SwitchLens(int lens);
    Q_SIGNAL void shown();  // another view shows now
    // The pictures that lie over the view, on parts named `node` with a shader whose name contains `shader`: "S" with
    // "KS" is the light and shadow of the view, "N" with "KN" its reflections.
    std::vector<engine::MaterialPtr> PicturesOf(QStringView node, QStringView shader) const;

    // A room may have several borders round its floor, of which one shows. ActiveLineTypes shows the first one; it
    // returns false when the room has none.
    bool ActiveLineTypes();
    void SwitchLineTypes(int index);

    // For the commands that open a room and leave it. Read loads the first view while the room itself is being read.
    engine::Async<engine::BundlePtr> Read(const data::TScene& scene);
    // Call it when the room is there. False when the room lacks something that the view needs.
    bool Begin(const engine::BundlePtr& effect);
    void Clear();

 private:
    template <class T>
    friend T& engine::Single();
    CameraEffects() = default;
    engine::Async<engine::BundlePtr> Load(const QString& effect) const;
    engine::Task Switch(QString effect);
    engine::Task ShowBorderEffect(QString effect);
    QString Next() const;
    bool Show(const QString& effect, const engine::BundlePtr& bundle);
    void LookAround(engine::Node* point, QVector2D start);
    void LookThrough(const QString& camera);

    data::TScene _scene;
    QString _effect;  // name of the effect that shows
    QPointer<engine::Node> _effectNode, _rig, _borderNode;
    int _lenses = 0;
    engine::Task _switching, _border;
};

}  // namespace scene
