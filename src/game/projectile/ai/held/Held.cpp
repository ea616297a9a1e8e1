/*
 * Carries out one step of the weapons that are held as projectiles, and holds the aiming, payment
 * and sound helpers that their run functions share. AI_075 picks the row of the projectile's type,
 * lets its run function set the velocity and shoot, and then Pose places weapon and owner by that
 * velocity. One Held is built for each step and passed through by reference, so an arm sway or a
 * loss noted by the run function reaches what follows. The aim has to be settled before the pose,
 * and the whip's flames come after it because they need the final position.
 */
#include "game/projectile/ai/held/Held.h"

#include "content/ids/ProjectileSets.h"
#include "game/audio/SoundEngine.h"
#include "game/player/movement/Body.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/state/HeldItemOffsets.h"

namespace sod::ProjectileAI {

Vector2 AimAtCursor(const Held& held) {
    return (Motion::CursorInWorld(held.owner) - held.hand).SafeNormalize(-Vector2::UnitY);
}

Vector2 AimWithReach(const Held& held) {
    return AimAtCursor(held) * (held.item().shootSpeed * held.weapon.scale);
}

void SetAim(Projectile& weapon, Vector2 aim) {
    // Compared before the assignment below, and joined with |= so that an update already asked for
    // is not withdrawn.
    weapon.netUpdate |= aim != weapon.velocity;
    weapon.velocity = aim;
}

bool IsInUse(const Player& owner) {
    return owner.channel && !owner.noItems && !owner.CCed();
}

bool PayForShot(const Held& held) {
    // Success takes the mana at once, so a second call in the same step would charge twice.
    if (held.owner.CheckMana(held.item().mana, /*pay=*/true)) {
        return true;
    }
    held.weapon.Kill();
    return false;
}

bool KeepInUse(const Held& held) {
    if (IsInUse(held.owner)) {
        return true;
    }
    held.weapon.Kill();
    return false;
}

// Takes only the direction from the velocity, not the weapon's reach; a zero velocity counts as
// pointing up.
Vector2 Ahead(const Projectile& weapon, float speed) {
    return weapon.velocity.SafeNormalize(-Vector2::UnitY) * speed;
}

Vector2 Stray(Vector2 velocity, double mostRadians) {
    return velocity.RotatedBy((Main::rand().NextDouble() * 2 - 1) * mostRadians);
}

int ChargeOf(const Held& held) {
    // Each threshold passed adds one: age 39 gives 0, 40 gives 1, 100 gives 2 and 120 gives 3.
    return (held.age() >= 40) + (held.age() >= 80) + (held.age() >= 120);
}

bool Hum(const Held& held, const LegacySoundStyle& sound, int interval) {
    if (held.weapon.soundDelay > 0) {
        return false;
    }
    held.weapon.soundDelay = interval;
    // The first step starts the delay and returns true but stays silent, so callers such as
    // DrawBow still act on it.
    if (held.age() != 1) {
        SoundEngine::PlaySound(sound, held.weapon.position);
    }
    return true;
}

namespace {

struct Kind {
    void (*run)(Held&) = nullptr;
    // Ignored for mirrored kinds, for which Pose takes half a turn or none.
    float spriteAngle = MathHelper::PiOver2;
    /// Drawn sideways and mirrored rather than turned upside down.
    bool isMirrored = false;
    int itemTime = 2;
    /// Sits in the drawn hand instead of at the body's middle.
    bool isInFist = false;
    /// How far it hangs below the hand.
    float drop = 0;
};

constexpr auto kKinds = ProjectileID::Sets::Factory.CreateGroupedSet<Kind>(
    {}, {
            {{.run = RunVortexBeater, .isMirrored = true, .drop = 2}, {ProjectileID::VortexBeater}},
            {{.run = RunCelebration, .isMirrored = true, .drop = 2}, {ProjectileID::Celeb2Weapon}},
            {{.run = RunPhantasm, .isMirrored = true}, {ProjectileID::Phantasm}},
            {{.run = RunPhoenixBow, .isMirrored = true}, {ProjectileID::SiegePhoenixBow}},
            {{.run = RunLaserMachinegun}, {ProjectileID::LaserMachinegun}},
            {{.run = RunLastPrism}, {ProjectileID::LastPrism}},
            {{.run = RunChargedBlaster, .isInFist = true}, {ProjectileID::ChargedBlasterCannon}},
            {{.run = RunWhirlingBlade, .isMirrored = true}, {ProjectileID::Ostrel, ProjectileID::Didavezur}},
            {{.run = RunStarlight, .spriteAngle = 0, .itemTime = 9}, {ProjectileID::PiercingStarlight}},
            {{.run = RunSolarWhip, .isInFist = true}, {ProjectileID::SolarWhipSword}},
            {{.run = RunLaserDrill}, {ProjectileID::LaserDrill}},
            {{.run = RunPortalGun}, {ProjectileID::PortalGun}},
        });

Vector2 FistOf(const Player& owner) {
    const Vector2 frame(owner.bodyFrame.Width, owner.bodyFrame.Height);
    // Body frames are stacked 56 high, so a frame at Y 112 reads entry 2.
    Vector2 fist = Main::OffsetsPlayerOnhand[owner.bodyFrame.Y / 56] * 2;
    if (owner.direction != 1) {
        // The offsets are for an owner who faces right; facing left, an X of 10 in a frame 40 wide
        // becomes 30.
        fist.X = frame.X - fist.X;
    }
    if (owner.gravDir != 1) {
        fist.Y = frame.Y - fist.Y;
    }
    // Moves from the frame's corner to that of the body, which is smaller and centred in it. A 40
    // by 56 frame around a width of 20 takes off (10, 7).
    fist -= (frame - Vector2(owner.width, 42)) / 2;
    return owner.RotatedRelativePoint(owner.MountedCenter() - Vector2(10, 21) + fist, false, false);
}

void Pose(const Held& held, const Kind& kind) {
    Projectile& weapon = held.weapon;
    Player& owner = held.owner;
    weapon.position = owner.RotatedRelativePoint(owner.MountedCenter(), false, false) - weapon.Size() / 2;
    const float spriteAngle = !kind.isMirrored ? kind.spriteAngle : weapon.spriteDirection == -1 ? MathHelper::Pi : 0;
    PointAlongFlight(weapon, spriteAngle);
    weapon.spriteDirection = weapon.direction;
    // Renewed in each step that is posed, so the weapon soon runs out once the pose is skipped.
    weapon.timeLeft = 2;

    owner.ChangeDir(weapon.direction);
    owner.heldProj = weapon.whoAmI;
    owner.SetDummyItemTime(kind.itemTime);
    // Facing left, the vector is turned round first, so an aim straight to either side gives an
    // arm angle of 0.
    const float armAngle = (weapon.velocity * ToFloat(weapon.direction)).ToRotation();
    owner.itemRotation = MathHelper::WrapAngle(armAngle + held.armSway);

    // The movement that follows brings it back to the hand.
    if (kind.isInFist) {
        weapon.SetCenter(FistOf(owner) - weapon.velocity);
    }
    // With gravity reversed the drop changes sign, so the weapon still hangs on the side of the
    // owner's feet.
    weapon.position.Y += owner.gravDir * kind.drop;
}

} // namespace

void AI_075(Projectile& projectile) {
    const Kind& kind = kKinds[projectile.type];
    Player& owner = OwnerOf(projectile);
    Held held{projectile, owner, owner.RotatedRelativePoint(owner.MountedCenter())};
    // A row without a run function still gets the common pose.
    if (kind.run != nullptr) {
        kind.run(held);
    }
    if (held.isLost) {
        return;
    }

    Pose(held, kind);
    if (projectile.type == ProjectileID::SolarWhipSword) {
        ShedWhipFlames(projectile);
    } else if (projectile.type == ProjectileID::PiercingStarlight) {
        // Set after Pose so that it overrides the time given there. The stab count of 0 to 7 gives
        // 9 down to 2.
        owner.itemAnimation = 9 - ToInt(projectile.ai[0]);
    }
}

} // namespace sod::ProjectileAI
