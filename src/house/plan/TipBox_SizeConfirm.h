#pragma once
#include "ui/ItemBase.h"

namespace house {

// Asks for the length of a wall, in millimetres.
class TipBox_SizeConfirm : public ui::ItemBase {
    Q_OBJECT
 public:
    using Confirm = std::function<void(int size)>;
    // `left` and `right`: the ends of the wall on the screen. The box leaves the wall in sight.
    static TipBox_SizeConfirm* CreatTipbox(int defaultSize, Confirm confirm, std::function<void()> cancel,
                                           float left = 0, float right = 0);

 private:
    void OnCreate() override;
    void DegitalBtnOnClick(int digit);
    void Delete();
    void Answer();
    void Show(int size);
    void Close(const std::function<void()>& answer);

    int _size = 0;
    bool _isFirstInput = true;  // the first digit replaces the proposed length
    Confirm _confirmCallback;
    std::function<void()> _cancelCallback;
};

}  // namespace house
