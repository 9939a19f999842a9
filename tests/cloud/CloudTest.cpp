#include "account/Account.h"
#include "cloud/Backup.h"
#include "cloud/CloudMenu.h"
#include "cloud/Register.h"
#include "engine/platform/Album.h"
#include "home/CenterMediator.h"
#include "models/AppSignals.h"
#include "models/OwnStoneSignals.h"
#include "models/ViewerSignals.h"
#include "net/Arrivals.h"
#include "records/BigImageData.h"
#include "testing/SmallDisk.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/MenuBar.h"
#include "util/FileUtil.h"
#include "util/Line.h"

using namespace engine;
using namespace models;
using cloud::Products, data::TCustomizeProduct;
using util::FileUtil, util::PathIn, util::Util;

// Own products of the sample account, with the event router and a server.
class CloudTest : public AccountTest {
 protected:
    CloudTest() {
        cloud::Bind(context);
        context.BindSequence<account::SignedInSignal4Cmd, cloud::CustomStoneListCmd, account::LoginFinishCmd>();
        new home::CenterMediator(context);
        SignIn();
        Sql().InsertOrReplace(data::TCustomizeCategory("5", "大理石"));
        TakeLog();
    }
    static QString Photo() { return STONE_WORLD "/files/photos/bare-room.jpg"; }
    // Makes a product as if the user had made it from a photo.
    TCustomizeProduct Make(const QString& name, const QString& category = "大理石",
                           const QString& owner = standin::kAccount) {
        TCustomizeProduct product;
        product.id = FileUtil::GenerateGuid();
        product.name = name;
        product.category = category;
        product.width = 3180, product.height = 1580;
        product.thumb = product.id + "_thumb.png";
        product.material_map = "m_material.png";
        product._is_local = true;
        product._owner = owner;
        product.created_at = ++_age;
        EXPECT_EQ(cloud::SavePhoto(product, Photo()), cloud::Saved::Yes);
        Sql().InsertOrReplace(product);
        return product;
    }
    static TCustomizeProduct Row(const QString& id) {
        return Sql().GetCustomizeProductById(id).value_or(TCustomizeProduct());
    }
    static QString File(const TCustomizeProduct& product) {
        return PathIn(Util::CustomizeProductPath(), product.id, product.material_map);
    }
    static ui::BaseView* Page() {
        ui::ViewManager::Instance().Open(ui::MineCloudStoneUI());
        Pass(0.1);
        return View(ui::MineCloudStoneUI());
    }
    void BackUp(const TCustomizeProduct& product) { cloud::BackUp(&context, {product}); }
    // The data that the user enters for `count` photos.
    static std::vector<records::StoneAddData> Picked(int count) {
        std::vector<records::StoneAddData> photos;
        for (int i = 0; i < count; ++i) {
            const QString name = QStringLiteral("%1.jpg").arg(i);
            EXPECT_TRUE(QFile::copy(Photo(), Util::MultiAlbumPath() + name));
            photos.push_back({"石", name, "3180", "1580", "大理石", {}});
        }
        return photos;
    }
    static QQuickItem* Tool(const char* name) {
        return Child(View(ui::MineCloudStoneUI()), QStringLiteral("ProductScrollView/FilterPanel/") + name);
    }
    // The text of the notice that closes by itself.
    static QString Told() {
        const auto tips = FirstOfType<ui::Tips>(TestStage().Overlay());
        return tips ? GetText(tips, u"Content/Text") : QString();
    }
    static int Cells() {
        const auto items = View(ui::MineCloudStoneUI())->findChildren<ui::ItemBase*>();
        return int(std::count_if(items.begin(), items.end(), [](ui::ItemBase* cell) { return cell->isVisible(); }));
    }
    size_t Uploads() { return server.Calls("storagecustprodupload").size(); }
    int _age = 0;
};

