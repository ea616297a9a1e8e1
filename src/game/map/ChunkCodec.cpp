#include "game/map/ChunkCodec.h"

#include <zlib.h>

namespace sod {
namespace {

Bytef* Input(std::span<const std::uint8_t> bytes) {
    return const_cast<Bytef*>(bytes.data()); // zlib only reads it
}

std::span<const std::uint8_t> BytesOf(std::span<const MapTile> tiles) {
    return {reinterpret_cast<const std::uint8_t*>(tiles.data()), tiles.size_bytes()};
}

} // namespace

ChunkCodec::ChunkCodec() : _deflate(std::make_unique<z_stream>()), _inflate(std::make_unique<z_stream>()) {
    if (deflateInit(_deflate.get(), Z_BEST_SPEED) != Z_OK || inflateInit(_inflate.get()) != Z_OK) {
        throw InvalidOperationException("zlib could not be set up for the map");
    }
}

ChunkCodec::~ChunkCodec() {
    deflateEnd(_deflate.get());
    inflateEnd(_inflate.get());
}

std::vector<std::uint8_t> ChunkCodec::Compress(std::span<const MapTile> tiles) {
    const std::span<const std::uint8_t> source = BytesOf(tiles);
    z_stream& stream = *_deflate;
    deflateReset(&stream);
    _buffer.resize(deflateBound(&stream, source.size()));
    stream.next_in = Input(source);
    stream.avail_in = static_cast<uInt>(source.size());
    stream.next_out = _buffer.data();
    stream.avail_out = static_cast<uInt>(_buffer.size());
    if (const int status = deflate(&stream, Z_FINISH); status != Z_STREAM_END) {
        throw InvalidOperationException(fmt::format("A piece of the map could not be compressed (zlib {})", status));
    }
    return {_buffer.begin(), _buffer.begin() + static_cast<std::ptrdiff_t>(stream.total_out)};
}

void ChunkCodec::Decompress(std::span<const std::uint8_t> source, std::span<MapTile> tiles, Point chunk) {
    z_stream& stream = *_inflate;
    inflateReset(&stream);
    stream.next_in = Input(source);
    stream.avail_in = static_cast<uInt>(source.size());
    stream.next_out = reinterpret_cast<Bytef*>(tiles.data());
    stream.avail_out = static_cast<uInt>(tiles.size_bytes());
    const int status = inflate(&stream, Z_FINISH);

    const std::size_t cells = stream.total_out / sizeof(MapTile);
    std::fill(tiles.begin() + static_cast<std::ptrdiff_t>(cells), tiles.end(), MapTile());
    if (status != Z_STREAM_END || stream.avail_out != 0) {
        Log::Error("Failed {}, {} {}", chunk.X, chunk.Y, stream.total_out);
    }
}

} // namespace sod
