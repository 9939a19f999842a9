#include "scene/shortcuts/SizePanel.h"

#include <cmath>

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "scene/core/SceneMgr.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/shortcuts/Bands.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using records::HpData, records::HpType;

namespace scene {

void SizePanel::componentComplete() {
    QQuickItem::componentComplete();
    WireSide(true);
    WireSide(false);
    WireBands(
        this, u"OutSetting", [] { return SceneMgr::Instance().SelectedHp(); },
        [this] {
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
        pattern->SetSize(isWidth ? float(value) : data.width, isWidth ? data.height : float(value));
        ShowSize(data.width, data.height);
    });
    Field(isWidth)->SetOnEndEidt([this, isWidth](const QString& text) {
        bool isNumber = false;
        const int value = text.toInt(&isNumber);
        if (isNumber) Slider(isWidth)->SetValue(value);
        if (const HpBase* pattern = SceneMgr::Instance().SelectedHp())
            ShowSize(pattern->Data().width, pattern->Data().height);
    });
}

void SizePanel::Show(const HpBase& pattern) {
    const HpData& data = pattern.Data();
    // Pieces of a border's model only tell its size; its centre takes another one.
    const ReviseMesh* piece = SceneMgr::Instance().Selected();
    const bool isTold = piece && piece->Type() == ReviseType::WaveGuideMesh;
    SetText(this, u"Text",
            isTold ? QStringLiteral("宽度：%1mm    高度：%2mm").arg(std::ceil(data.width)).arg(std::ceil(data.height))
                   : QString());
    Child(this, u"Sliders")->setVisible(!isTold);
    for (const bool isWidth : {true, false}) Slider(isWidth)->SetRange(50, BandsOf(data.type) ? 10000 : 15000);
    ShowSize(data.width, data.height);
    ShowBands(this, u"OutSetting", data);
    Child(this, u"Button_Tune")->setVisible(data.type != HpType::Six);
    setVisible(!ui::ViewManager::Instance().Contains(ui::HpSettingViewUI()));
}

void SizePanel::ShowSize(float width, float height) {
    for (const bool isWidth : {true, false}) {
        const float size = isWidth ? width : height;
        Slider(isWidth)->SetValue(size, true);
        Field(isWidth)->SetInputText(QString::number(int(size)), true);
    }
}

}  // namespace scene
