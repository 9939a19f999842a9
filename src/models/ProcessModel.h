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
};  // shows or hides the stone library beside the room; a tool that closes hides it

// Shared by the processing tools: the tool that is open, the scheme that it works on, and its result on the way into
// the room, the user's products or the album. Sizes are millimetres.
class IProcessModel : public engine::SelfBound {
 public:
    records::ProductProcessType ProcessType = records::ProductProcessType::Null;         // tool whose page is open
    records::ProductProcessType _saveProcessOrigin = records::ProductProcessType::Null;  // tool whose result is saved
    bool InShortcutTool = false;  // the tools run in a window of their own, without a room

    ProcessProduct SeletctProcessProduct;  // the chosen scheme
    int Width = 0, Height = 0;
    void SetSize(int width, int height) { std::tie(Width, Height) = std::pair(width, height); }
    int CurrSelectColorIndex = 0;  // the block that is being filled

    static const QList<QColor> MATERIAL_COLORS;  // colours for the blocks that have no stone yet
    QList<QColor> GetMaterialColors() const { return MATERIAL_COLORS.mid(0, SeletctProcessProduct.count); }
    static const QList<QColor> GAP_COLORS;
    const QList<QColor>& GapColors() const { return GAP_COLORS; }
    bool HasGap = false;
    QColor CurrSelectGapColor = Qt::white;
    std::vector<data::TPaveStyle> GetPaveStyleList() const;

    // The user's favourites among patterns and border lines: marks on the rows of this device. The two Init functions
    // get the ids of all favourites of the account and, in `before`, those that were marked when the server was asked:
    // so changes that the user makes meanwhile stay.
    void SetPaveCollect(const QString& id, int status);
    void SetWaveGuideCollect(const QString& id, int status);
    engine::Async<bool> InitPaveCollect(const QStringList& before, const std::vector<QString>& ids);
    engine::Async<bool> InitWaveGuideCollect(const QStringList& before, const std::vector<QString>& ids);

    // The result. Set the product before the picture: if the product has `info`, as cut ones do, its picture keeps all
    // pixels. Other pictures are scaled down to the size that surfaces show.
    data::TCustomizeProduct TmpCustomizeProdutct;
    const engine::TexturePtr& ComposedTextrue() const { return _composedTextrue; }
    void SetComposedTextrue(const engine::TexturePtr& picture);

    // For a border line
    records::PaveWaveTextures WGTextures;
    records::PaveWaveApplyPara WGPara;

    // For a vein match that stands in a scene
    records::PieceType SelectedPieceType = records::PieceType::None;
    QPointer<engine::Node> PiectTransParent;  // the parent node of its pieces

    void Clear();  // releases the pictures; the rest stays until a tool sets it anew

 private:
    engine::TexturePtr _composedTextrue;
};

}  // namespace models
