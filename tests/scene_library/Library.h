#pragma once
#include "account/Operations.h"
#include "home/Home.h"
#include "models/PageState.h"
#include "scene/Register.h"
#include "scene/library/ItemScene.h"
#include "scene/library/SceneListView.h"

// The scene pages under the main menu, over the sample world.
class LibraryTest : public HomeTest {
 protected:
    LibraryTest() {
        scene::BindLibrary(context);
        models::PageState::ScenesDisorder = models::PageState::WallScenesDisorde = false;
    }
    ~LibraryTest() override { ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI()); }

    static void Look(const char* name) { testing_ui::Look(QStringLiteral("scenes-") + name); }
    // Opens the scene tab with its first list; null if the tab leads back to another list.
    scene::SceneListView* Open() {
        Menu(records::MainMenuType::SCENE);
        return View(ui::SceneDownloadedNewUI()) ? List(ui::SceneDownloadedNewUI()) : nullptr;
    }
    scene::SceneListView* List(const ui::BaseUI& ui) {
        EXPECT_TRUE(Until([&] { return View(ui); }));
        auto* list = static_cast<scene::SceneListView*>(View(ui));
        if (list) Shown(list);
        return list;
    }
    // The ids that a page with `SceneCells` lists, once they are known.
    template <class Page>
    static QString Shown(Page* page) {
        EXPECT_TRUE(
            Until([page] { return !engine::Child(page, u"ProductScrollView")->property("searching").toBool(); }));
        return page->Scenes()->Ids().join(' ');
    }
    static scene::ItemScene* Cell(QQuickItem* page, const QString& id) {
        for (auto* cell : page->findChildren<scene::ItemScene*>()) {
            if (cell->isVisible() && cell->GetId() == id) return cell;
        }
        return nullptr;
    }

    engine::Inject<models::IScenePageModel> scenes;
};
