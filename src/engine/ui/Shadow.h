#pragma once
#include <QQuickItem>

namespace engine {

// The shadow of the box that it stands in: `Shadow { depth: "card" }`, also "floating" and "dialog".
class Shadow : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString depth MEMBER _depth NOTIFY depthChanged)
 public:
    explicit Shadow(QQuickItem* parent = nullptr);

 Q_SIGNALS:
    void depthChanged();

 protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;

 private:
    QString _depth = QStringLiteral("card");
};

}  // namespace engine
