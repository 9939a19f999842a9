/*
 * Averages the absolute differences of the bytes, both pictures in RGB888 so that formats do not
 * matter.
 */
#pragma once
#include <QImage>

// Mean difference of the colours of two pictures, 0 to 255.
inline double Difference(QImage a, QImage b) {
    a = a.convertToFormat(QImage::Format_RGB888);
    b = b.convertToFormat(QImage::Format_RGB888);
    // Empty pictures or different sizes count as wholly different.
    if (a.size() != b.size() || a.isNull()) return 255;
    qint64 sum = 0;
    for (int y = 0; y < a.height(); ++y) {
        const uchar *p = a.constScanLine(y), *q = b.constScanLine(y);
        for (int x = 0; x < 3 * a.width(); ++x) sum += std::abs(p[x] - q[x]);
    }
    return double(sum) / (3.0 * a.width() * a.height());
}
