#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Grid.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace tools {

// One of the borders that the floor of a room can have.
class LineTypeItem : public ui::ItemBase {
    Q_OBJECT
    Q_PROPERTY(QString name READ Name NOTIFY changed)
 public:
    // The border's name: "line_12.jpg" is number 12.
    static QString NameOf(const QString& file);
    void SetData(const QString& sceneId, const QString& file, int index);
    Q_INVOKABLE void OnClick();
    Q_INVOKABLE void OnCad();

 Q_SIGNALS:
    void changed();

 private:
    QString Name() const { return NameOf(_file); }
    QString _sceneId, _file;
    int _index = 0;
};

// Lists the borders of the open room. A tap shows one on the floor; its drawing can be sent by mail.
class LineTypeView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(int found MEMBER _found NOTIFY changed)
 public:
    void InitView(const QString& sceneId);

 Q_SIGNALS:
    void changed();

 private:
    int _found = 0;
};

class LineTypeMediator : public engine::MediatorOf<LineTypeView> {
    void OnRegister() override;
    void OnRemove() override;
};

}  // namespace tools
