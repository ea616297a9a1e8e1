#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(BossHeads, AWormIsLocatedByItsHeadAndOnlyWhileItIsWhole) {
    const SmallWorld world;
    for (int slot = 0; const int type : {NPCID::WyvernHead, NPCID::WyvernLegs, NPCID::WyvernBody, NPCID::WyvernTail}) {
        NPC& segment = Main::npc[slot];
        segment.active = true;
        segment.type = type;
        segment.SetCenter(Vector2(100 * slot, 0));
        segment.ai[0] = ToFloat(slot + 1);
        segment.ai[1] = ToFloat(slot - 1);
        slot++;
    }
    Main::LocalPlayer().SetCenter({190, 50});
    const auto locate = [](int slot, bool seekHead, bool middle) {
        int index = 0;
        Vector2 place;
        const bool found = NPC::GetNPCLocation(slot, seekHead, middle, index, place);
        return std::tuple(found, index, ToInt(place.X));
    };

    EXPECT_EQ(locate(0, true, true), std::tuple(true, 3, 150));
    EXPECT_EQ(locate(0, true, false), std::tuple(true, 2, 200));
    EXPECT_EQ(locate(2, true, true), std::tuple(false, -1, 0));
    EXPECT_EQ(locate(2, false, true), std::tuple(true, 0, 100));
    Main::npc[2].active = false;
    EXPECT_EQ(locate(0, true, true), std::tuple(false, -1, 0));
}

} // namespace
} // namespace sod
