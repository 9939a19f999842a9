/*
 * Times the composing of boards by TextureUtil and of block schemes by Stencil, with plain
 * QPainter work as the yardstick for both. The input is the picture from Slab, made before the
 * timing loop, so that the loops hold the drawing or composing alone. Results are in real time,
 * which also covers work done on other threads.
 */
#include <benchmark/benchmark.h>

#include <QPainter>

#include "scene/board/Stencil.h"
#include "scene/board/TextureUtil.h"

// Boards of 1,536 pixels in each scheme against one smooth drawing of the same picture over the same area.
using namespace board;
using namespace records;

namespace {

TexturePtr Slab() {
    QImage image(1536, 1536, QImage::Format_RGBX8888);
    for (int y = 0; y < image.height(); ++y) {
        // qRgb keeps the low eight bits of each value, so the pattern wraps around: x = 1000, y =
        // 600 gives 432, 2343 and 1600, stored as 176, 39 and 64.
        for (int x = 0; x < image.width(); ++x) image.setPixel(x, y, qRgb(x ^ y, x * y >> 8, x + y));
    }
    return std::make_shared<Texture>(image);
}

void Painter(benchmark::State& state) {
    const TexturePtr slab = Slab();
    for (auto _ : state) {
        QImage image(1536, 1536, QImage::Format_RGBX8888);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        // The source leaves out a border of one pixel, so 1534 pixels are stretched to 1536 and
        // the smooth filter has real work instead of a plain copy.
        painter.drawImage(QRectF(0, 0, 1536, 1536), slab->Image(), QRectF(1, 1, 1534, 1534));
        painter.end();
        benchmark::DoNotOptimize(image.constBits());
    }
}
BENCHMARK(Painter)->UseRealTime()->Unit(benchmark::kMillisecond);

// `look` and `effect` count only with `cut`; the uncut captures pass 0 for both.
void Scheme(benchmark::State& state, SchemeType scheme, bool cut, int look, int effect) {
    const TexturePtr slab = Slab();
    ApplyBoard board;
    board.id = "1";
    board.width = 2400;
    board.height = 1600;
    board.origin = BoardOrigin::COMMON;
    if (cut) {
        CutInfo info{GapType(look), GapEffectType(effect), 10, true, 2400, 1600, 384, 256, 1536, 1536};
        board._boardType = BoardType::Cut;
        // The cut reaches Compose as JSON inside the board, marked by the board type; Compose has
        // no parameter of its own for it.
        board._info = engine::WriteJson(info);
    }
    for (auto _ : state) benchmark::DoNotOptimize(TextureUtil::Compose(board, scheme, slab));
}
BENCHMARK_CAPTURE(Scheme, TilingCut, SchemeType::Tiling, true, 3, 2)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Scheme, Disorder, SchemeType::Disorder, false, 0, 0)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Scheme, DisorderCut, SchemeType::Disorder, true, 2, 3)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Scheme, FourPiece, SchemeType::FourPiece, false, 0, 0)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Scheme, FourPieceCut, SchemeType::FourPiece, true, 3, 2)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Scheme, CrossStitch, SchemeType::CrossStitch, false, 0, 0)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

// This scheme makes a picture of 1,536 pixels from a smaller one, because four slabs lie in it.
void CrissCross(benchmark::State& state) {
    // Shrunk once, outside the loop: two slabs of 768 pixels side by side make up the 1,536.
    const TexturePtr slab = TextureUtil::ScaleTexture(Slab(), 768, 768);
    for (auto _ : state) benchmark::DoNotOptimize(TextureUtil::CrissCrossTex(slab));
}
BENCHMARK(CrissCross)->UseRealTime()->Unit(benchmark::kMillisecond);

void Paved(benchmark::State& state) {
    const TexturePtr slab = Slab();
    ApplyBoard board;
    board.width = 2400;
    board.height = 1600;
    // The paving style comes from the Arg values at the registration below.
    board.paving_style = int(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(TextureUtil::Compose(board, SchemeType::StretchAll_All, slab));
}
BENCHMARK(Paved)->Arg(1)->Arg(2)->Arg(3)->Arg(6)->UseRealTime()->Unit(benchmark::kMillisecond);

// A scheme of ten blocks, 2,048 pixels wide, with stones at 0.8 of their size: painted, and composed by its template.
constexpr int kScheme = 2048, kBlocks = 10, kBand = 32;

void PaintedScheme(benchmark::State& state) {
    const TexturePtr slab = Slab();
    // At 0.8 a slab covers 1228.8 pixels, so the brush repeats within the width of 2,048.
    QBrush stone(slab->Image());
    stone.setTransform(QTransform::fromScale(0.8, 0.8));
    for (auto _ : state) {
        QImage image(kScheme, kScheme, QImage::Format_RGBX8888);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        // 64 bands fill the picture. The texture is anchored to the painter's origin and not to
        // the rectangle, so the pattern runs on from band to band.
        for (int y = 0; y < kScheme; y += kBand) painter.fillRect(0, y, kScheme, kBand, stone);
        painter.end();
        benchmark::DoNotOptimize(image.constBits());
    }
}
BENCHMARK(PaintedScheme)->UseRealTime()->Unit(benchmark::kMillisecond);

void ComposedScheme(benchmark::State& state) {
    const TexturePtr slab = Slab();
    QImage regions(kScheme, kScheme, QImage::Format_RGBX8888);
    QPainter painter(&regions);
    // The blue of a band holds its block as block * 255 / 10. The band at y = 416 is number 13,
    // thus block 3 with blue 76. The bands cover the same area as in PaintedScheme.
    for (int y = 0; y < kScheme; y += kBand)
        painter.fillRect(0, y, kScheme, kBand, QColor(0, 0, y / kBand % kBlocks * 255 / 10));
    painter.end();
    // Built once from the finished template, so the loop does not time the reading of the regions.
    const Stencil stencil(regions);
    for (auto _ : state) {
        QImage image(kScheme, kScheme, QImage::Format_RGBX8888);
        // Each pass takes the picture by move and hands it back, so the ten blocks gather in one
        // picture. The stone size of 1228.8 matches the brush of PaintedScheme.
        for (int block = 0; block < kBlocks; ++block)
            image = stencil.ComposeTexture(std::move(image), slab->Image(), block, {0.8 * 1536, 0.8 * 1536});
        benchmark::DoNotOptimize(image.constBits());
    }
}
BENCHMARK(ComposedScheme)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
