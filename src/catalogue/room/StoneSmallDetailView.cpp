#include "catalogue/room/StoneSmallDetailView.h"

#include "catalogue/stones/ItemSupplier.h"
#include "data/Category.h"
#include "data/SqlMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "scene/camera/Hots.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "scene/materials/DraggingRaycast.h"
#include "ui/LayoutControl.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using namespace engine;
using data::SqlMgr;
using ui::ViewManager;
using util::PathIn, util::Util;

namespace catalogue {

namespace {

// Whether the supplier is in one of the main areas. These suppliers come from the catalogue, all others from the
// server.
bool IsMain(const data::TProductSupplier& supplier) {
    return supplier.area_id == u"1" || supplier.area_id == u"2";
}

}  // namespace

void StoneSmallDetailView::SetFact(const char* part, const QString& text) {
    QQuickItem* fact =
        Child(this, QStringLiteral("Frame/Left/Viewport/Content/ProductDetail/%1").arg(QLatin1String(part)));
    fact->setVisible(!text.isEmpty());
    fact->setProperty("text", text);
}

void StoneSmallDetailView::SetTitle(const QString& name) {
    SetText(this, u"Frame/Name", name.trimmed());
    SetText(this, u"Frame/Right/Viewport/Content/DescText", _product.introduce);
}

ui::UIRawImage* StoneSmallDetailView::PictureBox() {
    return Child<ui::UIRawImage>(this, u"Frame/Picture");
}

void StoneSmallDetailView::OnCreate() {
    _product = Given<data::TProduct>();
    Child<UIButton>(this, u"Frame/Close")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    InitStoneProduct();
    InitEnterprise();
    InitSuppliers();
    InitContact();
}

void StoneSmallDetailView::InitStoneProduct() {
    SetTitle(_product.name);
    SetFact("Name", _product.name.trimmed());
    SetFact("AddressText", _product.origin);
    const QString thickness = _product.thickness > 0 ? QStringLiteral("×%1").arg(_product.thickness) : QString();
    SetFact("SizeText", QStringLiteral("%1×%2%3MM").arg(_product.width).arg(_product.height).arg(thickness));
    if (_product._is_custom) {
        const auto own = _user->GetCustomizeProduct(_product.id);
        if (own) scene::ShowProduct(*PictureBox(), scene::ProductOf(*own));
        const auto category = SqlMgr::Instance().Find<data::TCustomizeCategory>(_product.category_id);
        SetFact("TypeText", category ? category->name : QString());
        Child(this, u"Frame/Left/Viewport/Content/ProductDetail/TimeText")
            ->setProperty("name", QStringLiteral("上传时间"));
        SetFact("TimeText",
                util::TimeUtil::UnixTimestampToDateTime(_product.created_at).toString(QStringLiteral("yyyy-MM-dd")));
        SetFact("ColorText", {});
    } else {
        PictureBox()->LoadAndSave(_product.thumb, PathIn(Util::ProductPath(), _product.id));
        SetFact("TypeText", _model->GetStoneType(_product.category_id));
        SetFact("ColorText", _model->GetStoneColor(_product.color_id));
        SetFact("TimeText", _product.launch_date);
    }
}

void StoneSmallDetailView::InitEnterprise() {
    QQuickItem* card = Child(this, u"Frame/Right/Viewport/Content/Enterprise");
    const bool isOfBrand = !_product.enter_id.isEmpty() && _product.enter_id != u"0";
    const auto brand = isOfBrand ? SqlMgr::Instance().QueueEnterpriseById(_product.enter_id) : std::nullopt;
    card->setVisible(brand.has_value());
    if (!brand) return;
    Child<ui::UIRawImage>(card, u"Image")
        ->LoadAndSave(brand->logo, PathIn(Util::EnterprisePath(), brand->id, Util::Cache));
    SetText(card, u"Name", brand->name);
    SetText(card, u"Contact", QStringLiteral("联系人：") + brand->contact);
    SetText(card, u"Phone", QStringLiteral("电话：") + brand->contact_info);
    SetText(card, u"Area", QStringLiteral("区域：") + brand->area);
    SetText(card, u"Type", QStringLiteral("地址：") + brand->address);
}

// Shows the contact button, but only for paintings: the user books these with their maker.
void StoneSmallDetailView::InitContact() {
    auto contact = Child<UIButton>(this, u"Frame/Right/Viewport/Content/Button_Tel");
    contact->SetActive(!_product._is_custom && data::Is(_product.category_id, data::kPaintings));
    contact->SetOnClick([this] {
        util::AnalyticsMgr::TrackEventWithProductParas("场景内热点", "点击场景内山水画联系云仓", _product);
        ViewManager::Instance().Open(ui::StoneOrderContactUI());
    });
}

Task StoneSmallDetailView::InitSuppliers() {
    if (_product._is_custom || _user->ShowSupplier() != 1) co_return;
    SupplierRows suppliers = SuppliersOf(_product.id);
    std::erase_if(suppliers, [](const auto& supplier) { return !IsMain(supplier); });
    ShowSuppliers(suppliers);
    for (const data::TProductSupplier& supplier : co_await NearSuppliersOf(_product.id)) {
        if (!IsMain(supplier)) suppliers.push_back(supplier);
    }
    ShowSuppliers(suppliers);
}

void StoneSmallDetailView::ShowSuppliers(const SupplierRows& suppliers) {
    QQuickItem* section = Child(this, u"Frame/Right/Viewport/Content/Supplier");
    section->setVisible(!suppliers.empty());
    Child<ui::LayoutControl>(section, u"Grid")
        ->SetItems<ItemSupplier>(int(suppliers.size()), [&](int i, ItemSupplier* row) { row->SetData(suppliers[i]); });
}

QString StoneFurnitureSmallDetailView::Picture() {
    return Util::PicturesPath() + QStringLiteral("FurnitureSceneCapturePic.png");
}

void StoneFurnitureSmallDetailView::InitStoneProduct() {
    const data::TScene& piece = scene::SceneMgr::Instance().Scene();
    QStringList stones;
    for (const scene::ReviseMesh* surface : scene::SceneMgr::Instance().Surfaces()) {
        const QString& name = surface->Board().name;
        if (scene::HotOf(surface) && !name.isEmpty() && !stones.contains(name)) stones << name;
    }
    if (stones.isEmpty()) stones << _product.name.trimmed();

    // The file has the same name for all pieces of furniture, so it must be read again each time.
    PictureBox()->SetImage(QImage(Picture()));
    SetTitle(piece.name);
    SetFact("Name", piece.sn.trimmed());
    SetFact("TimeText", QStringLiteral("¥") + piece.retail_price);
    SetFact("TypeText", piece.constr_comps);
    SetFact("AddressText", stones.join(QStringLiteral("  ")));
    SetFact("SizeText", piece.spec_info);
}

}  // namespace catalogue
