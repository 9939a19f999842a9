#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "models/SearchSignals.h"
#include "scene/search/IdentifyView.h"
#include "scene/search/ItemSearchStone.h"
#include "scene/search/Retouch.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using engine::Templates;

namespace scene {

namespace {

// Opens the page that searches for a photo. That page also sends the signal itself, to search for another photo.
class PhotoSearchCmd : public engine::Command {
    void Execute() override {
        const QString photo = Arg<QString>();
        if (!QFileInfo(photo).isFile()) {
            ui::TipsBox::CreatTipbox(QStringLiteral("图片不存在!"));
            return;
        }
        ui::ViewManager::Instance().Open(ui::IdentifyUI(photo));
    }
};

}  // namespace

void BindSearch(engine::Context& context) {
    Templates::Register<IdentifyView>("IdentifyBase");
    Templates::Register<ItemSearchStone>("ItemSearchStoneBase");
    Templates::RegisterFile("ItemSearchStone", QStringLiteral("UI/HomePage/MinePage/Item/ItemSearchStone.qml"));
    context.BindCommands<models::PhotoSearchSignal2Cmd, PhotoSearchCmd>();
    new Retouch(context);
}

}  // namespace scene
