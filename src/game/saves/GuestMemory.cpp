#include "game/saves/GuestMemory.h"

#include <algorithm>

namespace sod {

void GuestMemory::Note(const std::string& guest, const std::string& network, int heard) {
    constexpr std::size_t kMostGuests = 1000;
    if (_guests.size() >= kMostGuests && !_guests.contains(guest)) {
        ForgetOne();
    }
    _guests[guest] = {network, heard, std::chrono::steady_clock::now()};
}

int GuestMemory::HeardOf(const std::string& guest) const {
    const auto known = _guests.find(guest);
    return known != _guests.end() ? known->second.heard : 0;
}

/// However many come from one network under ever new names, they only displace each other.
void GuestMemory::ForgetOne() {
    std::map<std::string, int> sizes;
    for (const auto& [guest, entry] : _guests) {
        sizes[entry.network]++;
    }
    const auto rank = [&sizes](const auto& known) {
        return std::pair(-sizes[known.second.network], known.second.last);
    };
    _guests.erase(std::ranges::min_element(_guests, {}, rank));
}

} // namespace sod
