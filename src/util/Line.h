#pragma once
#include <vector>

#include "engine/core/Task.h"

namespace util {

// Lets whatever failed for want of a connection be tried again when the connection is back: lists, pictures and
// packages alike. Code that did not get its answer waits here before another try:
//
//     for (int tries = 0; !(has = co_await …); ++tries) co_await util::Line::Better(tries);
//
// Requests that nobody waits for do that by themselves: net::Beside marks them.
class Line : public QObject {
    Q_OBJECT
 public:
    // The seconds of silence that end a try: each further try has more, as the server may need them. A transfer that
    // still flows goes on.
    static double Patience(int tries, double most = 30);
    // Ends after 5, 10, then each time 30 seconds, and as soon as something arrives after a silence.
    static engine::Async<bool> Better(int tries);
    // Called by all code that talks to the servers, whenever something has arrived.
    static void Arrived();
    // Ends all waiting, because the user wants to see the missing things now.
    static void TryNow();

 private:
    std::vector<engine::Async<bool>> _waiting;
    double _lastSign = 0;
};

}  // namespace util
