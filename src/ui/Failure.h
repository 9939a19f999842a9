#pragma once
#include <QString>

namespace ui {

class TipsBox;

// The one place that tells the user that something could not be fetched or kept, in plain words.
struct Failure {
    // Shows a notice that goes by itself: "场景下载失败，请稍后重试". If the disk is full, it says so.
    static void Download(const QString& what);
    // Says that the device's album did not take the picture.
    static TipsBox* Album();
};

}  // namespace ui
