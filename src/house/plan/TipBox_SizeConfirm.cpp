/*
 * A number pad for one length in millimetres, opened with a proposed value. The keys change the
 * size and its display together, through Show. Confirm checks the limits and cancel does not, and
 * both leave through Close, which runs the chosen callback and then destroys the box.
 */
#include "house/plan/TipBox_SizeConfirm.h"

#include "engine/core/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "ui/TipsBox.h"

using engine::Child, engine::UIButton;

namespace house {

namespace {
constexpr int kShortest = 210, kLongest = 20000, kMost = 9'999'999;  // millimetres; the display holds kMost
}

TipBox_SizeConfirm* TipBox_SizeConfirm::CreatTipbox(int defaultSize, Confirm confirm, std::function<void()> cancel,
                                                    float left, float right) {
    auto box = engine::Templates::Create<TipBox_SizeConfirm>(QStringLiteral("UI/Tipsbox/TipBox_SizeConfirm"),
                                                             engine::Stage::Current()->Overlay());
    if (!box) return nullptr;
    box->_confirmCallback = std::move(confirm);
    box->_cancelCallback = std::move(cancel);
    constexpr float covered = 560;  // width that the keys cover
    // The keys go to the left only if the given range reaches into the part they cover on the
    // right and leaves that much room on the left.
    box->setProperty("atLeft", right > engine::Stage::kWidth - covered && left > covered);
    box->Show(defaultSize);
    return box;
}

void TipBox_SizeConfirm::OnCreate() {
    for (int digit = 0; digit < 10; ++digit) {
        Child<UIButton>(this, QStringLiteral("Content/Panel/%1").arg(digit))->SetOnClick([=, this] {
            DegitalBtnOnClick(digit);
        });
    }
    Child<UIButton>(this, u"Content/Panel/Button_Delete")->SetOnClick([this] { Delete(); });
    Child<UIButton>(this, u"Content/Panel/Button_Confirm")->SetOnClick([this] { Answer(); });
    Child<UIButton>(this, u"MaskButton")->SetOnClick([this] { Close(_cancelCallback); });
}

void TipBox_SizeConfirm::Show(int size) {
    _size = size;
    engine::SetText(this, u"Content/Title/Text", QStringLiteral("%1 mm").arg(size));
}

void TipBox_SizeConfirm::DegitalBtnOnClick(int digit) {
    // The first key replaces the proposed value, and later ones append: 3600, then keys 4 and 2,
    // gives 4 and 42. A digit that would exceed kMost is ignored.
    const qint64 size = (std::exchange(_isFirstInput, false) ? 0 : qint64(_size) * 10) + digit;
    if (size <= kMost) Show(int(size));
}

void TipBox_SizeConfirm::Delete() {
    // The first press clears the whole proposal; later ones drop the last digit, so 425 becomes
    // 42.
    Show(std::exchange(_isFirstInput, false) ? 0 : _size / 10);
}

void TipBox_SizeConfirm::Answer() {
    if (_size < kShortest || _size > kLongest) {
        ui::TipsBox::CreatTipbox(QStringLiteral("尺寸不能小于210mm或者大于 20000mm"));
        // The box stays open with the refused size, so that it can be corrected.
        return;
    }
    Close([this] { _confirmCallback(_size); });
}

void TipBox_SizeConfirm::Close(const std::function<void()>& answer) {
    // The answer must run first, as it may be a member of this box or read the size from it.
    engine::Guard(this, "length", answer);
    engine::Destroy(this);
}

}  // namespace house
