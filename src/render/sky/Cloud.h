#pragma once

#include "game/state/Limits.h"

namespace sod {

class Cloud {
public:
    /// Replaces the clouds by a fresh set for the present weather.
    static void resetClouds();
    static void UpdateClouds();
    bool active = false;
};

namespace Main {

inline Array<Cloud, maxClouds> cloud{};

} // namespace Main

} // namespace sod
