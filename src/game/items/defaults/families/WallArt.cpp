// Paintings and trophies.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// One row of the trophy table. It has no price field, because DefineTrophy gives each row the same
// shop values. Rows are filled with designated initializers, which must follow declaration order,
// so type has to stay ahead of placeStyle.
struct Trophy {
    // DefineTrophy never reads this id. It matters only to the catalogue that receives the table,
    // which needs it to tie the row to an item.
    int type;
    // The default lets the style 0 row leave the field out. A row that omits it by mistake still
    // compiles and ends up with the same tile and style as VazarUdivoraTrophy.
    int placeStyle = 0;
};

// The styles jump because this table shares TileID::Painting3X3 with kSquarePaintings. Trophies
// hold 0 to 11, 36 to 40, 54 to 62, 72, 73 and 75, and the square paintings hold the other numbers
// up to 92. A new row in either table needs a style that neither one uses; the first such number
// is 93.
constexpr Trophy kTrophies[] = {
    {.type = ItemID::VazarUdivoraTrophy},
    {.type = ItemID::EaterofWorldsTrophy, .placeStyle = 1},
    {.type = ItemID::ZezavorEzavoviTrophy, .placeStyle = 2},
    {.type = ItemID::SkeletronTrophy, .placeStyle = 3},
    {.type = ItemID::QueenBeeTrophy, .placeStyle = 4},
    {.type = ItemID::WallofFleshTrophy, .placeStyle = 5},
    {.type = ItemID::DestroyerTrophy, .placeStyle = 6},
    {.type = ItemID::ZirarozodUdoreTrophy, .placeStyle = 7},
    {.type = ItemID::ZaziruradTrophy, .placeStyle = 8},
    {.type = ItemID::DoderevudiTrophy, .placeStyle = 9},
    {.type = ItemID::DezazudiTrophy, .placeStyle = 10},
    {.type = ItemID::GolemTrophy, .placeStyle = 11},
    {.type = ItemID::MourningWoodTrophy, .placeStyle = 36},
    {.type = ItemID::DurezozuTrophy, .placeStyle = 37},
    {.type = ItemID::IceQueenTrophy, .placeStyle = 38},
    {.type = ItemID::SantaNK1Trophy, .placeStyle = 39},
    {.type = ItemID::EverscreamTrophy, .placeStyle = 40},
    {.type = ItemID::KingSlimeTrophy, .placeStyle = 54},
    {.type = ItemID::DukeFishronTrophy, .placeStyle = 55},
    {.type = ItemID::AncientCultistTrophy, .placeStyle = 56},
    {.type = ItemID::MartianSaucerTrophy, .placeStyle = 57},
    {.type = ItemID::FlyingDutchmanTrophy, .placeStyle = 58},
    {.type = ItemID::MoonLordTrophy, .placeStyle = 59},
    {.type = ItemID::BossTrophyDarkmage, .placeStyle = 60},
    {.type = ItemID::BossTrophyZedid, .placeStyle = 61},
    {.type = ItemID::BossTrophyOgre, .placeStyle = 62},
    {.type = ItemID::FairyQueenTrophy, .placeStyle = 72},
    {.type = ItemID::QueenSlimeTrophy, .placeStyle = 73},
    {.type = ItemID::RuruzedivTrophy, .placeStyle = 75},
};

// Turns one row into item settings. The style is written in the row, so moving rows around does
// not change what an item places. EaterofWorldsTrophy, for example, gets Painting3X3 with style 1
// wherever its row stands.
void DefineTrophy(Item& item, const Trophy& row) {
    DefaultToPlaceableTile(item, TileID::Painting3X3, row.placeStyle);
    // Set after the tile defaults, so 30 by 30 is the size that remains even if that helper sets
    // one of its own.
    SetSize(item, {30, 30});
    // The arguments are constants, so changing Gold(5) here reprices each trophy at once. Pricing
    // a single trophy differently would take a new field in Trophy.
    item.SetShopValues(1, Gold(5));
}

// A row for a painting that uses the same tile as the trophies but carries its own price. That
// price is the reason it is a separate type with a separate define function.
struct SquarePainting {
    int type;
    // Unlike the other row types here, this one has no explicit default, since style 0 belongs to
    // a trophy. Leaving it out would still give 0 by the rules of aggregate initialization, so
    // each row has to state it.
    int placeStyle;
    // The usual price, which a row overrides only when it differs. Silver and Gold must be usable
    // in constant expressions, because the tables built from these rows are constexpr.
    int value = Silver(50);
};

