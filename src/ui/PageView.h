#pragma once
#include "engine/ui/List.h"
#include "ui/UIRawImage.h"

namespace ui {

// A carousel: a swipe turns one page, after the last comes the first, and dots mark the current one.
//
//     PageView { objectName: "Banners"; width: 1888; height: 448; CellTemplate { name: "Page"; BannerItem {} } }
//     _banners->SetPages(_list.size(), [this](int page, QQuickItem* cell) { … });
//
// Without a template of their own pages are plain pictures, UIRawImage.
class PageView : public engine::RecyclingList {
    Q_OBJECT
    Q_PROPERTY(int count READ PageCount NOTIFY pagesChanged)
    Q_PROPERTY(int current READ PageIndex NOTIFY pagesChanged)
 public:
    explicit PageView(QQuickItem* parent = nullptr);

    void SetPages(int count, std::function<void(int page, QQuickItem* cell)> fill);
    int PageCount() const { return _pageCount; }
    int PageIndex() const { return Wrap(Nearest(), _pageCount); }  // -1 without pages
    // Goes one page further, or back with -1.
    void Turn(int step = 1) { SnapTo(Nearest() + step); }

 Q_SIGNALS:
    void pagesChanged();

 private:
    int _pageCount = 0;
};

}  // namespace ui
