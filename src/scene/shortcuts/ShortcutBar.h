#pragma once
#include "engine/ui/Toggle.h"
#include "records/GraniteSettingData.h"
#include "scene/core/ReviseMesh.h"
#include "scene/shortcuts/SizePanel.h"

namespace scene {

// Offers the actions for the surface or floor pattern that was tapped: entries at the foot of the open room, and a
// panel for the size of a pattern. The page of the room lays this item over its whole area; the event bus tells it what
// is selected:
//     ShortcutBar { objectName: "Bottom" }
// The entries stand in the middle of the space that the stone library leaves (MoveRotateRect).
class ShortcutBar : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(int rightEdge MEMBER _rightEdge NOTIFY lookChanged)
    Q_PROPERTY(QString layout MEMBER _layout NOTIFY lookChanged)  // the drawing of a wall's own paving style
 public:
    // False hides everything, for example for full screen; true shows the entries for the selected piece again.
    // `isLaid`: a stone has just been laid there.
    void SetBottomShortcutActive(bool active, bool isLaid = false);
    void ActivingSingle(bool show);

 Q_SIGNALS:
    void lookChanged();

 protected:
    void componentComplete() override;

 private:
    engine::UIToggle* Toggle(QStringView name);
    SizePanel* Panel();
    void OnChoice(QStringView name, std::function<void()> choose);
    void Offer(QStringView name, bool on = false);
    void OfferSchemes(std::initializer_list<records::SchemeType> schemes, records::SchemeType current);

    void ShowShortcutTool(ReviseMesh* piece, bool isLaid);  // null: nothing is selected
    void CreateSelectHp();                                  // a pattern was just placed
    void HideAll();
    void ShowSurface(const ReviseMesh& surface, bool isLaid);
    void ShowGranite(const ReviseMesh& surface);
    void ShowLayout(const ReviseMesh& wall, bool isLaid);
    void ShowPattern(const HpBase& pattern);
    void Mark(ReviseMesh* surface);

    void ChangeScheme(records::SchemeType scheme, int pavingStyle = 0);
    void ChangeFinish(bool isRough);
    void ChangeCrossColour(records::GraniteSettingData::crossColor colour);
    void Delete();
    void Edit();

    std::vector<QPointer<Node>> _outlines;
    int _rightEdge = 2048;
    QString _layout;
};

}  // namespace scene
