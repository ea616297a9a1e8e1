#pragma once

#include "base/core/Array.h"
#include "base/core/Numbers.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace sod {

/// A 128-bit identifier, held as it is stored in files: the first three groups little-endian, the rest in order.
class Guid {
public:
    static const Guid Empty;

    constexpr Guid() = default;
    /// Throws unless there are exactly 16 bytes.
    explicit Guid(std::span<const uint8_t> bytes);

    /// A fresh random identifier.
    static Guid NewGuid();
    /// Accepts 32 hexadecimal digits, with or without the usual hyphens and braces.
    static std::optional<Guid> TryParse(std::string_view text);
    /// Throws `FormatException` where `TryParse` gives nothing.
    static Guid Parse(std::string_view text);

    constexpr const Array<uint8_t, 16>& ToByteArray() const { return _bytes; }
    /// The hyphenated 36-character form, in lower case.
    std::string ToString() const;
    int GetHashCode() const;

    constexpr bool operator==(const Guid&) const = default;

private:
    Array<uint8_t, 16> _bytes;
};

inline constexpr Guid Guid::Empty{};

} // namespace sod
