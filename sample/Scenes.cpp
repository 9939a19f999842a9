/*
 * Turns the rooms of the art data into rows of the scene tables and into the files that those rows
 * point to. AddScenes goes through the rooms once, numbers them from 1001 and registers makers for
 * package, preview and floor plan. ScenePackage dresses the room's model, loosens its main wall
 * where that is wanted, encrypts it and adds effects, stone pictures and border pictures. The
 * table of functions must be filled before AddScenes runs. The makers refer to the art data
 * without copying it, so it must outlive them.
 */
#include <QBuffer>
#include <QPainter>
#include <QSet>

#include "sample/Files.h"
#include "sample/Furniture.h"
#include "sample/Model.h"
#include "sample/World.h"
#include "util/FileUtil.h"

namespace sample {
namespace {

constexpr QStringView kFurniture = u"31";  // id of the function that all furniture scenes have

QString ShapeOf(const Room& room) {
    return room.furniture ? room.furniture->shape : "餐桌";
}

// The number of the way in which the middle wall of a room is laid, from the name of its surface.
int PavingStyle(const QString& surface) {
    // The place in the list is the number, so the order matters: a path ending in CoreVT gives 3.
    // An unknown name gives -1, which max turns into 0.
    static const QStringList names{"", "CoreOne", "CoreHD", "CoreVT", "CoreVF", "CoreVD", "CoreHT", "CoreHF"};
    return std::max(0, int(names.indexOf(surface.section('/', -1))));
}

// Sunlight through a window on the floor, and the shine of the sky beside it: pictures that lie over the room.
QByteArray SunBundle(const QString& name) {
    // A flat rectangle whose far edge, at the smaller z, gets the top of the picture. It lies 12
    // mm above height 0, so that it does not flicker against a floor at that height.
    const auto patch = [](double x, double z, double width, double depth) {
        const float left = float(x), far = float(z), right = float(x + width), near = float(z + depth), up = 0.012f;
        return std::vector<Face>{{{{left, up, near}, {0, 1}},
                                  {{right, up, near}, {1, 1}},
                                  {{right, up, far}, {1, 0}},
                                  {{left, up, far}, {0, 0}}}};
    };
    Model model;
    model.AddMesh("S", patch(-1.2, -0.9, 2.6, 1.9));
    model.AddMesh("N", patch(-1.6, 1.2, 2.6, 0.8));
    const QByteArray glb = model.Glb(name);
    QJsonObject json = GltfJson(glb);
    QByteArray data = GltfData(glb);
    QJsonArray views = json["bufferViews"].toArray(), meshes = json["meshes"].toArray(), images, textures, materials;
    for (const char* shader : {"Unlit/KS", "Unlit/KN"}) {
        // One number is the index of picture, texture, material and mesh alike. The shaders must
        // therefore stand in the order in which the meshes were added: S is 0, N is 1.
        const int i = int(images.size());
        QImage small(104, 76, QImage::Format_ARGB32_Premultiplied);  // enlarged, it gets a soft rim
        small.fill(Qt::transparent);
        QPainter painter(&small);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setPen(Qt::NoPen);
        painter.setBrush(i == 0 ? QColor(255, 240, 214, 64) : QColor(235, 244, 255, 70));
        painter.scale(0.25, 0.25);
        painter.shear(-0.35, 0);
        // The coordinates are those of the enlarged picture, 416 by 304. The shear moves a point
        // left by 0.35 of its y: the lower left corner of the fourth pane goes from x 112 to about
        // 9, the upper right one of the third from 396 to about 393, so all panes fit.
        for (int pane = 0; pane < 6; ++pane) painter.drawRect(112 + pane % 3 * 98, 8 + pane / 3 * 148, 88, 138);
        painter.end();
        const QImage picture = small.scaled(small.size() * 4, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        QByteArray png;
        QBuffer buffer(&png);
        picture.save(&buffer, "PNG");
        while (data.size() % 4) data += '\0';
        // The offset is the length of the data before the picture is added, so this entry must
        // come first. The padding above has brought it to a multiple of four.
        views.append(QJsonObject{{"buffer", 0}, {"byteOffset", data.size()}, {"byteLength", png.size()}});
        data += png;
        images.append(QJsonObject{
            {"name", QString(shader).section('/', 1)}, {"mimeType", "image/png"}, {"bufferView", views.size() - 1}});
        textures.append(QJsonObject{{"source", i}});
        materials.append(
            QJsonObject{{"alphaMode", "BLEND"},
                        {"doubleSided", true},
                        {"extras", QJsonObject{{"shader", shader}}},
                        {"pbrMetallicRoughness", QJsonObject{{"baseColorTexture", QJsonObject{{"index", i}}}}}});
        // JSON values are copies, so the part, its mesh and the list of meshes have to be written
        // back one after the other.
        QJsonObject mesh = meshes[i].toObject(), part = mesh["primitives"][0].toObject();
        part["material"] = i;
        mesh["primitives"] = QJsonArray{part};
        meshes[i] = mesh;
    }
    json["bufferViews"] = views;
    json["meshes"] = meshes;
    json["images"] = images;
    json["textures"] = textures;
    json["materials"] = materials;
    json["buffers"] = QJsonArray{QJsonObject{{"byteLength", data.size()}}};
    return Gltf(json, data);
}

// Light and cameras stand in the room itself, so the effect that is loaded beside it is one empty node.
QByteArray EffectBundle(const QString& name) {
    return Gltf({{"asset", QJsonObject{{"version", "2.0"}}},
                 {"scene", 0},
                 {"scenes", QJsonArray{QJsonObject{{"name", name}, {"nodes", QJsonArray{0}}}}},
                 {"nodes", QJsonArray{QJsonObject{{"name", name}}}}});
}

// A border on a stone floor, seen from above, for the picker of border lines. As in the rooms, each line is narrower
// than the one before.
QByteArray BorderPicture(const QString& floor, const QString& border, int line) {
    QImage picture = QImage(floor).scaled(512, 512, Qt::KeepAspectRatioByExpanding).copy(0, 0, 512, 512);
    const QImage stone = QImage(border)
                             .scaled(512, 512, Qt::KeepAspectRatioByExpanding)
                             .copy(0, 0, 512, 512)
                             .convertToFormat(picture.format());
    for (int y = 0; y < 512; ++y) {
        for (int x = 0; x < 512; ++x) {
            const int edge = std::min({x, y, 511 - x, 511 - y});
            if (edge >= 40 + 8 * line && edge < 104 - 8 * line) picture.setPixel(x, y, stone.pixel(x, y));
        }
    }
    return Jpeg(picture);
}

QByteArray FloorPlan(const QByteArray& glb) {
    const QJsonValue extras = GltfJson(glb)["scenes"][0]["extras"];
    // The z axis changes its sign for the plan, so the least and the greatest value change places:
    // z from -2 to 3 becomes y from -3 to 2, and -3000 to 2000 after the step from metres to
    // millimetres.
    const QPointF low(extras["roomMin"][0].toDouble(), -extras["roomMax"][2].toDouble());
    const QPointF high(extras["roomMax"][0].toDouble(), -extras["roomMin"][2].toDouble());
    return Drawing({QPolygonF(QRectF(low * 1000, high * 1000))});
}

// Lets the user take away the stone of the main wall in rooms that have plaster behind it.
QByteArray Loosen(const Room& room, const QByteArray& glb) {
    static const QStringList plastered{"living", "lobby", "bed", "dining"};
    if (!plastered.contains(room.name)) return glb;
    QJsonObject json = GltfJson(glb);
    QJsonArray nodes = json["nodes"].toArray();
    // The count is taken beforehand because the loop appends nodes, which need no visit of their
    // own.
    for (int parent = 0, count = int(nodes.size()); parent < count; ++parent) {
        QJsonObject node = nodes[parent].toObject();
        if (node["name"] != "Walls") continue;
        QJsonArray children = node["children"].toArray();
        for (QJsonValueRef child : children) {
            if (!nodes.at(child.toInt())["name"].toString().startsWith("Core")) continue;
            // Puts a new node between "Walls" and the stone. With 40 nodes and the stone at 12,
            // the new node becomes 40 with child 12, and the entry in "Walls" changes from 12 to
            // 40. It has no transform, so the stone stays where it is. The old index must be read
            // before the next line overwrites it.
            nodes.append(QJsonObject{{"name", "Deletable"}, {"children", QJsonArray{QJsonValue(child)}}});
            child = int(nodes.size()) - 1;
        }
        node["children"] = children;
        nodes[parent] = node;
    }
    json["nodes"] = nodes;
    return Gltf(json, GltfData(glb));
}

QByteArray ScenePackage(const Art& art, const Room& room) {
    const QString folder = art.folder + "rooms/";
    QByteArray glb = Dressed(art, room, Read(folder + room.files.room));
    if (room.functionMark == kFurniture) glb = Marked(ShapeOf(room), glb);
    std::vector<Entry> entries{{room.name + ".m", util::FileUtil::Encrypt(Loosen(room, glb))},
                               {room.files.thumb, Read(folder + room.files.thumb)}};
    for (const QString& effect : room.effects)
        entries.push_back(
            {effect, util::FileUtil::Encrypt(room.name == "kitchen" ? SunBundle(effect) : EffectBundle(effect))});

    QSet<QString> laid;
    int lines = 0;
    QString floor, border;
    for (const Surface& surface : room.surfaces) {
        laid.insert(surface.picture);
        if (surface.path.contains("/Floors/")) floor = surface.picture;
        // Every line is counted, but only the last one's stone is kept and used for all the border
        // pictures, as the last floor's is.
        if (surface.path.contains("/LineTypes/")) ++lines, border = surface.picture;
    }
    // The model also holds pictures that belong to no surface; only those named by one are packed
    // again as single files.
    for (Entry& picture : GltfPictures(glb)) {
        if (laid.contains(picture.name)) entries.push_back({picture.name + ".jpg", std::move(picture.bytes)});
    }
    const QString stones = art.folder + "catalogue/stones/%1.jpg";
    for (int line = 1; line <= lines; ++line) {
        entries.push_back(
            {QString("LineTypes/line_%1.jpg").arg(line), BorderPicture(stones.arg(floor), stones.arg(border), line)});
    }
    return Zip(entries);
}

QByteArray PreviewPackage(const Art& art, const Room& room) {
    std::vector<Entry> entries{{"_pic.jpg", Read(art.folder + "rooms/" + room.files.thumb)}};
    // Only the first character of the key gets into the file name, so the keys must not be empty
    // and must differ there.
    for (auto face = room.files.panorama.begin(); face != room.files.panorama.end(); ++face)
        entries.push_back({QString("_%1.jpg").arg(face.key().front()), Read(art.folder + "rooms/" + face.value())});
    return Zip(entries);
}

// The ids of a room's functions, with a comma at both ends.
QString Functions(const Room& room, const QJsonArray& rows) {
    // The order is that of the rows, not that of the room. With ids 3 and 31 the result is
    // ",3,31,", so a search for ",3," cannot hit 31 by mistake.
    QStringList list;
    for (const QJsonValue& row : rows) {
        const bool named =
            std::find(room.functions.begin(), room.functions.end(), row["name"].toString()) != room.functions.end();
        if (named || row["id"].toString() == room.functionMark) list.append(row["id"].toString());
    }
    return u',' + list.join(u',') + u',';
}

// The stones that a room is known for: its main wall first.
QString Stones(const Room& room) {
    QStringList names;
    for (const Surface& surface : room.surfaces) {
        if (surface.stone.isEmpty() || names.contains(surface.stone)) continue;
        // Floor A, main wall B and side wall C give B, A, C, of which the first two are returned.
        surface.path.contains("/Core") ? names.prepend(surface.stone) : names.append(surface.stone);
    }
    return names.mid(0, 2).join(u',');
}

}  // namespace

void AddScenes(World& world) {
    static const QStringList styles{"", "现代", "轻奢", "简约", "新中式", "欧式"};
    const Art& art = world.art;
    const QJsonArray functions = world.Rows(true)["third_scene_function"].toArray();
    int number = 1001, picture = 1;
    for (const Room& room : art.rooms) {
        const QString id = QString::number(number), folder = "scene/" + id + "/";
        // Each room needs a surface with "/Core" in its path, since the row takes its size and
        // paving from what is found here.
        const auto core = std::find_if(room.surfaces.begin(), room.surfaces.end(),
                                       [](const Surface& surface) { return surface.path.contains("/Core"); });
        const QString package = folder + room.name + ".zip";
        // The counters are worked out from the room's number, so they are the same on each run:
        // 1001 gets 180 + 37037 % 900 = 317 downloads. A wall without a piece size of its own
        // gives its full size.
        QJsonObject row{
            {"sn", "YJ-" + id},
            {"thumb", folder + room.files.thumb},
            {"belong_id", 1},
            {"is_public", 1},
            {"style_id", QString::number(styles.indexOf(room.style))},
            {"function_id", Functions(room, functions)},
            {"type_id", room.type},
            {"rotation", room.rotation},
            {"package_android", package},
            {"package_ios", package},
            {"package_windows", package},
            {"package_cad", folder + room.name + ".dxf"},
            {"package_preview", folder + room.name + "_preview.zip"},
            {"prod_label", Stones(room)},
            {"is_recommend", number < 1004 ? 1 : 0},
            {"downloads", 180 + number * 37 % 900},
            {"views", 2400 + number * 211 % 7000},
            {"layout", 1},
            {"sort", 2000 - number},
            {"fov", room.fieldOfView},
            {"rotation_x", int(-room.startYaw)},  // the rooms' files turn the other way round
            {"rotation_y", int(room.startPitch)},
            {"xwidth", core->pieceWidth ? core->pieceWidth : core->width},
            {"xheight", core->pieceHeight ? core->pieceHeight : core->height},
            // The living room's wall is wider than a slab: three stand side by side.
            {"paving_style", room.name == u"living" ? 3 : PavingStyle(core->path)},
            {"yb_paving_style", 1},
            {"furniture_shape", 1},
            {"price", "0"},
        };
        // Two rooms are new: they arrive with the first sync.
        const int age = room.name == u"tea" ? -2 : room.name == u"bed" ? -5 : (number - 1000) * 21;
        if (room.functionMark == kFurniture) {  // furniture: the number of its shape, and its size
            static const QMap<QString, std::pair<int, QString>> shapes{
                {"餐桌", {2, "2320×1280×745"}}, {"边几", {3, "540×540×500"}}, {"花台", {4, "400×400×900"}}};
            const QString shape = ShapeOf(room);
            if (room.furniture) row["sn"] = room.furniture->sn;
            row["company_id"] = 15;
            row["furniture_shape"] = shapes[shape].first;
            // For a 餐桌 in room 1005 the rest is 1005 % 7 = 4, so the price is 36800 + 4 * 1200 =
            // 41600.
            row["price"] = row["retail_price"] = QString::number((shape == u"餐桌" ? 36800 : 6800) + number % 7 * 1200);
            row["spec_info"] = shapes[shape].second;
            row["constr_comps"] = shape;
        }
        world.Row("third_scene", id, room.title, row, age);

        world.File(package, [&art, &room] { return ScenePackage(art, room); });
        // The path is read back from the row, so the row and the registered file cannot drift
        // apart.
        world.File(row["package_preview"].toString(), [&art, &room] { return PreviewPackage(art, room); });
        world.File(row["package_cad"].toString(),
                   [&art, &room] { return FloorPlan(Read(art.folder + "rooms/" + room.files.room)); });
        world.Copy(row["thumb"].toString(), "rooms/" + room.files.thumb);

        const bool isFirst = room.name == u"living";  // a copy of it is for the first steps of a newcomer
        const std::vector<int> copies = isFirst ? std::vector{int(number), 1029} : std::vector{int(number)};
        QSet<QString> named;
        for (const Surface& surface : room.surfaces) {
            // A picture gets one row per scene, even if several surfaces show it. Surfaces without
            // a product get none.
            if (surface.product.isEmpty() || named.contains(surface.picture)) continue;
            named.insert(surface.picture);
            for (const int scene : copies) {
                world.Row("third_scene_base_picture", QString::number(picture++), surface.picture,
                          {{"scene_id", scene},
                           {"pic", surface.picture},
                           {"prod_id", surface.product.toInt()},
                           {"width", surface.width},
                           {"height", surface.height}},
                          age);
            }
        }

        if (isFirst) {
            // The copy keeps the paths of the first row, so it shares the files of the living
            // room. Its fixed id leaves room for 28 rooms; the 29th would be numbered 1029 as
            // well.
            row["belong_id"] = 3;
            row["sn"] = "YJ-1029";
            world.Row("third_scene", "1029", "新手引导：换一面背景墙", row, 400);
        }
        ++number;
    }
}

}  // namespace sample
