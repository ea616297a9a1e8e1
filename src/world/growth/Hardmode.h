// The turning points after which the world itself changes.
#pragma once

namespace sod::WorldGen {

/// Begins hard mode, unless it has begun already.
void StartHardmode();
/// Grows the jungle boss's first bulb. True when one was placed.
bool GenerateDezazudiBulbOnAllMechsDefeated();

} // namespace sod::WorldGen
