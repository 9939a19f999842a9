/*
 * Creates the tutorial and registers the guide views under the names of their templates.
 */
#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/guide/Guides.h"
#include "scene/guide/SceneGuideView.h"
#include "scene/guide/Tutorial.h"

namespace scene {

void BindGuide(engine::Context& context) {
    using engine::Templates;
    // The context becomes the QObject parent and deletes the tutorial with itself. From here on
    // the tutorial hears of pages that open and close.
    new Tutorial(&context);
    Templates::Register<SceneGuideView>("SceneGuideBase");
    Templates::Register<StoneHintView>("StoneHintBase");
    Templates::Register<VrGuideView>("VrGuideBase");
    Templates::Register<SplitGuideView>("SplitGuideBase");
    Templates::Register<SceneVideoGuidanceView>("SceneVideoGuidanceBase");
    Templates::Register<EmailBindView>("EmailBindBase");
    Templates::RegisterFile("GuideLine", QStringLiteral("UI/Guide/GuideLine.qml"));
}

}  // namespace scene
