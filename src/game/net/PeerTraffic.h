// What each connection sends, for whoever looks after a server. Main thread only.
#pragma once

namespace sod::PeerTraffic {

struct Summary {
    int kilobytes = 0;
    /// Changes to the world's cells and objects.
    int edits = 0;
    int shots = 0;
    /// Dropped items, and those in chests.
    int items = 0;
    int chat = 0;
};

void Note(int slot, std::span<const std::uint8_t> message);
/// About as much as the peer sent in the last minute.
Summary LastMinute(int slot);

} // namespace sod::PeerTraffic
