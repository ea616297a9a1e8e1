// What an explosive shows and does while its fuse burns.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/explosive/Explosive.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {
namespace {

// Gives explosives their dust while the fuse burns, and drives the rockets. BurnFuse takes one
// branch by family: bombs, grenades, mines and fragments only change their looks, while Thrust
// speeds up plain rockets and ThrustAndHome also steers the homing ones. Both kinds of rocket
// share LeaveExhaust. AimScarabBomb is a second way in, for a bomb that is already stuck, and
// turns it towards its owner. The random sizes come from the tenths made here: 5 choices give 0 to
// 0.4.
float Tenths(int choices) {
    return Main::rand().Next(choices) * 0.1f;
}

// Bombs.

int SparkOf(const Projectile& bomb) {
    switch (bomb.type) {
    case ProjectileID::ScarabBomb:
        return DustID::BlueTorch;
    case ProjectileID::WetBomb:
        return Dust::dustWater();
    case ProjectileID::LavaBomb:
        return DustID::Lava;
    case ProjectileID::HoneyBomb:
        return DustID::Honey;
    case ProjectileID::DirtBomb:
    case ProjectileID::DirtStickyBomb:
        return DustID::Dirt;
    default:
        return DustID::Torch;
    }
}

/// A point given from the top of the upright sprite.
Vector2 OnFuse(const Projectile& bomb, Vector2 offset) {
    // The offset is turned with the bomb and then stretched by a tenth. For an upright bomb of
    // height 22, (0, -6) becomes -6 - 11 = -17, and so 18.7 above the middle.
    return bomb.Center() + (offset - Vector2(0, bomb.height / 2)).RotatedBy(ToDouble(bomb.rotation)) * 1.1f;
}

void Spark(const Projectile& bomb, int sideways) {
    Dust& spark =
        Emit(bomb, {.type = SparkOf(bomb), .alpha = 100, .place = OnFuse(bomb, {sideways, -6}), .noGravity = true});
    // Replaces the scale that Emit gave, so sparks measure 1 to 1.4.
    spark.scale = Tenths(5) + 1;
}

// A SiegeGoblinBomb sparks in every step, on the side it flies to. A BombFish shows nothing, and
// the others fizz in about half of their steps.
void Fizz(const Projectile& bomb) {
    if (bomb.type == ProjectileID::SiegeGoblinBomb) {
        Spark(bomb, SignOf(bomb.velocity.X) * 6);
    } else if (bomb.type != ProjectileID::BombFish && OneIn(2)) {
        Dust& smoke = Emit(bomb, {.type = DustID::Smoke, .alpha = 100, .place = OnFuse(bomb, {}), .noGravity = true});
        smoke.scale = Tenths(5) + 0.1f;
        smoke.fadeIn = Tenths(5) + 1.5f;
        Spark(bomb, 0);
    }
}

// Mines and fragments.

DustArea ExhaustOf(const Projectile& body) {
    // Lies half a step behind the body, so the dust trails it.
    return DustArea(body).Grown(-4).Moved(Vector2(-1, -1) - body.velocity * 0.5f);
}

/// A mine at rest is hard to see.
void SmokeOrHide(Projectile& mine) {
    // Both axes must be slow. One step of gravity leaves a resting mine at 0.194 in Settle, just
    // below this limit, so raising gravity could keep mines from ever hiding.
    if (Abs(mine.velocity.X) < 0.2f && Abs(mine.velocity.Y) < 0.2f) {
        // Fades by 2 a step, so it takes 100 steps to reach 200, where it remains faintly visible.
        // Any motion undoes this at once.
        mine.alpha = Min(mine.alpha + 2, 200);
        return;
    }
    mine.alpha = 0;
    Dust& smoke = Emit(ExhaustOf(mine), {.type = DustID::Smoke, .alpha = 100, .pace = 0.05f, .noGravity = true});
    smoke.scale *= Tenths(5) + 1.6f;
}

void Smoulder(Projectile& fragment) {
    // The two are rolled separately, so a step can bring both, one or neither.
    for (const auto& [type, oneIn] : {std::pair{DustID::GoldFlame, 25}, std::pair{DustID::Smoke, 5}}) {
        if (OneIn(oneIn)) {
            Emit(fragment, {.type = type, .alpha = 100, .pace = 0, .size = 1.3f, .noGravity = true});
        }
    }
    PickLookOnce(fragment, 4);
}

// Rockets.

int FlameOf(const Projectile& rocket) {
    // Rockets with a liquid mix it with fire: one roll in three gives a torch flame instead.
    switch (rocket.type) {
    case ProjectileID::ClusterRocketI:
    case ProjectileID::ClusterRocketII:
    case ProjectileID::ClusterSnowmanRocketI:
    case ProjectileID::ClusterSnowmanRocketII:
        return DustID::GoldFlame;
    case ProjectileID::WetRocket:
    case ProjectileID::WetSnowmanRocket:
        return OneIn(3) ? DustID::Torch : Dust::dustWater();
    case ProjectileID::LavaRocket:
    case ProjectileID::LavaSnowmanRocket:
        return OneIn(3) ? DustID::Torch : DustID::Lava;
    case ProjectileID::HoneyRocket:
    case ProjectileID::HoneySnowmanRocket:
        return OneIn(3) ? DustID::Torch : DustID::Honey;
    default:
        return DustID::Torch;
    }
}

constexpr auto kNukes = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::MiniNukeRocketI, ProjectileID::MiniNukeRocketII, ProjectileID::MiniNukeSnowmanRocketI,
     ProjectileID::MiniNukeSnowmanRocketII});

