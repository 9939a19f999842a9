/*
 * Takes a small scene as JSON and binary, changes one or the other, packs it to bytes and checks
 * what Bundle makes of them. Parse turns bytes into a bundle or, for a file it refuses, into null;
 * Build then puts the nodes under a Scene, where the tests find them by path. Refused files are
 * judged by the null bundle and a single log entry. The last test reads files from disk instead
 * and waits for the result.
 */
#include <QRandomGenerator>

#include "SceneFiles.h"
#include "engine/scene/World.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

// Parses and builds in one step. When Parse refuses the bytes, bundle is null and top stays empty,
// so a test must check what Find returns.
struct Built {
    explicit Built(const QByteArray& bytes, const QString& scene = {}) : bundle(Bundle::Parse(bytes, "test")) {
        if (bundle) bundle->Build(&top, scene);
    }
    BundlePtr bundle;
    Scene top{"test"};
};

}  // namespace

TEST(SceneBundle, ATriangleIsTurnedToOurAxesWithItsFrontAndPicture) {
    const Built built(scene_files::Pack(scene_files::Wall()));
    Node* wall = built.top.Find("Room/Wall");
    ASSERT_TRUE(wall);
    EXPECT_EQ(wall->tag, "SceneMesh");
    EXPECT_EQ(wall->Layer(), "Wall3D");
    EXPECT_EQ(wall->extras, (QVariantMap{{"size", 7}}));
    // In the file it stands 3 metres in front of a viewer who looks along -z, and faces the viewer.
    EXPECT_EQ(wall->Position(), QVector3D(0, 0, 3));
    const Mesh& mesh = *wall->GetMesh();
    const auto& t = mesh.Triangles();
    const QVector3D a = mesh.Vertices()[t[0]], b = mesh.Vertices()[t[1]], c = mesh.Vertices()[t[2]];
    // With the corners in the file's order 0, 1, 2 the product is (2,0,0) x (2,2,0) = (0,0,4). It
    // points to -z here, so the reader must turn the corner order round along with the z axis.
    EXPECT_EQ(QVector3D::crossProduct(b - a, c - a).normalized(), QVector3D(0, 0, -1));
    EXPECT_EQ(mesh.Normals()[0], QVector3D(0, 0, -1));
    // The file counts v from the top: corner 0 has (0,1) there, and v becomes 1 - v.
    EXPECT_EQ(mesh.Uv()[0], QVector2D(0, 0));  // lower left
    EXPECT_EQ(mesh.Uv()[2], QVector2D(1, 1));
    EXPECT_EQ(wall->GetMaterial()->GetTexture()->Name(), "stone");

    auto camera = GetComponent<Camera>(built.top.Find("Eye"));
    ASSERT_TRUE(camera);
    EXPECT_TRUE(camera->IsEnabled());
    // The file gives the angle in radians, and 1.0 is about 57.3 degrees.
    EXPECT_NEAR(camera->Get().fieldOfView, 57.3, 0.1);
    EXPECT_EQ(camera->GetNode()->Forward(), QVector3D(0, 0, 1));
}

