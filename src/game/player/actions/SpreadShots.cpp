// Weapons that scatter their shot or fire several at once.
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Shots.h"
#include "game/player/actions/Shot.h"
#include "game/state/GameRandom.h"
#include "game/state/TypeProperties.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

// How far and how often a plain weapon scatters. Steps times stepSize is the largest change on
// each axis, so 40 steps of 0.01 shift the velocity by up to 0.4. Both fewest and most are counts
// that can occur.
struct Scatter {
    int item;
    int steps;
    float stepSize;
    int fewest = 1;
    int most = 1;
};

// Rows without counts fire a single projectile. The Shotgun's row gives 4 or 5 pellets, each off
// by up to 2 on either axis.
constexpr Scatter kScatters[] = {
    {ItemID::Minishark, 40, 0.01f},        {ItemID::Megashark, 40, 0.01f},
    {ItemID::SnowballCannon, 40, 0.02f},   {ItemID::NailGun, 40, 0.02f},
    {ItemID::CrystalStorm, 40, 0.04f},     {ItemID::SDMG, 40, 0.005f},
    {ItemID::ChainGun, 40, 0.03f},         {ItemID::Uzi, 30, 0.03f},
    {ItemID::Shotgun, 40, 0.05f, 4, 5},    {ItemID::TacticalShotgun, 40, 0.05f, 6, 6},
    {ItemID::Boomstick, 35, 0.04f, 3, 4},  {ItemID::WaspGun, 35, 0.02f, 2, 4},
    {ItemID::PiranhaGun, 40, 0.05f, 3, 3}, {ItemID::BatScepter, 35, 0.05f, 2, 3},
    {ItemID::BubbleGun, 40, 0.1f, 3, 3},   {ItemID::ReleaseDoves, 20, 0.1f, 3, 3},
};

void FireScattered(const Shot& shot, const Scatter& scatter) {
    // Next leaves out its upper bound, hence the + 1. A fixed count makes no draw at all, which
    // leaves the random sequence untouched.
    const int count =
        scatter.most > scatter.fewest ? Main::rand().Next(scatter.fewest, scatter.most + 1) : scatter.fewest;
    for (int pellet = 0; pellet < count; ++pellet) {
        shot.FireFrom(shot.origin, shot.velocity + RandomJitter(scatter.steps, scatter.stepSize));
    }
}

/// How many of the chances, each one in so many, come up.
int CountWins(std::initializer_list<int> odds) {
    // Each chance is drawn on its own, so {2, 4, 8, 16} can add anything from 0 to 4.
    return ToInt(std::ranges::count_if(odds, [](int oneIn) { return Main::rand().Next(oneIn) == 0; }));
}

// The jitter bends only the course: the sum is normalised and brought back to the shot's speed.
// With a stepSize of 0 the course stays as it was.
Vector2 Strayed(const Shot& shot, float stepSize) {
    return (shot.velocity + RandomJitter(35, stepSize)).SafeNormalize(Vector2::Zero) * shot.speed;
}

/// The first flies true, and each after it strays more.
void FireFan(const Shot& shot, int count) {
    // Four projectiles get step sizes of 0, 0.05, 0.1 and 0.15, so the last is shifted by up to 35
    // * 0.15 = 5.25 on each axis before its speed is restored.
    for (int index = 0; index < count; ++index) {
        shot.FireFrom(shot.origin, Strayed(shot, index * 0.05f));
    }
}

// Moves the start 40 pixels, times the item's scale, along the aim. If something stands in
// between, the origin stays put, so that the shot does not begin beyond a wall. The shot is
// changed in place, so call this before firing.
void StartAtTip(Shot& shot) {
    const Vector2 tip = shot.origin + shot.velocity.SafeNormalize(Vector2::Zero) * 40 * shot.item.scale;
    if (IsLineClear(shot.origin, tip)) {
        shot.origin = tip;
    }
}

/// A row of shots, each a degree higher and a little faster than the last.
void FireRising(const Shot& shot, float first, int count, float speedStep) {
    const Vector2 base = shot.velocity * 0.8f;
    for (int index = 0; index < count; ++index) {
        // With first at -2.5 and a count of 6, place runs from -2.5 to 2.5, and a speedStep of 0.5
        // changes the speed by -1.25 to 1.25. Y grows downward, so a negative turn lifts a shot to
        // the right; multiplying by the direction makes it lift one to the left as well.
        const float place = first + index;
        const Vector2 flight = base + base.SafeNormalize(-Vector2::UnitY) * place * speedStep;
        shot.FireFrom(shot.origin, Turned(flight, MathHelper::ToRadians(-shot.player.direction * place)));
    }
}

