#include "data/SqlMgr.h"

#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <filesystem>

#include "data/SyncPayload.h"
#include "engine/core/Worker.h"
#include "engine/core/Log.h"
#include "engine/core/Singleton.h"
#include "engine/platform/Preferences.h"
#include "util/AppConst.h"
#include "util/Util.h"

namespace data {

namespace {

constexpr int kBatch = 200;         // rows a transaction, and a frame
constexpr int kFrameMilliseconds = 4;  // then comes the commit
constexpr int kCheckpoint = 50;     // batches until the log is written back into the file

struct ServerTable {
    const char* name;
    const Table& (*table)();
    bool kept = false;  // the user's own records
};
constexpr ServerTable kServerTables[] = {
    {"third_scene", TableOf<TScene>},
    {"third_scene_function", TableOf<TSceneFunction>},
    {"third_scene_style", TableOf<TSceneStyle>},
    {"third_scene_base_picture", TableOf<TSceneBasePicture>},
    {"third_scene_company", TableOf<TSceneEnterprise>},
    {"scene_spec", TableOf<TSceneWall>},
    {"scene_furniture_shape", TableOf<TSceneFurniture>},
    {"scene_yb_paving_style", TableOf<TScenePavingStype>},
    {"background_wall", TableOf<TBackgroundWall>},
    {"third_ar_template", TableOf<TArTemplate>},
    {"third_ar_space_type", TableOf<TArFunction>},
    {"third_ar_style_type", TableOf<TArStyle>},
    {"third_pave", TableOf<TPave>},
    {"third_pave_style", TableOf<TPaveStyle>},
    {"third_pave_lump_product", TableOf<TPaveProduct>},
    {"third_pave_case", TableOf<TPaveCase>},
    {"third_waveguide_line", TableOf<TWaveGuide>},
    {"third_waveguide_lump_product", TableOf<TWaveProduct>},
    {"schemepaves", TableOf<TSchemepaves>},
    {"schemepavesoverlay", TableOf<TSchemepavesoverlay>},
    {"sort_property", TableOf<TSortProperty>},
    {"dict", TableOf<TDict>},
    {"dicttype", TableOf<TDictType>},
    {"third_default_customized_category", TableOf<TCustomizeCategory>},
    {"third_landscape_categroy", TableOf<TLandscapeCategory>},
    {"enter_prod_enter_info", TableOf<TEnterprise>},
    {"enter_prod_enter_prod_diy_category", TableOf<TEnterpriseCustCategory>},
    {"enter_prod_enter_pro_photo", TableOf<TEnterprisePhoto>},
    {"third_product", TableOf<TProduct>},
    {"third_product_case", TableOf<TProductCase>},
    {"third_product_category", TableOf<TProductCategory>},
    {"third_product_color", TableOf<TProductColor>},
    {"third_product_material", TableOf<TProductMaterial>},
    {"third_product_supplier", TableOf<TProductSupplier>},
    {"third_product_supplier_area", TableOf<TProductSupplierArea>},
    {"third_product_supplier_rel", TableOf<TProductSupplierRelate>},
    {"third_product_similar", TableOf<TProductSimilar>},
    {"third_product_apply_scene", TableOf<TProductScene>},
    {"third_product_design_photo", TableOf<TProductDesign>},
    {"third_product_quality_photo", TableOf<TProductQuality>},
    {"third_product_base_info", TableOf<TProductBaseInfo>},
    {"third_product_collect", TableOf<TProductCollect>},
    {"third_common_file", TableOf<TCommonFile>},
    {"suplier_product", TableOf<TSuplierProduct>},
    {"customer", TableOf<TCustomer>},
    {"recommend", TableOf<TRecommend>},
    {"ShareReBack", TableOf<TShareReBack>},
    {"third_scene_share_record", TableOf<TShare>},
    {"third_notify_record", TableOf<TNotify>},
    {"scene_saved_case", TableOf<TSceneSavedCase>, true},
    {"scene_share_case", TableOf<TSceneShareCase>, true},
    {"customize_product", TableOf<TCustomizeProduct>, true},
    {"house_designs", TableOf<THouseDesign>, true},
};

// What the lists of the pages look up and sort by. Those of TProduct all end in the order of the lists: without that the
// one with enter_id, which nearly all rows share, would win.
struct Index { const char* table; const char* columns; };
constexpr Index kIndexes[] = {
    {"TScene", "created_at"},
    {"TProduct", "enter_id, created_at, updated_at, sort"},
    {"TProduct", "category_id, created_at"},
    {"TProduct", "color_id, created_at"},
    {"TProductMaterial", "prod_id"},
    {"TProductCase", "prod_id"},
    {"TProductDesign", "prod_id"},
    {"TProductQuality", "prod_id"},
    {"TProductBaseInfo", "prod_id"},
    {"TProductScene", "prod_id"},
    {"TProductSupplierRelate", "prod_id"},
    {"TSceneBasePicture", "prod_id"},
    {"TPaveCase", "rel_id"},
};

QByteArray CreateText(const Table& table) {
    QByteArray columns;
    for (const Column& column : table.columns) {
        const char* type = column.kind == Column::Text ? "varchar" : column.kind == Column::Float ? "float" : "integer";
        columns += (columns.isEmpty() ? "" : ", ") + ('"' + column.name + "\" ") + type;
        if (&column == &table.Key()) columns += " primary key not null";
    }
    return "create table " + table.name + " (" + columns + ")";
}

QString DatabasePath() { return util::Util::DataPath() + QStringLiteral("db/") + util::AppConst::DB_VORN; }
QString DatabaseKey() { return engine::ProtectedStore::GetOrMake(QStringLiteral("databaseKey"), 32); }

// False for what cannot be read from a damaged file.
bool Readable(const std::function<void()>& read) {
    try {
        read();
        return true;
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("lost in the damaged database: %1").arg(QString::fromUtf8(e.what())));
        return false;
    }
}

// Takes over the rows that can still be read.
template <class T>
void Rescue(Connection& from, Connection& to) {
    const Table& table = TableOf<T>();
    to.Execute(QString::fromUtf8(CreateText(table)));
    std::vector<T> keys;
    Readable([&] { keys = from.Query<T>(QStringLiteral("select id from %1").arg(QLatin1String(table.name))); });
    for (const T& key : keys) {
        T row;
        if (Readable([&] { from.Find(table, key.id, &row); })) to.Insert(table, &row, true);
    }
}

// Puts a new file in the place of a damaged one, with the user's own records. Cut short, it begins again at the next start.
void Replace(const QString& path, const QString& key) {
    const QString made = path + QStringLiteral(".new");
    for (const char* end : {"", "-wal", "-shm"}) QFile::remove(made + QLatin1String(end));
    {
        Connection to(made, key);
        std::unique_ptr<Connection> from;
        if (Readable([&] { from = std::make_unique<Connection>(path, key); })) {
            Transaction all(to);
            Rescue<TSceneSavedCase>(*from, to);
            Rescue<TSceneShareCase>(*from, to);
            Rescue<TCustomizeProduct>(*from, to);
            Rescue<THouseDesign>(*from, to);
            all.Commit();
        }
    }
    for (const char* log : {"-wal", "-shm"}) QFile::remove(path + QLatin1String(log));
    std::filesystem::rename(QFile::encodeName(made).constData(), QFile::encodeName(path).constData());
    QFile::remove(Connection::DamageMark(path));
}

// While a payload is written its transactions need not reach the disk one by one: they do together, at its end.
class BulkWriting {
 public:
    explicit BulkWriting(std::shared_ptr<Connection> connection) : _connection(std::move(connection)) { Set("normal", 0); }
    ~BulkWriting() {
        engine::Guard(nullptr, "database", [this] { Set("full", 1000); });
    }
    BulkWriting(const BulkWriting&) = delete;

