#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

/// The compressed form of world and character files: four magic bytes, the plain length, then a zlib stream.
namespace sod::FileCompressor {

/// While set, no file qualifies.
inline bool Disable = false;

bool CanCompress(std::string_view fileName);

/// The length is 0 when there is no header.
bool HasCompressionHeader(std::span<const std::uint8_t> bytes, int& uncompressedLength);

/// Nothing unless the stream is shorter than the input.
std::optional<std::vector<std::uint8_t>> Compress(std::span<const std::uint8_t> bytes);

/// Nothing, after logging, unless the stream is whole and yields at most `uncompressedLength` bytes.
std::optional<std::vector<std::uint8_t>> Decompress(std::span<const std::uint8_t> bytes, int uncompressedLength);

/// The compressed form if the name qualifies and it pays, otherwise the input.
std::vector<std::uint8_t> CompressFile(std::string_view fileName, std::vector<std::uint8_t> bytes);

/// The plain form of a file stored either way; nothing if it is damaged.
std::optional<std::vector<std::uint8_t>> DecompressFile(std::string_view fileName, std::vector<std::uint8_t> bytes);

} // namespace sod::FileCompressor
