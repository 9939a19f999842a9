#include <QBuffer>
#include <QFile>
#include <QPainter>
#include <QtEndian>

#include "engine/core/Object.h"
#include "engine/core/Worker.h"
#include "engine/platform/Device.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

QByteArray Encode(QColor color, const char* format = "JPG", int width = 512, int height = 512) {
    QImage image(width, height, QImage::Format_RGB32);
    image.fill(color);
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, format, 95);
    return bytes;
}

QString Write(const char* name, const QByteArray& bytes) {
    QFile file(Device::PersistentPath() + u'/' + QLatin1String(name));
    EXPECT_TRUE(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
    return file.fileName();
}

class Pictures : public testing::Test {
 protected:
    engine::Picture* Make(double x = 400) {
        return Templates::Create<engine::Picture>(
            QStringLiteral("UI/Widgets/Picture"), TestStage().Canvas(),
            {{"x", x}, {"y", 400}, {"width", 320}, {"height", 320}, {"radius", 64}});
    }
    void TearDown() override {
        for (QQuickItem* item : TestStage().Canvas()->childItems()) Destroy(item);
        Pass(0.1);
    }
    // The colour on the screen at a place of the picture; `x` and `y` go from 0 to 1.
    static QColor At(const QQuickItem* picture, double x, double y) {
        return TestStage().Capture().pixelColor(
            picture->mapToScene({x * picture->width(), y * picture->height()}).toPoint());
    }
    static bool Near(QColor a, QColor b) {
        return std::abs(a.red() - b.red()) + std::abs(a.green() - b.green()) + std::abs(a.blue() - b.blue()) < 12;
    }
    const QColor _paper = TestStage().color();
};

}  // namespace

TEST_F(Pictures, FadeInOverTheirPlaceholderAndComeBackAtOnce) {
    const QString file = Write("green.jpg", Encode(Qt::darkGreen));
    auto picture = Make();
    picture->SetFile(file);
    EXPECT_EQ(picture->GetStatus(), engine::Picture::Loading);
    ASSERT_TRUE(Until([&] { return picture->GetStatus() == engine::Picture::Ready; }));
    EXPECT_LT(picture->Shown(), 0.5);
    Pass(0.1);
    EXPECT_GT(picture->Shown(), 0.2);
    EXPECT_LT(picture->Shown(), 0.9);
    Pass(0.2);
    EXPECT_EQ(picture->Shown(), 1);
    EXPECT_EQ(picture->ImageSize(), QSize(512, 512));
    EXPECT_TRUE(Near(At(picture, 0.5, 0.5), Qt::darkGreen));
    EXPECT_TRUE(Near(At(picture, 0.02, 0.02), _paper)) << "round corners";
    picture->setProperty("squareFoot", true);
    EXPECT_TRUE(Near(At(picture, 0.02, 0.02), _paper));
    EXPECT_TRUE(Near(At(picture, 0.02, 0.98), Qt::darkGreen));

    // A cell that is used again: the cached picture within two frames, a new one after its placeholder.
    auto cell = Make(1000);
    cell->SetFile(file);
    Pass(2.0 / 60);
    EXPECT_TRUE(Near(At(cell, 0.5, 0.5), Qt::darkGreen));
    cell->SetFile(Write("red.jpg", Encode(Qt::red)));
    EXPECT_EQ(cell->Shown(), 0);
    EXPECT_TRUE(Near(At(cell, 0.2, 0.5), cell->property("color").value<QColor>())) << "never the former picture";
}

TEST_F(Pictures, LastRequestWins) {
    auto picture = Make();
    std::vector<bool> told;
    picture->SetOnLoaded([&](bool ok) { told.push_back(ok); });
    picture->SetFile(Write("red.jpg", Encode(Qt::red)));
    AwaitWorkers();  // decoded, but not told yet
    picture->SetBytes(Encode(Qt::blue));
    ASSERT_TRUE(Until([&] { return picture->Shown() == 1; }));
    Pass(0.5);
    EXPECT_TRUE(Near(At(picture, 0.5, 0.5), Qt::blue));
    EXPECT_EQ(told, std::vector<bool>{true});

    // A file written anew is another picture.
    const QString file = Write("me.jpg", Encode(Qt::red));
    picture->SetFile(file);
    ASSERT_TRUE(Until([&] { return picture->Shown() == 1; }));
    Write("me.jpg", Encode(Qt::green, "PNG", 300, 300));
    picture->SetFile(file);
    ASSERT_TRUE(Until([&] { return picture->Shown() == 1; }));
    EXPECT_TRUE(Near(At(picture, 0.5, 0.5), Qt::green));
}

TEST_F(Pictures, PhotosAsPhonesMakeThem) {
    // A film hangs on the photo, with marks of all kinds in it by chance; the small picture within the head has some,
    // too.
    const QByteArray photo = Encode(Qt::red), film = "ftypmp42 \xFF\xD9 moov \xFF\xDA mdat";
    const QByteArray head = QByteArray("\xFF\xE1") + char(0) + char(10) + "\xFF\xD8\xFF\xDA..\xFF\xD9";
    QByteArray cut = photo.left(photo.size() / 2);
    EXPECT_FALSE(DecodeImage(photo + film).isNull());
    EXPECT_FALSE(DecodeImage(QByteArray(photo).insert(2, head)).isNull());
    EXPECT_TRUE(DecodeImage(cut.insert(2, head)).isNull());
    // 48 megapixels.
    EXPECT_EQ(DecodeImage(Encode(Qt::red, "JPG", 8000, 6000), {800, 800}).size(), QSize(800, 600));
    EXPECT_EQ(DecodeImage(Encode(Qt::red, "JPG", 8000, 6000)).size(), QSize(8000, 6000));
    const QSize huge = DecodeImage(Encode(Qt::red, "JPG", 12000, 9000)).size();
    EXPECT_GT(huge.width(), 9000);
    EXPECT_NEAR(huge.width(), huge.height() * 4.0 / 3, 2);
}

