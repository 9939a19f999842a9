#include <map>

#include "scene/board/Edit.h"
#include "scene/board/JointBands.h"
#include "scene/board/Pixels.h"
#include "scene/board/TextureUtil.h"

using namespace records;

namespace board {

namespace {

float SoftLight(float a, float b) {
    return 2 * b * a + b * b * (1 - 2 * a);
}

float Shaded(Shade shade, float c) {
    constexpr float factor[] = {0, 0, 0, 0.5f, 0.7f, 0.9f, 1.2f, 1.4f};
    const float burnt = SoftLight(0.3f, c);
    return shade == Shade::Burn ? burnt : shade == Shade::BurnMore ? burnt - 0.1f : c * factor[int(shade)];
}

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
            if (!shades.empty()) spans.push_back({cuts[i], cuts[i + 1], &TableOf(shades), shades[0] == Shade::Black});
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
    JointBands joint(width, height, gap, type, evenRow);
    Rows rows(height);
    for (int i = 0; i < height; ++i) rows[i] = shades.Row(joint.Row(i));
    return rows;
}

void Apply(const std::vector<Shades::Span>& spans, quint32* pixels) {
    for (const Shades::Span& span : spans) {
        const Shades::Table& t = *span.table;
        for (auto p = reinterpret_cast<uchar*>(pixels + span.from), end = reinterpret_cast<uchar*>(pixels + span.to);
             p < end; p += 4) {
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
    const int type = Joint(info->gapType, info->gapEffectType), gap = int(info->gapWidth / ratio);
    Shades shades;
    const Rows joints[] = {JointRows(shades, width, height, gap, type, true),
                           JointRows(shades, width, height, gap, type, false)};
    Edit(picture, [&](QImage& image) {
        const int columns = image.width() / width, rows = image.height() / height;
        for (int y = 0; y < rows * height; ++y) {
            quint32* row = Row(image, y);
            for (int column = 0; column < columns; ++column)
                Apply(joints[y / height % 2][y % height], row + column * width);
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

void TextureUtil::AddGapEffect(Texture& picture, GapEffectType effect, int pieceWidth, int pieceHeight, QColor colour,
                               int gapWidth) {
    if (pieceWidth <= 0 || pieceHeight <= 0 || gapWidth <= 0) return;
    const bool level = effect != GapEffectType::Ver, upright = effect != GapEffectType::Hor;
    if (effect == GapEffectType::None) return;
    Edit(picture, [&](QImage& image) {
        const int rows = image.height() / pieceHeight, columns = image.width() / pieceWidth;
        for (int r = 0; level && r < rows; ++r) Fill(image, 0, r * pieceHeight, image.width(), gapWidth, colour);
        for (int r = 0; upright && r < rows; ++r) {
            const int shift = effect == GapEffectType::CrissCross && r % 2 == 0 ? pieceWidth / 2 : 0;
            for (int c = 0; c < columns; ++c)
                Fill(image, c * pieceWidth + shift, r * pieceHeight, gapWidth, pieceHeight, colour);
        }
    });
}

}  // namespace board
