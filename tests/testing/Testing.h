#pragma once
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QString>
#include <QVector2D>

#include "engine/core/FrameLoop.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"

// Texts in messages of failed checks.
inline void PrintTo(const QString& text, std::ostream* out) {
    *out << '"' << text.toStdString() << '"';
}

// Every test starts with empty preferences and an empty folder for its files, and with the clock standing still.
namespace testing_ui {

// The window of this test program, 1280 x 960 unless resized.
engine::Stage& TestStage();

// Steps frames until the condition holds; fails after so many seconds, which a busy machine may need.
bool Until(const std::function<bool()>& condition, double seconds = 30);
// Lets that much game time pass; what works beside the frames keeps up. What comes from a server does not: use Until.
void Pass(double seconds);

// A finger goes down and up in the middle of the item, through the window, as a person would press it.
void Tap(QQuickItem* item);
void Drag(QQuickItem* item, QPointF from, QPointF by, int steps = 8);  // in the item's own units
void Type(const QString& text);
// Several fingers go down at once, move by so much in four steps, and come up. Places are those of engine::Screen.
struct Finger {
    QVector2D from, by;
};
void Swipe(const std::vector<Finger>& fingers);

// Writes what is on the screen to out/pictures/NAME.png for a person to look at.
QImage Shot(const QString& name);
// The same once dialogs have opened and all pictures on it are there.
QImage Look(const QString& name);

// Requests and downloads end, as when the application is closed: the servers of a test go with it.
void HangUp();

// Error lines logged since the last call.
QStringList TakeLog();

}  // namespace testing_ui
