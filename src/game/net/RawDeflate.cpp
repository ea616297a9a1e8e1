#include "game/net/RawDeflate.h"

#include <zlib.h>

namespace sod::RawDeflate {
namespace {

constexpr int kRawWindow = -15;
constexpr int kMemoryLevel = 8;
constexpr std::size_t kStep = 64 * 1024;

void Feed(z_stream& stream, std::span<const std::uint8_t> input) {
    stream.next_in = const_cast<Bytef*>(input.data());
    stream.avail_in = static_cast<uInt>(input.size());
}

} // namespace

std::vector<std::uint8_t> Compress(std::span<const std::uint8_t> plain) {
    z_stream stream{};
    if (deflateInit2(&stream, 6, Z_DEFLATED, kRawWindow, kMemoryLevel, Z_DEFAULT_STRATEGY) != Z_OK) {
        throw InvalidOperationException("There is no memory to compress with.");
    }
    const ScopeGuard release([&stream] { deflateEnd(&stream); });
    std::vector<std::uint8_t> packed(deflateBound(&stream, plain.size()));
    Feed(stream, plain);
    stream.next_out = packed.data();
    stream.avail_out = static_cast<uInt>(packed.size());
    if (deflate(&stream, Z_FINISH) != Z_STREAM_END) {
        throw InvalidOperationException("The data cannot be compressed.");
    }
    packed.resize(stream.total_out);
    return packed;
}

std::vector<std::uint8_t> Decompress(std::span<const std::uint8_t> packed, std::size_t limit) {
    z_stream stream{};
    if (inflateInit2(&stream, kRawWindow) != Z_OK) {
        throw InvalidOperationException("There is no memory to decompress with.");
    }
    const ScopeGuard release([&stream] { inflateEnd(&stream); });
    Feed(stream, packed);
    std::vector<std::uint8_t> plain;
    int status = Z_OK;
    while (status == Z_OK) {
        if (plain.size() >= limit) {
            throw InvalidDataException("A compressed block is larger than any can be.");
        }
        plain.resize(Min(plain.size() + kStep, limit));
        stream.next_out = plain.data() + stream.total_out;
        stream.avail_out = static_cast<uInt>(plain.size() - stream.total_out);
        status = inflate(&stream, Z_NO_FLUSH);
    }
    if (status != Z_STREAM_END) {
        throw InvalidDataException("A compressed block is damaged.");
    }
    plain.resize(stream.total_out);
    return plain;
}

} // namespace sod::RawDeflate
