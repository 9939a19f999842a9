#pragma once
#include "engine/core/Record.h"
#include "tools/ModelView.h"

namespace tools {

// A scheme as a small model whose blocks take stone, in the preview of its editor. A finger on it shifts the stone of
// the selected block.
//
//     _model = new PaveModel(preview, model, PaveModel::InOrder(model));
//     _model->TextureChange(2, picture, {1050, 525});
//     _model->TextureSelect(2);
class PaveModel : public QObject {
    Q_OBJECT
 public:
    using Blocks = std::vector<std::vector<engine::Node*>>;  // the parts of each
    static Blocks InOrder(engine::Node* model);              // one part each
    struct Offset {
        double x = 0, y = 0;
    };
    using Offsets = std::vector<Offset>;  // of the stone of each block, as a share of its size

    PaveModel(ModelView* view, engine::Node* model, Blocks blocks);
    ModelView* View() const { return _view; }

    void TextureSelect(int block);
    void Blink();  // the selected block
    // `size` is that of the stone, in units of the canvas.
    void TextureChange(int block, const engine::TexturePtr& picture, QSizeF size, Offset offset);
    // From now on that part shows its stones so much further right, as a share of their width.
    void Shift(const engine::Node* part, float by) { _shifts[part] = by; }
    // The model has another size or shape: its stones become so many times as large, and stay where they were moved.
    void Scale(double factor);
    void ClearSelectedColor();
    engine::Async<engine::TexturePtr> Take(QSize pixels, double height);  // null when there is none
    QImage Mark(int block) const;  // where in the model it lies, seen as the preview shows it

 Q_SIGNALS:
    void moved(int block, Offset offset);  // by a finger

 private:
    struct TextureData {
        std::vector<engine::Node*> parts;
        QVector2D offset;
        QSizeF size;  // of its stone, in units of the canvas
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
    int _layer = 0, _taking = 0;   // pictures under way show no selection
    TextureData* _held = nullptr;  // whose stone the finger moves, from where it lay before
    QVector2D _before;
    bool _isMoving = false;
    engine::Task _flick;
};

BOOST_DESCRIBE_STRUCT(PaveModel::Offset, (), (x, y))

}  // namespace tools
