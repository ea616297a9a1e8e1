/*
 * Small tests and one setter on a creature's own fields. Opacity is stored inverted as alpha,
 * while the tests combine flags, life and type and change nothing.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::SetOpacity(float opacity) {
    // Opacity 1 gives alpha 0 and opacity 0 gives 255; values beyond either end are clamped.
    alpha = ToInt(Clamp((1 - opacity) * 255, 0, 255));
}

bool NPC::CanBeChasedBy(const Entity* /*attacker*/, bool ignoreDontTakeDamage) const {
    // A lifeMax of exactly 5 fails here, the same threshold at which CountsAsACritter can begin to
    // hold.
    return active && chaseable && lifeMax > 5 && (!dontTakeDamage || ignoreDontTakeDamage) && !friendly && !immortal;
}

bool NPC::CountsAsACritter() const {
    return lifeMax <= 5 && damage == 0 && type != NPCID::BoundTownSlimePurple && type != NPCID::WindyBalloon;
}

std::string NPC::ToString() const {
    return fmt::format("name:{}, active:{}, whoAmI:{}", TypeName(), active ? "True" : "False", whoAmI);
}

} // namespace sod
