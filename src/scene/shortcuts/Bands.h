#pragma once
#include <QQuickItem>

#include "scene/core/HpBase.h"

namespace scene {

int BandsOf(records::HpType type);  // the number of bands that have a width

// Rows "Outer", "Middle" and "Inner" for the widths of a pattern's bands, below an item of a page: − and +, and the
// number, which can be typed where it is a field. The rows of bands that the pattern does not have are hidden.
void WireBands(QQuickItem* page, QStringView rows, std::function<HpBase*()> pattern, std::function<void()> changed);
void ShowBands(QQuickItem* page, QStringView rows, const records::HpData& data);

}  // namespace scene
