// The areas that projectiles hit where a box will not do: cones, lines, trails and lashes.
#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/hits/HitTests.h"
#include "game/world/collision/LineGeometry.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

using namespace ProjectileID;
using MathHelper::Pi;
using MathHelper::PiOver2;
using MathHelper::PiOver4;
using Utils::ToRotationVector2;
namespace Style = ProjectileStyle;

/// The side of a square within which every lance lies, so that far targets need no line test.
constexpr int kLanceHitboxBounds = 300;

/// One question: does this projectile touch that box?
struct Contact {
    Projectile& projectile;
    // Passed in by the caller and possibly shifted by Colliding, so it need not equal the
    // projectile's own hitbox.
    Rectangle box;
    // Already adjusted by StickingBox and possibly inflated. Shape tests should use this rather
    // than the victim's raw rectangle.
    Rectangle target;

    bool Overlaps() const { return box.Intersects(target); }

    // Takes a top-left corner, which is what oldPos holds, so trail entries can be passed without
    // an offset.
    bool OverlapsAt(Point corner) const {
        return Rectangle(corner.X, corner.Y, box.Width, box.Height).Intersects(target);
    }

    bool OverlapsBox(Vector2 center, Vector2 size) const {
        return Utils::CenteredRectangle(center, size).Intersects(target);
    }

    // The square is centred on the point, so it reaches 150 to each side. A shape that extends
    // further than that would be cut off by this test.
    bool IsNear(Vector2 point) const { return OverlapsBox(point, Vector2(kLanceHitboxBounds, kLanceHitboxBounds)); }

    bool IsInSight() const { return Collision::CanHit(projectile.Center(), 0, 0, Utils::Center(target), 0, 0); }

    bool OnLine(Vector2 from, Vector2 to, float width) const {
        // The line test insists on an output for the distance, which nothing here needs.
        float distance = 0;
        return Collision::CheckAABBvLineCollision(target.TopLeft(), target.Size(), from, to, width, distance);
    }

    /// A line out from the projectile's centre, whose width is scaled with the projectile.
    bool OnRay(Vector2 reach, float width) const {
        // Only the width is scaled; a caller that wants the length to grow as well must scale the
        // reach itself.
        return OnLine(projectile.Center(), projectile.Center() + reach, width * projectile.scale);
    }

    /// A line that reaches equally far to both sides of a point.
    bool OnBar(Vector2 middle, Vector2 half, float width) const { return OnLine(middle - half, middle + half, width); }
};

bool InFlailsSpin(const Contact& contact) {
    const Vector2 hand = Main::player[contact.projectile.owner].MountedCenter();
    const Vector2 offset = Utils::ClosestPointInRect(contact.target, hand) - hand;
    // Dividing the height by 0.8 flattens the circle into an ellipse, 55 wide to each side but 44
    // up and down. A target 50 to the side is hit, while one 50 overhead counts as 62.5 and is
    // missed.
    return Vector2(offset.X, offset.Y / 0.8f).Length() <= 55;
}

/// The trailing edge of a swing keeps hitting while it fades.
bool InSwordsArc(const Contact& contact) {
    const Projectile& swing = contact.projectile;
    const float side = SwordSwingView{swing}.side();
    const float duration = SwordSwingView{swing}.duration();
    const auto inCone = [&](float angle) {
        return Utils::IntersectsConeSlowMoreAccurate(contact.target, swing.Center(), swing.scale * 94, angle, PiOver4);
    };
    const float angle = swing.rotation + side * 0.25132742f;
    // Falls from 1 to 0 between 30% and 50% of the swing. With a duration of 20 the second cone
    // trails by 45 degrees up to age 6, by 22.5 at age 8, and is gone from age 10.
    const float lag = Utils::Remap(SwordSwingView{swing}.age(), duration * 0.3f, duration * 0.5f, 1, 0);
    return inCone(angle) || (lag > 0 && inCone(angle - lag * side * PiOver4));
}

bool OnLash(const Contact& contact) {
    return std::ranges::any_of(TraceWhip(contact.projectile), [&](Vector2 point) {
        // The box is centred on each point of the whip, hence the half sizes taken off to get its
        // corner.
        return contact.OverlapsAt({ToInt(point.X) - contact.box.Width / 2, ToInt(point.Y) - contact.box.Height / 2});
    });
}

