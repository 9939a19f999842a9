#include "house/plan/DrawHouseMgr.h"

#include <QPainter>

#include "engine/ui/Stage.h"
#include "house/plan/Snapping.h"
#include "house/plan/TipBox_SizeConfirm.h"

using engine::Line, engine::Node, engine::PointerEvent;
using records::GoodsDM, records::HouseDM;
using scene::SceneMgr;

namespace house {

namespace {

constexpr float kFar = 1000;                         // metres
constexpr float kCursor = 104 / 2, kFingertip = 32;  // units of the screen
const QColor kTeal(0x00, 0xB4, 0xB4);

engine::TexturePtr CursorPicture() {
    QImage image(256, 256, QImage::Format_RGBA8888);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    QColor wash = kTeal;
    wash.setAlpha(45);
    painter.setPen(QPen(kTeal, 9));
    painter.setBrush(wash);
    painter.drawEllipse(QRectF(6, 6, 244, 244));
    painter.setPen(Qt::NoPen);
    painter.setBrush(kTeal);
    painter.drawEllipse(QRectF(104, 104, 48, 48));
    painter.end();
    return std::make_shared<engine::Texture>(image, QStringLiteral("cursor"));
}

Node* Square(const QString& name, Node* plan, Level level, float half) {
    Node* node = FlatNode(name, plan, level);
    Flat flat;
    flat.Add({}, {half, 0}, {0, half});
    node->SetMesh(flat.Take());
    Catch(node);
    return node;
}

// Draws a grid with a metre between the lines.
void AddGrid(Node* plan) {
    constexpr int lines = 100;
    std::vector<QVector3D> points;
    for (int i = -lines; i <= lines; ++i) {
        for (const float end : {-1.0f, 1.0f}) points.push_back({float(i), end * lines, 0});
        for (const float end : {-1.0f, 1.0f}) points.push_back({end * lines, float(i), 0});
    }
    FlatLine(QStringLiteral("Grid"), plan, Level::Grid, 1.5f, QColor(0xE1, 0xDD, 0xD6))
        ->SetPoints(std::move(points), Line::Kind::Pairs);
}

}  // namespace

// The cursor. Pressing it begins a wall; dragging it moves the end of the wall.
class DrawHouseMgr::DrawLocation : public engine::PointerTarget {
 public:
    DrawLocation(Node* plan, DrawHouseMgr& editor)
        : PointerTarget(Square(QStringLiteral("DrawLocation"), plan, Level::Cursor, kCursor)), _editor(editor) {
        SetPicture(GetNode(), CursorPicture());
        GetNode()->SetActive(false);
    }
    Node* GetNode() const { return static_cast<Node*>(Carrier()); }
    void Show(QVector2D point) {
        GetNode()->SetLocalPosition({point, Depth(Level::Cursor)});
        GetNode()->SetActive(true);
    }
    QVector2D Place() const { return GetNode()->LocalPosition().toVector2D(); }

