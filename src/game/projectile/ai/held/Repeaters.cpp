// Guns, launchers and bows that go on shooting while their owner has ammunition.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/entities/Item.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/held/Held.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/Hsl.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileAI {
namespace {

// What a weapon asks for before its ammunition is known. Load fills in the damage, knockback and
// source, and PickAmmo gets the type and speed to adjust.
struct Round {
    int type = ProjectileID::Bullet;
    float speed = 14;
    int damage = 0;
    float knockBack = 0;
    IEntitySource source{};
};

struct Repeater {
    Held& held;

    float& stepsToVolley() const { return held.weapon.ai[1]; }
    /// Counts down while the string is drawn.
    float& draw() const { return held.weapon.localAI[0]; }
};

/// True when it shoots in this step.
bool Fires(Repeater repeater, int delay) {
    // From a count of 0 the first call fires at once; a delay of 5 then fires in every fifth call.
    // The run functions call this before they test ownership, so the count goes on everywhere.
    if (--repeater.stepsToVolley() > 0) {
        return false;
    }
    repeater.stepsToVolley() = ToFloat(delay);
    return true;
}

bool CanShoot(const Held& held) {
    return IsInUse(held.owner) && held.owner.HasAmmo(held.item(), true);
}

/// Takes a round out of the owner's ammunition. Without one, the weapon ends.
std::optional<Round> Load(const Held& held, Round round) {
    if (!CanShoot(held)) {
        held.weapon.Kill();
        return {};
    }

    const Item& item = held.item();
    bool canShoot = true;
    int ammunition = 0;
    // Damage and knockback start from the weapon and go through PickAmmo. The owner's knockback
    // bonus comes after it, so that it covers the ammunition's share too.
    round.damage = held.owner.GetWeaponDamage(item);
    round.knockBack = item.knockBack;
    held.owner.PickAmmo(item, round.type, round.speed, canShoot, round.damage, round.knockBack, ammunition);
    round.knockBack = held.owner.GetWeaponKnockback(item, round.knockBack);
    // Has to follow PickAmmo, which supplies the ammunition named in the source.
    round.source = held.owner.GetProjectileSource_Item_WithPotentialAmmo(item, ammunition);
    return round;
}

// Returns the new projectile itself, so that the bows can mark their arrows afterwards.
Projectile& Shoot(const Held& held, const Round& round, Vector2 place, Vector2 velocity, float ai0 = 0, float ai1 = 0) {
    return Main::projectile[Projectile::NewProjectile(round.source, place, velocity, round.type, round.damage,
                                                      round.knockBack, held.weapon.owner, ai0, ai1)];
}

/// A bow shows how far it is drawn and is held close to the body.
void DrawBow(Repeater repeater, int delay) {
    if (repeater.draw() > 0) {
        repeater.draw()--;
    }
    // Ammunition is tested first, so an owner who cannot shoot leaves the sound delay untouched
    // and the string undrawn.
    if (CanShoot(repeater.held) && Hum(repeater.held, SoundID::Item5, delay)) {
        repeater.draw() = 12;
    }
}

void AimBow(const Held& held) {
    SetAim(held.weapon, AimWithReach(held));
    // Shortened only after SetAim, so the next call compares a full aim with the shortened one and
    // asks for an update even when the cursor has not moved.
    held.weapon.velocity *= 0.55f;
}

// The celebration's rockets, by their place in the round.
constexpr int kRocketKinds = 7;
constexpr int kFastRocket = 3;
constexpr int kTwinRocket = 4;
constexpr int kRocketFan = 5;

Vector2 MuzzleOf(Vector2 centre, Vector2 aim) {
    return centre + WithLength(aim, 40);
}

/// Three threads of colour that follow the muzzle, and its way since the last step.
void TrailColours(const Held& held, Vector2 lastMuzzle) {
    const Vector2 muzzle = MuzzleOf(held.weapon.Center(), held.weapon.velocity);
    // The hue goes once round the colour circle in 90 steps; age 45 is halfway.
    Color color = Main::hslToRgb(std::fmod(held.age() / 90, 1.0f), 1, 0.5f);
    color.A = 120;
    const auto emit = [&](Vector2 place, Vector2 velocity, float fadeIn) {
        Emit(place, {.type = DustID::RainbowMk2,
                     .color = color,
                     .pace = 0,
                     .push = velocity,
                     .place = place,
                     .size = 0.6f,
                     .fadeIn = fadeIn,
                     .noGravity = true});
    };

    constexpr double kThird = ToDouble(MathHelper::TwoPi) / 3;
    emit(muzzle, Vector2::Zero, 0.9f);
    // A third of a turn and then reversed, so this thread and the next lean 60 degrees to either
    // side of the aim, at a tenth of its speed.
    emit(muzzle, held.weapon.velocity.RotatedBy(kThird) / -10, 0.7f);
    emit(muzzle, held.weapon.velocity.RotatedBy(-kThird) / -10, 0.7f);
    // Without movement there is no gap to fill, and no direction for the sparks below.
    if (muzzle == lastMuzzle) {
        return;
    }
    // Fills the gap between the two muzzles, starting near the old one; each spark drifts back
    // against the movement.
    for (const float back : {0.8f, 0.5f, 0.2f}) {
        emit(Vector2::Lerp(muzzle, lastMuzzle, back), WithLength(muzzle - lastMuzzle, -2), 0.9f);
    }
}

void LaunchRockets(const Held& held, int kind) {
    const float speed = kind == kFastRocket ? 9.0f : 8.0f;
    // Loaded before the aim is touched, so a launcher without rockets ends without turning. One
    // round serves all the rockets of this launch.
    const std::optional<Round> round = Load(held, {.type = ProjectileID::RocketI, .speed = speed});
    if (!round) {
        return;
    }
    // The launcher itself shakes by up to 1.9 degrees, and the rockets stray by up to 5.6 degrees
    // from that.
    SetAim(held.weapon, Stray(AimWithReach(held), ToDouble(MathHelper::Pi / 96)));

    const Vector2 velocity = Stray(Ahead(held.weapon, round->speed), ToDouble(MathHelper::Pi / 32));
    const float mark = ToFloat(kind);
    Shoot(held, *round, held.hand, velocity, mark);
    if (kind == kTwinRocket) {
        // Same place and velocity as the first rocket; only the 1 in the second slot tells them
        // apart.
        Shoot(held, *round, held.hand, velocity, mark, 1);
    } else if (kind == kRocketFan) {
        // Two more rockets, 4.5 degrees to either side of the middle one.
        for (const float side : {-1.0f, 1.0f}) {
            Shoot(held, *round, held.hand, velocity.RotatedBy(ToDouble(side * MathHelper::TwoPi / 80)), mark);
        }
    }
}

} // namespace

