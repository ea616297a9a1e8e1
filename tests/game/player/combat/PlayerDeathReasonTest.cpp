#include "game/player/combat/PlayerDeathReason.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(PlayerDeathReason, SendsOnlyWhatIsSet) {
    const SmallWorld world;
    Main::projectile[300].type = 14;
    Main::player[2].inventory[0].type = 0x0102;
    Main::player[2].inventory[0].prefix = 82;
    const std::pair<PlayerDeathReason, std::vector<uint8_t>> cases[] = {
        {{}, {0}},
        {PlayerDeathReason::LegacyDefault(), {0x08, 0xFF}},
        {PlayerDeathReason::ByNPC(5), {0x02, 5, 0}},
        {PlayerDeathReason::ByCustomReason("abc"), {0x80, 3, 'a', 'b', 'c'}},
        {PlayerDeathReason::ByProjectile(-1, 300), {0x14, 44, 1, 14, 0}},
        {PlayerDeathReason::ByProjectile(2, 300), {0x75, 2, 0, 44, 1, 14, 0, 2, 1, 82}},
    };
    for (const auto& [reason, bytes] : cases) {
        BinaryWriter writer;
        reason.WriteSelfTo(writer);
        EXPECT_EQ(writer.ToArray(), bytes);
        BinaryReader reader(bytes);
        EXPECT_EQ(PlayerDeathReason::FromReader(reader), reason);
    }
    Entity* cause = nullptr;
    EXPECT_TRUE(PlayerDeathReason::ByProjectile(2, 300).TryGetCausingEntity(cause));
    EXPECT_EQ(cause, &Main::projectile[300]);
    EXPECT_FALSE(PlayerDeathReason::ByNPC(30'000).TryGetCausingEntity(cause));
}

} // namespace
} // namespace sod
