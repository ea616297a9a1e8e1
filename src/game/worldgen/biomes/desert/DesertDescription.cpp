/*
 * Lays out the desert's areas from an origin and the heights of the ground, without changing a
 * tile. Place and size are settled first, then one row is checked for jungle and snow tiles, and
 * only a plan that passes gets its rectangles.
 */
#include "game/worldgen/biomes/desert/DesertDescription.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/desert/SurfaceMap.h"

namespace sod {
namespace {

constexpr Vector2D DefaultBlockScale{4, 2};
constexpr int SCAN_PADDING = 5;

bool RowHasInvalidTiles(int startX, int startY, int width) {
    return !GenVars::skipDesertTileCheck && Cells::Any(startX, startY, startX + width - 1, startY, [](int x, int y) {
        return IsAnyOf(Main::tile(x, y).type(),
                       {TileID::Mud, TileID::JungleGrass, TileID::SnowBlock, TileID::IceBlock});
    });
}

} // namespace

std::optional<DesertDescription> DesertDescription::CreateFromPlacement(Point origin, const SurfaceMap& ground) {
    const double worldScale = Cells::WidthScale();
    // From 255 to 340 rows, drawn even where the remix size replaces it, so the dice move on alike
    // in both cases.
    const double randomRows = (GenDice::NextDouble() * 0.5 + 1.5) * 170;
    DesertDescription plan;
    plan.BlockScale = DefaultBlockScale;
    plan.BlockColumnCount = ToInt(worldScale * 80);
    plan.BlockRowCount = ToInt(worldScale * (WorldGen::remixWorldGen ? 340 : randomRows));

    const int width = ToInt(plan.BlockScale.X * plan.BlockColumnCount);
    const int height = ToInt(plan.BlockScale.Y * plan.BlockRowCount);
    const int left = origin.X - width / 2;
    plan.Surface = ground.Part(left - SCAN_PADDING, width + 2 * SCAN_PADDING);
    if (RowHasInvalidTiles(left, plan.Surface.Bottom, width)) {
        return std::nullopt;
    }

    const int top = ToInt(plan.Surface.Average + plan.Surface.Bottom) / 2;
    const int sandDepth = GenDice::Next(40, 60);
    const int extraSand = Main::tenthAnniversaryWorld ? ToInt(worldScale * 20) : 0;
    plan.CombinedArea = {left, top, width, sandDepth + height};
    // Extra sand lowers the hive's top but not its bottom, which stays level with that of
    // CombinedArea.
    plan.Hive = {left, top + sandDepth + extraSand, width, height - extraSand};
    // Reaches into the hive by half the height.
    plan.Desert = {left, top, width, sandDepth + height / 2 + extraSand};
    return plan;
}

// Reads the same columns again, so the heights follow tiles changed since the plan was made.
void DesertDescription::UpdateSurfaceMap() {
    Surface = SurfaceMap::FromArea(Surface.X, Surface.Width());
}

} // namespace sod