void RunVortexBeater(Held& held) {
    constexpr int kDelay = 5;
    Projectile& gun = held.weapon;
    held.age()++;
    const bool fires = Fires({held}, kDelay);
    gun.frameCounter += ChargeOf(held);
    Animate(gun, 4);
    Hum(held, SoundID::Item36, kDelay);
    if (!fires || !IsOwnedHere(gun)) {
        return;
    }

    const std::optional<Round> round = Load(held, {});
    if (!round) {
        return;
    }
    SetAim(gun, Stray(AimWithReach(held), ToDouble(MathHelper::Pi / 48)));
    Shoot(held, *round, held.hand, Stray(Ahead(gun, round->speed), ToDouble(MathHelper::Pi / 32)));
    // If the count starts at 0, shots fall on ages 1, 6, 11 and so on, which this division numbers
    // 0, 1, 2. A rocket joins the shots at ages 1, 36 and 71.
    const int volley = ToInt(held.age()) / kDelay;
    if (volley % 7 == 0) {
        // A copy of the round already loaded, so the rocket takes no further ammunition and builds
        // on the bullet's damage.
        Round rocket = *round;
        rocket.type = ProjectileID::VortexBeaterRocket;
        rocket.damage += 20;
        rocket.knockBack *= 1.25f;
        Shoot(held, rocket, held.hand, Stray(Ahead(gun, 8), ToDouble(MathHelper::Pi / 16)));
    }
}

