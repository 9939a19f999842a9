/*
 * Lets the user name, size and categorise a tool's result and then saves it. OnCreate copies the
 * product from the process model into `data` and fills the fields from it. With the switch on, the
 * save button dispatches the product and waits for a ResUploadResultSignal2UI with the same id;
 * with it off, it goes straight to Save2Photo, which also ends a successful wait. A failed save
 * leaves the dialog open, so that the user can try again.
 */
#include "tools/SaveMyProductView.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "models/OwnStoneSignals.h"
#include "models/ToolWork.h"
#include "net/ResUploader.h"
#include "tools/SaveProduct.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/FileUtil.h"
#include "util/Session.h"

using engine::Child, engine::Inject, engine::UIButton, engine::UIInput;
using records::ProductProcessType;
using ui::TipsBox;

namespace tools {

namespace {

// The index of each tool's category in the list.
int CategoryOf(ProductProcessType tool) {
    // These are positions in the order that GetCustomizeCategories returns, not ids, so a change
    // of that order changes what gets preselected.
    switch (tool) {
        case ProductProcessType::Pave:
        case ProductProcessType::WaveGuide:
            return 3;
        case ProductProcessType::Piece:
            return 2;
        case ProductProcessType::Cut:
            return 5;
        case ProductProcessType::Null:
            break;
    }
    return 0;
}

}  // namespace

void SaveMyProductView::OnCreate() {
    const auto field = [this](QStringView name) {
        auto input = Child<UIInput>(this, QStringLiteral("Content/Frame/%1").arg(name));
        input->SetOnEndEidt([this](const QString&) { VerifyInput(); });
        return input;
    };
    _form = {field(u"Name/InputField"), field(u"Size/InputField_Width"), field(u"Size/InputField_Height")};
    _typeIfd = Child<UIInput>(this, u"Content/Frame/Type/InputField");
    _typeIfd->SetOnEndEidt([this](const QString& type) { OnTypeAdd(type); });
    _save2PhotoTog = Child<engine::UIToggle>(this, u"Content/Frame/Toggle_Save2Photo");
    Child<UIButton>(this, u"Content/Button_Save")->SetOnClick([this] { OnSave2CustomizeClick(); });
    Child<UIButton>(this, u"Content/Button_Quit")->SetOnClick([this] {
        // A copy, so that the callback can still be called if closing destroys the view and its
        // members.
        const Callback cancel = _cancelCallback;
        ui::ViewManager::Instance().Close(this);
        if (cancel) cancel();
    });
    Inject<models::ResUploadResultSignal2UI>()->AddListener(
        this, [this](net::EUploadType type, const QString& id, const net::UploadReply& reply) {
            // The signal also carries results for other resources and products; only the answer
            // for this one may unlock the buttons.
            if (type != net::EUploadType::Stone || id != data.id) return;
            SetSaving(false);
            // A null reply counts as success here; only the status kNotSaved keeps the dialog
            // open.
            if (!reply || reply->status != kNotSaved) Save2Photo();
        });

    const Inject<models::IProcessModel> model;
    data = model->TmpCustomizeProdutct;
    _form.Show(data);
    InitTypes(CategoryOf(model->_saveProcessOrigin));
    if (const auto& picture = model->ComposedTextrue()) {
        // The joints and the scaling are worked out away from the UI, on copies. A picture of 2000
        // by 1000 becomes 560 by 280.
        engine::OnWorker([image = picture->Image(), product = data] {
            constexpr int kShown = 560;
            return WithJoints(image, product).scaled(kShown, kShown, Qt::KeepAspectRatio, Qt::SmoothTransformation);
        }).Then(this, [this](const QImage& small) {
            Child<engine::Picture>(this, u"Content/Frame/Picture")->SetImage(small);
        });
    }
}

// May come after OnCreate, as the buttons read the callbacks only when clicked. Either may be
// empty.
void SaveMyProductView::InitCallback(Callback save, Callback cancel) {
    _saveCallback = std::move(save);
    _cancelCallback = std::move(cancel);
}

void SaveMyProductView::InitTypes(int preselected) {
    for (const auto& row : data::SqlMgr::Instance().GetCustomizeCategories(util::Viewer()))
        _typeList.push_back({row.name, row.id, row.sort});
    const auto show = [this](const ui::DropOption& option) { _typeIfd->SetInputText(option._name, true); };
    _typeDrop.Init(Child<engine::Dropdown>(this, u"Content/Frame/Type/Dropdown"), _typeList, show);
    // An index past the end is ignored: with four categories, the 5 for Cut leaves the dropdown's
    // own choice.
    if (preselected < int(_typeList.size())) _typeDrop.SetValue(preselected);
    if (const auto chosen = _typeDrop.GetDropOption()) show(*chosen);
}

// Selects the category with the typed name, and creates it if there is none. The row is stored at
// once, so it remains even if the user then cancels the dialog.
void SaveMyProductView::OnTypeAdd(const QString& newType) {
    const QString name = newType.trimmed();
    if (name.isEmpty()) {
        TipsBox::CreatTipbox(QStringLiteral("类型名称不能为空"), QStringLiteral("输入错误"));
        if (const auto chosen = _typeDrop.GetDropOption()) _typeIfd->SetInputText(chosen->_name, true);
        return;
    }
    auto type =
        std::find_if(_typeList.begin(), _typeList.end(), [&](const auto& option) { return option._name == name; });
    if (type == _typeList.end()) {
        const data::TCustomizeCategory row(util::FileUtil::GenerateGuid(), name);
        data::SqlMgr::Instance().InsertOrReplace(row);
        // Inserting may move the elements, so `type` must take the iterator that insert returns.
        type = _typeList.insert(type, {row.name, row.id});
        _typeDrop.Add(*type);
    }
    // The index counts in `_typeList`, so the dropdown must have its options in the same order;
    // both get new ones at the end.
    _typeDrop.SetValue(int(type - _typeList.begin()));
}

bool SaveMyProductView::VerifyInput() const {
    const QString wrong = _form.Wrong();
    if (!wrong.isEmpty()) TipsBox::CreatTipbox(wrong);
    return wrong.isEmpty();
}

void SaveMyProductView::OnSave2CustomizeClick() {
    if (!VerifyInput()) {
        TipsBox::CreatTipbox(QStringLiteral("请确认所有属性正确输入"), QStringLiteral("自定义产品"));
        return;
    }
    // Runs before anything is stored: it reports the user's decision, not the outcome.
    if (_saveCallback) _saveCallback();
    // The switch adds the product, although its name speaks of the album.
    if (!_save2PhotoTog->IsOn()) return Save2Photo();
    _form.Take(data);
    // Without a chosen option, the product keeps the category it came with.
    if (const auto type = _typeDrop.GetDropOption())
        std::tie(data.category, data._category_id) = std::pair(type->_name, type->_id);
    // Comes before the dispatch, because the answer to it releases the buttons again.
    SetSaving(true);
    Inject<Save2CustomizeSignal2Cmd>()->Dispatch(data);
}

void SaveMyProductView::Save2Photo() {
    Inject<models::ToolWork>()->SetKept();
    Inject<Save2PhotoSignal2Cmd>()->Dispatch();
    ui::ViewManager::Instance().Close(this);
}

// Blocks both buttons, so that the dialog is neither submitted twice nor quit before the answer
// arrives.
void SaveMyProductView::SetSaving(bool saving) {
    Child<UIButton>(this, u"Content/Button_Save")->SetBusy(saving);
    Child<UIButton>(this, u"Content/Button_Quit")->SetInteractable(!saving);
}

}  // namespace tools
