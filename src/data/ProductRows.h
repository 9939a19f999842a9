/*
 * Declares the rows for stones, their pictures, collections and suppliers, with a Boost.Describe
 * list for each, through which generic code reaches the fields. Rows with pictures or folders
 * override Delete and, where a change can make a file out of date, Update. Update compares the
 * incoming row with the stored one, so the stored row must still be the old one at that moment.
 */
#pragma once
#include "data/SqliMode.h"

// Stones, their pictures and their suppliers.
namespace data {

struct TProduct : SqliMode {
    QString sn, category_id, color_id, resource_path, origin;
    int downloads = 0, height = 0, width = 0, thickness = 0, views = 0, sort = 0;
    QString kyqd, kzqd, xsyd, xsl, thumb, img;
    // Update deletes the small versions of the stored img when either img or img_type changes, so
    // a new type with the same address is enough.
    int img_type = 0, is_quality = 0;
    QString used_times;
    // While the stored is_special is 0, each change of the row also deletes the file of
    // special_img, even if its address stayed the same.
    int is_special = 0, special_index = 0;
    QString special_img;
    int is_new = 0, sup_type = 0;
    QString introduce;
    // This number decides whether Update notes a new package for a downloaded stone. A change of
    // download_zip alone does not.
    int material_zip = 0;  // version of the material package
    QString launch_date;
    QString enter_id;  // the brand; "0" is the general catalogue
    int is_main = 0, diy_category_id = 0;
    QString landscape_cate_id;
    int selfrun = 0;
    float price = 0;
    QString video, iaddr;
    int stone_pitcture = 0;  // 0 for stones
    bool _is_down = false;
    int _pic_with = 0, _pic_height = 0;
    bool _is_collect = false, _is_see = false;
    QString _type_color, _special_supplier, _enter_name;
    int _materialCount = 0;
    QString _materialName, _supplierCount;
    int is_default = 0;
    QString download_zip;
    int _usePage = 0;
    bool _is_custom = false;

    bool _is_order = false;  // a booked landscape painting, until _expire_time; not stored
    int _expire_time = 0;

