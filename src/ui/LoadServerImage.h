#pragma once
#include "engine/core/Record.h"
#include "engine/core/Task.h"
#include "ui/UIRawImage.h"

namespace ui {

// A picture that the server chooses. With an address in its template it asks by itself which picture is the current
// one:
//
//     LoadServerImage { anchors.fill: parent; url: "boot/start.jpg"; delLanch: true }
//
// Without an address it gets its picture from a page, like any UIRawImage, or the page calls CheckServerImageChange.
class LoadServerImage : public UIRawImage {
    Q_OBJECT
    Q_PROPERTY(QString url MEMBER _address)
    // Set for the boot picture: once it shows, the launch screen goes, and the next start shows what the server has by
    // then.
    Q_PROPERTY(bool delLanch MEMBER _delLanch)
 public:
    engine::Task CheckServerImageChange(QString address);

 protected:
    void componentComplete() override;

 private:
    QString _address;
    bool _delLanch = false;
};

}  // namespace ui
