/*
 * Holds what the program knows about the user. Name, key and mail address come from settings,
 * contacts and a waiting share are kept in memory, and notices, shares and products are rows of
 * the local database. Rows turns a failed query into an empty list, so its callers cannot tell
 * failure from absence. CheckPower and CheckShareInfo return false at once and go on later through
 * a message box, a page or a signal. Clear drops what belongs to the session, while ForgetAuthor
 * drops what may outlast it.
 */
#include "account/UserModel.h"

#include "account/Operations.h"
#include "account/mine/Contacts.h"
#include "data/Hearts.h"
#include "models/SearchModel.h"
#include "models/ShareSignals.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "ui/WaitingMask.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/HttpConst.h"
#include "util/Missing.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace data;
using namespace records;
using util::AnalyticsMgr, util::FileUtil, util::PathIn, util::Util;

namespace account {

namespace {

const engine::Preference<QString> kCadSendEmail{"cad_send_email"};

// The list is assigned only when the query returns, so after a failure under Guard it is still
// empty. The text is read as Latin-1; other values belong in the list for the question marks.
template <class T>
std::vector<T> Rows(const char* sql, const QVariantList& values = {}) {
    std::vector<T> rows;
    engine::Guard(&SqlMgr::Instance(), sql,
                  [&] { rows = SqlMgr::Instance().QueryList<T>(QString::fromLatin1(sql), values); });
    return rows;
}

// Takes the list by value so that the first row can be moved out instead of copied.
template <class T>
std::optional<T> First(std::vector<T> rows) {
    return rows.empty() ? std::nullopt : std::optional<T>(std::move(rows.front()));
}

// Has no Guard around it, unlike Rows.
int Execute(const char* sql, const QVariantList& values = {}) {
    return SqlMgr::Instance().Execute(QString::fromLatin1(sql), values);
}

bool Blank(const QString& text) {
    return text.trimmed().isEmpty();
}

// Only the first contact counts: if it is blank, a complete second one does not help. The test for
// an empty list must stay before front(). Text made of spaces counts as missing.
bool HasShareInfo(const models::IUserModel& model) {
    const UserInfo user = model.LocalUserInfo();
    const auto& contacts = model.ShareContacts;
    return !Blank(user.EnterName) && !Blank(user.EnterAddress) && !contacts.empty() &&
           !Blank(contacts.front().contact) && !Blank(contacts.front().contact_info);
}

// Opens the form if something is missing. This is only known when the contacts are here, so they are fetched first.
engine::Task CompleteShareInfo(QObject* owner, models::IUserModel* model) {
    // A guest has no contacts to fetch, so he goes straight to the form.
    if (!model->HasShareContacts && util::IsSignedIn()) {
        const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(owner, QStringLiteral("正在准备分享…"));
        ShareContactsResponse reply = co_await FetchContacts(net::Way::Told);
        // Tries again, as only the answer may have been lost.
        if (Unanswered(reply)) reply = co_await FetchContacts(net::Way::Asked);
        // Without the cover, the user no longer waits for this share, so neither the form nor a
        // message may appear.
        if (!ui::Uncover(mask)) co_return;
        if (!model->HasShareContacts) co_return ShowRefusal(QStringLiteral("分享"), reply);
        // The fetched contacts may have completed the data. Then the signal lets the share go on,
        // and the form stays closed.
        if (HasShareInfo(*model)) co_return engine::Inject<models::UpdatShareInfoSignal2UI>()->Dispatch();
    }
    ui::ViewManager::Instance().Open(ui::MineShareInfoUI());
}

}  // namespace

UserInfo UserModel::LocalUserInfo() const {
    return util::HttpConst::LocalUserInfo();
}
void UserModel::SetLocalUserInfo(const UserInfo& user) {
    util::HttpConst::SetLocalUserInfo(user);
}

// The stored address belongs to the author of the work on this device, so it is hidden from
// anybody else. If none is stored, a signed-in user gets the address of his account, and a guest
// gets an empty text.
QString UserModel::CadSendEmail() const {
    if (!util::IsAuthorHere()) return {};
    const QString email = kCadSendEmail();
    return email.isEmpty() && util::IsSignedIn() ? LocalUserInfo().Email : email;
}
void UserModel::SetCadSendEmail(const QString& email) {
    kCadSendEmail = email;
}

// Travel is open to everybody; other levels need a signed-in user. The result false comes before
// the user has answered the box, so the caller has to stop there. The handlers run later and
// therefore hold their own copy of the page name.
bool UserModel::CheckPower(EPowerType level, ELoginMessage message) {
    if (level == EPowerType::Travel || util::IsSignedIn()) return true;
    const QString page = QStringLiteral("验证码登录页面");
    ui::TipsBox::CreatMessage(
        ui::TipsBoxType::USER_LOGINHINT, {}, {},
        [this, message, page] {
            LoginMessage = message;
            ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
            AnalyticsMgr::TrackEventWithLabel(page, "出现登录页面");
            AnalyticsMgr::TrackEventWithLabel(page, "登录提示立即登录按钮");
        },
        [page] { AnalyticsMgr::TrackEventWithLabel(page, "登录提示暂不登录按钮"); });
    return false;
}

bool UserModel::CheckShareInfo(EShareOrgin origin, std::any data) {
    if (HasShareInfo(*this)) return true;
    // Both are stored before the task starts, because it may open the form or send the signal, and
    // the share has to be known by then.
    ShareOrgin = origin;
    ShareData = std::move(data);
    CompleteShareInfo(engine::Context::First(), this);
    return false;
}

// All but the hearts is done when this returns; the result tells when those are done, too. TNotify
// and TShare are read without a condition on the owner, so rows left here would show up for the
// next account.
engine::Async<bool> UserModel::Clear() {
    NotifyTimestamp = 0;
    Execute("delete from TNotify");
    ShareContacts.clear();
    // Makes CompleteShareInfo fetch the contacts again instead of taking the empty list for the
    // answer.
    HasShareContacts = false;
    util::Missing::Instance().Clear();
    ShareTimestamp = 0;
    ServerCloudStorage = {};  // else the next account's cloud would seem to be as full as this one's
    Execute("delete from TShare");
    ShareData.reset();
    return ForgetHearts();
}

// Kept apart from Clear because open work can outlast a session. Signing out calls this only when
// nobody is signed in and the last author is the account that has left.
void UserModel::ForgetAuthor() {
    util::HttpConst::LastAccount = QString();
    SetCadSendEmail({});
    util::AppConst::PasswordRecord = {};
    engine::Inject<models::ISearchModel>()->ClearHisKey();
}

// The id "0" stands for no contact, on either side. ("0", contact 9) adds contact 9 unless it is
// listed, ("7", contact 9) puts it in the place of 7, and ("7", contact "0") removes 7. An unknown
// id changes nothing.
void UserModel::SetShareConact(const QString& id, const Contact& contact) {
    if (id == u"0" && !GetShareContact(contact.id)) return ShareContacts.push_back(contact);
    const auto known =
        std::find_if(ShareContacts.begin(), ShareContacts.end(), [&](const Contact& c) { return c.id == id; });
    if (known == ShareContacts.end()) return;
    if (contact.id == u"0")
        ShareContacts.erase(known);
    else
        *known = contact;
}

std::optional<Contact> UserModel::GetShareContact(const QString& id) const {
    const auto found =
        std::find_if(ShareContacts.begin(), ShareContacts.end(), [&](const Contact& c) { return c.id == id; });
    return found == ShareContacts.end() ? std::nullopt : std::optional(*found);
}

// Tells whether a contact without an id is on the server already. No value means that the list
// could not be fetched, an empty text that there is no match or that the contact has an id, and
// other text is the id found.
engine::Async<std::optional<QString>> UserModel::FindShareContact(const Contact& contact) {
    const engine::Async<std::optional<QString>> id;
    if (contact.id != u"0") {
        id.Finish(QString());
        return id;
    }
    FetchContacts(net::Way::Told).Then([this, contact, id](const ShareContactsResponse& reply) {
        if (reply.status != 1) return id.Finish(std::nullopt);
        const auto found = std::find_if(ShareContacts.begin(), ShareContacts.end(), [&](const Contact& c) {
            // Only the given contact is trimmed, so " Li " matches a listed "Li".
            return c.contact == contact.contact.trimmed() && c.contact_info == contact.contact_info.trimmed();
        });
        id.Finish(found == ShareContacts.end() ? QString() : found->id);
    });
    return id;
}

std::vector<TNotify> UserModel::GetNotifyList() {
    return Rows<TNotify>("select * from TNotify");
}

engine::Async<QStringList> UserModel::GetShareCaseList(int type) {
    Where where;
    // Either panoramas or all others: the second list also has rooms that are seen from outside (3).
    where.Add(type == 1 ? "type = 1" : "type <> 1");
    where.Add("_owner = ?", {util::Viewer()});
    return where.Ids<TSceneShareCase>(QStringLiteral("created_at desc"));
}
std::optional<TSceneShareCase> UserModel::GetOriginalShareCase(const QString& sceneId) {
    // Only of this account, or the share would appear in the gallery of another one.
    return First(Rows<TSceneShareCase>(
        "select * from TSceneShareCase where template_origin = 2 and sceneId = ? and _owner = ? limit 1",
        {sceneId, util::Viewer()}));
}
// The origin decides which column identifies the scene: 1 goes with _saved_id, 2 with sceneId.
std::optional<TSceneShareCase> UserModel::GetSavedShareCase(const QString& savedId) {
    return First(Rows<TSceneShareCase>(
        "select * from TSceneShareCase where template_origin = 1 and _saved_id = ? limit 1", {savedId}));
}
void UserModel::SetSceneShareCaseTemplateId(const QString& id, const QString& templateId) {
    Execute("update TSceneShareCase set serverTemplateId = ? where id = ?", {templateId, id});
}
// Folders go before rows: if this stops halfway, the remaining rows still lead to their folders,
// and deleting can be repeated.
void UserModel::DeleteShareCase(const std::vector<TSceneShareCase>& cases) {
    if (cases.empty()) return;
    QVariantList ids;
    for (const TSceneShareCase& one : cases) {
        FileUtil::DeleteDirectoryAndFiles(PathIn(Util::SceneSharePath(), one.id));
        ids << one.id;
    }
    // One mark for each id, so three cases give "?,?,?".
    const QString marks = QStringList(ids.size(), QStringLiteral("?")).join(u',');
    SqlMgr::Instance().Execute(QStringLiteral("delete from TSceneShareCase where id in (%1)").arg(marks), ids);
}

// The cast makes views compare as a number. A row with share_way 0 and 3 views is listed; with 0
// views it is not.
std::vector<TShare> UserModel::GetShareLogList(int type) {
    // Leaves out shares that were only made, but never sent or looked at. Only the device that sent a share knows how.
    return Rows<TShare>(
        "select * from TShare where (share_way <> 0 or cast(views as int) > 0) and scene_type = ? "
        "order by created_at desc",
        {type});
}
void UserModel::DeleteShareLog(const TShare& share) {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::SharePath(), share.id));
    Execute("delete from TShare where id = ?", {share.id});
}

