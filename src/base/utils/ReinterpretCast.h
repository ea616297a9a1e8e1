#pragma once

#include <bit>
#include <cstdint>

namespace sod::ReinterpretCast {

// These keep all 32 bits, so that an integer can ride in a float slot such as an entity's ai.

constexpr float IntAsFloat(int value) {
    return std::bit_cast<float>(value);
}

constexpr float UIntAsFloat(std::uint32_t value) {
    return std::bit_cast<float>(value);
}

constexpr int FloatAsInt(float value) {
    return std::bit_cast<int>(value);
}

constexpr std::uint32_t FloatAsUInt(float value) {
    return std::bit_cast<std::uint32_t>(value);
}

} // namespace sod::ReinterpretCast
