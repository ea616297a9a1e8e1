// How devices that are ready to exchange saves find each other on the local network.
#pragma once

#include "base/core/DateTime.h"

namespace sod {

/// The packet that such a device sends to everybody once a second.
struct TransferAnnouncement {
    std::vector<std::uint8_t> Write() const;
    /// Nothing for a packet of another kind, or one that is damaged.
    static std::optional<TransferAnnouncement> Read(std::span<const std::uint8_t> packet);

    std::string HostName;
    /// A `QelPlatformType`.
    int Platform = 0;
    int PlayerFileCount = 0;
    int WorldFileCount = 0;
};

namespace SaveSynchronisationFinder {

struct SearchServerResult {
    std::string ServerAddress;
    TransferAnnouncement Device;
    TimeSpan LastRecieved;
};

/// The devices found, as the lobby shows them.
inline List<SearchServerResult> Results;

/// Makes this device known and listens for others, until `Stop`.
void Start(const TransferAnnouncement& self);
void Stop();
/// Once a frame.
void Update();
/// Brings `Results` up to date, at most twice a second. A device that has fallen silent goes after ten seconds.
void UpdateResults();

} // namespace SaveSynchronisationFinder
} // namespace sod
