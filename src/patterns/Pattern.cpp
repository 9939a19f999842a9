#include "patterns/Pattern.h"

#include "engine/core/FrameLoop.h"
#include "engine/scene/Ray.h"
#include "patterns/Placing.h"
#include "patterns/Shapes.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"

using records::BoardType, records::HpData, records::HpInfo, records::HpType, records::SchemeType;
using scene::OperateType, scene::ReviseMesh, scene::SceneMgr, scene::UndoRedoMgr;

namespace patterns {

namespace {

constexpr float kAbove = 0.005f, kPile = 0.3f;  // metres from one pattern to the next above it; of a whole pile
constexpr double kPause = 0.6;  // seconds after which a slider begins a new step

auto Record(const HpData& d) {
    return std::tuple(d.width, d.height, d.cornerWidth, d.outSquareWidth, d.outSquareWidth2, d.outSquareWidth3, d.schemeType,
                      d.customizeId);
}

}  // namespace

class Pattern::RecordCmd : public scene::ICmd {
 public:
    RecordCmd(Pattern* pattern, HpData data, QVector3D position)
        : _pattern(pattern), _before{std::move(data), position} { Take(); }
    void UnDo() override { Put(_before); }
    void ReDo() override { Put(_after); }
    bool IsValid() override { return _pattern; }
    // Goes on with the same gesture.
    bool Join(const Pattern* pattern) {
        const bool isSame = _pattern == pattern && _after.data.schemeType == pattern->Data().schemeType;
        if (!isSame || engine::FrameLoop::Instance().RealTime() - _time > kPause) return false;
        Take();
        return true;
    }

 private:
    struct State {
        HpData data;
        QVector3D position;
    };
    void Take() {
        _after = {_pattern->Data(), _pattern->GetNode()->Position()};
        _time = engine::FrameLoop::Instance().RealTime();
    }
    void Put(const State& state) {
        _time = 0;
        if (!_pattern) return;
        _pattern->GetNode()->SetPosition(state.position);
        _pattern->Change(state.data);
    }
    QPointer<Pattern> _pattern;
    State _before, _after;
    double _time = 0;
};

Pattern::Edit::Edit(Pattern& pattern)
    : _pattern(&pattern), _data(pattern.Data()), _position(pattern.GetNode()->Position()) {}

Pattern::Edit::~Edit() {
    if (!_pattern || !_pattern->IsPresent()) return;
    if (Record(_data) == Record(_pattern->Data()) && _position == _pattern->GetNode()->Position()) return;
    const auto last = std::dynamic_pointer_cast<RecordCmd>(UndoRedoMgr::Instance().Last());
    if (!last || !last->Join(_pattern))
        UndoRedoMgr::Instance().PutCommand(std::make_shared<RecordCmd>(_pattern, _data, _position));
}

Pattern::Pattern(scene::Node* node, const HpInfo& info) : HpBase(node), _saved(info.dict) {
    _data = info.hpData;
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
    // The record goes on changing.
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
        ui::TipsBox::CreatTipbox(QStringLiteral("修改产品，请选中后点击下方的“编辑”按钮"), {}, [] {}, [] {});
        return;
    }
    if (!SceneMgr::Instance().LayBoard(piece, product)) return;
    TellTutorial();
    auto& tools = SceneMgr::Instance()._operateSystem;
    const OperateType tool = tools.Current();
    if (tool != OperateType::Selected && tool != OperateType::HpRotate) tools.Change2Selected(this, &piece);
}

void Pattern::SetCenterStretch(SchemeType scheme) {
    if (!_centerMesh) return;
    const UndoRedoMgr::Step step;
    {
        const Edit edit(*this);
        _data->schemeType = scheme;
    }
    records::ApplyBoard board = _centerMesh->Board();
    board._schemeType = scheme;
    // One whole slab lies straight.
    const float degree = scheme == SchemeType::StretchAll ? 0 : _centerMesh->CurrMeshInfo().rotateDegree;
    _centerMesh->ChangeBoard(board, degree);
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
    const Edit edit(*this);
    Drag(GetNode()->Position(), width, height);
}

