#pragma once
#include "engine/ui/Input.h"
#include "tools/matching/PieceItem.h"
#include "ui/View.h"

namespace tools {

// Lays up to four slabs side by side so that their veins match, crops the whole, and lets each slab be moved, zoomed,
// turned and exchanged.
class MultiPieceView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool shortCut MEMBER _shortCut NOTIFY changed)
    Q_PROPERTY(bool filled READ HasProduct NOTIFY changed)
    Q_PROPERTY(bool selecting READ IsSelecting NOTIFY changed)
    Q_PROPERTY(bool hinting MEMBER _hinting NOTIFY changed)  // newcomers see where stones come from
    Q_PROPERTY(QSizeF canvas READ Canvas NOTIFY changed)
    Q_PROPERTY(QRectF crop READ Crop NOTIFY changed)
    // Where the seams of three lie: along x or y; none otherwise.
    Q_PROPERTY(QList<double> seams READ Seams NOTIFY changed)
    Q_PROPERTY(bool stacked READ IsStacked NOTIFY changed)
 public:
    void OnCreate() override;
    void InitView(bool shortCut);
    // A stone fills the match; while a piece is selected, that piece alone.
    void ImportProduct(const records::SceneProduct& product, const engine::TexturePtr& picture);

    const Splicing& Match() const { return _match; }
    void ChangePieceType(records::PieceType type);  // the stone stays
    QString LayoutName() const;
    void SetBusy(bool busy);
    void Track(const QString& shortCut, const QString& scene) const;

    enum class Use { Save, Tile, Single };
    std::function<void(Use)> _saveAction;
    std::function<void()> _shareAction;

    // By fingers, in units of the canvas
    Q_INVOKABLE void SetInset(Qt::Edge side, double inset);
    Q_INVOKABLE void SetSeam(int index, double at);

    // The selected piece, by two fingers.
    void BeginZoom();
    void Zoom(double factor);
    void EndZoom();

 Q_SIGNALS:
    void changed();

 private:
    bool IsSelecting() const { return _selected >= 0; }
    QSizeF Canvas() const { return _match.Canvas(); }
    QRectF Crop() const { return _match.Crop(); }
    QList<double> Seams() const;
    bool IsStacked() const { return _match.Type() == records::PieceType::THREE_VER; }

    void WireLayouts();
    void WireActions();
    void WireSize(bool isWidth);
    void GuideNewcomer();
    void Hint();
    bool HasProduct() const { return bool(_match.MainPicture()); }
    bool CheckProduct() const;
    void Import(int piece, const records::SceneProduct& product, const engine::TexturePtr& picture);
    void ClickPiece(int piece);
    void ProcessAction(records::TextrueProcessType type);
    void ShowPictures();
    void Refresh(bool whole = false);
    QString Made() const;  // other words for each match; none without a stone

    Splicing _match;
    std::vector<PieceItem*> _pieces;
    engine::UIInput *_widthIfd = nullptr, *_heightIfd = nullptr;
    int _selected = -1;
    double _zoomFrom = 1;
    bool _shortCut = false, _hinting = false;
};

}  // namespace tools
