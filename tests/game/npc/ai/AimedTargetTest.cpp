#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/NPCAimedTarget.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(Targeting, TankPetsDrawTheAim) {
    const SmallWorld world;
    Player& player = Main::player[0];
    EXPECT_EQ(NPCAimedTarget(player, false).Type, NPCTargetType::Player);
    player.tankPet = 4;
    Main::projectile[4].position = {70, 80};
    EXPECT_EQ(NPCAimedTarget(player, false).Position, Vector2(70, 80));
    EXPECT_EQ(NPCAimedTarget(player, true).Type, NPCTargetType::Player);
}

} // namespace
} // namespace sod
