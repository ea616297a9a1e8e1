// The chain of creatures that makes a worm, and how its head digs.
#pragma once

#include "game/entities/ActiveNPCs.h"
#include "game/entities/views/Wildlife.h"

namespace sod::Worms {

// A sprite looks up at rotation 0. This rough value of pi is part of how worms turn.
inline constexpr float kQuarterTurn = 1.57f;

/// Names for the ai slots of a segment. The numbers of other segments are slots of the pool; 0 is none.
struct Segment : WormSegmentView<NPC> {
    /// How many more bodies are to grow behind this segment.
    float& stillToGrow() const { return npc.ai[2]; }
    float& head() const { return npc.ai[3]; }

    /// Any other segment moves as a head.
    bool IsLed() const { return previous() > 0 && previous() < Main::npc.size(); }
    NPC& Leader() const { return NPCInSlot(previous()); }
    NPC& Follower() const { return NPCInSlot(next()); }
};

/// A head's top speed and acceleration.
struct Pace {
    float topSpeed;
    float acceleration;
};

/// Makes a segment at the maker's feet, in a higher slot, so that it moves after its maker. With a full pool that is
/// the spare record, which is never active.
NPC& Grow(const NPC& maker, int type);
/// Makes the whole chain behind a head at once and links it.
void GrowWhole(NPC& head, const List<int>& parts);

/// The bodies of the mechanical worm, without its tail.
int GetDestroyerSegmentsCount();

/// Whether the body touches blocks, platforms or water. Digging also throws up dust from the blocks.
bool IsInGround(const NPC& npc, bool digs);
bool IsFarFromPlayers(const NPC& npc);

/// From the cell of the head to that of a point or of the target, in pixels.
Vector2 OffsetTo(const NPC& npc, Vector2 point);
Vector2 OffsetToTarget(const NPC& npc);

/// Draws a segment up to `spacing` pixels from its leader.
void Follow(Segment segment, float spacing);
/// Rumbles, the more often the nearer the target.
void Rumble(NPC& npc, float distance);
/// Steers toward a velocity; `offset` is the way to the target.
void Steer(Vector2& velocity, Vector2 wanted, Vector2 offset, Pace pace);
/// Falls, with little control.
void Fall(NPC& npc, Vector2 offset, Pace pace, float gravity);

/// Turns the head the way it moves and sends what others could not foresee.
void FinishHead(NPC& npc, bool inGround, bool reportsGround);

} // namespace sod::Worms
