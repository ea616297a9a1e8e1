/*
 * Finds the item that a broken wall gives. The exceptions are asked first, then the list of walls
 * that give nothing, and only then Placers::OfWall, so an earlier answer overrides a later one.
 */
#include "game/world/editing/Walls.h"

#include "content/ids/ItemID.h"
#include "content/ids/WallID.h"
#include "game/items/Placers.h"
#include "game/world/editing/StyleTables.h"

namespace sod::WorldGen {
namespace {

/// What was there before anybody built gives back the walls that people make.
constexpr auto kExceptions = TableOfGroups<WallID::Room>({
    {ItemID::BlueBrickWall, {WallID::BlueDungeonUnsafe}},
    {ItemID::GreenBrickWall, {WallID::GreenDungeonUnsafe}},
    {ItemID::PinkBrickWall, {WallID::PinkDungeonUnsafe}},
    {ItemID::BlueSlabWall, {WallID::BlueDungeonSlabUnsafe}},
    {ItemID::BlueTiledWall, {WallID::BlueDungeonTileUnsafe}},
    {ItemID::PinkSlabWall, {WallID::PinkDungeonSlabUnsafe}},
    {ItemID::PinkTiledWall, {WallID::PinkDungeonTileUnsafe}},
    {ItemID::GreenSlabWall, {WallID::GreenDungeonSlabUnsafe}},
    {ItemID::GreenTiledWall, {WallID::GreenDungeonTileUnsafe}},
    {ItemID::ObsidianBrickWall, {WallID::ObsidianBrickUnsafe}},
    {ItemID::HiveWall, {WallID::HiveUnsafe}},
    {ItemID::LihzahrdBrickWall, {WallID::LihzahrdBrickUnsafe}},
});

// These need a list of their own, because None in kExceptions means that a wall has no entry and
// the search goes on.
constexpr Array kWithoutDrop{WallID::SpiderUnsafe, WallID::Sandstone, WallID::HardenedSand};

} // namespace

int KillWall_GetItemDrops(Tile tileCache) {
    const int wall = tileCache.wall();
    // The table is written by item but read by wall: BlueDungeonUnsafe yields BlueBrickWall.
    if (kExceptions[wall] != ItemID::None) {
        return kExceptions[wall];
    }
    return kWithoutDrop.Contains(wall) ? ItemID::None : Placers::OfWall(wall);
}

} // namespace sod::WorldGen
