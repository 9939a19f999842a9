#include "catalogue/stones/StoneNewView.h"

#include "catalogue/stones/StoneCells.h"
#include "catalogue/stones/StonePageView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Signals.h"
#include "ui/LayoutControl.h"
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
enum Cell { Head, Filter, FirstRow };

}  // namespace

void StoneNewView::OnCreate() {
    _list = Child<RecyclingList>(this, u"ProductScrollView");
    AtTheEnd(_list, [this] { AskAtTheEnd(); });
    _head = Child(_list, u"Head");
    _filter = Child(_list, u"FilterPanel");
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] { ViewManager::Instance().CloseShowLast(this); });
    Child<UIButton>(this, u"TopMenu/DownBathBtn")->SetOnClick([this] {
        ViewManager::Instance().Open(ui::StoneBatchDownUI(_ids));
    });
    auto favourites = Child<UIToggle>(_filter, u"Collect");
    favourites->SetOnCheck([=, this](bool on) {
        if (_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone))
            stoneListRequestSignal.Dispatch();
        else
            favourites->SetCheck(!on, true);
    });
}

// Guests see the first hundred, and are asked to sign in at their end.
void StoneNewView::AskAtTheEnd() {
    if (_ids.size() >= kGuestStones) _user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone);
}

void StoneNewView::InitAddList(const std::vector<records::CustBanerData>& banners) {
    _head->setProperty("banners", int(banners.size()));
    Child<ui::PageView>(_head, u"Ad")->SetPages(int(banners.size()), [banners](int page, QQuickItem* cell) {
        static_cast<ui::UIRawImage*>(cell)->LoadAndSave(banners[page].imgurl, Util::BannerPath());
    });
    _list->Refresh();
}

// Guests see all colours and choose none.
void StoneNewView::InitColorList(const std::vector<data::TDict>& colors) {
    auto menu = Child<ui::MenuBar>(_filter, u"Color");
    menu->InitMenu<data::TDict>(
        colors,
        [=, this](const data::TDict& color) {
            if (color.id == colors.front().id && !util::IsSignedIn()) return;
            if (_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone))
                stoneListRequestSignal.Dispatch();
            else
                menu->ResetMenu(0);
        },
        [this](double) { _list->Refresh(); });
}

void StoneNewView::InitSpecialList(const QStringList& ids) {
    _head->setProperty("featured", std::min(3, int(ids.size())));
    for (int i = 0; i < 3; ++i) {
        auto cell = Child<ItemStoneProduct>(_head, QStringLiteral("NewItem%1").arg(i + 1));
        cell->setVisible(i < ids.size());
        if (i < ids.size()) cell->SetData(_model->GetStoneProduct(ids[i]), EStonePage::None);
    }
    _list->Refresh();
}

void StoneNewView::RefreshStoneList(const QStringList& ids, bool reset) {
    _ids = ids;
    const int rows = std::max(1, int(ids.size() + 1) / 2);
    const bool stays = !reset && _list->Count() > 0;
    const double position = std::min(_list->Position(), _head->height());  // the bar of colours stays in sight
    _list->SetCells(FirstRow + rows, {.name =
                                          [this](int i) {
                                              return i == Head        ? QStringLiteral("Head")
                                                     : i == Filter    ? QStringLiteral("MenuSpace")
                                                     : _ids.isEmpty() ? QStringLiteral("Empty")
                                                                      : QStringLiteral("ItemGroup");
                                          },
                                      .size = [this](int i) { return HeightOf(i); },
                                      .fill = [this](int i, QQuickItem* item) { Fill(i, item); }});
    if (stays) _list->SetPosition(position);
}

double StoneNewView::HeightOf(int cell) const {
    constexpr double kFoot = 120;  // the button back to the top lies over no stone's own
    if (cell < FirstRow) return (cell == Head ? _head : _filter)->height();
    return _list->property("rowHeight").toDouble() + (cell < _list->Count() - 1 ? 0 : kFoot);
}

void StoneNewView::Fill(int cell, QQuickItem* item) {
    if (cell < FirstRow) return (cell == Head ? _head : _filter)->setParentItem(item);
    if (auto row = FirstOfType<ui::ItemGroup>(item))
        row->SetRow<ItemStoneProduct>(cell - FirstRow, int(_ids.size()), [this](int i, ItemStoneProduct* stone) {
            data::TProduct row = _model->GetStoneProduct(_ids.value(i));  // there may be fewer by the time it is made
            row._enter_name = _model->GetEnterpriseName(row.enter_id);
            stone->SetData(row, EStonePage::None);
        });
}

models::StoneQuery StoneNewView::Chosen() {
    return {.color = Child<ui::MenuBar>(_filter, u"Color")->GetSelect<data::TDict>().value_or(data::TDict()),
            .collect = Child<UIToggle>(_filter, u"Collect")->IsOn(),
            .limit = util::IsSignedIn() ? -1 : kGuestStones};
}

void StoneNewMediator::OnRegister() {
    View()->InitAddList(_model->NewBannerList());
    Inject<StoneNewAdSignal2UI>()->AddListener(this, [this](const auto& banners) { View()->InitAddList(banners); });
    View()->InitColorList(_model->GetStoneColorList());
    const auto load = [this](bool reset) {
        _loading.Stop();
        _loading = Load(reset);
    };
    View()->stoneListRequestSignal.AddListener(this, [load] { load(false); });
    load(true);
}

Task StoneNewMediator::Load(bool reset) {
    const auto featured = _model->GetStoneSpecialNewList();
    const auto stones = _model->GetStoneNewList(View()->Chosen());
    View()->InitSpecialList(co_await featured);
    View()->RefreshStoneList(co_await stones, reset);
}

void StoneNewMediator::OnRemove() {
    Inject<models::SceneSeeSignal2Cmd>()->Dispatch(records::ENewPage::StoneNews);
}

}  // namespace catalogue
