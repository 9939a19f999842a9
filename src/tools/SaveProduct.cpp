/*
 * Stores the results of tools among the user's products, in the album or for the open room, and
 * hands them to the share page. OpenSaveDialog and SavePicture leave the product and its picture
 * in the process model, where the two commands pick them up; KeepForRoom and ApplyProduct take
 * theirs as arguments. What each kind of product needs in `info` is written just before it is
 * stored. Save2CustomizeCmd reports its outcome by signal, the room functions by their Async
 * result.
 */
#include "tools/SaveProduct.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "models/AddProducts.h"
#include "models/OwnStoneSignals.h"
#include "models/ShareSignals.h"
#include "models/ToolWork.h"
#include "net/ResUploader.h"
#include "records/ModelProducts.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "tools/SaveMyProductView.h"
#include "ui/Failure.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using board::TextureUtil;
using data::TCustomizeProduct;
using engine::Inject, engine::Task, engine::Texture, engine::TexturePtr;
using records::BoardType, records::CutInfo, records::ModelProducts, records::ProductProcessType;

namespace tools {

namespace {

// Passed for the user's own products only; KeepForRoom leaves it out, as no list shows its
// products.
constexpr int kThumb = 512;

void TellNotSaved() {
    ui::TipsBox::CreatTipbox(QStringLiteral("请检查设备的存储空间后重新保存"), QStringLiteral("产品保存失败"));
}

// An `info` with nothing but the size. It is complete for pieces, and the start of a border's
// description.
ModelProducts NoProducts(const TCustomizeProduct& product) {
    ModelProducts size;
    size.width = product.width;
    size.height = product.height;
    return size;
}

// Copies the name and the size that the user has typed into the pattern's `info`, as rooms lay it with these values.
// Running bond has no `info`.
void TakeTyped(TCustomizeProduct& product) {
    // An `info` that cannot be parsed as a pattern stays as it was.
    auto pattern = engine::ParseJson<ModelProducts>(product.info);
    if (!pattern) return;
    // Emptied before ProductOf reads the product, so that the new `info` does not contain the old
    // one.
    product.info.clear();
    pattern->product = scene::ProductOf(product);
    pattern->width = product.width;
    pattern->height = product.height;
    product.info = engine::WriteJson(*pattern);
}

// Reports cut and pieced products, with one event for tools without a room and another for those
// inside one. Other board types report nothing.
void Track(const TCustomizeProduct& product, bool isShortcut) {
    const auto report = [&](const char* shortcut, const char* shortcutLabel, const char* scene,
                            const char* sceneLabel) {
        util::AnalyticsMgr::TrackEventWithLabel(QString::fromUtf8(isShortcut ? shortcut : scene),
                                                QString::fromUtf8(isShortcut ? shortcutLabel : sceneLabel));
    };
    const auto type = BoardType(product.type);
    if (type == BoardType::Cut_Tiling || type == BoardType::Cut_Disorder || type == BoardType::Cut_Four)
        report("小工具切割统计", "在小工具保存切割", "场景内切割功能", "场景内保存切割产品");
    else if (type == BoardType::MultiPiece)
        report("小工具对花", "成功保存小工具-对花产品", "场景内对花", "场景内成功保存对花产品");
}

}  // namespace

QImage WithJoints(const QImage& picture, const TCustomizeProduct& product) {
    // Only the type Cut has its `info` read as joints. For other types, or if parsing fails, `cut`
    // is empty.
    const auto cut =
        BoardType(product.type) == BoardType::Cut ? engine::ParseJson<CutInfo>(product.info) : std::nullopt;
    Texture copy(picture);
    TextureUtil::AddGapByInfo(copy, cut, 1);
    return copy.Image();
}

void OpenSaveDialog(ProductProcessType tool, const TCustomizeProduct& product, const TexturePtr& picture,
                    std::function<void(bool)> report) {
    const Inject<models::IProcessModel> model;
    // The model must be filled before the dialog opens, because the dialog reads the tool, the
    // product and the picture from it when it is created.
    model->_saveProcessOrigin = tool;
    model->TmpCustomizeProdutct = product;
    model->SetComposedTextrue(picture);
    auto dialog = qobject_cast<SaveMyProductView*>(ui::ViewManager::Instance().Open(ui::SaveMyProductViewUI()));
    if (dialog && report) dialog->InitCallback([report] { report(true); }, [report] { report(false); });
}

void SavePicture(const TexturePtr& picture) {
    const Inject<models::IProcessModel> model;
    model->TmpCustomizeProdutct = {};  // the product that was saved before may have joints
    model->SetComposedTextrue(picture);
    Inject<Save2PhotoSignal2Cmd>()->Dispatch();
}

// Stores the product and returns at once; the result arrives through the Async, to which callers
// can add their own steps.
engine::Async<bool> KeepForRoom(QObject* tool, TCustomizeProduct product, const TexturePtr& picture,
                                const Pictures& more) {
    product.property = 1;
    scene::CustomizePictures pictures{picture};
    pictures.more = more;
    const auto saving = scene::SaveCustomizeProduct(product, pictures);
    // Not tied to `tool`, so the user hears of a failure even after the tool has closed.
    saving.Then([](const bool& isSaved) {
        if (!isSaved) TellNotSaved();
    });
    // Tied to `tool`: once that has closed, there is no work left to mark as kept.
    saving.Then(tool, [](const bool& isSaved) {
        if (isSaved) Inject<models::ToolWork>()->SetKept();
    });
    return saving;
}

engine::Async<bool> ApplyProduct(QObject* tool, TCustomizeProduct product, const TexturePtr& picture,
                                 scene::OperateType type, std::optional<BoardType> as) {
    const auto saving = KeepForRoom(tool, product, picture);
    saving.Then(tool, [=](const bool& isSaved) {
        if (!isSaved) return;
        records::SceneProduct laid = scene::ProductOf(product);
        // Changes only the copy that is laid in the room; the stored product keeps its own type.
        laid._boardType = as.value_or(laid._boardType);
        scene::SceneMgr::Instance().SetApplySceneProduct(type, laid);
    });
    return saving;
}

bool DescribeBorder(TCustomizeProduct& product, const records::PaveWaveApplyPara& result, Pictures& pictures) {
    const auto scheme = data::SqlMgr::Instance().GetTWaveGuideById(result.id);
    // Leaves before anything is changed, so on false `product` and `pictures` are as the caller
    // passed them.
    if (!scheme || !result.wgTextures) return false;
    const bool isModel = scheme->type != 0;
    // Must be set before ProductOf below, as `info` contains a product made from this one.
    product.type = int(isModel ? BoardType::WAVE_GUIDE_MODEL : BoardType::WAVE_GUIDE_CS);
    ModelProducts border = NoProducts(product);
    border.dataId = scheme->id;
    border.caseId = result.caseId;
    border.product = scene::ProductOf(product);
    border.productDict = result.wgTextures->_productDic;
    product.info = engine::WriteJson(border);
    // A border made of a model needs no pictures of its own, so `pictures` stays untouched.
    if (!isModel)
        pictures = {{QStringLiteral("Z.jpg"), result.wgTextures->_zTextrue},
                    {QStringLiteral("B.jpg"), result.wgTextures->_bTexture}};
    return true;
}

void SharePicture(const TexturePtr& picture, const QString& stones, records::ShareSource source) {
    const Inject<models::IUserModel> user;
    if (!user->CheckPower(models::EPowerType::Register)) return;  // the user's session has ended meanwhile
    records::ShareSmallToolData share;
    share.texture = picture;
    share.products = stones;
    share.source = source;
    // The page opens only if this check passes as well; otherwise the call ends without a result
    // for the caller.
    if (user->CheckShareInfo(models::EShareOrgin::SmallTool, share))
        Inject<models::ShowShareSmallToolSignal2Cmd>()->Dispatch(share);
}

// The content of `info` depends on the tool that opened the dialog.
Task Save2CustomizeCmd::Run(TCustomizeProduct product) {
    scene::CustomizePictures pictures{_model->ComposedTextrue(), kThumb};
    // Read before the first co_await, because the page may close during the saving and then resets
    // this flag.
    const bool isShortcut = _model->InShortcutTool;
    bool isSaved = true;
    switch (_model->_saveProcessOrigin) {
        case ProductProcessType::Cut:
            break;  // its `info` is complete already
        case ProductProcessType::Pave:
            TakeTyped(product);
            break;
        case ProductProcessType::WaveGuide:
            // False if the scheme is gone. Then nothing is stored, and the dialog gets kNotSaved.
            isSaved = DescribeBorder(product, _model->WGPara, pictures.more);
            break;
        case ProductProcessType::Null:
        case ProductProcessType::Piece:
            product.info = engine::WriteJson(NoProducts(product));
    }
    if (isSaved) {
        isSaved = co_await scene::SaveCustomizeProduct(product, pictures);
        co_await engine::NextFrame{};  // the lists were filled again in this frame
    }
    if (isSaved) {
        ui::Tips::Saved();
        Track(product, isShortcut);
        // Comes after the saving, so a product that could not be stored is not sent for upload.
        if (_user->AutoCloud() == 1) Inject<models::CustomizeStoneUploadSignal2Cmd>()->Dispatch(models::FromTools);
    } else {
        TellNotSaved();
    }
    const auto reply = std::make_shared<net::ResponseBase>();
    reply->status = isSaved ? 0 : kNotSaved;
    // Sent on success and on failure alike, since the dialog keeps its buttons blocked until it
    // arrives.
    Inject<models::ResUploadResultSignal2UI>()->Dispatch(net::EUploadType::Stone, product.id, reply);
}

Task Save2PhotoCmd::Run() {
    // Without a picture there is nothing to save, and the user gets no message.
    if (!_model->ComposedTextrue()) co_return;
    const QImage picture = _model->ComposedTextrue()->Image();  // the worker gets a copy, which shares the pixels
    const QString file = util::Util::GetAlbumPath() + QStringLiteral("tmp.png");
    // The worker has its own picture, product and path, so the model may change meanwhile. The
    // album is asked only if the file was written.
    const bool isSaved = co_await engine::OnWorker([picture, product = _model->TmpCustomizeProdutct, file] {
        return util::FileUtil::SaveTexture(Texture(WithJoints(picture, product)), file, true) &&
               engine::Album::Save(file);
    });
    if (isSaved)
        ui::TipsBox::CreatTipbox(QStringLiteral("图片已保存至相册"));
    else
        ui::Failure::Album();
}

}  // namespace tools
