#include "data/Delete.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "util/FileUtil.h"
#include "util/PathIn.h"

using engine::Task;

namespace data {

Task ChangeOwn(QObject*, QStringList ids, std::function<void(const QStringList&)> change) {
    constexpr qsizetype kInAFrame = 100;
    for (qsizetype begin = 0; begin < ids.size(); begin += kInAFrame) {
        if (begin > 0) co_await engine::NextFrame{};
        engine::Guard(&SqlMgr::Instance(), "own records", [&] {
            Transaction together(SqlMgr::Instance().Connection());
            change(ids.mid(begin, kInAFrame));
            together.Commit();
        });
    }
}

// `forget` runs before the folders are deleted, as a folder without a row does no harm, but a row without its folder
// does. It runs again afterwards, because on a full disk the change only works once the folders are gone.
Task Delete(QObject*, QStringList ids, std::function<Task(QStringList)> forget, QString root) {
    co_await forget(ids);
    co_await engine::OnWorker([ids, root] {
        for (const QString& id : ids) util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(root, id));
        return true;
    });
    co_await forget(ids);
}

}  // namespace data
