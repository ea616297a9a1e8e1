#include "game/npc/buffs/NPCDebuffImmunityData.h"

#include "content/ids/BuffSets.h"
#include "game/entities/NPC.h"

namespace sod {

void NPCDebuffImmunityData::ApplyToNPC(NPC& npc) const {
    if (ImmuneToWhips || ImmuneToAllBuffsThatAreNotWhips) {
        for (int buff = 1; buff < BuffID::Count; buff++) {
            npc.buffImmune[buff] =
                BuffID::Sets::IsAnNPCWhipDebuff[buff] ? ImmuneToWhips : ImmuneToAllBuffsThatAreNotWhips;
        }
    }
    for (const int buff : SpecificallyImmuneTo) {
        npc.buffImmune[buff] = true;
    }
}

} // namespace sod