void RunCelebration(Held& held) {
    constexpr int kDelay = 8;
    Projectile& launcher = held.weapon;
    // Taken before LaunchRockets can turn the launcher. The centre stays put until the pose, so
    // only a new aim sets the two muzzles apart.
    const Vector2 lastMuzzle = MuzzleOf(launcher.Center(), launcher.velocity);
    held.age()++;
    const bool fires = Fires({held}, kDelay);
    Animate(launcher, 4);
    if (held.owner.controlUseItem) {
        Hum(held, SoundID::Item156, kDelay);
    }
    if (fires && IsOwnedHere(launcher)) {
        // Launches at ages 1, 9 and 17 give kinds 0, 1 and 2. Age 25 gives the fast rocket, and
        // age 57 starts again at 0.
        LaunchRockets(held, ToInt(held.age()) / kDelay % kRocketKinds);
    }
    TrailColours(held, lastMuzzle);
}

void RunPhantasm(Held& held) {
    const Repeater repeater{held};
    held.age()++;
    // 24, 22, 20 and 18 steps by charge. Fires stores the delay when it shoots, so a shorter one
    // applies from the next volley.
    const int delay = 24 - 2 * ChargeOf(held);
    const bool fires = Fires(repeater, delay);
    DrawBow(repeater, delay);
    held.owner.phantasmTime = 2;
    if (!fires || !IsOwnedHere(held.weapon)) {
        return;
    }

    const std::optional<Round> round = Load(held, {});
    if (!round) {
        return;
    }
    AimBow(held);
    for (int i = 0; i < 4; i++) {
        // Between 0.6 and 1.4 times the round's speed, so the four arrows of a volley spread out
        // along their way.
        const Vector2 velocity = Ahead(held.weapon, round->speed * (Main::rand().NextFloat() * 0.8f + 0.6f));
        const Vector2 place = held.hand + Utils::RandomVector2(Main::rand(), -15, 15);
        Shoot(held, *round, place, velocity).noDropItem = true;
    }
}

void RunPhoenixBow(Held& held) {
    const Repeater repeater{held};
    const int delay = held.owner.itemAnimationMax;
    held.age()++;
    const bool fires = Fires(repeater, delay);
    DrawBow(repeater, delay);
    if (!fires || !IsOwnedHere(held.weapon)) {
        return;
    }

    std::optional<Round> round = Load(held, {.speed = 12});
    if (!round) {
        return;
    }
    // Possible only after Load, because the type depends on the ammunition that was picked.
    if (round->type == ProjectileID::WoodenArrowFriendly) {
        round->type = ProjectileID::FireArrow;
    }
    int count = 2;
    float spread = 1.5f;
    // The count sits on the player, not on the bow's projectile, so it carries over when the bow
    // is let go and drawn again. Every third volley is the phoenix.
    if (++held.owner.phantomPhoneixCounter >= 3) {
        held.owner.phantomPhoneixCounter = 0;
        count = 1;
        spread = 0;
        round->type = ProjectileID::SiegePhoenixBowShot;
        round->speed = 16;
        round->damage *= 2;
        // Fires has just set this to the delay, so the pause after a phoenix is half as long
        // again: 20 steps become 30.
        repeater.stepsToVolley() *= 1.5f;
    }

    AimBow(held);
    for (int i = 0; i < count; i++) {
        // With the phoenix's spread of 0 this adds nothing, and the shot follows the aim exactly.
        const Vector2 scatter = Main::rand().NextVector2Square(-spread, spread);
        Shoot(held, *round, held.hand, Ahead(held.weapon, round->speed) + scatter).noDropItem = true;
    }
}

} // namespace sod::ProjectileAI
