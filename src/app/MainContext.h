#pragma once
#include "engine/core/Inject.h"

namespace app {

// The context of the main scene, with all bindings of the application. Launch starts the chain of start-up commands,
// which opens the first page.
class MainContext : public engine::Context {
    Q_OBJECT
 public:
    explicit MainContext(QObject* parent = nullptr);
    void Launch();

 private:
    void BindChains();
};

}  // namespace app
