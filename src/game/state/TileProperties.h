// What each type of tile and wall is like. PropertyTables.h fills these at start-up.
#pragma once

#include "base/core/Array.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"

namespace sod::Main {

template <class T>
using PerTile = Array<T, TileID::Room>;
template <class T>
using PerWall = Array<T, WallID::Room>;

// Collision and support.
inline PerTile<bool> tileSolid{};    ///< Blocks movement and supports what is placed on it.
inline PerTile<bool> tileSolidTop{}; ///< Only its top surface can be stood on.
inline PerTile<bool> tileTable{};    ///< Small objects may stand on it.
inline PerTile<bool> tileNoAttach{}; ///< Torches, signs and anchored objects do not attach to it.
inline PerTile<bool> tileRope{};     ///< Can be climbed; any pickaxe breaks it at once.
inline PerTile<bool> tileBouncy{};   ///< Bounces players.

// Framing.
inline PerTile<bool>
    tileFrameImportant{};             ///< Its frame says which part and style it is, so the frame is saved and sent.
inline PerTile<bool> tileMergeDirt{}; ///< Merges with dirt.
inline PerTile<bool> tileBrick{};     ///< Blends with other bricks.
inline PerTile<bool> tileStone{};     ///< Frames as stone.
inline PerTile<bool> tilePile{};      ///< Frames as a pile of coins.
inline PerTile<bool> tileBlendAll{};  ///< Blends with everything.

// Light and sparkle.
inline PerTile<bool> tileBlockLight{}; ///< Stops light.
inline PerTile<bool> tileNoSunLight{}; ///< Stops the sunlight that falls down a column.
inline PerTile<bool> tileLighted{};    ///< Gives light.
inline PerTile<bool> tileFlame{};      ///< Has an animated flame layer.
inline PerTile<bool> tileShine2{};     ///< Is drawn with the shine highlight.
inline PerTile<bool> tileSpelunker{};  ///< Is highlighted by treasure sight.

// Breaking.
inline PerTile<bool> tileLavaDeath{};    ///< Is destroyed by lava.
inline PerTile<bool> tileWaterDeath{};   ///< Is destroyed by water.
inline PerTile<bool> tileObsidianKill{}; ///< Is destroyed where two liquids meet and form a block.
inline PerTile<bool> tileNoFail{};       ///< Breaks at the first pickaxe hit.
inline PerTile<bool> tileCut{};          ///< Is cut by swings and replaced freely when placing.
inline PerTile<bool> tileAxe{};          ///< Is mined with an axe.
inline PerTile<bool> tileHammer{};       ///< Is mined with a hammer.

// Kinds.
inline PerTile<bool> tileContainer{}; ///< Holds items.
inline PerTile<bool> tileSign{};      ///< Holds text.
inline PerTile<bool> tileDungeon{};   ///< A dungeon brick, which needs a strong pickaxe.
inline PerTile<bool> tileCracked{};   ///< A cracked dungeon brick.
inline PerTile<bool> tileMoss{};      ///< Moss on stone.
inline PerTile<bool> tileSand{};      ///< A kind of sand.
inline PerTile<bool> tileAlch{};      ///< A herb.

/// How rarely the tile sparkles: larger is rarer, and 0 is never.
inline PerTile<int> tileShine{};
/// The glow texture drawn over the tile; negative for none.
inline PerTile<std::int16_t> tileGlowMask{};
/// The ore finder reports the tile of the highest rank in range; 0 is never reported.
inline PerTile<std::int16_t> tileOreFinderPriority{};
/// 0 for normal framing; 1 and 2 select the two large repeating patterns.
inline PerTile<std::uint8_t> tileLargeFrames{};
/// For each type, the types it merges with.
inline PerTile<PerTile<bool>> tileMerge{};

// Walls.
inline PerWall<bool> wallHouse{};   ///< Makes a valid room and keeps natural spawns out.
inline PerWall<bool> wallLight{};   ///< Lets sunlight through.
inline PerWall<bool> wallLighted{}; ///< Glows.
inline PerWall<bool> wallDungeon{}; ///< Belongs to the dungeon.
inline PerWall<int> wallBlend{};    ///< The type it frames as against its neighbours.
inline PerWall<std::uint8_t> wallLargeFrames{};

// The current animation frame of each type, advanced every update.
inline PerTile<int> tileFrame{};
inline PerTile<int> tileFrameCounter{};
inline PerWall<std::uint8_t> wallFrame{};
inline PerWall<std::uint8_t> wallFrameCounter{};

} // namespace sod::Main
