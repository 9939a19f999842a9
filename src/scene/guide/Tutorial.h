#pragma once
#include "models/Moments.h"
#include "ui/View.h"

namespace scene {

// The steps of the tutorial. The number is stored, and is part of the panel's name in the template.
enum class GuideStep {
    None = 0,
    StartDownload = 1,
    Download = 2,
    OpenRoom = 3,
    OpenLibrary = 4,
    TakeStone = 6,
    LayStone = 7,
    FourPieces = 9,
    OpenMatching = 14,
    MatchStone = 15,
    MatchFilled = 16,
    MatchFour = 17,
    MatchSingle = 18,
    LayMatch = 19,
    OpenSchemes = 20,
    DownloadScheme = 22,
    OpenScheme = 23,
    SchemeStone = 24,
    SchemeSlot = 25,
    ApplyScheme = 26,
    LayScheme = 27,
    ShowStones = 28,
    OpenStone = 29,
    LeaveStone = 30,
    ShareRoom = 31,
    ShareContact = 32,
    Choice = 33,
    Finished = 100
};

// Leads a new user through the first room, from the list of rooms to a design that is shared. It stores the current
// step, is told what the user does, and opens the overlay (SceneGuideView) when the user has come to the page of the
// next step.
class Tutorial : public QObject {
    Q_OBJECT
 public:
    explicit Tutorial(QObject* context);
    static GuideStep Step();
    static void GoTo(GuideStep step);

 private:
    void FollowPackages();
    void OnOpen(const ui::UIType& page);
    void Begin();
    engine::Task FindRoom();
    engine::Task Arrive();
    void OnMoment(models::Moment moment);
    void GoOn();
    void Lead(GuideStep to);

    engine::Task _arriving;
    QString _room;  // the room that the tutorial takes place in
};

}  // namespace scene
