#pragma once
#include <QObject>
#include <QPointer>
#include <QQuickItem>

namespace engine {

// Behaviour attached to an item or a scene node: its carrier owns it, the frame loop steps it while the carrier is
// active. In a template it stands inside its carrier: `Item { FollowX { target: … } }`. A component's tasks end with
// the carrier; stop them in OnDisable if they must end already when it is hidden.
class Component : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool enabled READ IsEnabled WRITE SetEnabled)
 public:
    enum Hook { None = 0, UpdateHook = 1, LateUpdateHook = 2 };

    explicit Component(QObject* carrier = nullptr, int hooks = None);
    ~Component() override;

    QObject* Carrier() const { return parent(); }
    QQuickItem* Item() const { return qobject_cast<QQuickItem*>(parent()); }
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);

 protected:
    // Called as soon as the carrier is shown or hidden; OnDisable also when Destroy removes it.
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void Start() {}       // once, before the first frame in which it is active
    virtual void Update() {}      // needs UpdateHook
    virtual void LateUpdate() {}  // needs LateUpdateHook

 private:
    friend class FrameLoop;
    friend void RefreshComponents(QObject* object);
    void Watch();
    void Refresh();

    int _hooks;
    bool _enabled = true;
    bool _active = false;
    bool _started = false;
    QPointer<QObject> _watched;
    QMetaObject::Connection _watch;
};

// Whether an item is visible, or a scene node active (its property "activeInHierarchy").
bool IsActiveObject(const QObject* object);

// Tells `object`, if it is a component, and all components below it that `object` became active or inactive.
void RefreshComponents(QObject* object);

template <class T>
T* GetComponent(const QObject* carrier) {
    return carrier ? carrier->findChild<T*>(QString(), Qt::FindDirectChildrenOnly) : nullptr;
}

// The component of type T on the object; a new one if it has none.
template <class T>
T* AddComponent(QObject* carrier) {
    if (!carrier) return nullptr;
    if (T* present = GetComponent<T>(carrier)) return present;
    return new T(carrier);
}

}  // namespace engine
