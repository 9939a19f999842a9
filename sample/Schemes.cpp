/*
 * Describes patterns and borders as outlines in units of their width and turns them into rows,
 * pictures, plans, models and packages. AddSchemes is the entry: it passes schemes built here, and
 * then those of a JSON file, to AddPattern or AddBorder. Both write the main row and use AddLumps
 * for the default stones and AddCases for the laid examples. Draw paints the pictures, with plain
 * greys for Template and with stones for Laid. The makers hold their own copy of the scheme but
 * only a reference to the art data, which must outlive them.
 */
#include <QBuffer>
#include <QJsonDocument>
#include <QPainter>
#include <QPolygonF>

#include "sample/Files.h"
#include "sample/Model.h"
#include "sample/World.h"
#include "util/AppConst.h"

// Waterjet patterns and border lines, whose blocks the user fills with stones, and templates for looking through the
// camera.
namespace sample {
namespace {

// One piece of a pattern: its block, counted from 1, and its outline in a square of side 1, y down.
struct Piece {
    int block;
    QPolygonF outline;
};
using Pattern = std::vector<Piece>;

// A point at a distance from the centre of the square, with the angle in degrees, clockwise from
// the top. Round(0, 0.5) is the middle of the upper side, Round(90, 0.5) that of the right side.
QPointF Round(double angle, double radius) {
    return {0.5 + radius * std::sin(angle * M_PI / 180), 0.5 - radius * std::cos(angle * M_PI / 180)};
}

// The first corner points up unless it is turned, so Ngon(4, r) is a square standing on its tip.
QPolygonF Ngon(int corners, double radius, double turn = 0) {
    QPolygonF outline;
    for (int i = 0; i < corners; ++i) outline.append(Round(turn + i * 360.0 / corners, radius));
    return outline;
}

// Each tip is a four-sided piece from the centre over two inner corners to the outer point.
// Neighbours share an inner corner: with 8 tips, half is 22.5, and the tips at 0 and 45 degrees
// meet at 22.5.
void AddStar(Pattern& pattern, int block, int tips, double outer, double inner, double turn = 0) {
    const double half = 180.0 / tips;
    for (int i = 0; i < tips; ++i) {
        const double angle = turn + i * 2 * half;
        pattern.push_back(
            {block, {{0.5, 0.5}, Round(angle - half, inner), Round(angle, outer), Round(angle + half, inner)}});
    }
}

Pattern Pinwheel() {
    Pattern pattern;
    for (int i = 0; i < 4; ++i) {
        // The square's corners lie at 45 degrees and its odd multiples, the root of 0.5 away from
        // the centre. Each quarter is cut along that line into a piece of block 1 and one of block
        // 2, so the two take turns around the centre.
        const double corner = 45 + i * 90, far = std::sqrt(0.5);
        pattern.push_back({1, {{0.5, 0.5}, Round(corner - 45, 0.5), Round(corner, far)}});
        pattern.push_back({2, {{0.5, 0.5}, Round(corner, far), Round(corner + 45, 0.5)}});
    }
    pattern.push_back({3, Ngon(4, 0.16)});
    return pattern;
}

// Its pieces lie beside each other, never on top of each other, so that it can be made as a model, too.
Pattern Diamond() {
    Pattern pattern;
    for (int i = 0; i < 4; ++i) {
        const double side = i * 90;
        // For i = 0 this is the triangle in the upper right corner: (0.5, 0), (1, 0), (1, 0.5).
        // The band after it fills the space between the distances 0.5 and 0.3, where the middle
        // piece begins.
        pattern.push_back({1, {Round(side, 0.5), Round(side + 45, std::sqrt(0.5)), Round(side + 90, 0.5)}});
        pattern.push_back({2, {Round(side, 0.5), Round(side + 90, 0.5), Round(side + 90, 0.3), Round(side, 0.3)}});
    }
    pattern.push_back({3, Ngon(4, 0.3)});
    return pattern;
}

Pattern Octagon() {
    // Pieces are painted in this order, each over the ones before, so the full square must come
    // first. The turn by 22.5 degrees gives the octagon level sides, about 0.48 from the centre,
    // so it stays inside the square although its radius is 0.52.
    Pattern pattern{{1, {{0, 0}, {1, 0}, {1, 1}, {0, 1}}}, {2, Ngon(8, 0.52, 22.5)}};
    AddStar(pattern, 3, 8, 0.44, 0.22);
    pattern.push_back({4, Ngon(8, 0.14, 22.5)});
    return pattern;
}

Pattern Medallion() {
    // Ninety corners pass for a circle. Nothing covers the square outside it, so that part of a
    // picture stays transparent.
    Pattern pattern{{1, Ngon(90, 0.5)}, {2, Ngon(90, 0.43)}};
    AddStar(pattern, 3, 12, 0.41, 0.2);
    // Twelve tips are 30 degrees apart, so a turn by 15 sets these between the tips of the larger
    // star.
    AddStar(pattern, 4, 12, 0.3, 0.14, 15);
    pattern.push_back({1, Ngon(60, 0.1)});
    return pattern;
}

// Bands around a field, each a block of its own.
Pattern Bands(const std::vector<double>& insets) {
    Pattern pattern;
    for (const double inset : insets) {
        const double far = 1 - inset;
        // Each square covers the middle of the one before, so the insets must rise. With 0, 0.13
        // and 0.15 there remain a band of 0.13, a line of 0.02 and the field as blocks 1, 2 and 3.
        pattern.push_back({int(pattern.size()) + 1, {{inset, inset}, {far, inset}, {far, far}, {inset, far}}});
    }
    return pattern;
}

// Four equal tiles of one stone.
Pattern Tiles() {
    Pattern pattern;
    for (const QPointF& corner : {QPointF(0, 0), {0.5, 0}, {0, 0.5}, {0.5, 0.5}})
        pattern.push_back({1, QPolygonF(QRectF(corner, QSizeF(0.5, 0.5)))});
    return pattern;
}

// Schemes are also written as plain lists of values, so the order of the fields must stay as it
// is.
struct Scheme {
    QString id, name;
    int style, width, height;  // the size in millimetres; the pattern's unit is the width
    // Must agree with the block numbers in the pattern and with the length of the cases, as both
    // are read by this count or by block number.
    int blocks;
    Pattern pattern;
    std::vector<QStringList> cases;  // a stone for each block
    // Hollow pictures are kept as PNG with their transparent parts; others are put on white. With
    // model set, the package of a pattern holds a model in place of the template picture.
    bool hollow = false, model = false;
    QRectF corner{0, 0, 0.1, 0.1}, strip{0.1, 0, 0.3, 0.1};  // of borders: the parts that are laid along a wall

