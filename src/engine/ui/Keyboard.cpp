#include "engine/ui/Keyboard.h"

#include <QGuiApplication>
#include <QInputMethod>

#include "engine/ui/Stage.h"

namespace engine {

namespace {
double g_pretended = -1;
}

double KeyboardHeight() {
    if (g_pretended >= 0) return g_pretended;
    const Stage* stage = Stage::Current();
    const QInputMethod* input = QGuiApplication::inputMethod();
    if (!stage || !input->isVisible()) return 0;
    const QRectF covered = input->keyboardRectangle();
    return covered.isEmpty() ? 0 : std::max(0.0, stage->height() - covered.top()) / stage->Scale();
}

void PretendKeyboard(double height) {
    g_pretended = height;
}

}  // namespace engine
