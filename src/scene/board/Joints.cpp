#include <map>

#include "scene/board/Edit.h"
#include "scene/board/Pixels.h"
#include "scene/board/TextureUtil.h"

using namespace records;

namespace board {

namespace {

// What a band does to the stone under it.
enum Shade : quint8 { None, Black, Burn, BurnMore, X05, X07, X09, X12, X14 };

float Shaded(Shade shade, float c) {
    switch (shade) {
        case Black: return 0;
        case Burn: return 0.6f * c + 0.4f * c * c;
        case BurnMore: return Shaded(Burn, c) - 0.1f;
        case X05: return c * 0.5f;
        case X07: return c * 0.7f;
        case X09: return c * 0.9f;
        case X12: return c * 1.2f;
        case X14: return c * 1.4f;
        default: return c;
    }
}

// A band in one row of a piece: columns from … to - 1.
struct Band {
    int from, to;
    Shade shade;
};

// The joints of one piece, row by row from the bottom. The bands' ends are cut at 45 degrees, so that they meet in mitres.
class Joint {
 public:
    Joint(int width, int height, int gap, int type, bool evenRow)
        : W(width), H(height), g(std::clamp(gap, 0, 2 * std::max(width, height))), hg((g + 1) / 2), k(width / 2), _type(type),
          _even(evenRow) {}

    std::vector<Band> Row(int i) {
        _bands.clear();
        switch (_type) {
            case 10: if (i <= hg || i >= H - hg) Add(0, W, Burn); break;
            case 11: Sides(hg + 1, W - hg, Burn); break;
            case 12:
                if (i <= hg || i >= H - hg) Add(0, W, BurnMore);
                else Sides(hg + 1, W - hg, BurnMore);
                break;
            case 13:
                if (i < g) Add(0, W, Black);
                else if (_even) Add(int(std::floor((W - g) * 0.5)) + 1, int(std::floor((W + g) * 0.5)) + 1, Black);
                else Add(0, g, Black);
                break;
            case 20: if (i < g) Add(0, W, X12); if (i >= H - g) Add(0, W, X05); break;
            case 21: Add(0, g, X07); Add(W - g, W, X14); break;
            case 22: Frame(i, 0, g); break;
            case 23: if (_even) Frame(i, 0, g); else MiddleBevel(i); break;
            case 30:
                if (i < hg || i > H - hg) Add(0, W, X09);
                if (i >= hg && i < hg + 3) Add(0, W, X05);
                if (i > H - hg - 3 && i <= H - hg) Add(0, W, X12);
                break;
            case 31:
                Sides(hg, W - hg + 1, X09);
                Add(hg, hg + 3, X07);
                Add(W - hg - 2, W - hg + 1, X14);
                break;
            case 32: NotchFrame(i); break;
            case 33: if (_even) NotchFrame(i); else MiddleNotch(i); break;
            default: break;
        }
        return _bands;
    }

 private:
    void Add(int from, int to, Shade shade) {
        from = std::max(from, 0);
        to = std::min(to, W);
        if (from < to) _bands.push_back({from, to, shade});
    }
    // Columns before `left` and from `right` on, each once.
    void Sides(int left, int right, Shade shade) {
        Add(0, left, shade);
        Add(std::max(left, right), W, shade);
    }

    // Lit from the upper left: four bands of `width`, `inset` away from the edges.
    void Frame(int i, int inset, int width) {
        const int up = H - i;  // rows down from the upper edge
        if (i >= inset && i < inset + width) Add(i, W - i, X05);
        if (up > inset && up <= inset + width) Add(up, W - up + 1, X12);
        Add(inset, std::min({inset + width, i, up}), X07);
        Add(std::max({W - inset - width, W - i, W - up}), W - inset, X14);
    }
    void NotchFrame(int i) {
        if (i < hg || i > H - hg) Add(0, W, X09);
        else Sides(hg, W - hg + 1, X09);
        Frame(i, hg, 3);
    }

    // In running bond every other row has its upright joint in the middle.
    void MiddleBevel(int i) {
        const int up = H - i;
        if (i < g) { Add(0, k - i + 1, X05); Add(k + i + 1, W, X05); }
        if (i >= H - g) { Add(0, k - up + 1, X12); Add(k, W, X12); }
        Add(std::max({k - g + 1, k - i + 1, k - up + 1}), k, X07);
        Add(k, std::min({k + g, k + i + 1, k + up}), X14);
    }
    void MiddleNotch(int i) {
        const int up = H - i;
        if (i < hg || i > H - hg) Add(0, W, X09);
        else Add(k - hg + 1, k + hg, X09);
        if (i > hg && i < hg + 3) { Add(0, std::min(k - hg, k - i) + 1, X05); Add(std::max(k + hg, k + i), W, X05); }
        if (up > hg && up <= hg + 3) { Add(0, k - up + 1, X12); Add(k + hg, W, X12); }
        Add(std::max({k - hg - 2, k - i + 1, k - up + 1}), k - hg, X14);
        Add(k + hg, std::min({k + hg + 3, k + i + 1, k + up}), X07);
    }

