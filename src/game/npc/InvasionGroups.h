#pragma once

namespace sod {

// What `NPC::GetNPCInvasionGroup` gives, beside the invasions' own ids, for the armies of other events.
inline constexpr int kFrostMoonGroup = -1;
inline constexpr int kPumpkinMoonGroup = -2;
inline constexpr int kSiegeGroup = -3;

} // namespace sod