 private:
    void Set(const char* synchronous, int checkpoint) {
        _connection->Execute(QStringLiteral("pragma synchronous = %1").arg(QLatin1String(synchronous)));
        _connection->Execute(QStringLiteral("pragma wal_autocheckpoint = %1").arg(checkpoint));
    }
    std::shared_ptr<Connection> _connection;
};

// Brings the log to the disk and back into the file, beside the frames.
engine::Async<bool> Checkpoint() {
    return engine::OnWorker([path = DatabasePath(), key = DatabaseKey()] {
        Connection connection(path, key);
        connection.Execute(QStringLiteral("pragma wal_checkpoint(passive)"));
        // The first write after it begins the log anew and waits for the disk: better here than in a frame.
        connection.Execute(QStringLiteral("pragma user_version = 1"));
        return true;
    });
}

template <class T>
const T* ById(const std::vector<T>& list, const QString& id) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const T& row) { return row.id == id; });
    return found == list.end() ? nullptr : &*found;
}

template <class T>
std::optional<T> First(std::vector<T> rows) {
    return rows.empty() ? std::nullopt : std::optional<T>(std::move(rows.front()));
}

}  // namespace

SqlMgr& SqlMgr::Instance() { return engine::Single<SqlMgr>(); }
SqlMgr::~SqlMgr() = default;

