#pragma once
#include <memory>
#include <optional>

#include "engine/core/Events.h"
#include "engine/core/Signal.h"
#include "net/LogoutSignal.h"

namespace data {
struct TNotify;
}

// Signals and events of signing in and out, and of what the account is told.
namespace models {

struct QuickExperienceSignal4Cmd : engine::Signal<> {};
struct HeartBeatSignal4Cmd : engine::Signal<> {};
struct LoginResultSignal2UI : engine::Signal<bool> {};
struct LoginInitSignal2Cmd : engine::Signal<> {};
struct LoginInitFinishSignal2UI : engine::Signal<> {};  // it is known who the user is: the pages go on
// What the signed-in account has is not what it was: it came later, or the account has left, in whichever way. Lists
// read it anew, and what was under way for somebody else ends.
struct AccountRowsSignal2UI : engine::Signal<> {};
struct LoginExitSignal4UI : engine::Signal<> {};
struct LogoutSignal2Cmd : engine::Signal<> {};
using net::LogoutSignal2UI;
struct LogoutOtherSignal2Cmd : engine::Signal<> {};
struct CancellationSignal2Cmd : engine::Signal<> {};
// Somebody else has signed in: what is open is saved for whoever has worked on it, without a question. The commands
// hold the answer until they have ended: whether it could be, none when there was nothing to save.
using WorkSaved = std::shared_ptr<std::optional<bool>>;
struct SaveWorkSignal2Cmd : engine::Signal<WorkSaved> {};
struct UpdatUserInfoSignal2UI : engine::Signal<> {};
struct NotifyInfoSignal2Cmd : engine::Signal<> {};
struct MineNotifyCloseSignal2UI : engine::Signal<> {};
struct MineDeleteNotifySignal2UI : engine::Signal<> {};
struct BuriedPointSignal2Cmd : engine::Signal<bool, QString, int> {};  // enter, key, Unix seconds

inline constexpr engine::Event<QString> UserLogoutByOther{"user logout by other"};
inline constexpr engine::Event<data::TNotify> DeleteNotifyMessage{"delete notify message"};
// Button, key, id.
inline constexpr engine::Event<QString, QString, QString> NumberOfBuriedPoints{"Number of buried points"};

}  // namespace models
