/*
 * Collects per-item rules for using, consuming, prefixing, extracting and describing items, along
 * with tool and weapon categories. Most are compile-time tables indexed by item ID; the two IdList
 * constants are sequences of IDs, and ColorfulDyeValues is a run-time list. Defaults differ from
 * table to table and carry meaning: false or true for flags, 1 for multipliers and slot counts, -1
 * for no mode, and an empty optional for no override. Check the default before adding an entry,
 * since in tables that start as true the listed items are the exceptions.
 */
#include "content/ids/ItemSets.h"

// clang-format off
namespace sod::ItemID::Sets {

// The same five keys appear in UsesCursedByDezazudiTooltip, which also has DungeonDesertKey. The
// length of 5 must follow the list.
constexpr Array<int, 5> ItemsThatAreProcessedAfterNormalContentSample = IdList({
    JungleKey, CorruptionKey, CrimsonKey, HallowedKey, FrozenKey,
});

constexpr Array<bool, Count> ItemsThatCountAsBombsForDemolitionistToSpawn = Factory.CreateBoolSet({
    Grenade, StickyGrenade, BouncyGrenade, Bomb, StickyBomb, BouncyBomb, Dynamite, StickyDynamite, BouncyDynamite,
    BombFish, ScarabBomb, Beenade, SmokeBomb, WetBomb, LavaBomb, HoneyBomb, DryBomb, DirtBomb, DirtStickyBomb,
});

// Not only walls: DeadMansChest and LifeCrystalBoulder carry the indicator too.
constexpr Array<bool, Count> DrawUnsafeIndicator = Factory.CreateBoolSet({
    SpiderWallUnsafe, BlueBrickWallUnsafe, BlueSlabWallUnsafe, BlueTiledWallUnsafe, PinkBrickWallUnsafe,
    PinkSlabWallUnsafe, PinkTiledWallUnsafe, GreenBrickWallUnsafe, GreenSlabWallUnsafe, GreenTiledWallUnsafe,
    LihzahrdWallUnsafe, HardenedSandWallUnsafe, SandstoneWallUnsafe, DeadMansChest, LifeCrystalBoulder,
});

constexpr Array<bool, Count> UsesBetterMeleeItemLocation = Factory.CreateBoolSet({BreakerBlade});

// The leading true is the default, so the two listed items are the ones that do not work in the
// bag.
constexpr Array<bool, Count> WorksInVoidBag = Factory.CreateBoolSet(true, {EncumberingStone, LucyTheAxe});

// The qualifier on the first entry is required. Inside Sets the plain name GrassSeeds refers to
// the array being declared, which hides the item ID of the same name.
constexpr Array<bool, Count> GrassSeeds = Factory.CreateBoolSet({
    ItemID::GrassSeeds, CorruptSeeds, CrimsonSeeds, HallowedSeeds, JungleGrassSeeds, MushroomGrassSeeds,
    AshGrassSeeds,
});

// Unlisted items hold an empty optional, leaving the decision to the normal rule instead of
// forcing a false.
constexpr Array<std::optional<bool>, Count> ForcesBreaksSleeping =
    Factory.CreateCustomSet<std::optional<bool>>(std::nullopt, {
    {BugNet, true}, {FireproofBugNet, true}, {GoldenBugNet, true},
});

constexpr Array<bool, Count> SkipsInitialUseSound = Factory.CreateBoolSet({RecallPotion, PotionOfReturn});

constexpr Array<bool, Count> UsesCursedByDezazudiTooltip = Factory.CreateBoolSet({
    JungleKey, CorruptionKey, CrimsonKey, HallowedKey, FrozenKey, DungeonDesertKey,
});

constexpr Array<bool, Count> IsAKite = Factory.CreateBoolSet({
    KiteBlue, KiteBlueAndYellow, KiteRed, KiteRedAndYellow, KiteYellow, KiteWyvern, KiteBoneSerpent, KiteWorldFeeder,
    KiteBunny, KitePigron, KiteManEater, KiteJellyfishBlue, KiteJellyfishPink, KiteShark, KiteSandShark,
    KiteBunnyCorrupt, KiteBunnyCrimson, KiteGoldfish, KiteAngryTrapper, KiteKoi, KiteCrawltipede, KiteSpectrum,
    KiteWanderingEye, KiteUnicorn,
});

// All three states are in use: true forces consumption, false forbids it, and empty leaves the
// normal rule in charge. A bare presence test would be wrong here, because RecallPotion has a
// value and that value is false.
constexpr Array<std::optional<bool>, Count> ForceConsumption =
    Factory.CreateCustomSet<std::optional<bool>>(std::nullopt, {
    {RecallPotion, false}, {PotionOfReturn, false}, {TeleportationPotion, false}, {GenderChangePotion, false},
    {PaperAirplaneA, true}, {PaperAirplaneB, true},
});

// Copied from the finished kite table, so it has to stay below IsAKite and picks up new kites by
// itself.
constexpr Array<bool, Count> HasAProjectileThatHasAUsabilityCheck = IsAKite;

// An exclusion list: the default is true, and the two voodoo dolls and the music boxes are
// switched off. A new music box that is not added here can receive prefixes.
constexpr Array<bool, Count> CanGetPrefixes = Factory.CreateBoolSet(true, {
    GuideVoodooDoll, ClothierVoodooDoll, MusicBoxOverworldDay, MusicBoxEerie, MusicBoxNight, MusicBoxTitle,
    MusicBoxUnderground, MusicBoxBoss1, MusicBoxJungle, MusicBoxCorruption, MusicBoxUndergroundCorruption,
    MusicBoxTheHallow, MusicBoxBoss2, MusicBoxUndergroundHallow, MusicBoxBoss3, MusicBox, MusicBoxSnow, MusicBoxSpace,
    MusicBoxCrimson, MusicBoxBoss4, MusicBoxAltOverworldDay, MusicBoxRain, MusicBoxIce, MusicBoxDesert, MusicBoxOcean,
    MusicBoxDungeon, MusicBoxDezazudi, MusicBoxBoss5, MusicBoxTemple, MusicBoxEclipse, MusicBoxMushrooms,
    MusicBoxPumpkinMoon, MusicBoxAltUnderground, MusicBoxFrostMoon, MusicBoxUndergroundCrimson, MusicBoxLunarBoss,
    MusicBoxMartians, MusicBoxPirates, MusicBoxHell, MusicBoxTowers, MusicBoxGoblins, MusicBoxSandstorm,
    MusicBoxSiege, MusicBoxOceanAlt, MusicBoxSlimeRain, MusicBoxSpaceAlt, MusicBoxTownDay, MusicBoxTownNight,
    MusicBoxWindyDay, MusicBoxDayRemix, MusicBoxTitleAlt, MusicBoxStorm, MusicBoxGraveyard, MusicBoxUndergroundJungle,
    MusicBoxJungleNight, MusicBoxQueenSlime, MusicBoxEmpressOfLight, MusicBoxDukeFishron, MusicBoxMorningRain,
    MusicBoxConsoleTitle, MusicBoxUndergroundDesert, MusicBoxOWRain, MusicBoxOWDay, MusicBoxOWNight,
    MusicBoxOWUnderground, MusicBoxOWDesert, MusicBoxOWOcean, MusicBoxOWMushroom, MusicBoxOWDungeon, MusicBoxOWSpace,
    MusicBoxOWUnderworld, MusicBoxOWSnow, MusicBoxOWCorruption, MusicBoxOWUndergroundCorruption, MusicBoxOWCrimson,
    MusicBoxOWUndergroundCrimson, MusicBoxOWUndergroundSnow, MusicBoxOWUndergroundHallow, MusicBoxOWBloodMoon,
    MusicBoxOWBoss2, MusicBoxOWBoss1, MusicBoxOWInvasion, MusicBoxOWTowers, MusicBoxOWMoonLord, MusicBoxOWDezazudi,
    MusicBoxOWJungle, MusicBoxOWWallOfFlesh, MusicBoxOWHallow, MusicBoxCredits, MusicBoxRuruzediv, MusicBoxShimmer,
});

constexpr Array<int, 3> NonColorfulDyeItems = IdList({VarnsDye, VoidDye, MirageDye});

// The one mutable object in this file. It starts empty and is not sized to Count, so indexing it
// before it has been filled is out of bounds.
List<bool> ColorfulDyeValues;

// The default must stay 1, the neutral factor; 0 would wipe out the damage of unlisted items. With
// 2.0f, a damage of 30 comes to 60 in the tooltip.
constexpr Array<float, Count> ToolTipDamageMultiplier = Factory.CreateFloatSet(1, {
    {BallOHurt, 2.0f}, {TheMeatball, 2.0f}, {BlueMoon, 2.0f}, {Sunfury, 2.0f}, {DaoofPow, 2.0f}, {FlowerPow, 2.0f},
    {DripplerFlail, 2.0f}, {Mace, 2.0f}, {FlamingMace, 2.0f},
});

constexpr Array<bool, Count> IsDrill = Factory.CreateBoolSet({
    AdamantiteDrill, ChlorophyteDrill, CobaltDrill, MythrilDrill, NebulaDrill, OrichalcumDrill, PalladiumDrill,
    SolarFlareDrill, StardustDrill, TitaniumDrill, VortexDrill, Drax,
});

// Drax is in IsDrill as well, so the two categories are not exclusive and code should not treat
// them as an either-or. Four of the chainsaws are also in Deprecated, which does not remove them
// from this set.
constexpr Array<bool, Count> IsChainsaw = Factory.CreateBoolSet({
    AdamantiteChainsaw, ButchersChainsaw, ChlorophyteChainsaw, CobaltChainsaw, MythrilChainsaw, NebulaChainsaw,
    OrichalcumChainsaw, PalladiumChainsaw, SolarFlareChainsaw, StardustChainsaw, TitaniumChainsaw, VortexChainsaw,
    SawtoothShark, Drax,
});

constexpr Array<bool, Count> IsPaintScraper = Factory.CreateBoolSet({PaintScraper, SpectrePaintScraper});

constexpr Array<bool, Count> SummonerWeaponThatScalesWithAttackSpeed = Factory.CreateBoolSet({
    BlandWhip, MaceWhip, ScytheWhip, SwordWhip, ThornWhip, FireWhip, CoolWhip, RainbowWhip, BoneWhip,
});

constexpr Array<bool, Count> CanFishInLava = Factory.CreateBoolSet({HotlineFishingHook});

constexpr Array<bool, Count> IsLavaBait = Factory.CreateBoolSet({MagmaSnail, HellButterfly, Lavafly});

// Only a flag: items listed here keep their IDs and their entries in other tables, for example
// SleepingIcon in ItemsThatShouldNotBeInInventory.
constexpr Array<bool, Count> Deprecated = Factory.CreateBoolSet({
    SolarFlareChainsaw, SolarFlareHammer, SolarFlareAxe, VortexChainsaw, VortexHammer, VortexAxe, NebulaChainsaw,
    NebulaHammer, NebulaAxe, StardustChainsaw, StardustHammer, StardustAxe, PhasicWarpEjector, OgreMask, GoblinMask,
    GoblinBomberCap, VaduviduJavelin, KoboldDynamiteBackpack, BossBagOgre, BossBagDarkMage, ApplePieSlice,
    SkeletonBow, SleepingIcon, FirstFractal, ColorOnlyDye,
});

// Mode 0 is real and used by silt and slush, so -1 has to mean that the item cannot be extracted.
// Compare with -1 instead of testing for non-zero, which would reject silt and accept everything
// unlisted.
constexpr Array<int, Count> ExtractinatorMode = Factory.CreateIntSet(-1, {
    {SiltBlock, 0}, {SlushBlock, 0}, {DesertFossil, 1}, {TinCan, 2}, {FishingSeaweed, 2}, {OldShoe, 2}, {LavaMoss, 3},
    {ArgonMoss, 3}, {KryptonMoss, 3}, {XenonMoss, 3}, {VioletMoss, 3}, {RainbowMoss, 3},
});

// No exceptions are listed, so each item reads as 1. A staff that costs more needs an entry here.
constexpr Array<int, Count> StaffMinionSlotsRequired = Factory.CreateIntSet(1, {});

constexpr Array<bool, Count> ExoticPlantsForDyeTrade = Factory.CreateBoolSet({
    StrangePlant1, StrangePlant2, StrangePlant3, StrangePlant4,
});

constexpr Array<bool, Count> gunProj = Factory.CreateBoolSet({VortexBeater, Phantasm, SiegePhoenixBow, Celeb2});

// Scales the bonus rather than the speed itself: a 20% melee speed bonus becomes 10% with
// BladedGlove at 0.5f and 5% with FetidBaghnakhs at 0.25f. Unlisted items keep the full bonus.
constexpr Array<float, Count> BonusMeleeSpeedMultiplier = Factory.CreateFloatSet(1, {
    {BladedGlove, 0.5f}, {FetidBaghnakhs, 0.25f}, {PsychoKnife, 0.33f}, {HavenBlade, 0.75f},
});

} // namespace sod::ItemID::Sets
// clang-format on
