#include "bake/kit/Packing.h"
#include "bake/kit/Chance.h"

namespace sod::bake {
namespace {

TEST(Packing, EveryPictureComesBackWholeWithItsBorderRepeated) {
    constexpr int kPageSize = 64;
    std::vector<Canvas> pictures;
    for (int i = 0; i < 60; ++i) {
        const auto pixel = [i](int x, int y) { return Hex(Scatter(x, y, static_cast<std::uint32_t>(i))); };
        pictures.push_back(Painted(1 + Pick(i, 0, 1, 40), 1 + Pick(i, 1, 1, 30), pixel));
    }
    pictures.emplace_back(3 * kPageSize, 5, kWhite);
    pictures.emplace_back(5, 3 * kPageSize, kInk);
    std::vector<const Canvas*> pointers;
    for (const Canvas& picture : pictures) {
        pointers.push_back(&picture);
    }

    const Packing packing = Pack(pointers, kPageSize);

    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Canvas& picture = pictures[i];
        const auto [page, corner] = packing.placements[i];
        const Canvas& sheet = packing.pages.at(static_cast<std::size_t>(page));
        EXPECT_TRUE(sheet.Cropped(corner.x, corner.y, picture.width(), picture.height()) == picture) << i;
        EXPECT_EQ(sheet.At(corner.x - 1, corner.y - 1), picture.At(0, 0)) << i;
        EXPECT_EQ(sheet.At(corner.x + picture.width(), corner.y), picture.At(picture.width() - 1, 0)) << i;
    }
}

} // namespace
} // namespace sod::bake