TEST_F(CloudTest, APhotoBecomesAProductAndComesBackFromTheCloud) {
    ui::BaseView* page = Page();
    ASSERT_TRUE(page);
    EXPECT_TRUE(IsEmpty(page));
    Look("cloud-empty");
    Album::AnswerNextPick({Photo()});
    Press(page, u"AddStoneBtn");
    Pass(0.3);
    QQuickItem* form = TestStage().Overlay()->childItems().last();
    Child<UIInput>(form, u"Name")->SetInputText("3 号仓蓝河");
    Child<UIInput>(form, u"Width")->SetInputText("3180");
    Child<UIInput>(form, u"Height")->SetInputText("1580");
    Tap(Child(form, u"Button_Confirm"));
    ASSERT_TRUE(Until([&] { return Count("TCustomizeProduct") == 1; }));
    const TCustomizeProduct made = model->GetCustomizeProductLocalAllList().at(0);
    EXPECT_EQ(made.name, "3 号仓蓝河");
    EXPECT_EQ(made.width, 3180);
    EXPECT_EQ(made.category, "大理石");
    EXPECT_EQ(made._owner, standin::kAccount);
    EXPECT_EQ(FileUtil::ReadByte(File(made)), FileUtil::ReadByte(Photo()));

    // The product is backed up automatically.
    ASSERT_TRUE(Until([&] { return Row(made.id)._is_cloud; }));
    EXPECT_FALSE(QFile::exists(PathIn(Util::CustomizeProductPath(), made.id) + ".zip"));
    EXPECT_GT(model->ServerCloudStorage().used_size, 0);

    // On another device the product arrives when the user signs in.
    model->DeleteCustomizeProduct(made, true);
    Dispatch<account::SignedInSignal4Cmd>();
    ASSERT_TRUE(Until([&] { return Row(made.id)._is_local; }));
    EXPECT_EQ(FileUtil::ReadByte(File(made)), FileUtil::ReadByte(Photo()));
    EXPECT_EQ(Row(made.id).width, 3180);
    EXPECT_EQ(Uploads(), 1u);
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST_F(CloudTest, AMirroredPhotoIsShown) {
    TexturePtr shown;
    Events::Add(OpenImageView, &context, [&](records::BigImageData picture) { shown = picture.tex2d; });
    Album::AnswerNextPick({Photo()});
    {
        const SlowWork slow;
        Dispatch<CustomizeStoneAddOpenSignal2Cmd>(2);
        Pass(0.1);
        EXPECT_TRUE(OptionalChild(TestStage().Overlay(), u"WaitingMask"))
            << "else nothing would tell that it is being saved";
    }
    ASSERT_TRUE(Until([&] { return shown != nullptr; }));
    EXPECT_EQ(Told(), "图片已保存至相册");
    const QImage photo(Photo());
    EXPECT_NEAR(double(shown->Width()) / shown->Height(), 2.0 * photo.width() / photo.height(), 0.01);
}

// Own products can only be seen with the account that made them.
TEST_F(CloudTest, AGuestSignsInBeforeHeMakesProducts) {
    SignIn(Guest);
    Dispatch<CustomizeStoneAddOpenSignal2Cmd>(4);
    ASSERT_TRUE(Until([] { return Box(); }));
    Answer();
    EXPECT_TRUE(View(ui::LoginVerifyUI()));
}

TEST_F(CloudTest, AConfirmedPhotoIsAProductBeforeTheNextOne) {
    for (const char* name : {"产品9", "产品10", "产品甲"}) Make(name);
    Album::AnswerNextPick({Photo(), Photo()});
    Dispatch<CustomizeStoneAddOpenSignal2Cmd>(1);
    Pass(0.3);
    QQuickItem* form = TestStage().Overlay()->childItems().last();
    Child<UIInput>(form, u"Width")->SetInputText("3180");
    Child<UIInput>(form, u"Height")->SetInputText("1580");
    EXPECT_EQ(GetText(form, u"Name"), "产品11") << "no two are proposed the same name";
    Tap(Child(form, u"Button_Confirm"));
    ASSERT_TRUE(Until([&] { return model->GetCustomizeProductLocalAllList().size() == 4; }));
    EXPECT_FALSE(Box()) << "the user is busy with the next one";
    for (const char* answer : {"Cancel", "Confirm"}) {
        ASSERT_TRUE(InService(form));
        Tap(Child(form, u"Button_Cancel"));
        ASSERT_TRUE(Box());
        EXPECT_TRUE(Message().startsWith("还有 1 张")) << Message().toStdString();
        Answer(answer);
        Pass(0.1);
    }
    ASSERT_TRUE(Box());
    EXPECT_EQ(GetText(Box(), u"Content/Text_Title"), "已添加到我的产品！");
    EXPECT_EQ(Count("TCustomizeProduct"), 4);
    Answer("UnConfirm");  // the user will not be told again
    Album::AnswerNextPick({Photo()});
    Dispatch<CustomizeStoneAddOpenSignal2Cmd>(1);
    Pass(0.3);
    form = TestStage().Overlay()->childItems().last();
    Child<UIInput>(form, u"Width")->SetInputText("3180");
    Child<UIInput>(form, u"Height")->SetInputText("1580");
    Tap(Child(form, u"Button_Confirm"));
    ASSERT_TRUE(Until([&] { return Count("TCustomizeProduct") == 5; }));
    Pass(0.3);
    EXPECT_FALSE(Box());
}

TEST_F(CloudTest, NothingReachesTheCloudOfAnotherAccount) {
    const TCustomizeProduct first = Make("甲"), second = Make("乙");
    Make("别人的", "大理石", "13911111111");
    server.Add({.path = "storagecustprodupload", .delay = 200});
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return Uploads() == 1; }));
    // Somebody else signs in while the second one waits.
    auto user = model->LocalUserInfo();
    user.Account = "13911111111";
    model->SetLocalUserInfo(user);
    ASSERT_TRUE(Until([&] { return model->CustomeUploadList.empty(); }));
    EXPECT_EQ(Uploads(), 1u);
    EXPECT_NE(Row(first.id)._is_cloud, Row(second.id)._is_cloud);

    // When the first user is back, the rest is sent, and nothing twice.
    user.Account = standin::kAccount;
    model->SetLocalUserInfo(user);
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return Row(first.id)._is_cloud && Row(second.id)._is_cloud; }));
    EXPECT_EQ(Uploads(), 2u);
}

