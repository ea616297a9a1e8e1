#pragma once

namespace sod {

class NPC;

namespace Main {
float NPCAddHeight(const NPC& npc);
/// How high in the world the body's picture reaches. One that is turned counts as an oval.
float TopOfPicture(NPC& npc);
} // namespace Main

} // namespace sod
