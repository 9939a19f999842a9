/*
 * Draws a poster in one of five looks, each with a fixed layout in pixels. Compose picks the
 * function for the look; this paints on a Sheet from the background to the texts and ends with
 * Take, which hands out the picture. Sheet fits pictures and texts into the places it is given.
 * Its methods for titles and longer texts return the height of the additional lines, and the
 * layouts add this to the positions below. The scroll look differs, as RunDown sets its title in
 * columns beside the room.
 */
#include "share/Poster.h"

#include <QPainter>
#include <QRegularExpression>
#include <QTextLayout>

#include "data/SqlMgr.h"

namespace share {

namespace {

const QString kSerif = QStringLiteral("Noto Serif CJK SC"), kSans = QStringLiteral("Noto Sans CJK SC");
constexpr QRgb kBlack = 0xFF000000, kWhite = 0xFFFFFFFF, kInk = 0xFF66615B, kPaper = 0xFFF4F2EF, kDark = 0xFF171411,
               kPale = 0xFFD0CBC4, kGold = 0xFFC9A86A, kSilk = 0xFFF0E9DF, kLine = 0xFFC3BEB7;

// The size is in pixels, not points, so that a layout does not depend on the resolution of a
// screen.
QFont FontOf(const QString& family, int size, bool bold) {
    QFont font(family);
    font.setPixelSize(size);
    font.setBold(bold);
    return font;
}

// The code without the white border of its picture.
QImage Trimmed(const QImage& code) {
    const QImage grey = code.convertToFormat(QImage::Format_Grayscale8);
    // Grows row by row to the smallest rectangle around the pixels darker than 128. If there are
    // none it stays null, and copy() then returns the whole picture.
    QRect dark;
    for (int y = 0; y < grey.height(); ++y) {
        const uchar* row = grey.constScanLine(y);
        const auto isDark = [](uchar c) { return c < 128; };
        const uchar* first = std::find_if(row, row + grey.width(), isDark);
        if (first == row + grey.width()) continue;
        // Needs no check for the start of the row, as it stops at `first` at the latest.
        int last = grey.width() - 1;
        while (!isDark(row[last])) --last;
        dark |= QRect(int(first - row), y, last - int(first - row) + 1, 1);
    }
    return code.copy(dark);
}

// Breaks the text into lines, but not within words or before commas.
QStringList Broken(const QString& text, const QFont& font, double width) {
    QTextLayout layout(text, font);
    // This mode prefers the boundaries of words, but still breaks a single word that is wider than
    // the line.
    layout.setTextOption([] {
        QTextOption option;
        option.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
        return option;
    }());
    QStringList lines;
    layout.beginLayout();
    for (QTextLine line = layout.createLine(); line.isValid(); line = layout.createLine()) {
        line.setLineWidth(width);
        // Spaces at the end of a line are kept, so that the joined lines give the text again.
        // Lines relies on this when it cuts, and trims each line just before drawing.
        lines << text.mid(line.textStart(), line.textLength());
    }
    layout.endLayout();
    return lines;
}

// An image together with the painter that draws on it. The image is declared first, so it is
// destroyed after the painter that refers to it.
class Sheet {
 public:
    // Callers use the coordinates of the full size whatever the scale is. With 0.5 a sheet of 2048
    // x 2344 becomes an image of 1024 x 1172, and a text at x = 130 is drawn at 65.
    Sheet(QSize size, QRgb ground, double scale = 1) : _image(size * scale, QImage::Format_RGB32) {
        _image.fill(ground);
        _painter.begin(&_image);
        _painter.scale(scale, scale);
        _painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform | QPainter::TextAntialiasing);
    }
    // Ends the painting before the image is handed out, so nothing can be drawn on the sheet
    // afterwards.
    QImage Take() {
        _painter.end();
        return _image;
    }
    QPainter& Paint() { return _painter; }

