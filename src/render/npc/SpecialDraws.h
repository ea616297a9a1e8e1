// The creatures whose draw is more than their own sprite. SpecialDraws.cpp says which types take which.
#pragma once

#include "render/npc/NPCDraw.h"

namespace sod {

// In place of the body.
/// The sea boss and its sharks, with the images that trail and surround them.
void DrawSeaHunter(NPCDraw& draw);
void DrawCultist(NPCDraw& draw);
/// The torso, head, hands and freed eyes of the last boss.
void DrawMoonBossPart(NPCDraw& draw);

// Behind the body.
void DrawCorruptorTrail(const NPCDraw& draw);

// Over the body.
void DrawTempleBossGlow(const NPCDraw& draw);
/// The lamps of the mechanical bosses, or the chains of their queen.
void DrawMachineGlow(const NPCDraw& draw);

/// For the types that SpecialDraws.cpp does not name yet.
bool DrawOtherNPCInItsOwnWay(NPCDraw& draw);
void DrawOtherNPCOverlays(NPCDraw& draw);

} // namespace sod
