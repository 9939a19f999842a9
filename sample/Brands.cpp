/*
 * Turns the brands of the sample art into files and table rows of a World. For each brand the
 * pictures are copied first, and the rows then name them by their new paths. The rows for its
 * stones come last and reuse pictures that were copied before.
 */
#include "sample/Files.h"
#include "sample/World.h"

namespace sample {

void AddBrands(World& world) {
    // Counts on across all brands, so each photo row gets an id of its own.
    int photo = 1;
    for (const Brand& brand : world.art.brands) {
        const QString folder = "brand/" + brand.id + "/", site = "https://brand" + brand.id + ".example/";
        // Keeps only the last part of the path: for brand 7, "brands/a/logo.jpg" becomes
        // "brand/7/logo.jpg". Files of one brand therefore need different names.
        const auto copy = [&](const QString& from) {
            const QString path = folder + from.section('/', -1);
            world.Copy(path, "catalogue/" + from);
            return path;
        };
        const QString logo = copy(brand.logo);
        world.File(folder + "site.png", [site] { return QrCode(site); });
        world.Row("enter_prod_enter_info", brand.id, brand.name,
                  {{"case_pic", copy(brand.case_)},
                   {"logo", logo},
                   {"assist_logo", logo},
                   {"address", brand.address},
                   {"contact", brand.contact},
                   {"contact_info", brand.phone},
                   {"website", site},
                   {"introduce", brand.text},
                   {"wechat_qr", folder + "site.png"},
                   {"is_quality", int(brand.quality)},
                   {"url", site},
                   {"urlqr", folder + "site.png"},
                   {"area", brand.area},
                   {"is_encrypted", int(brand.locked)}});

        // Starts from all fields of the shop and adds what it shares with its brand.
        QJsonObject shop = engine::ToJson(brand.shop).toObject();
        shop["url"] = site;
        shop["urlqr"] = folder + "site.png";
        shop["logo"] = logo;
        world.Row("third_product_supplier", brand.shop.id, brand.shop.name, shop);

        for (const QString& file : brand.photos) {
            const QString path = copy(file);
            world.Row("enter_prod_enter_pro_photo", QString::number(photo++), brand.name,
                      {{"enter_id", brand.id.toInt()}, {"pro_photo", path}});
        }

        QStringList categories;
        for (const QString& id : brand.stones) {
            const Stone* stone = world.art.FindStone(id);
            if (!stone) continue;
            // The id joins both texts: brand 7 and stone 5201 give "75201". The picture was copied
            // with the brand's own row, so only its path is built again.
            world.Row("third_product_case", brand.id + id, brand.name,
                      {{"prod_id", id.toInt()}, {"case_url", folder + brand.case_.section('/', -1)}});
            // Takes the first photo, so a brand with stones must have at least one.
            world.Row("third_product_quality_photo", brand.id + id, brand.name,
                      {{"prod_id", id}, {"quality_photo", folder + brand.photos.front().section('/', -1)}});
            // A category is written once for a brand, however many of its stones are in it. This
            // skips the rest of the turn, so rows needed for each stone belong above it.
            if (categories.contains(stone->category_id)) continue;
            categories.append(stone->category_id);
            world.Row("enter_prod_enter_prod_diy_category",
                      QString::number(brand.id.toInt() * 100 + stone->category_id.toInt()), stone->category,
                      {{"enter_id", brand.id.toInt()}, {"category_id", stone->category_id}});
        }
    }
}

}  // namespace sample
