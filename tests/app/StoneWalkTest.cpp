// How a stone is found, kept and looked at, in the real window and against the real server.
#include "account/Operations.h"
#include "app/Walk.h"
#include "catalogue/stones/ItemStoneProduct.h"

TEST_F(Walk, AFavouriteStoneIsThereAgainAfterTheNextStart) {
    Begin();
    Tap(Child(launch, u"privacyTrans/Privacy/Bg/Button_Read1"));
    Tap(Child(launch, u"privacyTrans/Privacy/Bg/Button_Agree"));
    ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    Inject<account::SmsLoginSignal2Cmd>()->Dispatch({standin::kAccount, standin::kSmsCode});
    ASSERT_TRUE(Until([] { return !util::HttpConst::LocalUserInfo().AuthKey.isEmpty(); }));
    Pass(1);

    const auto first = [] { return FirstOfType<catalogue::ItemStoneProduct>(View(ui::StoneAllUI())); };
    const auto liked = [&] { return first() && Child<UIToggle>(first(), u"Bottom/CollectBtn/CollectTog")->IsOn(); };
    const auto openTab = [&] {
        Press(ui::MainMenuUI(), u"Bottom/Stone");
        return Arrives(ui::StoneAllUI()) && Until([&] { return first() && !first()->GetId().isEmpty(); });
    };
    ASSERT_TRUE(openTab());
    Look("stones-01-tab");
    Tap(Child(first(), u"Bottom/CollectBtn"));
    ASSERT_TRUE(Until(liked));
    const QString id = first()->GetId();
    Tap(Child(first(), u"Thumb"));
    ASSERT_TRUE(Arrives(ui::StoneProductDetailUI()));
    Look("stones-02-page");
    Press(ui::StoneProductDetailUI(), u"TopMenu/BackBtn");

    Quit();
    Begin();
    ASSERT_TRUE(Arrives(ui::MainMenuUI()));
    ASSERT_TRUE(openTab());
    EXPECT_EQ(first()->GetId(), id);
    EXPECT_TRUE(Until(liked));
    Look("stones-03-next-start");
}
