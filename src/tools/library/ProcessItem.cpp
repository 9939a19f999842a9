#include "tools/library/ProcessItem.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "tools/library/Favourites.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "util/AnalyticsMgr.h"

using engine::Events;
using net::DownloadType;
using util::AnalyticsMgr;

namespace tools {

void ProcessItem::OnCreate() {
    engine::Child<engine::UIButton>(this, u"Btn_Img")->SetOnLongClick([] { Events::Broadcast(PaveDeleteOpen); });
    for (const DownloadType kind : {DownloadType::Pave, DownloadType::WaveGuide}) {
        net::Follow(this, kind, [this, kind](const QStringList& ids, net::Arrival now) {
            if (kind != TypeOf(_data) || !ids.contains(_data.id)) return;
            if (now == net::Arrival::Here) _data._is_down = 1;
            RefreshProgress();
        });
    }
    Events::Add(SchemeCollectionResponse, this, [this](QString id, int mark) {
        if (id != _data.id) return;
        _data._is_collect = mark;
        Q_EMIT changed();
    });
    Events::Add(net::ResourceDownloderProgress, this, [this](DownloadType type, QString id, qint64 done, qint64 total) {
        if (id != _data.id || type != TypeOf(_data) || _progress < 0) return;
        _progress = double(done) / double(std::max<qint64>(1, total));
        Q_EMIT changed();
    });
}

void ProcessItem::SetData(const models::ProcessProduct& data, Operate operate, bool canDelete, bool selected) {
    if (data.id != _data.id) _progress = -1;
    _data = data;
    _operate = std::move(operate);
    _canDelete = canDelete;
    _selected = selected;
    RefreshProgress();
    engine::Child<ui::UIRawImage>(this, u"Img")->LoadAndSave(_data.thumb, _data.Folder());
}

void ProcessItem::RefreshProgress() {
    _progress = IsHere() || !IsOnItsWay(_data) ? -1 : std::max(0., _progress);
    Q_EMIT changed();
}

QSizeF ProcessItem::Shape() const {
    return Size().isEmpty() ? QSizeF(1, 1) : QSizeF(Size()).scaled(1, 1, Qt::KeepAspectRatio);
}

void ProcessItem::OnClick() {
    if (IsHere()) _operate(_data.id, ProcessItemOperateType::PROCESS);
}

void ProcessItem::OnDownload() {
    if (!ui::TipsBox::CheckNet()) return;
    const QString event = QStringLiteral("场景内水刀功能");
    AnalyticsMgr::TrackEventWithProcessParas(event, QStringLiteral("下载水刀%1方案").arg(KindOf(_data)), _data);
    AnalyticsMgr::TrackEventWithProcessParas(event, "下载水刀方案（总）", _data);
    DownloadScheme(_data);
    RefreshProgress();
}

void ProcessItem::OnCollect(bool on) {
    _data._is_collect = on;
    Q_EMIT changed();
    PaveCollectRequestData request{_data.id, on ? QStringLiteral("put") : QStringLiteral("delete")};
    if (IsBorder(_data))
        engine::Inject<WaveGuideCollectSignal2Cmd>()->Dispatch(request);
    else
        engine::Inject<PaveCollectSignal2Cmd>()->Dispatch(request);
}

}  // namespace tools
