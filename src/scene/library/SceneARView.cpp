#include "scene/library/SceneARView.h"

#include "data/SqlMgr.h"
#include "engine/platform/ArPage.h"
#include "engine/ui/Child.h"
#include "models/PageVisit.h"
#include "models/SceneSignals.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "scene/library/ItemScene.h"
#include "ui/MenuBar.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"
#include "util/Util.h"

using namespace engine;
using data::TArTemplate, data::TDict;
using net::DownloadType, net::ResDownloader;
using util::AnalyticsMgr, util::PathIn, util::Util;

namespace scene {

namespace {

constexpr int kPlaces = 8;  // the smallest number of places on the page

}  // namespace

void ItemSceneAr::OnCreate() {
    _download = Child<UIButton>(this, u"Info/DownloadBtn");
    _progress = Child(this, u"Slider_download");
    net::Follow(this, DownloadType::Ar, [this](const QStringList& ids, net::Arrival now) {
        if (!ids.contains(_data.id)) return;
        _data._is_down = now == net::Arrival::Here;
        RefreshStatus();
    });
    Events::Add(net::ResourceDownloderProgress, this, [this](DownloadType type, QString id, qint64 done, qint64 total) {
        if (type != DownloadType::Ar || id != _data.id) return;
        ShowProgress(_progress, done, total);
        RefreshStatus();
    });
}

void ItemSceneAr::SetData(const TArTemplate& row) {
    _data = row;
    setProperty("empty", false);
    SetText(this, u"Info/Name", _data.name);
    SetText(this, u"Info/NoText", QStringLiteral("NO.") + _data.sn);
    Child<ui::UIRawImage>(this, u"RawImage")->LoadAndSave(_data.thumb, PathIn(Util::ARPath(), _data.id));
    RefreshStatus();
}

void ItemSceneAr::RefreshStatus() {
    const bool here = _data._is_down == 1, awaited = !here && net::IsAwaited(DownloadType::Ar, _data.id),
               runs = awaited && ResDownloader::Instance().IsDownloading(DownloadType::Ar, _data.id),
               waits = awaited && !runs;
    _progress->setVisible(runs);
    _download->SetText(runs ? QStringLiteral("下载中") : waits ? QStringLiteral("等待") : QStringLiteral("下载"));
    _download->SetInteractable(!waits);
    _download->SetActive(!here);
    Child(this, u"DeleteBtn")->setVisible(here);
}

void ItemSceneAr::Track(const char* label) const {
    AnalyticsMgr::TrackEventWithSceneParas("小工具", label, _data);
}

void ItemSceneAr::Open() {
    if (_data._is_down != 1) return;
    Track("使用AR场景");
    const QString folder = PathIn(Util::ARPath(), _data.id);
    if (!ArPage::ExecuteSceneAR(PathIn(folder, Util::GetFileNamePrefix(_data.mask)),
                                PathIn(folder, Util::GetFileNamePrefix(_data.reflect))))
        ui::Tips::Create(ui::TipsType::MESSAGE_WARING, QStringLiteral("这台设备不支持AR铺贴"));
}

void ItemSceneAr::Download() {
    if (net::IsAwaited(DownloadType::Ar, _data.id) || !ui::TipsBox::CheckNet()) return;
    Events::Broadcast(models::ResourceDownloderRequest, DownloadType::Ar,
                      models::RowPtr(std::make_shared<TArTemplate>(_data)));
    Track("下载AR场景");
}

void ItemSceneAr::Delete() {
    _data.Delete();
    RefreshStatus();
    Track("删除AR场景");
}

void SceneARView::OnCreate() {
    _list = Child<ui::CellList>(this, u"BackGround/ProductScrollView");
    _list->SetFill<ItemSceneAr>([this](int i, ItemSceneAr* cell) {
        if (i >= int(_templates.size())) return cell->SetEmpty();
        // The template may have been downloaded or deleted since it was listed.
        cell->SetData(data::SqlMgr::Instance().Find<TArTemplate>(_templates[i].id).value_or(_templates[i]));
    });
    Child<UIButton>(this, u"TopMenu/ReturnBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });

    auto style = Child<ui::MenuBar>(_list, u"FilterPanel/Order"), type = Child<ui::MenuBar>(_list, u"FilterPanel/Type");
    const auto request = [this, style, type](const TDict&) {
        ShowTemplates(
            _model->GetArList(type->GetSelect<TDict>().value_or(TDict()), style->GetSelect<TDict>().value_or(TDict())));
    };
    style->InitMenu<TDict>(_model->GetArStyleList(), request);
    type->InitMenu<TDict>(_model->GetArTypeList(), request);
    ShowTemplates(_model->GetArList({}, {}));
}

void SceneARView::ShowTemplates(std::vector<TArTemplate> templates) {
    _templates = std::move(templates);
    _list->Show(std::max(kPlaces, int(_templates.size())));
}

void SceneARMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("小工具AR场景列表页面"));
    models::SeeAll(this, records::ENewPage::SceneAll);
}

}  // namespace scene
