// The films of the help: the program itself, used by somebody who knows it. `sample/films/make` makes them again.
#include <QPainter>

#include "app/Design.h"
#include "engine/platform/FilmWriter.h"
#include "engine/ui/Toggle.h"

namespace {

constexpr QPointF kWall(560, 330), kCarried(620, 380);  // a stone hangs beside the finger

class Films : public Design {
 protected:
    static constexpr int kRate = 15, kFoot = 56;  // height of the line below the picture that says what happens
    static constexpr QSize kWindow{1280, 800}, kSize{960, 600};

    void Open(const char* name, const char* stone, const char* room = "1001") {
        Arrive();
        Unpack("TProduct", Util::ProductPath(), stone, SqlMgr::Instance().Find<data::TProduct>(stone)->download_zip);
        Unpack("TScene", Util::ScenePath(), room, SqlMgr::Instance().GetHouseSceneById(room)->package_android);
        EnterRoom(room);
        TestStage().resize(kWindow);
        Pass(9);  // the first toast has gone
        _name = QLatin1String(name);
        _film =
            std::make_unique<FilmWriter>(Folder(_name + ".mp4"), QSize(kSize.width(), kSize.height() + kFoot), kRate);
        _finger = {900, 620};
    }
    void Close() {
        Roll(2);
        EXPECT_TRUE(_film->Finish());
        _film.reset();
    }

    void Say(const char* text) { _text = QString::fromUtf8(text); }
    void Roll(double seconds) {
        for (int i = 0; i < int(seconds * kRate); ++i) {
            Pass(1.0 / kRate);
            _film->Add(Picture());
        }
    }
    void MoveTo(QPointF to, double seconds = 0.8) {
        const QPointF from = _finger;
        const int steps = int(seconds * kRate);
        for (int i = 1; i <= steps; ++i) {
            _finger = from + (to - from) * QEasingCurve(QEasingCurve::InOutQuad).valueForProgress(double(i) / steps);
            QTest::mouseMove(&TestStage(), _finger.toPoint(), 16);
            Roll(1.01 / kRate);
        }
    }
    void Touch(bool down) {
        _down = down;
        (down ? QTest::mousePress : QTest::mouseRelease)(&TestStage(), Qt::LeftButton, {}, _finger.toPoint(), -1);
        Roll(0.2);
    }
    void TapAt(QPointF at) {
        MoveTo(at);
        Touch(true);
        Touch(false);
    }
    void TapOn(const ui::BaseUI& page, const char* path) { TapAt(Middle(Child(View(page), QString::fromUtf8(path)))); }
    void DragStone(const char* id, QPointF to) {
        const QQuickItem* cell =
            CellOf(View(ui::Scene3dHomeViewUI()), SqlMgr::Instance().Find<data::TProduct>(QLatin1String(id))->name);
        ASSERT_TRUE(cell);
        MoveTo(Middle(cell));
        Touch(true);
        MoveTo(to, 1.8);
        Roll(0.3);
        Touch(false);
        Until([] { return SceneMgr::Instance().textures.IsQuiet(); });
    }
    // Lays the result of a tool on the wall, and ends the film.
    void LayOnWall(const ui::BaseUI& tool, const char* apply) {
        TapOn(tool, apply);
        ASSERT_TRUE(Until([&] { return !View(tool); }, 60));
        Roll(0.6);
        TapAt(kWall);
        Until([] { return SceneMgr::Instance().textures.IsQuiet(); });
        Roll(1);
        Close();
    }
    static QPointF Middle(const QQuickItem* item) {
        return item->mapToItem(TestStage().contentItem(), item->boundingRect().center());
    }

 private:
    static QString Folder(const QString& file) { return QStringLiteral(STONE_FILMS "/") + file; }
    QImage Picture() const {
        QImage picture(kSize.width(), kSize.height() + kFoot, QImage::Format_RGB32);
        picture.fill(QColor("#22201E"));
        QPainter painter(&picture);
        painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
        painter.drawImage(QRect({}, kSize), TestStage().Capture().scaled(kSize, {}, Qt::SmoothTransformation));
        painter.setPen(QPen(QColor(_down ? "#00B4B4" : "#66615B"), 3));
        painter.setBrush(QColor(255, 255, 255, _down ? 200 : 130));
        painter.drawEllipse(_finger * kSize.width() / kWindow.width(), _down ? 13 : 17, _down ? 13 : 17);
        QFont font(QStringLiteral("Noto Sans CJK SC"));
        font.setPixelSize(26);
        painter.setFont(font);
        painter.setPen(Qt::white);
        painter.drawText(QRect(0, kSize.height(), kSize.width(), kFoot), Qt::AlignCenter, _text);
        return picture;
    }

