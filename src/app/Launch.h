#pragma once
#include <QQuickItem>

#include "engine/core/Task.h"

namespace app {

// The first page of every start: it asks for consent, brings the data up to date and then makes the main scene. It lies
// above all pages and goes when the first of them is ready.
class Launch : public QQuickItem {
    Q_OBJECT
 public:
    // Makes the launch page. `enterMain` builds the main scene once the data is there.
    static Launch* Start(std::function<void()> enterMain);
    // Another way in: the server may send whoever starts on to a page of its own. Without one the start goes on here.
    engine::Task RequestTamrel();

 private:
    void ExecuteOnAndroid();
    void Agree();
    engine::Task VersionUpdate();
    engine::Task ShowProgress();
    void ShowAgreement(const QString& title, const QString& setting);

    std::function<void()> _enterMain;
};

}  // namespace app