bool OnSpearsTip(const Contact& contact) {
    Rectangle tip;
    // Without an extension the spear has nothing to add; Colliding has already tested its plain
    // box.
    if (!contact.projectile.AI_019_Spears_GetExtensionHitbox(tip)) {
        return false;
    }
    const Vector2 start = contact.projectile.Center();
    const float length = start.Distance(Utils::Center(tip));
    // Steps are as long as the tip's larger side, so neighbouring boxes leave no gap along a
    // horizontal or vertical shaft. The floor of 12 keeps a tiny tip from causing many tests, and
    // an empty one from looping forever.
    const float step = Max(Max(tip.Width, tip.Height), 12);
    for (float along = step; along < length; along += step) {
        if (contact.OverlapsBox(Vector2::Lerp(start, Utils::Center(tip), along / length), tip.Size())) {
            return true;
        }
    }
    // The loop stops short of the full length, so the tip is tested here. For a tip of 20 by 20 at
    // a distance of 70, the loop tests 20, 40 and 60 first.
    return tip.Intersects(contact.target);
}

bool InAura(const Contact& contact) {
    const Projectile& aura = contact.projectile;
    // The reach is 20 short of half the height, so an aura 200 high reaches 80. Either the
    // target's centre or its top passing AI_137_CanHit is enough, which lets a partly covered
    // target be hit.
    return contact.Overlaps() && Utils::Distance(contact.target, aura.Center()) < aura.height / 2 - 20 &&
           (aura.AI_137_CanHit(Utils::Center(contact.target)) || aura.AI_137_CanHit(Utils::Top(contact.target)));
}

bool InPelletStorm(const Contact& contact) {
    constexpr int kStorms = 6;
    const Projectile& core = contact.projectile;
    for (int index = 0; index < kStorms; index++) {
        const Projectile::HallowBossPelletStormInfo storm = core.AI_172_GetPelletStormInfo(index);
        for (int bullet = 0; bullet < storm.BulletsInStorm; bullet++) {
            // Validity comes first, so that no hitbox is asked for a bullet that is not in play.
            if (storm.IsValid(bullet) && storm.GetBulletHitbox(bullet, core.Center()).Intersects(contact.target)) {
                return true;
            }
        }
    }
    return false;
}

bool OnLastingRainbow(const Contact& contact) {
    const List<Vector2>& trail = contact.projectile.oldPos;
    // Tests every second position among the first 80, halving the work on a long trail.
    for (int index = 0; index < Min(trail.Count(), 80); index += 2) {
        // A zero position marks an unfilled slot. It is skipped here, whereas OnTrail ends its
        // search there.
        if (trail[index] != Vector2::Zero && contact.OverlapsAt(trail[index].ToPoint())) {
            return true;
        }
    }
    return false;
}

bool OnTrail(const Contact& contact) {
    for (const Vector2 point : contact.projectile.oldPos) {
        if (point == Vector2::Zero) {
            break;
        }
        if (contact.OverlapsAt(point.ToPoint())) {
            return true;
        }
    }
    return false;
}

/// A ray of the sun dance tapers in three stretches.
bool InSunRay(const Contact& contact) {
    const Vector2 outward = ToRotationVector2(contact.projectile.rotation) * contact.projectile.scale;
    // All three lines start at the centre and so overlap. At scale 1 the ray is 70 wide out to
    // 510, 42 out to 660 and 7 out to 800.
    return contact.OnRay(outward * 510, 0.7f * 100) || contact.OnRay(outward * 660, 0.7f * 60) ||
           contact.OnRay(outward * 800, 0.7f * 10);
}

bool OnStarlightsThrust(const Contact& contact) {
    const Projectile& blade = contact.projectile;
    const Vector2 length = blade.velocity.SafeNormalize(Vector2::Zero) * ToFloat(blade.width) * blade.scale;
    for (float along = 0; along <= 1; along += 0.05f) {
        // Moves the box from one to five lengths ahead in steps of a fifth of a length. A blade 30
        // wide at scale 1 covers offsets from 30 to 150. With no velocity the offset is zero and
        // this only repeats the box test.
        const Point offset = (length * Utils::Remap(along, 0, 1, 1, 5)).ToPoint();
        if (contact.OverlapsAt({contact.box.X + offset.X, contact.box.Y + offset.Y})) {
            return true;
        }
    }
    return false;
}

/// The sword itself, and every fifteenth of its after-images.
bool OnFractalSwords(const Contact& contact) {
    const Projectile& sword = contact.projectile;
    const auto onBlade = [&](Vector2 middle, float rotation) {
        // The bar reaches 40 to each side of the middle, at right angles to the stored rotation.
        return contact.OnBar(middle, ToRotationVector2(rotation + PiOver2) * 40, 20);
    };
    for (int index = 14; index < sword.oldPos.Count(); index += 15) {
        // Each image is as old as the sword less its index, so at age 20 the image at index 14 is
        // 6 old and the one at 29 does not exist yet.
        const float age = PhantomSwordView{sword}.age() - index;
        // oldPos holds corners, so half the size is added to find the middle.
        const Vector2 middle = sword.oldPos[index] + sword.Size() / 2;
        if (age >= 0 && age <= 60 && contact.IsNear(middle) && onBlade(middle, sword.oldRot[index])) {
            return true;
        }
    }
    return contact.IsNear(sword.position) && onBlade(sword.Center(), sword.rotation);
}

