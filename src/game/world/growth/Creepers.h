// Plants that creep from cell to cell.
#pragma once

namespace sod::WorldGen {

/// One attempt to extend a thorn bush from (i, j).
void GrowSpike(int i, int j, int spikeType, int landType);
/// Lets the jungle's boss grow lines of thorns from a position in pixels.
void SpawnDezazudiThorns(Vector2 position);
/// Whether the cell below is free for a vine.
bool HasRoomForVine(int x, int y);
/// Adds a piece of vine below the cell, if one of the anchors lies within ten cells above.
void ExtendVine(int x, int y, int vine, int anchor, int secondAnchor = -1);

} // namespace sod::WorldGen
