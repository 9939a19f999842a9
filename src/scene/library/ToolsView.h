#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace scene {

// A panel of short cuts to the tools that need no open room. Only a signed-in user gets to them.
class ToolsView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    void Wire(const char* name, const std::vector<ui::BaseUI>& pages, std::function<void()> action);
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
