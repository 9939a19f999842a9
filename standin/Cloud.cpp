/*
 * Keeps each account's uploaded products and shares, and the contacts shown on shared pages. A
 * scene is shared in two steps: UploadScene notes a picture in state.templates under a new id, and
 * ShareScene later looks up the ids that it gets. The sharing answers meet in NewShare, which adds
 * a record to the account and a page to state.memory.pages. OpenShare, which is not entered in the
 * operations here, turns such a page into HTML and counts the view.
 */
#include <QDateTime>
#include <QDir>
#include <QTemporaryDir>

#include "sample/Files.h"
#include "standin/State.h"
#include "util/FileUtil.h"

// Own products in the cloud, shares and the contacts that they name.
namespace standin {
namespace {

qint64 Used(const Account& account) {
    qint64 used = 0;
    for (const Product& product : account.products) used += product.size;
    return used;
}

QJsonObject Storage(const State& state, const Account& account, const QString& archive = {}) {
    return {{"used_size", Used(account)}, {"total_size", state.cloudSpace}, {"download_zip", archive}};
}

QJsonObject UploadProduct(State& state, const Call& call, Account* account) {
    const Call::File* archive = call.FindFile("file_zip");
    if (!archive || call["id"].isEmpty()) return Refusal("上传的内容不完整");
    const auto old = std::find_if(account->products.begin(), account->products.end(),
                                  [&](const Product& other) { return other.id == call["id"]; });
    // The product that is replaced gives its space back before the check: with 100 in all, 90 used
    // and an old size of 30, a new archive of 35 makes 95 and fits. A refusal leaves the old
    // product in place.
    const qint64 freed = old == account->products.end() ? 0 : old->size;
    if (Used(*account) - freed + archive->bytes.size() > state.cloudSpace) return Refusal("云空间不足", 6101);
    if (old != account->products.end()) account->products.erase(old);
    QJsonObject fields;
    for (const auto& [name, value] : call.fields) fields[name] = value;
    Product product;
    engine::FromJson(fields, product);
    // Set after the fields are read, so that the real size of the archive counts and not one that
    // was sent.
    product.size = archive->bytes.size();
    product.download_zip = state.Keep(state.NewId() + ".zip", archive->bytes);
    account->products.push_back(product);
    return Success(Storage(state, *account, product.download_zip));
}

Share NewShare(State& state, const Call& call, Account& account, const QString& title, const QString& thumb) {
    Share share;
    share.id = state.NewId();
    share.title = title;
    share.views = "0";
    share.preview_url = state.url + "share/" + share.id;
    // The picture encodes preview_url, and that contains the id, so the three have to be set in
    // this order.
    share.qr = state.Keep("share-" + share.id + ".png", sample::QrCode(share.preview_url));
    share.thumb = thumb;
    share.created_at = int(QDateTime::currentSecsSinceEpoch());
    share.share_way = call["share_way"].toInt();
    // 1 for a panorama, 2 for any other scene; furniture from all sides has a type, too, a stone has none.
    share.scene_type = call["scene_type"].isEmpty() ? 0 : call["scene_type"] == u"1" ? 1 : 2;
    account.shares.push_back(share);

    // An id that is not among the contacts finds nothing, and the page then names the member's own
    // contact.
    const auto contact = std::find_if(account.contacts.begin(), account.contacts.end(),
                                      [&](const Contact& c) { return c.id == call["contact_id"]; });
    const Member& member = account.member;
    const bool named = contact != account.contacts.end();
    // The page gets copies, so a contact or company that is changed later does not alter pages
    // already shared.
    state.memory.pages[share.id] = {title, thumb, member.company, named ? contact->contact : member.contact,
                                    named ? contact->contact_info : member.contact_info};
    return share;
}

// The picture in an uploaded design or film of frames; empty when there is none.
QString PictureIn(State& state, const QByteArray& archive) {
    // The folder is deleted on return, so the picture is read and kept before that.
    const QTemporaryDir folder;
    if (!util::FileUtil::UnZip(folder.path(), archive).isEmpty()) return {};
    const QStringList files = QDir(folder.path()).entryList({"*.jpg", "*.png"}, QDir::Files, QDir::Name);
    if (files.isEmpty()) return {};
    // Prefers the large picture, which an archive of pictures from all sides does not have.
    const QStringList best = files.filter("_pic", Qt::CaseInsensitive) + files.filter("thumb") + files;
    // files is not empty, so there is a first element. Of a.jpg, thumb.jpg and x_pic.jpg the last
    // is taken; without it thumb.jpg, and without both the first by name.
    const QString& file = best[0];
    return state.Keep(state.NewId() + '.' + file.section('.', -1), sample::Read(folder.filePath(file)));
}

QJsonObject UploadScene(State& state, const Call& call, Account*) {
    const Call::File* archive = call.FindFile("scene_zip");
    // An origin of "1" requires the archive; others may come without one and take the picture of
    // the scene in the catalogue.
    if (call["template_origin"] == u"1" && !archive) return Refusal("没有收到场景");
    const QString own = archive ? PictureIn(state, archive->bytes) : QString(), made = state.NewId();
    state.templates[made] = own.isEmpty() ? state.FindRow("third_scene", call["scene_id"])["thumb"].toString() : own;
    return Success(QJsonObject{{"template_id", made}});
}

// The rooms come from the last to the first. The first one, which comes at the end, gives the share its picture.
QJsonObject ShareScene(State& state, const Call& call, Account* account) {
    QString first;
    for (const auto& [name, value] : call.fields) {
        // The field can occur several times, so the loop goes through the fields instead of asking
        // for one by name. A single unknown id refuses the whole request before a share is made.
        if (name != u"template_ids[]") continue;
        if (!state.templates.contains(value)) return Refusal("场景已失效，请重新上传");
        first = value;
    }
    if (first.isEmpty()) return Refusal("没有选择场景");
    return Success(engine::ToJson(NewShare(state, call, *account, call["title"], state.templates[first])));
}

QJsonObject ShareSurround(State& state, const Call& call, Account* account) {
    const Call::File* archive = call.FindFile("file");
    if (!archive) return Refusal("没有收到图片");
    QString picture = PictureIn(state, archive->bytes);
    if (picture.isEmpty()) picture = state.FindRow("third_scene", call["scene_id"])["thumb"].toString();
    Share share = NewShare(state, call, *account, call["title"], picture);
    // NewShare has already stored its own copy with the paths as they were; the address is added
    // to the returned one alone.
    share.qr.prepend(state.url);
    share.thumb.prepend(state.url);
    return Success(engine::ToJson(share));
}

QJsonObject ShareProduct(State& state, const Call& call, Account* account) {
    const QJsonObject product = state.FindRow("third_product", call["id"]);
    if (product.isEmpty()) return Refusal("没有找到这个产品");
    const Share share = NewShare(state, call, *account, product["name"].toString(), product["img"].toString());
    return Success(QJsonObject{{"access_url", share.preview_url}});
}

// Id "0" is a new contact; a contact without name and number is removed.
QString SetContact(State& state, Account& account, const QString& id, const QString& name, const QString& number) {
    const auto found =
        std::find_if(account.contacts.begin(), account.contacts.end(), [&](const Contact& c) { return c.id == id; });
    if (name.isEmpty() && number.isEmpty()) {
        if (found != account.contacts.end()) account.contacts.erase(found);
        return "0";
    }
    // "0" has no test of its own: it is simply an id that is not found, and any other unknown id
    // adds a contact, too.
    if (found == account.contacts.end()) {
        account.contacts.push_back({state.NewId(), name, number});
        return account.contacts.back().id;
    }
    *found = {id, name, number};
    return id;
}

}  // namespace

QByteArray OpenShare(State& state, const QString& id) {
    const auto page = state.memory.pages.constFind(id);
    if (page == state.memory.pages.constEnd()) return {};
    // A page does not note its owner, so the shares of all accounts are gone through; if the
    // record was deleted, the page opens uncounted.
    for (Account& account : state.memory.accounts) {
        for (Share& share : account.shares) {
            if (share.id == id) share.views = QString::number(share.views.toInt() + 1);
        }
    }
    QString text = QString::fromUtf8(sample::Read(state.world + "files/pages/share.html"));
    const std::pair<const char*, QString> values[] = {{"{title}", page->title.isEmpty() ? "石材空间分享" : page->title},
                                                      {"{picture}", state.url + page->picture},
                                                      {"{company}", page->company},
                                                      {"{contact}", page->contact},
                                                      {"{number}", page->number}};
    // Escaped, so that a title such as "A<B" appears as typed and is not read as markup.
    for (const auto& [place, value] : values) text.replace(QLatin1String(place), value.toHtmlEscaped());
    return text.toUtf8();
}

void AddCloud(Operations& operations) {
    const auto account = [&](const char* path, Answer answer) { operations[path] = {std::move(answer), true}; };

    account("ThirdPrivate/storagecustprodupload", UploadProduct);
    account("ThirdPrivate/storagecustprodgets", [](State& state, const Call&, Account* own) {
        return Success(QJsonObject{{"list", engine::ToJson(own->products)}, {"storage_info", Storage(state, *own)}});
    });
    account("ThirdPrivate/storagecustproddelete", [](State& state, const Call& call, Account* own) {
        // erase_if returns how many products went, so 0 leads to the refusal.
        const bool gone =
            std::erase_if(own->products, [&](const Product& product) { return product.id == call["id"]; });
        return gone ? Success(Storage(state, *own)) : Refusal("云端没有这个产品");
    });

    account("ThirdPrivate/sceneshareupload", UploadScene);
    account("ThirdPrivate/sceneshare", ShareScene);
    account("scene-share/shareringscene", ShareSurround);
    account("third_private/productShare", ShareProduct);
    account("ThirdPrivate/shareloglist", [](State&, const Call& call, Account* own) {
        std::vector<Share> list;
        for (const Share& share : own->shares) {
            // The reply carries the current time, which a caller can send next time to get newer
            // shares only.
            if (share.created_at > call["timestamp"].toLongLong()) list.push_back(share);
        }
        return Success(QJsonObject{{"timestamp", QDateTime::currentSecsSinceEpoch()}, {"list", engine::ToJson(list)}});
    });
    // Takes the record off the account's list; the page in state.memory.pages stays.
    account("ThirdPrivate/deletesharerecord", [](State&, const Call& call, Account* own) {
        return std::erase_if(own->shares, [&](const Share& share) { return share.id == call["id"]; })
                   ? Success()
                   : Refusal("记录不存在");
    });

    account("ThirdPrivate/getscenesharecontacts",
            [](State&, const Call&, Account* own) { return Success(engine::ToJson(own->contacts)); });
    account("ThirdPrivate/setscenesharecontact", [](State& state, const Call& call, Account* own) {
        return Success(QJsonObject{{"id", SetContact(state, *own, call["id"], call["contact"], call["contact_info"])}});
    });
    account("third_private/settingShareInfo", [](State& state, const Call& call, Account* own) {
        // Both are overwritten in each call, also with an empty text, unlike in SetUser, where a
        // field that was not sent is kept. Later shares show the new company.
        own->member.company = call["company"];
        own->member.com_addr = call["com_addr"];
        return Success(QJsonObject{
            {"contact_id", SetContact(state, *own, call["contact_id"], call["contact"], call["contact_info"])}});
    });
}

}  // namespace standin
