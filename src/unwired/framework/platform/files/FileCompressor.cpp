/*
 * Packs files with zlib behind an eight-byte header, four marker bytes and then the plain length,
 * and unpacks them again. The functions that take a file name wrap the plain byte versions and
 * pass other files through unchanged. A file that would not shrink is kept as it was, without a
 * header, so reading looks for the marker to tell the two kinds apart.
 */
#include "unwired/framework/platform/files/FileCompressor.h"

#include <zlib.h>

namespace sod::FileCompressor {
namespace {

using Bytes = std::vector<std::uint8_t>;

constexpr std::array<std::uint8_t, 4> kMagic = {0x7E, 0x22, 0xA2, 0x1A};
constexpr std::size_t kHeaderSize = 8;
/// Deflate cannot shrink anything further than this, which bounds what a header may claim.
constexpr std::size_t kBestRatio = 1032;

/// `Z_BUF_ERROR` means that compressing does not pay.
int Deflate(std::span<const std::uint8_t> plain, Bytes& packed) {
    // The length is read back as a signed 32-bit number, so anything larger cannot be recorded.
    if (plain.size() > INT32_MAX) {
        return Z_DATA_ERROR;
    }
    packed.assign(kMagic.begin(), kMagic.end());
    for (int shift = 0; shift < 32; shift += 8) {
        // Lowest byte first: a length of 1000 is stored as E8 03 00 00.
        packed.push_back(ToByte(plain.size() >> shift));
    }
    // The stream gets no more room than the plain bytes take, so zlib itself gives `Z_BUF_ERROR`
    // when the result would be larger.
    packed.resize(kHeaderSize + plain.size());
    uLongf streamLength = plain.size();
    const int status =
        compress2(packed.data() + kHeaderSize, &streamLength, plain.data(), plain.size(), Z_BEST_COMPRESSION);
    packed.resize(kHeaderSize + streamLength);
    // A stream of equal length is no gain either.
    return status == Z_OK && streamLength >= plain.size() ? Z_BUF_ERROR : status;
}

std::optional<Bytes> Inflate(std::span<const std::uint8_t> bytes, int declaredLength) {
    if (bytes.size() <= kHeaderSize || declaredLength < 0) {
        return std::nullopt;
    }
    const std::span stream = bytes.subspan(kHeaderSize);
    const auto expected = static_cast<uLongf>(declaredLength);
    // Checked before the buffer is allocated: a stream of 10 bytes may claim at most 10320.
    if (expected > stream.size() * kBestRatio) {
        return std::nullopt;
    }
    // One spare byte shows up a stream that is longer than declared, even when that is 0.
    Bytes plain(expected + 1);
    uLongf produced = plain.size();
    if (uncompress(plain.data(), &produced, stream.data(), stream.size()) != Z_OK || produced > expected) {
        return std::nullopt;
    }
    // A stream that ends short of the declared length is accepted and gives the bytes it produced.
    plain.resize(produced);
    return plain;
}

} // namespace

// Governs both directions: while `Disable` is set, files are neither packed nor unpacked by name.
bool CanCompress(std::string_view fileName) {
    return !Disable && (fileName.ends_with(".wld") || fileName.ends_with(".plr"));
}

bool HasCompressionHeader(std::span<const std::uint8_t> bytes, int& uncompressedLength) {
    uncompressedLength = 0;
    if (bytes.size() <= kMagic.size() || !std::ranges::equal(bytes.first(kMagic.size()), kMagic)) {
        return false;
    }
    // A header cut short still marks the file as compressed, so that it is reported as damaged.
    if (bytes.size() >= kHeaderSize) {
        // A top byte of 0x80 or more makes the length negative, which `Inflate` refuses.
        uncompressedLength = bytes[4] | bytes[5] << 8 | bytes[6] << 16 | bytes[7] << 24;
    }
    return true;
}

// Gives nothing both when packing fails and when it does not pay.
std::optional<Bytes> Compress(std::span<const std::uint8_t> bytes) {
    Bytes packed;
    return Deflate(bytes, packed) == Z_OK ? std::optional(std::move(packed)) : std::nullopt;
}

std::optional<Bytes> Decompress(std::span<const std::uint8_t> bytes, int uncompressedLength) {
    std::optional<Bytes> plain = Inflate(bytes, uncompressedLength);
    if (!plain) {
        Log::Error("Failed to decompress");
    }
    return plain;
}

Bytes CompressFile(std::string_view fileName, Bytes bytes) {
    if (!CanCompress(fileName)) {
        return bytes;
    }
    Bytes packed;
    const int status = Deflate(bytes, packed);
    if (status == Z_OK) {
        return packed;
    }
    if (status != Z_BUF_ERROR) {
        Log::Error("Failed to compress " + std::string(fileName));
    }
    // Even after a failure the caller gets the plain bytes, which can still be written.
    return bytes;
}

std::optional<Bytes> DecompressFile(std::string_view fileName, Bytes bytes) {
    // An empty result therefore means a damaged packed file, not a plain one.
    if (int length = 0; CanCompress(fileName) && HasCompressionHeader(bytes, length)) {
        return Decompress(bytes, length);
    }
    return bytes;
}

} // namespace sod::FileCompressor
