#include "Slabs.h"
#include "catalogue/stones/ItemEnterprise.h"
#include "catalogue/stones/Register.h"
#include "engine/core/Events.h"
#include "engine/ui/Templates.h"
#include "models/StonePageModel.h"

using namespace engine;
using catalogue::ItemEnterprise;

namespace {

// The pages of brands over the sample world: 椿屿石艺 (303) is locked with 888888.
class BrandsTest : public SlabTest {
 protected:
    BrandsTest() {
        static const bool registered = (catalogue::RegisterStones(), true);
        EXPECT_TRUE(registered);
        catalogue::BindStones(context);
        Resize(2048, 1536);
        SignIn();
    }
    static data::TEnterprise Row(const QString& name) {
        return Sql().QueryList<data::TEnterprise>("select * from TEnterprise where name = ?", {name}).at(0);
    }
    Inject<models::IStonePageModel> stones;
};

}  // namespace

TEST_F(BrandsTest, OnlyTheRightPasswordOpensALockedBrand) {
    const data::TEnterprise locked = Row("椿屿石艺"), other = Row("叠山石作");
    ASSERT_EQ(locked.is_encrypted, 1);
    QStringList opened;
    Events::Add("Enterprise unlock response", &context, [&](QString id) { opened << id; });
    const auto ask = [&](const QString& password) {
        Write(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/InputField", password);
        Press(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/Submit");
    };
    const auto error = [] { return Child<UIInput>(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/InputField")->Error(); };

    Events::Broadcast("Enterprise unlock resquest", locked);
    ASSERT_TRUE(View(ui::DownloadEnterpriseUnlockUI()));
    ask("  ");
    EXPECT_EQ(error(), "请输入密码");
    EXPECT_TRUE(server.Calls("verifyentpwd").empty());
    ask("123456");
    ASSERT_TRUE(Until([&] { return !error().isEmpty(); }));
    Look("brand-password");
    EXPECT_EQ(Row(locked.name).is_encrypted, 1);

    // The answer comes when the dialog asks for another brand's password.
    server.Add({.path = "verifyentpwd", .delay = 300});
    ask("888888");
    Events::Broadcast("Enterprise unlock resquest", other);
    ASSERT_TRUE(Until([&] { return !opened.isEmpty(); }));
    EXPECT_EQ(opened, QStringList(locked.id));
    EXPECT_TRUE(View(ui::DownloadEnterpriseUnlockUI()));
    EXPECT_EQ(Row(locked.name).is_encrypted, 2);
    EXPECT_EQ(Row(other.name).is_encrypted, other.is_encrypted);
    Press(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/Cancel");
    EXPECT_FALSE(View(ui::DownloadEnterpriseUnlockUI()));
}
