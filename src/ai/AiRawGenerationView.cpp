#include "ai/AiRawGenerationView.h"

#include "ai/AiClassPageView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "ui/MenuBar.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using ui::ViewManager;

namespace ai {

void AiRawGenerationView::OnCreate() {
    Child<UIButton>(this, u"ReturnBtn")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    const auto apply = [] { ViewManager::Instance().Open(ui::AiAppclicationUI()); };
    Child<UIButton>(this, u"ApplyBtn")->SetOnClick(apply);
    Events::Add(OpenSelectAi, this, [apply](const TAiUsage&) { apply(); });
    ShowOptions(false);
    ScaleClarity(OptionsOf({"自动", "1 : 1", "4 : 3", "9 : 16", "21 : 9"}),
                 OptionsOf({"标清", "普清", "高清", "超清"}));
    connect(Group("Type"), &ui::FilterItem::selectionChanged, this, &AiRawGenerationView::OnFilterSelected);
}

// Without styles when there is a reference picture, as that has a style already.
void AiRawGenerationView::ShowOptions(bool hasReference) {
    const Options styles =
        OptionsOf({"极简", "轻奢", "法式", "新中式", "简欧", "美式", "日式", "意式", "欧式", "奶油风", "纯中式"});
    TypeStyle(OptionsOf({"平层", "复式"}), hasReference ? Options() : styles);
    OnFilterSelected();
}

void AiRawGenerationView::AskScope(bool asks) {
    _asksScope = asks;
    OnFilterSelected();
}

// For a bare room, the parts that can get stone depend on its type.
void AiRawGenerationView::OnFilterSelected() {
    const QStringList chosen = Group("Type")->SelectedList();
    QQuickItem* scope = Child(this, u"Left/Viewport/Content/ApplicationScope");
    const bool asks = _mode == 2 && _asksScope && !chosen.isEmpty();
    scope->setVisible(asks);
    if (!asks) return;
    const bool flat = chosen.front() == u"0";
    Child<ui::MenuBar>(scope, u"MenuBar")
        ->InitMenu<data::TDict>(flat ? OptionsOf({"电视墙", "沙发墙", "床头墙", "地面", "墙面", "楼梯"})
                                     : OptionsOf({"灶台", "桌面", "洗手池", "浴室台", "柜门", "楼梯扶手"}),
                                {});
}

}  // namespace ai
