// What tells one kind of worm from another.
#pragma once

#include "content/ids/NPCID.h"
#include "game/npc/ai/worms/Worm.h"

namespace sod::Worms {

enum Trait : unsigned {
    /// Moves as if it were always in the ground.
    kFlies = 1,
    /// Makes no rumble in the ground.
    kQuiet = 2,
    /// Turns back from a target above the surface.
    kShunsSurface = 4,
    /// Tells the clients when it enters or leaves the ground.
    kReportsGround = 8,
};

/// A row for each chain. Its types are numbered without a gap, from the head to the tail.
struct Species {
    int head;
    int tail;
    Pace pace;
    unsigned traits = 0;
    /// From centre to centre; 0 is the width of a segment.
    float spacing = 0;
    /// Added to that width.
    float gap = 0;

    bool Is(Trait trait) const { return (traits & trait) != 0; }
};

const Species& SpeciesOf(int type);

/// The worm whose pieces become worms of their own.
inline bool Splits(const NPC& npc) {
    return npc.type >= NPCID::EaterofWorldsHead && npc.type <= NPCID::EaterofWorldsTail;
}

/// Makes the followers that are missing, and ends or re-forms a segment whose neighbours are gone. Tells whether the
/// segment lives on. Only the logic host may call this.
bool KeepChain(Segment segment);

// What single species add to the tick, in its order.
/// Sounds, fades and shots.
void BeginSpecies(NPC& npc);
/// Facing, stings and flames.
void AnimateSpecies(NPC& npc);
/// Quickens a hunter and moves the point that it makes for.
void AdjustHunt(NPC& head, Pace& pace, Vector2& offset);
/// Tells whether it steered the head, in place of the common rule.
bool SteerSerpent(NPC& head, Vector2 wanted, float distance, Pace pace);

/// A dragon opens its mouth for prey close ahead.
void OpenJaws(NPC& dragon);

/// BeginSpecies for all but the bosses and their brood.
void BeginCommonWorm(NPC& npc);

} // namespace sod::Worms
