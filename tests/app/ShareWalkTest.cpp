// A salesperson sends a customer the room with other stone in it, in the real window.
#include <QDirIterator>

#include "app/Design.h"
#include "engine/platform/Http.h"
#include "share/Code.h"
#include "ui/ItemBase.h"

namespace {

class ShareWalk : public Design {
 protected:
    static QString Poster() {
        QDirIterator files(Device::AlbumPath(), {"sharepicture_*.png"}, QDir::Files);
        return files.hasNext() ? files.next() : QString();
    }
    static void Fill(const char* field, const char* text) {
        const QString path = QStringLiteral("Content/Information/%1/InputField").arg(field);
        Child<UIInput>(View(ui::MineShareInfoUI()), path)->SetInputText({});  // the field may contain what is known
        Write(ui::MineShareInfoUI(), path, text);
    }
    static void OpenMine(int entry) {
        Press(ui::MinePageUI(), QStringLiteral("LeftPanel/Grid/Viewport/Content/Toggle%1").arg(entry));
        Pass(0.3);
    }
};

}  // namespace

TEST_F(ShareWalk, TheCodeOnThePosterOpensThePageOfTheRoom) {
    CameraView::SetSamples(0);
    Arrive();
    EnterRoom();
    Tool("Right/Rect/Btn_RightPopUp");
    Carry("5220", "CoreHT");
    Tool("Left/Bottom_Layout/Btn_Share");

    // The first share asks for the company and its contact.
    ASSERT_TRUE(Arrives(ui::MineShareInfoUI(), 120));
    Fill("Name", "砚霁石业");
    Fill("Address", "水头镇砚霁路 8 号");
    Fill("Contact", "林砚秋");
    Fill("ContactInfo", "13800138000");
    Step("share-1-form");
    Press(ui::MineShareInfoUI(), u"Content/Submit");
    ASSERT_TRUE(Arrives(ui::ShareUI()));
    ASSERT_TRUE(Until([] { return Child<UIButton>(View(ui::ShareUI()), u"Content/Poster")->Interactable(); }));
    Step("share-2-dialog");
    Press(ui::ShareUI(), u"Content/Poster");
    Tap(Child(Box(), u"Content/InputField_Message"));
    Type("松林绿背景墙方案");
    Answer("InputConfirm");
    ASSERT_TRUE(Until([] { return !Poster().isEmpty(); }));
    Step("share-3-poster");

    const QString address = ReadCode(QImage(Poster()));
    const auto page = HttpClient::Instance().Get(QUrl(address));
    ASSERT_TRUE(Until([&] { return page.Done(); }));
    const QString text = QString::fromUtf8(page.Value().body);
    for (const char* told : {"砚霁石业设计案例·云境客厅", "林砚秋", "13800138000"})
        EXPECT_TRUE(text.contains(told)) << told;
    ASSERT_TRUE(Until([] { return !View(ui::ShareDownQRUI()); }));
    Press(ui::ShareUI(), u"Content/Button_Cancel");
    Step("share-4-room");
    LeaveRoom();

    Press(ui::MainMenuUI(), u"Bottom/Mine");
    ASSERT_TRUE(Arrives(ui::MinePageUI()));
    OpenMine(8);
    EXPECT_TRUE(Until([] { return FirstOfType<ui::ItemBase>(View(ui::MineShareCaseVrUI())); }));
    Step("share-5-gallery");
    OpenMine(9);
    EXPECT_TRUE(FirstOfType<ui::ItemBase>(View(ui::MineShareLogVrUI())));
    Step("share-6-records");
    Press(ui::MineShareLogUI(), u"TopTool/Button_return");
    EXPECT_TRUE(Arrives(ui::MineOnlineUI()));
    CameraView::SetSamples(4);
    EXPECT_EQ(TakeLog().filter(" has no "), QStringList());
}
