/*
 * Checks what becomes of files and marks on the device when rows are stored, updated or deleted.
 * Some tests put files into the folder that a row names, call Update or Delete, and compare which
 * files are left and which entries NewPackages lists. Others start work that goes on beside the
 * caller, such as replacing hearts or removing left designs, and must wait for its end before they
 * look at the tables or folders.
 */
#include <filesystem>

#include "Data.h"
#include "data/Hearts.h"
#include "data/LeftDesigns.h"
#include "data/NewPackages.h"
#include "data/Owners.h"

using namespace data;
using util::Util;

class RowsTest : public DataTest {
 protected:
    // A key is made of a number for the table and the id of the row. In the tests below "0 1" is a
    // TScene, "1 1" a TArTemplate, "2 1" a TProduct and "3 2" the TPave with the id 2.
    static QStringList NewPackages() {
        QStringList ids;
        for (const TNewPackage& package : data::NewPackages()) ids << package.key;
        return ids;
    }
    // Stores `stored`, updates it with `incoming`, and returns which of the files are left.
    template <class T>
    QStringList Left(const QString& folder, const QStringList& files, const T& stored, T incoming) {
        // The stored row and the files are put back on every call, so a call does not see what an
        // earlier one removed. The list of new packages is not reset. The row has to be there
        // first, because Update compares the incoming one with it.
        Sql().InsertOrReplace(stored);
        for (const QString& file : files) Put(folder + file);
        incoming.Update();
        QStringList left;
        for (const QString& file : files) {
            if (QFile::exists(folder + file)) left << file;
        }
        return left;
    }
};

// The server's list replaces the marks that were there when it was asked for; marks that the user changes meanwhile
// stay.
TEST_F(RowsTest, HeartsAreReplacedByTheServersList) {
    const auto marked = [] { return Get(Hearts<TProduct>()).join(u' '); };
    for (const char* id : {"1", "2", "3", "4", "5"}) {
        TProduct stone;
        stone.id = id;
        // Compares the digit as a character, so 1, 2 and 3 are marked.
        stone._is_collect = *id < '4';
        Sql().InsertOrReplace(stone);
    }
    const QStringList before = Get(Hearts<TProduct>());
    Sql().Execute("update TProduct set _is_collect = (id in ('2', '3', '5'))");  // the user has unmarked 1 and marked 5
    // The marks were 1 2 3, are now 2 3 5, and the server says 1 2 4. 3 was known before and is
    // not in the list, so it goes; 4 is new and comes. 1 was known on both sides, so the user's
    // unmarking stands, and 5 came meanwhile and stays: 2 4 5.
    EXPECT_TRUE(Get(SetHearts<TProduct>(before, {"1", "2", "4"})));
    EXPECT_EQ(marked(), "2 4 5");
    // The same ids in another order change nothing, which the result reports as false.
    EXPECT_FALSE(Get(SetHearts<TProduct>({"2", "4", "5"}, {"5", "4", "2"})));
    TPave pattern;
    pattern.id = "1", pattern._is_collect = 1;
    Sql().InsertOrReplace(pattern);
    // Clears the marks of patterns as well as those of products, so one row of each is marked
    // before.
    EXPECT_TRUE(Get(ForgetHearts()));
    EXPECT_EQ(Count("TPave where _is_collect = 1"), 0);
    EXPECT_EQ(marked(), "");
}

