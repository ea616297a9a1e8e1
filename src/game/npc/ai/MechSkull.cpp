// The mechanical skull. In the hardest worlds it is also the queen that carries the other machines.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/Angles.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/ai/GiantSkulls.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

using Skulls::Head;
using Skulls::Mode;

// The distance handed to LeaveIfAlone, in pixels.
constexpr float kReach = 6000;

/// Where the head keeps itself, as heights above the target's top.
struct Band {
    // Closer above the target than this, the head pushes up; higher than the other bound, it
    // pushes down. Between the two it is not pushed.
    float lowest;
    float highest;
};

bool IsQueen(const NPC& npc) {
    return npc.ai[3] != 0;
}

void Roar(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::Roar, npc.position, 0);
}

/// The queen leans gently where the skull would spin.
void Lean(NPC& npc) {
    // The target angle is half of what the plain skull takes in Hover: at 15 pixels per tick that
    // is 0.5 radians. Each tick covers three quarters of what is left to turn.
    npc.rotation = Utils::AngleLerp(npc.rotation, npc.velocity.X / 15 * 0.5f, 0.75f);
}

void Whirl(NPC& npc) {
    if (IsQueen(npc)) {
        Lean(npc);
    } else {
        npc.rotation += npc.direction * 0.3f;
    }
}

void Arise(Head skull) {
    NPC& npc = skull.npc;
    // The flag makes this run once. Clients return here each tick, so the arms are grown only by
    // the host.
    if (skull.isArmed() != 0 || !Main::LogicHost()) {
        return;
    }
    npc.TargetClosest();
    skull.isArmed() = 1;
    Skulls::GrowArm(npc, NPCID::PrimeCannon, -1, 0);
    Skulls::GrowArm(npc, NPCID::PrimeSaw, 1, 0);
    Skulls::GrowArm(npc, NPCID::PrimeVice, -1, 150);
    Skulls::GrowArm(npc, NPCID::PrimeLaser, 1, 150);
}

void Hover(Head skull) {
    NPC& npc = skull.npc;
    if (skull.SwitchAfter(600, Mode::Spin)) {
        npc.TargetClosest();
        npc.netUpdate = true;
    }
    if (IsQueen(npc)) {
        Lean(npc);
    } else {
        npc.rotation = npc.velocity.X / 15;
    }

    const Skulls::AxisPair push = Main::expertMode() ? Skulls::AxisPair{{0.07f, 9.5f, 0.98f}, {0.03f, 4, 0.98f}}
                                                     : Skulls::AxisPair{{0.1f, 8, 0.98f}, {0.1f, 2, 0.98f}};
    const Band band = IsQueen(npc) ? Band{300, 350} : Band{200, 500};
    const float above = npc.TargetPlayer().position.Y - npc.position.Y;
    // Y grows downward, so a positive value means that the head is above the target. A plain skull
    // only 150 above it is under its lowest bound of 200 and gets -1, which is up.
    PushAxis(npc.velocity.Y, above < band.lowest ? -1 : above > band.highest ? 1 : 0, push.y);

    float aside = ToTarget(npc).X;
    if (IsQueen(npc)) {
        // She keeps to the side that she is on.
        aside += aside < 0 ? 450 : -450;
    }
    // The queen's offset turns this into a hold about 450 to the side. With the target 200 to her
    // left, -200 becomes 250 and she moves right, away from it; within 100 of that spot she isn't
    // pushed.
    PushAxis(npc.velocity.X, Abs(aside) > 100 ? SignOf(aside) : 0, push.x);
}

void Spin(Head skull) {
    NPC& npc = skull.npc;
    // Doubling doesn't build up, because the defaults are put back at the start of each tick.
    npc.damage *= 2;
    npc.defense *= 2;
    // Read before SwitchAfter is called, so the test sees the timer as this tick found it.
    const bool roars = skull.timer() == 1;
    skull.SwitchAfter(400, Mode::Hover);
    if (roars) {
        Roar(npc);
    }

    Whirl(npc);
    const float distance = TargetDistance(npc);
    float speed = Main::expertMode() ? Skulls::HuntingSpeed(6, distance) : 2;
    if (IsQueen(npc)) {
        speed *= NPC::npcsFoundForCheckActive[NPCID::TheDestroyerBody] ? 0.6f : 0.75f;
        // A step no longer than the way left keeps her from overshooting the target.
        speed = Min(speed, distance);
    }
    npc.velocity = WithLength(ToTarget(npc), speed);
}

void Rage(NPC& npc) {
    npc.damage = 1000;
    npc.defense = 9999;
    Whirl(npc);
    // The speed grows with distance: 20 at 1000 pixels, and the cap of 32 from 2200 on.
    npc.velocity = WithLength(ToTarget(npc), Min(10 + TargetDistance(npc) / 100, 32));
}

/// The queen goes only after the others.
void LeaveAsQueen(NPC& npc) {
    bool isLast = true;
    for (const int type : {NPCID::Zazirurad, NPCID::Doderevudi}) {
        if (const int slot = NPC::FindFirstNPC(type); slot >= 0) {
            Main::npc[slot].EncourageDespawn(5);
            isLast = false;
        }
    }
    // While either of the two above is found, she only sinks and sends them off. The worm and she
    // herself follow on a tick when neither is left.
    if (isLast) {
        if (const int slot = NPC::FindFirstNPC(NPCID::TheDestroyer); slot >= 0) {
            // Without its head the worm comes apart.
            Main::npc[slot].Transform(NPCID::TheDestroyerTail);
        }
        npc.EncourageDespawn(5);
    }
    Skulls::SinkAway(npc);
    npc.velocity.Y = Min(npc.velocity.Y, 13);
}

} // namespace

void AI_032_MechSkullHead(NPC& npc) {
    const Head skull{npc};
    // Spin and Rage overwrite these two, so they have to be reset before the mode runs.
    npc.damage = npc.defDamage;
    npc.defense = npc.defDefense;
    if (IsQueen(npc)) {
        NPC::mechQueen = npc.whoAmI;
    }
    npc.reflectsProjectiles = false;
    Arise(skull);

    skull.LeaveIfAlone(kReach);
    // TurnToRage is called only by day, and the roar sounds only when it reports true. Both this
    // and LeaveIfAlone come before the switch, so that a new mode acts in the same tick.
    if (Main::IsItDay() && skull.TurnToRage()) {
        Roar(npc);
    }

    switch (skull.mode()) {
    case Mode::Hover:
        Hover(skull);
        break;
    case Mode::Spin:
        Spin(skull);
        break;
    case Mode::Rage:
        Rage(npc);
        break;
    case Mode::Leave:
        if (IsQueen(npc)) {
            LeaveAsQueen(npc);
        } else {
            Skulls::SinkAway(npc);
            npc.EncourageDespawn(500);
        }
        break;
    }
}

} // namespace sod
