#include "house/plan/Goods.h"

#include <QtMath>

#include "data/BuiltIn.h"
#include "engine/platform/Device.h"
#include "geometry/KTools.h"
#include "house/plan/Flat.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/Standing.h"
#include "ui/TipsBox.h"

using engine::Node;

namespace house {

namespace {
constexpr float kPixels = 640;   // pixels of a symbol for one metre
constexpr float kFinger = 0.5f;  // smallest size, in metres, of the area that can be touched
// Least distance to the end of its wall, metres: so that wall is the nearest, even in a corner.
constexpr float kCorner = 0.02f;
}  // namespace

std::optional<HomeGoods> FindGoods(const QString& name) {
    return engine::ParseJson<HomeGoods>(data::BuiltInText(QStringLiteral("TextAssets/") + name));
}

QString GoodsPicture(const HomeGoods& goods) {
    return QStringLiteral(":/StreamingAssets/") + goods.camera_images;
}

QString GetSourceUrl(const HomeGoods& goods) {
    const bool isAndroid = engine::Device::Platform() == engine::Platform::Android;
    const QString& url = isAndroid ? goods.source_url_android : goods.source_url_ios;
    if (url.isEmpty())
        ui::TipsBox::CreatTipbox(isAndroid ? QStringLiteral("安卓资源不存在") : QStringLiteral("ios资源不存在"));
    return url;
}

Goods::Goods(const HomeGoods& data, Node* plan)
    : PointerTarget(FlatNode(QString::number(data.id), plan, Level::Item), LateUpdateHook), _data(data) {
    geometry::KTools::LoadFromStreamingAsset(GoodsPicture(data)).Then(this, [this](const engine::TexturePtr& symbol) {
        if (symbol) Show(symbol);
    });
}

void Goods::Show(const engine::TexturePtr& symbol) {
    auto node = static_cast<Node*>(Carrier());
    const QVector2D half = QVector2D(float(symbol->Width()), float(symbol->Height())) / (2 * kPixels);
    Flat picture, touch;
    picture.Add({}, {half.x(), 0}, {0, half.y()});
    float top = std::max(half.y(), kFinger / 2), foot = -kFinger / 2;  // there is nothing behind the wall
    if (_data.place == PlaceTypeEN::Win) std::tie(top, foot) = std::pair(-foot, -top);  // bays stand out of the room
    touch.Add({0, (top + foot) / 2}, {std::max(half.x(), kFinger / 2), 0}, {0, (top - foot) / 2});
    const engine::MeshPtr shown = picture.Take();
    if (IsInWall()) {  // a door is drawn above the sofa over which it opens; this does not change what fingers touch
        std::vector<QVector3D> corners = shown->Vertices();
        for (QVector3D& corner : corners) corner.setZ(-0.01f);
        shown->SetVertices(std::move(corners));
    }
    node->SetMesh(shown);
    symbol->mirrored = true;  // else its front edge would show again behind the wall
    SetPicture(node, symbol);
    _touch = new Node(QStringLiteral("Touch"), node);
    _touch->SetLayer(node->Layer());
    _touch->SetMesh(touch.Take());
    _touch->SetVisible(false);
    Catch(_touch);
    PlaceTouch();
    engine::Events::Add(scene::HpSelected, this, [this](const scene::ReviseMesh*, bool) { PlaceTouch(); });
}

// Where two items overlap, the finger touches the smaller one, so that none is out of reach. Items that overlap the
// selected pattern lie below it: a finger there is meant for the pattern.
void Goods::PlaceTouch() {
    const engine::Bounds all = _touch->GetMesh()->GetBounds();
    const float above = 0.05f / (1 + all.Size().x() * all.Size().y()),
                below = Depth(Level::Floor) - scene::kBefore / 2 - Depth(Level::Item);
    const scene::HpBase* pattern = scene::SceneMgr::Instance().SelectedHp();
    const bool isBelow = pattern && QRectF(all.min.toPointF(), all.max.toPointF()).intersects(BoxOf(*pattern, *_touch));
    const QVector3D place(0, 0, isBelow ? below : -above);
    if (place != _touch->LocalPosition()) _touch->SetLocalPosition(place);  // else each frame would be drawn anew
}

// The pattern may have moved there since it was selected.
void Goods::LateUpdate() {
    if (_touch && scene::SceneMgr::Instance().SelectedHp()) PlaceTouch();
}

bool Goods::Covers(const scene::HpBase& pattern) const {
    if (!_touch) return false;
    constexpr float edge = 0.15f;
    const engine::Bounds all = _touch->GetMesh()->GetBounds();
    return QRectF(all.min.toPointF(), all.max.toPointF())
        .adjusted(-edge, -edge, edge, edge)
        .contains(BoxOf(pattern, *_touch));
}

bool Goods::IsInWall() const {
    return _data.place == PlaceTypeEN::Door || _data.place == PlaceTypeEN::Win || _data.place == PlaceTypeEN::WallOpen;
}

void Goods::Carry(QVector2D way) {
    static_cast<Node*>(Carrier())->SetLocalPosition({_place + way, Depth(Level::Item)});
}

void Goods::MoveAlong(const geometry::Segment& wall, QVector2D point) {
    const QVector2D free = wall.Direction() * std::min(kCorner, wall.Length() / 2);
    _place = geometry::Segment{wall.P0 + free, wall.P1 - free}.ClosestPoint(point);
    Carry({});
}

void Goods::Hang(const geometry::Segment& wall, QVector2D point, QVector2D facing) {
    Restore(wall, {{}, {point.x(), point.y()}, _changeCount});
    const float side = QVector2D::dotProduct(facing - _place, Front());
    if (side < -0.02f) _changeCount = IsTurned() ? (IsMirrored() ? 4 : 0) : (IsMirrored() ? 1 : 2);
    Turn();
}

void Goods::Restore(const geometry::Segment& wall, const records::GoodsDM& saved) {
    const QVector2D along = wall.Direction();
    MoveAlong(wall, {float(saved.position.x), float(saved.position.y)});
    _wanted = _place;
    _angle = qRadiansToDegrees(std::atan2(along.y(), along.x()));
    // The angle is the same whichever way the wall runs.
    if (_angle > 90) _angle -= 180;
    if (_angle <= -90) _angle += 180;
    _changeCount = std::clamp(saved.change_count, 0, 4);
    Turn();
}

void Goods::Fit(float room) {
    constexpr float least = 0.1f;
    _share = IsInWall() ? std::clamp(room * 1000 / float(_data.width), least, 1.0f) : 1;
    Turn();
}

void Goods::ChangeRotate() {
    _changeCount = _changeCount % 4 + 1;
    Turn();
}

float Goods::Angle() const {
    return _angle + (IsTurned() ? 180 : 0);
}

QVector2D Goods::Front() const {
    const float angle = qDegreesToRadians(Angle());
    return {-std::sin(angle), std::cos(angle)};
}

void Goods::Turn() {
    auto node = static_cast<Node*>(Carrier());
    node->SetLocalEuler({0, 0, Angle()});
    node->SetLocalScale({IsMirrored() ? -_share : _share, 1, 1});
}

records::GoodsDM Goods::GetGoodsDM() const {
    const auto tidy = [](float metres) { return std::round(double(metres) * 1e4) / 1e4; };
    return {_data.name, {tidy(_place.x()), tidy(_place.y())}, _changeCount};
}

}  // namespace house
