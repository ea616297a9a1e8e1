/*
 * Moves a skull from mode to mode and ties its arms to it. GrowArm stores the head's index in the
 * arm's ai slots, and the arm looks up its head through that index to place itself and to read the
 * mode. Once the head's mode is Leave, LeaveWithHead lets the arm despawn too.
 */
#include "game/npc/ai/GiantSkulls.h"

#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/loot/CoinDrops.h"

namespace sod::Skulls {
namespace {

// Reach is measured per axis, so the area is a square around the skull. A dead target counts as
// out of reach at any distance.
bool IsOutOfReach(const NPC& npc, float reach) {
    const Player& target = npc.TargetPlayer();
    const Vector2 offset = target.position - npc.position;
    return target.dead || Abs(offset.X) > reach || Abs(offset.Y) > reach;
}

} // namespace

bool Head::SwitchAfter(float ticks, Mode next) const {
    // With ticks at 3, two calls return false and the third switches. The timer restarts at 0 for
    // the next mode.
    if (++timer() < ticks) {
        return false;
    }
    timer() = 0;
    SetMode(next);
    return true;
}

void Head::LeaveIfAlone(float reach) const {
    if (IsOutOfReach(npc, reach)) {
        // Another player may be closer by now, so the skull leaves only if the new target is out
        // of reach as well.
        npc.TargetClosest();
        if (IsOutOfReach(npc, reach)) {
            SetMode(Mode::Leave);
        }
    }
}

bool Head::TurnToRage() const {
    if (mode() == Mode::Rage || mode() == Mode::Leave) {
        return false;
    }
    SetMode(Mode::Rage);
    return true;
}

Vector2 Arm::ToPlace(float outwards, float below) const {
    const NPC& skull = head().npc;
    // Side -1 turns the subtraction into an addition: with the skull's centre at 1000 and 200
    // outwards, the place is at 1200, on the right.
    return Vector2(skull.Center().X - outwards * side(), skull.position.Y + below) - npc.Center();
}

void Arm::HangFromShoulder(float outwards) const {
    npc.rotation = ToPlace(outwards, 230).ToRotation() + kQuarterTurn;
}

void Arm::LeaveWithHead() const {
    if (head().mode() == Mode::Leave) {
        npc.EncourageDespawn(10);
    }
}

void GrowArm(NPC& head, int type, float side, float timer) {
    const Vector2 shoulder(ToInt(head.Center().X), ToInt(head.position.Y) + head.height / 2);
    if (NPC* arm = Summon(head, shoulder, type, head.whoAmI)) {
        arm->ai = {side, static_cast<float>(head.whoAmI), 0, timer};
        arm->target = head.target;
        arm->netUpdate = true;
    }
}

float HuntingSpeed(float nearby, float distance) {
    float speed = distance > 150 ? nearby * 1.05f : nearby;
    // One factor for each step passed: at distance 320 the steps 200, 250 and 300 count, so the
    // speed is nearby * 1.05 * 1.331, about 1.4 times. Beyond 600 it grows no more.
    for (float step = 200; step <= 600 && distance > step; step += 50) {
        speed *= 1.1f;
    }
    return speed;
}

void SinkAway(NPC& npc) {
    npc.velocity.Y += 0.1f;
    // Only a rise is damped, so that the fall keeps gathering speed.
    if (npc.velocity.Y < 0) {
        npc.velocity.Y *= 0.95f;
    }
    npc.velocity.X *= 0.95f;
}

void BreakOff(NPC& arm) {
    arm.life = -1;
    arm.HitEffect(0, 10);
    DropStolenCoins(arm);
    arm.active = false;
    NPCMessages::ShareVanishing(arm);
}

} // namespace sod::Skulls
