#include "tools/ItemPaveCase.h"

#include "engine/core/Worker.h"
#include "engine/ui/Child.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using engine::TexturePtr;
using util::PathIn, util::Util;

namespace tools {

void ItemPaveCase::SetCase(const data::TPaveCase& row, QSizeF scheme, Selected selected,
                           std::optional<data::TCustomizeProduct> edited) {
    _data = row;
    _cProduct = std::move(edited);
    _case = ProcessCase(row);
    _read = _changed = nullptr;
    _selectedAction = std::move(selected);
    _shape = scheme.isEmpty() ? QSizeF(140, 140) : scheme.scaled(140, 140, Qt::KeepAspectRatio);
    Q_EMIT shapeChanged();
    SetOnCheck([this](bool on) {
        if (on && _selectedAction) _selectedAction(*this);
    });
    ShowPicture();
}

// The folder of the edited product, or of the scheme's package.
QString ItemPaveCase::Folder() const {
    constexpr int kBorderLine = 2;
    if (_cProduct) return PathIn(Util::CustomizeProductPath(), _cProduct->id);
    const QString scheme = QString::number(_data.rel_id);
    return _data.belong_to == kBorderLine ? Util::GetWaveGuidePath(scheme) : Util::GetPavePath(scheme);
}

void ItemPaveCase::ShowPicture() {
    auto picture = engine::Child<ui::UIRawImage>(this, u"Image");
    if (_changed) return picture->SetTexture(_changed);
    picture->LoadAndSave(_cProduct ? _cProduct->thumb : _data.thumb, Folder());
}

void ItemPaveCase::RefreshProduct(int index, const records::SceneProduct& product, const TexturePtr& picture) {
    _case.RefreshProduct(index, product);
    _changed = picture;
    ShowPicture();
}

void ItemPaveCase::Reset() {
    _case = ProcessCase(_data);
    _changed.reset();
    ShowPicture();
    SetCheck(true, true);
    if (_selectedAction) _selectedAction(*this);
}

engine::Async<TexturePtr> ItemPaveCase::ComposeTex() {
    if (const TexturePtr& picture = _changed ? _changed : _read) {
        engine::Async<TexturePtr> there;
        there.Finish(picture);
        return there;
    }
    const QString file =
        PathIn(Folder(), Util::GetFileNamePrefix(_cProduct ? _cProduct->material_map : _data.case_img));
    const auto reading =
        engine::OnWorker([file] { return file.isEmpty() ? nullptr : util::FileUtil::ReadTexutre(file); });
    reading.Then(this, [this](const TexturePtr& picture) { _read = picture; });
    return reading;
}

}  // namespace tools