data::Connection& SqlMgr::Connection() {
    if (!_connection) Open();
    return *_connection;
}

void SqlMgr::Open() {
    const QString path = DatabasePath(), key = DatabaseKey();
    QDir().mkpath(QFileInfo(path).path());
    if (!QFile::exists(data::Connection::DamageMark(path))) {
        try {
            _connection = std::make_shared<data::Connection>(path, key);
            return;
        } catch (const SqlError& e) {
            if (!e.IsDamage()) throw;
            engine::LogError(QStringLiteral("the database is damaged: %1").arg(QString::fromUtf8(e.what())));
        }
    }
    Replace(path, key);
    _connection = std::make_shared<data::Connection>(path, key);
}

int SqlMgr::Execute(const QString& sql, const QVariantList& values) {
    try {
        return Connection().Execute(sql, values);
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("执行异常") + sql + QStringLiteral("   ") + QString::fromUtf8(e.what()));
        return 0;
    }
}

QStringList SqlMgr::ServerTables() {
    QStringList names;
    for (const ServerTable& table : kServerTables) names += QLatin1String(table.name);
    return names;
}

bool SqlMgr::HasCatalogue() {
    return !QueryList<TScene>(QStringLiteral("select name from sqlite_master where type = 'table' and name = 'TScene'")).empty();
}

void SqlMgr::CreateTables(const QStringList& serverNames) {
    if (serverNames.isEmpty()) return;
    Transaction all(Connection());
    for (const QString& name : serverNames) {
        qInfo().noquote() << QStringLiteral("create table....") + name;
        const auto known = std::find_if(std::begin(kServerTables), std::end(kServerTables),
                                        [&](const ServerTable& table) { return name == QLatin1String(table.name); });
        if (known != std::end(kServerTables)) CreateTable(known->table(), known->kept);
    }
    all.Commit();
}

void SqlMgr::CreateTable(const Table& table, bool kept) {
    const QString name = QString::fromLatin1(table.name);
    if (kept && !QueryList<TScene>(QStringLiteral("select name from sqlite_master where type = 'table' and name = ?"), {name}).empty()) return;
    // By itself: when it fails, the old table is still there and the others are made.
    Connection().Execute(QStringLiteral("savepoint one"));
    try {
        Connection().Execute(QStringLiteral("drop table if exists %1").arg(name));
        Connection().Execute(QString::fromLatin1(CreateText(table)));
        for (const Index& index : kIndexes) {
            if (table.name != index.table) continue;
            const QString columns = QLatin1String(index.columns);
            Connection().Execute(QStringLiteral("create index %1_%2 on %1 (%3)")
                                     .arg(name, QString(columns).replace(QStringLiteral(", "), QStringLiteral("_")), columns));
        }
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("=====create talbe exception....") + QString::fromUtf8(e.what()));
        // A full disk has taken back the whole transaction.
        if (!Connection().InTransaction()) throw;
        Connection().Execute(QStringLiteral("rollback to one"));
    }
    Connection().Execute(QStringLiteral("release one"));
}

