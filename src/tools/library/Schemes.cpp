#include "tools/library/Schemes.h"

#include "data/SqlMgr.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/FileUtil.h"
#include "util/TimeUtil.h"

using data::SqlMgr, data::TPave, data::TWaveGuide;
using engine::Inject;
using models::IProcessModel, models::PaveType, models::ProcessProduct;
using net::DownloadType, net::ResDownloader;

namespace tools {

namespace {

const QString kOrder =
    QStringLiteral(" order by cast(_topping_time as integer) desc, _is_down desc, sort desc, created_at desc");

// The SQL condition for a style, with its value; "全部" has no condition.
std::pair<QString, QVariantList> OfStyle(const QString& id) {
    const auto style = id.isEmpty() ? std::nullopt : SqlMgr::Instance().QueryPaveStyle(id);
    if (!style || style->name == u"全部") return {};
    if (style->name == u"收藏") return {QStringLiteral(" and _is_collect = 1"), {}};
    return {QStringLiteral(" and style_id = ?"), {id}};
}

template <class Row>
void Add(Schemes& schemes, const QString& where, const QVariantList& values) {
    const QString table = std::is_same_v<Row, TPave> ? QStringLiteral("TPave") : QStringLiteral("TWaveGuide");
    for (const Row& row : SqlMgr::Instance().QueryList<Row>(
             QStringLiteral("select * from %1 where status != -1 and %2").arg(table, where), values))
        schemes.emplace_back(row);
}

void Update(const ProcessProduct& scheme, const QString& what, const QVariant& value = {}) {
    const QString table = IsBorder(scheme) ? QStringLiteral("TWaveGuide") : QStringLiteral("TPave");
    QVariantList values{scheme.id};
    if (value.isValid()) values.prepend(value);
    SqlMgr::Instance().Execute(QStringLiteral("update %1 set %2 where id = ?").arg(table, what), values);
}

}  // namespace

void ProcessProductFilterCmd::Execute() {
    const auto filter = Arg<PaveFilterOption>();
    const bool isBorder = filter.type.toInt() == int(PaveType::WAVE_GUIDE);
    const Inject<IProcessModel> model;
    model->ProcessType = isBorder ? records::ProductProcessType::WaveGuide : records::ProductProcessType::Pave;
    auto [style, values] = OfStyle(filter.style);
    Schemes schemes;
    if (isBorder) {
        // Built-in borders come first. The simple ones need a floor, and so are left out without a room.
        constexpr int kBuiltIn = 2, kWithoutRoom = 6;
        Add<TWaveGuide>(schemes, QStringLiteral("type >= ?") + style + QStringLiteral(" order by type desc"),
                        QVariantList{model->InShortcutTool ? kWithoutRoom : kBuiltIn} + values);
        Add<TWaveGuide>(schemes, QStringLiteral("type in (0, 1)") + style + kOrder, values);
    } else {
        Add<TPave>(schemes, QStringLiteral("type_id = ?") + style + kOrder, QVariantList{filter.type.toInt()} + values);
    }
    Inject<PaveListRefreshViewSignal>()->Dispatch(schemes);
}

QString KindOf(const ProcessProduct& scheme) {
    return IsBorder(scheme)                       ? QStringLiteral("波打线")
           : scheme._paveType == PaveType::MOSAIC ? QStringLiteral("拼花")
                                                  : QStringLiteral("魔方");
}

void OpenScheme(const ProcessProduct& scheme) {
    constexpr int kBuiltIn = 2;
    auto& views = ui::ViewManager::Instance();
    // Closes the editor of another scheme first, as it changes the shared model when it closes.
    views.CloseHighPriority(ui::PaveProcessViewUI());
    const Inject<IProcessModel> model;
    model->SeletctProcessProduct = scheme;
    model->SetSize(scheme.width, scheme.height);
    model->ProcessType = IsBorder(scheme) ? records::ProductProcessType::WaveGuide : records::ProductProcessType::Pave;
    if (!IsBorder(scheme))
        views.Open(ui::PaveProcessViewUI());
    else if (scheme.type >= kBuiltIn)
        views.Open(ui::HpProcessViewUI());
    else
        views.Open(ui::WaveGuideProcessViewUI());
}

void DownloadScheme(const ProcessProduct& scheme, bool byItself) {
    const auto queue = [byItself](const auto& row, auto make) {
        if (!row) return;
        const auto task = make(*row);
        task->ByItself = byItself;
        ResDownloader::Instance().AddDownloadTask(task);
    };
    if (IsBorder(scheme))
        queue(SqlMgr::Instance().GetTWaveGuideById(scheme.id),
              [](const TWaveGuide& row) { return std::make_shared<net::WaveGuideDownloadTask>(row); });
    else
        queue(SqlMgr::Instance().GetPaveById(scheme.id),
              [](const TPave& row) { return std::make_shared<net::PaveDownloadTask>(row); });
}

engine::Async<bool> FetchScheme(QObject* owner, const ProcessProduct& scheme) {
    const engine::Async<bool> fetched;
    net::Follow(owner, TypeOf(scheme), [fetched, id = scheme.id](const QStringList& ids, net::Arrival now) {
        if (ids.contains(id) && now != net::Arrival::Waiting) fetched.Finish(now == net::Arrival::Here);
    });
    DownloadScheme(scheme, true);
    return fetched;
}

DownloadType TypeOf(const ProcessProduct& scheme) {
    return IsBorder(scheme) ? DownloadType::WaveGuide : DownloadType::Pave;
}

bool IsOnItsWay(const ProcessProduct& scheme) {
    return net::IsAwaited(TypeOf(scheme), scheme.id);
}

void DeletePackage(ProcessProduct& scheme, bool keepsPin) {
    scheme._is_down = 0;
    scheme._downTime = 0;
    Update(scheme, keepsPin ? QStringLiteral("_is_down = 0") : QStringLiteral("_is_down = 0, _topping_time = ''"));
    util::FileUtil::DeleteDirectoryAndFiles(scheme.Folder());
}

void PinScheme(ProcessProduct& scheme) {
    scheme._topTime = scheme._topTime > 0 ? 0 : util::TimeUtil::GetTimeStamp(true);
    Update(scheme, QStringLiteral("_topping_time = ?"), QString::number(scheme._topTime));
}

}  // namespace tools
