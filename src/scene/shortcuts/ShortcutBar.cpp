/*
 * Decides which entries fit the selected piece and carries out the one that is switched on. The
 * selection event, undo steps and the toggles lead to SetBottomShortcutActive, which hides
 * everything, reads the selection from SceneMgr afresh and branches: a surface gets outlines and
 * ShowSurface, a piece of a pattern gets ShowPattern. These only add entries, so they rely on
 * HideAll having run before. An entry's action runs first and the entries are rebuilt after it,
 * which is how they come to show the new state.
 */
#include "scene/shortcuts/ShortcutBar.h"

#include "engine/scene/Line.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "models/Moments.h"
#include "models/ToolWork.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/preview/PanoramaLook.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using records::BoardType, records::GraniteSettingData, records::HpType, records::SchemeType;

namespace scene {

namespace {

constexpr std::pair<QStringView, SchemeType> kSchemes[] = {
    {u"Tiling", SchemeType::Tiling},           {u"Disorder", SchemeType::Disorder},
    {u"FourPiece", SchemeType::FourPiece},     {u"CrissCross", SchemeType::CrissCross},
    {u"CrossStitch", SchemeType::CrossStitch}, {u"SeamLess", SchemeType::SeamLess}};

// Text and drawing for the way in which the boards of a main wall are matched, by its paving style.
struct Layout {
    const char *text, *drawing;
};
// The index is the result of SceneMgr::PavingStyle. Styles 0 and 4 have no text, and ShowLayout
// offers nothing for them; styles 2 and 5 share the halves, 3 and 6 the thirds.
constexpr Layout kLayouts[] = {{}, {"单板", "whole"},  {"对拼", "halves"}, {"三拼", "thirds"},
                               {}, {"对拼", "halves"}, {"三拼", "thirds"}};

SceneMgr& Manager() {
    return SceneMgr::Instance();
}

ui::BaseUI EditorOf(const HpBase& pattern) {
    switch (pattern.Data().type) {
        case HpType::Two:
        case HpType::Six:
            return ui::WaveGuideProcessViewUI();
        case HpType::PinHua:
            return ui::PaveProcessViewUI();
        case HpType::Single:
        case HpType::One:
        case HpType::Three:
        case HpType::Four:
        case HpType::Five:
        case HpType::HuaPian:
            break;
    }
    return ui::HpProcessViewUI();
}

// ChangeScheme records only these two schemes in GraniteSettingData, and ChangeCrossColour falls
// back on that record.
bool IsCross(SchemeType scheme) {
    return scheme == SchemeType::CrissCross || scheme == SchemeType::CrossStitch;
}

}  // namespace

// The children declared in QML exist by now and can be found by name; in the constructor they
// would not.
void ShortcutBar::componentComplete() {
    QQuickItem::componentComplete();
    for (const auto& [name, scheme] : kSchemes) OnChoice(name, [this, scheme = scheme] { ChangeScheme(scheme); });
    // A pattern has only its centre stretched. A surface is laid with paving style 1, the value
    // that ShowLayout looks for when it lights this entry.
    OnChoice(u"All", [this] {
        if (Manager().SelectedHp())
            ChangeScheme(SchemeType::StretchAll);
        else
            ChangeScheme(SchemeType::StretchAll_All, 1);
    });
    // There is nothing to do, but the refresh in OnChoice runs without isLaid, so a tap replaces
    // this entry by "All".
    OnChoice(u"Paving", [] {});
    OnChoice(u"SmoothSurface", [this] { ChangeFinish(false); });
    OnChoice(u"LitchiSurface", [this] { ChangeFinish(true); });
    OnChoice(u"LightColor", [this] { ChangeCrossColour(GraniteSettingData::crossColorLight); });
    OnChoice(u"Dark", [this] { ChangeCrossColour(GraniteSettingData::crossColorDark); });
    OnChoice(u"Single", [] { HpBase::Change2Single(*Manager().Selected()); });
    // Only ShowPattern offers this entry, so a pattern is selected when it is tapped.
    OnChoice(u"Clone", [] { Manager().SelectedHp()->Clone(); });
    OnChoice(u"Edit", [this] { Edit(); });
    OnChoice(u"Delete", [this] { Delete(); });

    connect(&UndoRedoMgr::Instance(), &UndoRedoMgr::stepped, this, [this] { SetBottomShortcutActive(true); });
    Events::Add(HpSelected, this, [this](ReviseMesh* piece, bool isLaid) { ShowShortcutTool(piece, isLaid); });
    Events::Add(HpCreateSelect, this, [this] { CreateSelectHp(); });
    Events::Add(HpRefreshSize, this, [this](float width, float height) { Panel()->ShowSize(width, height); });
    Events::Add(ActiveSingle, this, [this](bool show) { ActivingSingle(show); });
    Events::Add(MoveRotateRect, this, [this](int, int right) {
        // Zero keeps the edge, a positive value becomes the edge, and a negative one gives the
        // entries the full width of the stage.
        if (right != 0) _rightEdge = right > 0 ? right : int(Stage::kWidth);
        Q_EMIT lookChanged();
    });
    // A stone may fall where the bar stands.
    Events::Add(ProductViewsPopUp, this, [this](bool open) { setVisible(open); });
    Events::Add(SplitCompose, this, [this](bool) { SetBottomShortcutActive(true); });
    HideAll();
}

UIToggle* ShortcutBar::Toggle(QStringView name) {
    return Child<UIToggle>(this, QStringLiteral("Toggle_%1").arg(name));
}

SizePanel* ShortcutBar::Panel() {
    return Child<SizePanel>(this, u"Size");
}

// Calls `choose` when the user switches an entry on. A tap on an entry that is on already changes nothing. Either way,
// the entries then show the state of the piece.
void ShortcutBar::OnChoice(QStringView name, std::function<void()> choose) {
    Toggle(name)->SetOnCheck([this, choose](bool on) {
        // The actions dereference Selected() without a test of their own and rely on this one.
        if (on && Manager().Selected()) choose();
        SetBottomShortcutActive(true);
    });
}

// Setting the state here must not reach the handler from OnChoice, because that handler rebuilds
// the entries and would start again from inside the rebuild.
void ShortcutBar::Offer(QStringView name, bool on) {
    Toggle(name)->SetCheck(on, true);
    Toggle(name)->SetActive(true);
}

// Schemes outside the list keep their state, so calls add up. If `current` is not in the list, for
// example StretchAll, the entries appear with none lit.
void ShortcutBar::OfferSchemes(std::initializer_list<SchemeType> schemes, SchemeType current) {
    for (const auto& [name, scheme] : kSchemes) {
        if (std::find(schemes.begin(), schemes.end(), scheme) != schemes.end()) Offer(name, scheme == current);
    }
}

void ShortcutBar::ShowShortcutTool(ReviseMesh* piece, bool isLaid) {
    SetBottomShortcutActive(true, isLaid);
    // The flicker belongs to the selection event alone; a refresh after an action or an undo step
    // does not repeat it.
    if (piece && !piece->IsPiece()) piece->FlickOnce(0.3);
}

void ShortcutBar::SetBottomShortcutActive(bool active, bool isLaid) {
    HideAll();
    // Inactive counts as no piece, so the outlines go too and nothing is offered.
    ReviseMesh* piece = active ? Manager().Selected() : nullptr;
    const bool isSurface = piece && !piece->IsPiece();
    Mark(isSurface ? piece : nullptr);
    if (isSurface) return ShowSurface(*piece, isLaid);
    if (const HpBase* pattern = piece ? Manager().SelectedHp() : nullptr) ShowPattern(*pattern);
}

void ShortcutBar::HideAll() {
    // Searches the whole tree below this item, so a toggle that is added to the QML is hidden
    // without a change here.
    for (UIToggle* toggle : findChildren<UIToggle*>()) {
        toggle->SetCheck(false, true);
        toggle->SetActive(false);
    }
    Child(this, u"Toggle_Single/Tips")->setVisible(false);
    Panel()->setVisible(false);
}

// Marks the surface and all that change together with it.
void ShortcutBar::Mark(ReviseMesh* surface) {
    // An outline that was deleted elsewhere has left a null QPointer here, not a dangling one.
    for (Node* outline : _outlines) Destroy(outline);
    _outlines.clear();
    if (!surface) return;
    for (const ReviseMesh* mesh : surface->Together()) _outlines.push_back(OutlineOf(mesh->GetNode()));
}

void ShortcutBar::ShowSurface(const ReviseMesh& surface, bool isLaid) {
    const records::ApplyBoard& board = surface.Board();
    // Stands before the switch, so that boards which return early there can still be deleted.
    if (surface.CheckName(ModelNamingRules::Deletable)) Offer(u"Delete");
    switch (board._boardType) {
        case BoardType::Magic:
            Offer(u"Edit");
            return;
        case BoardType::Cut_Tiling:
        case BoardType::Cut_Disorder:
        case BoardType::Cut_Four:
            return OfferSchemes({SchemeType::Tiling, SchemeType::Disorder, SchemeType::FourPiece}, board._schemeType);
        case BoardType::Paving:
            return;
        default:
            break;
    }
    if (Manager().IsExteriorWall()) {
        ShowGranite(surface);
    } else if (Manager().IsFurniture()) {
        // Also withdraws the Delete entry that may have been offered above, and skips the layout.
        return HideAll();
    } else {
        if (HpBase::HasKind(HpType::Single) && !BoardTextures::FileOf(board).isEmpty()) Offer(u"Single");
        OfferSchemes({SchemeType::Tiling, SchemeType::Disorder, SchemeType::FourPiece, SchemeType::CrissCross},
                     board._schemeType);
    }
    ShowLayout(surface, isLaid);
}

// For granite, offers what it can become, not what it is.
void ShortcutBar::ShowGranite(const ReviseMesh& surface) {
    // A rough CrissCross board with dark joints is offered CrossStitch, SeamLess, SmoothSurface
    // and LightColor. None of them is lit, since each differs from the present state. A board
    // without a cross scheme is offered both cross schemes and no SeamLess.
    const SchemeType now = surface.Board()._schemeType;
    for (const SchemeType scheme : {SchemeType::CrissCross, SchemeType::CrossStitch}) {
        if (scheme != now) OfferSchemes({scheme}, now);
    }
    if (IsCross(now)) Offer(u"SeamLess");
    Offer(surface.IsRough() ? u"SmoothSurface" : u"LitchiSurface");
    Offer(surface.Board().crossLineColor == GraniteSettingData::crossColorDark ? u"LightColor" : u"Dark");
}

// Offers to lay a main wall as one whole board. Right after a stone was laid, the wall's own layout is offered in that
// place.
void ShortcutBar::ShowLayout(const ReviseMesh& wall, bool isLaid) {
    const records::ApplyBoard& board = wall.Board();
    const int style = Manager().PavingStyle(wall, board._boardType);
    // Checks the range before the table is read: only 1 to 6 are looked up, and 4 drops out for
    // want of a text.
    if (style <= 0 || style >= int(std::size(kLayouts)) || !kLayouts[style].text) return;
    const bool isWhole = board._schemeType == SchemeType::StretchAll_All;
    // StretchAll_All alone is not enough to light the entry, because a wall laid in its own style
    // may have that scheme too; style 1 is what "All" applies.
    if (!isLaid) return Offer(u"All", isWhole && board.paving_style == 1);
    // Set before the signal, because the QML reads the property again when lookChanged arrives.
    _layout = QString::fromUtf8(kLayouts[style].drawing);
    Q_EMIT lookChanged();
    Toggle(u"Paving")->SetText(QString::fromUtf8(kLayouts[style].text));
    Offer(u"Paving", isWhole);
}

void ShortcutBar::ShowPattern(const HpBase& pattern) {
    const records::HpData& data = pattern.Data();
    // The board in the centre tells the scheme; the record stands in when the pattern has no
    // centre.
    const SchemeType scheme = pattern.Centre() ? pattern.Centre()->Board()._schemeType : data.schemeType;
    Panel()->Show(pattern);
    if (Manager().Selected()->Type() == ReviseType::WaveGuideMesh) {
        // A piece of a border's model offers schemes only for a centre that exists and is not
        // stretched. It returns before the switch below, so Clone and "All" do not appear.
        if (data.schemeType != SchemeType::StretchAll && pattern.Centre())
            OfferSchemes({SchemeType::Tiling, SchemeType::Disorder, SchemeType::FourPiece}, scheme);
        Offer(u"Delete");
        return Offer(u"Edit");
    }
    if (data.type == HpType::HuaPian) OfferSchemes({SchemeType::Tiling, SchemeType::FourPiece}, scheme);
    switch (data.boardType) {
        case BoardType::WAVE_GUIDE_CORNER:
        case BoardType::WAVE_GUIDE_STRIP:
            // Corners and strips leave here without Delete; the other board types reach it after
            // the switch.
            return;
        case BoardType::WAVE_GUIDE_CS:
        case BoardType::WAVE_GUIDE_MODEL:
            // A border that was made of a medallion has no scheme to edit.
            if (data.type != HpType::Two || !data.processId.isEmpty()) Offer(u"Edit");
            break;
        case BoardType::MOSAIC:
            Offer(u"Edit");
            Offer(u"Clone");
            break;
        case BoardType::MultiPiece:
        case BoardType::MultiPiece_SINGLE_TILLING:
            Offer(u"Clone");
            break;
        case BoardType::SSH:
            // Offers the change and not the present state: a stretched one gets Tiling, a tiled
            // one gets "All", and one with another scheme gets both.
            if (data.schemeType != SchemeType::StretchAll) Offer(u"All");
            if (data.schemeType != SchemeType::Tiling) Offer(u"Tiling");
            break;
        default:
            break;
    }
    Offer(u"Delete");
}

// A pattern that was just placed gets these two entries and no size panel, unlike in ShowPattern.
// With no pattern the entries are hidden but the outlines stay.
void ShortcutBar::CreateSelectHp() {
    const HpBase* pattern = Manager().SelectedHp();
    HideAll();
    if (!pattern) return;
    Mark(nullptr);
    Offer(u"Edit");
    Offer(u"Delete");
}

// Changes only this entry and its tip; the others stay as the last refresh left them.
void ShortcutBar::ActivingSingle(bool show) {
    const bool isOffered = show && HpBase::HasKind(HpType::Single);
    Toggle(u"Single")->SetActive(isOffered);
    Child(this, u"Toggle_Single/Tips")->setVisible(isOffered);
}

// The paving style counts only for a surface; a pattern ignores it and has its centre changed. The
// cross scheme is stored for later calls of ChangeCrossColour.
void ShortcutBar::ChangeScheme(SchemeType scheme, int pavingStyle) {
    if (IsCross(scheme)) GraniteSettingData::Instance().scheme = scheme;
    if (HpBase* pattern = Manager().SelectedHp()) {
        if (scheme == SchemeType::Tiling && pattern->Data().schemeType == SchemeType::StretchAll)
            util::AnalyticsMgr::TrackEventWithLabel("场景内部功能按钮统计", "点击平铺按钮");
        pattern->SetCenterStretch(scheme);
    } else {
        Manager().ChangeSchemeType(Manager().Selected(), scheme, pavingStyle);
    }
    if (scheme == SchemeType::FourPiece) Tell(models::Moment::FourPieceLaid);
}

void ShortcutBar::ChangeFinish(bool isRough) {
    const HpBase* pattern = Manager().SelectedHp();
    // A pattern without a centre gives null here and the finish stays as it is.
    ReviseMesh* piece = pattern ? pattern->Centre() : Manager().Selected();
    if (!piece) return;
    // Has a name so that it lives until all meshes are changed; a temporary would end before the
    // loop starts.
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : piece->Together()) mesh->Change([&] { mesh->SetSurfaceTexture(isRough); });
}

