/*
 * Connects and refreshes the rows in which a pattern's band widths are stepped or typed. One table
 * ties each row to the record field that holds its width and to the HpBase method that takes a new
 * one, so wiring and display walk the same entries. The handlers set up by WireBands ask for the
 * pattern anew at each event, hand it the width and then let the caller redraw; ShowBands fills
 * the rows from a record.
 */
#include "scene/shortcuts/Bands.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Input.h"
#include "models/Furniture.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"

using records::HpData, records::HpType;

namespace scene {

namespace {

constexpr int kStep = 10, kLeast = 20, kMost = 200;  // millimetres; the limits are those of typed widths

// The two member pointers let one loop serve all bands: `data.*width` reads the field,
// `(shown->*input)(mm)` sets it.
struct Band {
    const char* row;
    int HpData::*width;
    void (HpBase::*input)(int);

    // The band of a border has its width elsewhere in the record.
    int WidthOf(const HpData& data) const { return data.type == HpType::Two ? data.cornerWidth : data.*width; }
    // "OutSetting" with "Button_Add" gives "OutSetting/Outer/Button_Add" for the outer band. An
    // empty control leaves the path of the row itself, with a slash at its end.
    QString Path(QStringView rows, const char* control) const {
        return QStringLiteral("%1/%2/%3").arg(rows, QLatin1String(row), QLatin1String(control));
    }
};
// The order counts: ShowBands compares an entry's index with BandsOf, so a count of 2 shows Outer
// and Middle.
constexpr Band kBands[] = {{"Outer", &HpData::outSquareWidth, &HpBase::InputOutter},
                           {"Middle", &HpData::outSquareWidth2, &HpBase::InputMiddle},
                           {"Inner", &HpData::outSquareWidth3, &HpBase::InputInner}};

}  // namespace

int BandsOf(HpType type) {
    switch (type) {
        case HpType::Two:
        case HpType::Three:
            return 1;
        case HpType::Four:
            return 2;
        case HpType::Five:
            return 3;
        case HpType::Single:
        case HpType::One:
        case HpType::Six:
        case HpType::PinHua:
        case HpType::HuaPian:
            break;
    }
    return 0;
}

void WireBands(QQuickItem* page, QStringView rows, std::function<HpBase*()> pattern, std::function<void()> changed) {
    for (const Band& band : kBands) {
        // The pattern decides whether it takes the new width; the page then shows the one that it has.
        for (const auto& [button, step] : {std::pair("Button_Min", -kStep), std::pair("Button_Add", kStep)}) {
            // Holding `band` by reference is sound because kBands is static; the page and both
            // callbacks are copied, since the handler outlives this call.
            engine::Child<engine::UIButton>(page, band.Path(rows, button))->SetOnClick([=, &band, step = step] {
                HpBase* shown = pattern();
                if (!shown) return;
                (shown->*band.input)(band.WidthOf(shown->Data()) + step);
                changed();
            });
        }
        auto field = engine::OptionalChild<engine::UIInput>(page, band.Path(rows, "InputField"));
        if (!field) continue;
        field->SetOnEndEidt([=, &band](const QString& text) {
            HpBase* shown = pattern();
            if (!shown) return;
            bool isNumber = false;
            // Text that is empty or no number gives 0 and leaves isNumber false.
            const int width = text.toInt(&isNumber);
            // This width came from the buttons, which may go beyond those limits.
            if (width == band.WidthOf(shown->Data())) return changed();
            const bool isFree = util::AppConst::InScene && models::Furniture::IsOfZone(SceneMgr::Instance().Scene());
            // Outside a furniture zone 20 and 200 are still taken, 19 and 201 are not.
            const bool isTaken = isNumber && (isFree || (width >= kLeast && width <= kMost));
            if (isTaken) (shown->*band.input)(width);
            // Also runs after a refusal, so that the caller can put the stored width back in place
            // of the typed text.
            changed();
            if (isNumber && !isTaken)
                ui::TipsBox::CreatTipbox(QStringLiteral("输入尺寸不得大于200mm或小于20mm"), QStringLiteral("提示"));
        });
    }
}

void ShowBands(QQuickItem* page, QStringView rows, const HpData& data) {
    const int count = BandsOf(data.type);
    engine::Child(page, rows)->setVisible(count > 0);
    for (const Band& band : kBands) {
        engine::Child(page, band.Path(rows, ""))->setVisible(&band - kBands < count);
        engine::SetText(page, band.Path(rows, "InputField"), QString::number(band.WidthOf(data)));
    }
}

}  // namespace scene
