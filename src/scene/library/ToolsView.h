#pragma once
#include "ui/View.h"

namespace scene {

// Connects the button of a tool that needs no open room. Only a signed-in user gets to its action and its pages. If
// there is a `label`, every tap is reported under it.
void WireTool(QQuickItem* tools, QStringView name, const char* label, const std::vector<ui::BaseUI>& pages,
              std::function<void()> action = {});

// A panel of short cuts to such tools.
class ToolsView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace scene
