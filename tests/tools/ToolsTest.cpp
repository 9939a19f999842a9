#include "engine/ui/Templates.h"
#include "models/AppSignals.h"
#include "models/ProcessModel.h"
#include "scene/core/ProductTarget.h"
#include "scene_materials/Library.h"
#include "tools/ItemPaveCase.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/ModelView.h"
#include "tools/PreviewTextArea.h"
#include "tools/Register.h"
#include "tools/ToolSession.h"

using namespace tools;
using engine::Child, engine::Templates, engine::Texture, engine::TexturePtr;
using records::SceneProduct;

namespace {

// A scheme of four blocks with one case: a platform stone, one of the user's own, one that is gone, and none.
class Tools : public StoneLibrary {
 protected:
    Tools() {
        tools::Bind(context);
        page = Templates::Create("UI/Test/ToolSample", TestStage().Canvas());
        Stone("5219");
        PutOwn("own", "客厅墙", "大理石", "5", 1);
        row.id = "77";
        row.rel_id = 9001;
        row.belong_to = 1;
        row.thumb = "/upload/case_thumb.jpg";
        row.case_img = "/upload/case.jpg?v=2";
        row.rel_products = R"({"product_1":"5219","product_2":"own","product_3":"gone"})";
        for (const char* name : {"case_thumb.jpg", "case.jpg"}) {
            const auto picture = Texture::Make(160, 80, Qt::darkGreen);
            EXPECT_TRUE(
                util::FileUtil::SaveTexture(*picture, util::PathIn(util::Util::GetPavePath("9001"), name), false));
        }
    }
    ~Tools() override { delete page; }

    template <class T>
    static T Await(const engine::Async<T>& coming) {
        EXPECT_TRUE(Until([&] { return coming.Done(); }));
        return coming.Value();
    }
    SceneProduct Product(const QString& id) const { return scene::ProductOf(*Sql().GetProductById(id)); }
    ItemPaveCase* AddCase(QSizeF scheme, std::optional<data::TCustomizeProduct> edited = {}) {
        auto cell = Templates::Create<ItemPaveCase>("UI/Scene3D/Item/Item_PaveCase", Child(page, u"Cases/Content"));
        cell->SetCase(
            row, scheme, [this](ItemPaveCase& cell) { selected << cell.Data().id; }, std::move(edited));
        return cell;
    }
    ItemProcessProdcutSelect* AddSlot(int block, const SceneProduct& product = {}) {
        auto slot = Templates::Create<ItemProcessProdcutSelect>("UI/Scene3D/Item/Item_ProcessProductSelect",
                                                                Child(page, u"Slots/Content"));
        slot->Init(
            product, [this](const auto& stone, int block) { filled << stone._id + ' ' + QString::number(block); },
            [this](int block) { chosen << block; }, block, models::IProcessModel::MATERIAL_COLORS[block]);
        return slot;
    }

    QQuickItem* page;
    data::TPaveCase row;
    QStringList selected, filled;
    QList<int> chosen;
};

TEST_F(Tools, ACaseKnowsItsStones) {
    ProcessCase stones(row);
    EXPECT_EQ(stones.GetSceneProduct(0)._id, "5219");
    EXPECT_EQ(stones.GetSceneProduct(1)._name, "客厅墙");
    EXPECT_EQ(stones.GetSceneProduct(2)._id, "");
    EXPECT_EQ(stones.ProductToJson().simplified().remove(' '), R"({"product_1":"5219","product_2":"own"})");
    stones.RefreshProduct(2, Product("5220"));
    stones.RefreshProduct(3, Product("5220"));
    EXPECT_EQ(stones.GetSceneProduct(2)._id, "5220");
    EXPECT_EQ(stones.GetSceneProduct(3)._id, "") << "the case has no such block";
    EXPECT_EQ(stones.ProductsNameToString().count(','), 2);
    EXPECT_EQ(ProcessCase(data::TPaveCase()).ProductToJson(), "{}");
    row.rel_products = R"({"product_1":"5219","product_3":"5220"})";
    EXPECT_EQ(ProcessCase(row).GetSceneProduct(2)._id, "5220") << "a block between them was left bare";
}

TEST_F(Tools, ACaseKeepsWhatWasMadeOfItUntilItIsReset) {
    const std::pair<QSizeF, QSizeF> shapes[] = {
        {{400, 200}, {140, 70}}, {{200, 400}, {70, 140}}, {{600, 600}, {140, 140}}, {{0, 0}, {140, 140}}};
    for (const auto& [scheme, shape] : shapes) EXPECT_EQ(AddCase(scheme)->property("shape").toSizeF(), shape);
    ItemPaveCase* cell = AddCase({1600, 800});
    cell->SetIsOn(true);
    EXPECT_EQ(selected, QStringList("77"));
    EXPECT_EQ(Await(cell->ComposeTex())->Width(), 160);

    const TexturePtr made = Texture::Make(300, 150, Qt::red);
    cell->RefreshProduct(0, Product("5220"), made);
    EXPECT_EQ(Await(cell->ComposeTex()), made);
    EXPECT_EQ(cell->Case().GetSceneProduct(0)._id, "5220");
    cell->Reset();
    EXPECT_EQ(selected.size(), 2);
    EXPECT_EQ(cell->Case().GetSceneProduct(0)._id, "5219");
    util::FileUtil::DeleteDirectoryAndFiles(util::Util::GetPavePath("9001"));  // as the list beside the editor may do
    const TexturePtr whole = Await(cell->ComposeTex());
    ASSERT_TRUE(whole);
    EXPECT_EQ(whole->Width(), 160);

    // When one of the user's own products is edited, the work goes on with the pictures of that product.
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    const auto saving = scene::SaveCustomizeProduct(product, {made});
    ASSERT_TRUE(Await(saving));
    EXPECT_EQ(Await(AddCase({1600, 800}, product)->ComposeTex())->Width(), 300);
}

TEST_F(Tools, AStoneOutOfTheLibraryFallsIntoASlot) {
    ItemProcessProdcutSelect* first = AddSlot(0, Product("5219"));
    ItemProcessProdcutSelect* second = AddSlot(1);
    AddSlot(2);
    Pass(0.1);
    EXPECT_TRUE(first->IsOn() && first->IsFilled());
    EXPECT_FALSE(second->IsFilled());

    Tab(ui::CommonProductViewUI());
    const QPointF to = second->mapToItem(TestStage().Canvas(), QPointF(75, 75));
    DrawStone(to);
    EXPECT_EQ(filled, QStringList("5219 1"));
    EXPECT_EQ(chosen, QList<int>({1}));
    EXPECT_TRUE(second->IsOn() && second->IsFilled());
    EXPECT_FALSE(first->IsOn() || second->property("lit").toBool());

    DrawStone({700, 400});
    EXPECT_EQ(filled.size(), 1) << "beside the slots nothing takes it";

    // The library still shows a stone that was deleted.
    util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(util::Util::ProductPath(), "5219"));
    DrawStone(to);
    EXPECT_EQ(Message(), "这款石材已不在设备上，请重新下载后再使用");
    EXPECT_EQ(filled.size(), 1);
    Answer();
    Pass(0.4);
    EXPECT_FALSE(second->SetData({}));
    Tap(first);
    EXPECT_EQ(chosen, QList<int>({1, 0}));
}

