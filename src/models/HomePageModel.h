#pragma once
#include <any>

#include "data/UserRows.h"
#include "engine/platform/Preference.h"
#include "records/BanerData.h"
#include "records/BigImageData.h"
#include "records/Pages.h"
#include "records/VideoData.h"

namespace models {

struct RecommendDataList { std::vector<data::TRecommend> list; };
BOOST_DESCRIBE_STRUCT(RecommendDataList, (), (list))

// The home shell: what the feed shows, which rows are new to the user, and what commands hand to the page that they open.
//
//     engine::Inject<models::IHomePageModel> _home;
//     mark->setVisible(_home->GetNewList(ENewPage::SceneAll).contains(scene.id));
class IHomePageModel {
 public:
    virtual ~IHomePageModel() = default;

    // Ids of the rows that are new on a page. They stay new, also after a restart, until the page is cleared.
    virtual QStringList GetNewList(records::ENewPage page) const = 0;
    virtual void ClearNewList(records::ENewPage page) = 0;
    virtual void InitNewList(records::ENewPage page, const QString& ids) = 0;  // adds "1,2,3"
    virtual void InitAllNewDict() = 0;  // at the start: adds all rows that came since the last one

    // As the server sent them last.
    const engine::Preference<RecommendDataList> RecommendList{"RecommendList"};
    const engine::Preference<std::vector<records::BanerData>> BannerList{"BannerList"};

    records::MainMenuType DefaultPage = records::MainMenuType::HOME;  // the tab with which the main menu opens
    records::BigImageData SelectImageData;
    records::VideoData SelectVideoData;
    std::any PreviewObject;  // a ScenePtr, or the TSceneShareCase that somebody shared
    int PreviewOrigin = 0;   // 1 a list of scenes, 2 a shared case
};

}  // namespace models
