// What the saucer's parts do as they ride on its core.
#pragma once

#include "game/npc/ai/martians/Saucer.h"

namespace sod {

/// Aims downwards, and fires bursts while the saucer holds still.
void ServeSaucerTurret(NPC& turret, SaucerCore core);
/// Sends up rockets while the saucer hovers over its target.
void ServeSaucerCannon(NPC& cannon, SaucerCore core);
/// Fires the death ray, throws scrap from where guns were, and tells the core once none is left.
void ServeSaucerShell(NPC& shell, SaucerCore core);

} // namespace sod
