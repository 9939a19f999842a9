#include "tools/ProcessCase.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "scene/core/Products.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using data::SqlMgr;
using records::PaveWaveTextures, records::SceneProduct;
using util::Util;

namespace tools {

namespace {

SceneProduct Find(const QString& id) {
    if (id.isEmpty()) return {};
    if (const auto row = SqlMgr::Instance().GetProductById(id)) return scene::ProductOf(*row);
    if (const auto row = SqlMgr::Instance().GetCustomizeProductById(id)) return scene::ProductOf(*row);
    return {};
}

}  // namespace

ProcessCase::ProcessCase(const data::TPaveCase& row) {
    const auto ids = engine::ParseJson<QMap<QString, QString>>(row.rel_products).value_or(QMap<QString, QString>());
    for (auto it = ids.begin(); it != ids.end(); ++it) _productDict[it.key()] = Find(*it);
}

void ProcessCase::RefreshProduct(int index, const SceneProduct& product) {
    if (const auto block = _productDict.find(Key(index)); block != _productDict.end()) *block = product;
}

QString ProcessCase::ProductToJson() const {
    QMap<QString, QString> ids;
    for (auto it = _productDict.begin(); it != _productDict.end(); ++it) {
        if (!it->_id.isEmpty()) ids[it.key()] = it->_id;
    }
    return engine::WriteJson(ids);
}

QString ProcessCase::ProductsNameToString() const {
    QStringList names;
    for (const SceneProduct& product : _productDict) {
        if (!product._id.isEmpty()) names << product._name;
    }
    return names.join(u',');
}

engine::Async<PaveWaveTextures> ReadWaveGuideTextures(const data::TPaveCase& row, const QString& productId) {
    const QString scheme = Util::GetWaveGuidePath(QString::number(row.rel_id));
    const QString own = productId.isEmpty() ? QString() : util::PathIn(Util::CustomizeProductPath(), productId);
    return engine::OnWorker([=] {
        const auto read = [](const QString& folder, const QString& url) {
            const QString file = util::PathIn(folder, Util::GetFileNamePrefix(url));
            return file.isEmpty() ? nullptr : util::FileUtil::ReadTexutre(file);
        };
        const QString strip = QStringLiteral("B.jpg"), corner = QStringLiteral("Z.jpg");
        PaveWaveTextures textures;
        textures._bTemplateTexure = read(scheme, strip);
        textures._zTemplateTexture = read(scheme, corner);
        textures._bTexture = own.isEmpty() ? read(scheme, row.b_img) : read(own, strip);
        textures._zTextrue = own.isEmpty() ? read(scheme, row.z_img) : read(own, corner);
        return textures;
    });
}

}  // namespace tools
