// Knives, flasks and other thrown things: they fly straight for a while, then tumble and fall.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/RandomUtils.h"
#include "game/state/Weather.h"

namespace sod::ProjectileAI {
namespace {

// Names the projectile's bare number slots. Several names share a slot, so a flight may use only
// one name for each; a new flight has to check which are taken.
struct Thrown {
    Projectile& object;

    float& age() const { return object.ai[0]; }
    float& hasStarted() const { return object.localAI[0]; }
    // What the second slot means goes by the type.
    float& hasBoomed() const { return object.ai[1]; }
    bool stopsAtFriends() const { return object.ai[1] == 1; }
    bool onlyRolls() const { return object.ai[1] == 1; }
    float& look() const { return object.ai[1]; }
    // The same slot as hasStarted. The football never asks for that flag, so the two don't meet.
    float& stepsSinceKick() const { return object.localAI[0]; }
};

struct Arc {
    /// The age at which the fall begins.
    int delay = 20;
    // Added to the downward speed in each falling step.
    float gravity = 0.4f;
    // What is left of the sideways speed after each falling step; the vertical speed is not slowed
    // by it.
    float drag = 0.97f;
    /// Until it falls it does not tumble.
    bool pointFirst = false;
};

// A type that isn't listed gets the defaults of Arc, and so does any field a row leaves out: the
// throwing knives change only pointFirst.
constexpr auto kArcs = ProjectileID::Sets::Factory.CreateGroupedSet<Arc>(
    {}, {
            {{.pointFirst = true},
             {ProjectileID::ThrowingKnife, ProjectileID::PoisonedKnife, ProjectileID::FrostDaggerfish,
              ProjectileID::BoneDagger}},
            {{10, 0.25f, 0.99f}, {ProjectileID::HolyWater, ProjectileID::UnholyWater, ProjectileID::BloodWater}},
            {{18, 0.28f, 0.99f}, {ProjectileID::CannonballFriendly}},
            {{16, 0.18f, 0.991f}, {ProjectileID::CannonballHostile}},
            {{20, 0.3f, 0.98f}, {ProjectileID::SnowBallFriendly}},
            {{0, 0.25f, 1}, {ProjectileID::StyngerShrapnel}},
            {{5, 0.25f, 1}, {ProjectileID::OrnamentHostileShrapnel}},
            {{60, 0.2f, 0.99f}, {ProjectileID::PaladinsHammerHostile}},
            {{15, 0.3f, 0.98f}, {ProjectileID::LovePotion, ProjectileID::FoulPotion, ProjectileID::GelBalloon}},
            {{30, 0.5f, 0.99f, true}, {ProjectileID::ShadowFlameKnife}},
            {{18, 0.2f, 0.995f}, {ProjectileID::VaDuzAziFlask}},
            {{20, 0.1f, 0.99f},
             {ProjectileID::Spark, ProjectileID::WandOfSparkingSpark, ProjectileID::WandOfFrostingFrost}},
            {{.delay = 38}, {ProjectileID::RockGolemRock}},
        });

/// Ages by one step. True once it falls.
bool Follow(Thrown thrown, const Arc& arc) {
    Projectile& object = thrown.object;
    // The age goes up before it is compared, so a delay of 20 means falling in the 20th step, and
    // a delay of 0 from the first.
    const bool falling = ++thrown.age() >= arc.delay;
    if (falling) {
        object.velocity.Y += arc.gravity;
        object.velocity.X *= arc.drag;
    } else if (arc.pointFirst) {
        // Replaces the turn that AI_002 has just added through Tumble, which is why a knife flies
        // steadily at first.
        PointAlongFlight(object);
    }
    return falling;
}

void FollowArc(Thrown thrown) {
    Follow(thrown, kArcs[thrown.object.type]);
}

void FlyMagicDagger(Thrown dagger) {
    Projectile& object = dagger.object;
    if (OneIn(5)) {
        const Vector2 speed = object.velocity * 0.2f + Vector2(object.direction * 3, 0);
        Emit(object,
             {.type = DustID::GoldMagic, .speed = speed, .alpha = 100, .pace = 0.3f, .fadeIn = 1, .noGravity = true});
    }
    // The delay is drawn anew each step, so a falling dagger is kept older than any draw.
    if (Follow(dagger, {.delay = 28 + Main::rand().Next(6), .pointFirst = true})) {
        // Draws run from 28 to 33. Without this, a dagger that fell at 28 could draw 33 in the
        // next step and fly straight again.
        dagger.age() = 40;
    }
}

void FlyPoisonedKnife(Thrown knife) {
    FollowArc(knife);
    if (OneIn(20)) {
        Emit(knife.object, {.type = DustID::JunglePlants, .speed = knife.object.velocity * 0.1f, .scale = 0.75f});
    }
}

void FlyShadowKnife(Thrown knife) {
    const Projectile& object = knife.object;
    MoveHalfwayIn(Emit(object, {.type = DustID::Shadowflame,
                                .speed = object.velocity,
                                .alpha = 100,
                                .scale = 1.2f,
                                .pace = 0.3f,
                                .push = object.velocity * -0.1f,
                                .noGravity = true}),
                  object);
    FollowArc(knife);
}

/// It never falls, but weakens and fades away.
void FlyVampireKnife(Thrown knife) {
    Projectile& object = knife.object;
    if (FirstTime(knife.hasStarted())) {
        object.alpha = 0;
    }
    // Steps 1 to 29 are plain flight; the fading begins with the 30th.
    if (++knife.age() < 30) {
        PointAlongFlight(object);
        return;
    }

    // Rounded down each time, so it shrinks a little faster than by a tenth: 29 becomes 26, then
    // 23.
    object.damage = ToInt(object.damage * 0.9);
    // Cut to a whole number as well: 2.75 becomes 2, then 1, then 0.
    object.knockBack = ToFloat(ToInt(ToDouble(object.knockBack) * 0.9));
    object.alpha += 10;
    if (object.alpha >= kInvisible) {
        // Ends it without going through Kill, so nothing that Kill does takes place.
        object.active = false;
    }
}

void FlyEatersBite(Thrown bite) {
    Projectile& object = bite.object;
    // Tested before FadeIn, so the trail waits until earlier steps have made the projectile
    // visible enough.
    if (object.alpha <= 200) {
        for (int i = 0; i < 4; i++) {
            // Four motes a quarter of a step apart, which fill the gap back towards the last
            // position.
            Emit(object, {.type = DustID::EaterBite,
                          .pace = 0,
                          .place = object.Center() - object.velocity * (0.25f * i),
                          .size = 0.7f});
        }
    }
    FadeIn(object, 50);
    // About an eighth of a turn, to line up a sprite drawn on the diagonal.
    PointAlongFlight(object, 0.785f);
}

void FlyHammer(Thrown hammer) {
    // The age is 0 only before the first FollowArc, so the sound has to be tested for ahead of it.
    if (hammer.age() == 0) {
        SoundEngine::PlaySound(SoundID::Item1, hammer.object.position);
    }
    FollowArc(hammer);
}

void BlowHornSmoke(const Projectile& shot) {
    const Vector2 carried = OwnerOf(shot).velocity;
    // Smoke is blown harder while the owner moves: 0.2 of the shot's velocity when standing, 0.45
    // at a speed of 1.5, and 0.7 from 3 upwards.
    const float pace = Utils::Remap(carried.Length(), 0, 3, 0, 0.5f) + 0.2f;
    const DustArea muzzle = DustArea(shot.Center() + WithLength(shot.velocity, 25)).Grown(8);
    for (int i = 0; i < 8; i++) {
        Dust& puff = Emit(muzzle, {.type = DustID::Smoke,
                                   .alpha = 50,
                                   .scale = 0.75f + 0.3f * Main::rand().NextFloat(),
                                   .fadeIn = 0.1f,
                                   .noGravity = true});
        puff.velocity = Utils::RotatedByRandom(shot.velocity * pace, 0.7) + carried * 0.25f;
        // A random share of the speed spreads the puffs out along the way, where they would
        // otherwise move as one front.
        puff.velocity *= Main::rand().NextFloat();
        // Set back by one step of its own movement, so that its first move brings it to the
        // muzzle.
        puff.position -= puff.velocity;
    }
}

void FlyHornShot(Thrown shot) {
    if (FirstTime(shot.hasStarted())) {
        BlowHornSmoke(shot.object);
    }
    FadeIn(shot.object, 50);
    // The look is settled by whoever spawns the shot; here it is only shown.
    shot.object.frame = ToInt(shot.look());
    FollowArc(shot);
}

void BurstFromMuzzle(const Projectile& ball) {
    const bool friendly = ball.type == ProjectileID::CannonballFriendly;
    Emit(friendly ? 10 : 7, ball,
         {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f, .pace = 0.5f, .push = ball.velocity * 0.1f});
    for (int i = 0; i < (friendly ? 5 : 3); i++) {
        Emit(ball, {.type = DustID::Torch,
                    .alpha = 100,
                    .scale = 2,
                    .pace = 3,
                    .push = ball.velocity * 0.2f,
                    .noGravity = true});
        Emit(ball, {.type = DustID::Torch, .alpha = 100, .pace = 2, .push = ball.velocity * 0.3f});
    }

    Gore& smoke = Gore::NewGoreDirect(ball.position - Vector2(10, 10), Vector2::Zero,
                                      Main::rand().Next(GoreID::Smoke1, GoreID::Smoke3 + 1));
    smoke.position += ball.velocity * 1.25f;
    smoke.scale = friendly ? 1.5f : 1.25f;
    // Keeps a fiftieth of the speed, so the smoke hangs about where the shot was fired.
    smoke.velocity = (smoke.velocity + ball.velocity * 0.5f) * 0.02f;
}

void FlyCannonball(Thrown ball) {
    if (FirstTime(ball.hasBoomed())) {
        SoundEngine::PlaySound(SoundID::Item14, ball.object.position);
    }
    FollowArc(ball);
    // The ball is shown from age 3 on, the same step in which the burst appears around it.
    if (ball.age() > 2) {
        ball.object.alpha = 0;
    }
    if (ball.age() == 3) {
        BurstFromMuzzle(ball.object);
    }
}

// Goes through the projectile's own Colliding, so a type with a special hit shape is tested by
// that shape.
bool Touches(Projectile& object, const Entity& body) {
    return body.active && object.Colliding(object.Hitbox(), body.Hitbox());
}

bool TouchesFriend(Projectile& snowball) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (Main::npc[slot].townNPC && Touches(snowball, Main::npc[slot])) {
            return true;
        }
    }
    // The condition on the net mode sits in the loop, so outside a multiplayer client no players
    // are looked at, only town NPCs.
    for (int slot = 0; Main::NetClientOnly() && slot < Main::maxPlayers; slot++) {
        const Player& other = Main::player[slot];
        // The thrower and members of an opposing team don't count as friends.
        if (slot != snowball.owner && !OwnerOf(snowball).InOpposingTeam(other) && Touches(snowball, other)) {
            return true;
        }
    }
    return false;
}