TEST_F(RowsTest, AChangedProductLosesWhatChanged) {
    const QStringList files{"a.jpg", "a_thumb_1.jpg", "a_thumb_3.jpg", "t.jpg", "Cache/t.jpg", "s.jpg", "board.png"};
    const QString folder = Util::ProductPath() + "1/";
    TProduct stored;
    stored.id = "1";
    stored.img = "http://files/x/a.jpg?v=1";
    stored.thumb = "t.jpg";
    stored.special_img = "s.jpg";
    stored.is_special = 1;
    stored.material_zip = 3;
    stored._is_down = true;
    TProduct same = stored;
    same.img = "b.jpg";
    EXPECT_EQ(Left(folder, files, stored, same), files);  // only a new `updated_at` counts as a change
    TProduct img = same;
    img.updated_at = 1;
    // A new `img` removes the small pictures that are named after the old one. The old address
    // gives the stem `a` once its path and its query are cut off, so a_thumb_1.jpg and
    // a_thumb_3.jpg go, while a.jpg itself stays.
    EXPECT_EQ(Left(folder, files, stored, img), (QStringList{"a.jpg", "t.jpg", "Cache/t.jpg", "s.jpg", "board.png"}));
    TProduct thumb = stored;
    thumb.updated_at = 1;
    thumb.thumb = "u.jpg";
    thumb.special_img = "";
    // A new `thumb` removes the old t.jpg from the folder and from Cache, and an emptied
    // `special_img` removes s.jpg. `img` is the stored one again, so its small pictures stay.
    EXPECT_EQ(Left(folder, files, stored, thumb),
              (QStringList{"a.jpg", "a_thumb_1.jpg", "a_thumb_3.jpg", "board.png"}));
    EXPECT_EQ(NewPackages(), QStringList());
    // Designs show the stone as it was until its new package is here.
    TProduct package = stored;
    package.updated_at = 1;
    package.material_zip = 4;
    EXPECT_EQ(Left(folder, files, stored, package), files);
    // Package 3 still counts as downloaded while package 4 waits in the list.
    EXPECT_TRUE(Sql().CheckProductDownloaded("1"));
    EXPECT_EQ(NewPackages(), QStringList("2 1"));
}

TEST_F(RowsTest, AChangedScenePackageStaysUntilTheNewOneIsHere) {
    const QString folder = Util::ScenePath() + "1/";
    const QStringList files{"room.m", "Cache/preview/1.jpg", "Cache/other.jpg"};
    TScene stored;
    stored.id = "1";
    stored._is_down = 1;
    stored.package_android = "a";
    stored.package_preview = "p";
    TScene incoming = stored;
    incoming.updated_at = 1;
    // The test runs as Android, so a new package for the other platform neither removes files nor
    // enters the list.
    incoming.package_ios = "for others";
    EXPECT_EQ(Left(folder, files, stored, incoming), files);
    incoming.package_preview = "q";
    EXPECT_EQ(Left(folder, files, stored, incoming), (QStringList{"room.m", "Cache/other.jpg"}));
    EXPECT_EQ(NewPackages(), QStringList());
    incoming.package_android = "b";
    // `incoming` still differs from the stored row in `package_preview`, and Left has put the
    // preview back, so it goes once more. The new `package_android` only enters the list; room.m
    // stays and the scene remains usable.
    EXPECT_EQ(Left(folder, files, stored, incoming), (QStringList{"room.m", "Cache/other.jpg"}));
    EXPECT_EQ(NewPackages(), QStringList("0 1"));
    EXPECT_TRUE(Sql().CheckCaseDownloaded("1"));
}

