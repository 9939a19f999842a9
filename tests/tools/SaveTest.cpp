#include "engine/platform/Device.h"
#include "models/AddProducts.h"
#include "models/OwnStoneSignals.h"
#include "models/ProcessModel.h"
#include "patterns/Placing.h"
#include "records/CutInfo.h"
#include "records/ModelProducts.h"
#include "scene_materials/Library.h"
#include "tools/Register.h"
#include "tools/SaveProduct.h"

using engine::Child, engine::Texture;
using records::ProductProcessType;

namespace {

class Save : public StoneLibrary {
 protected:
    Save() {
        tools::Bind(context);
        SignIn();
        Sql().Execute("delete from TCustomizeCategory");
        int sort = 0;
        for (const char* name : {"大理石", "奢石", "对花产品", "水刀拼花", "花岗岩", "切割产品"}) {
            data::TCustomizeCategory row(QString::number(++sort), name);
            row.sort = sort;
            Sql().InsertOrReplace(row);
        }
        QDir(engine::Device::AlbumPath()).removeRecursively();
    }
    ui::BaseView* Open(ProductProcessType tool, data::TCustomizeProduct product) {
        product.width = 2400;
        product.height = 1200;
        tools::OpenSaveDialog(tool, product, Texture::Make(1200, 600, Qt::darkGreen),
                              [this](bool saved) { reports << saved; });
        Pass(0.3);
        return Dialog();
    }
    static ui::BaseView* Dialog() { return View(ui::SaveMyProductViewUI()); }
    static QString Category() {
        return Child<engine::UIInput>(Dialog(), u"Content/Frame/Type/InputField")->InputText();
    }
    static std::vector<data::TCustomizeProduct> Own() {
        return Sql().QueryList<data::TCustomizeProduct>("select * from TCustomizeProduct");
    }
    static QStringList Album() { return QDir(engine::Device::AlbumPath()).entryList(QDir::Files); }
    static void Close(const char* message) {
        ASSERT_TRUE(Until([] { return Box() != nullptr; }));
        EXPECT_EQ(Message(), message);
        Answer();
        Pass(0.3);
    }
    QList<bool> reports;
};

TEST_F(Save, AToolsResultBecomesAProductAndAPicture) {
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.type = int(records::BoardType::Cut);
    product.info = engine::WriteJson(records::CutInfo{.gapType = records::GapType::Flat,
                                                      .gapEffectType = records::GapEffectType::Cross,
                                                      .gapWidth = 10,
                                                      .isTilling = true,
                                                      .pieceTexWidth = 600,
                                                      .pieceTexHeight = 600});
    ui::BaseView* dialog = Open(ProductProcessType::Cut, product);
    EXPECT_EQ(Category(), "切割产品");
    Press(dialog, u"Content/Button_Save");
    Pass(0.3);
    EXPECT_EQ(Message(), "产品名称不能为空");
    Answer();
    Pass(0.3);
    Answer();  // the second message, which asks to check the fields
    Pass(0.3);
    EXPECT_FALSE(Box());
    EXPECT_TRUE(Own().empty() && Album().isEmpty());

    Child<engine::UIInput>(dialog, u"Content/Frame/Name/InputField")->SetInputText("孔雀绿切割");
    Write(dialog, u"Content/Frame/Type/InputField", " ");
    Press(dialog, u"Content/Frame/Picture");  // the editing ends
    Close("类型名称不能为空");
    EXPECT_EQ(Category(), "切割产品");
    Write(dialog, u"Content/Frame/Type/InputField", "样板间");
    Press(dialog, u"Content/Frame/Toggle_Save2Photo");
    const QQuickItem* frame = Child(dialog, u"Content/Frame/Picture");
    const QImage screen = testing_ui::Look("save-product");
    const auto seen = [&](double x) {
        return screen.pixelColor(frame->mapToScene({x * frame->width(), 0.4 * frame->height()}).toPoint()).name();
    };
    EXPECT_NE(seen(0.5), seen(0.4)) << "the form shows no joint in the middle";
    QList<int> backups;
    engine::Inject<models::CustomizeStoneUploadSignal2Cmd>()->AddListener(&context, [&](int by) { backups << by; });
    engine::Inject<models::IUserModel>()->CustomePictureSource = models::BackUpAll;  // as after "back up all"
    Press(dialog, u"Content/Button_Save");
    Close("图片已保存至相册");
    EXPECT_FALSE(Dialog());
    EXPECT_EQ(reports, QList<bool>{true});
    EXPECT_EQ(backups, QList<int>{models::FromTools}) << "what was deleted in the cloud stays away";

    ASSERT_EQ(Own().size(), 1u);
    const data::TCustomizeProduct own = Own().front();
    EXPECT_EQ(own.name, "孔雀绿切割");
    EXPECT_EQ(own.category, "样板间");
    EXPECT_EQ(own.info, product.info);
    EXPECT_EQ(own._owner, standin::kAccount);
    const QDir folder(util::Util::CustomizeProductPath() + own.id);
    const QImage kept(folder.filePath(own.material_map));
    EXPECT_EQ(kept.size(), QSize(1200, 600));
    EXPECT_EQ(QImage(folder.filePath(own.thumb)).size(), QSize(512, 256));
    ASSERT_EQ(Album().size(), 1);
    const QImage shown(engine::Device::AlbumPath() + '/' + Album().front());
    EXPECT_NE(shown.pixel(600, 300), kept.pixel(600, 300)) << "the album's picture has its joints";
    EXPECT_EQ(shown.pixel(300, 300), kept.pixel(300, 300));

    Open(ProductProcessType::Cut, scene::CreateCustomizeProduct());
    EXPECT_EQ(Category(), "切割产品") << "a category of the user's own is nobody's proposal";
    Press(Dialog(), u"Content/Button_Quit");

    // The user had typed a category that is now in the catalogue.
    Sql().InsertOrReplace(data::TCustomizeCategory("6f-1", "大理石"));
    PutOwn("1", "旧的", "大理石", "6f-1", 1);
    Open(ProductProcessType::Cut, scene::CreateCustomizeProduct());
    EXPECT_EQ(Category(), "切割产品");
}

TEST_F(Save, AParquetLiesAsLargeAsItWasSaved) {
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.name = "罗盘星";
    product.type = int(records::BoardType::MOSAIC);
    records::ModelProducts pattern;
    pattern.dataId = "411";
    pattern.width = pattern.height = 1600;
    product.info = engine::WriteJson(pattern);
    ui::BaseView* dialog = Open(ProductProcessType::Pave, product);
    Write(dialog, u"Content/Frame/Size/InputField_Width", "3000");
    Press(dialog, u"Content/Frame/Toggle_Save2Photo");
    Press(dialog, u"Content/Button_Save");
    Close("图片已保存至相册");
    ASSERT_EQ(Own().size(), 1u);
    const auto laid = patterns::PatternOf(scene::ProductOf(Own().front()));
    ASSERT_TRUE(laid);
    EXPECT_EQ(QSizeF(laid->hpData->width, laid->hpData->height), QSizeF(3000, 1200));
    EXPECT_EQ(laid->hpData->processId, "411");
}

TEST_F(Save, WhatCannotBeKeptStaysOnThePage) {
    const QString place = util::Util::CustomizeProductPath().chopped(1);
    ASSERT_TRUE(QDir(place).removeRecursively());
    ASSERT_TRUE(QFile(place).open(QIODevice::WriteOnly));
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.name = "玛瑙四拼";
    product.type = int(records::BoardType::MultiPiece);
    ui::BaseView* dialog = Open(ProductProcessType::Piece, product);
    EXPECT_EQ(Category(), "对花产品");
    Press(dialog, u"Content/Frame/Toggle_Save2Photo");
    Press(dialog, u"Content/Button_Save");
    Close("请检查设备的存储空间后重新保存");
    EXPECT_TRUE(Own().empty() && Album().isEmpty());
    ASSERT_TRUE(Dialog());

    QFile::remove(place);
    Press(dialog, u"Content/Button_Save");
    Close("图片已保存至相册");
    ASSERT_EQ(Own().size(), 1u);
    const auto info = engine::ParseJson<records::ModelProducts>(Own().front().info);
    EXPECT_TRUE(info && info->width == 2400 && info->height == 1200);
}

TEST_F(Save, AToolThatWasCancelledMeanwhileLaysNothing) {
    auto tool = std::make_unique<QObject>();
    const auto applying = tools::ApplyProduct(tool.get(), scene::CreateCustomizeProduct(),
                                              Texture::Make(60, 30, Qt::darkGreen), scene::OperateType::TILE);
    tool.reset();
    ASSERT_TRUE(Until([&] { return applying.Done(); }));
    EXPECT_EQ(Manager()._operateSystem.Current(), scene::OperateType::None);
}

TEST_F(Save, ThePictureAloneGoesToTheAlbum) {
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.name = "波打线";
    Press(Open(ProductProcessType::Pave, product), u"Content/Button_Save");
    Close("图片已保存至相册");
    EXPECT_TRUE(Own().empty());
    Press(Open(ProductProcessType::Pave, product), u"Content/Button_Quit");
    EXPECT_FALSE(Dialog());
    EXPECT_EQ(reports, QList<bool>({true, false}));
    EXPECT_EQ(Album().size(), 1);

    QDir(engine::Device::AlbumPath()).removeRecursively();
    QFile refusing(engine::Device::AlbumPath());
    ASSERT_TRUE(refusing.open(QIODevice::WriteOnly));
    Press(Open(ProductProcessType::Pave, product), u"Content/Button_Save");
    Close("图片未能保存到相册，请检查设备的存储空间");
    refusing.remove();
    TakeLog();
}

TEST_F(Save, TheShortDialogTakesItsCategoriesFromTheUsersProducts) {
    PutOwn("1", "旧的", "客厅", "7", 1);
    PutOwn("2", "更旧的", " ", "8", 2);
    const engine::Inject<models::IProcessModel> tool;
    tool->TmpCustomizeProdutct = scene::CreateCustomizeProduct();
    tool->TmpCustomizeProdutct.type = int(records::BoardType::WAVE_GUIDE_CS);
    tool->_saveProcessOrigin = ProductProcessType::Pave;
    tool->SetComposedTextrue(Texture::Make(60, 30, Qt::darkGreen));
    ui::BaseView* dialog = ui::ViewManager::Instance().Open(ui::SaveCustomizeProductViewUI());
    ASSERT_TRUE(dialog);
    Pass(0.3);
    EXPECT_EQ(Child<engine::Dropdown>(dialog, u"Content/Frame/Type/Dropdown")->Options(),
              QStringList({"波打线", "默认产品", "客厅"}));
    Press(dialog, u"Content/Save2MineBtn");
    EXPECT_EQ(Message(), "请确认所有属性正确输入");
    Answer();
    Pass(0.3);
    Look("save-short");
    EXPECT_EQ(engine::GetText(dialog, u"Content/Frame/TipText"), "产品名称不能为空");

    for (const auto& [field, text] : {std::pair("Name", "水波"), {"Width", "1200"}, {"Height", "600"}})
        Child<engine::UIInput>(dialog, QStringLiteral("Content/Frame/%1/InputField").arg(field))->SetInputText(text);
    Press(dialog, u"Content/Frame/Type/AddBtn");
    Pass(0.3);
    Child<engine::UIInput>(Box(), u"Content/InputField_Message")->SetInputText("卧室");
    Answer("InputConfirm");
    Pass(0.3);
    Press(dialog, u"Content/Save2MineBtn");
    ASSERT_TRUE(Until([] { return Own().size() == 3; }));
    const auto notice = [] { return engine::FirstOfType<ui::Tips>(TestStage().Overlay()); };
    ASSERT_TRUE(Until([&] { return notice() != nullptr; }));
    EXPECT_TRUE(engine::GetText(notice(), u"Content/Text").contains("本机上传成功"));
    const auto made = Sql().GetCustomizeProductById(tool->TmpCustomizeProdutct.id);
    EXPECT_TRUE(made && made->name == "水波" && made->category == "卧室" && made->width == 1200 && made->height == 600);
}

TEST_F(Save, TheBenchHasTheLibraryBesideIt) {
    const engine::Inject<models::IProcessModel> model;
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    Pass(0.2);
    EXPECT_TRUE(model->InShortcutTool);
    ASSERT_TRUE(View(ui::CommonProductViewUI()));
    EXPECT_TRUE(View(ui::CommonProductViewUI())->parentItem() ==
                Child(View(ui::ShortCutToolViewUI()), u"Right/Rect/ViewParent"));
    Look("tools-bench");
    engine::Inject<models::AddCustomizeProductSignal>()->Dispatch({});
    Pass(0.1);
    EXPECT_TRUE(View(ui::CustomizeProductViewUI()));
    Press(View(ui::ShortCutToolViewUI()), u"Top/Button_return");
    Pass(0.1);
    EXPECT_FALSE(model->InShortcutTool || View(ui::ShortCutToolViewUI()) || View(ui::CustomizeProductViewUI()));
}

}  // namespace
