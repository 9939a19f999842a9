#pragma once
#include "engine/core/Signal.h"
#include "records/SceneProduct.h"
#include "ui/PullItem.h"
#include "ui/UIRawImage.h"

namespace scene {

// Sent by a tap; an open tool may take the stone.
struct SceneProductSelectedSignal2Cmd : engine::Signal<records::SceneProduct> {};

// The part that a cell plays for a stone with several pictures, as stored in SceneProduct::_state.
enum class MaterialFold { None, Folded, Part, PackUp, Expanded };

// The cell of a stone in the library. A finger that pulls it sideways takes the stone into the room; up and down it
// scrolls the list. The cell has two templates: ItemCommon2 and, for landscape paintings, ItemCommon3.
class ItemCommon : public ui::PullItem {
    Q_OBJECT
    Q_PROPERTY(QString name READ Name NOTIFY filled)
    Q_PROPERTY(QString measure READ Measure NOTIFY filled)
    Q_PROPERTY(bool isNew READ IsNew NOTIFY filled)
    Q_PROPERTY(bool isOwn READ IsOwn NOTIFY filled)
    Q_PROPERTY(bool isCloud READ IsCloud NOTIFY filled)
    Q_PROPERTY(bool isTop READ IsTop NOTIFY filled)
    Q_PROPERTY(bool isPart READ IsPart NOTIFY filled)
    Q_PROPERTY(bool isPackUp READ IsPackUp NOTIFY filled)
    Q_PROPERTY(QString count READ Count NOTIFY filled)
    Q_PROPERTY(bool selected MEMBER _selected NOTIFY selectedChanged)  // whether an open tool works with this stone
 public:
    // `expand` is given for a stone with several pictures. A tap calls it: it shows the pictures behind the stone, or
    // folds them up again.
    void SetData(const records::SceneProduct& product, std::function<void()> expand = {});

    void Mark(const records::SceneProduct& selected);

    QString Name() const { return _data._name; }
    QString Measure() const { return QStringLiteral("尺寸：%1×%2").arg(_data._width).arg(_data._height); }
    bool IsNew() const { return _data._is_new == 1; }
    bool IsOwn() const { return _data._origin == records::BoardOrigin::CUSTOMIZE; }
    bool IsCloud() const { return _data._is_cloud; }
    bool IsTop() const { return _data._top_stonetime > 0; }
    bool IsPart() const { return _data._state == int(MaterialFold::Part); }
    bool IsPackUp() const { return _data._state == int(MaterialFold::PackUp); }
    QString Count() const;  // how many pictures it has, or which of them this is

    Q_INVOKABLE void OnSelectClick();
    Q_INVOKABLE void OnTopStoneClick();

 Q_SIGNALS:
    void filled();
    void selectedChanged();

 private:
    void OnCreate() override;
    void OnPull(QPointerEvent& finger) override;
    records::SceneProduct _data;
    std::function<void()> _expandAction;
    ui::UIRawImage* _normalImg = nullptr;
    bool _selected = false;
};

}  // namespace scene
