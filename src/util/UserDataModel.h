#pragma once
#include "engine/platform/Preference.h"

namespace util {

// How often each hint for beginners has been shown. Each page decides how often is enough.
struct BeginnerGuide {
    int sceneVideo = 0, paveVideo = 0, paveOperateTip = 0, cutVideo = 0, multiPieceVideo = 0, multiPieceHint = 0,
        paveGuide = 0, addProductHint = 0, VrHint = 0, StoneHint = 0, sceneGuide = 0;
};
BOOST_DESCRIBE_STRUCT(BeginnerGuide, (),
                      (sceneVideo, paveVideo, paveOperateTip, cutVideo, multiPieceVideo, multiPieceHint, paveGuide,
                       addProductHint, VrHint, StoneHint, sceneGuide))

struct UserDataModel {
    static inline const engine::Preference<BeginnerGuide> Guide{"USER_GUIDE"};

    // Counts a hint that has been shown:
    //     UserDataModel::Shown(&BeginnerGuide::StoneHint);
    static void Shown(int BeginnerGuide::*hint) {
        BeginnerGuide guide = Guide();
        ++(guide.*hint);
        Guide = guide;
    }
};

}  // namespace util
