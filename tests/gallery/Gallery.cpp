#include <QGuiApplication>

#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"

// gallery [PAGE] [--shot FILE]: shows UI/Gallery/PAGE, the widgets without one; writes a picture of it and ends.
int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    engine::RegisterWidgets();
    QStringList arguments = app.arguments().mid(1);
    QString shot;
    if (const qsizetype at = arguments.indexOf(QStringLiteral("--shot")); at >= 0) {
        shot = arguments.value(at + 1);
        arguments.remove(at, std::min<qsizetype>(2, arguments.size() - at));
    }
    QString page = arguments.value(0, QStringLiteral("widgets"));
    page[0] = page[0].toUpper();

    engine::Stage stage;
    if (!shot.isEmpty()) stage.resize(2048, 1536);
    if (!engine::Templates::Create(QStringLiteral("UI/Gallery/") + page, stage.Canvas())) return 1;
    stage.show();
    if (!shot.isEmpty()) {
        QTimer::singleShot(1500, &app, [&] { app.exit(stage.Capture().save(shot) ? 0 : 1); });
    }
    return app.exec();
}
