#include "framework/graphics/GeometryBuffer.h"
#include "framework/runner/XNAEmberRunner.h"
#include "support/DrawingStage.h"
#include "support/RunningGame.h"

namespace sod {
namespace {

TEST(CachedLayersTest, AKeptLayerFollowsTheViewUntilItHasMovedTooFar) {
    RunningGame game;
    game.Runner().IncrementalBatching = true;
    DrawingStage stage;
    const auto texture = DrawingStage::Solid(4, 4);
    constexpr float kWallX = 500;
    const auto rebuiltWithViewAt = [&](float viewX) {
        Main::screenPosition().X = viewX;
        bool rebuilt = false;
        stage.Sprites([&](SpriteBatch& batch) {
            rebuilt = GeometryBufferInstance::BeginBuffer(BatchBuffer::Walls, -1);
            if (rebuilt) {
                batch.Draw(texture, Vector2(kWallX - viewX, 0) + game.Runner().IncrementalBatchingOffset, Color::White);
            }
            GeometryBufferInstance::EndBuffer();
            batch.Draw(texture, Vector2::Zero, Color::White);
        });
        const std::vector<DrawnQuad> quads = DrawingStage::Quads();
        EXPECT_EQ(quads.at(0).TopLeft(), Vector2(kWallX - viewX, 0));
        EXPECT_NE(quads.at(0).material, quads.at(1).material);
        return rebuilt;
    };
    EXPECT_TRUE(rebuiltWithViewAt(0));
    EXPECT_FALSE(rebuiltWithViewAt(100));
    EXPECT_TRUE(rebuiltWithViewAt(101));
    GeometryBufferInstance::InvalidateBuffers();
    EXPECT_TRUE(rebuiltWithViewAt(101));

    Main::mapFullscreen() = true;
    stage.Frame([] {});
    EXPECT_TRUE(DrawingStage::Quads().empty());
}

} // namespace
} // namespace sod
