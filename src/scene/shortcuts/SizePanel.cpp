#include "scene/shortcuts/SizePanel.h"

#include <cmath>

#include "engine/core/Events.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Furniture.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using records::BoardType, records::HpData, records::HpType;

namespace scene {

namespace {

constexpr int kSmallestBand = 20, kWidestBand = 200;

int BandsOf(HpType type) {
    switch (type) {
        case HpType::Single:
        case HpType::One:
        case HpType::Six:
        case HpType::PinHua:
        case HpType::HuaPian:
            return 0;
        case HpType::Four:
            return 2;
        case HpType::Five:
            return 3;
        default:
            return 1;
    }
}

}  // namespace

struct SizePanel::Band {
    const char* row;
    int HpData::*width;
    void (HpBase::*input)(int);

    // The outer band of a border that was made from a case is as wide as its corners.
    int WidthOf(const HpData& data) const {
        const bool isCorner =
            width == &HpData::outSquareWidth && data.boardType == BoardType::WAVE_GUIDE_CS && !data.caseId.isEmpty();
        return isCorner ? data.cornerWidth : data.*width;
    }
    QString Path(const char* control = "") const {
        return QStringLiteral("OutSetting/%1%2").arg(QLatin1String(row), QLatin1String(control));
    }
};

const std::array<SizePanel::Band, 3> SizePanel::kBands{{{"OutWidth", &HpData::outSquareWidth, &HpBase::InputOutter},
                                                        {"OutWidth2", &HpData::outSquareWidth2, &HpBase::InputMiddle},
                                                        {"OutWidth3", &HpData::outSquareWidth3, &HpBase::InputInner}}};

void SizePanel::componentComplete() {
    QQuickItem::componentComplete();
    WireSide(true);
    WireSide(false);
    for (const Band& band : kBands) WireBand(band);
    Child<UIButton>(this, u"Button_Tune")->SetOnClick([this] {
        engine::Events::Broadcast("ProductViewsPopUp", true);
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

void SizePanel::WireBand(const Band& band) {
    for (const auto& [button, step] : {std::pair("/Button_Min", -10), std::pair("/Button_Add", 10)}) {
        Child<UIButton>(this, band.Path(button))->SetOnClick([this, &band, step = step] {
            if (const HpBase* pattern = SceneMgr::Instance().SelectedHp())
                SetBand(band, band.WidthOf(pattern->Data()) + step);
        });
    }
    Child<UIInput>(this, band.Path("/Ifd"))->SetOnEndEidt([this, &band](const QString& text) {
        const HpBase* pattern = SceneMgr::Instance().SelectedHp();
        if (!pattern) return;
        bool isNumber = false;
        const int width = text.toInt(&isNumber);
        const bool free = models::Furniture::IsOfZone(SceneMgr::Instance().Scene());  // the pattern alone decides
        if (isNumber && (free || (width >= kSmallestBand && width <= kWidestBand))) return SetBand(band, width);
        ShowBands(*pattern);
        if (isNumber)
            ui::TipsBox::CreatTipbox(QStringLiteral("输入尺寸不得大于200mm或小于20mm"), QStringLiteral("提示"));
    });
}

// The pattern decides; the panel shows what came of it.
void SizePanel::SetBand(const Band& band, int width) {
    HpBase* pattern = SceneMgr::Instance().SelectedHp();
    (pattern->*band.input)(width);
    ShowBands(*pattern);
    ShowSize(pattern->Data().width, pattern->Data().height);
}

void SizePanel::Show(const HpBase& pattern) {
    const HpData& data = pattern.Data();
    // Pieces of a border's model only tell its size; its centre takes another one.
    const ReviseMesh* piece = SceneMgr::Instance().Selected();
    const bool isTold = piece && piece->Type() == ReviseType::WaveGuideMesh;
    SetText(this, u"Text",
            isTold ? QStringLiteral("宽度：%1mm    高度：%2mm").arg(std::ceil(data.width)).arg(std::ceil(data.height))
                   : QString());
    const int bands = BandsOf(data.type);
    Child(this, u"Sliders")->setVisible(!isTold);
    Child(this, u"OutSetting")->setVisible(bands > 0);
    for (int i = 0; i < int(kBands.size()); ++i) Child(this, kBands[i].Path())->setVisible(i < bands);
    for (const bool isWidth : {true, false}) Slider(isWidth)->SetRange(50, bands ? 10000 : 15000);
    ShowSize(data.width, data.height);
    ShowBands(pattern);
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

void SizePanel::ShowBands(const HpBase& pattern) {
    for (const Band& band : kBands)
        Child<UIInput>(this, band.Path("/Ifd"))->SetInputText(QString::number(band.WidthOf(pattern.Data())), true);
}

}  // namespace scene
