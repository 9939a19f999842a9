#pragma once
#include "catalogue/room/StoneSmallDetailView.h"

namespace catalogue {

// Shows a landscape painting in an open room: all its pictures, its film, and how to book it.
class HotSpotSSHDetailsView : public StoneSmallDetailView {
    Q_OBJECT
    void OnCreate() override;

    void InitStoneProduct() override;
    void InitPictures();
    void PlayVideo();
    void Track(const char* label);
};

}  // namespace catalogue
