/*
 * Decodes variable-length numbers, text and byte runs on top of the header's ReadSpan, which
 * checks each request against the bytes left and only then advances the position. A refused read
 * therefore leaves the position where that read began.
 */
#include "base/core/BinaryReader.h"

#include "base/core/Exceptions.h"
#include "base/core/Utf16.h"

#include <algorithm>
#include <fmt/format.h>

namespace sod {

int BinaryReader::Read7BitEncodedInt() {
    constexpr int kLastShift = 28;
    uint32_t value = 0;
    for (int shift = 0;; shift += 7) {
        const uint32_t group = ReadByte();
        // The fifth byte lands at shift 28, where only four bits remain, so a larger value or a
        // continuation bit is refused and the loop ends. The bytes 0xAC 0x02 give 0x2C + (2 << 7)
        // = 300.
        if (shift == kLastShift && group > 0x0F) {
            throw FormatException("A 7-bit-encoded number is longer than 32 bits.");
        }
        value |= (group & 0x7F) << shift;
        if (group < 0x80) {
            return static_cast<int>(value);
        }
    }
}

std::string BinaryReader::ReadString() {
    // Five bytes can encode a negative length, which ReadSpan rejects like one past the end.
    const std::span<const uint8_t> text = ReadSpan(Read7BitEncodedInt());
    return ToValidUtf8({reinterpret_cast<const char*>(text.data()), text.size()});
}

std::vector<uint8_t> BinaryReader::ReadBytes(int64_t count) {
    const std::span<const uint8_t> bytes = ReadSpan(count);
    return {bytes.begin(), bytes.end()};
}

void BinaryReader::ReadBytes(std::span<uint8_t> destination) {
    std::ranges::copy(ReadSpan(std::ssize(destination)), destination.begin());
}

void BinaryReader::SetPosition(int64_t position) {
    if (position < 0 || position > Length()) {
        throw EndOfStreamException(fmt::format("Position {} lies outside {} bytes of data.", position, Length()));
    }
    _position = position;
}

void BinaryReader::ThrowPastEnd(int64_t count) const {
    throw EndOfStreamException(
        fmt::format("Cannot read {} bytes at position {}: the data ends at {}.", count, _position, Length()));
}

} // namespace sod
