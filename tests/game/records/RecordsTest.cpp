#include "framework/graphics/Texture2D.h"
#include "game/npc/NPC.h"
#include "game/player/Player.h"
#include "game/player/PlayerPool.h"
#include "game/projectile/Projectile.h"
#include "game/projectile/ProjectilePool.h"
#include "game/records/DrawAnimation.h"
#include "game/records/DroneCameraTracker.h"
#include "game/records/NPCAimedTarget.h"
#include "game/records/NPCDebuffImmunityData.h"
#include "game/records/PlayerDeathReason.h"
#include "game/records/SpriteFrame.h"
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

TEST(Targeting, TankPetsDrawTheAim) {
    const SmallWorld world;
    Player& player = Main::player[0];
    EXPECT_EQ(NPCAimedTarget(player, false).Type, NPCTargetType::Player);
    player.tankPet = 4;
    Main::projectile[4].position = {70, 80};
    EXPECT_EQ(NPCAimedTarget(player, false).Position, Vector2(70, 80));
    EXPECT_EQ(NPCAimedTarget(player, true).Type, NPCTargetType::Player);
}

TEST(NPCDebuffImmunityData, AFlagOverwritesEarlierImmunities) {
    NPC npc;
    npc.buffImmune[BuffID::Poisoned] = true;
    NPCDebuffImmunityData{.SpecificallyImmuneTo = {BuffID::OnFire}}.ApplyToNPC(npc);
    EXPECT_TRUE(npc.buffImmune[BuffID::Poisoned] && npc.buffImmune[BuffID::OnFire]);
    NPCDebuffImmunityData{.ImmuneToWhips = true}.ApplyToNPC(npc);
    EXPECT_FALSE(npc.buffImmune[BuffID::Poisoned]);
    EXPECT_TRUE(npc.buffImmune.Contains(true));
}

TEST(DroneCameraTracker, LetsGoWhenTheSlotIsReused) {
    const SmallWorld world;
    Projectile& drone = Main::projectile[7];
    drone.whoAmI = 7;
    drone.active = true;
    drone.owner = 0;
    Main::player[0].remoteVisionForDrone = true;
    DroneCameraTracker tracker;
    tracker.Track(drone);
    Vector2 camera;
    EXPECT_TRUE(tracker.TryTracking(camera));
    drone.type++;
    EXPECT_FALSE(tracker.TryTracking(camera));
}

TEST(SpriteAnimation, StepsThroughAStripAndBack) {
    const Texture2D strip("strip", 40, 60);
    DrawAnimationVertical animation(2, 3, true);
    List<int> updated;
    List<int> overridden;
    for (int frame = 0; frame < 7; frame++) {
        updated.Add(animation.GetFrame(strip).Y / 20);
        overridden.Add(animation.GetFrame(strip, frame * 2).Y / 20);
        animation.Update();
        animation.Update();
    }
    EXPECT_EQ(updated, (List<int>{0, 1, 2, 1, 0, 1, 2}));
    EXPECT_EQ(overridden, (List<int>{0, 1, 2, 1, 0, 0, 1}));
    EXPECT_EQ(animation.GetFrame(strip, 2), Rectangle(0, 20, 40, 18));
    EXPECT_EQ(SpriteFrame(1, 3).With(0, 2).GetSourceRectangle(strip), Rectangle(0, 40, 40, 18));
}

} // namespace
} // namespace sod
