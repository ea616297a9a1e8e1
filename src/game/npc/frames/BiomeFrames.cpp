// Enemies that belong to one place: the caverns, the desert, the ocean, the bloody night.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/frames/Animator.h"
#include "game/npc/frames/Walks.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/tiles/Tile.h"

namespace sod::Frames {
namespace {

/// It peers out of its chest: frames 10 to 12 are the open lid, 7 to 9 the way there.
void BigMimicOnFoot(Animator sheet) {
    constexpr int kFirstOpen = 10;
    if (sheet.inAir()) {
        sheet.Hold(13);
        return;
    }
    if (sheet.frame() < 7) {
        sheet.Show(12);
    }
    if (sheet.frame() >= kFirstOpen) {
        sheet.Cycle({{6, 12}, {12, 11}, {18, 10}, {23, 11}});
    } else if (sheet.StepPast(8) && sheet.frame() == kFirstOpen) {
        sheet.counter() = 12;
    }
}

void BigMimicInDive(Animator sheet) {
    if (sheet.frame() > 6) {
        sheet.counter() = 0;
    }
    sheet.Cycle({{4, 6}, {8, 5}, {12, 4}, {16, 3}, {20, 4}, {23, 5}});
}

void BigMimic(Animator sheet) {
    constexpr float kDiving = 4.1f;
    NPC& npc = sheet.npc;
    const float state = BigMimicView{npc}.state();
    if (!sheet.inAir()) {
        npc.spriteDirection = npc.direction;
    }
    if (state != 5 && (state != 4 || BigMimicView{npc}.isAbove() == 1)) {
        npc.rotation = 0;
    }
    if (state == 0 || state == 7) {
        sheet.Hold(0);
    } else if (state == 1) {
        sheet.Hold(Min(ToInt(BigMimicView{npc}.ticks()) / 6 + 1, 6));
    } else if (state == 8) {
        sheet.Count();
        if (sheet.counter() >= 24) {
            sheet.counter() = 0;
        }
        sheet.Show(Clamp(ToInt(sheet.counter()) / 6 + 3, 3, 6));
    } else if (state == 2 || state == 6) {
        BigMimicOnFoot(sheet);
    } else if (state == 3) {
        sheet.Count();
        if (sheet.counter() > 6) {
            sheet.counter() = 0;
            sheet.Skip(sheet.frame() > 7 ? -1 : 0);
        }
    } else if (state == 4 || state == 5) {
        sheet.Hold(13);
    } else if (state == kDiving) {
        BigMimicInDive(sheet);
    }
}

/// It wobbles after a blow, one way or the other.
void TargetDummy(Animator sheet) {
    constexpr int kMirroredFrame = 36;
    NPC& npc = sheet.npc;
    float& wobble = TargetDummyView{npc}.wobble();
    const bool isMirrored =
        Main::tile(ToInt(TargetDummyView{npc}.tileX()), ToInt(TargetDummyView{npc}.tileY())).frameX() >= kMirroredFrame;
    const int side = ToInt(TargetDummyView{npc}.side()) * (isMirrored ? -1 : 1);
    wobble = Min(wobble, 24);
    wobble = Max(wobble - (wobble > 0 ? 1 : 0), 0);
    const int stage = ToInt(std::ceil(ToInt(wobble) / (side == -1 ? 4.0f : 6.0f)));
    sheet.Show(stage != 0 && side == 1 ? stage + 5 : stage);
}

void Drippler(Animator sheet) {
    sheet.Tilt(0.15f);
    sheet.StepPast(6);
    sheet.Wrap(sheet.lastFrame());
}

void ShipCannon(Animator sheet) {
    sheet.Show(ToInt(ShipCannonView{sheet.npc}.aim()));
}

void Crawdad(Animator sheet) {
    const float snapTicks = FighterView{sheet.npc}.strikeTicks();
    if (snapTicks > 0) {
        sheet.ShowBand(ToDouble(snapTicks), {{7, 5}, {14, 6}, {20, 7}});
        return;
    }
    const bool isTurning = sheet.isTurning();
    sheet.FaceDirectionOnGround();
    if (sheet.inAir() || isTurning) {
        sheet.Hold(sheet.isRising() ? 2 : 3);
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        sheet.Cycle({{8, 0}, {16, 1}, {24, 2}, {32, 3}, {39, 4}}, sheet.speed());
    }
}

/// The rule of everything with a shell picks the frame after this one, which only quickens its walk.
void Shelly(Animator sheet) {
    const bool isWalking = ShellRollerView{sheet.npc}.phase() == 0;
    if (!isWalking) {
        sheet.counter() = 0;
        return;
    }
    if (sheet.isRising()) {
        sheet.counter() = 0;
    }
    sheet.Count(sheet.speed() * 1.1f);
    if (sheet.counter() >= 24) {
        sheet.counter() = 0;
    }
}

void Salamander(Animator sheet) {
    const float ticksLeft = ShooterView{sheet.npc}.timer();
    const bool isSpitting = ShooterView{sheet.npc}.aim() > 0;
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(10);
    } else if (isSpitting) {
        sheet.Hold(ticksLeft < 12 || ticksLeft >= 34 ? 8 : 9);
    } else if (sheet.isStanding()) {
        sheet.Show(0);
    } else {
        sheet.StepPast(4, sheet.speed());
        sheet.Wrap(7);
    }
}

void WalkingAntlion(Animator sheet) {
    NPC& npc = sheet.npc;
    if (sheet.inAir() || sheet.isStanding()) {
        sheet.Show(sheet.inAir() ? 1 : 0);
        return;
    }
    if (npc.velocity.X * npc.direction > 0) {
        npc.spriteDirection = npc.direction;
    }
    sheet.Stride(2, sheet.lastFrame(), 6, sheet.speed() * 0.5f + 1);
}

void FlyingAntlion(Animator sheet) {
    NPC& npc = sheet.npc;
    if (npc.velocity.X * npc.direction > 0) {
        npc.spriteDirection = npc.direction;
    }
    sheet.StepAt(3);
    sheet.Wrap(sheet.lastFrame());
}

void Ghoul(Animator sheet) {
    Stride(sheet, {.rising = 1, .falling = 1, .first = 2, .step = 9});
}

void Lamia(Animator sheet) {
    const int coiled = sheet.lastFrame();
    sheet.FaceDirectionOnGround();
    if (sheet.inAir() || sheet.isStanding()) {
        sheet.Hold(sheet.inAir() ? coiled : 0);
        return;
    }
    sheet.StepPast(9, sheet.speed() + 1);
    sheet.Wrap(coiled - 1, 1);
}

void Djinn(Animator sheet) {
    const bool isCasting = CasterView{sheet.npc}.castTicks() > 0;
    sheet.FaceDirectionOnGround();
    sheet.Count();
    if (sheet.counter() >= 48) {
        sheet.counter() = 0;
    }
    sheet.Show(ToInt(sheet.counter() / 6) + (isCasting ? 8 : 0));
}

void SandElemental(Animator sheet) {
    const float ticks = SandElementalView{sheet.npc}.castTicks();
    if (ticks <= 0) {
        sheet.StepAt(8, sheet.npc.velocity.Length() * 0.1f + 1);
        sheet.Wrap(3);
    } else if (ticks < 6) {
        sheet.Show(4);
    } else if (ticks < 105) {
        sheet.Show(5 + ToInt(Mod(ticks * 0.125f, 4)));
    } else if (ticks < 114) {
        sheet.Show(9);
    } else {
        sheet.Show(ticks < 135 ? 10 + ToInt((ticks - 114) / 7) : 1);
    }
}

void SandShark(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    sheet.Count();
    if (sheet.counter() >= 16) {
        sheet.counter() = 0;
    }
    sheet.Show(ToInt(sheet.counter() / 4));
}

void Merman(Animator sheet) {
    NPC& npc = sheet.npc;
    if (npc.wet) {
        npc.direction = npc.velocity.X != 0 ? SignOf(npc.velocity.X) : npc.direction;
        npc.spriteDirection = npc.direction;
        sheet.StepPast(60, npc.velocity.Length() + 1);
        sheet.Wrap(1);
        return;
    }
    if (!sheet.inAir()) {
        npc.spriteDirection = npc.direction;
        if (sheet.isStanding()) {
            sheet.Hold(1);
            return;
        }
    }
    sheet.StepPast(8, sheet.speed() + 0.5f);
    sheet.Wrap(sheet.lastFrame());
}

/// Waits on a frame for a while that is drawn anew each tick.
void WaitOn(Animator sheet, int least, int most) {
    if (sheet.counter() > ToDouble(Main::rand().Next(least, most))) {
        sheet.Skip(1);
        sheet.counter() = 0;
    }
}

void ThrowSand(const NPC& npc) {
    const Vector2 head{npc.position.X + (npc.direction == 1 ? 30 : -22), npc.position.Y + npc.height - 6};
    for (int i = 0; i < 4; ++i) {
        Dust::NewDust(head, 1, 1, DustID::Sand);
    }
}

/// A golfer in a bunker: he looks around, swings and waits.
void StrandedGolfer(Animator sheet) {
    if (sheet.inAir()) {
        sheet.Hold(0);
        return;
    }
    const int shown = sheet.frame();
    sheet.Count();
    const auto stepPast = [&](int ticks) { return sheet.StepPast(ticks, 0); };
    if (shown >= 12) {
        stepPast(6);
        sheet.Wrap(sheet.lastFrame());
    } else if (shown == 11) {
        WaitOn(sheet, 40, 140);
    } else if (shown >= 8) {
        if (stepPast(3) && shown == 8) {
            ThrowSand(sheet.npc);
        }
    } else if (shown == 7) {
        WaitOn(sheet, 30, 90);
    } else if (shown >= 4) {
        stepPast(4);
    } else if (shown >= 1) {
        if (stepPast(4) && sheet.frame() >= 4 && !OneIn(3)) {
            sheet.Show(0);
        }
    } else {
        WaitOn(sheet, 90, 450);
    }
}

template <int Ticks>
void Float(Animator sheet) {
    sheet.StepAt(Ticks);
    sheet.Wrap(sheet.lastFrame());
}

void GoblinSharkInAttack(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.spriteDirection = npc.direction;
    if (sheet.frame() < 14 || sheet.frame() > 20 || BesiegerView{npc}.throwing() == 59) {
        sheet.Hold(14);
    }
    const int shown = sheet.frame();
    sheet.Count();
    if (shown < 20 && sheet.counter() >= (shown == 16 || shown == 17 ? 3 : 5)) {
        sheet.Hold(shown == 17 ? 16 : shown + 1);
    }
}

void GoblinShark(Animator sheet) {
    NPC& npc = sheet.npc;
    if (BesiegerView{npc}.strike() > 0 && BesiegerView{npc}.throwing() > 0) {
        GoblinSharkInAttack(sheet);
        return;
    }
    if (npc.wet) {
        LeanIntoSwim(npc);
        sheet.StepPast(8, npc.velocity.Length() + 1);
        sheet.Wrap(13, 8);
        if (sheet.frame() <= 7) {
            sheet.Show(13);
        }
        return;
    }
    StandUp(npc);
    Stride(sheet, {.rising = 1, .falling = 1, .first = 2, .last = 7, .step = 9});
}

void Gnome(Animator sheet) {
    if (sheet.inAir()) {
        sheet.Hold(sheet.isRising() ? 9 : 10);
        return;
    }
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (sheet.isStanding()) {
        sheet.Hold(0);
        return;
    }
    sheet.Count(sheet.speed());
    if (sheet.counter() > 8) {
        sheet.counter() -= 8;
        sheet.Skip(1);
        sheet.Wrap(8, 1);
    }
}

/// It lifts a rock for a target far away, and its fists for one at hand.
int RockGolemAttackFrame(Animator sheet) {
    const NPC& npc = sheet.npc;
    const Player& target = npc.TargetPlayer();
    const int side = target.Center().X < npc.Center().X ? -1 : 1;
    const float progress = (RockGolemView{npc}.state() - 68) / 32;
    if (npc.direction != side) {
        return 0;
    }
    if (target.Hitbox().Intersects(npc.Hitbox())) {
        return ToInt(MathHelper::Lerp(10, 15, progress));
    }
    return Collision::CanHit(target, npc) ? ToInt(MathHelper::Lerp(15, ToFloat(sheet.lastFrame() + 1), progress)) : 0;
}

void RockGolem(Animator sheet) {
    const float attack = RockGolemView{sheet.npc}.state();
    if (sheet.inAir()) {
        sheet.Hold(0);
        return;
    }
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (attack != 0 && attack < 100) {
        sheet.Show(RockGolemAttackFrame(sheet));
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        sheet.StepPast(8, sheet.speed() + 0.2f);
        sheet.Confine(1, 7);
    }
}

constexpr RuleTable kRules = MakeRules({
    {BigMimic, {NPCID::BigMimicCorruption, NPCID::BigMimicCrimson, NPCID::BigMimicHallow, NPCID::BigMimicJungle}},
    {TargetDummy, {NPCID::TargetDummy}},
    {Drippler, {NPCID::Drippler}},
    {ShipCannon, {NPCID::PirateShipCannon}},
    {Crawdad, {NPCID::Crawdad, NPCID::Crawdad2}},
    {Shelly, {NPCID::GiantShelly, NPCID::GiantShelly2}},
    {Salamander,
     {NPCID::Salamander, NPCID::Salamander2, NPCID::Salamander3, NPCID::Salamander4, NPCID::Salamander5,
      NPCID::Salamander6, NPCID::Salamander7, NPCID::Salamander8, NPCID::Salamander9}},
    {WalkingAntlion, {NPCID::GiantWalkingAntlion, NPCID::DesertBeast, NPCID::WalkingAntlion, NPCID::LarvaeAntlion}},
    {FlyingAntlion, {NPCID::GiantFlyingAntlion, NPCID::FlyingAntlion}},
    {Ghoul, {NPCID::DesertGhoul, NPCID::DesertGhoulCorruption, NPCID::DesertGhoulCrimson, NPCID::DesertGhoulHallow}},
    {Lamia, {NPCID::DesertLamiaLight, NPCID::DesertLamiaDark}},
    {Djinn, {NPCID::DesertDjinn}},
    {SandElemental, {NPCID::SandElemental}},
    {SandShark, {NPCID::SandShark, NPCID::SandsharkCorrupt, NPCID::SandsharkCrimson, NPCID::SandsharkHallow}},
    {Merman, {NPCID::ZombieMerman}},
    {StrandedGolfer, {NPCID::GolferRescue}},
    {Float<5>, {NPCID::BloodNautilus}},
    {Float<6>, {NPCID::BloodSquid}},
    {GoblinShark, {NPCID::GoblinShark}},
    {Gnome, {NPCID::Gnome}},
    {RockGolem, {NPCID::RockGolem}},
});

} // namespace

const RuleTable& BiomeRules() {
    return kRules;
}

} // namespace sod::Frames
