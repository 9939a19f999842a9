#pragma once
#include "engine/scene/Bundle.h"
#include "models/ToolWork.h"
#include "records/PaveWaveTextures.h"
#include "scene/board/Stencil.h"
#include "tools/ItemPaveCase.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/schemes/PaveModel.h"
#include "tools/schemes/SchemeStart.h"
#include "ui/View.h"

namespace tools {

// The page of a scheme editor: the cases of the scheme, a slot for the stone of each block, the pattern with those
// stones, and its size. Stones lie in it in true size. The scheme is a picture with a template, or a model.
//
// An editor is a class of this one with a template of its own, whose content is the piece SchemeBench, and a mediator
// of SchemeMediator:
//
//     class WaveGuideProcessView : public SchemeView { … };      // "WaveGuideProcessBase" in its template
//     WaveGuideProcessBase { id: root; SchemeBench { editor: root } }
//
// It says what is different by the virtual functions below. Without them it is the editor of waterjet patterns.
class SchemeView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(QSizeF shape READ Shape NOTIFY changed)  // of the pattern on the page
    Q_PROPERTY(bool hollow MEMBER _hollow NOTIFY changed)
    Q_PROPERTY(bool drawn READ IsDrawn NOTIFY changed)    // there is a CAD drawing
    Q_PROPERTY(bool edits MEMBER _revert NOTIFY changed)  // changes what is in the room
    Q_PROPERTY(bool shortCut MEMBER _shortCut NOTIFY changed)
    Q_PROPERTY(bool listOpen MEMBER _listOpen NOTIFY changed)  // schemes stand at its left
 public:
    static constexpr int kShown = 702;  // units: the longer side of the pattern on the page

    void OnCreate() override;
    void Init(const SchemeStart& start, bool shortCut);

    const models::ProcessProduct& Data() const { return _data; }
    ItemPaveCase* SelectedCase() const { return _selectCaseItem; }
    void SetBusy(bool busy);
    void Track(const char* shortCut, const char* scene, bool withScheme = true) const;

    // The result goes there when all stones are laid; with sizes that are none the user is told instead.
    using Use = std::function<void(const records::PaveWaveApplyPara&)>;
    Use _saveAction, _applyAction, _addCaseAction;
    void Leave();

 Q_SIGNALS:
    void changed();

 protected:
    // One side of a new size sets the other, as the scheme has them.
    virtual bool KeepsShape() const { return true; }
    // The parts of each block of a model.
    virtual PaveModel::Blocks BlocksOf(engine::Node* model) const { return PaveModel::InOrder(model); }
    virtual int LeastPixels() const { return 600; }  // of the width of a model's picture
    // Of a model: four slabs mirror each other there.
    virtual bool IsBookMatched(int /*block*/) const { return false; }
    // Turns a model so that it is seen from the front, one metre being one unit. It shows a pattern of that size.
    virtual void Stand(engine::Node* model, QSize size) const;
    // What the result has beside the picture and the stones; without a picture there is none.
    virtual engine::Async<records::PaveWaveApplyPara> Complete(records::PaveWaveApplyPara result);

    // A picture with that stone in one of its blocks; `pixels` of it show a millimetre.
    using StencilPtr = std::shared_ptr<const board::Stencil>;
    static engine::Async<engine::TexturePtr> Lay(const StencilPtr& stencil, const engine::TexturePtr& picture,
                                                 int block, const records::SceneProduct& product,
                                                 const engine::TexturePtr& stone, double pixels);

 private:
    QString Title() const { return _data.name; }
    QSize Whole() const;  // millimetres of the pattern on the page
    QSizeF Shape() const;
    double Scale() const { return double(kShown) / std::max({1, _width, _height}); }  // of a model: units a millimetre
    bool IsDrawn() const { return !_data.cad.isEmpty(); }
    bool IsModel() const { return _data.type == 1; }
    bool HasScheme() const { return _stencil || _paveModel; }  // its package may have gone from the device

    models::ToolWork::Draft Made() const;
    // With those that it had when its page was closed.
    void GoOn(ItemPaveCase& cell, const QString& stones, const QString& offsets);
    void WireSize(QStringView name, int& length, int& other);
    void SetSize(int& length, int& other, int to);
    void ShowSize();

    engine::Task Read(SchemeStart start);
    void FitModel();
    void ShowMarks();
    void Select(ItemPaveCase& cell);
    void MakeSlots();
    void ShowPicture();
    void Reset();

    using Products = QMap<int, records::SceneProduct>;  // by block
    void FitStones();                                   // all of the selected case lie there in the size of now
    void Fill(const Products& products, bool isNew);    // `isNew`: one that the user has just chosen
    engine::Task FillNext(engine::Task last, QPointer<ItemPaveCase> cell, Products products, bool isNew);
    bool Counts(const ItemPaveCase* cell, int resets) const;  // false after a later reset
    engine::Task FillPicture(QPointer<ItemPaveCase> cell, int resets, Products products, bool isNew);
    engine::Task FillModel(QPointer<ItemPaveCase> cell, int resets, Products products, bool isNew);
    engine::Async<engine::TexturePtr> Picture() const;
    engine::Task HandOver(Use use);
    void SendCad();
    void SetSending(bool sending);  // the drawing is on its way

    models::ProcessProduct _data;
    int _width = 0, _height = 0;  // millimetres, as last accepted
    bool _shortCut = false, _listOpen = false, _hollow = false, _revert = false, _initCase = false;
    std::vector<ItemPaveCase*> _cases;
    QPointer<ItemPaveCase> _selectCaseItem;
    std::vector<ItemProcessProdcutSelect*> _productItemList;
    StencilPtr _stencil;        // of a scheme that is a picture
    engine::BundlePtr _bundle;  // kept as long as its model shows
    QPointer<engine::Node> _model;
    QPointer<PaveModel> _paveModel;  // with it
    std::vector<QImage> _marks;
    QSet<int> _missing;  // blocks of a model whose stones are not on this device
    struct Work {
        int own = 0, width = 0;  // for which its picture was made, and is now
        int resets = 0;          // what was filled before the last one counts no more
        PaveModel::Offsets offsets;
    };
    std::map<const ItemPaveCase*, Work> _work;
    engine::Task _filling;
};

}  // namespace tools
