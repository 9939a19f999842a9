#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "ui/CellList.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace scene {

using models::ScenePtr, models::Scenes;
using records::EScenePage;

// A page that lists scenes. Its template holds the list, "ProductScrollView", and in the panel of that the option bars.
// Buttons to pages of other folders show when these are there.
class SceneListView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;

    ui::MenuBar* Menu(QStringView name);
    // From the first one on or, after a small change, where the list stands.
    void ShowScenes(Scenes scenes, EScenePage page, bool reset = true);
    const Scenes& Shown() const { return _scenes; }
    void MoveToScene(const QString& id);

    engine::Signal<> batchDeleteSignal, filterSignal;

 private:
    ui::CellList* _list = nullptr;
    Scenes _scenes;
    EScenePage _page = EScenePage::None;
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
    virtual Scenes Query() = 0;
    // What the page opens with, and what a choice brings. After a change of the scenes it is the plain query.
    virtual Scenes Visit(bool) { return Query(); }
    virtual bool HasPinsFirst() const { return false; }  // what the list shows now is ordered by them
    virtual void OnChoice() {}
    virtual void OnNewCount(int) {}

    // `chosen` keeps the choice; without one it becomes the entry at `first`.
    void InitMenu(QStringView name, const std::vector<data::TDict>& entries, data::TDict& chosen, int first = 0);
    // Marks what is no longer new; the result counts the new ones that are not on the device.
    int Fill(Scenes scenes, bool reset = true);
    virtual data::TDict FunctionType() const { return {}; }  // what the batch page starts with

    engine::Inject<models::IScenePageModel> _model;
};

// The library's own order: shuffled now and then, otherwise the newest first.
inline const data::TDict kComplex{QStringLiteral("0"), {}, QStringLiteral("complex")};

Scenes Shared(std::vector<data::TScene> rows);

// A shuffled list keeps its order: its ids, and scenes in the order of such ids, those that came later first.
QStringList OrderOf(const Scenes& scenes);
Scenes InOrder(Scenes scenes, const QStringList& order);

}  // namespace scene
