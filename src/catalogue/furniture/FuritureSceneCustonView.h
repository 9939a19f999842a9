#pragma once
#include "scene/library/SceneListView.h"

namespace catalogue {

// The company's zone: the furniture that it only shows to people who know its password, by shape.
class FuritureSceneCustonView : public scene::SceneListView {
    Q_OBJECT
    void OnCreate() override;
};

class FuritureSceneCustonMediator : public scene::SceneListMediator {
    void OnRegister() override;

    scene::EScenePage Page() const override { return scene::EScenePage::CustomFurniture; }
    records::ENewPage NewPage() const override { return records::ENewPage::StoneFurniture; }
    void InitMenus() override;
    scene::Ids Query() override;
    bool HasPinsFirst() const override { return true; }

    data::TDict _shape;
};

}  // namespace catalogue
