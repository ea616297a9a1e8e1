// The thrust of a shortsword: the blade slides out of its owner's hand along the velocity, fading in and out.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {

void AI_161_RapierStabs(Projectile& stab) {
    // In updates.
    constexpr float kFadedIn = 7;
    constexpr float kFadesOut = 12;
    constexpr float kLife = 16;

    Player& owner = OwnerOf(stab);
    const float age = ++stab.ai[0];
    const float opacity =
        Utils::GetLerpValue(0, kFadedIn, age, true) * Utils::GetLerpValue(kLife, kFadesOut, age, true);
    stab.alpha = ToInt(Clamp((1 - opacity) * 255, 0.0f, 255.0f));
    stab.rotation = stab.velocity.ToRotation() + MathHelper::PiOver2;
    stab.spriteDirection = stab.velocity.X < 0 ? -1 : 1;
    stab.SetCenter(owner.RotatedRelativePoint(owner.MountedCenter(), false, false) + stab.velocity * (age - 1));

    if (age >= kLife) {
        stab.Kill();
    } else {
        owner.heldProj = stab.whoAmI;
    }
}

} // namespace sod::ProjectileAI