/// Two copies of a flame, each `growth` larger than the last: one flies off anywhere, the other in a spiral.
void Sparkle(const Projectile& nuke, const Dust& flame, float growth) {
    // Starts from the dust it is given, so a copy of a copy has grown twice.
    const auto copy = [growth](const Dust& original) -> Dust& {
        Dust& made = Dust::NewDustPerfect(original.position, original.type, original.velocity, original.alpha,
                                          original.color, original.scale + growth);
        made.noGravity = true;
        return made;
    };
    // Without a flame there is nothing to copy. The same is asked of the first copy before the
    // second is made from it.
    if (flame.dustIndex == Dust::Refused) {
        return;
    }

    Dust& stray = copy(flame);
    stray.velocity = Main::rand().NextVector2Circular(3, 3);
    if (stray.dustIndex != Dust::Refused) {
        // The angle follows timeLeft and makes a full turn in 20 steps, 18 degrees each, which
        // draws the spiral.
        copy(stray).velocity = Utils::ToRotationVector2(nuke.timeLeft / 20.0f * MathHelper::TwoPi) * 3;
    }
}

// What sets the two kinds of rocket apart. A random part is added to both sizes: a flameScale of 2
// multiplies the flame by 2 to 2.9, and a smokeSwell of 1 gives a fadeIn of 1 to 1.4.
struct Exhaust {
    float flameScale;
    float smokeSwell;
    float sparkleGrowth;
    /// Each flame and puff is made only half of the time.
    bool sputters;
};

void EmitFlame(const Projectile& rocket, const DustArea& area, int type, const Exhaust& exhaust) {
    Dust& flame = Emit(area, {.type = type, .alpha = 100, .pace = 0.2f, .noGravity = true});
    flame.scale *= Tenths(10) + exhaust.flameScale;

    const bool water = type == Dust::dustWater();
    // Drops of liquid are smaller than flames and are dragged along with a tenth of the rocket's
    // velocity.
    if (water || type == DustID::Honey || type == DustID::Lava) {
        flame.scale *= water ? 0.65f : 0.5f;
        flame.velocity += rocket.velocity * 0.1f;
    }
    if (kNukes[rocket.type]) {
        Sparkle(rocket, flame, exhaust.sparkleGrowth);
    }
}

