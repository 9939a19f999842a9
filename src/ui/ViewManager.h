#pragma once
#include <QObject>
#include <QPointer>
#include <list>
#include <map>
#include <memory>

#include "engine/core/Singleton.h"
#include "ui/View.h"

namespace ui {

// Makes view templates into instances on the canvas; at most one of each type lives.
class UIManager : public QObject {
    Q_OBJECT
 public:
    static UIManager& Instance() { return engine::Single<UIManager>(); }

    // The living instance, or a new one: on the canvas, or above all views for an overlay. Null, with a log line that
    // names the path, when there is no such template.
    BaseView* GetSingleUI(const UIType& type, bool overlay = false);
    BaseView* ContainsKey(const UIType& type) const;
    void DestroySingleUI(const UIType& type);
    void ActiveAll(bool active);

 private:
    std::map<QString, QPointer<BaseView>> _UIDict;
};

// The stack of open views. All opening and closing goes through here; hooks may open and close views themselves.
class ViewManager : public QObject {
    Q_OBJECT
 public:
    static ViewManager& Instance() { return engine::Single<ViewManager>(); }

    // These functions close the views on the new view's layer and above, unless told otherwise, and then create the
    // view: its OnCreate has run and its mediator is registered when the call returns. They return the new view; none
    // when a living instance was refreshed instead.
    BaseView* Open(const BaseUI& ui);
    void Open(const BaseUI& ui, bool hide);   // hides or shows all below
    void OpenSamePriority(const BaseUI& ui);  // keeps higher ones
    void OpenOverlay(const BaseUI& ui);
    BaseView* OpenHide(const BaseUI& ui, UIPriority hide);
    void OpenHideLast(const BaseUI& ui);

    void Close(BaseView* view, bool resume = false);  // with its layer and all above; resume shows all below again
    void Close(UIPriority priority);                  // this layer only
    void CloseHighPriority(const BaseUI& ui, bool containsSelf = true);
    void CloseSamePriority(const BaseUI& ui) { Close(ui.Priority); }
    void HideLowPriority(const BaseUI& ui, bool hide = true);
    void CloseShowLast(BaseView* view);
    void CloseShowLast2(BaseView* view);  // closes the page below, too, and shows the one below that

    bool Contains(const BaseUI& ui) const;
    bool IsOnTop(const BaseUI& ui) const;  // it is open, and nothing above its layer
    UIType GetLastView() const;

 Q_SIGNALS:
    void opens(const ui::UIType& view);  // before the page is made
    void closed();                       // once, after one or more pages have closed

 private:
    template <class Rule>
    void CloseWhere(Rule rule);
    void ShowLast();
    BaseView* Present(const BaseUI& ui, bool overlay = false);
    using Entry = std::shared_ptr<BaseUI>;
    std::list<Entry> _uiLinkedList;  // in the order of opening
};

}  // namespace ui
