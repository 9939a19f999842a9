#pragma once
#include <QQuickItem>

// The controls that pages share, over the sample's art.
class ControlsPage : public QQuickItem {
    Q_OBJECT
 public:
    using QQuickItem::QQuickItem;

 protected:
    void componentComplete() override;
};
