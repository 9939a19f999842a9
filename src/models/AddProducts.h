#pragma once

namespace models {

// The place where the user adds products, or the reason for backing them up. It is sent with
// CustomizeStoneAddOpenSignal2Cmd and CustomizeStoneUploadSignal2Cmd; reports and messages depend on it.
enum PictureSource {
    FromOwnCentre = 0,
    FromTools = 1,
    MirrorPhoto = 2,  // a photo with its reflection, for the album; no product comes of it
    FromLibrary = 4,  // the library of stones, beside a room or a plan
    BackUpAll = 6,    // by the button: also products that were deleted in the cloud
    BackUpAfterSignIn = 7,
};

// Lets the user pick photos, which become products of the user's own. A message explains first what this takes, until
// the user has gone on from there once.
void AddProducts(PictureSource source);

}  // namespace models
