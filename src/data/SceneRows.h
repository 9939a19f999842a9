#pragma once
#include "data/SqliMode.h"
#include "engine/core/Task.h"

// Scenes and AR templates.
namespace data {

struct TScene : SqliMode {
    enum Type { Panorama = 1, SingleView = 2, Model = 3 };

    QString sn, thumb;
    int belong_id = 0;  // 1 scene library, 2 the user's own, 3 guide
    QString style_id, function_id;
    int type_id = 0;  // a value of Type
    QString rotation, package_ios, package_android, package_windows, package_cad, prod_label;
    int is_recommend = 0;
    QString package_preview;
    int downloads = 0, views = 0, layout = 0;
    int _is_collect = 0;
    bool _is_see = false;
    int _is_new = 0;  // 0: new, as long as IsNew() agrees
    int _is_down = 0, _down_time = 0, _top_time = 0;
    int sort = 0;
    QString _owner;
    int fov = 0, rotation_y = 0, rotation_x = 0;
    std::optional<int> company_id;
    int xwidth = 0, xheight = 0, paving_style = 0;
    QString price;
    int yb_paving_style = 0, furniture_shape = 0, is_public = 0;
    QString spec_info, retail_price, constr_comps;

    int _usePage = 0;  // the page that lists the scene; not stored

    void Delete() override;  // keeps the thumbnail
    void ToTop() override;
    void Update() override;
    QString PackageUrl() const;          // address of the package for this platform
    static const char* PackageColumn();  // the column that has it

    bool HasFunction(int id) const { return function_id.split(u',').contains(QString::number(id)); }
    static constexpr int kFurniture = 31;  // the function of show rooms for furniture; they have pages of their own
    bool IsFurniture() const { return HasFunction(kFurniture); }
    // Whether the user looks around from the middle of the room.
    bool LooksAround() const { return type_id == Panorama || (type_id == SingleView && !rotation.isEmpty()); }

    // Scenes stop being new 7 days after their download, or 90 days after they came out.
    bool IsNew() const;
    static engine::Async<bool> CalculationNew();  // marks those that are no longer new, on a worker thread
};
BOOST_DESCRIBE_STRUCT(TScene, (SqliMode),
                      (sn, thumb, belong_id, style_id, function_id, type_id, rotation, package_ios, package_android,
                       package_windows, package_cad, prod_label, is_recommend, package_preview, downloads, views,
                       layout, _is_collect, _is_see, _is_new, _is_down, _down_time, _top_time, sort, _owner, fov,
                       rotation_y, rotation_x, company_id, xwidth, xheight, paving_style, price, yb_paving_style,
                       furniture_shape, is_public, spec_info, retail_price, constr_comps))

// A saved design in a list of scenes.
struct SceneSaved : TScene {
    QString _scene_id;  // the scene of which it was made
    SceneSaved() = default;
    explicit SceneSaved(const TScene& scene);
    void Delete() override;
    void ToTop() override;
    void Rename(const QString& name) override;
};
BOOST_DESCRIBE_STRUCT(SceneSaved, (TScene), (_scene_id))

struct TSceneFunction : SqliMode {
    int sort = 0, to_shortcuts = 0;
};
BOOST_DESCRIBE_STRUCT(TSceneFunction, (SqliMode), (sort, to_shortcuts))

struct TSceneStyle : SqliMode {
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(TSceneStyle, (SqliMode), (sort))

struct TSceneEnterprise : SqliMode {
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(TSceneEnterprise, (SqliMode), (sort))

struct TSceneWall : SqliMode {
    int xwidth = 0, xheight = 0;
};
BOOST_DESCRIBE_STRUCT(TSceneWall, (SqliMode), (xwidth, xheight))

// The boards that a scene comes with; sizes in mm.
struct TSceneBasePicture : SqliMode {
    int scene_id = 0;
    QString pic;
    int prod_id = 0, width = 0, height = 0;
};
BOOST_DESCRIBE_STRUCT(TSceneBasePicture, (SqliMode), (scene_id, pic, prod_id, width, height))

struct TSceneFurniture : SqliMode {
    int sort = 0;
    QString belongs;
};
BOOST_DESCRIBE_STRUCT(TSceneFurniture, (SqliMode), (sort, belongs))

struct TScenePavingStype : SqliMode {};
BOOST_DESCRIBE_STRUCT(TScenePavingStype, (SqliMode), ())

struct TBackgroundWall : SqliMode {
    QString scene_id, create_time, update_time, delete_time, src, is_display, is_down;
};
BOOST_DESCRIBE_STRUCT(TBackgroundWall, (SqliMode),
                      (scene_id, create_time, update_time, delete_time, src, is_display, is_down))

struct TArTemplate : SqliMode {
    QString sn;
    int overlay = 0;
    QString reflect, mask, thumb, file_zip;
    int space_id = 0, style_id = 0, sort = 0, downs = 0, views = 0;
    QString download_zip;
    int _is_down = 0;
    void Delete() override;
    void Update() override;
};
BOOST_DESCRIBE_STRUCT(TArTemplate, (SqliMode),
                      (sn, overlay, reflect, mask, thumb, file_zip, space_id, style_id, sort, downs, views,
                       download_zip, _is_down))

struct TArFunction : SqliMode {
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(TArFunction, (SqliMode), (sort))

struct TArStyle : SqliMode {
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(TArStyle, (SqliMode), (sort))

}  // namespace data
