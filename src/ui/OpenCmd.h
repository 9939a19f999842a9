#pragma once
#include "engine/core/Inject.h"
#include "ui/ViewManager.h"

namespace ui {

// Opens a page with what the signal carries:
//     context.BindCommands<models::BigImageSignal2Cmd, ui::OpenCmd<ui::BigImagelUI>>();
template <class TPage>
class OpenCmd : public engine::Command {
    void Execute() override {
        TPage page;
        page.Given = Args();
        ViewManager::Instance().Open(page);
    }
};

}  // namespace ui
