#pragma once

// The small steps that behaviours are made of.

#include "game/entities/Projectile.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"

namespace sod::ProjectileAI {

/// What a part of a behaviour tells its caller. Killing a projectile does not in itself end the update step.
enum class Step { Continues, Ends };

/// Most sprites point up; this turns one to face along an angle.
inline constexpr float kUprightSprite = 1.57f;
inline constexpr float kTerminalSpeed = 16;
inline constexpr int kInvisible = 255;

/// True once: when the slot is still 0, which it then marks with 1.
inline bool FirstTime(float& mark) {
    if (mark != 0) {
        return false;
    }
    mark = 1;
    return true;
}

[[nodiscard]] inline Step KillAndEnd(Projectile& projectile) {
    projectile.Kill();
    return Step::Ends;
}

// The owner.

Player& OwnerOf(const Projectile& projectile);

/// Only the owner's machine takes decisions, spawns things and changes the world.
bool IsOwnedHere(const Projectile& projectile);

struct Offspring {
    int type = 0;
    Vector2 velocity{};
    int damage = 0;
    float knockBack = 0;
    float ai0 = 0;
    float ai1 = 0;
};

/// Spawns a projectile of the same owner at the parent's centre.
void Spawn(const Projectile& parent, const Offspring& child);

// Motion.

inline void LimitFallSpeed(Projectile& projectile, float limit = kTerminalSpeed) {
    projectile.velocity.Y = Min(projectile.velocity.Y, limit);
}

inline float ManhattanLength(Vector2 vector) {
    return Abs(vector.X) + Abs(vector.Y);
}

/// Moves the velocity one part in `inertia` of the way to the wanted one.
inline void BlendVelocity(Projectile& projectile, Vector2 wanted, float inertia) {
    projectile.velocity = (projectile.velocity * (inertia - 1) + wanted) / inertia;
}

/// The vector at the given length; zero stays zero.
[[nodiscard]] inline Vector2 WithLength(Vector2 vector, float length) {
    return vector.SafeNormalize(Vector2::Zero) * length;
}

/// Brakes a projectile that rolls along the ground. True in the step in which it has all but stopped.
bool BrakeOnGround(Projectile& projectile, float friction);
/// Brakes likewise, and halts it on every machine once it has all but stopped.
void RollToRest(Projectile& projectile, float friction);

// Looks.

inline void PointAlongFlight(Projectile& projectile, float spriteAngle = kUprightSprite) {
    projectile.rotation = projectile.velocity.ToRotation() + spriteAngle;
}

/// For a sprite that faces right and is mirrored when it flies left.
inline void FaceFlightMirrored(Projectile& projectile) {
    projectile.spriteDirection = projectile.velocity.X < 0 ? -1 : 1;
    projectile.rotation = (projectile.velocity * ToFloat(projectile.spriteDirection)).ToRotation();
}

/// Chooses one of several frames for good; the frame counter remembers that it has.
inline void PickLookOnce(Projectile& projectile, int looks) {
    if (projectile.frameCounter == 0) {
        projectile.frameCounter = 1;
        projectile.frame = Main::rand().Next(looks);
    }
}

inline void FadeIn(Projectile& projectile, int amount) {
    projectile.alpha = Max(projectile.alpha - amount, 0);
}

/// Loops through the first `frames` frames, showing each for `stepsPerFrame` steps.
void Animate(Projectile& projectile, int stepsPerFrame, int frames);
/// Loops through the whole sheet.
void Animate(Projectile& projectile, int stepsPerFrame);

/// Adds light at the centre.
void Glow(const Projectile& projectile, Vector3 light);
/// Lights every open tile along a line.
void LightLine(Vector2 from, Vector2 to, float width, Vector3 light);

} // namespace sod::ProjectileAI
