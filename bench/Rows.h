/*
 * Fills local tables with generated rows, so that benchmarks run on a database as large as a real
 * catalogue. Rows makes the rows in memory, Rooms completes them for scenes, and Products stores
 * 50,000 of them in one Database that later callers share. Database works through the SqlMgr
 * singleton and the persistentPath override, both global to the process, so a second Database
 * takes over from the first.
 */
#pragma once
#include <QTemporaryDir>

#include "data/SqlMgr.h"
#include "engine/platform/Device.h"

// A new folder with all tables in it.
struct Database {
    Database() {
        // The old manager goes before the path changes, so the next Instance() call starts in the
        // new folder.
        delete &data::SqlMgr::Instance();
        engine::Device::Override("persistentPath", folder.path());
        data::SqlMgr::Instance().CreateTables(data::SqlMgr::ServerTables());
    }
    // The body runs before the members are destroyed: the manager is gone when QTemporaryDir
    // removes its files.
    ~Database() { delete &data::SqlMgr::Instance(); }
    QTemporaryDir folder;
};

// Rows as a large catalogue has them.
template <class T>
std::vector<T> Rows(int count, int updated) {
    std::vector<T> rows{size_t(count)};
    for (int i = 0; i < count; ++i) {
        T& row = rows[size_t(i)];
        // Distinct ids out of order, as long as count is no multiple of the prime 7919: with
        // 50,000 rows, i = 1 gives 107919 and i = 7 gives 105433. LL keeps the product from
        // overflowing int beyond some 271,000 rows.
        row.id = QString::number(100000 + (i * 7919LL) % count);
        row.name = QStringLiteral("雅士白大理石 %1").arg(i);
        // Ten of 50,000 rows share each time, so sorting by it needs further keys.
        row.created_at = 1700000000 + i % 5000;
        row.updated_at = updated;
        if constexpr (requires { row.material_url; }) {
            row.prod_id = i / 2;
            row.material_url = QStringLiteral("Public/Source/Product/%1/board_%1.jpg").arg(i);
            row.thumb = row.scene_thumb = QStringLiteral("Public/Source/Product/%1/thumb.jpg").arg(i);
        }
        if constexpr (requires { row.enter_id; }) {
            row.enter_id = i % 10 ? "0" : "15";
            // Category and colour together repeat after 84 rows: 596 of 50,000 have 5 in both.
            row.category_id = QString::number(i % 14);
            row.color_id = QString::number(i % 12);
            row.sort = i % 1000;
            row.sn = QStringLiteral("SC-%1").arg(i);
            row.thumb = QStringLiteral("Public/Source/Product/%1/thumb.jpg").arg(i);
            row.img = QStringLiteral("Public/Source/Product/%1/board.jpg").arg(i);
            row.introduce = QStringLiteral("产地意大利，适合客厅地面与背景墙，底色洁白，纹理细腻。");
            row.download_zip = QStringLiteral("download/product/%1.zip").arg(i);
            row.width = 2400;
            row.height = 1200;
        }
    }
    return rows;
}

// Rooms of the library.
inline std::vector<data::TScene> Rooms(int count) {
    auto rooms = Rows<data::TScene>(count, 1);
    int i = 0;
    for (data::TScene& room : rooms) {
        // Counts up before the other fields use i, so the first room is S1 with style 1.
        room.sn = QStringLiteral("S%1").arg(++i);
        room.is_public = room.belong_id = 1;
        room.style_id = QString::number(i % 5);
        room.function_id = QStringLiteral(",%1,%2,").arg(i % 12).arg(i % 7);
        room.prod_label = QStringLiteral("鱼肚白,黑金花");
    }
    return rooms;
}

// A database with 50,000 stones.
inline Database& Products() {
    static Database* database = [] {
        auto made = new Database;
        data::Transaction all(data::SqlMgr::Instance().Connection());
        for (const data::TProduct& row : Rows<data::TProduct>(50000, 1)) data::SqlMgr::Instance().InsertTable(row);
        all.Commit();
        return made;
    }();
    // Set at each call, because a Database made in between has moved the path to its own folder.
    engine::Device::Override("persistentPath", database->folder.path());
    return *database;
}
