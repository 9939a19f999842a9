/*
 * Fills the world with the stones of the art: their pictures and packages, and the rows that
 * describe them. AddProducts gives each stone its files, its product rows and the details of its
 * page, then adds rows for the brands and for the further products asked for. Those later rows
 * point to the files of the original stone, so the paths in AddRows and AddDetails must match the
 * names that AddFiles gives. Figures such as views and dates are worked out from the id and the
 * position in the list, not drawn at random.
 */
#include <QPainter>

#include "sample/Files.h"
#include "sample/World.h"
#include "util/DesForImage.h"

namespace sample {
namespace {

// Strength in compression and bending, hardness, water absorption: usual values of each kind of stone.
struct Strength {
    const char *kyqd, *kzqd, *xsyd, *xsl;
};
const QMap<QString, Strength> kStrength{
    {"2", {"142 MPa", "14.8 MPa", "68", "0.08 %"}},  {"3", {"112 MPa", "11.6 MPa", "50", "0.14 %"}},
    {"5", {"118 MPa", "12.4 MPa", "52", "0.12 %"}},  {"6", {"104 MPa", "10.8 MPa", "46", "0.10 %"}},
    {"7", {"76 MPa", "8.2 MPa", "42", "1.60 %"}},    {"8", {"88 MPa", "9.1 MPa", "44", "1.10 %"}},
    {"9", {"210 MPa", "52 MPa", "85", "0.05 %"}},    {"10", {"96 MPa", "10.5 MPa", "58", "0.90 %"}},
    {"11", {"108 MPa", "11.2 MPa", "48", "0.22 %"}}, {"12", {"168 MPa", "16.5 MPa", "92", "0.18 %"}}};

QString FileName(const Stone& stone) {
    return stone.file.section('/', -1);
}

bool HasSecondSlab(const Stone& stone) {
    return stone.category_id == u"2";
}

// The next slab of the same block: its veins meet those of the first one when the two lie side by side.
QByteArray SecondSlab(const QString& file) {
    // Mirrored left to right, so the edges that touch show the same veins.
    return Jpeg(QImage(file).mirrored(true, false), 90);
}

// The picture that is laid in rooms. A photographed slab ends in a sawn edge, so that the joint between two slabs can
// be seen. Paintings hang without joints. Tiles have none either: a medallion's pieces are larger than many of them.
QByteArray Laid(const Stone& stone, const QByteArray& picture) {
    // These pictures pass with their bytes unchanged; the others are decoded and compressed once
    // more.
    if (stone.slab_id.isEmpty() || stone.category_id == u"3") return picture;
    QImage slab = QImage::fromData(picture);
    QPainter painter(&slab);
    painter.setPen(QColor(0, 0, 0, 44));
    // A pen one pixel wide draws the right and lower lines just outside the rectangle, so it is
    // made one smaller: on 1000 by 500 pixels they fall on column 999 and row 499.
    painter.drawRect(slab.rect().adjusted(0, 0, -1, -1));
    painter.end();
    return Jpeg(slab, 92);
}

constexpr int kThumb = 960;  // also sharp beside the facts of a stone

void AddFiles(World& world, const Stone& stone) {
    // The path is a text of its own, and the functions below hold copies of it, so they do not
    // depend on `stone` living on.
    const QString art = world.art.folder + "catalogue/" + stone.file, file = FileName(stone);
    const QString folder = "product/" + stone.id + "/";
    world.Copy(folder + file, "catalogue/" + stone.file);
    world.File(folder + "thumb_" + file, [art] { return Smaller(art, kThumb); });
    world.File(folder + "scene_" + file, [art] { return Smaller(art, 256); });
    world.File(folder + "show_" + file, [art] { return Smaller(art, 1280); });
    // The second slab has no file in the art; its pictures are mirrored from the first. The prefix
    // "b_" comes after "scene_", as AddRows expects.
    if (HasSecondSlab(stone)) {
        world.File(folder + "b_" + file, [art] { return SecondSlab(art); });
        world.File(folder + "scene_b_" + file,
                   [art] { return Jpeg(QImage::fromData(Smaller(art, 256)).mirrored(true, false)); });
    }
    // Materials are protected in the package; the small pictures beside them are not.
    world.File(folder + stone.id + ".zip", [=] {
        // The names in the package equal those of the loose files. The large pictures get the
        // joint line before they are encrypted, since nothing can be drawn on them afterwards. [=]
        // copies the whole stone into the function.
        std::vector<Entry> entries{{file, util::DesForImage::DesEncodeFile(Laid(stone, Read(art)))},
                                   {"thumb_" + file, Smaller(art, kThumb)},
                                   {"scene_" + file, Smaller(art, 256)}};
        if (HasSecondSlab(stone)) {
            entries.push_back({"b_" + file, util::DesForImage::DesEncodeFile(Laid(stone, SecondSlab(art)))});
            entries.push_back({"scene_b_" + file, Jpeg(QImage::fromData(Smaller(art, 256)).mirrored(true, false))});
        }
        return Zip(entries);
    });
}

void AddRows(World& world, const Stone& stone, const QString& id, const QString& enterprise, int position) {
    // The place of a colour in this list is its id, so the order must stay: "灰色" is 2.
    static const QStringList colours{"", "白色", "灰色", "米黄", "黑色", "绿色", "蓝色", "棕色", "红色", "奢石"};
    static const QStringList featured{"5240", "5244", "5226"};  // on the page of new stones
    // The folder comes from the stone and not from `id`, so the products of brands share the files
    // of the original.
    const QString file = FileName(stone), folder = "product/" + stone.id + "/";
    const bool platform = enterprise == u"0";
    // indexOf gives -1 for a stone that is not listed, which becomes 0, not special. "5244" gives
    // 2.
    const int special = platform ? int(featured.indexOf(stone.id)) + 1 : 0;
    // Some of the new stones arrive with the first sync.
    const int age = platform && stone.new_ && position % 3 == 1 ? -1 - position % 9 : 6 + position * 4;
    const int type = stone.category_id == u"3" ? 2 : 1;  // paintings are shown whole, stones fill their cell
    // A category without an entry takes the values of "5".
    const Strength strength = kStrength.value(stone.category_id, kStrength["5"]);
    const int number = id.toInt();

    // The remainders keep the figures in a range and the same on each run: id 5240 gives 60 + 320
    // = 380 downloads. A colour that is empty or not in the list gets id 1. `sort` falls as the
    // position rises. A brand's own category joins both numbers: brand 7 and category 5 give 705.
    world.Row("third_product", id, stone.name,
              {{"sn", platform ? stone.sn : "PP-" + id},
               {"category_id", stone.category_id},
               {"color_id", QString::number(std::max(1, int(colours.indexOf(stone.colour))))},
               {"resource_path", folder},
               {"origin", stone.origin},
               {"downloads", 60 + number * 53 % 1900},
               {"views", 900 + number * 131 % 9000},
               {"width", stone.width},
               {"height", stone.height},
               {"thickness", stone.thickness},
               {"sort", 1000 - position},
               {"kyqd", strength.kyqd},
               {"kzqd", strength.kzqd},
               {"xsyd", strength.xsyd},
               {"xsl", strength.xsl},
               {"thumb", folder + "thumb_" + file},
               {"img", folder + "show_" + file},
               {"img_type", type},
               {"is_quality", stone.price > 2000 ? 1 : 0},
               {"used_times", QString::number(12 + number * 17 % 300)},
               {"is_special", special ? 1 : 0},
               {"special_index", special},
               {"special_img", special ? folder + "show_" + file : QString()},
               {"is_new", stone.new_ ? 1 : 0},
               {"sup_type", position % 4 ? 1 : 2},
               {"introduce", stone.text},
               {"material_zip", 1},
               {"launch_date",
                QDateTime::fromSecsSinceEpoch(kSeedTime - std::abs(age) * kDay, Qt::UTC).toString("yyyy-MM-dd")},
               {"enter_id", enterprise},
               {"is_main", !platform && position < 4 ? 1 : 0},
               {"diy_category_id", platform ? 0 : enterprise.toInt() * 100 + stone.category_id.toInt()},
               {"landscape_cate_id", stone.category_id == u"3" ? QString::number(1 + position % 3) : QString("0")},
               {"selfrun", 0},
               {"price", stone.price},
               {"video", ""},
               {"iaddr", ""},
               {"stone_pitcture", 0},
               {"is_default", platform && position % 8 == 0 ? 1 : 0},
               {"download_zip", folder + stone.id + ".zip"}},
              age);

    // One pass, or two with a second slab. The row id is the product id with the slab's number
    // behind it: 5240 gives 52401 and 52402. Both rows get the age of the product, so they arrive
    // with it.
    for (int slab = 0; slab <= int(HasSecondSlab(stone)); ++slab) {
        const QString name = slab ? "b_" + file : file;
        world.Row("third_product_material", id + QString::number(slab + 1), slab ? stone.name + " B 面" : stone.name,
                  {{"prod_id", number},
                   {"material_url", folder + name},
                   {"sn", QString::number(slab + 1)},
                   {"width", stone.width},
                   {"height", stone.height},
                   {"thumb", folder + "scene_" + name},
                   {"scene_thumb", folder + "scene_" + name},
                   {"is_new", stone.new_ ? 1 : 0},
                   {"category_id", stone.category_id},
                   {"img_type", type}},
                  age);
    }
}

// Pictures, rooms, related stones and suppliers of a stone's own page.
void AddDetails(World& world, const Stone& stone, int position) {
    const Art& art = world.art;
    const QString file = FileName(stone), folder = "product/" + stone.id + "/";
    world.Row("third_product_base_info", stone.id, stone.name,
              {{"prod_id", stone.id}, {"img", folder + "show_" + file}});

    // Rooms that show the stone: it lies on the floor or the main wall. If it lies there in no room, all rooms that
    // have it elsewhere.
    const auto uses = [&](const Room& room, bool large) {
        // With `large` set, only floors and the main wall count, told by the path of the surface.
        return std::any_of(room.surfaces.begin(), room.surfaces.end(), [&](const Surface& surface) {
            return surface.product == stone.id &&
                   (!large || surface.path.contains("/Floors/") || surface.path.contains("/Core"));
        });
    };
    const bool isLarge =
        std::any_of(art.rooms.begin(), art.rooms.end(), [&](const Room& room) { return uses(room, true); });
    // Counts every room, also those skipped below, so a room has the same number for all stones:
    // the third is 1003.
    int scene = 1001;
    for (const Room& room : art.rooms) {
        const QString sceneId = QString::number(scene++), id = stone.id + sceneId;
        if (!uses(room, isLarge)) continue;
        world.Row("third_product_apply_scene", id, room.title, {{"prod_id", stone.id}, {"scene_id", sceneId}});
        world.Row("third_product_design_photo", id, room.title,
                  {{"prod_id", stone.id}, {"design_photo", "scene/" + sceneId + "/" + room.files.thumb}});
    }

    int similar = 0;
    for (const Stone& other : art.stones) {
        // At most four other stones of the same category, in the order of the art.
        if (similar == 4 || other.id == stone.id || other.category_id != stone.category_id) continue;
        world.Row("third_product_similar", stone.id + QString::number(++similar), other.name,
                  {{"prod_id", stone.id}, {"similar_id", other.id}});
    }

    const QString maker = stone.category_id == u"3"                                 ? "303"
                          : stone.category_id == u"9" || stone.category_id == u"10" ? "302"
                                                                                    : "301";
    int suppliers = 0;
    // Counts first, so the row ids end in 1, 2 and so on. The first supplier shows the large
    // picture, the later ones the small one.
    const auto sell = [&](const QString& supplier, bool isSpecial = false) {
        ++suppliers;
        world.Row("third_product_supplier_rel", stone.id + QString::number(suppliers), "",
                  {{"prod_id", stone.id},
                   {"supplier_id", supplier},
                   {"is_special", int(isSpecial)},
                   {"prod_pic", folder + (suppliers == 1 ? "show_" : "thumb_") + file},
                   {"prod_video", isSpecial ? "film/intro.mp4" : ""},
                   {"video_time", isSpecial ? 10 : 0}});
    };
    // The maker has to come first to get the large picture. At every fifth position, from 0 on, it
    // is special and has the film.
    sell(maker, position % 5 == 0);
    if (position % 2) sell("304");
    for (const Brand& brand : art.brands) {
        const bool sells = std::find(brand.stones.begin(), brand.stones.end(), stone.id) != brand.stones.end();
        // A brand whose shop is the maker already has its row.
        if (sells && brand.shop.id != maker) sell(brand.shop.id);
    }
}

}  // namespace

void AddProducts(World& world) {
    int position = 0;
    for (const Stone& stone : world.art.stones) {
        AddFiles(world, stone);
        AddRows(world, stone, stone.id, "0", position);
        AddDetails(world, stone, position);
        ++position;
    }
    // The stones that a brand offers under its own name come from the same quarries.
    for (const Brand& brand : world.art.brands) {
        // Starts anew for each brand, so each has its own first four stones, which AddRows marks
        // as main.
        position = 0;
        for (const QString& id : brand.stones) {
            // An id that the art does not know is left out and uses up no position. No files are
            // added, as the first loop has made them.
            if (const Stone* stone = world.art.FindStone(id))
                AddRows(world, *stone, brand.id + id, brand.id, position++);
        }
    }
    // Goes round the stones as often as needed, so the art must not be empty when products are
    // asked for. With 50 stones, product 120 is a copy of stone 20 with the id 1000120. The copy
    // keeps the stone's own id, and with it the paths of its files.
    for (int i = 0; i < world.Products(); ++i) {
        Stone stone = world.art.stones[i % world.art.stones.size()];
        stone.name += QString(" %1").arg(i);
        // Keeps the age positive, so none of these products arrives later.
        stone.new_ = false;
        AddRows(world, stone, QString::number(1000000 + i), "0", i);
    }
}

}  // namespace sample
