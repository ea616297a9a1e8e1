// Bosses, and the enemies whose pose follows the state of their behaviour instead of their motion.
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/frames/Animator.h"

namespace sod::Frames {
namespace {

/// Loops over one of two blocks of `length` frames.
void LoopBlock(Animator sheet, double step, int length, bool second) {
    const int first = second ? length : 0;
    sheet.StepPast(step);
    sheet.Confine(first, first + length - 1);
}

void GiantEye(Animator sheet) {
    const bool hasBurstOpen = GiantEyeView{sheet.npc}.form() > 1;
    sheet.Count();
    if (!sheet.ShowBand(sheet.counter(), {{7, 0}, {14, 1}, {21, 2}})) {
        sheet.Hold(0);
    }
    if (hasBurstOpen) {
        sheet.Skip(3);
    }
}

void KingSlime(Animator sheet) {
    constexpr int kStretching = 4;
    constexpr int kFlying = 5;
    if (sheet.inAir()) {
        if (sheet.frame() < kStretching) {
            sheet.Hold(kStretching);
        }
        if (++sheet.counter() >= 4) {
            sheet.Show(kFlying);
        }
        return;
    }

    if (sheet.frame() >= kFlying) {
        sheet.Hold(kStretching);
    }
    if (sheet.StepAt(8, sheet.HopPace())) {
        sheet.Wrap(kStretching - 1);
    }
}

void WallOfFlesh(Animator sheet) {
    const bool isAttacking = WallMouthView{sheet.npc}.volley() != 0;
    if (isAttacking) {
        sheet.Show(0);
        sheet.counter() = -60;
        return;
    }
    sheet.StepAt(12);
    sheet.Wrap(sheet.lastFrame());
}

void MechanicalSkull(Animator sheet) {
    const int first = NPC::IsMechQueenUp() ? 3 : 0;
    const bool isSpinning = SkullBossView{sheet.npc}.mode() != 0;
    if (isSpinning) {
        sheet.Hold(first + 2);
    } else if (sheet.StepAt(12)) {
        sheet.Wrap(first + 1, first);
    }
}

void MechanicalArm(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.StepAt(sheet.npc.type == NPCID::PrimeSaw ? 2 : 8)) {
        sheet.Wrap(sheet.lastFrame());
    }
}

void DestroyerSegment(Animator sheet) {
    const bool hasLostProbe = DestroyerBodyView{sheet.npc}.hasLostProbe() != 0;
    sheet.Show(hasLostProbe ? 1 : 0);
}

void WanderingEye(Animator sheet) {
    sheet.AimEye();
    sheet.Count();
    if (!sheet.ShowBand(sheet.counter(), {{8, 0}, {16, 1}})) {
        sheet.Hold(0);
    }
    if (sheet.npc.life < 0.5 * sheet.npc.lifeMax) {
        sheet.Skip(2);
    }
}

void QueenBee(Animator sheet) {
    const bool isCharging = QueenBeeView{sheet.npc}.isFast() == 1;
    sheet.StepPast(4);
    sheet.Confine(isCharging ? 0 : 4, isCharging ? 3 : 11);
}

void GolemBody(Animator sheet) {
    const float phase = GolemBodyView{sheet.npc}.isAirborne();
    const float jumpTimer = GolemBodyView{sheet.npc}.hopClock();
    if (phase == 1) {
        sheet.npc.frame.Y = 1;
    } else if (phase == 0 && !sheet.ShowBand(ToDouble(jumpTimer), {{-16, 0}, {-12, 1}, {-8, 2}, {-4, 3}, {0, 4}})) {
        sheet.Show(0);
    }
}

int GolemMouth(const NPC& npc) {
    const bool isOpen = GolemHeadView{npc}.mouthIsOpen() == 1;
    return isOpen ? 1 : 0;
}

void GolemHead(Animator sheet) {
    const float phase = GolemHeadView{sheet.npc}.usesBeams();
    const float lookingSide = GolemHeadView{sheet.npc}.lookingSide();
    if (phase == 0) {
        sheet.Show(GolemMouth(sheet.npc));
    } else if (phase == 1) {
        sheet.Show(GolemMouth(sheet.npc) + (lookingSide == -1 ? 4 : lookingSide == 1 ? 2 : 0));
    }
}

void FreeGolemHead(Animator sheet) {
    sheet.Show(GolemMouth(sheet.npc));
    if (++sheet.counter() >= 16) {
        sheet.counter() = 0;
    }
}

/// Open while it moves, and shut while it holds on.
void PlantHook(Animator sheet) {
    const int wanted = sheet.isMotionless() ? 0 : 1;
    if (sheet.frame() != wanted && ++sheet.counter() > 4) {
        sheet.Hold(wanted);
    }
}

void Brain(Animator sheet) {
    const bool isExposed = BrainBossView{sheet.npc}.phase() < 0;
    LoopBlock(sheet, 6, 4, isExposed);
}

/// Its twelve frames are a ring of three faces, and it turns the shorter way to the one that its attack calls for.
void PumpkinKing(Animator sheet) {
    constexpr int kRing = 12;
    if (const int face = ToInt(PumpkinKingView{sheet.npc}.mode()); face >= 0 && face <= 2) {
        const int ahead = (face * 4 - sheet.frame() + kRing) % kRing;
        const int farthestForward = face == 1 ? 5 : 6;
        sheet.Count(ahead == 0 ? 0 : ahead <= farthestForward ? 1 : -1);
    }

    if (sheet.counter() > 6) {
        sheet.Hold((sheet.frame() + 1) % kRing);
    } else if (sheet.counter() < 0) {
        sheet.counter() = 6;
        sheet.Show((sheet.frame() + kRing - 1) % kRing);
    }
}

void IceQueen(Animator sheet) {
    const float phase = IceQueenView{sheet.npc}.attack();
    const bool isThrowing = IceQueenView{sheet.npc}.shotTicks() < 0;
    if (phase == 0) {
        sheet.Show(!isThrowing ? 0 : sheet.npc.velocity.X < 0 ? 1 : 2);
    } else if (phase == 1) {
        sheet.StepPast(5);
        sheet.Confine(3, 4);
    } else if (phase == 2) {
        sheet.Show(5);
    }
}

void FireImp(Animator sheet) {
    const bool isCasting = CasterView{sheet.npc}.castTicks() > 0;
    sheet.FaceDirectionOnGround();
    if (!isCasting) {
        sheet.Count();
        if (!sheet.ShowBand(sheet.counter(), {{5, 0}, {9, 1}, {13, 2}, {16, 3}})) {
            sheet.Hold(3);
        }
        return;
    }

    // Only from rest does it raise its arms in full.
    if (sheet.frame() == 0) {
        sheet.counter() = 0;
    }
    sheet.Count();
    if (!sheet.ShowBand(sheet.counter(), {{5, 4}, {9, 5}, {13, 6}, {17, 7}, {21, 8}})) {
        sheet.Show(9);
        sheet.counter() = 100;
    }
}

void Antlion(Animator sheet) {
    const bool hasJustSpat = AntlionView{sheet.npc}.cooldown() >= 190;
    if (hasJustSpat) {
        sheet.Hold(sheet.lastFrame());
    } else if (sheet.StepAt(6)) {
        sheet.Wrap(sheet.lastFrame() - 1);
    }
}

/// The lid opens in the air and shuts on the ground. The sheet holds three kinds of chest.
void Mimic(Animator sheet) {
    const NPC& npc = sheet.npc;
    const bool isAwake = MimicView{npc}.isAwake() != 0;
    const float chestKind = MimicView{npc}.look();
    if (isAwake) {
        sheet.counter() = Clamp(sheet.counter() + (sheet.inAir() ? 1 : -1), 0, 12);
        sheet.Show(1 + ToInt(sheet.counter()) / 3);
    } else {
        sheet.Hold(0);
    }

    if (chestKind == 2 || (npc.type == NPCID::Mimic && npc.IsABestiaryIconDummy)) {
        sheet.Skip(6);
    } else if (chestKind == 3) {
        sheet.Skip(12);
    }
}

void Gastropod(Animator sheet) {
    const float attackTicks = HovererView{sheet.npc}.shotCycle();
    sheet.FaceDirection();
    sheet.Tilt(0.05f);
    if (attackTicks > 0) {
        sheet.Hold(3 + ToInt(attackTicks / 8));
        return;
    }
    sheet.StepAt(8);
    sheet.Wrap(2);
}

void LostGirl(Animator sheet) {
    const float revealTicks = LostGirlView{sheet.npc}.revealTicks();
    sheet.Show(Clamp(ToInt(revealTicks / 3), 0, 5));
}

constexpr RuleTable kRules = MakeRules({
    {GiantEye, {NPCID::VazarUdivora, NPCID::Zazirurad, NPCID::Doderevudi}},
    {KingSlime, {NPCID::KingSlime}},
    {WallOfFlesh, {NPCID::WallofFlesh, NPCID::WallofFleshEye}},
    {MechanicalSkull, {NPCID::ZirarozodUdore}},
    {MechanicalArm, {NPCID::PrimeSaw, NPCID::PrimeVice}},
    {DestroyerSegment, {NPCID::TheDestroyerBody}},
    {WanderingEye, {NPCID::WanderingEye}},
    {QueenBee, {NPCID::QueenBee}},
    {GolemBody, {NPCID::Golem}},
    {GolemHead, {NPCID::GolemHead}},
    {FreeGolemHead, {NPCID::GolemHeadFree}},
    {[](Animator sheet) { LoopBlock(sheet, 6, 4, sheet.npc.life <= sheet.npc.lifeMax / 2); }, {NPCID::Dezazudi}},
    {PlantHook, {NPCID::DezazudisHook}},
    {Brain, {NPCID::ZezavorEzavovi}},
    {[](Animator sheet) { LoopBlock(sheet, 4, 5, !sheet.isStanding()); }, {NPCID::MourningWood}},
    {PumpkinKing, {NPCID::Durezozu}},
    {IceQueen, {NPCID::IceQueen}},
    {FireImp, {NPCID::FireImp}},
    {Antlion, {NPCID::Antlion}},
    {Mimic, {NPCID::Mimic, NPCID::PresentMimic, NPCID::IceMimic}},
    {Gastropod, {NPCID::Gastropod}},
    {LostGirl, {NPCID::LostGirl}},
});

} // namespace

const RuleTable& BossRules() {
    return kRules;
}

} // namespace sod::Frames
