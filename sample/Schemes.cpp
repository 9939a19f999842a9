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

QPointF Round(double angle, double radius) {
    return {0.5 + radius * std::sin(angle * M_PI / 180), 0.5 - radius * std::cos(angle * M_PI / 180)};
}

QPolygonF Ngon(int corners, double radius, double turn = 0) {
    QPolygonF outline;
    for (int i = 0; i < corners; ++i) outline.append(Round(turn + i * 360.0 / corners, radius));
    return outline;
}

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
        const double corner = 45 + i * 90, far = std::sqrt(0.5);
        pattern.push_back({1, {{0.5, 0.5}, Round(corner - 45, 0.5), Round(corner, far)}});
        pattern.push_back({2, {{0.5, 0.5}, Round(corner, far), Round(corner + 45, 0.5)}});
    }
    pattern.push_back({3, Ngon(4, 0.16)});
    return pattern;
}

// Pieces beside each other, never above: also made as a model.
Pattern Diamond() {
    Pattern pattern;
    for (int i = 0; i < 4; ++i) {
        const double side = i * 90;
        pattern.push_back({1, {Round(side, 0.5), Round(side + 45, std::sqrt(0.5)), Round(side + 90, 0.5)}});
        pattern.push_back({2, {Round(side, 0.5), Round(side + 90, 0.5), Round(side + 90, 0.3), Round(side, 0.3)}});
    }
    pattern.push_back({3, Ngon(4, 0.3)});
    return pattern;
}

Pattern Octagon() {
    Pattern pattern{{1, {{0, 0}, {1, 0}, {1, 1}, {0, 1}}}, {2, Ngon(8, 0.52, 22.5)}};
    AddStar(pattern, 3, 8, 0.44, 0.22);
    pattern.push_back({4, Ngon(8, 0.14, 22.5)});
    return pattern;
}

Pattern Medallion() {
    Pattern pattern{{1, Ngon(90, 0.5)}, {2, Ngon(90, 0.43)}};
    AddStar(pattern, 3, 12, 0.41, 0.2);
    AddStar(pattern, 4, 12, 0.3, 0.14, 15);
    pattern.push_back({1, Ngon(60, 0.1)});
    return pattern;
}

// A band with a thin line inside, around a field.
Pattern Border() {
    return {{1, {{0, 0}, {1, 0}, {1, 1}, {0, 1}}},
            {2, {{0.13, 0.13}, {0.87, 0.13}, {0.87, 0.87}, {0.13, 0.87}}},
            {3, {{0.15, 0.15}, {0.85, 0.15}, {0.85, 0.85}, {0.15, 0.85}}}};
}
Pattern BorderCorner() {
    return {{1, {{0, 0}, {1, 0}, {1, 1}, {0, 1}}}, {2, {{0.87, 0.87}, {1, 0.87}, {1, 1}, {0.87, 1}}}};
}
Pattern BorderStrip() {
    return {{1, {{0, 0}, {1, 0}, {1, 0.87}, {0, 0.87}}}, {2, {{0, 0.87}, {1, 0.87}, {1, 1}, {0, 1}}}};
}

constexpr int kSide = 1024;

// The template tells blocks apart by their blue: block 1 has none, each further one a tenth more. Grey survives JPEG
// best.
QImage Template(const Pattern& pattern) {
    QImage image(kSide, kSide, QImage::Format_ARGB32);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.scale(kSide, kSide);
    painter.setPen(Qt::NoPen);
    for (const Piece& piece : pattern) {
        const int level = qRound((piece.block - 1) * 25.5);
        painter.setBrush(QColor(level, level, level));
        painter.drawPolygon(piece.outline);
    }
    return image;
}

// The pattern with stones in its blocks, `millimetres` wide.
QImage Laid(const Art& art, const Pattern& pattern, const QStringList& stones, int millimetres) {
    QImage image(kSide, kSide, QImage::Format_ARGB32);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    std::map<int, QBrush> brushes;
    for (int block = 1; block <= stones.size(); ++block) {
        const Stone* stone = art.FindStone(stones[block - 1]);
        const QImage picture(art.folder + "catalogue/" + stone->file);
        const double scale = double(kSide) / millimetres * stone->width / picture.width();
        brushes[block] = QBrush(picture);
        brushes[block].setTransform(QTransform::fromScale(scale, scale));
    }
    for (const Piece& piece : pattern) {
        painter.setPen(QPen(QColor(0, 0, 0, 40), 1));
        painter.setBrush(brushes[piece.block]);
        painter.drawPolygon(QTransform::fromScale(kSide, kSide).map(piece.outline));
    }
    return image;
}

