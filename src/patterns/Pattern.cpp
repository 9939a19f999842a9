#include "patterns/Pattern.h"

#include "engine/core/FrameLoop.h"
#include "engine/scene/Ray.h"
#include "patterns/HPSelected.h"
#include "patterns/Placing.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/Standing.h"
#include "ui/TipsBox.h"

using records::BoardType, records::HpData, records::HpInfo, records::HpType, records::SchemeType;
using scene::OperateType, scene::ReviseMesh, scene::SceneMgr, scene::UndoRedoMgr;

namespace patterns {

namespace {

constexpr float kAbove = 0.005f;  // metres from one pattern to the next above it
constexpr float kHair = 0.001f;   // metres of tolerance: slabs that lie side by side do not overlap
constexpr double kPause = 0.6;    // seconds after which a slider begins a new step

auto Record(const HpData& d) {
    return std::tuple(d.width, d.height, d.cornerWidth, d.outSquareWidth, d.outSquareWidth2, d.outSquareWidth3,
                      d.schemeType, d.boardType, d.customizeId);
}

float Height(const Pattern& pattern, const Pattern& on) {
    return QVector3D::dotProduct(pattern.GetNode()->Position(), on.GetNode()->Forward());
}

// The box round a pattern in the plane of another one.
QRectF BoxIn(const Pattern& pattern, const Pattern& plane) {
    const QVector2D half = QVector2D(pattern.Data().width, pattern.Data().height) / 2000 - QVector2D(kHair, kHair);
    QPolygonF corners;
    for (const QVector2D side : {QVector2D(-1, -1), {-1, 1}, {1, -1}, {1, 1}})
        corners << plane.GetNode()->ToLocal(pattern.GetNode()->ToWorld(QVector3D(half * side))).toPointF();
    return corners.boundingRect();
}

bool Overlap(const Pattern& one, const Pattern& other) {
    const auto meet = [](const Pattern& a, const Pattern& b) { return BoxIn(a, b).intersects(BoxIn(b, b)); };
    return meet(one, other) && meet(other, one);
}

}  // namespace

// The state of a pattern, and the places of all patterns, because one that comes to the top moves those above it.
struct Pattern::State {
    explicit State(const Pattern& pattern) : data(pattern.Data()), turn(pattern.GetNode()->Rotation()) {
        for (const auto& other : SceneMgr::Instance()._hpList) {
            if (auto placed = dynamic_cast<Pattern*>(other.data()))
                places.emplace_back(placed, placed->GetNode()->Position());
        }
    }
    bool operator==(const State& other) const {
        return Record(data) == Record(other.data) && turn == other.turn && places == other.places;
    }
    HpData data;
    QQuaternion turn;
    std::vector<std::pair<QPointer<Pattern>, QVector3D>> places;
};

class Pattern::RecordCmd : public scene::ICmd {
 public:
    RecordCmd(Pattern* pattern, State before) : _pattern(pattern), _before(std::move(before)), _after(*pattern) {}
    void UnDo() override { Put(_before); }
    void ReDo() override { Put(_after); }
    bool IsValid() override { return _pattern; }
    // Adds a change to this step if it belongs to the same gesture. Each turn is a step of its own.
    bool Join(const Pattern* pattern) {
        const State now(*pattern);
        const bool isSame =
            _pattern == pattern && _after.data.schemeType == now.data.schemeType && _before.turn == now.turn;
        if (!isSame || engine::FrameLoop::Instance().Time() - _time > kPause) return false;
        _after = now;
        _time = engine::FrameLoop::Instance().Time();
        return true;
    }

