#include "scene/camera/Hots.h"

#include "data/SqlMgr.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Templates.h"
#include "scene/camera/HotItem.h"
#include "scene/core/SceneMgr.h"

using namespace engine;
using records::ApplyBoard, records::BoardOrigin, records::SceneHotData;

namespace scene {

namespace {

QPointer<QQuickItem> g_place;  // the item that holds the marks while they show

// Whether the pattern is a painting of stone: other patterns have no mark.
bool IsPainting(const HpBase* pattern) {
    const ReviseMesh* centre = pattern ? pattern->Centre() : nullptr;
    if (!centre) return false;
    const ApplyBoard& board = centre->Board();
    return records::IsDesImage(board.origin) && !board.id.isEmpty() && data::SqlMgr::Instance().IsSSHHProduct(board.id);
}

std::vector<Node*> Anchors() {
    std::vector<Node*> anchors;
    for (const auto& pattern : SceneMgr::Instance()._hpList) {
        if (IsPainting(pattern)) anchors.push_back(pattern->Centre()->GetNode());
    }
    for (const ReviseMesh* surface : SceneMgr::Instance().Surfaces()) {
        Node* hot = surface->CurrMeshInfo()._hide ? nullptr : HotOf(surface);
        if (hot) anchors.push_back(hot);
    }
    return anchors;
}

// Turns a place on the screen into one on the picture of the room, which has 2048 x 1536 pixels, counted from its upper
// left corner. The picture is as high as the screen and has the same middle.
QVector3D OnPicture(QVector2D at) {
    const QSizeF screen = Screen::Size();
    const float scale = 1536 / float(screen.height());
    return {1024 + (at.x() - float(screen.width()) / 2) * scale, 1536 - at.y() * scale, 0};
}

}  // namespace

ReviseMesh* StoneAt(const Node* place) {
    ReviseMesh* surface = ComponentAbove<ReviseMesh>(place);
    const Camera* camera = Camera::Main();
    if (!surface || !camera || SceneMgr::Instance()._hpList.empty()) return surface;
    const QVector3D at = place->Position(), eye = camera->GetNode()->Position();
    const auto own = Raycast({eye, (at - eye).normalized()},
                             {.accept = [&](const Node* node) { return node == surface->GetNode(); }});
    if (!own) return surface;
    const auto isStone = [&](const Node* node) {
        const auto mesh = GetComponent<ReviseMesh>(node);
        return mesh && (mesh == surface || (mesh->IsPiece() && !mesh->Board().id.isEmpty()));
    };
    constexpr float kOff = 0.2f;  // metres; in front of all patterns that lie there
    const auto seen = Raycast({at + own->normal * kOff, -own->normal}, {.accept = isStone});
    return seen ? GetComponent<ReviseMesh>(seen->node) : surface;
}

Node* HotOf(const ReviseMesh* surface) {
    return surface->GetNode()->Find(QStringLiteral("Hot"));
}

bool ISActiveHot() {
    const auto surfaces = SceneMgr::Instance().Surfaces();
    return std::any_of(surfaces.begin(), surfaces.end(), HotOf);
}

void ViewHotApplyBoard(bool show, QQuickItem* parent) {
    DestroyHots();
    if (!show) return;
    g_place = parent;
    for (Node* anchor : Anchors()) {
        if (QQuickItem* mark = Templates::Create(QStringLiteral("UI/Item/Item_Hot"), parent))
            GetComponent<HotItem>(mark)->Init(anchor);
    }
}

void DestroyHots() {
    if (!g_place) return;
    for (QQuickItem* mark : g_place->childItems()) Destroy(mark);
    g_place = nullptr;
}

std::optional<std::vector<SceneHotData>> GetHotDatas(int type) {
    const Camera* camera = Camera::Main();
    if (!g_place || !camera) return {};
    std::vector<SceneHotData> hots;
    for (const Node* anchor : Anchors()) {
        const ApplyBoard& board = StoneAt(anchor)->Board();
        if (board.origin == BoardOrigin::CUSTOMIZE) continue;
        const QVector3D at = anchor->Position();
        hots.emplace_back(board, type == data::TScene::Panorama ? at - camera->GetNode()->Position()
                                                                : OnPicture(camera->WorldToScreen(at).toVector2D()));
    }
    return hots;
}

}  // namespace scene
