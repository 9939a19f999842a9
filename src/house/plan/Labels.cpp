#include "house/plan/Labels.h"

#include <QPainter>
#include <QtMath>

namespace house {

namespace {

const QString kCharacters = QStringLiteral("0123456789.㎡");
constexpr int kSharp = 2;                       // pixels of the picture for one unit of the screen
constexpr int kSize = 28, kEdge = 18;           // of the type; beside it
constexpr int kRow = 52, kHeights[] = {38, 48};  // by ground

// A row for each ground: its left end, the characters, its right end.
struct Sheet {
    engine::TexturePtr picture;
    std::vector<int> ends;  // of the pieces, in units

    Sheet() {
        QFont font(QStringLiteral("Noto Sans CJK SC"));
        font.setPixelSize(kSize * kSharp);
        const QFontMetricsF metrics(font);
        ends.push_back(kEdge);
        for (const QChar c : kCharacters) ends.push_back(ends.back() + qCeil(metrics.horizontalAdvance(c) / kSharp));
        ends.push_back(ends.back() + kEdge);

        QImage image(ends.back() * kSharp, 2 * kRow * kSharp, QImage::Format_RGBA8888);
        image.fill(QColor(255, 255, 255, 0));  // the edges blend with it
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setFont(font);
        painter.scale(kSharp, kSharp);
        font.setPixelSize(kSize);
        painter.setFont(font);
        const QColor grounds[] = {QColor(0xFB, 0xFA, 0xF8), QColor(255, 255, 255, 230)};
        for (int row = 0; row < 2; ++row) {
            const QRectF ground(0, row * kRow + (kRow - kHeights[row]) / 2, ends.back(), kHeights[row]);
            painter.setPen(Qt::NoPen);
            painter.setBrush(grounds[row]);
            painter.drawRoundedRect(ground, 10 * row, 10 * row);
            painter.setPen(Qt::black);
            for (int i = 0; i < kCharacters.size(); ++i) {
                painter.drawText(QRectF(ends[size_t(i)], row * kRow, ends[size_t(i) + 1] - ends[size_t(i)], kRow),
                                 Qt::AlignCenter, kCharacters.mid(i, 1));
            }
        }
        painter.end();
        picture = std::make_shared<engine::Texture>(image, QStringLiteral("labels"));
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

void Labels::Draw(float unit) {
    const std::vector<int>& ends = GetSheet().ends;
    const float bottom = _ground == Ground::Plan ? 0.5f : 0;
    Flat flat;
    for (const Text& text : _texts) {
        std::vector<size_t> pieces{0};
        for (const QChar c : text.text) pieces.push_back(size_t(kCharacters.indexOf(c)) + 1);
        pieces.push_back(ends.size() - 1);
        const auto start = [&](size_t piece) { return piece ? ends[piece - 1] : 0; };
        int length = 0;
        for (const size_t piece : pieces) length += ends[piece] - start(piece);
        const QVector2D up = QVector2D(-text.along.y(), text.along.x()) * (unit * kRow / 2);
        float at = -float(length) / 2;
        for (const size_t piece : pieces) {
            const int width = ends[piece] - start(piece);
            const QRectF picture(double(start(piece)) / ends.back(), bottom, double(width) / ends.back(), 0.5);
            flat.Add(text.middle + text.along * (unit * (at + width / 2.0f)), text.along * (unit * width / 2), up, picture);
            at += float(width);
        }
    }
    _node->SetMesh(flat.Take());
}

QString LengthText(float metres) {
    return QString::number(qint64(std::nearbyint(double(metres) * 1000)));
}

}  // namespace house
