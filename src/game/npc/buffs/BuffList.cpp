// A creature's list of buffs, and the flags that they set.
#include "content/ids/BuffSets.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/buffs/BuffSteps.h"
#include "game/state/NetMessage.h"
#include "game/state/TypeProperties.h"
#include "game/state/messages/Creatures.h"

namespace sod {
namespace {

// Buffs sit in two parallel arrays of types and times, and one table ties a buff to the flag that
// the rest of the tick reads. Flags are only ever raised from the list, while the times run down,
// so the reset has to come before that. The host then drops what has run out. Adding and deleting
// pass the changed list to SyncBuffs.
struct Effect {
    int buff;
    bool NPC::* flag;
};

// The reset and the raising both use this table, so a flag without a row would be neither cleared
// nor set by them. A buff without a row still runs down its time.
constexpr Effect kEffects[] = {
    {BuffID::Poisoned, &NPC::poisoned},
    {BuffID::Venom, &NPC::venom},
    {BuffID::OnFire, &NPC::onFire},
    {BuffID::Midas, &NPC::midas},
    {BuffID::Ichor, &NPC::ichor},
    {BuffID::Confused, &NPC::confused},
    {BuffID::CursedInferno, &NPC::onFire2},
    {BuffID::Frostburn, &NPC::onFrostBurn},
    {BuffID::Wet, &NPC::dripping},
    {BuffID::Slimed, &NPC::drippingSlime},
    {BuffID::GelBalloonBuff, &NPC::drippingSparkleSlime},
    {BuffID::Lovestruck, &NPC::loveStruck},
    {BuffID::Stinky, &NPC::stinky},
    {BuffID::SoulDrain, &NPC::soulDrain},
    {BuffID::ShadowFlame, &NPC::shadowFlame},
    {BuffID::DryadsWard, &NPC::dryadWard},
    {BuffID::BoneJavelin, &NPC::javelined},
    {BuffID::TentacleSpike, &NPC::tentacleSpiked},
    {BuffID::BloodButcherer, &NPC::bloodButchered},
    {BuffID::StardustMinionBleed, &NPC::celled},
    {BuffID::DryadsWardDebuff, &NPC::dryadBane},
    {BuffID::Daybreak, &NPC::daybreak},
    {BuffID::BetsysCurse, &NPC::betsysCurse},
    {BuffID::Oiled, &NPC::oiled},
    {BuffID::ScytheWhipEnemyDebuff, &NPC::markedByScytheWhip},
    {BuffID::OnFire3, &NPC::onFire3},
    {BuffID::Frostburn2, &NPC::onFrostBurn2},
    {BuffID::Shimmer, &NPC::shimmering},
};

template <class Test>
int FindSlot(const NPC& npc, Test test) {
    for (int slot = 0; slot < NPC::maxBuffs; slot++) {
        if (test(npc.buffType[slot])) {
            return slot;
        }
    }
    return -1;
}

/// An empty slot, made if need be by giving up a helpful buff; -1 when all hold debuffs.
int MakeRoom(NPC& npc) {
    const auto findEmpty = [&] { return FindSlot(npc, [](int buff) { return buff == 0; }); };
    if (findEmpty() < 0) {
        // With no empty slot left, type 0 cannot turn up here and pass for a helpful buff.
        if (const int helpful = FindSlot(npc, [](int buff) { return !Main::debuff[buff]; }); helpful >= 0) {
            npc.DelBuff(helpful);
        }
    }
    // The search is made again because DelBuff closes the gap: with five full slots, deleting slot
    // 1 frees slot 4.
    return findEmpty();
}

} // namespace

void NPC::AddBuff(int buff, int time, bool quiet) {
    if (buffImmune[buff]) {
        return;
    }
    // A client sends word of the buff and still adds it to its own list below, without waiting.
    if (!quiet && Main::NetClientOnly()) {
        Send(NetMessage::CreatureBuff{.creature = whoAmI, .buff = buff, .ticks = time});
    }

    // Looked for first, so that renewing a buff never pushes another out. The longer time wins:
    // 300 ticks left and 120 new stay 300.
    if (const int held = FindSlot(*this, [buff](int other) { return other == buff; }); held >= 0) {
        buffTime[held] = Max(buffTime[held], time);
    } else if (const int slot = MakeRoom(*this); slot >= 0) {
        buffType[slot] = buff;
        buffTime[slot] = time;
    }

    // The message carries the whole list, so it goes out once the new buff is in it.
    if (!quiet) {
        NPCMessages::SyncBuffs(*this);
    }
}

void NPC::DelBuff(int buffIndex) {
    buffType[buffIndex] = 0;
    buffTime[buffIndex] = 0;
    for (int slot = 0; slot < maxBuffs - 1; slot++) {
        if (buffTime[slot] != 0 && buffType[slot] != 0) {
            continue;
        }
        // Both arrays shift together, or types would end up beside the wrong times. Types 20, 0,
        // 39 become 20, 39, 0. An entry whose time is 0 counts as a gap too.
        for (Array<int, maxBuffs>* column : {&buffType, &buffTime}) {
            std::shift_left(column->begin() + slot, column->end(), 1);
            (*column)[maxBuffs - 1] = 0;
        }
    }
    NPCMessages::SyncBuffs(*this);
}

int NPC::FindBuffIndex(int buff) const {
    if (buffImmune[buff]) {
        return -1;
    }
    for (int slot = 0; slot < maxBuffs; slot++) {
        if (buffTime[slot] >= 1 && buffType[slot] == buff) {
            return slot;
        }
    }
    return -1;
}

void NPC::RequestBuffRemoval(int buffTypeToRemove) {
    // The range is checked first because the type is used as an index into the set.
    if (buffTypeToRemove < 0 || buffTypeToRemove >= BuffID::Count ||
        !BuffID::Sets::CanBeRemovedByNetMessage[buffTypeToRemove]) {
        return;
    }
    const int slot = FindBuffIndex(buffTypeToRemove);
    if (slot < 0) {
        return;
    }
    DelBuff(slot);
    if (Main::NetClientOnly()) {
        NetMessage::SendData(MessageID::RequestNPCBuffRemoval, -1, -1, {}, whoAmI, buffTypeToRemove);
    }
}

void UpdateNPC_BuffFlagsReset(NPC& npc) {
    npc.lifeRegen = 0;
    npc.lifeRegenExpectedLossPerSecond = -1;
    for (const Effect& effect : kEffects) {
        npc.*effect.flag = false;
    }
}

void NPC::UpdateNPC_BuffSetFlags(bool lowerBuffTime) {
    for (int slot = 0; slot < maxBuffs; slot++) {
        const int buff = buffType[slot];
        if (buff < 1 || buffTime[slot] < 1) {
            continue;
        }
        // Lowered before the flag is raised, so a buff with 1 tick left still works in this tick
        // and is at 0 for the clean-up.
        if (lowerBuffTime) {
            buffTime[slot]--;
        }
        if (buff == BuffID::Shimmer && buffImmune[buff]) {
            DelBuff(slot);
        } else if (const Effect* effect = std::ranges::find(kEffects, buff, &Effect::buff);
                   effect != std::end(kEffects)) {
            this->*effect->flag = true;
        }
    }
}

void UpdateNPC_BuffClearExpiredBuffs(NPC& npc) {
    // A client keeps the entry at time 0, where it no longer raises a flag.
    if (!Main::LogicHost()) {
        return;
    }
    for (int slot = 0; slot < NPC::maxBuffs; slot++) {
        if (npc.buffType[slot] >= 1 && npc.buffTime[slot] <= 0) {
            npc.DelBuff(slot);
            NPCMessages::SyncBuffs(npc);
        }
    }
}

// The onFire flag stays up until the next reset, since DelBuff changes only the list.
void Extinguish(NPC& npc) {
    for (int slot = 0; slot < NPC::maxBuffs; slot++) {
        if (npc.buffType[slot] == BuffID::OnFire) {
            npc.DelBuff(slot);
        }
    }
}

} // namespace sod
