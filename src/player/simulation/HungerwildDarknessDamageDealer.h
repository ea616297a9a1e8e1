/*
 * Declares a reset without arguments, so it cannot be limited to one player.
 */
#pragma once

namespace sod::HungerwildDarknessDamageDealer {

void Reset();

} // namespace sod::HungerwildDarknessDamageDealer
