/*
 * Gives each timed step of drawing a fixed number of its own. The numbers have gaps, such as 5 and
 * 10 to 15, so neither the count of the constants nor their place in the list tells the highest
 * index.
 */
#pragma once

/// The categories of `TimeLogger::DetailedDrawTime`, each named for the step that it closes.
namespace sod::DrawTiming {

constexpr int RenderTargetContent = 0;
constexpr int MapLoading = 1;
constexpr int FindWaterfalls = 2;
constexpr int MapSections = 3;
constexpr int MapUpdate = 4;
constexpr int SkyGradient = 6;
constexpr int SunMoonAndStars = 7;
constexpr int SurfaceBackground = 8;
constexpr int Map = 9;
constexpr int Waterfalls = 16;
constexpr int NPCsBehindTiles = 18;
constexpr int NPCsOverTiles = 19;
constexpr int Projectiles = 20;
constexpr int Items = 22;
constexpr int Rain = 23;
constexpr int Gore = 24;
constexpr int Dust = 25;
constexpr int Interface = 27;
constexpr int WorldLayers = 35;
constexpr int Filters = 36;
constexpr int FrameEnd = 37;

} // namespace sod::DrawTiming
