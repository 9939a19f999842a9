#include "scene/library/SceneBatchView.h"

#include "engine/ui/Child.h"
#include "models/Furniture.h"
#include "models/UserModel.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "scene/library/Commands.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using data::TDict;
using net::DownloadType, net::SceneDownloader;
using ui::ViewManager;

namespace scene {

void SceneBatchView::OnCreate() {
    SceneListView::OnCreate();
    Scenes()->page = EScenePage::BatchDelete;
    auto start = Child<UIButton>(this, u"Top/Button_Download");
    const auto refresh = [this, start] { start->SetInteractable(!Scenes()->Selected().isEmpty()); };
    connect(Scenes(), &SceneCells::selected, start, refresh);
    refresh();
    Child<UIButton>(this, u"Top/Button_return")->SetOnClick([this] { ViewManager::Instance().Close(this); });
}

void SceneBatchDeleteView::OnCreate() {
    SceneBatchView::OnCreate();
    static const std::map<EScenePage, QString> titles{{EScenePage::Custom, QStringLiteral("定制场景管理")},
                                                      {EScenePage::Saved, QStringLiteral("已保存场景管理")}};
    _listed = Given<QStringList>();
    _page = Given<EScenePage>();
    const auto title = titles.find(_page);
    if (title != titles.end()) SetText(this, u"Top/Text_title", title->second);
    if (_page == EScenePage::Saved) {
        Scenes()->read = ReadDesign;
        Child(this, u"ProductScrollView")->setProperty("emptyText", QStringLiteral("没有已保存的场景"));
    }

    Child<UIButton>(this, u"Top/Button_Select")->SetOnClick([this] {
        Scenes()->WithAll([this](const QStringList& ids) { Scenes()->Select(ids); });
    });
    Child<UIButton>(this, u"Top/Button_Download")->SetOnClick([this] { AskToDelete(); });
    if (_page == EScenePage::Custom) {
        Child(this, u"ProductScrollView")->setProperty("optionsShown", false);
        return Show({});
    }
    ui::MenuBar* menu = Menu(u"Type");
    menu->InitMenu<TDict>(
        _model->GetFunctionList(false),
        [this](const TDict& type) {
            Scenes()->Select({});
            Show(type);
        },
        {}, Given<TDict>().id);
    const auto show = [this, menu] { Show(menu->GetSelect<TDict>().value_or(TDict())); };
    if (_page != EScenePage::All) return show();
    Scenes()->Show(Ids());  // the search begins when the furniture is known
    // The library lists no furniture, but furniture takes room on the device, too.
    models::Furniture::GetFuritureList({.down = 1}).Then(this, [this, show](const QStringList& furniture) {
        _listed += furniture;
        show();
    });
}

// Shows the scenes that the page below has listed and that are on the device.
void SceneBatchDeleteView::Show(const TDict& type) {
    const int source = _page == EScenePage::Custom ? 2 : _page == EScenePage::Collect ? -1 : 1;
    const Ids here = _page == EScenePage::Saved ? _model->GetSavedSceneList({.type = type})
                                                : _model->GetSceneList({.type = type, .down = 1, .source = source});
    const Ids listed;
    here.Then(this, [this, listed](const QStringList& ids) {
        QStringList left = _listed;
        left.removeIf([here = QSet<QString>(ids.begin(), ids.end())](const QString& id) { return !here.contains(id); });
        listed.Finish(left);
    });
    Scenes()->Show(listed);
}

// Says what is lost: rooms can be downloaded again, designs are gone for good.
void SceneBatchDeleteView::AskToDelete() {
    const QStringList ids = Scenes()->Selected();
    const bool areDesigns = _page == EScenePage::Saved;
    ui::TipsBox::CreatTipbox((areDesigns ? QStringLiteral("删除后这 %1 个保存场景将被清除无法找回")
                                         : QStringLiteral("这 %1 个场景删除后可以再次下载使用"))
                                 .arg(ids.size()),
                             areDesigns ? QStringLiteral("删除保存场景") : QStringLiteral("删除本地场景"),
                             [self = QPointer(this), ids] {
                                 if (self) self->Delete(ids);
                             },
                             [] {}, {}, QStringLiteral("删除"));
}

void SceneBatchDeleteView::Delete(const QStringList& ids) {
    const auto others = [gone = QSet<QString>(ids.begin(), ids.end())](QStringList list) {
        list.removeIf([&](const QString& id) { return gone.contains(id); });
        return list;
    };
    _listed = others(_listed);
    Scenes()->Show(others(Scenes()->Ids()));
    Inject<models::SceneBatchDeleteFinishSignal2Cmd>()->Dispatch(ids.join(u','), _page == EScenePage::Saved);
}

void SceneBatchDownView::OnCreate() {
    SceneBatchView::OnCreate();
    Child<UIButton>(this, u"ProductScrollView/FilterPanel/DownTaskBtn")->SetOnClick([] {
        ViewManager::Instance().Open(ui::DownloadCenterUI());
    });
    RefreshTasks();
    net::Follow(this, DownloadType::Scene, [this](const QStringList&, net::Arrival) { RefreshTasks(); });

    const auto asked = Given<SceneBatchDownRequestData>();
    _order = asked.SelectOrder;
    _type = asked.SelectType;
    const auto wire = [this](QStringView name, const std::vector<TDict>& entries, TDict& chosen) {
        Menu(name)->InitMenu<TDict>(
            entries,
            [this, &chosen](const TDict& entry) {
                chosen = entry;
                Scenes()->Select({});
                Scenes()->Show(MissingScenes(_type, _order));
            },
            {}, chosen.id);
    };
    wire(u"Order", _model->GetOrderList(), _order);
    wire(u"Type", _model->GetFunctionList(false), _type);
    Scenes()->Show(asked.HouseSceneList);

    Child<UIButton>(this, u"Top/Button_Select")->SetOnClick([this] {
        Scenes()->WithAll([this](const QStringList&) { Scenes()->Select(OnScreen()); });
    });
    Child<UIButton>(this, u"Top/Button_Download")->SetOnClick([this] {
        if (!Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Scene) ||
            !ui::TipsBox::CheckNet())
            return;
        const Ids selected;
        selected.Finish(Scenes()->Selected());
        FetchScenes(&SceneDownloader::Instance(), selected);
    });
    net::FollowArrived(this, DownloadType::Scene, [list = Scenes()](const QString& id) { list->Remove(id); });
}

void SceneBatchDownView::RefreshTasks() {
    Child(this, u"ProductScrollView/FilterPanel/DownTaskBtn/NewMask")
        ->setVisible(SceneDownloader::Instance().TotalCount() > 0);
}

// The scenes in the rows that can be seen; their cells may still be made.
QStringList SceneBatchDownView::OnScreen() {
    const auto list = Child<ui::CellList>(this, u"ProductScrollView");
    const int columns = list->property("columns").toInt();
    const double gap = list->property("rowGap").toDouble();  // below each row
    QStringList ids;
    for (int i = 0; i < Scenes()->Ids().size(); i += columns) {
        const QQuickItem* row = list->Cell(i / columns + 1);
        if (!row) continue;
        const QRectF place = row->mapRectToItem(list, row->boundingRect()).adjusted(0, 0, 0, -gap);
        if (place.intersects(list->boundingRect())) ids << Scenes()->Ids().mid(i, columns);
    }
    return ids;
}

}  // namespace scene
