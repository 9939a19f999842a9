#pragma once
#include "engine/core/Task.h"
#include "records/SceneInfoCnvrtObj.h"

namespace scene {

// Gives a design pictures of its own of the stones on its surfaces and in its patterns, whatever becomes of the
// products: those that lie below the folders `of` get copies, each product's in a new folder below `into`. The record
// names them at once.
//
//     const PictureCopies copies = KeepPictures(design, {Util::CustomizeProductPath()}, folder);
//     if (!co_await MakeCopies(copies)) …  // not all are on the disk
using PictureCopies = QMap<QString, QString>;  // the folder that each picture file is copied into
PictureCopies KeepPictures(records::SceneInfoCnvrtObj& design, const QStringList& of, const QString& into);
engine::Async<bool> MakeCopies(const PictureCopies& copies);

}  // namespace scene
