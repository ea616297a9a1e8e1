#include "render/tiles/TreeBoughs.h"
#include "content/assets/ImageTable.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(TreeBoughs, AreBakedForEveryStyleAndHangAboveTheGround) {
    constexpr int kStyles = 32;
    for (int style = 0; style < kStyles; ++style) {
        if (style == 15 || style == 21) {
            continue; // Palms have none.
        }
        const auto sheet = ImageTable::Find("Images/Tree_Branches_" + std::to_string(style));
        ASSERT_TRUE(sheet) << style;
        for (int height = 3; height < 40; ++height) {
            for (int x = 100; x < 110; ++x) {
                const TreeBoughs boughs(x, height, style, 2);
                for (int row = 0; row < boughs.Rows(); ++row) {
                    const Rectangle source = boughs.Row(row, true).source;
                    EXPECT_LE(source.X + source.Width, sheet->width) << style;
                    EXPECT_LE(source.Y + source.Height, sheet->height) << style;
                    EXPECT_LT(boughs.FootOf(row), (height - 1) * 16) << "height " << height;
                }
            }
        }
    }
}

} // namespace
} // namespace sod
