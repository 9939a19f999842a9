/*
 * Declares the rows for brands, patterns, border lines and their dictionaries, and describes their
 * fields with Boost.Describe, so that generic code such as SqlMgr::Find can work with a row type.
 * Most types only carry data and take id and name from SqliMode. Those with files or packages
 * override Delete and Update, which look after the disk when a row goes or changes.
 */
#pragma once
#include "data/SqliMode.h"

// Brands, floor patterns, border lines, dictionaries and common files.
namespace data {

struct TEnterprise : SqliMode {
    QString case_pic, logo, assist_logo, address, contact_info, contact, website, introduce, wechat_qr;
    int is_quality = 0;
    QString url, urlqr, area;
    bool _is_see = false;
    QString _product_list;
    int is_encrypted = 0;  // 1 locked, 2 unlocked on this device
    int _down = 0;
    void Delete() override;
    void Update() override;
};
// A new field has to be added to this list as well: code that walks the description does not see a
// member that is missing here. Naming SqliMode as the base is what makes the inherited fields
// reachable.
BOOST_DESCRIBE_STRUCT(TEnterprise, (SqliMode),
                      (case_pic, logo, assist_logo, address, contact_info, contact, website, introduce, wechat_qr,
                       is_quality, url, urlqr, area, _is_see, _product_list, is_encrypted, _down))

struct TEnterpriseCustCategory : SqliMode {
    int enter_id = 0;
    QString category_id;
};
BOOST_DESCRIBE_STRUCT(TEnterpriseCustCategory, (SqliMode), (enter_id, category_id))

struct TEnterprisePhoto : SqliMode {
    // A number here, while the id of a brand is text: convert it with QString::number before
    // comparing the two or building a path, as Delete does.
    int enter_id = 0;
    QString pro_photo;
    void Delete() override;
};
BOOST_DESCRIBE_STRUCT(TEnterprisePhoto, (SqliMode), (enter_id, pro_photo))

struct TPave : SqliMode {
    int type_id = 0, style_id = 0, count = 0;
    QString height, width, cad, thumb;
    int is_model = 0;
    QString remark, version, is_default;
    int is_hollow = 0;
    QString package_cad, PicSizeW, PicSizeH;
    int _is_collect = 0;
    QString _topping_time;
    // Update reads _is_down from the stored row, not from the incoming one. Only the value 1 there
    // leads to a note about a new package.
    int _is_down = 0, sort = 0, downloads = 0;
    // Compared as text by Update: any difference from the stored value counts as a new package,
    // whether it is newer or older.
    QString download_zip;
    void Delete() override;
    void Update() override;
};
BOOST_DESCRIBE_STRUCT(TPave, (SqliMode),
                      (type_id, style_id, count, height, width, cad, thumb, is_model, remark, version, is_default,
                       is_hollow, package_cad, PicSizeW, PicSizeH, _is_collect, _topping_time, _is_down, sort,
                       downloads, download_zip))

struct TPaveStyle : SqliMode {
    // The order is all that a style adds; its id and name are inherited.
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(TPaveStyle, (SqliMode), (sort))

struct TPaveProduct : SqliMode {
    int pave_id = 0, prod_id = 0, index = 0;
};
BOOST_DESCRIBE_STRUCT(TPaveProduct, (SqliMode), (pave_id, prod_id, index))

struct TPaveCase : SqliMode {
    int rel_id = 0;  // id of the pattern or border line; belong_to tells which of the two
    QString thumb, z_img, b_img, case_img, rel_products;
    int is_default = 0, sort = 0, belong_to = 0;
    // Has to be spelled out, since the constructor below would otherwise suppress it and a plain
    // "TPaveCase row;" would not compile.
    TPaveCase() = default;
    // Copies the case with other products.
    TPaveCase(const TPaveCase& other, const QString& products) : TPaveCase(other) { rel_products = products; }
};
BOOST_DESCRIBE_STRUCT(TPaveCase, (SqliMode),
                      (rel_id, thumb, z_img, b_img, case_img, rel_products, is_default, sort, belong_to))

struct TWaveGuide : SqliMode {
    QString sn;
    int style_id = 0, z_width = 0, z_height = 0, b_width = 0, b_height = 0, width = 0, height = 0;
    int total_lump = 0, z_lump = 0, b_lump = 0;
    QString cad, thumb;
    // As with TPave, a stored _is_down of 1 is the condition for noting a new package.
    int sort = 0, _is_down = 0, _is_collect = 0, type = 0;
    QString _topping_time, download_zip;
    // There is no Delete beside it, so this type itself adds no removal of files.
    void Update() override;
};
BOOST_DESCRIBE_STRUCT(TWaveGuide, (SqliMode),
                      (sn, style_id, z_width, z_height, b_width, b_height, width, height, total_lump, z_lump, b_lump,
                       cad, thumb, sort, _is_down, _is_collect, type, _topping_time, download_zip))

struct TWaveProduct : SqliMode {
    int wave_id = 0, prod_id = 0, index = 0;
};
BOOST_DESCRIBE_STRUCT(TWaveProduct, (SqliMode), (wave_id, prod_id, index))

struct TSchemepaves {
    // Not derived from SqliMode, so it declares its own id and name and has neither Update nor
    // Delete. The base list of its description is empty for the same reason.
    QString id, name, thumb, pic, random, prompt, version, status;
};
BOOST_DESCRIBE_STRUCT(TSchemepaves, (), (id, name, thumb, pic, random, prompt, version, status))

struct TSchemepavesoverlay : SqliMode {
    // Positions and sizes are text here and must be converted before any arithmetic.
    QString schemePavesProductId, rotateIndex, startX, startY, productCutX, productCutY, productCutW, productCutH;
};
BOOST_DESCRIBE_STRUCT(TSchemepavesoverlay, (SqliMode),
                      (schemePavesProductId, rotateIndex, startX, startY, productCutX, productCutY, productCutW,
                       productCutH))

struct TCommonFile : SqliMode {
    QString tag;  // also the folder below ServerImagePath in which the pages keep its picture
    // When filesrc differs from the stored one, Update deletes the whole folder of the tag. A
    // change of label or redirect_url alone leaves the picture in place.
    QString filesrc, label, redirect_url;
    void Delete() override;
    void Update() override;
};
BOOST_DESCRIBE_STRUCT(TCommonFile, (SqliMode), (tag, filesrc, label, redirect_url))

// An entry of a filter, a sort menu or a dictionary.
struct TDict : SqliMode {
    QString type_id, MyProperty;
    int sort = 0;
    QString BackGroundColor, width, height, thickness;
    TDict() = default;
    // Only id and name are required. type_id and sort cannot be given here and keep their
    // defaults, so set them afterwards where they matter.
    TDict(const QString& id, const QString& name, const QString& myProperty = QStringLiteral(""),
          const QString& backGroundColor = QStringLiteral(""), const QString& width = QStringLiteral(""),
          const QString& height = QStringLiteral(""), const QString& thickness = QStringLiteral(""));
};
BOOST_DESCRIBE_STRUCT(TDict, (SqliMode), (type_id, MyProperty, sort, BackGroundColor, width, height, thickness))

struct TDictType : SqliMode {
    QString en, desc, type, version, field;
};
BOOST_DESCRIBE_STRUCT(TDictType, (SqliMode), (en, desc, type, version, field))

struct TSortProperty : SqliMode {
    // The two times further down differ in type: addTime is a number and updateTime is text, so
    // they cannot be compared directly.
    QString property, pid;
    int type = 0, version = 0, sub_type_property = 0, addTime = 0;
    QString updateTime;
};
BOOST_DESCRIBE_STRUCT(TSortProperty, (SqliMode), (property, pid, type, version, sub_type_property, addTime, updateTime))

}  // namespace data
