#pragma once
#include "engine/core/Inject.h"
#include "models/StonePageModel.h"
#include "models/UserModel.h"
#include "records/ApplyBoard.h"

namespace catalogue {

// Finds the product on a surface and shows it: a stone of the catalogue, one of the user's own or, in rooms of the
// furniture company, the whole piece of furniture.
class StoneSmallDetailCmd : public engine::Command {
    void Execute() override { Hold(Run(Arg<records::ApplyBoard>())); }
    engine::Task Run(records::ApplyBoard board);
    data::TProduct ProductOn(const records::ApplyBoard& board);  // the product has no id when there is none
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace catalogue
