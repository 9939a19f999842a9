#pragma once
#include <QQuickItem>

#include "patterns/Pattern.h"

namespace patterns {

int BandsOf(records::HpType type);  // that have a width

// Rows with − and + for the widths of the bands, outer, middle and inner one, below an item of a page.
void WireBands(QQuickItem* page, QStringView rows, std::function<Pattern*()> pattern, std::function<void()> changed);
void ShowBands(QQuickItem* page, QStringView rows, const records::HpData& data);

}  // namespace patterns
