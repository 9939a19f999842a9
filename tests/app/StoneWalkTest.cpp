// A talk with a customer, in the real window and against the real server: from a stone in the catalogue to its
// supplier, and to the stones that a brand shows only to its customers. Pictures: out/pictures/design-s*.png.
#include "app/Design.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "ui/MenuBar.h"

class SalesTalk : public Design {
 protected:
    static catalogue::ItemStoneProduct* Stone(const QString& id = {}) {
        for (auto* cell : View(ui::StoneAllUI())->findChildren<catalogue::ItemStoneProduct*>()) {
            if (cell->isVisible() && !cell->GetId().isEmpty() && (id.isEmpty() || cell->GetId() == id)) return cell;
        }
        return nullptr;
    }
    static bool Liked(const QString& id) {
        return Stone(id) && Child<UIToggle>(Stone(id), u"Bottom/CollectBtn/CollectTog")->IsOn();
    }
    static void OpenTab() {
        Press(ui::MainMenuUI(), u"Bottom/Stone");
        ASSERT_TRUE(Arrives(ui::StoneAllUI()));
        ASSERT_TRUE(Until([] { return Stone(); }));
    }
    static void Filter(const char* type) {
        auto bar = Child<ui::MenuBar>(View(ui::StoneAllUI()), u"ProductScrollView/FilterPanel/Type");
        const QString former = Stone()->GetId();
        for (UIToggle* option : bar->findChildren<UIToggle*>())
            if (option->Text() == QString::fromUtf8(type)) Tap(option);
        ASSERT_TRUE(Until([&] { return Stone() && Stone()->GetId() != former; }));
    }
    // The name tag of a stone in the room.
    static UIButton* Tag(const QString& name) {
        for (auto* tag : Child(View(ui::Scene3dHomeViewUI()), u"HotParent")->findChildren<UIButton*>())
            if (tag->Text() == name) return tag;
        return nullptr;
    }
};

TEST_F(SalesTalk, LeadsFromTheCatalogueToTheSupplierAndToALockedBrand) {
    Arrive();
    OpenTab();
    Filter("奢石");
    const QString id = Stone()->GetId(), name = SqlMgr::Instance().Find<data::TProduct>(id)->name;
    Tap(Child(Stone(id), u"Bottom/CollectBtn"));
    ASSERT_TRUE(Until([&] { return Liked(id); }));
    Step("s01-filtered");

    Tap(Child(Stone(id), u"Thumb"));
    ASSERT_TRUE(Arrives(ui::StoneProductDetailUI()));
    Step("s02-stone");
    Press(ui::StoneProductDetailUI(), u"ScrollView/Viewport/Content/ProductDetail/DownBtn");
    ASSERT_TRUE(Until([&] { return SqlMgr::Instance().Find<data::TProduct>(id)->_is_down; }));
    Press(ui::StoneProductDetailUI(), u"TopMenu/BackBtn");

    EnterRoom();
    Tool("Right/Rect/Btn_RightPopUp");
    Carry(id, "CoreHT");
    ASSERT_EQ(Surface("CoreHT")->Board().id, id);
    Tool("Right/Rect/Btn_RightPopUp");
    Tool("Right/Rect/Fold/Btn_ApplyProduct");
    Step("s03-laid");
    ASSERT_TRUE(Tag(name));
    Tap(Tag(name));
    ASSERT_TRUE(Arrives(ui::StoneSmallDetailUI()));
    const auto supplier = [] {
        return Child(View(ui::StoneSmallDetailUI()), u"Frame/Right/Viewport/Content/Supplier/Grid")
            ->childItems()
            .value(0);
    };
    ASSERT_TRUE(Until(supplier));
    Step("s04-what-lies-there");
    Tap(Child(supplier(), u"Background/CodeBtn"));
    ASSERT_TRUE(Arrives(ui::StoneSupplierDetailUI()));
    Step("s05-supplier");
    Press(ui::StoneSupplierDetailUI(), u"DetailPanel/Content/Button_Cancel");
    Press(ui::StoneSmallDetailUI(), u"Frame/Close");
    LeaveRoom();

    Quit();
    Begin();
    ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    OpenTab();
    Filter("奢石");
    EXPECT_TRUE(Until([&] { return Liked(id); }));
    Step("s06-next-start");
    Press(ui::StoneAllUI(), u"BackBtn");
    ASSERT_TRUE(Arrives(ui::StonePageUI()));
    Step("s07-stone-home");

    EnterRoom();
    Tool("Right/Rect/Btn_RightPopUp");
    Tool("Right/Rect/Menu/Tog_Enterprise");
    auto brands = Child<Dropdown>(View(ui::EnterpriseProductViewUI()), u"UIDropDown_Etprise");
    Tap(brands);
    Pass(0.3);
    Tap(FindItem(TestStage().Overlay(), QStringLiteral("Row%1").arg(brands->Options().indexOf("椿屿石艺"))));
    ASSERT_TRUE(Until([] { return Child(View(ui::EnterpriseProductViewUI()), u"UnLock")->isVisible(); }));
    Write(ui::EnterpriseProductViewUI(), u"UnLock/Password", "888888");
    Step("s08-locked-brand");
    Press(ui::EnterpriseProductViewUI(), u"UnLock/Submit");
    const auto stones = [] { return FirstOfType<scene::ItemCommon>(View(ui::EnterpriseProductViewUI())); };
    ASSERT_TRUE(Until([&] { return stones() && stones()->isVisible() && !stones()->Name().isEmpty(); }));
    Step("s09-its-stones");
}

