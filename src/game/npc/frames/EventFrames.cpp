// Enemies of the night, of eclipses and invasions, and of the marble and granite caves.
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Fighters.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/frames/Animator.h"
#include "game/npc/frames/Walks.h"

namespace sod::Frames {
namespace {

constexpr int kFirstSkeletonStep = 2;
constexpr int kLastSkeletonStep = 14;

void ChatteringTeeth(Animator sheet) {
    if (sheet.inAir() && sheet.frame() < 2) {
        sheet.Skip(2);
    } else if (!sheet.inAir() && sheet.frame() > 2) {
        sheet.Skip(-2);
    }
    sheet.StepAt(6);
    sheet.Wrap(sheet.inAir() ? 3 : 1, sheet.inAir() ? 2 : 0);
}

void CultistArcher(Animator sheet) {
    const int aim = ToInt(ShooterView{sheet.npc}.aim());
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(1);
    } else if (aim > 0) {
        sheet.Hold(aim + 1);
    } else if (sheet.isStanding()) {
        sheet.Show(0);
    } else {
        sheet.Stride(7, sheet.lastFrame(), 6, sheet.speed() * 2);
    }
}

/// A skeleton that shows `pose` while it throws.
void ThrowOrWalk(Animator sheet, int airborne, int standing, int pose) {
    const bool isThrowing = ShooterView{sheet.npc}.aim() > 0;
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(airborne);
    } else if (isThrowing) {
        sheet.Hold(pose);
    } else if (sheet.isStanding()) {
        sheet.Show(standing);
    } else {
        sheet.Stride(kFirstSkeletonStep, kLastSkeletonStep, 6, sheet.speed() * 2);
    }
}

void BoneThrower(Animator sheet) {
    const float ticksLeft = ShooterView{sheet.npc}.timer();
    const int last = sheet.lastFrame();
    const int pose = ticksLeft >= 50   ? last - 3
                     : ticksLeft >= 43 ? last - 2
                     : ticksLeft >= 36 ? last - 1
                     : ticksLeft >= 29 ? last
                                       : last - 4;
    ThrowOrWalk(sheet, 1, 0, pose);
}

int SwingPose(Animator sheet, int rest) {
    const float ticksLeft = ShooterView{sheet.npc}.timer();
    return ticksLeft < 22 ? rest : ticksLeft < 28 ? 18 : ticksLeft < 34 ? 17 : ticksLeft < 40 ? 16 : 15;
}

void FlaskThrower(Animator sheet) {
    ThrowOrWalk(sheet, 1, 0, SwingPose(sheet, 0));
}

void Hoplite(Animator sheet) {
    ThrowOrWalk(sheet, 0, 1, SwingPose(sheet, 1));
}

void CreatureFromTheDeep(Animator sheet) {
    NPC& npc = sheet.npc;
    if (npc.wet) {
        LeanIntoSwim(npc);
        sheet.StepPast(8, npc.velocity.Length() + 1);
        sheet.Wrap(20, 16);
        if (sheet.frame() <= 15) {
            sheet.Show(19);
        }
        return;
    }
    StandUp(npc);
    Stride(sheet, {.rising = 1, .falling = 1, .first = 2, .last = 15, .perPixel = 2});
}

void Psycho(Animator sheet) {
    const float vigilance = FighterView{sheet.npc}.vigilance();
    if (!sheet.npc.IsABestiaryIconDummy && vigilance <= 0) {
        sheet.FaceDirection();
        sheet.Show(vigilance == 0 ? 0 : vigilance < -8 ? 1 : 2);
        return;
    }
    Stride(sheet, {.rising = 3, .falling = 3, .standing = 2, .first = 4, .last = 17, .step = 7, .perPixel = 2});
}

/// It opens as it attacks.
void DeadlySphere(Animator sheet) {
    const bool isDisplay = sheet.npc.IsABestiaryIconDummy;
    sheet.Count();
    if (sheet.counter() <= 4) {
        return;
    }
    sheet.counter() = 0;
    if (SeekingFlyerView{sheet.npc}.phase() == 1 || isDisplay) {
        if (sheet.frame() < 6) {
            sheet.Skip(1);
        } else if (isDisplay) {
            sheet.Show(0);
        }
    } else {
        sheet.Show(Max(Min(sheet.frame(), 3) - 1, 0));
    }
}

