// Games on the local network: how a host makes itself known, and who listens.
#pragma once

#include "game/net/HostInformation.h"

namespace sod {

/// The packet that a host sends to the whole network, once a second.
struct GameAnnouncement {
    static constexpr int kPort = 8888;

    HostInformation host;
    bool hardMode = false;

    std::vector<std::uint8_t> Write() const;
    /// Nothing for a packet of another kind, or one that is damaged.
    static std::optional<GameAnnouncement> Read(std::span<const std::uint8_t> packet);
};

} // namespace sod
