#include "ai/AiAppclicationView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"

using namespace engine;

namespace ai {

void AiAppclicationView::OnCreate() {
    Child<UIButton>(this, u"ReturnBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"SubmitBtn")->SetOnClick([] { ui::TipsBox::CreatTipbox(QStringLiteral("敬请期待！")); });
    TypeStyle(OptionsOf({"普通平层", "复式高挑", "环绕环绕"}), OptionsOf({"极简", "轻奢", "法式", "新中式", "简欧"}));
    ScaleClarity(OptionsOf({"1 : 1", "4 : 3", "9 : 16", "21 : 9"}), OptionsOf({"标清", "普清", "高清", "超清"}));
}

}  // namespace ai
