#pragma once
#include <QImage>
#include <QQuickItem>

#include "engine/core/Task.h"

namespace tools {

// The part of a picture that the user has framed, and how many quarters clockwise the picture was turned. There is no
// picture when the user has cancelled.
struct Cropped {
    QImage picture;
    int quarters = 0;
};

// Covers its parent, lets the user frame a part of a picture by finger, and turn the picture:
//
//     CropFrame { objectName: "Crop" }
//
//     Child<CropFrame>(this, u"Crop")->Open(photo).Then(this, [this](const Cropped& part) { … });
class CropFrame : public QQuickItem {
    Q_OBJECT
 public:
    engine::Async<Cropped> Open(const QImage& picture);

    // Called by the template. `part`: the frame in the turned picture, from 0 to 1 with y down.
    Q_INVOKABLE void Take(const QRectF& part, int quarters);
    Q_INVOKABLE void Leave();

 Q_SIGNALS:
    void opened(const QSize& pixels);

 private:
    QImage _picture;
    engine::Async<Cropped> _answer;
};

}  // namespace tools
