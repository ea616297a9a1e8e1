/*
 * Describes how town NPCs look, animate and defend themselves, as parallel tables indexed by NPC
 * id. One NPC's behaviour is spread over several of them: its range, time, chance and type of
 * attack are read from four tables, and its frames, extra textures and framing offsets from
 * others. A new town NPC therefore needs an entry in each table whose fallback does not suit it.
 * The fallbacks differ between 0, 1, -1 and white, so the meaning of a missing entry has to be
 * checked table by table. The last table is indexed by head id, not NPC id.
 */
#include "content/ids/NPCSets.h"

#include "content/ids/EmoteID.h"

// clang-format off
namespace sod::NPCID::Sets {

// The three animals plus the eight ids of IsTownSlime. A new town slime has to be added to both
// tables, since neither is built from the other.
constexpr Array<bool, Count> IsTownPet = Factory.CreateBoolSet({
    TownCat, TownDog, TownBunny, TownSlimeBlue, TownSlimeGreen, TownSlimeOld, TownSlimePurple, TownSlimeRainbow,
    TownSlimeRed, TownSlimeYellow, TownSlimeCopper,
});

constexpr Array<bool, Count> IsTownSlime = Factory.CreateBoolSet({
    TownSlimeBlue, TownSlimeGreen, TownSlimeOld, TownSlimePurple, TownSlimeRainbow, TownSlimeRed, TownSlimeYellow,
    TownSlimeCopper,
});

// These are ordinary slimes, not town NPCs. The same six ids also map to ShimmerSlime in
// ShimmerTransformToNPC, so they have two possible conversions.
constexpr Array<bool, Count> CanConvertIntoCopperSlimeTownNPC = Factory.CreateBoolSet({
    BlueSlime, SlimeMasked, SlimeRibbonGreen, SlimeRibbonRed, SlimeRibbonWhite, SlimeRibbonYellow,
});

constexpr Array<bool, Count> HasNoPartyText = Factory.CreateBoolSet({TaxCollector, SkeletonMerchant});

// Pairs are written id first, then value, the reverse of the grouped sets. Offsets are signed and
// run from -10 for Truffle to 8 for Demolitionist. The entries of 0 equal the fallback, so
// TownCat, which is listed, and Nurse, which is not, read the same.
constexpr Array<int, Count> HatOffsetY = Factory.CreateIntSet(0, {
    {Painter, 4}, {GoblinTinkerer, 2}, {Wizard, 2}, {Pirate, 4}, {Merchant, 2}, {Demolitionist, 8}, {Truffle, -10},
    {PartyGirl, 2}, {SantaClaus, 2}, {Mechanic, 2}, {SkeletonMerchant, 2}, {OldMan, 4}, {Clothier, 4}, {Cyborg, 4},
    {Angler, 6}, {TaxCollector, 6}, {Stylist, -2}, {BestiaryGirl, -2}, {SiegeBartender, -2}, {Golfer, 2},
    {Princess, 2}, {TownCat, 0}, {TownDog, 0}, {TownBunny, 4}, {TownSlimeBlue, 0}, {TownSlimeGreen, 0},
    {TownSlimeOld, 0}, {TownSlimePurple, 0}, {TownSlimeRainbow, 0}, {TownSlimeRed, 0}, {TownSlimeYellow, 0},
    {TownSlimeCopper, 0},
});

// SiegeBartender and the town pets have no entry and read the fallback 0, so a caller has to
// handle that value before it shows an emote for them.
constexpr Array<int, Count> FaceEmote = Factory.CreateIntSet(0, {
    {Merchant, EmoteID::TownMerchant}, {Nurse, EmoteID::TownNurse}, {ArmsDealer, EmoteID::TownArmsDealer},
    {Dryad, EmoteID::TownDryad}, {Guide, EmoteID::TownGuide}, {OldMan, EmoteID::TownOldman},
    {Demolitionist, EmoteID::TownDemolitionist}, {Clothier, EmoteID::TownClothier},
    {GoblinTinkerer, EmoteID::TownGoblinTinkerer}, {Wizard, EmoteID::TownWizard}, {Mechanic, EmoteID::TownMechanic},
    {SantaClaus, EmoteID::TownSanta}, {Truffle, EmoteID::TownTruffle}, {Steampunker, EmoteID::TownSteampunker},
    {DyeTrader, EmoteID::TownDyeTrader}, {PartyGirl, EmoteID::TownPartyGirl}, {Cyborg, EmoteID::TownCyborg},
    {Painter, EmoteID::TownPainter}, {WitchDoctor, EmoteID::TownWitchDoctor}, {Pirate, EmoteID::TownPirate},
    {Stylist, EmoteID::TownStylist}, {TravellingMerchant, EmoteID::TownTravellingMerchant},
    {Angler, EmoteID::TownAngler}, {SkeletonMerchant, EmoteID::TownSkeletonMerchant},
    {TaxCollector, EmoteID::TownTaxCollector}, {Golfer, EmoteID::TownGolfer},
    {BestiaryGirl, EmoteID::TownBestiaryGirl}, {Princess, EmoteID::TownPrincess},
});

// Counts differ by sprite sheet: the eight slimes share 6, while TownCat has 18, TownDog 11 and
// TownBunny 20. For the people listed, the count is tied to AttackFrameCount, which has the same
// forty keys.
constexpr Array<int, Count> ExtraFramesCount = Factory.CreateIntSet(0, {
    {Merchant, 9}, {Nurse, 9}, {ArmsDealer, 9}, {Dryad, 7}, {Guide, 10}, {OldMan, 5}, {Demolitionist, 9},
    {Clothier, 7}, {GoblinTinkerer, 9}, {Wizard, 7}, {Mechanic, 9}, {SantaClaus, 9}, {Truffle, 7}, {Steampunker, 9},
    {DyeTrader, 9}, {PartyGirl, 9}, {Cyborg, 10}, {Painter, 9}, {WitchDoctor, 10}, {Pirate, 10}, {Stylist, 9},
    {BestiaryGirl, 9}, {TravellingMerchant, 10}, {Angler, 9}, {SkeletonMerchant, 9}, {TaxCollector, 9},
    {SiegeBartender, 9}, {Golfer, 9}, {Princess, 7}, {TownCat, 18}, {TownDog, 11}, {TownBunny, 20},
    {TownSlimeBlue, 6}, {TownSlimeGreen, 6}, {TownSlimeOld, 6}, {TownSlimePurple, 6}, {TownSlimeRainbow, 6},
    {TownSlimeRed, 6}, {TownSlimeYellow, 6}, {TownSlimeCopper, 6},
});

// For each person listed, this is exactly five less than ExtraFramesCount: Guide has 10 and 5,
// Dryad 7 and 2, OldMan 5 and 0. Changing one number without the other breaks that relation. The
// pets have 0 because they do not attack, whatever their extra frame count. The value 2 belongs to
// exactly the five NPCs whose AttackType is 2.
constexpr Array<int, Count> AttackFrameCount = Factory.CreateIntSet(0, {
    {Merchant, 4}, {Nurse, 4}, {ArmsDealer, 4}, {Dryad, 2}, {Guide, 5}, {OldMan, 0}, {Demolitionist, 4},
    {Clothier, 2}, {GoblinTinkerer, 4}, {Wizard, 2}, {Mechanic, 4}, {SantaClaus, 4}, {Truffle, 2}, {Steampunker, 4},
    {DyeTrader, 4}, {PartyGirl, 4}, {Cyborg, 5}, {Painter, 4}, {WitchDoctor, 5}, {Pirate, 5}, {Stylist, 4},
    {BestiaryGirl, 4}, {TravellingMerchant, 5}, {Angler, 4}, {SkeletonMerchant, 4}, {TaxCollector, 4},
    {SiegeBartender, 4}, {Golfer, 4}, {Princess, 2}, {TownCat, 0}, {TownDog, 0}, {TownBunny, 0}, {TownSlimeBlue, 0},
    {TownSlimeGreen, 0}, {TownSlimeOld, 0}, {TownSlimePurple, 0}, {TownSlimeRainbow, 0}, {TownSlimeRed, 0},
    {TownSlimeYellow, 0}, {TownSlimeCopper, 0},
});

// The three NPCs of AttackType 3 have the shortest ranges, 50 or 60, and the others start at 100.
// Pets notice danger at 250 although their AttackType is -1, so a valid range does not imply that
// the NPC can attack. OldMan is not listed and reads -1.
constexpr Array<int, Count> DangerDetectRange = Factory.CreateIntSet(-1, {
    {Demolitionist, 300}, {Merchant, 320}, {GoblinTinkerer, 300}, {ArmsDealer, 900}, {Guide, 700}, {Mechanic, 800},
    {WitchDoctor, 800}, {Steampunker, 900}, {Nurse, 300}, {Pirate, 1000}, {Cyborg, 1000}, {Clothier, 700},
    {Wizard, 700}, {Truffle, 700}, {Dryad, 1200}, {Angler, 300}, {SkeletonMerchant, 300}, {TravellingMerchant, 900},
    {DyeTrader, 60}, {Painter, 800}, {PartyGirl, 400}, {SantaClaus, 500}, {TaxCollector, 50}, {Stylist, 60},
    {BestiaryGirl, 100}, {SiegeBartender, 120}, {Golfer, 120}, {Princess, 700}, {TownDog, 250}, {TownCat, 250},
    {TownBunny, 250}, {TownSlimeBlue, 250}, {TownSlimeGreen, 250}, {TownSlimeOld, 250}, {TownSlimePurple, 250},
    {TownSlimeRainbow, 250}, {TownSlimeRed, 250}, {TownSlimeYellow, 250}, {TownSlimeCopper, 250},
});

// The value -1 means there is no attack to time, so it must not be used as a duration. It is
// written out for the pets and is also the fallback. Real times run from 12 for Stylist and
// BestiaryGirl to 600 for Dryad.
constexpr Array<int, Count> AttackTime = Factory.CreateIntSet(-1, {
    {Demolitionist, 34}, {Merchant, 34}, {GoblinTinkerer, 60}, {ArmsDealer, 40}, {Guide, 30}, {Mechanic, 34},
    {WitchDoctor, 40}, {Steampunker, 24}, {Nurse, 34}, {Pirate, 60}, {Cyborg, 60}, {Clothier, 60}, {Wizard, 30},
    {Truffle, 60}, {Dryad, 600}, {Angler, 34}, {SkeletonMerchant, 34}, {TravellingMerchant, 60}, {DyeTrader, 15},
    {Painter, 60}, {PartyGirl, 34}, {SantaClaus, 34}, {TaxCollector, 15}, {Stylist, 12}, {BestiaryGirl, 12},
    {SiegeBartender, 34}, {Golfer, 20}, {Princess, 60}, {TownDog, -1}, {TownCat, -1}, {TownBunny, -1},
    {TownSlimeBlue, -1}, {TownSlimeGreen, -1}, {TownSlimeOld, -1}, {TownSlimePurple, -1}, {TownSlimeRainbow, -1},
    {TownSlimeRed, -1}, {TownSlimeYellow, -1}, {TownSlimeCopper, -1},
});

// The fallback is 1, unlike the 0 or -1 of the neighbouring tables, so this table cannot tell
// whether an NPC attacks. DyeTrader and Princess, who do attack, hold the same 1 as the pets;
// AttackType has to be asked for that.
constexpr Array<int, Count> AttackAverageChance = Factory.CreateIntSet(1, {
    {Demolitionist, 40}, {Merchant, 30}, {GoblinTinkerer, 60}, {ArmsDealer, 30}, {Guide, 30}, {Mechanic, 30},
    {WitchDoctor, 50}, {Steampunker, 50}, {Nurse, 60}, {Pirate, 40}, {Cyborg, 30}, {Clothier, 30}, {Wizard, 30},
    {Truffle, 60}, {Dryad, 60}, {Angler, 50}, {SkeletonMerchant, 30}, {TravellingMerchant, 40}, {DyeTrader, 1},
    {Painter, 30}, {PartyGirl, 50}, {SantaClaus, 50}, {TaxCollector, 1}, {Stylist, 1}, {BestiaryGirl, 1},
    {SiegeBartender, 40}, {Golfer, 20}, {Princess, 1}, {TownDog, 1}, {TownCat, 1}, {TownBunny, 1}, {TownSlimeBlue, 1},
    {TownSlimeGreen, 1}, {TownSlimeOld, 1}, {TownSlimePurple, 1}, {TownSlimeRainbow, 1}, {TownSlimeRed, 1},
    {TownSlimeYellow, 1}, {TownSlimeCopper, 1},
});

// Selects one of four attack styles, 0 to 3, so 0 is a real style and the fallback has to be -1.
// The choice ties in with other tables: the five NPCs of type 2, Clothier, Wizard, Truffle, Dryad
// and Princess, are the ones with an entry in MagicAuraColor. Moving an NPC to another style means
// looking at its frame count, range and aura as well.
constexpr Array<int, Count> AttackType = Factory.CreateIntSet(-1, {
    {Demolitionist, 0}, {Merchant, 0}, {GoblinTinkerer, 0}, {ArmsDealer, 1}, {Guide, 1}, {Mechanic, 0},
    {WitchDoctor, 1}, {Steampunker, 1}, {Nurse, 0}, {Pirate, 1}, {Cyborg, 1}, {Clothier, 2}, {Wizard, 2},
    {Truffle, 2}, {Dryad, 2}, {Angler, 0}, {SkeletonMerchant, 0}, {TravellingMerchant, 1}, {DyeTrader, 3},
    {Painter, 1}, {PartyGirl, 0}, {SantaClaus, 0}, {TaxCollector, 3}, {Stylist, 3}, {BestiaryGirl, 0},
    {SiegeBartender, 0}, {Golfer, 0}, {Princess, 2}, {TownDog, -1}, {TownCat, -1}, {TownBunny, -1},
    {TownSlimeBlue, -1}, {TownSlimeGreen, -1}, {TownSlimeOld, -1}, {TownSlimePurple, -1}, {TownSlimeRainbow, -1},
    {TownSlimeRed, -1}, {TownSlimeYellow, -1}, {TownSlimeCopper, -1},
});

// Has entries for the eight NPCs of AttackType 1, four of the five of type 2, and Mechanic. Each
// distance is well below the same NPC's DangerDetectRange, for example 200 against 700 for Guide.
// The others, Princess included, read -1, which is not a distance.
constexpr Array<int, Count> PrettySafe = Factory.CreateIntSet(-1, {
    {ArmsDealer, 300}, {Guide, 200}, {Mechanic, 200}, {WitchDoctor, 300}, {Steampunker, 300}, {Pirate, 300},
    {Cyborg, 300}, {Clothier, 100}, {Wizard, 100}, {Truffle, 100}, {Dryad, 200}, {TravellingMerchant, 200},
    {Painter, 200},
});

// Custom auras share an alpha of 127, whereas the fallback is fully opaque white. An NPC newly
// given AttackType 2 but no entry here would get that white.
constexpr Array<Color, Count> MagicAuraColor = Factory.CreateCustomSet<Color>(Color(255, 255, 255, 255), {
    {Clothier, Color(100, 4, 227, 127)}, {Wizard, Color(255, 80, 60, 127)}, {Truffle, Color(40, 80, 255, 127)},
    {Dryad, Color(40, 255, 80, 127)}, {Princess, Color(255, 143, 197, 127)},
});

// BestiaryGirl is the one NPC with two extra textures; the other entries are 0 or 1. The listed
// zeros match the fallback and change nothing at lookup.
constexpr Array<int, Count> ExtraTextureCount = Factory.CreateIntSet(0, {
    {Demolitionist, 1}, {Merchant, 1}, {GoblinTinkerer, 0}, {ArmsDealer, 0}, {Guide, 0}, {Mechanic, 1},
    {WitchDoctor, 0}, {Steampunker, 1}, {Nurse, 1}, {Pirate, 1}, {Cyborg, 1}, {Clothier, 1}, {Wizard, 1},
    {Truffle, 0}, {Dryad, 0}, {Angler, 1}, {SkeletonMerchant, 1}, {TravellingMerchant, 1}, {DyeTrader, 1},
    {Painter, 1}, {PartyGirl, 0}, {SantaClaus, 1}, {TaxCollector, 1}, {Stylist, 1}, {BestiaryGirl, 2},
    {SiegeBartender, 0}, {Golfer, 1}, {Princess, 1}, {TownDog, 0}, {TownCat, 0}, {TownBunny, 0}, {TownSlimeBlue, 0},
    {TownSlimeGreen, 0}, {TownSlimeOld, 0}, {TownSlimePurple, 0}, {TownSlimeRainbow, 0}, {TownSlimeRed, 0},
    {TownSlimeYellow, 0}, {TownSlimeCopper, 0},
});

// The value is the row to use in TownNPCsFramingGroups, so it must stay between 0 and 7. Unlisted
// NPCs, such as Guide and Princess, fall into row 0, which makes that row the default for people.
// Rows 4, 5 and 6 serve one pet each, and row 7 is shared by the eight slimes.
constexpr Array<int, Count> NPCFramingGroup = Factory.CreateIntSet(0, {
    {Nurse, 1}, {Dryad, 1}, {PartyGirl, 1}, {Steampunker, 1}, {Mechanic, 1}, {Stylist, 1}, {BestiaryGirl, 1},
    {Angler, 2}, {Truffle, 3}, {TownCat, 4}, {TownDog, 5}, {TownBunny, 6}, {TownSlimeBlue, 7}, {TownSlimeGreen, 7},
    {TownSlimeOld, 7}, {TownSlimePurple, 7}, {TownSlimeRainbow, 7}, {TownSlimeRed, 7}, {TownSlimeYellow, 7},
    {TownSlimeCopper, 7},
});

// The outer index comes from NPCFramingGroup and the inner one is a position within that row. For
// TownSlimeBlue the group is 7, and position 5 of that row gives -6. Rows differ in length, the
// slimes' row having just 14 values, so an inner index has to be checked against its own row.
// Reordering rows means renumbering NPCFramingGroup.
const Array<List<int>, 8> TownNPCsFramingGroups = {{
    {0, 0, 0, -2, -2, -2, 0, 0, 0, 0, -2, -2, -2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
    {0, 0, 0, -2, -2, -2, 0, 0, 0, -2, -2, -2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
    {0, 0, 0, -2, -2, -2, 0, 0, -2, -2, -2, -2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
    {0, 0, -2, 0, 0, 0, 0, -2, -2, -2, 0, 0, 0, 0, -2, -2, 0, 0, 0, 0, 0, 0},
    {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 2, 2, 4, 6, 4, 2, 2, -2, -4, -6, -4, -2, -4, -4, -6, -6, -6, -4},
    {0, 0, 0, 0, 0, 0, 0, 0, -2, -2, -2, 0, 0, -2, -2, 0, 0, 4, 6, 6, 6, 6, 4, 4, 4, 4, 4, 4},
    {0, 0, -2, -4, -4, -2, 0, -2, 0, 0, 2, 4, 6, 4, 2, 0, -2, -4, -6, -6, -6, -6, -6, -6, -4, -2},
    {0, -2, 0, -2, -4, -6, -4, -2, 0, 0, 2, 2, 4, 2},
}};

} // namespace sod::NPCID::Sets

namespace sod::NPCHeadID::Sets {

// The names here resolve to head ids from NPCHeadID, so TravellingMerchant is not the NPC id used
// above, and Count is the number of heads. The normal and the shimmered head are separate ids and
// both need an entry.
constexpr Array<bool, Count> CannotBeDrawnInHousingUI = Factory.CreateBoolSet({
    TravellingMerchant, TravelingMerchantShimmered,
});

} // namespace sod::NPCHeadID::Sets
// clang-format on
