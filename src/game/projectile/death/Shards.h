// Glittering shots that crumble, and the shards that they throw.
#pragma once

namespace sod {

class Projectile;

namespace ProjectileDeaths {

/// How the crumbs of one size look. One in three is smaller, of the next dust type, and swells up.
struct Crumbs {
    float scale;
    float smallScale;
    float smallSpread;
    float fadeIn;
    float pace;
};

inline constexpr Crumbs kLargeCrumbs{1.2f, 0.35f, 0.01f, 1.1f, 2.5f};
inline constexpr Crumbs kSmallCrumbs{1, 0.25f, 0.005f, 0.75f, 1.25f};

void Crumble(const Projectile& shot, int count, int dustType, const Crumbs& crumbs);

struct Shards {
    int type;
    double damageShare;
    float ai0 = 0;
};

/// In all directions, from where the shot was a step ago.
void ThrowShards(const Projectile& shot, int count, const Shards& shards);

/// A random unit vector.
Vector2 RandomWay();

} // namespace ProjectileDeaths

} // namespace sod
