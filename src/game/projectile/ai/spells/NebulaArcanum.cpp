// An orb that comes to rest, hovers after a creature and lets a swarm of sparks out around itself.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileAI {
namespace {

// Refers to the projectile, so Hover and Fly change the same age and prey although they take it by
// value.
struct Orb {
    static constexpr float kHoverSpeed = 4;
    static constexpr float kLife = 600;
    Projectile& shot;

    /// Starts again when it begins to hover.
    float& age() const { return shot.ai[0]; }
    /// The slot after the creature's, so that 0 is none.
    float& prey() const { return shot.ai[1]; }
};

struct Orbiter {
    int type;
    /// How far from the centre it starts, in pixels; the upper end is excluded.
    int nearest;
    int farthest;
    /// The way it turns and how fast.
    float speed;
    float scale;
    Color color{};
};

void EmitOrbiter(const Projectile& shot, const Orbiter& look) {
    // A random unit vector. Starting places are the centre minus a multiple of it, so it points
    // from the dust to the orb.
    const Vector2 inward = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi));
    const float distance = ToFloat(Main::rand().Next(look.nearest, look.farthest));
    Dust& dust =
        Emit(shot.Center() - inward * 30, {.type = look.type,
                                           .color = look.color,
                                           .pace = 0,
                                           .push = inward.RotatedBy(ToDouble(MathHelper::PiOver2)) * look.speed,
                                           .place = shot.Center() - inward * distance,
                                           .fadeIn = 0.5f,
                                           .noGravity = true});
    // Adds a draw below 1 to the given scale, so 0.9 gives sizes from 0.9 to just under 1.9.
    dust.scale = Main::rand().NextFloat() + look.scale;
    dust.customData = shot;
}

void ShowHovering(const Projectile& shot) {
    if (OneIn(2)) {
        EmitOrbiter(shot, {DustID::Granite, 20, 31, -5, 0.9f});
    } else {
        EmitOrbiter(shot, {DustID::GemAmethyst, 10, 21, 6, 0.9f});
        EmitOrbiter(shot, {DustID::GemRuby, 10, 21, 6, 0.9f, Color::Crimson});
    }
}

void ShowFlight(const Projectile& shot) {
    if (!OneIn(3)) {
        return;
    }
    if (OneIn(2)) {
        // With the upper end excluded, 30 and 31 leave only a distance of 30.
        EmitOrbiter(shot, {DustID::Granite, 30, 31, -3, 0.5f});
    } else {
        const int type = Main::rand().NextFromList({DustID::GemAmethyst, DustID::GemRuby});
        EmitOrbiter(shot, {type, 10, 21, 6, 0.5f});
    }
}

// Passes the orb's slot on in ai1, where AI_119_NebulaSubshot looks for it. The spark starts at
// 12, but SwarmAround cuts it to 6 on its first step there.
void LetSparkOut(const Projectile& shot) {
    Spawn(shot, {.type = ProjectileID::NebulaArcanumSubshot,
                 .velocity = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi)) * 12,
                 .damage = shot.damage / 2,
                 .ai1 = ToFloat(shot.whoAmI)});
}

void Hover(Orb orb) {
    Projectile& shot = orb.shot;
    ShowHovering(shot);
    // Age is raised before this is called, so an orb that has just begun to hover comes in with 1.
    // Sparks leave at 30, 60 and so on to 240, eight in all, and only on the owner's machine, so
    // that each exists once.
    if (IsOwnedHere(shot) && ToInt(orb.age()) % 30 == 0 && orb.age() <= 240) {
        LetSparkOut(shot);
    }

    if (orb.prey() == 0) {
        const int found = FindPrey(shot, {.range = 800, .sight = Sight::CentreToBox});
        if (found >= 0) {
            // Stored one higher because slot 0 is a real creature; the reading below takes the 1
            // off again.
            orb.prey() = ToFloat(found + 1);
            shot.netUpdate = true;
        }
    }
    // It stays true to its first target, even beyond that one's death.
    const NPC* prey = orb.prey() != 0 ? CreatureInSlot(orb.prey() - 1) : nullptr;
    // A creature is found within 800 but followed up to 1000. Beyond that the orb stops steering
    // yet keeps the slot, and takes up the chase if the creature comes near again.
    if (prey != nullptr && prey->active && prey->CanBeChasedBy(&shot, true) && shot.Distance(prey->Center()) < 1000 &&
        shot.friendly) {
        // The speed matches kHoverSpeed; a faster pull would make the orb count as flying again.
        BlendVelocity(shot, WithLength(prey->Center() - shot.Center(), 4), 8);
    }
}

