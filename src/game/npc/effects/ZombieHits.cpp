#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/effects/Hit.h"
#include "game/state/GameRandom.h"

namespace sod::HitEffects {
namespace {

constexpr int kHeadHeight = 24;

constexpr Remains PlainBody(int head) {
    return Body(head, GoreID::ZombieArm, GoreID::ZombieLeg, 0);
}

constexpr Row kZombies[] = {
    {{NPCID::Zombie, NPCID::DoctorBones, NPCID::TheGroom, NPCID::ArmedZombie, NPCID::TheBride, NPCID::TorchZombie,
      NPCID::ArmedTorchZombie},
     kFlesh,
     PlainBody(GoreID::ZombieHead)},
    {{NPCID::BaldZombie}, kFlesh, PlainBody(GoreID::BaldZombieHead)},
    {{NPCID::PincushionZombie, NPCID::ArmedZombiePincussion}, kFlesh, PlainBody(GoreID::PincushionZombieHead)},
    {{NPCID::TwiggyZombie, NPCID::ArmedZombieTwiggy}, kFlesh, PlainBody(GoreID::TwiggyZombieHead)},
    {{NPCID::Eyezor}, kFlesh, PlainBody(GoreID::EyezorHead)},
    {{NPCID::SlimedZombie, NPCID::ArmedZombieSlimed},
     kFlesh,
     {{{GoreID::ZombieArm, kAtArms},
       {GoreID::ZombieArm, kAtArms},
       {GoreID::ZombieLeg, kAtLegs},
       {GoreID::ZombieLeg, kAtLegs}}}},
    {{NPCID::Werewolf}, kFlesh, Body(GoreID::WerewolfHead, GoreID::WerewolfArm, GoreID::WerewolfLeg)},
    {{NPCID::Clown},
     kFlesh,
     {{{GoreID::ClownHead},
       {GoreID::ClownArm, kAtArms},
       {GoreID::ClownArm, kAtArms},
       {GoreID::ClownLeg, kAtLegs},
       {GoreID::ClownLeg, kAtLegs},
       {GoreID::ClownScrap, {0, 46}}},
      kScale}},
    {{NPCID::ZombieEskimo, NPCID::ArmedZombieEskimo},
     kFlesh,
     Body(GoreID::ZombieEskimoHead, GoreID::ZombieEskimoArm, GoreID::ZombieEskimoLeg)},
    {{NPCID::Frankenstein}, kFlesh, Body(GoreID::FrankensteinHead, GoreID::FrankensteinArm, GoreID::FrankensteinLeg)},
    {{NPCID::SwampZombie, NPCID::ArmedZombieSwamp},
     kFlesh,
     Body(GoreID::SwampZombieHead, GoreID::SwampZombieArm, GoreID::SwampZombieLeg)},
    {{NPCID::FemaleZombie, NPCID::ArmedZombiePellam},
     kFlesh,
     Body(GoreID::FemaleZombieHead, GoreID::FemaleZombieArm, GoreID::FemaleZombieLeg)},
    {{NPCID::ZombieRaincoat},
     kFlesh,
     Body(GoreID::ZombieRaincoatHead, GoreID::ZombieRaincoatArm, GoreID::ZombieRaincoatLeg)},
    {{NPCID::ZombieDoctor}, kFlesh, Body(GoreID::ZombieDoctorHead, GoreID::ZombieDoctorArm, GoreID::ZombieDoctorLeg)},
    {{NPCID::ZombieSkyvaunt},
     kFlesh,
     {{{GoreID::ZombieSkyvauntHead},
       {GoreID::ZombieSkyvauntArm, kAtArms},
       {GoreID::ZombieSkyvauntLeg, kAtLegs},
       {GoreID::ZombieSkyvauntLeg, kAtLegs}},
      kScale}},
    {{NPCID::ZombiePixie}, kFlesh, Body(GoreID::ZombiePixieHead, GoreID::ZombiePixieArm, GoreID::ZombiePixieLeg)},
    {{NPCID::ZombieXmas}, kFlesh, Body(GoreID::ZombieXmasHead, GoreID::ZombieXmasArm, GoreID::ZombieXmasLeg)},
    {{NPCID::ZombieSweater},
     kFlesh,
     Body(GoreID::ZombieSweaterHead, GoreID::ZombieSweaterArm, GoreID::ZombieSweaterLeg)},
    {{NPCID::MaggotZombie}, kFlesh, Body(GoreID::MaggotZombie1, GoreID::MaggotZombie2, GoreID::MaggotZombie3)},
};

void SprayFromHead(const Hit& hit, int dust, int count) {
    for (int left = count; left > 0; --left) {
        hit.Shed({.type = dust, .alpha = 125, .color = {0, 80, 255, 100}}, kWoundPush, kHeadHeight);
    }
}

void ReleaseMaggots(const Hit& hit) {
    const NPC& npc = hit.npc;
    const int maggots = RandomBetween(2, 3);
    for (int index = 0; index < maggots; ++index) {
        if (NPC* maggot = hit.Release(NPCID::Maggot, npc.Top() + Vector2(0, Main::rand().Next(npc.height / 2) + 10))) {
            maggot->velocity = Vector2{RandomBetween(-10, 9) * 0.2f, RandomBetween(5, 9) * -0.3f - 3.5f - 0.5f * index};
            maggot->netUpdate = true;
        }
    }
}

void Wound(const Hit& hit) {
    switch (hit.npc.type) {
    case NPCID::PincushionZombie:
        if (OneIn(5)) {
            hit.Scatter(Pieces({GoreID::Arrow}));
        }
        break;
    case NPCID::MaggotZombie:
        if (OneIn(5)) {
            hit.Scatter(Pieces({GoreID::MaggotZombieMaggotPieces}));
        }
        break;
    case NPCID::SlimedZombie:
        SprayFromHead(hit, DustID::TintableDust, hit.Share(200));
        break;
    case NPCID::TorchZombie:
    case NPCID::ArmedTorchZombie:
        SprayFromHead(hit, DustID::Torch, hit.npc.wet ? 0 : 3);
        break;
    default:
        break;
    }
}

void Kill(const Hit& hit, const Remains& remains) {
    const NPC& npc = hit.npc;
    if (IsAnyOf(npc.type, {NPCID::SlimedZombie, NPCID::ArmedZombieSlimed})) {
        SprayFromHead(hit, DustID::TintableDust, 25);
    }
    hit.Scatter(remains);
    if (IsAnyOf(npc.type, {NPCID::PincushionZombie, NPCID::ArmedZombiePincussion})) {
        hit.Scatter(OneIn(2) ? Pieces({GoreID::Arrow, GoreID::Arrow}) : Pieces({GoreID::Arrow}));
    }
    if (npc.type == NPCID::MaggotZombie && Main::LogicHost()) {
        ReleaseMaggots(hit);
    }
}

} // namespace

bool HitZombie(const Hit& hit) {
    for (const Row& row : kZombies) {
        if (std::ranges::find(row.types, hit.npc.type) == row.types.end()) {
            continue;
        }
        hit.Splash(row.splatter);
        if (hit.IsFatal()) {
            Kill(hit, row.remains);
        } else {
            Wound(hit);
        }
        return true;
    }
    return false;
}

} // namespace sod::HitEffects