QByteArray Png(const QImage& image) {
    QBuffer buffer;
    image.save(&buffer, "PNG", 80);  // less packing, much faster
    return buffer.data();
}

QByteArray OnWhite(const QImage& picture, int side, int quality = 90) {
    QImage image(picture.size(), QImage::Format_RGB32);
    image.fill(Qt::white);
    QPainter(&image).drawImage(0, 0, picture);
    return Jpeg(image.scaled(side, side, Qt::IgnoreAspectRatio, Qt::SmoothTransformation), quality);
}

QString Products(const QStringList& stones) {
    QJsonObject blocks;
    for (int i = 0; i < stones.size(); ++i) blocks["product_" + QString::number(i + 1)] = stones[i];
    return engine::WriteJson(blocks);
}

// A model of a pattern lies flat, one node a block.
QByteArray FlatModel(const Pattern& pattern, int blocks, double metres) {
    Model model;
    for (int block = 1; block <= blocks; ++block) {
        std::vector<Face> faces;
        for (const Piece& piece : pattern) {
            if (piece.block != block) continue;
            Face face;
            for (const QPointF& corner : piece.outline)
                face.insert(face.begin(),
                            {QVector3D((corner.x() - 0.5) * metres, 0, (corner.y() - 0.5) * metres), corner});
            faces.push_back(face);
        }
        model.AddMesh(QString::number(block), faces);
    }
    return model.Glb("pattern");
}

// A model of a border stands upright and faces away from the file's z axis. Its corners and strips are groups that the
// application moves apart and stretches; they reach inwards from the place where they stand.
QByteArray BorderModel(double corner, double strip) {
    const auto rectangle = [](double left, double bottom, double right, double top) {
        return Face{{QVector3D(left, bottom, 0), {0, 1}},
                    {QVector3D(left, top, 0), {0, 0}},
                    {QVector3D(right, top, 0), {1, 0}},
                    {QVector3D(right, bottom, 0), {1, 1}}};
    };
    const double line = corner * 0.13, band = corner - line;
    Model model;
    model.AddMesh("C", {rectangle(-0.5, -0.5, 0.5, 0.5)});
    const std::pair<const char*, double> corners[] = {{"TR", 0}, {"TL", -90}, {"LD", 180}, {"RD", 90}};
    for (const auto& [name, turn] : corners) {
        const int group = model.AddGroup(name, turn);
        model.AddMesh("1", {rectangle(0, -band, corner, 0), rectangle(0, -corner, band, -band)}, group);
        model.AddMesh("2", {rectangle(band, -corner, corner, -band)}, group);
    }
    const std::pair<const char*, double> strips[] = {{"T", 0}, {"R", 90}, {"D", 180}, {"L", -90}};
    for (const auto& [name, turn] : strips) {
        const int group = model.AddGroup(name, turn);
        model.AddMesh("1", {rectangle(-strip / 2, -band, strip / 2, 0)}, group);
        model.AddMesh("2", {rectangle(-strip / 2, -corner, strip / 2, -band)}, group);
    }
    return model.Glb("border");
}

const QString kModel = "model" + util::AppConst::ExtName;

struct Scheme {
    QString id, name;
    int kind;  // 1 magic cube, 2 parquet
    int style, millimetres, blocks;
    bool model, hollow;
    Pattern pattern;
    std::vector<QStringList> cases;
};