// The stray depends on how much of the animation is left: at 10 or more the round flies true, from
// 5 to 9 it shifts by up to 0.2 on each axis and gains 5 percent, and below 5 it shifts by up to
// 0.4 and gains 10 percent.
void FireBurstRound(Shot& shot) {
    if (shot.player.itemAnimation < 5) {
        shot.velocity = (shot.velocity + RandomJitter(40, 0.01f)) * 1.1f;
    } else if (shot.player.itemAnimation < 10) {
        shot.velocity = (shot.velocity + RandomJitter(20, 0.01f)) * 1.05f;
    }
    shot.Fire();
}

void FireGatligator(Shot& shot) {
    shot.velocity += RandomJitter(40, 0.05f);
    if (Main::rand().Next(3) == 0) {
        // One time in three, X and Y are scaled separately by 0.4 to 1.6, which bends the course
        // as well as changing the speed.
        shot.velocity *= Vector2::One + RandomJitter(30, 0.02f);
    }
    shot.Fire();
}

void FireStynger(Shot& shot) {
    shot.velocity += RandomJitter(40, 0.01f);
    shot.origin += RandomJitter(40, 0.05f) - Vector2(0, 0.25f);
    shot.Fire();
}

void FirePewMaticHorn(Shot& shot) {
    shot.velocity += RandomJitter(15, 0.075f);
    // The draw stays below the frame count of the item's own projectile, not of projToShoot.
    shot.Fire(0, ToFloat(Main::rand().Next(Main::projFrames[shot.item.shoot])));
}

void FireToxikarp(Shot& shot) {
    constexpr Vector2 kWobble(0.04f, 0.03f);
    shot.velocity = (shot.velocity + RandomJitter(30, 1) * kWobble).SafeNormalize(Vector2::Zero);
    // The speed is drawn afresh between 7 and 9, whatever the shot's own speed was. The first
    // wobble, up to 1.2 across and 0.9 down or up, therefore only turns the shot, while the
    // second, added afterwards, also alters its speed a little.
    shot.velocity *= Main::rand().Next(70, 91) * 0.1f;
    shot.velocity += RandomJitter(30, 1) * kWobble;
    shot.Fire(ToFloat(Main::rand().Next(20)));
}

void FirePaintball(Shot& shot) {
    shot.velocity += RandomJitter(1, 0.5f);
    // The start moves one step of flight ahead only if the line from the player's centre to two
    // steps further on is clear, so paint does not start inside a wall.
    if (Collision::CanHitLine(shot.player.Center(), 0, 0, shot.origin + shot.velocity * 2, 0, 0)) {
        shot.origin += shot.velocity;
    }
    // With gravity reversed, gravDir turns this lift around too.
    shot.origin.Y -= 4 * shot.player.gravDir;
    shot.Fire(0, Main::rand().Next(12) / 6.0f);
}

/// The bat sets off on one course and turns toward another.
void FireHellwing(Shot& shot) {
    const float speed = shot.velocity.Length();
    // The jitter grows with the speed, up to 0.15 of it on each axis, so fast and slow bats spread
    // over the same angles. This second course travels in the two ai values.
    const Vector2 aim = (shot.velocity + RandomJitter(100, speed * 0.0015f)).SafeNormalize(Vector2::Zero) * speed;
    Vector2 flight = shot.velocity + RandomJitter(40, 0.03f);
    // The braces make X draw before Y; in the parentheses of a call the order would be up to the
    // compiler.
    flight *= Vector2{Main::rand().Next(50, 150) * 0.01f, Main::rand().Next(50, 150) * 0.01f};
    flight += RandomJitter(100, 0.025f);
    shot.FireFrom(shot.origin, flight.SafeNormalize(Vector2::Zero) * speed, aim.X, aim.Y);
}

void FireHexDoll(Shot& shot) {
    // Only uses with more than useTime + 1 of the animation left stray and curl; the others fly
    // straight at the aim.
    const bool strays = shot.player.itemAnimation > shot.item.useTime + 1;
    Vector2 flight = shot.velocity.SafeNormalize(Vector2::Zero) * 4;
    if (strays) {
        // A push of length 1 on an aim of length 4 turns the flight by about 14 degrees at most.
        flight += RandomJitter(100, 1).SafeNormalize(Vector2::Zero);
    }
    const auto drawCurl = [] {
        const float curl = Main::rand().Next(10, 80) * 0.001f;
        return Main::rand().Next(2) == 0 ? -curl : curl;
    };
    // Drawn in separate statements to fix their order, Y first, and drawn even when the flight is
    // straight and both are dropped.
    const float curlY = drawCurl();
    const float curlX = drawCurl();
    shot.FireFrom(shot.origin, flight.SafeNormalize(Vector2::Zero) * shot.item.shootSpeed, strays ? curlX : 0,
                  strays ? curlY : 0);
}