// Membership here decides the price path, whatever the item is called: GoldfishTrophy to
// SharkteethTrophy, styles 50 to 53, are priced as paintings at Silver(50), not at the Gold(5) of
// kTrophies. The gaps in the styles are the numbers that table holds, such as 36 to 40.
constexpr SquarePainting kSquarePaintings[] = {
    {.type = ItemID::BloodMoonRising, .placeStyle = 12},
    {.type = ItemID::TheHangedMan, .placeStyle = 13},
    {.type = ItemID::GloryoftheFire, .placeStyle = 14},
    {.type = ItemID::BoneWarp, .placeStyle = 15},
    {.type = ItemID::WallSkeleton, .placeStyle = 16},
    {.type = ItemID::HangingSkeleton, .placeStyle = 17},
    {.type = ItemID::SkellingtonJSkellingsworth, .placeStyle = 18},
    {.type = ItemID::TheCursedMan, .placeStyle = 19},
    {.type = ItemID::Sunflowers, .placeStyle = 20},
    {.type = ItemID::SodhavenerGothic, .placeStyle = 21},
    {.type = ItemID::GuideVellanor, .placeStyle = 22},
    {.type = ItemID::TheGuardiansGaze, .placeStyle = 23},
    {.type = ItemID::FatherofSomeone, .placeStyle = 24},
    {.type = ItemID::NurseLisa, .placeStyle = 25},
    {.type = ItemID::Discover, .placeStyle = 26},
    {.type = ItemID::HandEarth, .placeStyle = 27},
    {.type = ItemID::OldMiner, .placeStyle = 28},
    {.type = ItemID::Skelehead, .placeStyle = 29},
    {.type = ItemID::ImpFace, .placeStyle = 30},
    {.type = ItemID::OminousPresence, .placeStyle = 31},
    {.type = ItemID::ShiningMoon, .placeStyle = 32},
    {.type = ItemID::TheMerchant, .placeStyle = 33},
    {.type = ItemID::TessalDevoursHisLunch, .placeStyle = 34},
    {.type = ItemID::RareEnchantment, .placeStyle = 35},
    {.type = ItemID::BlacksmithRack, .placeStyle = 41},
    {.type = ItemID::CarpentryRack, .placeStyle = 42},
    {.type = ItemID::HelmetRack, .placeStyle = 43},
    {.type = ItemID::SpearRack, .placeStyle = 44},
    {.type = ItemID::SwordRack, .placeStyle = 45},
    {.type = ItemID::LifePreserver, .placeStyle = 46},
    {.type = ItemID::ShipsWheel, .placeStyle = 47},
    {.type = ItemID::CompassRose, .placeStyle = 48},
    {.type = ItemID::WallAnchor, .placeStyle = 49},
    {.type = ItemID::GoldfishTrophy, .placeStyle = 50},
    {.type = ItemID::BunnyfishTrophy, .placeStyle = 51},
    {.type = ItemID::SwordfishTrophy, .placeStyle = 52},
    {.type = ItemID::SharkteethTrophy, .placeStyle = 53},
    {.type = ItemID::TobrinSphinx, .placeStyle = 63},
    {.type = ItemID::WatchfulAntlion, .placeStyle = 64},
    {.type = ItemID::BurningSpirit, .placeStyle = 65},
    {.type = ItemID::JawsOfDeath, .placeStyle = 66},
    {.type = ItemID::TheSandsOfSlime, .placeStyle = 67},
    {.type = ItemID::SnakesIHateSnakes, .placeStyle = 68},
    {.type = ItemID::GolfPainting3, .placeStyle = 69},
    {.type = ItemID::Nevermore, .placeStyle = 70},
    {.type = ItemID::Reborn, .placeStyle = 71},
    {.type = ItemID::DarkSideHallow, .placeStyle = 74},
    {.type = ItemID::Outcast, .placeStyle = 76},
    {.type = ItemID::FairyGuides, .placeStyle = 77},
    {.type = ItemID::AHorribleNightforAlchemy, .placeStyle = 78},
    {.type = ItemID::MorningHunt, .placeStyle = 79},
    {.type = ItemID::SuspiciouslySparkly, .placeStyle = 80, .value = Gold(10)},
    {.type = ItemID::Requiem, .placeStyle = 81},
    {.type = ItemID::CatSword, .placeStyle = 82},
    {.type = ItemID::ZembritsSummon, .placeStyle = 83},
    {.type = ItemID::HighPitch, .placeStyle = 84},
    {.type = ItemID::AMachineforSodhaveners, .placeStyle = 85},
    {.type = ItemID::HavenBladeChronicles, .placeStyle = 86, .value = Gold(10)},
    {.type = ItemID::BennyQuibbard, .placeStyle = 87},
    {.type = ItemID::LizardKing, .placeStyle = 88},
    {.type = ItemID::MySon, .placeStyle = 89, .value = Gold(1)},
    {.type = ItemID::Duality, .placeStyle = 90},
    {.type = ItemID::ParsecPals, .placeStyle = 91},
    {.type = ItemID::SunOrnament, .placeStyle = 92},
};

