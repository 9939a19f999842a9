/*
 * Replaces the stored banners and deletes the pictures that no new banner uses, comparing them by
 * address.
 */
#include "models/Banners.h"

#include "util/FileUtil.h"

namespace models {

void KeepBanners(const engine::Preference<Banners>& kept, const Banners& banners) {
    for (const records::CustBanerData& old : kept()) {
        const bool stays = std::any_of(banners.begin(), banners.end(),
                                       [&](const records::CustBanerData& banner) { return banner.imgurl == old.imgurl; });
        const QString file = util::PathIn(util::Util::BannerPath(), util::Util::GetFileNamePrefix(old.imgurl));
        if (!stays && !file.isEmpty()) util::FileUtil::DeleteFile(file);
    }
    // Stored last, because the loop above needs the old list to find the files to delete.
    kept = banners;
}

}  // namespace models
