// Ways of changing a creature's velocity that several behaviours share.
#pragma once

#include "game/entities/NPC.h"

namespace sod::inline behaviour {

/// How a flyer accelerates along one axis.
struct AxisSteering {
    float topSpeed;
    float acceleration;
    /// Added while it still moves the wrong way faster than `catchUpAbove`.
    float catchUp;
    /// Added while it still moves the wrong way more slowly. A negative value makes for a wide turn.
    float turn;
    float catchUpAbove = topSpeed;
};

/// Accelerates `speed` toward `side`, which is 1 or -1; any other side leaves it alone.
void SteerAxis(float& speed, int side, const AxisSteering& steering);

/// Steers sideways toward where it is heading, and holds it to the top speed at once.
void SteerAhead(NPC& npc, const AxisSteering& steering);

/// How a heavy part is pushed along one axis.
struct AxisPush {
    float acceleration;
    /// The speed at which it may still move the other way.
    float limit;
    /// First slows what moves the other way.
    float friction = 0.96f;
};

/// Pushes `speed` toward `side`, which is 1 or -1; any other side leaves it alone.
void PushAxis(float& speed, int side, const AxisPush& push);

/// Changes each part of a velocity by `step` toward `wanted`, and by `turn` more while it still moves the other way.
void Accelerate(Vector2& velocity, Vector2 wanted, float step, float turn);

/// How a flyer rebounds: the share of its speed that it keeps, and the least that it leaves the wall with.
struct Rebounding {
    Vector2 share{0.5f, 0.5f};
    Vector2 least{2, 1};
};

/// Rebounds a flyer from the tiles it struck in the last tick.
void BounceOffTiles(NPC& npc, const Rebounding& rebounding = {});

/// Lifts a flyer out of the water and has it look for its target again.
void FloatUp(NPC& npc);

/// Steers a hopper in mid-jump: it gains speed the way it faces, unless it is `tolerance` or more the wrong way.
void SteerHop(NPC& npc, float tolerance);

/// Multiplies `speed` by `factor`, and stops it altogether below `stopBelow`.
void Brake(float& speed, float factor, float stopBelow = 0.1f);

/// Eases the velocity toward `goal`; the greater the inertia, the more slowly.
inline void Blend(NPC& npc, Vector2 goal, float inertia) {
    npc.velocity = (npc.velocity * inertia + goal) / (inertia + 1);
}

/// The same direction with another length. A zero vector stays zero.
Vector2 WithLength(Vector2 vector, float length);

/// Heads the way it moves, unless it is not moving sideways.
void FaceMotionX(NPC& npc);

/// Pushes away from overlapping creatures of the same type.
void KeepApart(NPC& npc, float push);

} // namespace sod::inline behaviour