/// Twice a step, so that a fast rocket leaves no gaps.
void LeaveExhaust(const Projectile& rocket, const Exhaust& exhaust) {
    // Rolled once for both halves of the step, so their flames are of the same kind.
    const int flameType = FlameOf(rocket);
    for (const float ahead : {0.0f, 0.5f}) {
        const DustArea area = ExhaustOf(rocket).Moved(rocket.velocity * ahead);
        // Flame and smoke roll apart, so a sputtering rocket can leave one without the other.
        if (!exhaust.sputters || OneIn(2)) {
            EmitFlame(rocket, area, flameType, exhaust);
        }
        if (!exhaust.sputters || OneIn(2)) {
            Dust& smoke = Emit(area, {.type = DustID::Smoke, .alpha = 100, .scale = 0.5f, .pace = 0.05f});
            smoke.fadeIn = Tenths(5) + exhaust.smokeSwell;
        }
    }
}

void Thrust(Projectile& rocket) {
    // Takes the larger axis, not the length, so a diagonal rocket may end up faster than a level
    // one.
    const float speed = Max(Abs(rocket.velocity.X), Abs(rocket.velocity.Y));
    if (speed >= 8) {
        LeaveExhaust(rocket, {.flameScale = 2, .smokeSwell = 1, .sparkleGrowth = 0, .sputters = false});
    }
    if (speed < 15) {
        // Grows by a tenth until an axis reaches 15, and may overshoot: 14 becomes 15.4 and then
        // stays. A rocket at rest remains at rest.
        rocket.velocity *= 1.1f;
    }
}

void Home(Explosive rocket) {
    constexpr float kBlindAge = 30;
    Projectile& body = rocket.body;
    const bool fromMount = body.type == ProjectileID::SantankMountRocket;

    // While it is blind or finds no prey, it keeps its course and only its speed changes.
    Vector2 heading = body.velocity;
    // AI_016 counts the age as well, so from zero it goes 1, 3, 5 and passes 30 in the sixteenth
    // step. Holding it at 30 lets each later step search again.
    if (++rocket.age() > kBlindAge) {
        rocket.age() = kBlindAge;
        const int prey = FindPrey(body, {.range = fromMount ? 650.0f : 600.0f, .measure = Measure::Manhattan});
        if (prey >= 0) {
            heading = Main::npc[prey].Center() - body.Center();
        }
    }
    // Closes a twelfth of the gap to the full speed in the wanted direction, which makes wide
    // turns. Without any heading it goes straight up.
    body.velocity =
        Vector2::Lerp(body.velocity, heading.SafeNormalize(-Vector2::UnitY) * (fromMount ? 12 : 16), 1 / 12.0f);
}

void ThrustAndHome(Explosive rocket) {
    const float steps = ++rocket.stepsLived();
    // Fades in: 229 in step 3, 103 in step 6, and fully visible from step 7. The cap catches the
    // first values, which start at 313.
    rocket.body.alpha = steps > 6 ? 0 : Min(ToInt(355 - 42 * steps), kInvisible);
    // The exhaust waits until the tenth step, when the rocket has been in full view for a while.
    if (steps > 9) {
        LeaveExhaust(rocket.body, {.flameScale = 1.4f, .smokeSwell = 0.5f, .sparkleGrowth = 0.5f, .sputters = true});
    }
    Home(rocket);
}

// The scarab bomb.

Dust& EmitScarabSpark(Vector2 position, int type, Vector2 velocity, float scale = 2) {
    Dust& spark = Dust::NewDustPerfect(position, type, velocity, 0, {}, scale);
    spark.noGravity = true;
    return spark;
}