bool SqlMgr::Store(const Table& table, SqliMode& row) {
    if (row.status < 0 || row.baseresource == 1 || row.id.isEmpty()) return false;
    const void* record = dynamic_cast<const void*>(&row);
    if (row.deleted_at > 0) {
        row.Delete();
        Connection().Delete(table, record);
    } else {
        row.Update();
        if (Connection().Update(table, record) == 0) Connection().Insert(table, record, false);
    }
    return true;
}

// One transaction of a list; false when the list is at its end.
bool SqlMgr::StoreBatch(const Table& table, const std::function<std::unique_ptr<SqliMode>()>& next) {
    QElapsedTimer clock;
    clock.start();
    auto row = next();
    if (!row) return false;
    Transaction batch(Connection());
    for (int stored = 0; row; row = next()) {
        stored += Store(table, *row);
        // A slow device does less in a frame.
        if (stored < kBatch && clock.elapsed() < kFrameMilliseconds) continue;
        batch.Commit();
        return true;
    }
    batch.Commit();
    return false;
}

engine::Task SqlMgr::UpdateDatabaseCoroutine(std::shared_ptr<SyncPayload> payload) {
    Connection();
    const BulkWriting bulk(_connection);
    int batches = 0;
    for (const SyncPayload::List& list : SyncPayload::Lists()) {
        SyncPayload::Rows rows(*payload, list);
        for (bool more = true; more;) {
            try {
                more = StoreBatch(*list.table, [&rows] { return rows.Next(); });
            } catch (const std::exception& e) {
                payload->error = QString::fromUtf8(e.what());
                co_return;
            }
            if (!more) break;
            if (++batches % kCheckpoint == 0) co_await Checkpoint();
            co_await engine::NextFrame{};
        }
    }
    if (!co_await Checkpoint()) payload->error = QStringLiteral("the data cannot be brought to the disk");
}

bool SqlMgr::CheckCaseDownloaded(const QString& id) {
    const auto scene = Find<TScene>(id);
    return scene && scene->_is_down == 1;
}

bool SqlMgr::CheckProductDownloaded(const QString& id) {
    const auto product = Find<TProduct>(id);
    return product && product->_is_down;
}

std::optional<TPave> SqlMgr::GetPaveById(const QString& id) {
    try {
        return First(QueryList<TPave>(QStringLiteral("select * from TPave where status != -1 and id = ? limit 1"), {id}));
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("get pave by id ") + QString::fromUtf8(e.what()));
        return std::nullopt;
    }
}

std::optional<TWaveGuide> SqlMgr::GetTWaveGuideById(const QString& id) {
    if (id.isEmpty()) return std::nullopt;
    return First(QueryList<TWaveGuide>(QStringLiteral("select * from TWaveGuide where status != -1 and id = ? limit 1"), {id}));
}

std::vector<TPave> SqlMgr::GetAllPaves() { return QueryList<TPave>(QStringLiteral("select * from TPave where status != '-1'")); }

std::vector<TPaveStyle> SqlMgr::GetAllPaveStyle() {
    return QueryList<TPaveStyle>(QStringLiteral("select * from TPaveStyle where status != '-1' order by sort desc"));
}

std::optional<TPaveCase> SqlMgr::GetPaveCase(const QString& paveId) {
    return First(QueryList<TPaveCase>(QStringLiteral("select * from TPaveCase where status != -1 and rel_id = ? limit 1"), {paveId}));
}

std::vector<TPaveCase> SqlMgr::GetProcessCases(const QString& paveId, int belong) {
    return QueryList<TPaveCase>(QStringLiteral("select * from TPaveCase where status != -1 and rel_id = ? and belong_to = ?"), {paveId, belong});
}