void Pattern::Turn(float degrees) {
    HpBase::Turn(degrees);
    TakeLight();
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
    const std::vector<Shape> shapes = ShapesOf(*_data);
    if (!_centerMesh || _centerMesh->Board().id.isEmpty() || shapes.empty()) return;
    const UndoRedoMgr::Step step;
    SetCenterStretch(adapt ? SchemeType::StretchAll : SchemeType::Tiling);
    const records::ApplyBoard& board = _centerMesh->Board();
    const QSizeF rim = QSizeF(_data->width, _data->height) - shapes[0].outer.size();
    if (adapt && board.width > 0 && board.height > 0)
        SetSize(float(board.width + rim.width()), float(board.height + rim.height()));
}

void Pattern::ExchangeHp(HpType kind) {
    HpInfo info = HPInfo();
    info.hpData->type = kind;
    info.hpData->cornerWidth = info.hpData->outSquareWidth;
    if (ShapesOf(*info.hpData).empty()) return;
    const UndoRedoMgr::Step step;
    Delete();
    if (HpBase* other = GenerateHpByInfo(info)) other->Put();
}

void Pattern::ToppingHp() {
    const QVector3D front = GetNode()->Forward();
    const auto height = [&](const Pattern* p) { return QVector3D::dotProduct(p->GetNode()->Position(), front); };
    const auto reach = [](const Pattern* p) { return QVector2D(p->_data->width, p->_data->height).length() / 2000; };
    std::vector<Pattern*> pile;
    for (const auto& other : SceneMgr::Instance()._hpList) {
        auto pattern = dynamic_cast<Pattern*>(other.data());
        if (!pattern || pattern == this || QVector3D::dotProduct(pattern->GetNode()->Forward(), front) < 0.99f) continue;
        const float away = (pattern->GetNode()->Position() - GetNode()->Position()).length();
        if (away < reach(this) + reach(pattern) && std::abs(height(pattern) - height(this)) < kPile) pile.push_back(pattern);
    }
    std::stable_sort(pile.begin(), pile.end(), [&](const Pattern* a, const Pattern* b) { return height(a) < height(b); });
    pile.push_back(this);
    float place = height(*std::min_element(pile.begin(), pile.end(), [&](auto a, auto b) { return height(a) < height(b); }));
    const UndoRedoMgr::Step step;
    for (Pattern* pattern : pile) {
        const Edit edit(*pattern);
        pattern->GetNode()->SetPosition(pattern->GetNode()->Position() + front * (place - height(pattern)));
        place += kAbove;
    }
}

void Pattern::SetEdit(const HpInfo& edited) {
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
    const UndoRedoMgr::Step step;
    {
        const Edit edit(*this);
        HpData data = *_data;
        data.processId = products.dataId;
        data.caseId = products.caseId;
        data.customizeId = products.product._id;
        data.width = made.hpData->width;
        data.height = made.hpData->height;
        Change(data);
    }
    Lay(made.dict);
}

void Pattern::Lay(const QMap<QString, records::MeshInfo>& pieces) {
    for (ReviseMesh* piece : Pieces()) {
        auto other = pieces.find(NameOf(*piece));
        // The corners of a border stand for its strips, too.
        if (other == pieces.end() && _data->type == HpType::Two) other = pieces.find(QStringLiteral("WaveGuide"));
        if (other != pieces.end() && other->board.id != piece->Board().id) piece->ChangeBoard(other->board);
    }
}

// The floor that it lies on stays the same while nothing else lies below.
void Pattern::TakeLight() {
    if (!GetNode()->GetScene()) return;
    const auto isFloor = [](const scene::Node* node) {
        const auto surface = engine::GetComponent<ReviseMesh>(node);
        return surface && !surface->IsPiece();
    };
    const QVector3D front = GetNode()->Forward();
    if (const auto below = engine::Raycast({GetNode()->Position() + front * 0.05f, -front}, {.accept = isFloor}))
        _surface = below->node;
    if (!_surface) return;
    for (const ReviseMesh* piece : Pieces()) engine::TakeLight(piece->GetNode(), _surface);
}

}  // namespace patterns