    // A scheme of 1200 by 600 gives a height of 0.5, since both sides are measured in widths.
    QRectF Whole() const { return {0, 0, 1, double(height) / width}; }
};

// Pictures of a whole pattern are 1024 pixels wide; parts that are laid along a wall have two pixels a millimetre.
double Unit(const Scheme& scheme, const QRectF& part) {
    // Pixels for one width of the pattern. At 2000 mm a whole picture has 1024, while for a part
    // the unit is 4000, so a corner of 0.15 becomes 600 pixels for its 300 mm.
    return part == scheme.Whole() ? 1024 : 2 * scheme.width;
}
QSize Pixels(const Scheme& scheme, const QRectF& part) {
    return (part.size() * Unit(scheme, part)).toSize();
}

// Paints the given part of a pattern, asking `fill` for a brush by block number and pixels per
// millimetre. Without joints, smoothing is off as well, so that no mixed colours arise at the
// edges, which the template could not bear.
template <class Fill>
QImage Draw(const Scheme& scheme, const QRectF& part, bool joints, Fill fill) {
    const double unit = Unit(scheme, part);
    QImage image(Pixels(scheme, part), QImage::Format_ARGB32);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing, joints);
    painter.setPen(joints ? QPen(QColor(0, 0, 0, 40), 1) : QPen(Qt::NoPen));
    // The shift is applied first and is in units of the pattern, so it has to stand before the
    // scaling.
    const QTransform place = QTransform::fromTranslate(-part.x(), -part.y()) * QTransform::fromScale(unit, unit);
    for (const Piece& piece : scheme.pattern) {
        painter.setBrush(fill(piece.block, unit / scheme.width));
        painter.drawPolygon(place.map(piece.outline));
    }
    return image;
}

// The template tells blocks apart by their blue: block 1 has none, each further one a tenth more. Grey survives JPEG
// best.
QImage Template(const Scheme& scheme, const QRectF& part) {
    return Draw(scheme, part, false, [](int block, double) {
        // Block 2 gives 26, block 3 gives 51 and block 11 gives 255, so no more than eleven blocks
        // can be told apart.
        const int level = qRound((block - 1) * 25.5);
        return QBrush(QColor(level, level, level));
    });
}

// The pattern with the stones of one of its cases.
QImage Laid(const Art& art, const Scheme& scheme, int number, const QRectF& part) {
    // Keeps the brush of each block, so a stone's picture is loaded once per drawing and not once
    // per piece.
    std::map<int, QBrush> brushes;
    return Draw(scheme, part, true, [&](int block, double pixelsPerMillimetre) {
        if (!brushes.contains(block)) {
            // The case must name a known stone for each block that is painted, as its file and
            // width are read at once.
            const Stone* stone = art.FindStone(scheme.cases[number].value(block - 1));
            const QImage picture(art.folder + "catalogue/" + stone->file);
            // Shows the stone at its true size. A stone 3200 mm wide in a picture of 1600 pixels,
            // at 0.512 pixels a millimetre, is scaled by 1638.4 / 1600 = 1.024.
            const double scale = pixelsPerMillimetre * stone->width / picture.width();
            brushes[block] = QBrush(picture);
            brushes[block].setTransform(QTransform::fromScale(scale, scale));
        }
        return brushes[block];
    });
}

// PNG loses nothing, so the quality value changes the size and the time but no pixel.
QByteArray Png(const QImage& image) {
    QBuffer buffer;
    image.save(&buffer, "PNG", 80);  // less packing, much faster
    return buffer.data();
}

QByteArray OnWhite(const QImage& picture) {
    QImage image(picture.size(), QImage::Format_RGB32);
    image.fill(Qt::white);
    // The painter lives for this statement only, so it has finished before the picture is encoded.
    // JPEG has no transparency, hence the white ground.
    QPainter(&image).drawImage(0, 0, picture);
    return Jpeg(image, 90);
}

QByteArray Thumb(const Art& art, const Scheme& scheme, int number = 0) {
    return OnWhite(
        Laid(art, scheme, number, scheme.Whole()).scaled(256, 256, Qt::KeepAspectRatio, Qt::SmoothTransformation));
}

// The keys count from 1 as the blocks do: two stones give product_1 and product_2.
QString Products(const QStringList& stones) {
    QJsonObject blocks;
    for (int i = 0; i < stones.size(); ++i) blocks["product_" + QString::number(i + 1)] = stones[i];
    return engine::WriteJson(blocks);
}

// A model of a pattern lies flat, one node a block.
QByteArray FlatModel(const Scheme& scheme) {
    const double metres = scheme.width / 1000.0;
    // The centre of the pattern becomes the origin, and its y becomes the model's z. At 800 mm the
    // corner (1, 0) ends up at x 0.4 and z -0.4 metres.
    const QPointF centre = scheme.Whole().center();
    Model model;
    for (int block = 1; block <= scheme.blocks; ++block) {
        std::vector<Face> faces;
        for (const Piece& piece : scheme.pattern) {
            if (piece.block != block) continue;
            Face face;
            // Inserting at the front turns the order of the corners round. The outlines run
            // clockwise, and in glTF the front of a face is where its corners run
            // counter-clockwise, so the pattern faces up.
            for (const QPointF& corner : piece.outline)
                face.insert(
                    face.begin(),
                    {QVector3D((corner.x() - centre.x()) * metres, 0, (corner.y() - centre.y()) * metres), corner});
            faces.push_back(face);
        }
        model.AddMesh(QString::number(block), faces);
    }
    return model.Glb("pattern");
}

// A model of a border stands upright and faces away from the file's z axis. Its corners and strips are groups that the
// application moves apart and stretches; they reach inwards from the place where they stand.
QByteArray BorderModel(double corner, double strip) {
    // Going from bottom left over top left, the corners run clockwise as seen from positive z, so
    // the front looks the other way. Another order would turn the border's back to the viewer.
    const auto rectangle = [](double left, double bottom, double right, double top) {
        return Face{{QVector3D(left, bottom, 0), {0, 1}},
                    {QVector3D(left, top, 0), {0, 0}},
                    {QVector3D(right, top, 0), {1, 0}},
                    {QVector3D(right, bottom, 0), {1, 1}}};
    };
    // The line takes 13 percent of the corner's width and the band the rest, close to the 0.13 of
    // 0.15 in the drawn pattern. A corner of 0.3 m has a band of 0.261 and a line of 0.039.
    const double line = corner * 0.13, band = corner - line;
    Model model;
    model.AddMesh("C", {rectangle(-0.5, -0.5, 0.5, 0.5)});
    const std::pair<const char*, double> corners[] = {{"TR", 0}, {"TL", -90}, {"LD", 180}, {"RD", 90}};
    for (const auto& [name, turn] : corners) {
        const int group = model.AddGroup(name, turn);
        // An angle of two rectangles that do not overlap. The small square that it leaves free at
        // the inner side is the piece of the line in the next step. All four corners have this
        // shape and differ by the turn of their group.
        model.AddMesh("1", {rectangle(0, -band, corner, 0), rectangle(0, -corner, band, -band)}, group);
        model.AddMesh("2", {rectangle(band, -corner, corner, -band)}, group);
    }
    const std::pair<const char*, double> strips[] = {{"T", 0}, {"R", 90}, {"D", 180}, {"L", -90}};
    for (const auto& [name, turn] : strips) {
        const int group = model.AddGroup(name, turn);
        // Strips are centred on their group and hang down from its height 0, with the band outside
        // and the line inside, so that they meet the corners' band and line.
        model.AddMesh("1", {rectangle(-strip / 2, -band, strip / 2, 0)}, group);
        model.AddMesh("2", {rectangle(-strip / 2, -corner, strip / 2, -band)}, group);
    }
    return model.Glb("border");
}

const QString kModel = "model" + util::AppConst::ExtName;

// Adds the cases of a scheme, with a picture of each of the `parts`, whose file names differ in their ends. Returns the
// makers of the files, for the package.
using Parts = std::vector<std::pair<QString, QRectF>>;
using Makers = std::vector<std::pair<QString, std::function<QByteArray()>>>;
Makers AddCases(World& world, const Scheme& scheme, const QString& folder, int belongTo, const Parts& parts) {
    const Art& art = world.art;
    Makers files;
    for (int number = 0; number < int(scheme.cases.size()); ++number) {
        const QString name = QString("case_%1").arg(number + 1);
        // Gives the path of a part's picture, or an empty text if the scheme has fewer parts.
        // Patterns pass one part, borders three: the whole, the corner and the strip, in the order
        // that the columns below rely on.
        const auto file = [&](int part) {
            return part < int(parts.size()) ? folder + name + parts[part].first : QString();
        };
        // The id is the scheme's id with the number of the case behind it: the second case of 401
        // is 4012. The first case is the default.
        world.Row("third_pave_case", scheme.id + QString::number(number + 1),
                  QString("%1 %2").arg(scheme.name).arg(number + 1),
                  {{"rel_id", scheme.id.toInt()},
                   {"thumb", folder + name + "_small.jpg"},
                   {"z_img", file(1)},
                   {"b_img", file(2)},
                   {"case_img", file(0)},
                   {"rel_products", Products(scheme.cases[number])},
                   {"is_default", int(number == 0)},
                   {"sort", number},
                   {"belong_to", belongTo}});
        files.emplace_back(name + "_small.jpg", [=, &art] { return Thumb(art, scheme, number); });
        for (const auto& [end, part] : parts) {
            // The part is copied under its own name because a plain copy capture of such a binding
            // is not allowed in C++17.
            files.emplace_back(name + end, [=, &art, part = part] {
                const QImage laid = Laid(art, scheme, number, part);
                return scheme.hollow ? Png(laid) : OnWhite(laid);
            });
        }
    }
    // The same makers serve the single files here and the package of the caller, so both have the
    // same content. Names in the package go without the folder.
    for (const auto& [name, make] : files) world.File(folder + name, make);
    return files;
}

void AddLumps(World& world, const Scheme& scheme, const QString& table, const QString& column) {
    // The first case supplies the default stones, so there must be one, with a stone for every
    // block.
    for (int block = 0; block < scheme.blocks; ++block) {
        world.Row(table, scheme.id + QString::number(block + 1), "",
                  {{column, scheme.id.toInt()}, {"prod_id", scheme.cases[0][block].toInt()}, {"index", block + 1}});
    }
}

// The numbers are written to type_id and read from the kind field of the drawn schemes, so they
// must not change.
enum Kind { MagicCube = 1, Parquet = 2, Border = 3 };

void AddPattern(World& world, Kind kind, const Scheme& scheme) {
    // `id` only refers to the scheme, but the makers below capture by value and so get a string of
    // their own.
    const QString &id = scheme.id, folder = "pave/" + id + "/";
    const Art& art = world.art;
    const QSize pixels = Pixels(scheme, scheme.Whole());
    world.Row("third_pave", id, scheme.name,
              {{"type_id", kind},
               {"style_id", scheme.style},
               {"count", scheme.blocks},
               {"width", QString::number(scheme.width)},
               {"height", QString::number(scheme.height)},
               {"cad", kind == Parquet ? folder + "plan.dxf" : QString()},
               {"thumb", folder + "thumb.jpg"},
               {"is_model", int(scheme.model)},
               {"version", "1"},
               {"is_default", "0"},
               {"is_hollow", int(scheme.hollow)},
               {"PicSizeW", QString::number(pixels.width())},
               {"PicSizeH", QString::number(pixels.height())},
               {"sort", id.toInt()},
               {"downloads", 120},
               {"download_zip", folder + id + ".zip"}});
    world.File(folder + "thumb.jpg", [=, &art] { return Thumb(art, scheme); });
    if (kind == Parquet) {
        world.File(folder + "plan.dxf", [=] {
            std::vector<QPolygonF> outlines;
            // The plan is in millimetres with y pointing up: at a width of 1200 the corner (1, 1)
            // becomes (1200, -1200).
            for (const Piece& piece : scheme.pattern)
                outlines.push_back(QTransform::fromScale(scheme.width, -scheme.width).map(piece.outline));
            return Drawing(outlines);
        });
    }
    AddLumps(world, scheme, "third_pave_lump_product", "pave_id");
    // Must agree with AddCases, which writes PNG exactly when the scheme is hollow.
    const QString end = scheme.hollow ? ".png" : ".jpg";
    const Makers cases = AddCases(world, scheme, folder, 1, {{end, scheme.Whole()}});
    world.File(folder + id + ".zip", [=] {
        std::vector<Entry> entries;
        if (scheme.model) {
            entries.push_back({kModel, FlatModel(scheme)});
        } else {
            const QImage blocks = Template(scheme, scheme.Whole());
            // Quality 100 keeps the greys close to their levels, since the blocks are told apart
            // by them.
            entries.push_back({"pic" + end, scheme.hollow ? Png(blocks) : Jpeg(blocks, 100)});
        }
        for (const auto& [name, make] : cases) entries.push_back({name, make()});
        return Zip(entries);
    });
}

// Borders are made of pictures (type 0), of a model (1), or by the application itself: one to three bands (2 to 4),
// tiles (5).
void AddBorder(World& world, int type, const Scheme& scheme) {
    const QString &id = scheme.id, folder = "border/" + id + "/";
    const Art& art = world.art;
    const bool package = type < 2;
    // Turns a share of the width into millimetres: 0.15 of 2000 is 300.
    const auto millimetres = [&](double share) { return qRound(share * scheme.width); };
    const QRectF corner = scheme.corner, strip = scheme.strip;
    world.Row("third_waveguide_line", id, scheme.name,
              {{"sn", "BDX-" + id},
               {"style_id", scheme.style},
               {"z_width", millimetres(corner.width())},
               {"z_height", millimetres(corner.height())},
               {"b_width", millimetres(strip.width())},
               {"b_height", millimetres(strip.height())},
               {"width", scheme.width},
               {"height", scheme.height},
               {"total_lump", scheme.blocks},
               {"z_lump", scheme.blocks - 1},
               {"b_lump", scheme.blocks - 1},
               {"cad", ""},
               {"thumb", folder + "thumb.jpg"},
               {"sort", id.toInt()},
               {"type", type},
               {"download_zip", package ? folder + id + ".zip" : QString()}});
    world.File(folder + "thumb.jpg", [=, &art] { return Thumb(art, scheme); });
    // Borders that the application makes itself need just the row and the thumbnail: no default
    // stones, cases or package.
    if (!package) return;

    AddLumps(world, scheme, "third_waveguide_lump_product", "wave_id");
    // The order whole, corner, strip decides which column of the case each picture goes to. The
    // names end in .jpg, so a border must not be hollow.
    const Makers cases =
        AddCases(world, scheme, folder, 2, {{".jpg", scheme.Whole()}, {"_z.jpg", corner}, {"_b.jpg", strip}});
    world.File(folder + id + ".zip", [=] {
        std::vector<Entry> entries;
        if (type == 1) {
            const double metres = scheme.width / 1000.0;
            entries.push_back({kModel, BorderModel(corner.width() * metres, strip.width() * metres)});
        } else {
            entries = {{"X.jpg", Jpeg(Template(scheme, scheme.Whole()), 100)},
                       {"Z.jpg", Jpeg(Template(scheme, corner), 100)},
                       {"B.jpg", Jpeg(Template(scheme, strip), 100)}};
        }
        for (const auto& [name, make] : cases) entries.push_back({name, make()});
        return Zip(entries);
    });
}

// The schemes of art/schemes.json.
void AddDrawnSchemes(World& world) {
    // A missing list gives zeros. That does no harm to patterns, which do not use these parts; a
    // border needs both.
    const auto rectangle = [](const QJsonValue& list) {
        return QRectF(list[0].toDouble(), list[1].toDouble(), list[2].toDouble(), list[3].toDouble());
    };
    // Patterns and borders count separately, past the ids given out in AddSchemes. The ids follow
    // the order of the file, so a new scheme in the middle moves the later ones of its sort.
    int pattern = 411, border = 511;
    for (const QJsonValue& drawn : QJsonDocument::fromJson(Read(world.art.folder + "schemes.json")).array()) {
        const auto kind = Kind(drawn["kind"].toInt());
        Scheme scheme{.id = QString::number(kind == Border ? border++ : pattern++),
                      .name = drawn["name"].toString(),
                      .style = drawn["style"].toInt(),
                      .width = drawn["width"].toInt(),
                      .height = drawn["height"].toInt(),
                      .blocks = drawn["blocks"].toInt(),
                      .pattern = {},
                      .cases = {},
                      .hollow = drawn["round"].toBool(),
                      .corner = rectangle(drawn["corner"]),
                      .strip = rectangle(drawn["strip"])};
        for (const QJsonValue& piece : drawn["pieces"].toArray()) {
            QPolygonF outline;
            for (const QJsonValue& corner : piece["outline"].toArray())
                outline.append({corner[0].toDouble(), corner[1].toDouble()});
            // A piece that sticks out is cut off at the edge of the pattern; the others keep their
            // points exactly as drawn.
            if (!scheme.Whole().contains(outline.boundingRect())) outline = outline.intersected(scheme.Whole());
            scheme.pattern.push_back({piece["block"].toInt(), outline});
        }
        for (const QJsonValue& stones : drawn["cases"].toArray())
            scheme.cases.push_back(stones.toVariant().toStringList());
        kind == Border ? AddBorder(world, 0, scheme) : AddPattern(world, kind, scheme);
    }
}

// A photo of a room and the part of it where stone is laid.
void AddCameraTemplate(World& world, const QString& id, const QString& name, int space, const QString& photo,
                       const QPolygonF& floor) {
    // The floor is given in shares of the photo's width and height, so the same outline fits any
    // resolution.
    const QString folder = "ar/" + id + "/", picture = world.art.folder + photo;
    world.Row("third_ar_template", id, name,
              {{"sn", "AR-" + id},
               {"overlay", 1},
               {"reflect", folder + "reflect.jpg"},
               {"mask", folder + "mask.png"},
               {"thumb", folder + "thumb.jpg"},
               {"file_zip", folder + id + ".zip"},
               {"space_id", space},
               {"style_id", 1},
               {"sort", id.toInt()},
               {"downs", 40},
               {"views", 300},
               {"download_zip", folder + id + ".zip"}});
    // White where stone may be laid, transparent elsewhere, in the photo's own size. At 960 by 540
    // the point (0.1, 0.8) falls on (96, 432). Both the single file and the package use this
    // maker.
    const auto mask = [=] {
        QImage image(QImage(picture).size(), QImage::Format_ARGB32);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setBrush(Qt::white);
        painter.setPen(Qt::NoPen);
        painter.drawPolygon(QTransform::fromScale(image.width(), image.height()).map(floor));
        painter.end();
        return Png(image);
    };
    world.Copy(folder + "reflect.jpg", photo);
    world.File(folder + "mask.png", mask);
    world.File(folder + "thumb.jpg", [=] { return Smaller(picture, 480); });
    world.File(folder + id + ".zip", [=] {
        return Zip({{"reflect.jpg", Read(picture)}, {"mask.png", mask()}, {"thumb.jpg", Smaller(picture, 480)}});
    });
}

}  // namespace

