#include "testing/Testing.h"

#include <QDir>
#include <QGuiApplication>
#include <QMutex>
#include <QTemporaryDir>
#include <QtTest/QTest>

#include "engine/core/Worker.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/Screen.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace testing_ui {

namespace {

QStringList g_log;
QMutex g_logLock;  // workers log, too
QtMessageHandler g_handler = nullptr;

class Fresh : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        _folder = std::make_unique<QTemporaryDir>();
        Device::Override(QStringLiteral("persistentPath"), _folder->path());
        Device::Override(QStringLiteral("cachePath"), QString(_folder->path() + QStringLiteral("/cache")));
        Device::Override(QStringLiteral("albumPath"), QString(_folder->path() + QStringLiteral("/album")));
        TakeLog();
    }
    void OnTestEnd(const testing::TestInfo&) override {
        HangUp();
        Preferences::Flush();  // while its folder is there
    }
    // Once more at the end, where one looks first.
    void OnTestPartResult(const testing::TestPartResult& result) override {
        if (result.failed()) _failures << result;
    }
    void OnTestProgramEnd(const testing::UnitTest&) override { std::cout << _failures.str() << std::flush; }

    std::ostringstream _failures;
    std::unique_ptr<QTemporaryDir> _folder;
};

}  // namespace

Stage& TestStage() {
    static QPointer<Stage> stage;
    if (!stage) {
        stage = new Stage;
        stage->show();
        if (!QTest::qWaitForWindowExposed(stage)) ADD_FAILURE() << "the window does not open: is there a display?";
    }
    return *stage;
}

bool Until(const std::function<bool()>& condition, double seconds) {
    return FrameLoop::Instance().StepUntil(condition, seconds);
}

void Pass(double seconds) {
    for (double t = 0; t < seconds; t += 1.0 / 60) {
        AwaitWorkers();  // on a busy machine, too, a list is there when its time has passed
        FrameLoop::Instance().Step();
    }
}

// The mouse comes from elsewhere: it means what lies there, however new that is.
static void Approach(QWindow* window, QPoint at) {
    QTest::mouseMove(window, at + QPoint(0, at.y() < 100 ? 100 : -100));
}

void Tap(QQuickItem* item) {
    ASSERT_TRUE(item);
    const auto at = [item] { return item->mapToScene(item->boundingRect().center()).toPoint(); };
    Approach(item->window(), at());  // a frame may pass and lay out what has just opened
    QTest::mouseClick(item->window(), Qt::LeftButton, {}, at());
    Pass(1.0 / 60);
}

void Drag(QQuickItem* item, QPointF from, QPointF by, int steps) {
    ASSERT_TRUE(item);
    const auto at = [&](double t) { return item->mapToScene(from + by * t).toPoint(); };
    // The way in the window is taken before the item moves along.
    std::vector<QPoint> way;
    for (int i = 0; i <= steps; ++i) way.push_back(at(double(i) / steps));
    Approach(item->window(), way.front());
    QTest::mousePress(item->window(), Qt::LeftButton, {}, way.front());
    for (const QPoint& p : way) {
        QTest::mouseMove(item->window(), p, 16);  // the time that events carry: flicks go by it
        Pass(1.0 / 60);
    }
    QTest::mouseRelease(item->window(), Qt::LeftButton, {}, way.back());
    Pass(1.0 / 60);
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
    static QPointingDevice* const screen = QTest::createTouchDevice();
    for (int step = -1; step <= 5; ++step) {
        auto event = QTest::touchEvent(&TestStage(), screen);
        for (int id = 0; id < int(fingers.size()); ++id) {
            const QVector2D place = fingers[id].from + fingers[id].by * float(std::clamp(step, 0, 4)) / 4;
            const QPoint at = Screen::ToItem(place, TestStage().contentItem()).toPoint();
            if (step < 0)
                event.press(id, at);
            else if (step > 4)
                event.release(id, at);
            else
                event.move(id, at);
        }
        event.commit();
        Pass(1.0 / 60);
    }
}

QImage Shot(const QString& name) {
    Pass(1.0 / 60);
    const QImage image = TestStage().Capture();
    QDir().mkpath(QStringLiteral("out/pictures"));
    image.save(QStringLiteral("out/pictures/%1.png").arg(name));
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
    QGuiApplication app(argc, argv);
    QCursor::setPos(app.primaryScreen()->geometry().bottomRight());  // beside the window: only tests move it
    testing_ui::g_handler =
        qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& context, const QString& text) {
            if (type != QtDebugMsg && type != QtInfoMsg) {
                const QMutexLocker lock(&testing_ui::g_logLock);
                testing_ui::g_log << text;
            }
            testing_ui::g_handler(type, context, text);
        });
    FrameLoop::Instance().SetManual(true);
    RegisterWidgets();
    testing::UnitTest::GetInstance()->listeners().Append(new testing_ui::Fresh);
    const int result = RUN_ALL_TESTS();
    delete Stage::Current();
    return result;
}