void FlySnowball(Thrown snowball) {
    // Only the owner's machine decides, and only for a snowball that carries the flag. The cheap
    // tests come first, as TouchesFriend goes through whole pools.
    if (IsOwnedHere(snowball.object) && snowball.stopsAtFriends() && TouchesFriend(snowball.object)) {
        snowball.object.Kill();
    }
    FollowArc(snowball);
}

/// A spark is nothing but its dust, which flares up and dies down.
void FlySpark(Thrown spark) {
    Projectile& object = spark.object;
    object.alpha = kInvisible;
    FollowArc(spark);
    const float age = spark.age();
    if (age <= 3) {
        return;
    }
    // There is no return here, but at 60 the chance below works out as 0, so the last step sheds
    // nothing.
    if (age >= 60) {
        object.Kill();
    }

    // The chance of a flame rises until age 10, holds until 20 and falls to nothing at 60: age 5
    // gives 50, 15 gives 100 and 40 gives 50 again.
    const int percent = age <= 10 ? ToInt(age * 10) : age <= 20 ? 100 : ToInt((1 - (age - 20) / 40) * 100);
    if (Main::rand().Next(100) < percent) {
        const int type = object.type == ProjectileID::WandOfFrostingFrost ? DustID::IceTorch : DustID::Torch;
        Dust& flame = Emit(object, {.type = type, .alpha = 150, .pace = 2, .push = object.velocity, .noGravity = true});
        flame.scale *= 1.6f;
        MoveHalfwayIn(flame, object);
    }
}

