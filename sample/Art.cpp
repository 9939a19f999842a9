/*
 * Loads the sample catalogue from JSON files into one Art, all or nothing: the first list that
 * fails ends the reading. Furniture is read into a list of its own and added once the others are
 * in place.
 */
#include "sample/Art.h"

#include <QFile>
#include <algorithm>

#include "sample/Furniture.h"

namespace sample {

namespace {
template <class T>
bool ReadList(const QString& path, std::vector<T>& out) {
    QFile file(path);
    auto list = file.open(QIODevice::ReadOnly) ? engine::ParseJson<std::vector<T>>(file.readAll()) : std::nullopt;
    // A file that cannot be opened, does not parse or holds an empty list fails alike, and `out`
    // stays as it was.
    if (!list || list->empty()) {
        qWarning("%s cannot be read", qPrintable(path));
        return false;
    }
    out = std::move(*list);
    return true;
}
}  // namespace

std::optional<Art> Art::Read(const QString& folder) {
    Art art;
    std::vector<Furniture> furniture;
    art.folder = folder + u'/';
    if (!ReadList(art.folder + "catalogue/catalogue.json", art.stones) ||
        !ReadList(art.folder + "catalogue/brands/brands.json", art.brands) ||
        !ReadList(art.folder + "rooms/rooms.json", art.rooms) ||
        !ReadList(art.folder + "rooms/furniture.json", furniture)) {
        return std::nullopt;
    }
    AddFurniture(art, furniture);
    return art;
}

const Stone* Art::FindStone(const QString& id) const {
    // The first match wins. The pointer leads into `stones`, so it is good only while that vector
    // is unchanged.
    const auto found = std::find_if(stones.begin(), stones.end(), [&](const Stone& stone) { return stone.id == id; });
    return found == stones.end() ? nullptr : &*found;
}

}  // namespace sample
