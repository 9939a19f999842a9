#include "tools/library/PaveListFullScreenView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "tools/library/Favourites.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Session.h"

using engine::Child, engine::UIToggle;
using records::ProductProcessType;
using ui::ViewManager;

namespace tools {

void PaveListFullScreenView::OnCreate() {
    SchemeListView::OnCreate();
    _cells = Child<ui::CellList>(this, u"Main/Scroll View");
    _cells->SetFill<ProcessItem>([this](int i, ProcessItem* cell) { Fill(i, cell); });
}

void PaveListFullScreenView::InitView() {
    Child<UIToggle>(this, u"Main/TypeGroup/Toggle_Magic")->SetIsOn(true);
    _styles = Child<ui::MenuBar>(this, u"Main/StyleGroup");
    _styles->InitMenu(_model->GetPaveStyleList(), [this](const data::TPaveStyle& style) { ChooseStyle(style.id); });
}

void PaveListFullScreenView::Redraw(bool reset) {
    _cells->Show(int(_list.size()), reset);
}

void PaveListFullScreenMediator::OnRegister() {
    _model->InShortcutTool = true;
    // The editor needs the page with the stone library below it. This page closes then.
    View()->_openAction = [] {
        ViewManager::Instance().Open(ui::ShortCutToolViewUI());
        ViewManager::Instance().Open(ui::PaveListViewUI());
    };
    View()->InitView();
    if (!util::IsSignedIn()) return;
    engine::Inject<SchemeCollectListSignal2UI>()->AddListener(this, [this] { View()->Filter(); });
    engine::Inject<SchemeCollectListSignal2Cmd>()->Dispatch();
}

void PaveListFullScreenMediator::OnRemove() {
    _model->ProcessType = ProductProcessType::Null;
    _model->InShortcutTool = false;
}

void ProcessHomeView::OnCreate() {
    const auto open = [this](QStringView name, std::vector<ui::BaseUI> pages) {
        Child<UIToggle>(this, QStringLiteral("Main/Menu/%1").arg(name))->SetOnCheck([pages](bool on) {
            if (!on) return;
            for (const ui::BaseUI& page : pages) ViewManager::Instance().Open(page);
        });
    };
    open(u"Tog_Pave", {ui::PaveListFullScreenViewUI()});
    open(u"Tog_Piece", {ui::ShortCutToolViewUI(), ui::MultiPieceViewUI()});
    open(u"Tog_Cut", {ui::ShortCutToolViewUI(), ui::CuttingViewUI()});
    Child<engine::UIButton>(this, u"Main/Btn_Close")->SetOnClick([this] { ViewManager::Instance().Close(this); });
}

void ProcessHomeMediator::OnRegister() {
    _model->ProcessType = ProductProcessType::Null;
    Child<UIToggle>(View(), u"Main/Menu/Tog_Pave")->SetIsOn(true);
}

}  // namespace tools