TEST_F(RowsTest, OtherRowsLoseTheirFilesWhenTheyChange) {
    TArTemplate ar;
    ar.id = "1";
    ar._is_down = 1;
    ar.file_zip = "a";
    ar.download_zip = "a.zip";
    TArTemplate newAr = ar;
    newAr.updated_at = 1;
    EXPECT_EQ(Left(Util::ARPath(), {"1/x"}, ar, newAr), QStringList("1/x"));
    newAr.file_zip = "b";
    newAr.download_zip = "b.zip";
    EXPECT_EQ(Left(Util::ARPath(), {"1/x"}, ar, newAr), QStringList("1/x"));
    EXPECT_EQ(NewPackages(), QStringList("1 1"));

    TPave pave;
    pave.id = "2";
    TPave newPave = pave;
    newPave.updated_at = 1;
    const QString paves = Util::GetPavePath("2") + "/";
    EXPECT_EQ(Left(paves, {"x"}, pave, newPave), QStringList("x"));
    pave._is_down = 1;
    // `downloads` is no part of the package: although the pattern is on the device now, the change
    // adds nothing to the list.
    newPave.downloads = 9;
    EXPECT_EQ(Left(paves, {"x"}, pave, newPave), QStringList("x"));
    EXPECT_EQ(NewPackages(), QStringList("1 1"));
    newPave.download_zip = "b.zip";
    EXPECT_EQ(Left(paves, {"x"}, pave, newPave), QStringList("x"));
    EXPECT_EQ(NewPackages(), QStringList({"1 1", "3 2"}));
    // `newPave` was copied before `_is_down` was set, so the mark read here is the one of the
    // stored row, which the update has not overwritten.
    EXPECT_EQ(Sql().GetPaveById("2")->_is_down, 1);

    TCommonFile common;
    common.id = "3";
    // The folder of this row is named by its tag and not by its id.
    common.tag = "Banner";
    TCommonFile newCommon = common;
    newCommon.updated_at = 1;
    EXPECT_EQ(Left(Util::ServerImagePath(), {"Banner/x"}, common, newCommon), QStringList("Banner/x"));
    newCommon.filesrc = "new";
    // Without a list of waiting packages for this table, the old files go as soon as `filesrc`
    // changes.
    EXPECT_EQ(Left(Util::ServerImagePath(), {"Banner/x"}, common, newCommon), QStringList());

    // The pages keep the picture of a material in the folder of its product.
    TProductMaterial material;
    material.id = "4";
    material.prod_id = 9;
    material.material_url = "Public/old/m.jpg";
    TProductMaterial newMaterial = material;
    newMaterial.updated_at = 1;
    newMaterial.material_url = "Public/new/m.jpg";
    // `prod_id` 9 names the folder and the last part of the old address names the file, so only
    // 9/Cache/m.jpg goes. The folder 4, named like the material's own id, is not touched.
    EXPECT_EQ(Left(Util::ProductPath(), {"9/Cache/m.jpg", "9/Cache/n.jpg", "9/m.jpg", "4/Cache/m.jpg"}, material,
                   newMaterial),
              (QStringList{"9/Cache/n.jpg", "9/m.jpg", "4/Cache/m.jpg"}));
}

TEST_F(RowsTest, AnIdThatIsNoFileNameTouchesNoFile) {
    const QStringList files{
        Util::ScenePath() + "other/room.m", Util::ScenePath() + "room.m",       Util::ProductPath() + "other/a.jpg",
        Util::GetPavePath("other") + "/p",  Util::ARPath() + "other/a",         Util::EnterprisePath() + "other/a",
        Util::SupplierPath() + "other/a",   Util::SceneSavedPath() + "other/a", Util::ServerImagePath() + "other/a"};
    for (const QString& file : files) Put(file);
    // Takes the row by value and calls Delete on it without storing it. The tag is set too where a
    // type has one, because it can name the folder instead of the id.
    const auto remove = [](auto row, const QString& id) {
        row.id = id;
        if constexpr (requires { row.tag; }) row.tag = id;
        row.Delete();
    };
    // Joined to a folder, "" and "." name the folder of all rows, ".." names its parent, and
    // "other/../.." climbs out by way of an existing folder. A removal with such an id would take
    // the files of other rows.
    for (const char* id : {"", ".", "..", "../Scene", "other/../..", "/"}) {
        remove(TScene(), id), remove(TProduct(), id), remove(TPave(), id), remove(TArTemplate(), id),
            remove(TEnterprise(), id);
        remove(TProductSupplier(), id), remove(TSceneSavedCase(), id), remove(TCommonFile(), id);
        for (const QString& file : files) EXPECT_TRUE(QFile::exists(file)) << id << " removed " << file.toStdString();
    }
}

