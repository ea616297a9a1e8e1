#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace sod {

/// What a deflate stream without a header (RFC 1951) holds. Throws `InvalidDataException` for a damaged or cut stream,
/// and as soon as it comes to more than `most` bytes.
std::vector<std::uint8_t> InflateRaw(std::span<const std::uint8_t> stream, std::size_t most);
/// The same for a stream that may be cut short: all that its start gives.
std::vector<std::uint8_t> InflateRawStart(std::span<const std::uint8_t> stream, std::size_t most);

} // namespace sod
