/*
 * Answers questions about addresses given as text, using the system's interface list, its host
 * name and a name lookup. Text that cannot be parsed leads to a fallback result, not an exception.
 * Nothing is cached: each call asks anew, and the lookup for an IPv6 prefix blocks its caller
 * until it is answered.
 */
#include "engine/net/Addresses.h"

#include <filesystem>
#include <ifaddrs.h>
#include <net/if.h>

#include "base/core/ScopeGuard.h"
#include "engine/net/IoThread.h"
#include <fmt/format.h>

namespace sod::engine {
namespace {

/// A name that has IPv4 addresses only, kept for finding out a network's prefix.
constexpr const char* kPrefixProbe = "ipv4only.arpa";

// An IPv4 address can also be written as an IPv6 one that wraps it. Unwrapping makes both forms
// compare equal and give the same text.
asio::ip::address WithoutMapping(const asio::ip::address& address) {
    return address.is_v6() && address.to_v6().is_v4_mapped()
               ? asio::ip::make_address_v4(asio::ip::v4_mapped, address.to_v6())
               : address;
}

std::optional<asio::ip::address> AddressOf(const sockaddr* socketAddress) {
    // The system lists interfaces without an address too, with a null pointer here.
    if (socketAddress == nullptr) {
        return std::nullopt;
    }
    if (socketAddress->sa_family == AF_INET) {
        const auto* v4 = reinterpret_cast<const sockaddr_in*>(socketAddress);
        return asio::ip::address_v4(ntohl(v4->sin_addr.s_addr));
    }
    if (socketAddress->sa_family == AF_INET6) {
        const auto* v6 = reinterpret_cast<const sockaddr_in6*>(socketAddress);
        asio::ip::address_v6::bytes_type bytes;
        // Only the 16 bytes are taken. The scope stays 0, as in an address parsed from text
        // without a zone.
        std::copy_n(v6->sin6_addr.s6_addr, bytes.size(), bytes.begin());
        return asio::ip::address_v6(bytes);
    }
    return std::nullopt;
}

/// Interfaces made by software have no device behind them.
bool IsHardware(const char* interfaceName) {
    std::error_code ignored;
    return std::filesystem::exists(fmt::format("/sys/class/net/{}/device", interfaceName), ignored);
}

} // namespace

bool IsOwnAddress(const std::string& address) {
    std::error_code error;
    const asio::ip::address wanted = WithoutMapping(asio::ip::make_address(address, error));
    if (error) {
        return false;
    }
    // This has to come before the search, as the loopback interface has no device and would not
    // pass the hardware check.
    if (wanted.is_loopback()) {
        return true;
    }
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) {
        return false;
    }
    const ScopeGuard release([interfaces] { freeifaddrs(interfaces); });
    for (const ifaddrs* entry = interfaces; entry != nullptr; entry = entry->ifa_next) {
        // The file system is asked last, and only for an interface that is up and has the wanted
        // address.
        if ((entry->ifa_flags & IFF_UP) != 0 && AddressOf(entry->ifa_addr) == wanted && IsHardware(entry->ifa_name)) {
            return true;
        }
    }
    return false;
}

std::string NetworkOf(const std::string& address) {
    constexpr int kPrefixBytes = 6;
    std::error_code error;
    const asio::ip::address parsed = WithoutMapping(asio::ip::make_address(address, error));
    // An IPv4 address stands for itself alone, and unreadable text is returned unchanged.
    if (error || parsed.is_v4()) {
        return error ? address : parsed.to_string();
    }
    asio::ip::address_v6::bytes_type bytes = parsed.to_v6().to_bytes();
    // The first 6 of 16 bytes, which are 48 bits, stay; the other 10 become zero.
    std::fill(bytes.begin() + kPrefixBytes, bytes.end(), std::uint8_t{0});
    return asio::ip::address_v6(bytes).to_string();
}

std::string HostName() {
    std::error_code error;
    const std::string name = asio::ip::host_name(error);
    return error ? "localhost" : name;
}

std::optional<std::string> TranslateToIPv6(const std::string& ipv4) {
    std::error_code error;
    const asio::ip::address_v4 address = asio::ip::make_address_v4(ipv4, error);
    if (error || address.is_loopback()) {
        return std::nullopt;
    }
    asio::ip::tcp::resolver resolver(NetworkContext());
    // The name has no IPv6 address of its own, so one in the answer was made up by the network,
    // with its prefix in front. A failed lookup gives an empty list, which ends in no result.
    for (const auto& found : resolver.resolve(kPrefixProbe, "", error)) {
        const std::string text = found.endpoint().address().to_string();
        if (const std::size_t gap = text.find("::"); found.endpoint().address().is_v6() && gap != std::string::npos) {
            const auto bytes = address.to_bytes();
            // The IPv4 bytes follow the "::" as two groups of hex digits: 10, 0, 2, 200 become
            // "0a00:02c8".
            return fmt::format("{}{:02x}{:02x}:{:02x}{:02x}", text.substr(0, gap + 2), bytes[0], bytes[1], bytes[2],
                               bytes[3]);
        }
    }
    return std::nullopt;
}

} // namespace sod::engine
