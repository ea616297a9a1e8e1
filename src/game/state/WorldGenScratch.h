// Working values that the generator's and the tile editor's routines hand to one another.
#pragma once

#include "base/core/Array.h"
#include "base/core/List.h"
#include "base/math/Color.h"
#include "base/math/Point.h"
#include "base/math/Rectangle.h"

namespace sod::WorldGen {

// The flood count of an open space: its limit, its result, and what it met on the way.
inline int maxTileCount = 3500;
inline int numTileCount = 0;
inline int lavaCount = 0;
inline int iceCount = 0;
inline int sandCount = 0;
inline int rockCount = 0;
inline int shroomCount = 0;
inline int maxWallOut2 = 5000;
inline int maxCount = 0;

// The count of a clump of solid tiles, which stops once the clump is no longer small.
inline constexpr int tileCounterMax = 20;
inline int tileCounterNum = 0;
inline Array<int, tileCounterMax> tileCounterX{};
inline Array<int, tileCounterMax> tileCounterY{};
inline std::uint16_t lastTileCounterSearch = 65535;
inline int SmallConsecutivesFound = 0;
inline int SmallConsecutivesEliminated = 0;

// The sides on which the block just framed blends into its neighbour.
inline bool mergeUp = false;
inline bool mergeDown = false;
inline bool mergeLeft = false;
inline bool mergeRight = false;
/// How deeply the reframing of neighbours is nested.
inline int tileReframeCount = 0;
inline Rectangle fallingBlockRegion{};
inline std::deque<Point> ExploitDestroyQueue;

/// Which gems the current gem cave holds.
inline Array<bool, 6> gem{};
/// The moss of each third of the world.
inline Array<int, 3> mossType{};
inline std::uint16_t neonMossType = 0;
/// By kind of trap: how many failed and how many were placed.
inline Array2D<int, 4, 2> trapDiag{};
inline List<Point> ShimmerTiles;

// The places of the crimson hearts.
inline Array<Point, 100> heartPos{};
inline int heartCount = 0;

// Map updates that wait for the main thread.
inline Array<std::uint32_t, 20000> CachedMapTileUpdates{};
inline int CachedMapTileUpdateCount = 0;

} // namespace sod::WorldGen
