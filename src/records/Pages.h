#pragma once
#include <QStringList>

namespace records {

// The tabs of the main menu.
enum class MainMenuType { HOME, SCENE, STONE, MINE, ADDPRODUCT, Furniture, RovuvaDodud };

// The page that a scene is listed on.
enum class EScenePage {
    None,
    All,
    BackgroundWall,
    Custom,
    Saved,
    BatchDown,
    BatchDelete,
    Home,
    Collect,
    Search,
    SearchAll,
    Filter,
    Recommend,
    StoneRecommend,
    EnterRecommend,
    ShareScene,
    StoneFurniture,
    SearchStoneResult,
    SearchStoneAll,
    StoneAllScene,
    CustomFurniture
};

// The pages that mark what is new to the user.
enum class ENewPage {
    SceneRecommend,
    SceneAll,
    SceneCustom,
    StoneRecommend,
    StoneBatchDown,
    StoneNews,
    StonePage,
    StoneAll,
    LandscapePage,
    LandscapeAll,
    EnterprisePage,
    EnterpriseAll,
    EnterpriseBatchDown,
    Mine,
    StoneFurniture
};

// The things that can be searched; SEARCHMAP takes the candidates of the last photo.
enum class SearchType { NONE, ALL, SCENE, PRODUCT, LANDSCAPE, SEARCHMAP, SEARCHMAP1, ADDPRODUCT };

// The things that the filter page can filter.
enum class FilterType { Scene, product };

// A group of options on the filter page, and the ids chosen in it; "0" stands for all.
enum class FilterItemType {
    CASE_STYLE,
    CASE_TYPE,
    CASE_FUNCTIONTYPE,
    PRODUCT_COLOR = 10,
    PRODUCT_CATEGORY,
    CASE_ENTERPRISE,
    AI_TYPE = 14,
    AI_STYLE
};
struct FilterPara {
    FilterItemType type = FilterItemType::CASE_STYLE;
    QStringList idList;
};

}  // namespace records
