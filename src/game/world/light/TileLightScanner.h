#pragma once

#include "base/math/Rectangle.h"
#include "base/random/FastRandom.h"
#include "game/world/light/LightMap.h"

namespace sod {

/// From this amount on, liquid keeps the sun and the underworld's glow out of a cell.
inline constexpr int kDeepLiquid = 200;

struct CellLight {
    Point cell;
    Vector3 light;
};

/// Fills a light map with the light that each cell gives by itself, and with what light passes through there.
class TileLightScanner {
public:
    /// Moves the flicker on to the next scan.
    void Update() { _random.NextSeed(); }
    /// The map must have the area's size. Cells outside the world are dark air. The light from outside in the
    /// gaps of moving liquid is returned instead: it counts, but every wave would flash.
    std::vector<CellLight> ExportTo(Rectangle area, LightMap& outputMap) const;

    // One cell, by the rules of the scan.
    Vector3 GetTileLight(int x, int y) const;
    LightMaskMode GetMaskMode(int x, int y) const;
    /// Whether a cell lies on the world's rim or beyond it, and so lacks a neighbour.
    static bool IsTileNullOrTouchingNull(int x, int y);

private:
    FastRandom _random = FastRandom::CreateWithRandomSeed();
};

} // namespace sod
