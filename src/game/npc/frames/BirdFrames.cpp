// Birds, sea animals, and what the wind carries.
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/frames/Animator.h"
#include "game/state/Weather.h"

namespace sod::Frames {
namespace {

void WalkingDuck(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (sheet.isStanding()) {
        sheet.Hold(0);
        return;
    }
    sheet.StepAt(4);
    sheet.Confine(3, 9);
}

void SwimmingDuck(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (sheet.npc.wet) {
        sheet.npc.rotation = 0;
        sheet.StepAt(8);
        sheet.Confine(1, 2);
        return;
    }
    sheet.Tilt();
    if (sheet.isMotionless()) {
        sheet.Hold(1);
        return;
    }
    sheet.StepAt(4);
    sheet.Confine(11, sheet.lastFrame());
}

/// At rest it plays one of three short looks around, and then waits.
void PerchAsOwl(Animator sheet) {
    constexpr int kLookTicks = 40;
    constexpr int kLooks[3][4] = {{0, 1, 2, 1}, {0, 3, 4, 3}, {0, 5, 6, 7}};
    const bool isWaiting = ToInt(sheet.counter()) % kLookTicks == 0;
    if (!isWaiting || OneIn(80)) {
        sheet.Count();
    }
    if (ToInt(sheet.counter()) % kLookTicks == kLookTicks - 2) {
        sheet.counter() = kLookTicks * Main::rand().Next(3);
    }
    const int look = ToInt(sheet.counter()) / kLookTicks;
    sheet.Show(look < 3 ? kLooks[look][ToInt(sheet.counter()) % kLookTicks / 10] : 0);
}

void Owl(Animator sheet) {
    sheet.npc.spriteDirection = -sheet.npc.direction;
    sheet.Tilt();
    if (sheet.isMotionless()) {
        PerchAsOwl(sheet);
        return;
    }
    sheet.StepAt(5);
    sheet.Confine(8, sheet.lastFrame());
}

void Macaw(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    sheet.Tilt();
    if (sheet.isMotionless()) {
        sheet.Hold(0);
        return;
    }
    sheet.StepAt(4);
    sheet.Wrap(sheet.lastFrame(), 1);
}

void Dolphin(Animator sheet) {
    constexpr int kTicks = 7;
    const bool isLeaping = DolphinView{sheet.npc}.trick() == 1;
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (!sheet.npc.wet && isLeaping) {
        sheet.Show(4);
        return;
    }
    sheet.Count(sheet.npc.wet ? 1 : 2);
    if (sheet.counter() >= sheet.lastFrame() * kTicks) {
        sheet.counter() = 0;
    }
    sheet.Show(ToInt(sheet.counter()) / kTicks);
}

void Turtle(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (sheet.npc.wet) {
        sheet.StepPast(sheet.isStanding() ? 10 : 5);
        sheet.Wrap(13, 8);
        return;
    }
    sheet.StepPast(8);
    sheet.Wrap(7);
    if (sheet.inAir() || sheet.isStanding()) {
        sheet.Hold(sheet.inAir() ? 8 : 0);
    }
}

void SeaTurtle(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (sheet.npc.wet) {
        sheet.Stride(6, 11, sheet.isStanding() ? 8 : 4, 1);
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        sheet.Wrap(5);
        sheet.StepPast(7);
        sheet.Wrap(5);
    }
}

/// The faster it swims, the more it bends.
void Seahorse(Animator sheet) {
    const float speed = sheet.npc.wet ? sheet.npc.velocity.Length() : 0;
    sheet.FaceVelocity();
    if (sheet.npc.IsABestiaryIconDummy) {
        sheet.StepPast(5);
        sheet.Wrap(5);
    } else {
        sheet.Show(speed > 0.15f ? 3 : speed > 0.05f ? 2 : speed > 0.025f ? 1 : 0);
    }
}

/// Frames 0 to 5 sway, 6 draws breath and 7 to 10 blow.
void SwayInWind(Animator sheet) {
    if (sheet.frame() > 6) {
        sheet.Hold(6);
        return;
    }
    sheet.Count(Abs(Main::windSpeedCurrent) * 0.5f + 1);
    if (sheet.counter() > 8) {
        sheet.counter() -= 8;
        sheet.Show(sheet.frame() >= 5 ? 0 : sheet.frame() + 1);
    }
}

void BlowHard(Animator sheet) {
    const int stage = ToInt(MathHelper::Lerp(7, 20, ToFloat(sheet.counter() / 80)));
    sheet.Count();
    if (sheet.counter() > 80) {
        sheet.counter() = 0;
    }
    sheet.Show(stage < 17 ? stage : Min(stage, 19) - 9);
}

void Dandelion(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.spriteDirection = Main::windSpeedCurrent > 0 && !npc.IsABestiaryIconDummy ? -1 : 1;
    if (npc.IsABestiaryIconDummy) {
        sheet.Count();
        if (sheet.counter() > 5) {
            sheet.counter() -= 5;
            sheet.Skip(1);
            sheet.Wrap(5);
        }
    } else if (DandelionView{npc}.isBlowing() == 0) {
        SwayInWind(sheet);
    } else if (DandelionView{npc}.isInEarnest() == 1) {
        BlowHard(sheet);
    } else if (DandelionView{npc}.isInEarnest() == 0 && sheet.StepPast(4)) {
        sheet.Wrap(10, 7);
        sheet.Show(Max(sheet.frame(), 6));
    }
}

/// Its frame is the number of its colour.
void WindyBalloon(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.spriteDirection = 1;
    npc.frame.Width = 32;
    npc.frame.Y = ToInt(WindyBalloonView{npc}.color());
}

constexpr RuleTable kRules = MakeRules({
    {WalkingDuck, {NPCID::Duck, NPCID::DuckWhite, NPCID::Grebe, NPCID::Seagull}},
    {SwimmingDuck, {NPCID::Duck2, NPCID::DuckWhite2, NPCID::Grebe2, NPCID::Seagull2}},
    {Owl, {NPCID::Owl}},
    {Macaw, {NPCID::ScarletMacaw, NPCID::BlueMacaw, NPCID::Toucan, NPCID::YellowCockatiel, NPCID::GrayCockatiel}},
    {Dolphin, {NPCID::Dolphin}},
    {Turtle, {NPCID::Turtle, NPCID::TurtleJungle}},
    {SeaTurtle, {NPCID::SeaTurtle}},
    {Seahorse, {NPCID::Seahorse, NPCID::GoldSeahorse}},
    {Dandelion, {NPCID::Dandelion}},
    {WindyBalloon, {NPCID::WindyBalloon}},
});

} // namespace

const RuleTable& BirdRules() {
    return kRules;
}

} // namespace sod::Frames