std::optional<TCustomizeProduct> UserModel::GetCustomizeProduct(const QString& id) {
    return First(Rows<TCustomizeProduct>(
        "select * from TCustomizeProduct where property = 0 and _is_local = 1 and id = ?", {id}));
}
// The condition is joined to the statement as it stands, so it must begin with a space and be
// fixed text, never user input.
std::vector<TCustomizeProduct> UserModel::OwnProducts(const char* rest) {
    const QByteArray sql = QByteArray("select * from TCustomizeProduct where property = 0 and _owner = ?") + rest;
    return Rows<TCustomizeProduct>(sql, {util::Viewer()});
}
std::vector<TCustomizeProduct> UserModel::GetCustomizeProductAllList() {
    return OwnProducts("");
}
std::vector<TCustomizeProduct> UserModel::GetCustomizeProductLocalAllList() {
    return OwnProducts(" and _is_local = 1 order by _top_stonetime desc, created_at desc");
}
// Products that are on the device only. One with both flags set is neither here nor in the cloud
// list, but GetCustomizeProductLocalAllList has it.
std::vector<TCustomizeProduct> UserModel::GetCustomizeProductLocalList() {
    return OwnProducts(" and _is_cloud = 0 and _is_local = 1");
}
std::vector<TCustomizeProduct> UserModel::GetCustomizeProductCloudList() {
    return OwnProducts(" and _is_cloud = 1 and _is_local = 0");
}
// The folder goes in both cases. Without `all` the row stays and moves to the cloud list, and
// GetCustomizeProduct no longer finds it.
void UserModel::DeleteCustomizeProduct(const TCustomizeProduct& product, bool all) {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::CustomizeProductPath(), product.id));
    Execute(all ? "delete from TCustomizeProduct where id = ?"
                : "update TCustomizeProduct set _is_cloud = 1, _is_local = 0 where id = ?",
            {product.id});
}

std::vector<TCommonFile> UserModel::GetCommonFileList(const QString& key) {
    return Rows<TCommonFile>("select * from TCommonFile where tag = ?", {key});
}
// Empty if no file has this tag.
QString UserModel::GetCommonFileUrl(const QString& key) {
    const auto files = GetCommonFileList(key);
    return files.empty() ? QString() : files.front().filesrc;
}

}  // namespace account
