// Bottles that shatter: fire bombs with a lit wick, and mugs of ale.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

/// Drops leave the neck of the bottle, against its spin.
Dust& SpillFrom(const Projectile& bottle, Vector2 neck, DustLook look) {
    // The neck is given for an upright bottle, so it is turned with the bottle to find where the
    // drop starts.
    const Vector2 offset = neck.RotatedBy(ToDouble(bottle.rotation));
    look.pace = 0.25f;
    look.push = WithLength(offset, 1);
    Dust& drop = Emit({bottle.Center() + offset - Vector2(5, 5), 4, 4}, look);
    // The push points outward from the centre; a quarter turn against the flight side makes it
    // trail behind the spin.
    drop.velocity = drop.velocity.RotatedBy(ToDouble(ToFloat(-bottle.direction) * MathHelper::PiOver2));
    return drop;
}

void SpillFoam(const Projectile& mug) {
    for (int i = 0; i < 2; i++) {
        // Foam starts anywhere along a mouth 16 wide, 4 above the centre, in two drops per step.
        const Vector2 neck(MathHelper::Lerp(-8, 8, Main::rand().NextFloat()), -4.0f);
        const float size = 0.8f - 0.2f * Main::rand().NextFloat();
        SpillFrom(mug, neck, {.type = DustID::TintableDust, .size = size}).color =
            Main::rand().NextFromList({Color(255, 255, 255, 110), Color(245, 200, 30, 110)});
    }
}

} // namespace

void AI_068(Projectile& projectile) {
    constexpr int kBlastTicks = 3;
    constexpr int kBlastSize = 80;
    float& age = projectile.ai[0];
    projectile.rotation += ToFloat(projectile.direction) * 0.25f;
    if (++age >= 3) {
        FadeIn(projectile, 40);
    }
    // For the first 14 steps the bottle flies straight; then it slows sideways and starts to fall.
    if (age >= 15) {
        projectile.velocity.X *= 0.99f;
        projectile.velocity.Y = Min(projectile.velocity.Y + 0.2f, kTerminalSpeed);
    }
    // Spilling waits until the bottle is fully visible, at alpha 0.
    if (projectile.alpha == 0 && projectile.type == ProjectileID::Ale) {
        SpillFoam(projectile);
    } else if (projectile.alpha == 0 && projectile.type == ProjectileID::MolotovCocktail) {
        SpillFrom(projectile, {projectile.direction == -1 ? -4 : 4, -8},
                  {.type = DustID::Torch, .size = 1.5f, .noGravity = true});
    }
    projectile.spriteDirection = projectile.direction;

    // In its last ticks the bottle becomes its own blast: unseen, 80 wide and high. Tile collision
    // goes off first, as the larger box would reach into walls.
    if (projectile.timeLeft <= kBlastTicks) {
        projectile.tileCollide = false;
        projectile.alpha = kInvisible;
        projectile.Resize(kBlastSize, kBlastSize);
        projectile.knockBack = 8;
    } else if (projectile.wet) {
        // Water does not kill it outright but shortens its life, so that the blast above still
        // runs from the next step.
        projectile.timeLeft = kBlastTicks;
    }
}

} // namespace sod::ProjectileAI
