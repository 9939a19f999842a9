#pragma once
#include "engine/core/Events.h"
#include "tools/library/Schemes.h"
#include "ui/ItemBase.h"

namespace tools {

// Requests of a cell to its list.
enum class ProcessItemOperateType { PROCESS, DELETE, TOPPING };

// Sent after a long press: the user wants to delete schemes.
inline constexpr engine::Event<> PaveDeleteOpen{"PaveDeleteOpen"};

// A scheme in a list. Its package is on the device, is being fetched, or can be fetched by a tap.
class ProcessItem : public ui::ItemBase {
    Q_OBJECT
    Q_PROPERTY(QString name READ Name NOTIFY changed)
    Q_PROPERTY(QSizeF shape READ Shape NOTIFY changed)  // proportions: the longer side is 1
    Q_PROPERTY(QSize size READ Size NOTIFY changed)     // millimetres
    Q_PROPERTY(bool here READ IsHere NOTIFY changed)
    Q_PROPERTY(double progress MEMBER _progress NOTIFY changed)  // below 0: nothing is being fetched
    Q_PROPERTY(bool pinnable READ IsPinnable NOTIFY changed)
    Q_PROPERTY(bool pinned READ IsPinned NOTIFY changed)
    Q_PROPERTY(bool deletable READ IsDeletable NOTIFY changed)
    Q_PROPERTY(bool selected MEMBER _selected NOTIFY changed)
    Q_PROPERTY(bool drawn READ IsDrawn NOTIFY changed)  // whether it has a CAD drawing
    Q_PROPERTY(bool collected READ IsCollected NOTIFY changed)
 public:
    using Operate = std::function<void(const QString& id, ProcessItemOperateType)>;
    void SetData(const models::ProcessProduct& data, Operate operate, bool canDelete, bool selected);
    const models::ProcessProduct& Data() const { return _data; }

    Q_INVOKABLE void OnClick();
    Q_INVOKABLE void OnDownload();
    Q_INVOKABLE void OnDelete() { _operate(_data.id, ProcessItemOperateType::DELETE); }
    Q_INVOKABLE void OnTopping() { _operate(_data.id, ProcessItemOperateType::TOPPING); }
    Q_INVOKABLE void OnCollect(bool on);

 Q_SIGNALS:
    void changed();

 private:
    void OnCreate() override;
    void RefreshProgress();
    QString Name() const { return _data.name; }
    QSizeF Shape() const;
    QSize Size() const { return {_data.width, _data.height}; }
    bool IsBuiltIn() const { return IsBorder(_data) && _data.type >= 2; }
    bool IsHere() const { return _data._is_down == 1; }
    bool IsPinnable() const { return IsHere() && !IsBuiltIn(); }
    bool IsPinned() const { return _data._topTime > 0; }
    bool IsDeletable() const { return _canDelete && IsPinnable(); }
    bool IsDrawn() const { return !_data.cad.isEmpty(); }
    bool IsCollected() const { return _data._is_collect == 1; }

    models::ProcessProduct _data;
    Operate _operate;
    double _progress = -1;
    bool _canDelete = false, _selected = false;
};

}  // namespace tools
