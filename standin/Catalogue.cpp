/*
 * Answers the requests about the catalogue out of state.rows, which holds the tables, and
 * state.Stored, which gives named pieces of JSON. AddCatalogue enters a path with its answer and a
 * flag for whether it needs an account; the simplest ones return a stored piece as it is.
 * Favourites are kept per account and search counts in state.memory, so those answers depend on
 * earlier calls. Two answers work on uploaded photos: one compares their colour with that of the
 * stones, the other keeps the photo and returns its address.
 */
#include <QBuffer>
#include <QDateTime>
#include <QImageReader>
#include <QJsonDocument>
#include <QVector3D>

#include "standin/State.h"

// The catalogue: sync, pages chosen by the server, favourites, the slab catalogue.
namespace standin {
namespace {

// Sends only rows that are newer than the caller's last sync.
QJsonObject Sync(State& state, const Call& call, Account*) {
    const qint64 last = call["lastUpdateTime"].toLongLong();
    QJsonObject payload = Success();
    // lastUpdateTime is an entry of the same object; as it is not a table, toArray gives nothing
    // for it, and it is set after the loop. A table without newer rows is left out of the reply.
    for (auto table = state.rows.begin(); table != state.rows.end(); ++table) {
        QJsonArray rows;
        for (const QJsonValue& row : table.value().toArray()) {
            if (row["updated_at"].toInteger() > last) rows.append(row);
        }
        if (!rows.isEmpty()) payload[table.key()] = rows;
    }
    // The time comes from the catalogue itself, not from the clock, so that it can be compared
    // with updated_at at the next sync.
    payload["lastUpdateTime"] = state.rows["lastUpdateTime"];
    return payload;
}

// Adds an id to a list of favourites, takes it away, or returns the list.
QJsonObject Favourite(Account* account, const char* kind, const QString& id, const QString& action) {
    std::vector<QString>& list = account->favourites[kind];
    if (action == u"list") return Success(engine::ToJson(list));
    if (id.isEmpty()) return Refusal("没有指定收藏的内容");
    // Taking the id out first prevents duplicates and moves a repeated one to the end: with 5 and
    // 7 in the list, putting 5 gives 7, 5. An action other than "put" adds nothing afterwards, so
    // it removes.
    std::erase(list, id);
    if (action == u"put") list.push_back(id);
    return Success();
}

QJsonObject Password(State& state, const char* kind, const QString& id, const QString& digest) {
    // An unknown id gives an empty text, which an empty digest would equal; the second condition
    // refuses that.
    return state.Stored(kind)[id].toString() == digest && !digest.isEmpty() ? Success()
                                                                            : Refusal("密码错误，请向门店索取");
}

// The sample's records of earlier days belong to its own account; other accounts begin without any.
QJsonObject Past(const Account* own, const QJsonValue& list) {
    return Success(own->member.account == kAccount ? list : QJsonArray());
}

QJsonArray Bookings(const State& state) {
    QJsonArray list;
    for (const QJsonValue& booking : state.Stored("bookings").toArray()) {
        // The expiry is counted from now at each call, so a booking of 3 days ends 259200 seconds
        // ahead however old the sample is.
        list.append(
            QJsonObject{{"landscape_id", booking["landscape_id"]},
                        {"created_at", booking["created_at"]},
                        {"expire_time", QDateTime::currentSecsSinceEpoch() + booking["days"].toInteger() * 86400}});
    }
    return list;
}

QJsonObject NearbySuppliers(State& state, const Call& call, Account*) {
    const double longitude = call["longitude"].toDouble(), latitude = call["latitude"].toDouble();
    QJsonArray near;
    for (const QJsonValue& link : state.rows["third_product_supplier_rel"].toArray()) {
        if (link["prod_id"].toString() != call["prod_id"]) continue;
        const QJsonObject supplier = state.FindRow("third_product_supplier", link["supplier_id"].toString());
        // One degree is about 111 km; the way east grows shorter towards the poles.
        const double east = (supplier["longitude"].toDouble() - longitude) * std::cos(latitude * M_PI / 180);
        // At latitude 60 the cosine is 0.5, so one degree east counts as 55.5 km and one degree
        // north as 111 km. The list keeps the order of the table and has no upper distance.
        const double distance = std::hypot(east, supplier["latitude"].toDouble() - latitude) * 111;
        near.append(QJsonObject{{"id", supplier["id"]}, {"_distance", std::round(distance * 10) / 10}});
    }
    return Success(near);
}

// Addresses of the slab catalogue are absolute.
QJsonValue Absolute(const State& state, const QJsonValue& value) {
    if (value.isString()) return state.url + value.toString();
    QJsonArray list;
    for (const QJsonValue& path : value.toArray()) list.append(state.url + path.toString());
    return list;
}

QJsonObject Slabs(State& state, const Call& call, Account*) {
    QJsonArray list;
    for (const QJsonValue& value : state.Stored("slabs")["list"].toArray()) {
        QJsonObject slab = value.toObject();
        // One of the three texts has to contain the keywords; empty keywords are contained in any
        // text, so then all slabs pass. The filters after it can only narrow this down.
        bool wanted = false;
        for (const char* key : {"name", "sn", "color_cate"})
            wanted = wanted || slab[QLatin1String(key)].toString().contains(call["keywords"], Qt::CaseInsensitive);
        for (const char* key : {"color_id", "surface_id", "width", "height", "thickness"}) {
            const QString asked = call[key];
            // An empty filter or "0" lets the slab through. The field has to be compared before it
            // is removed; the reply does not carry it.
            wanted = wanted && (asked.isEmpty() || asked == u"0" || slab[QLatin1String(key)].toString() == asked);
            slab.remove(QLatin1String(key));
        }
        slab["thumb"] = Absolute(state, slab["thumb"]);
        if (wanted) list.append(slab);
    }
    return Success(list);
}

QJsonObject SlabDetail(State& state, const Call& call, Account*) {
    QJsonObject detail = state.Stored("slabs")["details"][call["product_id"]].toObject();
    if (detail.isEmpty()) return Refusal("没有找到这块大板");
    QJsonObject pictures = detail["detailList"].toObject(), product = detail["product"].toObject();
    // The objects are copies, so the stored slab keeps its relative paths and a second call does
    // not add the address twice.
    for (const char* key : {"bannerList", "detailList"})
        pictures[QLatin1String(key)] = Absolute(state, pictures[QLatin1String(key)]);
    product["big_img"] = Absolute(state, product["big_img"]);
    return Success(QJsonObject{{"detailList", pictures}, {"product", product}});
}

// The words that are proposed for a search, the most searched ones first.
QJsonObject HotKeys(State& state, const Call&, Account*) {
    QStringList keys = state.Stored("hotKeys").toVariant().toStringList();
    // A word not searched yet counts as 0, and the stable sort leaves equal words in their stored
    // order. Words that were searched but are not in the stored list are not proposed.
    std::stable_sort(keys.begin(), keys.end(), [&](const QString& a, const QString& b) {
        return state.memory.searches.value(a) > state.memory.searches.value(b);
    });
    return Success(QJsonArray::fromStringList(keys));
}

// The colour of a picture as a whole, or nothing.
std::optional<QVector3D> Colour(QIODevice* picture) {
    QImageReader reader(picture);
    // The picture is reduced to 32 by 32 while it is read and then smoothed down to one pixel,
    // whose colour serves as the mean.
    reader.setScaledSize({32, 32});
    const QImage image = reader.read();
    if (image.isNull()) return std::nullopt;
    const QColor mean = image.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixelColor(0, 0);
    return QVector3D(mean.red(), mean.green(), mean.blue());
}

// The image service: finds the stones whose colour comes nearest to that of a photo, and improves photos.
QJsonObject Classify(State& state, const Call& call, Account*) {
    const Call::File* file = call.FindFile("file");
    QBuffer bytes;
    if (file) bytes.setData(file->bytes);
    // Without a file the buffer is empty and yields no colour, so a missing picture and an
    // unreadable one are refused alike. The reader opens the buffer itself.
    const auto photo = Colour(&bytes);
    if (!photo) return Refusal("no picture");
    std::multimap<float, QString> near;
    for (const QJsonValue& stone : state.rows["third_product"].toArray()) {
        QFile thumb(state.world + "files/" + stone["thumb"].toString());
        const auto colour = stone["enter_id"].toString() == u"0" ? Colour(&thumb) : std::nullopt;
        if (colour) near.emplace((*colour - *photo).length(), "slab-" + stone["id"].toString());
    }
    QJsonObject found;
    // near is sorted by distance, so the nearest six are taken. The score falls with the distance:
    // 0 gives 0.9800, 30 gives 0.4800, and from 55.8 on it stays at 0.0500. The JSON object sorts
    // its keys by name, so the caller must go by the scores, not by the order.
    for (auto stone = near.begin(); stone != near.end() && found.size() < 6; ++stone)
        found[stone->second] = QString::number(std::max(0.05f, 0.98f - stone->first / 60), 'f', 4) + " likeness";
    return {{"data", QJsonArray{found}}};
}

QJsonObject Improve(State& state, const Call& call, Account*) {
    const Call::File* photo = call.FindFile("file");
    if (!photo) return {{"success", false}};
    // The bytes are kept unchanged under a new id, and the time is a fixed number.
    return {{"data", QJsonObject{{"download_url", state.url + state.Keep(state.NewId() + ".jpg", photo->bytes)},
                                 {"process_time", 0.4}}}};
}

}  // namespace

void AddCatalogue(Operations& operations) {
    const auto anybody = [&](const char* path, Answer answer) { operations[path] = {std::move(answer), false}; };
    const auto account = [&](const char* path, Answer answer) { operations[path] = {std::move(answer), true}; };
    const auto stored = [&](const char* path, const char* name) {
        // The answer can be called after this function has returned, so it holds a copy of the
        // pointer; name must therefore be a literal or something else that lasts.
        anybody(path, [name](State& state, const Call&, Account*) { return Success(state.Stored(name)); });
    };

    anybody("third_resource/updateresource", Sync);
    anybody("third_resource/defaultResource", [](State& state, const Call&, Account*) { return Success(state.rows); });
    stored("third/getPaveUsedProducts", "paveUsedProducts");
    stored("third/homebanner", "homeBanners");
    stored("Third/homefeatured", "recommend");
    stored("Third/newVarietyBanner", "stoneBanners");
    stored("third/scenecu_carousel", "customBanners");
    stored("third/scenecu_carouselno", "customEmptyBanners");
    stored("Third/getSceneCustomizeTel", "customScenePhone");
    stored("Third/getGlobalSearchKeyword", "searchKeywords");
    anybody("ThirdGlobalSearchLog/pull", HotKeys);
    anybody("ThirdGlobalSearchLog/push", [](State& state, const Call& call, Account*) {
        // A search without a count adds 1; a list that is not valid JSON adds nothing and is
        // answered with success all the same.
        for (const QJsonValue& search : QJsonDocument::fromJson(call["list"].toUtf8()).array())
            state.memory.searches[search["keyword"].toString()] += search["counts"].toInt(1);
        return Success();
    });
    anybody("common/tabletbootadimg", [](State&, const Call& call, Account*) {
        return Success(QJsonObject{{"url", call["url"]}});
    });
    anybody("web/tq-url", [](State& state, const Call&, Account*) { return Success(QJsonObject{{"url", state.url}}); });

    account("third_private/getuserscene",
            [](State& state, const Call&, Account* own) { return Past(own, state.Stored("customScenes")); });
    account("scenecustom/orderlist",
            [](State& state, const Call&, Account* own) { return Past(own, state.Stored("customOrders")); });
    account("third_private/scenecollection", [](State&, const Call& call, Account* own) {
        // Translates the words of this request into those of Favourite; whatever is neither
        // "collection" nor "sync" removes the scene.
        const QString action = call["action"];
        return Favourite(own, "scene", call["sceneId"],
                         action == u"collection" ? "put"
                         : action == u"sync"     ? "list"
                                                 : "delete");
    });
    account("third_private/productcollect", [](State&, const Call& call, Account* own) {
        return Favourite(own, "product", call["prod_id"], call["collect"] == u"1" ? "put" : "delete");
    });
    // Copies the answer entered just before, so it must stay below it; the lookup would otherwise
    // create an empty entry.
    account("third_private/enterprodcollect", operations["third_private/productcollect"].answer);
    account("third_private/getproductcollectlist", [](State&, const Call&, Account* own) {
        QJsonArray list;
        for (const QString& id : own->favourites["product"])
            list.append(QJsonObject{{"prod_id", id.toInt()}, {"user_id", own->member.id.toInt()}});
        return Success(list);
    });
    account("third_private/paveCollect",
            [](State&, const Call& call, Account* own) { return Favourite(own, "pave", call["id"], call["act"]); });
    account("third_private/waveguideCollect",
            [](State&, const Call& call, Account* own) { return Favourite(own, "line", call["id"], call["act"]); });
    account("third_private/getpavecollectlist",
            [](State&, const Call&, Account* own) { return Favourite(own, "pave", {}, "list"); });

    anybody("third_landscape_book/getbookalllist",
            [](State& state, const Call&, Account*) { return Success(Bookings(state)); });
    account("third_landscape_book/getuserbooklist",
            [](State& state, const Call&, Account* own) { return Past(own, Bookings(state)); });
    anybody("third_private/getproductnearbysuppliers", NearbySuppliers);
    anybody("third_private/verifyentpwd", [](State& state, const Call& call, Account*) {
        return Password(state, "brandPassword", call["ent_id"], call["password"]);
    });
    anybody("user/verify-scene-company-password", [](State& state, const Call& call, Account*) {
        return Password(state, "zonePassword", call["company_id"], call["password"]);
    });
    // Looks for an "@" and hands out an id; no mail is sent.
    account("third_private/sendcad", [](State& state, const Call& call, Account*) {
        if (!call["receiver"].contains('@')) return Refusal("邮箱格式不正确");
        QJsonObject sent = Success();
        sent["id"] = state.NewId().toInt();
        return sent;
    });
    account("third_tools/addPaveCase", [](State&, const Call& call, Account*) {
        return call.FindFile("thumb") ? Success() : Refusal("没有收到图片");
    });

    anybody("yb/index/product-list", Slabs);
    anybody("yb/index/index",
            [](State& state, const Call&, Account*) { return Success(state.Stored("slabs")["filter"]); });
    anybody("yb/index/product-detail", SlabDetail);
    anybody("img_cls", Classify);
    anybody("img_process", Improve);
}

}  // namespace standin
