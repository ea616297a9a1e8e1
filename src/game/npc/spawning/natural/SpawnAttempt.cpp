/*
 * Carries one attempt to place a creature from the facts about the player to the finished
 * creature. A census is counted first and handed to the attempt, which reads the player's tile,
 * wall and zones when it is built. The creating methods all pass through Create, which makes the
 * creature at the spawn tile and shifts it out of walls. Some record its slot, and Spawned and
 * Become work on that slot, so they must follow one of those. FirstWinner supplies the types by
 * rolling down a list of odds.
 */
#include "game/npc/spawning/natural/SpawnAttempt.h"

#include "base/utils/AnyOf.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/state/FrameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::Spawning {
namespace {

// The blade is listed with its owner, so its slots weigh on the cap as well.
bool IsMoonBoss(int type) {
    return IsAnyOf(type, {NPCID::HeadlessHorseman, NPCID::MourningWood, NPCID::Durezozu, NPCID::DurezozuBlade,
                          NPCID::Everscream, NPCID::IceQueen, NPCID::SantaNK1});
}

/// The room that was found can be narrower than the creature, and whatever starts inside a wall wanders on into it.
void StepOutOfWalls(NPC& npc) {
    if (npc.noTileCollide) {
        return;
    }
    // Looks sideways in widening steps, left before right, so the nearest free place wins. A
    // creature 40 pixels wide is moved by at most 20, and one that finds no room stays where it
    // was.
    for (int step = 0; step <= npc.width / 2; step++) {
        for (const int way : {-step, step}) {
            const Vector2 place = npc.position + Vector2(way, 0);
            if (!Collision::SolidCollision(place, npc.width, npc.height)) {
                npc.position = place;
                return;
            }
        }
    }
}

} // namespace

// The counts are a snapshot. Creatures made after it do not change the census an attempt holds.
Census Census::Take() {
    Census census;
    for (int index = 0; index < Main::maxActivePlayers; index++) {
        census.activePlayers += Main::player[index].active ? 1 : 0;
    }
    for (int index = 0; index < Main::maxNPCs; index++) {
        const NPC& npc = Main::npc[index];
        if (npc.active && IsMoonBoss(npc.type)) {
            // Bosses are weighed by the slots they occupy and not by their number.
            census.moonBossSlots += npc.npcSlots;
        }
    }
    return census;
}

int Census::CrowdLimit() const {
    const double crowdFactor = activePlayers * 0.3 + 2.0;
    return ToInt(crowdFactor * NPC::defaultMaxSpawns);
}

bool Census::MoonBossesAtCap() const {
    // The allowance grows with the players twice, once in this base and once in the product below.
    // With 4 players and a defaultMaxSpawns of 5 the base is 3.2 * 5 = 16 and the cap 64 slots.
    const int moonBossSlotBase = ToInt((ToFloat(activePlayers) * 0.3f + 2) * NPC::defaultMaxSpawns);
    return moonBossSlots >= ToFloat(activePlayers * moonBossSlotBase);
}

SpawnAttempt::SpawnAttempt(int playerIndex, Census census)
    : player(Main::player[playerIndex]), playerIndex(playerIndex), census(census) {
    playerTileX = ToInt(player.Center().X) / kTileSize;
    playerTileY = ToInt(player.Center().Y) / kTileSize;
    playerWall = Main::tile(playerTileX, playerTileY).wall();
    // A player in front of a house wall is spared the dangerous kinds.
    noDangerousSpawns = Main::wallHouse[playerWall];
    inTowerZone = NPC::LunarApocalypseIsUp && (player.ZoneTowerSolar() || player.ZoneTowerVortex() ||
                                               player.ZoneTowerNebula() || player.ZoneTowerStardust());
}

// True means that the attempt is spent, not that a creature exists. A failure shows only in the
// slot, which is then maxNPCs.
bool SpawnAttempt::Spawn(int type, Point offset) {
    slot = Create(type, offset, 0);
    return true;
}

bool SpawnAttempt::SpawnPastFirstSlot(int type) {
    slot = Create(type, {}, 1);
    return true;
}

bool SpawnAttempt::SpawnRooted(int type) {
    Spawn(type);
    NPC& plant = Spawned();
    // The plant keeps the tile it grows from in its own fields, which can be filled only once it
    // exists.
    RootedPlantView{plant}.tileX() = ToFloat(spawnTileX);
    RootedPlantView{plant}.tileY() = ToFloat(spawnTileY);
    plant.netUpdate = true;
    return true;
}

bool SpawnAttempt::Become(int netId) const {
    if (netId != kNothing && slot < Main::maxNPCs) {
        NPC& npc = Spawned();
        // The new form may differ in size, so the feet are noted before and restored after. A
        // larger body can then reach into a wall, hence the step out of it.
        const Vector2 feet = npc.Bottom();
        npc.SetDefaults(netId);
        npc.SetBottom(feet);
        StepOutOfWalls(npc);
    }
    return true;
}

// Leaves the recorded slot untouched, so Spawned and Become must not be used for a creature
// released this way.
bool SpawnAttempt::Release(int type, Point offset, int firstSlot) const {
    Create(type, offset, firstSlot);
    return true;
}

int SpawnAttempt::Create(int type, Point offset, int firstSlot) const {
    if (type == kNothing) {
        // Nothing to create gives the same answer as no free slot, so callers need a single test
        // for both.
        return Main::maxNPCs;
    }
    const int created = NPC::NewNPC(NPC::GetSpawnSourceForNaturalSpawn(), spawnTileX * kTileSize + 8 + offset.X,
                                    spawnTileY * kTileSize + offset.Y, type, firstSlot);
    if (created < Main::maxNPCs) {
        StepOutOfWalls(Main::npc[created]);
    }
    return created;
}

int FirstWinner(std::initializer_list<Odds> candidates, int otherwise) {
    for (const Odds& candidate : candidates) {
        // Odds of zero or less switch an entry off without a roll. The creatures are counted only
        // after a win, and a winner already at its limit does not end the search but gives way to
        // the next entry.
        if (candidate.oneIn > 0 && OneIn(candidate.oneIn) && NPC::CountNPCS(candidate.type) < candidate.limit) {
            return candidate.type;
        }
    }
    return otherwise;
}

} // namespace sod::Spawning
