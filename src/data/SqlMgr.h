#pragma once
#include <QObject>
#include <any>
#include <map>
#include <optional>

#include "data/Connection.h"
#include "data/DatabaseData.h"
#include "data/FormerTables.h"
#include "engine/core/Task.h"

namespace data {

class SyncPayload;

// The one owner of the local database, an encrypted file that opens on first use. Main thread only.
//
//     auto stones = SqlMgr::Instance().QueryList<TProduct>("select * from TProduct where color_id = ? limit 30",
//     {color});
//
// Values are always bound, never pasted into the text. Unless it says otherwise an operation throws SqlError.
class SqlMgr : public QObject {
    Q_OBJECT
 public:
    static SqlMgr& Instance();
    ~SqlMgr() override;
    data::Connection& Connection();

    // Runs one statement and returns how many rows it changed; a failure is logged and gives 0.
    int Execute(const QString& sql, const QVariantList& values = {});
    template <class T>
    std::vector<T> QueryList(const QString& sql, const QVariantList& values = {}) {
        return Connection().Query<T>(sql, values);
    }
    std::vector<TProduct> QueryProductList(const QString& sql, const QVariantList& values = {}) {
        return QueryList<TProduct>(sql, values);
    }

    template <class T>
    std::optional<T> Find(const QString& id) {
        std::optional<T> row(std::in_place);
        if (!Connection().Find(TableOf<T>(), id, &*row)) row.reset();
        return row;
    }
    // The stored row, if the server has changed it since.
    template <class T>
    std::optional<T> FindChanged(const T& incoming) {
        auto stored = Find<T>(incoming.id);
        if (stored && stored->updated_at == incoming.updated_at) stored.reset();
        return stored;
    }
    template <class T>
    void InsertOrReplace(const T& row) {
        Connection().Insert(TableOf<T>(), &row, true);
    }
    template <class T>
    void InsertTable(const T& row) {
        Connection().Insert(TableOf<T>(), &row, false);
    }
    // Writes the columns that come from the server; those with "_" keep their stored values. 0 when there is no such
    // row.
    template <class T>
    int UpdateTable(const T& row) {
        return Connection().Update(TableOf<T>(), &row);
    }
    template <class T>
    void DeleteRecord(const T& row) {
        Connection().Delete(TableOf<T>(), &row);
    }

    // Tables by the names that the server gives them; all of them, for the version table.
    static QStringList ServerTables();
    // Makes the tables anew, empty; what the device knows of a row comes back with it (FormerTables). Those that hold
    // the user's own records stay when they exist. Unknown names are skipped.
    void CreateTables(const QStringList& serverNames);
    bool HasTable(const QString& name);
    // Makes the table of a row class anew, with these rows alone.
    template <class T>
    void CreatTable(const std::vector<T>& rows) {
        Transaction all(Connection());
        NewTable(TableOf<T>());
        for (const T& row : rows) InsertTable(row);
        all.Commit();
    }
    // For a new data version; a column that is there stays as it is.
    void AddTableColumn(const QString& table, const QString& column, const QString& type);
    // The catalogue is complete again after its tables were made anew.
    void DropFormerTables() { _former.Drop(Connection()); }
    // The user's own records lie in a second file, too; to be called when their tables were made or changed.
    void KeepOwnCopy();
    // The database that was here could not be opened by any key; it was put aside, and a new one begun.
    bool IsLost() const { return _lost; }
    static bool HasKey();  // else the file stays closed: the key lies in settings that cannot be read

