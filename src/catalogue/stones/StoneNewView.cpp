#include "catalogue/stones/StoneNewView.h"

#include "catalogue/stones/StonePageView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/PageVisit.h"
#include "ui/MenuBar.h"
#include "ui/PageView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using ui::ViewManager, util::Util;

namespace catalogue {

namespace {

constexpr int kGuestStones = 100;

}  // namespace

void StoneNewView::OnCreate() {
    auto list = Child<ui::CellList>(this, u"ProductScrollView");
    _panel = Child(list, u"FilterPanel");
    _head = Child(_panel, u"Head");
    _stones = new StoneCells(list, EStonePage::None);
    // After another choice, the list begins directly below the options, and the part above them stays out of sight.
    connect(_stones, &StoneCells::shown, this,
            [this, list] { list->SetPosition(std::min(list->Position(), _head->height())); });
    // Guests see the first hundred stones, and are asked to sign in at the end of the list.
    connect(_stones, &StoneCells::ended, this, [this] {
        if (_stones->Ids().size() >= kGuestStones)
            _user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone);
    });
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] { ViewManager::Instance().CloseShowLast(this); });
    Child<UIButton>(this, u"TopMenu/DownBathBtn")->SetOnClick([this] {
        _stones->WithAll([](const QStringList& ids) { ViewManager::Instance().Open(ui::StoneBatchDownUI(ids)); });
    });
    auto favourites = Child<UIToggle>(_panel, u"Collect");
    favourites->SetOnCheck([=, this](bool on) {
        if (_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone))
            stoneListRequestSignal.Dispatch();
        else
            favourites->SetCheck(!on, true);
    });
}

void StoneNewView::InitAddList(const std::vector<records::CustBanerData>& banners) {
    _head->setProperty("banners", int(banners.size()));
    Child<ui::PageView>(_head, u"Ad")->SetPages(int(banners.size()), [banners](int page, QQuickItem* cell) {
        static_cast<ui::UIRawImage*>(cell)->LoadAndSave(banners[page].imgurl, Util::BannerPath());
    });
}

// Guests see all colours, but are asked to sign in when they choose one.
void StoneNewView::InitColorList(const std::vector<data::TDict>& colors) {
    auto menu = Child<ui::MenuBar>(_panel, u"Color");
    menu->InitMenu<data::TDict>(colors, [=, this](const data::TDict& color) {
        if (color.id == colors.front().id && !util::IsSignedIn()) return;
        if (_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone))
            stoneListRequestSignal.Dispatch();
        else
            menu->ResetMenu(0);
    });
}

void StoneNewView::InitSpecialList(const QStringList& ids) {
    _head->setProperty("featured", std::min(3, int(ids.size())));
    for (int i = 0; i < 3; ++i) {
        auto cell = Child<ItemStoneProduct>(_head, QStringLiteral("NewItem%1").arg(i + 1));
        cell->setVisible(i < ids.size());
        if (i < ids.size()) cell->SetData(_model->GetStoneProduct(ids[i]), EStonePage::None);
    }
}

models::StoneQuery StoneNewView::Chosen() {
    return {.color = Child<ui::MenuBar>(_panel, u"Color")->GetSelect<data::TDict>().value_or(data::TDict()),
            .collect = Child<UIToggle>(_panel, u"Collect")->IsOn(),
            .limit = util::IsSignedIn() ? -1 : kGuestStones};
}

void StoneNewMediator::OnRegister() {
    View()->InitAddList(_model->NewBannerList());
    Inject<StoneNewAdSignal2UI>()->AddListener(this, [this](const auto& banners) { View()->InitAddList(banners); });
    View()->InitColorList(_model->GetStoneColorList());
    _model->GetStoneSpecialNewList().Then(this, [this](const QStringList& ids) { View()->InitSpecialList(ids); });
    const auto show = [this] { View()->Stones()->Show(_model->GetStoneNewList(View()->Chosen()), false); };
    View()->stoneListRequestSignal.AddListener(this, show);
    show();
    models::SeeAll(this, records::ENewPage::StoneNews);
}

}  // namespace catalogue
