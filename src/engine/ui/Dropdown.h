#pragma once
#include <QStringList>
#include <vector>

#include "engine/core/Task.h"
#include "engine/ui/Control.h"

namespace engine {

// A choice from a list that floats over the page while it is open.
// In a template: `Dropdown { caption: "类别："; options: ["全部", "大理石"] }`.
class Dropdown : public Control {
    Q_OBJECT
    Q_PROPERTY(QStringList options READ Options WRITE SetNames NOTIFY optionsChanged)
    Q_PROPERTY(int index READ Value WRITE SetValue NOTIFY indexChanged)
    Q_PROPERTY(QString current READ Current NOTIFY indexChanged)
    Q_PROPERTY(bool open READ IsOpen NOTIFY openChanged)
 public:
    struct Option {
        QString name;
        bool locked = false;  // shows a lock; the caller decides what happens when it is chosen
    };
    ~Dropdown() override;

    // Keeps the index, as far as the new list reaches.
    void SetOptions(std::vector<Option> options);
    void SetNames(const QStringList& names);
    QStringList Options() const;
    Q_INVOKABLE bool Locked(int index) const;

    int Value() const { return _index; }  // -1 when the list is empty
    void SetValue(int index, bool noCallback = false);
    QString Current() const;
    // Called with the index when it changes; the callback set last is the one called.
    void SetOnValueChanged(std::function<void(int)> callback) { _onValueChanged = std::move(callback); }

    bool IsOpen() const { return _list; }
    Q_INVOKABLE void Show();
    Q_INVOKABLE void Hide();
    // Does the same as a tap on a row: chooses and closes.
    Q_INVOKABLE void Choose(int index);

 Q_SIGNALS:
    void optionsChanged();
    void indexChanged();
    void openChanged();
    void chosen(int index);  // the user chose an option, maybe the current one again

 protected:
    void OnClick() override { Show(); }
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
    void ClampIndex();
    Task Follow();
    std::function<void(int)> _onValueChanged;
    std::vector<Option> _options;
    int _index = -1;
    QPointer<QQuickItem> _list;
};

}  // namespace engine
