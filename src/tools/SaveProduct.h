#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "models/UserModel.h"
#include "records/ShareSmallToolData.h"
#include "scene/core/OperateSystem.h"

namespace tools {

// Hands the result of a tool to the dialog in which the user names and saves it. `product` comes from
// scene::CreateCustomizeProduct, with type and size. Stone with joints keeps them in `info`: they are not in its
// picture. The tool stays open below; `report` hears whether the user saved or left.
void OpenSaveDialog(records::ProductProcessType tool, const data::TCustomizeProduct& product,
                    const engine::TexturePtr& picture, std::function<void(bool saved)> report = {});

// The product's picture as people see it: cut stone has joints. For a worker, with a picture of its own.
QImage WithJoints(const QImage& picture, const data::TCustomizeProduct& product);

// The picture of a tool goes to the album as it is, without a dialog.
void SavePicture(const engine::TexturePtr& picture);

// Keeps it for the open room: the user's lists leave such a product out. False when that failed, and the user was told.
// More pictures lie beside the first one, by their file names.
using Pictures = QMap<QString, engine::TexturePtr>;
engine::Async<bool> KeepForRoom(data::TCustomizeProduct product, const engine::TexturePtr& picture,
                                const Pictures& more = {});
// And lays it there: the next surface that is tapped gets it, as a board of kind `as`; none when `tool` has closed by
// then.
engine::Async<bool> ApplyProduct(QObject* tool, data::TCustomizeProduct product, const engine::TexturePtr& picture,
                                 scene::OperateType type, std::optional<records::BoardType> as = {});

// Makes it the product of a border line: it keeps scheme and stones, so that it can be edited again. One that is made
// of pictures has those of its corner and strip beside it. False when the scheme is gone.
bool DescribeBorder(data::TCustomizeProduct& product, const records::PaveWaveApplyPara& result, Pictures& pictures);

// Sends it to a customer, with the names of its stones.
void SharePicture(const engine::TexturePtr& picture, const QString& stones, records::ShareSource source);

// The dialog's result becomes one of the user's own products. ResUploadResultSignal2UI answers with the product's id:
// status 0 when it is kept, kNotSaved when the user was told why not.
struct Save2CustomizeSignal2Cmd : engine::Signal<data::TCustomizeProduct> {};
constexpr int kNotSaved = -1;

// The tool's picture goes to the album.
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
