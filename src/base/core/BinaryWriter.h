#pragma once

#include "base/core/Numbers.h"

#include <cstring>
#include <span>
#include <string_view>
#include <vector>

namespace sod {

/// Writes little-endian values to memory. Each operation names its width, so that a file's layout never depends on
/// the type of an expression; wider integers keep their low bits.
class BinaryWriter {
public:
    /// Writes to a buffer of its own that grows as needed.
    BinaryWriter() = default;
    /// Writes into the caller's buffer; running past its end throws `NotSupportedException`.
    explicit BinaryWriter(std::span<uint8_t> buffer) : _buffer(buffer), _growable(false) {}
    BinaryWriter(BinaryWriter&&) noexcept = default;
    BinaryWriter& operator=(BinaryWriter&&) noexcept = default;

    void WriteBoolean(bool value) { WriteByte(value ? 1 : 0); }
    void WriteByte(int value) { WriteValue(static_cast<uint8_t>(value)); }
    void WriteSByte(int value) { WriteValue(static_cast<int8_t>(value)); }
    void WriteInt16(int value) { WriteValue(static_cast<int16_t>(value)); }
    void WriteUInt16(int value) { WriteValue(static_cast<uint16_t>(value)); }
    void WriteInt32(int32_t value) { WriteValue(value); }
    void WriteUInt32(uint32_t value) { WriteValue(value); }
    void WriteInt64(int64_t value) { WriteValue(value); }
    void WriteUInt64(uint64_t value) { WriteValue(value); }
    void WriteSingle(float value) { WriteValue(value); }
    void WriteDouble(double value) { WriteValue(value); }

    void Write7BitEncodedInt(int value);
    /// A 7-bit-encoded byte length, then the UTF-8 bytes.
    void WriteString(std::string_view text);
    /// The bytes alone, with no length. They must not lie in this writer's own buffer.
    void WriteBytes(std::span<const uint8_t> bytes);

    int64_t Position() const { return _position; }
    /// Later writes overwrite from there. A position past the end extends the data.
    void SetPosition(int64_t position);
    /// One past the furthest byte written.
    int64_t Length() const { return _length; }
    /// Cuts or extends the data, pulling the position back if it lay beyond.
    void SetLength(int64_t length);

    /// What has been written; valid until the next write.
    std::span<const uint8_t> Bytes() const { return _buffer.first(_length); }
    std::vector<uint8_t> ToArray() const { return {_buffer.begin(), _buffer.begin() + _length}; }

private:
    template <class T>
    void WriteValue(T value) {
        std::memcpy(Advance(sizeof(T)), &value, sizeof(T));
    }

    uint8_t* Advance(int64_t count) {
        const int64_t end = _position + count;
        if (end > static_cast<int64_t>(_buffer.size())) [[unlikely]] {
            Grow(end);
        }
        _length = Max(_length, end);
        _position = end;
        return _buffer.data() + (end - count);
    }

    void Grow(int64_t capacity);

    std::vector<uint8_t> _owned;
    std::span<uint8_t> _buffer;
    int64_t _position = 0;
    int64_t _length = 0;
    bool _growable = true;
};

} // namespace sod
