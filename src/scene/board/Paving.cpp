#include <QRandomGenerator>

#include "scene/board/Edit.h"
#include "scene/board/Pixels.h"
#include "scene/board/TextureUtil.h"

using namespace records;

namespace board {

namespace {

bool None(const TexturePtr& picture) {
    return !picture || picture->Image().isNull();
}

bool IsCut(BoardType type) {
    return type == BoardType::Cut_Tiling || type == BoardType::Cut_Disorder || type == BoardType::Cut_Four ||
           type == BoardType::Cut;
}

bool IsShuffled(const ApplyBoard& board) {
    return board._boardType == BoardType::DEFAULT || IsCut(board._boardType);
}

// The size of one piece, in millimetres, of a board that is laid in disorder without being cut.
QSize PieceOf(const ApplyBoard& board) {
    return {board.width >= 900 ? 900 : board.width / 2, board.height >= 700 ? 700 : board.height / 2};
}

// Whether a single slab must be turned, so that its longer side lies along the longer side of the wall.
bool TurnsSlab(QSize slab, QSize wall) {
    return wall.width() > wall.height() ? slab.width() < slab.height() : slab.height() < slab.width();
}

// The layout of the slabs on a main wall: upright in a row, or lying on top of each other.
struct Slabs {
    int across = 1, up = 1;
    bool turned = false;
};
Slabs SlabsOf(const ApplyBoard& board) {
    if (board.isRotateImg) return {};
    switch (board.paving_style) {
        case 1:
            return {1, 1, true};
        case 2:
        case 5:
            return {2, 1, true};
        case 3:
            return {3, 1, board.width > board.height};
        case 6:
            return {1, 3, board.height > board.width};
        default:
            return {};
    }
}

// Fills the cells of a grid with the picture, scaled to half its width and height.
TexturePtr HalfSized(const TexturePtr& picture, int columns, std::initializer_list<Flip> cells) {
    if (None(picture)) return nullptr;
    const auto half = TextureUtil::ScaleTexture(picture, (picture->Width() + 1) / 2, (picture->Height() + 1) / 2);
    return Made(Grid(half->Image(), columns, cells), picture);
}

// For each place in a grid, the number of the piece that comes there. The first piece always comes last, so that even
// two pieces change places.
std::vector<int> Shuffled(int count, const QString& seed) {
    const std::u16string text = seed.toStdU16String();
    std::vector<quint32> words(text.begin(), text.end());
    words.push_back(0);
    QRandomGenerator random(words.data(), qsizetype(words.size()));
    std::vector<int> order(count);
    for (int i = 0; i < count; ++i) order[i] = (i + 1) % count;
    for (int i = count - 2; i > 0; --i) std::swap(order[i], order[random.bounded(i + 1)]);
    return order;
}

// In running bond, the pieces of every other row lie half a piece further right. Says which rows these are, counted
// from 0 at the bottom.
enum class Bond { None, EvenRows, OddRows };

Bond BondOf(const std::optional<CutInfo>& cut) {
    if (!cut || cut->gapEffectType != GapEffectType::CrissCross || cut->gapType == GapType::None) return Bond::None;
    return cut->gapType == GapType::Flat ? Bond::EvenRows : Bond::OddRows;
}

void Shuffle(QImage& image, int columns, int rows, int width, int height, const QString& seed, Bond bond) {
    const QImage source = image;
    const std::vector<int> order = Shuffled(columns * rows, seed);
    for (int y = 0; y < rows * height; ++y) {
        quint32* target = Row(image, y);
        for (int column = 0; column < columns; ++column) {
            const int piece = order[y / height * columns + column];
            std::copy_n(Row(source, piece / columns * height + y % height) + piece % columns * width, width,
                        target + column * width);
        }
        if (bond == (y / height % 2 ? Bond::OddRows : Bond::EvenRows)) {
            std::rotate(target, target + columns * width - width / 2, target + columns * width);
        }
    }
}

TexturePtr Pave(const ApplyBoard& board, const TexturePtr& picture) {
    const Slabs slabs = SlabsOf(board);
    const TexturePtr slab = slabs.turned ? TextureUtil::ProcessTextrue(picture, TextrueProcessType::CW90) : picture;
    if (slabs.up == 3) return TextureUtil::GetThreePieceTexture(slab);
    if (slabs.across == 3) return TextureUtil::GetThreePieceHorTexture(slab);
    return slabs.across == 2 ? TextureUtil::GetTwoPieceTexture(slab) : slab;
}

}  // namespace

std::optional<CutInfo> TextureUtil::CutOf(const ApplyBoard& board) {
    return IsCut(board._boardType) ? engine::ParseJson<CutInfo>(board._info) : std::nullopt;
}

QSize TextureUtil::Enough(const ApplyBoard& board) {
    return CutOf(board) || QSize(board.width, board.height).isEmpty() ? QSize() : QSize(4096, 4096);
}

QSize TextureUtil::Shown(const ApplyBoard& board) {
    const QSize size(board.width, board.height);
    switch (board._schemeType) {
        case SchemeType::FourPiece:
        case SchemeType::CrissCross:
            return size * 2;
        case SchemeType::Disorder: {
            const QSize piece = PieceOf(board);
            const bool isWhole = CutOf(board) || piece.isEmpty() || !IsShuffled(board);
            return isWhole ? size
                           : QSize(size.width() / piece.width() * piece.width(),
                                   size.height() / piece.height() * piece.height());
        }
        case SchemeType::StretchAll_All: {
            const Slabs slabs = SlabsOf(board);
            const QSize slab = slabs.turned ? size.transposed() : size;
            return {slab.width() * slabs.across, slab.height() * slabs.up};
        }
        case SchemeType::Tiling:
        case SchemeType::StretchAll:
        case SchemeType::CrossStitch:
        case SchemeType::SeamLess:
            break;
    }
    return size;
}

TexturePtr TextureUtil::Compose(const ApplyBoard& board, SchemeType scheme, const TexturePtr& picture,
                                QColor crossColor) {
    if (None(picture)) return nullptr;
    switch (scheme) {
        case SchemeType::Disorder:
            return LuanXun(board, picture);
        case SchemeType::CrissCross:
            return CrissCrossTex(picture, crossColor);
        case SchemeType::CrossStitch:
            return CrossStitch(picture, crossColor);
        case SchemeType::Tiling:
        case SchemeType::FourPiece:
        case SchemeType::StretchAll:
        case SchemeType::SeamLess:
        case SchemeType::StretchAll_All:
            break;
    }
    // A scene's own picture was never cut, whatever its board has been prepared for.
    const std::optional<CutInfo> cut = board.origin == BoardOrigin::DEFAULT ? std::nullopt : CutOf(board);
    const bool four = scheme == SchemeType::FourPiece;
    TexturePtr laid = four ? GetFourPieceTexture(picture) : picture;
    if (cut) {
        if (!four) laid = std::make_shared<Texture>(*picture);
        AddGapByInfo(*laid, cut, four ? 2 : 1);
    }
    // Pave turns the picture and scales it down together with its joints.
    return scheme == SchemeType::StretchAll_All ? Pave(board, laid) : laid;
}

TexturePtr TextureUtil::CrossStitch(const TexturePtr& picture, QColor crossColor) {
    if (None(picture)) return nullptr;
    auto framed = std::make_shared<Texture>(*picture);
    AddFrame(*framed, 4, crossColor);
    return framed;
}

TexturePtr TextureUtil::CrissCrossTex(const TexturePtr& picture, QColor crossColor) {
    if (None(picture)) return nullptr;
    const QImage& slab = picture->Image();
    const int w = slab.width(), h = slab.height();
    QImage image(2 * w, 2 * h, slab.format());
    for (int x : {0, w}) Draw(image, x, h, slab);
    // The lower row is shifted by half a slab: the slab that is cut off at the right edge goes on at the left one.
    for (int x : {w / 2 - w, w / 2, w / 2 + w}) Draw(image, x, 0, slab);
    for (int x : {0, w - 4}) Fill(image, x, h, 8, h, crossColor);
    for (int x : {w / 2 - 4, w / 2 + w - 4}) Fill(image, x, 0, 8, h, crossColor);
    for (int y : {0, h - 4}) Fill(image, 0, y, 2 * w, 8, crossColor);
    return Made(image, picture);
}

TexturePtr TextureUtil::GetFourPieceTexture(const TexturePtr& picture) {
    return HalfSized(picture, 2, {{false, true}, {true, true}, {}, {true, false}});
}
TexturePtr TextureUtil::GetDisorderTexture(const TexturePtr& picture) {
    return HalfSized(picture, 2, {{}, {false, true}, {true, false}, {true, true}});
}
TexturePtr TextureUtil::GetTwoPieceTexture(const TexturePtr& picture) {
    return HalfSized(picture, 2, {{}, {true, false}});
}
TexturePtr TextureUtil::GetThreePieceHorTexture(const TexturePtr& picture) {
    return HalfSized(picture, 3, {{}, {true, false}, {}});
}
TexturePtr TextureUtil::GetThreePieceTexture(const TexturePtr& picture) {
    return HalfSized(picture, 1, {{}, {false, true}, {}});
}

TexturePtr TextureUtil::LuanXun(const ApplyBoard& board, const TexturePtr& picture) {
    if (None(picture)) return nullptr;
    if (!IsShuffled(board)) return picture;
    const std::optional<CutInfo> cut = CutOf(board);
    int width, height, columns, rows;  // the size of a piece in pixels, and the size of the grid in pieces
    if (cut) {
        width = cut->pieceTexWidth;
        height = cut->pieceTexHeight;
        if (width <= 0 || height <= 0) return picture;
        columns = picture->Width() / width;
        rows = picture->Height() / height;
    } else {
        const QSize piece = PieceOf(board);
        if (piece.isEmpty()) return picture;
        width = int(qint64(piece.width()) * picture->Width() / board.width);
        height = int(qint64(piece.height()) * picture->Height() / board.height);
        columns = board.width / piece.width();
        rows = board.height / piece.height();
    }
    if (width <= 0 || height <= 0 || columns <= 0 || rows <= 0) return picture;
    QImage image = cut ? picture->Image() : picture->Block(0, 0, width * columns, height * rows);
    Shuffle(image, columns, rows, width, height, board.id, BondOf(cut));
    const TexturePtr laid = Made(std::move(image), picture);
    AddGapByInfo(*laid, cut, 1);
    return laid;
}

int TextureUtil::GetPavingStyle(const QString& fullName) {
    static constexpr std::pair<QStringView, int> cores[] = {{u"CoreOne", 1}, {u"CoreHD", 2}, {u"CoreVD", 5},
                                                            {u"CoreHT", 6},  {u"CoreVT", 3}, {u"CoreVF", 4},
                                                            {u"CoreHF", 7}};
    for (const auto& [word, style] : cores) {
        if (fullName.contains(word)) return style;
    }
    return 0;
}

void TextureUtil::PavingMethod(ApplyBoard& board, QSize wall) {
    const int style = board.paving_style;
    if (style == 4 || style == 7) board._schemeType = SchemeType::FourPiece;
    board.isRotateImg = style == 1 && !TurnsSlab({board.width, board.height}, wall);
}

}  // namespace board
