#pragma once
#include <QQmlComponent>

#include "catalogue/stones/Suppliers.h"
#include "data/PaveRows.h"
#include "engine/core/Inject.h"
#include "engine/ui/ScrollArea.h"
#include "models/ScenePageModel.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace catalogue {

// A picture below the text of a stone's page.
struct PictureData {
    QString url;
    bool showWater = false;  // with a watermark, for designs of the platform
};
std::vector<PictureData> PicturesOf(const QString& productId);

// The page of a stone: its pictures, its properties, rooms that use it, similar stones, and its suppliers.
class StoneProductDetailView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QQmlComponent* picture MEMBER _picture)  // component for each picture below the text
 public:
    void OnCreate() override;

    void InitProduct(const data::TProduct& product);
    void InitMaterials(const std::vector<data::TProductMaterial>& materials);
    void InitEnterprise(const data::TEnterprise& brand);
    void InitPictures(const std::vector<PictureData>& pictures);
    void InitScenes(const std::vector<models::ScenePtr>& scenes);
    void InitStones(const QStringList& ids);
    void InitSuppliers(const SupplierRows& suppliers);

 private:
    struct Unfilled {
        QQuickItem* item = nullptr;  // the section
        std::function<void()> fill;
    };

    void WireButtons();
    void FillLater(const char* name, int count, std::function<void()> fill);
    void Fill();
    engine::Task FillNear();
    template <class Item, class Rows, class F>
    void ShowBatch(const char* name, const Rows& all, int size, F fill);
    void Download();
    void ShowDownload();
    void GotoSuppliers();
    double Bookmark(int index);  // position of the scroll area for an entry of the top menu
    void ShowBookmark();
    void Track(const char* event, const char* label);

    data::TProduct _product;
    engine::ScrollArea* _scroll = nullptr;
    QQmlComponent* _picture = nullptr;
    std::vector<Unfilled> _unfilled;
    engine::Task _filling;
    bool _toEnd = false;  // stay at the end, while the page grows above the suppliers that the user wants to see
    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::IStonePageModel> _model;
};

class StoneProductDetailMediator : public engine::MediatorOf<StoneProductDetailView> {
    void OnRegister() override;

    engine::Task Load();

    data::TProduct _product;
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<models::IUserModel> _user;
};

// Opens the page of a stone.
class StoneProductDetailCmd : public engine::Command {
    void Execute() override;
};

}  // namespace catalogue
