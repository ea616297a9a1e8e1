#pragma once

#include "base/core/Numbers.h"

#include <bit>
#include <cstring>
#include <span>
#include <string>
#include <vector>

namespace sod {

static_assert(std::endian::native == std::endian::little, "Binary streams copy values in memory order.");

/// Reads little-endian values from bytes in memory. Reading past the end throws `EndOfStreamException`, and does so
/// before anything is allocated.
class BinaryReader {
public:
    BinaryReader() = default;
    /// Borrows the bytes, which must outlive the reader.
    explicit BinaryReader(std::span<const uint8_t> bytes) : _bytes(bytes) {}
    /// Takes the bytes over.
    explicit BinaryReader(std::vector<uint8_t>&& bytes) : _owned(std::move(bytes)), _bytes(_owned) {}
    BinaryReader(BinaryReader&&) noexcept = default;
    BinaryReader& operator=(BinaryReader&&) noexcept = default;

    bool ReadBoolean() { return ReadByte() != 0; }
    uint8_t ReadByte() { return ReadValue<uint8_t>(); }
    int8_t ReadSByte() { return ReadValue<int8_t>(); }
    int16_t ReadInt16() { return ReadValue<int16_t>(); }
    uint16_t ReadUInt16() { return ReadValue<uint16_t>(); }
    int32_t ReadInt32() { return ReadValue<int32_t>(); }
    uint32_t ReadUInt32() { return ReadValue<uint32_t>(); }
    int64_t ReadInt64() { return ReadValue<int64_t>(); }
    uint64_t ReadUInt64() { return ReadValue<uint64_t>(); }
    float ReadSingle() { return ReadValue<float>(); }
    double ReadDouble() { return ReadValue<double>(); }

    /// Seven bits to a byte, lowest first; throws `FormatException` beyond 32 bits.
    int Read7BitEncodedInt();
    /// A 7-bit-encoded byte length, then UTF-8. The result is always valid UTF-8.
    std::string ReadString();

    std::vector<uint8_t> ReadBytes(int64_t count);
    /// Fills the whole of `destination`.
    void ReadBytes(std::span<uint8_t> destination);

    /// The next bytes without a copy; valid as long as the reader's data.
    std::span<const uint8_t> ReadSpan(int64_t count) {
        if (count < 0 || count > Remaining()) [[unlikely]] {
            ThrowPastEnd(count);
        }
        _position += count;
        return _bytes.subspan(_position - count, count);
    }

    void Skip(int64_t count) { ReadSpan(count); }

    int64_t Position() const { return _position; }
    /// Throws outside 0..Length().
    void SetPosition(int64_t position);
    int64_t Length() const { return static_cast<int64_t>(_bytes.size()); }
    int64_t Remaining() const { return Length() - _position; }
    /// All the data, whatever the position.
    std::span<const uint8_t> Bytes() const { return _bytes; }

private:
    template <class T>
    T ReadValue() {
        T value;
        std::memcpy(&value, ReadSpan(sizeof(T)).data(), sizeof(T));
        return value;
    }

    [[noreturn, gnu::cold]] void ThrowPastEnd(int64_t count) const;

    std::vector<uint8_t> _owned;
    std::span<const uint8_t> _bytes;
    int64_t _position = 0;
};

} // namespace sod