// Places the same tile as DefineTrophy, so only the style tells the two groups apart once placed.
// SuspiciouslySparkly, for instance, becomes Painting3X3 style 80 with a value of Gold(10).
void DefineSquarePainting(Item& item, const SquarePainting& row) {
    DefaultToPlaceableTile(item, TileID::Painting3X3, row.placeStyle);
    SetSize(item, {30, 30});
    // Assigned directly instead of through SetShopValues, so a painting's row controls its value
    // and nothing else about its shop settings. It comes last, so the row's price wins over a
    // value set by the tile defaults.
    item.value = row.value;
}

// A row for the Painting6X4 tile. Styles are counted separately for each tile, so a number here
// may repeat one from another table without a clash.
struct LargePainting {
    int type;
    // The 0 default serves TheEyeSeestheEnd, the one row that leaves it out.
    int placeStyle = 0;
    int value = Silver(50);
};

// Styles run from 0 to 65 without a gap, and this is the only table here that uses Painting6X4, so
// the next unused number is 66. Rows without a value cost Silver(50); NotSoLostInParadise at
// Silver(250) and MoonmanandCompany at Gold(3) are among those that override it.
constexpr LargePainting kLargePaintings[] = {
    {.type = ItemID::TheEyeSeestheEnd},
    {.type = ItemID::SomethingEvilisWatchingYou, .placeStyle = 1},
    {.type = ItemID::TheTwinsHaveAwoken, .placeStyle = 2},
    {.type = ItemID::TheScreamer, .placeStyle = 3},
    {.type = ItemID::GoblinsPlayingPoker, .placeStyle = 4},
    {.type = ItemID::Dryadisque, .placeStyle = 5},
    {.type = ItemID::Impact, .placeStyle = 6},
    {.type = ItemID::PoweredbyBirds, .placeStyle = 7},
    {.type = ItemID::TheDestroyer, .placeStyle = 8},
    {.type = ItemID::ThePersistencyofEyes, .placeStyle = 9},
    {.type = ItemID::UnicornCrossingtheHallows, .placeStyle = 10},
    {.type = ItemID::GreatWave, .placeStyle = 11},
    {.type = ItemID::StarryNight, .placeStyle = 12},
    {.type = ItemID::FacingtheCerebralMastermind, .placeStyle = 13},
    {.type = ItemID::LakeofFire, .placeStyle = 14},
    {.type = ItemID::TrioSuperHeroes, .placeStyle = 15},
    {.type = ItemID::TheCreationoftheGuide, .placeStyle = 16},
    {.type = ItemID::JackingSkeletron, .placeStyle = 17},
    {.type = ItemID::BitterHarvest, .placeStyle = 18},
    {.type = ItemID::BloodMoonCountess, .placeStyle = 19},
    {.type = ItemID::HallowsEve, .placeStyle = 20},
    {.type = ItemID::MorbidCuriosity, .placeStyle = 21},
    {.type = ItemID::TigerSkin, .placeStyle = 22},
    {.type = ItemID::LeopardSkin, .placeStyle = 23},
    {.type = ItemID::ZebraSkin, .placeStyle = 24},
    {.type = ItemID::TreasureMap, .placeStyle = 25},
    {.type = ItemID::PillaginMePixels, .placeStyle = 26},
    {.type = ItemID::PaintingCastleMarsberg, .placeStyle = 27},
    {.type = ItemID::PaintingMartiaLisa, .placeStyle = 28},
    {.type = ItemID::PaintingTheTruthIsUpThere, .placeStyle = 29},
    {.type = ItemID::SparkyPainting, .placeStyle = 30},
    {.type = ItemID::PaintingAcorns, .placeStyle = 31},
    {.type = ItemID::PaintingColdSnap, .placeStyle = 32},
    {.type = ItemID::PaintingCursedSaint, .placeStyle = 33},
    {.type = ItemID::PaintingSnowfellas, .placeStyle = 34},
    {.type = ItemID::PaintingTheSeason, .placeStyle = 35},
    {.type = ItemID::MoonLordPainting, .placeStyle = 36},
    {.type = ItemID::LifeAboveTheSand, .placeStyle = 37},
    {.type = ItemID::Oasis, .placeStyle = 38},
    {.type = ItemID::PrehistoryPreserved, .placeStyle = 39},
    {.type = ItemID::AncientTablet, .placeStyle = 40},
    {.type = ItemID::Uluru, .placeStyle = 41},
    {.type = ItemID::VisitingThePyramids, .placeStyle = 42},
    {.type = ItemID::GolfPainting1, .placeStyle = 43},
    {.type = ItemID::Graveyard, .placeStyle = 44},
    {.type = ItemID::Princess64, .placeStyle = 45},
    {.type = ItemID::PaintingWilson, .placeStyle = 46, .value = Gold(1)},
    {.type = ItemID::PaintingWillow, .placeStyle = 47, .value = Gold(1)},
    {.type = ItemID::PaintingWendy, .placeStyle = 48, .value = Gold(1)},
    {.type = ItemID::PaintingWolfgang, .placeStyle = 49, .value = Gold(1)},
    {.type = ItemID::RemnantsofDevotion, .placeStyle = 50},
    {.type = ItemID::NotSoLostInParadise, .placeStyle = 51, .value = Silver(250)},
    {.type = ItemID::OcularResonance, .placeStyle = 52},
    {.type = ItemID::WingsofEvil, .placeStyle = 53},
    {.type = ItemID::Constellation, .placeStyle = 54},
    {.type = ItemID::Eyezorhead, .placeStyle = 55},
    {.type = ItemID::DreadoftheRedSea, .placeStyle = 56},
    {.type = ItemID::DoNotEattheVileMushroom, .placeStyle = 57},
    {.type = ItemID::KestruneTheBlueTiger, .placeStyle = 58},
    {.type = ItemID::MoonmanandCompany, .placeStyle = 59, .value = Gold(3)},
    {.type = ItemID::SunshineofOndrelle, .placeStyle = 60},
    {.type = ItemID::Purity, .placeStyle = 61, .value = Gold(1)},
    {.type = ItemID::LadyOfTheLake, .placeStyle = 62},
    {.type = ItemID::PlacePainting, .placeStyle = 63},
    {.type = ItemID::PrincessStyle, .placeStyle = 64},
    {.type = ItemID::HoplitePizza, .placeStyle = 65},
};