TEST_F(CloudTest, AFullCloudAndAnEndedSessionLoseNothing) {
    const TCustomizeProduct stone = Make("甲");
    server.Add({.path = "storagecustprodupload", .body = R"({"status":6101,"message":"云空间不足"})"});
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_FALSE(Row(stone.id)._is_cloud);
    EXPECT_TRUE(QFile::exists(File(stone)));
    Answer();

    // A product that is larger than the free space is not sent at all, whoever asks for it. New products are still
    // backed up automatically.
    const size_t sent = Uploads();
    auto storage = model->ServerCloudStorage();
    storage.total_size = 1000, storage.used_size = 900;
    for (int source : {6, 0}) {
        model->ServerCloudStorage = storage;
        server.Add({.path = "storagecustprodgets",
                    .body = R"({"status":1,"data":{"list":[],"storage_info":{"used_size":1010,"total_size":1000}}})"});
        Dispatch<CustomizeStoneUploadSignal2Cmd>(source);
        ASSERT_TRUE(Until([&] { return Box(); }));
        EXPECT_TRUE(Message().contains("没有备份")) << qPrintable(Message());
        Answer();
    }
    EXPECT_EQ(Uploads(), sent);
    EXPECT_EQ(model->AutoCloud(), 1);
    // Meanwhile the user has got more space, as the message advised.
    server.Add({.path = "storagecustprodupload", .ended = true});
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "请先登录账号后，再进行操作。");
    EXPECT_FALSE(Row(stone.id)._is_cloud);
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    EXPECT_TRUE(Until([&] { return Row(stone.id)._is_cloud; }));
}

TEST_F(CloudTest, AnUploadOfTheLastAccountSaysNothingToTheNext) {
    for (const standin::Fault& answer :
         {standin::Fault{.ended = true}, standin::Fault{.body = R"({"status":6101})"}, standin::Fault{}}) {
        const TCustomizeProduct stone = Make("甲");
        standin::Fault late = answer;
        late.path = "storagecustprodupload", late.delay = 300;
        server.Add(late);
        const size_t sent = Uploads();
        Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
        ASSERT_TRUE(Until([&] { return Uploads() > sent; }));
        const records::UserInfo last = model->LocalUserInfo();
        model->SetLocalUserInfo({.Account = "13911111111", .AuthKey = "new", .UserId = "8"});
        model->ServerCloudStorage = {};
        ASSERT_TRUE(Until([&] { return model->CustomeUploadList.empty(); }));
        Pass(0.3);
        EXPECT_FALSE(Box());
        EXPECT_EQ(model->ServerCloudStorage().total_size, 0);
        model->SetLocalUserInfo(last);
        Sql().Execute("delete from TCustomizeProduct");
    }
}

TEST_F(CloudTest, AnAnswerThatGetsLostCostsNoSecondUpload) {
    const TCustomizeProduct stone = Make("甲");
    server.Add({.path = "storagecustprodupload", .cut = 5});
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return model->CustomeUploadList.empty(); }));
    EXPECT_FALSE(Row(stone.id)._is_cloud);
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return Row(stone.id)._is_cloud; }));
    EXPECT_FALSE(Row(stone.id).download_zip.isEmpty());
    EXPECT_GT(model->ServerCloudStorage().used_size, 0);
    EXPECT_EQ(Uploads(), 1u);
}

TEST_F(CloudTest, WhoeverAskedHearsOfAFailure) {
    const TCustomizeProduct stone = Make("甲");
    ASSERT_TRUE(Page());
    server.Add({.path = "storagecustprodupload", .status = 500});
    Tap(Tool("BackupsBtn"));
    EXPECT_TRUE(Until([&] { return Told() == "备份失败，请稍后重试"; }));
    EXPECT_EQ(Tool("BackupsBtn")->property("status"), int(cloud::Ready));

    Tap(Tool("BackupsBtn"));
    ASSERT_TRUE(Until([&] { return Row(stone.id)._is_cloud; }));
    model->DeleteCustomizeProduct(stone, false);
    Dispatch<cloud::CustomizeStoneDeleteSignal2UI>();
    server.Add({.path = Row(stone.id).download_zip, .times = 0, .status = 404});
    Tap(Tool("SynchroBtn"));
    EXPECT_TRUE(Until([&] { return Told() == "产品下载失败，请稍后重试"; }));
    EXPECT_EQ(Tool("SynchroBtn")->property("status"), int(cloud::Ready));
}

