#pragma once
#include "patterns/SizeDrag.h"

namespace patterns {

// The frame round the selected pattern: its middle moves the pattern, its corners scale it, its sides change one
// measure. It lies in the room, so furniture hides it; handles keep their size in the room and are easy to hit from
// afar.
class HPSelected : public engine::Component {
    Q_OBJECT
 public:
    explicit HPSelected(Pattern& pattern);
    // Puts the frame round the pattern that is selected now, or removes it.
    static void Follow();
    static HPSelected* Current();
    // Ends the present drag and keeps it as a step of its own. Called before something else changes the patterns.
    static void LetGo();

    // One drag. Begin returns false when nothing of the frame lies under the finger.
    bool Begin(const engine::PointerEvent& event);
    void Drag(const engine::PointerEvent& event);
    void End();

 private:
    scene::Node* GetNode() const { return static_cast<scene::Node*>(Carrier()); }
    void Form();
    void SetArrowActive(bool active);
    QVector2D HandleAt(const engine::Camera& camera, QVector2D screen, QVector2D place) const;

    Pattern& _pattern;
    // -1, 0 and 1 for each axis tell where a handle stands.
    std::vector<std::pair<QVector2D, scene::Node*>> _handles;
    scene::Node *_band = nullptr, *_outline = nullptr;
    bool _hasHandles = false;

    std::unique_ptr<SizeDrag> _held;
};

// Makes drags on a selected pattern go to its frame.
void RegisterFrame();

}  // namespace patterns
