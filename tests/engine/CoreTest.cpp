/*
 * Checks coroutine tasks, values that arrive later, broadcast events, and a context that binds
 * signals to commands and views to mediators. Their common rule is that work belongs to an object
 * and ends with it, and that an exception in it is logged instead of reaching the caller. The
 * tests note the order of calls in a string list and move time on with Pass(); TakeLog() collects
 * what was reported.
 */
#include <QtTest/QTest>

#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "engine/core/Object.h"
#include "engine/core/Tween.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

class Worker : public QObject {
 public:
    QStringList* log;
    explicit Worker(QStringList* l) : log(l) {}
    // Marks the three stretches of a task: the first runs inside the call itself, the second a
    // frame later, the third after the wait.
    Task Run(QString name, double wait) {
        log->append(name + " a");
        co_await NextFrame{};
        log->append(name + " b");
        co_await Seconds{wait};
        log->append(name + " c");
    }
    Task Outer() {
        co_await Run("inner", 0.1);
        log->append("outer");
    }
    Task After(Task other) {
        co_await other;
        log->append("after");
    }
    Task Throws() {
        co_await NextFrame{};
        throw std::runtime_error("broken");
    }
    Task Suicide() {
        co_await NextFrame{};
        // Only a task that went on without its owner would reach the append below.
        Destroy(this);
        co_await NextFrame{};
        log->append("must not come here");
    }
    Task Awaits(Async<int> value) {
        const int v = co_await value;
        log->append(QString::number(v));
    }
};

}  // namespace

TEST(Tasks, RunInTheOrderTheyWereStartedAndEndWithTheirOwner) {
    QStringList log;
    auto a = new Worker(&log);
    Worker b(&log);
    a->Run("1", 0);
    b.Run("2", 1);
    EXPECT_EQ(log, QStringList({"1 a", "2 a"}));
    Pass(0.05);
    EXPECT_EQ(log, QStringList({"1 a", "2 a", "1 b", "2 b", "1 c"}));
    const Task late = a->Run("3", 0);
    delete a;
    EXPECT_FALSE(late.Running());
    log.clear();
    Pass(1.1);
    EXPECT_EQ(log, QStringList({"2 c"}));

    // A task that waits for another one of the same object does not go on when that one ends with the object.
    log.clear();
    auto c = new Worker(&log);
    c->After(c->Run("first", 1));
    delete c;
    EXPECT_EQ(log, QStringList({"first a"}));
}

TEST(Tasks, WaitForEachOtherAndForValues) {
    QStringList log;
    Worker w(&log);
    w.Outer();
    Pass(0.3);
    EXPECT_EQ(log.last(), "outer");
    Async<int> value;
    w.Awaits(value);
    // Awaits() took the value as a copy, yet it hears of the 7: copies share one result. No frame
    // passes in between, so the task goes on inside Finish(), and the 8 comes too late.
    value.Finish(7);
    value.Finish(8);
    EXPECT_EQ(log.last(), "7");
}

TEST(Tasks, AnErrorOrADestroyedOwnerEndsOnlyThatTask) {
    QStringList log;
    Worker w(&log);
    const Task broken = w.Throws();
    (new Worker(&log))->Suicide();
    w.Run("ok", 0);
    Pass(0.1);
    EXPECT_FALSE(broken.Running());
    EXPECT_EQ(log, QStringList({"ok a", "ok b", "ok c"}));
    EXPECT_EQ(TakeLog().size(), 1);
}

// Runs on the real clock, because the test is about just that.
TEST(Tasks, LetTheLoopSleepWhileTheyWait) {
    FrameLoop& loop = FrameLoop::Instance();
    loop.SetManual(false);
    QObject owner;
    int calls = 0;
    Repeat(&owner, 0.1, 0.1, [&] { ++calls; });
    const quint64 frames = loop.FrameCount();
    EXPECT_TRUE(QTest::qWaitFor([&] { return calls == 2; }));
    // At 60 frames a second the two calls, 0.2 s in all, would span about twelve frames; fewer
    // than six show that the loop rested in between.
    EXPECT_LT(loop.FrameCount() - frames, 6u);
    // A movement that begins during the sleep has its full time.
    std::vector<double> steps;
    Tween(&owner, 0.08, 0, 1, [&](double value) { steps.push_back(value); });
    EXPECT_TRUE(QTest::qWaitFor([&] { return steps.back() == 1; }));
    // Counted from before the sleep, the 0.08 s would be over at once and leave only a step or
    // two.
    EXPECT_GT(steps.size(), 3u);
    loop.SetManual(true);
}

TEST(Tasks, ResultsGoOnlyToThoseWhoAreStillThere) {
    auto gone = new QObject;
    QObject broken, sound;
    QStringList log;
    Async<int> value;
    value.Then(gone, [&](int) { log << "gone"; });
    value.Then(&broken, [&](int) { throw std::runtime_error("broken"); });
    value.Then(&sound, [&](int n) { log << QString::number(n); });
    Destroy(gone);
    // The destroyed receiver is skipped without a frame in between, and the exception of the
    // second does not keep the value from the third.
    value.Finish(7);
    EXPECT_EQ(log, QStringList("7"));
    EXPECT_EQ(TakeLog(), QStringList("QObject: result: broken"));
}

