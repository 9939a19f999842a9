#include "tools/HelpFilm.h"

#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "models/ViewerSignals.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"

namespace tools {

void WireHelpFilm(engine::UIButton* button, const QString& key, const QString& title, records::VideoSource source,
                  std::function<void()> report) {
    button->SetOnClick([=] {
        if (!ui::TipsBox::CheckNet()) return;
        report();
        records::VideoData film;
        film.url = util::AppConst::WebResource() + engine::Inject<models::IUserModel>()->GetCommonFileUrl(key);
        film.forcedPlayTime = source == records::VideoSource::Normal ? 0 : 3;
        film.title = title;
        film.source = source;
        engine::Events::Broadcast(models::OpenVideoView, film);
    });
}

}  // namespace tools
