#pragma once
#include <QQuickItem>

#include "engine/ui/Toggle.h"

namespace ui {

// A group of options under its title, of which several can be on; "全部" excludes the others. In a template:
//
//     FilterItem { objectName: "Style"; title: "风格筛选"; width: 864 }     // 4 columns unless told otherwise
//     FilterItem { objectName: "Room"; title: "空间"; single: true }        // one option at a time
//
//     _style->Init(model->SceneStyleList(), {"3", "7"});
//     const QStringList ids = _style->SelectedList();
class FilterItem : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QStringList names READ Names NOTIFY filled)
    Q_PROPERTY(bool single MEMBER _single NOTIFY filled)
 public:
    // An option is any record with `id` and `name`. Without a selection "全部" is on.
    template <class Row>
    void Init(const std::vector<Row>& options, const QStringList& selected = {}) {
        std::vector<Option> all;
        for (const Row& row : options) all.push_back({row.id, row.name});
        Fill(std::move(all), selected);
    }
    QStringList SelectedList() const;  // the ids, in the order of the options

 Q_SIGNALS:
    void filled();
    void selectionChanged();  // the user has switched an option on, or all of them

 protected:
    void componentComplete() override;

 private:
    struct Option {
        QString id, name;
        engine::UIToggle* toggle = nullptr;
    };
    void Fill(std::vector<Option> options, const QStringList& selected);
    QStringList Names() const;
    void SelectItem(const Option& chosen);
    void LeaveOut();
    void SelectAll(bool on);

    std::vector<Option> _options;
    bool _single = false;
};

}  // namespace ui
