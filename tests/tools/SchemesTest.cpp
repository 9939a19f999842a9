#include <QtTest/QTest>

#include "models/ProcessModel.h"
#include "patterns/Register.h"
#include "records/ModelProducts.h"
#include "scene/camera/Register.h"
#include "scene/guide/Register.h"
#include "scene/shortcuts/Register.h"
#include "scene/workspace/Register.h"
#include "scene_materials/Library.h"
#include "tools/Register.h"
#include "tools/schemes/PaveProcessView.h"
#include "tools/schemes/Register.h"

using engine::Child, engine::UIInput;
using records::BoardType, records::ProductProcessType;

namespace {

class SchemeTool : public StoneLibrary {
 protected:
    SchemeTool() {
        static const bool registered =
            (tools::Register(), tools::RegisterSchemes(), patterns::Register(), scene::RegisterCamera(), scene::RegisterGuide(),
             scene::RegisterShortcuts(), scene::RegisterWorkspace(), true);
        EXPECT_TRUE(registered);
        tools::Bind(context);
        tools::BindSchemes(context);
        patterns::Bind(context);
        scene::BindGuide(context);
        scene::BindWorkspace(context);
        SignIn();
        KnowsRooms();
    }
    static tools::PaveProcessView* Page() { return qobject_cast<tools::PaveProcessView*>(View(ui::PaveProcessViewUI())); }

    // The package as the download unpacks it, and the editor as the list of schemes opens it.
    void OpenScheme(const QString& id) {
        const auto row = Sql().GetPaveById(id);
        ASSERT_TRUE(row);
        const QString zip = QStringLiteral(STONE_WORLD "/files/") + row->download_zip;
        if (unpacks) ASSERT_EQ(util::FileUtil::ExtractZipFile(zip, {}, util::Util::GetPavePath(id)), "");
        process->SeletctProcessProduct = models::ProcessProduct(*row);
        process->ProcessType = ProductProcessType::Pave;
        engine::Events::Broadcast("ProductViewsPopUp", true);
        ui::ViewManager::Instance().Open(ui::PaveProcessViewUI());
        AwaitPage();
    }
    static void AwaitPage() {
        ASSERT_TRUE(Page());
        const auto mark = [](ui::BaseView* page) { return Child<engine::Picture>(Slot(page, 0), u"Mark")->GetStatus(); };
        ASSERT_TRUE(Until([&] { return Slot(Page(), 0) && mark(Page()) == engine::Picture::Ready; }));
        Pass(0.3);
    }
    static tools::ItemProcessProdcutSelect* Slot(ui::BaseView* page, int block) {
        const auto slots = Child(page, u"Bg/Content/ProductScrollView/Viewport/Content/Products")->childItems();
        return block < slots.size() ? qobject_cast<tools::ItemProcessProdcutSelect*>(slots[block]) : nullptr;
    }
    // The first stone of the library is drawn onto the slot.
    static void DropOn(const QQuickItem* slot) {
        const QQuickItem* stone = Grid(View(ui::CommonProductViewUI()))->Cell(0);
        const QPointF from = stone->mapToItem(TestStage().Canvas(), QPointF(60, 60));
        testing_ui::Drag(TestStage().Canvas(), from, slot->mapToItem(TestStage().Canvas(), QPointF(75, 75)) - from, 12);
    }
    // The stone of a block lies in the case; what is shown has changed.
    static void AwaitStone(int block, const QString& id) {
        ASSERT_TRUE(Until([&] { return Page()->SelectedCase()->Case().GetSceneProduct(block)._id == id; }));
        Pass(0.1);
    }
    static void TapRoom(const scene::ReviseMesh* surface) {
        const QPointF at = engine::Screen::ToItem(Place(surface), TestStage().contentItem());
        testing_ui::Drag(TestStage().contentItem(), at, {}, 1);
        Until([] { return Manager().IsQuiet(); });
        Pass(0.4);
    }
    static void Size(QStringView side, const char* millimetres) {
        Write(Page(), QStringLiteral("Bg/Content/SizeGroup/%1/Ifd").arg(side), millimetres);
        Press(Page(), u"Bg/Text_Title");  // the editing ends
        Pass(0.1);
    }
    static QString Sizes() {
        const auto text = [](const char* side) {
            return Child<UIInput>(Page(), QStringLiteral("Bg/Content/SizeGroup/%1/Ifd").arg(QLatin1String(side)))->InputText();
        };
        return text("Width") + " x " + text("Height");
    }
    static std::vector<data::TCustomizeProduct> Own(int property) {
        return Sql().QueryList<data::TCustomizeProduct>("select * from TCustomizeProduct where property = ?", {property});
    }
    bool unpacks = true;
    const engine::Inject<models::IProcessModel> process;
};

TEST_F(SchemeTool, AParquetIsMadeLaidAndChangedInTheRoom) {
    for (const char* id : {"5250", "5217", "5220", "5226", "5222", "5219"}) Stone(id);
    Open("1002");
    OpenScheme("411");
    Look("scheme");
    EXPECT_EQ(Sizes(), "1600 x 1600");
    DropOn(Slot(Page(), 2));
    ASSERT_TRUE(Until([] { return Page()->SelectedCase()->Case().GetSceneProduct(2)._id != "5220"; }));
    const QString stone = Page()->SelectedCase()->Case().GetSceneProduct(2)._id;
    Size(u"Width", "2000");
    EXPECT_EQ(Sizes(), "2000 x 2000");
    Look("scheme-filled");

    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    process->ProcessType = ProductProcessType::Null;  // the list of schemes has closed
    TapRoom(Surface("Floor"));
    scene::HpBase* pattern = Manager().SelectedHp();
    ASSERT_TRUE(pattern);
    Look("scheme-laid");
    EXPECT_EQ(pattern->Data().type, records::HpType::PinHua);
    EXPECT_EQ(pattern->Data().width, 2000);
    ASSERT_EQ(Own(1).size(), 1u);
    const QString before = pattern->Data().customizeId;
    EXPECT_EQ(Own(1).front().id, before);

    // From there it is edited again.
    Press(View(ui::Scene3dHomeViewUI()), u"Bottom/Toggle_Edit");
    AwaitPage();
    EXPECT_EQ(Page()->SelectedCase()->Case().GetSceneProduct(2)._id, stone);
    EXPECT_EQ(Sizes(), "2000 x 2000");
    Look("scheme-again");
    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    EXPECT_NE(pattern->Data().customizeId, before);
    scene::UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(pattern->Data().customizeId, before);
    EXPECT_EQ(TakeLog(), QStringList());
}

}  // namespace