void AddSchemes(World& world) {
    // Counts down, so the styles get 9, 8, 7 and 6 in the order of the list. The schemes below
    // refer to the ids 3 and 4.
    int sort = 9;
    for (const auto& [id, name] : {std::pair("1", "全部"), {"2", "收藏"}, {"3", "几何"}, {"4", "团花"}})
        world.Row("third_pave_style", id, name, {{"sort", sort--}});
    AddPattern(world, MagicCube,
               {"401", "风车魔方", 3, 800, 800, 3, Pinwheel(), {{"5203", "5217", "5208"}, {"5214", "5233", "5219"}}});
    // The model flag needs a pattern without overlaps, since FlatModel puts all blocks at the same
    // height.
    AddPattern(world, MagicCube,
               {.id = "402",
                .name = "菱心魔方",
                .style = 3,
                .width = 800,
                .height = 800,
                .blocks = 3,
                .pattern = Diamond(),
                .cases = {{"5206", "5222", "5209"}},
                .model = true});
    AddPattern(world, Parquet,
               {"403",
                "八角星拼花",
                3,
                1200,
                1200,
                4,
                Octagon(),
                {{"5203", "5217", "5222", "5209"}, {"5233", "5219", "5208", "5220"}}});
    // The last value is the hollow flag: the medallion is round and the corners of its square stay
    // transparent.
    AddPattern(world, Parquet,
               {"404", "十二瓣团花", 4, 1500, 1500, 4, Medallion(), {{"5222", "5203", "5217", "5209"}}, true});

    // A band with a thin line inside, around a field.
    Scheme border{.id = "501",
                  .name = "单线波打",
                  .style = 3,
                  .width = 2000,
                  .height = 2000,
                  .blocks = 3,
                  .pattern = Bands({0, 0.13, 0.15}),
                  .cases = {{"5217", "5208", "5203"}},
                  .corner = {0, 0, 0.15, 0.15},
                  .strip = {0.15, 0, 0.3, 0.15}};
    AddBorder(world, 0, border);
    // The scheme can be used again with another id, because the makers of the first border hold a
    // copy of it.
    border.id = "502", border.name = "立体波打";
    AddBorder(world, 1, border);
    // The number of blocks is one more than that of the bands, as the field inside counts too. The
    // same holds for the next two.
    AddBorder(world, 2, {"505", "单边波打", 3, 2000, 2000, 2, Bands({0, 0.1}), {{"5217", "5203"}}});
    AddBorder(world, 3, {"503", "双边波打", 3, 2000, 2000, 3, Bands({0, 0.1, 0.2}), {{"5217", "5208", "5203"}}});
    AddBorder(world, 4,
              {"506", "三边波打", 3, 2000, 2000, 4, Bands({0, 0.1, 0.2, 0.3}), {{"5217", "5208", "5222", "5203"}}});
    AddBorder(world, 5, {"507", "花片", 3, 2000, 2000, 1, Tiles(), {{"5240"}}});
    AddDrawnSchemes(world);

    world.Row("third_ar_space_type", "1", "客厅", {{"sort", 1}});
    world.Row("third_ar_space_type", "2", "大堂", {{"sort", 2}});
    world.Row("third_ar_style_type", "1", "现代", {{"sort", 1}});
    // The last argument runs along the far edge of the floor, 80 percent down the photo, and then
    // around its lower corners. The space number must be one of the ids above.
    AddCameraTemplate(world, "601", "客厅地面", 1, "rooms/living_thumb.jpg",
                      {{0, 0.86}, {0.1, 0.8}, {0.9, 0.8}, {1, 0.86}, {1, 1}, {0, 1}});
    AddCameraTemplate(world, "602", "大堂地面", 2, "rooms/lobby_thumb.jpg",
                      {{0, 0.82}, {0.12, 0.76}, {0.88, 0.76}, {1, 0.82}, {1, 1}, {0, 1}});
}

}  // namespace sample
