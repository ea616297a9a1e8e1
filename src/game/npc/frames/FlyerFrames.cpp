// Slimes, flyers and swimmers, whose animation is mostly a loop in time.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/frames/Animator.h"

namespace sod::Frames {
namespace {

/// Plays the frames up to `Last`, or the whole sheet, showing each for `Ticks`.
template <int Ticks, int Last = -1>
void Loop(Animator sheet) {
    sheet.StepAt(Ticks);
    sheet.Wrap(Last < 0 ? sheet.lastFrame() : Last);
}

/// Faces and leans into its flight while it loops.
template <int Ticks, int Last = -1>
void Flap(Animator sheet) {
    sheet.FaceVelocity();
    sheet.Tilt();
    Loop<Ticks, Last>(sheet);
}

template <int Ticks>
void Eye(Animator sheet) {
    sheet.AimEye();
    Loop<Ticks>(sheet);
}

void Slime(Animator sheet) {
    if (IsAnyOf(sheet.npc.type, {NPCID::SlimeMasked, NPCID::HoppinJack})) {
        sheet.FaceDirection();
    }
    sheet.StepAt(8, sheet.HopPace());
    sheet.Wrap(sheet.lastFrame());
}

Dust& Trail(const NPC& npc, Vector2 corner, int type, float carry, int alpha, float scale) {
    Dust& dust = Dust::NewDustDirect(corner, npc.width, npc.height, type, npc.velocity.X * carry,
                                     npc.velocity.Y * carry, alpha, {}, scale);
    dust.noGravity = true;
    return dust;
}

void MeteorHead(Animator sheet) {
    const NPC& npc = sheet.npc;
    Loop<8>(sheet);
    Trail(npc, npc.position - npc.velocity, DustID::Torch, 0.2f, 100, 2).velocity *= 0.3f;
}

void ShedBatDust(const NPC& npc) {
    if (IsAnyOf(npc.type, {NPCID::Hellbat, NPCID::Lavabat})) {
        Trail(npc, npc.position, DustID::Torch, 0.2f, 100, 2);
    } else if (npc.type == NPCID::SporeBat && OneIn(10)) {
        Trail(npc, npc.position, DustID::GlowingSpore, 1, 50, 1).velocity *= 0.1f;
    } else if (npc.type == NPCID::IceBat && OneIn(10)) {
        Dust& frost = Trail(npc, npc.position, DustID::MagicIce, 0.5f, 90, 1.5f);
        frost.velocity *= 0.2f;
        frost.noLight = true;
    }
}

/// The last frame of these sheets is no part of the flight.
void CaveBat(Animator sheet) {
    Flap<6>(sheet);
    sheet.Wrap(sheet.lastFrame() - 1);
    ShedBatDust(sheet.npc);
}

void FourFrameBat(Animator sheet) {
    Flap<6, 3>(sheet);
    ShedBatDust(sheet.npc);
}

template <int Ticks>
void WingedSlime(Animator sheet) {
    if (float& hasStarted = WingedSlimeView{sheet.npc}.hasStarted(); hasStarted == 0) {
        hasStarted = 1;
        sheet.Show(2);
    }
    Flap<Ticks>(sheet);
}

void Bee(Animator sheet) {
    sheet.Count();
    Flap<6>(sheet);
    sheet.Tilt(0.2f);
}

void FlyingFish(Animator sheet) {
    sheet.FaceVelocity();
    if (!sheet.isStanding()) {
        sheet.npc.rotation = sheet.npc.velocity.Y * 0.2f * sheet.npc.spriteDirection;
    }
    Loop<6, 3>(sheet);
}

void Pixie(Animator sheet) {
    sheet.npc.spriteDirection = -1;
    Flap<4>(sheet);
}

void Poltergeist(Animator sheet) {
    Flap<8>(sheet);
    sheet.Tilt(0.15f);
}

void HauntedWeapon(Animator sheet) {
    const bool isSpinning = FlyingWeaponView{sheet.npc}.phase() == 2;
    if (isSpinning) {
        sheet.Hold(0);
    } else {
        Loop<4>(sheet);
    }
}

void SeaSnail(Animator sheet) {
    sheet.FaceDirectionOnGround();
    Loop<10>(sheet);
}

void Pigron(Animator sheet) {
    sheet.FaceDirection();
    Loop<4, 13>(sheet);
}

void Clinger(Animator sheet) {
    if (sheet.StepPast(6)) {
        sheet.Skip(1);
    }
    sheet.Wrap(2);
}

void Buzz(Animator sheet) {
    sheet.Cycle({{2, 0}, {4, 1}, {6, 2}, {8, 1}}, sheet.npc.type == NPCID::Moth ? 0.5f : 1);
}

void Chomp(Animator sheet) {
    sheet.Cycle({{6, 0}, {12, 1}, {18, 2}, {23, 1}});
}

void Hungry(Animator sheet) {
    sheet.Cycle({{3, 0}, {6, 1}, {12, 2}, {15, 1}});
}

void Arapaima(Animator sheet) {
    sheet.FaceDirection();
    sheet.Cycle({{5, 0}, {10, 1}, {15, 2}, {20, 1}, {25, 3}, {30, 4}, {35, 5}, {40, 4}}, sheet.npc.wet ? 1 : 2);
}

void Pulse(Animator sheet) {
    sheet.Cycle({{6, 0}, {12, 1}, {18, 2}, {23, 3}});
}

void Jellyfish(Animator sheet) {
    const bool isElectrified = JellyfishView{sheet.npc}.isShocking() == 1;
    if (isElectrified) {
        sheet.StepPast(4);
        sheet.Confine(4, 6);
    } else {
        Pulse(sheet);
    }
}

void GiantSkull(Animator sheet) {
    const bool isSpitting = CursedSkullView{sheet.npc}.isSpitting() == 1;
    sheet.Count();
    if (!sheet.ShowBand(sheet.counter(), {{4, 0}, {8, 1}})) {
        sheet.Hold(2);
    }
    if (isSpitting) {
        sheet.Skip(3);
    }
}

/// Five frames of wingbeat, from `First` on.
template <int Ticks, int First = 0>
void Soar(Animator sheet) {
    sheet.FaceDirection();
    sheet.Tilt();
    if (++sheet.counter() >= 5 * Ticks) {
        sheet.counter() = 0;
    }
    sheet.Show(First + ToInt(sheet.counter()) / Ticks);
}

void Vulture(Animator sheet) {
    Soar<5, 1>(sheet);
    if (sheet.isMotionless()) {
        sheet.Hold(0);
    }
}

void Fish(Animator sheet) {
    sheet.FaceDirection();
    if (sheet.npc.wet) {
        sheet.Cycle({{6, 0}, {12, 1}, {18, 2}, {24, 3}});
    } else if (sheet.npc.type == NPCID::Shark) {
        sheet.Count();
    } else {
        sheet.Cycle({{6, 4}, {12, 5}});
    }
}

void Squid(Animator sheet) {
    const bool isJetting = JellyfishView{sheet.npc}.hasPrey() == 1;
    if (!isJetting) {
        Loop<13>(sheet);
        return;
    }

    if (float& jetBegins = JellyfishView{sheet.npc}.hasJetted(); jetBegins == 1) {
        jetBegins = 0;
        sheet.Show(0);
    }
    sheet.StepAt(8);
    sheet.Wrap(sheet.lastFrame(), sheet.lastFrame());
}

constexpr RuleTable kRules = MakeRules({
    {Slime,
     {NPCID::BlueSlime,
      NPCID::MotherSlime,
      NPCID::LavaSlime,
      NPCID::DungeonSlime,
      NPCID::CorruptSlime,
      NPCID::IlluminantSlime,
      NPCID::IceSlime,
      NPCID::Crimslime,
      NPCID::SpikedIceSlime,
      NPCID::SpikedJungleSlime,
      NPCID::UmbrellaSlime,
      NPCID::RainbowSlime,
      NPCID::SlimeMasked,
      NPCID::HoppinJack,
      NPCID::SlimeRibbonWhite,
      NPCID::SlimeRibbonYellow,
      NPCID::SlimeRibbonGreen,
      NPCID::SlimeRibbonRed,
      NPCID::SlimeSpiked,
      NPCID::SandSlime,
      NPCID::QueenSlimeMinionBlue,
      NPCID::QueenSlimeMinionPink,
      NPCID::GoldenSlime,
      NPCID::ShimmerSlime}},
    {Eye<8>,
     {NPCID::DemonEye, NPCID::CataractEye, NPCID::SleepyEye, NPCID::DialatedEye, NPCID::GreenEye, NPCID::PurpleEye,
      NPCID::DemonEyeOwl, NPCID::DemonEyeSpaceship}},
    {Eye<5>, {NPCID::TheHungryII}},
    {Loop<8>, {NPCID::ServantofVivivur, NPCID::EaterofSouls, NPCID::IceElemental, NPCID::Crimera}},
    {Loop<6>, {NPCID::AngryNimbus, NPCID::DezazudisTentacle, NPCID::IchorSticker, NPCID::DungeonSpirit}},
    {Loop<4>, {NPCID::CursedSkull}},
    {Loop<3>, {NPCID::BlazingWheel}},
    {Loop<5, 1>, {NPCID::MossHornet}},
    {Loop<2, 3>, {NPCID::ElfCopter}},
    {Loop<4, 7>, {NPCID::NutcrackerSpinning}},
    {Loop<4, 5>, {NPCID::Flocko}},
    {Flap<5>, {NPCID::Harpy}},
    {Flap<6>,
     {NPCID::Wraith, NPCID::GiantBat, NPCID::IlluminantBat, NPCID::FloatyGross, NPCID::Reaper, NPCID::Ghost,
      NPCID::PirateGhost, NPCID::TorchGod}},
    {CaveBat, {NPCID::CaveBat, NPCID::JungleBat, NPCID::Hellbat, NPCID::SporeBat}},
    {FourFrameBat, {NPCID::IceBat, NPCID::Lavabat, NPCID::GiantFlyingFox, NPCID::VampireBat, NPCID::FlyingSnake}},
    {MeteorHead, {NPCID::MeteorHead}},
    {WingedSlime<8>, {NPCID::Slimer}},
    {WingedSlime<6>, {NPCID::QueenSlimeMinionPurple}},
    {Bee, {NPCID::Bee, NPCID::BeeSmall}},
    {FlyingFish, {NPCID::FlyingFish, NPCID::EyeballFlyingFish}},
    {Pixie, {NPCID::Pixie}},
    {Poltergeist, {NPCID::Poltergeist}},
    {HauntedWeapon, {NPCID::CursedHammer, NPCID::EnchantedSword, NPCID::CrimsonAxe}},
    {SeaSnail, {NPCID::SeaSnail}},
    {Pigron, {NPCID::PigronCorruption, NPCID::PigronHallow, NPCID::PigronCrimson}},
    {Clinger, {NPCID::Clinger}},
    {Buzz,
     {NPCID::Hornet, NPCID::HornetFatty, NPCID::HornetHoney, NPCID::HornetLeafy, NPCID::HornetSpikey,
      NPCID::HornetStingy, NPCID::Moth}},
    {Chomp, {NPCID::ManEater, NPCID::Snatcher, NPCID::AngryTrapper, NPCID::Corruptor}},
    {Hungry, {NPCID::TheHungry}},
    {Arapaima, {NPCID::Arapaima}},
    {Jellyfish, {NPCID::BlueJellyfish, NPCID::PinkJellyfish, NPCID::GreenJellyfish, NPCID::BloodJelly}},
    {Pulse, {NPCID::FungoFish}},
    {GiantSkull, {NPCID::GiantCursedSkull}},
    {Vulture, {NPCID::Vulture}},
    {Soar<5>, {NPCID::Demon, NPCID::VoodooDemon}},
    {Soar<4>, {NPCID::RedDevil}},
    {Fish,
     {NPCID::Goldfish, NPCID::CorruptGoldfish, NPCID::Piranha, NPCID::Shark, NPCID::AnglerFish, NPCID::BloodFeeder,
      NPCID::CrimsonGoldfish, NPCID::GoldGoldfish, NPCID::Pupfish}},
    {Squid, {NPCID::Squid}},
    {[](Animator sheet) { sheet.Show(1); }, {NPCID::DetonatingBubble, NPCID::Sharkron, NPCID::Sharkron2}},
});

} // namespace

const RuleTable& FlyerRules() {
    return kRules;
}

} // namespace sod::Frames