void SprayFromScarab(const Projectile& bomb, Vector2 back) {
    const auto scatter = [] { return Main::rand().NextVector2Circular(0.25f, 0.25f); };
    // The three kinds of spark are rolled independently of each other.
    if (OneIn(3)) {
        Dust& spark = EmitScarabSpark(bomb.Center() + back * 10, DustID::BlueTorch, back * 2 + scatter());
        // A third of these become small, quick ones that fall to the ground.
        if (OneIn(3)) {
            spark.velocity *= 1.5f;
            spark.noGravity = false;
            spark.scale *= 0.5f;
        }
    }
    if (OneIn(3)) {
        // Leaves from the side opposite the back and flies in the digging direction.
        EmitScarabSpark(bomb.Center() - back * 10, DustID::BlueTorch,
                        bomb.GetScarabBombDigDirectionSnap8().ToVector2() * 1.5f);
    }
    if (OneIn(15)) {
        Dust& glint = EmitScarabSpark(bomb.Center() + back * 10, DustID::GemSapphire, back * 3 + scatter());
        if (OneIn(3)) {
            glint.velocity *= 1.5f;
        }
    }
}

void BlowScarabRing(const Projectile& bomb, Vector2 back, float tilt) {
    const float start = Main::rand().NextFloat() * MathHelper::TwoPi;
    for (int i = 0; i < 7; i++) {
        // Seven even points on a circle, pressed to 0.3 of its height to look seen at a slant,
        // then tilted. The random start keeps rings from looking alike.
        const Vector2 flat = Utils::ToRotationVector2(start + i / 7.0f * MathHelper::TwoPi) * Vector2(1, 0.3f);
        const Vector2 spoke = flat.RotatedBy(ToDouble(tilt));
        EmitScarabSpark(bomb.Center() + spoke + back * 8, DustID::BlueTorch, back * 3 + spoke, 1).fadeIn = 1.6f;
    }
}

} // namespace

void BurnFuse(Explosive explosive) {
    Projectile& body = explosive.body;
    switch (FamilyOf(body)) {
    case ExplosiveFamily::Bomb:
        Fizz(body);
        break;
    case ExplosiveFamily::HandGrenade:
        // Hand grenades burn without any effect of their own.
        break;
    case ExplosiveFamily::Fragment:
        Smoulder(body);
        break;
    case ExplosiveFamily::Grenade: {
        Dust& smoke = Emit(body, {.type = DustID::Smoke, .alpha = 100, .pace = 0.2f, .noGravity = true});
        smoke.scale *= Tenths(10) + 1;
        break;
    }
    case ExplosiveFamily::Mine:
        SmokeOrHide(body);
        break;
    case ExplosiveFamily::Rocket:
        Thrust(body);
        break;
    case ExplosiveFamily::HomingRocket:
        ThrustAndHome(explosive);
        break;
    }
}

void AimScarabBomb(Projectile& bomb) {
    const Player& owner = OwnerOf(bomb);
    // The quarter turn is there because the sprite points up at rotation zero; `back` takes it off
    // again. A bomb exactly on its owner's middle uses the way the owner faces.
    const float wanted =
        (owner.Center() - bomb.Center()).SafeNormalize({owner.direction, 0}).ToRotation() + MathHelper::PiOver2;
    const float before = bomb.rotation;
    // Goes a fifth of the way and then up to 0.05 more, so it arrives and does not creep up
    // forever. From 1 away, 0.8 and then 0.75 remain.
    bomb.rotation = Utils::AngleTowards(Utils::AngleLerp(before, wanted, 0.2f), wanted, 0.05f);

    const Vector2 back = Utils::ToRotationVector2(bomb.rotation - MathHelper::PiOver2);
    SprayFromScarab(bomb, back);
    const bool ringByChance = OneIn(30);
    // Turning adds a second chance, so a ring comes in about one step in 17 instead of one in 30.
    const bool ringByTurning = bomb.rotation != before && OneIn(40);
    if (ringByChance || ringByTurning) {
        // Tilted to the wanted angle, which the bomb itself may not have reached yet.
        BlowScarabRing(bomb, back, wanted);
    }
    Animate(bomb, 3, 4);
}

} // namespace sod::ProjectileAI
