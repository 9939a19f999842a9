#pragma once
#include "engine/core/Inject.h"
#include "records/DazIde.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace catalogue {

// The list of slabs that match the given word, or of all. It fetches them when it opens.
class StoneCollectLandscapeView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool filled MEMBER _filled NOTIFY filledChanged)
 public:
    void OnCreate() override;
    void InitDazIdeProductList(std::vector<records::DazIdeProduct> slabs);

 Q_SIGNALS:
    void filledChanged();
    void retry();

 private:
    std::vector<records::DazIdeProduct> _dataList;
    ui::CellList* _listView = nullptr;
    bool _filled = false;
};

class StoneCollectLandscapeMediator : public engine::MediatorOf<StoneCollectLandscapeView> {
    void OnRegister() override;

    engine::Task Load();
    engine::Task _loading;
};

}  // namespace catalogue
