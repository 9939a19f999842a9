/*
 * Fills the menus, pager, stone list, drop-down and guide of one gallery page with fixed sample
 * data. All the work happens once, in componentComplete, where the children named by path already
 * exist. Tags turns a line of words into menu entries, and single entries are then adjusted by
 * index before InitMenu receives them. The art is found by relative path, so the program must
 * start in the directory that holds sample/.
 */
#include "ControlsPage.h"

#include <QDir>

#include "engine/ui/Child.h"
#include "engine/ui/Dropdown.h"
#include "ui/GuideMask.h"
#include "ui/LayoutControl.h"
#include "ui/MenuBar.h"
#include "ui/PageView.h"
#include "ui/UIDrop.h"

using namespace engine;
using namespace ui;

namespace {

const QString kArt = QStringLiteral("sample/art/catalogue/");

struct Tag {
    QString id, name, MyProperty = {}, BackGroundColor = {};
};

// Splits at single spaces, so a name cannot contain one. The id is the position as text: the first
// name gets "0", the second "1".
std::vector<Tag> Tags(const QString& names) {
    std::vector<Tag> tags;
    for (const QString& name : names.split(u' ')) tags.push_back({QString::number(tags.size()), name});
    return tags;
}

}  // namespace

void ControlsPage::componentComplete() {
    QQuickItem::componentComplete();
    auto tabs = Tags(QStringLiteral("全部设计模板 背景墙专区 效果图定制区"));
    tabs[0].MyProperty = QStringLiteral("6");
    Child<MenuBar>(this, u"Tabs")->InitMenu(tabs, {});

    auto colours = Tags(QStringLiteral("色系 白色 米黄 灰色 黑色 棕色 绿色 蓝色 红色 奢石"));
    // Runs parallel to colours: the empty first entry stands for the heading, which gets no dot. A
    // new colour needs an entry here too, or the loop reads past the end.
    const char* const dots[] = {"",        "#F4F2EF", "#E0CDA9", "#969696", "#1A1A1A",
                                "#6B4A2F", "#4B7F68", "#6E95AE", "#86433A", "#C7A777"};
    for (size_t i = 1; i < colours.size(); ++i) colours[i].BackGroundColor = QLatin1String(dots[i]);
    Child<MenuBar>(this, u"Colours")->InitMenu(colours, {});
    Child<MenuBar>(this, u"Specs")
        ->InitMenu(Tags(QStringLiteral("规格 1600×3200×12 1200×2700×9 900×1800×9 750×1500×9 600×1200×9 800×800×9")),
                   {});

    auto styles = Tags(QStringLiteral("默认 已下载 最近上新 VR场景 现代 轻奢 新中式 意式 法式 侘寂 极简"));
    styles[2].MyProperty = QStringLiteral("4");
    styles[5].MyProperty = QStringLiteral("new");
    Child<MenuBar>(this, u"Card/Styles")->InitMenu(styles, {}, {}, QStringLiteral("2"));
    const auto rooms =
        Tags(QStringLiteral("全部 客厅 餐厅 厨房 卧室 卫生间 玄关 书房 茶室 走廊 电梯厅 阳台 酒店大堂 售楼处 展厅 "
                            "会议室 办公前台 商场中庭 旋转楼梯"));
    auto card = Child(this, u"Card");
    auto functions = Child<MenuBar>(card, u"Rooms");
    // The card grows with its menu: an extra of 100 makes it 324 high.
    functions->InitMenu(rooms, {}, [card](double extra) { card->setHeight(224 + extra); });
    functions->SetExpanded(true);

    const QStringList banners{"home-1.jpg", "home-2.jpg", "home-3.jpg"};
    // The callback holds its own copy of banners, so it can still be called after this function
    // returns.
    Child<PageView>(this, u"Pages")->SetPages(int(banners.size()), [banners](int page, QQuickItem* cell) {
        static_cast<Picture*>(cell)->SetFile(kArt + QStringLiteral("banners/") + banners[page]);
    });

    const QStringList stones = QDir(kArt + QStringLiteral("stones")).entryList({"*.jpg"}, QDir::Files);
    Child<LayoutControl>(this, u"Stones")->SetItems(8, [&](int i, QQuickItem* item) {
        Child<Picture>(item, u"RawImage")->SetFile(kArt + QStringLiteral("stones/") + stones[i]);
    });

    // Static, so it outlives this call; a further ControlsPage would initialise the same object
    // again.
    static UIDrop drop;
    drop.Init(Child<Dropdown>(this, u"Brand"), {{"全部品牌", "0"}, {"石间精选", "1"}, {"云海石业", "2", 0, true}}, {},
              QStringLiteral("1"));
    Child<GuideMask>(this, u"Guide")->ShowGuideMask(FindItem(this, u"Guide/Frame/Target"));
}
