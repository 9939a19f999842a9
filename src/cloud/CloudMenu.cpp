#include "cloud/CloudMenu.h"

#include <QSet>

using data::TCustomizeProduct, data::TDict;

namespace cloud {

std::vector<TDict> SetMenu(const std::vector<TCustomizeProduct>& products) {
    std::vector<TDict> menu{{kAll, kAll}};
    QSet<QString> known;
    for (const TCustomizeProduct& product : products) {
        if (known.contains(product.category)) continue;
        known << product.category;
        menu.emplace_back(product.category, product.category);
    }
    return menu;
}

int SetUpStatus(int status, const std::vector<TCustomizeProduct>& products, bool noUploads, bool noDownloads) {
    if (products.empty()) return Off;
    return !noUploads ? Busy : noDownloads ? status : Off;
}

int SetDownStatus(int status, const std::vector<TCustomizeProduct>& products, bool noUploads, bool noDownloads) {
    return SetUpStatus(status, products, noDownloads, noUploads);
}

}  // namespace cloud