void FlyRock(Thrown rock) {
    FollowArc(rock);
    // A look of 0 means not chosen yet. The machine that runs the world draws 1 to 6 once and
    // sends it on; the others leave the frame alone until it arrives.
    if (Main::LogicHost() && rock.look() == 0) {
        rock.look() = ToFloat(1 + Main::rand().Next(6));
        rock.object.netUpdate = true;
    }
    if (rock.look() > 0) {
        // Looks count from 1 and frames from 0, so a look of 6 shows frame 5.
        rock.object.frame = ToInt(rock.look()) - 1;
    }
}

bool IsCaught(Thrown ball) {
    constexpr float kOwnerGrace = 30;
    // Stops counting at the limit, which is all that the test below needs.
    ball.stepsSinceKick() = Min(ball.stepsSinceKick() + 1, kOwnerGrace);
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& catcher = Main::player[slot];
        // The kicker is touching the ball as it leaves, so for 30 steps only others can catch it.
        const bool mayCatch = !catcher.dead && (slot != ball.object.owner || ball.stepsSinceKick() >= kOwnerGrace);
        if (mayCatch && Touches(ball.object, catcher)) {
            return true;
        }
    }
    return false;
}

void Tumble(Projectile& object) {
    // A toxic flask turns by its sideways speed alone. At a velocity of (5, -8) it turns by 0.2,
    // where the others turn by 13 * 0.03 = 0.39.
    const float spin = object.type == ProjectileID::ToxicFlask ? Abs(object.velocity.X) * 0.04f
                                                               : ManhattanLength(object.velocity) * 0.03f;
    object.rotation += object.direction * spin;
}

