/*
 * Collects the mouse, touch and wheel events of the current stage and answers, frame by frame,
 * what fingers and buttons do. An event filter files each press under its finger or button,
 * stamped with the coming frame, and the functions at the end compare those stamps with the frame
 * that runs now. Touches, Pressed, WentDown and Wheel follow the stamps, while Acts, Rests and
 * IsAlone follow the events at once. They reach the presses through Listen, which starts afresh,
 * without the old presses, when the stage changes.
 */
#include "engine/scene/Pointer.h"

#include <QMouseEvent>
#include <QWheelEvent>

#include "engine/core/FrameLoop.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Stage.h"

namespace engine::Pointers {

namespace {

// Events count for the next frame; a press and a release in one frame are told one after the other.
quint64 Coming() {
    return FrameLoop::Instance().FrameCount() + 1;
}
quint64 Now() {
    return FrameLoop::Instance().FrameCount();
}

constexpr quint64 kRest = 1000;  // milliseconds

struct Press {
    QVector2D position, delta;
    quint64 began = 0, moved = 0, ended = 0;  // the frames in which Touches() tells of it
    bool overInterface = false, drags = false;
    quint64 since = 0;          // since when it has not left `from`, in milliseconds
    QVector2D from = position;  // where it has come to rest
    bool left = false, rests = false;
    bool Acts() const { return !ended && !rests; }
};

class Listener : public QObject {
 public:
    std::map<int, Press> touches;  // the left button of a mouse is one, too
    std::map<Qt::MouseButton, Press> buttons;
    QVector2D position, wheel;
    quint64 wheeled = 0;

    // Settles who merely rests before it looks for a drag, so a resting finger that once dragged
    // does not hand its mark to the new one. If the first went down at 5000 ms and another comes
    // at 6000, 5000 + 1000 <= 6000 holds and the first one rests; at 5999 it would still act.
    template <class Key>
    static void Down(std::map<Key, Press>& presses, Key key, QVector2D at, quint64 now) {
        bool drags = false;
        for (auto& [other, press] : presses) {
            if (press.Acts() && press.since + kRest <= now)
                press.rests = true, press.left = false, press.from = press.position;
            drags |= press.Acts() && press.drags;
        }
        presses[key] = {at, {}, Coming(), 0, 0, IsOverInterface(at), drags, now};
    }
    template <class Key>
    static void MoveTo(std::map<Key, Press>& presses, Key key, QVector2D at, quint64 now) {
        const auto it = presses.find(key);
        if (it == presses.end() || it->second.ended) return;
        Press& press = it->second;
        // Several moves may arrive before one frame: the first clears the delta of an earlier
        // frame, the others add to it.
        if (press.moved != Coming()) press.delta = {};
        // Each time it leaves `from`, that place and the clock start anew, which also ends a rest.
        if (Finger::HasLeft((at - press.from).toPointF()))
            press.from = at, press.since = now, press.left = true, press.rests = false;
        const auto acts = [](const auto& entry) { return entry.second.Acts(); };
        // Beside another acting finger the smallest move counts at once, without the tolerance
        // that a lone finger has.
        press.left |= press.Acts() && std::ranges::count_if(presses, acts) > 1;
        if (press.left) press.delta += at - press.position;
        press.position = at;
        press.moved = Coming();
    }
    // A tap within one frame must not lose its beginning. Pressed and released while frame 10 is
    // current, it gets began 11 and ended 12, so frame 11 tells of Began and frame 12 of Ended. A
    // press from an earlier frame ends in 11. A second call leaves the first end as it is.
    template <class Key>
    static void Up(std::map<Key, Press>& presses, Key key) {
        const auto it = presses.find(key);
        if (it != presses.end() && !it->second.ended) it->second.ended = Coming() + (it->second.began == Coming());
    }

    void OnMouse(const QMouseEvent& event, const QQuickItem* root) {
        // Fingers send touch events, too, and only those count.
        if (event.pointingDevice() && event.pointingDevice()->type() == QInputDevice::DeviceType::TouchScreen) return;
        position = Screen::FromItem(event.position(), root);
        switch (event.type()) {
            case QEvent::MouseButtonPress:
            // Qt sends this in place of the second press of a double click; without it that press
            // would be missed.
            case QEvent::MouseButtonDblClick:
                if (event.button() == Qt::LeftButton)
                    Down(touches, Touch::kMouse, position, event.timestamp());
                else
                    Down(buttons, event.button(), position, event.timestamp());
                break;
            case QEvent::MouseButtonRelease:
                if (event.button() == Qt::LeftButton)
                    Up(touches, Touch::kMouse);
                else
                    Up(buttons, event.button());
                break;
            default:
                for (auto& [button, press] : buttons) MoveTo(buttons, button, position, event.timestamp());
                MoveTo(touches, Touch::kMouse, position, event.timestamp());
        }
    }

    void OnTouch(const QTouchEvent& event, const QQuickItem* root) {
        for (const QEventPoint& point : event.points()) {
            const QVector2D at = Screen::FromItem(point.position(), root);
            position = at;
            if (point.state() == QEventPoint::Pressed)
                Down(touches, point.id(), at, event.timestamp());
            else if (point.state() == QEventPoint::Released)
                Up(touches, point.id());
            else if (point.state() == QEventPoint::Updated)
                MoveTo(touches, point.id(), at, event.timestamp());
        }
    }

