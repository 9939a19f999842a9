#include "models/ProcessModel.h"

#include "testing/Testing.h"
#include "util/AppConst.h"

using namespace models;
using engine::Texture;

namespace {

TEST(ProcessProduct, IsMadeOfAPatternOrABorderLine) {
    data::TPave pave;
    pave.id = "12";
    pave.type_id = 2;
    pave.width = "1600";
    pave.count = 3;
    pave.is_model = 1;
    pave._topping_time = "1700000000000";
    const ProcessProduct pattern(pave);
    EXPECT_EQ(pattern._paveType, PaveType::MOSAIC);
    EXPECT_EQ(std::tuple(pattern.width, pattern.height, pattern.count, pattern.type), std::tuple(1600, 0, 3, 1));
    EXPECT_EQ(pattern._topTime, 1700000000000);

    data::TWaveGuide line;
    line.total_lump = 4;
    const std::pair<int, int> down[] = {{0, 0}, {1, 0}, {2, 1}, {5, 1}, {6, 0}};  // without a package it is always here
    for (const auto& [type, isDown] : down) {
        line.type = type;
        EXPECT_EQ(ProcessProduct(line)._is_down, isDown) << type;
        EXPECT_EQ(ProcessProduct(line)._paveType, PaveType::WAVE_GUIDE);
    }
}

TEST(ProcessModel, KeepsAResultAsLargeAsItIsNeeded) {
    IProcessModel model;
    const int most = util::AppConst::MAX_TEX_PIXEL();
    const auto large = Texture::Make(2 * most, most), small = Texture::Make(most, most / 2);
    model.SetComposedTextrue(small);
    EXPECT_EQ(model.ComposedTextrue(), small);
    model.SetComposedTextrue(large);
    EXPECT_EQ(model.ComposedTextrue()->Image().size(), QSize(most, most / 2));
    model.TmpCustomizeProdutct.info = "{}";  // as for a cut product, whose picture keeps its size
    model.SetComposedTextrue(large);
    EXPECT_EQ(model.ComposedTextrue(), large);

    model.SetSize(600, 900);
    for (const auto& [count, colours] : {std::pair(0, 0), {3, 3}, {12, 10}}) {
        model.SeletctProcessProduct.count = count;
        EXPECT_EQ(model.GetMaterialColors().size(), colours);
    }
    model.WGTextures._zTextrue = small;
    model.Clear();
    EXPECT_FALSE(model.ComposedTextrue() || model.WGTextures._zTextrue);
    EXPECT_EQ(std::tuple(model.Width, model.Height, model.SeletctProcessProduct.count), std::tuple(600, 900, 12));
}

}  // namespace
