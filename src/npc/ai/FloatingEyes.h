#pragma once

namespace sod {

class NPC;

/// Drifts toward the target in wide, overshooting turns. The eyes leave the surface at dawn.
void AI_002_FloatingEye(NPC& npc);

} // namespace sod
