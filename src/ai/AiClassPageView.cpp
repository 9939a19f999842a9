#include "ai/AiClassPageView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Grid.h"
#include "ui/MenuBar.h"
#include "ui/ViewManager.h"

using namespace engine;
using data::TDict;

namespace ai {

namespace {

std::vector<TDict> Menu() {
    return {{"0", "全部工具"}, {"1", "大板转实景"},   {"2", "毛坯转实景"}, {"3", "文创美化"},      {"4", "奢石"},
            {"5", "石材替换"}, {"6", "奢石家具替换"}, {"7", "水印去除"},   {"8", "更多石材AI工具"}};
}

std::vector<TAiUsage> Usages() {
    std::vector<TAiUsage> usages(9);
    for (size_t i = 0; i < usages.size(); ++i) {
        usages[i].id = QString::number(i);
        usages[i].name = QStringLiteral("大板生成电视背景") + usages[i].id;
        usages[i].aiFunctionid = QStringLiteral("1");
    }
    return usages;
}

}  // namespace

void AiClassPageView::Init(const std::vector<TDict>& menuList, const std::vector<TAiUsage>& aiUsages) {
    Child<ui::MenuBar>(this, u"MenuBar")->InitMenu<TDict>(menuList, {});
    auto grid = Child<RecyclingGrid>(this, u"AiScrollView");
    grid->SetColumns({.count = 4, .itemWidth = 480, .before = 18, .after = 18});
    grid->SetCells(
        int(aiUsages.size()),
        {.name = [](int) { return QStringLiteral("AiUsageItem"); },
         .size = [](int) { return 530; },
         .fill = [aiUsages](int i, QQuickItem* cell) { static_cast<ItemAiUsage*>(cell)->SetData(aiUsages[i]); }});
}

void AiClassPageMediator::OnRegister() {
    Events::Add(OffAi, this, [this] { ui::ViewManager::Instance().Close(View()); });
    View()->Init(Menu(), Usages());
}

void ItemAiUsage::OnCreate() {
    Child<UIButton>(this, u"OpenAiBtn")->SetOnClick([this] { Events::Broadcast(OpenSelectAi, _usage); });
}

void ItemAiUsage::SetData(const TAiUsage& usage) {
    _usage = usage;
    setProperty("index", usage.id.toInt());
}

}  // namespace ai
