#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "patterns/HpFlat.h"
#include "tools/ToolSession.h"
#include "ui/View.h"

namespace patterns {

// The editor of medallions and tiles: a preview, a slot for the stone of each block, and the widths of the bands. It
// shows a copy; the room changes when the user applies this.
class HpProcessView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QString title MEMBER _title NOTIFY changed)
    Q_PROPERTY(int bands MEMBER _bands NOTIFY changed)
    Q_PROPERTY(bool listOpen MEMBER _listOpen NOTIFY changed)      // the list of schemes stands at its left
    Q_PROPERTY(bool standAlone MEMBER _standAlone NOTIFY changed)  // there is no open room to apply it in
 public:
    void OnCreate() override;

    // Shows a new pattern, or a copy of `placed`, which lies in the room.
    void Init(records::HpInfo info, Pattern* placed, bool standAlone);
    void ApplyProduct();
    models::ToolWork::Draft Made() const;

 Q_SIGNALS:
    void changed();

 private:
    void SetProducts();
    void SetComposeTexture(const records::SceneProduct& product, const QString& block);
    void Count(const char* event) const;

    QString _title;
    int _bands = 0;
    bool _listOpen = false, _standAlone = false;
    QPointer<HpFlat> _hp;
    QPointer<Pattern> _placed;
};

class HpProcessMediator : public engine::MediatorOf<HpProcessView> {
    void OnRegister() override;
    void OnRemove() override { _session.reset(); }

    engine::Inject<models::IProcessModel> _model;
    std::optional<tools::ToolSession> _session;
};

}  // namespace patterns
