#pragma once
#include "engine/core/Record.h"
#include "tools/ModelView.h"

namespace tools {

// A scheme as a small model in the preview of its editor. Its blocks take stones. The user can move the stone of the
// selected block by finger.
//
//     _model = new PaveModel(preview, model, PaveModel::InOrder(model));
//     _model->TextureChange(2, picture, {1050, 525});
//     _model->TextureSelect(2);
class PaveModel : public QObject {
    Q_OBJECT
 public:
    using Blocks = std::vector<std::vector<engine::Node*>>;  // the parts of each block
    static Blocks InOrder(engine::Node* model);              // blocks that have one part each
    struct Offset {
        double x = 0, y = 0;
    };
    using Offsets = std::vector<Offset>;  // for each block, how far its stone is moved, as a share of the stone's size

    PaveModel(ModelView* view, engine::Node* model, Blocks blocks);
    ModelView* View() const { return _view; }

    void TextureSelect(int block);
    void Blink();  // makes the selected block blink
    // `size`: the size of the stone, in units of the canvas.
    void TextureChange(int block, const engine::TexturePtr& picture, QSizeF size, Offset offset);
    // Moves the stones on this part to the right from now on. `by`: a share of their width.
    void Shift(const engine::Node* part, float by) { _shifts[part] = by; }
    // Call this when the model has got another size or shape. Makes its stones `factor` times as large, and keeps how
    // far they were moved.
    void Scale(double factor);
    void ClearSelectedColor();
    engine::Async<engine::TexturePtr> Take(QSize pixels, double height);  // null when the picture cannot be taken
    QImage Mark(int block) const;  // the block's place in the model, as the preview shows it

 Q_SIGNALS:
    void moved(int block, Offset offset);  // a finger has moved the stone

 private:
    struct TextureData {
        std::vector<engine::Node*> parts;
        QVector2D offset;
        QSizeF size;  // size of its stone, in units of the canvas
    };
    void TextureMove(QPointF way);
    void Spread(const TextureData& block);
    std::vector<QVector2D> Seen(const engine::Node* part) const;
    QVector2D Corner() const;
    void Tint(int block, QColor colour);
    engine::Task Flick();

    ModelView* _view;
    engine::Node* _place;
    std::vector<TextureData> _textureData;
    QHash<const engine::Node*, float> _shifts;
    int _layer = 0, _taking = 0;   // _taking: pictures being taken, which do not show the selection
    TextureData* _held = nullptr;  // the block whose stone a finger moves; _before: its offset before that
    QVector2D _before;
    bool _isMoving = false;
    engine::Task _flick;
};

BOOST_DESCRIBE_STRUCT(PaveModel::Offset, (), (x, y))

}  // namespace tools
