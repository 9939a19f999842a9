#pragma once
#include "data/UserRows.h"
#include "engine/core/Inject.h"
#include "engine/scene/Node.h"
#include "models/ProcessProduct.h"
#include "records/PaveWaveTextures.h"
#include "records/PieceType.h"
#include "records/ProductProcessType.h"

namespace models {

struct RightPanelVisableSignal2UI : engine::Signal<bool> {
};  // the stone library beside the room; a closing tool folds it

// What the processing tools share: which one is open, the scheme that it works on, and its result on the way into the
// room, the user's products or the album. Sizes are millimetres.
class IProcessModel : public engine::SelfBound {
 public:
    records::ProductProcessType ProcessType = records::ProductProcessType::Null;         // whose page is open
    records::ProductProcessType _saveProcessOrigin = records::ProductProcessType::Null;  // whose result is saved
    bool InShortcutTool = false;  // the tools run in a window of their own, without a room

    ProcessProduct SeletctProcessProduct;  // the chosen scheme
    int Width = 0, Height = 0;
    void SetSize(int width, int height) { std::tie(Width, Height) = std::pair(width, height); }
    int CurrSelectColorIndex = 0;  // the block that is being filled

    static const QList<QColor> MATERIAL_COLORS;  // mark the blocks that have no stone yet
    QList<QColor> GetMaterialColors() const { return MATERIAL_COLORS.mid(0, SeletctProcessProduct.count); }
    static const QList<QColor> GAP_COLORS;
    const QList<QColor>& GapColors() const { return GAP_COLORS; }
    bool HasGap = false;
    QColor CurrSelectGapColor = Qt::white;
    std::vector<data::TPaveStyle> GetPaveStyleList() const;

    // The user's favourites among patterns and border lines: marks on the rows of this device. Init gets all that the
    // account has, and those that were marked when it was asked: what the user changes meanwhile stays.
    void SetPaveCollect(const QString& id, int status);
    void SetWaveGuideCollect(const QString& id, int status);
    engine::Async<bool> InitPaveCollect(const QStringList& before, const std::vector<QString>& ids);
    engine::Async<bool> InitWaveGuideCollect(const QStringList& before, const std::vector<QString>& ids);

    // The result. The product comes first: pictures of those with `info`, such as cut ones, keep all of their pixels;
    // others are scaled down to what surfaces show.
    data::TCustomizeProduct TmpCustomizeProdutct;
    const engine::TexturePtr& ComposedTextrue() const { return _composedTextrue; }
    void SetComposedTextrue(const engine::TexturePtr& picture);

    // Of a border line
    records::PaveWaveTextures WGTextures;
    records::PaveWaveApplyPara WGPara;

    // Of a vein match that stands in a scene
    records::PieceType SelectedPieceType = records::PieceType::None;
    QPointer<engine::Node> PiectTransParent;  // the parent node of its pieces

    void Clear();  // lets go of the pictures; the rest stays until a tool sets it anew

 private:
    engine::TexturePtr _composedTextrue;
};

}  // namespace models