    // Fills the place with the picture, and cuts off the parts that do not fit.
    void Picture(const QRectF& place, const QImage& picture) {
        // Finds the largest part of the picture with the proportions of the place, and takes it
        // from the middle. For a place of 1152 x 864 and a picture of 2048 x 1024 this is about
        // 1365 x 1024, with about 341 cut off on the left and on the right.
        QSizeF shown = place.size().scaled(picture.size(), Qt::KeepAspectRatio);
        const QPointF corner((picture.width() - shown.width()) / 2, (picture.height() - shown.height()) / 2);
        _painter.drawImage(place, picture, QRectF(corner, shown));
    }
    // Draws the code so that its white parts take the colour of the light ground.
    void Code(const QRectF& place, const QImage& code) {
        if (code.isNull()) return;
        const QImage signs = Trimmed(code);
        // Rounded up, so that the enlarged code is at least as wide as the place and is then
        // shrunk into it. A trimmed code of 100 pixels in a place of 240 is enlarged three times,
        // to 300.
        const int whole = std::max(1, int(std::ceil(place.width() / std::max(1, signs.width()))));
        // Multiplying leaves black black and turns white into the ground. On a dark ground the
        // code would vanish, so AtNight puts a white square below it.
        _painter.setCompositionMode(QPainter::CompositionMode_Multiply);
        // Scaled by a whole number, so that its edges stay sharp.
        _painter.drawImage(place, signs.scaled(signs.size() * whole));
        // Without this, later pictures and texts would be multiplied with the ground too.
        _painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    }
    // Writes one line with its middle at the height y. A long text becomes smaller, and is only cut when that is not
    // enough.
    void Line(double x, double y, double width, const QString& text, int size, QRgb colour,
              const QString& family = kSans, bool bold = false, Qt::Alignment align = Qt::AlignLeft) {
        // Measured at full size; the width is taken to shrink in step with the font. With size 40
        // and width 720, a text of 900 gets size 32. One of 1440 would need 20, but stops at 26,
        // two thirds of the size, and Write shortens it.
        const double needed = QFontMetricsF(FontOf(family, size, bold)).horizontalAdvance(text);
        const int fitting = needed > width ? std::max(size * 2 / 3, int(size * width / needed)) : size;
        Write(x, y, width, text, FontOf(family, fitting, bold), colour, align);
    }
    // Writes the text in up to `most` lines, which are about equally long. The middle of the first line is at the
    // height y. Returns by how much everything below has to move down.
    double Lines(double x, double y, double width, const QString& text, int size, int most, QRgb colour,
                 const QString& family = kSans, bool bold = false) {
        QFont font = FontOf(family, size, bold);
        QStringList lines = Broken(text, font, width);
        // Tries one pixel less at a time, down to two thirds of the size: from 28 to 18 at the
        // least.
        for (int smaller = size - 1; lines.size() > most && smaller >= size * 2 / 3; --smaller) {
            font.setPixelSize(smaller);
            lines = Broken(text, font, width);
        }
        if (lines.size() > most) {  // the last line is cut
            // The length of the kept lines is the position where the rest of the text begins. All
            // of the rest becomes the last line, which Write ends with an ellipsis if it is too
            // wide.
            lines = lines.first(most - 1);
            lines << text.sliced(lines.join(QString()).size());
        } else {
            // Narrows the lines by one character size at a time while their number stays the same.
            // A text of about 1100 at size 40 in a width of 1008 would leave a short second line;
            // at 568 it breaks near its middle, and at 528 it would need a third line, which ends
            // the loop.
            for (double narrow = width - size; lines.size() > 1; narrow -= size) {
                const QStringList even = Broken(text, font, narrow);
                if (even.size() > lines.size()) break;
                lines = even;
            }
        }
        // Uses the requested size even if the font became smaller, so the distance depends on the
        // number of lines alone. Two lines of size 28 return 39.2, and a single line returns 0.
        const double step = 1.4 * size;
        for (int i = 0; i < lines.size(); ++i) Write(x, y + i * step, width, lines[i].trimmed(), font, colour);
        return step * std::max<int>(0, int(lines.size()) - 1);
    }
    // Writes a title in one line, in a size from `size` down to `least`; if that is not enough, in two lines.
    double Title(double x, double y, double width, const QString& text, int size, int least, QRgb colour) {
        // Checks whether the title would still be too wide at the size `least`. From 58 down to 40
        // in a width of 1008, one line is enough up to about 1461 measured at 58. Both pairs of
        // sizes in use keep `least` at or above the two thirds where Line stops shrinking, so a
        // title in one line is not cut.
        const double needed = QFontMetricsF(FontOf(kSerif, size, true)).horizontalAdvance(text);
        if (needed * least > width * size) return Lines(x, y, width, text, least, 2, colour, kSerif, true);
        Line(x, y, width, text, size, colour, kSerif, true);
        return 0;
    }
    // Writes the address and the contact.
    void Whereabouts(double x, double y, double width, double step, const Poster& poster, int size, QRgb colour) {
        // Without an address the contact moves up into its place. With an address in two lines it
        // moves down by one more line.
        if (!poster.address.isEmpty()) y += step + Lines(x, y, width, poster.address, size, 2, colour);
        Line(x, y, width, poster.contact, size, colour);
    }
    void Rule(double x, double y, double width, double thick, QRgb colour) {
        _painter.fillRect(QRectF(x, y, width, thick), QColor(colour));
    }

