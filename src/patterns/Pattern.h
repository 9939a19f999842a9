#pragma once
#include "patterns/Shapes.h"
#include "scene/core/HpBase.h"
#include "scene/core/UndoRedoMgr.h"

namespace patterns {

// The base of all kinds of floor patterns: their record, undo, saving, the laying of stone, and the light of the floor.
class Pattern : public scene::HpBase {
    Q_OBJECT
 public:
    Pattern(scene::Node* node, const records::HpInfo& info);

    scene::Node* GetNode() const { return static_cast<scene::Node*>(Carrier()); }
    // Whether the pattern is made of the products of a scheme. Such a pattern takes no dropped stones: the scheme's
    // editor changes it.
    bool IsMade() const;
    virtual std::vector<scene::ReviseMesh*> Pieces() const = 0;

    records::HpInfo HPInfo() const override;
    void ApplyProduct(scene::ReviseMesh& piece, const records::SceneProduct& product) override;
    void Put() override;
    void SetCenterStretch(records::SchemeType scheme) override;
    void SetProducts(const records::ModelProducts& products) override;
    void SetSize(float width, float height) override;
    void Turn(float degrees) override;
    void InputOutter(int width) override;
    void InputMiddle(int width) override { SetBand(&records::HpData::outSquareWidth2, width); }
    void InputInner(int width) override { SetBand(&records::HpData::outSquareWidth3, width); }

    void SetScheme(records::SchemeType scheme);  // stores the scheme of the board on its centre
    // With `adapt`, the centre shows one whole board, and the pattern is as large as this needs. Else its stone repeats
    // in true size.
    void AdaptHp(bool adapt);
    void ExchangeHp(records::HpType kind);  // replaces it by a pattern of this kind, with the same settings and stones
    void ToppingHp() override;
    void TakeLight() override;
    void SetEdit(const records::HpInfo& edited);  // takes over the stones and bands, but not the size

    // Gives the pattern a new size and place while a finger drags it, without a step of undo. False when there is no
    // room for the pieces; then nothing has changed.
    bool Drag(QVector3D position, float width, float height);
    virtual Grip OwnGrip() const { return GripOf(Data()); }

    Q_SIGNAL void formed();  // its size or place has changed
    Q_SIGNAL void lost();    // files that it is made of are missing or damaged: the code that placed it takes it back

    struct State;
    // All changes to the record and the place of a pattern while an Edit lives are one step of undo. Changes by sliders
    // in quick succession are one step, too.
    class Edit {
     public:
        explicit Edit(Pattern& pattern);
        ~Edit();
        Edit(const Edit&) = delete;
        // Brings the pattern to the top after it was moved or sized, but not above patterns that lay wholly on it. A
        // border does not cover the patterns that lie within it now either, because it was pulled out round them.
        void Rise();
        void TakeBack();

     private:
        QPointer<Pattern> _pattern;
        std::unique_ptr<const State> _before;
        std::vector<QPointer<Pattern>> _carried;
    };

 protected:
    // Gives the pieces the shapes that the record describes. False when there is no room for them; then nothing has
    // changed.
    virtual bool Form() = 0;
    static QString NameOf(const scene::ReviseMesh& piece) { return piece.GetNode()->Name(); }
    // The pieces as the design describes them, also those that cannot be made here.
    QMap<QString, records::MeshInfo> _saved;

 private:
    class RecordCmd;
    bool Change(const records::HpData& data);
    records::HpInfo Fitted(records::SchemeType scheme) const;
    void Fit(records::SchemeType scheme);
    bool HasOwnSize() const;
    void Lay(const QMap<QString, records::MeshInfo>& pieces);
    void SetBand(int records::HpData::*band, int width);
    std::vector<Pattern*> Pile() const;              // the others on the same plane, the lowest first
    std::vector<QPointer<Pattern>> Carried() const;  // the patterns that lie wholly on it
    void Rise(const std::vector<QPointer<Pattern>>& carried);
    QPointer<scene::Node> _surface;  // the surface below it
    QVector3D _ground, _up;          // a point of that surface, and the direction from there to the pattern
};

}  // namespace patterns
