#include "catalogue/stones/ItemEnterprise.h"

#include "engine/ui/Child.h"
#include "models/StoneSignals.h"
#include "ui/UIRawImage.h"
#include "util/AnalyticsMgr.h"
#include "util/Util.h"

using namespace engine;
using util::PathIn, util::Util;

namespace catalogue {

void ItemEnterprise::OnCreate() {
    Events::Add(models::EnterpriseUnlockResponse, this, [this](QString id) {
        if (id != _data.id) return;
        _data.is_encrypted = 2;
        ShowLock();
    });
}

void ItemEnterprise::SetData(const Brand& brand, records::EStonePage page) {
    _data = brand.row;
    _page = page;
    SetText(this, u"Name/Text", _data.name);
    SetText(this, u"Area/Text", _data.area);
    Child(this, u"Name/New")->setVisible(!_data._is_see);
    ShowLock();

    const QString folder = PathIn(Util::EnterprisePath(), _data.id, Util::Cache);
    Child<ui::UIRawImage>(this, u"Image")->LoadAndSave(_data.case_pic, folder);
    Child<ui::UIRawImage>(this, u"Logo")->LoadAndSave(_data.assist_logo, folder);
    const QList<QQuickItem*> places = Child(this, u"Products")->childItems();
    for (size_t i = 0; i < size_t(places.size()); ++i) {
        places[i]->setVisible(i < brand.stones.size());
        if (i >= brand.stones.size()) continue;
        const data::TProduct& stone = brand.stones[i];
        SetText(places[i], u"Text", stone.name);
        Child<ui::UIRawImage>(places[i], u"Image")
            ->LoadAndSave(stone.thumb, PathIn(Util::EnterpriseProductPath(), stone.id));
    }
}

void ItemEnterprise::ShowLock() {
    Child(this, u"Image/Lock")->setVisible(_data.is_encrypted == 1);
    Child(this, u"Image/Unlock")->setVisible(_data.is_encrypted == 2);
}

void ItemEnterprise::Open() {
    const data::TEnterprise brand = _data;  // a copy, as the page may fill the cell with other data
    if (brand.is_encrypted == 1)
        return Events::Broadcast(models::EnterpriseUnlockResquest, brand, models::EnterpriseOpenDetail);
    if (_page == records::EStonePage::StonePage)
        util::AnalyticsMgr::TrackEventWithParameters("石材品种板块主页", "在品种首页打开企业展示页",
                                                     {{"企业ID", brand.id}});
    Events::Broadcast(models::EnterpriseOpenDetail, brand);
}

}  // namespace catalogue
