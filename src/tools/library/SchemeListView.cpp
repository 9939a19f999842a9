#include "tools/library/SchemeListView.h"

#include "data/SqlMgr.h"
#include "engine/ui/Child.h"
#include "engine/ui/Toggle.h"
#include "models/AppSignals.h"
#include "models/Moments.h"
#include "net/Arrivals.h"
#include "scene/materials/DraggingRaycast.h"
#include "tools/library/Favourites.h"
#include "ui/TipsBox.h"
#include "util/AnalyticsMgr.h"

using engine::Child, engine::Events, engine::Inject, engine::UIToggle;
using models::PaveType, models::ProcessProduct;
using util::AnalyticsMgr;

namespace tools {

void SchemeListView::OnCreate() {
    for (const auto& [name, kind] : {std::pair("Toggle_Magic", PaveType::MAGIC),
                                     {"Toggle_Mosaic", PaveType::MOSAIC},
                                     {"Toggle_Bdx", PaveType::WAVE_GUIDE}}) {
        auto toggle = Child<UIToggle>(this, QStringLiteral("Main/TypeGroup/%1").arg(QLatin1String(name)));
        toggle->SetOnCheck([this, toggle, kind = kind](bool on) {
            if (!on) return;
            _type = QString::number(int(kind));
            _style == kAll ? Filter() : ChooseAll();
            AnalyticsMgr::TrackEventWithParameters(_model->InShortcutTool ? "小工具水刀统计" : "场景内水刀功能",
                                                   "筛选水刀方案分类", {{"分类名称", toggle->Text()}});
        });
    }
    auto deleting = Child<UIToggle>(this, u"Main/Toggle_Delete");
    deleting->SetOnCheck([this](bool on) {
        _canDelete = on;
        Redraw(false);
    });
    Events::Add(PaveDeleteOpen, this, [deleting] { deleting->SetIsOn(true); });
    Inject<PaveListRefreshViewSignal>()->AddListener(this, [this](const Schemes& schemes) { SetList(schemes); });
    // The editor of a scheme covers its list; when it closes, nothing is selected any more.
    Inject<models::MainMaskVisableSignal2UI>()->AddListener(this, [this](bool shown) {
        if (!shown) Select({});
    });
    // Cells update themselves; this is for schemes that no cell shows.
    const auto change = [this](const QString& id, auto apply) {
        const auto scheme = Find(id);
        if (scheme != _list.end()) apply(*scheme);
    };
    for (const net::DownloadType kind : {net::DownloadType::Pave, net::DownloadType::WaveGuide}) {
        net::FollowArrived(this, kind, [change, kind](const QString& id) {
            change(id, [kind](ProcessProduct& scheme) {
                if (kind == TypeOf(scheme)) scheme._is_down = 1;
            });
        });
    }
    Events::Add(SchemeCollectionResponse, this, [change](QString id, int mark) {
        change(id, [mark](ProcessProduct& scheme) { scheme._is_collect = mark; });
    });
}

Schemes::iterator SchemeListView::Find(const QString& id) {
    return std::find_if(_list.begin(), _list.end(), [&](const ProcessProduct& scheme) { return scheme.id == id; });
}

void SchemeListView::ChooseStyle(const QString& id) {
    _style = id;
    Filter();
}

bool SchemeListView::ShowsCollected() const {
    const auto style = data::SqlMgr::Instance().QueryPaveStyle(_style);
    return style && style->name == u"收藏";
}

void SchemeListView::SetList(Schemes list) {
    _list = std::move(list);
    if (!_list.empty() && models::practised == net::DownloadType::Pave) _list[0]._is_down = 0;
    Redraw(true);
    Q_EMIT changed();
}

void SchemeListView::Select(const QString& folder) {
    if (IsSelected(folder)) return;
    _selected = folder;
    Redraw(false);
    Q_EMIT changed();
}

void SchemeListView::Fill(int index, ProcessItem* cell) {
    const ProcessProduct& scheme = _list[size_t(index)];
    cell->SetData(
        scheme, [this](const QString& id, ProcessItemOperateType type) { OperateItem(id, type); }, _canDelete,
        IsSelected(scheme.Folder()));
}

void SchemeListView::Report(const QString& label, const ProcessProduct& scheme) const {
    AnalyticsMgr::TrackEventWithProcessParas(_model->InShortcutTool ? "小工具水刀统计" : "场景内水刀功能", label,
                                             scheme);
}

void SchemeListView::OperateItem(const QString& id, ProcessItemOperateType type) {
    const auto scheme = Find(id);
    if (scheme == _list.end()) return;
    switch (type) {
        case ProcessItemOperateType::PROCESS:
            return Open(*scheme);
        case ProcessItemOperateType::DELETE:
            return AskToDelete(*scheme);
        case ProcessItemOperateType::TOPPING:
            if (scheme->_topTime <= 0) Report(QStringLiteral("置顶%1方案").arg(KindOf(*scheme)), *scheme);
            PinScheme(*scheme);
            return Sort();
    }
}

// Asks first, as saved designs may use the scheme.
void SchemeListView::AskToDelete(const ProcessProduct& scheme) {
    const auto remove = [view = QPointer(this), id = scheme.id] {
        if (!view) return;
        const auto now = view->Find(id);
        if (now == view->_list.end()) return;
        view->Report(QStringLiteral("删除%1方案").arg(KindOf(*now)), *now);
        DeletePackage(*now, view->KeepsPins());
        view->Sort();
    };
    ui::TipsBox::CreatTipbox(
        QStringLiteral("用到它的设计可能显示不全，重新下载后即可恢复"), QStringLiteral("删除“%1”").arg(scheme.name),
        remove, {}, [] {}, QStringLiteral("删除"));
}

// Called after a scheme has been pinned or deleted.
void SchemeListView::Sort() {
    KeepsPins() ? Redraw(false) : Filter();
}

void SchemeListView::Open(const ProcessProduct& scheme) {
    if (IsSelected(scheme.Folder())) return;  // the editor is open already, and keeps the user's work
    const bool isAlone = _model->InShortcutTool;
    Report(isAlone ? "打开小工具-水刀编辑弹窗（总）" : "打开场景内-水刀编辑弹窗（总）", scheme);
    Report(QString(isAlone ? "在小工具打开%1方案" : "在场景内打开%1方案").arg(KindOf(scheme)), scheme);
    const ProcessProduct opened = scheme;  // a copy, as the list may be filled again
    if (_openAction) _openAction();
    OpenScheme(opened);
    Events::Broadcast(scene::ProductViewsPopUp, true);
    Select(opened.Folder());
}

}  // namespace tools
