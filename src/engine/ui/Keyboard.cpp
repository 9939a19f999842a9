/*
 * Works out the covered height from the stage and the platform's input method, unless a pretended
 * height replaces both.
 */
#include "engine/ui/Keyboard.h"

#include <QGuiApplication>
#include <QInputMethod>

#include "engine/core/Signal.h"
#include "engine/ui/Stage.h"

namespace engine {

namespace {
// Below 0 nothing is pretended; 0 itself pretends a hidden keyboard.
double g_pretended = -1;
Signal<> g_changed;
}  // namespace

double KeyboardHeight() {
    if (g_pretended >= 0) return g_pretended;
    const Stage* stage = Stage::Current();
    const QInputMethod* input = QGuiApplication::inputMethod();
    if (!stage || !input->isVisible()) return 0;
    const QRectF covered = input->keyboardRectangle();
    // On a stage 1080 high with scale 2, a keyboard whose top is at 680 covers (1080 - 680) / 2 =
    // 200.
    return covered.isEmpty() ? 0 : std::max(0.0, stage->height() - covered.top()) / stage->Scale();
}

void WatchKeyboard(QObject* owner, std::function<void()> callback) {
    const QInputMethod* input = QGuiApplication::inputMethod();
    QObject::connect(input, &QInputMethod::visibleChanged, owner, callback);
    QObject::connect(input, &QInputMethod::keyboardRectangleChanged, owner, callback);
    g_changed.AddListener(owner, std::move(callback));
}

void PretendKeyboard(double height) {
    g_pretended = height;
    g_changed.Dispatch();
}

}  // namespace engine
