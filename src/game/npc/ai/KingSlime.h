// What the slime boss does in death as well as in life.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

void DropCrown(const NPC& king);

/// A slime pops out of its body, and waits for none, one or two `pause`s before it hops. Only the logic host may call
/// this.
void ShedSlime(const NPC& king, const IEntitySource& source, int type, int firstSlot = 0, int pause = 1000);

} // namespace sod
