#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "net/Http.h"

namespace scene {

// The kind of thing that a drawing shows.
enum class CadSendType { waveguideLine, waterknife, scene, sceneLine };
void AddField(engine::HttpRequest& form, const QString& name, CadSendType type);  // sends the type as its name

struct CadSenderRequestData {
    QString id;  // id of the scheme or the room; for a line type, its name
    QString receiver;
    CadSendType type = CadSendType::scene;
    std::optional<QString> scene_id;  // the room of a line type
};
BOOST_DESCRIBE_STRUCT(CadSenderRequestData, (), (id, receiver, type, scene_id))

struct CadScenderResponse : net::ResponseBase {
    int id = 0;
};
BOOST_DESCRIBE_STRUCT(CadScenderResponse, (net::ResponseBase), (id))

struct CadSenderRequest
    : net::Once<net::PostRequest<"third_private/sendcad", CadSenderRequestData, CadScenderResponse>> {};

// CadSenderSignal2Cmd lets the server mail the drawing to the user. CadSenderDoneSignal tells that this has ended, with
// the id of what was sent, or 0 when nothing was sent.
struct CadSenderSignal2Cmd : engine::Signal<CadSenderRequestData> {};
struct CadSenderDoneSignal : engine::Signal<int> {};

// Asks the user for the e-mail address, which is kept for the next time, and sends the drawing there. `sending` is
// called just before it is sent; the field begins with the text `typed`.
void AskForCad(CadSenderRequestData drawing, std::function<void()> sending = {}, const QString& typed = {});

class CadSenderCmd : public engine::Command {
    Q_OBJECT
    void Execute() override { Hold(Run(Arg<CadSenderRequestData>())); }
    engine::Task Run(CadSenderRequestData drawing);
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
