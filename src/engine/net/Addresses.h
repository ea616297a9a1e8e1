// What a device's addresses and names say about it.
#pragma once

#include <optional>
#include <string>

namespace sod::engine {

/// Whether the text is a loopback address or that of one of this device's own Ethernet or wireless interfaces.
bool IsOwnAddress(const std::string& address);

/// Whoever shares this text with an address may be the same person: behind IPv6, a customer can have a whole /48 to
/// choose from. Equal for all ways to write the address.
std::string NetworkOf(const std::string& address);

/// The name that the device has on the network; "localhost" if it has none.
std::string HostName();

/// Where the network reaches IPv4 hosts only through a prefix of IPv6 addresses: the address behind that prefix.
/// Nothing for a loopback address, for any text but an IPv4 address, and where there is no such prefix.
std::optional<std::string> TranslateToIPv6(const std::string& ipv4);

} // namespace sod::engine
