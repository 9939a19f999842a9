#pragma once
#include "engine/ui/Input.h"
#include "tools/matching/PieceItem.h"
#include "ui/View.h"

namespace tools {

// Lays up to four slabs side by side so that their veins match. The user can crop the whole, and move, zoom, turn or
// replace each slab.
class MultiPieceView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool shortCut MEMBER _shortCut NOTIFY changed)
    Q_PROPERTY(bool filled READ HasProduct NOTIFY changed)
    Q_PROPERTY(bool selecting READ IsSelecting NOTIFY changed)
    Q_PROPERTY(bool hinting MEMBER _hinting NOTIFY changed)  // shows new users where stones come from
    Q_PROPERTY(QSizeF canvas READ Canvas NOTIFY changed)
    Q_PROPERTY(QRectF crop READ Crop NOTIFY changed)
    // The positions of the seams between three slabs, along x or y; empty for other matches.
    Q_PROPERTY(QList<double> seams READ Seams NOTIFY changed)
    Q_PROPERTY(bool stacked READ IsStacked NOTIFY changed)
 public:
    void OnCreate() override;
    void InitView(bool shortCut);
    // Fills the whole match with the stone, or only the selected piece.
    void ImportProduct(const records::SceneProduct& product, const engine::TexturePtr& picture);

    const Splicing& Match() const { return _match; }
    void ChangePieceType(records::PieceType type);  // keeps the stone
    QString LayoutName() const;
    void SetBusy(bool busy);
    void Track(const QString& shortCut, const QString& scene) const;

    enum class Use { Save, Tile, Single };
    std::function<void(Use)> _saveAction;
    std::function<void()> _shareAction;

    // Called while a finger moves the side or the seam. Values are in units of the canvas.
    Q_INVOKABLE void SetInset(Qt::Edge side, double inset);
    Q_INVOKABLE void SetSeam(int index, double at);

    // Zooms the selected piece with two fingers.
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
    void Read(int piece, const records::SceneProduct& product);
    void Import(int piece, const records::SceneProduct& product, const engine::TexturePtr& picture);
    void ClickPiece(int piece);
    void ProcessAction(records::TextrueProcessType type);
    void ShowPictures();
    void Refresh(bool whole = false);
    QString Made() const;  // a text that changes with each change of the match; empty without a stone

    Splicing _match;
    std::vector<PieceItem*> _pieces;
    engine::UIInput *_widthIfd = nullptr, *_heightIfd = nullptr;
    int _selected = -1;
    double _zoomFrom = 1;
    bool _shortCut = false, _hinting = false;
};

}  // namespace tools
