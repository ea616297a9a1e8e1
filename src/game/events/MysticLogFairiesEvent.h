// The fairies that visit fallen logs at night.
#pragma once

#include "base/core/List.h"
#include "base/math/Point.h"

namespace sod {

class MysticLogFairiesEvent {
public:
    void WorldClear();
    void StartWorld();
    void StartNight();
    void FallenLogDestroyed();
    void UpdateTime();

    bool _canSpawnFairies = false;
    int _delayUntilNextAttempt = 0;
    /// The top-left tiles of the fallen logs.
    List<Point> _stumpCoords;

private:
    void ScanWholeOverworldForLogs();
    void TrySpawningFairies();
};

namespace WorldGen {

inline MysticLogFairiesEvent mysticLogsEvent;

} // namespace WorldGen

} // namespace sod
