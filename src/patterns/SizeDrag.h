#pragma once
#include "engine/scene/Pointer.h"
#include "patterns/Pattern.h"

namespace patterns {

// One drag of a pattern, and one step of undo: a finger pulls a side or a corner while the opposite one stays, or moves
// the whole pattern. Sends scene::HpRefreshSize.
class SizeDrag {
 public:
    // `handle` says which part the finger holds: -1, 0 and 1 for each axis, null for the whole pattern. `place` is the
    // point in the room where it holds it.
    SizeDrag(Pattern& pattern, QVector2D handle, QVector3D place, const Grip& grip);
    ~SizeDrag();
    // Begins a drag by the pattern's own rim, without the frame that a selected pattern has. Null when the finger is
    // not on the pattern.
    static std::unique_ptr<SizeDrag> DragBegin(Pattern& pattern, const engine::PointerEvent& event);

    // The point on the plane of a node where the event's finger went down.
    static std::optional<QVector3D> Pressed(const engine::PointerEvent& event, const scene::Node& plane);

    // False when the pattern cannot have that size; then nothing has changed.
    bool OnDragChangeSize(const engine::PointerEvent& event);

 private:
    QPointer<Pattern> _pattern;
    QVector2D _handle;
    Grip _grip;
    Pattern::Edit _edit;
    QVector3D _place, _position;  // the places of the finger and of the pattern when the drag began
    QVector2D _size;
};

}  // namespace patterns
