/*
 * Works out where the application's files lie, builds and takes apart addresses, and fits sizes to
 * a screen that counts as 2048 units wide. A fixed folder is a piece of path joined to the
 * platform's data root, and Made creates it when it is not there yet. Ids are appended with
 * PathIn, whose empty result for a bad id must be caught before a folder is listed or a slash is
 * added.
 */
#include "util/Util.h"

#include <QCryptographicHash>
#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QRegularExpression>
#include <QUrlQuery>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"

namespace util {

namespace {

bool OnMobile() {
    const auto platform = engine::Device::Platform();
    return platform == engine::Platform::Android || platform == engine::Platform::IOS;
}

// Looks first whether the folder is there, because cells ask for theirs each time that they are filled.
QString Made(const QString& folder) {
    if (!QFile::exists(folder)) FileUtil::CheckCreateDir(folder);
    return folder;
}

QString Files() {
    return engine::Device::PersistentPath() + (OnMobile() ? QString() : QStringLiteral("/data"));
}

QString Data() {
    // On a phone this is "/VORN/", the application's name and "/" below the persistent path;
    // elsewhere it is "/data/".
    return Files() + (OnMobile() ? QStringLiteral("/VORN/") + AppConst::AppName : QString()) + u'/';
}

QString Folder(const char* below) {
    return Made(Data() + QLatin1String(below));
}

}  // namespace

QString Util::DataPath() {
    return Made(Data());
}
QString Util::ProductPath() {
    return Folder("Source/CommonProduct/");
}
QString Util::CustomizeProductPath() {
    return Folder("Source/CustomizeProduct/");
}
QString Util::UserPath() {
    return Folder("Source/Common/User/");
}
QString Util::SupplierPath() {
    return Folder("Source/Common/Supplier/");
}
QString Util::EnterprisePath() {
    return Folder("Source/Common/Enterprise/");
}
QString Util::EnterpriseProductPath() {
    return ProductPath();
}
QString Util::ScenePath() {
    return Folder("Source/Scene/");
}
QString Util::SceneSavedPath() {
    return Folder("Source/SceneSaved/");
}
QString Util::SceneSharePath() {
    return Folder("Source/SceneShare/");
}
QString Util::ARPath() {
    return Folder("Source/AR/");
}
QString Util::SharePath() {
    return Folder("Source/Share/");
}
QString Util::BannerPath() {
    return Folder("Source/Banner/Cache/");
}
QString Util::ServerImagePath() {
    return Folder("Source/ServerImage/");
}
QString Util::SavePaiBanAndWaterJetProductsPath() {
    return Folder("Source/SavePaiBanAndWaterJetProducts/");
}
QString Util::GetCachPaht() {
    return Folder("Cache/");
}
QString Util::MultiAlbumPath() {
    return Folder("Cache/MultiAlbum/");
}
QString Util::GetAlbumPath() {
    return Folder("Cache/Album/");
}
QString Util::PicturesPath() {
    return Made(Files() + QStringLiteral("/Pictures/Cache/"));
}

QString Util::GetDirectory(const QString& childDirName, const QString& id) {
    const QString folder = PathIn(Files() + (OnMobile() ? u'/' + AppConst::AppName : QString()), childDirName, id);
    // An empty path must stay empty: with the slash added it would name the root of the disk.
    return folder.isEmpty() ? folder : Made(folder + u'/');
}

QString Util::GetPavePath(const QString& id) {
    // Only the parent folder is made here; the item's own folder may not exist yet.
    return PathIn(Folder("Source/pave/"), id);
}
QString Util::GetWaveGuidePath(const QString& id) {
    return PathIn(Folder("Source/WaveGuide/"), id);
}
QString Util::GetTmpPaveCasePath(const QString& id) {
    return Made(PathIn(Folder("Source/TmpPaveCase/"), id));
}
QString Util::GetTmpWaveGuideCasePath(const QString& id) {
    return Made(PathIn(Folder("Source/TmpWaveGuide/"), id));
}
void Util::ClearTmpPaveDirectory() {
    // The next GetTmpPaveCasePath makes the folder again.
    FileUtil::DeleteDirectoryAndFiles(DataPath() + QStringLiteral("Source/TmpPaveCase"));
}

QString Util::SceneProductPath(int origin, const QString& id) {
    if (origin == 1) return PathIn(CustomizeProductPath(), id);
    // Origins 2 and 3 share the catalogue's folder; any origin besides 1, 2 and 3 gives an empty
    // path.
    return origin == 2 || origin == 3 ? PathIn(ProductPath(), id) : QString();
}

QString Util::GetSceneName(const QString& sceneId) {
    const QString folder = PathIn(ScenePath(), sceneId);
    // The empty path is caught first, because QDir would take it for the working directory.
    const QStringList packages =
        folder.isEmpty() ? QStringList() : QDir(folder).entryList({QStringLiteral("*.m")}, QDir::Files);
    // Without a package, value(0) is an empty text. The name ends at its first dot: "a.b.m" gives
    // "a".
    return packages.value(0).section(u'.', 0, 0);
}

bool Util::HasFurEffect(const QString& sceneId) {
    const QString folder = PathIn(ScenePath(), sceneId);
    // QDir's name filters ignore case unless told otherwise, so "Furniture" counts as well.
    return !folder.isEmpty() && !QDir(folder).entryList({QStringLiteral("*furniture*")}, QDir::Files).isEmpty();
}

QString Util::GetImageUrl(const QString& url, int type, int width, int height) {
    if (url.isEmpty()) return url;  // there is no picture to ask for
    // "fill" covers the whole box and crops what sticks out; "lfit" keeps the whole picture inside
    // it.
    if (type == FillBox || type == FitBox) {
        return url + QStringLiteral("?x-oss-process=image/resize,m_%1,w_%2,h_%3")
                         .arg(type == FillBox ? u"fill" : u"lfit")
                         .arg(width)
                         .arg(height);
    }
    return type == FitWidth ? url + QStringLiteral("?x-oss-process=image/resize,w_%1").arg(width) : url;
}

QString Util::CreateGetData(const QString& url, const std::vector<std::pair<QString, QString>>& fields,
                            bool isNewMethod) {
    // An address that holds a slash is taken as it is, so the caller must end it with whatever
    // precedes the first field. Names and values are joined without encoding.
    QString address = url.contains(u'/') ? url : url + u'/';
    const QChar is = isNewMethod ? u'/' : u'=', end = isNewMethod ? u'/' : u'&';
    for (const auto& [name, value] : fields) address += name + is + value + end;
    return address;
}

QString Util::GetCaptchaHash(const QString& url) {
    // Without a "?", indexOf gives -1 and the whole text is read as the query.
    return QUrlQuery(url.mid(url.indexOf(u'?') + 1)).queryItemValue(QStringLiteral("captchaHash"));
}

QString Util::GetFileNamePrefix(const QString& url) {
    // The query goes first, since it may hold slashes itself: "a/b.png?x=1/2" gives "b.png".
    const qsizetype query = url.lastIndexOf(u'?');
    return (query > 0 ? url.left(query) : url).section(u'/', -1);
}

std::pair<QString, QString> Util::GetFileName(const QString& address) {
    // For "x/Source/ab/c.zip" the two results are "c.zip" and "/Source/ab/". A hyphen is no word
    // character, so "a-b.zip" gives only "b.zip".
    static const QRegularExpression archive(QStringLiteral(R"(\w+\.zip$)"),
                                            QRegularExpression::UseUnicodePropertiesOption),
        folder(QStringLiteral(R"(/Source/(\w+/)*)"), QRegularExpression::UseUnicodePropertiesOption);
    return {archive.match(address).captured(), folder.match(address).captured()};
}

QString Util::md5(const QString& text) {
    return QString::fromLatin1(QCryptographicHash::hash(text.toUtf8(), QCryptographicHash::Md5).toHex());
}

QString Util::md5file(const QString& path) {
    QFile file(path);
    QCryptographicHash hash(QCryptographicHash::Md5);
    // The file is hashed as a stream, so a large one need not fit into memory. Failing to open and
    // failing to read both end in the log entry below.
    if (file.open(QIODevice::ReadOnly) && hash.addData(&file)) return QString::fromLatin1(hash.result().toHex());
    engine::LogError(QStringLiteral("md5file() fail, error:%1").arg(file.errorString()));
    return {};
}

QString Util::GetYMDHMSTime() {
    // Eight hours are added to UTC, so the device's time zone has no influence.
    return QDateTime::currentDateTimeUtc().addSecs(8 * 3600).toString(QStringLiteral("yyyy-MM-dd HH:mm:ss"));
}

QSizeF Util::GetScalRect(QSizeF source, QSizeF target, int scale) {
    // A width or height of zero would be a divisor below.
    if (source.isEmpty()) return source;
    // A source of 100 by 50 in a target of 200 by 200 has the factors 2 and 4: Inside gives 200 by
    // 100, Around 400 by 200.
    const double width = target.width() / source.width(), height = target.height() / source.height();
    switch (scale) {
        case ByHeight:
            return source * height;
        case Inside:
            return source * std::min(width, height);
        case Around:
            return source * std::max(width, height);
        default:
            return source * width;
    }
}

double Util::GetScreenScale(QSizeF source) {
    const QSizeF screen = engine::Device::ScreenSize();
    // The screen's height in interface units: 1000 by 1500 pixels give 3072, so a source 4096 high
    // is scaled by 0.75. Lower sources are never enlarged.
    const double height = screen.height() * 2048 / screen.width();
    return source.height() > height ? height / source.height() : 1;
}

QSizeF Util::ImgCalculateZoom(QSizeF picture) {
    if (picture.isEmpty()) return {};
    constexpr double margin = 30;  // of both sides together
    const QSizeF screen = engine::Device::ScreenSize();
    const QSizeF fit = picture.scaled(screen - QSizeF(margin, margin), Qt::KeepAspectRatio);
    // Rounded down while still in pixels, then turned into units: on a screen of 1024 by 768, a
    // square picture becomes 738 pixels, which is 1476 units.
    return QSizeF(std::floor(fit.width()), std::floor(fit.height())) * 2048 / screen.width();
}

double Util::PlanCalculateScale() {
    const QSizeF screen = engine::Device::ScreenSize();
    // 1 for a 4:3 screen; the smaller of the ratio and its inverse shrinks the plan on wider and
    // narrower screens alike. At 2048 by 1024 the shape is 1.5, and the result 1024.
    const double shape = screen.width() / 2048 / (screen.height() / 1536);
    return 1536 * std::min(shape, 1 / shape);
}

double Util::GetItemAdjustHeight(QSizeF product, double itemWidth, double extend) {
    // A product of unknown size gets a square. Otherwise 200 by 100 at an item width of 300 is 150
    // high, plus extend.
    return extend + (product.isEmpty() ? itemWidth : itemWidth / product.width() * product.height());
}

bool Util::NetAvailable() {
    return engine::Device::Reachability() != engine::Reachability::None;
}

}  // namespace util
