#include "catalogue/furniture/StoneLandscapeView.h"

#include "engine/ui/Child.h"
#include "engine/ui/Input.h"
#include "models/Furniture.h"
#include "models/PageVisit.h"
#include "models/WayBack.h"
#include "ui/BannerItem.h"
#include "ui/PageView.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "ui/WaitingMask.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;
using data::TDict;
using models::Furniture;
using ui::TipsBox;
using util::AppConst;

namespace catalogue {

void StoneLandscapeView::OnCreate() {
    SceneListView::OnCreate();
    const auto banners = _user->GetCommonFileList(QStringLiteral("VORN-Furniture-Banner"));
    Child<ui::PageView>(this, u"ProductScrollView/FilterPanel/Banners")
        ->SetPages(int(banners.size()), [this, banners](int page, QQuickItem* cell) {
            static_cast<ui::BannerItem*>(cell)->Init({banners[page].filesrc, banners[page].redirect_url},
                                                     [this](const QString&) { OnBannerClick(); });
        });
}

// Opens the company's zone. The password is asked for only once; its digest is stored.
void StoneLandscapeView::OnBannerClick() {
    if (_entering.Running() || !_user->CheckPower(models::EPowerType::Register)) return;
    const QString known = AppConst::PasswordRecord();
    if (!known.isEmpty()) {
        _entering = EnterZone(known);
        return;
    }
    const auto enter = [view = QPointer(this)](const QString& typed) {
        const QString password = typed.trimmed();
        if (password.isEmpty())
            TipsBox::CreatTipbox(QStringLiteral("密码输入有误"), QStringLiteral("输入错误"));
        else if (view)
            view->_entering = view->EnterZone(util::Util::md5(password));
    };
    const auto box = TipsBox::CreateInputTipsBox(
        QStringLiteral("请输入企业密码"), {}, enter, [] {}, QStringLiteral("确定"), QStringLiteral("密码请向门店索取"));
    if (auto field = FirstOfType<UIInput>(box)) field->setProperty("masked", true);
}

Task StoneLandscapeView::EnterZone(QString digest) {
    const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在验证密码…"));
    const auto reply =
        co_await net::Ask<EnterprisePasswordInspectRequest>(QString::number(AppConst::FurnitureZone()), digest);
    if (!ui::Uncover(mask)) co_return;
    // Only a refusal of the server means that the password is wrong.
    if (!reply.IsError() && !reply.SessionEnded()) AppConst::PasswordRecord = reply.status == 1 ? digest : QString();
    if (reply.status == 1)
        ui::ViewManager::Instance().Open(ui::FuritureSceneCustonViewUI());
    else if (!reply.SessionEnded())
        TipsBox::CreatTipbox(reply.message, QStringLiteral("提示"));
}

void StoneLandscapeMediator::OnRegister() {
    models::TrackTab(this, "石材家具按钮", "石材家具页面", "stoneFurniture");
    models::SeeAll(this, records::ENewPage::StoneFurniture);
    SceneListMediator::OnRegister();
    models::LeadBack();
}

// Offers only styles and shapes of which there is furniture.
Task StoneLandscapeMediator::ReadMenus() {
    const std::vector<data::TScene> kinds = co_await Furniture::GetFuritureKinds();
    QSet<QString> used{QStringLiteral("0")}, shapes = used;
    for (const data::TScene& kind : kinds) {
        used << kind.style_id;
        shapes << QString::number(kind.furniture_shape);
    }
    const auto some = [](std::vector<TDict> entries, const QSet<QString>& ids) {
        std::erase_if(entries, [&](const TDict& entry) { return !ids.contains(entry.id); });
        return entries;
    };
    _styles = some(_model->GetStyleList1(), used);
    if (_styles.size() > 1) _styles[1].MyProperty = QString::number(_fresh);
    InitMenu(u"Style", _styles, _model->FurnitrueSelectStyle);
    InitMenu(u"Type", some(Furniture::GetfurnitureShape(AppConst::FurnitureZone()), shapes),
             _model->FurnitrueSelectType);
}

scene::Ids StoneLandscapeMediator::Query() {
    return Furniture::GetFuritureList(
        {.style = _model->FurnitrueSelectStyle, .type = _model->FurnitrueSelectType, .order = scene::kComplex});
}

void StoneLandscapeMediator::OnNewCount(int count) {
    _fresh = count;
    if (_styles.size() < 2) return;
    _styles[1].MyProperty = QString::number(count);
    View()->Menu(u"Style")->ResFreshNew(_styles);
}

}  // namespace catalogue
