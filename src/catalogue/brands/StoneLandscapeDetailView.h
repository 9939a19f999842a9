#pragma once
#include <QQmlComponent>

#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "records/DazIde.h"
#include "ui/View.h"

namespace catalogue {

// The page of a slab: its pictures, its properties, and a button that saves its full-size picture. The page that opens
// it also asks for the slab, with models::ZozUdiOpenDetailPages; this page shows it when the answer comes.
class StoneLandscapeDetailView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool filled MEMBER _filled NOTIFY filledChanged)
    Q_PROPERTY(QQmlComponent* picture MEMBER _picture)  // component for each picture below the text
 public:
    void OnCreate() override;
    void InitDazIdeBanner(const records::DazIdeDetailData& detail);

 Q_SIGNALS:
    void filledChanged();

 protected:
    void SetDetail(const char* part, const QString& text);
    virtual void ShowText(const records::DazIdeInfomation& slab);
    virtual void ShowPage(int, QQuickItem*) {}  // adds further things to a picture at the top
    virtual void ShowPictures(const std::vector<QString>& urls);
    static QString Folder();  // folder of the pictures below the text; as they are large, it has only those of one slab

 private:
    engine::Task Download();

    records::DazIdeInfomation _data;
    bool _filled = false;
    QQmlComponent* _picture = nullptr;
    engine::Task _downloading;
    engine::Inject<models::IUserModel> _user;
};

class StoneLandscapeDetailMediator : public engine::MediatorOf<StoneLandscapeDetailView> {
    void OnRegister() override;
};

}  // namespace catalogue
