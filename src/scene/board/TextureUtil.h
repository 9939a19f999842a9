#pragma once
#include "engine/scene/Texture.h"
#include "records/ApplyBoard.h"
#include "records/CutInfo.h"
#include "records/GraniteSettingData.h"
#include "records/TextrueProcessType.h"

namespace board {

using engine::Texture;
using engine::TexturePtr;

// Pictures of boards as they are laid, and the picture operations of the tools. Pixel (0, 0) is the lower left one.
// What returns a picture leaves the given one alone, and may return that very picture when nothing is to be done;
// without a picture there is none. All of it may run on a worker, for pictures that nothing shows yet.
struct TextureUtil {
    static QColor CrossColor() { return records::GraniteSettingData::Instance().GetCrossColor(); }

    // The picture of a board in a scheme, made of the product's own one: laid out, with the joints of its cut.
    static TexturePtr Compose(const records::ApplyBoard& board, records::SchemeType scheme, const TexturePtr& picture,
                              QColor crossColor = CrossColor());

    // How much stone that picture shows, in millimetres: surfaces lay it in true size.
    static QSize Shown(const records::ApplyBoard& board);
    static std::optional<records::CutInfo> CutOf(const records::ApplyBoard& board);

    // Framed; two rows in running bond; book matches of half-sized pictures: four, four of which none is at its mirror,
    // two, three in a row, three in a column.
    static TexturePtr CrossStitch(const TexturePtr& picture, QColor crossColor = CrossColor());
    static TexturePtr CrissCrossTex(const TexturePtr& picture, QColor crossColor = CrossColor());
    static TexturePtr GetFourPieceTexture(const TexturePtr& picture);
    static TexturePtr GetDisorderTexture(const TexturePtr& picture);
    static TexturePtr GetTwoPieceTexture(const TexturePtr& picture);
    static TexturePtr GetThreePieceHorTexture(const TexturePtr& picture);
    static TexturePtr GetThreePieceTexture(const TexturePtr& picture);
    // Pieces in disorder, the same for the same board each time. Kinds that are not laid so keep their picture.
    static TexturePtr LuanXun(const records::ApplyBoard& board, const TexturePtr& picture);

    // How a main wall is laid, from 1 to 7, by a word in the path of its surface; 0 when there is none.
    static int GetPavingStyle(const QString& fullName);
    // Makes a board ready for StretchAll_All: styles of four pieces are laid as FourPiece, and a single slab that
    // already lies along the wall keeps its own picture (isRotateImg). `wall` is the size of the picture that the wall
    // came with.
    static void PavingMethod(records::ApplyBoard& board, QSize wall);

    // Joints of cut boards: bands in the stone's own colours. `ratio` is how much smaller the picture is than the full
    // one.
    static void AddGapByInfo(Texture& picture, const std::optional<records::CutInfo>& info, float ratio);
    // One piece; `type` is the joint's effect plus ten times its look.
    static void SingleGapTexturePixels(Texture& piece, int gapWidth, int type, bool evenRow);
    // Painted grout lines for pieces of that size.
    static void AddGapEffect(Texture& picture, records::GapEffectType effect, int pieceWidth, int pieceHeight,
                             QColor colour, int gapWidth);

    // Sizes: all of it inside the target, over all of the target, or exactly the target.
    enum ScaleMode { FIT_SHORT, FIT_LONG, FREE };
    static TexturePtr ScaleTexture(const TexturePtr& picture, int targetWidth, int targetHeight,
                                   ScaleMode mode = FIT_SHORT);
    static TexturePtr ScaleAndCutTexture(const TexturePtr& picture, int targetWidth, int targetHeight);
    static TexturePtr ProcessTextrue(const TexturePtr& picture, records::TextrueProcessType type);
    // By any angle about its middle, counter-clockwise, in a picture of the same size; clear where nothing lies.
    static TexturePtr RotateTexture(const TexturePtr& picture, float degrees);

    // Stamps the mark where it is not fully clear.
    static void AddTexture(Texture& picture, const TexturePtr& mark, int x, int y);
    static void AddFrame(Texture& picture, int width, QColor colour);
    static void ClearImage(Texture& picture, QColor colour = Qt::transparent);

    // Writes `path` + ".png" or ".jpg".
    static bool SaveTextureByPixels(const Texture& picture, const QString& path, bool isPng);
};

}  // namespace board
