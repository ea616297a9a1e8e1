#pragma once

namespace sod {

/// How a pair of wings flies. A speed override of -1 does not apply.
struct WingStats {
    int FlyTime = 0; ///< In ticks.
    float AccRunSpeedOverride = 0;
    float AccRunAccelerationMult = 0;
    bool HasDownHoverStats = false;
    float DownHoverSpeedOverride = 0;
    float DownHoverAccelerationMult = 0;
};

} // namespace sod