/// Frame 0 is the ball at rest; the others spiral.
void Spiral(Projectile& ball) {
    // Done on both sides of Animate: before it, to leave the frame at rest, and after it, because
    // the animation may wrap round to 0.
    ball.frame = Max(ball.frame, 1);
    Animate(ball, 5);
    ball.frame = Max(ball.frame, 1);

    const bool leftward = ball.velocity.X < 0;
    ball.spriteDirection = leftward ? -1 : 1;
    PointAlongFlight(ball, MathHelper::PiOver4 + (leftward ? MathHelper::PiOver2 : 0));
}

void FlyFootball(Thrown ball) {
    Projectile& object = ball.object;
    if (IsOwnedHere(object) && IsCaught(ball)) {
        object.Kill();
    }

    // Read before gravity is added further down, which would make every ball look airborne.
    const bool grounded = object.velocity.Y == 0;
    // The ground takes a twentieth of the sideways speed per step, the air only a two-hundredth.
    object.velocity.X *= grounded ? 0.95f : 0.995f;
    if (Abs(object.velocity.X) < 0.5f) {
        object.velocity.X = 0;
        // A slow ball ends only on the ground; in the air it loses its last sideways speed and
        // drops straight down.
        if (grounded) {
            object.Kill();
        }
    }
    object.velocity.Y += 0.1f;

    if (ball.onlyRolls()) {
        object.frame = 0;
        object.frameCounter = 0;
        Tumble(object);
    } else {
        Spiral(object);
    }
}

// Types that aren't listed just follow their arc. A flight with an entry here replaces that
// altogether, so it has to call FollowArc itself if it wants to age and fall.
constexpr auto kFlights = ProjectileID::Sets::Factory.CreateGroupedSet<void (*)(Thrown)>(
    FollowArc,
    {
        {FlyMagicDagger, {ProjectileID::MagicDagger}},
        {FlyPoisonedKnife, {ProjectileID::PoisonedKnife}},
        {FlyShadowKnife, {ProjectileID::ShadowFlameKnife}},
        {FlyVampireKnife, {ProjectileID::VampireKnife}},
        {FlyEatersBite, {ProjectileID::EatersBite}},
        {FlyHammer, {ProjectileID::PaladinsHammerHostile}},
        {FlyHornShot, {ProjectileID::PewMaticHornShot}},
        {FlyCannonball, {ProjectileID::CannonballFriendly, ProjectileID::CannonballHostile}},
        {FlySnowball, {ProjectileID::SnowBallFriendly}},
        {FlySpark, {ProjectileID::Spark, ProjectileID::WandOfSparkingSpark, ProjectileID::WandOfFrostingFrost}},
        {FlyRock, {ProjectileID::RockGolemRock}},
        {FlyFootball, {ProjectileID::Football}},
    });

} // namespace

void AI_002(Projectile& projectile) {
    if (Main::windPhysics) {
        projectile.velocity.X += Main::windSpeedCurrent * Main::windPhysicsStrength;
    }
    // Comes before the flight, so that those which point along their path can overwrite the turn.
    Tumble(projectile);
    kFlights[projectile.type](Thrown{projectile});
    // Comes last, to hold back the speed after the flight has added its gravity.
    LimitFallSpeed(projectile);
}

} // namespace sod::ProjectileAI