// The tile is fixed here and not stored in the row, so putting a painting in the wrong table gives
// it the wrong tile while still compiling. GolfPainting1 belongs here, while GolfPainting2, 3 and
// 4 each sit in a different table.
void DefineLargePainting(Item& item, const LargePainting& row) {
    DefaultToPlaceableTile(item, TileID::Painting6X4, row.placeStyle);
    // This is the size of the item, not of the placed picture, which is why it matches the other
    // painting sizes although the tile differs.
    SetSize(item, {30, 30});
    item.value = row.value;
}

// A row for the Painting2X3 tile. It has the same fields as LargePainting, but the distinct type
// stops a row from being passed to a define function for another tile.
struct TallPainting {
    int type;
    int placeStyle = 0;
    int value = Silver(50);
};

// Styles 0 to 15 are followed by 19 to 28, so a row's position does not equal its style after
// StrangeGrowth. HappyLittleTree is the seventeenth row, at index 16, yet has style 19; deriving
// styles from position would shift it and the rows after it.
constexpr TallPainting kTallPaintings[] = {
    {.type = ItemID::Waldo},
    {.type = ItemID::Darkness, .placeStyle = 1},
    {.type = ItemID::DarkSoulReaper, .placeStyle = 2},
    {.type = ItemID::Land, .placeStyle = 3},
    {.type = ItemID::TrappedGhost, .placeStyle = 4},
    {.type = ItemID::AmericanExplosive, .placeStyle = 5},
    {.type = ItemID::GloriousNight, .placeStyle = 6},
    {.type = ItemID::BandageBoy, .placeStyle = 7},
    {.type = ItemID::DivineEye, .placeStyle = 8},
    {.type = ItemID::GolfPainting2, .placeStyle = 9},
    {.type = ItemID::GhostManifestation, .placeStyle = 10},
    {.type = ItemID::WickedUndead, .placeStyle = 11},
    {.type = ItemID::BloodyGoblet, .placeStyle = 12},
    {.type = ItemID::PaintingOfALass, .placeStyle = 13},
    {.type = ItemID::SufficientlyAdvanced, .placeStyle = 14},
    {.type = ItemID::StrangeGrowth, .placeStyle = 15},
    {.type = ItemID::HappyLittleTree, .placeStyle = 19},
    {.type = ItemID::StrangeDeadFellows, .placeStyle = 20},
    {.type = ItemID::Secrets, .placeStyle = 21},
    {.type = ItemID::Thunderbolt, .placeStyle = 22, .value = Gold(1)},
    {.type = ItemID::Crustography, .placeStyle = 23, .value = Silver(250)},
    {.type = ItemID::TheWerewolf, .placeStyle = 24, .value = Gold(1)},
    {.type = ItemID::BlessingfromTheHeavens, .placeStyle = 25},
    {.type = ItemID::LoveisintheTrashSlot, .placeStyle = 26},
    {.type = ItemID::Fangs, .placeStyle = 27, .value = Silver(250)},
    {.type = ItemID::HailtotheKing, .placeStyle = 28, .value = Gold(1)},
};

