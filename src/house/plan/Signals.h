#pragma once
#include "data/UserRows.h"
#include "engine/core/Signal.h"

// Requests of the pages of the house designer. The signals that open it are in `models/DiySignals.h`.
namespace house {

enum class DesignsOperate { New, Open };
enum class ViewMode { D2, D3, Fps };  // the plan, the house in 3D, or a walk through it

struct DiyCaseSaveSignal2Cmd : engine::Signal<QString> {};  // the design's name
struct DesignOpenSignal2Cmd : engine::Signal<DesignsOperate, data::THouseDesign> {};
struct ViewSwitchSignal2Cmd : engine::Signal<ViewMode> {};
struct DiyCaseQuitSignal2Cmd : engine::Signal<> {};

inline const QString kFirstPlan = QStringLiteral("我的户型");  // the proposed name for a design
// Given as the name to save a picture of the plan in the album instead of a design.
inline const QString kAlbumPicture = QStringLiteral("5092");

}  // namespace house
