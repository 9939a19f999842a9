#include "testing/Testing.h"

#include <qpa/qwindowsysteminterface.h>
#include <QDir>
#include <QGuiApplication>
#include <QMutex>
#include <QTemporaryDir>
#include <QtTest/QTest>

#include "engine/core/Worker.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace testing_ui {

namespace {

QStringList g_log, g_details, g_templateErrors;
QMutex g_logLock;  // workers log, too
QPointer<Stage> g_stage;
QtMessageHandler g_handler = nullptr;

std::mutex g_work;  // workers that are held up wait for it
int g_holders = 0;
// With STONE_LATE, workers do what was started only once in as many frames, and the test goes on meanwhile, as people
// do on a slow device.
const int kLate = qEnvironmentVariableIntValue("STONE_LATE");
std::optional<SlowWork> g_late;
int g_frame = 0;

void HoldWork() {
    g_frame = 0;
    if (kLate > 0) g_late.emplace();
}

// Lets the workers do all that was started, so that a list is there when its time has passed on a busy machine, too.
void LetWork() {
    if (g_late && ++g_frame < kLate) return;
    g_late.reset();
    if (g_holders > 0) return;
    AwaitWorkers();
    HoldWork();
}

class Fresh : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        _folder = std::make_unique<QTemporaryDir>();
        Device::Override(QStringLiteral("persistentPath"), _folder->path());
        Device::Override(QStringLiteral("cachePath"), QString(_folder->path() + QStringLiteral("/cache")));
        Device::Override(QStringLiteral("albumPath"), QString(_folder->path() + QStringLiteral("/album")));
        TakeLog();
        if (g_stage) Resize({1280, 960});
        if (!qEnvironmentVariableIsSet("STONE_THUMB")) return;
        _thumb.emplace(QPointF(3, TestStage().height() / 2));  // somebody holds the device by it
        Pass(1.1);
    }
    void OnTestEnd(const testing::TestInfo& test) override {
        _thumb.reset();
        g_late.reset();
        HangUp();
        Preferences::Flush();  // while its folder is there
        const QMutexLocker lock(&g_logLock);
        for (const QString& error : std::exchange(g_templateErrors, {})) ADD_FAILURE() << error.toStdString();
        const QStringList details = std::exchange(g_details, {});
        if (test.result()->Failed()) std::cout << details.join(u'\n').toStdString() << std::endl;
    }
    // Prints the failures once more at the end, where one looks first.
    void OnTestPartResult(const testing::TestPartResult& result) override {
        if (result.failed()) _failures << result;
    }
    void OnTestProgramEnd(const testing::UnitTest&) override { std::cout << _failures.str() << std::flush; }

    std::ostringstream _failures;
    std::unique_ptr<QTemporaryDir> _folder;
    std::optional<Fingertip> _thumb;
};

}  // namespace

SlowWork::SlowWork() {
    if (++g_holders > 1) return;
    g_work.lock();
    for (int i = 0; i < 4; ++i)  // as many as there are workers
        detail::StartWorker([] { const std::lock_guard pass(g_work); }, std::numeric_limits<int>::max());
}

SlowWork::~SlowWork() {
    if (--g_holders == 0) g_work.unlock();
}

Stage& TestStage() {
    if (!g_stage) {
        g_stage = new Stage;
        g_stage->show();
        if (!QTest::qWaitForWindowExposed(g_stage)) ADD_FAILURE() << "the window does not open: is there a display?";
    }
    return *g_stage;
}

void Resize(QSize size) {
    if (TestStage().size() == size) return;
    TestStage().resize(size);
    // On a busy machine, pictures still have the old size for a few frames.
    const auto isThere = [size] {
        return TestStage().contentItem()->size().toSize() == size && TestStage().Capture().size() == size;
    };
    if (!Until(isThere)) ADD_FAILURE() << "no such size";
    Pass(0.1);
}

bool Until(const std::function<bool()>& condition, double seconds) {
    g_late.reset();
    const bool holds = FrameLoop::Instance().StepUntil(condition, seconds);
    HoldWork();
    return holds;
}

