#pragma once
#include <QColor>

#include "records/BoardType.h"

namespace records {

// How granite is shown; one for the whole application.
struct GraniteSettingData {
    enum crossColor { crossColorLight = 0, crossColorDark = 1 };  // kept in saved designs

    crossColor crossLineColor = crossColorDark;
    QColor lightColor{248, 247, 240}, darkColor{50, 50, 50};
    SchemeType scheme = SchemeType::CrossStitch;

    // The colour of painted joints.
    QColor GetCrossColor() const { return ColourOf(crossLineColor); }
    QColor ColourOf(crossColor line) const { return line == crossColorLight ? lightColor : darkColor; }

    static GraniteSettingData& Instance() {
        static GraniteSettingData data;
        return data;
    }
};

}  // namespace records
