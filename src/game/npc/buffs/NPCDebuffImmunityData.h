#pragma once

#include "base/core/List.h"

namespace sod {

class NPC;

/// The debuffs that one NPC type shrugs off.
struct NPCDebuffImmunityData {
    bool ImmuneToWhips = false;
    bool ImmuneToAllBuffsThatAreNotWhips = false;
    List<int> SpecificallyImmuneTo;

    /// Either flag overwrites all of the NPC's immunities; the specific ones are then added.
    void ApplyToNPC(NPC& npc) const;
};

} // namespace sod
