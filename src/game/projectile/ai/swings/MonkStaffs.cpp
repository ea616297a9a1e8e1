// The monks' staffs. Two whirl about the hand, of which the first ends in a slam; the others are thrust out and back
// along an ellipse.

#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/GroundExplosions.h"
#include "game/state/View.h"
#include "game/world/light/Lighting.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Drives the staffs and what they call up, with Whirl, ThrustView and Ghost giving names to the ai
// and localAI slots in which each projectile keeps its state between steps. A whirling staff ages
// by one a step, turns, may end or change sides halfway, and is then placed at the hand;
// MonkStaffT1 also slams near the end. A thrust staff is first centred on the hand and then moved
// along an ellipse timed by the owner's item animation. The blast and the ghost run on their own
// age and need no owner.
constexpr Vector3 kStormLight{0.75f, 0.9f, 1.15f};
constexpr Color kSlamColor(20, 255, 100, 160);

// Passed by value, yet the copy holds references, so whatever is written through it reaches the
// staff and the owner themselves.
struct Whirl {
    static constexpr float kTurns = 2;
    static constexpr float kDuration = 50;
    // A whirl without a turn has covered 47 * 14.4 = 676.8 degrees by now. Starting 45 degrees
    // below level, the staff is then barely 2 degrees below level in front of the owner, on its
    // way down.
    static constexpr float kSlam = 47;
    static constexpr float kLateHit = 42;
    Projectile& staff;
    Player& owner;

    float& age() const { return staff.ai[0]; }
    /// It has struck something late in the whirl, and slams even in mid-air.
    float& hasHitLate() const { return staff.localAI[1]; }
    /// The side that it went to in the last step. The owner's machine alone turns it; the others see that by this.
    float& lastSide() const { return staff.localAI[0]; }

    float Side() const { return ToFloat(SignOf(staff.velocity.X)); }
    // Undoes the sprite's diagonal, and its mirroring on the left, to give the unit vector from
    // the middle of the staff to its tip.
    Vector2 Along() const {
        const float side = Side();
        return Utils::ToRotationVector2(staff.rotation - side * MathHelper::PiOver4 +
                                        (side == -1 ? MathHelper::Pi : 0));
    }
    Vector2 Tip() const { return staff.Center() + Along() * 30; }
};

void EndWhirl(Whirl whirl) {
    whirl.staff.Kill();
    whirl.owner.reuseDelay = whirl.staff.type == MonkStaffT1 ? 10 : 2;
}

/// Mirrors a staff that has been turned to the other side.
void FollowTurn(Whirl whirl) {
    // Turning adds a quarter turn to what Along() gives, which is a true mirror image at whole
    // turns: halfway through, 45 degrees becomes 135. In the first step lastSide() is still 0 and
    // matches neither side, so nothing is mirrored.
    whirl.staff.rotation -= whirl.lastSide() == -whirl.Side() ? MathHelper::Pi : 0;
    whirl.lastSide() = whirl.Side();
}

/// Halfway through, the owner may let go, or turn to the cursor.
void GoOnOrEnd(Whirl whirl) {
    // Tested before the ownership check, so that letting go ends the whirl on every machine and
    // not just the owner's.
    if (!whirl.owner.controlUseItem) {
        EndWhirl(whirl);
        return;
    }
    // The cursor is known only on the owner's own machine.
    if (!IsOwnedHere(whirl.staff)) {
        return;
    }
    const int side = Main::MouseWorld().X > whirl.owner.Center().X ? 1 : -1;
    if (ToFloat(side) != whirl.Side()) {
        whirl.owner.ChangeDir(side);
        // The side travels to the other machines in the velocity; they mirror the staff when their
        // own FollowTurn sees the change. Calling it here as well records the new side, so the
        // next step does not mirror twice.
        whirl.staff.velocity = {side, 0};
        whirl.staff.netUpdate = true;
        FollowTurn(whirl);
    }
}

// Looks through four tiles downward from the point. The null test comes before the solid test
// because the latter needs a tile to look at.
bool HasGroundBelow(Vector2 point) {
    Point ground;
    return WorldUtils::Find(point.ToTileCoordinates(),
                            Searches::Chain(Searches::Down(4), Conditions::NotNull(), Conditions::IsSolid()), ground);
}

