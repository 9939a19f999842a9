#include "tools/CropFrame.h"

#include <QTransform>

#include "engine/core/Worker.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"

namespace tools {

engine::Async<Cropped> CropFrame::Open(const QImage& picture) {
    _picture = picture;
    _answer = {};
    Q_EMIT opened(picture.size());
    engine::Child<engine::Picture>(this, u"Picture")->SetImage(picture);
    setVisible(true);
    return _answer;
}

void CropFrame::Take(const QRectF& part, int quarters) {
    setVisible(false);
    engine::OnWorker([picture = std::exchange(_picture, {}), part, quarters] {
        const QImage turned = picture.transformed(QTransform().rotate(90 * quarters));
        const QSize size = turned.size();
        return turned.copy(QRectF(part.x() * size.width(), part.y() * size.height(), part.width() * size.width(),
                                  part.height() * size.height())
                               .toRect() &
                           turned.rect());
    }).Then([answer = _answer, quarters](const QImage& left) {
        answer.Finish({left, quarters});
    });
}

void CropFrame::Leave() {
    setVisible(false);
    _picture = {};
    _answer.Finish({});
}

}  // namespace tools
