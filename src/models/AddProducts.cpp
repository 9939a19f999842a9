/*
 * Sends the signal that opens the picking of photos, at once or, while the hint still has to be
 * shown, from the callback of an explaining message.
 */
#include "models/AddProducts.h"

#include "engine/core/Inject.h"
#include "models/OwnStoneSignals.h"
#include "ui/TipsBox.h"
#include "util/UserDataModel.h"

using util::UserDataModel;

namespace models {

void AddProducts(PictureSource source) {
    const auto pick = [source] { engine::Inject<CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(source); };
    if (UserDataModel::Guide().addProductHint > 0) return pick();
    ui::TipsBox::CreatMessage(ui::TipsBoxType::UPLOAD_ADDHINT, {}, {}, [pick] {
        // The hint is marked as shown only in this callback, so a message that ends without
        // calling it appears again next time.
        pick();
        UserDataModel::Shown(&util::BeginnerGuide::addProductHint);
    });
}

}  // namespace models
