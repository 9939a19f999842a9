/*
 * Declares row classes whose descriptions double as table definitions. TableOf() goes through the
 * fields named in BOOST_DESCRIBE_STRUCT and makes a column of each, with the field's name, kind
 * and offset. A new field must therefore be added in both places, or it is neither stored nor
 * filled from a payload. Most classes build on SqliMode, which gives them an id and the virtual
 * methods that SqlMgr calls while it stores a row.
 */
#pragma once
#include <memory>

#include "data/SceneRows.h"

// Things that the user makes on this device, and shared ones. `_owner` is the account to which a row belongs.
namespace data {

struct TSceneSavedCase : SqliMode {
    QString topImage, downImage, leftImage, rightImage, frontImage, backImage;
    int type = 0;
    QString _rotation, thumb, pic, sceneId, serverTemplateId, shareTime, sceneInfo;
    // Stays 0 until ToTop() sets it to the current time. The underscore keeps a payload from
    // overwriting it.
    int _top_time = 0;
    QString _owner;
    void Delete() override;  // deletes the files and the row
    void ToTop() override;
    void Rename(const QString& name) override;
};
BOOST_DESCRIBE_STRUCT(TSceneSavedCase, (SqliMode),
                      (topImage, downImage, leftImage, rightImage, frontImage, backImage, type, _rotation, thumb, pic,
                       sceneId, serverTemplateId, shareTime, sceneInfo, _top_time, _owner))

struct TSceneShareCase : SqliMode {
    QString topImage, downImage, leftImage, rightImage, frontImage, backImage, _rotation;
    int type = 0;
    QString thumb, pic, sceneId, serverTemplateId, shareTime, sceneInfo;
    int template_origin = 0;  // made of: 1 a saved design, 2 a catalogue scene
    QString _saved_id, _owner;
    // It must stay out of the description below: KindOf() has no column kind for a pointer, so
    // listing it would not compile.
    std::shared_ptr<TScene> _scene;  // not stored
};
BOOST_DESCRIBE_STRUCT(TSceneShareCase, (SqliMode),
                      (topImage, downImage, leftImage, rightImage, frontImage, backImage, _rotation, type, thumb, pic,
                       sceneId, serverTemplateId, shareTime, sceneInfo, template_origin, _saved_id, _owner))

// The user's own stones.
struct TCustomizeProduct : SqliMode {
    QString category;  // the name of a TCustomizeCategory
    int height = 0, width = 0;
    QString thumb, material_map;
    bool _is_collect = false;
    int property = 0;
    bool _is_cloud = false, _is_local = false;
    int _is_hollow = 0;
    // Set on the device only, unlike category, which a payload may fill.
    QString _category_id;
    int type = 0;
    QString info, sourceId;
    int source = 0;
    QString download_zip, _owner;
    // SelectCustomStone() writes _is_selected to the table without changing it here, so an object
    // read earlier can differ from its row.
    int _top_stonetime = 0, _is_selected = 0;
    void SelectCustomStone(int selected);
};
BOOST_DESCRIBE_STRUCT(TCustomizeProduct, (SqliMode),
                      (category, height, width, thumb, material_map, _is_collect, property, _is_cloud, _is_local,
                       _is_hollow, _category_id, type, info, sourceId, source, download_zip, _owner, _top_stonetime,
                       _is_selected))

struct TCustomizeCategory : SqliMode {
    int sort = 0;
    // Must be declared, as the constructor below suppresses the implicit one, and TableOf() needs
    // a default object to measure the offsets.
    TCustomizeCategory() = default;
    TCustomizeCategory(const QString& id, const QString& name);
};
BOOST_DESCRIBE_STRUCT(TCustomizeCategory, (SqliMode), (sort))

struct THouseDesign : SqliMode {
    QString images, info, _owner;
};
BOOST_DESCRIBE_STRUCT(THouseDesign, (SqliMode), (images, info, _owner))

enum class EShareWay { Default, Friends, Friend, DownQR, QQ };

struct TShare : SqliMode {
    QString title, views, qr, thumb;
    // Stored as an Int column by its number, from Default = 0 to QQ = 4. Inserting or reordering
    // values would change the meaning of rows already stored.
    EShareWay share_way = EShareWay::Default;
    QString preview_url;
    int scene_type = 0;
};
BOOST_DESCRIBE_STRUCT(TShare, (SqliMode), (title, views, qr, thumb, share_way, preview_url, scene_type))

struct TShareReBack : SqliMode {
    // Fill compares names byte by byte, so the capitals in these names count when a payload is
    // read.
    QString shareID, shareCaseId, CustomerID, Url;
};
BOOST_DESCRIBE_STRUCT(TShareReBack, (SqliMode), (shareID, shareCaseId, CustomerID, Url))

struct TNotify : SqliMode {
    QString message, date;
};
BOOST_DESCRIBE_STRUCT(TNotify, (SqliMode), (message, date))

struct TRecommend : SqliMode {
    int type = 0;
    QString recommend_ids;
    int sequence = 0;
    QString description;
};
BOOST_DESCRIBE_STRUCT(TRecommend, (SqliMode), (type, recommend_ids, sequence, description))

struct TCustomer {
    // Without SqliMode as its base, it cannot pass through SqlMgr::Store() or be one of the
    // payload's lists. It has no id; customerId is described first and so serves as the key.
    // isSync is a text column, not a bool.
    QString customerId, name, mobile, email, address, remark, addTime, updateTime, isSync;
};
BOOST_DESCRIBE_STRUCT(TCustomer, (), (customerId, name, mobile, email, address, remark, addTime, updateTime, isSync))

// A menu item of the AI pages; it has no table.
struct TAiUsage : SqliMode {
    QString sn, thumb, aiFunctionid;
};
BOOST_DESCRIBE_STRUCT(TAiUsage, (SqliMode), (sn, thumb, aiFunctionid))

// The user's watermark. The account pages store it; it has no table.
struct WaterFlower {
    QString name, comname, comaddress, mobile, remark, logo, link;
    WaterFlower();
};
BOOST_DESCRIBE_STRUCT(WaterFlower, (), (name, comname, comaddress, mobile, remark, logo, link))

}  // namespace data
