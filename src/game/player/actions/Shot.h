// One shot while it is being worked out, and the weapons that launch it in a way of their own.
#pragma once

#include "content/ids/ItemUseIDs.h"
#include "game/entities/EntitySource.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"

namespace sod {

struct Shot {
    Player& player;
    Item& item;
    int owner = 0;
    int projToShoot = 0;
    float speed = 0;
    int damage = 0;
    float knockBack = 0;
    IEntitySource source{};
    Vector2 origin{};
    Vector2 velocity{};

    /// Each returns the new projectile.
    Projectile& Fire(float ai0 = 0, float ai1 = 0) const { return FireFrom(origin, velocity, ai0, ai1); }
    Projectile& FireFrom(Vector2 position, Vector2 flight, float ai0 = 0, float ai1 = 0, float ai2 = 0) const;
    /// The same shot with another projectile or damage.
    [[nodiscard]] Shot As(int type) const;
    [[nodiscard]] Shot WithDamage(int amount) const;
    bool IsAlternateUse() const { return player.altFunctionUse == ItemAlternativeFunctionID::ActivatedAndUsed; }
};

struct WeaponLaunch {
    int item;
    void (*launch)(Shot&);
};

bool TryLaunch(std::span<const WeaponLaunch> launches, Shot& shot);

// Each is false when the weapon is not of its kind.
bool TryFiringSpread(Shot& shot);
bool TryFiringFromAfar(Shot& shot);
bool TryFiringSpecialLaunch(Shot& shot);
bool TrySummoning(Shot& shot);

/// The cursor in the world, as if gravity were normal.
Vector2 UnmirroredPointer();
/// The cursor in the world, pulled in to the area that the player can reach.
Vector2 ReachablePointer(const Player& player);
bool IsLineClear(Vector2 from, Vector2 to);
/// Up to `steps` times `stepSize` either way, drawn for X and then for Y.
Vector2 RandomJitter(int steps, float stepSize);
inline Vector2 Turned(Vector2 vector, float radians) {
    return vector.RotatedBy(ToDouble(radians));
}
/// The velocity turned by an angle from `drawTurn` that has room ahead, if ten tries find one, and varied in speed.
Vector2 FindOpenFlight(const Shot& shot, float (*drawTurn)());
void KillOwnProjectiles(const Player& player, std::initializer_list<int> types);
/// Tells the other machines how the player stands and aims.
void ReportControls(const Player& player);

void DestroyOldestProximityMinesOverMinesCap(const Player& player, int minesCap);
/// A solid cell near the target from which a spike can grow, or a cell by the player.
Point FindSharpTearsSpot(const Player& player, Vector2 targetSpot);
/// The cursor, or the first point on the way to it that the player cannot see.
Vector2 GetFarthestSpawnPositionOnLine(const Player& player, Vector2 startPos, Vector2 step);
/// The foes about the player.
List<const NPC*> GetSparkleGuitarTarget(const Player& player);
/// The foe nearest to a point, or null.
const NPC* GetZenithTarget(const Player& player, Vector2 searchCenter, float maxDistance);

} // namespace sod
