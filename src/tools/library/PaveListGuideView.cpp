#include "tools/library/PaveListGuideView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "tools/HelpFilm.h"
#include "ui/ViewManager.h"
#include "util/UserDataModel.h"

using engine::Child, engine::UIButton;

namespace tools {

void PaveListGuideView::OnCreate() {
    QQuickItem *film = Child(this, u"Video"), *kinds = Child(this, u"ExChangeType");
    kinds->setVisible(false);
    WireHelpFilm(Child<UIButton>(film, u"Btn_Help"), QStringLiteral("SDvideo"), QStringLiteral("水刀教学视频"),
                 records::VideoSource::ScenePave, [] {});
    Child<UIButton>(film, u"Frame/Close")->SetOnClick([=] {
        film->setVisible(false);
        kinds->setVisible(true);
    });
    Child<UIButton>(kinds, u"Tip/Close")->SetOnClick([this] {
        util::UserDataModel::Shown(&util::BeginnerGuide::paveGuide);
        ui::ViewManager::Instance().Close(this);
    });
}

}  // namespace tools
