/*
 * Sends one projectile of each type through creation, up to 60 updates, some drawings and its
 * death, and requires that nothing throws. One booted game and one world serve the whole loop, so
 * the owner is put back in order before each type and the pool is emptied after it. The trace
 * names the type in a failure message.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/AllProjectiles.h"
#include "content/ids/TileID.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/Drawing.h"
#include "game/state/TypeProperties.h"
#include "render/projectile/DrawProjectiles.h"
#include "render/scene/DrawSteps.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(EveryProjectileType, FliesIsDrawnAndDiesWithoutFailing) {
    const BootedGame game;
    const SmallWorld world;
    // A stone floor over the whole width gives falling types something to hit.
    SmallWorld::Fill(0, 210, Main::maxTilesX, 5, TileID::Stone);
    Player& owner = Main::LocalPlayer();
    owner.active = true;

    for (int type = 1; type < ProjectileID::Count; type++) {
        SCOPED_TRACE(type);
        // An earlier type may have hurt, hooked or moved the owner, so these values are set anew
        // for each type. The large life total keeps the owner alive through hits.
        owner.dead = false;
        owner.statLife = 100000;
        owner.itemAnimation = owner.itemAnimationMax = 30;
        owner.grapCount = 0;
        owner.SetCenter({3200, 3200});
        const int slot = Projectile::NewProjectile({}, owner.Center() + Vector2(60, 0), {6, -2}, type, 10, 1);
        Projectile& shot = Main::projectile[slot];
        const bool unused =
            IsAnyOf(type, {ProjectileID::PhasicWarpEjector, ProjectileID::PhasicWarpDisc,
                           ProjectileID::StormTigerAttack, ProjectileID::FairyQueenHymn, ProjectileID::StardustPunch});
        // The types listed above must be inactive straight after their creation, and the others
        // active. For those inactive ones the loop below does not run at all.
        EXPECT_NE(shot.active, unused);
        for (int tick = 0; tick < 60 && shot.active; tick++) {
            // Drawn first, because some do not outlive their first update.
            if (tick == 0 || tick % 20 == 1) {
                BeginWorldBatch();
                ASSERT_NO_THROW(Main::DrawProjDirect(shot));
                Main::spriteBatch->End();
            }
            ASSERT_NO_THROW(shot.Update(slot));
        }

        ASSERT_NO_THROW(shot.Kill());
        // A type may have launched others, which would otherwise fill slots and act on the types
        // that follow.
        for (Projectile& other : Main::projectile) {
            other.active = false;
        }
    }
}

} // namespace
} // namespace sod
