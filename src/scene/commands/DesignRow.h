#pragma once
#include <QFile>

#include "data/UserRows.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/TimeUtil.h"

// Designs that were saved and those that were shared are rows of two tables with the same columns.
namespace scene {

// A new row for a design of this room. NamePictures adds the names of its pictures.
template <class Design>
Design DesignOf(const data::TScene& scene, const QString& name) {
    Design design;
    design.id = util::FileUtil::GenerateGuid();
    design.name = name;
    design.sceneId = scene.id;
    design._rotation = scene.rotation;
    design.type = scene.rotation.isEmpty() ? scene.type_id : data::TScene::Panorama;
    design.created_at = int(util::TimeUtil::GetTimeStamp(true));
    design._owner = util::Author();
    return design;
}

// The sides of a cube, for rooms in which the user looks around: ahead, behind, left, right, above, below.
template <class Design>
constexpr std::array<QString Design::*, 6> kFaces{&Design::frontImage, &Design::backImage, &Design::leftImage,
                                                  &Design::rightImage, &Design::topImage,  &Design::downImage};

template <class Design>
void NamePictures(Design& design) {
    design.pic = design.id + QStringLiteral("/_pic.jpg");
    design.thumb = design.id + QStringLiteral("/_thumb.jpg");
    for (size_t i = 0; design.type == 1 && i < 6; ++i)
        design.*kFaces<Design>[i] =
            design.id + QStringLiteral("/_") + QLatin1Char("fblrud"[i]) + QStringLiteral(".jpg");
}

// The picture files of a design: the room as the user saw it, the same picture small, and the sides of the cube.
template <class Design>
QStringList FilesOf(const Design& design, const QString& folder) {
    QStringList files{folder + design.pic, folder + design.thumb};
    for (size_t i = 0; design.type == 1 && i < 6; ++i) files << folder + design.*kFaces<Design>[i];
    return files;
}

// Whether all files exist. Some are missing when the program ended after storing the row of a design, but before all
// its pictures were written.
inline bool AreThere(const QStringList& files) {
    return std::all_of(files.begin(), files.end(), [](const QString& file) { return QFile::exists(file); });
}

}  // namespace scene
