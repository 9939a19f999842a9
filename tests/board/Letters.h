/*
 * Turns short texts into textures and back by storing a letter's character code as a grey level,
 * so that tests can compare whole pictures as strings.
 */
#pragma once
#include <QStringList>

#include "engine/scene/Texture.h"

// Small pictures as text: one letter a pixel, the top row first, rows parted by blanks; "." is clear.
inline engine::TexturePtr Picture(const QString& text) {
    // The first row sets the width for the whole image, so the rows must be equally long.
    const QStringList rows = text.split(u' ');
    QImage image(int(rows[0].size()), int(rows.size()), QImage::Format_RGBA8888);
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            const int letter = rows[y][x].unicode();
            image.setPixelColor(x, y, letter == '.' ? QColor(0, 0, 0, 0) : QColor(letter, letter, letter));
        }
    }
    return std::make_shared<engine::Texture>(image);
}

inline QString Letters(const engine::TexturePtr& picture) {
    if (!picture) return {};
    QStringList rows;
    for (int y = 0; y < picture->Height(); ++y) {
        QString& row = rows.emplace_back();
        for (int x = 0; x < picture->Width(); ++x) {
            const QColor c = picture->Image().pixelColor(x, y);
            // Only full transparency counts as clear; a half-clear pixel still gives its letter,
            // read from red alone.
            row += c.alpha() ? QChar(c.red()) : QChar(u'.');
        }
    }
    return rows.join(u' ');
}
