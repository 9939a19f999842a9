#pragma once
#include <QJsonArray>
#include <QQuickItem>

namespace engine {
class RecyclingList;
class RecyclingGrid;
}  // namespace engine

// Shows the lists with the stones of the sample world, again and again.
class ListsPage : public QQuickItem {
    Q_OBJECT
 public:
    using QQuickItem::QQuickItem;

 protected:
    void componentComplete() override;

 private:
    void FillFeed();
    void FillStrip();
    void FillGrid();
    void FillStone(int index, QQuickItem* cell);
    QJsonObject Stone(int index) const;
    QJsonArray _stones;
    engine::RecyclingList* _feed = nullptr;
};
