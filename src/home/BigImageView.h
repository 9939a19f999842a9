#pragma once
#include "engine/core/Inject.h"
#include "records/BigImageData.h"
#include "ui/View.h"

namespace home {

// The image viewer. The small picture moves from the page to the middle, and is replaced by the large one; a tap
// anywhere closes the viewer. Cells open it over the event bus:
//
//     Events::Broadcast(models::OpenImageView, records::BigImageData{texture, file});
class BigImageView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitView(const records::BigImageData& data);

 private:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    engine::Task ReadImg(QString url, bool fromServer);
    void Place(QSizeF size, QPointF away);

    QSizeF _size;   // size of the picture on the page
    QPointF _away;  // its distance from the middle
};

class BigImageMediator : public engine::MediatorOf<BigImageView> {
    void OnRegister() override { View()->InitView(View()->Given<records::BigImageData>()); }
};

}  // namespace home