void Possessed(Animator sheet) {
    NPC& npc = sheet.npc;
    const bool isOnWall = FighterView{npc}.isCrawling() == 1;
    if (isOnWall) {
        npc.rotation = npc.velocity.ToRotation() + 1.57f;
        npc.direction = npc.velocity.X != 0 ? SignOf(npc.velocity.X) : npc.direction;
        npc.spriteDirection = npc.direction;
        sheet.StepPast(11, npc.velocity.Length());
        sheet.Confine(2, 5);
        return;
    }
    npc.rotation = 0;
    sheet.FaceDirectionOnGround();
    if (sheet.inAir() || sheet.isStanding()) {
        sheet.Hold(sheet.inAir() ? 1 : 0);
    } else {
        sheet.StepPast(9, sheet.speed() + 1);
        sheet.Confine(6, 11);
    }
}

void GoblinSummoner(Animator sheet) {
    const float casting = GoblinSummonerView{sheet.npc}.phase();
    if (casting < 0) {
        sheet.FaceDirection();
        sheet.Cycle({{6, 17}, {12, 18}, {18, 19}, {23, 18}}, sheet.npc.velocity.Length() * 0.5f + 1);
    } else if (casting == 1) {
        sheet.Hold(16);
    } else {
        Stride(sheet, {.rising = 1, .falling = 1, .first = 2, .last = 15, .step = 7, .perPixel = 2});
    }
}

void Apparition(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.direction = npc.spriteDirection = npc.velocity.X < 0 ? -1 : 1;
    npc.rotation = (npc.velocity * ToFloat(npc.direction)).ToRotation();
    sheet.StepPast(4);
    sheet.Wrap(5);
}

void Vuvazaz(Animator sheet) {
    sheet.StepAt(6, sheet.npc.velocity.Length() * 0.25f + 1);
    sheet.Wrap(5);
}

void VuvazazSpawn(Animator sheet) {
    sheet.Cycle({{4, 0}, {8, 1}, {12, 2}, {15, 1}});
}

void Medusa(Animator sheet) {
    const bool isGazing = FighterView{sheet.npc}.gazeTicks() < 0;
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(8);
    } else if (isGazing) {
        sheet.StepPast(3);
        sheet.Confine(21, sheet.lastFrame());
    } else if (sheet.isStanding()) {
        sheet.StepPast(4);
        sheet.Wrap(7);
    } else {
        sheet.StepPast(6, sheet.speed() + 1);
        sheet.Confine(10, sheet.lastFrame() - 4);
    }
}

void GraniteGolem(Animator sheet) {
    const bool isCurled = FighterView{sheet.npc}.curlTicks() < 0;
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(1);
    } else if (isCurled) {
        sheet.StepPast(3);
        sheet.Confine(11, sheet.lastFrame());
    } else if (sheet.isStanding()) {
        sheet.Count();
        sheet.Show(0);
    } else {
        sheet.StepPast(8, sheet.speed() + 0.2f);
        sheet.Confine(2, sheet.lastFrame() - 10);
    }
}

void GraniteFlyer(Animator sheet) {
    const bool isCurled = SeekingFlyerView{sheet.npc}.phase() == -1;
    sheet.StepPast(4);
    if (isCurled) {
        sheet.Wrap(21, 21);
        sheet.Show(Max(sheet.frame(), 13));
        sheet.npc.rotation += sheet.npc.velocity.X * 0.2f;
    } else {
        sheet.Wrap(11);
        sheet.Tilt();
    }
}

constexpr RuleTable kRules = MakeRules({
    {ChatteringTeeth, {NPCID::ChatteringTeethBomb}},
    {CultistArcher, {NPCID::CultistArcherBlue, NPCID::CultistArcherWhite}},
    {BoneThrower,
     {NPCID::BoneThrowingSkeleton, NPCID::BoneThrowingSkeleton2, NPCID::BoneThrowingSkeleton3,
      NPCID::BoneThrowingSkeleton4}},
    {FlaskThrower, {NPCID::VaDuzAzi}},
    {Hoplite, {NPCID::GreekSkeleton}},
    {CreatureFromTheDeep, {NPCID::CreatureFromTheDeep}},
    {Psycho, {NPCID::Psycho}},
    {DeadlySphere, {NPCID::DeadlySphere}},
    {Possessed, {NPCID::ThePossessed}},
    {GoblinSummoner, {NPCID::GoblinSummoner}},
    {Apparition, {NPCID::ShadowFlameApparition}},
    {Vuvazaz, {NPCID::Vuvazaz}},
    {VuvazazSpawn, {NPCID::VuvazazSpawn}},
    {Medusa, {NPCID::Medusa}},
    {GraniteGolem, {NPCID::GraniteGolem}},
    {GraniteFlyer, {NPCID::GraniteFlyer}},
});

} // namespace

const RuleTable& EventRules() {
    return kRules;
}

} // namespace sod::Frames
