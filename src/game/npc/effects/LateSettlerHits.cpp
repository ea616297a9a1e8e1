// The residents who settle in the harder world, or wait in a web or a cave.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/RemainsID.h"
#include "game/npc/effects/Hit.h"

namespace sod::HitEffects {
namespace {

/// Once shimmered, only her hair is left to find.
void LeaveStylistsHead(const Hit& hit) {
    // The hair, arms and legs come from the Stylist's row in kRows, so this hook only adds the
    // head. The head piece names no shimmered gore, which is why it has to be held back here when
    // IsShimmerVariant() is true.
    if (!hit.npc.IsShimmerVariant()) {
        hit.Scatter(Pieces({GoreID::StylistHead}));
    }
}

/// The zoologist falls in the shape she had, woman or fox.
void LeaveZoologist(const Hit& hit) {
    // An altTexture of 2 is the fox. Any other value, 0 included, falls through to the woman's
    // pieces.
    constexpr int kFox = 2;
    // The shape is read once and picks the head and the arms. The pieces built from BestiaryGirl3
    // and BestiaryGirl4 are the same for both shapes.
    const bool isFox = hit.npc.altTexture == kFox;
    // Each piece carries its ordinary gore and its shimmered gore together, so this function never
    // asks whether she was shimmered. Two independent choices, woman or fox and plain or
    // shimmered, give four possible arms.
    const Piece arm{.gore = isFox ? GoreID::BestiaryGirlFox2 : GoreID::BestiaryGirl2,
                    .offset = kAtArms,
                    .shimmered =
                        isFox ? GoreID::BestiaryGirlShimmeredArmTransformed : GoreID::BestiaryGirlShimmeredArm};
    // The second arm is a copy that differs in its offset alone. A change to the gore choice above
    // therefore reaches both arms.
    Piece otherArm = arm;
    otherArm.offset = {8, 20};
    // Six pieces fall: a head, two arms, the BestiaryGirl3 piece and two of BestiaryGirl4. The
    // second arm and the last leg use x = 8 in place of the shared offsets, as the Golfer's second
    // arm and leg do in kRows.
    hit.Scatter(
        {{{.gore = isFox ? GoreID::BestiaryGirlFox1 : GoreID::BestiaryGirl1,
           .shimmered = isFox ? GoreID::BestiaryGirlShimmeredHeadTransformed : GoreID::BestiaryGirlShimmeredHead},
          arm,
          otherArm,
          {GoreID::BestiaryGirl3, kAtLegs, GoreID::BestiaryGirlShimmeredTail},
          {GoreID::BestiaryGirl4, kAtLegs, GoreID::BestiaryGirlShimmeredLeg},
          {GoreID::BestiaryGirl4, {8, 34}, GoreID::BestiaryGirlShimmeredLeg}}});
}

/// The pirate who was shimmered is a ghost, and leaves as one.
void SendOffPirate(const Hit& hit) {
    // The pirate's row has empty remains and asks for no blood on death, so whatever is seen when
    // he dies must come from this function. The two endings exclude each other.
    if (hit.npc.IsShimmerVariant()) {
        // The ghost leaves 50 motes of spirit dust that ignore gravity, and no gore at all.
        hit.Spray({.type = DustID::DungeonSpirit, .carry = 1, .noGravity = true, .size = 1.4f},
                  {.count = 50, .boost = 2});
        // Without this return the ghost would also bleed and drop the hat, arms and legs of a
        // living pirate.
        return;
    }
    // The empty mote keeps the defaults of Mote. The count of 50 stands in for the zero death
    // count in the row.
    hit.Spray({}, {.count = 50, .push = kHardPush});
    hit.Scatter({{{.gore = GoreID::PirateHead, .wearsHat = true},
                  {GoreID::PirateArm, kAtArms},
                  {GoreID::PirateArm, kAtArms},
                  {GoreID::PirateLeg, kAtLegs},
                  {GoreID::PirateLeg, kAtLegs}}});
}

// A row lists the NPC types it serves, the dust they shed, the pieces they leave and, where those
// are not enough, a hook for the death. Resident() serves people whose arms match and whose legs
// match. The Painter, the Witch Doctor and the Tax Collector are written out piece by piece
// because their two arm pieces differ: brush and paint can, arm and spear, arm and cane. Where
// positional braces are used the order is gore, offset, shimmered gore, so a new field placed
// earlier in Piece would shift them silently.
constexpr Row kRows[] = {
    {{NPCID::Stylist, NPCID::WebbedStylist},
     kFlesh,
     {{{.gore = GoreID::StylistHair, .shimmered = GoreID::StylistShimmeredArm, .wearsHat = true},
       {GoreID::StylistArm, kAtArms, GoreID::StylistShimmeredArm},
       {GoreID::StylistArm, kAtArms, GoreID::StylistShimmeredArm},
       {GoreID::StylistLeg, kAtLegs, GoreID::StylistShimmeredLeg},
       {GoreID::StylistLeg, kAtLegs, GoreID::StylistShimmeredLeg}}},
     LeaveStylistsHead},
    {{NPCID::DyeTrader},
     kFlesh,
     Resident(GoreID::DyeTraderHead, GoreID::DyeTraderShimmeredHead, GoreID::DyeTraderShimmeredArm,
              GoreID::DyeTraderShimmeredLeg, true)},
    {{NPCID::Painter},
     kFlesh,
     {.pieces = {{.gore = GoreID::PainterHead, .shimmered = GoreID::PainterShimmeredHead, .wearsHat = true},
                 {.gore = GoreID::PainterArm, .offset = kAtArms, .shimmered = GoreID::PainterShimmeredPaintbrush},
                 {.gore = GoreID::PainterArm2, .offset = kAtArms, .shimmered = GoreID::PainterShimmeredPaintcan},
                 {.gore = GoreID::PainterLeg, .offset = kAtLegs, .shimmered = GoreID::PainterShimmeredLeg},
                 {.gore = GoreID::PainterLeg, .offset = kAtLegs, .shimmered = GoreID::PainterShimmeredLeg}}}},
    {{NPCID::TravellingMerchant},
     kFlesh,
     {.pieces = {{.gore = GoreID::TravellingMerchantHead,
                  .shimmered = GoreID::TravelingMerchantShimmeredHead,
                  .wearsHat = true},
                 {.gore = GoreID::TravellingMerchantArm,
                  .offset = kAtArms,
                  .shimmered = GoreID::TravelingMerchantShimmeredArm},
                 {.gore = GoreID::TravellingMerchantArm,
                  .offset = kAtArms,
                  .shimmered = GoreID::TravelingMerchantShimmeredArm},
                 {.gore = GoreID::TravellingMerchantLeg,
                  .offset = kAtLegs,
                  .shimmered = GoreID::TravelingMerchantShimmeredLeg},
                 {.gore = GoreID::TravellingMerchantLeg,
                  .offset = kAtLegs,
                  .shimmered = GoreID::TravelingMerchantShimmeredLeg}}}},
    {{NPCID::SkeletonMerchant},
     Spill({DustID::Bone}, 50, 20, kHardPush),
     {.pieces =
          {{.gore = GoreID::SkeletonMerchantHead, .shimmered = GoreID::SkeletonMerchantShimmeredHead, .wearsHat = true},
           {.gore = GoreID::SkeletonMerchantBag, .offset = kAtArms, .shimmered = GoreID::SkeletonMerchantShimmeredBag},
           {.gore = GoreID::SkeletonMerchantChunk1,
            .offset = kAtArms,
            .shimmered = GoreID::SkeletonMerchantShimmeredLeg},
           {.gore = GoreID::SkeletonMerchantChunk2,
            .offset = kAtLegs,
            .shimmered = GoreID::SkeletonMerchantShimmeredArm},
           {.gore = GoreID::SkeletonMerchantChunk3,
            .offset = kAtLegs,
            .shimmered = GoreID::SkeletonMerchantShimmeredScrap}},
      .inherits = kScale}},
    {{NPCID::Golfer, NPCID::GolferRescue},
     kFlesh,
     {.pieces = {{.gore = GoreID::Golfer1, .shimmered = GoreID::GolferShimmeredHead, .wearsHat = true},
                 {.gore = GoreID::Golfer2, .offset = kAtArms, .shimmered = GoreID::GolferShimmeredArm},
                 {.gore = GoreID::Golfer2, .offset = {8, 20}, .shimmered = GoreID::GolferShimmeredArm},
                 {.gore = GoreID::Golfer3, .offset = kAtLegs, .shimmered = GoreID::GolferShimmeredLeg},
                 {.gore = GoreID::Golfer3, .offset = {8, 34}, .shimmered = GoreID::GolferShimmeredLeg}}}},
    {{NPCID::Steampunker},
     kFlesh,
     {{{.gore = GoreID::SteampunkerHead, .shimmered = GoreID::SteampunkerShimmeredHead, .wearsHat = true},
       {GoreID::SteampunkerArm, kAtArms, GoreID::SteampunkerShimmeredArm},
       {GoreID::SteampunkerArm, kAtArms, GoreID::SteampunkerShimmeredArm},
       {GoreID::SteampunkerLeg, kAtLegs, GoreID::SteampunkerShimmeredLegs}}}},
    {{NPCID::Pirate}, Blood(100, 0), {}, SendOffPirate},
    {{NPCID::BestiaryGirl}, kFlesh, {}, LeaveZoologist},
    {{NPCID::PartyGirl},
     kFlesh,
     Resident(GoreID::PartyGirlHead, GoreID::PartyGirlShimmeredHead, GoreID::PartyGirlShimmeredArm,
              GoreID::PartyGirlShimmeredLeg)},
    {{NPCID::Cyborg},
     kFlesh,
     Resident(GoreID::CyborgHead, GoreID::CyborgShimmeredHead, GoreID::CyborgShimmeredArm, GoreID::CyborgShimmeredLeg)},
    {{NPCID::WitchDoctor},
     kFlesh,
     {.pieces = {{.gore = GoreID::WitchDoctorHead, .shimmered = GoreID::WitchDoctorShimmeredHead},
                 {.gore = GoreID::WitchDoctorArm, .offset = kAtArms, .shimmered = GoreID::WitchDoctorShimmeredArm},
                 {.gore = GoreID::WitchDoctorArm2, .offset = kAtArms, .shimmered = GoreID::WitchDoctorShimmeredSpear},
                 {.gore = GoreID::WitchDoctorLeg, .offset = kAtLegs, .shimmered = GoreID::WitchDoctorShimmeredLeg},
                 {.gore = GoreID::WitchDoctorLeg, .offset = kAtLegs, .shimmered = GoreID::WitchDoctorShimmeredLeg}}}},
    {{NPCID::TaxCollector},
     kFlesh,
     {.pieces = {{.gore = GoreID::TaxCollectorHead, .shimmered = GoreID::TaxCollectorShimmeredHead},
                 {.gore = GoreID::TaxCollectorArm, .offset = kAtArms, .shimmered = GoreID::TaxCollectorShimmeredArm},
                 {.gore = GoreID::TaxCollectorCane, .offset = kAtArms, .shimmered = GoreID::TaxCollectorShimmeredCane},
                 {.gore = GoreID::TaxCollectorLeg, .offset = kAtLegs, .shimmered = GoreID::TaxCollectorShimmeredLeg},
                 {.gore = GoreID::TaxCollectorLeg, .offset = kAtLegs, .shimmered = GoreID::TaxCollectorShimmeredLeg}}}},
};

} // namespace

// The span points straight into kRows, which has static storage, so it stays valid for the whole
// run and nothing is copied. Its length follows the array, so a new row needs no change here.
std::span<const Row> LateSettlerRows() {
    return kRows;
}

} // namespace sod::HitEffects
