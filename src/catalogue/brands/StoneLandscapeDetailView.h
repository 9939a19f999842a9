#pragma once
#include <QQmlComponent>

#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "records/DazIde.h"
#include "ui/View.h"

namespace catalogue {

// The page of one slab: its pictures, what it is, and its full-size picture to take along. Whoever opens it asks for
// the slab, by models::ZozUdiOpenDetailPages; the page fills when the answer comes.
class StoneLandscapeDetailView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool filled MEMBER _filled NOTIFY filledChanged)
    Q_PROPERTY(QQmlComponent* picture MEMBER _picture)  // one of those that follow below the text
 public:
    void OnCreate() override;
    void InitDazIdeBanner(const records::DazIdeDetailData& detail);

 Q_SIGNALS:
    void filledChanged();

 protected:
    void SetDetail(const char* part, const QString& text);
    virtual void ShowText(const records::DazIdeInfomation& slab);
    virtual void ShowPage(int, QQuickItem*) {}  // what a page at the top has besides its picture
    virtual void ShowPictures(const std::vector<QString>& urls);
    static QString
    Folder();  // of the pictures below the text. They are large, and those of one slab are kept at a time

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
