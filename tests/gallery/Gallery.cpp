#include <QGuiApplication>

#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    engine::RegisterWidgets();
    engine::Stage stage;
    engine::Templates::Create(QStringLiteral("UI/Gallery/Widgets"), stage.Canvas());
    stage.show();
    const QStringList arguments = app.arguments();
    // gallery --shot FILE: writes a picture and ends.
    if (const int at = arguments.indexOf(QStringLiteral("--shot")); at > 0) {
        QTimer::singleShot(1000, &app, [&, at] {
            stage.Capture().save(arguments.value(at + 1));
            app.quit();
        });
    }
    return app.exec();
}