 private:
    void Put(const State& state) {
        _time = 0;
        if (!_pattern) return;
        for (const auto& [pattern, place] : state.places) {
            if (pattern) pattern->GetNode()->SetPosition(place);
        }
        _pattern->GetNode()->SetRotation(state.turn);
        _pattern->Change(state.data);
    }
    QPointer<Pattern> _pattern;
    State _before, _after;
    double _time = engine::FrameLoop::Instance().Time();
};

Pattern::Edit::Edit(Pattern& pattern) : _pattern(&pattern), _before(std::make_unique<State>(pattern)) {
    HPSelected::LetGo();
    _carried = pattern.Carried();
}

void Pattern::Edit::Rise() {
    if (!_pattern) return;
    const auto isOn = [](const Pattern& one, const Pattern& other) {
        return BoxIn(other, other).contains(BoxIn(one, other));
    };
    auto above = _carried;
    const HpType type = _pattern->_data->type;
    const bool isBorder = type >= HpType::Two && type <= HpType::Six;  // all kinds that have bands
    for (Pattern* other : _pattern->Pile()) {
        if (isBorder && isOn(*other, *_pattern) && !isOn(*_pattern, *other)) above.push_back(other);
    }
    _pattern->Rise(above);
}

void Pattern::Edit::TakeBack() {
    RecordCmd(_pattern, *_before).UnDo();
}

Pattern::Edit::~Edit() {
    if (!_pattern || !_pattern->IsPresent() || *_before == State(*_pattern)) return;
    const auto last = std::dynamic_pointer_cast<RecordCmd>(UndoRedoMgr::Instance().Unfinished());
    if (!last || !last->Join(_pattern))
        UndoRedoMgr::Instance().PutCommand(std::make_shared<RecordCmd>(_pattern, *_before));
}

Pattern::Pattern(scene::Node* node, const HpInfo& info) : HpBase(node), _saved(info.dict) {
    _data = info.hpData;
    _ground = node->Position() - node->Forward() * scene::kBefore;  // a guess until TakeLight finds the surface below
}

bool Pattern::IsMade() const {
    switch (_data->boardType) {
        case BoardType::MOSAIC:
            return true;
        case BoardType::WAVE_GUIDE_CS:
            return _data->type == HpType::Two && !_data->processId.isEmpty();
        default:
            return _data->type == HpType::Six;
    }
}

HpInfo Pattern::HPInfo() const {
    // Copies the record, because the pattern's own goes on changing.
    HpInfo info{std::make_shared<HpData>(*_data), GetNode()->Position(), GetNode()->Rotation().toEulerAngles(), _saved};
    QSet<QString> told;
    for (const ReviseMesh* piece : Pieces()) {
        const QString name = NameOf(*piece);
        if (!told.contains(name)) info.dict[name] = piece->CurrMeshInfo();
        told.insert(name);
    }
    return info;
}

void Pattern::ApplyProduct(ReviseMesh& piece, const records::SceneProduct& product) {
    if (IsMade()) {
        ui::TipsBox::CreatTipbox(
            QStringLiteral("修改产品，请选中后点击“编辑”按钮"), {}, [] {}, [] {});
        return;
    }
    HPSelected::LetGo();
    // A single slab becomes as large as the new one, unless the user has given it another size.
    const bool isPlain = _data->type == HpType::Single && HasOwnSize();
    const auto adapt = [&, isWhole = _data->schemeType == SchemeType::StretchAll] {
        if (!product._isSlab) {
            if (isPlain && isWhole) Fit(SchemeType::StretchAll);
            return;
        }
        const HpData slab = *PatternOf(product)->hpData;
        {
            const Edit edit(*this);
            _data->boardType = slab.boardType;
        }
        // A painting or vein match that is laid as a whole comes in its own size, as on a bare wall.
        const bool isPicture = slab.schemeType == SchemeType::StretchAll;
        isPlain || isPicture ? Fit(slab.schemeType) : SetCenterStretch(slab.schemeType);
    };
    if (!SceneMgr::Instance().LayBoard(piece, product, adapt)) return;
    auto& tools = SceneMgr::Instance()._operateSystem;
    const OperateType tool = tools.Current();
    if (tool != OperateType::Selected && tool != OperateType::HpRotate) tools.Change2Selected(this, &piece);
}

void Pattern::Put() {
    HPSelected::LetGo();
    HpBase::Put();
}

void Pattern::SetCenterStretch(SchemeType scheme) {
    if (!_centerMesh) return;
    records::ApplyBoard board = _centerMesh->Board();
    board._schemeType = scheme;
    // One whole slab lies straight.
    const float degree = scheme == SchemeType::StretchAll ? 0 : _centerMesh->CurrMeshInfo().rotateDegree;
    HPSelected::LetGo();
    const UndoRedoMgr::Step step;
    _centerMesh->ChangeBoard(board, degree);
}

void Pattern::SetScheme(SchemeType scheme) {
    const Edit edit(*this);
    _data->schemeType = scheme;
}

bool Pattern::Change(const HpData& data) {
    const HpData before = std::exchange(*_data, data);
    if (Form()) {
        TakeLight();
        Q_EMIT formed();
        return true;
    }
    *_data = before;
    return false;
}

void Pattern::SetSize(float width, float height) {
    Edit edit(*this);
    std::vector<int> changed;
    if (width != _data->width) changed.push_back(0);
    if (height != _data->height) changed.push_back(1);
    const auto within = [&](float part) {
        HpInfo sized{std::make_shared<HpData>(*_data), GetNode()->Position(), GetNode()->Rotation().toEulerAngles()};
        sized.hpData->width = part < 1 ? std::round(width * part) : width;
        sized.hpData->height = part < 1 ? std::round(height * part) : height;
        if (HangsAlone()) scene::KeepOnWall(sized, changed);
        return sized;
    };
    HpInfo sized = within(1);
    // When both sides change and the wall is too small for them, they keep their proportion.
    const float part = std::min(sized.hpData->width / width, sized.hpData->height / height);
    if (changed.size() == 2 && part < 1) sized = within(part);
    if (Drag(sized.position, sized.hpData->width, sized.hpData->height)) edit.Rise();
}

void Pattern::Turn(float degrees) {
    Edit edit(*this);
    HpBase::Turn(degrees);
    TakeLight();
    edit.Rise();
}

bool Pattern::Drag(QVector3D position, float width, float height) {
    HpData data = *_data;
    data.width = width;
    data.height = height;
    const QVector3D before = GetNode()->Position();
    GetNode()->SetPosition(position);
    if (width == _data->width && height == _data->height) {
        TakeLight();
        return true;
    }
    if (Change(data)) return true;
    GetNode()->SetPosition(before);
    return false;
}

void Pattern::InputOutter(int width) {
    SetBand(_data->type == HpType::Two ? &HpData::cornerWidth : &HpData::outSquareWidth, width);
}

void Pattern::SetBand(int HpData::*band, int width) {
    if (width <= 0) return;
    const Edit edit(*this);
    HpData data = *_data;
    data.*band = width;
    if (_data->type == HpType::Two) data.outSquareWidth = width;
    Change(data);
}

void Pattern::AdaptHp(bool adapt) {
    if (!_centerMesh || _centerMesh->Board().id.isEmpty() || ShapesOf(*_data).empty()) return;
    adapt ? Fit(SchemeType::StretchAll) : SetCenterStretch(SchemeType::Tiling);
}

// The pattern's record with the size that the board on its centre needs; a single slab stays within its wall.
HpInfo Pattern::Fitted(SchemeType scheme) const {
    HpInfo fitted = HPInfo();
    HpData& data = *fitted.hpData;
    data.schemeType = scheme;
    fitted.dict[NameOf(*_centerMesh)].boardDisplacement = {};
    const records::ApplyBoard& board = _centerMesh->Board();
    if (board.width <= 0 || board.height <= 0) return fitted;
    const QSizeF rim = QSizeF(data.width, data.height) - ShapesOf(data).at(0).outer.size();
    data.width = float(board.width + rim.width());
    data.height = float(board.height + rim.height());
    if (HangsAlone()) scene::KeepOnWall(fitted);
    return fitted;
}

void Pattern::Fit(SchemeType scheme) {
    HPSelected::LetGo();
    const HpInfo fitted = Fitted(scheme);
    const UndoRedoMgr::Step step;
    SetCenterStretch(fitted.hpData->schemeType);
    {
        Edit edit(*this);
        if (Drag(fitted.position, fitted.hpData->width, fitted.hpData->height)) edit.Rise();
    }
    const QVector3D moved = fitted.dict[NameOf(*_centerMesh)].boardDisplacement;
    if (!moved.isNull()) _centerMesh->Change([&] { _centerMesh->MoveTo(moved); });
}

// Whether the pattern has the size of its board, not one that the user gave it.
bool Pattern::HasOwnSize() const {
    const records::ApplyBoard& board = _centerMesh->Board();
    const QSizeF size(_data->width, _data->height);
    if (size == QSizeF(board.width, board.height)) return true;
    const HpInfo cut = Fitted(_data->schemeType);  // the size to which the wall cuts it off
    return _data->schemeType == SchemeType::Tiling && size == QSizeF(cut.hpData->width, cut.hpData->height);
}

void Pattern::ExchangeHp(HpType kind) {
    HPSelected::LetGo();
    HpInfo info = HPInfo();
    HpData& data = *info.hpData;
    data.type = kind;
    data.cornerWidth = data.outSquareWidth;
    if (ShapesOf(data).empty()) {  // a small pattern gets narrower bands
        const int most = int(std::min(data.width, data.height) / 8);
        for (const auto band :
             {&HpData::cornerWidth, &HpData::outSquareWidth, &HpData::outSquareWidth2, &HpData::outSquareWidth3})
            data.*band = std::min(data.*band, most);
    }
    const UndoRedoMgr::Step step;
    const auto carried = Carried();
    Delete();
    auto other = static_cast<Pattern*>(GenerateHpByInfo(info));
    if (!other) return;
    other->Put();
    const Edit edit(*other);
    other->Rise(carried);
}

void Pattern::ToppingHp() {
    const Edit edit(*this);
    Rise({});
}

std::vector<Pattern*> Pattern::Pile() const {
    std::vector<Pattern*> pile;
    const QVector3D front = GetNode()->Forward();
    for (const auto& other : SceneMgr::Instance()._hpList) {
        auto pattern = dynamic_cast<Pattern*>(other.data());
        if (!pattern || pattern == this || QVector3D::dotProduct(pattern->GetNode()->Forward(), front) < 0.99f)
            continue;
        if (std::abs(QVector3D::dotProduct(pattern->_ground - _ground, front)) < kAbove) pile.push_back(pattern);
    }
    std::stable_sort(pile.begin(), pile.end(), [&](auto a, auto b) { return Height(*a, *this) < Height(*b, *this); });
    return pile;
}

std::vector<QPointer<Pattern>> Pattern::Carried() const {
    std::vector<QPointer<Pattern>> carried;
    for (Pattern* other : Pile()) {
        if (Height(*other, *this) > Height(*this, *this) && BoxIn(*this, *this).contains(BoxIn(*other, *this)))
            carried.push_back(other);
    }
    return carried;
}

void Pattern::Rise(const std::vector<QPointer<Pattern>>& carried) {
    std::vector<Pattern*> pile = Pile();
    const auto above = std::stable_partition(pile.begin(), pile.end(), [&](Pattern* pattern) {
        return std::find(carried.begin(), carried.end(), pattern) == carried.end();
    });
    pile.insert(above, this);
    // Each pattern lies as low as those below it allow.
    for (auto pattern = pile.begin(); pattern != pile.end(); ++pattern) {
        const QVector3D front = GetNode()->Forward();
        float place = QVector3D::dotProduct((*pattern)->_ground, front) + scene::kBefore;
        for (auto below = pile.begin(); below != pattern; ++below) {
            if (Overlap(**pattern, **below)) place = std::max(place, Height(**below, *this) + kAbove);
        }
        const float way = place - Height(**pattern, *this);
        if (std::abs(way) > kHair / 10)
            (*pattern)->GetNode()->SetPosition((*pattern)->GetNode()->Position() + front * way);
    }
}

void Pattern::SetEdit(const HpInfo& edited) {
    HPSelected::LetGo();
    const UndoRedoMgr::Step step;
    {
        const Edit edit(*this);
        HpData data = *_data;
        for (const auto band : {&HpData::outSquareWidth, &HpData::outSquareWidth2, &HpData::outSquareWidth3})
            data.*band = (*edited.hpData).*band;
        Change(data);
    }
    Lay(edited.dict);
}

void Pattern::SetProducts(const records::ModelProducts& products) {
    const HpInfo made = PatternOf(products, _data->boardType);
    HPSelected::LetGo();
    const UndoRedoMgr::Step step;
    {
        Edit edit(*this);
        HpData data = *_data;
        data.processId = products.dataId;
        data.caseId = products.caseId;
        data.customizeId = products.product._id;
        data.width = made.hpData->width;
        data.height = made.hpData->height;
        const bool isSized = data.width != _data->width || data.height != _data->height;
        if (Change(data) && isSized) edit.Rise();
    }
    Lay(made.dict);
}

void Pattern::Lay(const QMap<QString, records::MeshInfo>& pieces) {
    for (ReviseMesh* piece : Pieces()) {
        auto other = pieces.find(NameOf(*piece));
        // The strips of a border take the board of its corners.
        if (other == pieces.end() && _data->type == HpType::Two && piece != _centerMesh)
            other = pieces.find(QStringLiteral("WaveGuide"));
        if (other != pieces.end() && other->board.id != piece->Board().id) piece->ChangeBoard(other->board);
    }
}

// Takes the light of the surface below; where there is none, of the one that it lay on last.
void Pattern::TakeLight() {
    if (!GetNode()->GetScene()) return;
    const auto isFloor = [](const scene::Node* node) {
        const auto surface = engine::GetComponent<ReviseMesh>(node);
        return surface && !surface->IsPiece();
    };
    const QVector3D front = GetNode()->Forward();
    if (const auto below = engine::Raycast({GetNode()->Position() + front * 0.05f, -front}, {.accept = isFloor}))
        _surface = below->node, _ground = below->point;
    else if (QVector3D::dotProduct(_up, front) < 0.99f)  // comes from the plan of a house, and lies under a wall
        _ground = GetNode()->Position() - front * scene::kBefore;
    _up = front;
    if (!_surface) return;
    for (const ReviseMesh* piece : Pieces()) engine::TakeLight(piece->GetNode(), _surface);
}

}  // namespace patterns
