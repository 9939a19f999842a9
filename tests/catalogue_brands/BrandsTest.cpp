/*
 * Drives the pages about brands the way a user does: events open them, presses and typed words
 * work them, and the checks read the visible items, the local database and the requests that
 * reached the test server. Answers arrive later, so a step that depends on one waits with Until
 * before it looks. Several tests change rows in the database first, to make a case visible that
 * the sample data does not show. The order of the steps matters, since a test goes on with the
 * page its earlier steps have left.
 */
#include <QtTest/QTest>

#include "Brands.h"
#include "catalogue/stones/ItemEnterprise.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "models/StoneSignals.h"
#include "testing/Browser.h"
#include "ui/CellList.h"
#include "ui/MenuBar.h"

using namespace engine;
using catalogue::ItemEnterprise;

TEST_F(BrandsTest, OnlyTheRightPasswordOpensALockedBrand) {
    const data::TEnterprise locked = Row("椿屿石艺"), other = Row("叠山石作");
    ASSERT_EQ(locked.is_encrypted, 1);
    QStringList opened;
    // The response tells which brand was opened, which matters below, where the dialog has moved
    // on to another brand by then.
    Events::Add(models::EnterpriseUnlockResponse, &context, [&](QString id) { opened << id; });
    // The dialog is looked up anew for each password, because the test opens it several times and
    // a kept pointer could outlive it.
    const auto ask = [&](const QString& password) {
        Write(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/InputField", password);
        Press(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/Submit");
    };
    const auto error = [] {
        return Child<UIInput>(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/InputField")->Error();
    };

    // The last argument is the event that shall follow once the password was right, here the one
    // that opens the brand's page.
    Events::Broadcast(models::EnterpriseUnlockResquest, locked, models::EnterpriseOpenDetail);
    ASSERT_TRUE(View(ui::DownloadEnterpriseUnlockUI()));
    ask("  ");
    EXPECT_EQ(error(), "请输入密码");
    // Blanks alone are refused on the spot, without asking the server.
    EXPECT_TRUE(server.Calls("verifyentpwd").empty());
    Write(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/InputField", "123456");
    // The Return key has to submit just as the button does.
    QTest::keyClick(&TestStage(), Qt::Key_Return);
    ASSERT_TRUE(Until([&] { return !error().isEmpty(); }));
    Look("brand-password");
    // In the database 1 stands for locked and 2 for opened with the password; a wrong one leaves
    // the 1.
    EXPECT_EQ(Row(locked.name).is_encrypted, 1);

    // The answer comes when the dialog asks for another brand's password.
    server.Add({.path = "verifyentpwd", .delay = 300});
    ask("888888");
    Events::Broadcast(models::EnterpriseUnlockResquest, other, models::EnterpriseOpenDetail);
    ASSERT_TRUE(Until([&] { return !opened.isEmpty(); }));
    EXPECT_EQ(opened, QStringList(locked.id));
    // The late answer unlocks the brand it was asked for, yet leaves the dialog of the other one
    // open and its row unchanged.
    EXPECT_TRUE(View(ui::DownloadEnterpriseUnlockUI()));
    EXPECT_EQ(Row(locked.name).is_encrypted, 2);
    EXPECT_EQ(Row(other.name).is_encrypted, other.is_encrypted);

    // A refusal that comes late is not told in the next dialog.
    server.Add({.path = "verifyentpwd", .delay = 300});
    ask("123456");
    Events::Broadcast(models::EnterpriseUnlockResquest, locked, models::EnterpriseOpenDetail);
    server.Add({.path = "verifyentpwd", .delay = 800});
    ask("888888");
    ASSERT_TRUE(Until([&] {
        // The check runs on each round of waiting, as a message that appears only for a moment
        // would be missed at the end. Success closes the dialog, hence the look whether it is
        // still there.
        if (View(ui::DownloadEnterpriseUnlockUI())) EXPECT_EQ(error(), "");
        return opened.size() == 2;
    }));
    Events::Broadcast(models::EnterpriseUnlockResquest, other, models::EnterpriseOpenDetail);
    Press(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/Cancel");
    EXPECT_FALSE(View(ui::DownloadEnterpriseUnlockUI()));
}

TEST_F(BrandsTest, TheListTellsWhatIsNewAndWhatIsLocked) {
    // Each brand stands for one case: the locked one has no new stone, the open one has one and
    // never had a password.
    const data::TEnterprise locked = Row("椿屿石艺"), open = Row("砚霁石业");
    // The list of news holds ids of stones, not of brands; the mark on a brand follows from one of
    // its stones being in it.
    home->InitNewList(records::ENewPage::EnterpriseAll,
                      Sql().QueryList<data::TProduct>("select * from TProduct where enter_id = ?", {open.id}).at(0).id);
    ui::ViewManager::Instance().Open(ui::EnterpriseUI());
    ui::BaseView* page = View(ui::EnterpriseUI());
    // Hidden cells are passed over, and without a match the result is null. That is why the test
    // waits for both cells before it uses one.
    const auto cell = [page](const QString& name) -> ItemEnterprise* {
        for (auto* item : page->findChildren<ItemEnterprise*>())
            if (item->isVisible() && GetText(item, u"Name/Text") == name) return item;
        return nullptr;
    };
    ASSERT_TRUE(Until([&] { return cell(open.name) && cell(locked.name); }));
    Look("brands");
    EXPECT_TRUE(Child(cell(open.name), u"Name/New")->isVisible());
    EXPECT_FALSE(Child(cell(locked.name), u"Name/New")->isVisible());
    EXPECT_TRUE(Child(cell(locked.name), u"Image/Lock")->isVisible());
    EXPECT_FALSE(Child(cell(open.name), u"Image/Unlock")->isVisible()) << "it never had a password";

    Tap(cell(locked.name));
    ASSERT_TRUE(View(ui::DownloadEnterpriseUnlockUI()));
    Write(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/InputField", "888888");
    Press(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/Submit");
    ASSERT_TRUE(Until([&] { return View(ui::EnterpriseDetailUI()); })) << "which was asked for";
    EXPECT_FALSE(View(ui::DownloadEnterpriseUnlockUI()));
    Press(View(ui::EnterpriseDetailUI()), u"TopMenu/BackBtn");
    // Back in the list, the cell has to change its lock for an open one without the page being
    // opened again.
    EXPECT_TRUE(Until([&] { return Child(cell(locked.name), u"Image/Unlock")->isVisible(); }));
    Press(page, u"TopMenu/BackBtn");
    EXPECT_FALSE(View(ui::EnterpriseUI()));
}

TEST_F(BrandsTest, TheShowcaseFiltersAndSearches) {
    // The prefix marks the brand's own categories, so that the text on a stone shows which table
    // its category came from.
    Sql().Execute("update TEnterpriseCustCategory set name = '严选' || name");
    Events::Broadcast(models::EnterpriseOpenDetail, Row("砚霁石业"));
    ui::BaseView* page = View(ui::EnterpriseDetailUI());
    ASSERT_TRUE(page);
    auto list = Child<ui::CellList>(page, u"ProductScrollView");
    ASSERT_TRUE(Until([&] { return list->Total() > 0; }));
    // The number of stones without a filter is the measure for the filters, the search and the way
    // back below.
    const int all = list->Total();
    EXPECT_TRUE(GetText(FirstOfType<catalogue::ItemStoneProduct>(list), u"Bottom/TypeColor").startsWith("类别：严选"))
        << "the brand has categories of its own";
    Look("brand");
    Tap(Child(list, u"FilterPanel/DetailPanel/Frame/InfoBtn"));
    Look("brand-address");
    const QString code = Child<ui::UIRawImage>(View(ui::EnterpriseAddressUI()), u"DetailPanel/Content/Image")->Source();
    EXPECT_TRUE(QFile::exists(code));
    data::TEnterprise changed = Row("砚霁石业");
    // A changed brand may lead to another address, so saving it has to remove the stored image of
    // the code, or the old one would be shown again.
    ++changed.updated_at;
    changed.Update();
    EXPECT_FALSE(QFile::exists(code)) << "a new one may have the same name";
    Press(View(ui::EnterpriseAddressUI()), u"DetailPanel/Content/Button_Cancel");
    EXPECT_FALSE(View(ui::EnterpriseAddressUI()));
    Tap(Child(list, u"FilterPanel/DetailPanel/Frame/InfoBtn"));
    Browser browser;
    Press(View(ui::EnterpriseAddressUI()), u"DetailPanel/Content/ShowAll");
    EXPECT_EQ(browser.opened, QStringList(changed.url)) << "the code leads there, too";
    ASSERT_FALSE(View(ui::EnterpriseAddressUI()));

    // If the list was scrolled down, the new stones start right below the options.
    list->SetPosition(700);
    auto color = Child<ui::MenuBar>(list, u"FilterPanel/Color");
    // Choosing an option starts a new list. Its total tells when it is there, as it differs from
    // the unfiltered one.
    color->ResetMenu(1);
    ASSERT_TRUE(Until([&] { return list->Total() != all; }));
    EXPECT_LE(list->Position(), 616);

    Write(page, u"TopMenu/InputField", "白");
    Press(page, u"TopMenu/InputField/SearchBtn");
    // A search covers all colours again, so the option jumps back to the first before any answer
    // is there.
    EXPECT_EQ(color->Selected(), 0);
    ASSERT_TRUE(Until([&] { return !list->property("searching").toBool(); }));
    EXPECT_NE(list->Total(), all);
    Pass(0.3);
    Look("brand-search");
    const int found = list->Total();
    // A search can be left in two ways, and both must bring the full list back: the button that
    // clears the word, and the back button.
    Press(page, u"TopMenu/InputField/ClearBtn");
    ASSERT_TRUE(Until([&] { return list->Total() == all; }));
    Write(page, u"TopMenu/InputField", "白");
    Press(page, u"TopMenu/InputField/SearchBtn");
    ASSERT_TRUE(Until([&] { return list->Total() == found; }));
    // The first press only ends the search; it takes a second one to close the page.
    Press(page, u"TopMenu/BackBtn");
    ASSERT_TRUE(Until([&] { return list->Total() == all; }));
    Press(page, u"TopMenu/BackBtn");
    Pass(0.1);
    EXPECT_FALSE(View(ui::EnterpriseDetailUI()));
}

TEST_F(BrandsTest, NoPartOfAShowcaseIsBlank) {
    Resize({2400, 1080});
    data::TEnterprise brand = Row("砚霁石业");
    // Only the copy sent with the event lacks the address, the row in the database keeps it. The
    // photos, however, are deleted from their table.
    brand.url.clear();
    Sql().Execute("delete from TEnterprisePhoto");
    Events::Broadcast(models::EnterpriseOpenDetail, brand);
    auto list = Child<ui::CellList>(View(ui::EnterpriseDetailUI()), u"ProductScrollView");
    const auto photo = FirstOfType<ui::UIRawImage>(Child(list, u"FilterPanel/DetailPanel/Ad"));
    ASSERT_TRUE(photo && Until([&] { return photo->GetStatus() == Picture::Ready; }));
    // Without photos the brand's case picture takes their place. Only the file name is compared,
    // since the picture may be shown from another folder.
    EXPECT_TRUE(photo->Source().endsWith(brand.case_pic.section('/', -1)));
    ASSERT_TRUE(Until([&] { return list->Total() > 0; }));
    Write(View(ui::EnterpriseDetailUI()), u"TopMenu/InputField", "没有的石材");
    Press(View(ui::EnterpriseDetailUI()), u"TopMenu/InputField/SearchBtn");
    ASSERT_TRUE(Until([&] { return list->Total() == 0; }));
    Look("brand-nothing-phone");
    Tap(Child(list, u"FilterPanel/DetailPanel/Frame/InfoBtn"));
    Look("brand-no-site");
    // Without an address there is nothing to open, so the button is hidden.
    EXPECT_FALSE(Child(View(ui::EnterpriseAddressUI()), u"DetailPanel/Content/ShowAll")->isVisible());
}

TEST_F(BrandsTest, SlabsAreListedByAWord) {
    // The blank and the ampersand would break the request if they were not encoded; the server has
    // to receive the word unchanged.
    ui::ViewManager::Instance().Open(ui::StoneCollectLandscapeUI(QStringLiteral("云 &")));
    EXPECT_EQ(GetText(View(ui::StoneCollectLandscapeUI()), u"TopMenu/Text"), "云 &");
    ASSERT_TRUE(Until([&] { return Asked("product-list") > 0; }));
    EXPECT_EQ(server.Calls("product-list").back()["keywords"], "云 &");
    Press(View(ui::StoneCollectLandscapeUI()), u"TopMenu/BackBtn");
    Pass(0.1);
    // Without a word the same page lists everything and says so in its title.
    ui::ViewManager::Instance().Open(ui::StoneCollectLandscapeUI());
    ui::BaseView* page = View(ui::StoneCollectLandscapeUI());
    ASSERT_TRUE(Until([&] { return page->property("filled").toBool(); }));
    EXPECT_EQ(GetText(page, u"TopMenu/Text"), "全部");
    Look("slabs");
}