    std::unique_ptr<FilmWriter> _film;
    QString _name, _text;
    QPointF _finger;
    bool _down = false;
};

}  // namespace

TEST_F(Films, AStoneIsLaid) {
    Open("lay", "5243");
    Say("石材都在右边的石材库里");
    Roll(0.8);
    TapOn(ui::Scene3dHomeViewUI(), "Right/Rect/Btn_RightPopUp");
    Roll(0.8);
    Say("按住一块石材，拖到背景墙上再松手");
    DragStone("5243", kCarried);
    Roll(1);
    Say("点“四拼”，纹理就对称起来");
    TapOn(ui::Scene3dHomeViewUI(), "Bottom/Toggle_FourPiece");
    Until([] { return SceneMgr::Instance().textures.IsQuiet(); });
    Roll(1.5);
    Say("单指滑动，四处看看");
    MoveTo({700, 560}, 0.5);
    Touch(true);
    MoveTo({460, 560}, 1.5);
    Touch(false);
    Close();
}

TEST_F(Films, VeinsAreMatched) {
    Open("match", "5244");
    Say("点“对花”，让几块大板连成一幅画");
    Roll(0.8);
    TapOn(ui::Scene3dHomeViewUI(), "Left/Top_Layout/Tog_Piece");
    Roll(1);
    Say("把一块大板拖进来，左右就对称了");
    DragStone("5244", {460, 380});
    Roll(1);
    Say("点“四拼”，上下也对称起来");
    TapOn(ui::MultiPieceViewUI(), "Bg/PieceTypeGroup/Four");
    Roll(1);
    Say("点“平铺应用”，再点要铺的墙");
    LayOnWall(ui::MultiPieceViewUI(), "Bg/Buttons/Button_Apply");
}

TEST_F(Films, APatternIsLaid) {
    Open("scheme", "5243");
    Say("点“水刀”，看看有哪些方案");
    Roll(0.8);
    TapOn(ui::Scene3dHomeViewUI(), "Left/Top_Layout/Tog_Pave");
    Roll(1);
    Say("挑一个方案，下载好后点它的图片");
    TapOn(ui::PaveListViewUI(), "Main/Scroll View/Viewport/Content/1/Btn_download");
    Roll(2);
    TapOn(ui::PaveListViewUI(), "Main/Scroll View/Viewport/Content/1/Btn_Img");
    ASSERT_TRUE(Arrives(ui::PaveProcessViewUI()));
    Roll(1);
    Say("把石材拖到一格里，图案就换上它");
    DragStone("5243", Middle(Child(View(ui::PaveProcessViewUI()), u"Bg/Content/ProductScrollView")));
    Roll(1.5);
    Say("点“应用”，再点要铺的墙或地面");
    LayOnWall(ui::PaveProcessViewUI(), "Bg/Bottom/Button_Apply");
}

TEST_F(Films, ASlabIsCut) {
    Open("cut", "5243");
    Say("点“切割”，把大板切成小块");
    Roll(0.8);
    TapOn(ui::Scene3dHomeViewUI(), "Left/Top_Layout/Tog_Cut");
    Roll(1);
    Say("把一块大板拖进来");
    DragStone("5243", Middle(Child(View(ui::CuttingViewUI()), u"Bg/Area")));
    Roll(1);
    Say("选一种切法，尺寸和缝隙在下面改");
    TapOn(ui::CuttingViewUI(), "Bg/CutType/Toggle_CrissCross");
    Roll(1.5);
    Say("点“应用”，再点要铺的墙或地面");
    LayOnWall(ui::CuttingViewUI(), "Bg/BtnGroup/Btn_Apply");
}

TEST_F(Films, ABorderIsChosen) {
    Open("lines", "5243", "1002");
    Say("单指滑动，先看向地面");
    MoveTo({900, 560}, 0.5);
    Touch(true);
    MoveTo({480, 300}, 1);
    Touch(false);
    Say("点“波打线”，给地面配一圈线条");
    Roll(0.8);
    TapOn(ui::Scene3dHomeViewUI(), "Left/Top_Layout/Tog_LineTypes");
    Roll(1);
    Say("点哪一种，地面就换成哪一种");
    for (const char* line : {"1", "0"}) {
        TapAt(Middle(Child(View(ui::LineTypeViewUI()),
                           QStringLiteral("Main/Scroll View/Viewport/Content/%1/Btn_Img").arg(line))));
        Roll(1.5);
    }
    Say("点左上角的箭头，回到场景");
    TapOn(ui::LineTypeViewUI(), "Main/Btn_Return");
    Roll(0.5);
    Close();
}
