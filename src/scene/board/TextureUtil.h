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
// Functions that return a picture do not change the given one. They return the same picture if there is nothing to do,
// and null for null. All functions may run on a worker, for pictures that nothing shows yet.
struct TextureUtil {
    static QColor CrossColor() { return records::GraniteSettingData::Instance().GetCrossColor(); }

    // The picture of a board as `scheme` lays it, with the joints of its cut. `picture` is the product's own.
    static TexturePtr Compose(const records::ApplyBoard& board, records::SchemeType scheme, const TexturePtr& picture,
                              QColor crossColor = CrossColor());

    // The size of the stone in that picture, in millimetres: surfaces lay it in true size.
    static QSize Shown(const records::ApplyBoard& board);
    static std::optional<records::CutInfo> CutOf(const records::ApplyBoard& board);
    // How large the picture of a product is read: photos from phones have many times more pixels than rooms show, and
    // take several hundred megabytes. A cut board keeps its size, because the sizes of its pieces are given in pixels,
    // and so does a stone of unknown size, because it gets that of its picture.
    static QSize Enough(const records::ApplyBoard& board);

    // CrossStitch draws a frame round the picture; CrissCrossTex lays two rows in running bond. The others join
    // half-sized copies: four that mirror each other at their edges, four that do not, two, three in a row, three in a
    // column.
    static TexturePtr CrossStitch(const TexturePtr& picture, QColor crossColor = CrossColor());
    static TexturePtr CrissCrossTex(const TexturePtr& picture, QColor crossColor = CrossColor());
    static TexturePtr GetFourPieceTexture(const TexturePtr& picture);
    static TexturePtr GetDisorderTexture(const TexturePtr& picture);
    static TexturePtr GetTwoPieceTexture(const TexturePtr& picture);
    static TexturePtr GetThreePieceHorTexture(const TexturePtr& picture);
    static TexturePtr GetThreePieceTexture(const TexturePtr& picture);
    // Lays the pieces of a board in disorder, which is always the same for the same board. Boards that are not laid
    // like this keep their picture.
    static TexturePtr LuanXun(const records::ApplyBoard& board, const TexturePtr& picture);

    // The paving style of a main wall, from 1 to 7, by a word in the path of its surface; 0 without such a word.
    static int GetPavingStyle(const QString& fullName);
    // Makes a board ready for StretchAll_All: styles of four pieces are laid as FourPiece, and a single slab that
    // already lies along the wall keeps its own picture (isRotateImg). `wall` is the size of the picture that the wall
    // came with.
    static void PavingMethod(records::ApplyBoard& board, QSize wall);

    // Draws the joints of a cut board, as bands in the stone's own colours. `ratio` says how many times smaller the
    // picture is than the full one.
    static void AddGapByInfo(Texture& picture, const std::optional<records::CutInfo>& info, float ratio);
    // Draws the joints of one piece; `type` is the joint's effect plus ten times its look.
    static void SingleGapTexturePixels(Texture& piece, int gapWidth, int type, bool evenRow);
    // Paints grout lines between pieces of this size.
    static void AddGapEffect(Texture& picture, records::GapEffectType effect, int pieceWidth, int pieceHeight,
                             QColor colour, int gapWidth);

    // FIT_SHORT fits the whole picture into the target, FIT_LONG covers the whole target, FREE gives exactly its size.
    enum ScaleMode { FIT_SHORT, FIT_LONG, FREE };
    static TexturePtr ScaleTexture(const TexturePtr& picture, int targetWidth, int targetHeight,
                                   ScaleMode mode = FIT_SHORT);
    static TexturePtr ScaleAndCutTexture(const TexturePtr& picture, int targetWidth, int targetHeight);
    static TexturePtr ProcessTextrue(const TexturePtr& picture, records::TextrueProcessType type);
    // Turns the picture by any angle about its middle, counter-clockwise. The result has the same size, and is
    // transparent where nothing lies.
    static TexturePtr RotateTexture(const TexturePtr& picture, float degrees);

    // Copies those pixels of `mark` that are not fully transparent into the picture, at (x, y).
    static void AddTexture(Texture& picture, const TexturePtr& mark, int x, int y);
    static void AddFrame(Texture& picture, int width, QColor colour);
    static void ClearImage(Texture& picture, QColor colour = Qt::transparent);

    // Writes `path` + ".png" or ".jpg".
    static bool SaveTextureByPixels(const Texture& picture, const QString& path, bool isPng);
};

}  // namespace board
