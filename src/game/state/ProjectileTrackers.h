#pragma once

#include <map>
#include <set>

namespace sod {

/// Makes the treasure around spelunker lights sparkle. Each tile gets one chance in a window of ten ticks.
class SpelunkerProjectileHelper {
public:
    void OnPreUpdateAllProjectiles();
    /// Scans around a light, unless one in the same place has been scanned in this window.
    void AddSpotToCheck(Vector2 spot);
    void CheckSpot(Vector2 center);

private:
    std::set<std::pair<float, float>> _positionsChecked;
    std::set<std::pair<int, int>> _tilesChecked;
    Rectangle _clampBox;
    int _frameCounter = 0;
};

/// Counts the chum that floats in each cell.
class ChumBucketProjectileHelper {
public:
    void OnPreUpdateAllProjectiles();
    void AddChumLocation(Vector2 spot);
    /// The count of the last tick, which is complete.
    int GetChumsInLocation(Point tileCoords) const;

private:
    std::map<std::pair<int, int>, int> _chumCountsPendingForThisFrame;
    std::map<std::pair<int, int>, int> _chumCountsFromLastFrame;
};

namespace Main {

inline sod::SpelunkerProjectileHelper SpelunkerProjectileHelper;
inline sod::ChumBucketProjectileHelper ChumBucketProjectileHelper;
inline List<int> ai92Projectiles;

} // namespace Main

} // namespace sod
