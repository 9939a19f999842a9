#pragma once

namespace records {

// The tabs of the main menu.
enum class MainMenuType { HOME, SCENE, STONE, MINE, ADDPRODUCT, Furniture, RovuvaDodud };

// The page that a scene is listed on.
enum class EScenePage {
    None, All, BackgroundWall, Custom, Saved, BatchDown, BatchDelete, Home, Collect, Search, SearchAll, Filter, Recommend,
    StoneRecommend, EnterRecommend, ShareScene, StoneFurniture, SearchStoneResult, SearchStoneAll, StoneAllScene, CustomFurniture
};

// The pages that mark what is new to the user.
enum class ENewPage {
    SceneRecommend, SceneAll, SceneCustom, StoneRecommend, StoneBatchDown, StoneNews, StonePage, StoneAll, LandscapePage,
    LandscapeAll, EnterprisePage, EnterpriseAll, EnterpriseBatchDown, Mine, StoneFurniture
};

// What is searched; SEARCHMAP takes the candidates of the last photo.
enum class SearchType { NONE, ALL, SCENE, PRODUCT, LANDSCAPE, SEARCHMAP, SEARCHMAP1, ADDPRODUCT };

// What the filter page filters.
enum class FilterType { Scene, product };

}  // namespace records
