/*
 * Picks frames for walkers and turns the picture of swimmers. Stride and Shamble test for the air
 * first, then for standing, and walk only if neither holds. The two swimming functions change the
 * creature's rotation a little on each call, so they have to be called every tick.
 */
#include "game/npc/frames/Walks.h"

namespace sod::Frames {

void Stride(Animator sheet, const Walk& walk) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(sheet.isRising() ? walk.rising : walk.falling);
    } else if (sheet.isStanding()) {
        sheet.Hold(walk.standing);
    } else {
        sheet.Stride(walk.first, walk.last < 0 ? sheet.lastFrame() : walk.last, walk.step,
                     sheet.speed() * walk.perPixel + walk.perTick);
    }
}

void Shamble(Animator sheet, int offBalance, std::initializer_list<Band> walk) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir() || sheet.isTurning()) {
        sheet.Hold(offBalance);
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        sheet.Cycle(walk, sheet.speed());
    }
}

void LeanIntoSwim(NPC& npc) {
    if (npc.velocity.X != 0) {
        npc.direction = SignOf(npc.velocity.X);
    }
    if (npc.spriteDirection != npc.direction) {
        npc.rotation = -npc.rotation;
        npc.spriteDirection = npc.direction;
    }
    const float lean = (npc.velocity * ToFloat(npc.direction)).ToRotation();
    // Brings the two angles within half a turn, so that the blend below takes the short way: a
    // rotation of 3 with a lean of -3 becomes about -3.28.
    if (Abs(npc.rotation - lean) >= MathHelper::Pi) {
        npc.rotation += npc.rotation > lean ? -MathHelper::TwoPi : MathHelper::TwoPi;
    }
    npc.rotation = (npc.rotation * 4 + lean) / 5;
}

void StandUp(NPC& npc) {
    // Past half a turn, the shorter way back to 0 is through the negative angles.
    if (npc.rotation > MathHelper::Pi) {
        npc.rotation -= MathHelper::TwoPi;
    }
    npc.rotation = Abs(npc.rotation) < 0.01f ? 0 : npc.rotation * 0.9f;
}

} // namespace sod::Frames
