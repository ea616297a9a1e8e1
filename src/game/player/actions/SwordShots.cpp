// Swords whose swing is a projectile, and launchers that only set theirs up differently.
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/player/actions/Shot.h"
#include "game/projectile/FinalFractalHelper.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

/// 1 for a swing that goes clockwise.
float SwingSense(const Player& player) {
    return player.gravDir * player.direction;
}

// Fires from the player's centre with a purely horizontal unit velocity that tells the facing. The
// extra values are the swing's sense, its length taken from the item animation, and the size of
// the item.
void Slash(const Shot& shot) {
    const Player& player = shot.player;
    shot.FireFrom(player.MountedCenter(), {player.direction, 0}, SwingSense(player), ToFloat(player.itemAnimationMax),
                  player.GetAdjustedItemScale(shot.item));
}

// Passes the same kinds of extra values as `Slash`, but keeps the aimed velocity and takes a fixed
// duration. `spin` scales the sense of rotation, so 0.1 turns a tenth as much in the same
// direction.
void Beam(const Shot& shot, float speedFactor, float spin, float duration) {
    const Player& player = shot.player;
    shot.FireFrom(player.MountedCenter(), shot.velocity * speedFactor, SwingSense(player) * spin, duration,
                  player.GetAdjustedItemScale(shot.item));
}

void SwingNightsEdge(Shot& shot) {
    Slash(shot);
    Beam(shot, 1, 0.1f, 30);
}

void SwingTrueExcalibur(Shot& shot) {
    Slash(shot);
    // The second slash carries no damage, so it adds to the look without adding to the hit.
    Slash(shot.As(ProjectileID::Excalibur).WithDamage(0));
}

void SwingTrueNightsEdge(Shot& shot) {
    Slash(shot.As(ProjectileID::NightsEdge));
    Beam(shot.WithDamage(shot.damage / 2), 1, 1, 32);
}

void SwingHavenBlade(Shot& shot) {
    Slash(shot.As(ProjectileID::HavenBlade2));
    Beam(shot, 5, 1, 18);
}

// A point 70 ahead and 40 above the centre, mirrored by facing and gravity. Facing left under
// normal gravity, the offset is (-70, -40).
Vector2 PointBeforeBlade(const Player& player) {
    return player.MountedCenter() + Vector2(70, -40) * player.Directions();
}

void SwingLightsBane(Shot& shot) {
    UnifiedRandom& rand = Main::rand();
    const Player& player = shot.player;
    // A steep direction, four down for each one forwards, turned at random by up to 18 degrees
    // either way.
    const Vector2 slant = Turned((Vector2(1, 4) * player.Directions()).SafeNormalize(Vector2::UnitY),
                                 rand.NextFloatDirection() * MathHelper::TwoPi * 0.05f);
    const Vector2 ahead = PointBeforeBlade(player) - slant * 10;
    // A foe near the point ahead draws the stab to a random spot around its centre. Without one,
    // the stab lands within 20 of that point.
    const NPC* foe = GetZenithTarget(player, ahead, 50);
    const Vector2 spot =
        foe != nullptr ? foe->Center() + rand.NextVector2Circular(ToFloat(foe->width / 2), ToFloat(foe->height / 2))
                       : ahead + rand.NextVector2Circular(20, 20);
    // The critical chance decides between a strong and a weak stab. Damage 40 stays 40 at strength
    // 2 and becomes 20 at strength 1, and the strength is also passed to the projectile. The tiny
    // velocity barely moves it but still carries its direction.
    const int strength = rand.Next(100) < player.meleeCrit ? 2 : 1;
    shot.WithDamage(shot.damage * strength / 2).FireFrom(spot, slant * 0.001f, ToFloat(strength));
}

