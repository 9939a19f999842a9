#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "net/Http.h"

namespace scene {

// What a drawing is of.
enum class CadSendType { waveguideLine, waterknife, scene, sceneLine };
void AddField(engine::HttpRequest& form, const QString& name, CadSendType type);  // by its name

struct CadSenderRequestData {
    QString id;  // of the scheme or the room; the name of a line type
    QString receiver;
    CadSendType type = CadSendType::scene;
    std::optional<QString> scene_id;  // of a line type
};
BOOST_DESCRIBE_STRUCT(CadSenderRequestData, (), (id, receiver, type, scene_id))

struct CadScenderResponse : net::ResponseBase {
    int id = 0;
};
BOOST_DESCRIBE_STRUCT(CadScenderResponse, (net::ResponseBase), (id))

struct CadSenderRequest
    : net::Once<net::PostRequest<"third_private/sendcad", CadSenderRequestData, CadScenderResponse>> {};

// The server mails the drawing to the user. The second signal tells that this has ended, with the id of what was sent,
// or 0 when nothing was.
struct CadSenderSignal2Cmd : engine::Signal<CadSenderRequestData> {};
struct CadSenderDoneSignal : engine::Signal<int> {};

// Asks the user for the address first, which is kept for the next time. `sending` is called when it is on its way;
// `typed` is what the field begins with.
void AskForCad(CadSenderRequestData drawing, std::function<void()> sending = {}, const QString& typed = {});

class CadSenderCmd : public engine::Command {
    Q_OBJECT
    void Execute() override { Hold(Run(Arg<CadSenderRequestData>())); }
    engine::Task Run(CadSenderRequestData drawing);
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
