#pragma once

namespace sod {

class Stopwatch;

namespace Main {

/// The world's half of a tick: players, creatures, gore, projectiles, items, dust, the clock, the tiles and the
/// network, in that order. An entity whose update fails is logged and removed.
void DoUpdateInWorld(const Stopwatch& tickTimer);

/// False for a negative slot.
bool IsNPCActiveAndOneOfTypes(int npcIndex, int npcType);

} // namespace Main
} // namespace sod
