/*
 * Shows one stone of a photo search and opens its details on a tap. SetData needs the image that
 * OnCreate has looked up, so the cell must be created first. It also keeps a copy of the product,
 * which Open broadcasts once the account check has passed.
 */
#include "scene/search/ItemSearchStone.h"

#include "engine/core/Inject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/StoneSignals.h"
#include "models/UserModel.h"
#include "util/Util.h"

using namespace engine;
using util::Util;

namespace scene {

void ItemSearchStone::OnCreate() {
    _image = Child<ui::UIRawImage>(this, u"Bg/Image");
    Child<UIButton>(this, u"Bg")->SetOnClick([this] { Open(); });
}

void ItemSearchStone::SetData(const data::TProduct& product, double similarity, bool unsure, double best) {
    _data = product;
    // 0.9312 is shown as 93.12.
    const QString percent = QString::number(similarity * 100, 'f', 2);
    // For a guess the title stays empty, because the sentence below already names the stone.
    SetText(this, u"StoneName", unsure ? QString() : product.name);
    SetText(this, u"Similarity",
            unsure ? QStringLiteral("它可能是%1(相似度%2%)").arg(product.name, percent)
                   : QStringLiteral("相似度%1%").arg(percent));
    // Stones that share the highest similarity are all marked, but none is when the result is
    // unsure.
    setProperty("best", !unsure && similarity >= best);
    _image->LoadAndSave(Util::GetImageUrl(product.img, Util::FillBox, 480, 372),
                        util::PathIn(Util::ProductPath(), product.id), {.suffix = QStringLiteral("_thumb_1")});
}

void ItemSearchStone::Open() {
    const bool signedIn =
        Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone);
    if (signedIn) Events::Broadcast(models::OpenProductDetail, _data);
}

}  // namespace scene
