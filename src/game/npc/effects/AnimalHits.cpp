// Whatever simply bleeds and falls to pieces.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/effects/Hit.h"

namespace sod::HitEffects {
namespace {

// Offset of 14 on x for the rear parts of long bodies, so that they do not start on the same spot
// as the front piece. Shark, Arapaima, DemonEye and Vulture share it; WanderingEye writes its own
// {0, 14} and does not follow a change here.
constexpr Vector2 kBehind{14, 0};

// Smallest splatter of the table, shared by the rows from Bunny to PenguinBlack. The second number
// is half the first, as in the next two constants.
constexpr Splatter kCritter = Blood(20, 10);
// GiantTortoise uses this one too, so tuning it for bats also changes the tortoise.
constexpr Splatter kBat = Blood(30, 15);
// Mostly for flyers, from DemonEye to RedDevil, plus Arapaima. Unicorn and Wolf name kFlesh
// instead and are not affected by a change here.
constexpr Splatter kBeast = Blood(100, 50);
// For the GiantWorm and Digger segments. The Devourer, Seeker and EaterofWorlds segments use kRot.
constexpr Splatter kWorm = Blood(50, 10, kHardPush);
// Bone dust in place of blood, since these worms are skeletons; all three BoneSerpent segments
// share it.
constexpr Splatter kSerpent = Spill({DustID::Bone}, 50, 20, kHardPush);
// Takes kLook from the npc instead of fixing a look here, so one constant serves all the
// corruption rows. Hornet uses it as well. BlackRecluse spills the same dust type but builds its
// own splatter with kHardPush, so it has to be edited separately.
constexpr Splatter kRot = Spill({.type = DustID::CorruptGibs, .inherits = kLook}, 100, 50, {1, -2});

// Only the tint differs between jellyfish, so the amounts 50 and 25 are kept in one place. It has
// to stay constexpr because the constexpr table below calls it. BlueJellyfish, for instance,
// passes {50, 120, 255, 100}; the jellyfish rows list no pieces.
constexpr Splatter Jelly(Color color) {
    return Spill({.type = DustID::TintableDust, .color = color}, 50, 25);
}

/// The iris comes off at half its life.
void LoseIris(const Hit& hit) {
    // The view is a temporary that is gone after this statement's initializer, so hasLostIris()
    // has to return a reference to storage that outlives it. The test is strict and done in
    // floating point: with a lifeMax of 60, a life of 30 does nothing and 29 passes; with 61 the
    // limit is 30.5, so 30 passes.
    if (float& hasLostIris = WanderingEyeView{hit.npc}.hasLostIris();
        hit.npc.life < hit.npc.lifeMax * 0.5 && hasLostIris == 0) {
        // Without this mark every further hit below half life would shed another iris. Nothing
        // here clears it, so healing above half and dropping again does not repeat the effect.
        hasLostIris = 1;
        // Borrows the head piece of DemonEye. The WanderingEye row itself lists only two back
        // pieces, so the iris comes from here alone.
        hit.Scatter(Pieces({GoreID::DemonEyeHead}));
    }
}

// One row per look: the ids that share it, the splatter, the pieces, and two optional trailing
// entries. Entries are positional, which is why WanderingEye needs a nullptr before it can name
// LoseIris. A gore id is repeated once for each piece wanted, so Crab with two arms and a scrap
// gives three. No npc id stands in two rows; keep it that way when adding one, and extend an
// existing id list when the look is the same.
constexpr Row kRows[] = {
    // Critters and fish.
    {{NPCID::Bunny}, kCritter, Pieces({GoreID::BunnyHead, GoreID::BunnyBack})},
    {{NPCID::CorruptBunny}, kCritter, Pieces({GoreID::CorruptBunnyHead, GoreID::CorruptBunnyBack})},
    {{NPCID::Goldfish, NPCID::GoldfishWalker}, kCritter, Pieces({GoreID::GoldfishHead, GoreID::GoldfishTail})},
    {{NPCID::CorruptGoldfish}, kCritter, Pieces({GoreID::CorruptGoldfishHead})},
    {{NPCID::Piranha}, kCritter, Pieces({GoreID::PiranhaHead})},
    {{NPCID::Crab}, kCritter, Pieces({GoreID::CrabArm, GoreID::CrabArm, GoreID::CrabScrap})},
    {{NPCID::Bird}, kCritter, Pieces({GoreID::BirdBack})},
    {{NPCID::AnglerFish}, kCritter, Pieces({GoreID::AnglerFishHead})},
    {{NPCID::Penguin}, kCritter, Pieces({GoreID::PenguinHead, GoreID::PenguinBack})},
    {{NPCID::PenguinBlack}, kCritter, Pieces({GoreID::PenguinBlackHead, GoreID::PenguinBlackBack})},
    {{NPCID::Shark},
     Blood(150, 75),
     {.pieces = {{GoreID::SharkScrap1},
                 {GoreID::SharkTail, kBehind},
                 {GoreID::SharkFin, kBehind},
                 {GoreID::SharkScrap2, kBehind}},
      .carry = 0.8f}},
    {{NPCID::Arapaima}, kBeast, {{{GoreID::ArapaimaScrap}, {GoreID::ArapaimaTail, kBehind}}}},
    {{NPCID::BlueJellyfish}, Jelly({50, 120, 255, 100})},
    {{NPCID::PinkJellyfish}, Jelly({225, 70, 140, 100})},
    {{NPCID::GreenJellyfish}, Jelly({70, 225, 140, 100})},

    // Flyers.
    {{NPCID::DemonEye}, kBeast, {{{GoreID::DemonEyeHead}, {GoreID::DemonEyeBack, kBehind}}, kScale}},
    {{NPCID::ServantofVivivur}, Blood(50, 20), Pieces({GoreID::ServantofVivivurHead, GoreID::ServantofVivivurBack})},
    {{NPCID::WanderingEye},
     kBeast,
     {{{GoreID::WanderingEyeBack}, {GoreID::WanderingEyeBack, {0, 14}}}},
     nullptr,
     LoseIris},
    {{NPCID::Harpy}, kBeast, Pieces({GoreID::HarpyHead, GoreID::HarpyLeg})},
    {{NPCID::Vulture},
     kBeast,
     {{{GoreID::VultureHead}, {GoreID::VultureBack, kBehind}, {GoreID::VultureScrap, kBehind}}}},
    {{NPCID::Demon, NPCID::VoodooDemon}, kBeast, Pieces({GoreID::DemonHead, GoreID::DemonWing, GoreID::DemonWing})},
    {{NPCID::RedDevil}, kBeast, Pieces({GoreID::RedDevilHead, GoreID::RedDevilArm, GoreID::RedDevilArm})},
    {{NPCID::CaveBat}, kBat, Pieces({GoreID::CaveBatWing})},
    {{NPCID::JungleBat}, kBat, Pieces({GoreID::JungleBatWing})},
    {{NPCID::GiantBat}, kBat, Pieces({GoreID::GiantBatWing})},
    {{NPCID::IceBat}, kBat, Pieces({GoreID::IceBatScrap, GoreID::IceBatWing})},
    {{NPCID::GiantFlyingFox},
     kBat,
     Pieces({GoreID::GiantFlyingFoxScrap, GoreID::GiantFlyingFoxWing, GoreID::GiantFlyingFoxWing})},
    {{NPCID::Hornet}, kRot, Pieces({GoreID::HornetHead, GoreID::HornetWing}, kScale)},

    // Beasts and plants.
    {{NPCID::Antlion}, Spill({DustID::Sluggy}, 100, 50), Pieces({GoreID::AntlionHead, GoreID::AntlionBack})},
    {{NPCID::Unicorn},
     kFlesh,
     Pieces({GoreID::UnicornHead, GoreID::UnicornScrap1, GoreID::UnicornLeg, GoreID::UnicornLeg, GoreID::UnicornScrap2,
             GoreID::UnicornScrap2, GoreID::UnicornTail})},
    {{NPCID::GiantTortoise},
     kBat,
     Pieces({GoreID::GiantTortoiseBack, GoreID::GiantTortoiseHead, GoreID::GiantTortoiseScrap,
             GoreID::GiantTortoiseScrap})},
    {{NPCID::Wolf}, kFlesh, Pieces({GoreID::WolfHead, GoreID::WolfLeg, GoreID::WolfTail})},
    {{NPCID::BlackRecluse, NPCID::BlackRecluseWall},
     Spill({DustID::CorruptGibs}, 100, 50, kHardPush),
     Pieces({GoreID::BlackRecluseHead, GoreID::BlackRecluseLeg, GoreID::BlackRecluseLeg, GoreID::BlackRecluseLeg,
             GoreID::BlackRecluseLeg})},
    {{NPCID::ManEater, NPCID::Snatcher},
     Spill({.type = DustID::JunglePlants, .scale = 1.2f, .inherits = kAlpha | kColor}, 100, 50, {1, -2}),
     Pieces({GoreID::ManEaterHead, GoreID::ManEaterHead})},

    // Worms.
    {{NPCID::GiantWormHead}, kWorm, Pieces({GoreID::GiantWormHead})},
    {{NPCID::GiantWormBody}, kWorm, Pieces({GoreID::GiantWormBody})},
    {{NPCID::GiantWormTail}, kWorm, Pieces({GoreID::GiantWormTail})},
    {{NPCID::DiggerHead}, kWorm, Pieces({GoreID::DiggerHead})},
    {{NPCID::DiggerBody}, kWorm, Pieces({GoreID::DiggerBody})},
    {{NPCID::DiggerTail}, kWorm, Pieces({GoreID::DiggerTail})},
    {{NPCID::BoneSerpentHead}, kSerpent, Pieces({GoreID::BoneSerpentHead})},
    {{NPCID::BoneSerpentBody}, kSerpent, Pieces({GoreID::BoneSerpentBody})},
    {{NPCID::BoneSerpentTail}, kSerpent, Pieces({GoreID::BoneSerpentTail})},

    // The corruption's.
    {{NPCID::EaterofSouls}, kRot, Pieces({GoreID::EaterofSoulsHead, GoreID::EaterofSoulsTail}, kScale | kAlpha)},
    {{NPCID::DevourerHead}, kRot, Pieces({GoreID::DevourerHead}, kAlpha)},
    {{NPCID::DevourerBody}, kRot, Pieces({GoreID::DevourerBody}, kAlpha)},
    {{NPCID::DevourerTail}, kRot, Pieces({GoreID::DevourerTail}, kAlpha)},
    {{NPCID::EaterofWorldsHead}, kRot, Pieces({GoreID::EaterofWorldsHeadFront, GoreID::EaterofWorldsHeadBack})},
    {{NPCID::EaterofWorldsBody}, kRot, Pieces({GoreID::EaterofWorldsBodyFront, GoreID::EaterofWorldsBodyBack})},
    {{NPCID::EaterofWorldsTail}, kRot, Pieces({GoreID::EaterofWorldsTailFront, GoreID::EaterofWorldsTailBack})},
    {{NPCID::Corruptor},
     kRot,
     Pieces({GoreID::CorruptorTooth, GoreID::CorruptorTooth, GoreID::CorruptorTail, GoreID::CorruptorScrap}, kScale)},
    {{NPCID::SeekerHead, NPCID::SeekerBody, NPCID::SeekerTail}, kRot, Pieces({GoreID::CorruptorScrap}, kAlpha)},
    {{NPCID::Clinger},
     kRot,
     Pieces({GoreID::CorruptorScrap, GoreID::ClingerScrap, GoreID::ClingerScrap, GoreID::ClingerHead}, kScale)},
};

} // namespace

// The only way to reach the table from outside, as kRows is local to this file. The span copies
// nothing, and it stays valid for the whole run because the array has static storage.
std::span<const Row> AnimalRows() {
    // The length comes from the array type, so a new row is included without a count to update.
    return kRows;
}

} // namespace sod::HitEffects
