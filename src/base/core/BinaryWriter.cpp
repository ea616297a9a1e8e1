/*
 * Writes through _buffer, a view of either the caller's memory or _owned. The header's Advance
 * claims room at the position, calls Grow when the view is too short and raises the length if the
 * write ends beyond it.
 */
#include "base/core/BinaryWriter.h"

#include "base/core/Exceptions.h"

#include <algorithm>
#include <fmt/format.h>

namespace sod {

void BinaryWriter::Write7BitEncodedInt(int value) {
    // Unsigned, so that shifting brings in zeros and a negative value ends after five bytes. 300
    // becomes 0xAC, then 300 >> 7 = 2.
    auto rest = static_cast<uint32_t>(value);
    for (; rest >= 0x80; rest >>= 7) {
        WriteByte(ToInt(rest | 0x80));
    }
    WriteByte(ToInt(rest));
}

void BinaryWriter::WriteString(std::string_view text) {
    Write7BitEncodedInt(ToInt(text.size()));
    WriteBytes({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
}

void BinaryWriter::WriteBytes(std::span<const uint8_t> bytes) {
    std::ranges::copy(bytes, Advance(std::ssize(bytes)));
}

void BinaryWriter::SetPosition(int64_t position) {
    if (position < 0) {
        ThrowArgumentOutOfRange("A stream position cannot be negative.");
    }
    // The length goes first: if it throws, the position is unchanged.
    SetLength(Max(_length, position));
    _position = position;
}

void BinaryWriter::SetLength(int64_t length) {
    if (length < 0) {
        ThrowArgumentOutOfRange("A stream length cannot be negative.");
    }
    if (length > std::ssize(_buffer)) {
        Grow(length);
    }
    // A borrowed buffer may already hold the caller's data beyond what was written here.
    if (_growable && length > _length) {
        // Bytes past _length can be left over from before a cut, so they are cleared even when the
        // buffer did not grow.
        std::fill(_buffer.begin() + _length, _buffer.begin() + length, uint8_t{0});
    }
    _length = length;
    _position = Min(_position, length);
}

void BinaryWriter::Grow(int64_t capacity) {
    constexpr int64_t kSmallestCapacity = 256;
    // While it moves, both buffers exist, and the largest worlds fill much of a phone's memory.
    constexpr int64_t kLargestStep = 32 << 20;
    if (!_growable) {
        throw NotSupportedException(fmt::format("{} bytes do not fit a buffer of {}.", capacity, _buffer.size()));
    }
    // Doubles up to steps of 32 MiB: 256 bytes become 512, but 100 MiB become 132.
    _owned.resize(Max(capacity, std::ssize(_owned) + Min(std::ssize(_owned), kLargestStep), kSmallestCapacity));
    // Resizing may move the storage, so the view is taken anew.
    _buffer = _owned;
}

} // namespace sod
