#pragma once
#include "catalogue/brands/StoneLandscapeDetailView.h"
#include "engine/core/Inject.h"
#include "ui/FilmPlayer.h"
#include "ui/View.h"

// Stones from mines all over the world. They share one page, which shows an example.
namespace catalogue {

// The slabs that the home page has fetched, two to a row, under its banners.
class WordStoneView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

// Two tabs: the world's stones, and those of the platform.
class WordAndDomesticStoneView : public ui::BaseView {
    Q_OBJECT
};

class WordAndDomesticStoneMediator : public engine::MediatorOf<WordAndDomesticStoneView> {
    void OnRegister() override;
};

// A picture at the top of their page; a film may play in its place.
class ItemWordStonePicture : public ui::ItemBase {
    Q_OBJECT
 public:
    void Init(const QString& film);  // its address, or none

 private:
    void OnCreate() override;
    ui::FilmPlayer* _player = nullptr;
    QString _film;
};

// The page of all of them: that of a slab, with a film, the mine, and stones like it.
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
