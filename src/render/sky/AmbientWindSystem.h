#pragma once

#include "base/random/UnifiedRandom.h"
#include "framework/platform/users/PerUser.h"

namespace sod {

/// Wisps of mist that drift through a graveyard. Each is seen only by the local player it was made for.
class AmbientWindSystem {
public:
    /// Once a tick for each local user.
    void Update();

private:
    void TestAirCloud(int x, int y);
    void TrySpawningWind(int x, int y);
    void SpawnAirborneCloud(Point cell);
    void SpawnFloorCloud(int x, int y);

    UnifiedRandom _random;
    std::vector<Point> _spotsForAirboneWind;
    int _updatesCounter = 0;
    // How many cells are still to be looked at.
    float _airSpaceTests = 0;
    float _floorSpaceTests = 0;
};

namespace Main {

inline PerUser<AmbientWindSystem> _ambientWindSys;

} // namespace Main

} // namespace sod
