// Whatever simply bleeds and falls to pieces.
#include "game/npc/NPC.h"
#include "game/npc/effects/Hit.h"

namespace sod::HitEffects {
namespace {

constexpr Vector2 kBehind{14, 0};

constexpr Splatter kCritter = Blood(20, 10);
constexpr Splatter kBat = Blood(30, 15);
constexpr Splatter kBeast = Blood(100, 50);
constexpr Splatter kWorm = Blood(50, 10, kHardPush);
constexpr Splatter kSerpent = Spill({DustID::Bone}, 50, 20, kHardPush);
constexpr Splatter kRot = Spill({.type = DustID::CorruptGibs, .inherits = kLook}, 100, 50, {1, -2});

constexpr Splatter Jelly(Color color) {
    return Spill({.type = DustID::TintableDust, .color = color}, 50, 25);
}

/// The iris comes off at half its life.
void LoseIris(const Hit& hit) {
    if (float& hasLostIris = hit.npc.localAI[0]; hit.npc.life < hit.npc.lifeMax * 0.5 && hasLostIris == 0) {
        hasLostIris = 1;
        hit.Scatter(Pieces({1}));
    }
}

constexpr Row kRows[] = {
    // Critters and fish.
    {{NPCID::Bunny}, kCritter, Pieces({76, 77})},
    {{NPCID::CorruptBunny}, kCritter, Pieces({78, 79})},
    {{NPCID::Goldfish, NPCID::GoldfishWalker}, kCritter, Pieces({553, 554})},
    {{NPCID::CorruptGoldfish}, kCritter, Pieces({84})},
    {{NPCID::Piranha}, kCritter, Pieces({85})},
    {{NPCID::Crab}, kCritter, Pieces({95, 95, 96})},
    {{NPCID::Bird}, kCritter, Pieces({100})},
    {{NPCID::AnglerFish}, kCritter, Pieces({116})},
    {{NPCID::Penguin}, kCritter, Pieces({160, 161})},
    {{NPCID::PenguinBlack}, kCritter, Pieces({162, 163})},
    {{NPCID::Shark}, Blood(150, 75), {.pieces = {{89}, {90, kBehind}, {91, kBehind}, {92, kBehind}}, .carry = 0.8f}},
    {{NPCID::Arapaima}, kBeast, {{{186}, {187, kBehind}}}},
    {{NPCID::BlueJellyfish}, Jelly({50, 120, 255, 100})},
    {{NPCID::PinkJellyfish}, Jelly({225, 70, 140, 100})},
    {{NPCID::GreenJellyfish}, Jelly({70, 225, 140, 100})},

    // Flyers.
    {{NPCID::DemonEye}, kBeast, {{{1}, {2, kBehind}}, kScale}},
    {{NPCID::ServantofVivivur}, Blood(50, 20), Pieces({6, 7})},
    {{NPCID::WanderingEye}, kBeast, {{{155}, {155, {0, 14}}}}, nullptr, LoseIris},
    {{NPCID::Harpy}, kBeast, Pieces({80, 81})},
    {{NPCID::Vulture}, kBeast, {{{86}, {87, kBehind}, {88, kBehind}}}},
    {{NPCID::Demon, NPCID::VoodooDemon}, kBeast, Pieces({93, 94, 94})},
    {{NPCID::RedDevil}, kBeast, Pieces({184, 185, 185})},
    {{NPCID::CaveBat}, kBat, Pieces({82})},
    {{NPCID::JungleBat}, kBat, Pieces({83})},
    {{NPCID::GiantBat}, kBat, Pieces({107})},
    {{NPCID::IceBat}, kBat, Pieces({164, 165})},
    {{NPCID::GiantFlyingFox}, kBat, Pieces({175, 176, 176})},
    {{NPCID::Hornet}, kRot, Pieces({70, 71}, kScale)},

    // Beasts and plants.
    {{NPCID::Antlion}, Spill({DustID::Sluggy}, 100, 50), Pieces({97, 98})},
    {{NPCID::Unicorn}, kFlesh, Pieces({101, 102, 103, 103, 104, 104, 105})},
    {{NPCID::GiantTortoise}, kBat, Pieces({177, 178, 179, 179})},
    {{NPCID::Wolf}, kFlesh, Pieces({181, 182, 183})},
    {{NPCID::BlackRecluse, NPCID::BlackRecluseWall},
     Spill({DustID::CorruptGibs}, 100, 50, kHardPush),
     Pieces({205, 206, 206, 206, 206})},
    {{NPCID::ManEater, NPCID::Snatcher},
     Spill({.type = DustID::JunglePlants, .scale = 1.2f, .inherits = kAlpha | kColor}, 100, 50, {1, -2}),
     Pieces({72, 72})},

    // Worms.
    {{NPCID::GiantWormHead}, kWorm, Pieces({21})},
    {{NPCID::GiantWormBody}, kWorm, Pieces({22})},
    {{NPCID::GiantWormTail}, kWorm, Pieces({23})},
    {{NPCID::DiggerHead}, kWorm, Pieces({111})},
    {{NPCID::DiggerBody}, kWorm, Pieces({112})},
    {{NPCID::DiggerTail}, kWorm, Pieces({113})},
    {{NPCID::BoneSerpentHead}, kSerpent, Pieces({67})},
    {{NPCID::BoneSerpentBody}, kSerpent, Pieces({68})},
    {{NPCID::BoneSerpentTail}, kSerpent, Pieces({69})},

    // The corruption's.
    {{NPCID::EaterofSouls}, kRot, Pieces({14, 15}, kScale | kAlpha)},
    {{NPCID::DevourerHead}, kRot, Pieces({18}, kAlpha)},
    {{NPCID::DevourerBody}, kRot, Pieces({19}, kAlpha)},
    {{NPCID::DevourerTail}, kRot, Pieces({20}, kAlpha)},
    {{NPCID::EaterofWorldsHead}, kRot, Pieces({24, 25})},
    {{NPCID::EaterofWorldsBody}, kRot, Pieces({26, 27})},
    {{NPCID::EaterofWorldsTail}, kRot, Pieces({28, 29})},
    {{NPCID::Corruptor}, kRot, Pieces({108, 108, 109, 110}, kScale)},
    {{NPCID::SeekerHead, NPCID::SeekerBody, NPCID::SeekerTail}, kRot, Pieces({110}, kAlpha)},
    {{NPCID::Clinger}, kRot, Pieces({110, 114, 114, 115}, kScale)},
};

} // namespace

std::span<const Row> AnimalRows() {
    return kRows;
}

} // namespace sod::HitEffects