TEST_F(CloudTest, AServerThatDoesNotTellWhatItHasKeepsNobodyWaiting) {
    const TCustomizeProduct stone = Make("甲");
    server.Add({.path = "storagecustprodgets", .times = 0, .status = 503});
    auto storage = model->ServerCloudStorage();
    storage.total_size = storage.used_size = 1000;
    model->ServerCloudStorage = storage;
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_TRUE(Message().contains("没有备份")) << qPrintable(Message());
    Answer();
    Sql().Execute("update TCustomizeProduct set _is_cloud = 1");
    server.Add({.path = "storagecustproddelete", .delay = 200, .refusal = "请稍后再试"});
    Dispatch<cloud::CustomizeStoneDeleteSignal2Cmd>(stone, 3);
    EXPECT_TRUE(Until([] { return OptionalChild(TestStage().Overlay(), u"WaitingMask"); }));
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "请稍后再试");
    EXPECT_FALSE(OptionalChild(TestStage().Overlay(), u"WaitingMask"));
}

TEST_F(CloudTest, ANewDeviceListsAllThatTheCloudHas) {
    QStringList list;
    for (int i = 0; i < 60; ++i) list << QStringLiteral(R"({"id":"%1","name":"石"})").arg(i);
    server.Add({.path = "storagecustprodgets",
                .body = QStringLiteral(R"({"status":1,"data":{"list":[%1]}})").arg(list.join(u','))});
    bool isListed = false;  // becomes true when the pictures are fetched, after the list
    Inject<CustomizeStoneDownloadSignal2Cmd>()->AddListener(&context, [&] { isListed = true; });
    Dispatch<account::SignedInSignal4Cmd>();
    ASSERT_TRUE(Until([&] { return isListed; }));
    EXPECT_EQ(Count("TCustomizeProduct"), 60);
}

TEST_F(CloudTest, WhoSignsOutMeanwhileIsNotToldSo) {
    {
        const SlowWork slow;
        Dispatch<account::SignedInSignal4Cmd>();
        Pass(0.1);
        account::EndSession(*model);
    }
    EXPECT_FALSE(Until([&] { return !server.Calls("storagecustprodgets").empty(); }, 0.5));
}

// A new session has its key before the application knows whose account it is.
TEST_F(CloudTest, NothingIsSentWhileTheAccountIsUnknown) {
    const TCustomizeProduct stone = Make("甲");
    auto user = model->LocalUserInfo();
    user.UserId = account::kNobody;
    model->SetLocalUserInfo(user);
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return model->CustomeUploadList.empty(); }));
    EXPECT_EQ(Uploads(), 0u);
}

TEST_F(CloudTest, WhatAToolHasMadeComesBackAsItWas) {
    TCustomizeProduct board = Make("三拼");
    board.type = 7, board._is_hollow = 1;
    board.info = R"({"gap":3,"stones":["12","15"]})";
    Sql().InsertOrReplace(board);
    BackUp(board);
    ASSERT_TRUE(Until([&] { return Row(board.id)._is_cloud; }));
    model->DeleteCustomizeProduct(board, true);
    Dispatch<account::SignedInSignal4Cmd>();
    ASSERT_TRUE(Until([&] { return Row(board.id)._is_local; }));
    EXPECT_EQ(Row(board.id).type, 7);
    EXPECT_EQ(Row(board.id).info, board.info);
    EXPECT_EQ(Row(board.id)._is_hollow, 1);

    // Only its picture is missing.
    FileUtil::DeleteFile(File(board));
    Dispatch<CustomizeStoneDownloadSignal2Cmd>();
    EXPECT_TRUE(Until([&] { return QFile::exists(File(board)); }));
    EXPECT_TRUE(Until([&] { return Row(board.id)._is_local; }));
}

TEST_F(CloudTest, WhatIsDeletedStaysSo) {
    // The user deletes a product while its backup is under way.
    const TCustomizeProduct sent = Make("甲"), elsewhere = Make("乙");
    server.Add({.path = "storagecustprodupload", .delay = 300});
    BackUp(sent);
    ASSERT_TRUE(Until([&] { return Uploads() == 1; }));
    Dispatch<cloud::CustomizeStoneDeleteSignal2Cmd>(sent, 3);
    ASSERT_TRUE(Until([&] { return server.Calls("storagecustproddelete").size() == 1; }));

    // The user deletes a product that the cloud no longer has, because it was deleted on another device.
    BackUp(elsewhere);
    ASSERT_TRUE(Until([&] { return Row(elsewhere.id)._is_cloud; }));
    const auto deleted = net::Ask<cloud::CustomStoneDeleteRequest>(elsewhere.id);
    ASSERT_TRUE(Until([&] { return deleted.Done(); }));
    Dispatch<cloud::CustomizeStoneDeleteSignal2Cmd>(elsewhere, 3);
    ASSERT_TRUE(Until([&] { return Count("TCustomizeProduct") == 0; }));
    EXPECT_FALSE(Box());

    bool isListed = false;  // after the list, products that are only on the device go to the cloud
    Inject<CustomizeStoneUploadSignal2Cmd>()->AddListener(&context, [&](int) { isListed = true; });
    Dispatch<account::SignedInSignal4Cmd>();
    ASSERT_TRUE(Until([&] { return isListed; }));
    EXPECT_EQ(Count("TCustomizeProduct"), 0);
}

