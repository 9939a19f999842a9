#pragma once
#include "patterns/Shapes.h"
#include "scene/core/HpBase.h"
#include "scene/core/UndoRedoMgr.h"

namespace patterns {

// What all kinds of floor patterns share: their record, undo, saving, dressing, and the light of the floor.
class Pattern : public scene::HpBase {
    Q_OBJECT
 public:
    Pattern(scene::Node* node, const records::HpInfo& info);

    scene::Node* GetNode() const { return static_cast<scene::Node*>(Carrier()); }
    // Made of the products of a scheme, which its editor changes; it takes no dropped stones.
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

    void SetScheme(records::SchemeType scheme);  // of the board on its centre
    // The centre shows one whole board, and the pattern is as large as that takes; or its stone repeats in true size.
    void AdaptHp(bool adapt);
    void ExchangeHp(records::HpType kind);  // a pattern of that kind takes its place, with the same settings and stones
    void ToppingHp() override;
    void TakeLight() override;
    void SetEdit(const records::HpInfo& edited);  // the stones and bands of that one, in its own size

    // A new size at a new place, as a finger drags it: nothing is recorded. False when there is no room for the pieces;
    // then nothing has changed.
    bool Drag(QVector3D position, float width, float height);
    virtual Grip OwnGrip() const { return GripOf(Data()); }

    Q_SIGNAL void formed();  // its size or place is another
    Q_SIGNAL void lost();    // files that it is made of are missing or damaged: whoever placed it takes it back

    struct State;
    // All that happens to the record and the place of a pattern in the room while it lives is one step of undo. What
    // sliders do in quick succession is one, too.
    class Edit {
     public:
        explicit Edit(Pattern& pattern);
        ~Edit();
        Edit(const Edit&) = delete;
        // What was moved or sized lies on top, but does not bury what lay wholly on it. A border does not bury what
        // lies within it now either: it was pulled out round that.
        void Rise();
        void TakeBack();

     private:
        QPointer<Pattern> _pattern;
        std::unique_ptr<const State> _before;
        std::vector<QPointer<Pattern>> _carried;
    };

 protected:
    // Gives the pieces the shapes that the record wants; false, and all is as it was, when they have no room.
    virtual bool Form() = 0;
    static QString NameOf(const scene::ReviseMesh& piece) { return piece.GetNode()->Name(); }
    // What the design said, also of pieces that cannot be made here.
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
    std::vector<QPointer<Pattern>> Carried() const;  // what lies wholly on it
    void Rise(const std::vector<QPointer<Pattern>>& carried);
    QPointer<scene::Node> _surface;  // the surface below it
    QVector3D _ground, _up;          // a point of that surface, and the way from there to the pattern
};

}  // namespace patterns
