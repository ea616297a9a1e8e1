#include "render/effects/StormOverlay.h"

#include <gtest/gtest.h>

#include "content/assets/AssetRepository.h"
#include "content/assets/TextureAssets.h"
#include "framework/content/ContentManager.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "support/DrawingStage.h"
#include "support/SmallWorld.h"

namespace sod {

TEST(StormOverlayTest, WhatTheWeatherDrivesStaysAboveTheGround) {
    SmallWorld world;
    DrawingStage stage(640, 480);
    ContentManager content;
    const ScopedValue manager(ContentManager::Instance, &content);
    const ScopedValue assets(Main::Assets, std::make_shared<AssetRepository>(nullptr));
    const ScopedValue pixel(TextureAssets::MagicPixel, Asset(DrawingStage::Solid(1, 1)));
    const ScopedValue clouds(Main::cloudAlpha, 1.0f);
    const ScopedValue wind(Main::windSpeedCurrent, 0.5f);
    const float ground = ToFloat(Main::worldSurface) * kTileSize;

    for (const auto load : {StormOverlay::Load::Rain, StormOverlay::Load::Snow, StormOverlay::Load::Sand}) {
        StormOverlay storm(load, std::make_unique<ScreenShaderData>("Default"));
        storm.Drive = 1;
        storm.Opacity = 1;
        Main::screenPosition() = {1000, ground - 300};
        EXPECT_TRUE(storm.IsVisible());
        stage.Sprites([&](SpriteBatch& batch) { storm.DrawSprites(batch); });
        const std::vector<DrawnQuad> quads = DrawingStage::Quads();
        EXPECT_GT(quads.size(), 50u);
        for (const DrawnQuad& quad : quads) {
            EXPECT_LT(quad.BottomRight().Y, 320);
        }

        Main::screenPosition() = {1000, ground + 300};
        EXPECT_FALSE(storm.IsVisible());
    }
}

} // namespace sod
