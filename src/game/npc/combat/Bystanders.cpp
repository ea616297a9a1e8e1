#include "game/npc/combat/Bystanders.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/Senses.h"
#include "game/state/FrameState.h"

namespace sod {
namespace {

/// Nothing else hurts as much as the rage of a skull or of the empress.
constexpr int kDeadlyDamage = 1000;

bool IsDeadly(const NPC& npc) {
    return npc.damage >= kDeadlyDamage;
}

/// Whether the player has struck something deadly.
bool FightsForLife(const Player& player) {
    for (const NPC& npc : ActiveNPCs()) {
        if (IsDeadly(npc) && !IsBystander(player, npc)) {
            return true;
        }
    }
    return false;
}

/// Others may have put the statue there.
bool SparesWhatIsLetLoose(const Player& player) {
    return Main::netMode != Main::kSinglePlayer && !player.hostile;
}

} // namespace

constinit Array<bool, Main::maxProjectiles + 1> shotsLetLoose{};

bool IsBystander(const Player& player, const NPC& npc) {
    // The guardian is after whoever comes into the dungeon.
    const bool isIntruder = npc.type == NPCID::DungeonGuardian && player.ZoneDungeon();
    // For a minute. Their minions may still strike whatever comes near.
    const bool isAway = player.afkCounter >= 3600;
    return Main::netMode != Main::kSinglePlayer &&
           (isAway || (!isIntruder && !LifeHolder(npc).playerInteraction[player.whoAmI]));
}

bool Spares(const NPC& npc, const Player& player) {
    return (npc.SpawnedFromStatue && SparesWhatIsLetLoose(player)) || (IsDeadly(npc) && IsBystander(player, npc));
}

bool Spares(const Projectile& shot, const Player& player) {
    const bool isDeadly = Main::netMode != Main::kSinglePlayer && shot.damage >= kDeadlyDamage;
    return (shotsLetLoose[shot.whoAmI] && SparesWhatIsLetLoose(player)) || (isDeadly && !FightsForLife(player));
}

void TargetClosestFighter(NPC& npc) {
    const int before = npc.target;
    npc.target = Main::maxPlayers;
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        const Player& player = Main::player[slot];
        if (IsAlive(player) && !IsBystander(player, npc) &&
            (npc.target == Main::maxPlayers ||
             npc.Distance(player.Center()) < npc.Distance(npc.TargetPlayer().Center()))) {
            npc.target = slot;
        }
    }
    npc.netUpdate |= npc.target != before;
}

} // namespace sod
