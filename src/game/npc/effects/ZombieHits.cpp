#include "game/npc/NPC.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Chance.h"
#include "game/npc/effects/Hit.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMode.h"

namespace sod::HitEffects {
namespace {

constexpr int kArrowGore = 242;
constexpr int kHeadHeight = 24;

constexpr Remains PlainBody(int head) {
    return Body(head, 4, 5, 0);
}

constexpr Row kZombies[] = {
    {{NPCID::Zombie, NPCID::DoctorBones, NPCID::TheGroom, NPCID::ArmedZombie, NPCID::TheBride, NPCID::TorchZombie,
      NPCID::ArmedTorchZombie},
     kFlesh,
     PlainBody(3)},
    {{NPCID::BaldZombie}, kFlesh, PlainBody(154)},
    {{NPCID::PincushionZombie, NPCID::ArmedZombiePincussion}, kFlesh, PlainBody(241)},
    {{NPCID::TwiggyZombie, NPCID::ArmedZombieTwiggy}, kFlesh, PlainBody(246)},
    {{NPCID::Eyezor}, kFlesh, PlainBody(372)},
    {{NPCID::SlimedZombie, NPCID::ArmedZombieSlimed},
     kFlesh,
     {{{4, kAtArms}, {4, kAtArms}, {5, kAtLegs}, {5, kAtLegs}}}},
    {{NPCID::Werewolf}, kFlesh, Body(117, 118, 119)},
    {{NPCID::Clown},
     kFlesh,
     {{{121}, {122, kAtArms}, {122, kAtArms}, {123, kAtLegs}, {123, kAtLegs}, {120, {0, 46}}}, kScale}},
    {{NPCID::ZombieEskimo, NPCID::ArmedZombieEskimo}, kFlesh, Body(191, 192, 193)},
    {{NPCID::Frankenstein}, kFlesh, Body(194, 195, 196)},
    {{NPCID::SwampZombie, NPCID::ArmedZombieSwamp}, kFlesh, Body(243, 244, 245)},
    {{NPCID::FemaleZombie, NPCID::ArmedZombiePellam}, kFlesh, Body(262, 263, 264)},
    {{NPCID::ZombieRaincoat}, kFlesh, Body(309, 310, 311)},
    {{NPCID::ZombieDoctor}, kFlesh, Body(451, 453, 452)},
    {{NPCID::ZombieSkyvaunt}, kFlesh, {{{454}, {455, kAtArms}, {456, kAtLegs}, {456, kAtLegs}}, kScale}},
    {{NPCID::ZombiePixie}, kFlesh, Body(457, 458, 459)},
    {{NPCID::ZombieXmas}, kFlesh, Body(488, 489, 490)},
    {{NPCID::ZombieSweater}, kFlesh, Body(491, 492, 493)},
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
            hit.Scatter(Pieces({kArrowGore}));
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
    if (IsType(npc, NPCID::SlimedZombie, NPCID::ArmedZombieSlimed)) {
        SprayFromHead(hit, DustID::TintableDust, 25);
    }
    hit.Scatter(remains);
    if (IsType(npc, NPCID::PincushionZombie, NPCID::ArmedZombiePincussion)) {
        hit.Scatter(OneIn(2) ? Pieces({kArrowGore, kArrowGore}) : Pieces({kArrowGore}));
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