TEST_F(Tools, AnAreaTakesAStoneWithItsPicture) {
    QStringList taken;
    auto area = new PreviewTextArea(Child(page, u"Piece"), [&](const SceneProduct& chosen) {
        ReadStone(page, chosen, [&](const SceneProduct& stone, const TexturePtr& picture) {
            taken << stone._id + (picture->Width() > 0 ? " with picture" : "");
        });
    });
    EXPECT_FALSE(area->SetData({}));
    EXPECT_TRUE(area->SetData(Product("5219")));
    ASSERT_TRUE(Until([&] { return !taken.isEmpty(); }));
    EXPECT_EQ(taken, QStringList("5219 with picture"));
}

TEST_F(Tools, AModelShowsStoneInItsOwnColours) {
    AddCase({1600, 800})->SetIsOn(true);
    AddCase({1600, 800});
    for (int i = 0; i < 4; ++i) AddSlot(i, i < 2 ? Product("5219") : SceneProduct());

    auto model = new engine::Node("Quad");
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices({{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}});
    mesh->SetUv({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    mesh->SetTriangles({0, 1, 2, 0, 2, 3});
    model->SetMesh(mesh);
    model->SetMaterial(std::make_shared<engine::Material>());
    model->GetMaterial()->SetTexture("_MainTex", Texture::Make(8, 8, QColor(120, 60, 40)));
    model->hitByRays = true;
    model->SetLocalScale({351, 175, 1});
    auto view = Child<ModelView>(page, u"Piece");
    view->Show(model);

    const QImage picture = Await(view->Take({400, 200}, 350));
    ASSERT_EQ(picture.size(), QSize(400, 200));
    EXPECT_EQ(picture.pixelColor(200, 100).rgb(), qRgb(120, 60, 40));
    EXPECT_EQ(picture.pixelColor(2, 2).rgb(), qRgb(120, 60, 40)) << "it fills the picture";
    EXPECT_EQ(Await(view->Take({400, 400}, 702)).pixelColor(200, 10).alpha(), 0);
    Look("tools-shared");
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(Tools, TheRoomWaitsWhileAToolIsOpen) {
    using enum records::ProductProcessType;
    QList<bool> masks;
    engine::Inject<models::MainMaskVisableSignal2UI>()->AddListener(&context, [&](bool on) { masks << on; });
    const engine::Inject<models::IProcessModel> model;
    model->ProcessType = Pave;  // set by the list that opened the editor
    {
        const ToolSession editor(WaveGuide, "波打线编辑页面");
        EXPECT_EQ(model->ProcessType, WaveGuide);
        EXPECT_TRUE(models::ViewLock::IsHeld());
        model->SetComposedTextrue(Texture::Make(8, 8));
    }
    EXPECT_EQ(model->ProcessType, Pave);
    EXPECT_FALSE(model->ComposedTextrue() || models::ViewLock::IsHeld());
    EXPECT_EQ(masks, QList<bool>({true, false}));
}

}  // namespace