// Other programs write a matrix for place, turn and scale, triangles that share their corners, and parts without a
// place in the picture.
TEST(SceneBundle, ReadsWhatOtherProgramsWrite) {
    const auto wall = [](QJsonObject place, int mode, std::vector<quint16> corners, bool bare = false) {
        scene_files::Parts parts = scene_files::Wall();
        const auto change = [&parts](const char* list, int index, const std::function<void(QJsonObject&)>& edit) {
            // toArray and toObject give copies, so the edited object must go back into the array
            // and the array into the document.
            QJsonArray array = parts.json[QLatin1String(list)].toArray();
            QJsonObject object = array[index].toObject();
            edit(object);
            array[index] = object;
            parts.json[QLatin1String(list)] = array;
        };
        change("nodes", 1, [&](QJsonObject& node) {
            node.remove("translation");
            for (auto it = place.begin(); it != place.end(); ++it) node[it.key()] = it.value();
        });
        change("accessors", 2, [&](QJsonObject& numbers) { numbers["count"] = int(corners.size()); });
        change("meshes", 0, [&](QJsonObject& mesh) {
            QJsonObject part = mesh["primitives"].toArray()[0].toObject();
            part["mode"] = mode;
            QJsonArray parts{part};
            part["attributes"] = QJsonObject{{"POSITION", 0}};
            if (bare) parts << part;
            mesh["primitives"] = parts;
        });
        // The corners begin after four vertices of 20 bytes and have 12 bytes of room, so more
        // than six would run into the picture.
        std::memcpy(parts.binary.data() + 80, corners.data(), 2 * corners.size());
        return scene_files::Pack(parts);
    };
    // Turned by a quarter round y, mirrored in x, twice as high.
    const QJsonObject parted{{"translation", QJsonArray{1, 2, 3}},
                             {"rotation", QJsonArray{0, std::sqrt(0.5), 0, std::sqrt(0.5)}},
                             {"scale", QJsonArray{-1, 2, 1}}};
    // The numbers go column by column: x goes to +z, y to 2y, z to x, then comes the place
    // (1,2,3). The determinant is -2, so this mirrors, and a reader that splits the matrix must
    // keep the sign or the faces turn round.
    const QJsonObject matrix{{"matrix", QJsonArray{0, 0, 1, 0, 0, 2, 0, 0, 1, 0, 0, 0, 1, 2, 3, 1}}};
    // The place of each triangle, and the direction in which it faces.
    const auto faces = [](const QByteArray& file) {
        const Built built(file);
        const Node* node = built.top.Find("Room/Wall");
        QVariantList numbers;
        const bool isDrawn = node && node->GetMesh()->IsValid();
        for (size_t i = 0; isDrawn && i < node->GetMesh()->Triangles().size(); i += 3) {
            QVector3D at[3];
            for (int k = 0; k < 3; ++k)
                at[k] = node->ToWorld(node->GetMesh()->Vertices()[node->GetMesh()->Triangles()[i + k]]);
            for (const QVector3D& v : {at[0] + at[1] + at[2], QVector3D::crossProduct(at[1] - at[0], at[2] - at[0])})
                numbers << qRound(v.x() * 100) << qRound(v.y() * 100) << qRound(v.z() * 100);
        }
        return numbers;
    };
    const QVariantList expected = faces(wall(parted, 4, {0, 1, 2, 0, 2, 3}));
    // Two triangles of six numbers; without this check, a wall that is not drawn at all would pass
    // with equal empty lists.
    EXPECT_EQ(expected.size(), 12);
    EXPECT_EQ(faces(wall(matrix, 4, {0, 1, 2, 0, 2, 3})), expected);
    EXPECT_EQ(faces(wall(matrix, 6, {0, 1, 2, 3})), expected) << "a fan";
    // In a strip every second triangle is turned: 1, 2, 0, 3 gives (1,2,0) and (2,3,0), the same
    // two as (0,1,2) and (0,2,3).
    EXPECT_EQ(faces(wall(matrix, 5, {1, 2, 0, 3})), expected) << "a strip";
    EXPECT_EQ(faces(wall(matrix, 4, {0, 1, 2, 0, 2, 3}, true)), expected)
        << "drawn, also beside a part without a place in the picture";
}

// Builds twice from one bundle and spoils the mesh and material of the first scene in between. The
// second must still get its four texture points and the picture, so two builds may not share what
// a node can change.
TEST(SceneBundle, EachNodeMayChangeItsMeshAndMaterial) {
    const Built first(scene_files::Pack(scene_files::Wall()));
    Node* wall = first.top.Find("Room/Wall");
    wall->GetMesh()->SetUv({});
    wall->GetMaterial()->SetTexture("_MainTex", nullptr);
    Scene again("again");
    first.bundle->Build(&again);
    EXPECT_EQ(again.Find("Room/Wall")->GetMesh()->Uv().size(), 4u);
    EXPECT_TRUE(again.Find("Room/Wall")->GetMaterial()->GetTexture());
}

