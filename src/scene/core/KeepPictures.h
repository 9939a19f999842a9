#pragma once
#include "engine/core/Task.h"
#include "records/SceneInfoCnvrtObj.h"

namespace scene {

// Gives a design its own copies of the pictures of its stones, so that it does not depend on the products any more.
// Pictures below the folders `of` are copied, those of each product into a new folder below `into`. KeepPictures only
// puts the new names into the record; MakeCopies copies the files.
//
//     const PictureCopies copies = KeepPictures(design, {Util::CustomizeProductPath()}, folder);
//     if (!co_await MakeCopies(copies)) …  // not all are on the disk
using PictureCopies = QMap<QString, QString>;  // the folder that each picture file is copied into
PictureCopies KeepPictures(records::SceneInfoCnvrtObj& design, const QStringList& of, const QString& into);
engine::Async<bool> MakeCopies(const PictureCopies& copies);

}  // namespace scene
