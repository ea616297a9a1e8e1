/*
 * Spreads light over a cycle of six calls, so that no single frame pays for all of it. ProcessArea
 * counts the calls and chooses their work: the last one of a cycle scans the tiles into the
 * working map and starts the blur, the next two finish it, and the second of those presents the
 * result. Lights added from outside wait in a queue until a scan merges them. Main::renderCount is
 * the shared clock of all this, so resetting it restarts the cycle.
 */
#include "game/world/light/LegacyLighting.h"

#include "base/core/Clock.h"
#include "content/ids/WallID.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Netplay.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"
#include "game/world/light/LightWork.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// The frames of a cycle that have a job of their own.
constexpr int kPresentPhase = 2;
constexpr int kMapPhase = 3;

// Cloud walls let the sun in even where wallLight says otherwise, but a blocking tile or deep
// liquid overrules any wall.
bool IsSunlit(Tile tile) {
    return !(tile.active() && Main::tileNoSunLight[tile.type()]) && tile.liquid() < kDeepLiquid &&
           (tile.wall() == WallID::Cloud || Main::wallLight[tile.wall()]);
}

} // namespace

void LegacyLighting::Rebuild() {
    tempLights.clear();
    const int width = Main::screenWidth() / kTileSize + 100;
    const int height = Main::screenHeight() / kTileSize + 100;
    _activeLightMap.SetSize(width, height);
    _workingLightMap.SetSize(width, height);
    // The maps no longer have the shape of the areas that they were scanned for.
    _activeProcessedArea = {};
    // With an empty working area, AddLight turns every light away until an area is set again.
    _workingProcessedArea = {};
}

void LegacyLighting::AddLight(int x, int y, Vector3 color) {
    // Lights on one tile share an entry. At the limit even a light for a tile that is already
    // queued is refused.
    if (_workingProcessedArea.Contains(x, y) && ToInt(tempLights.size()) < MAX_TEMP_LIGHTS) {
        Raise(tempLights[{x, y}], color);
    }
}

void LegacyLighting::ProcessArea(Rectangle area) {
    if (area.Width < 1 || area.Height < 1) {
        return;
    }
    const Vector3 sky = Main::tileColor.ToVector3();
    const float _oldSkyColor = std::exchange(_skyColor, (sky.X + sky.Y + sky.Z) / 3);

    // Counts 1 to 6 while RenderPhases is 5: 1 and 2 blur, 2 presents, 3 may export the map, and 6
    // scans and sets the counter back to 0.
    const int phase = ++Main::renderCount();
    if (phase <= kPresentPhase) {
        DoColors();
    }
    if (phase == kPresentPhase) {
        Present();
    } else if (!Main::renderNow()) {
        UpdateMap();
        // The next scan may be several calls away, so a changed sky is patched into the shown map
        // at once.
        if (_oldSkyColor != _skyColor) {
            UpdateLightToSkyColor(sky);
        }
    }
    if (phase > RenderPhases) {
        PreRenderPhase(area);
    }
}

void LegacyLighting::UpdateMap() {
    if (Netplay::Connection.StatusMax > 0) {
        // Any value but 0 holds off the export below for as long as StatusMax is above 0.
        Main::mapTime() = 1;
    }
    if (Main::mapDelay() > 0) {
        --Main::mapDelay();
    } else if (Main::mapTime() == 0 && Main::mapEnabled() && Main::renderCount() == kMapPhase) {
        try {
            // The scanned region still fits the map presented in phase 2, as the next scan
            // replaces it only in phase 6.
            ExportToMiniMap(_activeLightMap, _activeProcessedArea, screenRegionScan, false);
        } catch (const std::exception& failure) {
            // The map catches up in the next cycle.
            TimeLogger::DrawException(failure);
        }
    }
}

void LegacyLighting::PreRenderPhase(Rectangle area) {
    const Stopwatch timer = Stopwatch::StartNew();
    _workingLightMap.Clear();
    area.Inflate(AREA_PADDING, AREA_PADDING);
    screenRegionScan = area;
    ScanSceneMetrics(area);
    ScanTiles(area);
    MergeLightInWaves();
    for (const auto& [position, color] : tempLights) {
        MergeLight(position.first, position.second, color);
    }
    // Nothing adds lights during a pause, so the last ones keep shining.
    if (!Main::gamePaused) {
        tempLights.clear();
    }
    // DoColors picks its pass by this counter, so it has to be 0 before the call below. The time
    // is logged before that pass and leaves it out.
    Main::renderCount() = 0;
    TimeLogger::LightingTime(0, timer.Elapsed().TotalMilliseconds());
    DoColors();
}

// The four passes build on each other in the working map: 0 runs right after the scan, 1 and 2 in
// the next call, and 3 just before Present.
void LegacyLighting::DoColors() {
    UpdateLightDecay();
    if (Main::renderCount() == 0) {
        _workingLightMap.ExecutePartialBlur(0);
    } else if (Main::renderCount() == 1) {
        _workingLightMap.ExecutePartialBlur(1);
        _workingLightMap.ExecutePartialBlur(2);
    } else if (Main::renderCount() == 2) {
        _workingLightMap.ExecutePartialBlur(3);
    }
}

void LegacyLighting::UpdateLightDecay() {
    const Player& player = Main::LocalPlayer();
    const std::tuple<bool, float, float> sight[] = {{player.nightVision, -0.013f, -0.04f},
                                                    {player.blind, 0.03f, 0.06f},
                                                    {player.blackout, 0.09f, 0.18f},
                                                    {player.headcovered, 0.09f, 0.18f}};
    float air = 0.04f;
    float solid = 0.16f;
    // Effects add up: blind and headcovered together give 0.04 + 0.03 + 0.09 = 0.16 per tile of
    // air, so full light dies after about 6 tiles instead of 25.
    for (const auto& [applies, inAir, inSolid] : sight) {
        if (applies) {
            air += inAir;
            solid += inSolid;
        }
    }
    _workingLightMap.SetLightDecayThroughAir(air);
    _workingLightMap.SetLightDecayThroughSolid(solid);
    // Red costs the most, so light turns bluer with distance: with air at 0.04, a step takes
    // 0.048, 0.044 and 0.04.
    _workingLightMap.LightDecayThroughWater() = {air * 1.2f, air * 1.1f, air};
    _workingLightMap.LightDecayThroughHoney() = _workingLightMap.LightDecayThroughWater();
}

void LegacyLighting::UpdateLightToSkyColor(Vector3 sky) {
    const Rectangle surface(0, 0, Main::maxTilesX - 1, ToInt(Main::worldSurface) - 1);
    const Rectangle area = Rectangle::Intersect(_activeProcessedArea, surface);
    for (int x = area.Left(); x < area.Right(); ++x) {
        for (int y = area.Top(); y < area.Bottom(); ++y) {
            Vector3& cell = _activeLightMap(x - _activeProcessedArea.X, y - _activeProcessedArea.Y);
            // Red decides whether a cell is touched at all. A sky of 0.8, 0.9, 1.0 averages 0.9
            // and turns a cell of 0.5, 0.95, 0.5 into 0.8, 0.95, 1.0.
            if (cell.X < _skyColor && IsSunlit(Main::tile(x, y))) {
                cell = {sky.X, cell.Y < _skyColor ? sky.Y : cell.Y, cell.Z < _skyColor ? sky.Z : cell.Z};
            }
        }
    }
}

} // namespace sod
