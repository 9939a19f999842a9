#include <QGuiApplication>

#include "app/Launch.h"
#include "app/MainContext.h"
#include "engine/ui/Stage.h"

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    QGuiApplication::setApplicationName(QStringLiteral("stone"));
    engine::Stage stage;
    stage.show();
    app::Launch::Start([&application] { (new app::MainContext(&application))->Launch(); });
    return application.exec();
}
