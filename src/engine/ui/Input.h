#pragma once
#include "engine/ui/Control.h"

namespace engine {

// A field for one line of text. In a template: `UIInput { icon: "search"; placeholder: "搜索石材" }`.
class UIInput : public Control {
    Q_OBJECT
    Q_PROPERTY(QString text READ Text WRITE SetInputText NOTIFY textChanged)
    // The message that says what is wrong with the text; shown under the field until the text changes.
    Q_PROPERTY(QString error READ Error WRITE SetError NOTIFY errorChanged)
    Q_PROPERTY(bool masked READ Masked WRITE SetMasked NOTIFY maskedChanged)
    // Limits for typed and set texts: how many characters (0: any number), and which ones, as the inside of a regular
    // expression's brackets, such as "0-9" (empty: all).
    Q_PROPERTY(int maximumLength MEMBER _maximumLength NOTIFY limitsChanged)
    Q_PROPERTY(QString characters MEMBER _characters NOTIFY limitsChanged)
    // The look's line of text, which keeps the cursor, the selection and the text that the input method is composing.
    Q_PROPERTY(QQuickItem* field MEMBER _field)
 public:
    explicit UIInput(QQuickItem* parent = nullptr);
    ~UIInput() override;

    QString InputText() const { return Text(); }
    void SetInputText(const QString& text, bool noCallback = false);
    QString Error() const { return _error; }
    void SetError(const QString& error);
    bool Masked() const { return _masked; }
    void SetMasked(bool masked);

    // The callback set last is the one called.
    void SetOnValueChanged(std::function<void(const QString&)> callback) { _onValueChanged = std::move(callback); }
    // Editing ends with the keyboard's Enter, with a tap outside of the field, or when another field takes the focus.
    void SetOnEndEidt(std::function<void(const QString&)> callback) { _onEndEdit = std::move(callback); }
    // Called when the field is tapped.
    void BindSelectEvent(std::function<void()> callback) { _onSelect = std::move(callback); }

    // Takes the focus, which opens the on-screen keyboard, or gives it back.
    Q_INVOKABLE void SetFocused(bool focused);
    bool Focused() const { return hasActiveFocus(); }

 Q_SIGNALS:
    void errorChanged();
    void maskedChanged();
    void limitsChanged();

 protected:
    void componentComplete() override;
    void OnClick() override;
    bool childMouseEventFilter(QQuickItem* child, QEvent* event) override;
    bool eventFilter(QObject* window, QEvent* event) override;

 private:
    void FocusChanged(bool focused);
    QString _error, _characters;
    std::function<void(const QString&)> _onValueChanged, _onEndEdit;
    std::function<void()> _onSelect;
    QPointer<QQuickItem> _field;
    int _maximumLength = 0;
    bool _masked = false;
};

}  // namespace engine