TEST_F(RowsTest, ADeletedSceneKeepsItsThumbnail) {
    TScene scene;
    scene.id = "1";
    scene.thumb = "http://files/t.jpg";
    scene._is_down = 1;
    Sql().InsertOrReplace(scene);
    scene.ToTop();
    EXPECT_GT(scene._top_time, 0);
    for (const char* file : {"1/t.jpg", "1/room.m", "1/point/p"}) Put(Util::ScenePath() + file);
    scene.Delete();
    // Of the scene's files only room.m goes. t.jpg stays because `thumb` names it by the last part
    // of its address, and the folder `point` stays as well.
    EXPECT_EQ(QDir(Util::ScenePath() + "1").entryList(QDir::AllEntries | QDir::NoDotAndDotDot),
              (QStringList{"point", "t.jpg"}));
    // Delete keeps the row of a scene and clears its marks, so it can still be read here.
    const auto stored = Sql().GetHouseSceneById("1");
    EXPECT_EQ(stored->_is_down + stored->_top_time, 0);
}

TEST_F(RowsTest, ScenesStopBeingNew) {
    const int now = int(QDateTime::currentSecsSinceEpoch()), day = 86400;
    struct Case {
        // `isNew` is the value expected in the column `_is_new`, which reads the other way round:
        // 0 stands for a new scene, as the comparison with IsNew shows.
        int down, downDays, createdDays, isNew;
    };
    // A downloaded scene counts from its download, another from its creation. 8 days after the
    // download it is no longer new, after 6 it is, although it was made 200 days ago. Without a
    // download, 91 days are too many and 89 are not.
    for (const Case& c : {Case{1, 8, 0, 1}, Case{1, 6, 200, 0}, Case{0, 0, 91, 1}, Case{0, 0, 89, 0}}) {
        const auto scene = std::make_shared<TScene>();
        scene->id = "1";
        scene->_is_down = c.down;
        scene->_down_time = now - c.downDays * day;
        scene->created_at = now - c.createdDays * day;
        Sql().InsertOrReplace(*scene);
        EXPECT_EQ(scene->IsNew(), c.isNew == 0) << c.downDays << ' ' << c.createdDays;
        // IsNew judges the object by its times; CalculationNew writes the same judgement into the
        // stored rows, so the row must be stored before.
        EXPECT_TRUE(Get(TScene::CalculationNew()));
        EXPECT_EQ(Sql().GetHouseSceneById("1")->_is_new, c.isNew);
    }
}

TEST_F(RowsTest, SavedDesignsInListsChangeTheDesign) {
    TSceneSavedCase design;
    design.id = "d";
    Sql().InsertOrReplace(design);
    TScene scene;
    scene.id = "7";
    SceneSaved listed(scene);
    EXPECT_EQ(listed._scene_id, "7");
    // With the id of the stored design, the entry of the list writes its changes through to that
    // row. Its own `_scene_id` still names the scene it was made from.
    listed.id = "d";
    // Both kinds of quotation marks must reach the table unchanged, which fails if the name is
    // pasted into the statement.
    listed.Rename("it's \"mine\"");
    listed.ToTop();
    EXPECT_EQ(Sql().GetSavedCaseById("d")->name, "it's \"mine\"");
    EXPECT_EQ(Sql().GetSavedCaseById("d")->_top_time, listed._top_time);

    // A change that cannot be stored is not made.
    const int pinned = listed._top_time = 5;
    // The trigger makes every update of this table fail but not a deletion, so Delete still works
    // below.
    Sql().Execute("create trigger no before update on TSceneSavedCase begin select raise(fail, 'full'); end");
    listed.Rename("other");
    listed.ToTop();
    EXPECT_EQ(listed.name, "it's \"mine\"");
    EXPECT_EQ(listed._top_time, pinned);
    listed.Delete();
    EXPECT_FALSE(Sql().GetSavedCaseById("d"));
}

