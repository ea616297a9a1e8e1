/*
 * Counts the flashes of each visible cell and, when too many flash at once, blends the new light
 * with the last.
 */
#include "game/world/light/Flicker.h"

#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/Lighting.h"

namespace sod {

bool FlashCount::FillView(int flashing) {
    constexpr int kShare = 40;
    // A view of 120 by 67 tiles has 8040 cells, so 202 flashing ones are too many and 201 are not.
    return flashing * kShare > Main::screenWidth() / kTileSize * (Main::screenHeight() / kTileSize);
}

void Flicker::Calm(LightMap& light, Point corner, const LightMap& last, Point lastCorner) {
    constexpr float kSoftness = 0.9f;
    const int padding = light.NonVisiblePadding;
    int flashing = 0;
    _flashes.Fit(light.Width, light.Height);
    for (int x = padding; x < light.Width - padding; ++x) {
        for (int y = padding; y < light.Height - padding; ++y) {
            // Keyed by world cell, so a count stays with its tile when the camera moves.
            FlashCount& flashes = _flashes(corner + Point(x, y));
            flashes.Add(Min(Lighting::ToEye(light(x, y)), 1.0f));
            flashing += flashes.IsTooFast() ? 1 : 0;
        }
    }
    // Tested after the loop, since every cell's history must advance even in frames that need no
    // softening.
    if (!FlashCount::FillView(flashing)) {
        return;
    }
    // With corners at 105 and 100 the shift is 5, and column 10 of the new map is column 15 of the
    // last.
    const Point shift = corner - lastCorner;
    // Only cells within the padding of both maps are blended; newly seen ones keep their light.
    for (int x = Max(padding, padding - shift.X); x < Min(light.Width, last.Width - shift.X) - padding; ++x) {
        for (int y = Max(padding, padding - shift.Y); y < Min(light.Height, last.Height - shift.Y) - padding; ++y) {
            light(x, y) = Vector3::Lerp(light(x, y), last(x + shift.X, y + shift.Y), kSoftness);
        }
    }
}

} // namespace sod
