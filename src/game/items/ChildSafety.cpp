/*
 * Decides which gore and dust count as too bloody for the filter, and gives access to the current
 * user's switch. Gore is judged by a list of harmless ids, which is expanded at compile time into
 * a table with one entry per id, so a check is a single lookup. Dust is judged the other way
 * round, by naming the few bloody kinds. The two checks do not look at the switch, so callers must
 * combine them with it.
 */
#include "game/items/ChildSafety.h"

#include "content/ids/AllGores.h"
#include "content/ids/DustID.h"
#include "game/state/LocalUserGameState.h"

namespace sod::ChildSafety {
namespace {

// Both ends belong to the run, so a single piece is written with the same id twice, such as {42,
// 42}.
struct GoreRun {
    int first;
    int last;
};

/// Smoke, leaves, drips, scrap and other debris with no flesh in it. Most of the older pieces have no name.
// clang-format off
constexpr GoreRun kHarmlessGore[] = {
    {11, 13}, {16, 17}, {42, 42}, {44, 44}, {51, 57}, {GoreID::Smoke1, GoreID::Smoke3}, {67, 69}, {99, 99}, {106, 106},
    {120, 120}, {130, 131}, {147, 150}, {156, 156}, {197, 206}, {213, 213}, {217, 222}, {257, 257}, {265, 269},
    {276, 282}, {314, 314}, {321, 322}, {326, 326}, {331, 331}, {360, 370}, {375, 377}, {406, 430},
    {GoreID::FartCloud1, GoreID::FartCloud3}, {521, 523}, {525, 527}, {542, 542}, {570, 572}, {580, 582}, {603, 606},
    {610, GoreID::ChargedBlasterRing}, {GoreID::SkeletonMerchantBag, GoreID::SkeletonMerchantBag},
    {GoreID::ToxicFlask, GoreID::GraniteGolemLeg}, {GoreID::LunarTablet1, GoreID::KingSlimeCrown},
    {GoreID::ChimneySmoke1, GoreID::ChimneySmoke3}, {GoreID::MartianWalker1, GoreID::MartianWalker4},
    {GoreID::PirateShip1, GoreID::PirateShip10}, {GoreID::PirateShip11, GoreID::PirateShip12},
    {GoreID::MartianProbe1, GoreID::MartianProbe2}, {GoreID::SillyBallonPink, GoreID::PartyHatBlue},
    {GoreID::PartyHatPink, GoreID::SandDrip}, {GoreID::AmbientFloorCloud1, GoreID::AmbientAirborneCloud3},
    {GoreID::TreeLeaf_HallowVaskel, GoreID::TreeLeaf_HallowLastVaskel},
    {GoreID::Balloon_White_1, GoreID::WaterDripDesert2}, {GoreID::EbonsandDrip, GoreID::PearlsandDrip},
    {GoreID::ChumBucket, GoreID::FogMachineCloud3}, {GoreID::ChumBucketFloatingChunks, GoreID::SparkleGuitar},
    {GoreID::ShadowMimicCoins, GoreID::ShadowMimicCoins}, {GoreID::LightningBunnySparks, GoreID::KingSlimePetCrown},
    {GoreID::TreeLeaf_VanityTreeSakura, GoreID::TreeLeaf_GemTreeAmber},
    {GoreID::TreeLeaf_VanityTreeYellowWillow, GoreID::TreeLeaf_VanityTreeYellowWillow},
    {GoreID::QueenSlimePetCrown, GoreID::QueenSlimePetCrown}, {GoreID::PlanteroSombrero, GoreID::PlanteroSombrero},
};
// clang-format on

constexpr auto SafeGore = [] {
    // Starts out all false, so gore that no run lists counts as dangerous, including ids added
    // later.
    Array<bool, GoreID::Count> safe{};
    for (const GoreRun& run : kHarmlessGore) {
        for (int id = run.first; id <= run.last; ++id) {
            safe[id] = true;
        }
    }
    return safe;
}();

constexpr int kBloodSpray = 227;

} // namespace

// Returns a reference into the user's state, so assigning to it changes the setting.
bool& Disabled() {
    return LocalUserGameState::Current().ChildSafetyDisabled;
}

// Indexes the table directly: the id must be from 0 to below GoreID::Count.
bool DangerousGore(int id) {
    return !SafeGore[id];
}

bool DangerousDust(int id) {
    return id == DustID::Blood || id == kBloodSpray || id == DustID::GreenBlood;
}

} // namespace sod::ChildSafety
