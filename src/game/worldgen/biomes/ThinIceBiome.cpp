/*
 * Turns part of a snowy cave into ice that breaks. Place only reads the ground until the count of
 * nearby tiles has passed, then stamps a column of shrinking circles from the origin downwards and
 * books the site in the structure map.
 */
#include "game/worldgen/biomes/ThinIceBiome.h"

#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {

bool ThinIceBiome::Place(Point origin, StructureMap& structures) {
    auto counts =
        Survey::CountAround(origin, TileID::Dirt, TileID::Mud, TileID::SnowBlock, TileID::Stone, TileID::Hive);
    const int snow = counts[TileID::SnowBlock];
    // 900 snow passes against 500 dirt and 300 stone, but not against 500 and 400, and one hive
    // tile is enough to refuse.
    if (snow <= counts[TileID::Dirt] + counts[TileID::Stone] || snow <= counts[TileID::Mud] ||
        counts[TileID::Hive] > 0) {
        return false;
    }

    const auto freezeGround = Actions::Chain(
        Modifiers::Blotches(4),
        Modifiers::OnlyTiles(TileID::SnowBlock, TileID::IceBlock, TileID::Slush, TileID::Dirt, TileID::Stone),
        Actions::SetTile(TileID::BreakableIce, true));
    const auto freezePools = Actions::Chain(
        Modifiers::Blotches(4), Modifiers::HasLiquid(),
        Modifiers::SkipTiles(TileID::Containers, TileID::Containers2, TileID::LihzahrdBrick, TileID::LihzahrdAltar),
        Actions::SetTile(TileID::BreakableIce, true), Actions::SetLiquid(Tile::Liquid_Water, 0));
    int depth = 0;
    // Each circle overlaps the one above: radii 12, 11 and 10 sit at depths 0, 10 and 19.
    for (int radius = GenDice::Next(10, 15); radius > 5; radius--) {
        const Point centre = origin + Point(GenDice::Next(-5, 5), depth);
        WorldUtils::Gen(centre, Shapes::Circle(radius), freezeGround);
        WorldUtils::Gen(centre, Shapes::Circle(radius), freezePools);
        depth += radius - 2;
    }
    structures.AddStructure({origin.X - 25, origin.Y - 25, 50, 50}, 8);
    return true;
}

} // namespace sod
