#pragma once
#include "data/PaveRows.h"
#include "engine/core/Inject.h"
#include "engine/ui/Picture.h"
#include "models/UserModel.h"
#include "ui/FilterItem.h"
#include "ui/View.h"

namespace ai {

// Options by their names; the place in the list is the id.
using Options = std::vector<data::TDict>;
Options OptionsOf(const QStringList& names);

// What the pages that describe a picture to the AI have in common: photos, a type and a style, the shape and the
// clarity of the result.
class AiInputView : public ui::BaseView {
    Q_OBJECT
 public:
    // A place for a photo was touched: the user picks one from the album.
    Q_INVOKABLE void Pick(engine::Picture* place);

 protected:
    void TypeStyle(const Options& types, const Options& styles);
    // The second one is selected, as its button says, until the user chooses.
    void ScaleClarity(const Options& scales, const Options& clarities);
    ui::FilterItem* Group(const char* name);

 private:
    engine::Task PickInto(QPointer<engine::Picture> place);
    void Choice(const char* name, const Options& options);
    engine::Inject<models::IUserModel> _user;
};

}  // namespace ai
