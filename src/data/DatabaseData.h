#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "data/UserRows.h"

namespace data {

// The catalogue as it is transferred: the built-in one, and the changes that the server sends at every start. The lists
// are written to the database in this order.
struct DatabaseData {
    QString lastUpdateTime;  // the server's time stamp; the next request asks for changes since then
    std::vector<TScene> third_scene;
    std::vector<TSceneFunction> third_scene_function;
    std::vector<TSceneStyle> third_scene_style;
    std::vector<TSceneBasePicture> third_scene_base_picture;
    std::vector<TSceneEnterprise> third_scene_company;
    std::vector<TSceneWall> scene_spec;
    std::vector<TSceneFurniture> scene_furniture_shape;
    std::vector<TScenePavingStype> scene_yb_paving_style;
    std::vector<TPave> third_pave;
    std::vector<TPaveStyle> third_pave_style;
    std::vector<TPaveProduct> third_pave_lump_product;
    std::vector<TPaveCase> third_pave_case;
    std::vector<TWaveGuide> third_waveguide_line;
    std::vector<TWaveProduct> third_waveguide_lump_product;
    std::vector<TSchemepavesoverlay> schemepavesoverlay;
    std::vector<TSortProperty> sort_property;
    std::vector<TArTemplate> third_ar_template;
    std::vector<TArFunction> third_ar_space_type;
    std::vector<TArStyle> third_ar_style_type;
    std::vector<TBackgroundWall> background_wall;
    std::vector<TDict> Dict;
    std::vector<TDictType> Dicttype;
    std::vector<TCustomizeCategory> third_default_customized_category;
    std::vector<TLandscapeCategory> third_landscape_categroy;
    std::vector<TEnterprise> enter_prod_enter_info;
    std::vector<TEnterpriseCustCategory> enter_prod_enter_prod_diy_category;
    std::vector<TEnterprisePhoto> enter_prod_enter_pro_photo;
    std::vector<TProduct> third_product;
    std::vector<TProductCase> third_product_case;
    std::vector<TProductCategory> third_product_category;
    std::vector<TProductColor> third_product_color;
    std::vector<TProductMaterial> third_product_material;
    std::vector<TProductSupplier> third_product_supplier;
    std::vector<TProductSupplierArea> third_product_supplier_area;
    std::vector<TProductSupplierRelate> third_product_supplier_rel;
    std::vector<TProductSimilar> third_product_similar;
    std::vector<TProductScene> third_product_apply_scene;
    std::vector<TProductDesign> third_product_design_photo;
    std::vector<TProductQuality> third_product_quality_photo;
    std::vector<TProductBaseInfo> third_product_base_info;
    std::vector<TCommonFile> third_common_file;
};
BOOST_DESCRIBE_STRUCT(DatabaseData, (),
                      (lastUpdateTime, third_scene, third_scene_function, third_scene_style, third_scene_base_picture,
                       third_scene_company, scene_spec, scene_furniture_shape, scene_yb_paving_style, third_pave,
                       third_pave_style, third_pave_lump_product, third_pave_case, third_waveguide_line,
                       third_waveguide_lump_product, schemepavesoverlay, sort_property, third_ar_template,
                       third_ar_space_type, third_ar_style_type, background_wall, Dict, Dicttype,
                       third_default_customized_category, third_landscape_categroy, enter_prod_enter_info,
                       enter_prod_enter_prod_diy_category, enter_prod_enter_pro_photo, third_product,
                       third_product_case, third_product_category, third_product_color, third_product_material,
                       third_product_supplier, third_product_supplier_area, third_product_supplier_rel,
                       third_product_similar, third_product_apply_scene, third_product_design_photo,
                       third_product_quality_photo, third_product_base_info, third_common_file))

}  // namespace data
