#pragma once
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QString>
#include <QVector2D>
#include <source_location>

#include "engine/core/FrameLoop.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"

// Prints texts in the messages of failed checks.
inline void PrintTo(const QString& text, std::ostream* out) {
    *out << '"' << text.toStdString() << '"';
}

// Every test starts with empty preferences and an empty folder for its files, and with the clock standing still.
namespace testing_ui {

// The window of this test program. Every test finds it 1280 x 960.
engine::Stage& TestStage();
void Resize(QSize size);

// Steps frames until the condition holds; fails after `seconds`, which a busy machine may need.
bool Until(const std::function<bool()>& condition, double seconds = 60);
// Lets this much game time pass; work on other threads keeps up with it, but answers of servers do not: use Until for
// these.
void Pass(double seconds);

// Holds up all work on other threads while it exists, as a slow device does: the user goes on before a list or a
// picture is there. Until must not wait for such work meanwhile.
//
//     {
//         const SlowWork slow;
//         Tap(menu);
//     }
class SlowWork {
 public:
    SlowWork();
    ~SlowWork();
    SlowWork(const SlowWork&) = delete;
};

// A finger on the window, which sends events as a tablet does: one in each frame, with all fingers that lie there.
class Fingertip {
 public:
    explicit Fingertip(QPointF at);  // in the window
    Fingertip(Fingertip&& other) noexcept : _id(std::exchange(other._id, -1)) {}
    ~Fingertip() { Up(); }
    void To(QPointF at, int steps = 8);
    void Up(std::optional<QPointF> at = {});
    // The system takes all fingers away, as for a call.
    static void Cancel();

 private:
    int _id;
};

// Lets the user see what is on the screen now: the next tap counts for that.
void See();
// Calls See, and then taps. No finger is steady.
void TapAt(QPointF window);
// In its middle. If the item is missing, the failure names the line of the caller; helpers that tap pass theirs on.
void Tap(QQuickItem* item, std::source_location line = std::source_location::current());
void Drag(QQuickItem* item, QPointF from, QPointF by, int steps = 8);  // in the item's own units
void Type(const QString& text);
// Several fingers go down at once, move by `by` in four steps, and come up. Places are those of engine::Screen.
struct Finger {
    QVector2D from, by;
};
void Swipe(const std::vector<Finger>& fingers);

// Writes what is on the screen to out/pictures/NAME.png for a person to look at.
QImage Shot(const QString& name);
// The same once dialogs have opened and all pictures on it are there.
QImage Look(const QString& name);

// Ends all requests and downloads, as when the application is closed, because the servers of a test go with it.
void HangUp();

// Error lines logged since the last call.
QStringList TakeLog();

}  // namespace testing_ui