// The cloud has the product, but its answer got lost.
TEST_F(CloudTest, WhatIsDeletedAfterALostAnswerStaysSo) {
    const auto inCloud = [&] {
        const auto list = net::Ask<cloud::CutomStoneListRequest>();
        EXPECT_TRUE(Until([&] { return list.Done(); }));
        return list.Value().data ? list.Value().data->list.size() : 0;
    };
    for (const bool isOnItsWay : {false, true}) {
        SCOPED_TRACE(isOnItsWay);
        const TCustomizeProduct deleted = Make("甲"), kept = Make("乙");
        server.Add({.path = "storagecustprodupload", .times = 2, .delay = 200, .cut = 5});
        const size_t sent = Uploads();
        Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
        ASSERT_TRUE(Until([&] { return isOnItsWay ? Uploads() > sent : model->CustomeUploadList.empty(); }));
        Dispatch<cloud::CustomizeStoneDeleteSignal2Cmd>(deleted, 3);
        ASSERT_TRUE(Until([&] { return model->CustomeUploadList.empty(); }));
        Dispatch<account::SignedInSignal4Cmd>();
        EXPECT_TRUE(Until([&] { return Row(kept.id)._is_cloud && inCloud() == 1; }));
        EXPECT_EQ(Count("TCustomizeProduct"), 1);
        Dispatch<cloud::CustomizeStoneDeleteSignal2Cmd>(Row(kept.id), 3);
        ASSERT_TRUE(Until([&] { return Count("TCustomizeProduct") == 0; }));
        EXPECT_EQ(inCloud(), 0u);
    }
}

// Another device may have backed up the product again since.
TEST_F(CloudTest, ADeletionWhoseAnswerGetsLostIsNotRepeated) {
    const TCustomizeProduct stone = Make("甲");
    server.Add({.path = "storagecustprodupload", .cut = 5});
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    ASSERT_TRUE(Until([&] { return model->CustomeUploadList.empty(); }));
    server.Add({.path = "storagecustproddelete", .cut = 5});
    Dispatch<cloud::CustomizeStoneDeleteSignal2Cmd>(stone, 3);
    const auto deletions = [&] { return server.Calls("storagecustproddelete").size(); };
    ASSERT_TRUE(Until([&] { return deletions() == 1; }));
    const auto isRepeated = [&] {
        util::Line::TryNow();
        return deletions() > 1;
    };
    EXPECT_FALSE(Until(isRepeated, 1));
}

// Otherwise a user who trusts the mark of a backup and gets a new tablet would lose the product. But it is
// not backed up again by itself, because a user who has deleted it on another device does not want it back.
TEST_F(CloudTest, WhatTheCloudHasLostGoesThereAgainWhenTheUserAsks) {
    const TCustomizeProduct here = Make("甲"), there = Make("乙");
    for (const TCustomizeProduct& stone : {here, there}) {
        BackUp(stone);
        ASSERT_TRUE(Until([&] { return Row(stone.id)._is_cloud; }));
        const auto deleted = net::Ask<cloud::CustomStoneDeleteRequest>(stone.id);
        ASSERT_TRUE(Until([&] { return deleted.Done(); }));
    }
    model->DeleteCustomizeProduct(there, false);  // this product was only in the cloud
    const TCustomizeProduct fresh = Make("丙");
    const size_t sent = Uploads();
    Dispatch<account::SignedInSignal4Cmd>();
    ASSERT_TRUE(Until([&] { return Row(fresh.id)._is_cloud; }));
    EXPECT_EQ(Uploads(), sent + 1);
    EXPECT_FALSE(Row(here.id)._is_cloud);
    EXPECT_EQ(Count("TCustomizeProduct"), 2);

    const TCustomizeProduct made = Make("丁");
    Dispatch<CustomizeStoneUploadSignal2Cmd>(4);  // like a tool that has saved the product
    ASSERT_TRUE(Until([&] { return Row(made.id)._is_cloud; }));
    EXPECT_EQ(Uploads(), sent + 2);
    Dispatch<CustomizeStoneUploadSignal2Cmd>(6);
    EXPECT_TRUE(Until([&] { return Row(here.id)._is_cloud; }));
}

