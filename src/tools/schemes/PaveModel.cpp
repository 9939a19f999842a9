/*
 * Lays stones on the blocks of a model by computing texture coordinates from the vertices as the
 * preview sees them. TextureChange and Scale set a stone's size and call Spread for the
 * coordinates, while a finger only changes the material's offset, so dragging needs no new
 * coordinates. The selected block is the one that blinks and the one that a pull moves. Blinking
 * stays off while pictures are being taken.
 */
#include "tools/schemes/PaveModel.h"

#include <QPainter>

#include "engine/scene/Node.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Grip.h"

using engine::Node, engine::Task, engine::TexturePtr;

namespace tools {

namespace {

const QString kPicture = QStringLiteral("_MainTex"), kTint = QStringLiteral("_Color");

}  // namespace

// Only direct children with a mesh count: if the second of three has none, the third becomes block
// 1.
PaveModel::Blocks PaveModel::InOrder(Node* model) {
    Blocks blocks;
    for (Node* part : model->Children()) {
        if (part->GetMesh()) blocks.push_back({part});
    }
    return blocks;
}

PaveModel::PaveModel(ModelView* view, Node* model, Blocks blocks) : QObject(view), _view(view) {
    view->Show(model);
    _place = model->ParentNode();
    for (auto& parts : blocks) {
        for (Node* part : parts) {
            if (!part->GetMaterial())
                part->SetMaterial(std::make_shared<engine::Material>(QStringLiteral("Unlit/Texture")));
        }
        // The list does not grow after the constructor, so _held can point into it.
        _textureData.push_back({std::move(parts), {}, view->size()});
    }
    auto grip = new engine::Grip(view);
    grip->setSize(view->size());
    connect(grip, &engine::Grip::heldChanged, this, [this] {
        // TextureSelect stores its number unchecked, so the range is tested here and in Blink.
        _held = _layer < int(_textureData.size()) ? &_textureData[_layer] : nullptr;
        if (_held) _before = _held->offset;
        _isMoving = false;
    });
    connect(grip, &engine::Grip::pulled, this, &PaveModel::TextureMove);
}

void PaveModel::Tint(int block, QColor colour) {
    for (Node* part : _textureData[block].parts) part->GetMaterial()->SetColour(kTint, colour);
}

void PaveModel::ClearSelectedColor() {
    // Stopped first, or the blinking would go on to colour the block again. It may stop on yellow,
    // hence white for all blocks.
    _flick.Stop();
    for (int i = 0; i < int(_textureData.size()); ++i) Tint(i, Qt::white);
}

void PaveModel::TextureSelect(int block) {
    _layer = block;
    Blink();
}

void PaveModel::Blink() {
    ClearSelectedColor();
    if (!_taking && _layer < int(_textureData.size())) _flick = Flick();
}

Task PaveModel::Flick() {
    for (int i = 0; i < 3; ++i) {
        Tint(_layer, Qt::yellow);
        co_await engine::Seconds{0.2};
        Tint(_layer, Qt::white);
        co_await engine::Seconds{0.2};
    }
}

void PaveModel::TextureChange(int index, const TexturePtr& picture, QSizeF size, Offset offset) {
    // An empty size would make Spread divide by zero.
    if (index >= int(_textureData.size()) || size.isEmpty()) return;
    TextureData& block = _textureData[index];
    if (_held == &block) _held = nullptr;  // the finger was moving the stone that is replaced
    block.offset = {float(offset.x), float(offset.y)};
    block.size = size;
    for (Node* part : block.parts) {
        part->GetMaterial()->SetTexture(kPicture, picture);
        part->GetMaterial()->SetOffset(kPicture, block.offset);
    }
    Spread(block);
}

void PaveModel::Scale(double factor) {
    for (TextureData& block : _textureData) {
        // The offset is a share of the stone's size, so it stays valid as the stone grows.
        block.size *= factor;
        Spread(block);
    }
}

// Counts from the corner of the whole model, so equal stones run on from part to part. With a
// stone of 200 x 100, a vertex 300 right of the corner and 50 above it gets (1.5, 0.5). A new
// Shift takes effect the next time this runs.
void PaveModel::Spread(const TextureData& block) {
    const QVector2D repeat(float(block.size.width()), float(block.size.height())), corner = Corner();
    for (Node* part : block.parts) {
        const QVector2D shift(_shifts.value(part), 0);
        std::vector<QVector2D> uv;
        for (const QVector2D& vertex : Seen(part)) uv.push_back((vertex - corner) / repeat + shift);
        part->GetMesh()->SetUv(std::move(uv));
    }
}

// The corners of a part in units of the canvas, seen from the middle of the preview.
std::vector<QVector2D> PaveModel::Seen(const Node* part) const {
    const QMatrix4x4 place = _place->LocalToWorld().inverted() * part->LocalToWorld();
    std::vector<QVector2D> corners;
    for (const QVector3D& vertex : part->GetMesh()->Vertices()) corners.push_back(place.map(vertex).toVector2D());
    return corners;
}

// The lower left corner of the whole model.
QVector2D PaveModel::Corner() const {
    // Starts at the middle of the preview, so neither coordinate of the result is above 0.
    QVector2D corner;
    for (const TextureData& block : _textureData) {
        for (const Node* part : block.parts) {
            for (const QVector2D& vertex : Seen(part))
                corner = {std::min(corner.x(), vertex.x()), std::min(corner.y(), vertex.y())};
        }
    }
    return corner;
}

// Moves the stone with the finger, but not when the finger only taps.
void PaveModel::TextureMove(QPointF way) {
    // Once the finger has left, the pull stays a move even if it comes back.
    _isMoving |= engine::Finger::HasLeft(way);
    if (!_held || !_isMoving) return;
    // `way` is the whole pull, so it is added to the offset from its start. On a stone 400 wide,
    // 100 to the right gives -0.25. The signs differ because the finger's y runs down and the
    // texture's up.
    _held->offset = _before + QVector2D(float(-way.x() / _held->size.width()), float(way.y() / _held->size.height()));
    for (Node* part : _held->parts) part->GetMaterial()->SetOffset(kPicture, _held->offset);
    Q_EMIT moved(int(_held - _textureData.data()), {_held->offset.x(), _held->offset.y()});
}

engine::Async<TexturePtr> PaveModel::Take(QSize pixels, double height) {
    ClearSelectedColor();
    // A count rather than a flag, because a second picture may be asked for before the first is
    // ready.
    ++_taking;
    engine::Async<TexturePtr> taken;
    const auto picture = _view->Take(pixels.expandedTo({1, 1}), height);
    picture.Then(this, [this](const QImage&) { --_taking; });
    picture.Then([taken](const QImage& image) {
        taken.Finish(image.isNull() ? nullptr : std::make_shared<engine::Texture>(image));
    });
    return taken;
}

QImage PaveModel::Mark(int block) const {
    constexpr int kSize = 104;
    QImage mark(kSize, kSize, QImage::Format_RGBA8888);
    mark.fill(Qt::transparent);
    QPainter painter(&mark);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.translate(kSize / 2.0, kSize / 2.0);
    // Flips y, which runs up in the model and down in the image. Each axis is scaled by itself, so
    // the preview fills the square.
    painter.scale(kSize / _view->width(), -kSize / _view->height());
    for (int i = 0; i < int(_textureData.size()); ++i) {
        const QColor colour = i == block ? QColor(0x22, 0x20, 0x1E) : QColor(0xDD, 0xD9, 0xD3);
        // The outline has the colour of the fill, which hides the joints between triangles.
        painter.setPen(QPen(colour, 1));
        painter.setBrush(colour);
        for (const Node* part : _textureData[i].parts) {
            const std::vector<QVector2D> vertices = Seen(part);
            const auto& corners = part->GetMesh()->Triangles();
            for (size_t k = 0; k + 2 < corners.size(); k += 3) {
                const auto at = [&](size_t corner) { return vertices[corners[corner]].toPointF(); };
                painter.drawPolygon(QPolygonF{at(k), at(k + 1), at(k + 2)});
            }
        }
    }
    return mark;
}

}  // namespace tools
