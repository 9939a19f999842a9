#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "scene/library/SceneCells.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace scene {

using Ids = models::IScenePageModel::Ids;

// A page that lists scenes. Its template holds the list, "ProductScrollView", and the option bars in that list's panel.
class SceneListView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    ui::MenuBar* Menu(QStringView name);
    SceneCells* Scenes() const { return _scenes; }

    engine::Signal<> filterSignal;

 private:
    SceneCells* _scenes = nullptr;
};

// The base of the mediators of such pages. Each page adds its menus and its query.
class SceneListMediator : public engine::MediatorOf<SceneListView> {
 public:
    void OnRegister() override;

 protected:
    virtual EScenePage Page() const = 0;
    // The page whose new scenes are counted.
    virtual records::ENewPage NewPage() const { return records::ENewPage::SceneAll; }
    virtual void Forget() {}  // forgets the choices of the last visit
    virtual void InitMenus() {}
    virtual Ids Query() = 0;
    // The scenes that the page shows when it opens, after a choice, and after a change of the scenes.
    virtual Ids Visit() { return Query(); }
    virtual bool HasPinsFirst() const { return false; }  // whether the list now shows pinned scenes first
    virtual void OnChoice() {}
    virtual void OnSignIn() { View()->Scenes()->Refresh(); }
    // Gets the number of scenes that came since the last visit and are not on the device.
    virtual void OnNewCount(int) {}

    // `chosen` keeps the choice; without one it becomes the entry at `first`.
    void InitMenu(QStringView name, const std::vector<data::TDict>& entries, data::TDict& chosen, int first = 0);
    void Fill(Ids found, bool reset = true);
    virtual data::TDict FunctionType() const { return {}; }  // the type that the batch page starts with

    engine::Inject<models::IScenePageModel> _model;

 private:
    Ids WithTutorial(const Ids& found) const;
    engine::Task CountNew(Ids found);
};

// The library's own order: shuffled now and then, otherwise the newest first.
inline const data::TDict kComplex{QStringLiteral("0"), {}, QStringLiteral("complex")};

// Puts the scenes into the known `order` of a list that was shuffled before; scenes that came later stand before the
// others.
Ids InOrder(const Ids& found, const QStringList& order);

}  // namespace scene
