/*
 * Asks for two sizes in an overlay box and hands them to the callback given at its creation.
 * Confirm checks both fields and passes them on, and cancel runs the other callback. After either
 * button the box is destroyed, so it answers once.
 */
#include "house/plan/TipBox_InputSize.h"

#include "engine/core/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "ui/TipsBox.h"

using engine::Child, engine::UIButton;

namespace house {

TipBox_InputSize* TipBox_InputSize::CreatInputSize(Confirm confirm, std::function<void()> cancel) {
    auto box = engine::Templates::Create<TipBox_InputSize>(QStringLiteral("UI/Tipsbox/TipBox_InputSize"),
                                                           engine::Stage::Current()->Overlay());
    if (!box) return nullptr;
    box->_confirmCallback = std::move(confirm);
    box->_cancelCallback = std::move(cancel);
    return box;
}

void TipBox_InputSize::OnCreate() {
    Child<UIButton>(this, u"Content/Button_Enture")->SetOnClick([this] { Answer(); });
    Child<UIButton>(this, u"Content/Button_Cancel")->SetOnClick([this] {
        engine::Guard(this, "size", _cancelCallback);
        engine::Destroy(this);
    });
}

void TipBox_InputSize::Answer() {
    // Text that is not a whole number reads as 0 and is refused below.
    const int width = engine::GetText(this, u"Content/InputField_Width").toInt();
    const int height = engine::GetText(this, u"Content/InputField_Height").toInt();
    // Both sizes must be within the limits; 500 and 3000 themselves pass. A refused size closes
    // the box as well, and then neither callback runs.
    if (std::min(width, height) < 500 || std::max(width, height) > 3000)
        ui::TipsBox::CreatTipbox(QStringLiteral("尺寸不能小于500mm或者大于3000mm"));
    else
        engine::Guard(this, "size", [&] { _confirmCallback(width, height); });
    engine::Destroy(this);
}

}  // namespace house
