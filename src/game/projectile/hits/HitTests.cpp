// Whether a projectile can reach a target, and the small questions that hits ask of it.
#include "game/projectile/hits/HitTests.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/world/collision/LineOfSight.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

using namespace ProjectileID;

// Boxes of size zero reduce the test to a bare line between two points.
bool ClearLine(Vector2 from, Vector2 to) {
    return Collision::CanHitLine(from, 0, 0, to, 0, 0);
}

/// Tries the two boxes, then lines from the attacker's shoulder and from its hip. `up` is -1 under reversed gravity.
bool CanReach(const Entity& attacker, float up, const Entity& target) {
    // Half a width ahead of the middle, on the side that the attacker faces.
    const Vector2 hip = attacker.Center() + Vector2(attacker.direction * attacker.width / 2, 0);
    // A third of the height towards the head. `up` turns the offset round when gravity is
    // reversed.
    const Vector2 shoulder = hip - Vector2(0, up * (attacker.height / 3));
    const Vector2 third(0, target.height / 3);
    // One success is enough. The shoulder looks at the target's upper third and its middle, the
    // hip only at the lower third, so a low obstacle need not hide the whole target.
    return Collision::CanHit(attacker, target) || ClearLine(shoulder, target.Center() - third) ||
           ClearLine(shoulder, target.Center()) || ClearLine(hip, target.Center() + third);
}

/// A point above an entity from which to look over a low wall; a ceiling takes its place.
Vector2 Lookout(const Entity& entity, int type) {
    const int tilesUp = Sets::ExtendedCanHitCheckSearch[type];
    Point ceiling;
    // A type with no search distance skips the search. `ceiling` is read only after a find has
    // filled it in.
    if (tilesUp > 0 &&
        WorldUtils::Find(entity.Top().ToTileCoordinates(),
                         Searches::Chain(Searches::Up(tilesUp), Conditions::NotNull(), Conditions::IsSolid()),
                         ceiling)) {
        return ceiling.ToWorldCoordinates();
    }
    // With no ceiling found, the point lies above the top by the range listed for the type.
    return entity.Top() - Vector2(0, Sets::ExtendedCanHitCheckRange[type]);
}

// The growth applies to each side, so 10 makes a box 20 wider and 20 taller.
int HitboxGrowth(const Projectile& projectile) {
    switch (projectile.type) {
    case EyeFire:
        return 30;
    case Flames:
        // The jet widens as it ages: 10 at the start, 25 at age 36 and 40 at age 72.
        return ToInt(Utils::Remap(FlameJetView{projectile}.age(), 0, 72, 10, 40));
    case FlamesTrap:
        return 20;
    case HoundiusShootiusFireball:
        return 10;
    default:
        return projectile.aiStyle == ProjectileStyle::GemBolt ? 4 : 0;
    }
}

} // namespace

Rectangle Damage_GetHitbox(const Projectile& projectile) {
    Rectangle box = projectile.Hitbox();
    const int growth = HitboxGrowth(projectile);
    box.Inflate(growth, growth);
    return box;
}

int CountEnemiesWhoAreImmuneToMeRightNow(const Projectile& projectile, int cap) {
    // Takes the size of the cooldown table and does not look at the creatures themselves.
    return Min(projectile.localNPCImmunity.EntryCount(), cap);
}

bool IsDamageDodgable(const Projectile& projectile) {
    constexpr int kKillingBlow = 9999;
    // Both conditions are needed: a queen's attack with other damage can be dodged, and so can
    // 9999 from any other projectile.
    return projectile.damage != kKillingBlow || !IsFairyQueenAttack(projectile.type);
}

bool IsFairyQueenAttack(int type) {
    return IsAnyOf(type, {HallowBossSplitShotCore, HallowBossLastingRainbow, HallowBossRainbowStreak,
                          HallowBossDeathAurora, FairyQueenLance, FairyQueenSunDance, FairyQueenHymn});
}

const List<Vector2>& TraceWhip(Projectile& whip) {
    // The list belongs to the whip and is reused. The returned reference therefore shows the
    // newest trace, not a copy of an older one.
    whip.WhipPointsForCollision.Clear();
    Projectile::FillWhipControlPoints(whip, whip.WhipPointsForCollision);
    return whip.WhipPointsForCollision;
}

Rectangle StickingBox(const Projectile& projectile, Rectangle target) {
    // A target 40 wide loses 5 on each side and keeps 30. One that is 8 or less in either
    // direction stays whole. The box is a copy, so the caller's is unchanged.
    if (target.Width > 8 && target.Height > 8 &&
        IsAnyOf(projectile.type, {BoneJavelin, StardustCellMinionShot, Daybreak})) {
        target.Inflate(-target.Width / 8, -target.Height / 8);
    }
    return target;
}

bool Projectile::CanBeReflected() const {
    using namespace ProjectileStyle;
    // Two star types qualify by type, everything else by its movement style. A hostile, inactive
    // or harmless projectile never does.
    return active && friendly && !hostile && damage >= 1 &&
           (IsAnyOf(type, {ProjectileID::SuperStar, StarCannonStar}) ||
            IsAnyOf(aiStyle, {StraightFlyer, Thrown, BouncingBolt, MusicNote, ProjectileStyle::CrystalShard, FrostBolt,
                              GemBolt, FlameBurstShot}));
}

// The distance is measured from the projectile, but the line of sight from its wielder, so a
// weapon that pokes through a wall does not hit what its owner cannot reach.
bool Projectile::CanHitWithMeleeWeapon(const Entity& target) const {
    const Player& wielder = Main::player[owner];
    return Distance(target.Center()) <= ownerHitCheckDistance && CanReach(wielder, wielder.gravDir, target);
}

// Here the projectile itself must have the line of sight. It counts as upright, hence the 1.
bool Projectile::CanHitWithOwnBody(const Entity& target) const {
    if (Distance(target.Center()) > ownerHitCheckDistance) {
        return false;
    }
    // The raised look is a second chance for types with an extended range. The projectile's type
    // sets the height at both ends.
    return CanReach(*this, 1, target) ||
           (Sets::ExtendedCanHitCheckRange[type] != 0 && ClearLine(Lookout(*this, type), Lookout(target, type)));
}

} // namespace sod
