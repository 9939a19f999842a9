#pragma once
#include "data/UserRows.h"
#include "engine/core/Signal.h"

// What the pages of the house designer ask for. What opens it stands in `models/DiySignals.h`.
namespace house {

enum class DesignsOperate { New, Open };
enum class ViewMode { D2, D3, Fps };  // the plan, the house that stands on it, or a walk through that

struct DiyCaseSaveSignal2Cmd : engine::Signal<QString> {};  // the design's name
struct DesignOpenSignal2Cmd : engine::Signal<DesignsOperate, data::THouseDesign> {};
struct ViewSwitchSignal2Cmd : engine::Signal<ViewMode> {};
struct DiyCaseQuitSignal2Cmd : engine::Signal<> {};

inline const QString kFirstPlan = QStringLiteral("我的户型");  // the name that is offered
// Not a design but a picture for the album.
inline const QString kAlbumPicture = QStringLiteral("5092");

}  // namespace house
