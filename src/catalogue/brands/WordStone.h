#pragma once
#include "catalogue/brands/StoneLandscapeDetailView.h"
#include "engine/core/Inject.h"
#include "ui/FilmPlayer.h"
#include "ui/View.h"

// Stones from mines all over the world. All of them open the same page, which shows an example.
namespace catalogue {

// The slabs that the home page has fetched, two in a row below its banners.
class WordStoneView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

// A page with two tabs: the stones of the world, and those of the platform.
class WordAndDomesticStoneView : public ui::BaseView {
    Q_OBJECT
};

class WordAndDomesticStoneMediator : public engine::MediatorOf<WordAndDomesticStoneView> {
    void OnRegister() override;
};

// A picture at the top of the page; a film may play in its place.
class ItemWordStonePicture : public ui::ItemBase {
    Q_OBJECT
 public:
    void Init(const QString& film);  // `film`: its address; empty for none

 private:
    void OnCreate() override;
    ui::FilmPlayer* _player = nullptr;
    QString _film;
};

// The page that all these stones open: that of a slab, with a film, the mine, and similar stones.
class WordStoneDetailView : public StoneLandscapeDetailView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitStoneList(const QStringList& ids);

 protected:
    void ShowText(const records::DazIdeInfomation& slab) override;
    void ShowPage(int page, QQuickItem* cell) override;
    void ShowPictures(const std::vector<QString>& urls) override;
};

class WordStoneDetailMediator : public engine::MediatorOf<WordStoneDetailView> {
    void OnRegister() override;
};

void BindWordStones(engine::Context& context);

}  // namespace catalogue
