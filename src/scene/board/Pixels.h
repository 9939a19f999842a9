#pragma once
#include <QColor>
#include <QImage>
#include <initializer_list>

// Blocks of pixels, addressed from the lower left corner and moved in whole rows. All pictures have 32 bits a pixel,
// red first, with or without alpha; what lies outside is cut off.
namespace board {

struct Flip {
    bool leftRight = false, upDown = false;
};

void Fill(QImage& to, int x, int y, int width, int height, QColor colour);
void Draw(QImage& to, int x, int y, const QImage& from, Flip flip = {});
// Gives `to` an alpha channel if `from` has one. Call it before copying pixels of `from` into `to`; else they lose
// their transparency.
inline void TakeAlpha(QImage& to, const QImage& from) {
    if (from.hasAlphaChannel() && !to.hasAlphaChannel()) to.convertTo(QImage::Format_RGBA8888);
}
// A picture made of copies of `cell`, in rows from the bottom, each mirrored as its entry in `cells` says.
QImage Grid(const QImage& cell, int columns, std::initializer_list<Flip> cells);

inline quint32* Row(QImage& image, int y) {
    return reinterpret_cast<quint32*>(image.scanLine(image.height() - 1 - y));
}
inline const quint32* Row(const QImage& image, int y) {
    return reinterpret_cast<const quint32*>(image.constScanLine(image.height() - 1 - y));
}

}  // namespace board
