/*
 * Ties a button on the screen to a node in the room. Init sets the node and the tap handler; after
 * that, each LateUpdate looks up the stone surface again, refreshes the texts and moves the
 * button, or destroys it once node or surface is out of service.
 */
#include "scene/camera/HotItem.h"

#include "data/SqlMgr.h"
#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "models/StoneSignals.h"
#include "scene/camera/Hots.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using records::ApplyBoard;

namespace scene {

void HotItem::Init(Node* anchor) {
    _hotTrans = anchor;
    if (ReviseMesh* stone = StoneAt(anchor)) stone->FlickOnce(0.3);
    static_cast<UIButton*>(Item())->SetOnClick([this] { Tap(); });
    // Fills in and places the mark at once, without waiting for the next update.
    LateUpdate();
}

// Runs after the cameras have moved, so that the mark stands where this frame shows its place.
void HotItem::LateUpdate() {
    _revise = InService(_hotTrans) ? StoneAt(_hotTrans) : nullptr;
    if (!InService(_revise)) return Destroy(Item());
    Refresh();
    if (const Camera* camera = Camera::Main()) Follow(*camera);
}

void HotItem::Follow(const Camera& camera) {
    // Far outside the screen. A hidden item would not be updated any more.
    static constexpr QPointF kAway(111111, 111111);
    const QVector3D at = camera.WorldToScreen(_hotTrans->Position());
    const bool shows = at.z() > 0 && _hotTrans->ActiveInHierarchy();
    // A button of 120x40 for a place at (500, 300) gets its corner at (440, 260).
    Item()->setPosition(shows ? Screen::ToItem(at.toVector2D(), Item()->parentItem()) -
                                    QPointF(Item()->width() / 2, Item()->height())
                              : kAway);
}

void HotItem::Refresh() {
    const ApplyBoard& board = _revise->Board();
    // The database is asked only when the stone changes, since this runs on every update.
    if (_sourceId != board.BoardId()) {
        _sourceId = board.BoardId();
        _hasSupplier = data::SqlMgr::Instance().HasSupplier(_sourceId);
    }
    static_cast<UIButton*>(Item())->SetText(board.name.isEmpty() ? QStringLiteral("暂无品种信息") : board.name);
    Item()->setProperty("size", QStringLiteral("%1x%2").arg(board.width).arg(board.height));
    Item()->setProperty("supplier", _hasSupplier && _user->ShowSupplier() == 1);
}

void HotItem::Tap() {
    // A copy, so that the event's receivers may change the surface without altering what is
    // tracked.
    const ApplyBoard board = _revise->Board();
    Events::Broadcast(models::ShowProductHot, board);
    util::AnalyticsMgr::TrackEventWithProductParas("场景内部功能按钮统计", "点击热点", board);
}

}  // namespace scene
