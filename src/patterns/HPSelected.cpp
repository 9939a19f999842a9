/*
 * Shows a frame with handles on the selected pattern and turns drags on it into changes of that
 * pattern. Follow matches the one current frame to the selection, and Form lays it out again
 * whenever the pattern is formed. RegisterFrame wraps the tool for selected patterns in one that
 * passes a drag to the frame as Begin, Drag and End. In between, the frame holds a SizeDrag, which
 * does the actual work; letting go of it ends the drag.
 */
#include "patterns/HPSelected.h"

#include <QPainter>

#include "engine/core/Tween.h"
#include "engine/scene/Line.h"
#include "geometry/KTools.h"
#include "patterns/Shapes.h"
#include "scene/core/SceneMgr.h"
#include "util/AppConst.h"

using engine::Camera, engine::PointerEvent;
using scene::Node, scene::OperateState, scene::OperateSystem, scene::OperateType, scene::SceneMgr;

namespace patterns {

namespace {

constexpr float kCorner = 200;      // millimetres
constexpr QSizeF kPlate(300, 164);  // millimetres; size of the handle at a side
constexpr float kReach = 44;        // how far from a handle a finger still holds it, on the screen
constexpr float kPixels = 0.5f;     // half the pixels that a millimetre has in the pictures of handles
const QString kPicture = QStringLiteral("_MainTex"), kColour = QStringLiteral("_Color");

// The picture of a handle: an arrow with two heads, turned by `turn` degrees from upright.
engine::TexturePtr Arrow(QSizeF size, QColor ground, QColor ink, double radius, double turn) {
    // This gives one pixel for a millimetre: the plate of 300 by 164 gets a picture of 300 by 164
    // pixels.
    QImage image((size * kPixels * 2).toSize(), QImage::Format_RGBA8888);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(ground);
    painter.drawRoundedRect(image.rect(), radius, radius);
    painter.translate(QRectF(image.rect()).center());
    painter.rotate(turn);
    painter.setPen(QPen(ink, 14, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.setBrush(Qt::NoBrush);
    const double tip = 50, head = 26;
    painter.drawLine(QPointF(0, -tip), QPointF(0, tip));
    for (const double end : {-tip, tip}) {
        // The ends of the head lie 26 nearer to the middle than its tip: at 24 for the tip at 50,
        // at -24 for the one at -50.
        const double back = end - std::copysign(head, end);
        painter.drawPolyline(QPolygonF{{-head, back}, {0, end}, {head, back}});
    }
    painter.end();
    return std::make_shared<engine::Texture>(image);
}

Node* Plate(Node* parent, QSizeF size, const engine::TexturePtr& picture, const char* shader) {
    // Half the size, in metres: a width of 300 millimetres reaches from -0.15 to 0.15.
    const float x = float(size.width()) / 2000, y = float(size.height()) / 2000;
    auto material = std::make_shared<engine::Material>(QString::fromLatin1(shader));
    material->SetTexture(kPicture, picture);
    auto node = new Node({}, parent);
    node->SetMesh(geometry::KTools::Quad({{x, -y, 0}, {x, y, 0}, {-x, y, 0}, {-x, -y, 0}}));
    node->SetMaterial(material);
    return node;
}

// The tool for a selected pattern. Its frame takes the drags; everything else is left to the plain tool.
class OperateFrame : public OperateState {
 public:
    explicit OperateFrame(std::unique_ptr<OperateState> plain) : _plain(std::move(plain)) {}
    void OnClick(const PointerEvent& event, scene::ReviseMesh& target) override { _plain->OnClick(event, target); }
    void OnBeginDrag(const PointerEvent& event, scene::ReviseMesh&) override {
        HPSelected* frame = HPSelected::Current();
        // A drag that the frame does not accept is dropped: the plain tool does not get it either.
        _frame = frame && frame->Begin(event) ? frame : nullptr;
        if (_frame) engine::Pointers::Drag();
    }
    void OnDrag(const PointerEvent& event, scene::ReviseMesh&) override {
        if (_frame) _frame->Drag(event);
    }
    void OnEndDrag(const PointerEvent&, scene::ReviseMesh&) override {
        if (_frame) _frame->End();
        _frame = nullptr;
    }
    void Quit() override { _plain->Quit(); }
    bool HoldsView() const override { return _plain->HoldsView(); }

 private:
    std::unique_ptr<OperateState> _plain;
    // Becomes null by itself if the frame is destroyed during a drag, for example because the
    // selection changes.
    QPointer<HPSelected> _frame;
};

// The frame hangs below its pattern's node and can go together with it; this pointer is null then.
QPointer<HPSelected> current;

}  // namespace

HPSelected* HPSelected::Current() {
    return current;
}

void HPSelected::LetGo() {
    if (current) current->End();
}

void HPSelected::Follow() {
    auto pattern = dynamic_cast<Pattern*>(SceneMgr::Instance().SelectedHp());
    if (pattern && !pattern->Centre()) pattern = nullptr;  // its model is still being loaded
    // Keeps the frame, and a drag that is going on, when the selection is still the same.
    if (current && &current->_pattern == pattern) return;
    if (current) {
        // The drag ends a little later, when it is known whether the pattern itself goes.
        engine::Delay(&current->_pattern, 0, [held = std::shared_ptr(std::move(current->_held))] {});
        // The drag was moved out above, as it would otherwise end together with the frame.
        engine::Destroy(current->Carrier());
    }
    current = pattern ? new HPSelected(*pattern) : nullptr;
}

HPSelected::HPSelected(Pattern& pattern)
    : Component(new Node(QStringLiteral("hp_selected"), pattern.GetNode())), _pattern(pattern) {
    GetNode()->SetLocalPosition({0, 0, 0.015f});  // high enough to show on thin rugs
    const QColor teal = util::AppConst::COLOR_SELECTED;
    // The pictures are drawn once, for the first frame, and shared by all later ones.
    static const engine::TexturePtr corner = Arrow({kCorner, kCorner}, teal, Qt::white, 0, -45),
                                    plate = Arrow(kPlate, Qt::white, teal, 24, 0);
    _band = new Node({}, GetNode());
    _band->SetMaterial(std::make_shared<engine::Material>(QStringLiteral("Unlit/Transparent")));
    _band->GetMaterial()->SetColour(kColour, QColor(255, 255, 255, 31));
    // Anticlockwise for the viewer, beginning with the upper left handle. The pictures turn with them.
    for (const QVector2D side : {QVector2D(1, 1), {1, -1}, {-1, -1}, {-1, 1}})
        _handles.emplace_back(side, Plate(GetNode(), {kCorner, kCorner}, corner, "Unlit/Texture"));
    for (const QVector2D side : {QVector2D(0, 1), {1, 0}, {0, -1}, {-1, 0}})
        _handles.emplace_back(side, Plate(GetNode(), kPlate, plate, "Unlit/Transparent"));
    // Corners have the indexes 0 to 3 and sides 4 to 7, so the turn starts again at 0 with the
    // upper side. The left side, index 5, is turned by -90 degrees, which lays its upright arrow
    // level.
    for (size_t i = 0; i < _handles.size(); ++i)
        _handles[i].second->SetLocalRotation(QQuaternion::fromAxisAndAngle(0, 0, 1, -90 * float(i % 4)));
    connect(&pattern, &Pattern::formed, this, &HPSelected::Form);
    // The pattern already has its model, so the frame must not wait for the next signal.
    Form();
}

void HPSelected::Form() {
    const float width = _pattern.Data().width, height = _pattern.Data().height;
    const QRectF all(-width / 2, -height / 2, width, height);
    // Two corner handles must fit next to each other, with a little tolerance: the shorter side
    // must exceed 396 millimetres.
    _hasHandles = std::min(width, height) > 1.98f * kCorner;
    const QRectF inside = all.adjusted(kCorner, kCorner, -kCorner, -kCorner);
    _band->SetMesh(_hasHandles ? MeshOf({{}, {}, all, inside}) : nullptr);
    for (const auto& [side, handle] : _handles) {
        const bool isCorner = side.x() != 0 && side.y() != 0;
        // Plates at the left and right are turned, so the height is what counts towards the middle
        // at all four sides. The outer edges of the handles thus lie on the edge of the pattern:
        // at 3000 by 2000, the upper left corner handle is centred at (1.4, 0.9) metres.
        const float inset = isCorner ? kCorner / 2 : float(kPlate.height()) / 2;
        const QVector2D place = side * (QVector2D(width, height) / 2 - QVector2D(inset, inset)) / 1000;
        // Corners lie above sides: on a small pattern they overlap.
        handle->SetLocalPosition({place, isCorner ? 0.005f : 0.002f});
    }
    if (_outline) engine::Destroy(_outline);
    _outline = new Node({}, GetNode());
    _outline->SetVisible(false);
    _outline->SetMesh(MeshOf({{}, {}, all}));
    engine::OutlineOf(_outline);
    SetArrowActive(_hasHandles);
}

// Affects only the handles; the band and the outline stay.
void HPSelected::SetArrowActive(bool active) {
    for (const auto& [side, handle] : _handles) handle->SetActive(active);
}

// The handle that is nearest on the screen. There is none in the middle third, which always moves the pattern.
QVector2D HPSelected::HandleAt(const Camera& camera, QVector2D screen, QVector2D place) const {
    const QVector2D half(_pattern.Data().width / 2, _pattern.Data().height / 2);
    // On a pattern of 3000 by 2000 millimetres, this is less than 500 from the centre across and
    // less than 333 up or down.
    const bool isMiddle = std::abs(place.x()) < half.x() / 3 && std::abs(place.y()) < half.y() / 3;
    // Stays null, which means no handle, unless one lies within kReach.
    QVector2D nearest;
    float distance = kReach;
    for (const auto& [side, handle] : _handles) {
        if (!_hasHandles || isMiddle) break;
        const engine::Bounds bounds = handle->GetMesh()->GetBounds();
        // Handles are turned, so the nearest point of the plate is sought along its own axes. A
        // touch on the plate is its own nearest point.
        const QVector3D local = handle->ToLocal(GetNode()->ToWorld(QVector3D(place / 1000)));
        const QVector3D touched(std::clamp(local.x(), bounds.min.x(), bounds.max.x()),
                                std::clamp(local.y(), bounds.min.y(), bounds.max.y()), 0);
        // Measured on the screen, so that the reach for a finger does not depend on how far away
        // the camera is.
        const float away = (camera.WorldToScreen(handle->ToWorld(touched)).toVector2D() - screen).length();
        if (away > distance) continue;
        distance = away;
        nearest = side;
    }
    return nearest;
}

bool HPSelected::Begin(const PointerEvent& event) {
    const auto point = SizeDrag::Pressed(event, *GetNode());
    if (!point) return false;
    const QVector2D place = GetNode()->ToLocal(*point).toVector2D() * 1000;
    // Uses the place of the press, not where the pointer has got to since, so the handle is the
    // one that was touched.
    const QVector2D handle = HandleAt(*event.pressCamera, event.pressPosition, place);
    const bool isInside =
        std::abs(place.x()) <= _pattern.Data().width / 2 && std::abs(place.y()) <= _pattern.Data().height / 2;
    // A handle can be caught from slightly outside the pattern. Without a handle, the press must
    // lie inside; the drag then gets a null side.
    if (handle.isNull() && !isInside) return false;
    // The two least sizes are 600 and 400 millimetres, both above the 396 that Form needs to show
    // handles.
    const Grip grip{.width = kCorner, .leastBySide = 3 * kCorner, .leastByCorner = 2 * kCorner};
    _held = std::make_unique<SizeDrag>(_pattern, handle, *point, grip);
    return true;
}

void HPSelected::Drag(const PointerEvent& event) {
    // The drag may have been ended by LetGo while the pointer is still moving; later events then
    // do nothing. The size is changed before _hasHandles is read, so a Form that runs during the
    // change already counts.
    if (_held) SetArrowActive(_held->OnDragChangeSize(event) && _hasHandles);
}

// May run without a drag, or twice for one: LetGo can come before the tool's own end of the drag.
void HPSelected::End() {
    _held.reset();
    SetArrowActive(_hasHandles);
}

void RegisterFrame() {
    static OperateSystem::Maker plain;
    if (plain) return;  // if this ran twice, the frame would wrap itself
    // AddState hands back the maker that was registered before. The new maker reads it from the
    // static variable when a tool is made, by which time it has been assigned.
    plain = OperateSystem::AddState(OperateType::Selected,
                                    [](const std::any& para) { return std::make_unique<OperateFrame>(plain(para)); });
}

}  // namespace patterns
