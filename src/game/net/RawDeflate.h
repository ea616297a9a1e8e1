// Deflate streams without a header, as tile blocks travel.
#pragma once

namespace sod::RawDeflate {

std::vector<std::uint8_t> Compress(std::span<const std::uint8_t> plain);
/// Throws `InvalidDataException` for a damaged or unfinished stream, and for one that yields more than `limit` bytes.
std::vector<std::uint8_t> Decompress(std::span<const std::uint8_t> packed, std::size_t limit);

} // namespace sod::RawDeflate