TEST_F(CloudTest, ManyAreDeletedAFewAtATime) {
    Products products;
    for (int i = 0; i < 12; ++i) products.push_back(Make(QString::number(i)));
    Sql().Execute("update TCustomizeProduct set _is_cloud = 1");
    const auto asked = [&] { return server.Calls("storagecustproddelete").size(); };
    const auto erase = [&] { Dispatch<cloud::CustomizeMultipleStoneDeleteSognal12Cmd>(products, 4); };

    // If no answer comes, the remaining products are not tried.
    server.Add({.path = "storagecustproddelete", .times = 0, .status = 502, .body = "<html>"});
    erase();
    ASSERT_TRUE(Until([&] { return Box() && !OptionalChild(TestStage().Overlay(), u"WaitingMask"); }));
    Answer();
    EXPECT_LT(asked(), 12);
    EXPECT_EQ(Count("TCustomizeProduct"), 12);
    server.ClearFaults();

    erase();
    EXPECT_TRUE(Until([&] { return Count("TCustomizeProduct") == 0; }));
    EXPECT_FALSE(Box());
    TakeLog();

    // Deleting many products that are only on the device does not hold up a frame, either.
    products = Products(250);
    for (size_t i = 0; i < products.size(); ++i) {
        products[i].id = QStringLiteral("local-%1").arg(i);
        Sql().InsertOrReplace(products[i]);
    }
    erase();
    EXPECT_EQ(Count("TCustomizeProduct"), 150);
    EXPECT_TRUE(Until([&] { return Count("TCustomizeProduct") == 0; }));
}

TEST_F(CloudTest, TheSpaceIsThatAfterTheLastDeletionWhicheverAnswerComesLast) {
    Products stones;
    for (const int used : {50, 10, 50}) {
        stones.push_back(Make("石"));
        stones.back()._is_cloud = true;
        Sql().InsertOrReplace(stones.back());
        server.Add({.path = "storagecustproddelete",
                    .body = QStringLiteral(R"({"status":1,"data":{"used_size":%1,"total_size":100}})").arg(used)});
    }
    Dispatch<cloud::CustomizeMultipleStoneDeleteSognal12Cmd>(stones, 4);
    ASSERT_TRUE(Until([&] { return Count("TCustomizeProduct") == 0; }));
    EXPECT_EQ(model->ServerCloudStorage().used_size, 10);
}

TEST_F(CloudTest, ASecondPickLeavesThePhotosOfTheFirst) {
    for (const auto& photo : Picked(6)) cloud::AddPhoto(photo);
    Album::AnswerNextPick({});
    Dispatch<CustomizeStoneAddOpenSignal2Cmd>(0);
    EXPECT_TRUE(Until([] { return Count("TCustomizeProduct") == 6; }));
}

TEST_F(CloudTest, AFullDiskKeepsNoHalfProducts) {
    const SmallDisk disk(Util::CustomizeProductPath(), 300);
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    for (const auto& photo : Picked(6)) cloud::AddPhoto(photo);
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "产品没有保存，请检查设备的存储空间");
    Answer();
    const auto folders = [] {
        return QDir(Util::CustomizeProductPath()).entryList(QDir::AllDirs | QDir::NoDotAndDotDot).size();
    };
    EXPECT_TRUE(Until([&] { return Count("TCustomizeProduct") == folders(); }));
}

TEST_F(CloudTest, WhatFindsNoRoomInTheDatabaseIsNotToldAsSaved) {
    const TCustomizeProduct first = Make("甲"), second = Make("乙");
    Sql().Execute("delete from TCustomizeProduct");
    Sql().Execute(
        "create trigger full before insert on TCustomizeProduct when new.name = '乙' "
        "begin select raise(abort, 'full'); end");
    Dispatch<cloud::CustomizeStoneAddSignal2Cmd>(Products{first, second});
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "产品没有保存，请检查设备的存储空间");
    EXPECT_TRUE(QFile::exists(File(first)));
    EXPECT_FALSE(QFile::exists(File(second)));
}