bool OnShadowSlash(const Contact& contact) {
    const Projectile& slash = contact.projectile;
    const float reach = slash.scale * 46;
    // The inflated hitbox is a cheap rejection ahead of the line test, and it has to grow by the
    // full reach or slanted slashes would be cut short.
    Rectangle bounds = slash.Hitbox();
    bounds.Inflate(ToInt(reach), ToInt(reach));
    return bounds.Intersects(contact.target) &&
           contact.OnBar(slash.Center(), ToRotationVector2(slash.rotation) * reach, slash.scale * 8);
}

/// Six shards fly outward from a small mist.
bool OnIceShards(const Contact& contact) {
    const Projectile& mist = contact.projectile;
    // A mist in its volley form has no shards to test.
    if (IceMistView{mist}.isVolley() == 1) {
        return false;
    }
    // The flight repeats every 45 ticks: the shards are 240 out at age 15 and back at the centre
    // at age 45. The mist's heading turns the whole ring.
    const Vector2 first = Vector2(0, -720).RotatedBy(ToDouble(mist.velocity.ToRotation())) *
                          (std::fmod(IceMistView{mist}.age(), 45.0f) / 45);
    for (int shard = 0; shard < 6; shard++) {
        if (contact.OverlapsBox(mist.Center() + first.RotatedBy(ToDouble(shard * MathHelper::TwoPi / 6)), {30, 30})) {
            return true;
        }
    }
    return false;
}

bool InFlameBreath(const Contact& contact) {
    const Projectile& breath = contact.projectile;
    const Vector2 fullReach = ToRotationVector2(breath.rotation) * 400;
    const float age = AgeingView{breath}.age();
    // The far end grows to 400 by age 25, and the near end follows from age 38. At age 10 the
    // flame spans 0 to 160, at 58 it spans 200 to 400, and at 78 both ends meet.
    return contact.OnLine(breath.Center() + fullReach * Max(0.0f, (age - 38) / 40),
                          breath.Center() + fullReach * Min(1.0f, age / 25), breath.scale * 40);
}

/// The shapes that stand in place of the box. Empty when the box counts.
std::optional<bool> TestOwnShape(const Contact& contact) {
    const Projectile& projectile = contact.projectile;
    // Styles are tested ahead of types. A flail in another phase falls through and normally ends
    // up with the plain box.
    if (projectile.aiStyle == Style::Flail && FlailView{projectile}.phase() == 0) {
        return InFlailsSpin(contact);
    }
    if (projectile.aiStyle == Style::SwordSwing) {
        return InSwordsArc(contact);
    }
    if (projectile.aiStyle == Style::LightningAura) {
        return InAura(contact);
    }
    if (Sets::IsAWhip[projectile.type]) {
        return OnLash(contact);
    }
    switch (projectile.type) {
    case Flames:
        // The cheap overlap test goes first, so the line of sight is traced only for targets
        // within the box.
        return contact.Overlaps() && contact.IsInSight();
    case BlackBolt: {
        const Vector2 from = Utils::Center(contact.box);
        const Vector2 to = Utils::Center(contact.target);
        return contact.Overlaps() && from.Distance(to) <= 500 && Collision::CanHitLine(from, 0, 0, to, 0, 0);
    }
    case HallowBossSplitShotCore:
        return InPelletStorm(contact);
    case HallowBossLastingRainbow:
        return OnLastingRainbow(contact);
    case JoustingLance:
    case ShadowJoustingLance:
    case HallowJoustingLance: {
        // The sprite is drawn at an angle, so 135 degrees come off its rotation, and another half
        // turn when it faces right.
        const float angle = projectile.rotation - PiOver4 - PiOver2 - (projectile.spriteDirection == 1 ? Pi : 0);
        return contact.IsNear(projectile.position) && contact.OnRay(ToRotationVector2(angle) * 95, 23);
    }
    case FairyQueenLance:
    case FairyQueenRangedItemShot:
        return contact.IsNear(projectile.position) &&
               contact.OnBar(projectile.Center(), ToRotationVector2(projectile.rotation) * 40, 8);
    case FairyQueenSunDance:
        return InSunRay(contact);
    case FinalFractal:
        return OnFractalSwords(contact);
    case LightsBane:
        return OnShadowSlash(contact);
    default:
        // Empty sends Colliding on to the box and the extra shapes. A false from any case above is
        // final and suppresses both.
        return std::nullopt;
    }
}

