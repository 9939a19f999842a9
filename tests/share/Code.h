#pragma once
#include <zbar.h>

#include <QImage>

// Returns the text of the QR code in a picture, as a customer's phone reads it; empty if there is none.
inline QString ReadCode(const QImage& picture) {
    const QImage grey = picture.convertToFormat(QImage::Format_Grayscale8);
    QByteArray rows;
    for (int y = 0; y < grey.height(); ++y)
        rows.append(reinterpret_cast<const char*>(grey.constScanLine(y)), grey.width());
    zbar::Image image(unsigned(grey.width()), unsigned(grey.height()), "Y800", rows.constData(), size_t(rows.size()));
    zbar::ImageScanner scanner;
    scanner.set_config(zbar::ZBAR_NONE, zbar::ZBAR_CFG_ENABLE, 0);
    scanner.set_config(zbar::ZBAR_QRCODE, zbar::ZBAR_CFG_ENABLE, 1);
    scanner.scan(image);
    return image.symbol_begin() == image.symbol_end() ? QString()
                                                      : QString::fromStdString(image.symbol_begin()->get_data());
}