// Waldo shows both defaults at work: its row gives only a type, so it becomes Painting2X3 style 0
// with a value of Silver(50).
void DefineTallPainting(Item& item, const TallPainting& row) {
    DefaultToPlaceableTile(item, TileID::Painting2X3, row.placeStyle);
    SetSize(item, {30, 30});
    item.value = row.value;
}

// A row for the Painting3X2 tile, with width and height swapped compared with the Painting2X3 rows
// above. Check which of the two a new painting needs before choosing a table.
struct WidePainting {
    int type;
    int placeStyle = 0;
    int value = Silver(50);
};

// Styles run from 0 to 36 without a gap. The prices vary most here: styles 2 to 15 are Gold(1), 22
// and 26 to 28 are Silver(250), 29 is Gold(10), and the rest keep the default. A new row that
// omits its value gets Silver(50), even among dearer neighbours.
constexpr WidePainting kWidePaintings[] = {
    {.type = ItemID::DemonsEye},
    {.type = ItemID::FindingGold, .placeStyle = 1},
    {.type = ItemID::FirstEncounter, .placeStyle = 2, .value = Gold(1)},
    {.type = ItemID::GoodMorning, .placeStyle = 3, .value = Gold(1)},
    {.type = ItemID::UndergroundReward, .placeStyle = 4, .value = Gold(1)},
    {.type = ItemID::ThroughtheWindow, .placeStyle = 5, .value = Gold(1)},
    {.type = ItemID::PlaceAbovetheClouds, .placeStyle = 6, .value = Gold(1)},
    {.type = ItemID::DoNotStepontheGrass, .placeStyle = 7, .value = Gold(1)},
    {.type = ItemID::ColdWatersintheWhiteLand, .placeStyle = 8, .value = Gold(1)},
    {.type = ItemID::LightlessChasms, .placeStyle = 9, .value = Gold(1)},
    {.type = ItemID::TheLandofDeceivingLooks, .placeStyle = 10, .value = Gold(1)},
    {.type = ItemID::Daylight, .placeStyle = 11, .value = Gold(1)},
    {.type = ItemID::SecretoftheSands, .placeStyle = 12, .value = Gold(1)},
    {.type = ItemID::DeadlandComesAlive, .placeStyle = 13, .value = Gold(1)},
    {.type = ItemID::EvilPresence, .placeStyle = 14, .value = Gold(1)},
    {.type = ItemID::SkyGuardian, .placeStyle = 15, .value = Gold(1)},
    {.type = ItemID::LivingGore, .placeStyle = 16},
    {.type = ItemID::FlowingMagma, .placeStyle = 17},
    {.type = ItemID::Holly, .placeStyle = 18},
    {.type = ItemID::GolfPainting4, .placeStyle = 19},
    {.type = ItemID::StillLife, .placeStyle = 20},
    {.type = ItemID::SeeTheWorldForWhatItIs, .placeStyle = 21},
    {.type = ItemID::WhatLurksBelow, .placeStyle = 22, .value = Silver(250)},
    {.type = ItemID::ThisIsGettingOutOfHand, .placeStyle = 23},
    {.type = ItemID::Buddies, .placeStyle = 24},
    {.type = ItemID::MidnightSun, .placeStyle = 25},
    {.type = ItemID::CouchGag, .placeStyle = 26, .value = Silver(250)},
    {.type = ItemID::SilentFish, .placeStyle = 27, .value = Silver(250)},
    {.type = ItemID::TheDuke, .placeStyle = 28, .value = Silver(250)},
    {.type = ItemID::RoyalRomance, .placeStyle = 29, .value = Gold(10)},
    {.type = ItemID::Bioluminescence, .placeStyle = 30},
    {.type = ItemID::Wildflowers, .placeStyle = 31},
    {.type = ItemID::VikingVoyage, .placeStyle = 32},
    {.type = ItemID::Bifrost, .placeStyle = 33},
    {.type = ItemID::Heartlands, .placeStyle = 34},
    {.type = ItemID::ForestTroll, .placeStyle = 35},
    {.type = ItemID::AuroraBorealis, .placeStyle = 36},
};

