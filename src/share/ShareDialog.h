#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Signals.h"
#include "models/ViewLock.h"
#include "share/Operations.h"
#include "ui/UIDrop.h"
#include "ui/View.h"

namespace share {

// The dialogs in which one chooses whose name stands on a share, and by which way it goes. They stay open afterwards.
class ShareDialog : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

 protected:
    enum Button { Friend, Friends, PosterButton, Cancel, kButtons };
    struct Labels {  // under which taps are counted
        const char *event, *labels[kButtons];
    };
    void Fill(const QString& name);  // and what is known of the user
    engine::UIButton* Find(Button button);
    virtual void OnContactSelect() {}
    virtual void ShareToWx(EShareWay way) = 0;
    virtual void OnPosterClick() = 0;
    virtual void Track(Button button) const = 0;

    QString contactId = QStringLiteral("0");
    engine::Inject<models::IUserModel> _user;

 private:
    ui::UIDrop _contacts;
};

// Rooms. One share is made for each contact as soon as it is chosen, so that its code can be scanned from the screen.
class ShareView : public ShareDialog {
    Q_OBJECT
    void OnCreate() override;
    void OnContactSelect() override;
    void ShareToWx(EShareWay way) override;
    void OnPosterClick() override;
    void Track(Button button) const override;
    void ShareBack(const QString& contact, const std::optional<TShare>& share);
    void ShowShare();

    Cases shareList;
    QString _company;
    std::map<QString, std::optional<TShare>> shareDic;  // by contact; empty while it is being made
    const models::ViewLock _viewLock;
};

// A stone of the catalogue, as a link.
struct RequestShareProductSignal2Cmd : engine::Signal<ShareProductSubmitData> {};
class ShareProductView : public ShareDialog {
    Q_OBJECT
    void OnCreate() override;
    void ShareToWx(EShareWay way) override;
    void OnPosterClick() override;
    void Track(Button button) const override;
    data::TProduct data;
};

// The picture that a tool has made.
struct RequestShareSmallToolSignal2Cmd : engine::Signal<records::ShareSmallToolData> {};
class ShareSmallToolView : public ShareDialog {
    Q_OBJECT
    void OnCreate() override;
    void ShareToWx(EShareWay way) override;
    void OnPosterClick() override;
    void Track(Button button) const override;
    records::ShareSmallToolData submitData;
    QString _company;
};

void BindDialogs(engine::Context& context);

}  // namespace share
