#pragma once
#include "engine/ui/Button.h"
#include "ui/ItemBase.h"

namespace house {

// A key that takes touches itself. Other buttons live on the mouse's events, which Qt makes of one finger at a time,
// and two thumbs type.
class Key : public engine::UIButton {
    Q_OBJECT
 public:
    explicit Key(QQuickItem* parent = nullptr) : UIButton(parent) { setAcceptTouchEvents(true); }

 private:
    void touchEvent(QTouchEvent* event) override;
    void touchUngrabEvent() override { SetPressed(false); }
};

// Asks for the length of a wall, in millimetres.
class TipBox_SizeConfirm : public ui::ItemBase {
    Q_OBJECT
 public:
    using ItemBase::ItemBase;
    using Confirm = std::function<void(int size)>;
    // The wall goes from `left` to `right` on the screen, and stays in sight.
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
    bool _isFirstInput = true;  // which replaces the proposed length
    Confirm _confirmCallback;
    std::function<void()> _cancelCallback;
};

}  // namespace house
