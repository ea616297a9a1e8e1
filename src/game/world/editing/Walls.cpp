/*
 * Places, breaks and swaps the walls behind cells. KillWall and ReplaceWall work alike:
 * KillWall_CheckFailure decides whether the wall may go, sound and dust follow, and SwapWall then
 * drops the item and writes the new type. Sound, dust and item are all looked up from the wall
 * still stored in the tile, so they must come before the write.
 */
#include "game/world/editing/Walls.h"

#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "game/entities/NPC.h"
#include "game/state/TileSize.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"

namespace sod::WorldGen {
namespace {

constexpr auto kShattering = WallID::Sets::Factory.CreateBoolSet(
    {WallID::Glass, WallID::PurpleStainedGlass, WallID::YellowStainedGlass, WallID::BlueStainedGlass,
     WallID::GreenStainedGlass, WallID::RedStainedGlass, WallID::RainbowStainedGlass, WallID::Waterfall,
     WallID::Lavafall, WallID::Confetti, WallID::ConfettiBlack, WallID::Honeyfall, WallID::Crystal, WallID::SandFall,
     WallID::SnowFall, WallID::OrangeStainedGlass, WallID::GoldStarryGlassWall, WallID::BlueStarryGlassWall});
constexpr auto kRustling = WallID::Sets::Factory.CreateBoolSet(
    {WallID::GrassUnsafe, WallID::JungleUnsafe, WallID::FlowerUnsafe, WallID::Grass, WallID::Jungle, WallID::Flower,
     WallID::CorruptGrassUnsafe, WallID::HallowedGrassUnsafe, WallID::CorruptGrassEcho, WallID::HallowedGrassEcho,
     WallID::CrimsonGrassEcho});

// None is not ruled out here, so ReplaceWall tests for it separately.
bool IsWallType(int type) {
    return type >= 0 && type < WallID::Count;
}

void ThrowWallDust(int i, int j, Tile tile, int count) {
    for (; count > 0; --count) {
        KillWall_MakeWallDust(i, j, tile);
    }
}

/// Drops the cell's wall and leaves another, or none, in its place.
void SwapWall(int i, int j, Tile tile, int newWall) {
    // The item depends on the wall still in the tile, so it must drop before the new type is
    // written.
    KillWall_DropItems(i, j, tile);
    tile.wall(newWall);
    tile.ClearWallPaintAndCoating();
    SquareWallFrame(i, j);
}

} // namespace

void PlaceWall(int i, int j, int type, bool mute) {
    // An occupied cell is left alone; ReplaceWall is the way to change its wall.
    if (!InWorld(i, j, 2) || !IsWallType(type) || Main::tile(i, j).wall() != WallID::None) {
        return;
    }
    Main::tile(i, j).wall(type);
    SquareWallFrame(i, j);
    if (!mute) {
        PlayAtCell(SoundID::Dig, i, j);
    }
}

void KillWall(int i, int j, bool fail) {
    const Tile tile = Main::tile(i, j);
    if (!InWorld(i, j) || tile.wall() == WallID::None) {
        return;
    }
    // This can only turn a break into a strike, never a strike into a break.
    fail = KillWall_CheckFailure(fail, tile);
    KillWall_PlaySounds(i, j, tile);
    ThrowWallDust(i, j, tile, fail ? 3 : 10);
    if (fail) {
        SquareWallFrame(i, j);
        return;
    }
    SwapWall(i, j, tile, WallID::None);
    // Tiles with this flag are framed again, and only after the wall is gone, so that they see the
    // new state.
    if (tile.type() < TileID::Count && TileID::Sets::FramesOnKillWall[tile.type()]) {
        TileFrame(i, j);
    }
}

bool ReplaceWall(int x, int y, int targetWall) {
    const Tile tile = Main::tile(x, y);
    // Every check comes before the first effect, so a refusal leaves the cell unchanged and
    // silent.
    if (!IsWallType(targetWall) || targetWall == WallID::None || tile.wall() == WallID::None ||
        KillWall_CheckFailure(false, tile)) {
        return false;
    }
    ThrowWallDust(x, y, tile, 10);
    KillWall_PlaySounds(x, y, tile);
    SwapWall(x, y, tile, targetWall);
    return true;
}

bool KillWall_CheckFailure(bool fail, Tile tileCache) {
    const int wall = tileCache.wall();
    return fail || (Main::wallDungeon[wall] && !NPC::downedBoss3) ||
           (wall == WallID::LihzahrdBrickUnsafe && !NPC::downedGolemBoss);
}

void KillWall_PlaySounds(int i, int j, Tile tileCache) {
    const int wall = tileCache.wall();
    // Shattering is tested first; a wall in neither set sounds like digging.
    PlayAtCell(kShattering[wall] ? SoundID::Shatter : kRustling[wall] ? SoundID::Grass : SoundID::Dig, i, j);
}

void KillWall_DropItems(int i, int j, Tile tileCache) {
    if (const int item = KillWall_GetItemDrops(tileCache); item > 0) {
        Item::NewItem(GetItemSource_FromWallBreak(i, j), i * kTileSize, j * kTileSize, 16, 16, item);
    }
}

IEntitySource GetItemSource_FromWallBreak(int, int) {
    return {};
}

} // namespace sod::WorldGen
