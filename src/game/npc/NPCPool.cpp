// Putting creatures into the pool, and asking what is in it.
#include "game/entities/NPCPool.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/NPCTypeSet.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LiquidQueries.h"

namespace sod {
namespace {

/// Their segments name each other by slot, and 0 stands for none.
constexpr auto kWormHeads = TypeSet(
    {NPCID::DevourerHead, NPCID::GiantWormHead, NPCID::EaterofWorldsHead, NPCID::BoneSerpentHead, NPCID::WyvernHead,
     NPCID::DiggerHead, NPCID::SeekerHead, NPCID::LeechHead, NPCID::TheDestroyer, NPCID::SolarCrawltipedeHead,
     NPCID::CultistDragonHead, NPCID::DuneSplicerHead, NPCID::TombCrawlerHead, NPCID::BloodEelHead});

/// A free slot, else one whose creature may be replaced, else -1.
int GetAvailableNPCSlot(int type, int startIndex) {
    startIndex = Max(startIndex, type > 0 && kWormHeads[type] ? 1 : 0);
    // These two go to the far end, so that what they spawn is drawn in front of them.
    const bool fromTheEnd = type == NPCID::QueenBee || type == NPCID::Golem;
    const auto search = [&](auto isUsable) {
        const int count = Main::maxNPCs - startIndex - (fromTheEnd ? 1 : 0);
        for (int step = 0; step < count; step++) {
            const int slot = fromTheEnd ? Main::maxNPCs - 1 - step : startIndex + step;
            if (isUsable(Main::npc[slot])) {
                return slot;
            }
        }
        return -1;
    };

    const int freeSlot = search([](const NPC& npc) { return !npc.active; });
    return freeSlot >= 0 ? freeSlot : search([](const NPC& npc) { return npc.CanBeReplacedByOtherNPCs; });
}

int TypeInThisWorld(int type) {
    if (!Main::getGoodWorld || Main::rand().Next(3) == 0) {
        return type;
    }
    if (type == NPCID::Bunny) {
        return NPCID::ExplosiveBunny;
    }
    return type == NPCID::Demon ? NPCID::VoodooDemon : type;
}

} // namespace

int NPC::NewNPC(const IEntitySource& /*source*/, int X, int Y, int Type, int Start, float ai0, float ai1, float ai2,
                float ai3, int Target) {
    const int type = TypeInThisWorld(Type);
    const int slot = GetAvailableNPCSlot(type, Start);
    if (slot < 0) {
        return Main::maxNPCs;
    }

    // Clients that are far from the new creature hear nothing of it yet, and would keep the old one.
    Main::npc[slot].active = false;
    NPCMessages::TellIfGone(slot);
    NPC& npc = Main::npc.Replace(slot);
    npc.SetDefaults(type);
    npc.whoAmI = slot;
    GiveTownUniqueDataToNPCsThatNeedIt(type, slot);
    npc.position = Vector2(X - npc.width / 2, Y - npc.height);
    npc.timeLeft = ToInt(activeTime * 1.25);
    npc.wet = Collision::WetCollision(npc.position, npc.width, npc.height);
    npc.ai = {ai0, ai1, ai2, ai3};
    npc.target = Target;
    if (type == NPCID::KingSlime) {
        NPCMessages::AnnounceAwoken(npc.GetTypeNetName());
    }
    return slot;
}

int NPC::GetAvailableAmountOfNPCsToSpawnUpToSlot(int amountWeWant, int highestNPCSlotIndexWeWillPick) {
    int available = 0;
    for (int slot = 0; slot < Min(highestNPCSlotIndexWeWillPick, Main::maxNPCs) && available < amountWeWant; slot++) {
        available += !Main::npc[slot].active;
    }
    return available;
}

bool NPC::AnyNPCs(int Type) {
    return FindFirstNPC(Type) >= 0;
}

int NPC::CountNPCS(int Type) {
    int count = 0;
    for (const NPC& npc : ActiveNPCs()) {
        count += npc.type == Type;
    }
    return count;
}

int NPC::FindFirstNPC(int Type) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (const NPC& npc = Main::npc[slot]; npc.active && npc.type == Type) {
            return slot;
        }
    }
    return -1;
}

void NPC::ClearFoundActiveNPCs() {
    npcsFoundForCheckActive.Fill(false);
}

void NPC::UpdateFoundActiveNPCs() {
    for (const NPC& npc : ActiveNPCs()) {
        if (npc.type >= 0 && npc.type < NPCID::Count) {
            npcsFoundForCheckActive[npc.type] = true;
        }
    }
}

void NPC::SpawnWithHigherTime(int timeMult) {
    timeLeft = timeMult * activeTime;
}

void NPC::EncourageDespawn(int despawnTime) {
    timeLeft = Min(timeLeft, despawnTime);
    despawnEncouraged = true;
}

void NPC::DiscourageDespawn(int despawnTime) {
    timeLeft = Max(timeLeft, despawnTime);
    despawnEncouraged = false;
}

bool NPC::WouldBeEncouragedToDespawn(int aistyle, int /*type*/) {
    return aistyle == NPCAIStyleID::EyeBoss && Main::dayTime;
}

IEntitySource NPC::GetSpawnSourceForNPCFromNPCAI() const {
    return EntitySource_Parent(*this);
}

IEntitySource NPC::GetSpawnSourceForProjectileNPC() const {
    return EntitySource_Parent(*this);
}

IEntitySource NPC::GetSpawnSource_ForProjectile() const {
    return EntitySource_Parent(*this);
}

IEntitySource NPC::GetSpawnSource_NPCHurt() const {
    return EntitySource_Parent(*this);
}

IEntitySource NPC::GetItemSource_Loot() const {
    return EntitySource_Loot(*this);
}

IEntitySource NPC::GetItemSource_Misc(int itemSourceId) const {
    return EntitySource_ByItemSourceId(*this, itemSourceId);
}

IEntitySource NPC::GetBossSpawnSource(int targetPlayerIndex) {
    return EntitySource_BossSpawn(Main::player[targetPlayerIndex]);
}

IEntitySource NPC::GetSpawnSource_NPCCatch(int whoCatchedIt) {
    return EntitySource_Parent(Main::player[whoCatchedIt]);
}

IEntitySource NPC::GetSpawnSource_NPCRelease(int whoReleasedIt) {
    return EntitySource_Parent(Main::player[whoReleasedIt]);
}

IEntitySource NPC::GetSpawnSourceForNaturalSpawn() {
    return EntitySource_SpawnNPC();
}

IEntitySource NPC::GetSpawnSourceForTownSpawn() {
    return EntitySource_SpawnNPC();
}

} // namespace sod
