#pragma once
#include "engine/core/Inject.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/ToolSession.h"
#include "tools/schemes/PaveModel.h"
#include "ui/View.h"

namespace tools {

// Makes running bond of up to four stones: a patch of four rows. The stone that was chosen last sets the size of the
// boards.
class PavingView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QSizeF patch READ Patch NOTIFY changed)  // size of the patch on the page
    Q_PROPERTY(bool shortCut MEMBER _shortCut NOTIFY changed)
    Q_PROPERTY(bool listOpen MEMBER _listOpen NOTIFY changed)  // the list of schemes is at the left
 public:
    void OnCreate() override;
    QSize Size() const { return _size; }  // millimetres
    engine::Async<engine::TexturePtr> Picture();
    void SetBusy(bool busy);

    void Save2PhotoBtnOnClick();  // saves the picture in the album

    std::function<void(bool apply)> _handOverAction;

 Q_SIGNALS:
    void changed();

 private:
    QSizeF Patch() const;
    double Scale() const { return Patch().width() / _size.width(); }  // units for a millimetre
    void Fill(int block, const records::SceneProduct& product);
    models::ToolWork::Draft Made() const;
    void GoOn(const models::ToolWork::Draft& before);
    void SetSize(QSize size);

    std::vector<ItemProcessProdcutSelect*> _slots;
    int _last = 0;  // the block that was filled last
    PaveModel::Offsets _offsets;
    PaveModel* _paveModel = nullptr;
    engine::Node* _model = nullptr;
    QSize _size{1800, 1200};
    bool _shortCut = false, _listOpen = false;
};

class PavingMediator : public engine::MediatorOf<PavingView> {
    Q_OBJECT
    void OnRegister() override;
    void OnRemove() override { _session.reset(); }
    engine::Task HandOver(bool apply);
    std::optional<ToolSession> _session;
};

}  // namespace tools
