#include "data/ServerTables.h"

#include "data/DatabaseData.h"

namespace data {

namespace {

// What the lists of the pages look up and sort by. The first of TProduct holds all that these ask for, so that the ids of
// a list are found without a look at the rows. The others end in the order of the lists, too: without that the first,
// whose enter_id nearly all rows share, would win.
struct Index {
    const char* table;
    const char* columns;
    const char* rows = "";  // an index of these rows only
};
constexpr Index kIndexes[] = {
    {"TScene", "created_at"},
    {"TScene", "_is_see", " where _is_see = 0"},  // each start asks what is new
    {"TProduct", "_is_see", " where _is_see = 0"},
    {"TProduct", "_is_collect", " where _is_collect = 1"},
    {"TProduct", "enter_id, created_at, updated_at, sort, category_id, color_id, diy_category_id, downloads, views, is_new, "
                 "is_special, special_index, baseresource, stone_pitcture, deleted_at, _is_down, _is_collect, name, id"},
    {"TProduct", "category_id, created_at"},
    {"TProduct", "color_id, created_at"},
    {"TProductMaterial", "prod_id"},
    {"TProductCase", "prod_id"},
    {"TProductDesign", "prod_id"},
    {"TProductQuality", "prod_id"},
    {"TProductBaseInfo", "prod_id"},
    {"TProductScene", "prod_id"},
    {"TProductSupplierRelate", "prod_id"},
    {"TSceneBasePicture", "prod_id"},
    {"TPaveCase", "rel_id"},
};

}  // namespace

const std::vector<ServerTable>& ServerTables() {
    static const std::vector<ServerTable> tables{
        {"third_scene", TableOf<TScene>},
        {"third_scene_function", TableOf<TSceneFunction>},
        {"third_scene_style", TableOf<TSceneStyle>},
        {"third_scene_base_picture", TableOf<TSceneBasePicture>},
        {"third_scene_company", TableOf<TSceneEnterprise>},
        {"scene_spec", TableOf<TSceneWall>},
        {"scene_furniture_shape", TableOf<TSceneFurniture>},
        {"scene_yb_paving_style", TableOf<TScenePavingStype>},
        {"background_wall", TableOf<TBackgroundWall>},
        {"third_ar_template", TableOf<TArTemplate>},
        {"third_ar_space_type", TableOf<TArFunction>},
        {"third_ar_style_type", TableOf<TArStyle>},
        {"third_pave", TableOf<TPave>},
        {"third_pave_style", TableOf<TPaveStyle>},
        {"third_pave_lump_product", TableOf<TPaveProduct>},
        {"third_pave_case", TableOf<TPaveCase>},
        {"third_waveguide_line", TableOf<TWaveGuide>},
        {"third_waveguide_lump_product", TableOf<TWaveProduct>},
        {"schemepaves", TableOf<TSchemepaves>},
        {"schemepavesoverlay", TableOf<TSchemepavesoverlay>},
        {"sort_property", TableOf<TSortProperty>},
        {"dict", TableOf<TDict>},
        {"dicttype", TableOf<TDictType>},
        {"third_default_customized_category", TableOf<TCustomizeCategory>},
        {"third_landscape_categroy", TableOf<TLandscapeCategory>},
        {"enter_prod_enter_info", TableOf<TEnterprise>},
        {"enter_prod_enter_prod_diy_category", TableOf<TEnterpriseCustCategory>},
        {"enter_prod_enter_pro_photo", TableOf<TEnterprisePhoto>},
        {"third_product", TableOf<TProduct>},
        {"third_product_case", TableOf<TProductCase>},
        {"third_product_category", TableOf<TProductCategory>},
        {"third_product_color", TableOf<TProductColor>},
        {"third_product_material", TableOf<TProductMaterial>},
        {"third_product_supplier", TableOf<TProductSupplier>},
        {"third_product_supplier_area", TableOf<TProductSupplierArea>},
        {"third_product_supplier_rel", TableOf<TProductSupplierRelate>},
        {"third_product_similar", TableOf<TProductSimilar>},
        {"third_product_apply_scene", TableOf<TProductScene>},
        {"third_product_design_photo", TableOf<TProductDesign>},
        {"third_product_quality_photo", TableOf<TProductQuality>},
        {"third_product_base_info", TableOf<TProductBaseInfo>},
        {"third_product_collect", TableOf<TProductCollect>},
        {"third_common_file", TableOf<TCommonFile>},
        {"suplier_product", TableOf<TSuplierProduct>},
        {"customer", TableOf<TCustomer>},
        {"recommend", TableOf<TRecommend>},
        {"ShareReBack", TableOf<TShareReBack>},
        {"third_scene_share_record", TableOf<TShare>},
        {"third_notify_record", TableOf<TNotify>},
        {"scene_saved_case", TableOf<TSceneSavedCase>, true},
        {"scene_share_case", TableOf<TSceneShareCase>, true},
        {"customize_product", TableOf<TCustomizeProduct>, true},
        {"house_designs", TableOf<THouseDesign>, true},
    };
    return tables;
}

std::vector<QString> CreateStatements(const Table& table) {
    const QString name = QString::fromLatin1(table.name);
    QStringList columns;
    for (const Column& column : table.columns) {
        const char* type = column.kind == Column::Text ? "varchar" : column.kind == Column::Float ? "float" : "integer";
        columns << QStringLiteral("\"%1\" %2%3")
                       .arg(QLatin1String(column.name), QLatin1String(type),
                            QLatin1String(&column == &table.Key() ? " primary key not null" : ""));
    }
    std::vector<QString> statements{QStringLiteral("create table %1 (%2)").arg(name, columns.join(u','))};
    for (const Index& index : kIndexes) {
        if (table.name != index.table) continue;
        const QString by = QLatin1String(index.columns);
        statements.push_back(QStringLiteral("create index %1_%2 on %1 (%3)%4")
                                 .arg(name, by.section(u',', 0, 0), by, QLatin1String(index.rows)));
    }
    return statements;
}

}  // namespace data
