#include "sample/Files.h"
#include "sample/World.h"

namespace sample {

void AddBrands(World& world) {
    static const QMap<QString, QStringList> people{{"21", {"砚霁石业", "陈经理", "0595-8600-0021", "福建"}},
                                                   {"12", {"鹿渚岩板", "梁经理", "0757-8600-0012", "广东"}},
                                                   {"13", {"椿屿石艺", "杨老师", "0872-8600-0013", "云南"}},
                                                   {"14", {"叠山石作", "罗经理", "0851-8600-0014", "贵州"}},
                                                   {"15", {"浅溪石材", "黎经理", "0766-8600-0015", "广东"}},
                                                   {"16", {"朴岩工坊", "孙师傅", "0535-8600-0016", "山东"}}};
    int photo = 1;
    for (const Brand& brand : world.art.brands) {
        const QString folder = "brand/" + brand.id + "/", site = "https://brand" + brand.id + ".example/";
        const auto copy = [&](const QString& from) {
            const QString path = folder + from.section('/', -1);
            world.Copy(path, "catalogue/" + from);
            return path;
        };
        const QStringList person = people.value(brand.id);
        const QString logo = copy(brand.logo);
        world.File(folder + "site.png", [site] { return QrCode(site); });
        world.Row("enter_prod_enter_info", brand.id, brand.name,
                  {{"case_pic", copy(brand.case_)},
                   {"logo", logo},
                   {"assist_logo", logo},
                   {"address", brand.address},
                   {"contact", person.value(1)},
                   {"contact_info", person.value(2)},
                   {"website", site},
                   {"introduce", brand.text},
                   {"wechat_qr", folder + "site.png"},
                   {"is_quality", int(brand.quality)},
                   {"url", site},
                   {"urlqr", folder + "site.png"},
                   {"area", person.value(3)},
                   {"is_encrypted", int(brand.locked)}});

        for (const QString& file : brand.photos) {
            const QString path = copy(file);
            world.Row("enter_prod_enter_pro_photo", QString::number(photo++), brand.name,
                      {{"enter_id", brand.id.toInt()}, {"pro_photo", path}});
        }

        QStringList categories;
        for (const QString& id : brand.stones) {
            const Stone* stone = world.art.FindStone(id);
            if (!stone) continue;
            world.Row("third_product_case", brand.id + id, brand.name,
                      {{"prod_id", id.toInt()}, {"case_url", folder + brand.case_.section('/', -1)}});
            world.Row("third_product_quality_photo", brand.id + id, brand.name,
                      {{"prod_id", id}, {"quality_photo", folder + brand.photos.front().section('/', -1)}});
            if (categories.contains(stone->category_id)) continue;
            categories.append(stone->category_id);
            world.Row("enter_prod_enter_prod_diy_category",
                      QString::number(brand.id.toInt() * 100 + stone->category_id.toInt()), stone->category,
                      {{"enter_id", brand.id.toInt()}, {"category_id", stone->category_id}});
        }
    }
}

}  // namespace sample