void Slam(Whirl whirl) {
    const Projectile& staff = whirl.staff;
    // Without a late hit or ground near the tip, the slam is only a sound and no blast is spawned.
    if (whirl.hasHitLate() != 1 && !HasGroundBelow(whirl.Tip())) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_MonkStaffGroundMiss, staff.Center());
        return;
    }
    // The blast appears 20 ahead of the tip and 60 above it, with three times the staff's damage.
    // The caller runs this on the owner's machine alone, so there is one blast and not one for
    // each player.
    Projectile::NewProjectile(staff.GetProjectileSource_FromThis(), whirl.Tip() + Vector2(20 * whirl.Side(), -60.0f),
                              {}, MonkStaffT1Explosion, staff.damage * 3, 0, staff.owner);
    SoundEngine::PlayTrackedSound(SoundID::Siege_MonkStaffGroundImpact, staff.Center());
}

void ShedGreenSparks(Whirl whirl) {
    // As age counts whole steps, sparks begin at 38: one a step up to 41, six a step from 42 to
    // 47, then one again.
    const bool isSlamming = whirl.age() >= Whirl::kLateHit && whirl.age() <= Whirl::kSlam;
    if (whirl.age() <= Whirl::kDuration * 0.75f) {
        return;
    }
    Emit(isSlamming ? 6 : 1, whirl.Tip(),
         {.type = DustID::PixieDust, .color = kSlamColor, .pace = 0.5f, .push = whirl.Along(), .noGravity = true});
}

void ShedLightning(Whirl whirl) {
    // The direction in which the leading end is moving. The other end gets the opposite push
    // below, so the sparks follow the spin on both sides.
    const Vector2 across = whirl.Along().RotatedBy(ToDouble(MathHelper::PiOver2 * whirl.Side()));
    for (const float end : {1.0f, -1.0f, 1.25f, -1.25f}) {
        if (!OneIn(6)) {
            // The ends at 1 throw sparks 60 to 80 from the middle, those at 1.25 throw them 75 to
            // 100 away.
            const float distance = end * (60 + 20 * Main::rand().NextFloat());
            Emit(whirl.staff.Center() + whirl.Along() * distance, {.type = DustID::Electric,
                                                                   .alpha = 100,
                                                                   .scale = 0.5f,
                                                                   .pace = 0.2f,
                                                                   .push = across * (end > 0 ? 3.0f : -3.0f),
                                                                   .noGravity = true});
        }
    }
}

void ShedWhirlDust(Whirl whirl) {
    if (OneIn(2)) {
        Emit(whirl.Tip(), {.type = DustID::Smoke, .alpha = 150, .pace = 0.5f, .push = whirl.Along()});
    }
    if (whirl.staff.type == MonkStaffT1) {
        ShedGreenSparks(whirl);
    } else {
        ShedLightning(whirl);
    }
}

void HoldStaff(Whirl whirl) {
    constexpr float kReach = 20;
    Projectile& staff = whirl.staff;
    Player& owner = whirl.owner;
    // The staff slides outward as it whirls, from the hand to 10 ahead halfway and nearly 20 at
    // the end.
    const Vector2 offset = whirl.Along() * (whirl.age() / Whirl::kDuration * kReach);
    staff.position = owner.RotatedRelativePoint(owner.MountedCenter(), false, false) - staff.Size() / 2 + offset;
    staff.spriteDirection = staff.direction;
    // Renewed in every step, as is the owner's item time below, so both run out soon after the
    // whirl stops.
    staff.timeLeft = 2;
    owner.ChangeDir(staff.direction);
    owner.heldProj = staff.whoAmI;
    owner.SetDummyItemTime(2);
    owner.itemRotation = MathHelper::WrapAngle(staff.rotation);
}

struct ThrustView {
    /// The middle of the staff is that far ahead of the ellipse.
    static constexpr float kGrip = 22;
    static constexpr float kPoint = 62;
    Projectile& staff;
    Player& owner;

    float& ticksToGhost() const { return staff.localAI[0]; }

    /// The ellipse begins and ends at the hand.
    Vector2 OnPath() const {
        // The animation counts down, so progress climbs from 0 to 1; Max keeps an animation length
        // of zero from dividing.
        const float progress = 1 - ToFloat(owner.itemAnimation) / ToFloat(Max(owner.itemAnimationMax, 1));
        // Starting half a turn round puts the ellipse's near end at the hand. With a velocity of
        // length 30 and ai[0] of 10, the path is 0 ahead at the start, 30 ahead and 10 aside at a
        // quarter, 60 ahead halfway, and back at 0 at the end.
        const float angle = MathHelper::TwoPi * progress + MathHelper::Pi;
        const Vector2 axes(staff.velocity.Length(), staff.ai[0]);
        return (Utils::ToRotationVector2(angle) * axes).RotatedBy(ToDouble(staff.velocity.ToRotation())) +
               WithLength(staff.velocity, axes.X);
    }
};