/// The leaf flies a curve, so it is launched off to the side by as much as the curve will bring it back.
void SwingBladeOfGrass(Shot& shot) {
    constexpr int kMostSteps = 60;
    UnifiedRandom& rand = Main::rand();
    const Player& player = shot.player;
    const NPC* foe = GetZenithTarget(player, PointBeforeBlade(player), 150);
    const Vector2 goal = foe != nullptr ? rand.NextVector2FromRectangle(foe->Hitbox())
                                        : PointBeforeBlade(player) + rand.NextVector2Circular(20, 20);
    Vector2 start = player.Center() +
                    Vector2(rand.NextFloatDirection() * player.width * 0.5f, player.height / 2) * player.Directions();
    const Vector2 way = goal - start;
    // The turn for each step lies between pi / 60 and 4 pi / 60, about 0.05 to 0.21, against the
    // sense of the swing. Values from 0.17 up are cut by 0.7, so the sharpest turn ends near 0.15.
    float turn = (rand.NextFloat() * MathHelper::TwoPi * 1.5f + MathHelper::Pi) * -SwingSense(player) / kMostSteps;
    if (Abs(turn) >= 0.17f) {
        turn *= 0.7f;
    }

    Vector2 path(16, 0);
    int steps = 0;
    // Walks the curve from a start along the X axis, 16 at a time, until it is as far from its
    // origin as the goal is. Without any turn, a distance of 160 would take 9 steps; turning takes
    // more. The limit matters because a tight curve may circle and never get that far.
    for (; path.Length() < way.Length() && steps < kMostSteps; ++steps) {
        path += Turned({16, 0}, turn * steps);
    }
    // Taking the simulated path's angle off the direction to the goal makes the curve end near the
    // goal. If the limit was reached there is no usable angle, and the leaf flies straight ahead.
    Vector2 flight = steps == kMostSteps ? Vector2(16 * player.direction, 0)
                                         : Turned(way.SafeNormalize(Vector2::UnitY), -path.ToRotation() - turn) * 16;
    // With nobody to hit, the launch is turned by about 50 degrees and raised by 24 against
    // gravity.
    if (foe == nullptr) {
        flight = Turned(flight, SwingSense(player) * MathHelper::TwoPi * 0.14f);
        start.Y -= 24 * player.gravDir;
    }
    // The projectile receives the same turn and step count that the simulation used, so changing
    // one side alone would make it miss the goal.
    shot.WithDamage(shot.damage / 4).FireFrom(start, flight, turn, ToFloat(steps));
}

// One use launches several blades, numbered by the time elapsed. With an animation of 30, 20 left
// and an item time of 10, this is blade 1. Blade 0 heads for the pointer and is passed the
// Zenith's own id, while the others are passed a random profile.
void SwingZenith(Shot& shot) {
    const Player& player = shot.player;
    const int blade = Div(player.itemAnimationMax - player.itemAnimation, player.itemTime);
    const int profile = FinalFractalHelper::GetRandomProfileIndex();
    Vector2 target = ReachablePointer(player);
    if (blade == 1 || blade == 2) {
        const NPC* foe = GetZenithTarget(player, target, 400);
        if (foe != nullptr) {
            target = foe->Center();
        }
        // Blade 1 is scattered only when it found no foe, whereas blade 2 is scattered even around
        // one.
        if (blade == 2 || foe == nullptr) {
            target += Main::rand().NextVector2Circular(150, 150);
        }
    }
    // The velocity is half the way to the target, so it grows with distance. The upper bound of
    // the random value is exclusive, which gives -100 to 100.
    shot.FireFrom(shot.origin, (target - player.MountedCenter()) / 2, ToFloat(Main::rand().Next(-100, 101)),
                  ToFloat(blade == 0 ? ItemID::Zenith : profile));
}

void UseBookStaff(Shot& shot) {
    if (!shot.IsAlternateUse()) {
        shot.Fire();
        return;
    }
    // The alternate use ignores the aim: it starts 100 above the player's feet and travels level
    // in the facing direction. Damage 40 becomes 70.
    shot.As(ProjectileID::SiegeApprenticeStorm)
        .WithDamage(ToInt(shot.damage * 1.75f))
        .FireFrom({shot.origin.X, shot.player.Bottom().Y - 100}, {shot.speed * shot.player.direction, 0});
}

