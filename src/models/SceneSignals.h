#pragma once
#include <memory>

#include "engine/core/Events.h"
#include "engine/core/Signal.h"
#include "records/Pages.h"

namespace data {
struct SceneSaved;
struct SqliMode;
struct TDict;
struct TScene;
}  // namespace data
namespace net {
enum class DownloadType;
}
namespace records {
struct SceneCollectionRequestData;
struct SceneProduct;
}  // namespace records

// Signals and events of scenes.
namespace models {

// Scenes and other rows are sent over the event bus as shared pointers, so that a saved design (SceneSaved) stays one.
using ScenePtr = std::shared_ptr<data::TScene>;
using RowPtr = std::shared_ptr<data::SqliMode>;

struct SceneOpenSignal2Cmd : engine::Signal<data::TScene> {};
struct ScenePreviewSignal2Cmd : engine::Signal<data::TScene, bool> {};  // true: a shared scene, only to look at
struct SceneSavedOpenSignal2Cmd : engine::Signal<data::TScene, data::SceneSaved> {};
struct SceneSaveSignal2Cmd : engine::Signal<QString> {};  // saves the open room as a design with this name
struct CaptureSceneSignal2Cmd : engine::Signal<> {};      // puts a picture of the open room into the album
struct SceneShareSignal2Cmd : engine::Signal<> {};        // shares the open room
struct SceneQuitSignal2Cmd : engine::Signal<> {};
struct SceneDeleteSignal2UI : engine::Signal<ScenePtr> {};
struct SceneTopSignal2UI : engine::Signal<ScenePtr> {};
struct SceneShareOriginalSignal2Cmd : engine::Signal<data::TScene> {};
struct SceneShareSavedSignal2Cmd : engine::Signal<data::SceneSaved> {};
struct SceneSeeSignal2Cmd : engine::Signal<records::ENewPage> {};
struct SceneSeeSignal2UI : engine::Signal<records::ENewPage> {};
struct SceneCollectionSignal2Cmd : engine::Signal<records::SceneCollectionRequestData> {};
struct SceneCollectionSignal2UI : engine::Signal<QString, int> {};
struct SceneBatchDeleteSignal2Cmd : engine::Signal<QStringList, records::EScenePage, data::TDict> {};
struct SceneBatchDeleteFinishSignal2Cmd : engine::Signal<QString, bool> {};
struct SceneBatchDeleteFinishSignal2UI : engine::Signal<> {};
struct ScenePageSelectSignal2UI : engine::Signal<int> {};
struct SceneCustomPhoneSignal2Cmd : engine::Signal<> {};
struct SceneCustomPhoneSignal2UI : engine::Signal<QString> {};
struct SceneCustomEmptyAdSignal2Cmd : engine::Signal<> {};
struct StoneTopSignal12UI : engine::Signal<records::SceneProduct> {};
struct ShowSceneGuideSignal2UI : engine::Signal<> {};
struct HideSceneGuideSignal2UI : engine::Signal<> {};
struct SceneGuideRefusedSignal2UI : engine::Signal<> {};  // the user left the tutorial before downloading its room

inline constexpr engine::Event<ScenePtr> OpenSceneDetail{"open scene detail"};
inline constexpr engine::Event<ScenePtr> SceneDelete{"scene delete"};
inline constexpr engine::Event<ScenePtr> SceneTop{"scene top"};
inline constexpr engine::Event<ScenePtr> SceneShareOriginal{"scene share original"};
inline constexpr engine::Event<ScenePtr> SceneShareSaved{"scene share saved"};
// Asks for the download of a row of any kind.
inline constexpr engine::Event<net::DownloadType, RowPtr> ResourceDownloderRequest{"Resource Downloder Request"};
inline constexpr engine::Event<records::SceneCollectionRequestData> SceneCollection{"scene collection"};
inline constexpr engine::Event<QString, int> SceneCollectionResponse{"scene collection response"};  // id, collected
inline constexpr engine::Event<bool, QString> SceneLoading{"Scene Load"};                           // busy, id
inline constexpr engine::Event<bool> OpenSceneFail{"Open Scene Fail"};
inline constexpr engine::Event<records::SceneProduct> StoneTop{"Stone top"};

}  // namespace models
