#pragma once

// Framing chooses a cell's picture from its neighbours and breaks what has lost its support. Only the thread that is
// editing the world may frame.
namespace sod::WorldGen {

/// Frames one cell. `resetFrame` draws a new variant, and `noBreak` leaves objects other than torches alone.
void TileFrame(int i, int j, bool resetFrame = false, bool noBreak = false);
/// Whether a cell is being framed, so that whatever breaks now does so by itself.
bool IsFraming();
/// Frames the nine tiles around (i, j); only the centre gets `resetFrame`.
void SquareTileFrame(int i, int j, bool resetFrame = true);
/// Frames the nine walls around (i, j); only the centre gets `resetFrame`.
void SquareWallFrame(int i, int j, bool resetFrame = true);
/// Frames the tiles and walls of a rectangle, ends included, and those of a border of one cell.
void RangeFrame(int startX, int startY, int endX, int endY);
/// Frames the cell's tile and wall without breaking objects.
void Reframe(int x, int y, bool resetFrame = false);
/// Frames the whole world, showing its progress in the status text.
void EveryTileFrame();

/// The colour, 0 to 10, of a moss or a moss brick; -1 for any other type.
int GetTileMossColor(int tileType);

} // namespace sod::WorldGen