void Pass(double seconds) {
    for (double t = 0; t < seconds; t += 1.0 / 60) {
        LetWork();
        FrameLoop::Instance().Step();
    }
}

// The fingers that lie on the window now.
static std::map<int, QWindowSystemInterface::TouchPoint> g_fingers;

static QPointingDevice* TouchScreen() {
    static QPointingDevice* const screen = QTest::createTouchDevice();
    return screen;
}
// The time that events carry is that of the frames: flicks go by it.
static ulong Now() {
    return ulong(1 + FrameLoop::Instance().Time() * 1000);
}
static void Put(int finger, QEventPoint::State state, QPointF at) {
    auto& point = g_fingers[finger];
    point.id = finger;
    point.state = state;
    point.pressure = 1;
    point.area = QRectF(TestStage().mapToGlobal(at) - QPointF(4, 4), QSizeF(8, 8));
}
static void Send() {
    QList<QWindowSystemInterface::TouchPoint> points;
    for (const auto& [id, point] : g_fingers) points << point;
    std::erase_if(g_fingers, [](const auto& finger) { return finger.second.state == QEventPoint::Released; });
    for (auto& [id, point] : g_fingers) point.state = QEventPoint::Stationary;
    QWindowSystemInterface::handleTouchEvent<QWindowSystemInterface::SynchronousDelivery>(&TestStage(), Now(),
                                                                                          TouchScreen(), points);
    Pass(1.0 / 60);
}

Fingertip::Fingertip(QPointF at) {
    static int last = 0;
    Put(_id = ++last, QEventPoint::Pressed, at);
    Send();
}

void Fingertip::To(QPointF at, int steps) {
    const auto point = g_fingers.find(_id);
    if (point == g_fingers.end()) return;
    const QPointF from = TestStage().mapFromGlobal(point->second.area.center());
    for (int i = 1; i <= steps; ++i) {
        Put(_id, QEventPoint::Updated, from + (at - from) * i / steps);
        Send();
    }
}

void Fingertip::Up(std::optional<QPointF> at) {
    const auto point = g_fingers.find(_id);
    if (point == g_fingers.end()) return;
    if (at) Put(_id, QEventPoint::Released, *at);
    point->second.state = QEventPoint::Released;
    Send();
}

void Fingertip::Cancel() {
    g_fingers.clear();
    QWindowSystemInterface::handleTouchCancelEvent<QWindowSystemInterface::SynchronousDelivery>(&TestStage(), Now(),
                                                                                                TouchScreen());
    Pass(1.0 / 60);
}

// Gives items that have just opened their places. They would get them with the next picture, which a busy machine may
// not have drawn yet.
static void LayOut() {
    for (const QQuickItem* layer : {TestStage().Canvas(), TestStage().Overlay()}) {
        const auto found = layer->findChildren<QQuickItem*>();
        const std::vector<QPointer<QQuickItem>> items(found.rbegin(), found.rend());  // the inner ones first
        for (const auto& item : items)
            if (item) item->ensurePolished();
    }
}

void See() {
    Pass(1.0 / 60);
    LayOut();
    TestStage().findChild<engine::Finger*>()->Look();
    while (engine::Finger::IsSurprised()) Pass(1.0 / 60);
}

static void Touch(QPointF at) {
    Fingertip(at).To(at + QPointF(3, -2), 1);
}

void TapAt(QPointF window) {
    See();
    Touch(window);
}

void Tap(QQuickItem* item, std::source_location line) {
    if (!item) {
        ADD_FAILURE_AT(line.file_name(), int(line.line())) << "the item to tap is missing";
        return;
    }
    const QPointer<QQuickItem> alive = item;
    See();
    if (!alive) {
        ADD_FAILURE_AT(line.file_name(), int(line.line())) << "the item to tap has gone";
        return;
    }
    const auto middle = [&] { return item->mapToScene(item->boundingRect().center()); };
    const QPointF at = middle();
    See();
    Touch(alive ? middle() : at);  // it may have moved meanwhile
}

