#include "tools/schemes/SchemeMediator.h"

#include <QBuffer>

#include "engine/core/Tween.h"
#include "engine/core/Worker.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "tools/SaveProduct.h"
#include "tools/schemes/PaveAddCase.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"

using engine::Inject;
using records::PaveWaveApplyPara, records::ProductProcessType;
using ui::TipsBox;

namespace tools {

// While the list of schemes is open, it opens the editor with a scheme; otherwise the user edits the pattern that is
// selected in the room.
std::optional<SchemeStart> SchemeMediator::Start() const {
    if (_model->InShortcutTool || _model->ProcessType != ProductProcessType::Null)
        return SchemeStart::New(_model->SeletctProcessProduct);
    const scene::SceneMgr& room = scene::SceneMgr::Instance();
    if (const scene::HpBase* pattern = room.SelectedHp()) {
        auto start = SchemeStart::Edit(pattern->Data().customizeId);
        if (start) start->size = {int(pattern->Data().width), int(pattern->Data().height)};
        return start;
    }
    return room.Selected() ? SchemeStart::Edit(room.Selected()->Board().id) : std::nullopt;
}

void SchemeMediator::OnRegister() {
    View()->_saveAction = [this](const PaveWaveApplyPara& result) { Save(result); };
    View()->_applyAction = [this](const PaveWaveApplyPara& result) { ApplyAndClose(result); };
    View()->_addCaseAction = [this](const PaveWaveApplyPara& result) {
        TipsBox::CreatTipbox(
            QStringLiteral("enture?"), {},
            [=, self = QPointer(this)] {
                if (self) self->AddCase(result);
            },
            [] {});
    };
    const std::optional<SchemeStart> start = Start();
    _session.emplace(Tool(), start ? Page(start->scheme) : QString());
    if (!start) {
        TipsBox::CreatTipbox(QStringLiteral("当前资源不存在"));
        engine::Delay(this, 0, [this] { View()->Leave(); });
        return;
    }
    _model->SeletctProcessProduct = start->scheme;
    View()->Init(*start, _model->InShortcutTool);
    if (start->edited) View()->Track({}, "应用水刀后使用编辑");
}

void SchemeMediator::Save(const PaveWaveApplyPara& result) {
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.name = View()->Data().name;
    product.width = result.width.toInt();
    product.height = result.height.toInt();
    Describe(product, result);
    View()->Track("在小工具尝试保存水刀方案", "在场景内尝试保存水刀方案", false);
    OpenSaveDialog(Tool(), product, result.tex, [view = QPointer(View())](bool saved) {
        if (view)
            view->Track(saved ? "在小工具保存水刀方案" : "在小工具取消保存水刀方案",
                        saved ? "在场景内保存水刀方案" : "在场景内取消保存水刀方案", false);
    });
}

void SchemeMediator::AddCase(const PaveWaveApplyPara& result) {
    AddPaveCaseRequestData data;
    data.rel_id = result.id.toInt();
    data.rel_products = View()->SelectedCase()->Case().ProductToJson();
    data.belong_to = View()->SelectedCase()->Data().belong_to;
    const auto image = [](const engine::TexturePtr& picture) { return picture ? picture->Image() : QImage(); };
    engine::OnWorker([data, whole = image(result.tex), corner = image(result.wgTextures->_zTextrue),
                      strip = image(result.wgTextures->_bTexture)]() mutable {
        const auto png = [](const QImage& picture) {
            QBuffer bytes;
            return !picture.isNull() && picture.save(&bytes, "PNG") ? bytes.data() : QByteArray();
        };
        data.thumb = png(whole.scaled(256, 256, Qt::KeepAspectRatio, Qt::SmoothTransformation));
        data.case_img = png(whole);
        data.z_img = png(corner);
        data.b_img = png(strip);
        return data;
    }).Then(this, [](const AddPaveCaseRequestData& made) { Inject<PaveAddCaseSignal2Cmd>()->Dispatch(made); });
}

engine::Task SchemeMediator::ApplyAndClose(PaveWaveApplyPara result) {
    View()->SetBusy(true);
    const bool isApplied = co_await Apply(result);
    View()->SetBusy(false);
    if (isApplied) ui::ViewManager::Instance().CloseHighPriority(*View()->UI());
}

}  // namespace tools
