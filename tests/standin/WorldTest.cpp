/*
 * Checks the sample world on disk and the catalogue built into the application, without starting a
 * server. The tests take rows from rows.json with Find, follow the paths in them to the files, and
 * unpack archives into temporary folders that go when their scope ends. Some rules cover all rows,
 * such as the names and types of columns; others look inside packages of rooms, patterns, borders
 * and stones, to see that they hold what the application reads from them.
 */
#include <QDirIterator>
#include <QImageReader>
#include <QRegularExpression>
#include <QTemporaryDir>

#include "data/DatabaseData.h"
#include "data/SqlMgr.h"
#include "engine/scene/Bundle.h"
#include "engine/scene/Node.h"
#include "standin/Standin.h"
#include "testing/Testing.h"
#include "util/AppConst.h"
#include "util/DesForImage.h"
#include "util/FileUtil.h"

// The sample world is complete: the files that its rows name are there and can be opened, and so are those that the
// application expects under fixed names.
namespace {

const QString kFiles = QStringLiteral(STONE_WORLD "/files/");

const QJsonObject ReadObject(const QString& name) {
    return QJsonDocument::fromJson(util::FileUtil::ReadByte(QStringLiteral(STONE_WORLD "/") + name)).object();
}

const QJsonObject& Rows() {
    // Parsed once and then shared by all tests, so the reference stays valid until the program
    // ends.
    static const QJsonObject rows = ReadObject("rows.json");
    return rows;
}

// The rows of a table that have this value in this column.
std::vector<QJsonValue> Find(const QString& table, const QString& column, const QJsonValue& value) {
    std::vector<QJsonValue> found;
    for (const QJsonValue& row : Rows()[table].toArray()) {
        // JSON values are equal only if their types are, too: the text "5221" does not find the
        // number 5221. Callers have to know which of the two a column holds.
        if (row[column] == value) found.push_back(row);
    }
    return found;
}

// Walks through nested arrays and objects. toArray() and toObject() give empty results for other
// kinds of value, so both loops end by themselves at a text or a number.
void CollectFiles(const QJsonValue& value, QSet<QString>& files) {
    // Only relative paths with a known ending count: "scene/1001/living.zip" matches, while a full
    // address does not, because of its colon. The set keeps a file that several rows name from
    // being opened more than once.
    static const QRegularExpression path("^[\\w/-]+\\.(jpg|png|zip|mp4|dxf)$");
    if (value.isString() && path.match(value.toString()).hasMatch()) files.insert(value.toString());
    for (const QJsonValue& item : value.toArray()) CollectFiles(item, files);
    for (const QJsonValue& item : value.toObject()) CollectFiles(item, files);
}

// UnZip returns an error text, so empty means success. Pictures are decoded in full, not just by
// their header. Films and drawings only have to have some content, and a missing file has size 0.
bool Opens(const QString& path) {
    if (path.endsWith(".zip")) {
        const QTemporaryDir folder;
        return util::FileUtil::UnZip(folder.path(), util::FileUtil::ReadByte(path)).isEmpty();
    }
    if (path.endsWith(".jpg") || path.endsWith(".png")) return !QImageReader(path).read().isNull();
    return QFileInfo(path).size() > 0;
}

TEST(World, EveryFileThatIsNamedOpens) {
    QSet<QString> files;
    CollectFiles(Rows(), files);
    CollectFiles(ReadObject("replies.json"), files);
    // If the JSON could not be read, there would be no files and the loop below would pass without
    // checking anything.
    EXPECT_GT(files.size(), 400);
    for (const QString& file : files) EXPECT_TRUE(Opens(kFiles + file)) << file.toStdString();
}

TEST(World, RowsHaveTheColumnsOfTheirTables) {
    data::DatabaseData payload;
    QSet<QString> known{"lastUpdateTime"};
    engine::ForEachField(payload, [&](const QString& table, auto& list) {
        using List = std::remove_cvref_t<decltype(list)>;
        // The payload also has plain text fields, which are no tables and have no value_type. if
        // constexpr keeps this part from being compiled for them.
        if constexpr (!std::is_same_v<List, QString>) {
            known.insert(table);
            // For each column of the table, whether the application's model holds it as text.
            QMap<QString, bool> texts;
            typename List::value_type model;
            engine::ForEachField(model, [&](const QString& column, auto& field) {
                // Fields that begin with an underscore are not expected in the rows, so a row that
                // has one fails below.
                if (!column.startsWith('_'))
                    texts[column] = std::is_same_v<std::remove_cvref_t<decltype(field)>, QString>;
            });
            for (const QJsonValue& row : Rows()[table].toArray()) {
                const QJsonObject columns = row.toObject();
                for (auto column = columns.begin(); column != columns.end(); ++column) {
                    // contains() has to come first, because operator[] would add the missing
                    // column to the map. A number written in quotes fails as well as an unknown
                    // column, but a column that a row lacks is not noticed here.
                    EXPECT_TRUE(texts.contains(column.key()) && texts[column.key()] == column.value().isString())
                        << table.toStdString() << '.' << column.key().toStdString();
                }
            }
        }
    });
    // The other direction: a table in the file that the payload does not have would otherwise go
    // unseen.
    for (const QString& table : Rows().keys()) EXPECT_TRUE(known.contains(table)) << table.toStdString();
}

TEST(World, WhatTheCodeKnowsIsThere) {
    struct {
        const char *table, *column, *value;
    } known[] = {{"third_product", "id", "5221"},
                 {"third_scene", "id", "1029"},
                 {"third_scene_function", "id", "7"},
                 {"third_scene_function", "id", "22"},
                 {"third_scene_function", "id", "30"},
                 {"third_scene_function", "id", "31"},
                 {"third_scene_company", "id", "15"},
                 {"enter_prod_enter_info", "id", "21"},
                 {"third_product_category", "id", "2"},
                 {"third_product_category", "id", "3"},
                 {"third_product_category", "id", "5"},
                 {"third_product_category", "id", "12"},
                 {"third_default_customized_category", "id", "5"},
                 {"third_pave_style", "name", "收藏"},
                 {"third_product_supplier_area", "id", "1"},
                 {"third_product_supplier_area", "id", "5"},
                 {"scene_furniture_shape", "name", "默认"}};
    // Exactly one row, so a duplicate fails just like a missing one. The tags below may have
    // several rows.
    for (const auto& row : known)
        EXPECT_EQ(Find(row.table, row.column, row.value).size(), 1u) << row.table << ' ' << row.value;

    for (const char* tag : {"SceneLoadingBanner_1",
                            "SceneLoadingBanner_5",
                            "CustomizeBanner",
                            "CustomSceneActivityBannerImage",
                            "CustomSceneActivityBannerSize",
                            "HomeOpenActivityPop",
                            "HomePopupAd",
                            "EventWebsite",
                            "EmbraceSceneShareCapture",
                            "StoneTitle",
                            "GSTitle",
                            "YCContacts",
                            "VORN-Furniture-Banner",
                            "CloudspaceBanner",
                            "SCvideo",
                            "CJvideo",
                            "SDvideo",
                            "DHvideo",
                            "QGvideo",
                            "MBvideo"}) {
        EXPECT_FALSE(Find("third_common_file", "tag", tag).empty()) << tag;
    }
    // The page of background walls takes the second of the short cuts.
    std::vector<QJsonValue> shortCuts = Find("third_scene_function", "to_shortcuts", 1);
    // Highest sort first, so index 1 is the second highest: of 1, 3 and 2 it would be the one with
    // 2.
    std::sort(shortCuts.begin(), shortCuts.end(),
              [](const auto& a, const auto& b) { return a["sort"].toInt() > b["sort"].toInt(); });
    EXPECT_EQ(shortCuts[1]["name"].toString(), "背景墙");
    EXPECT_FALSE(ReadObject("replies.json")["slabs"]["details"]["1591"].isUndefined());
}

TEST(World, TheBuiltInCatalogueShips) {
    const QJsonObject builtIn = QJsonDocument::fromJson(util::FileUtil::ReadByte(":/BuiltInData/data")).object();
    EXPECT_EQ(builtIn["lastUpdateTime"].toString(), "1764547200");
    // These two are the scenes that the sync test of the server gets as news when it asks from the
    // built-in time.
    EXPECT_EQ(builtIn["third_scene"].toArray().size(), Rows()["third_scene"].toArray().size() - 2);  // two are new
    EXPECT_EQ(util::FileUtil::ReadByte(":/TextAssets/versions"),
              util::FileUtil::ReadByte(STONE_WORLD "/TextAssets/versions"));
}

// The package of a room has the scene that the application looks for, and beside it the pictures of its surfaces.
TEST(World, RoomsUnscramble) {
    // Counts rooms by type_id, which is used as the index and so has to stay within 0 to 3.
    int types[4] = {};
    for (const QJsonValue& scene : Find("third_scene", "belong_id", 1)) {
        const QTemporaryDir folder;
        ASSERT_EQ(util::FileUtil::UnZip(folder.path(),
                                        util::FileUtil::ReadByte(kFiles + scene["package_android"].toString())),
                  "");
        const QStringList packages = QDir(folder.path()).entryList({"*.m"});
        ASSERT_EQ(packages.size(), 1);
        const QString name = packages[0].section('.', 0, 0);
        // The file has to be decrypted before it can be parsed. Its name without the ending is
        // passed along, and the scene inside has to bear the same name.
        const engine::BundlePtr bundle = engine::Bundle::Parse(
            util::FileUtil::Decrypt(util::FileUtil::ReadByte(folder.filePath(packages[0]))), name);
        ASSERT_TRUE(bundle) << name.toStdString();
        EXPECT_EQ(bundle->Scenes(), QStringList(name));
        // A scene's id is text in its own table but a number in this one, and Find would match
        // nothing without the conversion.
        for (const QJsonValue& picture : Find("third_scene_base_picture", "scene_id", scene["id"].toString().toInt()))
            EXPECT_TRUE(QFileInfo::exists(folder.filePath(picture["pic"].toString() + ".jpg")))
                << picture["pic"].toString().toStdString();
        ++types[scene["type_id"].toInt()];
    }
    // At least three rooms each of types 1, 2 and 3. This also fails if the loop above found no
    // rooms at all.
    EXPECT_GE(std::min({types[1], types[2], types[3]}), 3);
}

// In the picture of a pattern each block has a shade of blue of its own, and hardly any pixel belongs to no block.
TEST(World, BlocksOfPatternsAreThere) {
    // An ASSERT in here leaves only the lambda, so the patterns after a broken one are still
    // checked, and the trace tells which one failed.
    const auto check = [](const QJsonValue& scheme, const QString& file, int blocks) {
        SCOPED_TRACE(scheme["name"].toString().toStdString());
        const QTemporaryDir folder;
        ASSERT_EQ(
            util::FileUtil::UnZip(folder.path(), util::FileUtil::ReadByte(kFiles + scheme["download_zip"].toString())),
            "");
        const QImage picture(folder.filePath(file));
        ASSERT_FALSE(picture.isNull());
        std::vector<int> pixels(blocks);
        int strangers = 0;
        for (int y = 0; y < picture.height(); ++y) {
            for (int x = 0; x < picture.width(); ++x) {
                const QRgb pixel = picture.pixel(x, y);
                // Block n is painted with a blue of n * 25.5. A blue of 77 gives 77 / 25.5 = 3.02,
                // so block 3, and is only 0.5 away from its shade. A blue of 90 rounds to block 4
                // but is 12 away from 102, so it counts as a stranger.
                const int block = qRound(qBlue(pixel) / 25.5);
                // Transparent pixels are the holes of a pattern and count neither for a block nor
                // as strangers.
                if (qAlpha(pixel) < 128) continue;
                // The conditional picks which counter goes up. block < blocks is tested first, so
                // pixels[block] stays within the vector even for a shade that the pattern does not
                // have.
                ++(block < blocks && std::abs(qBlue(pixel) - block * 25.5) <= 10 ? pixels[block] : strangers);
            }
        }
        for (const int count : pixels) EXPECT_GT(count, 500);
        // Less than one pixel in a hundred: of 1000 x 1000 pixels, fewer than 10000. That leaves
        // room for blurred edges between blocks.
        EXPECT_LT(strangers, picture.width() * picture.height() / 100);
    };
    // Hollow patterns come as PNG because JPEG cannot store transparency.
    for (const QJsonValue& pave : Find("third_pave", "is_model", 0))
        check(pave, pave["is_hollow"].toInt() ? "pic.png" : "pic.jpg", pave["count"].toInt());
    for (const QJsonValue& border : Find("third_waveguide_line", "type", 0)) {
        check(border, "X.jpg", border["total_lump"].toInt());
        check(border, "Z.jpg", border["total_lump"].toInt() - 1);  // all but the field
    }
    // The rows of types 1 to 5 have a fixed number of blocks each. at(0) throws if a type has no
    // row.
    for (const auto& [type, blocks] : {std::pair(1, 3), {2, 2}, {3, 3}, {4, 4}, {5, 1}})
        EXPECT_EQ(Find("third_waveguide_line", "type", type).at(0)["total_lump"].toInt(), blocks);
}

// The pieces reach inwards from the places that the application gives their groups, and face the viewer.
TEST(World, BorderModelFits) {
    const QTemporaryDir folder;
    ASSERT_EQ(util::FileUtil::UnZip(folder.path(), util::FileUtil::ReadByte(kFiles + "border/502/502.zip")), "");
    // Unlike the packages of rooms, this model is parsed as it is, without decrypting it first.
    const engine::BundlePtr bundle =
        engine::Bundle::Parse(util::FileUtil::ReadByte(folder.filePath("model" + util::AppConst::ExtName)));
    ASSERT_TRUE(bundle);
    engine::Node root;
    engine::Node* border = bundle->Instantiate(&root);
    // x and y give the sign that a piece's centre must have on each axis, and 0 leaves the axis
    // open. For T, a centre at y = -0.2 gives -0.2 * -1 = 0.2 and passes, while one at y = 0.2
    // fails.
    struct {
        const char* group;
        float x, y;
    } inwards[] = {{"TR", 1, -1}, {"TL", -1, -1}, {"LD", -1, 1}, {"RD", 1, 1},
                   {"R", 1, 0},   {"L", -1, 0},   {"T", 0, -1},  {"D", 0, 1}};
    for (const auto& [name, x, y] : inwards) {
        engine::Node* group = border->Find(name);
        ASSERT_TRUE(group) << name;
        ASSERT_EQ(group->Children().size(), 2u) << name;
        for (engine::Node* piece : group->Children()) {
            const QVector3D centre = piece->ToWorld(piece->GetMesh()->GetBounds().Centre());
            // The small addend lets a centre pass that lies on the axis but is off by a rounding
            // error.
            EXPECT_GE(centre.x() * x + 1e-5f, 0) << name;
            EXPECT_GE(centre.y() * y + 1e-5f, 0) << name;
            // A z above 0.99 means that the normal is within about 8 degrees of the z axis. Only
            // the first normal of each piece is looked at.
            EXPECT_GT(piece->Rotation().rotatedVector(piece->GetMesh()->Normals()[0]).z(), 0.99f) << name;
        }
    }
}

TEST(World, MaterialsDecipher) {
    const QTemporaryDir folder;
    const QJsonValue stone = Find("third_product", "id", "5221").front();
    const QJsonValue material = Find("third_product_material", "prod_id", 5221).front();
    ASSERT_EQ(util::FileUtil::UnZip(folder.path(), util::FileUtil::ReadByte(kFiles + stone["download_zip"].toString())),
              "");
    // The archive has its files without folders, so only the part of material_url after the last
    // slash is used.
    const QByteArray kept =
        util::FileUtil::ReadByte(folder.filePath(material["material_url"].toString().section('/', -1)));
    // As it is kept, the file must not be readable as a picture. Otherwise the next step would not
    // show that deciphering works.
    EXPECT_TRUE(QImage::fromData(kept).isNull());
    const QImage picture = QImage::fromData(util::DesForImage::DesDecodeFile(kept));
    EXPECT_EQ(picture.width() * 2, picture.height());  // 900 x 1800 mm
}

}  // namespace
