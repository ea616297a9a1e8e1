#pragma once

#include "base/math/Rectangle.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/TileLightScanner.h"

namespace sod {

/// Lights the tiles around one user's camera over several frames, in a working map that then replaces the one shown.
class ILightingEngine {
public:
    virtual ~ILightingEngine() = default;

    virtual void Rebuild() = 0;
    /// Remembers a light for the next scan.
    virtual void AddLight(int x, int y, Vector3 color) = 0;
    /// Advances the cycle by one step.
    virtual void ProcessArea(Rectangle area) = 0;
    virtual void Clear();

    /// The light of a tile as it is seen; none outside the lit area.
    Vector3 GetColor(int x, int y) const { return LightOn(ShownLightMap(), x, y); }
    /// The light of a tile as rules count it.
    Vector3 GetCountedLight(int x, int y) const { return LightOn(_activeLightMap, x, y); }
    /// The light as it is seen.
    LightMap* GetLightMap(Rectangle& region) {
        region = _activeProcessedArea;
        return &ShownLightMap();
    }
    Rectangle GetScanRegion() const { return screenRegionScan; }

protected:
    /// Fills the working map with what the tiles of an area give off.
    void ScanTiles(Rectangle area);
    void MergeLightInWaves();
    /// A light outside the working area is dropped.
    void MergeLight(int x, int y, Vector3 color);
    /// Shows the working map.
    void Present();
    LightMap& ShownLightMap() { return _shownLightMap ? *_shownLightMap : _activeLightMap; }
    const LightMap& ShownLightMap() const { return _shownLightMap ? *_shownLightMap : _activeLightMap; }

    LightMap _activeLightMap;
    /// What is drawn instead of the active map, if an engine fills it.
    std::optional<LightMap> _shownLightMap;
    Rectangle _activeProcessedArea;
    LightMap _workingLightMap;
    Rectangle _workingProcessedArea;
    TileLightScanner _tileScanner;
    /// Counts, but is not seen.
    std::vector<CellLight> _lightInWaves;
    Rectangle screenRegionScan;

private:
    Vector3 LightOn(const LightMap& map, int x, int y) const {
        return _activeProcessedArea.Contains(x, y) ? map(x - _activeProcessedArea.X, y - _activeProcessedArea.Y)
                                                   : Vector3();
    }
};

} // namespace sod
