#pragma once
#include "engine/ui/Picture.h"
#include "ui/PictureDownloads.h"

namespace ui {

struct PictureOptions {
    // A util::Util::Scale: the item takes the shape of its picture, as wide, as high, or within the box. 0: the frame
    // stays as it is and the picture fills it.
    int scale = 0;
    double width = 0, height = 0;
    bool isDesImg = false;  // a protected picture; it is kept as the server delivers it
    QString suffix = {};    // goes into the file's name, for a picture that is kept in several sizes
    std::function<void(bool ok)> complete = {};
};

// A picture of the server, kept in a folder on the device after its first download. Otherwise it is a Picture.
//
//     UIRawImage { objectName: "RawImage"; width: 352; height: 264; icon: "view_in_ar" }
//
//     _thumb->LoadAndSave(scene.thumb, PathIn(Util::ScenePath(), scene.id));
//
// Call LoadAndSave each time a cell is filled: a picture that is shown already is not loaded again, and calls nothing.
class UIRawImage : public engine::Picture {
    Q_OBJECT
 public:
    // An address that begins with http:// or https:// is used as it is; others lie on the resource server.
    void LoadAndSave(const QString& imgeUrl, const QString& savePath, PictureOptions options = {});
    // A picture file of this device. When it cannot be read, a message box says so.
    void Load(const QString& path, PictureOptions options = {});

 protected:
    void OnLoaded(bool ok) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
    enum class Origin { Device, Cache, Server };
    void Read(const QString& file, Origin origin);
    void Download();
    void End(bool ok);

    PictureOptions _options;
    QString _url, _file;
    Origin _origin = Origin::Device;  // where the picture that is read now comes from
    PictureDownloads::Wish _download;
};

}  // namespace ui
