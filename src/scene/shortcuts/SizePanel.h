#pragma once
#include "engine/ui/Input.h"
#include "engine/ui/Slider.h"
#include "scene/core/HpBase.h"

namespace scene {

// Width, height and bands of the selected floor pattern, in millimetres. It stands at the foot of the page, or at its
// head where it covers less of the pattern; so do the entries below it. A plan makes room for it by itself.
class SizePanel : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(double foot MEMBER _foot NOTIFY placeChanged)  // y of the panel at the foot of the page
    Q_PROPERTY(double head MEMBER _head NOTIFY placeChanged)
    Q_PROPERTY(bool isUp MEMBER _isUp NOTIFY placeChanged)
    Q_PROPERTY(QQuickItem* entries MEMBER _entries)
    Q_PROPERTY(bool liftsEntries MEMBER _liftsEntries NOTIFY placeChanged)
 public:
    explicit SizePanel(QQuickItem* parent = nullptr);
    ~SizePanel() override;

    void Show(const HpBase& pattern);
    void ShowSize(float width, float height);

    Q_SIGNAL void placeChanged();

 protected:
    void componentComplete() override;
    void updatePolish() override;  // the room looks different now

 private:
    engine::UISlider* Slider(bool isWidth);
    engine::UIInput* Field(bool isWidth);
    void WireSide(bool isWidth);
    engine::Task GiveWay();
    static int Covers(const QQuickItem& item, double top);
    double _foot = 0, _head = 0;
    QQuickItem* _entries = nullptr;
    bool _isUp = false, _liftsEntries = false;
    engine::Task _giving;
};

}  // namespace scene
