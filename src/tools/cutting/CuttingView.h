#pragma once
#include "engine/scene/Texture.h"
#include "engine/ui/Input.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "records/CutInfo.h"
#include "records/SceneProduct.h"
#include "ui/View.h"

namespace tools {

// Cuts a slab into pieces of one size, or cuts one piece out of it. The page shows the slab with the lines of the cut;
// the remainder is pale. Sizes are millimetres unless stated otherwise.
class CuttingView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool shortCut MEMBER _shortCut NOTIFY changed)
    Q_PROPERTY(bool filled READ IsFilled NOTIFY changed)
    Q_PROPERTY(QSize slab READ Slab NOTIFY changed)
    Q_PROPERTY(QSizeF area READ Area NOTIFY changed)    // size of the slab on the page
    Q_PROPERTY(QSizeF frame READ Frame NOTIFY changed)  // the part that is cut, on the page
    Q_PROPERTY(QString lines READ Lines NOTIFY changed)
    Q_PROPERTY(QString description READ Description NOTIFY changed)
 public:
    void OnCreate() override;
    void InitView(bool shortCut);
    void ProductSelected(const records::SceneProduct& product, const engine::TexturePtr& texture);
    void SetBusy(bool busy);
    void Leave();

    const records::SceneProduct& Data() const { return _data; }
    const engine::TexturePtr& Picture() const { return _tex; }
    static QString KindOf(const records::CutPara& cut);  // "横向", in reports
    // Reports an event; its name depends on whether the tool runs alone or in a room.
    void Track(const QString& shortCut, const QString& scene) const;

    std::function<void(const records::CutPara&, bool apply)> _processAction;

 Q_SIGNALS:
    void changed();

 private:
    struct Plan {
        QSize piece, count;  // pieces across and up
        QSize Size() const { return {piece.width() * count.width(), piece.height() * count.height()}; }
    };
    bool IsFilled() const { return bool(_tex); }
    QSize Slab() const { return {_data._width, _data._height}; }
    QSizeF Area() const;
    QSizeF OnPage(QSizeF size) const;
    QSizeF Frame() const { return OnPage(_plan.Size()); }
    QString Lines() const;
    QString Description() const;

    void WireSize(QStringView name);
    void WireCuts();
    void Read(const records::SceneProduct& product);
    void ChangeProductAndTexture(const records::SceneProduct& product, const engine::TexturePtr& texture);
    void ChooseCut(records::GapEffectType effect, bool isTilling);
    void ChooseGap(records::GapType type);
    QSize UsualSize() const;  // the usual size of a piece
    void SetSize(QSize size);
    QSize CutSize() const;
    void RefreshGapImage();
    bool CheckSlab(const QString& message, const QString& title = {}) const;
    records::CutPara Cut();
    QString Made();  // a text that changes with each change of the cut; empty without a slab
    void SaveAction(bool apply);
    void TrackJoints() const;
    void OpenCrop();

    engine::UIInput *_widthIfd = nullptr, *_heightIfd = nullptr;
    engine::UISlider* _gapSlider = nullptr;
    records::SceneProduct _data, _oriData;  // the stone after the crop, and the original one
    engine::TexturePtr _tex, _oriTex;
    Plan _plan;
    int _gapWidth = 10;
    bool _isTilling = true, _shortCut = false;
    records::GapType _gapType = records::GapType::Flat;
    records::GapEffectType _gapEffectType = records::GapEffectType::Cross;
};

}  // namespace tools