 private:
    void OnPointerDown(const PointerEvent&) override {
        _before = Place();
        _editor.DrawStart(_before);
    }
    void OnDrag(const PointerEvent& event) override { _editor.DrawingWall2(_editor._camera->PointAt(event.position)); }
    void OnPointerUp(const PointerEvent&) override {
        if (_editor._end == _editor._lastCorner) _editor.DrawStop();  // the cursor was only tapped
    }
    void OnEndDrag(const PointerEvent&) override { _editor.AskForLength(); }
    void OnCancelDrag(const PointerEvent&) override {
        if (!_editor._lastCorner) return;  // another finger ended the drawing, and hid the cursor
        _editor.DrawStop();
        Show(_before);
    }
    DrawHouseMgr& _editor;
    QVector2D _before;  // position when the finger came down
};

static QPointer<DrawHouseMgr> g_instance;

DrawHouseMgr* DrawHouseMgr::Instance() {
    return g_instance;
}

DrawHouseMgr::DrawHouseMgr(Node* plan)
    : PointerTarget(plan),
      _camera(new CameraDHMgr(plan)),
      _drawing(_house, plan),
      _drawingWall(plan),
      _goods(_house, *_camera, plan),
      _undoRedo([this](const std::optional<HouseDM>& data, const std::vector<GoodsDM>& items) {
          _house.OnHouseLoad(data);
          _goods.CreateAllGoods(items);
          if (data && !_camera->Sees(_house.GetHouseAAB2(HouseMgr::WallWidth)))
              _camera->CenterToBuildingCenter(_house.GetHouseAAB2(kWithRulers));
          return _goods.DropLooseGoods();
      }),
      _canvas(Square(QStringLiteral("Canvas"), plan, Level::Wall, kFar)),
      _cue(FlatLine(QStringLiteral("CueLine"), plan, Level::Drawing, 1.5f, QColor(0, 255, 0))),
      _cursor(new DrawLocation(plan, *this)) {
    g_instance = this;
    _canvas->SetVisible(false);
    Square(QStringLiteral("Ground"), plan, Level::Grid, kFar)->SetVisible(false);  // receives taps beside the house
    AddGrid(plan);
    _camera->CanMoveDrawCanvas = [this] { return !CanDraw(); };
    connect(&_house, &HouseMgr::changed, this, [this] { _drawing.Create2DObjects(_camera->Unit()); });
    connect(&_goods, &GoodsMgr::tapped, this, &DrawHouseMgr::OnItemTapped);
    connect(_camera, &CameraDHMgr::zoomed, this, [this] { RefreshUnit(); });
    connect(engine::Stage::Current()->Canvas(), &QQuickItem::heightChanged, this, [this] { RefreshUnit(); });
    RefreshUnit();
}

// Keeps texts and the cursor at the same size on the screen, whatever the zoom.
void DrawHouseMgr::RefreshUnit() {
    const float unit = _camera->Unit();
    _cursor->GetNode()->SetLocalScale({unit, unit, 1});
    if (!_overlook) _drawing.DrawStaffGauge(unit);
}

void DrawHouseMgr::SetOperate(OperateEN operate) {
    _operate = operate;
    _canvas->SetActive(CanDraw());
    if (!CanDraw()) HideCursor();
}

// A threshold is covered by its door, so that a tap there selects the threshold: there is no other place to touch it.
// Furniture can be turned or moved away instead.
void DrawHouseMgr::OnItemTapped(Goods* item, QVector2D screen) {
    if (CanDraw()) return ShowCursor(screen);
    const auto below = SceneMgr::Touched(screen);
    const auto pattern = below ? engine::ComponentAbove<scene::HpBase>(below->node) : nullptr;
    if (!pattern || !item->IsInWall() || !item->Covers(*pattern)) return _goods.ChangeRotate(item);
    SceneMgr::Instance()._operateSystem.Change2Selected(pattern, engine::GetComponent<scene::ReviseMesh>(below->node));
}

void DrawHouseMgr::HideCursor() {
    DrawStop();
    _cursor->GetNode()->SetActive(false);
}

void DrawHouseMgr::ShowCursor(QVector2D screen) {
    if (CanDraw() && !_lastCorner) _cursor->Show(_camera->PointAt(screen));
}

float DrawHouseMgr::Reach() const {
    return std::max(kReach, kFingertip * _camera->Unit());
}

void DrawHouseMgr::DrawStart(QVector2D point) {
    if (!_lastCorner) _lastCorner = _end = CalcualteAttachCorner(_house, point, Reach());
}

void DrawHouseMgr::DrawingWall2(QVector2D point) {
    if (!_lastCorner) return;
    _end = EndOfWall(_house, *_lastCorner, point, Reach());
    RefreshCue(_end);
    _drawingWall.SetDrawingWall(*_lastCorner, _end, _camera->Unit());
    _cursor->Show(_end);
}

// Shows a line through the first corner that is level with the end of the wall.
void DrawHouseMgr::RefreshCue(QVector2D end) {
    std::vector<QVector3D> points;
    for (const CornerPtr& corner : _house.CornerList()) {
        const bool isAbove = corner->Point.x() == end.x(), isBeside = corner->Point.y() == end.y();
        if (isAbove) points.insert(points.end(), {{end.x(), end.y() - kFar, 0}, {end.x(), end.y() + kFar, 0}});
        if (isBeside) points.insert(points.end(), {{end.x() - kFar, end.y(), 0}, {end.x() + kFar, end.y(), 0}});
        if (isAbove || isBeside) break;
    }
    _cue->SetPoints(std::move(points), Line::Kind::Pairs);
}

void DrawHouseMgr::AskForLength() {
    _cue->SetPoints({});
    if (!_lastCorner) return;
    _drawingWall.ClearRule();
    const int length = int(std::lround(_lastCorner->distanceToPoint(_end) * 1000));
    const auto confirm = [editor = QPointer(this)](int size) {
        if (editor) editor->Confirm(size);
    };
    const auto cancel = [editor = QPointer(this), start = *_lastCorner] {
        if (!editor) return;
        editor->DrawStop();
        editor->_cursor->Show(start);
    };
    const auto across = [this](QVector2D point) { return _camera->ToScreen(point).x(); };
    const auto [left, right] = std::minmax({across(*_lastCorner), across(_end)});
    TipBox_SizeConfirm::CreatTipbox(length, confirm, cancel, left, right);
}

void DrawHouseMgr::Confirm(int size) {
    if (!_lastCorner) return;
    const QVector2D start = *_lastCorner, target = start + (_end - start).normalized() * (float(size) / 1000);
    const QVector2D end = MeetWalls(_house, start, target).value_or(target);
    const QVector2D place = AddWall(start, end) ? end : start;  // the user may try again from there
    DrawStop();
    _cursor->Show(place);
    _camera->BringIntoSight(place);
}

bool DrawHouseMgr::AddWall(QVector2D start, QVector2D end) {
    if (end == start) return false;
    const auto before = _house.GetDrawHouseModel();
    const size_t walls = _house.WallList().size();
    const CornerPtr from = _house.GetCorner(start), to = _house.GetCorner(end);
    _house.GetWall(from, to);
    _house.CalculateAndRenderRoom({from->Point, to->Point});
    if (_house.WallList().size() == walls) return false;
    _goods.HangAgain(_undoRedo.PutCommand({before, _house.GetDrawHouseModel(), {}}));
    return true;
}

void DrawHouseMgr::DrawStop() {
    _lastCorner.reset();
    _drawingWall.Hide();
    _cue->SetPoints({});
}

void DrawHouseMgr::Open(const std::optional<HouseDM>& plan, const std::vector<GoodsDM>& goods) {
    HideCursor();
    _house.OnHouseLoad(plan);
    _goods.Clear();
    _goods.CreateAllGoods(goods);
    _undoRedo.Clear();
    _camera->CenterToBuildingCenter(_house.GetHouseAAB2(kWithRulers));
    if (!plan && CanDraw()) _cursor->Show({});
}

Node* DrawHouseMgr::Overlook() {
    constexpr float edge = 0.3f, large = 1.5f;  // texts are larger: the picture may be looked at on a phone
    const auto all = [this](float rulers) { return _goods.With(_house.GetHouseAAB2(rulers + edge), edge); };
    const float reach = _drawing.DrawStaffGauge(large * CameraDHMgr::Unit(all(HouseMgr::Rulers)));
    _overlook = _camera->Overlook(all(HouseMgr::Rulers + reach));
    connect(_overlook, &QObject::destroyed, this, [this] { RefreshUnit(); });
    return _overlook;
}

void DrawHouseMgr::Reset() {
    SetOperate(OperateEN::Drag);
    const auto before = _house.GetDrawHouseModel();
    _house.Clear();
    const auto lost = _goods.DropLooseGoods();
    _goods.Clear();
    if (before) _undoRedo.PutCommand({before, {}, lost, SceneMgr::Instance().designName});
}

}  // namespace house
