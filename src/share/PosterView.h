#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "records/ShareSmallToolData.h"
#include "share/Poster.h"
#include "ui/View.h"

// Posters on the screen, while they are made and on their way.
namespace share {

class PosterView : public ui::BaseView {
    Q_OBJECT
 protected:
    // Fetches the room and the code of a share, composes the poster, shows it and writes the file. When that fails the
    // user has been told, and _file is empty.
    engine::Task Make(Poster poster, data::TShare share, QString ownPicture);
    // The same with pictures that are there.
    engine::Task Write(Poster poster, QString name);
    QString _file;
};

// What everybody sees whom the user tells of the share.
Poster PosterOf(const records::UserInfo& user, const data::TShare& share,
                const std::optional<records::Contact>& person);

// The poster for the photo album. The page closes by itself.
class ShareDownQRView : public PosterView {
    Q_OBJECT
    void OnCreate() override;
    engine::Task Save();
};

// The poster for the timeline, in the look of the room's style. It lies over all pages until it has gone out.
class ShareFriendsView : public PosterView {
    Q_OBJECT
 public:
    void OnCreate() override;
    engine::Task InitView(Poster poster, data::TShare share, QString pic);
};

// The same with the result of a tool, for any of the messaging apps.
class SharePictureView : public PosterView {
    Q_OBJECT
 public:
    engine::Task InitView(records::ShareSmallToolData data);
};

}  // namespace share
