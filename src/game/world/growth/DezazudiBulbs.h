#pragma once

namespace sod::WorldGen {

/// Plants the jungle boss's first bulb, carving a pocket for it if no natural place turns up.
bool GenerateDezazudiBulbOnAllMechsDefeated();

} // namespace sod::WorldGen