TEST_F(RowsTest, FoldersOfKilledSavesGo) {
    TSceneSavedCase design;
    design.id = "d";
    Sql().InsertOrReplace(design);
    const QString folder = Util::SceneSavedPath();
    const auto remove = [] {
        const auto removing = RemoveLeftDesigns();
        EXPECT_TRUE(testing_ui::Until([&] { return removing.Done(); }));
    };
    // `d` has a row in the table and `killed` has none, which is the only difference that may
    // decide.
    Put(folder + "d/_pic.jpg");
    Put(folder + "killed/_f.jpg");
    // Nothing is removed while another database file may know the design, or damage may hide its row.
    for (const char* doubt : {".aside1", ".damaged"}) {
        Put(Database() + doubt);
        remove();
        EXPECT_TRUE(QFile::exists(folder + "killed/_f.jpg")) << doubt;
        // Each file is taken away again, so that the next round has one doubt only and the last
        // call has none.
        QFile::remove(Database() + doubt);
    }
    remove();
    EXPECT_EQ(QDir(folder).entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList("d"));
    EXPECT_TRUE(QFile::exists(folder + "d/_pic.jpg"));
}

// Designs of houses share the copies of their stones. New files stay, because the files of a design are written before
// its row.
TEST_F(RowsTest, FilesOfDeletedHousesGo) {
    const QString stones = Util::SavePaiBanAndWaterJetProductsPath(),
                  pictures = Util::GetDirectory("SaveHousePic", "Texture");
    THouseDesign house;
    house.id = "h";
    house.images = "h.jpg";
    // The address in `texUrl` is what ties the folder `used` to the house; `images` does the same
    // for the picture h.jpg.
    house.info = QStringLiteral("{\"info\":{\"list\":[{\"texUrl\":\"%1used/stone.jpg\"}]}}").arg(stones);
    Sql().InsertOrReplace(house);
    for (const QString& file : {stones + "used/stone.jpg", stones + "left/stone.jpg", stones + "new/stone.jpg",
                                pictures + "h.jpg", pictures + "left.jpg", pictures + "new.jpg"}) {
        Put(file);
        if (file.contains("/new")) continue;
        // Writing the file has just renewed the time of its folder, so both are set back by two
        // hours. The shared folder of the pictures keeps its time.
        for (const QString& path : {file, QFileInfo(file).path()})
            if (path + '/' != pictures)
                std::filesystem::last_write_time(path.toStdString(),
                                                 std::filesystem::file_time_type::clock::now() - std::chrono::hours(2));
    }
    const auto removing = RemoveLeftDesigns();
    EXPECT_TRUE(testing_ui::Until([&] { return removing.Done(); }));
    // `used` and h.jpg are old but named by the house, so they stay. `left` and left.jpg are old
    // and named by nobody, so they go. `new` and new.jpg are named by nobody either, but too young
    // to go.
    EXPECT_EQ(QDir(stones).entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList({"new", "used"}));
    EXPECT_EQ(QDir(pictures).entryList(QDir::Files), QStringList({"h.jpg", "new.jpg"}));
}

// An account was deleted, and a colleague gets the same room while the room's folder is being removed.
TEST_F(RowsTest, ARoomThatComesWhileItGoesIsThere) {
    TScene room;
    room.id = "77";
    room._owner = "13800000000";
    Sql().InsertOrReplace(room);
    const engine::Task leaving = LeaveOwners(&Sql(), {room.id}, room._owner);
    // The row is gone as soon as the call returns, while the rest of the work still runs. The next
    // insert therefore falls between the two.
    EXPECT_EQ(Count("TScene"), 0);
    room._owner = "13900000000";
    Sql().InsertOrReplace(room);
    EXPECT_TRUE(testing_ui::Until([&] { return !leaving.Running(); }));
    // The end of the task must not take away the row that came meanwhile, although it has the same
    // id: its owner is another.
    EXPECT_EQ(Count("TScene"), 1);
}
