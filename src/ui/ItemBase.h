#pragma once
#include <QQuickItem>

#include "engine/core/Log.h"

namespace ui {

// The base of list cells and of small items that a page fills with a record. The root of its template is the cell's
// class, registered as a type; its own SetData takes the record:
//
//     class ItemScene : public ui::ItemBase {
//         Q_OBJECT
//      public:
//         void SetData(const data::TScene& scene);
//      private:
//         void OnCreate() override { _img = Child<ui::UIRawImage>(this, u"Thumb/RawImage"); }
//     };
class ItemBase : public QQuickItem {
    Q_OBJECT
 public:
    using QQuickItem::QQuickItem;
    void SetActive(bool active) { setVisible(active); }

 protected:
    virtual void OnCreate() {}  // once, when all of its template is there: finds the controls and wires them
    void componentComplete() override {
        QQuickItem::componentComplete();
        engine::Guard(this, "OnCreate", [this] { OnCreate(); });
    }
};

}  // namespace ui
