#pragma once
#include "engine/platform/Http.h"
#include "models/SearchModel.h"

namespace scene {

// The outside service that knows stones by their photo and makes photos better. It gets the picture and nothing that
// tells who asks.
struct ImageService {
    static engine::Async<engine::HttpReply> Post(const QString& operation, const QByteArray& jpeg);
    static void ShowError(const engine::HttpReply& reply, std::function<void()> again);  // with the same photo

    // A photo as the service wants it: the shorter side has 576 pixels at most. Empty when it is no picture; safe on
    // any thread.
    static QByteArray Prepare(const QString& photo);
    static QSize Fit(QSize photo);
    // What it says of a photo; nothing when the reply is not to be understood.
    static std::optional<std::vector<models::PhotoMatch>> ReadMatches(const QByteArray& reply);
};

}  // namespace scene
