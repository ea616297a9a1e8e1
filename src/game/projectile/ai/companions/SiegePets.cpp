// The small companions that the siege leaves behind, and a star of the same manners: they float by the owner's
// shoulder.
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"

namespace sod::ProjectileAI {
namespace {

// The length of a cycle in steps. The bobbing and the star's pulse are fractions of it.
constexpr float kCycle = 120;
constexpr float kJumpDistance = 1000;

struct PetManners {
    int type;
    /// How often it bobs in a cycle; 0 for never.
    float bobs;
    /// Nearer than this to its place it brakes.
    float catchRadius;
    // The share of the remaining way that is covered in a step.
    float easing;
    float tilt;
    // Steps for which a frame is shown while the pet is fast, then while it is slow; below them
    // the frame count, where 0 leaves the count to Animate.
    int fastFrame;
    int slowFrame;
    int frames;
};

constexpr PetManners kManners[] = {
    {ProjectileID::SiegePetDragon, 0, 4, 0.1f, 0.08f, 4, 6, 3},
    {ProjectileID::SiegePetGhost, 1, 6, 0.1f, 0.08f, 4, 10, 4},
    {ProjectileID::SiegePetGato, 2, 3, 0.1f, 0.08f, 2, 4, 4},
    {ProjectileID::UpbeatStar, 1, 4, 0.025f, 0.04f, 4, 6, 0},
};

// A type without a row of its own gets the dragon's manners, so the result always refers to a
// valid row.
const PetManners& MannersOf(int type) {
    const auto* row = std::ranges::find(kManners, type, &PetManners::type);
    return row != std::end(kManners) ? *row : kManners[0];
}

float& CycleOf(Projectile& pet) {
    return pet.localAI[0];
}

// This must run once a step for a pet: Twinkle does it for the star, and AI_144_SiegePet for the
// others.
void RunCycle(Projectile& pet) {
    if (++CycleOf(pet) > kCycle) {
        CycleOf(pet) = 0;
    }
}

void Haunt(Projectile& ghost, const Player& owner) {
    if (OneIn(24)) {
        // The flame comes from the ghost's head. The offset depends on the facing and turns with
        // the body, so it stays in place when the ghost leans.
        const Vector2 head = Vector2(ghost.spriteDirection == -1 ? -6 : -2, -26).RotatedBy(ToDouble(ghost.rotation));
        Emit({ghost.Center() + head, 8, 8},
             {.type = DustID::IceTorch, .speed = {0, -2}, .alpha = 100, .pace = 0.5f, .noGravity = true});
    }
    constexpr Vector3 kLight{0.3f, 0.5f, 1};
    LightLine(ghost.Center(), ghost.Center() + ghost.velocity * 6, 20, kLight);
    LightLine(ghost.Left(), ghost.Right(), 20, kLight);
    LightLine(owner.Center(), owner.Center() + owner.velocity * 6, 40, kLight);
    LightLine(owner.Left(), owner.Right(), 40, kLight);
}

void Twinkle(Projectile& star) {
    float& spin = star.localAI[1];
    RunCycle(star);
    spin = std::fmod(spin + star.velocity.X * 0.01f + 1 / kCycle, MathHelper::TwoPi);
    const float speed = star.velocity.Length();
    const bool isFast = speed >= 4;
    // A slow star loses a tenth of its spin in each step, so it comes nearly to rest, while a fast
    // one keeps what it gathers.
    spin *= isFast ? 1 : 0.9f;
    if ((isFast && OneIn(15)) || (!isFast && speed > 0.1f && OneIn(30))) {
        Emit(star, {.type = DustID::YellowStarDust, .scale = isFast ? 0.9f : 1.0f, .pace = 0.2f}).noLightEmittence =
            true;
    }
    // The cycle becomes a ramp up and down. At 30 the half is 0.5, the pulse 0.575 and the alpha
    // 108; at 60 the star is at its clearest, with an alpha of 63.
    const float half = CycleOf(star) / kCycle * 2;
    const float pulse = MathHelper::Lerp(0.4f, 0.75f, half > 1 ? 2 - half : half);
    star.alpha = ToInt(Clamp((1 - pulse) * 255, 0.0f, 255.0f));
}

/// Ahead of the owner, or behind while another pet has that place.
Vector2 PlaceOf(Projectile& pet, const Player& owner, const PetManners& manners) {
    Vector2 place(owner.direction * 30, -20);
    if (manners.bobs > 0) {
        // The bobs must be whole numbers, or the height would jump when the cycle starts over.
        // With 2 bobs, a cycle of 30 gives -2.
        place.Y += std::cos(CycleOf(pet) / kCycle * MathHelper::TwoPi * manners.bobs) * 2;
    }
    if (pet.type != ProjectileID::SiegePetGhost && (owner.suspiciouslookingTentacle || owner.petFlagSiegeGhost)) {
        // From 30 ahead this moves the pet to 34 behind. The ghost is exempt, as its own flag
        // would otherwise push it back.
        place.X -= 64 * ToFloat(owner.direction);
    }
    return place;
}

// A pet 50 away with an easing of 0.1 moves 5, and within half its catch radius it covers the rest
// at once. The way is measured again after a jump. Exactly on its goal the way is zero, so only
// the brake acts and the velocity dies down.
void FloatTo(Projectile& pet, const Player& owner, Vector2 place, const PetManners& manners) {
    const Vector2 goal = owner.MountedCenter() + place;
    const float distance = pet.Distance(goal);
    if (distance > kJumpDistance) {
        pet.SetCenter(owner.Center() + place);
    }
    if (distance < manners.catchRadius) {
        pet.velocity *= 0.25f;
    }
    const Vector2 way = goal - pet.Center();
    if (way != Vector2::Zero) {
        pet.velocity = way.Length() < manners.catchRadius / 2 ? way : way * manners.easing;
    }
}

} // namespace

void AI_144_SiegePet(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    if (owner.dead) {
        projectile.Kill();
        return;
    }
    LiveByBuff(projectile);
    const PetManners& manners = MannersOf(projectile.type);
    const bool isStar = projectile.type == ProjectileID::UpbeatStar;
    if (isStar) {
        Twinkle(projectile);
    } else if (projectile.type == ProjectileID::SiegePetGhost) {
        Haunt(projectile, owner);
    }

    // The facing must be set before the lean below, which uses it to decide which way vertical
    // flight tips the pet.
    projectile.direction = projectile.spriteDirection = owner.direction;
    FloatTo(projectile, owner, PlaceOf(projectile, owner, manners), manners);
    const bool isFast = projectile.velocity.Length() > 6;
    if (isFast) {
        EaseRotation(projectile, manners.tilt * projectile.velocity.X +
                                     projectile.velocity.Y * ToFloat(projectile.spriteDirection) * 0.02f);
    } else {
        SettleRotation(projectile);
    }
    const int ticks = isFast ? manners.fastFrame : manners.slowFrame;
    if (manners.frames > 0) {
        Animate(projectile, ticks, manners.frames);
    } else {
        Animate(projectile, ticks);
    }
    // The star has already moved its cycle on in Twinkle, and a second call would make it pulse
    // twice as fast.
    if (!isStar) {
        RunCycle(projectile);
    }
}

} // namespace sod::ProjectileAI
