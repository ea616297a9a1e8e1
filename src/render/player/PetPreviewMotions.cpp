/*
 * Poses pets for the character list by writing directly into a projectile's position, rotation,
 * orbit angle or stored trail. The cyclic motions read one global clock through a phase that wraps
 * around, so they keep no state of their own. Rotations are set outright, but positions are
 * shifted from where they stand, so the caller has to place the pet anew before each call or the
 * shifts pile up. The combined motions call the simpler ones and then add their own part.
 */
#include "render/player/PetPreviewMotions.h"

#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Companions.h"
#include "game/state/FrameState.h"

#include <cmath>

namespace sod::DelegateMethods::CharacterPreview {
namespace {

using MathHelper::TwoPi;

/// How far through a cycle of that many ticks the preview is, from 0 to 1.
float Phase(float period) {
    // With a period of 60, tick 90 gives 0.5. The value drops back to 0 instead of reaching 1.
    return Mod(ToFloat(Main::timeForVisualEffects), period) / period;
}

void Hop(Projectile& proj) {
    // Subtracted because y grows downwards. The zeros at both ends keep the pet on the ground for
    // a moment and let the cycle repeat without a jump.
    proj.position.Y -= Utils::MultiLerp(Phase(30), {0, 0, 16, 20, 20, 16, 0, 0});
}

} // namespace

void Float(Projectile& proj, bool /*walking*/) {
    // Two bobs in 60 ticks, from 1.5 pixels above the starting point to 0.5 below it.
    proj.position.Y += ToFloat(std::cos(ToDouble(Phase(60) * TwoPi * 2))) - 0.5f;
}

void EtsyPet(Projectile& proj, bool walking) {
    Float(proj, walking);
    float& orbitAngle = EtherPetView{proj}.orbit();
    orbitAngle = walking ? Phase(90) * TwoPi : 0;
}

void CompanionCubePet(Projectile& proj, bool walking) {
    if (!walking) {
        proj.rotation = 0;
        return;
    }
    Hop(proj);
    // A quarter turn with each hop.
    proj.rotation = Utils::MultiLerp(Phase(120), {0, 0, 0.25f, 0.25f, 0.5f, 0.5f, 0.75f, 0.75f, 1, 1}) * TwoPi;
}

void VuzizoRir(Projectile& proj, bool walking) {
    if (walking) {
        proj.position.X += 6;
    }
}

void SlimePet(Projectile& proj, bool walking) {
    if (walking) {
        Hop(proj);
    }
}

void WormPet(Projectile& proj, bool /*walking*/) {
    // The end of the longest pet's trail is bunched up so that it stays inside the preview.
    const int laidOut = proj.oldPos.Count() - (proj.type == ProjectileID::LunaticCultistPet ? 30 : 0);
    Vector2 step = Vector2(0, 2).RotatedBy(ToDouble(-0.3985988f));
    Vector2 segment = proj.position;
    for (int i = 0; i < proj.oldPos.Count(); i++) {
        // Each point lies one step further from the head, and the step turns by 3 degrees each
        // time, which bends the trail.
        segment -= step;
        if (i < laidOut) {
            // Past the laid-out part, points repeat the last one; the test on i avoids reading
            // before the start of the list.
            proj.oldPos[i] = segment;
        } else if (i > 0) {
            proj.oldPos[i] = proj.oldPos[i - 1];
        }
        step = step.RotatedBy(ToDouble(-0.05235988f));
    }
    // The step has by now turned once per trail point, so the head's angle depends on the trail's
    // length.
    proj.rotation = step.ToRotation() + 0.31415927f + MathHelper::Pi;
    if (proj.type == ProjectileID::DestroyerPet) {
        proj.rotation += 0.3926991f;
    } else if (proj.type == ProjectileID::LunaticCultistPet) {
        proj.rotation += MathHelper::PiOver2;
    }
}

void FloatAndSpinWhenWalking(Projectile& proj, bool walking) {
    Float(proj, walking);
    proj.rotation = walking ? Phase(20) * TwoPi : 0;
}

void FloatAndRotateForwardWhenWalking(Projectile& proj, bool walking) {
    Float(proj, walking);
    RotateForwardWhenWalking(proj, walking);
}

void RotateForwardWhenWalking(Projectile& proj, bool walking) {
    proj.rotation = walking ? 0.5235988f : 0;
}

} // namespace sod::DelegateMethods::CharacterPreview
