#include "game/npc/combat/Bystanders.h"

#include "content/ids/AllNPCs.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/EntitySource.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Senses.h"
#include "game/state/FrameState.h"
#include "game/state/PerWorld.h"
#include "game/state/SharedWorld.h"

namespace sod {
namespace {

/// Nothing else hurts as much as the rage of a skull or of the empress.
constexpr int kDeadlyDamage = 1000;

bool IsDeadly(const NPC& npc) {
    return npc.damage >= kDeadlyDamage;
}

bool WasCalled(const NPC& npc) {
    return creaturesCalled[npc.whoAmI];
}

/// Whether the player has struck such a creature. Alone, everybody has a part in all.
bool Fights(const Player& player, bool (*isSuch)(const NPC&)) {
    if (Main::netMode == Main::kSinglePlayer) {
        return true;
    }
    for (const NPC& npc : ActiveNPCs()) {
        if (isSuch(npc) && !IsBystander(player, npc)) {
            return true;
        }
    }
    return false;
}

/// Others may have put the statue there.
bool SparesWhatIsLetLoose(const Player& player) {
    return Main::IsSharedWorld() && !player.hostile;
}

/// In blocks of cells, so that nobody can lay more than can be remembered.
PerWorld<std::set<std::pair<int, int>>> trapsLaid;

std::pair<int, int> BlockOf(Point cell) {
    constexpr int kWidth = 8;
    return {cell.X / kWidth, cell.Y / kWidth};
}

constinit Array<int, Main::maxNPCs + 1> callers{};
constinit Array<std::uint32_t, Main::maxPlayers + 1> armedUntil{};
constinit Array<std::uint32_t, Main::maxPlayers + 1> atWarUntil{};

bool IsAtWar(const Player& player) {
    return Main::netMode == Main::kSinglePlayer || Main::GameUpdateCount < atWarUntil[player.whoAmI];
}

} // namespace

constinit Array<bool, Main::maxProjectiles + 1> shotsLetLoose{};
constinit Array<bool, Main::maxNPCs + 1> creaturesCalled{};
constinit Array<bool, Main::maxProjectiles + 1> shotsOfCalled{};

void NoteTrapLaid(Point cell) {
    // Larger ones go off in another of their cells.
    for (const Point corner : {Point(-2, -2), Point(2, -2), Point(-2, 2), Point(2, 2)}) {
        trapsLaid->insert(BlockOf(cell + corner));
    }
}

bool HasTrapLaid(Point cell) {
    return trapsLaid->contains(BlockOf(cell));
}

bool IsPlayers(const Projectile& shot) {
    const bool isWorlds = Main::NetHost() && (shot.hostile || shotsLetLoose[shot.whoAmI]);
    return !shot.npcProj && !shot.trap && !isWorlds;
}

bool IsCalled(const IEntitySource& source) {
    const Entity* parent = source.IsParent() ? source.Entity : nullptr;
    if (const auto* shot = dynamic_cast<const Projectile*>(parent)) {
        return shotsOfCalled[shot->whoAmI];
    }
    const auto* npc = dynamic_cast<const NPC*>(parent);
    return source.Kind == EntitySourceKind::BossSpawn || source.Kind == EntitySourceKind::FishedOut ||
           (npc != nullptr && WasCalled(*npc));
}

void NoteCaller(int creature, const IEntitySource& source) {
    const auto* caller = dynamic_cast<const Player*>(source.Entity);
    const auto* parent = dynamic_cast<const NPC*>(source.Entity);
    // All who have brought down the towers have called him.
    const bool isEverybodys = Main::npc[creature].type == NPCID::MoonLordCore;
    callers[creature] = isEverybodys        ? -1
                        : caller != nullptr ? caller->whoAmI
                        : parent != nullptr ? callers[parent->whoAmI]
                                            : -1;
}

void DismissCalledBy(int player) {
    if (!Main::NetHost()) {
        return;
    }
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        if (slot != player && Main::player[slot].active && Fights(Main::player[slot], WasCalled)) {
            return;
        }
    }
    for (NPC& npc : ActiveNPCs()) {
        if (WasCalled(npc) && callers[npc.whoAmI] == player) {
            NPCMessages::RemoveEverywhere(npc);
        }
    }
}

bool StandsStill(const Player& player) {
    return Main::netMode != Main::kSinglePlayer && player.afkCounter >= 180;
}

void TakeUpArms(const Player& player) {
    constexpr std::uint32_t kTicksOfBlow = 3 * 60;
    // A summoner leaves the rest to the minions.
    constexpr std::uint32_t kTicksOfCall = 30 * 60;
    const bool calls = ItemID::Sets::SortingPriorityBossSpawns[player.HeldItem().type] >= 0;
    std::uint32_t& until = armedUntil[player.whoAmI];
    until = Max(until, Main::GameUpdateCount + (calls ? kTicksOfCall : kTicksOfBlow));
}

bool IsArmed(const Player& player) {
    return Main::netMode == Main::kSinglePlayer || Main::GameUpdateCount < armedUntil[player.whoAmI];
}

bool IsOfArmy(const NPC& npc) {
    using namespace NPCID;
    static const auto kTypes = [] {
        Array<bool, NPCID::Count> types{};
        for (int type = 0; type < NPCID::Count; type++) {
            types[type] = NPC::GetNPCInvasionGroup(type) != InvasionID::None;
        }
        for (const int type : {MartianWalker, Fritz, VuvazazEgg, Psycho, DeadlySphere, VampireBat, Eyezor, SwampThing,
                               CreatureFromTheDeep, Nailhead, Butcher, VaDuzAzi, Vampire, Frankenstein, ThePossessed,
                               VuvazazSpawn, Reaper, Vuvazaz}) {
            types[type] = true;
        }
        return types;
    }();
    return kTypes[npc.type];
}

bool IsOfArmy(const IEntitySource& source) {
    const auto* parent = dynamic_cast<const NPC*>(source.IsParent() ? source.Entity : nullptr);
    return parent != nullptr && IsOfArmy(*parent);
}

void JoinWar(const Player& player) {
    constexpr std::uint32_t kTicksToMakePeace = 30 * 60;
    atWarUntil[player.whoAmI] = Main::GameUpdateCount + kTicksToMakePeace;
}

bool IsBystander(const Player& player, const NPC& npc) {
    // The guardian is after whoever comes into the dungeon.
    const bool isIntruder = npc.type == NPCID::DungeonGuardian && player.ZoneDungeon();
    // For a minute. Their minions may still strike whatever comes near.
    const bool isAway = player.afkCounter >= 3600;
    return Main::netMode != Main::kSinglePlayer &&
           (isAway || (!isIntruder && !LifeHolder(npc).playerInteraction[player.whoAmI]));
}

bool Spares(const NPC& npc, const Player& player) {
    return (npc.SpawnedFromStatue && SparesWhatIsLetLoose(player)) || (IsDeadly(npc) && IsBystander(player, npc)) ||
           (WasCalled(npc) && !Fights(player, WasCalled)) || (IsOfArmy(npc) && !IsAtWar(player));
}

bool Spares(const Projectile& shot, const Player& player) {
    return (shotsLetLoose[shot.whoAmI] && SparesWhatIsLetLoose(player)) ||
           (shot.damage >= kDeadlyDamage && !Fights(player, IsDeadly)) ||
           (shotsOfCalled[shot.whoAmI] && !Fights(player, WasCalled) && !IsAtWar(player));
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
