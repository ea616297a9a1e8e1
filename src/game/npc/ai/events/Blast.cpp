/*
 * Resizes a creature around its unmoved centre into a still, unseen blast, and tests whether a
 * direction points down steeply enough, with Y growing downwards.
 */
#include "game/npc/ai/events/Blast.h"

namespace sod {

void BecomeBlast(NPC& npc) {
    constexpr int kSize = 192;
    constexpr float kDamage = 80;
    const Vector2 middle = npc.Center();
    npc.width = kSize;
    npc.height = kSize;
    npc.SetCenter(middle);
    npc.velocity = {};
    npc.damage = npc.GetAttackDamage_ScaledByStrength(kDamage);
    npc.alpha = 255;
}

bool LeadsDown(Vector2 way) {
    const float angle = way.ToRotation();
    return angle > MathHelper::Pi / 8 && angle < MathHelper::Pi * 7 / 8;
}

} // namespace sod
