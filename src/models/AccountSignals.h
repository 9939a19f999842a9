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
struct LoginInitFinishSignal2UI : engine::Signal<> {};  // sent once it is known who the user is: the pages then go on
// Sent when the rows of the signed-in account have changed as a whole: they have arrived after signing in, or the
// account has left, in whichever way. Lists read their rows anew, and work that was going on for another account ends.
struct AccountRowsSignal2UI : engine::Signal<> {};
struct LoginExitSignal4UI : engine::Signal<> {};
struct LogoutSignal2Cmd : engine::Signal<> {};
using net::LogoutSignal2UI;
struct LogoutOtherSignal2Cmd : engine::Signal<> {};
struct CancellationSignal2Cmd : engine::Signal<> {};
// Sent when somebody else has signed in: saves the open room or house for the user who has worked on it, without a
// question. The value tells whether that succeeded; it stays empty when there was nothing to save. The commands hold on
// to the pointer until they have ended, so the sender waits until nobody else has it.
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
