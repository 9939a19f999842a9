#pragma once
#include "data/UserRows.h"
#include "engine/core/Inject.h"
#include "engine/platform/Preference.h"
#include "records/BanerData.h"
#include "records/Pages.h"

namespace models {

struct RecommendDataList {
    std::vector<data::TRecommend> list;
};
BOOST_DESCRIBE_STRUCT(RecommendDataList, (), (list))

// Data of the home page: its recommendations and banners, and the rows that are new to the user.
//
//     engine::Inject<models::IHomePageModel> _home;
//     mark->setVisible(_home->GetNewList(ENewPage::SceneAll).contains(scene.id));
class IHomePageModel : public engine::SelfBound {
 public:
    // Ids of the rows that are new on a page. They stay new, also after a restart, until the page is cleared.
    QStringList GetNewList(records::ENewPage page) const { return _new.value(page); }
    void ClearNewList(records::ENewPage page);
    void InitNewList(records::ENewPage page, const QString& ids);  // adds "1,2,3"
    void InitAllNewDict();  // at the start: adds all rows that came since the last one

    // The recommendations and banners that the server sent last.
    const engine::Preference<RecommendDataList> RecommendList{"RecommendList"};
    const engine::Preference<std::vector<records::BanerData>> BannerList{"BannerList"};

 private:
    QMap<records::ENewPage, QStringList> _new;
};

}  // namespace models
