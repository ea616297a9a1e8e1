#include "engine/net/NetworkRange.h"

#include <charconv>

#include <asio/ip/address.hpp>

namespace sod::engine {
namespace {

constexpr int kAllBits = 128;
/// An IPv4 address is the end of an IPv6 one.
constexpr int kBitsBeforeV4 = 96;
constexpr int kOwnedBits = 64;

std::optional<asio::ip::address_v6> ParseAddress(std::string_view text) {
    std::error_code error;
    const asio::ip::address address = asio::ip::make_address(std::string(text), error);
    if (error) {
        return std::nullopt;
    }
    return address.is_v4() ? asio::ip::make_address_v6(asio::ip::v4_mapped, address.to_v4()) : address.to_v6();
}

/// Neighbours on one cable share a link-local network.
int UsualLength(const asio::ip::address_v6& address) {
    return address.is_v4_mapped() || address.is_link_local() || address.is_loopback() ? kAllBits : kOwnedBits;
}

} // namespace

std::optional<NetworkRange> NetworkRange::Parse(std::string_view text) {
    const std::size_t slash = text.find('/');
    const std::optional<asio::ip::address_v6> address = ParseAddress(text.substr(0, slash));
    if (!address) {
        return std::nullopt;
    }
    int length = UsualLength(*address);
    if (slash != std::string_view::npos) {
        const std::string_view digits = text.substr(slash + 1);
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), length);
        if (error != std::errc() || end != digits.data() + digits.size() || length < 1 || length > kAllBits) {
            return std::nullopt;
        }
        // Whoever writes "::ffff:10.0.0.0/8" means the network 10, and not nearly everybody.
        if (address->is_v4_mapped() && length <= kAllBits - kBitsBeforeV4) {
            length += kBitsBeforeV4;
        }
    }
    return NetworkRange(address->to_bytes(), length);
}

bool NetworkRange::Contains(const std::string& address) const {
    const std::optional<asio::ip::address_v6> candidate = ParseAddress(address);
    if (!candidate) {
        return false;
    }
    const Bytes bytes = candidate->to_bytes();
    const int whole = _length / 8;
    const int rest = _length % 8;
    return std::equal(bytes.begin(), bytes.begin() + whole, _bytes.begin()) &&
           (rest == 0 || (bytes[whole] ^ _bytes[whole]) >> (8 - rest) == 0);
}

} // namespace sod::engine
