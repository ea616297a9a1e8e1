#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::NetMessage {

/// Everything that travels of one cell, in the form that the tile store keeps it in.
struct TileRecord {
    std::uint16_t type = 0;
    std::int16_t header = 0;
    std::int16_t frameX = 0;
    std::int16_t frameY = 0;
    std::uint8_t header1 = 0;
    std::uint8_t header3 = 0;
    std::uint16_t wall = 0;
    std::uint8_t liquid = 0;

    /// Throws for a type or a wall that does not exist.
    void Check() const;
    void Store(Tile cell) const { cell.SetEverything(type, header, frameX, frameY, header1, 0, header3, wall, liquid); }
};

/// Reads the frame of a tile of that type.
Point ReadFrame(BinaryReader& reader, int type);

/// Writes one cell, and how many like it follow.
void WriteTile(BinaryWriter& writer, Tile cell, int repeats);
/// Reads one cell, and into `repeats` how many like it follow.
TileRecord ReadTile(BinaryReader& reader, int& repeats);

} // namespace sod::NetMessage
