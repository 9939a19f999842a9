/*
 * Ties actions to the closing of a page by connecting to the mediator's Removed signal. TrackTab
 * also reports the opening at once and leaves the action's name and duration in PageState.
 */
#include "models/PageVisit.h"

#include "models/AccountSignals.h"
#include "models/PageState.h"
#include "models/SceneSignals.h"
#include "util/TimeUtil.h"

using engine::Inject, engine::Mediator;

namespace models {

void SeeAll(const Mediator* opened, records::ENewPage page) {
    QObject::connect(opened, &Mediator::Removed, [page] { Inject<SceneSeeSignal2Cmd>()->Dispatch(page); });
}

void TrackTab(const Mediator* opened, const char* button, const char* page, const char* key) {
    const auto now = [] { return int(util::TimeUtil::GetTimeStamp(true)); };
    const int begun = now();
    PageState::actName = QString::fromUtf8(button);
    Inject<BuriedPointSignal2Cmd>()->Dispatch(true, QLatin1String(key) + QStringLiteral("_botton"), begun);
    // Copies the pointers `page` and `key`, not their text, so callers must pass strings that
    // outlive the page, such as literals.
    QObject::connect(opened, &Mediator::Removed, [=] {
        PageState::actName = QString::fromUtf8(page);
        // The stay in whole seconds: opened at 1000 and closed at 1030 gives "30".
        PageState::actValue = QString::number(now() - begun);
        Inject<BuriedPointSignal2Cmd>()->Dispatch(false, QLatin1String(key) + QStringLiteral("_main"), now());
    });
}

}  // namespace models
