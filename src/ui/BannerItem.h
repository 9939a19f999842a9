#pragma once
#include "records/BanerData.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"

namespace ui {

// A banner of a carousel. In a list's template: `CellTemplate { name: "BanerItem"; BannerItem {} }`.
class BannerItem : public ItemBase {
    Q_OBJECT
 public:
    // A tap calls `click` with the banner's link.
    void Init(const records::BanerData& data, std::function<void(const QString& link)> click);

 private:
    void OnCreate() override;
    records::BanerData _data;
    UIRawImage* _img = nullptr;
    std::function<void(const QString&)> _onClick;
};

}  // namespace ui
