#pragma once
#include "engine/ui/Input.h"
#include "engine/ui/Toggle.h"
#include "models/StonePageModel.h"
#include "ui/MenuBar.h"

namespace catalogue {

// Filters a list of stones by options or by a word. `panel` contains the bars Type and Color and, if wanted, Order and
// the switch Collect; `field` is a SearchInput. The object belongs to the panel.
class StoneOptions : public QObject {
    Q_OBJECT
 public:
    StoneOptions(QQuickItem* panel, engine::UIInput* field);
    void Init(QStringView menu, const std::vector<data::TDict>& entries);
    bool ForgetWord();  // clears the word and asks for all stones again; false when there was none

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
