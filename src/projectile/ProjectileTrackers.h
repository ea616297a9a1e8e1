/*
 * Declares two helpers to be called before the projectiles update, and the single shared instance
 * of each, next to a shared list of numbers.
 */
#pragma once

namespace sod {

class SpelunkerProjectileHelper {
public:
    void AddSpotToCheck(Vector2 spot);
    void OnPreUpdateAllProjectiles();
};

class ChumBucketProjectileHelper {
public:
    void OnPreUpdateAllProjectiles();
};

namespace Main {

// Within Main the bare name means this object; the type is reached through sod.
inline sod::SpelunkerProjectileHelper SpelunkerProjectileHelper;
inline sod::ChumBucketProjectileHelper ChumBucketProjectileHelper;
inline List<int> ai92Projectiles;

} // namespace Main

} // namespace sod
