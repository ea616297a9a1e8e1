#pragma once

#include "game/map/MapTile.h"

struct z_stream_s;

namespace sod {

/// Packs the cells of a map chunk into zlib streams and back. Each user keeps one, since setting zlib up takes longer
/// than packing a chunk. One thread at a time.
class ChunkCodec {
public:
    ChunkCodec();
    ~ChunkCodec();
    ChunkCodec(const ChunkCodec&) = delete;
    ChunkCodec& operator=(const ChunkCodec&) = delete;

    /// Throws when zlib fails.
    std::vector<std::uint8_t> Compress(std::span<const MapTile> tiles);
    /// Leaves unrevealed what a damaged stream lacks, and logs the chunk's column and row.
    void Decompress(std::span<const std::uint8_t> stream, std::span<MapTile> tiles, Point chunk);

private:
    std::unique_ptr<z_stream_s> _deflate;
    std::unique_ptr<z_stream_s> _inflate;
    std::vector<std::uint8_t> _buffer;
};

} // namespace sod
