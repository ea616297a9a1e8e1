#pragma once

#include <span>

#include "framework/graphics/DrawData.h"

namespace sod::SpriteRenderTargetHelper {

/// The box on the screen that the first `count` draws cover; both corners are zero for none.
void GetDrawBoundary(int count, std::span<const DrawData> draws, Vector2& lowest, Vector2& highest);
/// Widens the box by the four corners of a draw.
void GetHighsAndLowsOf(Vector2& lowest, Vector2& highest, const DrawData& draw);
/// Where a point of the draw's source lands.
Vector2 GetCorner(const DrawData& draw, Vector2 corner);

} // namespace sod::SpriteRenderTargetHelper
