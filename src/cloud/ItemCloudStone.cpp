#include "cloud/ItemCloudStone.h"

#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "models/OwnStoneSignals.h"
#include "models/ViewerSignals.h"
#include "net/ResUploader.h"
#include "records/BigImageData.h"
#include "util/AnalyticsMgr.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using net::EUploadType, net::UploadReply;
using util::PathIn, util::Util;

namespace cloud {

void ItemCloudStone::OnCreate() {
    _picture = Child<Picture>(this, u"ImageRect/RawImage");
    const auto isMine = [this](EUploadType type, const QString& id) {
        return type == EUploadType::Stone && id == _data.id;
    };
    Events::Add(net::ResourceUploadStart, this, [this, isMine](EUploadType type, QString id) {
        if (isMine(type, id)) ShowProgress(true);
    });
    Events::Add(net::ResourceUploadProgress, this, [this, isMine](EUploadType type, QString id, float part, int size) {
        if (isMine(type, id)) ShowProgress(true, part, size);
    });
    Events::Add(net::ResourceUploadFinished, this, [this, isMine](EUploadType type, QString id, UploadReply reply) {
        if (!isMine(type, id)) return;
        ShowProgress(false);
        if (reply->status == 1) _data._is_cloud = true;
        setProperty("isInCloud", _data._is_cloud);
    });
}

void ItemCloudStone::SetData(const data::TCustomizeProduct& product, Select select, bool selected) {
    if (product.id != _data.id) ShowProgress(false);
    _data = product;
    _select = std::move(select);
    SetText(this, u"Name", product.name);
    SetText(this, u"AddTime", QStringLiteral("规格：%1x%2").arg(product.width).arg(product.height));
    setProperty("isInCloud", product._is_cloud);
    setProperty("selected", selected);
    _picture->SetFile(PathIn(Util::CustomizeProductPath(), product.id, product.thumb));
}

void ItemCloudStone::ShowProgress(bool uploading, float progress, int size) {
    const auto megabytes = [](double bytes) { return QString::number(bytes / (1 << 20), 'f', 2); };
    setProperty("uploading", uploading);
    setProperty("progress", progress);
    setProperty("progressText", size > 0 ? megabytes(double(size) * progress) + QStringLiteral("MB/") +
                                               megabytes(size) + QStringLiteral("MB")
                                         : QString());
}

void ItemCloudStone::Open() {
    util::AnalyticsMgr::TrackEventWithLabel("个人中心", "查看自定产品大图");
    const QString folder = PathIn(Util::CustomizeProductPath(), _data.id);
    const QQuickItem* canvas = Stage::Current()->Canvas();
    const QPointF at = _picture->mapToItem(canvas, _picture->boundingRect().center()) - canvas->boundingRect().center();
    records::BigImageData picture;
    picture.tex2d = util::FileUtil::ReadTexutre(PathIn(folder, _data.thumb));
    picture.url = PathIn(folder, _data.material_map);
    picture.position = QVector3D(QVector2D(at));
    Events::Broadcast(models::OpenImageView, picture);
}

void ItemCloudStone::Delete() {
    Events::Broadcast(models::DeleteCutomeStone, data::TCustomizeProduct(_data));
}

void ItemCloudStone::Tick(bool on) {
    if (_select) _select(on, _data.id);
}

}  // namespace cloud
