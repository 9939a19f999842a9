// The time for opening a view of 100 controls, against the bare instantiation of its template: at most 1.3 times as
// much.
#include <benchmark/benchmark.h>

#include <QGuiApplication>
#include <QQmlComponent>

#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace {

// The component is made once, before the loop, so that loading the file is not timed with each
// instance.
void BareTemplate(benchmark::State& state) {
    QQmlComponent component(&Templates::Engine(), QUrl(QStringLiteral("qrc:/UI/Bench/Controls.qml")));
    for (auto _ : state) {
        auto item = qobject_cast<QQuickItem*>(component.beginCreate(Templates::Engine().rootContext()));
        // The parent is set between beginCreate and completeCreate, so the item already has it
        // when its creation completes.
        item->setParentItem(Stage::Current()->Canvas());
        component.completeCreate();
        delete item;
    }
}

// Each of the ten rows has four buttons, three toggles, an input, a slider and a picture: 100
// controls, each looked up by name and touched once.
void OpenedView(benchmark::State& state) {
    // The handlers hold a reference to this, so it is declared outside the loop and outlives each
    // view.
    int calls = 0;
    for (auto _ : state) {
        QQuickItem* view = Templates::Create(QStringLiteral("UI/Bench/Controls"), Stage::Current()->Canvas());
        for (int i = 0; i < 10; ++i) {
            QQuickItem* row = Child(view, QStringLiteral("Row%1").arg(i));
            for (const char16_t* name : {u"Button_Save", u"Button_Cancel", u"Button_Search", u"Button_Undo"}) {
                Child<UIButton>(row, name)->SetOnClick([&calls] { ++calls; });
            }
            for (const char16_t* name : {u"Tog_Move", u"Tog_Room", u"Tog_Light"}) {
                Child<UIToggle>(row, name)->SetOnCheck([&calls](bool) { ++calls; }, false);
            }
            Child<UIInput>(row, u"Input_Name")->SetOnValueChanged([&calls](const QString&) { ++calls; });
            Child<UISlider>(row, u"Slider_Width")->SetOnValueChanged([&calls](double) { ++calls; });
            Child<Picture>(row, u"Picture")->Clear();
        }
        delete view;
    }
}

BENCHMARK(BareTemplate)->Unit(benchmark::kMillisecond);
BENCHMARK(OpenedView)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    RegisterWidgets();
    // Both benchmarks put their items on the canvas of the current stage, so it has to exist
    // before they run and until they end.
    Stage stage;
    stage.show();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
