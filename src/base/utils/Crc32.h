#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace sod::Crc32 {

/// The standard CRC-32. Passing an earlier result as `baseHash` continues it.
int Calculate(std::span<const std::uint8_t> value, int baseHash = 0);

/// Of a text, taking the low byte of each UTF-16 unit: how a typed seed becomes a number.
int Calculate(std::string_view value, int baseHash = 0);

} // namespace sod::Crc32
