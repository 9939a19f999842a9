#pragma once
#include <QQuickItem>

#include "engine/core/Task.h"

namespace app {

// The first page of every start: it asks for consent, brings the data up to date, and then makes the main scene. It
// covers all pages, and is removed when the first of them is ready.
class Launch : public QQuickItem {
    Q_OBJECT
 public:
    // Makes the launch page. `enterMain` builds the main scene when the data is ready.
    static Launch* Start(std::function<void()> enterMain);
    // Another way to start: the server may name a web page to which the user is sent. Otherwise the start goes on here.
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
