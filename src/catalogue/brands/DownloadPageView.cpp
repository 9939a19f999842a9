#include "catalogue/brands/DownloadPageView.h"

#include "catalogue/brands/DownloadEnterpriseView.h"
#include "catalogue/brands/DownloadStoneView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "models/StoneSignals.h"
#include "models/UserModel.h"
#include "ui/MenuBar.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using data::TDict;
using ui::ViewManager;

namespace catalogue {

namespace {

template <class Centre>
class CentreCmd : public Command {
    void Execute() override {
        if (!_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Scene)) return;
        ViewManager::Instance().Open(Centre(Arg<int>()));
    }
    Inject<models::IUserModel> _user;
};
using DownloadCenterCmd = CentreCmd<ui::DownloadPageUI>;
using DeleteCenterCmd = CentreCmd<ui::DeletePageUI>;

}  // namespace

void DownloadPageView::OnCreate() {
    Child<UIButton>(this, u"TopTool/Button_return")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"DeleteBtn")->SetOnClick([] { Inject<models::DeleteCenterSignal2Cmd>()->Dispatch(1); });
}

void DownloadPageMediator::OnRegister() {
    const std::vector<TDict> tabs{{"1", "全部产品"}, {"2", "企业"}};
    const QString chosen = QString::number(View()->Given<int>());
    Child<ui::MenuBar>(View(), u"TopMenu")
        ->InitMenu<TDict>(
            tabs, [this](const TDict& tab) { SelectMenu(tab.id); }, {}, chosen);
    SelectMenu(chosen);
}

// The room below then shows the stones that have arrived.
void DownloadPageMediator::OnRemove() {
    Events::Broadcast(models::DownloadedStonesChanged);
}

// Opens the list for a tab. Both lists use the same layer, so that one replaces the other.
void DownloadPageMediator::SelectMenu(const QString& id) {
    auto& views = ViewManager::Instance();
    const bool deletes = View()->Deletes();
    if (id == u"1") deletes ? views.Open(ui::DeleteStoneUI()) : views.Open(ui::DownloadStoneUI());
    if (id == u"2") deletes ? views.Open(ui::DeleteEnterpriseUI()) : views.Open(ui::DownloadEnterpriseUI());
}

void BindCentres(Context& context) {
    BindPage<DownloadPageView, DownloadPageMediator>(context, "DownloadPageBase");
    BindPage<DownloadStoneView, DownloadStoneMediator>(context, "DownloadStoneBase");
    BindPage<DownloadEnterpriseView, DownloadEnterpriseMediator>(context, "DownloadEnterpriseBase");
    Templates::Register<ItemDownloadEnterprise>("ItemDownloadEnterpriseBase");
    BindPage<StoneBatchDownView, StoneBatchDownMediator>(context, "StoneBatchDownBase");
    Templates::RegisterFile("ItemDownloadEnterprise",
                            QStringLiteral("UI/HomePage/StonePage/Item/ItemDownloadEnterprise.qml"));
    context.BindCommands<models::DownloadCenterSignal2Cmd, DownloadCenterCmd>();
    context.BindCommands<models::DeleteCenterSignal2Cmd, DeleteCenterCmd>();
}

}  // namespace catalogue
