#pragma once
#include <QMap>

#include "engine/core/Inject.h"

namespace models {

// The user's work in a tool, until it is saved or applied. Code that closes the tool for good asks the user first, in
// case something would be lost:
//
//     Inject<models::ToolWork>()->AskToLeave([this] { Close(); });
//
// While the list of schemes is open, each scheme keeps the work on it: its editor begins with that again.
class ToolWork : public engine::SelfBound {
 public:
    struct Draft {
        QString made;    // all that the user has laid and set, in the tool's own format
        int chosen = 0;  // the part that the user looks at
    };
    using Tell = std::function<Draft()>;

    // Call it when the page of a tool has opened. `now` returns the present work, until the page closes; `name` is the
    // scheme that is edited.
    void Begin(Tell now, const QString& name = {});
    std::optional<Draft> DraftOf(const QString& name) const;
    void End();
    void SetKept();  // the work was saved or applied as it is now
    void Forget();   // call it when the list of schemes closes
    void AskToLeave(std::function<void()> leave);

 private:
    struct Work {
        Draft now;
        QString kept;
    };
    QMap<QString, Work> _works;
    QString _name;  // the scheme on the open page
    Tell _now;
};

}  // namespace models
