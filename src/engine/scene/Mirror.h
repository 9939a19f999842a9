#pragma once
#include <QQmlListReference>
#include <QQuickWindow>

#include "engine/scene/Sky.h"
#include "engine/scene/Uploads.h"
#include "engine/scene/World.h"

namespace engine {

// The renderer's copy of the world, for one camera. Update brings it up to date with all nodes that the camera shows.
class Mirror {
 public:
    explicit Mirror(QQuickItem* item);  // the item is in a window
    ~Mirror();
    // Call this in place of a delete, because another thread may still be drawing the mirror. It hides at once, and is
    // deleted when that picture is over.
    void Leave();

    struct Look {
        Camera* camera;
        Layers layers;
        Camera::Clear clear;
        QColor colour;
        int samples;
    };
    void Update(const Look& look, QSizeF size);

 private:
    // The renderer's material must let go of its pictures before it is deleted; else they call it when they are deleted
    // themselves.
    struct Release {
        void operator()(QObject* material) const;
    };
    // A node that is shown.
    struct Part {
        std::unique_ptr<QObject> model;
        std::shared_ptr<MeshUpload> mesh;
        QMatrix4x4 place;
        struct Coat {
            MaterialPtr material;
            quint64 revision = 0;
            RoomLight light;
            bool mirrored = false;
            const char* kind = nullptr;  // see KindOf
            bool IsLine() const { return qstrcmp(kind, "Surface") != 0; }
            std::map<QByteArray, std::shared_ptr<TextureUpload>> textures;
            std::unique_ptr<QObject, Release> object;  // the renderer's material
        };
        std::vector<Coat> coats;
        quint64 seen = 0;
    };
    void Show(const Node* node, const RoomLight& light, const QMatrix4x4& place);
    void ShowBelow(const Node* node, const RoomLight& light, const QMatrix4x4& place);
    void ShowMaterials(Part& part, const Node& node, const RoomLight& light);
    void Paint(Part::Coat& coat);
    void SetTexture(Part::Coat& coat, const char* name, const TexturePtr& texture);

    const QPointer<QQuickWindow> _window;
    std::unique_ptr<QObject> _world;
    QObject* _content = nullptr;  // the part of `_world` that holds the nodes
    std::unique_ptr<QQuickItem> _view;
    std::unordered_map<const Node*, Part> _parts;
    Sky _sky;
    const Layers* _layers = nullptr;
    QVector2D _pixel;
    QVector3D _eye;
    bool _isFlat = false;
    quint64 _round = 0;
};

// Done when the window has begun this many frames.
Async<bool> Frames(QQuickWindow* window, int count);

}  // namespace engine
