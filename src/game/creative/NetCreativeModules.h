// Journey mode on the wire: its powers, who may use them, and research.
#pragma once

#include "game/net/modules/NetManager.h"

namespace sod {

enum class PowerPermissionLevel;

namespace NetCreativePowersModule {

/// With -1 every local user takes the packets that arrive; else only the one with that player.
inline int specificPlrDeserialise = -1;

/// A packet for a power. `writeRest` adds what the power says; without it the caller writes that.
NetPacket PreparePacket(std::uint16_t powerId, int specificInfoBytesInPacketCount,
                        const std::function<void(BinaryWriter&)>& writeRest = nullptr);

} // namespace NetCreativePowersModule

namespace NetCreativePowerPermissionsModule {

inline int specificPlrDeserialise = -1;

NetPacket SerializeCurrentPowerPermissionLevel(std::uint16_t powerId, PowerPermissionLevel level);

} // namespace NetCreativePowerPermissionsModule

namespace NetCreativeUnlocksPlayerReportModule {

/// Tells the server what a player has given up for research.
void SendSacrificeRequest(int itemId, int amount);

} // namespace NetCreativeUnlocksPlayerReportModule
} // namespace sod
