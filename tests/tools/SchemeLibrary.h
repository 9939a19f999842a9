/*
 * Finds, presses and taps the items of the scheme list and of the editors opened from it, for the
 * tests built on this class. The lookups go through the live view at every call and keep no
 * pointer, so a result holds only until the list refills or closes. The usual course is to open
 * the list, choose a kind, tap a cell and wait for the editor's slots before touching them.
 */
#pragma once
#include <QtTest/QTest>

#include "ToolTest.h"
#include "engine/scene/Pointer.h"
#include "net/Downloaders.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/library/PaveListView.h"

// The list of schemes beside a room or on its bench.
class SchemeLibrary : public ToolTest {
 protected:
    static ui::BaseView* List() { return View(ui::PaveListViewUI()); }
    static engine::RecyclingGrid* Cells() { return engine::Child<engine::RecyclingGrid>(List(), u"Main/Scroll View"); }
    // Null when the list as now shown has no such id; cells of another class are passed over.
    static tools::ProcessItem* Cell(const QString& id) {
        for (int i = 0; i < Cells()->Count(); ++i) {
            auto cell = qobject_cast<tools::ProcessItem*>(Cells()->Cell(i));
            if (cell && cell->Data().id == id) return cell;
        }
        return nullptr;
    }
    static QStringList Shown() {
        QStringList ids;
        for (int i = 0; i < Cells()->Count(); ++i) {
            if (auto cell = qobject_cast<tools::ProcessItem*>(Cells()->Cell(i))) ids << cell->Data().id;
        }
        return ids;
    }
    static void Kind(const char* name) {
        Press(List(), QStringLiteral("Main/TypeGroup/Toggle_%1").arg(name));
        Pass(0.1);
    }
    static void Bench() { ToolTest::Bench(ui::PaveListViewUI()); }
    // The field for the stone of a block in the editor of a scheme.
    static tools::ItemProcessProdcutSelect* Slot(ui::BaseView* page, int block) {
        // The slots are read anew from the page. A block past the last gives null, so callers can
        // wait for it.
        const auto slots = engine::Child(page, u"Bg/Content/ProductScrollView/Viewport/Content/Products")->childItems();
        return block < slots.size() ? qobject_cast<tools::ItemProcessProdcutSelect*>(slots[block]) : nullptr;
    }
    static void AwaitSlots(ui::BaseView* page) {
        ASSERT_TRUE(page);
        ASSERT_TRUE(Until([&] {
            return Slot(page, 0) &&
                   engine::Child<engine::Picture>(Slot(page, 0), u"Mark")->GetStatus() == engine::Picture::Ready;
        }));
        Pass(0.3);
    }
    // Taps the floor beside the list.
    static void TapFloor() {
        // Probes down x 1000 in steps of 16 and taps the first point whose ray meets the floor
        // before anything else.
        for (float y = 300; y < 1400; y += 16) {
            const QVector2D at(1000, y);
            const auto hit = engine::Raycast(engine::Camera::Main()->ScreenRay(at));
            if (!hit || hit->node != Surface("Floor")->GetNode()) continue;
            TapAt(engine::Screen::ToItem(at, TestStage().contentItem()));
            return;
        }
        FAIL() << "no floor beside the list";
    }
    engine::Inject<models::IProcessModel> model;
};
