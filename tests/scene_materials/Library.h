/*
 * Gives the tests of the stone library a panel to open its tabs in, and ways to fill, search and
 * read them. The constructor clears the stock, tests add rows with PutStone or PutOwn, Tab opens a
 * view, and Shown reads the result through Grid, which waits for the search to end. Rows added
 * while a tab is open appear only after something makes it search again.
 */
#pragma once
#include <QtTest/QTest>

#include "engine/core/Events.h"
#include "engine/ui/Grid.h"
#include "scene/Register.h"
#include "scene/materials/CommonProductView.h"
#include "scene/materials/CustomizeProductView.h"
#include "scene/materials/ItemCommon.h"
#include "scene_core/Room.h"
#include "testing/Stones.h"

// The stone library, in a place as wide as that of the open room's page.
class StoneLibrary : public RoomTest {
 protected:
    StoneLibrary() {
        scene::BindMaterials(context);
        place.setParentItem(TestStage().Canvas());
        // The right edge of a canvas of 2048 by 1536, below a bar of 104.
        place.setPosition({2048 - 480, 104});
        place.setSize({480, 1536 - 104});
        place.setZ(1);
        engine::Inject<scene::IScene3dModel>()->InitRightParent(&place);
        // Leaves no stone of the stock marked as downloaded or as default, so that the lists hold
        // what a test puts there and opening a tab has nothing to fetch.
        Sql().Execute("update TProduct set _is_down = 0, is_default = 0");
        KeepStonesAway();
    }
    template <class UI>
    ui::BaseView* Tab(const UI& ui) {
        ui::ViewManager::Instance().OpenSamePriority(ui);
        Pass(0.05);
        return View(ui);
    }
    // The grid of a tab, once it shows the result of the last search.
    static engine::RecyclingGrid* Grid(ui::BaseView* tab) {
        // "found" is negative while a search runs.
        Until([&] { return engine::Child(tab, u"Library")->property("found").toInt() >= 0; });
        return engine::Child<engine::RecyclingGrid>(tab, u"Library/Scroll View");
    }
    // Drags the first stone of the library to a place on the canvas.
    static void DrawStone(QPointF to) {
        const QQuickItem* stone = Grid(View(ui::CommonProductViewUI()))->Cell(0);
        const QPointF from = stone->mapToItem(TestStage().Canvas(), QPointF(60, 60));
        // Drag takes the way to go, not the end point.
        testing_ui::Drag(TestStage().Canvas(), from, to - from, 12);
    }
    // The names in the first cells.
    static QString Shown(ui::BaseView* tab) {
        QStringList names;
        for (int i = 0; i < Grid(tab)->Count(); ++i) {
            // The cast gives null for a missing cell, which is skipped. A cell with an empty name
            // still counts and leaves two spaces in a row.
            if (auto cell = qobject_cast<scene::ItemCommon*>(Grid(tab)->Cell(i))) names << cell->Name();
        }
        return names.join(u' ');
    }
    static void PutStone(const QString& id, const QString& name, const QString& category, const QString& color,
                         int created, int isNew = 0) {
        data::TProduct stone;
        stone.id = id;
        stone.name = name;
        stone.category_id = category;
        stone.color_id = color;
        stone.created_at = created;
        stone.is_new = isNew;
        stone.enter_id = "0";
        stone._is_down = true;
        Sql().InsertOrReplace(stone);
        data::TProductMaterial material;
        // Appends a digit to the text: stone "4" gets picture "41", which leaves "42" and "43"
        // free for more. The stone's id must be numeric, as prod_id is made from it.
        material.id = id + "1";
        material.name = name;
        material.prod_id = id.toInt();
        material.width = 2400;
        material.height = 1200;
        Sql().InsertOrReplace(material);
    }
    static void PutOwn(const QString& id, const QString& name, const QString& category, const QString& categoryId,
                       int created) {
        data::TCustomizeProduct stone;
        stone.id = id;
        stone.name = name;
        stone.category = category;
        stone._category_id = categoryId;
        stone.created_at = created;
        stone._is_local = true;
        // The stone belongs to the test account, so a test signs in before it expects to see it.
        stone._owner = standin::kAccount;
        Sql().InsertOrReplace(stone);
    }

    QQuickItem place;
};
