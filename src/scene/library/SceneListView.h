#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "scene/library/SceneCells.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace scene {

using Ids = models::IScenePageModel::Ids;

// A page that lists scenes. Its template holds the list, "ProductScrollView", and in the panel of that the option bars.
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

// The base of their mediators. A page adds its menus and its query.
class SceneListMediator : public engine::MediatorOf<SceneListView> {
 public:
    void OnRegister() override;

 protected:
    virtual EScenePage Page() const = 0;
    virtual records::ENewPage NewPage() const { return records::ENewPage::SceneAll; }  // whose new scenes it marks
    virtual void Forget() {}  // what was chosen on the last visit
    virtual void InitMenus() {}
    virtual Ids Query() = 0;
    // What the page opens with, and what a choice brings. After a change of the scenes it is the plain query.
    virtual Ids Visit() { return Query(); }
    virtual bool HasPinsFirst() const { return false; }  // what the list shows now is ordered by them
    virtual void OnChoice() {}
    virtual void OnSignIn() { View()->Scenes()->Refresh(); }
    virtual void OnNewCount(int) {}  // so many came since the last visit and are not on the device

    // `chosen` keeps the choice; without one it becomes the entry at `first`.
    void InitMenu(QStringView name, const std::vector<data::TDict>& entries, data::TDict& chosen, int first = 0);
    void Fill(Ids found, bool reset = true);
    virtual data::TDict FunctionType() const { return {}; }  // what the batch page starts with

    engine::Inject<models::IScenePageModel> _model;

 private:
    Ids WithTutorial(const Ids& found) const;
    engine::Task CountNew(Ids found);
};

// The library's own order: shuffled now and then, otherwise the newest first.
inline const data::TDict kComplex{QStringLiteral("0"), {}, QStringLiteral("complex")};

// A shuffled list keeps its order, which is known by then; scenes that came later stand before the others.
Ids InOrder(const Ids& found, const QStringList& order);

}  // namespace scene
