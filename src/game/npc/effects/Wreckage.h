// The longer effects of a death.
#pragma once

#include "game/entities/NPC.h"
#include "game/npc/effects/Hit.h"

namespace sod::HitEffects {

/// Smoke, flames and four spreading clouds.
void WreckMachine(const Hit& hit);

/// Leaves a puddle of lava in the cell at the creature's centre, if that is empty.
void DropLava(const NPC& npc);

/// Fills the height of the local view with blood and flesh, if the local player is in the underworld.
void SprayWallOfFlesh(const NPC& npc);

/// `pickShred` is asked for each of the three shreds.
void PopBalloon(const NPC& npc, int (*pickShred)(const NPC&));

void WreckShip(const Hit& hit);

/// Opens a portal that strikes lightning from somewhere above the target. Only the logic host may call this.
void OpenVortexPortal(const NPC& npc);

} // namespace sod::HitEffects
