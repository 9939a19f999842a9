#pragma once
#include "data/PaveRows.h"
#include "engine/core/Inject.h"
#include "engine/ui/Picture.h"
#include "models/UserModel.h"
#include "ui/FilterItem.h"
#include "ui/View.h"

namespace ai {

// A list of options made of their names; the index of each is its id.
using Options = std::vector<data::TDict>;
Options OptionsOf(const QStringList& names);

// The common part of the pages on which the user describes a picture for the AI: photos, a type and a style, and the
// shape and the clarity of the result.
class AiInputView : public ui::BaseView {
    Q_OBJECT
 public:
    // The user has tapped a place for a photo, and picks one from the album.
    Q_INVOKABLE void Pick(engine::Picture* place);

 protected:
    void TypeStyle(const Options& types, const Options& styles);
    // At first the second option is selected, and shown on the button.
    void ScaleClarity(const Options& scales, const Options& clarities);
    ui::FilterItem* Group(const char* name);

 private:
    engine::Task PickInto(QPointer<engine::Picture> place);
    void Choice(const char* name, const Options& options);
    engine::Inject<models::IUserModel> _user;
};

}  // namespace ai
