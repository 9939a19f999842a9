#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/List.h"
#include "models/StonePageModel.h"
#include "models/UserModel.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace catalogue {

// The new varieties: banners, the featured three, and all others by colour.
class StoneNewView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    void InitAddList(const std::vector<records::CustBanerData>& banners);
    void InitColorList(const std::vector<data::TDict>& colors);
    void InitSpecialList(const QStringList& ids);  // the first three
    void RefreshStoneList(const QStringList& ids, bool reset);
    models::StoneQuery Chosen();
    const QStringList& Ids() const { return _ids; }

    engine::Signal<> stoneListRequestSignal;

 private:
    void AskAtTheEnd();
    double HeightOf(int cell) const;
    void Fill(int cell, QQuickItem* item);

    engine::RecyclingList* _list = nullptr;
    QQuickItem *_head = nullptr, *_filter = nullptr;  // the first two cells hold them
    QStringList _ids;
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<models::IUserModel> _user;
};

class StoneNewMediator : public engine::MediatorOf<StoneNewView> {
    void OnRegister() override;
    void OnRemove() override;

    engine::Task Load(bool reset);
    engine::Task _loading;
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
