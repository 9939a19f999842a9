#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "records/ShareSmallToolData.h"
#include "share/Poster.h"
#include "ui/View.h"

// Pages that show posters while these are made and sent.
namespace share {

class PosterView : public ui::BaseView {
    Q_OBJECT
 protected:
    // Downloads the picture and the code of a share, composes the poster, shows it and writes its file. On failure the
    // user gets a message, and _file stays empty.
    engine::Task Make(Poster poster, data::TShare share, QString ownPicture);
    // Composes, shows and writes a poster whose pictures are there already.
    engine::Task Write(Poster poster, QString name);
    QString _file;
};

// A poster with the texts that all looks have: the title, the company and the contact.
Poster PosterOf(const records::UserInfo& user, const data::TShare& share,
                const std::optional<records::Contact>& person);

// Makes the poster for the photo album. The page closes by itself.
class ShareDownQRView : public PosterView {
    Q_OBJECT
    void OnCreate() override;
    engine::Task Save();
};

// Makes the poster for the timeline, with the look that suits the room's style. It covers all pages until it has been
// sent.
class ShareFriendsView : public PosterView {
    Q_OBJECT
 public:
    void OnCreate() override;
    engine::Task InitView(Poster poster, data::TShare share, QString pic);
};

// Does the same with the result of a tool, for any messaging app.
class SharePictureView : public PosterView {
    Q_OBJECT
 public:
    engine::Task InitView(records::ShareSmallToolData data);
};

}  // namespace share