void UseMonkStaff(Shot& shot) {
    if (!shot.IsAlternateUse()) {
        shot.Fire();
        return;
    }
    // The random part runs from 0.3 to 1, so the swerve is about 0.53 to 1.75 times the speed,
    // towards the side the player faces.
    const float swerve = shot.speed * (Main::rand().NextFloat() * 0.7f + 0.3f) * 1.75f * shot.player.direction;
    // Raised before the shot is fired, so the alternate projectile gets the stronger knockback.
    shot.knockBack += 4;
    shot.As(ProjectileID::MonkStaffT3_Alt)
        .WithDamage(shot.damage / 2)
        .FireFrom(shot.origin, shot.velocity * 1.5f, swerve);
}

void LaunchDrone(Shot& shot) {
    // The old drone has to go first; in the reverse order the new one, being of the same type,
    // would be removed as well.
    KillOwnProjectiles(shot.player, {shot.projToShoot});
    shot.Fire();
}

constexpr WeaponLaunch kSwords[] = {
    {ItemID::Excalibur, [](Shot& shot) { Slash(shot); }},
    {ItemID::TheHorsemansBlade, [](Shot& shot) { Slash(shot); }},
    {ItemID::NightsEdge, SwingNightsEdge},
    {ItemID::TrueExcalibur, SwingTrueExcalibur},
    {ItemID::TrueNightsEdge, SwingTrueNightsEdge},
    {ItemID::HavenBlade, SwingHavenBlade},
    {ItemID::LightsBane, SwingLightsBane},
    {ItemID::BladeofGrass, SwingBladeOfGrass},
};

// These launches differ from the swords in that no control report follows them. Where a random
// start value is passed, it runs from 0 to 95 in steps of 5.
constexpr WeaponLaunch kLaunchers[] = {
    {ItemID::Zenith, SwingZenith},
    {ItemID::BookStaff, UseBookStaff},
    {ItemID::MonkStaffT3, UseMonkStaff},
    {ItemID::SiegePhoenixBow, [](Shot& shot) { shot.As(ProjectileID::SiegePhoenixBow).Fire(); }},
    {ItemID::Phantasm, [](Shot& shot) { shot.As(ProjectileID::Phantasm).Fire(); }},
    {ItemID::VortexBeater, [](Shot& shot) { shot.As(ProjectileID::VortexBeater).Fire(Main::rand().Next(20) * 5.0f); }},
    {ItemID::Celeb2, [](Shot& shot) { shot.As(ProjectileID::Celeb2Weapon).Fire(Main::rand().Next(20) * 5.0f); }},
    {ItemID::PortalGun, [](Shot& shot) { shot.Fire(0, shot.IsAlternateUse() ? 1 : 0); }},
    {ItemID::ElfMelter, [](Shot& shot) { shot.Fire(1); }},
    {ItemID::Clentaminator2, [](Shot& shot) { shot.Fire(0, 1); }},
    {ItemID::PiercingStarlight, [](Shot& shot) { shot.Fire(0, shot.player.GetAdjustedItemScale(shot.item)); }},
    {ItemID::Ruler, [](Shot& shot) { shot.Fire(); }},
    {ItemID::Gladius, [](Shot& shot) { shot.Fire(); }},
    {ItemID::VaskelsDrone, LaunchDrone},
};

} // namespace

// The swords are tried first, and only their launches are followed by a report of the player's
// controls. The result is false when neither table launches the shot, so the caller can tell that
// it was not handled here.
bool TryFiringSpecialLaunch(Shot& shot) {
    if (TryLaunch(kSwords, shot)) {
        ReportControls(shot.player);
        return true;
    }
    return TryLaunch(kLaunchers, shot);
}

} // namespace sod
