#pragma once
#include "engine/ui/FingerItem.h"
#include "tools/matching/Splicing.h"

namespace tools {

// One slab of a vein match on the page. A tap selects it; when selected, it can be moved. Its picture is sent to the
// screen only once, as fingers only move and scale it.
class PieceItem : public engine::FingerItem {
    Q_OBJECT
    Q_PROPERTY(QRectF holder MEMBER _holder NOTIFY changed)  // place of its picture, at zoom 1
    Q_PROPERTY(double zoom MEMBER _zoom NOTIFY changed)
    Q_PROPERTY(int quarters MEMBER _quarters NOTIFY changed)
    Q_PROPERTY(bool mirrored MEMBER _mirrored NOTIFY changed)
    Q_PROPERTY(bool filled MEMBER _filled NOTIFY changed)
    Q_PROPERTY(bool selected MEMBER _selected NOTIFY changed)
    Q_PROPERTY(bool whole MEMBER _whole NOTIFY changed)  // also shows the slab beyond the piece, at half strength
 public:
    void Place(const Splicing& match, int index, bool selected, bool whole);
    void OnFingerTaken() override;  // also called when a second finger comes, as two fingers zoom

 Q_SIGNALS:
    void changed();
    void tapped();
    void moving(bool on);
    void moved(const QPointF& by);

 private:
    void OnFingerDown(QPointF at) override;
    void OnFingerMove(QPointF at) override;
    void OnFingerUp(QPointF at) override;
    std::optional<QPointF> _press;  // set while a finger is on the piece
    QPointF _way;                   // how far it has moved with the finger
    bool _isMoving = false;

    QRectF _holder;
    double _zoom = 1;
    int _quarters = 0;
    bool _mirrored = false, _filled = false, _selected = false, _whole = false;
};

}  // namespace tools