    // Writes rows that came from the server: deleted ones go, known ones are updated, new ones are inserted.
    template <class T>
    void UpdateTableData(std::vector<T> rows, bool closeConnect) {
        for (T& row : rows) Store(TableOf<T>(), row);
        if (closeConnect) Connection().Commit();
    }
    // The same for a long list, a batch a frame. An error ends the task: its state then IsBroken().
    template <class T>
    engine::Task UpdateTableDataCoroutine(std::vector<T> rows) {
        const std::function<std::unique_ptr<SqliMode>()> next = [&rows, index = size_t(0)]() mutable {
            return index < rows.size() ? std::make_unique<T>(std::move(rows[index++])) : nullptr;
        };
        while (StoreBatch(TableOf<T>(), next)) co_await engine::NextFrame{};
    }
    // The same for a whole payload, a batch a frame. The payload's error stays empty when all of it is on the disk.
    engine::Task UpdateDatabaseCoroutine(std::shared_ptr<SyncPayload> payload);

    std::optional<TScene> GetHouseSceneById(const QString& id) { return Find<TScene>(id); }
    std::optional<TProduct> GetProductById(const QString& id) { return Find<TProduct>(id); }
    std::optional<TCustomizeProduct> GetCustomizeProductById(const QString& id) { return Find<TCustomizeProduct>(id); }
    std::optional<TEnterprise> QueueEnterpriseById(const QString& id) { return Find<TEnterprise>(id); }
    std::optional<TPaveStyle> QueryPaveStyle(const QString& id) { return Find<TPaveStyle>(id); }
    std::optional<TSceneSavedCase> GetSavedCaseById(const QString& id) { return Find<TSceneSavedCase>(id); }
    bool CheckCaseDownloaded(const QString& id);
    bool CheckProductDownloaded(const QString& id);
    std::optional<TPave> GetPaveById(const QString& id);  // a failure is logged and gives nothing
    std::optional<TWaveGuide> GetTWaveGuideById(const QString& id);
    std::vector<TPaveStyle> GetAllPaveStyle();
    std::optional<TPaveCase> GetPaveCase(const QString& paveId);
    std::vector<TPaveCase> GetProcessCases(const QString& paveId, int belong);
    std::vector<THouseDesign> GetAllDesigns(const QString& owner);  // and those that nobody owns yet
    // The types of own products: the catalogue's, then those that he has typed, and has products of.
    std::vector<TCustomizeCategory> GetCustomizeCategories(const QString& owner);
    bool IsSSHHProduct(const QString& productId);  // a landscape painting
    bool HasSupplier(const QString& productId);    // a failure is logged and gives false

    // Lists read once, and anew when the server has sent rows of theirs; by id, the entry of the list or null.
    const std::vector<TSceneFunction>& GetSceneFunction();
    const TSceneFunction* GetSceneFunction(const QString& id);
    const std::vector<TSceneStyle>& GetSceneStyle();
    const TSceneStyle* GetSceneStyle(const QString& id);
    const std::vector<TSceneEnterprise>& GetSceneEnterprise();
    const TSceneEnterprise* GetSceneEnterprise(const QString& id);
    const std::vector<TSceneWall>& GetSceneWalls();
    const std::vector<TDict>& GetSceneType();
    const TDict* GetSceneType(const QString& id);
    const std::vector<TProductCategory>& GetProductCategory();
    const TProductCategory* GetProductCategory(const QString& id);
    const std::vector<TProductColor>& GetTProductColor();
    const TProductColor* GetProductColor(const QString& id);
    const std::vector<TLandscapeCategory>& GetLandsCategory();

 private:
    template <class T>
    const std::vector<T>& Kept(const char* order);

    void Open();
    static engine::Async<bool> Checkpoint();
    void CreateTable(const Table& table, bool kept);
    void NewTable(const Table& table);
    // The rule for one row from the server; false for a row that is passed over.
    bool Store(const Table& table, SqliMode& row);
    bool StoreBatch(const Table& table, const std::function<std::unique_ptr<SqliMode>()>& next);

    std::shared_ptr<data::Connection> _connection;  // a sync that is under way keeps it, too
    FormerTables _former;
    bool _lost = false;
    std::map<const Table*, std::any> _lists;  // all rows of small tables
};

}  // namespace data
