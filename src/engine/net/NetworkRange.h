#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace sod::engine {

/// The addresses that one peer can choose from.
class NetworkRange {
public:
    /// Of an IPv4 or IPv6 address, with or without the length of its network ("10.0.0.0/8"). Without, an IPv4 address
    /// stands for itself and an IPv6 one for the 64 bits that whoever has it owns. Nothing for any other text.
    static std::optional<NetworkRange> Parse(std::string_view text);

    bool Contains(const std::string& address) const;

private:
    using Bytes = std::array<std::uint8_t, 16>;

    NetworkRange(const Bytes& bytes, int length) : _bytes(bytes), _length(length) {}

    Bytes _bytes;
    int _length;
};

} // namespace sod::engine
