#include "data/ProductRows.h"

#include "data/NewPackages.h"
#include "data/SqlMgr.h"
#include "util/FileUtil.h"
#include "util/Util.h"

namespace data {

using util::FileUtil;
using util::PathIn;
using util::Util;

namespace {

// Deletes a picture from the cache of its product. The pages store it there by the file name in its address: otherwise
// they would not show a new picture of the same name.
void DeleteCached(const QString& product, const QString& url) {
    FileUtil::DeleteFile(PathIn(Util::ProductPath(), product, Util::Cache, Util::GetFileNamePrefix(url)));
}

// Deletes the small versions of a picture: "a.jpg" has "a_thumb_1.jpg" to "a_thumb_3.jpg".
void DeleteThumbs(const QString& id, const QString& url) {
    const QString name = Util::GetFileNamePrefix(url);
    const qsizetype dot = name.lastIndexOf(u'.');
    if (dot < 0) return;
    for (int i = 1; i <= 3; ++i) {
        FileUtil::DeleteFile(
            PathIn(Util::ProductPath(), id, QString(name).insert(dot, QStringLiteral("_thumb_%1").arg(i))));
    }
}

}  // namespace

void TProduct::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    if (!stored) return;
    // Designs show the old package until the new one has been downloaded.
    if (stored->_is_down && stored->material_zip != material_zip) NoteNewPackage(PackageKind::Stone, id);
    const auto remove = [this](const QString& url) {
        FileUtil::DeleteFile(PathIn(Util::ProductPath(), id, Util::GetFileNamePrefix(url)));
        DeleteCached(id, url);
    };
    if (stored->is_special == 0 || stored->special_img != special_img) remove(stored->special_img);
    if (stored->thumb != thumb) remove(stored->thumb);
    if (stored->img != img || stored->img_type != img_type) DeleteThumbs(id, stored->img);
}

void TProduct::Delete() {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::ProductPath(), id));
}

void TProductMaterial::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    if (stored && stored->material_url != material_url)
        DeleteCached(QString::number(stored->prod_id), stored->material_url);
}

void TProductMaterial::Delete() {
    const auto stored = SqlMgr::Instance().Find<TProductMaterial>(id);
    if (!stored || stored->material_url.isEmpty()) return;
    qInfo().noquote() << "delete material" << id << stored->material_url;
    DeleteCached(QString::number(stored->prod_id), stored->material_url);
}

void TProductBaseInfo::Delete() {
    DeleteCached(prod_id, img);
}
void TProductCase::Delete() {
    DeleteCached(QString::number(prod_id), case_url);
}
void TProductDesign::Delete() {
    DeleteCached(prod_id, design_photo);
}
void TProductQuality::Delete() {
    DeleteCached(prod_id, quality_photo);
}

void TProductSupplier::Delete() {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::SupplierPath(), id));
}
void TProductSupplier::Update() {
    if (SqlMgr::Instance().FindChanged(*this)) Delete();
}

void TProductSupplierRelate::Delete() {
    if (const auto stored = SqlMgr::Instance().Find<TProductSupplierRelate>(id))
        DeleteCached(stored->prod_id, stored->prod_pic);
}
void TProductSupplierRelate::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    if (stored && stored->prod_pic != prod_pic) DeleteCached(stored->prod_id, stored->prod_pic);
}

}  // namespace data
