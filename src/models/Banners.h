#pragma once
#include "engine/platform/Preference.h"
#include "net/Http.h"
#include "records/BanerData.h"
#include "util/FileUtil.h"
#include "util/Util.h"

namespace models {

using Banners = std::vector<records::CustBanerData>;

using BannerResponse = net::Reply<std::optional<Banners>>;

// Stores new banners in place of the last ones, and deletes the pictures of those that are gone.
template <class Banner>
void KeepBanners(const engine::Preference<std::vector<Banner>>& kept, const std::vector<Banner>& banners,
                 QString Banner::*picture) {
    for (const Banner& old : kept()) {
        const bool stays = std::any_of(banners.begin(), banners.end(),
                                       [&](const Banner& banner) { return banner.*picture == old.*picture; });
        const QString file = util::PathIn(util::Util::BannerPath(), util::Util::GetFileNamePrefix(old.*picture));
        if (!stays && !file.isEmpty()) util::FileUtil::DeleteFile(file);
    }
    kept = banners;
}

// Fetches the banners of a page and sends them with TSignal. Until they come, and without a network, the last ones
// stay.
//
//     class StoneNewAdCmd : public models::BannerCmd<NewBannerRequest, StoneNewAdSignal2UI> {
//         const engine::Preference<models::Banners>& Kept() const override { return _model->NewBannerList; }
//         engine::Inject<models::IStonePageModel> _model;
//     };
template <class TRequest, class TSignal>
class BannerCmd : public engine::TaskCommand {
    virtual const engine::Preference<Banners>& Kept() const = 0;
    engine::Task Run() override {
        if (!util::Util::NetAvailable()) co_return;
        const auto reply = co_await net::Ask<TRequest>();
        if (reply.status != 1 || !reply.data) co_return;
        KeepBanners(Kept(), *reply.data, &records::CustBanerData::imgurl);
        engine::Inject<TSignal>()->Dispatch(*reply.data);
    }
};

}  // namespace models
