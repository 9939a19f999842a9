#pragma once
#include "engine/core/Inject.h"
#include "models/PageState.h"
#include "models/Signals.h"
#include "util/TimeUtil.h"

namespace models {

// Reports how long a tab of the main menu was open. A member of its mediator:
//
//     models::TabVisit _visit{"石材家具", "stoneFurniture"};  // Begin() in OnRegister, End() in OnRemove
class TabVisit {
 public:
    TabVisit(const char* name, const char* key) : _name(QString::fromUtf8(name)), _key(QString::fromLatin1(key)) {}

    void Begin() {
        _begun = Now();
        PageState::actName = _name + QStringLiteral("按钮");
        engine::Inject<BuriedPointSignal2Cmd>()->Dispatch(true, _key + QStringLiteral("_botton"), _begun);
    }
    void End() const {
        PageState::actName = _name + QStringLiteral("页面");
        PageState::actValue = QString::number(Now() - _begun);
        engine::Inject<BuriedPointSignal2Cmd>()->Dispatch(false, _key + QStringLiteral("_main"), Now());
    }

 private:
    static int Now() { return int(util::TimeUtil::GetTimeStamp(true)); }
    const QString _name, _key;
    int _begun = 0;
};

}  // namespace models