    void Delete() override;
    void Update() override;
};
// _is_order and _expire_time are left out on purpose: they live in memory only, and listing them
// would make them part of the stored row.
BOOST_DESCRIBE_STRUCT(TProduct, (SqliMode),
                      (sn, category_id, color_id, resource_path, origin, downloads, height, width, thickness, views,
                       sort, kyqd, kzqd, xsyd, xsl, thumb, img, img_type, is_quality, used_times, is_special,
                       special_index, special_img, is_new, sup_type, introduce, material_zip, launch_date, enter_id,
                       is_main, diy_category_id, landscape_cate_id, selfrun, price, video, iaddr, stone_pitcture,
                       _is_down, _pic_with, _pic_height, _is_collect, _is_see, _type_color, _special_supplier,
                       _enter_name, _materialCount, _materialName, _supplierCount, is_default, download_zip, _usePage,
                       _is_custom))

struct TProductMaterial : SqliMode {
    // The id of the stone is a number in some of these rows and text in others. Where it is a
    // number, it goes through QString::number before it becomes the name of a folder.
    int prod_id = 0;
    QString material_url, sn;
    int width = 0, height = 0;
    QString thumb, scene_thumb;
    int is_new = 0;
    QString category_id;
    int _usedCount = 0, img_type = 0;
    // Needs only the id, as it looks up the address in the table. It therefore has to run before
    // the row is removed, or it finds nothing to delete.
    void Delete() override;
    void Update() override;
};
BOOST_DESCRIBE_STRUCT(TProductMaterial, (SqliMode),
                      (prod_id, material_url, sn, width, height, thumb, scene_thumb, is_new, category_id, _usedCount,
                       img_type))

struct TProductCategory : SqliMode {
    int scheme = 0, sort = 0;
};
BOOST_DESCRIBE_STRUCT(TProductCategory, (SqliMode), (scheme, sort))

struct TProductColor : SqliMode {
    int sort = 0, is_hot = 0;
};
BOOST_DESCRIBE_STRUCT(TProductColor, (SqliMode), (sort, is_hot))

struct TProductCase : SqliMode {
    int prod_id = 0;
    QString case_url;
    // Unlike the one of TProductMaterial, it does not look at the table: prod_id and case_url must
    // be filled in. The same holds for the design, quality and base info rows below, with their
    // own fields.
    void Delete() override;
};
BOOST_DESCRIBE_STRUCT(TProductCase, (SqliMode), (prod_id, case_url))

struct TProductDesign : SqliMode {
    QString prod_id, design_photo;
    void Delete() override;
};
BOOST_DESCRIBE_STRUCT(TProductDesign, (SqliMode), (prod_id, design_photo))

struct TProductQuality : SqliMode {
    QString prod_id, quality_photo;
    void Delete() override;
};
BOOST_DESCRIBE_STRUCT(TProductQuality, (SqliMode), (prod_id, quality_photo))

struct TProductBaseInfo : SqliMode {
    QString prod_id, img;
    void Delete() override;
};
BOOST_DESCRIBE_STRUCT(TProductBaseInfo, (SqliMode), (prod_id, img))

struct TProductScene : SqliMode {
    QString prod_id, scene_id;
};
BOOST_DESCRIBE_STRUCT(TProductScene, (SqliMode), (prod_id, scene_id))

struct TProductSimilar : SqliMode {
    QString prod_id, similar_id;
};
BOOST_DESCRIBE_STRUCT(TProductSimilar, (SqliMode), (prod_id, similar_id))

struct TLandscapeCategory : SqliMode {
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(TLandscapeCategory, (SqliMode), (sort))

struct TProductCollect : SqliMode {
    // Both ids are numbers, while TProduct::id is text.
    int prod_id = 0, user_id = 0;
};
BOOST_DESCRIBE_STRUCT(TProductCollect, (SqliMode), (prod_id, user_id))

struct TSuplierProduct : SqliMode {
    QString suplier_id, product_id;
};
BOOST_DESCRIBE_STRUCT(TSuplierProduct, (SqliMode), (suplier_id, product_id))

struct TProductSupplier : SqliMode {
    QString address;
    int type = 0;
    QString url, urlqr, area_id;
    float longitude = 0, latitude = 0, _distance = 0;
    QString _area_name, _prod_id, _prod_pic, _prod_video;
    int _prod_video_time = 0;
    QString logo;
    // Removes the whole folder of the supplier. Update calls it for any change that FindChanged
    // reports, not just for a new logo.
    void Delete() override;
    void Update() override;
};
BOOST_DESCRIBE_STRUCT(TProductSupplier, (SqliMode),
                      (address, type, url, urlqr, area_id, longitude, latitude, _distance, _area_name, _prod_id,
                       _prod_pic, _prod_video, _prod_video_time, logo))

struct TProductSupplierArea : SqliMode {};
// The empty list is still needed: it makes the type a described one, whose fields all come from
// SqliMode.
BOOST_DESCRIBE_STRUCT(TProductSupplierArea, (SqliMode), ())

struct TProductSupplierRelate : SqliMode {
    QString prod_id, supplier_id;
    int is_special = 0;
    QString prod_pic, prod_video;
    int video_time = 0;
    // Works from the stored row, so the id is enough, but the row must still be there.
    void Delete() override;
    // Deletes the cached picture under the stored prod_id and prod_pic, and only if prod_pic
    // differs. A new prod_video has no effect on files.
    void Update() override;
};
BOOST_DESCRIBE_STRUCT(TProductSupplierRelate, (SqliMode),
                      (prod_id, supplier_id, is_special, prod_pic, prod_video, video_time))

// A country on the stone pages. It is made in memory and has no table.
struct TStoneCountry : SqliMode {
    // Separate from the inherited id and name: setting one pair does not change the other.
    QString _id, _name;
    int _isVideo = 0;
    QString _videoUrl;
};
BOOST_DESCRIBE_STRUCT(TStoneCountry, (SqliMode), (_id, _name, _isVideo, _videoUrl))

}  // namespace data
