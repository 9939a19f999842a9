#pragma once
#include "engine/core/Inject.h"
#include "engine/core/Task.h"
#include "engine/scene/Node.h"
#include "engine/scene/Pointer.h"
#include "models/ProcessModel.h"
#include "records/PieceType.h"
#include "records/SceneProduct.h"
#include "records/TextrueProcessType.h"

namespace tools {

// A slab of a vein match in a scene: a flat mesh, in millimetres, of the part that is cut out of the slab. A finger
// moves the slab under its cut, a tap selects the piece. The pieces stand round their parent,
// IProcessModel::PiectTransParent:
//
//     Inject<PieceTypeChangeSignal2Cmd>()->Dispatch(PieceType::FOUR, slab);
//     Inject<PieceProcessSignal2Cmd>()->Dispatch(TextrueProcessType::LR);  // the selected one
class PieceMesh : public engine::PointerTarget {
    Q_OBJECT
 public:
    using PointerTarget::PointerTarget;
    engine::Node* GetNode() const { return static_cast<engine::Node*>(Carrier()); }
    void Init(const records::SceneProduct& product, QVector2D centre, bool transpose, bool three,
              records::TextrueProcessType type);
    void SetCut(int width, int height);
    void Transpose(records::TextrueProcessType type);  // tells the user when the turned slab is too small for the cut
    void Process(records::TextrueProcessType type);
    bool IsSelected() const { return _selected; }
    const engine::TexturePtr& MainTexture() const { return _mainTex; }

    void OnPointerClick(const engine::PointerEvent&) override;
    void OnBeginDrag(const engine::PointerEvent& event) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnCancelDrag(const engine::PointerEvent& event) override;

 private:
    QVector2D Local(const engine::PointerEvent& event) const;
    QSize Slab() const;
    void RefreshCut();
    void SetSelected(bool selected);
    engine::Task SelectedEffect();

    records::SceneProduct _data;
    engine::TexturePtr _mainTex;
    // _start: beginning of the cut, from the slab's lower left corner.
    QVector2D _centerPosition, _lastDragPostion, _start;
    QVector2D _startBefore;  // _start before the drag
    QSize _cut;
    bool _transpose = false, _threePiece = false, _selected = false;
    engine::Task _effect;
};

struct PieceTypeChangeSignal2Cmd : engine::Signal<records::PieceType, records::SceneProduct> {};
struct PieceProcessSignal2Cmd : engine::Signal<records::TextrueProcessType> {};

class PieceTypeExchangeCmd : public engine::Command {
    Q_OBJECT
    void Execute() override;
    engine::Inject<models::IProcessModel> _model;
};

class PieceProcessCmd : public engine::Command {
    Q_OBJECT
    void Execute() override;
    engine::Inject<models::IProcessModel> _model;
};

}  // namespace tools
