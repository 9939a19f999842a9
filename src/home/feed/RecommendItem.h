#pragma once
#include "data/UserRows.h"
#include "engine/core/Task.h"
#include "models/ScenePageModel.h"
#include "net/DownloadTasks.h"
#include "ui/ItemBase.h"

namespace home {

enum class RecommendType { Case = 1, Product, Mall };  // rooms, stones, stones to download

// A group that the server recommends: its title and up to eight cells, four in a row. Each kind has its own template,
// which defines the cells: `RecommendItem { cell: Component { ItemScene {} } }`.
class RecommendItem : public ui::ItemBase {
    Q_OBJECT
 public:
    void Init(const data::TRecommend& group);
    // Keeps only the rows that can be shown; false when there are none.
    static bool KeepExisting(data::TRecommend& group);
    static QString TemplateOf(const data::TRecommend& group);
    static double HeightOf(const data::TRecommend& group);

 private:
    engine::Task Fill(data::TRecommend group);
    engine::Task _filling;
};

// A room or a stone whose only button downloads it.
class RecommendGridItem : public ui::ItemBase {
    Q_OBJECT
 public:
    bool SetData(RecommendType type, const QString& id);  // false when there is no such row

 private:
    void OnCreate() override;
    void Download();
    void RefreshStatus();

    models::RowPtr _data;
    net::DownloadType _type = net::DownloadType::None;
    bool _here = false;  // whether it is on the device
};

}  // namespace home