    const int W, H, g, hg, k;
    const int _type;
    const bool _even;
    std::vector<Band> _bands;
};

// Where bands overlap, one shade comes on top of the other; only the result is cut to 0 … 255.
class Shades {
 public:
    using Table = std::array<quint8, 256>;
    struct Span {
        int from, to;
        const Table* table;
        bool opaque;
    };

    std::vector<Span> Row(const std::vector<Band>& bands) {
        std::vector<int> cuts;
        for (const Band& b : bands) cuts.insert(cuts.end(), {b.from, b.to});
        std::sort(cuts.begin(), cuts.end());
        std::vector<Span> spans;
        for (size_t i = 0; i + 1 < cuts.size(); ++i) {
            if (cuts[i] == cuts[i + 1]) continue;
            std::vector<Shade> shades;
            for (const Band& b : bands) {
                if (b.from <= cuts[i] && b.to > cuts[i]) shades.push_back(b.shade);
            }
            if (!shades.empty()) spans.push_back({cuts[i], cuts[i + 1], &TableOf(shades), shades[0] == Black});
        }
        return spans;
    }

 private:
    const Table& TableOf(const std::vector<Shade>& shades) {
        const auto [at, isNew] = _tables.try_emplace(shades);
        for (int c = 0; isNew && c < 256; ++c) {
            float value = float(c) / 255;
            for (Shade shade : shades) value = Shaded(shade, value);
            at->second[c] = quint8(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
        }
        return at->second;
    }
    std::map<std::vector<Shade>, Table> _tables;
};

using Rows = std::vector<std::vector<Shades::Span>>;

Rows JointRows(Shades& shades, int width, int height, int gap, int type, bool evenRow) {
    Joint joint(width, height, gap, type, evenRow);
    Rows rows(height);
    for (int i = 0; i < height; ++i) rows[i] = shades.Row(joint.Row(i));
    return rows;
}

void Apply(const std::vector<Shades::Span>& spans, quint32* pixels) {
    for (const Shades::Span& span : spans) {
        const Shades::Table& t = *span.table;
        for (auto p = reinterpret_cast<uchar*>(pixels + span.from), end = reinterpret_cast<uchar*>(pixels + span.to); p < end; p += 4) {
            p[0] = t[p[0]];
            p[1] = t[p[1]];
            p[2] = t[p[2]];
            if (span.opaque) p[3] = 255;
        }
    }
}

}  // namespace

void TextureUtil::AddGapByInfo(Texture& picture, const std::optional<CutInfo>& info, float ratio) {
    if (!info || info->gapWidth <= 0 || ratio <= 0) return;
    const int width = int(info->pieceTexWidth / ratio), height = int(info->pieceTexHeight / ratio);
    if (width <= 0 || height <= 0 || width > picture.Width() || height > picture.Height()) return;
    const int type = int(info->gapEffectType) + 10 * int(info->gapType), gap = int(info->gapWidth / ratio);
    Shades shades;
    const Rows joints[] = {JointRows(shades, width, height, gap, type, true), JointRows(shades, width, height, gap, type, false)};
    Edit(picture, [&](QImage& image) {
        const int columns = image.width() / width, rows = image.height() / height;
        for (int y = 0; y < rows * height; ++y) {
            quint32* row = Row(image, y);
            for (int column = 0; column < columns; ++column) Apply(joints[y / height % 2][y % height], row + column * width);
        }
    });
}

void TextureUtil::SingleGapTexturePixels(Texture& piece, int gapWidth, int type, bool evenRow) {
    Shades shades;
    const Rows joints = JointRows(shades, piece.Width(), piece.Height(), gapWidth, type, evenRow);
    Edit(piece, [&](QImage& image) {
        for (int y = 0; y < image.height(); ++y) Apply(joints[y], Row(image, y));
    });
}

void TextureUtil::AddGapEffect(Texture& picture, GapEffectType effect, int pieceWidth, int pieceHeight, QColor colour, int gapWidth) {
    if (pieceWidth <= 0 || pieceHeight <= 0 || gapWidth <= 0) return;
    const bool level = effect != GapEffectType::Ver, upright = effect != GapEffectType::Hor;
    if (effect == GapEffectType::None) return;
    Edit(picture, [&](QImage& image) {
        const int rows = image.height() / pieceHeight, columns = image.width() / pieceWidth;
        for (int r = 0; level && r < rows; ++r) Fill(image, 0, r * pieceHeight, image.width(), gapWidth, colour);
        for (int r = 0; upright && r < rows; ++r) {
            const int shift = effect == GapEffectType::CrissCross && r % 2 == 0 ? pieceWidth / 2 : 0;
            for (int c = 0; c < columns; ++c) Fill(image, c * pieceWidth + shift, r * pieceHeight, gapWidth, pieceHeight, colour);
        }
    });
}

void TextureUtil::AddGap(Texture& picture, int gapWidth, QColor colour) {
    Edit(picture, [&](QImage& image) {
        Fill(image, 0, 0, image.width(), gapWidth, colour);
        Fill(image, 0, 0, gapWidth, image.height(), colour);
    });
}

}  // namespace board
