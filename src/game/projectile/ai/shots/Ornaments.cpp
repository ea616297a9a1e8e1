// What hangs in the air for a moment: mushrooms from a spear, and a festive star with the ornaments it throws.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// AI_030 picks one of three behaviours by type. Mushrooms take the default, Fade, which slows and
// fades them until they die. Shine runs the star: it spins and throws ornaments for 50 steps, then
// slows down and dies. The ornaments it spawns come back through AI_030 into Dangle, which reads
// the look that ThrowOrnament put in ai[1].
void Fade(Projectile& mushroom) {
    mushroom.velocity *= 0.8f;
    mushroom.rotation += 0.2f;
    mushroom.alpha += 4;
    if (mushroom.alpha >= kInvisible) {
        mushroom.Kill();
    }
}

/// The faster, the more often.
void Glitter(const Projectile& shot, Color color) {
    // One in 8 at rest, one in 5 at speed 3, and one in 4 from speed 4 upward.
    if (OneIn(Max(4, 8 - ToInt(shot.velocity.Length())))) {
        Emit(DustArea(shot).Grown(-5), {.type = DustID::TintableDustLighted,
                                        .alpha = 254,
                                        .color = color,
                                        .pace = 0,
                                        .push = shot.velocity * 0.75f});
    }
}

struct Star {
    static constexpr float kThrowingSteps = 50;
    static constexpr float kLife = 100;
    Projectile& shot;

    float& age() const { return shot.ai[0]; }
};

/// To one side and the other by turns, ever more slowly.
void ThrowOrnament(Star star) {
    const Projectile& shot = star.shot;
    // Throws come at ages 10, 20, 30 and 40, so this alternates between them. The parity of the
    // slot swaps the order, so that stars in neighbouring slots begin on opposite sides.
    const bool isEvenThrow = ToInt(star.age()) % 20 == 0;
    const bool isEvenSlot = shot.whoAmI % 2 == 0;
    const float side = isEvenThrow != isEvenSlot ? -MathHelper::PiOver2 : MathHelper::PiOver2;
    const float share = star.age() / Star::kThrowingSteps;
    // The scatter around the side shrinks with age: up to 0.166 * 5 = 0.83 radians at age 10, and
    // 0.32 at age 40.
    const float angle = side + MathHelper::Lerp(0.2f, 0.03f, share) * Main::rand().Next(-5, 5);
    // The base is 5 or 7. At age 10 that gives 4 or 5.6; at age 40 it would be 1 or 1.4, so the
    // floor of 2.5 takes over.
    const float speed = Max(2.5f, (1 - share) * ToFloat(Main::rand().Next(2) * 2 + 5));
    const int look = Main::rand().Next(4);
    Spawn(shot, {.type = ProjectileID::OrnamentFriendly,
                 .velocity = WithLength(shot.velocity.RotatedBy(ToDouble(angle)), speed),
                 .damage = shot.damage,
                 .knockBack = shot.knockBack * 0.25f,
                 .ai1 = ToFloat(look)});
}

void Shine(Star star) {
    Projectile& shot = star.shot;
    Glitter(shot, {255, 255, 0});
    // Taken before the age goes up, so that the step that crosses the limit can be told apart
    // further down.
    const bool wasThrowing = star.age() <= Star::kThrowingSteps;
    if (!wasThrowing) {
        shot.velocity *= 0.9f;
        // Unwinds the spin toward upright. The wrap below leaves at most one turn to undo.
        shot.rotation *= 0.9f;
    } else {
        shot.rotation += 0.2f;
        if (shot.rotation > MathHelper::TwoPi) {
            shot.rotation -= MathHelper::TwoPi;
        }
    }

    star.age()++;
    if (IsOwnedHere(shot) && star.age() < Star::kThrowingSteps && ToInt(star.age()) % 10 == 0) {
        ThrowOrnament(star);
    }
    // True only as the age goes from 50 to 51, so the end of throwing is sent once.
    if (wasThrowing && star.age() > Star::kThrowingSteps) {
        shot.netUpdate = true;
    }
    if (star.age() > Star::kLife) {
        shot.Kill();
    }
}

Color OrnamentColor(int look) {
    constexpr Array kColors{Color(255, 100, 100), Color(100, 255, 100), Color(100, 100, 255), Color(255, 255, 100)};
    // A look outside the table gets white instead of reading past its end.
    return look >= 0 && look < std::ssize(kColors) ? kColors[look] : Color::White;
}

/// Drifts to a halt, hangs there and falls.
void Dangle(Projectile& ornament) {
    constexpr float kPause = 50;
    float& pause = ornament.ai[0];
    ornament.frame = ToInt(ornament.ai[1]);
    if (pause < 0) {
        // A pause below 0 is the falling state. Nothing here raises it again, so the fall is
        // final.
        ornament.velocity.Y = Min(ornament.velocity.Y + 0.25f, 14);
    } else {
        Glitter(ornament, OrnamentColor(ornament.frame));
        ornament.velocity *= 0.95f;
        if (ornament.velocity.Length() < 0.25f) {
            // Only the step that stops the ornament gets in here; from then on the velocity is
            // zero and the pause just runs down. Clients leave setting the pause to the machine
            // that sends the update.
            if (ornament.velocity != Vector2::Zero) {
                ornament.velocity = {};
                if (!Main::NetClientOnly()) {
                    pause = kPause;
                    ornament.netUpdate = true;
                }
            }
            pause--;
        }
    }
    float& rocking = ornament.localAI[0];
    // Swings up to one radian either way, with a full swing about every 63 steps, and goes on
    // during the fall.
    ornament.rotation = std::sin(++rocking / 10);
}

} // namespace

void AI_030(Projectile& projectile) {
    switch (projectile.type) {
    case ProjectileID::OrnamentFriendly:
        return Dangle(projectile);
    case ProjectileID::OrnamentStar:
        return Shine({projectile});
    default:
        return Fade(projectile);
    }
}

} // namespace sod::ProjectileAI
