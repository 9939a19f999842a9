#include "tools/library/LineTypeView.h"

#include <QDir>

#include "engine/ui/Child.h"
#include "records/ProductProcessType.h"
#include "scene/commands/CadSenderCmd.h"
#include "scene/commands/CameraEffects.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "tools/HelpFilm.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "util/EventTracker.h"
#include "util/Util.h"

using engine::Child, engine::UIButton;
using util::AnalyticsMgr;

namespace tools {

namespace {

constexpr util::EventTracker Track{"场景内部功能按钮统计"};

}  // namespace

QString LineTypeItem::NameOf(const QString& file) {
    const QString name = util::Util::GetFileNamePrefix(file);
    return name.mid(name.lastIndexOf(u'_') + 1).section(u'.', 0, -2);
}

void LineTypeItem::SetData(const QString& sceneId, const QString& file, int index) {
    _sceneId = sceneId;
    _file = file;
    _index = index;
    Q_EMIT changed();
    Child<ui::UIRawImage>(this, u"Img")->Load(file);
}

void LineTypeItem::OnClick() {
    Track("点击线型略缩图");
    scene::CameraEffects::Instance().SwitchLineTypes(_index);
    scene::UndoRedoMgr::Instance().SetUnsaved();
}

void LineTypeItem::OnCad() {
    if (!ui::TipsBox::CheckNet()) return;
    Track("点击线型-CAD按钮");
    scene::AskForCad({.id = Name(), .receiver = {}, .type = scene::CadSendType::sceneLine, .scene_id = _sceneId});
}

void LineTypeView::InitView(const QString& sceneId) {
    const QString folder = util::PathIn(util::Util::ScenePath(), sceneId, QStringLiteral("LineTypes"));
    const QStringList files =
        folder.isEmpty() ? QStringList() : QDir(folder).entryList({QStringLiteral("*.jpg")}, QDir::Files, QDir::Name);
    auto grid = Child<engine::RecyclingGrid>(this, u"Main/Scroll View");
    grid->SetColumns({.count = 2, .itemWidth = 168, .before = 16, .after = 16});
    grid->SetCells(int(files.size()), {.name = [](int) { return QStringLiteral("LineTypeItem"); },
                                       .size = [](int) { return 236.; },
                                       .fill =
                                           [=](int i, QQuickItem* cell) {
                                               static_cast<LineTypeItem*>(cell)->SetData(
                                                   sceneId, util::PathIn(folder, files[i]), i);
                                           }});
    _found = int(files.size());
    Q_EMIT changed();
}

void LineTypeMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("场景内线型列表页面"));
    View()->InitView(scene::SceneMgr::Instance().Scene().id);
    Child<UIButton>(View(), u"Main/Btn_Return")->SetOnClick([this] {
        engine::Events::Broadcast(scene::ProcessOver, records::ProductProcessType::Pave);
        ui::ViewManager::Instance().Close(View());
    });
    WireHelpFilm(Child<UIButton>(View(), u"Title/Button_Play"), QStringLiteral("MBvideo"), {},
                 records::VideoSource::Normal,
                 [] { AnalyticsMgr::TrackEventWithLabel("场景内水刀功能", "观看场景内-水刀帮助视频"); });
    engine::Events::Broadcast(scene::PaveListOpen, true);
}

void LineTypeMediator::OnRemove() {
    engine::Events::Broadcast(scene::PaveListOpen, false);
}

}  // namespace tools
