#include "content/ids/BuffID.h"
#include "game/entities/NPC.h"
#include "game/npc/buffs/NPCDebuffImmunityData.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(NPCDebuffImmunityData, AFlagOverwritesEarlierImmunities) {
    NPC npc;
    npc.buffImmune[BuffID::Poisoned] = true;
    NPCDebuffImmunityData{.SpecificallyImmuneTo = {BuffID::OnFire}}.ApplyToNPC(npc);
    EXPECT_TRUE(npc.buffImmune[BuffID::Poisoned] && npc.buffImmune[BuffID::OnFire]);
    NPCDebuffImmunityData{.ImmuneToWhips = true}.ApplyToNPC(npc);
    EXPECT_FALSE(npc.buffImmune[BuffID::Poisoned]);
    EXPECT_TRUE(npc.buffImmune.Contains(true));
}

} // namespace
} // namespace sod