TEST(SceneBundle, RefusesWhatIsNotSoundWithOneLine) {
    using Change = std::function<void(scene_files::Parts&)>;
    const auto set = [](const char* list, int index, const QString& key, QJsonValue value) -> Change {
        return [=](scene_files::Parts& parts) {
            QJsonArray array = parts.json[QLatin1String(list)].toArray();
            QJsonObject object = array[index].toObject();
            object[key] = value;
            array[index] = object;
            parts.json[QLatin1String(list)] = array;
        };
    };
    const auto repeat = [](const char* list, QJsonValue value, int count) -> Change {
        return [=](scene_files::Parts& parts) {
            QJsonArray array;
            for (int i = 0; i < count; ++i) array << value;
            parts.json[QLatin1String(list)] = array;
        };
    };
    QJsonValue deep;
    // Qt's JSON reader gives up at 1024 nested levels.
    for (int i = 0; i < 1'500; ++i) deep = QJsonArray{deep};
    // Each entry spoils a fresh wall that would otherwise be read. With count 3, for example,
    // corner index 3 still stands in the triangles but has no vertex.
    const std::pair<const char*, Change> cases[] = {
        {"a text too deep for the parser", [&](auto& p) { p.json["extras"] = deep; }},
        {"many buffers over one chunk",
         [&](auto& p) {
             repeat("buffers", QJsonObject{{"byteLength", p.binary.size()}}, 100)(p);
         }},
        {"many pictures over one view",
         [&](auto& p) {
             // One blank picture of 25 million pixels packs into few bytes, but eleven entries
             // that point at it would unpack to 275 million.
             QImage large(5'000, 5'000, QImage::Format_Mono);
             large.fill(0);
             QBuffer png;
             large.save(&png, "PNG");
             set("bufferViews", 2, "byteLength", png.size())(p);
             p.binary = p.binary.left(92) + png.data();
             set("buffers", 0, "byteLength", p.binary.size())(p);
             repeat("images", QJsonObject{{"bufferView", 2}, {"mimeType", "image/png"}}, 11)(p);
         }},
        {"a file outside", set("buffers", 0, "uri", "/etc/passwd")},
        {"a picture outside",
         [](auto& p) {
             p.json["images"] = QJsonArray{QJsonObject{{"uri", "../secret.png"}}};
         }},
        {"a picture beyond the end", set("bufferViews", 2, "byteLength", 1'000'000)},
        {"numbers beyond the end", set("accessors", 0, "count", 1'000'000)},
        {"a corner that is not there", set("accessors", 0, "count", 3)},
        {"a ring of nodes", set("nodes", 1, "children", QJsonArray{0})},
        {"a node in two places", set("nodes", 2, "children", QJsonArray{1})},
        {"a child that is not there", set("nodes", 0, "children", QJsonArray{77})},
        {"an unknown packing",
         [](auto& p) { p.json["extensionsRequired"] = QJsonArray{"KHR_draco_mesh_compression"}; }},
    };
    for (const auto& [what, change] : cases) {
        scene_files::Parts parts = scene_files::Wall();
        change(parts);
        TakeLog();
        EXPECT_FALSE(Bundle::Parse(scene_files::Pack(parts), "bad")) << what;
        EXPECT_EQ(TakeLog().size(), 1) << what;
    }
}

// Damages a good file in 6000 ways and reads each result; enough of them must still be accepted
// for the test to mean something. The seed drives all chance, so a failing one can be run again.
TEST(SceneBundle, NoiseNeverDoesHarm) {
    const QByteArray good = scene_files::Pack(scene_files::Wall());
    int sound = 0;
    const auto log = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
    for (quint32 seed = 0; seed < 6000; ++seed) {
        QRandomGenerator random(seed);
        QByteArray bytes = good;
        if (seed % 6 == 0) bytes.truncate(random.bounded(bytes.size()));
        for (quint32 i = 0; i <= seed % 4; ++i) {
            const int at = random.bounded(qMax(1, int(bytes.size())));
            // Mostly other digits in the text, which still reads well.
            if (at < bytes.size() && seed % 3 == 0)
                bytes[at] = char(random.bounded(256));
            else if (at < bytes.size() && isdigit(uchar(bytes[at])))
                bytes[at] = char('0' + random.bounded(10));
        }
        const Built built(bytes);
        sound += built.bundle != nullptr;
        if (const Node* wall = built.top.Find("Room/Wall"); wall && wall->GetMesh()) wall->GetMesh()->Tree();
    }
    qInstallMessageHandler(log);
    EXPECT_GT(sound, 100);  // else nothing was tried behind the first checks
}

// LoadFile returns before the work is done, and the value is taken once Done() is true. A missing
// file ends the wait, too, with a null value.
TEST(SceneBundle, ReadsARoomOffTheMainThread) {
    const auto load = Bundle::LoadFile("sample/art/rooms/living.glb");
    EXPECT_FALSE(load.Done());
    ASSERT_TRUE(Until([&] { return load.Done(); }));
    ASSERT_TRUE(load.Value());
    EXPECT_EQ(load.Value()->Scenes(), QStringList("living"));
    EXPECT_EQ(load.Value()->SceneExtras()["title"], "云境客厅");
    EXPECT_TRUE(load.Value()->FindTexture("jinchuan"));

    const auto missing = Bundle::LoadFile("sample/none.glb");
    ASSERT_TRUE(Until([&] { return missing.Done(); }));
    EXPECT_FALSE(missing.Value());
}
