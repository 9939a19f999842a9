/*
 * Opens and closes views as a stack in the order of opening, on top of a dictionary that keeps one
 * living instance for each template path. An opening call first closes views by layer, and Present
 * then refreshes a living instance or creates one, stacks it and runs its hooks. Closing runs
 * OnExit on the view, whose base version leads back to the dictionary to destroy it. Hooks may
 * open and close views in the middle of all this, so loops run over copies and views are checked
 * again after each hook.
 */
#include "ui/ViewManager.h"

#include "engine/core/Inject.h"
#include "engine/core/Object.h"
#include "engine/ui/Child.h"
#include "engine/ui/List.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

using namespace engine;

namespace ui {

BaseView::BaseView(QQuickItem* parent) : QQuickItem(parent) {
    // Visibility drives OnActive and OnInactive. _baseUI is empty until Present has finished
    // OnCreate, so changes during creation call no hook; Present makes the first OnActive call
    // itself.
    connect(this, &QQuickItem::visibleChanged, this, [this] {
        if (_baseUI) Guard(this, "view hook", [this] { isVisible() ? OnActive() : OnInactive(); });
    });
}

// An override that leaves out this base call keeps its instance alive, although CloseWhere still
// takes the entry off the stack.
void BaseView::OnExit(const BaseUI& ui) {
    if (ui.ViewType) UIManager::Instance().DestroySingleUI(ui.ViewType);
}

// Touches neither the dictionary nor the stack; the stack entry goes when its layer is closed.
void BaseView::OnDestroySelf() {
    Destroy(this);
}

// `overlay` counts only for a new instance: a living one is returned where it is.
BaseView* UIManager::GetSingleUI(const UIType& type, bool overlay) {
    if (BaseView* present = ContainsKey(type)) return present;
    Stage* stage = Stage::Current();
    if (!stage) {
        LogError(QStringLiteral("no window for the view \"%1\"").arg(type.Path));
        return nullptr;
    }
    QQuickItem* item = Templates::Create(type.Path, overlay ? stage->Overlay() : stage->Canvas());
    auto view = qobject_cast<BaseView*>(item);
    // Also reached with no item at all, when Create gave none; only a root of the wrong class is
    // logged here.
    if (!view) {
        if (item) LogOnce(QStringLiteral("the root of template \"%1\" is no view").arg(type.Path));
        Destroy(item);
        return nullptr;
    }
    view->setObjectName(type.Name());
    // Replaces an entry whose view has died in the meantime.
    _UIDict[type.Path] = view;
    return view;
}

// An entry can outlast its view, so being in the dictionary is not enough.
BaseView* UIManager::ContainsKey(const UIType& type) const {
    const auto it = _UIDict.find(type.Path);
    return it != _UIDict.end() && InService(it->second) ? it->second.data() : nullptr;
}

void UIManager::DestroySingleUI(const UIType& type) {
    const auto it = _UIDict.find(type.Path);
    if (it == _UIDict.end()) return;
    // Erasing the entry destroys the pointer in it, so a copy is taken first. The entry goes
    // before Unmediate, so that code run from there no longer finds the view.
    const QPointer<BaseView> view = it->second;
    _UIDict.erase(it);
    if (!InService(view)) return;
    if (Context* context = Context::First()) context->Unmediate(view);
    // A list full of cells takes a while to take apart, so the next page is shown first.
    Destroy(view, FirstOfType<RecyclingList>(view) ? 2 : 0);
}

void UIManager::ActiveAll(bool active) {
    // A copy, since setVisible runs hooks that may change the dictionary.
    const auto views = _UIDict;
    for (const auto& [path, view] : views) {
        if (InService(view)) view->setVisible(active);
    }
}

// Picks the entries first and closes them afterwards, oldest first, because OnExit may change the
// stack. Entries are compared as pointers, so a page that a hook opens meanwhile is not closed by
// this run, even if it has the same template.
template <class Rule>
void ViewManager::CloseWhere(Rule rule) {
    std::vector<Entry> closing;
    std::copy_if(_uiLinkedList.begin(), _uiLinkedList.end(), std::back_inserter(closing), rule);
    for (const Entry& entry : closing) {
        // A hook of a view that was closed before may have closed this one already.
        if (std::find(_uiLinkedList.begin(), _uiLinkedList.end(), entry) == _uiLinkedList.end()) continue;
        if (BaseView* view = UIManager::Instance().ContainsKey(entry->ViewType)) {
            Guard(view, "OnExit", [&] { view->OnExit(*entry); });
        }
        // Only after OnExit, so the entry is still on the stack while that hook runs. Removing one
        // that a hook already took away does nothing.
        _uiLinkedList.remove(entry);
    }
    if (!closing.empty()) Q_EMIT closed();
}

void ViewManager::Close(UIPriority priority) {
    // Exactly this layer: closing ONE (100) leaves ONE_ONE (101) open.
    CloseWhere([=](const Entry& e) { return e->Priority == priority; });
}

// Closes the layers above first, then the own layer. With pages on 301, 400 and 500, a descriptor
// on FOUR (400) closes 500, then 400, and leaves 301.
void ViewManager::CloseHighPriority(const BaseUI& ui, bool containsSelf) {
    const UIPriority priority = ui.Priority;  // the descriptor may die with its view
    CloseWhere([=](const Entry& e) { return e->Priority > priority; });
    if (containsSelf) Close(priority);
}

void ViewManager::HideLowPriority(const BaseUI& ui, bool hide) {
    const auto entries = _uiLinkedList;
    for (const Entry& e : entries) {
        // Strictly below: views on the same layer keep their visibility.
        if (e->Priority >= ui.Priority) continue;
        if (BaseView* view = UIManager::Instance().ContainsKey(e->ViewType)) view->setVisible(!hide);
    }
}

// The last one opened, which need not be the one on the highest layer.
void ViewManager::ShowLast() {
    if (_uiLinkedList.empty()) return;
    if (BaseView* view = UIManager::Instance().ContainsKey(_uiLinkedList.back()->ViewType)) view->setVisible(true);
}

BaseView* ViewManager::Present(const BaseUI& ui, bool overlay) {
    if (!ui.ViewType) return nullptr;
    // A living instance only gets OnRefresh. It keeps its earlier Given values, its visibility and
    // its place in the stack.
    if (BaseView* living = UIManager::Instance().ContainsKey(ui.ViewType)) {
        Guard(living, "OnRefresh", [living] { living->OnRefresh(); });
        return nullptr;
    }
    Q_EMIT opens(ui.ViewType);
    const QPointer<BaseView> view = UIManager::Instance().GetSingleUI(ui.ViewType, overlay);
    if (!view) return nullptr;
    // The caller's descriptor is often a temporary, so the stack and the view share this copy.
    const Entry entry = std::make_shared<BaseUI>(ui);
    // Stacked before OnCreate, so that a page opened from there comes later in the stack and can
    // close this one by its layer.
    _uiLinkedList.push_back(entry);
    // Set before OnCreate, which may already read Given() while UI() is still empty.
    view->_given = ui.Given;
    Guard(view, "OnCreate", [&] {
        view->OnCreate();
        // Called by hand, since the visibility hook is silent until _baseUI is set. OnCreate may
        // have closed the view, hence the check.
        if (InService(view)) view->OnActive();
    });
    if (!InService(view)) return nullptr;  // its own OnCreate opened another page in its place
    // From here on visibility changes reach the hooks, and Close(view) accepts the view.
    view->_baseUI = entry;
    // Above its siblings: the last child draws last.
    QQuickItem* parent = view->parentItem();
    // Read after OnCreate, which may have added siblings. stackAfter works only between children
    // of the same parent.
    const auto siblings = parent ? parent->childItems() : QList<QQuickItem*>();
    if (!siblings.isEmpty() && siblings.last() != view) view->stackAfter(siblings.last());
    if (Context* context = Context::First()) context->Mediate(view);
    // Checked once more, as mediating may have closed the view.
    return InService(view) ? view.data() : nullptr;
}

BaseView* ViewManager::Open(const BaseUI& ui) {
    CloseHighPriority(ui);
    return Present(ui);
}

void ViewManager::Open(const BaseUI& ui, bool hide) {
    CloseHighPriority(ui);
    // After the closing, so hooks of closing views can't undo the visibility set here.
    HideLowPriority(ui, hide);
    Present(ui);
}

void ViewManager::OpenSamePriority(const BaseUI& ui) {
    CloseSamePriority(ui);
    Present(ui);
}

void ViewManager::OpenOverlay(const BaseUI& ui) {
    CloseHighPriority(ui);
    Present(ui, true);
}

BaseView* ViewManager::OpenHide(const BaseUI& ui, UIPriority hide) {
    CloseHighPriority(ui);
    // A copy again, because hiding runs OnInactive, which may change the stack.
    const auto entries = _uiLinkedList;
    for (const Entry& e : entries) {
        if (e->Priority != hide) continue;
        if (BaseView* view = UIManager::Instance().ContainsKey(e->ViewType)) view->setVisible(false);
    }
    return Present(ui);
}

void ViewManager::OpenHideLast(const BaseUI& ui) {
    CloseHighPriority(ui);
    // Looks at the stack after the closing, so it hides the last page that is left, not one that
    // has just gone.
    if (!_uiLinkedList.empty()) {
        if (BaseView* view = UIManager::Instance().ContainsKey(_uiLinkedList.back()->ViewType)) view->setVisible(false);
    }
    Present(ui);
}

void ViewManager::Close(BaseView* view, bool resume) {
    if (!view || !view->UI()) return;
    // Closing destroys the view and drops its stack entry; this copy keeps the descriptor alive
    // for the call that follows.
    const Entry ui = view->UI();
    CloseHighPriority(*ui);
    if (resume) HideLowPriority(*ui, false);
}

void ViewManager::CloseShowLast(BaseView* view) {
    if (!view || !view->UI()) return;
    const Entry ui = view->UI();
    CloseHighPriority(*ui);
    ShowLast();
}

void ViewManager::CloseShowLast2(BaseView* view) {
    if (!view || !view->UI()) return;
    const Entry ui = view->UI();
    CloseHighPriority(*ui);
    // With pages on 100, 200 and 300, closing the one on 300 leaves 200 last; this closes 200 too,
    // and ShowLast shows 100. The Entry copy keeps the descriptor alive while its stack entry is
    // removed.
    if (!_uiLinkedList.empty()) CloseHighPriority(*Entry(_uiLinkedList.back()));
    ShowLast();
}

// Asks the dictionary, not the stack, so a hidden view counts as well.
bool ViewManager::Contains(const BaseUI& ui) const {
    return ui.ViewType && UIManager::Instance().ContainsKey(ui.ViewType);
}

bool ViewManager::IsOnTop(const BaseUI& ui) const {
    // Another view on the same layer does not count as above, even if it was opened later.
    return Contains(ui) && std::none_of(_uiLinkedList.begin(), _uiLinkedList.end(),
                                        [&](const Entry& e) { return e->Priority > ui.Priority; });
}

UIType ViewManager::GetLastView() const {
    return _uiLinkedList.empty() ? UIType() : _uiLinkedList.back()->ViewType;
}

}  // namespace ui
