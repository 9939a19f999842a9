/*
 * Sets up the page of saved designs. Its menu and its query share the chosen style through
 * SavedSelectStyle in the model.
 */
#include "scene/library/SceneSavedView.h"

#include "engine/ui/Child.h"
#include "models/SceneWhere.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using util::AnalyticsMgr;

namespace scene {

void SceneSavedMediator::OnRegister() {
    // Stays ahead of the base call, so that whatever is filled during registration finds the
    // reader in place.
    View()->Scenes()->read = ReadDesign;
    SceneListMediator::OnRegister();
    AnalyticsMgr::TrackPage(this, QStringLiteral("场景体验-已保存"));
}

void SceneSavedMediator::InitMenus() {
    InitMenu(u"Style", _model->GetStyleList(false), _model->SavedSelectStyle);
}

// The filter is hidden while there are no designs at all.
Ids SceneSavedMediator::Query() {
    const Ids found = _model->GetSavedSceneList({.style = _model->SavedSelectStyle});
    // Only an unrestricted result can tell this. An empty list under a chosen style may just mean
    // that no design has it, and the user still needs the filter to choose another.
    if (!models::Restricts(_model->SavedSelectStyle)) {
        found.Then(this, [this](const QStringList& designs) {
            Child(View(), u"ProductScrollView")->setProperty("optionsShown", !designs.isEmpty());
        });
    }
    return found;
}

}  // namespace scene