/// One straight ahead and one to each side, by the ticks that are left of the use.
void ThrowBolt(ThrustView thrust) {
    constexpr float kSpread = 0.3839724659919739f;
    const Projectile& staff = thrust.staff;
    const int ticksLeft = thrust.owner.itemAnimation;
    if (!IsAnyOf(ticksLeft, {10, 6, 2})) {
        return;
    }
    // The first bolt goes straight, the next 22 degrees to one side and the last 22 degrees to the
    // other.
    const float turn = ticksLeft == 10 ? 0 : ticksLeft == 6 ? -kSpread : kSpread;
    const Vector2 way = staff.velocity.SafeNormalize(Vector2::UnitY).RotatedBy(ToDouble(turn));
    Spawn(staff,
          {.type = MonkStaffT3_AltShot, .velocity = way * ToFloat(10 + Main::rand().Next(4)), .damage = staff.damage});
}

void ShedGold(const Projectile& staff) {
    const Vector2 along = WithLength(staff.velocity, 1);
    for (const float side : {1.0f, -1.0f}) {
        // With timeLeft falling by one a step, the pair circles by a third of a radian each time.
        // As side flips both axes, the two dusts sit at opposite points of the ellipse.
        const float angle = ToFloat(staff.timeLeft) / 3;
        const Vector2 offset = Utils::ToRotationVector2(angle) * Vector2(6.0f * side, 10.0f * side);
        Emit(staff.Center(), {.type = DustID::GoldFlame,
                              .alpha = 100,
                              .pace = 0,
                              .push = along * 2,
                              .place = staff.Center() + offset,
                              .size = 0.9f,
                              .noGravity = true});
    }
    if (OneIn(3)) {
        Emit(staff.Center() - along * 110, {.type = DustID::GoldFlame, .alpha = 100, .pace = 0.3f, .noGravity = true});
    }
}

void ShedThrustDust(const Projectile& staff) {
    if (staff.type == MonkStaffT2) {
        return ShedGold(staff);
    }
    for (int i = 0; i < 2; i++) {
        if (OneIn(2)) {
            Emit(staff, {.type = DustID::Electric,
                         .alpha = 100,
                         .scale = 0.5f,
                         .pace = 0.5f,
                         .push = WithLength(staff.velocity, 2),
                         .noGravity = true});
        }
    }
}

void Advance(ThrustView thrust) {
    Projectile& staff = thrust.staff;
    FadeIn(staff, 127);
    staff.direction = staff.spriteDirection = thrust.owner.direction;
    if (staff.type == MonkStaffT3_Alt) {
        Lighting::AddLight(thrust.owner.Center(), kStormLight);
    } else if (thrust.ticksToGhost() > 0) {
        thrust.ticksToGhost()--;
    }

    const Vector2 path = thrust.OnPath();
    // The rotation is taken from the hand to this point 62 ahead of the path, so the staff tilts
    // with the sideways swing instead of pointing rigidly along its velocity.
    const Vector2 point = path + WithLength(staff.velocity, ThrustView::kPoint);
    // Added to a position that the caller has just reset to the hand; without that reset the
    // offsets would pile up from step to step.
    staff.position += path + WithLength(staff.velocity, ThrustView::kGrip);
    staff.rotation = point.ToRotation() + ToFloat(thrust.owner.direction) * MathHelper::PiOver4 +
                     (staff.spriteDirection == -1 ? MathHelper::Pi : 0);
    if (staff.type == MonkStaffT3_Alt && IsOwnedHere(staff)) {
        ThrowBolt(thrust);
    }
    ShedThrustDust(staff);
}

struct Ghost {
    static constexpr float kLife = 60;
    Projectile& shot;

    float& age() const { return shot.ai[0]; }
    float& voice() const { return shot.localAI[1]; }
};

void CarryVoice(Ghost ghost) {
    const Vector2 center = ghost.shot.Center();
    if (ghost.age() == 0) {
        // The sound's slot is kept as a float because localAI holds floats. This relies on running
        // before age() is raised, since only the very first step sees 0.
        ghost.voice() = SoundEngine::PlayTrackedSound(SoundID::Siege_GhastlyGlaiveImpactGhost, center).ToFloat();
    }
    if (ActiveSound* sound = SoundEngine::GetActiveSound(SlotId::FromFloat(ghost.voice()))) {
        sound->Position = center;
    } else {
        ghost.voice() = SlotId::Invalid.ToFloat();
    }
}

void ShedSpiral(Ghost ghost) {
    // One turn in ten steps, 36 degrees each, with the second dust half a turn away.
    const float angle = ghost.age() / 10 * MathHelper::TwoPi;
    for (const float side : {0.0f, MathHelper::Pi}) {
        const Vector2 place = ghost.shot.Center() + Utils::ToRotationVector2(angle + side) * 20;
        Emit(place, {.type = DustID::GoldFlame,
                     .alpha = 100,
                     .pace = 0,
                     .push = ghost.shot.velocity * 0.5f,
                     .place = place,
                     .noGravity = true});
    }
}

} // namespace

