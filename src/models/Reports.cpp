/*
 * Turns a deed and the page that a row was listed on into an analytics event, by looking up the
 * pair in a table: one for scenes, one for stones. Whoever lists a row has to leave the page in
 * its `_usePage`, since nothing else tells where the deed took place. Taps take another way: they
 * go out over the event bus and use no table.
 */
#include "models/Reports.h"

#include "models/AccountSignals.h"
#include "records/EStonePage.h"
#include "records/Pages.h"
#include "util/AnalyticsMgr.h"

using records::EScenePage, records::EStonePage;
using util::AnalyticsMgr;

namespace models {

namespace {

// One shape for both tables; the loops in Report unpack it by position, so the order of the fields
// counts.
template <class Page>
struct Words {
    Page page;
    Deed deed;
    const char *event, *label;
};
// Each pair of page and deed stands here once. A second line for the same pair would send a second
// event, as Report doesn't stop at the first match. Scenes have no line for Deed::Collect.
constexpr Words<EScenePage> kScenes[] = {
    {EScenePage::All, Deed::Look, "场景体验", "查看场景预览图"},
    {EScenePage::All, Deed::Open, "场景体验", "打开场景"},
    {EScenePage::All, Deed::Download, "场景体验", "下载场景"},
    {EScenePage::All, Deed::Share, "场景体验", "尝试在全部场景分享"},
    {EScenePage::All, Deed::PinToTop, "场景体验", "场景置顶"},
    {EScenePage::All, Deed::Unpin, "场景体验", "取消场景置顶"},
    {EScenePage::All, Deed::Delete, "场景体验", "全部场景场景删除"},
    {EScenePage::Recommend, Deed::Look, "首页", "在首页查看精选场景预览图"},
    {EScenePage::Recommend, Deed::Open, "首页", "在首页打开精选场景"},
    {EScenePage::Recommend, Deed::Download, "首页", "在首页下载精选场景"},
    {EScenePage::Recommend, Deed::Share, "首页", "尝试在首页分享精选场景"},
    {EScenePage::Recommend, Deed::Delete, "首页", "在首页删除精选场景"},
    {EScenePage::StoneRecommend, Deed::Look, "全部品种详情页", "查看全部品种详情页推荐场景"},
    {EScenePage::StoneRecommend, Deed::Open, "全部品种详情页", "查看全部品种详情页推荐场景"},
    {EScenePage::EnterRecommend, Deed::Look, "企业品种详情页", "在企业品种详情页查看推荐场景"},
    {EScenePage::EnterRecommend, Deed::Open, "企业品种详情页", "在企业品种详情页查看推荐场景"},
    {EScenePage::Custom, Deed::Share, "场景体验", "尝试分享定制场景"},
    {EScenePage::Saved, Deed::Share, "场景体验", "尝试分享保存场景"},
};
// Only Open, Collect and Share occur here; the other deeds on a stone report nothing.
constexpr Words<EStonePage> kStones[] = {
    {EStonePage::Recommend, Deed::Open, "首页", "打开首页推荐的新品种详情"},
    {EStonePage::Recommend, Deed::Collect, "首页", "在首页收藏新品种"},
    {EStonePage::Recommend, Deed::Share, "首页", "尝试在首页分享新品种"},
    {EStonePage::StonePage, Deed::Open, "石材品种板块主页", "在品种首页打开品种详情"},
    {EStonePage::StonePage, Deed::Collect, "石材品种板块主页", "在品种首页收藏石材品种"},
    {EStonePage::StonePage, Deed::Share, "石材品种板块主页", "在品种首页尝试外部分享石材品种"},
    {EStonePage::StoneAll, Deed::Open, "全部品种主页", "打开全部品种详情页"},
    {EStonePage::StoneAll, Deed::Collect, "全部品种主页", "收藏全部品种"},
    {EStonePage::StoneAll, Deed::Share, "全部品种主页", "在全部品种主页尝试外部分享石材品种"},
    {EStonePage::EnterpriseAll, Deed::Open, "企业选材中心主页", "查看企业品种"},
    {EStonePage::EnterpriseAll, Deed::Collect, "企业选材中心主页", "收藏企业品种"},
    {EStonePage::EnterpriseAll, Deed::Share, "企业选材中心主页", "尝试在外部分享企业品种"},
    {EStonePage::StoneAllRecommend, Deed::Open, "全部品种主页", "在全部品种主页查看推荐品种"},
    {EStonePage::StoneDetailRecommend, Deed::Open, "全部品种详情页", "查看全部品种详情页推荐品种"},
    {EStonePage::EnterStoneDetailRecommend, Deed::Open, "企业品种详情页", "在推荐产品详情页查看推荐产品"},
    {EStonePage::StoneAllDetail, Deed::Share, "全部品种详情页", "尝试在全部品种详情页详情页分享石材品种"},
};

}  // namespace

// Pages are compared as numbers, because the row holds its page as an int. For example, pinning a
// scene on the Recommend page matches no line and sends nothing, while on the page All it sends
// one event.
void Report(Deed deed, const data::TScene& scene) {
    for (const auto& [page, its, event, label] : kScenes)
        if (int(page) == scene._usePage && its == deed) AnalyticsMgr::TrackEventWithSceneParas(event, label, scene);
}
void Report(Deed deed, const data::TProduct& product) {
    for (const auto& [page, its, event, label] : kStones)
        if (int(page) == product._usePage && its == deed)
            AnalyticsMgr::TrackEventWithProductParas(event, label, product);
}

void CountTap(const QString& button, const QString& key, const QString& id) {
    engine::Events::Broadcast(NumberOfBuriedPoints, button, key, id);
}

}  // namespace models
