/*
 * Builds the JSON object of answers from a template on disk and from the art data, and registers
 * the loose files that go with it. ReadReplies reads the template, adds the slab catalogue from
 * Slabs, turns passwords into digests and widens the short entries for custom scenes into full
 * rows. The scene rows must already be in the World by then, because those entries are filled from
 * them. Slabs also counts on the rooms having the numbers that AddScenes gives them.
 */
#include <QCryptographicHash>

#include "sample/Files.h"
#include "sample/World.h"

// The server's answers that are neither rows nor files.
namespace sample {
namespace {

// MD5 over the UTF-8 bytes, written as 32 lower-case hex digits. Whatever is compared with it must
// use the same encoding and the same case.
QString Digest(const QString& text) {
    return QString::fromLatin1(QCryptographicHash::hash(text.toUtf8(), QCryptographicHash::Md5).toHex());
}

// The slab catalogue: the stones that are sold as whole slabs.
QJsonObject Slabs(const Art& art) {
    // A colour that is missing here is no error: value() then gives an empty string as its
    // colorNo.
    static const QMap<QString, QString> tones{{"白色", "#F2F0EC"}, {"灰色", "#9A9C9E"}, {"米黄", "#DCC9A3"},
                                              {"黑色", "#26262A"}, {"绿色", "#4F7F68"}, {"蓝色", "#476E93"},
                                              {"棕色", "#6E4B37"}, {"红色", "#A8523F"}, {"奢石", "#B08D57"}};
    QJsonArray list, colours, finishes, sizes;
    QJsonObject details;
    QStringList knownColours, knownFinishes, knownSizes;
    // Gives a text its number, counted from 1, and enters it in the list at first sight. The
    // filter lists below are written in the same order, so the ids agree: the second new colour
    // gets "2" in both places.
    const auto idOf = [](QStringList& known, const QString& text) {
        if (!known.contains(text)) known.append(text);
        return QString::number(known.indexOf(text) + 1);
    };
    for (const Stone& stone : art.stones) {
        if (stone.slab_id.isEmpty()) continue;
        const QString folder = "product/" + stone.id + "/", file = stone.file.section('/', -1);
        const QString size = QString("%1x%2x%3").arg(stone.width).arg(stone.height).arg(stone.thickness);
        // Millimetres become square metres: 3200 by 1600 gives 5.12, and at a price of 500 the
        // whole piece costs 2560.
        const double area = stone.width / 1000.0 * stone.height / 1000.0;
        // Colours, finishes and sizes are told apart by their place in the three lists of the quick filter.
        list.append(QJsonObject{{"id", stone.slab_id},
                                {"thumb", folder + "thumb_" + file},
                                {"name", stone.name},
                                {"sn", "DB-" + stone.slab_id},
                                {"color_cate", stone.colour},
                                {"spec_text", size},
                                {"surface_technology", stone.finish},
                                {"surface_name", stone.finish},
                                {"piece_price", QString::number(std::round(stone.price * area))},
                                {"square_price", QString::number(stone.price)},
                                {"piece_area", QString::number(area, 'f', 2)},
                                {"inventory", QString::number(3 + stone.slab_id.toInt() * 7 % 28)},
                                {"color_id", idOf(knownColours, stone.colour)},
                                {"surface_id", idOf(knownFinishes, stone.finish)},
                                {"width", QString::number(stone.width)},
                                {"height", QString::number(stone.height)},
                                {"thickness", QString::number(stone.thickness)}});
        // Called only to enter the size in the list. Its number is not needed, because the rows
        // carry the measures themselves.
        idOf(knownSizes, size);

        QJsonArray pictures{folder + "show_" + file};
        // Counts the rooms in the order of art.rooms, as AddScenes does, so the paths match the
        // thumbnails registered there. The number must also go up for rooms without this stone, so
        // the path is built before the test.
        int scene = 1001;
        for (const Room& room : art.rooms) {
            const QString thumb = QString("scene/%1/%2").arg(scene++).arg(room.files.thumb);
            if (std::any_of(room.surfaces.begin(), room.surfaces.end(),
                            [&](const Surface& surface) { return surface.product == stone.id; }))
                pictures.append(thumb);
        }
        // Details are found by slab id. If two stones shared one, both would stay in the list but
        // only the later one here.
        details[stone.slab_id] =
            QJsonObject{{"detailList", QJsonObject{{"bannerList", pictures}, {"detailList", pictures}}},
                        {"product", QJsonObject{{"id", stone.slab_id},
                                                {"name", stone.name},
                                                {"sn", "DB-" + stone.slab_id},
                                                {"width", QString::number(stone.width)},
                                                {"height", QString::number(stone.height)},
                                                {"thickness", QString::number(stone.thickness)},
                                                {"layout_design", stone.mirror ? "对纹" : "通铺"},
                                                {"color_name", stone.colour},
                                                {"colorNo", tones.value(stone.colour)},
                                                {"surface_technology", stone.finish},
                                                {"big_img", folder + file},
                                                {"color_cate", stone.colour}}}};
    }
    for (const QString& colour : knownColours)
        colours.append(QJsonObject{
            {"id", QString::number(colours.size() + 1)}, {"label", colour}, {"colorNo", tones.value(colour)}});
    for (const QString& finish : knownFinishes)
        finishes.append(QJsonObject{{"id", QString::number(finishes.size() + 1)}, {"label", finish}});
    for (const QString& size : knownSizes) {
        const QStringList parts = size.split('x');
        sizes.append(QJsonObject{{"width", parts[0]}, {"height", parts[1]}, {"thickness", parts[2]}, {"label", size}});
    }
    return {{"list", list},
            {"filter", QJsonObject{{"colorList", colours}, {"techniqueList", finishes}, {"specList", sizes}}},
            {"details", details}};
}

}  // namespace

QJsonObject ReadReplies(World& world, const QString& folder) {
    QJsonObject replies = ReadObject(folder + "/replies.json");
    replies["slabs"] = Slabs(world.art);

    QJsonObject passwords;  // the server knows digests only
    for (const Brand& brand : world.art.brands) {
        if (brand.locked) passwords[brand.id] = Digest(brand.password);
    }
    replies["brandPassword"] = passwords;
    QJsonObject zones = replies["zonePassword"].toObject();
    // The loop changes a copy of the object, so the assignment after it is needed to bring the
    // digests into the replies.
    for (auto zone = zones.begin(); zone != zones.end(); ++zone) zone.value() = Digest(zone.value().toString());
    replies["zonePassword"] = zones;

    // Rooms made for the account: a room of the library with its own name.
    QJsonArray custom;
    for (const QJsonValue& own : replies["customScenes"].toArray()) {
        for (const QJsonValue& scene : world.Rows(false)["third_scene"].toArray()) {
            // JSON values differ if their types differ, so "like" must be a string where the row's
            // id is one. An entry without a matching room yields no row and drops out.
            if (scene["id"] != own["like"]) continue;
            QJsonObject row = scene.toObject();
            // Only these columns and the two below change. The rest, such as the package paths,
            // stays that of the library room, so no further files are needed.
            for (const char* column : {"id", "name", "sn"}) row[column] = own[column];
            row["belong_id"] = 2;
            row["is_public"] = 0;
            custom.append(row);
        }
    }
    replies["customScenes"] = custom;

    for (const char* banner : {"home-1", "home-2", "home-3", "custom-1", "custom-2", "popup", "loading-1", "loading-2",
                               "loading-3", "loading-4", "title-stone", "title-brand", "cloud-banner",
                               "furniture-banner", "new-variety-1", "new-variety-2", "new-variety-3"})
        world.Copy(QString("banner/%1.jpg").arg(banner), QString("catalogue/banners/%1.jpg").arg(banner));
    for (const char* film : {"film/intro.mp4", "resource/third/common-file/world-stone.mp4"})
        world.Copy(film, "catalogue/film/intro.mp4");
    for (const char* film : {"lay", "match", "scheme", "cut", "lines"})
        world.Copy(QString("film/%1.mp4").arg(film), QString("catalogue/film/%1.mp4").arg(film));
    // The maker holds the page name and the folder by value, so it can still be called when this
    // function has returned.
    for (const char* page : {"agreement", "help", "intro", "message", "privacy", "rooms", "service", "share", "slabs"})
        world.File(QString("pages/%1.html").arg(page),
                   [=] { return Read(QString("%1/pages/%2.html").arg(folder, page)); });
    for (const char* photo : {"bare-room", "bare-room-laid"})
        world.Copy(QString("photos/%1.jpg").arg(photo), QString("photos/%1.jpg").arg(photo));
    world.File("captcha.png", [] { return Captcha("2468"); });
    world.File("qr/service.png", [] { return QrCode("https://service.example/chat"); });
    return replies;
}

}  // namespace sample