// RoyalRomance, for example, becomes Painting3X2 style 29 with a value of Gold(10), taken straight
// from its row.
void DefineWidePainting(Item& item, const WidePainting& row) {
    DefaultToPlaceableTile(item, TileID::Painting3X2, row.placeStyle);
    SetSize(item, {30, 30});
    item.value = row.value;
}

// Holds bare item ids, so the order is data: an id's position supplies its style. Add new relics
// at the end, since inserting, removing or sorting entries shifts the style of those that follow.
// The order differs from the trophies: KingSlimeMasterTrophy is at index 5, while KingSlimeTrophy
// has style 54 on its own tile.
constexpr int kRelicsByStyle[] = {
    ItemID::VazarUdivoraMasterTrophy,   ItemID::EaterofWorldsMasterTrophy,
    ItemID::ZezavorEzavoviMasterTrophy, ItemID::SkeletronMasterTrophy,
    ItemID::QueenBeeMasterTrophy,       ItemID::KingSlimeMasterTrophy,
    ItemID::WallofFleshMasterTrophy,    ItemID::TwinsMasterTrophy,
    ItemID::DestroyerMasterTrophy,      ItemID::ZirarozodUdoreMasterTrophy,
    ItemID::DezazudiMasterTrophy,       ItemID::GolemMasterTrophy,
    ItemID::DukeFishronMasterTrophy,    ItemID::LunaticCultistMasterTrophy,
    ItemID::MoonLordMasterTrophy,       ItemID::UFOMasterTrophy,
    ItemID::FlyingDutchmanMasterTrophy, ItemID::MourningWoodMasterTrophy,
    ItemID::DurezozuMasterTrophy,       ItemID::IceQueenMasterTrophy,
    ItemID::EverscreamMasterTrophy,     ItemID::SantankMasterTrophy,
    ItemID::DarkMageMasterTrophy,       ItemID::OgreMasterTrophy,
    ItemID::ZedidMasterTrophy,          ItemID::FairyQueenMasterTrophy,
    ItemID::QueenSlimeMasterTrophy,     ItemID::RuruzedivMasterTrophy,
};

// Takes a plain style instead of a row, because relics differ from one another in nothing else.
// There is no SetSize call, so a relic keeps whatever size it has after the tile defaults, unlike
// the 30 by 30 wall pieces.
void DefineRelic(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::MasterTrophyBase, style);
    // Both arguments are shared by each relic. The price equals that of the trophies, but the
    // first argument differs, so the two calls cannot be merged without passing it in.
    item.SetShopValues(-13, Gold(5));
}

} // namespace

// The tables and define functions have internal linkage, so this call is how the rest of the
// program gets these items. Each table must be paired with the function for its own row type, and
// a new table has no effect until it is registered here.
void AddWallArt(Catalogue& catalogue) {
    catalogue.Add(kTrophies, DefineTrophy);
    catalogue.Add(kSquarePaintings, DefineSquarePainting);
    catalogue.Add(kLargePaintings, DefineLargePainting);
    catalogue.Add(kTallPaintings, DefineTallPainting);
    catalogue.Add(kWidePaintings, DefineWidePainting);
    // Uses AddStyles because the array has ids but no style field, while the tables above state
    // their styles in each row and go through Add.
    catalogue.AddStyles(kRelicsByStyle, DefineRelic);
}

} // namespace sod::ItemDefaults
