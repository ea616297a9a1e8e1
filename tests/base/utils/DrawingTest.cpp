#include "content/assets/TextureAssets.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/Texture2D.h"
#include "render/effects/DrawLaser.h"
#include "render/effects/DrawLines.h"
#include "render/effects/DrawPanels.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class Drawing : public testing::Test {
protected:
    /// The boxes of the quads that `draw` queues, in order.
    List<Rectangle> QuadsOf(const std::function<void()>& draw) {
        batch.Begin(SpriteSortMode::Deferred, false, false);
        const SpriteBatchItem& start = batch.InsertNewBatchItem(sheet);
        draw();
        List<Rectangle> quads;
        for (const SpriteBatchItem* item = start.NextBatchItem; item != nullptr; item = item->NextBatchItem) {
            const Vector2 corner = item->vertexTL.Position;
            const Vector2 size = item->vertexBR.Position - corner;
            quads.Add({ToInt(Round(corner.X)), ToInt(Round(corner.Y)), ToInt(Round(size.X)), ToInt(Round(size.Y))});
        }
        SpriteBatch::AbandonAll();
        return quads;
    }

    SmallWorld world;
    GraphicsDevice device;
    SpriteBatch batch{device};
    Texture2D sheet{&device, 64, 128};
};

TEST_F(Drawing, NineSlicesTileTheirArea) {
    const List<Rectangle> quads =
        QuadsOf([&] { Utils::DrawSplicedPanel(batch, sheet, 100, 200, 50, 40, 4, 6, 8, 10, Color::White); });
    ASSERT_EQ(quads.Count(), 9);
    EXPECT_EQ(quads[0], Rectangle(100, 200, 4, 8));
    EXPECT_EQ(quads[4], Rectangle(104, 208, 40, 22));
    EXPECT_EQ(quads[8], Rectangle(144, 230, 6, 10));
}

TEST_F(Drawing, DottedLinesDoubleTheirFirstDot) {
    const ScopedValue tile(TextureAssets::BlackTile, Asset(std::make_shared<Texture2D>(&device, 16, 16)));
    const auto lineTo = [&](Vector2 end) {
        return QuadsOf([&] { Utils::DrawLine(batch, Vector2(10, 10), end, Color::Red); });
    };
    EXPECT_EQ(lineTo({18, 10}), (List<Rectangle>{{10, 10, 4, 4}, {10, 10, 4, 4}, {14, 10, 4, 4}}));
    EXPECT_EQ(lineTo({10, 10}).Count(), 1);
}

TEST_F(Drawing, LasersCutTheirLastPieceToLength) {
    const auto beam = [&](float length, float scale) {
        return QuadsOf([&] {
            Utils::DrawLaser(batch, sheet, {50, 50}, {50, 50 + length}, {1, scale}, DelegateMethods::RainbowLaserDraw);
        });
    };
    EXPECT_EQ(beam(71, 1), (List<Rectangle>{{37, 39, 26, 22}, {37, 61, 26, 28}, {37, 89, 26, 10}, {37, 98, 26, 22}}));
    EXPECT_TRUE(beam(0, 1).empty());
    EXPECT_LE(beam(71, 0).Count(), 3);
}

} // namespace
} // namespace sod
