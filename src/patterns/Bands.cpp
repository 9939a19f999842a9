/*
 * Connects the − and + buttons of a page to the band widths of the pattern shown, and writes these
 * widths into the page's text fields. A table ties a row's name to the width it shows and to the
 * method that changes it, so wiring and showing go through the same rows.
 */
#include "patterns/Bands.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"

using records::HpData, records::HpType;

namespace patterns {

namespace {

constexpr int kStep = 10;  // millimetres

struct Band {
    const char* row;
    int HpData::*width;
    void (scene::HpBase::*input)(int);
};
constexpr Band kBands[] = {{"Outer", &HpData::outSquareWidth, &scene::HpBase::InputOutter},
                           {"Middle", &HpData::outSquareWidth2, &scene::HpBase::InputMiddle},
                           {"Inner", &HpData::outSquareWidth3, &scene::HpBase::InputInner}};

QString Path(QStringView rows, const Band& band, const char* control) {
    return QStringLiteral("%1/%2/%3").arg(rows, QLatin1String(band.row), QLatin1String(control));
}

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
        default:
            return 0;
    }
}

void WireBands(QQuickItem* page, QStringView rows, std::function<Pattern*()> pattern, std::function<void()> changed) {
    for (const Band& band : kBands) {
        for (const auto& [button, step] : {std::pair("Button_Min", -kStep), std::pair("Button_Add", kStep)}) {
            // The band may be captured by reference because the table is static. The pattern is
            // asked for at the click, since another one, or none, may be shown by then.
            engine::Child<engine::UIButton>(page, Path(rows, band, button))->SetOnClick([=, &band, step = step] {
                Pattern* shown = pattern();
                if (!shown) return;
                (shown->*band.input)(shown->Data().*band.width + step);
                changed();
            });
        }
    }
}

// Fills all three rows, whatever number BandsOf gives for the type.
void ShowBands(QQuickItem* page, QStringView rows, const HpData& data) {
    for (const Band& band : kBands) engine::SetText(page, Path(rows, band, "InputField"), QString::number(data.*band.width));
}

}  // namespace patterns
