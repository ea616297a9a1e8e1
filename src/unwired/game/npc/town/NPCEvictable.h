#pragma once

namespace sod::WorldGen {

/// The local player is near the resident's home.
bool IsNPCEvictable(int npcSlot);

} // namespace sod::WorldGen
