#pragma once
#include "engine/core/Signal.h"
#include "records/Account.h"

// Signals between the own centre, its panels and the pages for sharing.
namespace models {

struct MineCloudCloseSignal2UI : engine::Signal<> {};  // a panel was left by its own button
struct TutorialsSignal2UI : engine::Signal<> {};       // the user wants to see the help

// The contacts that customers see on a share: IUserModel::ShareContacts.
struct ShareContactsSignal2Cmd : engine::Signal<> {};
struct ShareContactaSignal2UI : engine::Signal<> {};                     // the contacts have come
struct ShareContactSetSignal2Cmd : engine::Signal<records::Contact> {};  // id "0": adds one; without texts: deletes it
struct ShareContactSetSignal2UI : engine::Signal<QString> {};            // id of the contact; "0" when it was deleted

}  // namespace models
