#pragma once
#include "engine/core/Inject.h"
#include "records/BigImageData.h"
#include "ui/View.h"

namespace home {

// The image viewer. The small picture of the page flies to the middle and makes room for the whole one; a tap anywhere
// closes it. Cells open it over the event bus:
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

    QSizeF _size;   // of the picture on the page
    QPointF _away;  // from the middle
};

class BigImageMediator : public engine::MediatorOf<BigImageView> {
    void OnRegister() override { View()->InitView(View()->Given<records::BigImageData>()); }
};

}  // namespace home
