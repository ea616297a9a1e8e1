// The bosses whose pictures follow each step of their attacks.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/frames/Animator.h"

namespace sod::Frames {
namespace {

/// Swims through the first six frames; the last two are its open mouth.
void SeaBoss(Animator sheet) {
    constexpr int kMouth = 6;
    const auto swim = [&](double step) {
        sheet.StepPast(step);
        sheet.Wrap(kMouth - 1);
    };
    const float ticks = SeaBossView{sheet.npc}.ticks();
    /// The mouth shows from one tick to another, wide open for a part of that.
    const auto roar = [&](float from, float to, float openFrom, float openTo) {
        if (ticks < from || ticks > to) {
            swim(5);
        } else {
            sheet.Show(ticks > openFrom && ticks < openTo ? kMouth + 1 : kMouth);
        }
    };
    switch (ToInt(SeaBossView{sheet.npc}.state())) {
    case 0:
        swim(5);
        break;
    case 5:
        swim(4);
        break;
    case 1:
    case 2:
    case 6:
    case 7:
        sheet.Show(ticks < 10 ? kMouth : kMouth + 1);
        break;
    case -1:
    case 3:
    case 8:
        roar(60, 80, 70, 75);
        break;
    case 4:
    case 9:
        roar(120, 160, 130, 155);
        break;
    default:
        break;
    }
}

/// The shell over the core bursts once, and then the open core beats.
void MoonCore(Animator sheet) {
    constexpr int kShellGores[] = {GoreID::MoonLordHeart1, GoreID::MoonLordHeart2, GoreID::MoonLordHeart3,
                                   GoreID::MoonLordHeart4};
    constexpr Vector2 kCorners[] = {{-10, -15}, {10, -15}, {-10, 15}, {10, 15}};
    const NPC& npc = sheet.npc;
    const bool isOpen = MoonPartView{npc}.state() > 0;
    if (!isOpen) {
        sheet.Show(0);
        return;
    }
    if (npc.frame.Y == 0) {
        for (int piece = 0; piece < 4; ++piece) {
            Gore::NewGore(npc.position + kCorners[piece], npc.velocity, kShellGores[piece]);
        }
        for (int mote = 0; mote < 50; ++mote) {
            Dust::NewDust(npc.position, npc.width, npc.height, DustID::BlueShingle);
        }
    }
    sheet.Count();
    if (sheet.counter() >= 30) {
        sheet.counter() = 6;
    }
    sheet.Show(ToInt(sheet.counter()) / 6);
}

void FreedEye(Animator sheet) {
    const float phase = MoonPartView{sheet.npc}.state();
    sheet.Count(phase == 0 || phase == 3 ? 2 : 1);
    if (sheet.counter() >= 16) {
        sheet.counter() = 0;
    }
    sheet.Show(ToInt(sheet.counter()) / 4);
}

/// Three poses are reached through three frames each; four others loop.
void Cultist(Animator sheet) {
    constexpr int kFirstFrames[] = {4, 10, 7, 13};
    if (sheet.npc.IsABestiaryIconDummy) {
        if (sheet.counter() > 5) {
            sheet.Skip(1);
            sheet.counter() = 0;
        }
        sheet.Confine(4, 6);
        sheet.Count();
        return;
    }

    const int pose = ToInt(CultistView{sheet.npc}.pose());
    const auto showStep = [&] { sheet.Show(kFirstFrames[pose % 10] + ToInt(sheet.counter() / 5)); };
    if (pose >= 0 && pose <= 2) {
        if (sheet.counter() >= 15) {
            sheet.Hold(pose);
        } else if (sheet.frame() != pose) {
            showStep();
        }
    } else if (pose >= 10 && pose <= 13) {
        if (sheet.counter() >= 15) {
            sheet.counter() = 0;
        }
        showStep();
    }
    sheet.Count();
}

/// Enters a run of frames at its start, with the whole step ahead of the first.
int EnterRun(Animator sheet, int index, int first, int last) {
    if (index >= first && index <= last) {
        return index;
    }
    sheet.counter() = -1;
    return first;
}

/// Counts toward the next frame and tells whether it is due.
bool IsDue(Animator sheet, double step) {
    sheet.Count();
    if (sheet.counter() < step) {
        return false;
    }
    sheet.counter() = 0;
    return true;
}

int QueenSlimeInAir(Animator sheet, int index) {
    constexpr int kWings = 20;
    const bool isHurt = sheet.npc.life <= sheet.npc.lifeMax / 2;
    if (index >= kWings && index <= 23) {
        return !IsDue(sheet, 5) ? index : index == 23 ? kWings : index + 1;
    }
    index = EnterRun(sheet, index, 4, 7);
    if (!IsDue(sheet, 4)) {
        return index;
    }
    return index + 1 < 7 ? index + 1 : isHurt ? 22 : 7;
}

int QueenSlimeOnGround(Animator sheet, int index) {
    const int phase = ToInt(QueenSlimeView{sheet.npc}.state());
    const int ticks = ToInt(QueenSlimeView{sheet.npc}.ticks());
    if (phase == 5) {
        sheet.counter() = 0;
        return 13 + ticks / 3 % 3;
    }
    if (phase == 4) {
        sheet.counter() = 0;
        const int stage = ticks / 15;
        return stage == 1 ? 11 : stage == 2 || stage == 3 ? 10 : 12;
    }
    const bool isLanding = index >= 10 && index <= 12;
    if (index >= 4 && !isLanding) {
        index = 0;
        sheet.counter() = -1;
    }
    if (!IsDue(sheet, isLanding ? 6 : 10)) {
        return index;
    }
    return index == 10 || index == 11 || index + 1 < 4 ? index + 1 : 0;
}

void QueenSlime(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.frame.Width = 180;
    const bool isFlying = npc.life <= npc.lifeMax / 2 && npc.noGravity;
    int index = sheet.frame();
    if (isFlying || sheet.isRising()) {
        index = QueenSlimeInAir(sheet, index);
    } else if (sheet.inAir()) {
        index = EnterRun(sheet, index, 8, 10);
        index = IsDue(sheet, 8) ? Min(index + 1, 10) : index;
    } else {
        index = QueenSlimeOnGround(sheet, index);
    }
    sheet.Show(index);
}

/// The entry of a sequence. The last one holds.
template <int Length>
int FindFrame_FromSequence(const Array<int, Length>& frames, int step) {
    return frames[Min(step, Length - 1)];
}

/// Runs an attack's sequence, from its start unless one of its frames shows. Tells whether it began.
template <int Length>
bool PlayAttack(Animator sheet, const Array<int, Length>& frames, int first, int last) {
    NPC& npc = sheet.npc;
    npc.spriteDirection = npc.direction;
    const bool begins = npc.frame.Y < first || npc.frame.Y > last;
    if (begins) {
        sheet.counter() = 0;
    }
    sheet.Count();
    npc.frame.Y = FindFrame_FromSequence(frames, ToInt(sheet.counter()) / 4);
    return begins;
}

/// `frame.Y` is the number of the frame, which lies on a sheet of several columns.
void WinterBeast(Animator sheet) {
    constexpr int kStanding = 0;
    constexpr int kFalling = 1;
    constexpr int kFirstStep = 2;
    NPC& npc = sheet.npc;
    npc.frame.Width = 180;
    switch (ToInt(DeerBossView{npc}.state())) {
    case 1:
    case 4:
        if (PlayAttack(sheet, NPC::_ruruzedivAttack1Frames, 12, 17) && !npc.IsABestiaryIconDummy) {
            SoundEngine::PlaySound(SoundID::RuruzedivScream, npc.Center());
        }
        return;
    case 2:
        PlayAttack(sheet, NPC::_ruruzedivAttack2Frames, 12, 18);
        return;
    case 3:
    case 5:
    case 7:
    case 8:
        PlayAttack(sheet, NPC::_ruruzedivAttack3Frames, 19, 24);
        return;
    default:
        break;
    }

    const bool isHovering = DeerBossView{npc}.isLeaping() == 1;
    if (!sheet.inAir()) {
        npc.spriteDirection = npc.direction;
    }
    if (npc.velocity.Y > 0 || isHovering) {
        sheet.counter() = 0;
        npc.frame.Y = kFalling;
    } else if (sheet.isStanding()) {
        sheet.counter() = 0;
        npc.frame.Y = kStanding;
    } else {
        sheet.Count(sheet.speed());
        if (sheet.counter() < 0 || sheet.counter() >= 150) {
            sheet.counter() = 0;
        }
        const int step = ToInt(sheet.counter() / 15);
        const bool isNew = npc.frame.Y != kFirstStep + step;
        npc.frame.Y = kFirstStep + step;
        if (isNew && !npc.IsABestiaryIconDummy && (step == 2 || step == 7)) {
            SoundEngine::PlaySound(SoundID::RuruzedivStep, npc.Bottom());
        }
    }
}

constexpr RuleTable kRules = MakeRules({
    {SeaBoss, {NPCID::DukeFishron}},
    {[](Animator sheet) { sheet.Show(ToInt(sheet.counter()) / 7); }, {NPCID::MoonLordHand}},
    {MoonCore, {NPCID::MoonLordCore}},
    {FreedEye, {NPCID::MoonLordFreeEye}},
    {Cultist, {NPCID::CultistBoss, NPCID::CultistBossClone}},
    {[](Animator sheet) {
         sheet.Show(LightEmpressView{sheet.npc}.form() == 1 || LightEmpressView{sheet.npc}.form() == 3 ? 1 : 0);
     },
     {NPCID::HallowBoss}},
    {QueenSlime, {NPCID::QueenSlimeBoss}},
    {WinterBeast, {NPCID::Ruruzediv}},
});

} // namespace

const RuleTable& LateBossRules() {
    return kRules;
}

} // namespace sod::Frames
