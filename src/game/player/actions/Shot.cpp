/*
 * Turns a prepared Shot into projectiles and holds the aiming, scattering and searching that the
 * launch rules share. A Shot carries type, damage, knockback, owner and source, and FireFrom
 * passes them on unchanged, so the source must be set before firing. Variants are made as copies,
 * which lets one launch fire several kinds without disturbing the Shot it was given. The searches
 * walk the shared projectile and NPC pools and hand out references or pointers into them, not
 * copies.
 */
#include "game/player/actions/Shot.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

// Tells whether the neighbour one step towards the goal, sideways or up and down, is free. For
// cell (10, 5) and goal (14, 5) only (11, 5) is tested; the goal cell itself gives false.
bool FindSharpTearsOpening(int x, int y, Point toward) {
    return (toward.X != x && !WorldGen::SolidTile(x + SignOf(toward.X - x), y)) ||
           (toward.Y != y && !WorldGen::SolidTile(x, y + SignOf(toward.Y - y)));
}

} // namespace

// The result is the live pool entry, so callers can still set fields on it after the launch.
Projectile& Shot::FireFrom(Vector2 position, Vector2 flight, float ai0, float ai1, float ai2) const {
    return Main::projectile[Projectile::NewProjectile(source, position, flight, projToShoot, damage, knockBack, owner,
                                                      ai0, ai1, ai2)];
}

Shot Shot::As(int type) const {
    Shot other = *this;
    other.projToShoot = type;
    return other;
}

Shot Shot::WithDamage(int amount) const {
    Shot other = *this;
    other.damage = amount;
    return other;
}

// The first row for the item's type wins. False means that nothing was done and the caller should
// try the next rule.
bool TryLaunch(std::span<const WeaponLaunch> launches, Shot& shot) {
    const auto row = std::ranges::find(launches, shot.item.type, &WeaponLaunch::item);
    if (row == launches.end()) {
        return false;
    }
    row->launch(shot);
    return true;
}

// A plain sum of screen corner and mouse position, with no correction for reversed gravity.
Vector2 UnmirroredPointer() {
    return Main::screenPosition() + Vector2(Main::mouseX(), Main::mouseY());
}

Vector2 ReachablePointer(const Player& player) {
    Vector2 point = Main::MouseWorld();
    // Limits the point in place, hence the local copy.
    player.LimitPointToPlayerReachableArea(point);
    return point;
}

bool IsLineClear(Vector2 from, Vector2 to) {
    return Collision::CanHit(from, 0, 0, to, 0, 0);
}

Vector2 RandomJitter(int steps, float stepSize) {
    // The upper bound of Next is exclusive, so the + 1 makes the range even: 50 steps of 0.03 give
    // -1.5 to 1.5 on each axis.
    return {Main::rand().Next(-steps, steps + 1) * stepSize, Main::rand().Next(-steps, steps + 1) * stepSize};
}

Vector2 FindOpenFlight(const Shot& shot, float (*drawTurn)()) {
    Vector2 flight = Turned(shot.velocity, drawTurn());
    for (int tries = 0; tries < 10 && !IsLineClear(shot.origin, shot.origin + flight * 100); ++tries) {
        flight = Turned(shot.velocity, drawTurn());
    }
    return flight * (Main::rand().NextFloat() * 0.3f + 0.95f);
}

void KillOwnProjectiles(const Player& player, std::initializer_list<int> types) {
    ForEachProjectileOf(player, [types](Projectile& projectile) {
        if (IsAnyOf(projectile.type, types)) {
            projectile.Kill();
        }
    });
}

void ReportControls(const Player& player) {
    NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, player.whoAmI);
}

void DestroyOldestProximityMinesOverMinesCap(const Player& player, int minesCap) {
    std::vector<Projectile*> mines;
    ForEachProjectileOf(player, [&](Projectile& projectile) {
        if (IsAnyOf(projectile.type,
                    {ProjectileID::ProximityMineI, ProjectileID::ProximityMineII, ProjectileID::ProximityMineIII,
                     ProjectileID::ProximityMineIV, ProjectileID::ClusterMineI, ProjectileID::ClusterMineII,
                     ProjectileID::WetMine, ProjectileID::LavaMine, ProjectileID::HoneyMine,
                     ProjectileID::MiniNukeMineI, ProjectileID::MiniNukeMineII, ProjectileID::DryMine})) {
            mines.push_back(&projectile);
        }
    });
    while (std::ssize(mines) > minesCap) {
        // The least time left is taken as the oldest, which holds as long as the mines start with
        // equal lifetimes.
        const auto oldest = std::ranges::min_element(mines, {}, &Projectile::timeLeft);
        (*oldest)->Kill();
        mines.erase(oldest);
    }
}

