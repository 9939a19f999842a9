#include "house/home/HouseDesignsView.h"

#include "data/SqlMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "models/AccountSignals.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/Session.h"
#include "util/Util.h"

using data::SqlMgr, data::THouseDesign;
using engine::Child, engine::UIButton;
using util::Util;

namespace house {

void HouseDesignsView::OnCreate() {
    _grid = Child<engine::RecyclingGrid>(this, u"Image/Scroll View");
    _grid->SetColumns({.count = 4, .itemWidth = 380});
    Child<UIButton>(this, u"Image/CloseBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
}

void HouseDesignsView::Init(std::vector<THouseDesign> designs) {
    _dataList = std::move(designs);
    _grid->SetCells(int(_dataList.size()) + 1, {.name = [](int) { return QStringLiteral("Item_HouseDesign"); },
                                                .fill = [this](int index, QQuickItem* cell) { Fill(index, cell); }});
}

void HouseDesignsView::Fill(int index, QQuickItem* cell) {
    const bool isNew = index == 0;
    Child(cell, u"New")->setVisible(isNew);
    Child(cell, u"Open")->setVisible(!isNew);
    if (isNew) {
        Child<UIButton>(cell, u"New/Btn_New")->SetOnClick([this] { Open(DesignsOperate::New, {}); });
        return;
    }
    const THouseDesign design = _dataList[size_t(index - 1)];
    engine::SetText(cell, u"Open/Txt_Name", design.name);
    Child<engine::Picture>(cell, u"Open/Image")
        ->SetFile(util::PathIn(Util::GetDirectory(QStringLiteral("SaveHouseDirectory"), QStringLiteral("Texture")),
                               design.images));
    Child<UIButton>(cell, u"Open/Btn_Open")->SetOnClick([=, this] { Open(DesignsOperate::Open, design); });
    const auto remove = [design, list = QPointer(this)] {
        if (list) list->Delete(design);
    };
    Child<UIButton>(cell, u"Open/Button_Delete")->SetOnClick([=] {
        ui::TipsBox::CreatTipbox(QStringLiteral("删除后将无法找回。"),
                                 QStringLiteral("要删除“%1”吗？").arg(design.name), remove, [] {});
    });
}

void HouseDesignsView::Open(DesignsOperate operate, const THouseDesign& design) {
    const QPointer<HouseDesignsView> list = this;
    engine::Inject<DesignOpenSignal2Cmd>()->Dispatch(operate, design);
    if (list) ui::ViewManager::Instance().Close(list);
}

void HouseDesignsView::Delete(const THouseDesign& design) {
    SqlMgr::Instance().DeleteRecord(design);
    std::erase_if(_dataList, [&](const THouseDesign& row) { return row.id == design.id; });
    _grid->SetCount(int(_dataList.size()) + 1, false);
}

void HouseDesignsMediator::OnRegister() {
    const auto show = [this] { View()->Init(SqlMgr::Instance().GetAllDesigns(util::Viewer())); };
    show();
    engine::Inject<models::AccountRowsSignal2UI>()->AddListener(this, show);
}

}  // namespace house
