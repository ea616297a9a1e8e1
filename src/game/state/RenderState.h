// What the passes of a frame's drawing tell one another.
#pragma once

#include "base/core/Array.h"
#include "base/core/List.h"
#include "base/math/Vector2.h"

namespace sod {

class Entity;

} // namespace sod

namespace sod::Main {

/// Pixels beyond the screen's edge that drawing still covers.
inline int offScreenRange = 200;
/// Layers go straight to the screen, not through render targets.
inline bool drawToScreen = false;
inline bool targetSet = false;
inline bool PreventUpdatingTargets = true;
inline bool LightingEveryFrame = true;
inline bool shortRender = true;
inline int _renderTargetMaxSize = 2048;

// Where in the world each cached layer was drawn.
inline Vector2 sceneTilePos{};
inline Vector2 sceneTile2Pos{};
inline Vector2 sceneWallPos{};
inline Vector2 sceneBackgroundPos{};
inline Vector2 sceneWaterPos{};

// The slots of the creatures and projectiles that are drawn out of their usual turn.
inline List<int> DrawCacheNPCsMoonMoon;
inline List<int> DrawCacheNPCsOverPlayers;
inline List<int> DrawCacheNPCProjectiles;
inline List<int> DrawCacheNPCsBehindNonSolidTiles;
inline List<int> DrawCacheProjsBehindNPCsAndTiles;
inline List<int> DrawCacheProjsBehindNPCs;
inline List<int> DrawCacheProjsBehindProjectiles;
inline List<int> DrawCacheProjsOverWiresUI;
inline List<int> DrawCacheProjsOverPlayers;
inline List<int> DrawCacheFirstFractals;

/// The entity being drawn and its dye; only valid during its draw.
inline Entity* CurrentDrawnEntity = nullptr;
inline int CurrentDrawnEntityShader = 0;
/// Some gore was held back to be drawn behind the tiles.
inline bool drawBackGore = false;

// The map's textures.
inline constexpr int maxMapUpdates = 250000;
inline constexpr int textureMaxWidth = 2000;
inline constexpr int textureMaxHeight = 1800;
inline constexpr int mapTargetX = 5;
inline constexpr int mapTargetY = 2;
inline Array2D<bool, mapTargetX, mapTargetY> initMap{};
inline Array2D<bool, mapTargetX, mapTargetY> mapWasContentLost{};

// Tiles that a pass sets aside to draw after the others.
inline Array<int, 1000> specX{};
inline Array<int, 1000> specY{};

/// The next frame redraws the liquids from scratch.
inline bool FlushWater = false;

} // namespace sod::Main
