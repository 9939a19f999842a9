#pragma once
#include "engine/ui/Input.h"
#include "engine/ui/Toggle.h"
#include "models/StonePageModel.h"
#include "ui/MenuBar.h"

namespace catalogue {

// What narrows a list of stones: its options, or a word. `panel` holds the bars Type and Color and, where they are
// wanted, Order and the switch Collect; `field` is a SearchInput. It goes with the panel.
class StoneOptions : public QObject {
    Q_OBJECT
 public:
    StoneOptions(QQuickItem* panel, engine::UIInput* field);
    void Init(QStringView menu, const std::vector<data::TDict>& entries);
    bool ForgetWord();  // and ask for all again; false when there is none

 Q_SIGNALS:
    void chosen(const models::StoneQuery& query);
    void searched(const QString& word);

 private:
    void Choose();
    void Search();

    QQuickItem* _panel;
    engine::UIInput* _field;
    engine::UIToggle* _collect;
    QString _word;
    bool _resetting = false;
};

}  // namespace catalogue