 private:
    // The box reaches one font size above and below y, which puts the middle of the text there.
    // Text that is still too wide gets an ellipsis.
    void Write(double x, double y, double width, const QString& text, const QFont& font, QRgb colour,
               Qt::Alignment align = Qt::AlignLeft) {
        _painter.setFont(font);
        _painter.setPen(QColor(colour));
        const QString fitting = QFontMetricsF(font).elidedText(text, Qt::ElideRight, width);
        _painter.drawText(QRectF(x, y - font.pixelSize(), width, 2 * font.pixelSize()), int(align | Qt::AlignVCenter),
                          fitting);
    }
    QImage _image;
    QPainter _painter;
};

constexpr QSize kPoster(1152, 1536);
constexpr double kEdge = 72, kWidth = kPoster.width() - 2 * kEdge;

QImage OnPaper(const Poster& poster) {
    Sheet sheet(kPoster, kPaper);
    sheet.Picture({0, 0, 1152, 864}, poster.picture);
    // Either 0 or, for a title in two lines, 1.4 * 40 = 56. It has to be added to everything below
    // the title, or the second line would come too close to the rule.
    const double down = sheet.Title(kEdge, 978, kWidth, poster.title, 58, 40, kBlack);
    sheet.Rule(kEdge, 1064 + down, kWidth, 2, kBlack);
    sheet.Line(kEdge, 1152 + down, 720, poster.name, 40, kBlack, kSans, true);
    sheet.Whereabouts(kEdge, 1225 + down, 690, 60, poster, 28, kInk);
    sheet.Code({840, 1120 + down, 240, 240}, poster.code);
    sheet.Line(800, 1416 + down, 320, poster.caption, 26, kInk, kSans, false, Qt::AlignHCenter);
    return sheet.Take();
}

QImage AtNight(const Poster& poster) {
    Sheet sheet(kPoster, kDark);
    const QRectF room(0, 0, 1152, 1180);
    sheet.Picture(room, poster.picture);
    // The dusk begins at 0.62 * 1180, about 732, and is as dark as the ground at 1180, so the
    // lower edge of the room cannot be seen. Each stop has the colour of the ground and differs in
    // opacity alone. The title at 1026 already stands on this dark part.
    QLinearGradient dusk(0, 0.62 * room.height(), 0, room.height());
    dusk.setColorAt(0, QColor::fromRgba(kDark & 0x00FFFFFF));
    dusk.setColorAt(0.5, QColor::fromRgba((kDark & 0x00FFFFFF) | 0xB4000000));
    dusk.setColorAt(1, QColor(kDark));
    sheet.Paint().fillRect(room.adjusted(0, 0, 0, 1), dusk);
    const double down = sheet.Title(kEdge, 1026, kWidth, poster.title, 58, 40, kWhite);
    sheet.Rule(kEdge, 1096 + down, 96, 4, kGold);
    sheet.Line(kEdge, 1196 + down, 720, poster.name, 40, kWhite, kSans, true);
    sheet.Whereabouts(kEdge, 1268 + down, 690, 57, poster, 28, kPale);
    // Leaves 30 white pixels on each side of the code (30 + 192 + 30 = 252), as Trimmed has
    // removed the border that scanners need.
    sheet.Rule(836, 1144 + down, 252, 252, kWhite);
    sheet.Code({866, 1174 + down, 192, 192}, poster.code);
    sheet.Line(800, 1431 + down, 324, poster.caption, 26, kPale, kSans, false, Qt::AlignHCenter);
    return sheet.Take();
}

// Writes the title from top to bottom, in columns from right to left. Words and numbers in Latin letters are turned on
// their side.
void RunDown(Sheet& sheet, const QString& title) {
    // Both strings have to keep the same order and length, as a sign is replaced by the one at the
    // same index.
    static const QString kAcross = QStringLiteral("（）《》【】「」“”，、。：—…"),
                         kDown = QStringLiteral("︵︶︽︾︻︼﹁﹂﹃﹄︐︑︒︓︱︙");
    // Two or more printable ASCII characters in a row, spaces included, make one sign; any other
    // character is a sign by itself.
    static const QRegularExpression kSigns(QStringLiteral("[ -~]{2,}|."),
                                           QRegularExpression::UseUnicodePropertiesOption);
    struct Sign {
        QString text;
        double height;  // 1 is the distance from one character to the next
    };
    constexpr double kHeight = 1010, kSize = 0.8;
    std::vector<Sign> signs;
    double all = 0;
    for (auto found = kSigns.globalMatch(title); found.hasNext();) {
        Sign sign{found.next().captured(), 1};
        const qsizetype turned = kAcross.indexOf(sign.text);
        // A rare character can take two UTF-16 units, so the length alone does not show a Latin
        // run; its first unit is checked as well. The height of a run is its length when turned,
        // in steps: a run 150 wide at font size 100 takes 1.5 * 0.8 = 1.2.
        if (turned >= 0)
            sign.text = kDown.mid(turned, 1);
        else if (sign.text.size() > 1 && sign.text[0] <= u'~')
            sign.height = QFontMetricsF(FontOf(kSerif, 100, true)).horizontalAdvance(sign.text) / 100 * kSize;
        all += sign.height;
        signs.push_back(sign);
    }
    std::vector<std::vector<Sign>> columns(1);
    double longest = 0, height = 0;
    for (const Sign& sign : signs) {
        // A title longer than 20 gets a second column, which starts with the first sign whose
        // middle lies beyond half of the length. With 24 characters this is the 13th, and with 21
        // the columns hold 11 and 10.
        if (all > 20 && columns.size() == 1 && height + sign.height / 2 > all / 2) {
            columns.emplace_back();
            height = 0;
        }
        columns.back().push_back(sign);
        longest = std::max(longest, height += sign.height);
    }
    // Long columns are pressed together to fit the height: 20 characters in one column get 1010 /
    // 20 = 50.5 instead of 68. An empty title counts as 1, which avoids a division by zero.
    const double step = std::min(columns.size() == 2 ? 56.0 : 68.0, kHeight / std::max(1.0, longest));
    double x = columns.size() == 2 ? 1066 : 1027;
    for (const auto& column : columns) {
        double y = 72;
        for (const Sign& sign : column) {
            QPainter& painter = sheet.Paint();
            painter.save();
            painter.translate(x, y);
            if (sign.height == 1) {
                sheet.Line(-40, step / 2, 80, sign.text, int(step * kSize), kBlack, kSerif, true, Qt::AlignHCenter);
            } else {
                // After the turn the x axis points down the column. The additional 1 in the width
                // leaves room for rounding, as Line would make a text smaller that does not quite
                // fit.
                painter.rotate(90);
                sheet.Line(0, 0, sign.height * step + 1, sign.text, int(step * kSize), kBlack, kSerif, true);
            }
            painter.restore();
            y += sign.height * step;
        }
        x -= 72;
    }
}

QImage OnScroll(const Poster& poster) {
    Sheet sheet(kPoster, kSilk);
    const QRectF foot(0, 1000, 1152, 536);
    // Needs an alpha channel, so that the landscape can fade out at its top. The inner block ends
    // the painter before the picture is used.
    QImage hills(foot.size().toSize(), QImage::Format_ARGB32_Premultiplied);
    hills.fill(Qt::transparent);
    {
        QPainter painter(&hills);
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        const QImage landscape(QStringLiteral(":/Poster/landscape.jpg"));
        // The height of a strip as wide as the landscape with the proportions of `foot`. It is
        // taken from the bottom of the landscape.
        const double height = landscape.width() * foot.height() / foot.width();
        painter.drawImage(hills.rect(), landscape,
                          QRectF(0, std::max(0.0, landscape.height() - height), landscape.width(), height));
        QLinearGradient mist(0, 0, 0, 160);
        mist.setColorAt(0, Qt::transparent);
        mist.setColorAt(1, Qt::black);
        // Keeps what is painted already, but with the opacity of the gradient: nothing at the top,
        // everything from 160 pixels down.
        painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
        painter.fillRect(hills.rect(), mist);
    }
    sheet.Paint().setOpacity(0.34);
    sheet.Paint().drawImage(foot.topLeft(), hills);
    // The opacity holds for all later drawing, so it is set back before the room and the texts,
    // which would be pale otherwise.
    sheet.Paint().setOpacity(1);

    sheet.Picture({72, 72, 856, 1010}, poster.picture);
    RunDown(sheet, poster.title);
    sheet.Line(kEdge, 1177, 720, poster.name, 42, kBlack, kSerif, true);
    sheet.Whereabouts(kEdge, 1264, 690, 56, poster, 28, kInk);
    sheet.Code({844, 1154, 236, 236}, poster.code);
    sheet.Line(800, 1447, 324, poster.caption, 26, kInk, kSans, false, Qt::AlignHCenter);
    return sheet.Take();
}

QImage ForAlbum(const Poster& poster) {
    // A picture narrower than the sheet would only be blown up, so the whole poster is made at
    // half the size.
    const bool isSmall = poster.picture.width() < 2048;
    Sheet sheet({2048, isSmall ? 2344 : 2350}, kWhite, isSmall ? 0.5 : 1);
    sheet.Picture({0, 0, 2048, 1536}, poster.picture);
    const double down = sheet.Title(130, 1710, 1180, poster.title, 96, 64, kBlack);
    sheet.Rule(130, 1817 + down, 1180, 3, kBlack);
    sheet.Line(130, 1930 + down, 1180, poster.name, 60, kBlack, kSans, true);
    sheet.Whereabouts(130, 2038 + down, 1180, 84, poster, 44, kInk);
    sheet.Code({1422, 1674, 500, 500}, poster.code);
    return sheet.Take();
}

QImage OfTool(const Poster& poster) {
    Sheet sheet(kPoster, kWhite);
    sheet.Paint().fillRect(46, 46, 1060, 1060, QColor(kPaper));
    // The place gets the proportions of the picture, so that Picture cuts nothing off. A picture
    // of 1600 x 1200 is shown as 1060 x 795 in the middle of the square.
    const QSizeF size = QSizeF(poster.picture.size()).scaled(1060, 1060, Qt::KeepAspectRatio);
    sheet.Picture({QPointF((1152 - size.width()) / 2, 46 + (1060 - size.height()) / 2), size}, poster.picture);
    sheet.Line(46, 1196, 1060, poster.name, 52, kBlack, kSerif, true);
    sheet.Line(46, 1276, 1060, poster.contact, 32, kInk);
    sheet.Rule(46, 1338, 1060, 2, kLine);
    sheet.Lines(46, 1390, 1060, poster.caption, 32, 3, kBlack);
    return sheet.Take();
}

}  // namespace

QImage Compose(const Poster& poster) {
    switch (poster.look) {
        case PosterLook::Night:
            return AtNight(poster);
        case PosterLook::Scroll:
            return OnScroll(poster);
        case PosterLook::Album:
            return ForAlbum(poster);
        case PosterLook::Tool:
            return OfTool(poster);
        case PosterLook::Paper:
            break;
    }
    // Paper, and any value without a case above, ends here.
    return OnPaper(poster);
}

PosterLook LookOf(const data::TScene& scene) {
    static const std::map<QString, PosterLook> looks{{QStringLiteral("轻奢"), PosterLook::Night},
                                                     {QStringLiteral("欧式"), PosterLook::Night},
                                                     {QStringLiteral("法式"), PosterLook::Night},
                                                     {QStringLiteral("新中式"), PosterLook::Scroll}};
    const data::TSceneStyle* style = data::SqlMgr::Instance().GetSceneStyle(scene.style_id);
    // A style that is not found, or whose name is not in the map, gets the paper look.
    const auto look = looks.find(style ? style->name : QString());
    return look == looks.end() ? PosterLook::Paper : look->second;
}

}  // namespace share