// The tutorial ends with the stone that lies in the room, and with sending the room to a customer.
TEST_F(SalesTalk, TheTutorialLooksAtAStoneAndGoesOnToSharing) {
    Arrive();
    EnterRoom();
    Inject<models::IUserModel> user;
    user->SceneGuide = 28;
    ui::ViewManager::Instance().Open(ui::SceneGuideUI());
    const auto shown = [](int step) {
        ui::BaseView* guide = View(ui::SceneGuideUI());
        const QQuickItem* panel =
            guide ? FindItem(Child(guide, u"GuideMask"), QStringLiteral("Setup%1").arg(step)) : nullptr;
        return panel && panel->isVisible();
    };
    ASSERT_TRUE(Until([&] { return shown(28); }));
    Tool("Right/Rect/Fold/Btn_ApplyProduct");
    ASSERT_TRUE(Until([&] { return shown(29); }));
    const auto tags = Child(View(ui::Scene3dHomeViewUI()), u"HotParent")->findChildren<UIButton*>();
    ASSERT_FALSE(tags.empty());
    Tap(tags.front());
    ASSERT_TRUE(Arrives(ui::StoneSmallDetailUI()));
    EXPECT_TRUE(Until([&] { return shown(30); }));
    Step("s10-tutorial-stone");
    Press(ui::StoneSmallDetailUI(), u"Frame/Close");
    EXPECT_FALSE(View(ui::StoneSmallDetailUI()));
    EXPECT_TRUE(Until([&] { return shown(31); }));
    EXPECT_EQ(user->SceneGuide(), 31);
    Step("s11-tutorial-sharing");
}

TEST_F(SalesTalk, WhoeverLikesAPaintingFindsWhomToAsk) {
    Arrive();
    const auto painting =
        SqlMgr::Instance().QueryList<data::TProduct>("select * from TProduct where category_id = '3' limit 1").at(0);
    Unpack("TProduct", Util::ProductPath(), painting.id, painting.download_zip);
    EnterRoom();
    Tool("Right/Rect/Btn_RightPopUp");
    auto kinds = Child<Dropdown>(View(ui::CommonProductViewUI()), u"Library/UIDropDown_Type");
    kinds->Choose(int(kinds->Options().indexOf("山水画")));
    ASSERT_TRUE(Until([&] { return CellOf(View(ui::Scene3dHomeViewUI()), painting.name); }));
    Carry(painting.id, "CoreHT");
    Tool("Right/Rect/Btn_RightPopUp");
    Tool("Right/Rect/Fold/Btn_ApplyProduct");
    ASSERT_TRUE(Tag(painting.name));
    Tap(Tag(painting.name));
    ASSERT_TRUE(Arrives(ui::StoneSmallDetailUI()));
    Step("s12-painting");
    Press(ui::StoneSmallDetailUI(), u"Frame/Right/Viewport/Content/Button_Tel");
    ASSERT_TRUE(Arrives(ui::StoneOrderContactUI()));
    Step("s13-whom-to-ask");
    Press(ui::StoneOrderContactUI(), u"DetailPanel/Content/Button_Cancel");
    EXPECT_TRUE(View(ui::StoneSmallDetailUI()));
}