void AddPattern(World& world, const Scheme& scheme) {
    const QString id = scheme.id, folder = "pave/" + id + "/", size = QString::number(scheme.millimetres);
    const Art& art = world.art;
    world.Row("third_pave", id, scheme.name,
              {{"type_id", scheme.kind},
               {"style_id", scheme.style},
               {"count", scheme.blocks},
               {"width", size},
               {"height", size},
               {"cad", scheme.kind == 2 ? folder + "plan.dxf" : QString()},
               {"thumb", folder + "thumb.jpg"},
               {"is_model", int(scheme.model)},
               {"version", "1"},
               {"is_default", "0"},
               {"is_hollow", int(scheme.hollow)},
               {"PicSizeW", QString::number(kSide)},
               {"PicSizeH", QString::number(kSide)},
               {"sort", id.toInt()},
               {"downloads", 120},
               {"download_zip", folder + id + ".zip"}});
    const auto laid = [&art, scheme](int number) {
        return Laid(art, scheme.pattern, scheme.cases[number], scheme.millimetres);
    };
    const QString picture = scheme.hollow ? ".png" : ".jpg";
    const auto caseFile = [=](int number) { return scheme.hollow ? Png(laid(number)) : OnWhite(laid(number), kSide); };
    world.File(folder + "thumb.jpg", [=] { return OnWhite(laid(0), 256); });
    if (scheme.kind == 2) {
        world.File(folder + "plan.dxf", [=] {
            std::vector<QPolygonF> outlines;
            for (const Piece& piece : scheme.pattern)
                outlines.push_back(QTransform::fromScale(scheme.millimetres, -scheme.millimetres).map(piece.outline));
            return Drawing(outlines);
        });
    }

    for (int number = 0; number < int(scheme.cases.size()); ++number) {
        const QString name = QString("case_%1").arg(number + 1);
        world.Row("third_pave_case", id + QString::number(number + 1),
                  QString("%1 %2").arg(scheme.name).arg(number + 1),
                  {{"rel_id", id.toInt()},
                   {"thumb", folder + name + "_small.jpg"},
                   {"z_img", ""},
                   {"b_img", ""},
                   {"case_img", folder + name + picture},
                   {"rel_products", Products(scheme.cases[number])},
                   {"is_default", int(number == 0)},
                   {"sort", number},
                   {"belong_to", 1}});
        world.File(folder + name + "_small.jpg", [=] { return OnWhite(laid(number), 256); });
        world.File(folder + name + picture, [=] { return caseFile(number); });
    }
    for (int block = 0; block < scheme.blocks; ++block) {
        world.Row("third_pave_lump_product", id + QString::number(block + 1), "",
                  {{"pave_id", id.toInt()}, {"prod_id", scheme.cases[0][block].toInt()}, {"index", block + 1}});
    }
    world.File(folder + id + ".zip", [=] {
        std::vector<Entry> entries;
        if (scheme.model)
            entries.push_back({kModel, FlatModel(scheme.pattern, scheme.blocks, scheme.millimetres / 1000.0)});
        else
            entries.push_back(
                {"pic" + picture, scheme.hollow ? Png(Template(scheme.pattern)) : Jpeg(Template(scheme.pattern), 100)});
        for (int number = 0; number < int(scheme.cases.size()); ++number) {
            const QString name = QString("case_%1").arg(number + 1);
            entries.push_back({name + picture, caseFile(number)});
            entries.push_back({name + "_small.jpg", OnWhite(laid(number), 256)});
        }
        return Zip(entries);
    });
}

// The square patterns of art/schemes.json.
void AddDrawnPatterns(World& world) {
    int id = 411;
    for (const QJsonValue& drawn : QJsonDocument::fromJson(Read(world.art.folder + "schemes.json")).array()) {
        if (drawn["kind"].toInt() > 2 || drawn["width"] != drawn["height"]) continue;
        Pattern pattern;
        for (const QJsonValue& piece : drawn["pieces"].toArray()) {
            QPolygonF outline;
            for (const QJsonValue& corner : piece["outline"].toArray())
                outline.append({corner[0].toDouble(), corner[1].toDouble()});
            pattern.push_back({piece["block"].toInt(), outline});
        }
        std::vector<QStringList> cases;
        for (const QJsonValue& stones : drawn["cases"].toArray())
            cases.push_back(stones.toVariant().toStringList());
        AddPattern(world, {QString::number(id++), drawn["name"].toString(), drawn["kind"].toInt(),
                           drawn["style"].toInt(), drawn["width"].toInt(), drawn["blocks"].toInt(), false,
                           drawn["round"].toBool(), pattern, cases});
    }
}

