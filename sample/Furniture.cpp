/*
 * Turns furniture scenes into rooms and rewrites binary glTF files to suit them. AddFurniture
 * copies one room of the art per scene and gives each surface the name of its stone picture;
 * Dressed compares these names with those in the file and replaces what differs. Dressed and
 * Marked both take the JSON out of the file, edit copies of its arrays and pack the result with
 * Gltf. Objects refer to each other by their place in an array, so entries are changed or appended
 * but not removed.
 */
#include "sample/Furniture.h"

#include <QJsonArray>
#include <QPainter>
#include <QQuaternion>
#include <QVector3D>

#include "sample/Files.h"

namespace sample {
namespace {

// A list that does not hold exactly three numbers gives the zero vector.
QVector3D Vector(const std::vector<double>& list) {
    return list.size() == 3 ? QVector3D(float(list[0]), float(list[1]), float(list[2])) : QVector3D();
}

QJsonArray Json(const QVector3D& vector) {
    return {vector.x(), vector.y(), vector.z()};
}

// Stone on a surface, in its real size from the lower left corner. A wall is two slabs that stand
// on end and mirror each other, cut out of their middle.
QByteArray Covered(const Art& art, const Surface& surface) {
    // The product must be a stone of the art, since its file and its size are read below.
    const Stone* stone = art.FindStone(surface.product);
    const QImage slab(art.folder + "catalogue/" + stone->file);
    // The width is fixed and the height follows the surface: 4000 by 3000 mm gives 1024 by 768
    // pixels.
    QImage picture(1024, 1024 * surface.height / surface.width, QImage::Format_RGB32);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    if (surface.pieceWidth) {
        // After the quarter turn the height of the stone runs along the width of the image, so
        // that width divided by stone->height gives pixels per millimetre. With 800 pixels for
        // 1600 mm, a piece of 1200 by 2400 mm is 600 by 1200 pixels.
        const QImage whole = slab.transformed(QTransform().rotate(90));
        QSize size = QSize(surface.pieceWidth, surface.pieceHeight) * (double(whole.width()) / stone->height);
        // A piece larger than the slab shrinks to fit and keeps its proportions: 1000 by 1200
        // pixels in a slab of 800 by 1600 become 800 by 960.
        if (!whole.rect().contains({{0, 0}, size})) size.scale(whole.size(), Qt::KeepAspectRatio);
        const QImage piece =
            whole.copy({{(whole.width() - size.width()) / 2, (whole.height() - size.height()) / 2}, size});
        // The piece fills the right half and its mirror image the left half, so the veins meet in
        // the middle.
        const QRect right = picture.rect().adjusted(512, 0, 0, 0);
        painter.drawImage(right, piece);
        painter.drawImage(right.translated(-512, 0), piece.mirrored(true, false));
    } else {
        // Pixels for each millimetre: a surface 4000 mm wide has 0.256, so a slab of 3000 by 1600
        // mm becomes a tile of 768 by 410 pixels. The tiles repeat from the brush origin in the
        // lower left corner, and a row that does not fit is cut at the top.
        const double pixels = 1024.0 / surface.width;  // a millimetre
        painter.setBrushOrigin(0, picture.height());
        painter.fillRect(picture.rect(), slab.scaled((QSizeF(stone->width, stone->height) * pixels).toSize(),
                                                     Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    }
    painter.end();
    return Jpeg(picture);
}

}  // namespace

void AddFurniture(Art& art, const std::vector<Furniture>& scenes) {
    // The art must hold this room. It is copied because push_back below may move the rooms in
    // memory.
    const Room stage =
        *std::find_if(art.rooms.begin(), art.rooms.end(), [](const Room& r) { return r.name == u"furniture"; });
    for (const Furniture& scene : scenes) {
        Room room = stage;
        room.title = scene.name;
        room.files.thumb = scene.picture;
        room.fieldOfView = int(scene.camera.fieldOfView);
        room.furniture = scene;
        for (Surface& surface : room.surfaces) {
            // Where no stone is found, the surface keeps the stone and the picture of the stage.
            const Stone* stone = art.FindStone(scene.surfaces.value(surface.path));
            if (!stone) continue;
            surface.product = stone->id;
            surface.stone = stone->name;
            // File name up to its first dot, then the width: "stones/grey.jpg" on 4000 mm gives
            // "grey_4000". Dressed takes equal names for equal pictures.
            surface.picture = QString("%1_%2").arg(stone->file.section('/', -1).section('.', 0, 0)).arg(surface.width);
        }
        art.rooms.push_back(room);
    }
}

QByteArray Dressed(const Art& art, const Room& room, const QByteArray& glb) {
    if (!room.furniture) return glb;
    QJsonObject json = GltfJson(glb);
    const auto list = [&](const char* name) { return json[QLatin1String(name)].toArray(); };
    QJsonArray images = list("images"), textures = list("textures"), materials = list("materials"),
               meshes = list("meshes"), nodes = list("nodes"), views = list("bufferViews"), cameras = list("cameras");
    // The bytes of each view, in the order of `views`. Both lists must grow together, as the last
    // loop pairs them by number.
    std::vector<QByteArray> data;
    const QByteArray old = GltfData(glb);
    for (const QJsonValue& view : views)
        data.push_back(old.mid(view["byteOffset"].toInteger(), view["byteLength"].toInteger()));

    QMap<QString, int> made;  // materials, by the names of their pictures
    QSet<int> bare;           // pictures whose stone has left
    for (const Surface& surface : room.surfaces) {
        const QString name = surface.path.section('/', -1);
        for (int i = 0; i < nodes.size(); ++i) {
            QJsonObject node = nodes[i].toObject(), extras = node["extras"].toObject();
            // A node that already carries the right picture stays untouched.
            if (node["name"] != name || extras["picture"] == surface.picture) continue;
            extras["picture"] = surface.picture;
            node["extras"] = extras;
            nodes[i] = node;

            QJsonObject mesh = meshes[node["mesh"].toInt()].toObject();
            QJsonObject primitive = mesh["primitives"][0].toObject();
            QJsonObject material = materials[primitive["material"].toInt()].toObject();
            QJsonObject look = material["pbrMetallicRoughness"].toObject();
            QJsonObject texture = textures[look.value("baseColorTexture")["index"].toInt()].toObject();
            // Notes the view of the old picture before the texture is pointed at the new one.
            bare.insert(images.at(texture["source"].toInt())["bufferView"].toInt());
            // The first surface with this picture makes its image, view, texture and material;
            // later ones reuse the material. Texture and material start as copies, so their other
            // settings stay. Each size is read before its array grows and is thus the number of
            // the new entry: with 5 materials the new one is number 5.
            if (!made.contains(surface.picture)) {
                made[surface.picture] = int(materials.size());
                texture["name"] = material["name"] = surface.picture;
                texture["source"] = images.size();
                look["baseColorTexture"] = QJsonObject{{"index", textures.size()}};
                material["pbrMetallicRoughness"] = look;
                images.append(
                    QJsonObject{{"bufferView", views.size()}, {"mimeType", "image/jpeg"}, {"name", surface.picture}});
                // Offset and length follow when the data is packed.
                views.append(QJsonObject{{"buffer", 0}});
                data.push_back(Covered(art, surface));
                textures.append(texture);
                materials.append(material);
            }
            primitive["material"] = made[surface.picture];
            mesh["primitives"] = QJsonArray{primitive};
            meshes[node["mesh"].toInt()] = mesh;
        }
    }
    QImage dot(1, 1, QImage::Format_RGB32);
    dot.fill(Qt::white);
    // A single white pixel takes the place of the old picture. Removing the view would shift the
    // numbers that accessors and images use.
    for (const int view : bare) data[view] = Jpeg(dot);

    const QVector3D eye = Vector(room.furniture->camera.position), target = Vector(room.furniture->camera.target);
    // A glTF camera looks along its negative z axis, so z must point from the target back to the
    // eye.
    const QQuaternion turn = QQuaternion::fromDirection(eye - target, {0, 1, 0});
    for (QJsonValueRef value : nodes) {
        QJsonObject node = value.toObject();
        if (node["name"] == "target") node["translation"] = Json(target);
        if (node["name"] == "Main Camera") {
            node["translation"] = Json(eye);
            node["rotation"] = QJsonArray{turn.x(), turn.y(), turn.z(), turn.scalar()};
            QJsonObject camera = cameras[node["camera"].toInt()].toObject();
            QJsonObject lens = camera["perspective"].toObject();
            // The file wants radians: 60 degrees become about 1.047.
            lens["yfov"] = qDegreesToRadians(room.furniture->camera.fieldOfView);
            camera["perspective"] = lens;
            cameras[node["camera"].toInt()] = camera;
        }
        value = node;
    }

    // Lays all views one after another into a single buffer. Each starts at a multiple of four,
    // and its length leaves out the padding: after a view of 10 bytes at 0 the next begins at 12.
    QByteArray packed;
    for (int i = 0; i < views.size(); ++i) {
        QJsonObject view = views[i].toObject();
        view["byteOffset"] = packed.size();
        view["byteLength"] = data[i].size();
        views[i] = view;
        packed += data[i];
        while (packed.size() % 4) packed += '\0';
    }
    json["buffers"] = QJsonArray{QJsonObject{{"byteLength", packed.size()}}};
    const std::pair<const char*, QJsonArray> changed[] = {
        {"images", images}, {"textures", textures}, {"materials", materials}, {"meshes", meshes},
        {"nodes", nodes},   {"bufferViews", views}, {"cameras", cameras}};
    for (const auto& [name, values] : changed) json[QLatin1String(name)] = values;
    return Gltf(json, packed);
}

QByteArray Marked(const QString& shape, const QByteArray& glb) {
    static const QMap<QString, QMap<QString, QVector3D>> places{
        {"餐桌", {{"Table_Top", {-0.8f, 0.75f, 0.25f}}, {"Table_Legs", {0.5f, 0.4f, 0.29f}}}},
        {"边几", {{"SideTable", {2.35f, 0.5f, -1.05f}}}},
        {"花台", {{"Pedestal", {-2.45f, 0.6f, -0.7f}}}}};
    QJsonObject json = GltfJson(glb);
    QJsonArray nodes = json["nodes"].toArray();
    // A shape without an entry gives no marks; the "Core" nodes still lose their children.
    const QMap<QString, QVector3D> marks = places[shape];
    // The count is taken first, so the nodes appended in the loop are not visited.
    for (int i = 0, count = int(nodes.size()); i < count; ++i) {
        QJsonObject node = nodes[i].toObject();
        const QString name = node["name"].toString();
        // The children are only unlinked. They stay in the array, so the other node numbers still
        // hold.
        if (name.startsWith("Core")) node.remove("children");
        if (marks.contains(name)) {
            // The size before appending is the number of the new node. It replaces any children
            // the node had.
            node["children"] = QJsonArray{nodes.size()};
            nodes.append(QJsonObject{{"name", "Hot"}, {"translation", Json(marks[name])}});
        }
        nodes[i] = node;
    }
    json["nodes"] = nodes;
    return Gltf(json, GltfData(glb));
}

}  // namespace sample