void Drag(QQuickItem* item, QPointF from, QPointF by, int steps) {
    ASSERT_TRUE(item);
    // The way in the window is taken before the item moves along.
    const QPointF start = item->mapToScene(from), end = item->mapToScene(from + by);
    Fingertip(start).To(end, steps);
}

void Type(const QString& text) {
    for (QChar c : text) {
        // Letters that no key has arrive as from an input method.
        QKeyEvent press(QEvent::KeyPress, 0, Qt::NoModifier, QString(c)),
            release(QEvent::KeyRelease, 0, Qt::NoModifier, QString(c));
        QCoreApplication::sendEvent(&TestStage(), &press);
        QCoreApplication::sendEvent(&TestStage(), &release);
    }
    Pass(1.0 / 60);
}

void Swipe(const std::vector<Finger>& fingers) {
    const int first = 1000;  // beside those of Fingertip
    const auto put = [&](QEventPoint::State state, double way) {
        for (size_t i = 0; i < fingers.size(); ++i) {
            const QVector2D place = fingers[i].from + fingers[i].by * float(way);
            Put(first + int(i), state, Screen::ToItem(place, TestStage().contentItem()));
        }
        Send();
    };
    put(QEventPoint::Pressed, 0);
    for (int step = 0; step <= 4; ++step) put(QEventPoint::Updated, step / 4.0);
    put(QEventPoint::Released, 1);
}

QImage Shot(const QString& name) {
    Pass(1.0 / 60);
    const QImage image = TestStage().Capture();
    QDir().mkpath(QStringLiteral("out/pictures"));
    if (kLate == 0) image.save(QStringLiteral("out/pictures/%1.png").arg(name));  // else something may be missing on it
    return image;
}

QImage Look(const QString& name) {
    const auto isAwaited = [screen = TestStage().contentItem()->boundingRect()](const Picture* picture) {
        return picture->isVisible() && picture->Waiting() &&
               picture->mapRectToScene(picture->boundingRect()).intersects(screen);
    };
    Until([&] {
        const auto pictures = TestStage().contentItem()->findChildren<Picture*>();
        return std::none_of(pictures.begin(), pictures.end(), isAwaited);
    });
    Pass(0.4);
    return Shot(name);
}

void HangUp() {
    const QObjectList singles = qApp->children();
    for (QObject* single : singles) {
        if (single->objectName().startsWith(u"net::")) delete single;
    }
}

QStringList TakeLog() {
    const QMutexLocker lock(&g_logLock);
    return std::exchange(g_log, {});
}

}  // namespace testing_ui

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    // One thread draws and runs the frames, so that a stepped frame is complete when Step returns. Devices draw on a
    // thread of its own: QSG_RENDER_LOOP=threaded does so here, too.
    if (!qEnvironmentVariableIsSet("QSG_RENDER_LOOP")) qputenv("QSG_RENDER_LOOP", "basic");
    qputenv("QML_NO_TOUCH_COMPRESSION", "1");  // fingers arrive at once, and not with the next picture
    QGuiApplication app(argc, argv);
    QCursor::setPos(app.primaryScreen()->geometry().bottomRight());  // beside the window: only tests move it
    testing_ui::g_handler =
        qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& context, const QString& text) {
            const bool isDetail = type == QtDebugMsg || type == QtInfoMsg;
            {
                const QMutexLocker lock(&testing_ui::g_logLock);
                (isDetail ? testing_ui::g_details : testing_ui::g_log) << text;
                if (!isDetail && text.contains(u".qml:")) testing_ui::g_templateErrors << text;
            }
            if (!isDetail) testing_ui::g_handler(type, context, text);
        });
    FrameLoop::Instance().SetManual(true);
    RegisterWidgets();
    testing::UnitTest::GetInstance()->listeners().Append(new testing_ui::Fresh);
    const int result = RUN_ALL_TESTS();
    delete Stage::Current();
    return result;
}
