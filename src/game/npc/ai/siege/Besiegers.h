// What the besiegers share, whether they walk, fly or cast.
#pragma once

#include "base/collections/SlotId.h"
#include "content/ids/SoundID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/state/NPCAimedTarget.h"

namespace sod {

/// How long a besieger takes to come out of its portal.
inline constexpr float kArrivalTicks = 60;

/// One tick of that: it fades in amid dark flames. Each flame has one chance in `odds`.
void Arrive(NPC& npc, float& ticks, int odds = 5);

/// A flame of the portal somewhere on the body. `force` scales its speed with the size of the creature.
Dust& PortalFlame(const NPC& npc, float force);

/// The mage and the skeletons that he raises glow from head to foot.
void GlowPurple(const NPC& npc);

/// A sound that a creature takes along, with its handle in one of the creature's slots.
struct CarriedSound {
    const NPC& npc;
    float& slot;

    void Start(const LegacySoundStyle& style) const;
    /// Moves it to the creature. Tells whether it still plays.
    bool Follow() const;
    /// Has it go round at the creature for as long as this is called on every tick.
    void Keep(const LegacySoundStyle& style) const;
    void Stop() const;
    void Forget() const { slot = SlotId::Invalid.ToFloat(); }
};

/// The flames, smoke and sparks of a kobold's powder. `floats` holds all but the first smoke in the air.
void BurstPowder(const NPC& npc, bool floats);

} // namespace sod
