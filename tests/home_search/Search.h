#pragma once
#include <QtTest/QTest>

#include "catalogue/Register.h"
#include "engine/ui/ScrollArea.h"
#include "home/Home.h"
#include "home/Register.h"
#include "models/SearchModel.h"
#include "scene/Register.h"
#include "scene/library/ItemScene.h"
#include "ui/LayoutControl.h"

// Search and filter under the main menu, over the sample world.
class SearchTest : public HomeTest {
 protected:
    SearchTest() {
        scene::BindLibrary(context);
        catalogue::BindStones(context);
        catalogue::BindBrands(context);
        home::BindSearch(context);
        Resize({2048, 1536});
    }

    static bool Arrives(const ui::BaseUI& page) {
        return Until([&] { return View(page) && View(page)->isVisible(); });
    }
    static bool Goes(const ui::BaseUI& page) {
        return Until([&] { return !View(page); });
    }
    // Presses the buttons at once, before the work of the first one has ended. It would end while a finger taps.
    static void PressAtOnce(QQuickItem* page, const std::vector<QStringView>& buttons) {
        for (QStringView name : buttons) engine::Child<engine::UIButton>(page, name)->Click();
    }
    // The ids of the cells in a section of the result page.
    template <class Cell>
    static QStringList Shown(const char* section) {
        QStringList ids;
        const auto grid = engine::OptionalChild<ui::LayoutControl>(Result(), Section(section) + "/Grid");
        if (!grid) return ids;
        for (int i = 0; i < grid->Count(); ++i) ids << static_cast<Cell*>(grid->At(i))->GetId();
        return grid->isVisible() ? ids : QStringList();
    }
    static QString Section(const char* section) {
        return QStringLiteral("ScrollView/Viewport/Content/") + QLatin1String(section);
    }
    static void Look(const char* name) { testing_ui::Look(name); }
    // Brings a part of the page of results onto the screen.
    static void Scroll(const char* to) {
        auto area = engine::Child<engine::ScrollArea>(Result(), u"ScrollView");
        area->SetPosition(0);
        const QQuickItem* part = engine::Child(Result(), Section(to));
        area->SetPosition(part->mapToItem(area, QPointF(0, part->height() - area->height() + 100)).y());
        Pass(0.1);
    }
    static ui::BaseView* Result() { return View(ui::SearchResultUI()); }

    engine::Inject<models::ISearchModel> search;
};