void FireBees(Shot& shot) {
    Player& player = shot.player;
    int count = Main::rand().Next(1, 4);
    // The base is 1 to 3 bees. The extra chances bring the most to 5, or to 6 with strongBees.
    count += player.strongBees ? CountWins({6, 6, 3}) : CountWins({6, 6});
    for (int index = 0; index < count; ++index) {
        const Vector2 flight = shot.velocity + RandomJitter(35, 0.02f);
        // Each bee is a fresh copy, so the bonuses are worked out from the shot's own damage and
        // knockback and do not pile up from bee to bee.
        Shot bee = shot.As(player.beeType());
        bee.damage = player.beeDamage(shot.damage);
        bee.knockBack = player.beeKB(shot.knockBack);
        bee.FireFrom(shot.origin, flight).magic = true;
    }
}

void FireShotbow(Shot& shot) {
    const int count = 2 + CountWins({3});
    for (int arrow = 0; arrow < count; ++arrow) {
        Vector2 flight = shot.velocity;
        // The strays add up: the first arrow has none, the second is off by up to 1.4 on each axis
        // and the third by up to 2.8.
        for (int stray = 0; stray < arrow; ++stray) {
            flight += RandomJitter(35, 0.04f);
        }
        shot.FireFrom(shot.origin, flight).noDropItem = true;
    }
}

void FireRazorpine(Shot& shot) {
    const int count = 2 + Main::rand().Next(3);
    for (int needle = 0; needle < count; ++needle) {
        const Vector2 flight = Strayed(shot, needle * 0.025f);
        // The needles start in a row along the aim. Of three, the first starts 5.25 steps of
        // flight ahead and flies true, and the last starts 1.75 ahead and strays the most. The
        // first ai value is drawn below 10, 20 and 30 in turn.
        shot.FireFrom(shot.origin + shot.velocity * ((count - needle) * 1.75f), flight,
                      ToFloat(Main::rand().Next(0, 10 * (needle + 1))));
    }
}

void FireTsunami(Shot& shot) {
    const Vector2 ahead = shot.velocity.SafeNormalize(Vector2::Zero) * 40;
    // If the way ahead is blocked, the centre of the arc moves back by its radius of 40, which
    // puts the middle arrow exactly at the origin instead of in the wall.
    const Vector2 centre = IsLineClear(shot.origin, shot.origin + ahead) ? shot.origin : shot.origin - ahead;
    for (int place = -2; place <= 2; ++place) {
        // The starts lie 18 degrees apart, from -36 to 36, but all five arrows fly parallel.
        shot.FireFrom(centre + Turned(ahead, place * MathHelper::Pi / 10), shot.velocity).noDropItem = true;
    }
}

void FireQuadBarrel(Shot& shot) {
    shot.Fire();
    for (int pellet = 0; pellet < 7; ++pellet) {
        // The push only turns the pellet, since the sum is normalised and given its old length
        // again. The jitter added last is what makes the speeds differ. With the true shot above,
        // eight pellets leave in all.
        const Vector2 push =
            Turned(shot.velocity.SafeNormalize(Vector2::Zero), Main::rand().NextFloat() * MathHelper::PiOver2);
        const Vector2 heading =
            (shot.velocity + push * Main::rand().NextFloatDirection() * 5).SafeNormalize(Vector2::Zero);
        shot.FireFrom(shot.origin, heading * shot.velocity.Length() + RandomJitter(40, 0.05f));
    }
}

/// Each bubble carries the bullet that it lets go when it pops.
void FireXenopopper(Shot& shot) {
    StartAtTip(shot);
    const int count = 4 + CountWins({4});
    for (int index = 0; index < count; ++index) {
        // Bubbles drift at 5 to 25 percent of the shot's velocity, up to 60 degrees off the aim,
        // while the true aim goes along as the first ai value.
        const float share = ToFloat(Main::rand().NextDouble() * 0.2 + 0.05);
        const float turn = ToFloat(Main::rand().NextDouble() * 2 - 1) * MathHelper::Pi / 3;
        Projectile& bubble =
            shot.As(ProjectileID::Xenopopper)
                .FireFrom(shot.origin, Turned(shot.velocity, turn) * share, shot.velocity.ToRotation());
        // As returns a separate shot, so projToShoot here is still the bullet and not the bubble.
        XenopopperView{bubble}.cargo() = ToFloat(shot.projToShoot);
        XenopopperView{bubble}.cargoSpeed() = shot.speed;
    }
}

