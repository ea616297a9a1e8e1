#pragma once

namespace sod {

class NPC;

namespace Main {
float NPCAddHeight(const NPC& npc);
} // namespace Main

} // namespace sod
