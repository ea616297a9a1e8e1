#pragma once

#include "game/state/StyleArea.h"

namespace sod {

/// A backdrop that changes style during play fades in from black.
class BackgroundChangeFlashInfo {
public:
    /// Records the world's styles, and veils the areas whose style has changed.
    void UpdateCache();
    void UpdateVariation(int areaId, int newVariationValue);

    /// One tick of the fades.
    void UpdateFlashValues();

    /// From 0 for no veil to 1 for black.
    float GetFlashPower(int areaId) const { return _flashPower[areaId]; }

private:
    Array<int, StyleArea::Count> _variations{};
    Array<float, StyleArea::Count> _flashPower{};
};

namespace WorldGen {
inline BackgroundChangeFlashInfo BackgroundsCache;
} // namespace WorldGen

} // namespace sod
