#pragma once
#include "engine/platform/Http.h"
#include "models/SearchModel.h"

namespace scene {

// The external service that recognises stones in photos and improves photos. It gets the picture, and nothing that
// tells who the user is.
struct ImageService {
    static engine::Async<engine::HttpReply> Post(const QString& operation, const QByteArray& jpeg);
    // `again` tries the same photo again.
    static void ShowError(const engine::HttpReply& reply, std::function<void()> again);

    // A photo as the service wants it: the shorter side has 576 pixels at most. Empty when it is no picture; safe on
    // any thread.
    static QByteArray Prepare(const QString& photo);
    static QSize Fit(QSize photo);
    // The service's matches for a photo; nothing when the reply cannot be understood.
    static std::optional<std::vector<models::PhotoMatch>> ReadMatches(const QByteArray& reply);
};

}  // namespace scene