// Finds a solid tile near the point where the line to the target ends, preferring tiles with an
// open side towards that point.
Point FindSharpTearsSpot(const Player& player, Vector2 targetSpot) {
    Vector2 toTarget;
    List<float> samples;
    Collision::AimingLaserScan(player.Center(), targetSpot, 4, 3, toTarget, samples);
    // The shortest sample sets the length, so the end lies no farther than any of the scanned
    // lines reached.
    const Vector2 end = player.Center() + toTarget.SafeNormalize(Vector2::Zero) * std::ranges::min(samples);
    const Point endCell = end.ToTileCoordinates();
    // Clipping keeps the search 40 tiles away from the edges of the world.
    const Rectangle area = Rectangle::Intersect({endCell.X - 6, endCell.Y - 16, 13, 33},
                                                {40, 40, Main::maxTilesX - 80, Main::maxTilesY - 80});

    std::vector<Point> facingTheEnd;
    std::vector<Point> others;
    for (int x = area.Left(); x <= area.Right(); ++x) {
        for (int y = area.Top(); y <= area.Bottom(); ++y) {
            if (WorldGen::SolidTile2(x, y) && end.WithinRange(Point(x, y).ToWorldCoordinates(), 200)) {
                (FindSharpTearsOpening(x, y, endCell) ? facingTheEnd : others).emplace_back(x, y);
            }
        }
    }
    // Guarantees a choice for the draw below: with no solid tile in reach, a spot within two tiles
    // of the player is used, solid or not.
    if (facingTheEnd.empty() && others.empty()) {
        others.push_back(
            (player.Center().ToTileCoordinates().ToVector2() + Main::rand().NextVector2Square(-2, 2)).ToPoint());
    }
    return Main::rand().NextFromList(facingTheEnd.empty() ? others : facingTheEnd);
}

// Walks from startPos in steps while the point can be seen from just ahead of the player, and
// returns the first hidden point. If startPos itself is hidden, it comes back unchanged.
Vector2 GetFarthestSpawnPositionOnLine(const Player& player, Vector2 startPos, Vector2 step) {
    const Vector2 target = ReachablePointer(player);
    const Vector2 eye = player.Center() + Vector2(16 * player.direction, 0);
    Vector2 point = startPos;
    for (int steps = 1; Collision::CanHitLine(eye, 0, 0, point, 0, 0); ++steps) {
        point += step;
        // Close enough depends on the step: (16, 0) gives 36. The test on the distance walked ends
        // the loop even when the step leads away from the target, and a zero step ends it at once.
        if (step == Vector2::Zero || point.Distance(target) < Abs(step.X) + 20 + Abs(step.Y) ||
            steps * step.Length() >= startPos.Distance(target)) {
            return target;
        }
    }
    return point;
}

/// Balls are laid where the player points; a tee does not draw them to it.
bool Player::TryPlacingAGolfBallNearANearbyTee(Vector2) {
    return false;
}

// Collects every creature the player may chase whose hitbox touches the area, 500 to either side
// and 400 up and down. The list is in pool order, not by distance, and may be empty.
List<const NPC*> GetSparkleGuitarTarget(const Player& player) {
    const Rectangle area = Utils::CenteredRectangle(player.Center(), {1000, 800});
    List<const NPC*> targets;
    for (int index = 0; index < Main::maxNPCs; ++index) {
        const NPC& npc = Main::npc[index];
        if (npc.CanBeChasedBy(&player) && npc.Hitbox().Intersects(area)) {
            targets.Add(&npc);
        }
    }
    return targets;
}

// The limit shrinks to each closer creature found, so the last one kept is the nearest to
// searchCenter. On a tie the lower index stays; with nobody in range the result is null.
const NPC* GetZenithTarget(const Player& player, Vector2 searchCenter, float maxDistance) {
    const NPC* nearest = nullptr;
    for (int index = 0; index < Main::maxNPCs; ++index) {
        const NPC& npc = Main::npc[index];
        if (npc.CanBeChasedBy(&player) && npc.Distance(searchCenter) < maxDistance) {
            nearest = &npc;
            maxDistance = npc.Distance(searchCenter);
        }
    }
    return nearest;
}

} // namespace sod
