/*
 * Holds the working state for laying stones: marks of collected patterns, the composed texture and
 * the colours to choose from. A single mark is written straight to its table, while a whole list
 * from the server goes through data::SetHearts, which gets the ids from before and those that
 * shall hold now.
 */
#include "models/ProcessModel.h"

#include "data/Hearts.h"
#include "data/SqlMgr.h"
#include "scene/board/TextureUtil.h"
#include "util/AppConst.h"

namespace models {

const QList<QColor> IProcessModel::MATERIAL_COLORS{{255, 66, 0},  {255, 255, 25}, {2, 212, 50},  {255, 150, 76},
                                                   {76, 0, 101},  {255, 87, 128}, {0, 100, 152}, {46, 230, 178},
                                                   {255, 2, 205}, {0, 0, 230}};

const QList<QColor> IProcessModel::GAP_COLORS{QColor::fromRgbF(1, 1, 1),
                                              QColor::fromRgbF(0.937f, 0.886f, 0.851f),
                                              QColor::fromRgbF(0.921f, 0.878f, 0.792f),
                                              QColor::fromRgbF(0.847f, 0.682f, 0.243f),
                                              QColor::fromRgbF(0.455f, 0.35f, 0.388f),
                                              QColor::fromRgbF(0.529f, 0.592f, 0.648f),
                                              QColor::fromRgbF(0.227f, 0.227f, 0.227f)};

namespace {

// A table's name cannot be bound as a parameter, so it is put into the text of the statement. It
// must therefore be a fixed name from this code, while status and id are bound.
void Mark(const QString& table, const QString& id, int status) {
    data::SqlMgr::Instance().Execute(QStringLiteral("update %1 set _is_collect = ? where id = ?").arg(table),
                                     {status, id});
}

// An empty list of the server changes nothing.
template <class Row>
engine::Async<bool> MarkOnly(const QStringList& before, const std::vector<QString>& ids) {
    // When `ids` is empty, `before` is passed on both sides, so there is no difference to apply.
    // With "1,2" before and "2,3" from the server, SetHearts gets both lists as they are.
    return data::SetHearts<Row>(before, ids.empty() ? before : QStringList(ids.begin(), ids.end()));
}

}  // namespace

void IProcessModel::SetPaveCollect(const QString& id, int status) {
    Mark(QStringLiteral("TPave"), id, status);
}

void IProcessModel::SetWaveGuideCollect(const QString& id, int status) {
    Mark(QStringLiteral("TWaveGuide"), id, status);
}

engine::Async<bool> IProcessModel::InitPaveCollect(const QStringList& before, const std::vector<QString>& ids) {
    return MarkOnly<data::TPave>(before, ids);
}

engine::Async<bool> IProcessModel::InitWaveGuideCollect(const QStringList& before, const std::vector<QString>& ids) {
    return MarkOnly<data::TWaveGuide>(before, ids);
}

std::vector<data::TPaveStyle> IProcessModel::GetPaveStyleList() const {
    return data::SqlMgr::Instance().GetAllPaveStyle();
}

void IProcessModel::SetComposedTextrue(const engine::TexturePtr& picture) {
    const int most = util::AppConst::MAX_TEX_PIXEL();
    // The longer side decides: with a limit of 2048, a picture of 4096 by 1000 is too large. A
    // null picture is never too large and is stored as it is, which empties the texture.
    const bool isTooLarge = picture && std::max(picture->Width(), picture->Height()) > most;
    // Scales down only while TmpCustomizeProdutct has no info; with info, the picture keeps its
    // full size even above the limit. That product must therefore be set before this call.
    _composedTextrue = isTooLarge && TmpCustomizeProdutct.info.isEmpty()
                           ? board::TextureUtil::ScaleTexture(picture, most, most)
                           : picture;
}

// Lets go of the composed texture and the pictures in WGTextures. TmpCustomizeProdutct stays, and
// so still decides about scaling in the next SetComposedTextrue.
void IProcessModel::Clear() {
    _composedTextrue.reset();
    WGTextures.Clear();
}

}  // namespace models