void FireOnyxBlaster(Shot& shot) {
    const Vector2 heading = shot.velocity.SafeNormalize({shot.player.direction, 0});
    // Two pellets are pushed to each side, at 22.5 to 45 degrees from the aim. The bolt follows
    // the aim itself, with twice the damage and 1.3 times the speed.
    for (const int side : {1, -1, 1, -1}) {
        const Vector2 push = Turned(heading, side * (Main::rand().NextFloat() * 0.5f + 0.5f) * MathHelper::PiOver4);
        shot.FireFrom(shot.origin, shot.velocity + push * Main::rand().NextFloatDirection() * 2);
    }
    shot.As(ProjectileID::BlackBolt).WithDamage(shot.damage * 2).FireFrom(shot.origin, heading * shot.speed * 1.3f);
}

void FireFireworks(Shot& shot) {
    for (int rocket = 0; rocket < 2; ++rocket) {
        const Vector2 flight = shot.velocity + RandomJitter(40, 0.05f);
        // A quarter turn against the facing direction points up whether the player looks right or
        // left. The rocket starts 6 pixels that way, and its kind is one of four ids that must
        // stay consecutive.
        const Vector2 up = Turned(flight, shot.player.direction * -MathHelper::PiOver2).SafeNormalize(Vector2::Zero);
        shot.As(ProjectileID::RocketFireworkRed + Main::rand().Next(4)).FireFrom(shot.origin + up * 6, flight, 0, 1);
    }
}

float DrawBlazeTurn() {
    // At most 0.5 * 45 * 0.7 = 15.75 degrees either way.
    return (Main::rand().NextFloat() - 0.5f) * MathHelper::PiOver4 * 0.7f;
}

// Entries are plain function pointers, so a lambda here cannot capture anything; what it needs
// must come from the Shot, which it may change.
constexpr WeaponLaunch kLaunches[] = {
    {ItemID::ClockworkAssaultRifle, FireBurstRound},
    {ItemID::Gatligator, FireGatligator},
    {ItemID::Stynger, FireStynger},
    {ItemID::PewMaticHorn, FirePewMaticHorn},
    {ItemID::Toxikarp, FireToxikarp},
    {ItemID::PainterPaintballGun, FirePaintball},
    {ItemID::SolarEruption, [](Shot& shot) { shot.Fire(0, (Main::rand().NextFloat() - 0.5f) * MathHelper::PiOver4); }},
    {ItemID::MonkStaffT2,
     [](Shot& shot) { shot.Fire(Main::rand().NextFloat() * shot.speed * 0.75f * shot.player.direction); }},
    {ItemID::HellwingBow, FireHellwing},
    {ItemID::ShadowFlameHexDoll, FireHexDoll},
    {ItemID::NebulaBlaze, [](Shot& shot) { shot.FireFrom(shot.origin, FindOpenFlight(shot, DrawBlazeTurn)); }},
    {ItemID::BeeGun, FireBees},
    {ItemID::ChlorophyteShotbow, FireShotbow},
    {ItemID::PoisonStaff, [](Shot& shot) { FireFan(shot, 3 + CountWins({3})); }},
    {ItemID::VampireKnives, [](Shot& shot) { FireFan(shot, 4 + CountWins({2, 4, 8, 16})); }},
    {ItemID::VenomStaff, [](Shot& shot) { FireFan(shot, 4 + CountWins({3, 4, 5})); }},
    {ItemID::Razorpine, FireRazorpine},
    {ItemID::Tsunami, FireTsunami},
    {ItemID::QuadBarrelShotgun, FireQuadBarrel},
    {ItemID::Xenopopper, FireXenopopper},
    {ItemID::OnyxBlaster, FireOnyxBlaster},
    {ItemID::FireworksLauncher, FireFireworks},
    {ItemID::SiegeZedidBow, [](Shot& shot) { FireRising(shot.As(ProjectileID::SiegeZedidArrow), -2.5f, 6, 0.5f); }},
    {ItemID::ApprenticeStaffT3,
     [](Shot& shot) {
         // The start has to move first, as FireRising launches from the shot's origin.
         StartAtTip(shot);
         FireRising(shot, 0, 3, 1);
     }},
    {ItemID::FairyQueenRangedItem, [](Shot& shot) { shot.Fire(); }},
};

} // namespace

bool TryFiringSpread(Shot& shot) {
    // The scatter table is searched first, so a weapon listed in both tables would never reach its
    // own launcher.
    for (const Scatter& scatter : kScatters) {
        if (scatter.item == shot.item.type) {
            FireScattered(shot, scatter);
            return true;
        }
    }
    return TryLaunch(kLaunches, shot);
}

} // namespace sod
