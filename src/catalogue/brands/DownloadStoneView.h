#pragma once
#include "catalogue/brands/StoneOptions.h"
#include "catalogue/stones/StoneCells.h"
#include "engine/core/Inject.h"
#include "engine/ui/Button.h"
#include "ui/View.h"

namespace catalogue {

// Lists the stones that are not on this device, to download them; with `deletes` those that are, to delete them.
class DownloadStoneView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool done MEMBER _done NOTIFY doneChanged)  // no stone is left to download
 public:
    void OnCreate() override;
    bool Deletes() const { return property("deletes").toBool(); }
    StoneOptions* Options() { return _options; }
    StoneCells* Stones() { return _stones; }
    // Shows another list, and deselects all stones, so that no hidden one stays selected.
    void RefreshStoneList(const models::IStonePageModel::Ids& found);
    void ShowDone(bool done);
    engine::UIButton* Start() { return _start; }

 Q_SIGNALS:
    void doneChanged();

 private:
    StoneOptions* _options = nullptr;
    StoneCells* _stones = nullptr;
    engine::UIButton* _start = nullptr;
    bool _done = false;
};

class DownloadStoneMediator : public engine::MediatorOf<DownloadStoneView> {
    void OnRegister() override;

    void Ask(std::function<models::IStonePageModel::Ids()> query);
    void CheckDone();
    void AskToDelete(const QStringList& ids);
    void Delete(const QStringList& ids);

    engine::Inject<models::IStonePageModel> _model;
    std::function<models::IStonePageModel::Ids()> _query;  // the last query, to repeat it
};

// Offers some stones of the page below for download; it gets their ids.
class StoneBatchDownView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    StoneCells* Stones() { return _stones; }

 private:
    StoneCells* _stones = nullptr;
};

class StoneBatchDownMediator : public engine::MediatorOf<StoneBatchDownView> {
    void OnRegister() override;
};

}  // namespace catalogue