    bool eventFilter(QObject* object, QEvent* event) override {
        const auto root = [object] { return static_cast<QQuickWindow*>(object)->contentItem(); };
        switch (event->type()) {
            case QEvent::MouseButtonPress:
            case QEvent::MouseButtonDblClick:
            case QEvent::MouseButtonRelease:
            case QEvent::MouseMove:
                OnMouse(*static_cast<QMouseEvent*>(event), root());
                break;
            case QEvent::TouchBegin:
            case QEvent::TouchUpdate:
            case QEvent::TouchEnd:
                OnTouch(*static_cast<QTouchEvent*>(event), root());
                break;
            case QEvent::TouchCancel:
            case QEvent::FocusOut:  // fingers that still lie there may leave without an event
                for (const auto& [id, touch] : touches) Up(touches, id);
                break;
            case QEvent::Wheel:
                // Adds up the notches that come before the next frame; Qt reports 120 for one
                // notch of a common wheel.
                if (wheeled != Coming()) wheel = {};
                wheel += QVector2D(static_cast<QWheelEvent*>(event)->angleDelta()) / 120;
                wheeled = Coming();
                break;
            default:
                return false;
        }
        // Runs only after an event of these kinds, so ended presses may stay in the maps for long;
        // hence Touches and Pressed test `ended` themselves.
        Forget(touches);
        Forget(buttons);
        FrameLoop::Instance().Wake();
        return false;
    }

 private:
    template <class Key>
    static void Forget(std::map<Key, Press>& presses) {
        std::erase_if(presses, [](const auto& entry) { return entry.second.ended && entry.second.ended < Now(); });
    }
};

// The listener belongs to the stage, or to the application while there is none, and dies with it.
// Do not keep the returned reference: after a change of stage it points to a deleted object.
Listener& Listen() {
    static QPointer<Stage> stage;
    static QPointer<Listener> listener;
    if (stage != Stage::Current() || !listener) {
        delete listener;
        stage = Stage::Current();
        listener = new Listener;
        listener->setParent(stage ? static_cast<QObject*>(stage) : QCoreApplication::instance());
        if (stage) stage->installEventFilter(listener);
    }
    return *listener;
}

}  // namespace

void Watch() {
    Listen();
}

std::vector<Touch> Touches() {
    std::vector<Touch> touches;
    for (const auto& [id, press] : Listen().touches) {
        // A finger that comes to rest drops out without an Ended, and may return as Moved without
        // a new Began.
        if (press.rests || press.began > Now() || (press.ended && press.ended < Now())) continue;
        const bool moved = press.moved == Now();
        // Began and Ended win over Moved, but the delta is still handed over in those frames.
        const Touch::Phase phase = press.began == Now()   ? Touch::Phase::Began
                                   : press.ended == Now() ? Touch::Phase::Ended
                                   : moved                ? Touch::Phase::Moved
                                                          : Touch::Phase::Stationary;
        touches.push_back(
            {id, phase, press.position, moved ? press.delta : QVector2D(), press.overInterface, press.drags});
    }
    return touches;
}

bool Acts(int finger) {
    const auto it = Listen().touches.find(finger);
    return it != Listen().touches.end() && it->second.Acts();
}

bool Rests(int finger) {
    const auto it = Listen().touches.find(finger);
    return it != Listen().touches.end() && it->second.rests;
}

bool IsAlone() {
    const auto lies = [](const auto& touch) { return touch.second.Acts() && !touch.second.overInterface; };
    return std::ranges::count_if(Listen().touches, lies) <= 1;
}

void Drag() {
    // Down passes the mark on to fingers that come while a marked one still acts.
    for (auto& [id, press] : Listen().touches) press.drags |= press.Acts();
}

QVector2D Position() {
    return Listen().position;
}

// Any finger counts as the left button.
template <class F>
static bool AnyPress(Qt::MouseButton button, F&& is) {
    const Listener& now = Listen();
    if (button == Qt::LeftButton)
        return std::any_of(now.touches.begin(), now.touches.end(), [&](const auto& t) { return is(t.second); });
    const auto it = now.buttons.find(button);
    return it != now.buttons.end() && is(it->second);
}

// Began 11 and ended 16 means held from frame 11 to 15; a tap with began 11 and ended 12 still
// shows once.
bool Pressed(Qt::MouseButton button) {
    return AnyPress(button,
                    [](const Press& press) { return press.began <= Now() && (!press.ended || press.ended > Now()); });
}

bool WentDown(Qt::MouseButton button) {
    return AnyPress(button, [](const Press& press) { return press.began == Now(); });
}

QVector2D Wheel() {
    return Listen().wheeled == Now() ? Listen().wheel : QVector2D();
}

bool IsOverInterface(QVector2D screen) {
    const Stage* stage = Stage::Current();
    return stage && Finger::Target(*stage, stage->Canvas()->mapToScene(Screen::ToItem(screen, stage->Canvas())));
}

}  // namespace engine::Pointers
