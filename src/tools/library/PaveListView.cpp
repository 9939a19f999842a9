#include "tools/library/PaveListView.h"

#include "engine/core/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Toggle.h"
#include "models/Moments.h"
#include "models/Reports.h"
#include "models/ToolWork.h"
#include "scene/core/SceneMgr.h"
#include "scene/materials/DraggingRaycast.h"
#include "tools/HelpFilm.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/UserDataModel.h"

using engine::Child, engine::Events, engine::Inject, engine::UIButton;
using models::PaveType;
using records::ProductProcessType;
using ui::ViewManager;
using util::AnalyticsMgr;

namespace tools {

namespace {

constexpr int kGuides = 3;
const QString kPaving = QStringLiteral("paving");  // the template compares with the same word

}  // namespace

void PaveListView::OnCreate() {
    SchemeListView::OnCreate();
    _loopList = Child<engine::RecyclingGrid>(this, u"Main/Scroll View");
    _loopList->SetColumns({.count = 2, .itemWidth = 168, .before = 16, .after = 16});
    _loopList->SetCells(0, {.name =
                                [this](int i) {
                                    return i == 0 && HasPaving() ? QStringLiteral("PavingItem")
                                                                 : QStringLiteral("ProcessItem");
                                },
                            .size = [](int) { return 236.; },
                            .fill =
                                [this](int i, QQuickItem* cell) {
                                    if (auto item = qobject_cast<ProcessItem*>(cell))
                                        return Fill(i - HasPaving(), item);
                                    Child<UIButton>(cell, u"Btn")->SetOnClick([this] {
                                        if (IsSelected(kPaving)) return;
                                        ViewManager::Instance().Open(ui::PavingViewUI());
                                        Select(kPaving);
                                        Events::Broadcast(scene::ProductViewsPopUp, true);
                                    });
                                }});
    // Explains the schemes to new users, once the list has come.
    engine::Delay(this, 0.3, [] {
        if (!models::IsLed() && util::UserDataModel::Guide().paveGuide < kGuides)
            ViewManager::Instance().Open(ui::PaveListGuideViewUI());
    });
}

void PaveListView::InitList(bool shortcut) {
    _shortcut = shortcut;
    Child<engine::UIToggle>(this, u"Main/TypeGroup/Toggle_Magic")->SetIsOn(true);
    std::vector<ui::DropOption> styles;
    for (const data::TPaveStyle& style : _model->GetPaveStyleList())
        styles.push_back({style.name, style.id, style.sort});
    _styles.Init(
        Child<engine::Dropdown>(this, u"Main/UIDropDown_Style"), std::move(styles),
        [this](const ui::DropOption& style) { ChooseStyle(style._id); }, kAll);
}

bool PaveListView::HasPaving() const {
    return _type.toInt() == int(PaveType::MAGIC);
}

void PaveListView::Redraw(bool reset) {
    reset ? _loopList->SetCount(int(_list.size()) + HasPaving()) : _loopList->Refresh();
}

void PaveListMediator::OnRegister() {
    const bool isAlone = _model->InShortcutTool;
    AnalyticsMgr::TrackPage(this, isAlone ? QStringLiteral("小工具水刀列表页面") : QStringLiteral("场景内水刀列表"));
    WireHelpFilm(Child<UIButton>(View(), u"Title/Button_Play"), QStringLiteral("SDvideo"),
                 QStringLiteral("水刀教学视频"),
                 isAlone ? records::VideoSource::ShortcutPave : records::VideoSource::ScenePave, [isAlone] {
                     AnalyticsMgr::TrackEventWithLabel(isAlone ? "小工具水刀统计" : "场景内水刀功能",
                                                       isAlone ? "观看小工具-水刀帮助视频" : "观看场景内-水刀帮助视频");
                 });
    Child<UIButton>(View(), u"Main/Btn_Return")->SetOnClick([this] {
        Inject<models::ToolWork>()->AskToLeave([self = QPointer(this)] {
            if (self) self->Return();
        });
    });
    View()->InitList(isAlone);
    models::CountTap("水刀按钮", "Process_Bt");
    Events::Broadcast(scene::PaveListOpen, true);
}

void PaveListMediator::Return() {
    AnalyticsMgr::TrackEventWithLabel(_model->InShortcutTool ? "小工具水刀统计" : "场景内水刀功能",
                                      _model->InShortcutTool ? "关闭小工具-水刀页面" : "关闭场景内-水刀页面");
    if (!_model->InShortcutTool) return ViewManager::Instance().Close(View());
    ViewManager::Instance().CloseHighPriority(ui::ShortCutToolViewUI());
    ViewManager::Instance().Close(ui::UIPriority::ONE_ONE);
}

void PaveListMediator::OnRemove() {
    _model->ProcessType = ProductProcessType::Null;
    _model->Clear();
    Inject<models::ToolWork>()->Forget();
    Events::Broadcast(scene::PaveListOpen, false);
    if (!_model->InShortcutTool) Events::Broadcast(scene::ProcessOver, ProductProcessType::Pave);
}

}  // namespace tools