std::vector<THouseDesign> SqlMgr::GetAllDesigns() { return QueryList<THouseDesign>(QStringLiteral("select * from THouseDesign")); }

std::optional<TProductCategory> SqlMgr::SSHHCategory() {
    return First(QueryList<TProductCategory>(QStringLiteral("select * from TProductCategory where name like '%山水画%' limit 1")));
}

bool SqlMgr::IsSSHHProduct(const QString& productId) {
    return !QueryList<TProductCategory>(QStringLiteral("select c.id from TProduct p join TProductCategory c on c.id = p.category_id "
                                                       "where p.id = ? and c.name like '%山水画%'"), {productId}).empty();
}

bool SqlMgr::IsSSHHCustomProduct(const QString& productId) {
    try {
        return !QueryList<TCustomizeCategory>(QStringLiteral("select c.id from TCustomizeProduct p join TCustomizeCategory c on c.name = p.category "
                                                             "where p.id = ? and c.name like '%山水画%'"), {productId}).empty();
    } catch (const SqlError&) {
        return false;
    }
}

bool SqlMgr::HasSupplier(const QString& productId) {
    if (productId.isEmpty()) return false;
    const QString sql = QStringLiteral("select s.id from TProductSupplierRelate r join TProductSupplier s on s.id = r.supplier_id "
                                       "where r.prod_id = ? limit 1");
    try {
        return !QueryList<TProductSupplier>(sql, {productId}).empty();
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("sql query str:") + sql + QStringLiteral("  ") + QString::fromUtf8(e.what()));
        return false;
    }
}

template <class T>
const std::vector<T>& SqlMgr::Kept(List<T>& list, const char* sql) {
    if (!list) list = QueryList<T>(QLatin1String(sql));
    return *list;
}

const std::vector<TSceneFunction>& SqlMgr::GetSceneFunction() { return Kept(_sceneFunctions, "select * from TSceneFunction order by sort desc"); }
const TSceneFunction* SqlMgr::GetSceneFunction(const QString& id) { return ById(GetSceneFunction(), id); }
const std::vector<TSceneStyle>& SqlMgr::GetSceneStyle() { return Kept(_sceneStyles, "select * from TSceneStyle order by sort"); }
const TSceneStyle* SqlMgr::GetSceneStyle(const QString& id) { return ById(GetSceneStyle(), id); }
const std::vector<TSceneEnterprise>& SqlMgr::GetSceneEnterprise() { return Kept(_sceneEnterprises, "select * from TSceneEnterprise order by sort"); }
const TSceneEnterprise* SqlMgr::GetSceneEnterprise(const QString& id) { return ById(GetSceneEnterprise(), id); }
const std::vector<TSceneWall>& SqlMgr::GetSceneWalls() { return Kept(_sceneWalls, "select * from TSceneWall order by created_at desc"); }
const std::vector<TProductCategory>& SqlMgr::GetProductCategory() { return Kept(_productCategories, "select * from TProductCategory order by sort desc"); }
const TProductCategory* SqlMgr::GetProductCategory(const QString& id) { return id.isEmpty() ? nullptr : ById(GetProductCategory(), id); }
const std::vector<TProductColor>& SqlMgr::GetTProductColor() { return Kept(_productColors, "select * from TProductColor order by sort desc"); }
const TProductColor* SqlMgr::GetProductColor(const QString& id) { return ById(GetTProductColor(), id); }
const std::vector<TLandscapeCategory>& SqlMgr::GetLandsCategory() { return Kept(_landsCategories, "select * from TLandscapeCategory"); }

const std::vector<TDict>& SqlMgr::GetSceneType() {
    static const std::vector<TDict> types{{QStringLiteral("0"), QStringLiteral("全部")},
                                          {QStringLiteral("1"), QStringLiteral("VR场景")},
                                          {QStringLiteral("2"), QStringLiteral("平面场景")}};
    return types;
}
const TDict* SqlMgr::GetSceneType(const QString& id) { return ById(GetSceneType(), id); }

}  // namespace data
