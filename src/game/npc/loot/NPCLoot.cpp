// All that a dead creature leaves behind, in the order in which it falls.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/combat/DeathSteps.h"
#include "game/npc/loot/CoinDrops.h"
#include "game/npc/loot/ItemDropDatabase.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

/// In the harder world the dungeon gives nothing until its keeper has fallen.
bool IsTooEarlyForDungeonLoot(int type) {
    return Main::getGoodWorld && !NPC::downedBoss3 &&
           (IsAnyOf(type, {NPCID::AngryBones, NPCID::DarkCaster, NPCID::CursedSkull, NPCID::DungeonSlime}) ||
            IsBetween(type, NPCID::AngryBonesBig, NPCID::AngryBonesBigHelmet));
}

/// Statues are kept from being mints.
bool StatueCopyDropsLoot(const NPC& npc) {
    if (NPCID::Sets::NoEarlymodeLootWhenSpawnedFromStatue[npc.type] && !Main::hardMode) {
        return false;
    }
    const float chance = NPCID::Sets::StatueSpawnedDropRarity[npc.type];
    return chance == -1 || (Main::rand().NextFloat() < chance && npc.AnyInteractions());
}

void NPCLoot_DropItems(NPC& npc, Player& closestPlayer) {
    Deref(Main::ItemDropSolver)
        .TryDropping({.npc = &npc,
                      .player = &closestPlayer,
                      .rng = &Main::rand(),
                      .IsExpertMode = Main::expertMode(),
                      .IsMasterMode = Main::masterMode()});
}

void NPCLoot_DropCommonLifeAndMana(const NPC& npc, const Player& player) {
    // Slimes that split leave their young instead.
    if (npc.lifeMax <= 1 || npc.damage <= 0 ||
        IsAnyOf(npc.type, {NPCID::MotherSlime, NPCID::CorruptSlime, NPCID::Slimer})) {
        return;
    }
    const bool lacksMana = player.statMana < player.statManaMax2;
    if (player.RollLuck(6) == 0) {
        if (Main::rand().Next(2) == 0 && lacksMana) {
            DropAtBody(npc, ItemID::Star);
        } else if (Main::rand().Next(2) == 0 && player.statLife < player.statLifeMax2) {
            DropAtBody(npc, ItemID::Heart);
        }
    }
    if (player.RollLuck(2) == 0 && lacksMana) {
        DropAtBody(npc, ItemID::Star);
    }
}

/// The hearts that keep a player going through boss fights and moon events.
int ExtraHearts(int type, const Player& player) {
    UnifiedRandom& random = Main::rand();
    const bool wounded = player.statLife < player.statLifeMax2;
    if (IsBetween(type, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail)) {
        return random.Next(4) == 0 && wounded;
    }
    if (IsBetween(type, NPCID::TheHungryII, NPCID::LeechTail)) {
        return !Main::expertMode() || random.Next(5) == 0;
    }
    if (IsBetween(type, NPCID::Scarecrow1, NPCID::Scarecrow10) ||
        IsAnyOf(type, {NPCID::Hellhound, NPCID::Poltergeist})) {
        return player.RollLuck(4) == 0;
    }
    if (IsBetween(type, NPCID::ZombieElf, NPCID::ZombieElfGirl)) {
        return player.RollLuck(5) == 0;
    }

    switch (type) {
    case NPCID::Probe:
        return random.Next(2) == 0;
    case NPCID::Creeper:
        return random.Next(2) == 0 && wounded;
    case NPCID::HeadlessHorseman:
        return 1;
    case NPCID::Splinterling:
        return player.RollLuck(6) == 0;
    case NPCID::PresentMimic:
        return random.Next(5, 11);
    case NPCID::GingerbreadMan:
        return random.Next(3) != 0;
    case NPCID::MourningWood:
    case NPCID::Durezozu:
    case NPCID::Everscream:
    case NPCID::IceQueen:
    case NPCID::SantaNK1:
        return 6 + random.Next(6);
    default:
        return 0;
    }
}

void NPCLoot_DropHeals(const NPC& npc, const Player& closestPlayer) {
    NPCLoot_DropCommonLifeAndMana(npc, closestPlayer);
    for (int hearts = ExtraHearts(npc.type, closestPlayer); hearts > 0; hearts--) {
        DropAtBody(npc, ItemID::Heart);
    }
}

} // namespace

void NPC::NPCLoot() {
    if (Main::NetClientOnly() || type >= NPCID::Count || IsTooEarlyForDungeonLoot(type)) {
        return;
    }
    Player& closestPlayer = Main::player[Player::FindClosest(position, width, height)];

    CountKillForAchievements();
    if (GetWereThereAnyInteractions()) {
        if (IsNPCValidForBestiaryKillCredit()) {
            Main::BestiaryTracker.Kills.RegisterKill(*this);
        }
        CountKillForBannersAndDropThem();
    }
    if ((type == NPCID::MeteorHead && Main::hardMode) || (SpawnedFromStatue && !StatueCopyDropsLoot(*this))) {
        return;
    }

    const bool mechanicalBossesWereDown = AreAllMechanicalBossesDown();
    DoDeathEvents_BeforeLoot(*this);
    NPCLoot_DropItems(*this, closestPlayer);
    DoDeathEvents(*this, closestPlayer);
    if (!mechanicalBossesWereDown && AreAllMechanicalBossesDown() && Main::hardMode) {
        AnnounceRestlessJungle();
    }
    NPCLoot_DropMoney(*this, closestPlayer);
    NPCLoot_DropHeals(*this, closestPlayer);
}

} // namespace sod
