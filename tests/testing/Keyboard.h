#pragma once
#include "engine/ui/Keyboard.h"
#include "testing/Testing.h"

namespace testing_ui {

// Checks that the user sees the field while writing in it, although a keyboard covers more than the lower half of the
// screen.
inline void ExpectInSightWhileWriting(QQuickItem* field) {
    const QQuickItem* canvas = TestStage().Canvas();
    const double free = canvas->height() * 0.45;
    Tap(field);
    engine::PretendKeyboard(canvas->height() - free);
    Pass(0.6);
    const QRectF place = field->mapRectToItem(canvas, field->boundingRect());
    EXPECT_TRUE(place.top() >= 0 && place.bottom() <= free)
        << field->objectName().toStdString() << " from " << place.top() << " to " << place.bottom() << ", " << free
        << " are free";
    engine::PretendKeyboard(-1);
    Pass(0.6);
}

}  // namespace testing_ui
