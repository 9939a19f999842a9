#pragma once
#include "ui/ItemBase.h"

namespace house {

// Asks for a width and a height, in millimetres.
class TipBox_InputSize : public ui::ItemBase {
    Q_OBJECT
 public:
    using Confirm = std::function<void(int width, int height)>;
    static TipBox_InputSize* CreatInputSize(Confirm confirm, std::function<void()> cancel);

 private:
    void OnCreate() override;
    void Answer();
    Confirm _confirmCallback;
    std::function<void()> _cancelCallback;
};

}  // namespace house
