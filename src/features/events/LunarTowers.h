#pragma once

namespace sod {

namespace WorldGen {

/// Ends the tower event and starts the countdown to the last boss.
void StartImpendingDoom(int countdownTime);

} // namespace WorldGen

} // namespace sod
