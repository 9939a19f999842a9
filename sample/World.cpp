#include "sample/World.h"

#include <QDir>
#include <QFile>
#include <QSaveFile>
#include <QThreadPool>
#include <atomic>

namespace sample {

World::World(Art art, const QString& folder, const Options& options) : art(std::move(art)), _options(options) {
    AddLookups(*this, folder);
    AddScenes(*this);
    AddProducts(*this);
    AddBrands(*this);
    AddSchemes(*this);
    _replies = ReadReplies(*this, folder);
}

void World::Row(const QString& table, const QString& id, const QString& name, QJsonObject columns, int age) {
    const bool isNew = age < 0 && _options.today > kSeedTime;
    const qint64 created =
        isNew ? std::max(kSeedTime + 1, _options.today + age * kDay) : kSeedTime - std::abs(age) * kDay;
    columns["id"] = id;
    columns["name"] = name;
    columns["status"] = 1;
    columns["baseresource"] = 0;
    columns["created_at"] = created;
    columns["updated_at"] = created;
    columns["deleted_at"] = 0;
    _rows[table].append(columns);
}

void World::File(const QString& path, std::function<QByteArray()> make) {
    _files[path] = std::move(make);
}

void World::Copy(const QString& path, const QString& artFile) {
    File(path, [from = art.folder + artFile] {
        QFile file(from);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    });
}

QJsonObject World::Rows(bool builtIn) const {
    QJsonObject payload;
    qint64 last = 0;
    for (const auto& [table, rows] : _rows) {
        QJsonArray chosen;
        for (const QJsonValue& row : rows) {
            const qint64 updated = row["updated_at"].toInteger();
            if (builtIn && updated > kSeedTime) continue;
            last = std::max(last, updated);
            chosen.append(row);
        }
        payload[table] = chosen;
    }
    payload["lastUpdateTime"] = QString::number(builtIn ? kSeedTime : last);
    return payload;
}

bool World::WriteFiles(const QString& folder) const {
    std::atomic<bool> good = true;
    QThreadPool pool;
    for (const auto& [path, make] : _files) {
        const QString target = folder + u'/' + path;
        QDir().mkpath(QFileInfo(target).path());
        pool.start([&good, target, &make = make] {
            const QByteArray bytes = make();
            QSaveFile file(target);
            if (bytes.isEmpty() || !file.open(QIODevice::WriteOnly) || file.write(bytes) != bytes.size() ||
                !file.commit()) {
                qWarning("%s could not be made", qPrintable(target));
                good = false;
            }
        });
    }
    pool.waitForDone();
    return good;
}

QJsonObject ReadObject(const QString& path) {
    QFile file(path);
    QJsonParseError error;
    const QJsonObject object =
        file.open(QIODevice::ReadOnly) ? QJsonDocument::fromJson(file.readAll(), &error).object() : QJsonObject();
    if (object.isEmpty()) qWarning("%s cannot be read", qPrintable(path));
    return object;
}

void AddLookups(World& world, const QString& folder) {
    const QJsonObject tables = ReadObject(folder + "/rows.json");
    for (auto table = tables.begin(); table != tables.end(); ++table) {
        for (const QJsonValue& row : table.value().toArray())
            world.Row(table.key(), row["id"].toString(), row["name"].toString(), row.toObject());
    }
}

QJsonObject Versions() {
    return {{"versions", QJsonArray{QJsonObject{{"versionNumber", "1.0.0"},
                                                {"createTableList", QJsonArray{"third_scene",
                                                                               "third_scene_function",
                                                                               "third_scene_style",
                                                                               "third_scene_base_picture",
                                                                               "third_scene_company",
                                                                               "scene_spec",
                                                                               "scene_furniture_shape",
                                                                               "scene_yb_paving_style",
                                                                               "background_wall",
                                                                               "third_ar_template",
                                                                               "third_ar_space_type",
                                                                               "third_ar_style_type",
                                                                               "third_pave",
                                                                               "third_pave_style",
                                                                               "third_pave_lump_product",
                                                                               "third_pave_case",
                                                                               "third_waveguide_line",
                                                                               "third_waveguide_lump_product",
                                                                               "schemepaves",
                                                                               "schemepavesoverlay",
                                                                               "sort_property",
                                                                               "dict",
                                                                               "dicttype",
                                                                               "third_default_customized_category",
                                                                               "third_landscape_categroy",
                                                                               "enter_prod_enter_info",
                                                                               "enter_prod_enter_prod_diy_category",
                                                                               "enter_prod_enter_pro_photo",
                                                                               "third_product",
                                                                               "third_product_case",
                                                                               "third_product_category",
                                                                               "third_product_color",
                                                                               "third_product_material",
                                                                               "third_product_supplier",
                                                                               "third_product_supplier_area",
                                                                               "third_product_supplier_rel",
                                                                               "third_product_similar",
                                                                               "third_product_apply_scene",
                                                                               "third_product_design_photo",
                                                                               "third_product_quality_photo",
                                                                               "third_product_base_info",
                                                                               "third_product_collect",
                                                                               "third_common_file",
                                                                               "suplier_product",
                                                                               "customer",
                                                                               "recommend",
                                                                               "ShareReBack",
                                                                               "third_scene_share_record",
                                                                               "third_notify_record",
                                                                               "scene_saved_case",
                                                                               "scene_share_case",
                                                                               "customize_product",
                                                                               "house_designs"}},
                                                {"executeSqlList", QJsonArray()}}}}};
}

}  // namespace sample
