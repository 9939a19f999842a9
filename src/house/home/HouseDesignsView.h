#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Grid.h"
#include "house/plan/Signals.h"
#include "ui/View.h"

namespace house {

// The list of saved designs. Its first entry begins a new one.
class HouseDesignsView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void Init(std::vector<data::THouseDesign> designs);

 private:
    void Fill(int index, QQuickItem* cell);
    void Open(DesignsOperate operate, const data::THouseDesign& design);
    void Delete(const data::THouseDesign& design);
    engine::RecyclingGrid* _grid = nullptr;
    std::vector<data::THouseDesign> _dataList;
};

class HouseDesignsMediator : public engine::MediatorOf<HouseDesignsView> {
    void OnRegister() override;
};

}  // namespace house
