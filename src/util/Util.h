#pragma once
#include <QSizeF>
#include <QStringList>

#include "util/PathIn.h"

namespace util {

// Folders, addresses and small texts. A folder ends in "/"; the folder of one item does not.
struct Util {
    // Everything that the application keeps lies below DataPath. Folders exist after they were asked for.
    static QString DataPath();
    static QString ProductPath();           // catalogue products, a folder each
    static QString CustomizeProductPath();  // the user's own products, a folder each
    static QString UserPath();              // head picture and logo
    static QString SupplierPath();
    static QString EnterprisePath();
    static QString EnterpriseProductPath();  // of brands; the same folder: rooms look for all products there
    static QString ScenePath();              // downloaded scenes, a folder each
    static QString SceneSavedPath();         // the user's designs
    static QString SceneSharePath();
    static QString ARPath();
    static QString SharePath();  // posters and QR codes
    static QString BannerPath();
    static QString ServerImagePath();  // single pictures that the server chooses
    static QString SavePaiBanAndWaterJetProductsPath();
    static QString GetCachPaht();  // photos on their way into the application
    static QString MultiAlbumPath();
    static QString GetAlbumPath();                                                // pictures on their way to the album
    static QString PicturesPath();                                                // captures; beside the data root
    static QString GetDirectory(const QString& childDirName, const QString& id);  // beside the data root

    // Folders of one item; empty for an id that is no file name.
    static QString GetPavePath(const QString& id);
    static QString GetWaveGuidePath(const QString& id);
    static QString GetTmpPaveCasePath(const QString& id);  // working folders, made when asked for
    static QString GetTmpWaveGuideCasePath(const QString& id);
    static void ClearTmpPaveDirectory();
    static QString SceneProductPath(int origin, const QString& id);  // a product as it lies in a scene
    // Pictures that belong to one item lie below its folder: PathIn(ProductPath(), id, Cache, name).
    static inline const QString Cache = QStringLiteral("Cache");

    static QString GetSceneName(const QString& sceneId);  // of a downloaded scene; empty when it is not there
    static bool HasFurEffect(const QString& sceneId);     // its package has a view with furniture

    // Addresses.
    enum Resize { AsIs, FillBox = 1, FitBox = 2, FitWidth = 3 };
    static QString GetImageUrl(const QString& url, int type, int width, int height);
    // "url" + "a=1&b=2&", or with the new method "url" + "a/1/b/2/"
    static QString CreateGetData(const QString& url, const std::vector<std::pair<QString, QString>>& fields,
                                 bool isNewMethod = false);
    static QString GetCaptchaHash(const QString& url);
    static QString GetFileNamePrefix(const QString& url);  // the file name without folders and query
    // The name of the archive at the address's end, and the address's part "/Source/…/"; each empty where there is
    // none.
    static std::pair<QString, QString> GetFileName(const QString& address);

    // Texts.
    static QString md5(const QString& text);
    static QString md5file(const QString& path);  // empty when it cannot be read
    static QString GetYMDHMSTime();               // now in China, "yyyy-MM-dd HH:mm:ss"
    template <class List>
    static QString ListToString(const List& rows) {  // "1,2,3", of rows or texts
        QStringList ids;
        for (const auto& row : rows) {
            if constexpr (requires { row.id; })
                ids << row.id;
            else
                ids << row;
        }
        return ids.join(u',');
    }
    static QStringList ToSqlIds(const QString& ids) { return ids.split(u',', Qt::SkipEmptyParts); }

    // Sizes. The interface is 2048 units wide.
    enum Scale { ByWidth = 1, ByHeight = 2, Inside = 3, Around = 4 };
    static QSizeF GetScalRect(QSizeF source, QSizeF target, int scale);
    static double GetScreenScale(QSizeF source);
    static double GetScreenScale4(QSizeF source) { return source.width() > 1080 ? 1080 / source.width() : 1; }
    static QSizeF ImgCalculateZoom(QSizeF picture);  // pixels, shown as large as the screen allows
    static double PlanCalculateScale();              // height of a plan that the recorder shows
    static double GetItemAdjustHeight(QSizeF product, double itemWidth, double extend);

    static bool NetAvailable();
};

}  // namespace util
