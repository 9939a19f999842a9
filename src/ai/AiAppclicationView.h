#pragma once
#include "ai/AiInputView.h"

namespace ai {

// Makes a picture of a stone on the walls of a room; a sketch can show how.
class AiAppclicationView : public AiInputView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace ai
