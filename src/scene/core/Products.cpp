#include "scene/core/Products.h"

#include <QFileInfo>
#include <QRegularExpression>

#include "data/Category.h"
#include "data/SqlMgr.h"
#include "engine/core/Inject.h"
#include "engine/core/Worker.h"
#include "models/OwnStoneSignals.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using data::SqlMgr, data::TCustomizeProduct;
using engine::Async, engine::TexturePtr;
using records::ApplyBoard, records::BoardOrigin, records::BoardSource, records::BoardType, records::SceneProduct,
    records::SchemeType;
using util::FileUtil, util::PathIn, util::Util;

namespace scene {

namespace {

// Sets the kind of a stone from the catalogue.
void SetKind(SceneProduct& product, const QString& categories, BoardType other = BoardType::DEFAULT) {
    product._category_Id = categories;
    product._isSlab = data::IsPainting(categories, false);
    product._boardType = product._isSlab ? BoardType::SSH : other;
}

// Sets the kind of one of the user's own products. Tools store the kind that they have made; for older rows, letters in
// the name say that it is a vein match. Paintings and vein matches are laid in one place only.
void SetKind(SceneProduct& product, const TCustomizeProduct& row) {
    static const QRegularExpression kMatched(QStringLiteral("(?<![A-Za-z])(PH|BDX)(?![A-Za-z])"));
    const auto made = BoardType(row.type);
    const bool isPainting = data::IsPainting(row.category, true), isPlain = made == BoardType::DEFAULT;
    product._category_Id = row.category;
    product._isSlab =
        isPainting || row.category.contains(u"对花产品") || (isPlain && kMatched.match(row.name).hasMatch());
    product._boardType = isPainting && (isPlain || made == BoardType::MultiPiece) ? BoardType::SSH : made;
}

}  // namespace

SceneProduct ProductOf(const data::TProduct& row) {
    const bool common = row.enter_id == u"0";
    SceneProduct product;
    product._id = product._sourceId = row.id;
    product._sn = row.sn;
    product._name = row.name;
    product._is_collect = row._is_collect;
    product._thumb = row.thumb;
    product._width = row.width;
    product._height = row.height;
    product._texUrl = row._materialName;
    product._materialCount = row._materialCount;
    product._supplierCount = common ? row._supplierCount.toInt() : 0;
    product._state = row._materialCount > 1 ? 1 : 0;
    product._img_type = row.img_type;
    product._is_new = row.is_new;
    product._origin = common ? BoardOrigin::COMMON : BoardOrigin::ENTERPRISE;
    product._boardSource = BoardSource::PORDUCT;
    const bool isMarble = common && row.category_id == data::kMarble;
    SetKind(product, row.category_id, isMarble ? BoardType::WAVE_GUIDE_CORNER : BoardType::DEFAULT);
    return product;
}

SceneProduct ProductOf(const data::TCustomizeProduct& row) {
    SceneProduct product;
    product._id = row.id;
    product._name = row.name.isEmpty() ? QStringLiteral("Customize") : row.name;
    product._thumb = row.thumb;
    product._width = row.width;
    product._height = row.height;
    product._origin = BoardOrigin::CUSTOMIZE;
    product._texUrl = row.material_map;
    product._sourceId = row.sourceId;
    product._materialCount = 1;
    product._boardSource = BoardSource(row.source);
    product._is_collect = row._is_collect;
    product._hollow = row._is_hollow;
    SetKind(product, row);
    product._info = row.info;
    product._schemeType = product._boardType == BoardType::Magic ? SchemeType::Tiling : SchemeType::FourPiece;
    product._is_cloud = row._is_cloud;
    product._top_stonetime = row._top_stonetime;
    return product;
}

SceneProduct ProductOf(const ApplyBoard& board) {
    SceneProduct product;
    product._id = board.id;
    product._sn = board.sn;
    product._name = board.name;
    product._origin = board.origin;
    product._sourceId = board.sourceId;
    product._width = board.width;
    product._height = board.height;
    product._hollow = board.hollow;
    product._boardType = board._boardType;
    product._thumb = board.thumb;
    product._materialCount = 1;
    product._texUrl = Util::GetFileNamePrefix(board.texUrl);
    return product;
}

SceneProduct ProductOf(const data::TProductMaterial& row, BoardOrigin origin) {
    SceneProduct product;
    product._id = product._sourceId = QString::number(row.prod_id);
    product._sn = row.sn;
    product._name = row.name;
    product._thumb = row.scene_thumb;
    product._width = row.width;
    product._height = row.height;
    product._origin = origin;
    product._texUrl = Util::GetFileNamePrefix(row.material_url);
    product._materialCount = 1;
    product._boardSource = BoardSource::PRODUCT_MATERIAL;
    product._img_type = row.img_type;
    product._is_new = row.is_new;
    SetKind(product, row.category_id);
    return product;
}

QString SceneProductPath(const SceneProduct& product) {
    return Util::SceneProductPath(int(product._origin), product._id);
}

namespace {

SchemeType SchemeOf(const SceneProduct& product) {
    if (product._origin == BoardOrigin::COMMON) {
        // Tools use stones without a room, too.
        if (util::AppConst::InScene && SceneMgr::Instance().IsExteriorWall()) return SchemeType::SeamLess;
        return product._boardType == BoardType::SSH ? SchemeType::Tiling : SchemeType::FourPiece;
    }
    switch (product._boardType) {
        case BoardType::Magic:
        case BoardType::MOSAIC:
        case BoardType::MultiPiece:
        case BoardType::Cut_Tiling:
        case BoardType::Paving:
            return SchemeType::Tiling;
        case BoardType::Cut_Disorder:
            return SchemeType::Disorder;
        default:
            return SchemeType::FourPiece;
    }
}

QString PictureOf(const SceneProduct& product) {
    if (!product._texUrl.isEmpty()) return Util::GetFileNamePrefix(product._texUrl);
    const auto rows = SqlMgr::Instance().QueryList<data::TProductMaterial>(
        QStringLiteral("select * from TProductMaterial where prod_id = ? limit 1"), {product._id});
    return rows.empty() ? QString() : Util::GetFileNamePrefix(rows.front().material_url);
}

}  // namespace

ApplyBoard BoardOf(const SceneProduct& product, std::optional<SchemeType> scheme) {
    const QString folder = SceneProductPath(product);
    ApplyBoard board;
    board.id = product._id;
    board.sn = product._sn;
    board.name = product._name;
    board._info = product._info;
    board.origin = product._origin;
    board.width = product._width;
    board.height = product._height;
    board._boardType = product._boardType;
    board._category_ID = product._category_Id;
    board.hollow = product._hollow;
    board.sourceId = product._sourceId;
    board.boardSource = product._boardSource;
    board.thumb = product._thumb;
    board.texUrl = util::PathIn(folder, PictureOf(product));
    if (!folder.isEmpty()) board.productDir = folder + u'/';
    board._schemeType = scheme ? *scheme : SchemeOf(product);
    board.crossLineColor = records::GraniteSettingData::Instance().crossLineColor;
    return board;
}

namespace {

Async<TexturePtr> Read(const QString& file, bool isEnciphered, QSize fitInto = {}) {
    return engine::OnWorker(
        [=] { return file.isEmpty() ? nullptr : FileUtil::ReadTexutre(file, isEnciphered, fitInto); });
}

}  // namespace

Async<TexturePtr> GetScenePrductMaterialTexture(const SceneProduct& product) {
    const ApplyBoard board = BoardOf(product);
    return Read(board.texUrl, IsDesImage(board.origin), board::TextureUtil::Enough(board));
}

Async<TexturePtr> GetScenePrductThumbTexture(const SceneProduct& product) {
    return Read(PathIn(SceneProductPath(product), Util::GetFileNamePrefix(product._thumb)), false);
}

bool CheckPicture(const SceneProduct& product) {
    const bool isThere = QFileInfo(PathIn(SceneProductPath(product), PictureOf(product))).isFile();
    if (!isThere) ui::TipsBox::CreatTipbox(QStringLiteral("这款石材已不在设备上，请重新下载后再使用"));
    return isThere;
}

namespace {

bool SavePictures(const TCustomizeProduct& product, const CustomizePictures& pictures) {
    if (!pictures.picture) return false;
    const QString folder = PathIn(Util::CustomizeProductPath(), product.id);
    const TexturePtr thumb = board::TextureUtil::ScaleTexture(pictures.picture, pictures.thumb, pictures.thumb);
    bool areThere = FileUtil::SaveTexture(*pictures.picture, PathIn(folder, product.material_map), true) &&
                    FileUtil::SaveTexture(*thumb, PathIn(folder, product.thumb), true);
    for (auto it = pictures.more.begin(); it != pictures.more.end(); ++it)
        areThere = areThere && *it && FileUtil::SaveTexture(**it, PathIn(folder, it.key()), false);
    return areThere;
}

}  // namespace

Async<bool> SaveCustomizeProduct(TCustomizeProduct product, CustomizePictures pictures) {
    Async<bool> result;
    product.created_at = int(util::TimeUtil::GetTimeStamp(true));
    product._owner = util::Author();
    // A worker gets pictures of its own; the pixels are shared.
    const auto copy = [](TexturePtr& picture) {
        if (picture) picture = std::make_shared<engine::Texture>(picture->Image());
    };
    copy(pictures.picture);
    for (TexturePtr& picture : pictures.more) copy(picture);
    engine::OnWorker([product, pictures = std::move(pictures)] {
        return SavePictures(product, pictures);
    }).Then([product, result](const bool& areThere) {
        const bool isSaved = areThere && engine::Guard(&SqlMgr::Instance(), "own product",
                                                       [&] { SqlMgr::Instance().InsertOrReplace(product); });
        if (!isSaved) FileUtil::DeleteDirectoryAndFiles(PathIn(Util::CustomizeProductPath(), product.id));
        if (isSaved && product.property == 0) engine::Inject<models::AddCustomizeProductSignal>()->Dispatch(product);
        result.Finish(isSaved);
    });
    return result;
}

void TopStoneTime(SceneProduct& product) {
    const int time = product._top_stonetime > 0 ? 0 : int(util::TimeUtil::GetTimeStamp(true));
    if (SqlMgr::Instance().Execute(QStringLiteral("update TCustomizeProduct set _top_stonetime = ? where id = ?"),
                                   {time, product._id}))
        product._top_stonetime = time;
}

}  // namespace scene
