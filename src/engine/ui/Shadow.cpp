/*
 * Paints a soft dark box beneath the item that it stands in. It copies its parent's size whenever
 * that changes, and at each repaint the name in `_depth` picks one of three sets of numbers for
 * the box's node.
 */
#include "engine/ui/Shadow.h"

#include "engine/ui/BoxNode.h"

namespace engine {

Shadow::Shadow(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
    // A negative z puts it beneath what the parent itself paints, too.
    setZ(-1);
    connect(this, &Shadow::depthChanged, this, &QQuickItem::update);
}

void Shadow::itemChange(ItemChange change, const ItemChangeData& data) {
    if (change == ItemParentHasChanged && data.item) {
        const auto follow = [this] { setSize(parentItem() ? parentItem()->size() : QSizeF()); };
        connect(data.item, &QQuickItem::widthChanged, this, follow);
        connect(data.item, &QQuickItem::heightChanged, this, follow);
        follow();
    }
    QQuickItem::itemChange(change, data);
}

QSGNode* Shadow::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    struct Kind {
        double drop, blur, radius, strength;
    };
    // A name other than "card" and "floating" gets the last set, the strongest.
    const Kind kind = _depth == u"card"       ? Kind{6, 20, 16, 0.07}
                      : _depth == u"floating" ? Kind{14, 38, 24, 0.15}
                                              : Kind{24, 58, 32, 0.26};
    auto node = static_cast<BoxNode*>(old);
    if (!node) {
        node = new BoxNode;
        node->SetImage(window(), {});
    }
    const QColor color = QColor::fromRgbF(0x24 / 255.f, 0x1C / 255.f, 0x14 / 255.f, float(kind.strength));
    node->SetLook(boundingRect().translated(0, kind.drop), {color, size(), kind.radius, kind.blur, 0, 0, -1});
    return node;
}

}  // namespace engine
