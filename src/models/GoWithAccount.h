#pragma once
#include "models/Signals.h"
#include "util/Session.h"

namespace models {

// Pages that show something of the account, or send it in its name, go when it leaves, in whichever way.
inline void GoWithAccount(QObject* page, std::function<void()> close) {
    engine::Inject<AccountRowsSignal2UI>()->AddListener(page, [close = std::move(close)] {
        if (util::Viewer().isEmpty()) close();
    });
}

}  // namespace models
