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

// Owns the local database, an encrypted file that is opened on first use. Main thread only.
//
//     auto stones = SqlMgr::Instance().QueryList<TProduct>("select * from TProduct where color_id = ? limit 30",
//     {color});
//
// Values are always bound, never pasted into the text. Functions throw SqlError on failure unless they say otherwise.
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
    // The stored row, if the incoming one differs from it in updated_at.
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
    // Writes only the columns that come from the server; those with "_" keep their stored values. Returns 0 when there
    // is no such row.
    template <class T>
    int UpdateTable(const T& row) {
        return Connection().Update(TableOf<T>(), &row);
    }
    template <class T>
    void DeleteRecord(const T& row) {
        Connection().Delete(TableOf<T>(), &row);
    }

    // The names that the server gives to all tables, for the version table.
    static QStringList ServerTables();
    // Makes the tables anew and empty. Values that only the device knows come back later with each row (FormerTables).
    // Existing tables with records of the user's own are kept. Unknown names are skipped.
    void CreateTables(const QStringList& serverNames);
    bool HasTable(const QString& name);
    // Makes the table of a row class anew, with only these rows.
    template <class T>
    void CreatTable(const std::vector<T>& rows) {
        Transaction all(Connection());
        NewTable(TableOf<T>());
        for (const T& row : rows) InsertTable(row);
        all.Commit();
    }
    // For a new data version; an existing column is not changed.
    void AddTableColumn(const QString& table, const QString& column, const QString& type);
    // Call this when the catalogue is complete again after its tables were made anew.
    void DropFormerTables() { _former.Drop(Connection()); }
    // Keeps a second copy of the user's own records in another file. Call this after making or changing their tables.
    void KeepOwnCopy();
    // Whether no key could open the former database, so that it was put aside and a new one was begun.
    bool IsLost() const { return _lost; }
    static bool HasKey();  // if not, the file stays closed: the key is in settings that cannot be read

    // Stores rows from the server: removes deleted ones, updates known ones, and inserts new ones.
    template <class T>
    void UpdateTableData(std::vector<T> rows, bool closeConnect) {
        for (T& row : rows) Store(TableOf<T>(), row);
        if (closeConnect) Connection().Commit();
    }
    // The same for a long list, one batch in each frame. An error ends the task: then its IsBroken() is true.
    template <class T>
    engine::Task UpdateTableDataCoroutine(std::vector<T> rows) {
        const std::function<std::unique_ptr<SqliMode>()> next = [&rows, index = size_t(0)]() mutable {
            return index < rows.size() ? std::make_unique<T>(std::move(rows[index++])) : nullptr;
        };
        while (StoreBatch(TableOf<T>(), next)) co_await engine::NextFrame{};
    }
    // The same for a whole payload, one batch in each frame. The payload's `error` stays empty only when everything is
    // on the disk.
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
    std::vector<THouseDesign> GetAllDesigns(const QString& owner);  // also gives designs that belong to nobody yet
    // The categories for own products: those of the catalogue, then those that the user has typed and has products of.
    std::vector<TCustomizeCategory> GetCustomizeCategories(const QString& owner);
    bool IsSSHHProduct(const QString& productId);  // whether it is a landscape painting
    bool HasSupplier(const QString& productId);    // a failure is logged and gives false

    // Small lists that are kept in memory, and read again after the server has sent rows for them. With an id: its
    // entry, or null.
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
    // Stores one row from the server; false when it is skipped.
    bool Store(const Table& table, SqliMode& row);
    bool StoreBatch(const Table& table, const std::function<std::unique_ptr<SqliMode>()>& next);

    std::shared_ptr<data::Connection> _connection;  // shared with a running sync, which may outlast this object
    FormerTables _former;
    bool _lost = false;
    std::map<const Table*, std::any> _lists;  // all rows of the small tables that have been read
};

}  // namespace data
