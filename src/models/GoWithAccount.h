#pragma once
#include "engine/core/Inject.h"
#include "models/AccountSignals.h"
#include "util/Session.h"

namespace models {

// Closes a page when the account leaves, in whichever way. For pages that show something of the account, or send
// something in its name.
inline void GoWithAccount(QObject* page, std::function<void()> close) {
    engine::Inject<AccountRowsSignal2UI>()->AddListener(page, [close = std::move(close)] {
        if (util::Viewer().isEmpty()) close();
    });
}

}  // namespace models
