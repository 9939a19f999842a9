#include "ui/Failure.h"

#include <QStorageInfo>

#include "ui/TipsBox.h"
#include "util/Util.h"

namespace ui {

namespace {

constexpr qint64 kLeast = 16 << 20;  // with less room, no package is sure to find its place

bool IsDiskFull() {
    const QStorageInfo disk(util::Util::GetCachPaht());
    return disk.isValid() && disk.bytesAvailable() < kLeast;
}

}  // namespace

void Failure::Download(const QString& what) {
    const QString text =
        IsDiskFull() ? QStringLiteral("下载失败，设备的存储空间不足") : QStringLiteral("下载失败，请稍后重试");
    Tips::Create(TipsType::MESSAGE_WARING, what + text);
}

TipsBox* Failure::Album() {
    return TipsBox::CreatTipbox(QStringLiteral("图片未能保存到相册，请检查设备的存储空间"), QStringLiteral("保存失败"));
}

}  // namespace ui
