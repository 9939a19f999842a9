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

// The page of a scheme editor: the cases of the scheme, a slot for the stone of each block, the pattern with these
// stones, and its size. The pattern shows the stones in their real size. A scheme is either a picture with a template,
// or a model.
//
// An editor consists of a class derived from this one, a template with the piece SchemeBench as its content, and a
// mediator derived from SchemeMediator:
//
//     class WaveGuideProcessView : public SchemeView { … };      // "WaveGuideProcessBase" in its template
//     WaveGuideProcessBase { id: root; SchemeBench { editor: root } }
//
// Editors override the virtual functions below. Without that, the class is the editor of waterjet patterns.
class SchemeView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(QSizeF shape READ Shape NOTIFY changed)  // proportions of the pattern on the page
    Q_PROPERTY(bool hollow MEMBER _hollow NOTIFY changed)
    Q_PROPERTY(bool drawn READ IsDrawn NOTIFY changed)    // whether there is a CAD drawing
    Q_PROPERTY(bool edits MEMBER _revert NOTIFY changed)  // the user edits something that lies in the room
    Q_PROPERTY(bool shortCut MEMBER _shortCut NOTIFY changed)
    Q_PROPERTY(bool listOpen MEMBER _listOpen NOTIFY changed)  // the list of schemes is at the left
 public:
    static constexpr int kShown = 702;  // units: the longer side of the pattern on the page

    void OnCreate() override;
    void Init(const SchemeStart& start, bool shortCut);

    const models::ProcessProduct& Data() const { return _data; }
    ItemPaveCase* SelectedCase() const { return _selectCaseItem; }
    void SetBusy(bool busy);
    void Track(const char* shortCut, const char* scene, bool withScheme = true) const;

    // Gets the result when all stones are laid. If the size is not valid, the user gets a message instead.
    using Use = std::function<void(const records::PaveWaveApplyPara&)>;
    Use _saveAction, _applyAction, _addCaseAction;
    void Leave();

 Q_SIGNALS:
    void changed();

 protected:
    // Whether the pattern keeps its proportions, so that a new width also changes the height, and the reverse.
    virtual bool KeepsShape() const { return true; }
    // The parts of the model for each block.
    virtual PaveModel::Blocks BlocksOf(engine::Node* model) const { return PaveModel::InOrder(model); }
    virtual int LeastPixels() const { return 600; }  // least width of a model's picture
    // For a model: whether the block shows four slabs that mirror each other.
    virtual bool IsBookMatched(int /*block*/) const { return false; }
    // Turns the model to the front, so that one metre is one unit. `size`: the size of the pattern that it shows.
    virtual void Stand(engine::Node* model, QSize size) const;
    // Adds further data to the result, beside the picture and the stones. Removes the picture when there is no valid
    // result.
    virtual engine::Async<records::PaveWaveApplyPara> Complete(records::PaveWaveApplyPara result);

    // Draws the stone into a block of the picture. `pixels`: how many of them stand for a millimetre.
    using StencilPtr = std::shared_ptr<const board::Stencil>;
    static engine::Async<engine::TexturePtr> Lay(const StencilPtr& stencil, const engine::TexturePtr& picture,
                                                 int block, const records::SceneProduct& product,
                                                 const engine::TexturePtr& stone, double pixels);

 private:
    QString Title() const { return _data.name; }
    QSize Whole() const;  // size in millimetres of the pattern on the page
    QSizeF Shape() const;
    // For models: units for a millimetre.
    double Scale() const { return double(kShown) / std::max({1, _width, _height}); }
    bool IsDrawn() const { return !_data.cad.isEmpty(); }
    bool IsModel() const { return _data.type == 1; }
    bool HasScheme() const { return _stencil || _paveModel; }  // false when its package is no longer on the device

    models::ToolWork::Draft Made() const;
    // Restores the stones that the case had when its page was closed.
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
    // Lays all stones of the selected case again, in the present size.
    void FitStones();
    void Fill(const Products& products, bool isNew);  // `isNew`: the user has just chosen the stone
    engine::Task FillNext(engine::Task last, QPointer<ItemPaveCase> cell, Products products, bool isNew);
    // Whether stones that are being laid on this case are still wanted: not after it was reset, and on a model only
    // while the case is selected. `resets`: Work::resets when the laying began.
    bool Counts(const ItemPaveCase* cell, int resets) const;
    engine::Task FillPicture(QPointer<ItemPaveCase> cell, int resets, Products products, bool isNew);
    engine::Task FillModel(QPointer<ItemPaveCase> cell, int resets, Products products, bool isNew);
    engine::Async<engine::TexturePtr> Picture() const;
    engine::Task HandOver(Use use);
    void SendCad();
    void SetSending(bool sending);  // the drawing is being sent

    models::ProcessProduct _data;
    int _width = 0, _height = 0;  // in millimetres, as last accepted
    bool _shortCut = false, _listOpen = false, _hollow = false, _revert = false, _initCase = false;
    std::vector<ItemPaveCase*> _cases;
    QPointer<ItemPaveCase> _selectCaseItem;
    std::vector<ItemProcessProdcutSelect*> _productItemList;
    StencilPtr _stencil;        // only for schemes that are pictures
    engine::BundlePtr _bundle;  // kept while the page shows its model
    QPointer<engine::Node> _model;
    QPointer<PaveModel> _paveModel;  // null without a model
    std::vector<QImage> _marks;
    QSet<int> _missing;  // blocks of the model whose stones are not on this device
    struct Work {
        int own = 0, width = 0;  // the width for which the original picture was made, and that of the present one
        int resets = 0;          // stones that were chosen before the last reset are ignored
        PaveModel::Offsets offsets;
    };
    std::map<const ItemPaveCase*, Work> _work;
    engine::Task _filling;
};

}  // namespace tools
