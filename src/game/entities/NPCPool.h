#pragma once

#include "base/collections/SlotPool.h"
#include "game/entities/NPC.h"

namespace sod {

namespace Main {

/// The creatures. Slots 0 to 199 are live; slot 200 is a spare that a failed spawn returns.
inline SlotPool<NPC, 201> npc;

} // namespace Main

} // namespace sod