void Fly(Orb orb) {
    Projectile& shot = orb.shot;
    ShowFlight(shot);
    // Flies unbraked for the first steps, then loses 2 percent of its speed in each.
    if (orb.age() >= 30) {
        shot.velocity *= 0.98f;
        shot.scale = Min(shot.scale + 0.0074468083f, 1.3f);
        // Comes on top of the turn in AI_118_NebulaArcanum: 1 degree here and 6 there make 7 a
        // step.
        shot.rotation -= MathHelper::Pi / 180;
    }
    // The margin of 0.1 ends the slow approach early: 4.15 brakes to 4.067, is set to 4, and the
    // next step hovers. The age restarts, so hovering has the whole of kLife before it.
    if (shot.velocity.Length() < Orb::kHoverSpeed + 0.1f) {
        shot.velocity = WithLength(shot.velocity, Orb::kHoverSpeed);
        orb.age() = 0;
    }
}

/// Pulled back towards the orb on each axis, so that it swings around it.
Step SwarmAround(Projectile& spark, const Projectile& orb) {
    // Carries the spark along by the orb's own last movement. A zero old position is taken as none
    // recorded; using it would throw the spark across the world.
    if (orb.oldPos[1] != Vector2::Zero) {
        spark.position += orb.position - orb.oldPos[1];
    }
    if (spark.Center().HasNaNs()) {
        return KillAndEnd(spark);
    }
    const Vector2 way = orb.Center() - spark.Center();
    // The pull is 0.15 on each axis whatever the distance, and nothing on an axis where the two
    // are level.
    spark.velocity += Vector2(SignOf(way.X), SignOf(way.Y)) * 0.15f;
    if (spark.velocity.Length() > 6) {
        spark.velocity = WithLength(spark.velocity, 6);
    }
    return Step::Continues;
}

} // namespace

void AI_118_NebulaArcanum(Projectile& projectile) {
    const Orb orb{projectile};
    // Counted before the phase is chosen, so that the 0 set by Fly stands until the next step.
    orb.age()++;
    FadeIn(projectile, 15);
    projectile.rotation -= MathHelper::Pi / 30;
    if (projectile.velocity.Length() > Orb::kHoverSpeed) {
        Fly(orb);
    } else {
        Hover(orb);
    }
    if (projectile.alpha < 150) {
        Glow(projectile, {0.7f, 0.2f, 0.6f});
    }
    // Applies in both phases, so an orb that never slows down ends as well.
    if (orb.age() >= Orb::kLife) {
        projectile.Kill();
    }
}

void AI_119_NebulaSubshot(Projectile& projectile) {
    constexpr float kLife = 420;
    float& age = projectile.ai[0];
    const int orbSlot = ToInt(projectile.ai[1]);
    if (++age >= kLife) {
        return;
    }

    const Projectile* orb = orbSlot >= 0 && orbSlot < Main::maxProjectiles ? &Main::projectile[orbSlot] : nullptr;
    // The slot may be empty or hold something else by now, so what is in it must still be an
    // active orb.
    if (orb != nullptr && (!orb->active || orb->type != ProjectileID::NebulaArcanum)) {
        orb = nullptr;
    }
    if (orb != nullptr) {
        // The spark has been ended, so nothing more may be shown for it.
        if (SwarmAround(projectile, *orb) == Step::Ends) {
            return;
        }
    } else {
        // Without its orb the spark ends at once, though this last step may still leave a glint,
        // tied to no orb.
        age = kLife;
        projectile.Kill();
    }

    if (OneIn(2)) {
        Dust& glint = Emit({projectile.Center(), 8, 8}, {.type = DustID::GemAmethyst,
                                                         .pace = 0,
                                                         .push = projectile.velocity,
                                                         .place = projectile.Center(),
                                                         .size = 1.5f,
                                                         .noGravity = true});
        if (orb != nullptr) {
            glint.customData = *orb;
        }
    }
    // The spark itself is never seen; its glints show where it is.
    projectile.alpha = kInvisible;
}

} // namespace sod::ProjectileAI
