// Which pixels of art in and around a cell moving liquid covers.
#pragma once

#include "game/state/TileSize.h"

namespace sod {

/// How deep within the liquid each pixel is; above a half it is wet. The cell's own begin at column 1 and row
/// kSurfaceRows.
struct FlowMask {
    static constexpr int kArtPixel = 2;
    static constexpr int kCellWidth = kTileSize / kArtPixel;
    static constexpr int kSurfaceRows = 3;
    static constexpr int kColumns = kCellWidth + 2;
    static constexpr int kRows = kCellWidth + kSurfaceRows;

    bool IsWet(int x, int y) const { return depth[x][y] > 0.5f; }

    float depth[kColumns][kRows];
    /// Of pools alone.
    float pool[kColumns][kRows];
    /// How hard a fall strikes what lies below it in each column, from 0 to 1.
    float blow[kColumns]{};
};

} // namespace sod