TEST_F(CloudTest, ChosenProductsAreDeletedWhereTheyAre) {
    for (int i = 0; i < 7; ++i) Make(QStringLiteral("来样 %1").arg(i), "客户来样");
    const TCustomizeProduct kept = Make("粉霞整板", "奢石"), gone = Make("巨晶尾板", "奢石"),
                            local = Make("3 号仓蓝河");
    for (const TCustomizeProduct& product : {kept, gone}) {
        BackUp(product);
        ASSERT_TRUE(Until([&] { return Row(product.id)._is_cloud; }));
    }
    data::TCommonFile banner;
    banner.id = "18", banner.tag = "CloudspaceBanner", banner.filesrc = "banner/cloud-banner.jpg";
    Sql().InsertOrReplace(banner);
    ui::BaseView* page = Page();
    ASSERT_TRUE(page);
    EXPECT_EQ(Cells(), 10);
    const auto cells = page->findChildren<ui::ItemBase*>();
    EXPECT_EQ(GetText(cells.front(), u"AddTime"), "规格：3180x1580");
    const auto isBackedUp = [](ui::ItemBase* cell) { return Child(cell, u"CloudImage")->isVisible(); };
    EXPECT_EQ(std::count_if(cells.begin(), cells.end(), isBackedUp), 2);
    // The list scrolls so far that the floating button covers none of the last products.
    auto list = Child<ui::CellList>(page, u"ProductScrollView");
    list->SetPosition(10000);
    Pass(0.1);
    for (ui::ItemBase* cell : page->findChildren<ui::ItemBase*>()) {
        if (cell->isVisible())
            EXPECT_LE(cell->mapToItem(page, {0, cell->height()}).y(), Child(page, u"AddStoneBtn")->y());
    }
    list->SetPosition(0);
    Pass(0.1);
    EXPECT_EQ(Tool("BackupsBtn")->property("status"), int(cloud::Ready));
    EXPECT_EQ(Tool("SynchroBtn")->property("status"), int(cloud::Off));
    Tap(Tool("MultipleBtn"));
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "请选择至少一款产品");
    Answer();

    Tap(Child(cells.front(), u"Toggle_Select"));
    Tap(Tool("MultipleBtn"));
    EXPECT_EQ(GetText(Box(), u"Content/Text_Title"), "删除产品");
    Answer();

    // Deletes all products of a category; the cloud refuses one of them.
    const auto choose = [page](int category) {
        Child<ui::MenuBar>(page, u"ProductScrollView/FilterPanel/MenuBar")->ResetMenu(category);
        Pass(0.1);
    };
    choose(2);
    EXPECT_EQ(Cells(), 2);
    Tap(Tool("AllClearBtn"));
    Look("cloud-selected");
    Tap(Tool("MultipleBtn"));
    server.Add({.path = "storagecustproddelete", .refusal = "请稍后再试"});
    Answer("UnConfirm");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "请稍后再试");
    Answer();
    ASSERT_TRUE(Until([&] { return Count("TCustomizeProduct") == 9; }));
    EXPECT_NE(QFile::exists(File(kept)), QFile::exists(File(gone)));
    ASSERT_TRUE(Until([] { return Cells() == 1; }));

    // Deleting a product that is only on the device needs no server.
    choose(0);
    Look("cloud");
    const size_t asked = server.Calls("storagecustproddelete").size();
    Events::Broadcast(DeleteCutomeStone, TCustomizeProduct(local));
    Answer("UnConfirm");
    ASSERT_TRUE(Until([&] { return Count("TCustomizeProduct") == 8; }));
    EXPECT_TRUE(Until([&] { return !QFile::exists(File(local)); }));
    EXPECT_EQ(server.Calls("storagecustproddelete").size(), asked);
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST_F(CloudTest, TheCategoriesStayUnfoldedWhileStonesComeAndGo) {
    for (int i = 0; i < 20; ++i) Make("来样", QStringLiteral("%1 号客户").arg(i));
    auto menu = Child<ui::MenuBar>(Page(), u"ProductScrollView/FilterPanel/MenuBar");
    ASSERT_GT(menu->Rows(), 1);
    menu->SetExpanded(true);
    Tap(Tool("BackupsBtn"));
    ASSERT_TRUE(Until([&] { return Tool("BackupsBtn")->property("status") == int(cloud::Off); }));
    EXPECT_EQ(Uploads(), 20u);
    EXPECT_TRUE(menu->IsExpanded());
    Make("来样", "21 号客户");  // as from the cloud
    net::TellArrival(net::DownloadType::CustomStone, {"21"}, net::Arrival::Here);
    EXPECT_TRUE(menu->IsExpanded());
}

