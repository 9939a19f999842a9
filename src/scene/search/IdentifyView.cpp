/*
 * Runs the page that finds stones for a photo. Search shows the photo, prepares it on a worker,
 * posts it to the image service and puts the matches into the search model. After the CameraPhoto
 * event, IdentifTheSignal2UI announces the products, and ReshSearchData takes them over from the
 * model. Progress is told through Enter, whose phase the template can follow as a property.
 */
#include "scene/search/IdentifyView.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/OwnStoneSignals.h"
#include "models/SearchSignals.h"
#include "scene/search/ImageService.h"
#include "scene/search/ItemSearchStone.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using ui::TipsBox;
using util::Util;

namespace scene {

namespace {

constexpr double kSimilar = 0.2;  // a lower similarity is only a guess

}  // namespace

void IdentifyView::OnCreate() {
    _list = Child<ui::CellList>(this, u"SearchShow");
    _list->SetFill<ItemSearchStone>([this](int i, ItemSearchStone* cell) {
        // Looked up when the cell is filled; an id without a product leaves the cell as it was.
        // The first similarity serves as the best one, as the matches were sorted.
        if (const auto product = data::SqlMgr::Instance().GetProductById(_products[i]))
            cell->SetData(*product, _similarities[i], _phase == Unsure, _similarities.front());
    });
    Child<UIButton>(this, u"RestGetPhotoBtn")->SetOnClick([this] { RemakeOnClick(); });
    // The signal brings no data: the result has to be in the model before it is sent.
    Inject<models::IdentifTheSignal2UI>()->AddListener(this, [this] {
        if (_model->CurrSearchResult) ReshSearchData(*_model->CurrSearchResult);
    });
    _photo = Given<QString>();
    Search();
}

IdentifyView::~IdentifyView() {
    // TryAgain reads the file anew, so it has to stay until the page itself goes.
    util::FileUtil::DeleteFile(_photo);
}

void IdentifyView::Enter(Phase phase) {
    _phase = phase;
    Q_EMIT phaseChanged();
}

void IdentifyView::ShowPhoto() {
    const auto frame = Child(this, u"OriginalImg");
    Child<ui::UIRawImage>(frame, u"StoneBg")
        ->Load(_photo, {.scale = Util::Inside, .width = frame->width(), .height = frame->height()});
    Enter(Searching);
}

void IdentifyView::ReshSearchData(const models::SearchResult& result) {
    _products = result.productList;
    _similarities = result.similarities;
    // Missing similarities become 0 and surplus ones are dropped, so the cells can use one index
    // for both lists.
    _similarities.resize(_products.size());
    if (_products.isEmpty()) return Enter(Nothing);
    // The first match decides: 0.19 gives Unsure, 0.2 gives Found. The phase is set before Show
    // because the filling of the cells reads it.
    Enter(_similarities.front() < kSimilar ? Unsure : Found);
    _list->Show(int(_products.size()));
}

void IdentifyView::ReturenOnClick() {
    ui::ViewManager::Instance().Close(this);
}

Task IdentifyView::RemakeOnClick() {
    if (!TipsBox::CheckNet()) co_return;
    const QStringList photos = co_await Album::Pick(Util::GetCachPaht());
    // Nothing picked leaves this page and its result as they are.
    if (!photos.isEmpty()) Inject<models::PhotoSearchSignal2Cmd>()->Dispatch(photos.front());
}

Task IdentifyView::Search() {
    ShowPhoto();
    // The worker gets a copy of the file name and does not touch the page from its thread.
    const QByteArray jpeg = co_await OnWorker([photo = _photo] { return ImageService::Prepare(photo); });
    if (jpeg.isEmpty()) {  // the photo's frame has told the user
        Enter(Failed);
        co_return;
    }
    const HttpReply reply = co_await ImageService::Post(QStringLiteral("/img_cls"), jpeg);
    auto matches = reply.Ok() ? ImageService::ReadMatches(reply.body) : std::nullopt;
    // An empty list of matches is no failure and goes on to the event. An unreadable answer ends
    // in Failed without a message; only a failed request offers another try.
    if (!matches) {
        Enter(Failed);
        if (!reply.Ok())
            ImageService::ShowError(reply, [self = QPointer(this)] {
                // The page may be closed while the message is still open; the pointer is then
                // null.
                if (self) self->Search();
            });
        co_return;
    }
    _model->PhotoMatches = std::move(*matches);
    Events::Broadcast(models::CameraPhoto, QString());
}

}  // namespace scene
