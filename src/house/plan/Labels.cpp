#include "house/plan/Labels.h"

#include <QLocale>
#include <QPainter>
#include <QtMath>

namespace house {

namespace {

const QString kCharacters = QStringLiteral("0123456789.㎡");
constexpr int kSharp = 2;  // pixels of the picture for one unit of the screen
constexpr int kSize = 28;  // font size
constexpr int kRow = 52;
// The two grounds: their margins beside the text, and their heights.
constexpr int kEdges[] = {6, 18}, kHeights[] = {Labels::kHeight, 48};

// One picture with the two grounds, and a row of all characters.
struct Sheet {
    engine::TexturePtr picture;
    std::vector<int> ends{0};  // right ends of the characters, in units

    Sheet() {
        QFont font(QStringLiteral("Noto Sans CJK SC"));
        font.setPixelSize(kSize * kSharp);
        const QFontMetricsF metrics(font);
        for (const QChar c : kCharacters) ends.push_back(ends.back() + qCeil(metrics.horizontalAdvance(c) / kSharp));

        QImage image(ends.back() * kSharp, 3 * kRow * kSharp, QImage::Format_RGBA8888);
        image.fill(QColor(255, 255, 255, 0));  // the edges of the grounds blend with this colour
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.scale(kSharp, kSharp);
        font.setPixelSize(kSize);
        painter.setFont(font);
        const QColor grounds[] = {QColor(0xFB, 0xFA, 0xF8), QColor(255, 255, 255, 230)};
        painter.setPen(Qt::NoPen);
        for (int row = 0; row < 2; ++row) {
            painter.setBrush(grounds[row]);
            painter.drawRoundedRect(QRectF(0, row * kRow + (kRow - kHeights[row]) / 2, ends.back(), kHeights[row]),
                                    10 * row, 10 * row);
        }
        painter.setCompositionMode(QPainter::CompositionMode_Source);
        painter.fillRect(0, 2 * kRow, ends.back(), kRow, Qt::transparent);
        painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
        painter.setPen(Qt::black);
        for (int i = 0; i < kCharacters.size(); ++i) {
            painter.drawText(QRectF(ends[size_t(i)], 2 * kRow, ends[size_t(i) + 1] - ends[size_t(i)], kRow),
                             Qt::AlignCenter, kCharacters.mid(i, 1));
        }
        painter.end();
        picture = std::make_shared<engine::Texture>(image, QStringLiteral("labels"));
    }
    // The start and end of a character in the row. Characters that are not in the row have no width.
    std::pair<int, int> Find(QChar c) const {
        const int at = int(kCharacters.indexOf(c));
        return at < 0 ? std::pair(0, 0) : std::pair(ends[size_t(at)], ends[size_t(at) + 1]);
    }
    int Width(const QString& text) const {
        int width = 0;
        for (const QChar c : text) width += Find(c).second - Find(c).first;
        return width;
    }
};

const Sheet& GetSheet() {
    static const Sheet sheet;
    return sheet;
}

}  // namespace

Labels::Labels(const QString& name, engine::Node* parent, Level level, Ground ground)
    : _node(FlatNode(name, parent, level)), _ground(ground) {
    SetPicture(_node, GetSheet().picture);
}

void Labels::Add(const QString& text, QVector2D middle, float degrees) {
    const float angle = qDegreesToRadians(degrees);
    _texts.push_back({text, middle, {std::cos(angle), std::sin(angle)}});
}

int Labels::Width(const QString& length) {
    return GetSheet().Width(length) + 2 * kEdges[int(Ground::Plan)];
}

// All grounds lie below all characters, so that no text covers another one's.
void Labels::Draw(float unit) {
    const Sheet& sheet = GetSheet();
    const int all = sheet.ends.back(), edge = kEdges[int(_ground)];
    Flat flat;
    // Adds a part of a row of the sheet. `at`: its place, in units from the middle of the text.
    const auto add = [&](const Text& text, float at, float width, int row, int start, int end) {
        const QRectF picture(double(start) / all, (2 - row) / 3.0, double(end - start) / all, 1 / 3.0);
        const QVector2D up = QVector2D(-text.along.y(), text.along.x()) * (unit * kRow / 2);
        flat.Add(text.middle + text.along * (unit * (at + width / 2)), text.along * (unit * width / 2), up, picture);
    };
    for (const Text& text : _texts) {
        const auto width = float(sheet.Width(text.text));
        add(text, -width / 2 - float(edge), float(edge), int(_ground), 0, edge);
        add(text, -width / 2, width, int(_ground), edge, all - edge);
        add(text, width / 2, float(edge), int(_ground), all - edge, all);
    }
    for (const Text& text : _texts) {
        float at = -float(sheet.Width(text.text)) / 2;
        for (const QChar c : text.text) {
            const auto [start, end] = sheet.Find(c);
            add(text, at, float(end - start), 2, start, end);
            at += float(end - start);
        }
    }
    _node->SetMesh(flat.Take());
}

QString LengthText(float metres) {
    return QString::number(qint64(std::nearbyint(double(metres) * 1000)));
}

QString AreaText(double squareMetres) {
    return QString::number(squareMetres, 'f', QLocale::FloatingPointShortest) + u'㎡';
}

}  // namespace house
