#include <gtest/gtest.h>

#include "content/ids/DustID.h"
#include "game/entities/DustPool.h"
#include "game/entities/GorePool.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/particles/ParticleRenderer.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "render/particles/DrawParticles.h"
#include "support/BootedGame.h"

namespace sod {

TEST(ParticleEffectsTest, EveryEffectAndEveryKindOfDustIsDrawnAndEnds) {
    BootedGame game;
    Main::maxTilesX = Main::maxTilesY = 200;
    Main::tile.Allocate(200, 200);
    Main::screenPosition() = {800, 800};
    Main::gameMenu() = false;
    const Vector2 place(1200, 1000);
    for (int type = 0; type < 256; type++) {
        ParticleOrchestrator::SpawnParticlesDirect(static_cast<ParticleOrchestraType>(type), {place, {1, 0}, 1});
    }
    // The last one does not exist.
    for (int type = 0; type <= DustID::Count; type++) {
        Dust::NewDust(place, 4, 4, type);
    }
    ParticleRenderer& particles = Main::ParticleSystem_World_OverPlayers;
    ASSERT_GT(particles.Particles.size(), 100u);
    ASSERT_GT(Dust::activeDustCount, DustID::Count);

    Main::DrawDust();
    Main::spriteBatch->Begin();
    Main::DrawGore();
    particles.Draw(*Main::spriteBatch);
    Main::ParticleSystem_World_BehindPlayers.Draw(*Main::spriteBatch);
    Main::spriteBatch->End();

    for (int tick = 0; tick < 3000; tick++) {
        particles.Update();
        Dust::UpdateDust();
        std::ranges::for_each(Main::gore, &Gore::Update);
    }
    EXPECT_TRUE(particles.Particles.empty());
    EXPECT_EQ(Dust::activeDustCount, 0);
    EXPECT_TRUE(std::ranges::none_of(Main::gore, &Gore::active));
}

} // namespace sod
