/*
 * Shows the size and bands of the selected pattern, passes changes on to it, and moves out of its
 * way. Sliders, fields and band buttons change the pattern through SceneMgr's current selection
 * and then write the resulting values back into the controls. Separately, a polish request starts
 * GiveWay, which waits until nobody uses the panel, counts with Covers how much of the pattern
 * each place would hide, and publishes the choice to the QML as isUp and liftsEntries.
 */
#include "scene/shortcuts/SizePanel.h"

#include <cmath>

#include "engine/scene/Change.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "scene/core/SceneMgr.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/shortcuts/Bands.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using records::HpData, records::HpType;

namespace scene {

SizePanel::SizePanel(QQuickItem* parent) : QQuickItem(parent) {
    // The list holds a plain pointer, so the destructor has to take it out again or it would
    // dangle.
    SceneWatchers().push_back(this);
}

SizePanel::~SizePanel() {
    std::erase(SceneWatchers(), this);
}

void SizePanel::componentComplete() {
    QQuickItem::componentComplete();
    // Looks for a new place for the panel and the entries when the library slides, and when the panel shows again after
    // the page of settings.
    connect(_entries, &QQuickItem::xChanged, this, &QQuickItem::polish);
    connect(this, &QQuickItem::visibleChanged, this, &QQuickItem::polish);
    WireSide(true);
    WireSide(false);
    WireBands(
        this, u"OutSetting", [] { return SceneMgr::Instance().SelectedHp(); },
        [this] {
            // Needs no null test, because WireBands calls this only after the same lookup has
            // given a pattern.
            const HpData& data = SceneMgr::Instance().SelectedHp()->Data();
            ShowBands(this, u"OutSetting", data);
            ShowSize(data.width, data.height);
        });
    Child<UIButton>(this, u"Button_Tune")->SetOnClick([this] {
        engine::Events::Broadcast(ProductViewsPopUp, true);
        ui::ViewManager::Instance().Open(ui::HpSettingViewUI());
        setVisible(false);
    });
}

UISlider* SizePanel::Slider(bool isWidth) {
    return Child<UISlider>(this, isWidth ? u"Sliders/Width/Slider" : u"Sliders/Height/Slider");
}

UIInput* SizePanel::Field(bool isWidth) {
    return Child<UIInput>(this, isWidth ? u"Text/Width_Ifd" : u"Text/Height_Ifd");
}

void SizePanel::WireSide(bool isWidth) {
    Slider(isWidth)->SetOnValueChanged([this, isWidth](double value) {
        HpBase* pattern = SceneMgr::Instance().SelectedHp();
        if (!pattern) return;
        const HpData& data = pattern->Data();
        // The other side is passed on as it stands: moving the width to 900 on a pattern of 600 by
        // 400 asks for 900 by 400.
        pattern->SetSize(isWidth ? float(value) : data.width, isWidth ? data.height : float(value));
        ShowSize(data.width, data.height);
    });
    Field(isWidth)->SetOnEndEidt([this, isWidth](const QString& text) {
        bool isNumber = false;
        const int value = text.toInt(&isNumber);
        // A typed number takes the way through the slider, so that the size is set in one place,
        // the handler above.
        if (isNumber) Slider(isWidth)->SetValue(value);
        // Runs for text that is no number as well, which puts the stored size back into the field.
        if (const HpBase* pattern = SceneMgr::Instance().SelectedHp())
            ShowSize(pattern->Data().width, pattern->Data().height);
    });
}

void SizePanel::Show(const HpBase& pattern) {
    const HpData& data = pattern.Data();
    // When a piece of a border's model is selected, its size is only shown; it can be changed when the centre is
    // selected.
    const ReviseMesh* piece = SceneMgr::Instance().Selected();
    const bool isTold = piece && piece->Type() == ReviseType::WaveGuideMesh;
    SetText(this, u"Text",
            isTold ? QStringLiteral("宽度：%1mm    高度：%2mm").arg(std::ceil(data.width)).arg(std::ceil(data.height))
                   : QString());
    Child(this, u"Sliders")->setVisible(!isTold);
    // The range comes before the values that ShowSize sets, so that they are not measured against
    // the range of the previous pattern. A type with bands, such as Four, ends at 10000, one
    // without, such as One, at 15000.
    for (const bool isWidth : {true, false}) Slider(isWidth)->SetRange(50, BandsOf(data.type) ? 10000 : 15000);
    ShowSize(data.width, data.height);
    ShowBands(this, u"OutSetting", data);
    Child(this, u"Button_Tune")->setVisible(data.type != HpType::Six);
    // The panel stays hidden while the page of settings is open, even if the selection is shown
    // again.
    setVisible(!ui::ViewManager::Instance().Contains(ui::HpSettingViewUI()));
}

// Only displays: these values must not come back through the handlers from WireSide, which would
// set the size again.
void SizePanel::ShowSize(float width, float height) {
    for (const bool isWidth : {true, false}) {
        const float size = isWidth ? width : height;
        Slider(isWidth)->SetValue(size, true);
        Field(isWidth)->SetInputText(QString::number(int(size)), true);
    }
}

void SizePanel::updatePolish() {
    // Requests that arrive while GiveWay still waits start no second one; the waiting one measures
    // after the wait and so sees the latest view.
    if (isVisible() && !_giving.Running()) _giving = GiveWay();
}

Task SizePanel::GiveWay() {
    const auto isUsed = [this] {
        const auto touches = Pointers::Touches();
        return isAncestorOf(Stage::Current()->activeFocusItem()) ||
               std::any_of(touches.begin(), touches.end(), [](const Touch& touch) { return touch.overInterface; });
    };
    while (isUsed()) co_await NextFrame{};  // the panel stays under the finger that uses it
    const double below = height() + 16;     // from the panel down to the entries
    // On a tie the panel stays at the foot, as it does when Covers gives 0 for both.
    _isUp = Covers(*this, _foot) > Covers(*this, _head);
    // Needs the new _isUp, since at the head the entries stand below a raised panel. With a height
    // of 200, `below` is 216, and they are tried at _foot + 216 and at _head + 216, or at _head if
    // the panel is down.
    _liftsEntries = Covers(*_entries, _foot + below) > Covers(*_entries, _head + (_isUp ? below : 0));
    Q_EMIT placeChanged();
}

// The number of points of the selected pattern that lie behind the item if its upper edge is at `top`.
int SizePanel::Covers(const QQuickItem& item, double top) {
    const Camera* camera = Camera::Main();
    const HpBase* pattern = SceneMgr::Instance().SelectedHp();
    if (!pattern || !camera || camera->Get().orthographic) return 0;
    const auto node = static_cast<const Node*>(pattern->Carrier());
    // Half the size, from millimetres to scene units of a metre: 3000 by 2000 gives 1.5 by 1.
    const QVector2D half = QVector2D(pattern->Data().width, pattern->Data().height) / 2000;
    int covered = 0;
    // Samples a grid of 11 by 6 points, so the result lies between 0 and 66.
    for (double across = 0; across <= 1; across += 0.1) {
        for (double down = 0; down <= 1; down += 0.2) {
            const QPointF place(item.x() + across * item.width(), top + down * item.height());
            const Ray ray = camera->ScreenRay(Screen::FromItem(place, item.parentItem()));
            const auto point = HitPlane(ray, node->Position(), node->Forward());
            // A ray that misses the plane gets a point at twice the half size, which the next line
            // counts as outside.
            const QVector3D on = point ? node->ToLocal(*point) : QVector3D(half * 2);
            covered += std::abs(on.x()) <= half.x() && std::abs(on.y()) <= half.y();
        }
    }
    return covered;
}

}  // namespace scene
