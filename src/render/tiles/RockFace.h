// The face of rock, whose stones run on from cell to cell.
#pragma once

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/state/TileSize.h"

namespace sod {

struct TileDrawInfo;

inline bool IsRock(int type) {
    return IsAnyOf(type, {TileID::Stone, TileID::Marble, TileID::Granite, TileID::Crimstone});
}

/// Whether its face runs up to its rim. Not that of thin ice, through which one would see it twice.
inline bool IsRockOrIce(int type) {
    return IsRock(type) || IsAnyOf(type, {TileID::IceBlock, TileID::CorruptIce, TileID::HallowedIce, TileID::FleshIce});
}

/// Where a cell's part of the face lies: below the frames of the type's sheet.
inline Point FaceFrame(int x, int y) {
    constexpr int kFirstRow = 22;
    constexpr int kCells = 8;
    return {x % kCells * kFramePitch, (kFirstRow + y % kCells) * kFramePitch};
}

/// Lets stones stand out a little from rock's edges, which would be as straight as the grid of cells.
void DrawKnobs(const TileDrawInfo& draw);

} // namespace sod
