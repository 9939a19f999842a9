#pragma once
#include <QPointer>
#include <optional>

#include "engine/ui/Dropdown.h"

namespace ui {

struct DropOption {
    QString _name, _id;
    int _sort = 0;
    bool _lock = false;  // shows a lock; the caller decides what happens when it is chosen
};

// The records behind the names of a Dropdown. A view has one as a member:
//
//     _type.Init(Child<Dropdown>(this, u"Editer/Frame/Type/Dropdown"), categories,
//                [this](const DropOption& type) { … }, product.category_id);
class UIDrop {
 public:
    UIDrop() = default;
    UIDrop(const UIDrop&) = delete;

    // Selects the option with the id `defaultValue`. If there is none, as for a size that was typed, it becomes the
    // first option. `action` is called for each later choice.
    void Init(engine::Dropdown* dropdown, std::vector<DropOption> list, std::function<void(const DropOption&)> action,
              const QString& defaultValue = {});
    void Add(const DropOption& option);
    void SetValue(int index);
    // The option that is shown; none when the list is empty.
    std::optional<DropOption> GetDropOption() const;

 private:
    void Show();
    QPointer<engine::Dropdown> _dropdown;
    std::vector<DropOption> _list;
};

}  // namespace ui
