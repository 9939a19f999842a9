#pragma once

namespace models {

// Where the user adds products of his own, or who backs them up. It goes with CustomizeStoneAddOpenSignal2Cmd and
// CustomizeStoneUploadSignal2Cmd; reports and messages depend on it.
enum PictureSource {
    FromOwnCentre = 0,
    FromTools = 1,
    MirrorPhoto = 2,  // a photo with its reflection, for the album; no product comes of it
    FromLibrary = 4,  // of stones, beside a room or a plan
    BackUpAll = 6,    // the button: also what was deleted in the cloud
    BackUpAfterSignIn = 7,
};

// The user picks photos, which become products of the user's own. What it takes is told until the user has gone on
// once.
void AddProducts(PictureSource source);

}  // namespace models