void AddBorder(World& world, const QString& id, const QString& name, int type) {
    constexpr int width = 2000, corner = 300, strip = 600;
    const Art& art = world.art;
    const QString folder = "border/" + id + "/";
    const QStringList stones{"5217", "5208", "5203"};
    const bool package = type < 2;
    world.Row("third_waveguide_line", id, name,
              {{"sn", "BDX-" + id},
               {"style_id", 3},
               {"z_width", corner},
               {"z_height", corner},
               {"b_width", strip},
               {"b_height", corner},
               {"width", width},
               {"height", width},
               {"total_lump", package ? 3 : std::min(type, 4)},
               {"z_lump", 2},
               {"b_lump", 2},
               {"cad", ""},
               {"thumb", folder + "thumb.jpg"},
               {"sort", id.toInt()},
               {"type", type},
               {"download_zip", package ? folder + id + ".zip" : QString()}});
    const auto laid = [&art, stones](const Pattern& pattern, int millimetres) {
        return Laid(art, pattern, stones, millimetres);
    };
    world.File(folder + "thumb.jpg", [=] { return OnWhite(laid(Border(), width), 256); });
    if (!package) return;

    world.Row("third_pave_case", id + "1", name,
              {{"rel_id", id.toInt()},
               {"thumb", folder + "case_small.jpg"},
               {"z_img", folder + "case_z.jpg"},
               {"b_img", folder + "case_b.jpg"},
               {"case_img", folder + "case.jpg"},
               {"rel_products", Products(stones)},
               {"is_default", 1},
               {"sort", 0},
               {"belong_to", 2}});
    for (int block = 0; block < stones.size(); ++block) {
        world.Row("third_waveguide_lump_product", id + QString::number(block + 1), "",
                  {{"wave_id", id.toInt()}, {"prod_id", stones[block].toInt()}, {"index", block + 1}});
    }
    const std::vector<std::pair<QString, std::function<QByteArray()>>> pictures{
        {"case_small.jpg", [=] { return OnWhite(laid(Border(), width), 256); }},
        {"case.jpg", [=] { return OnWhite(laid(Border(), width), kSide); }},
        {"case_z.jpg", [=] { return OnWhite(laid(BorderCorner(), corner), 512); }},
        {"case_b.jpg", [=] { return OnWhite(laid(BorderStrip(), strip), 512); }}};
    for (const auto& [file, make] : pictures) world.File(folder + file, make);
    world.File(folder + id + ".zip", [=] {
        std::vector<Entry> entries;
        if (type == 1) {
            entries.push_back({kModel, BorderModel(corner / 1000.0, strip / 1000.0)});
        } else {
            entries = {{"X.jpg", Jpeg(Template(Border()), 100)},
                       {"Z.jpg", Jpeg(Template(BorderCorner()), 100)},
                       {"B.jpg", Jpeg(Template(BorderStrip()), 100)}};
        }
        for (const auto& [file, make] : pictures) entries.push_back({file, make()});
        return Zip(entries);
    });
}

// A photo of a room and the part of it where stone is laid.
void AddCameraTemplate(World& world, const QString& id, const QString& name, int space, const QString& photo,
                       const QPolygonF& floor) {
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
    int sort = 9;
    for (const auto& [id, name] : {std::pair("1", "全部"), {"2", "收藏"}, {"3", "几何"}, {"4", "团花"}})
        world.Row("third_pave_style", id, name, {{"sort", sort--}});
    AddPattern(world, {"401",
                       "风车魔方",
                       1,
                       3,
                       800,
                       3,
                       false,
                       false,
                       Pinwheel(),
                       {{"5203", "5217", "5208"}, {"5214", "5233", "5219"}}});
    AddPattern(world, {"402", "菱心魔方", 1, 3, 800, 3, true, false, Diamond(), {{"5206", "5222", "5209"}}});
    AddPattern(world, {"403",
                       "八角星拼花",
                       2,
                       3,
                       1200,
                       4,
                       false,
                       false,
                       Octagon(),
                       {{"5203", "5217", "5222", "5209"}, {"5233", "5219", "5208", "5220"}}});
    AddPattern(world,
               {"404", "十二瓣团花", 2, 4, 1500, 4, false, true, Medallion(), {{"5222", "5203", "5217", "5209"}}});
    AddDrawnPatterns(world);
    AddBorder(world, "501", "单线波打", 0);
    AddBorder(world, "502", "立体波打", 1);
    AddBorder(world, "503", "双带参数波打", 3);
    AddBorder(world, "504", "工具箱波打", 6);

    world.Row("third_ar_space_type", "1", "客厅", {{"sort", 1}});
    world.Row("third_ar_space_type", "2", "大堂", {{"sort", 2}});
    world.Row("third_ar_style_type", "1", "现代", {{"sort", 1}});
    AddCameraTemplate(world, "601", "客厅地面", 1, "rooms/living_thumb.jpg",
                      {{0, 0.86}, {0.1, 0.8}, {0.9, 0.8}, {1, 0.86}, {1, 1}, {0, 1}});
    AddCameraTemplate(world, "602", "大堂地面", 2, "rooms/lobby_thumb.jpg",
                      {{0, 0.82}, {0.12, 0.76}, {0.88, 0.76}, {1, 0.82}, {1, 1}, {0, 1}});
}

}  // namespace sample
