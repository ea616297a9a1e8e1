/*
 * Unpacks headerless deflate data through zlib into a vector that grows step by step. Both public
 * functions share one loop and differ only in whether input that ends early is accepted.
 */
#include "base/utils/InflateRaw.h"

#include <zlib.h>

namespace sod {
namespace {

std::vector<std::uint8_t> Inflate(std::span<const std::uint8_t> source, std::size_t most, bool mayBeCut) {
    // The minus sign makes zlib expect neither header nor checksum; 15 stands for the largest
    // window, 32 KiB.
    constexpr int kRawStream = -15;
    // Small streams are common, and a large buffer would take longer than they do.
    const std::size_t step = Clamp<std::size_t>(4 * source.size(), 1 << 10, 1 << 18);
    z_stream stream{};
    if (inflateInit2(&stream, kRawStream) != Z_OK) {
        throw InvalidOperationException("zlib could not be set up");
    }
    // Frees zlib's state on every way out, including the throws below.
    const ScopeGuard end([&stream] { inflateEnd(&stream); });
    stream.next_in = const_cast<Bytef*>(source.data()); // zlib only reads it
    stream.avail_in = static_cast<uInt>(source.size());

    std::vector<std::uint8_t> bytes;
    int status = Z_OK;
    while (status == Z_OK) {
        const std::size_t start = bytes.size();
        if (start > most) {
            throw InvalidDataException("A compressed stream holds more than it may");
        }
        bytes.resize(start + step);
        stream.next_out = bytes.data() + start;
        stream.avail_out = static_cast<uInt>(step);
        status = inflate(&stream, Z_NO_FLUSH);
        // Cuts off the room zlib left unused, so that the next round writes directly behind the
        // last real byte.
        bytes.resize(bytes.size() - stream.avail_out);
    }
    // Z_BUF_ERROR means no progress was possible, as when the input runs out before the end mark.
    if (status != Z_STREAM_END && !(mayBeCut && status == Z_BUF_ERROR)) {
        throw InvalidDataException("A compressed stream is damaged or cut short");
    }
    return bytes;
}

} // namespace

std::vector<std::uint8_t> InflateRaw(std::span<const std::uint8_t> stream, std::size_t most) {
    return Inflate(stream, most, false);
}

std::vector<std::uint8_t> InflateRawStart(std::span<const std::uint8_t> stream, std::size_t most) {
    return Inflate(stream, most, true);
}

} // namespace sod
