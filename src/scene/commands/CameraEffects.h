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

    // The next view: with furniture or without, or through the next lens.
    //     co_await CameraEffects::Instance().ResetMainCameraEffect();
    // While one is on its way, a further call starts nothing and ends with it.
    engine::Task ResetMainCameraEffect();
    int NumberOfLenses() const { return _lenses; }  // 0 when the room has no such choice
    void SwitchLens(int lens);
    Q_SIGNAL void shown();  // another view
    // Pictures that lie over the view: "S" with a shader "KS" is its light and shadow, "N" with "KN" its reflections.
    std::vector<engine::MaterialPtr> PicturesOf(QStringView node, QStringView shader) const;

    // Of the borders round a floor one shows. False when the room has none; else the first one shows now.
    bool ActiveLineTypes();
    void SwitchLineTypes(int index);

    // For whoever opens a room and leaves it. The first view is read beside the room.
    engine::Async<engine::BundlePtr> Read(const data::TScene& scene);
    bool Begin(const engine::BundlePtr& effect);  // the room is there; false when it lacks what the view needs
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
    QString _effect;  // its name
    QPointer<engine::Node> _effectNode, _rig, _borderNode;
    int _lenses = 0;
    engine::Task _switching, _border;
};

}  // namespace scene
