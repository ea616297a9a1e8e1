// Mechanisms keep their state in their frames: on and off lie side by side on the sheet.
#pragma once

#include "game/world/objects/Footprint.h"

namespace sod::Wiring {

using WorldGen::Footprint;
using WorldGen::kFrameStep;

/// The object of that size that the cell is part of.
inline Footprint ObjectAt(int i, int j, int width, int height) {
    return Footprint::Around(i, j, Main::tile(i, j).type(), width, height);
}

/// Moves an object across its sheet. Where it is damaged, whatever else stands in its place is left alone.
inline void ShiftFrames(const Footprint& object, int across, int down = 0) {
    object.ForEach([&](Tile tile, int, int) {
        if (object.Owns(tile)) {
            tile.SetFrameXY(tile.frameX() + across, tile.frameY() + down);
        }
    });
}

/// The shift to the other of two states that lie `distance` apart.
constexpr int FlipShift(int frame, int distance) {
    return frame >= distance ? -distance : distance;
}

} // namespace sod::Wiring
