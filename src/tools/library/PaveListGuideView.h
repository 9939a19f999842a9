#pragma once
#include "ui/View.h"

namespace tools {

// Explains the schemes to new users: first their film, then where to find the kinds of schemes.
class PaveListGuideView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace tools
