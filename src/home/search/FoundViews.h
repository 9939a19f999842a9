#pragma once
#include "catalogue/stones/StoneCells.h"
#include "models/UserModel.h"
#include "scene/library/SceneListView.h"

namespace home {

// Lists of all results: of a search or, with `filtered` in their template, of the filter page.
//
// A list of scenes.
class FoundScenesView : public scene::SceneListView {
    Q_OBJECT
 public:
    void OnCreate() override;
    bool Filtered() const { return property("filtered").toBool(); }
    void ShowNewest(const QStringList& ids);  // called when the filter finds no scene
};

class FoundScenesMediator : public engine::MediatorOf<FoundScenesView> {
    void OnRegister() override;
};

// A list of stones, or with `paintings` of landscape paintings.
class FoundStonesView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    bool Filtered() const { return property("filtered").toBool(); }
    bool Paintings() const { return property("paintings").toBool(); }
    catalogue::StoneCells* Stones() { return _stones; }

 private:
    catalogue::StoneCells* _stones = nullptr;
};

class FoundStonesMediator : public engine::MediatorOf<FoundStonesView> {
    void OnRegister() override;

    QStringList Found() const;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace home
