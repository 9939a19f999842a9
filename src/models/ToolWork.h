#pragma once
#include <QMap>

#include "engine/core/Inject.h"

namespace models {

// What the user makes in a tool, until he has saved or applied it. Whoever closes the tool for good asks him first when
// something would be lost:
//
//     Inject<models::ToolWork>()->AskToLeave([this] { Close(); });
//
// While the list of schemes is open each of them keeps what was made of it: its editor begins with that again.
class ToolWork : public engine::SelfBound {
 public:
    struct Draft {
        QString made;    // all that the user has laid and set, in the tool's own words
        int chosen = 0;  // what he looks at
    };
    using Tell = std::function<Draft()>;

    // A page has opened, and tells what it has until it closes. `name`: which of the schemes it is.
    void Begin(Tell now, const QString& name = {});
    std::optional<Draft> DraftOf(const QString& name) const;
    void End();
    void SetKept();  // saved or applied as it is now
    void Forget();   // the list of schemes closes
    void AskToLeave(std::function<void()> leave);

 private:
    struct Work {
        Draft now;
        QString kept;
    };
    QMap<QString, Work> _works;
    QString _name;  // of the open page
    Tell _now;
};

}  // namespace models
