// What a projectile leaves behind it: dust, and the record of where it has been.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Player.h"
#include "game/projectile/Visuals.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod {
namespace {

using namespace ProjectileAI;

/// The values of `ProjectileID::Sets::TrailingMode`.
enum class TrailMode { Positions, OncePerFrame, Poses, Smoothed, WithOwner, Headings };

// Puts the newest value in slot 0 and drops the oldest, so the length stays as it was: {c, b, a}
// with d becomes {d, c, b}. The list must hold at least one entry, since slot 0 is written
// unconditionally.
template <class T>
void Push(List<T>& trail, T newest) {
    // Shifting has to come first; writing slot 0 beforehand would lose the previous newest value
    // and store the new one twice.
    std::shift_right(trail.begin(), trail.end(), 1);
    trail[0] = newest;
}

// The three lists move together, so one index describes one past pose. The angle is a parameter
// because one trail mode stores the heading instead of the rotation.
void PushPose(Projectile& projectile, float rotation) {
    Push(projectile.oldPos, projectile.position);
    Push(projectile.oldRot, rotation);
    Push(projectile.oldSpriteDirection, projectile.spriteDirection);
}

/// Lightning that has struck sparks at its tail while that catches up.
void SparkAtTail(const Projectile& lightning) {
    // Half the sparks get a half turn, so they fly off both ways along one line.
    const float angle = lightning.rotation + (OneIn(2) ? MathHelper::Pi : 0);
    const float speed = 2 + 2 * Main::rand().NextFloat();
    Emit(lightning.oldPos.Last(),
         {.type = DustID::Vortex, .speed = Utils::ToRotationVector2(angle) * speed, .size = 1.7f, .noGravity = true});
}

// Runs from the tail forward, so every point is drawn towards a neighbour that has not been
// smoothed yet. Slot 0 stays at the recorded position.
void SmoothTrail(Projectile& projectile) {
    for (int index = projectile.oldPos.Count() - 1; index > 0; index--) {
        Vector2& point = projectile.oldPos[index];
        const Vector2 ahead = projectile.oldPos[index - 1];
        // Zero marks a slot not yet filled; pulling it along would draw a streak from the world's
        // corner.
        if (point == Vector2::Zero) {
            continue;
        }
        if (point.Distance(ahead) > 2) {
            // Closes 65% of the gap: a point 10 away ends 3.5 away. Gaps of 2 or less stay, which
            // keeps the trail from collapsing.
            point = Vector2::Lerp(point, ahead, 0.65f);
        }
        projectile.oldRot[index] = point.AngleTo(ahead);
    }
}

// Shifts the older points by the owner's last displacement, so the trail keeps its place relative
// to the owner. Slot 0 is left out because it was recorded just now.
void CarryTrailWithOwner(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    for (int index = 1; index < projectile.oldPos.Count(); index++) {
        if (projectile.oldPos[index] != Vector2::Zero) {
            projectile.oldPos[index] += owner.position - owner.oldPosition;
        }
    }
}

/// Every other one of these flames is a large one that floats.
void ShedFlame(const Projectile& arrow, int type, float largeScale) {
    Dust& flame = Emit(arrow, {.type = type, .alpha = 100});
    if (OneIn(2)) {
        flame.noGravity = true;
        flame.scale *= largeScale;
    }
}

} // namespace

// Runs after movement, so slot 0 is where this pass arrived. A mode outside the enum records
// nothing.
void RecordTrail(Projectile& projectile) {
    switch (static_cast<TrailMode>(ProjectileID::Sets::TrailingMode[projectile.type])) {
    case TrailMode::Positions:
        return Push(projectile.oldPos, projectile.position);
    case TrailMode::OncePerFrame:
        // The second condition records a first point at once, even if the frame counter is already
        // running.
        if (projectile.frameCounter == 0 || projectile.oldPos[0] == Vector2::Zero) {
            Push(projectile.oldPos, projectile.position);
            if (projectile.velocity == Vector2::Zero &&
                IsAnyOf(projectile.type, {ProjectileID::CultistBossLightningOrbArc, ProjectileID::VortexLightning})) {
                SparkAtTail(projectile);
            }
        }
        return;
    case TrailMode::Poses:
        return PushPose(projectile, projectile.rotation);
    case TrailMode::Smoothed:
        PushPose(projectile, projectile.rotation);
        return SmoothTrail(projectile);
    case TrailMode::WithOwner:
        PushPose(projectile, projectile.rotation);
        // The passes count down to -1, so 0 comes up at most once a tick, and only with an extra
        // update. Carrying on every pass would add the owner's displacement repeatedly.
        if (projectile.numUpdates == 0) {
            CarryTrailWithOwner(projectile);
        }
        return;
    case TrailMode::Headings:
        return PushPose(projectile, projectile.velocity.ToRotation());
    }
}

void ShedArrowTrail(const Projectile& projectile) {
    switch (projectile.type) {
    case ProjectileID::FireArrow:
    case ProjectileID::FlamingArrow:
        return Emit(1, projectile, {.type = DustID::Torch, .alpha = 100});
    case ProjectileID::UnholyArrow:
        // Sheds on about one pass in five, so extra updates make the dust denser.
        if (OneIn(5)) {
            Emit(projectile, {.type = DustID::Corruption, .alpha = 150, .scale = 1.1f});
        }
        return;
    case ProjectileID::JestersArrow: {
        const int type = Main::rand().NextFromList({DustID::BlueMagic, DustID::GoldMagic, DustID::PinkMagic});
        return Emit(1, projectile, {.type = type, .speed = projectile.velocity * 0.5f, .alpha = 150, .scale = 1.2f});
    }
    case ProjectileID::CursedArrow:
        return ShedFlame(projectile, DustID::CursedTorch, 2);
    case ProjectileID::FrostburnArrow:
        return Emit(1, projectile, {.type = DustID::IceTorch, .alpha = 100});
    case ProjectileID::IchorArrow:
        return ShedFlame(projectile, DustID::IchorTorch, 1.5f);
    }
}

} // namespace sod
