/*
 * Shows an entry of the item list by its trimmed symbol, and carries that symbol to the plan while
 * a finger holds it. A pull creates the dragged symbol in the overlay and hands the finger over to
 * it, so later moves no longer reach the list entry. Lifting the finger offers the item to the
 * plan; losing the finger only ends the drag. Both ways end in DraggingTextureEnd, whose signal
 * resets the entry's dragging state.
 */
#include "house/plan/Item_Goods.h"

#include "engine/core/Object.h"
#include "engine/core/Worker.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "geometry/KTools.h"
#include "house/plan/DrawHouseMgr.h"
#include "ui/TipsBox.h"

using engine::Child, engine::Picture;

namespace house {

namespace {

// The visible part of a symbol, at the size that a list needs. Small things look small there.
QImage Visible(const QString& file) {
    const engine::TexturePtr symbol = engine::Texture::FromFile(file);
    if (!symbol) return {};
    const QImage alpha = symbol->Image().convertToFormat(QImage::Format_Alpha8);
    QRect seen;
    for (int y = 0; y < alpha.height(); ++y) {
        const uchar *row = alpha.constScanLine(y), *end = row + alpha.width();
        // Nearly transparent pixels, up to 8 of 255, do not count as visible.
        const auto isInk = [](uchar a) { return a > 8; };
        const uchar* first = std::find_if(row, end, isInk);
        if (first == end) continue;
        // The base of a reverse iterator lies one past the pixel it found. Ink in columns 3 to 5
        // gives 3 and 6, so a width of 3.
        const auto last = std::find_if(std::reverse_iterator(end), std::reverse_iterator(row), isInk).base();
        seen |= QRect(int(first - row), y, int(last - first), 1);
    }
    constexpr int smallest = 580;  // pixels, for a door
    // Small symbols get an empty margin, so that the scaling below does not blow them up. One of
    // 300 by 100 lacks 280 and becomes 580 by 380, so its ink ends up 120 pixels wide instead of
    // 232.
    if (const int missing = smallest - std::max(seen.width(), seen.height()); missing > 0)
        seen.adjust(-missing / 2, -missing / 2, missing / 2, missing / 2);
    return symbol->Image().copy(seen).scaled(232, 232, Qt::KeepAspectRatio, Qt::SmoothTransformation);
}

}  // namespace

void Item_Goods::OnCreate() {
    setObjectName(_itemName);
    _data = FindGoods(_itemName);
    if (!_data) return;
    // The path is worked out before the work starts, so the worker uses none of this object's
    // members.
    engine::OnWorker([file = GoodsPicture(*_data)] { return Visible(file); }).Then(this, [this](const QImage& symbol) {
        Child<Picture>(this, u"Image")->SetImage(symbol);
    });
}

void Item_Goods::OnPull(QPointerEvent& finger) {
    auto drag = _data ? DrawDraggingImage::BeginDragTexture(*_data, finger) : nullptr;
    if (!drag) return;
    const auto show = [this](bool dragging) {
        _dragging = dragging;
        Q_EMIT draggingChanged();
    };
    show(true);
    connect(drag, &DrawDraggingImage::ended, this, [show] { show(false); });
}

DrawDraggingImage* DrawDraggingImage::BeginDragTexture(const HomeGoods& goods, QPointerEvent& finger) {
    DrawHouseMgr* editor = DrawHouseMgr::Instance();
    if (!editor || !editor->Camera().GetCamera()->Shows()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("画户型功能需要在平面模式下才能使用！"));
        return nullptr;
    }
    auto drag = engine::Templates::Create<DrawDraggingImage>(QStringLiteral("UI/Diy/DrawDraggingImage"),
                                                             engine::Stage::Current()->Overlay());
    if (!drag) return nullptr;
    drag->_data = goods;
    // Counts 640 pixels of a symbol as one metre. At 0.01 metres per unit, 640 pixels become 100
    // units.
    const double scale = 1 / (640.0 * editor->Camera().Unit());
    geometry::KTools::LoadFromStreamingAsset(GoodsPicture(goods)).Then(drag, [=](const engine::TexturePtr& symbol) {
        if (!symbol) return;
        auto picture = Child<Picture>(drag, u"Image");
        picture->SetTexture(symbol);
        picture->setSize(QSizeF(symbol->Width(), symbol->Height()) * scale);
        // The item's origin is the point under the finger, so the picture is centred on it.
        picture->setPosition({-picture->width() / 2, -picture->height() / 2});
    });
    drag->TakeOver(finger);
    drag->DraggingTexture(finger.point(0).scenePosition());
    return drag;
}

void DrawDraggingImage::DraggingTexture(QPointF window) {
    setPosition(parentItem()->mapFromScene(window));
}

void DrawDraggingImage::OnFingerUp(QPointF at) {
    // The point is relative to this item, which itself moves, so it goes through the scene before
    // the final place is read.
    DraggingTexture(mapToScene(at));
    const QVector2D place = engine::Screen::FromItem(position(), parentItem());
    DrawHouseMgr* editor = DrawHouseMgr::Instance();
    // An item let go over the interface is not placed.
    const bool isOnPlan = editor && !engine::Pointers::IsOverInterface(place);
    if (isOnPlan && editor->Items().OnWinDoorHoleDragEnd(_data, place))
        engine::Events::Broadcast(LayoutClear);  // from now on a tap turns the item, and begins no wall
    DraggingTextureEnd();
}

void DrawDraggingImage::DraggingTextureEnd() {
    // A second call does nothing, so the signal is sent only once.
    if (std::exchange(_ended, true)) return;
    Q_EMIT ended();
    engine::Destroy(this);
}

}  // namespace house
