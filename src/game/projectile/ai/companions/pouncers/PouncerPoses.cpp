// How those that pounce run, leap and fly. The pets among them only roll.

#include "base/utils/Angles.h"
#include "game/projectile/ai/companions/pouncers/Pouncer.h"
#include "game/state/TypeProperties.h"

namespace sod::ProjectileAI {
namespace {

// Picks the frame and tilt of a body from its speed, its mode timer and its kind. FlyBack, Lunge
// and Walk call the pose function for their mode. The frame and its counter live on the body and
// carry over between calls, so a pose may find a frame left by another one and must bring it into
// its own run. A vertical speed of exactly 0 is read as standing, so Walk and Lunge pose the body
// before they add gravity.
void Show(Projectile& body, int frame) {
    body.frame = frame;
    body.frameCounter = 0;
}

/// Counts up and shows the next frame at `limit`, within a run of frames.
void Run(Projectile& body, int step, int limit, int first, int last) {
    body.frameCounter += step;
    if (body.frameCounter >= limit) {
        Show(body, body.frame + 1);
    }
    // This both loops the run and catches a frame left over from another pose.
    if (body.frame < first || body.frame > last) {
        body.frame = first;
    }
}

int LastFrame(const Projectile& body) {
    return Main::projFrames[body.type] - 1;
}

int StrideOf(const Projectile& body) {
    // The 1 keeps the legs moving at a crawl. At speed 5.5 it gives 6, so a limit of 11 is reached
    // on the second step.
    return ToInt(Abs(body.velocity.X)) + 1;
}

bool IsWalking(const Projectile& body) {
    // The place must have changed too, so a body that pushes against a wall does not walk on the
    // spot.
    return body.position.X != body.oldPosition.X && Abs(body.velocity.X) >= 0.5f;
}

void PoseFrogInAir(Projectile& frog) {
    if (frog.velocity.Y < 0) {
        if (frog.frame < 5 || frog.frame > 9) {
            Show(frog, 6);
        } else {
            // Rising plays one frame a step and holds 9, which is where the fall takes over.
            Show(frog, Min(frog.frame + 1, 9));
        }
    } else if (frog.frame < 9 || frog.frame > 13) {
        frog.frame = 9;
        frog.frameCounter = 1;
    } else if (++frog.frameCounter >= 2) {
        Show(frog, Min(frog.frame + 1, 11));
    }
}

void PoseFrogOnGround(Projectile& frog) {
    int& count = frog.frameCounter;
    if (frog.velocity.X == 0) {
        // It breathes, and sometimes looks about.
        count++;
        if (count >= 28 && OneIn(50)) {
            count = 0;
        }
        // Counts 1 to 15 give frames 1 to 4, then 16 gives 3, 20 gives 2 and 24 gives 1. From 28
        // on Max holds frame 1 until the one in 50 chance starts the next breath.
        frog.frame = 1 + Max(0, count < 16 ? count / 4 : 6 - count / 4);
    } else if (Abs(frog.velocity.X) < 0.5f) {
        Show(frog, 0);
    } else {
        count += StrideOf(frog);
        // Staying below 120 keeps the frame within 5 to 12.
        count = count >= 120 ? 0 : count;
        frog.frame = count / 15 + 5;
    }
}

} // namespace

void PoseInFlight(const Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    if (pouncer.IsFlinx()) {
        Run(body, 1, 4, 2, LastFrame(body));
        body.rotation = Utils::AngleTowards(body.rotation, body.rotation + body.spriteDirection * 0.25f, 0.25f);
    } else if (pouncer.IsPirate()) {
        Run(body, 1, 4, 10, 13);
        body.rotation = body.velocity.X * 0.1f;
    } else if (pouncer.IsFrog()) {
        body.frameCounter = body.frameCounter >= 11 ? 0 : body.frameCounter + 1;
        body.frame = body.frameCounter / 3 + 14;
        body.rotation = body.velocity.X * 0.15f;
    } else if (pouncer.IsTiger()) {
        body.frame = pouncer.IsSmallTiger() ? 8 : 10;
        body.rotation += body.spriteDirection * 0.6f;
    }
}

void PoseInLunge(const Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    const bool stands = body.velocity.Y == 0;
    if (pouncer.IsPirate()) {
        // As the timer falls from 15 to 1 this adds 0, 1 and 2: frames 4 to 6 on the ground, 7 to
        // 9 in the air.
        body.frame = ToInt(15 - pouncer.timer()) / 5 + (stands ? 4 : 7);
    } else if (pouncer.IsFrog()) {
        // The tongue goes out and comes back.
        const int step = ToInt((20 - pouncer.timer()) / 20 * 5);
        body.frame = (step < 3 ? step : 4 - step) + (stands ? 18 : 21);
        body.velocity.X *= stands ? 0.8f : 1;
    }
}

void PoseOnFoot(const Pouncer& pouncer) {
    Projectile& body = pouncer.body;
    if (pouncer.IsPet()) {
        return;
    }
    const bool stands = body.velocity.Y == 0;
    if (pouncer.IsFlinx()) {
        if (stands) {
            body.rotation = Utils::AngleTowards(body.rotation, 0, 0.3f);
        } else {
            body.rotation = Min(body.velocity.Y, 4.0f) * -0.1f - (body.spriteDirection == -1 ? MathHelper::TwoPi : 0);
        }
    } else {
        body.rotation = 0;
    }

    if (pouncer.IsFrog()) {
        stands ? PoseFrogOnGround(body) : PoseFrogInAir(body);
    } else if (!stands) {
        Show(body, pouncer.IsPirate() ? 14 : pouncer.IsTiger() && !pouncer.IsSmallTiger() ? 9 : 1);
    } else if (!IsWalking(body)) {
        Show(body, 0);
    } else if (pouncer.IsPirate()) {
        Run(body, StrideOf(body), 11, 0, 3);
    } else {
        const int last = pouncer.IsFlinx() ? LastFrame(body) : pouncer.IsSmallTiger() ? 7 : 9;
        Run(body, StrideOf(body), 11, 2, last);
    }
}

} // namespace sod::ProjectileAI
