/*
 * Finds the box around a group of sprites by placing the four corners of each on the screen, with
 * origin, rotation and scale applied, and widening a running minimum and maximum.
 */
#include "render/effects/SpriteRenderTargetHelper.h"

namespace sod::SpriteRenderTargetHelper {

void GetDrawBoundary(int count, std::span<const DrawData> draws, Vector2& lowest, Vector2& highest) {
    lowest = highest = Vector2::Zero;
    for (int i = 0; i < count; i++) {
        const DrawData& draw = draws[CheckIndex(i, static_cast<int>(draws.size()))];
        // Starting from zero would stretch the box to the screen's corner.
        if (i == 0) {
            lowest = highest = draw.position;
        }
        GetHighsAndLowsOf(lowest, highest, draw);
    }
}

void GetHighsAndLowsOf(Vector2& lowest, Vector2& highest, const DrawData& draw) {
    const Vector2 size(draw.sourceRect.Width, draw.sourceRect.Height);
    for (const Vector2 corner : {Vector2::Zero, Vector2::UnitX, Vector2::UnitY, Vector2::One}) {
        const Vector2 point = GetCorner(draw, corner * size);
        lowest = Vector2::Min(lowest, point);
        highest = Vector2::Max(highest, point);
    }
}

Vector2 GetCorner(const DrawData& draw, Vector2 corner) {
    // Without rotation, corner (16, 0) with origin (8, 8), scale 2 and position (100, 100) lands
    // on (116, 84).
    return (corner - draw.origin).RotatedBy(ToDouble(draw.rotation)) * draw.scale + draw.position;
}

} // namespace sod::SpriteRenderTargetHelper
