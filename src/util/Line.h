#pragma once
#include <vector>

#include "engine/core/Task.h"

namespace util {

// What failed for want of a line is asked for again when the line is back: lists, pictures and packages alike. Whoever
// has missed something waits here before another try:
//
//     for (int tries = 0; !(has = co_await …); ++tries) co_await util::Line::Better(tries);
//
// Requests that nobody waits for do that by themselves: net::Beside marks them.
class Line : public QObject {
    Q_OBJECT
 public:
    // The seconds of silence that end a try: each further one has more, as the server may need them. What still flows
    // goes on.
    static double Patience(int tries, double most = 30);
    // After 5, 10, then each 30 seconds, and as soon as something arrives after a silence.
    static engine::Async<bool> Better(int tries);
    // The roads to the servers tell what has come over them.
    static void Arrived();
    // The user wants to see it now.
    static void TryNow();

 private:
    std::vector<engine::Async<bool>> _waiting;
    double _lastSign = 0;
};

}  // namespace util
