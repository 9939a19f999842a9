#pragma once
#include "engine/core/Signal.h"

namespace models {

struct DiyOpenSignal2Cmd : engine::Signal<QString> {};
inline const QString kHouseDesigner = QStringLiteral("1"), kPhotoOfRoom = QStringLiteral("2");  // the pages to open

}  // namespace models
