/*
 * Holds the steps that lighting engines share: scan tiles into the working map, merge further
 * lights, then swap it with the active one.
 */
#include "game/world/light/ILightingEngine.h"

#include "game/state/Backgrounds.h"

namespace sod {

void ILightingEngine::Clear() {
    _activeLightMap.Clear();
    // Otherwise a map filled by an engine would still be shown in place of the cleared one.
    _shownLightMap.reset();
    _workingLightMap.Clear();
}

void ILightingEngine::ScanTiles(Rectangle area) {
    // Must be set before lights are merged, as `MergeLight` uses it to turn world cells into map
    // cells.
    _workingProcessedArea = area;
    _workingLightMap.SetSize(area.Width, area.Height);
    _workingLightMap.Daylight = Main::tileColor;
    _tileScanner.Update();
    _lightInWaves = _tileScanner.ExportTo(area, _workingLightMap);
}

void ILightingEngine::MergeLightInWaves() {
    for (const auto& [cell, light] : _lightInWaves) {
        MergeLight(cell.X, cell.Y, light);
    }
}

void ILightingEngine::MergeLight(int x, int y, Vector3 color) {
    if (_workingProcessedArea.Contains(x, y)) {
        _workingLightMap.Brighten(x - _workingProcessedArea.X, y - _workingProcessedArea.Y, color);
    }
}

void ILightingEngine::Present() {
    // Map and area change places together, or lookups would be offset. The old active map becomes
    // the next working one.
    std::swap(_activeLightMap, _workingLightMap);
    std::swap(_activeProcessedArea, _workingProcessedArea);
}

} // namespace sod
