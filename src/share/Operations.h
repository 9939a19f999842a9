#pragma once
#include "engine/core/Signal.h"
#include "models/UserModel.h"
#include "net/Http.h"
#include "records/SceneHotData.h"

// The server's operations for shares. The server makes a page for each share, which customers can open, and a code that
// leads there. If the answer gets lost, the share is sent to nobody, and the user may share again.
namespace share {

using data::EShareWay, data::TShare, data::TSceneShareCase;
using Cases = std::vector<TSceneShareCase>;

// The path of a case's small picture, below the folder of shares. Cases that were taken from all sides have it in the
// folder of their pictures.
inline QString ThumbOf(const TSceneShareCase& shared) {
    return shared.thumb.isEmpty() ? shared.id + QStringLiteral("/1/thumb.jpg") : shared.thumb;
}

struct SceneHots {
    std::vector<records::SceneHotData> list;
};
BOOST_DESCRIBE_STRUCT(SceneHots, (), (list))

// Each room is uploaded by itself first.
struct ShareSceneUploadData {
    std::optional<QString> scene_id;
    int scene_type = 0;
    std::optional<QString> scene_name;
    QByteArray scene_zip;  // the pictures; only for a design
    int template_origin = 0;
    std::optional<QString> hots;  // SceneHots
};
BOOST_DESCRIBE_STRUCT(ShareSceneUploadData, (), (scene_id, scene_type, scene_name, scene_zip, template_origin, hots))
struct SceneTemplate {
    QString template_id;
};
BOOST_DESCRIBE_STRUCT(SceneTemplate, (), (template_id))
using ShareSceneUploadResponse = net::Reply<std::optional<SceneTemplate>>;
struct ShareSceneUploadRequest
    : net::PostRequest<"ThirdPrivate/sceneshareupload", ShareSceneUploadData, ShareSceneUploadResponse> {};

// Then one share is made of all rooms that were uploaded.
struct ShareSceneSubmitData {
    std::optional<QString> title;
    int scene_type = 0;
    EShareWay share_way = EShareWay::Default;
    int contact_id = 0;

    std::vector<QString> template_ids;
    // Not sent to the server.
    QString thumb;                // path of a file
    std::optional<TShare> share;  // the share that was made before for the same contact
};
BOOST_DESCRIBE_STRUCT(ShareSceneSubmitData, (), (title, scene_type, share_way, contact_id))
using ShareSceneSubmitResponse = net::Reply<std::optional<TShare>>;
using ShareAnswer = engine::Async<ShareSceneSubmitResponse>;
struct ShareSceneSubmitRequest
    : net::PostRequest<"ThirdPrivate/sceneshare", ShareSceneSubmitData, ShareSceneSubmitResponse> {
    static void SetRequestData(engine::HttpRequest& form, const ShareSceneSubmitData& data) {
        net::AddField(form, QStringLiteral("template_ids[]"), data.template_ids);
        PostRequest::SetRequestData(form, data);
    }
};

// For furniture that customers can turn: uploads its pictures from all sides and makes the share in one step.
struct SceneShareAutoRequestData {
    QString scene_id;
    std::vector<QString> files;  // the names of the pictures in `file`
    QByteArray file;
    std::optional<QString> title;
    EShareWay share_way = EShareWay::Default;
    int scene_type = 0, frames = 0;
    QString img_ext = QStringLiteral("jpg");
};
BOOST_DESCRIBE_STRUCT(SceneShareAutoRequestData, (),
                      (scene_id, files, file, title, share_way, scene_type, frames, img_ext))
struct SceneShareAutoRequest
    : net::PostRequest<"scene-share/shareringscene", SceneShareAutoRequestData, ShareSceneSubmitResponse> {};

struct ShareProductSubmitData {
    QString id;
    EShareWay share_way = EShareWay::Default;
    int contact_id = 0;
    // Not sent to the server.
    QString title, thumb;
};
BOOST_DESCRIBE_STRUCT(ShareProductSubmitData, (), (id, share_way, contact_id))
struct SharePage {
    QString access_url;
};
BOOST_DESCRIBE_STRUCT(SharePage, (), (access_url))
using ShareProductSubmitResponse = net::Reply<std::optional<SharePage>>;
struct ShareProductSubmitRequest
    : net::PostRequest<"third_private/productShare", ShareProductSubmitData, ShareProductSubmitResponse> {};

// The company and the contact person, who are named on shares. Contact "0" is a new one.
struct UpdateShareInfoRequestData {
    QString company, com_addr, contact_id, contact, contact_info;
};
BOOST_DESCRIBE_STRUCT(UpdateShareInfoRequestData, (), (company, com_addr, contact_id, contact, contact_info))
struct FirstContact {
    QString contact_id;
};
BOOST_DESCRIBE_STRUCT(FirstContact, (), (contact_id))
using UpdateShareInfoResponse = net::Reply<std::optional<FirstContact>>;
struct UpdateShareInfoRequest
    : net::Once<
          net::PostRequest<"third_private/settingShareInfo", UpdateShareInfoRequestData, UpdateShareInfoResponse>> {};

struct ShareLogDeleteData {
    QString id;
};
BOOST_DESCRIBE_STRUCT(ShareLogDeleteData, (), (id))
struct ShareLogDeleteRequest : net::PostRequest<"ThirdPrivate/deletesharerecord", ShareLogDeleteData> {};

struct ShareLogRequstData {
    int timestamp = 0;
};
BOOST_DESCRIBE_STRUCT(ShareLogRequstData, (), (timestamp))
struct ShareLog {
    int timestamp = 0;
    std::vector<TShare> list;
};
BOOST_DESCRIBE_STRUCT(ShareLog, (), (timestamp, list))
using ShareLogResponse = net::Reply<std::optional<ShareLog>>;
struct ShareLogRequest
    : net::Beside<net::PostRequest<"ThirdPrivate/shareloglist", ShareLogRequstData, ShareLogResponse>> {};

}  // namespace share