TEST(Events, ReachTheirListenersAlthoughSomeLeaveDuringTheCall) {
    QObject a, b;
    auto c = new QObject;
    QStringList log;
    constexpr Event<int, QString> kEvent{"key"};
    Events::Add(kEvent, &a, [&](int n, QString text) {
        log << "a" + QString::number(n) + text;
        Destroy(c);
        // The listener removes itself and destroys the next in line while the broadcast runs, so
        // the call must survive changes to its own list: c is passed over, b still has its turn.
        Events::Remove(kEvent, &a);
    });
    Events::Add(kEvent, c, [&](int, QString) { log << "c"; });
    Events::Add(kEvent, &b, [&](int, QString) {
        log << "b";
        throw std::runtime_error("broken");
    });
    Events::Broadcast(kEvent, 1, "x");
    EXPECT_EQ(log, QStringList({"a1x", "b"}));
    Events::Broadcast(kEvent, 2, "x");
    EXPECT_EQ(log, QStringList({"a1x", "b", "b"}));
    EXPECT_EQ(TakeLog().size(), 2);
}

namespace {

struct IModel {
    virtual ~IModel() = default;
    int count = 0;
};
struct Model : IModel {};
struct GoSignal : Signal<int> {};
struct DoneSignal : Signal<QString> {};

class First : public Command {
    void Execute() override {
        _model->count += Arg<int>();
        // Retain() keeps the command open past the end of Execute(), and the sequence waits for
        // it; Wait() has to close it with Release() or Fail().
        Retain();
        Wait();
    }
    Task Wait() {
        co_await Seconds{0.5};
        _done->Dispatch("first");
        if (Arg<int>() < 0)
            Fail();
        else
            Release();
    }
    Inject<IModel> _model;
    Inject<DoneSignal> _done;
};
class Second : public Command {
    void Execute() override {
        _done->Dispatch("second");
        // An exception counts as a failure: it ends the sequence under Stop, while GoOn runs Third
        // all the same.
        throw std::runtime_error("broken");
    }
    Inject<DoneSignal> _done;
};
class Third : public Command {
    void Execute() override { _done->Dispatch("third"); }
    Inject<DoneSignal> _done;
};

}  // namespace

TEST(Context, RunsTheCommandsOfASequenceOneAfterAnother) {
    for (const bool stop : {false, true}) {
        Context context;
        context.BindSingleton<IModel, Model>();
        context.BindSequence<GoSignal, First, Second, Third>(stop ? Context::OnFailure::Stop
                                                                  : Context::OnFailure::GoOn);
        QStringList log;
        QObject listener;
        Inject<DoneSignal> done;
        done->AddListener(&listener, [&](QString text) { log << text; });
        Inject<GoSignal> go;
        go->Dispatch(3);
        EXPECT_EQ(log, QStringList());
        Pass(0.6);
        EXPECT_EQ(log, stop ? QStringList({"first", "second"}) : QStringList({"first", "second", "third"}));
        // Each turn of the loop builds a new Context and with it a new model, so the count is 0 +
        // 3.
        EXPECT_EQ(Inject<IModel>()->count, 3);
        log.clear();
        go->Dispatch(-1);
        Pass(0.6);
        // With -1 First fails after it has reported, so Stop leaves one entry and GoOn three.
        EXPECT_EQ(log.size(), stop ? 1 : 3);
    }
}

namespace {
struct ForgottenSignal2Cmd : Signal<> {};
}  // namespace

TEST(Context, TellsOfCommandsThatNobodyWouldMiss) {
    Context context;
    TakeLog();
    context.BindCommands<GoSignal, Second>();
    EXPECT_EQ(TakeLog(), QStringList());
    context.BindCommands<GoSignal, Third>();
    // A second binding to the same signal is reported. So is a dispatched signal that has no
    // command, once for its two calls, but not a DoneSignal that nobody hears.
    EXPECT_EQ(TakeLog().size(), 1);
    for (int i = 0; i < 2; ++i) Inject<ForgottenSignal2Cmd>()->Dispatch();
    EXPECT_EQ(TakeLog().join("").count("ForgottenSignal2Cmd"), 1);
    Inject<DoneSignal>()->Dispatch("heard by no page");
    EXPECT_EQ(TakeLog(), QStringList());
}

namespace {
// Q_OBJECT in a .cpp file needs the .moc file included at the end of it.
class View : public QQuickItem {
    Q_OBJECT
};
class ViewMediator : public MediatorOf<View> {
    void OnRegister() override {
        View()->setObjectName("registered");
        _go->AddListener(this, [](int n) { heard = n; });
    }
    void OnRemove() override { removed++; }
    Inject<GoSignal> _go;

 public:
    // Static, because the test reads them after the mediator has gone with its view.
    static inline int heard = 0, removed = 0;
};
}  // namespace

TEST(Context, AMediatorLivesAsLongAsItsView) {
    Context context;
    context.BindView<View, ViewMediator>();
    auto view = new View;
    context.Mediate(view);
    EXPECT_EQ(view->objectName(), "registered");
    Inject<GoSignal>()->Dispatch(1);
    delete view;
    Inject<GoSignal>()->Dispatch(2);
    EXPECT_EQ(ViewMediator::heard, 1);
    EXPECT_EQ(ViewMediator::removed, 1);
}

#include "CoreTest.moc"
