#pragma once

#include "content/ids/Limits.h"
#include "game/entities/NPCPool.h"

namespace sod {

/// The living creatures in the order of their slots: `for (NPC& npc : ActiveNPCs())`.
class ActiveNPCs {
public:
    class Iterator {
    public:
        Iterator() { SkipFreeSlots(); }

        NPC& operator*() const { return Main::npc[_slot]; }
        bool operator==(std::default_sentinel_t) const { return _slot == Main::maxNPCs; }

        void operator++() {
            _slot++;
            SkipFreeSlots();
        }

    private:
        void SkipFreeSlots() {
            while (_slot < Main::maxNPCs && !Main::npc[_slot].active) {
                _slot++;
            }
        }

        int _slot = 0;
    };

    Iterator begin() const { return {}; }
    std::default_sentinel_t end() const { return {}; }
};

/// The creature in a slot that a number of another's behaviour names. That number can come from another machine: when
/// it is no slot, this is the spare record, which is never active.
inline NPC& NPCInSlot(float slot) {
    const int index = ToInt(slot);
    return Main::npc[index >= 0 && index < Main::maxNPCs ? index : Main::maxNPCs];
}

/// Forgets which types were alive when this tick began.
inline void ClearFoundNPCTypesForBestiary() {
    NPC::ClearFoundActiveNPCs();
}

/// The creature whose life this one shares; itself unless it is a segment.
inline NPC& LifeHolder(NPC& npc) {
    return npc.realLife >= 0 ? Main::npc[npc.realLife] : npc;
}

inline const NPC& LifeHolder(const NPC& npc) {
    return npc.realLife >= 0 ? Main::npc[npc.realLife] : npc;
}

} // namespace sod