// An icon that announces 16 x 16 may hold a picture that takes gigabytes.
TEST_F(Pictures, NoneIsLargerThanItAnnounces) {
    const QByteArray inner = Encode(Qt::red, "PNG", 400, 400);
    QByteArray icon = QByteArray::fromHex("000001000100101000000100200000000000") + QByteArray::fromHex("16000000");
    qToLittleEndian(quint32(inner.size()), icon.data() + 14);
    EXPECT_TRUE(DecodeImage(icon + inner).isNull());
}

TEST_F(Pictures, OfAllFormatsThatServersHave) {
    // An animation: red, then blue.
    const QByteArray film = QByteArray::fromHex(
        "47494638396104000300f00000ff000000000021f904000000000021ff0b4e45545343415045322e3003010000002c0000000004000300"
        "000203848f560021f90400000000002c0000000004000300800000ff0000000203848f56003b");
    EXPECT_EQ(DecodeImage(film).size(), QSize(4, 3));
    EXPECT_EQ(DecodeImage(film).pixelColor(3, 2), QColor(Qt::red));
    EXPECT_TRUE(DecodeImage(film.left(film.size() / 2)).isNull());
    const QByteArray bitmap = Encode(Qt::red, "BMP", 40, 30);
    EXPECT_EQ(DecodeImage(bitmap).size(), QSize(40, 30));
    EXPECT_TRUE(DecodeImage(bitmap.left(bitmap.size() / 2)).isNull());
    EXPECT_EQ(DecodeImage(Encode(Qt::red, "WEBP", 40, 30)).size(), QSize(40, 30));

    // Some files go on behind their end, and some headers tell more bytes than there ever were.
    QByteArray boastful = bitmap;
    qToLittleEndian(quint32(bitmap.size() + 1000), boastful.data() + 2);
    const std::pair<const char*, QByteArray> whole[] = {{"jpg", Encode(Qt::red, "JPG", 40, 30)},
                                                        {"png", Encode(Qt::red, "PNG", 40, 30)},
                                                        {"webp", Encode(Qt::red, "WEBP", 40, 30)},
                                                        {"gif", film},
                                                        {"bmp", bitmap},
                                                        {"bmp, boastful", boastful}};
    for (const auto& [name, bytes] : whole) {
        EXPECT_EQ(DecodeImage(bytes + '\n').size(), DecodeImage(bytes).size()) << name;
        EXPECT_FALSE(DecodeImage(bytes).isNull()) << name;
        for (qsizetype size = 1; size < bytes.size() - 4; size += 1 + bytes.size() / 200)
            EXPECT_TRUE(DecodeImage(bytes.left(size)).isNull()) << name << ", cut behind " << size;
    }
}

TEST_F(Pictures, BrokenOnesKeepThePlaceholderAndLogOneLine) {
    const QByteArray sound = Encode(Qt::red), png = Encode(Qt::red, "PNG");
    QByteArray huge = sound;
    const qsizetype frame = huge.indexOf("\xFF\xC0");  // height and width follow behind five bytes
    for (int i = 0; i < 2; ++i) huge.replace(frame + 5 + 2 * i, 2, QByteArray("\x75\x30"));
    QByteArray noise;
    for (int i = 0; i < 5000; ++i) noise += char(i * i * 31 >> 3);
    const std::pair<const char*, QByteArray> files[] = {{"huge.jpg", huge},
                                                        {"cut.jpg", sound.left(sound.size() / 2)},
                                                        {"cut.png", png.left(png.size() / 2)},
                                                        {"noise.jpg", noise},
                                                        {"empty.jpg", {}}};
    for (const auto& [name, bytes] : files) {
        const QString file = Write(name, bytes);
        for (int again = 0; again < 2; ++again) {
            auto picture = Make();
            picture->SetFile(file);
            ASSERT_TRUE(Until([&] { return picture->GetStatus() == engine::Picture::Failed; })) << name;
            Pass(0.3);
            EXPECT_TRUE(Near(At(picture, 0.2, 0.5), picture->property("color").value<QColor>())) << name;
            Destroy(picture);
        }
        const QStringList log = TakeLog();
        EXPECT_EQ(log.size(), 1) << name << ": " << log.join(u'\n').toStdString();
    }
}

TEST_F(Pictures, AreSharpInAFrameThatGrows) {
    QImage stripes(1024, 1024, QImage::Format_RGB32);
    for (int y = 0; y < 1024; ++y) {
        for (int x = 0; x < 1024; ++x) stripes.setPixelColor(x, y, x / 4 % 2 ? Qt::white : Qt::black);
    }
    const QString file = Device::PersistentPath() + QStringLiteral("/stripes.png");
    stripes.save(file);
    auto picture = Make(20);
    picture->setSize({160, 160});
    picture->SetFile(file);
    ASSERT_TRUE(Until([&] { return picture->Shown() == 1; }));
    picture->setSize({1400, 1400});
    const auto contrast = [&] {
        const QImage shot = TestStage().Capture();
        int low = 255, high = 0;
        for (int x = 300; x < 340; ++x) {
            low = std::min(low, shot.pixelColor(x, 400).red());
            high = std::max(high, shot.pixelColor(x, 400).red());
        }
        return high - low;
    };
    EXPECT_TRUE(Until([&] { return contrast() > 200; }));
}
