#pragma once
#include "ai/AiInputView.h"

namespace ai {

// A stone on the walls of a room, like a sketch if there is one.
class AiAppclicationView : public AiInputView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace ai