/// The staffs that whirl.
void AI_140_MonkStaffT1(Projectile& projectile) {
    Player& owner = OwnerOf(projectile);
    const Whirl whirl{projectile, owner};
    if (owner.dead) {
        projectile.Kill();
        return;
    }
    if (projectile.type == MonkStaffT3) {
        Lighting::AddLight(owner.Center(), kStormLight);
    }
    // Velocity holds nothing but the side here. Cutting it to one unit also keeps the staff from
    // flying off.
    projectile.velocity = {whirl.Side(), 0};
    if (whirl.age() == 0) {
        // Facing right under normal gravity this gives a quarter turn, so Along() points forward
        // and down at 45 degrees; facing left gives the mirror image.
        projectile.rotation = Vector2(whirl.Side(), -owner.gravDir).ToRotation() - MathHelper::PiOver4 +
                              MathHelper::Pi - (whirl.Side() < 0 ? MathHelper::PiOver2 : 0);
    }
    FollowTurn(whirl);

    FadeIn(projectile, 128);
    whirl.age()++;
    // 14.4 degrees a step, which makes two full turns in 50 steps.
    projectile.rotation += whirl.Side() * MathHelper::TwoPi * Whirl::kTurns / Whirl::kDuration;
    if (whirl.age() >= Whirl::kDuration) {
        EndWhirl(whirl);
    } else if (whirl.age() == Whirl::kDuration / 2) {
        GoOnOrEnd(whirl);
    }
    if (projectile.type == MonkStaffT1 && whirl.age() == Whirl::kSlam && IsOwnedHere(projectile)) {
        Slam(whirl);
    }
    ShedWhirlDust(whirl);
    HoldStaff(whirl);
}

/// The blast of the slam.
void AI_141_MonkStaffT1Explosion(Projectile& projectile) {
    constexpr float kLife = 20;
    float& age = projectile.ai[0];
    if (++age > kLife) {
        projectile.Kill();
    }
    // The ground is struck once, in the first step; the remaining steps only let the blast live
    // out its time.
    if (age != 1) {
        return;
    }
    Point topLeft = projectile.TopLeft().ToTileCoordinates();
    Point bottomRight = projectile.BottomRight().ToTileCoordinates();
    bool hasShakenGround = false;
    projectile.CreateImpactExplosion(6, projectile.Bottom(), topLeft, bottomRight, projectile.width, hasShakenGround);
    CreateImpactExplosion2_SleepyOctopod(projectile, projectile.Bottom(), hasShakenGround);
}

/// The staffs that are thrust.
void AI_142_MonkStaffT2And3(Projectile& projectile) {
    Player& owner = OwnerOf(projectile);
    projectile.direction = owner.direction;
    owner.heldProj = projectile.whoAmI;
    // Puts the staff back at the hand in every step, which Advance needs as its starting point.
    // While the owner is frozen it simply stays there.
    projectile.SetCenter(owner.RotatedRelativePoint(owner.MountedCenter()));
    if (owner.dead) {
        projectile.Kill();
        return;
    }
    if (!owner.frozen) {
        Advance({projectile, owner});
    }
    // Comes after Advance so that the last bolt, thrown when the animation stands at 2, still
    // leaves before the staff is gone.
    if (IsOwnedHere(projectile) && owner.itemAnimation <= 2) {
        projectile.Kill();
        owner.reuseDelay = 2;
    }
}

/// The ghost that a thrust calls.
void AI_143_MonkStaffT2Ghast(Projectile& projectile) {
    const Ghost ghost{projectile};
    CarryVoice(ghost);
    // Fades in by 25 a step down to an alpha of 100, and from step 51 fades out again; the ten
    // steps left are enough to climb from 100 past 255.
    if (++ghost.age() <= 50) {
        projectile.alpha = Max(projectile.alpha - 25, 100);
    } else {
        projectile.alpha = Min(projectile.alpha + 25, kInvisible);
    }
    // Leaves about 30 percent of the starting speed after 60 steps.
    projectile.velocity *= 0.98f;
    Animate(projectile, 5, 4);
    if (ghost.age() >= Ghost::kLife) {
        projectile.Kill();
    }
    projectile.direction = projectile.spriteDirection = projectile.velocity.X > 0 ? 1 : -1;
    projectile.rotation = projectile.velocity.ToRotation() + (projectile.direction == -1 ? MathHelper::Pi : 0);
    if (ghost.age() >= 10 && ghost.age() <= 33) {
        ShedSpiral(ghost);
    }
}

} // namespace sod::ProjectileAI
