#pragma once

namespace sod {

class NPC;

/// The giant eye: hovers, calls servants and charges in threes; wounded, it spins and bursts open into a mouth.
void AI_004_EyeBoss(NPC& npc);

} // namespace sod
