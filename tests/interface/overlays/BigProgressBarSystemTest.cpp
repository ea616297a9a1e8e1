/*
 * Tracks a living boss, then goes to the menu and checks that the next update drops it and that a
 * further one does not take it up again.
 */
#include "interface/overlays/BigProgressBarSystem.h"

#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "game/state/LocalUserGameState.h"
#include "support/BootedGame.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(BigProgressBarSystem, LooksAtNoCreaturesBehindTheMenus) {
    const BootedGame game;
    NPC& boss = Main::npc[0];
    boss.SetDefaults(NPCID::KingSlime);
    boss.active = true;
    BigProgressBarSystem bar;
    // Without a boss tracked first, the checks below would pass for nothing.
    ASSERT_TRUE(bar.TryTracking(0));
    Main::gameMenu() = true;
    bar.Update();
    EXPECT_FALSE(bar.IsTracking());
    bar.Update();
    EXPECT_FALSE(bar.IsTracking());
}

} // namespace
} // namespace sod
