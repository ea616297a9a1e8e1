// The liquid layers of a frame, and the style of water that suits the user's surroundings.
#pragma once

#include "content/ids/WallID.h"

namespace sod {

class SpriteBatch;

/// The two liquid styles that `WaterStyleID` has no name for.
inline constexpr int kOceanWaterStyle = 13;
inline constexpr int kShimmerStyle = 14;

/// The style that a liquid (a `LiquidID`) is drawn in.
constexpr int LiquidStyleOf(int liquidType, int waterStyle) {
    return Array<int, 4>{waterStyle, WaterStyleID::Lava, WaterStyleID::Honey, kShimmerStyle}[liquidType];
}

namespace Main {

/// After a jump, water takes on the colour of its new land at once. To be called before any layer that shows liquid.
void SettleWaterStyle();

/// Draws the liquid behind the tiles, or in front of them, into the begun main batch. The first pass of a frame also
/// moves the fade between water styles on.
void DrawWaters(bool isBackground = false);

/// Draws one water style; with `drawSinglePassLiquids`, shimmer too.
void DrawLiquid(bool bg, int Style, float Alpha = 1, bool drawSinglePassLiquids = true);

/// Draws a style cell by cell, as the plain lighting modes do.
void oldDrawWater(bool bg, int Style, float Alpha = 1);

int CalculateWaterStyle(bool ignoreFountains = false);

constexpr bool IsLiquidStyleWater(int liquidStyle) {
    return liquidStyle != WaterStyleID::Lava && liquidStyle != WaterStyleID::Honey;
}

/// Draws a lily pad afloat on the liquid of its cell.
void DrawTileInWater(SpriteBatch& spriteBatch, Vector2 drawOffset, int x, int y, int liquid, int frameX, int frameY);

} // namespace Main

} // namespace sod
