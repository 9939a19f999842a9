#pragma once
#include <QImage>
#include <QQuickItem>

#include "engine/core/Task.h"

namespace tools {

// What is left of a picture, turned clockwise by so many quarters; none when the user has left.
struct Cropped {
    QImage picture;
    int quarters = 0;
};

// A page over all others of its place, on which a finger frames a part of a picture and may turn it:
//
//     CropFrame { objectName: "Crop" }
//
//     Child<CropFrame>(this, u"Crop")->Open(photo).Then(this, [this](const Cropped& part) { … });
class CropFrame : public QQuickItem {
    Q_OBJECT
 public:
    engine::Async<Cropped> Open(const QImage& picture);

    // For its template: the part of the turned picture, from 0 to 1 with y down.
    Q_INVOKABLE void Take(const QRectF& part, int quarters);
    Q_INVOKABLE void Leave();

 Q_SIGNALS:
    void opened(const QSize& pixels);

 private:
    QImage _picture;
    engine::Async<Cropped> _answer;
};

}  // namespace tools