/// The beams and blades that run out from the box.
bool TestSweep(const Contact& contact) {
    const Projectile& projectile = contact.projectile;
    const Vector2 velocity = projectile.velocity;
    // Worked out for every type, but meaningful only in the laser cases that use it.
    const Vector2 beam = velocity * BeamView{projectile}.length();
    switch (projectile.type) {
    case PhantasmalDeathray:
        return contact.OnRay(beam, 36);
    case ChargedBlasterLaser:
    case StardustSoldierLaser:
    case LastPrismLaser:
        return contact.OnRay(beam, 22);
    case MoonlordTurretLaser:
        return contact.OnRay(beam, 30);
    case SolarWhipSword:
        // Adds 48 past the end of the velocity, so the blade reaches beyond its own movement.
        return contact.OnRay(velocity + velocity.SafeNormalize(Vector2::Zero) * 48, 16);
    case SiegeSquireSonicBoom: {
        // Turns the heading a quarter turn, so the bar lies across the flight. A wave without
        // velocity is treated as heading down.
        const Vector2 across = velocity.SafeNormalize(Vector2::UnitY).RotatedBy(ToDouble(-PiOver2)) * projectile.scale;
        return contact.OnBar(projectile.Center(), across * 40, projectile.scale * 16);
    }
    case SiegeZedidFlameBreath:
        return InFlameBreath(contact);
    case MonkStaffT1:
    case MonkStaffT3: {
        // Measured to each side of the centre, so the full lengths are 130 and 220.
        const float reach = projectile.type == MonkStaffT1 ? 65 : 110;
        return contact.OnBar(projectile.Center(), StaffAxis(projectile) * reach, projectile.scale * 23);
    }
    case MonkStaffT2:
        return contact.OnRay(StaffAxis(projectile) * (projectile.spriteDirection == -1 ? 95 : -95), 23);
    case SharpTears:
    case RuruzedivIceSpike:
        // Unlike most rays here the length is scaled too. A spike without velocity is tested as
        // pointing up.
        return contact.OnRay(velocity.SafeNormalize(-Vector2::UnitY) * 200 * projectile.scale, 22);
    default:
        return projectile.aiStyle == Style::ShortswordStab && contact.OnRay(velocity * 6, 10);
    }
}

/// The shapes that count besides the box.
bool TestExtraShape(const Contact& contact) {
    const Projectile& projectile = contact.projectile;
    const Vector2 center = projectile.Center();
    // Read for every type, but only the two minions below attach a meaning to it.
    const bool isStriking = CommonView{projectile}.phase() == 2;
    switch (projectile.type) {
    case HavenBlade2Shot:
        return Utils::IntersectsConeFastInaccurate(contact.target, center, projectile.scale * 90, projectile.rotation,
                                                   PiOver4) &&
               contact.IsInSight();
    case TrueNightsEdge:
        // Measures to the nearest point of the target, so a large target is hit as soon as its
        // edge enters the circle.
        return center.Distance(Utils::ClosestPointInRect(contact.target, center)) < projectile.scale * 100 &&
               contact.IsInSight();
    case VampireFrog:
        return isStriking && contact.OverlapsBox(center + Vector2(projectile.spriteDirection * 30, 0), {50, 20});
    case StardustGuardian:
        return isStriking && contact.OverlapsBox(center + Vector2(projectile.direction * 40, 0), {80, 40});
    case PiercingStarlight:
        return OnStarlightsThrust(contact);
    case CultistBossIceMist:
        return OnIceShards(contact);
    case CultistBossLightningOrbArc:
    case VortexLightning:
    case SiegeZedidFireball:
        return OnTrail(contact);
    case ApprenticeStaffT3Shot:
        return projectile.penetrate != -1 && OnTrail(contact);
    default:
        // Types named above never reach the spear test or TestSweep; an unnamed spear gets only
        // the former.
        return projectile.aiStyle == Style::Spear ? OnSpearsTip(contact) : TestSweep(contact);
    }
}

} // namespace

// Undoes the 45-degree tilt of the sprite, whose direction depends on which way the staff is
// moving.
Vector2 StaffAxis(const Projectile& staff) {
    return ToRotationVector2(staff.rotation - SignOf(staff.velocity.X) * PiOver4);
}

bool Projectile::Colliding(Rectangle myRect, Rectangle targetRect) {
    // The adjustments below change this copy alone, and the extra shapes see them as well as the
    // box test.
    Contact contact{*this, myRect, StickingBox(*this, targetRect)};
    // An own shape has the last word, hit or miss, so it must be asked before the box.
    if (const std::optional<bool> touches = TestOwnShape(contact)) {
        return *touches;
    }
    if (type == ZavuzezMinion && FlyingMinionView{*this}.mode() >= 2) {
        contact.target.Inflate(30, 30);
    } else if (type == SolarFlareRay) {
        // Moves the box ahead by one step of velocity.
        contact.box.Offset(velocity.ToPoint());
    }
    return contact.Overlaps() || TestExtraShape(contact);
}

} // namespace sod
