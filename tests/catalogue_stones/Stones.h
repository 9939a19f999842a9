#pragma once
#include "catalogue/Register.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "home/Home.h"
#include "models/StonePageModel.h"
#include "scene/Register.h"

// The catalogue of the sample world under the home shell.
class StoneTest : public HomeTest {
 protected:
    StoneTest() {
        scene::BindLibrary(context);
        catalogue::BindStones(context);
        Resize({2048, 1536});
    }

    static catalogue::ItemStoneProduct* Cell(QQuickItem* page, const QString& id) {
        for (auto* cell : page->findChildren<catalogue::ItemStoneProduct*>()) {
            if (cell->isVisible() && cell->GetId() == id) return cell;
        }
        return nullptr;
    }
    static bool Liked(QQuickItem* cell) {
        return engine::Child<engine::UIToggle>(cell, u"Bottom/CollectBtn/CollectTog")->IsOn();
    }

    engine::Inject<models::IStonePageModel> rows;
};
