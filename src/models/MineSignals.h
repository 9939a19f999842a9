#pragma once
#include "engine/core/Signal.h"
#include "records/Account.h"

// What the own centre, its panels and the pages for sharing tell each other.
namespace models {

struct MineCloudCloseSignal2UI : engine::Signal<> {};  // a panel was left by its own button
struct TutorialsSignal2UI : engine::Signal<> {};       // the help is wanted

// The contacts that customers see on a share: IUserModel::ShareContacts.
struct ShareContactsSignal2Cmd : engine::Signal<> {};
struct ShareContactaSignal2UI : engine::Signal<> {};                     // they are there
struct ShareContactSetSignal2Cmd : engine::Signal<records::Contact> {};  // id "0": a new one; without texts: it goes
struct ShareContactSetSignal2UI : engine::Signal<QString> {};            // its id, "0" when it has gone

}  // namespace models
