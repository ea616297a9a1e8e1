// What stands in for a training dummy, so that weapons have something to hit.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Vanishing.h"
#include "game/world/tileentities/TETrainingDummy.h"

namespace sod {
namespace {

/// Farther than any world is wide.
constexpr float kReach = 160000;

// Slot maxPlayers stands for no target, so it is ruled out before the player is read.
bool HasPlayer(const NPC& dummy) {
    return dummy.target != Main::maxPlayers && !dummy.TargetPlayer().dead && TargetDistance(dummy) <= kReach;
}

bool IsWanted(NPC& dummy, Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    if (!tile.active() || tile.type() != TileID::TargetDummy) {
        return false;
    }
    // A new search is made only when the present target fails. The result is tested again because
    // TargetClosest can leave a dead or distant player as the target.
    if (!HasPlayer(dummy)) {
        dummy.TargetClosest(false);
    }
    return HasPlayer(dummy);
}

} // namespace

void AI_092_TargetDummy(NPC& npc) {
    // The first two ai values hold the tile cell that this dummy belongs to.
    const Point cell{ToInt(npc.ai[0]), ToInt(npc.ai[1])};
    if (OneIn(20)) {
        npc.HitSound = Main::rand().NextFromList({&SoundID::NPCHit15, &SoundID::NPCHit16, &SoundID::NPCHit17});
    }
    // Other machines stop here, so only the host removes a dummy.
    if (!Main::LogicHost() || IsWanted(npc, cell)) {
        return;
    }
    Vanish(npc);
    // The lookup may find no entity, in which case there is nothing to deactivate.
    if (const auto entity = TileEntity::ByID.find(TETrainingDummy::Find(cell.X, cell.Y));
        entity != TileEntity::ByID.end()) {
        static_cast<TETrainingDummy&>(*entity->second).Deactivate();
    }
}

} // namespace sod
