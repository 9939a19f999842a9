#include "scene/core/KeepPictures.h"

#include <QFileInfo>

#include "engine/core/Worker.h"
#include "engine/platform/Files.h"
#include "scene/core/BoardTextures.h"
#include "util/FileUtil.h"

namespace scene {

PictureCopies KeepPictures(records::SceneInfoCnvrtObj& design, const QStringList& of, const QString& into) {
    QMap<QString, QString> folders;  // the new folder for each folder of a product
    PictureCopies copies;
    const auto keep = [&](records::ApplyBoard& board) {
        if (board.texUrl.isEmpty()) return;
        const QFileInfo picture(BoardTextures::FileOf(board));
        const QString file = picture.filePath(), from = picture.path() + u'/';
        if (std::none_of(of.begin(), of.end(), [&](const QString& folder) { return file.startsWith(folder); })) return;
        QString& folder = folders[from];
        if (folder.isEmpty()) folder = into + util::FileUtil::GenerateGuid() + u'/';
        copies[file] = folder;
        // A border has pictures of its corners and sides, too.
        for (const char* more : {"Z.jpg", "B.jpg"}) {
            if (const QString other = from + QLatin1String(more); QFileInfo(other).isFile()) copies[other] = folder;
        }
        board.texUrl = folder + picture.fileName();
        board.productDir = folder;
    };
    for (records::MeshInfo& surface : design.list) keep(surface.board);
    for (records::HpInfo& pattern : design.hpList) {
        for (records::MeshInfo& piece : pattern.dict) keep(piece.board);
    }
    return copies;
}

engine::Async<bool> MakeCopies(const PictureCopies& copies) {
    return engine::OnWorker([copies] {
        return std::all_of(copies.keyValueBegin(), copies.keyValueEnd(),
                           [](const auto& copy) { return !engine::CopyInto(copy.second, copy.first).isEmpty(); });
    });
}

}  // namespace scene
