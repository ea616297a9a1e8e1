#pragma once

namespace sod::MapHelper {

/// Reads numbers of any width from a stream of bits, the lowest bit of each byte first.
class BitReader {
public:
    explicit BitReader(std::span<const std::uint8_t> bytes) : _bytes(bytes) {}

    /// At most 32 bits; throws past the end.
    std::uint32_t Read(int bitCount) {
        if (_position + bitCount > static_cast<std::int64_t>(_bytes.size()) * 8) {
            throw EndOfStreamException("The map ends in the middle of a number");
        }
        std::uint32_t value = 0;
        for (int bit = 0; bit < bitCount; ++bit, ++_position) {
            value |= std::uint32_t{(_bytes[_position / 8] >> (_position % 8)) & 1u} << bit;
        }
        return value;
    }

private:
    std::span<const std::uint8_t> _bytes;
    std::int64_t _position = 0;
};

} // namespace sod::MapHelper