// Lays the board again, because the joints are part of its picture.
void ShortcutBar::ChangeCrossColour(GraniteSettingData::crossColor colour) {
    // Stored before the board is laid again, so that the new colour is in place by then.
    GraniteSettingData::Instance().crossLineColor = colour;
    const SchemeType now = Manager().Selected()->Board()._schemeType;
    // A board that has no cross scheme at the moment takes the one stored last, since the colour
    // belongs to cross joints.
    ChangeScheme(IsCross(now) ? now : GraniteSettingData::Instance().scheme);
}

// A pattern is deleted as a whole, even if only one of its pieces is selected; a surface is only
// hidden.
void ShortcutBar::Delete() {
    if (HpBase* pattern = Manager().SelectedHp()) return pattern->Delete();
    Manager().Selected()->Hide();
}

void ShortcutBar::Edit() {
    // Closes the list of schemes first, because an editor that is opened from the list makes a new pattern.
    Inject<models::ToolWork>()->AskToLeave([] {
        // Looked up inside the callback, so that it is the selection at the time of opening that
        // picks the editor.
        const HpBase* pattern = Manager().SelectedHp();
        ui::ViewManager::Instance().CloseHighPriority(ui::PaveListViewUI());
        Events::Broadcast(ProductViewsPopUp, true);
        ui::ViewManager::Instance().Open(pattern ? EditorOf(*pattern) : ui::PaveProcessViewUI());
    });
}

}  // namespace scene
