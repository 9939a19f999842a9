#pragma once
#include "engine/ui/Button.h"
#include "models/ViewLock.h"
#include "records/ShareSmallToolData.h"
#include "share/Operations.h"
#include "ui/UIDrop.h"
#include "ui/View.h"

namespace share {

// The base of the dialogs in which the user chooses the contact person for a share, and how to send it. They stay open
// afterwards.
class ShareDialog : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

 protected:
    enum Button { Friend, Friends, PosterButton, Cancel, kButtons };
    struct Labels {  // the names for reports about taps
        const char *event, *labels[kButtons];
    };
    void Fill(const QString& name);  // also shows the data of the user's company and contacts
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

// Shares rooms. A share is made for each contact as soon as the user chooses it, so that its code can be scanned from
// the screen.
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
    std::map<QString, std::optional<TShare>> shareDic;  // by contact; the value is empty while the share is being made
    const models::ViewLock _viewLock;
};

// Shares a stone of the catalogue as a link.
struct RequestShareProductSignal2Cmd : engine::Signal<ShareProductSubmitData> {};
class ShareProductView : public ShareDialog {
    Q_OBJECT
    void OnCreate() override;
    void ShareToWx(EShareWay way) override;
    void OnPosterClick() override;
    void Track(Button button) const override;
    data::TProduct data;
};

// Shares the picture that a tool has made.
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
