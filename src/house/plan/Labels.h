#pragma once
#include "house/plan/Flat.h"

namespace house {

// Draws lengths and areas on the plan, at the same size whatever the zoom. They are part of the scene, so that a
// picture of the plan shows them: one mesh, and one picture that has every character of such numbers.
class Labels {
 public:
    enum class Ground { Plan, Card };  // what the text is written on
    Labels(const QString& name, engine::Node* parent, Level level, Ground ground);

    void Clear() { _texts.clear(); }
    void Add(const QString& text, QVector2D middle, float degrees = 0);
    void Draw(float unit);  // `unit`: metres that a unit of the screen covers

    static constexpr int kHeight = 38;  // height of a length with its ground, in units of the screen
    static int Width(const QString& length);

 private:
    struct Text {
        QString text;
        QVector2D middle, along;
    };
    std::vector<Text> _texts;
    engine::Node* _node;
    Ground _ground;
};

// In whole millimetres.
QString LengthText(float metres);
QString AreaText(double squareMetres);

}  // namespace house
