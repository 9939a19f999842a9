#pragma once
#include "engine/scene/Pointer.h"
#include "patterns/Pattern.h"

namespace patterns {

// One drag of a pattern, and one step of undo: a finger takes a side or a corner along while the opposite one stays, or
// it moves the whole. Tells scene::HpRefreshSize.
class SizeDrag {
 public:
    // `handle` says what the finger holds: -1, 0 and 1 for each axis, null for the whole; `place` where, in the room.
    SizeDrag(Pattern& pattern, QVector2D handle, QVector3D place, const Grip& grip);
    ~SizeDrag();
    // By the pattern's own rim instead of the frame that a selected one has. Null when the finger is not on the
    // pattern.
    static std::unique_ptr<SizeDrag> DragBegin(Pattern& pattern, const engine::PointerEvent& event);

    // Where the finger of that event went down on the plane of a node.
    static std::optional<QVector3D> Pressed(const engine::PointerEvent& event, const scene::Node& plane);

    // False when the pattern cannot have that size; then nothing has changed.
    bool OnDragChangeSize(const engine::PointerEvent& event);

 private:
    QPointer<Pattern> _pattern;
    QVector2D _handle;
    Grip _grip;
    Pattern::Edit _edit;
    QVector3D _place, _position;  // of the finger and of the pattern, when it began
    QVector2D _size;
};

}  // namespace patterns
