/*
 * Plain records for the sample catalogue, with one Art that owns them all. Each record is
 * described to Boost.Describe beside its definition, which lets the JSON code go through its
 * fields by name. Art::Read fills the lists, and brands then refer to stones by id, which
 * FindStone resolves.
 */
#pragma once
#include <QString>
#include <optional>
#include <vector>

#include "engine/core/Record.h"

// The contents of sample/art: stones, brands and rooms with their pictures. The READMEs there explain the fields.
namespace sample {

struct Stone {
    QString id, sn, file, name, category, category_id, colour, finish, origin, slab_id, text;
    int width = 0, height = 0, thickness = 0;
    double price = 0;
    bool new_ = false, mirror = false;
};
// A field added to the struct has to be added here too, or code that goes by the description will
// not see it.
BOOST_DESCRIBE_STRUCT(Stone, (),
                      (id, sn, file, name, category, category_id, colour, finish, origin, slab_id, text, width, height,
                       thickness, price, new_, mirror))

struct Shop {  // where a brand sells
    QString id, name, address, area_id;
    int type = 1;
    double longitude = 0, latitude = 0;
};
// AddBrands turns a whole Shop into the JSON of a row, so these names also become keys there;
// renaming a field changes the row.
BOOST_DESCRIBE_STRUCT(Shop, (), (id, name, address, area_id, type, longitude, latitude))

struct Brand {
    QString id, name, logo, address, products, text, password, contact, phone, area;
    // The underscore is there because `case` is a C++ keyword; the same goes for `new_` in Stone.
    // It holds the path of a picture, from which AddBrands takes the file name.
    QString case_;
    // `photos` are paths of files and `stones` are ids. An id without a stone in the catalogue is
    // passed over by AddBrands.
    std::vector<QString> photos, stones;
    bool quality = false, locked = false;
    Shop shop;
};
BOOST_DESCRIBE_STRUCT(Brand, (),
                      (id, name, logo, address, products, text, password, contact, phone, area, case_, photos, stones,
                       quality, locked, shop))

struct Surface {
    QString path, picture, product, stone;
    int width = 0, height = 0, pieceWidth = 0, pieceHeight = 0;
};
BOOST_DESCRIBE_STRUCT(Surface, (), (path, picture, product, stone, width, height, pieceWidth, pieceHeight))

struct RoomFiles {
    QString room, thumb;
    QMap<QString, QString> panorama;
};
BOOST_DESCRIBE_STRUCT(RoomFiles, (), (room, thumb, panorama))

// A furniture scene: the room `furniture` with other stones, by the paths of their surfaces, seen from another place.
struct Viewpoint {
    std::vector<double> position, target;
    double fieldOfView = 0;
};
BOOST_DESCRIBE_STRUCT(Viewpoint, (), (position, target, fieldOfView))

struct Furniture {
    QString picture, name, sn, shape;
    QMap<QString, QString> surfaces;
    Viewpoint camera;
};
BOOST_DESCRIBE_STRUCT(Furniture, (), (picture, name, sn, shape, surfaces, camera))

struct Room {
    QString name, title, style, rotation, functionMark;
    int type = 0, fieldOfView = 60;
    double startYaw = 0, startPitch = 0;
    std::vector<QString> functions, effects;
    std::vector<Surface> surfaces;
    RoomFiles files;
    std::optional<Furniture> furniture;  // not in the list of rooms
};
// Leaves out `furniture` on purpose, so the description covers only what a room in the list has.
BOOST_DESCRIBE_STRUCT(Room, (),
                      (name, title, style, rotation, functionMark, type, fieldOfView, startYaw, startPitch, functions,
                       effects, surfaces, files))

struct Art {
    QString folder;  // ends with "/"
    std::vector<Stone> stones;
    std::vector<Brand> brands;
    std::vector<Room> rooms;

    // Gives nullopt if one of the lists cannot be read or is empty.
    static std::optional<Art> Read(const QString& folder);
    // Null if no stone has the id. The stone still belongs to this Art.
    const Stone* FindStone(const QString& id) const;
};

}  // namespace sample
