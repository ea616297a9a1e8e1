/*
 * Changes velocities by one tick's worth, for behaviours to combine as they need. The axis helpers
 * multiply a speed by the side, so that positive means the wanted way, work on that single sign
 * and multiply back. The helpers that take a creature read its direction or collision flags, so
 * those must be up to date before the call.
 */
#include "game/npc/ai/Steering.h"

#include "content/ids/Limits.h"
#include "game/entities/NPCPool.h"

namespace sod::inline behaviour {
namespace {

// Reverses the speed, then raises a weak rebound to the minimum: speed 3 with share 0.5 and least
// 2 gives -1.5, which becomes -2.
float Rebound(float speed, float share, float least) {
    const float rebound = speed * -share;
    return Abs(rebound) < least ? least * SignOf(rebound) : rebound;
}

void AccelerateAxis(float& speed, float wanted, float step, float turn) {
    const int side = SignOf(wanted - speed);
    speed += step * side;
    // Tested after the step, so the extra turn stops once the speed has crossed zero. With speed
    // -1, wanted 4, step 0.1 and turn 0.2, it goes to -0.9 and then -0.7.
    if (wanted * side > 0 && speed * side < 0) {
        speed += turn * side;
    }
}

} // namespace

void SteerAxis(float& speed, int side, const AxisSteering& steering) {
    float forward = speed * side;
    // A speed already past the top is kept, not cut. Side 0 must leave here, since multiplying by
    // it would stop the movement.
    if (Abs(side) != 1 || forward >= steering.topSpeed) {
        return;
    }

    forward += steering.acceleration;
    if (forward < -steering.catchUpAbove) {
        forward += steering.catchUp;
    } else if (forward < 0) {
        forward += steering.turn;
    }
    speed = Min(forward, steering.topSpeed) * side;
}

void SteerAhead(NPC& npc, const AxisSteering& steering) {
    SteerAxis(npc.velocity.X, npc.direction, steering);
    // SteerAxis leaves excess speed alone, so it is cut here.
    if (npc.velocity.X * npc.direction > steering.topSpeed) {
        npc.velocity.X = steering.topSpeed * npc.direction;
    }
}

void PushAxis(float& speed, int side, const AxisPush& push) {
    if (Abs(side) != 1) {
        return;
    }
    float forward = speed * side;
    if (forward < 0) {
        forward *= push.friction;
    }
    // The limit bounds only backward movement: with limit 4, friction 0.96 and acceleration 0.1,
    // -10 becomes -9.5 and then -4. Forward speed has no cap here.
    speed = Max(forward + push.acceleration, -push.limit) * side;
}

void Accelerate(Vector2& velocity, Vector2 wanted, float step, float turn) {
    AccelerateAxis(velocity.X, wanted.X, step, turn);
    AccelerateAxis(velocity.Y, wanted.Y, step, turn);
}

void BounceOffTiles(NPC& npc, const Rebounding& rebounding) {
    if (npc.collideX) {
        // The minimum applies only to a flyer that struck while moving the way it faces; one
        // moving backward just keeps its share.
        const bool flewForward = npc.oldVelocity.X * npc.direction > 0;
        npc.velocity.X = Rebound(npc.oldVelocity.X, rebounding.share.X, flewForward ? rebounding.least.X : 0);
    }
    if (npc.collideY) {
        npc.velocity.Y = Rebound(npc.oldVelocity.Y, rebounding.share.Y, rebounding.least.Y);
    }
}

void FloatUp(NPC& npc) {
    if (npc.velocity.Y > 0) {
        npc.velocity.Y *= 0.95f;
    }
    // Up is negative, so this also cuts a climb faster than 4 down to 4.
    npc.velocity.Y = Max(npc.velocity.Y - 0.5f, -4);
    npc.TargetClosest();
}

void SteerHop(NPC& npc, float tolerance) {
    if (npc.velocity.X * npc.direction > -tolerance) {
        npc.velocity.X += 0.2f * npc.direction;
    } else {
        npc.velocity.X *= 0.93f;
    }
}

void Brake(float& speed, float factor, float stopBelow) {
    speed *= factor;
    if (Abs(speed) < stopBelow) {
        speed = 0;
    }
}

Vector2 WithLength(Vector2 vector, float length) {
    const float current = vector.Length();
    // The test keeps a zero vector from dividing by zero.
    return current > 0 ? vector * (length / current) : Vector2::Zero;
}

void FaceMotionX(NPC& npc) {
    if (npc.velocity.X != 0) {
        npc.direction = SignOf(npc.velocity.X);
    }
}

void KeepApart(NPC& npc, float push) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        if (slot == npc.whoAmI || !other.active || other.type != npc.type) {
            continue;
        }
        const Vector2 offset = npc.position - other.position;
        if (Abs(offset.X) + Abs(offset.Y) < npc.width) {
            // Only this creature moves, and pushes from several neighbours add up.
            npc.velocity += {offset.X < 0 ? -push : push, offset.Y < 0 ? -push : push};
        }
    }
}

} // namespace sod::inline behaviour
