#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "models/UserModel.h"
#include "records/ShareSmallToolData.h"
#include "scene/core/OperateSystem.h"

namespace tools {

// Opens the dialog in which the user names and saves the result of a tool. `product` comes from
// scene::CreateCustomizeProduct, with its type and size. Stone with joints has them in `info`, as its picture does not
// show them. The tool stays open below the dialog; `report` is told whether the user saved or cancelled.
void OpenSaveDialog(records::ProductProcessType tool, const data::TCustomizeProduct& product,
                    const engine::TexturePtr& picture, std::function<void(bool saved)> report = {});

// The product's picture for people, with the joints of cut stone. For a worker, which must have a picture of its own.
QImage WithJoints(const QImage& picture, const data::TCustomizeProduct& product);

// Saves the picture of a tool in the album, without a dialog.
void SavePicture(const engine::TexturePtr& picture);

// Saves the product for the open room; the user's lists do not show such products. False on failure; the user has been
// told then. `more`: further pictures by their file names, which are stored beside the first one. The work in `tool`
// counts as kept, unless it has closed meanwhile: then nobody uses the product.
using Pictures = QMap<QString, engine::TexturePtr>;
engine::Async<bool> KeepForRoom(QObject* tool, data::TCustomizeProduct product, const engine::TexturePtr& picture,
                                const Pictures& more = {});
// Does the same, and lets the user lay the product in the room: the next surface that he taps gets it, as a board of
// kind `as`. Not if `tool` has closed meanwhile.
engine::Async<bool> ApplyProduct(QObject* tool, data::TCustomizeProduct product, const engine::TexturePtr& picture,
                                 scene::OperateType type, std::optional<records::BoardType> as = {});

// Makes `product` a border line. It contains the scheme and the stones, so that it can be edited again. For a border
// made of pictures, `pictures` gets those of its corner and strip. False when the scheme no longer exists.
bool DescribeBorder(data::TCustomizeProduct& product, const records::PaveWaveApplyPara& result, Pictures& pictures);

// Opens the page that sends the picture to a customer, with the names of its stones.
void SharePicture(const engine::TexturePtr& picture, const QString& stones, records::ShareSource source);

// Saves the dialog's result among the user's own products. ResUploadResultSignal2UI answers with the product's id and
// the status 0, or kNotSaved on failure, when the user has been told why.
struct Save2CustomizeSignal2Cmd : engine::Signal<data::TCustomizeProduct> {};
constexpr int kNotSaved = -1;

// Saves the tool's picture in the album.
struct Save2PhotoSignal2Cmd : engine::Signal<> {};

class Save2CustomizeCmd : public engine::Command {
    Q_OBJECT
    void Execute() override { Hold(Run(Arg<data::TCustomizeProduct>())); }
    engine::Task Run(data::TCustomizeProduct product);
    engine::Inject<models::IProcessModel> _model;
    engine::Inject<models::IUserModel> _user;
};

class Save2PhotoCmd : public engine::TaskCommand {
    Q_OBJECT
    engine::Task Run() override;
    engine::Inject<models::IProcessModel> _model;
};

}  // namespace tools
