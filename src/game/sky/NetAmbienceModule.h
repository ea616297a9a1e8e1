#pragma once

namespace sod {

enum class SkyEntityType : std::uint8_t;

namespace NetAmbienceModule {

/// Has something cross the sky near a player, for everybody.
void Broadcast(int player, SkyEntityType type);

} // namespace NetAmbienceModule
} // namespace sod
