#pragma once
#include <QQuickItem>

#include "engine/core/Signal.h"

namespace ui {

// The template of a view.
struct UIType {
    QString Path;                                            // without file ending
    QString Name() const { return Path.section(u'/', -1); }  // every instance bears it
    explicit operator bool() const { return !Path.isEmpty(); }
    bool operator==(const UIType&) const = default;
};

// The layer of a view. Opening a view closes all others on its layer and above.
enum class UIPriority {
    ZERO = 0,
    ONE = 100,
    ONE_ONE = 101,
    TWO = 200,
    THREE = 300,
    THREE_ZONE_ONE = 301,
    FOUR = 400,
    FIVE = 500,
    SIX = 600,
    SEVEN = 700,
    EIGHT = 800,
    NINE = 900,
    TEN = 1000,
    ELEVEN = 1100,
    TWELVE = 1200,
    Thirteen = 1300,
};

// Describes a view that is to be opened. Views.h has a class for each.
struct BaseUI {
    explicit BaseUI(const UIType& type, UIPriority priority = UIPriority::ZERO) : ViewType(type), Priority(priority) {}
    // Names no view: used to hide or show all views below a message page, for a picture of the scene.
    BaseUI() = default;

    UIType ViewType;
    UIPriority Priority = UIPriority::SEVEN;
    engine::Payload Given;  // the values that the page is opened with
};

// The base of every screen and pop-up. Its template's root is the view's class.
class BaseView : public QQuickItem {
    Q_OBJECT
 public:
    explicit BaseView(QQuickItem* parent = nullptr);

    const std::shared_ptr<BaseUI>& UI() const { return _baseUI; }  // none during OnCreate

    virtual void OnCreate() {}                               // once; finds the controls and wires the buttons
    virtual void OnRefresh() { _refreshSignal.Dispatch(); }  // opened again while it lives
    virtual void OnExit(const BaseUI& ui);                   // destroys the view
    virtual void OnActive() {}
    virtual void OnInactive() {}
    void OnDestroySelf();

    // The value of type T that the view was opened with.
    template <class T>
    T Given() const {
        return engine::Arg<T>(_given);
    }

    engine::Signal<> _refreshSignal;

 private:
    friend class ViewManager;
    std::shared_ptr<BaseUI> _baseUI;
    engine::Payload _given;
};

}  // namespace ui
