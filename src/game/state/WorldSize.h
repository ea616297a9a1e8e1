// The size of the loaded world, its layers and its landmarks.
#pragma once

#include "game/state/TileSize.h"

namespace sod::Main {

/// Tiles in one network section.
inline constexpr int sectionWidth = 200;
inline constexpr int sectionHeight = 150;

/// Width in tiles of the border that world generation keeps clear.
inline constexpr int offLimitBorderTiles = 40;

// The world's edges, in pixels.
inline float leftWorld = 0;
inline float topWorld = 0;
inline float rightWorld = 134400;
inline float bottomWorld = 38400;

inline int maxTilesX = 8401;
inline int maxTilesY = 2401;
inline int maxSectionsX = 42;
inline int maxSectionsY = 16;

/// The tile row where the surface ends.
inline double worldSurface = 0;
/// The tile row where dirt gives way to stone.
inline double rockLayer = 0;

/// The first tile row of the underworld.
inline int UnderworldLayer() {
    return maxTilesY - 200;
}

// The dungeon's entrance, in tiles.
inline int dungeonX = 0;
inline int dungeonY = 0;

// The screen that gameplay range checks assume, so that they do not depend on the real one.
inline constexpr int LogicCheckScreenWidth = 1920;
inline constexpr int LogicCheckScreenHeight = 1200;

// The largest and the smallest logical screen.
inline constexpr int maxScreenW = 1920;
inline constexpr int maxScreenH = 1200;
inline constexpr int minScreenW = 800;
inline constexpr int minScreenH = 600;

// The area around a player whose tiles decide the biome, in tiles.
inline constexpr int buffScanAreaWidth = (maxScreenW + 800) / kTileSize - 1;
inline constexpr int buffScanAreaHeight = (maxScreenH + 800) / kTileSize - 1;

} // namespace sod::Main