TEST_F(CloudTest, TheOwnCentreBacksUpAndBringsBack) {
    const TCustomizeProduct stone = Make("甲");
    ui::ViewManager::Instance().Open(ui::MinePageUI());
    Pass(0.1);
    Tap(Child(View(ui::MinePageUI()), u"LeftPanel/Grid/Viewport/Content/Toggle7"));
    Pass(0.1);
    ui::BaseView* page = View(ui::MineCloudUI());
    ASSERT_TRUE(page);
    const auto item = [page](const char* name) {
        return Child(page, QStringLiteral("Frame/ScrollView/Viewport/Content/") + name);
    };
    EXPECT_EQ(GetText(item("Item3"), u"Title"), "一键备份");
    EXPECT_EQ(item("Item4")->property("status"), int(cloud::Off));
    Net(false);
    Tap(item("Item3"));
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    Net(true);
    server.Add({.path = "storagecustprodupload", .delay = 200});
    Tap(item("Item3"));
    EXPECT_EQ(GetText(item("Item3"), u"Title"), "备份中...");
    Look("mine-cloud");
    ASSERT_TRUE(Until([&] { return Row(stone.id)._is_cloud; }));
    EXPECT_TRUE(Until([&] { return item("Item3")->property("status") == int(cloud::Off); }));
    EXPECT_TRUE(GetText(item("CapacityBtn"), u"Text").startsWith("使用"));

    model->DeleteCustomizeProduct(stone, false);
    Dispatch<cloud::CustomizeStoneDeleteSignal2UI>();
    Tap(item("Item4"));
    EXPECT_TRUE(Until([&] { return Row(stone.id)._is_local; }));

    // The instructions for adding stones are shown once.
    Album::AnswerNextPick({});
    Tap(item("Item5"));
    EXPECT_EQ(GetText(Box(), u"Content/Text_Title"), "添加我的产品");
    Answer();
    EXPECT_EQ(Message(), "请选择图片资源");
    Answer();
    Album::AnswerNextPick({});
    Tap(item("Item5"));
    EXPECT_EQ(Message(), "请选择图片资源");
    Answer();
    Tap(item("Item2"));
    EXPECT_EQ(Message(), "暂未开放");
    Answer();
    records::MainMenuType tab = records::MainMenuType::MINE;
    Inject<SelectMainMenuSignal4UI>()->AddListener(&context, [&tab](records::MainMenuType chosen) { tab = chosen; });
    Tap(item("Item1"));
    EXPECT_EQ(tab, records::MainMenuType::ADDPRODUCT);
    Press(page, u"Frame/ReturnBtn");
    Pass(0.1);
    EXPECT_FALSE(View(ui::MineCloudUI()));
    EXPECT_TRUE(View(ui::MineOnlineUI()));
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST_F(CloudTest, PhotosThatAreThereBecomeProducts) {
    const auto open = [](const ui::BaseUI& page) {
        ui::ViewManager::Instance().Open(page);
        Pass(0.1);
        return View(page);
    };
    EXPECT_FALSE(open(ui::MineCloudStoneAddUI()));
    EXPECT_EQ(Message(), "请选择图片资源");
    Answer();
    QStringList photos;
    for (const auto& photo : Picked(7)) photos << Util::MultiAlbumPath() + photo.picture;
    FileUtil::DeleteFile(photos.takeFirst());
    photos << "gone.jpg";
    ui::BaseView* page = open(ui::MineCloudStoneAddUI(photos));
    ASSERT_TRUE(page);
    Look("cloud-add");
    const auto part = [page](QStringView path) { return Child(page->childItems().last(), path); };
    const QSize screen = TestStage().size();
    for (const int height : {576, 800, 960}) {
        Resize({1280, height});
        const QQuickItem* last = part(u"Photos/5");
        EXPECT_LE(last->mapToScene({0, last->height()}).y(), height) << "all photos are in sight";
    }
    Resize(screen);
    for (int i = 5; i > 0; --i) Tap(part(QStringLiteral("Photos/%1/Delete").arg(i)));
    Child<UIInput>(page->childItems().last(), u"Width")->SetInputText("3180");
    Child<UIInput>(page->childItems().last(), u"Height")->SetInputText("1580");
    Tap(part(u"Button_Confirm"));
    EXPECT_TRUE(Until([] { return Count("TCustomizeProduct") == 1; }));
    EXPECT_FALSE(View(ui::MineCloudStoneAddUI()));
    const TCustomizeProduct made = model->GetCustomizeProductLocalAllList().at(0);
    ASSERT_TRUE(Until([&] { return Row(made.id)._is_cloud; }));

    // Products that are not in the database yet: the page stays until the cloud has them.
    TCustomizeProduct next = made;
    next.id = FileUtil::GenerateGuid();
    next.width = 0;
    EXPECT_FALSE(open(ui::MineCloudStoneAdd2UI(cloud::Products{next})));
    EXPECT_EQ(Message(), "请配置所有产品信息");
    Answer();
    next.width = 900;
    EXPECT_EQ(cloud::SavePhoto(next, Photo()), cloud::Saved::Yes);
    model->AutoCloud = 0;
    TCustomizeProduct kept = next;
    kept.id = FileUtil::GenerateGuid();
    EXPECT_EQ(cloud::SavePhoto(kept, Photo()), cloud::Saved::Yes);
    EXPECT_FALSE(open(ui::MineCloudStoneAdd2UI(cloud::Products{kept})));
    model->AutoCloud = 1;
    server.Add({.path = "storagecustprodupload", .delay = 300});
    EXPECT_TRUE(open(ui::MineCloudStoneAdd2UI(cloud::Products{next})));
    Look("cloud-add2");
    ASSERT_TRUE(Until([] { return !View(ui::MineCloudStoneAdd2UI()); }));
    EXPECT_TRUE(Row(next.id)._is_cloud);
    EXPECT_EQ(Row(kept.id).name, kept.name);
    EXPECT_FALSE(Row(kept.id)._is_cloud) << "the user wanted no backup";
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST(CloudMenu, ButtonsWaitForEachOther) {
    struct Case {
        int products;
        bool noUploads, noDownloads;
        int up, down;
    };
    for (const Case& c :
         {Case{0, true, true, cloud::Off, cloud::Off}, Case{1, true, true, cloud::Ready, cloud::Ready},
          Case{1, false, true, cloud::Busy, cloud::Off}, Case{1, true, false, cloud::Off, cloud::Busy}}) {
        const Products products(c.products);
        EXPECT_EQ(cloud::SetUpStatus(cloud::Ready, products, c.noUploads, c.noDownloads), c.up);
        EXPECT_EQ(cloud::SetDownStatus(cloud::Ready, products, c.noUploads, c.noDownloads), c.down);
    }
}
