#pragma once
#include <QObject>
#include <QTimer>
#include <functional>
#include <memory>
#include <vector>

class QAnimationDriver;

namespace engine {

class Component;
class TaskState;

// The one loop: components and tasks are stepped here, on the main thread, in a fixed order:
// start and update of components, tasks, late updates, tasks that wait for the end of the frame.
// It sleeps while nobody needs it, and until the next wait is over. Tests step it by hand, so that no test waits for
// real time.
class FrameLoop : public QObject {
    Q_OBJECT
 public:
    static FrameLoop& Instance();
    ~FrameLoop() override;

    double Time() const { return _time + Slept(); }  // in seconds
    double DeltaTime() const { return _delta; }      // of this frame
    quint64 FrameCount() const { return _frames; }

    void SetTargetFrameRate(int rate);

    // Manual mode: time passes only in Step. Animations of Qt Quick follow the same clock.
    void SetManual(bool manual);
    bool IsManual() const { return _manual; }
    void Step(double seconds = 1.0 / 60);
    // Steps until the condition holds; network and worker threads go on meanwhile. Returns false once `seconds` have
    // passed both in real time and in the time of the frames, which goes slower on a busy machine.
    bool StepUntil(const std::function<bool()>& condition, double seconds = 10);

    void Add(Component* component);
    void Remove(Component* component);

    enum class Wait { Frame, EndOfFrame, Seconds };
    void Suspend(Wait wait, double seconds, std::shared_ptr<TaskState> task);

    // Asks for a next frame. Code that needs many frames calls it in each of them.
    void Wake();

 private:
    FrameLoop();
    struct Waiting {
        Wait wait;
        double until;
        std::shared_ptr<TaskState> task;
    };
    void Tick();
    void Run();
    double Rest() const;
    double Slept() const;

    std::vector<Component*> _components;  // a removed component leaves a null until the frame ends
    std::vector<Waiting> _waiting;
    QTimer _timer;
    std::unique_ptr<QAnimationDriver> _driver;
    int _interval = 16;  // milliseconds from frame to frame
    double _rest = 0;    // seconds for which the loop sleeps now
    qint64 _last = -1;
    double _time = 0, _delta = 0;
    quint64 _frames = 0;
    bool _manual = false;
    bool _stepping = false;
    bool _woken = false;  // since the last frame began
};

}  // namespace engine
