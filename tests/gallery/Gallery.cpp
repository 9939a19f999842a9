/*
 * Opens one gallery page in a window, or saves a picture of it and ends. Options are parsed first,
 * then the page types are registered, and only then is the Stage built and the page created on its
 * canvas. The exit code is 1 if the page cannot be created or the picture cannot be saved.
 */
#include <QCommandLineParser>
#include <QGuiApplication>

#include "ControlsPage.h"
#include "ListsPage.h"
#include "RoomPage.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "ui/Register.h"

// gallery [PAGE]: shows UI/Gallery/PAGE; without one, the widgets.
int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    const QCommandLineOption shot(QStringLiteral("shot"), QStringLiteral("Writes a picture of the page and ends."),
                                  QStringLiteral("file"));
    const QCommandLineOption size(QStringLiteral("size"), QStringLiteral("Pixels of the window."),
                                  QStringLiteral("width x height"), QStringLiteral("2048x1536"));
    QCommandLineParser parser;
    parser.addPositionalArgument(QStringLiteral("page"), QStringLiteral("widgets, controls, lists, room"));
    parser.addOptions({shot, size});
    parser.addHelpOption();
    parser.process(app);
    QString page = parser.positionalArguments().value(0, QStringLiteral("widgets"));
    // Page templates start with a capital: lists becomes Lists.
    page.replace(0, 1, page.at(0).toUpper());

    ui::Register();
    engine::Templates::Register<ControlsPage>("ControlsPage");
    engine::Templates::Register<ListsPage>("ListsPage");
    engine::Templates::Register<RoomPage>("RoomPage");
    engine::Stage stage;
    // A picture without a given size uses the default 2048x1536; with neither option the Stage
    // keeps its own size.
    if (parser.isSet(shot) || parser.isSet(size)) {
        const QStringList sides = parser.value(size).split(u'x');
        stage.resize(sides.value(0).toInt(), sides.value(1).toInt());
    }
    if (!engine::Templates::Create(QStringLiteral("UI/Gallery/") + page, stage.Canvas())) return 1;
    stage.show();
    if (parser.isSet(shot)) {
        // The delay lets the event loop run for 1.5 seconds, so that the page can load and draw
        // before the capture. The captured locals live until exec returns.
        QTimer::singleShot(1500, &app, [&] { app.exit(stage.Capture().save(parser.value(shot)) ? 0 : 1); });
    }
    return app.exec();
}
