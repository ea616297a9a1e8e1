/*
 * Maps the style number of a placed hanging or wall object to the item it drops. Each list is read
 * by position: the entry at index n is the item for style n, so the order of the entries is itself
 * the data. The row table ties one tile type to one list, and a single accessor hands that table
 * out read-only. Tile IDs keep their TileID prefix while item IDs arrive bare through the using
 * directive, which keeps the two kinds of number apart in the rows. Everything is a compile-time
 * constant, so there is no state to set up and no order of calls to respect.
 */
#include "game/world/objects/data/ObjectDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::ObjectData {
namespace {

using namespace ItemID;

// clang-format off
constexpr int kBanners[] = {
    /*   0 */ RedBanner, GreenBanner, BlueBanner, YellowBanner, AnkhBanner, SnakeBanner, OmegaBanner, WorldBanner,
    /*   8 */ SunBanner, GravityBanner, MarchingBonesBanner, NecromanticSign, RustedCompanyStandard,
    /*  13 */ RaggedBrotherhoodSigil, MoltenLegionFlag, DiabolicSigil, HellboundBanner, HellHammerBanner,
    /*  18 */ HelltowerBanner, LostHopesofManBanner, ObsidianWatcherBanner, LavaEruptsBanner, AnglerFishBanner,
    /*  23 */ AngryNimbusBanner, AnomuraFungusBanner, AntlionBanner, ArapaimaBanner, ArmoredSkeletonBanner, BatBanner,
    /*  29 */ BirdBanner, BlackRecluseBanner, BloodFeederBanner, BloodJellyBanner, BloodCrawlerBanner,
    /*  34 */ BoneSerpentBanner, BunnyBanner, ChaosElementalBanner, MimicBanner, ClownBanner, CorruptBunnyBanner,
    /*  40 */ CorruptGoldfishBanner, CrabBanner, CrimeraBanner, CrimsonAxeBanner, CursedHammerBanner, DemonBanner,
    /*  46 */ DemonEyeBanner, DerplingBanner, EaterofSoulsBanner, EnchantedSwordBanner, ZombieEskimoBanner,
    /*  51 */ FaceMonsterBanner, FloatyGrossBanner, FlyingFishBanner, FlyingSnakeBanner, FrankensteinBanner,
    /*  56 */ FungiBulbBanner, FungoFishBanner, GastropodBanner, GoblinThiefBanner, GoblinSorcererBanner,
    /*  61 */ GoblinPeonBanner, GoblinScoutBanner, GoblinWarriorBanner, GoldfishBanner, HarpyBanner, HellbatBanner,
    /*  67 */ HerplingBanner, HornetBanner, IceElementalBanner, IcyMermanBanner, FireImpBanner, JellyfishBanner,
    /*  73 */ JungleCreeperBanner, LihzahrdBanner, ManEaterBanner, MeteorHeadBanner, MothBanner, MummyBanner,
    /*  79 */ MushiLadybugBanner, ParrotBanner, PigronBanner, PiranhaBanner, PirateBanner, PixieBanner,
    /*  85 */ RaincoatZombieBanner, ReaperBanner, SharkBanner, SkeletonBanner, SkeletonMageBanner, SlimeBanner,
    /*  91 */ SnowFlinxBanner, SpiderBanner, SporeZombieBanner, SwampThingBanner, TortoiseBanner, ToxicSludgeBanner,
    /*  97 */ UmbrellaSlimeBanner, UnicornBanner, VampireBanner, VultureBanner, NypmhBanner, WerewolfBanner,
    /* 103 */ WolfBanner, WorldFeederBanner, WormBanner, WraithBanner, WyvernBanner, ZombieBanner, AngryTrapperBanner,
    /* 110 */ ArmoredVikingBanner, BlackSlimeBanner, BlueArmoredBonesBanner, BlueCultistArcherBanner,
    /* 114 */ BlueCultistCasterBanner, BlueCultistFighterBanner, BoneLeeBanner, ClingerBanner, CochinealBeetleBanner,
    /* 119 */ CorruptPenguinBanner, CorruptSlimeBanner, CorruptorBanner, CrimslimeBanner, CursedSkullBanner,
    /* 124 */ CyanBeetleBanner, DevourerBanner, DiablolistBanner, DoctorBonesBanner, DungeonSlimeBanner,
    /* 129 */ DungeonSpiritBanner, ElfArcherBanner, ElfCopterBanner, EyezorBanner, FlockoBanner, GhostBanner,
    /* 135 */ GiantBatBanner, GiantCursedSkullBanner, GiantFlyingFoxBanner, GingerbreadManBanner, GoblinArcherBanner,
    /* 140 */ GreenSlimeBanner, HeadlessHorsemanBanner, HellArmoredBonesBanner, HellhoundBanner, HoppinJackBanner,
    /* 145 */ IceBatBanner, IceGolemBanner, IceSlimeBanner, IchorStickerBanner, IlluminantBatBanner,
    /* 150 */ IlluminantSlimeBanner, JungleBatBanner, JungleSlimeBanner, KrampusBanner, LacBeetleBanner, LavaBatBanner,
    /* 156 */ LavaSlimeBanner, MartianBrainscramblerBanner, MartianDroneBanner, MartianEngineerBanner,
    /* 160 */ MartianGigazapperBanner, MartianGreyGruntBanner, MartianOfficerBanner, MartianRaygunnerBanner,
    /* 164 */ MartianZorirarGunnerBanner, MartianTeslaTurretBanner, MisterStabbyBanner, MotherSlimeBanner,
    /* 168 */ NecromancerBanner, NutcrackerBanner, PaladinBanner, PenguinBanner, PinkyBanner, PoltergeistBanner,
    /* 174 */ PossessedArmorBanner, PresentMimicBanner, PurpleSlimeBanner, RaggedCasterBanner, RainbowSlimeBanner,
    /* 179 */ RavenBanner, RedSlimeBanner, RuneWizardBanner, RustyArmoredBonesBanner, ScarecrowBanner, ZorirarBanner,
    /* 185 */ SkeletonArcherBanner, SkeletonCommandoBanner, SkeletonSniperBanner, SlimerBanner, SnatcherBanner,
    /* 190 */ SnowBallaBanner, SnowmanGangstaBanner, SpikedIceSlimeBanner, SpikedJungleSlimeBanner, SplinterlingBanner,
    /* 195 */ SquidBanner, TacticalSkeletonBanner, TheGroomBanner, TimBanner, UndeadMinerBanner, UndeadVikingBanner,
    /* 201 */ WhiteCultistArcherBanner, WhiteCultistCasterBanner, WhiteCultistFighterBanner, YellowSlimeBanner,
    /* 205 */ YetiBanner, ZombieElfBanner, GoblinSummonerBanner, SalamanderBanner, GiantShellyBanner, CrawdadBanner,
    /* 211 */ FritzBanner, CreatureFromTheDeepBanner, VaDuzAziBanner, VuvazazBanner, SeveredHandBanner,
    /* 216 */ ThePossessedBanner, ButcherBanner, PsychoBanner, DeadlySphereBanner, NailheadBanner,
    /* 221 */ PoisonousSporeBanner, MedusaBanner, GreekSkeletonBanner, GraniteFlyerBanner, GraniteGolemBanner,
    /* 226 */ BloodZombieBanner, DripplerBanner, TombCrawlerBanner, DuneSplicerBanner, FlyingAntlionBanner,
    /* 231 */ WalkingAntlionBanner, DesertGhoulBanner, DesertLamiaBanner, DesertDjinnBanner, DesertBasiliskBanner,
    /* 236 */ RavagerScorpionBanner, StardustSoldierBanner, StardustWormBanner, StardustJellyfishBanner,
    /* 240 */ StardustSpiderBanner, StardustSmallCellBanner, StardustLargeCellBanner, SolarCoriteBanner,
    /* 244 */ SolarSrollerBanner, SolarCrawltipedeBanner, SolarDrakomireRiderBanner, SolarDrakomireBanner,
    /* 248 */ SolarSolenianBanner, NebulaSoldierBanner, NebulaHeadcrabBanner, NebulaBrainBanner, NebulaBeastBanner,
    /* 253 */ VortexLarvaBanner, VortexHornetQueenBanner, VortexHornetBanner, VortexSoldierBanner,
    /* 257 */ VortexRiflemanBanner, PirateCaptainBanner, PirateDeadeyeBanner, PirateCorsairBanner,
    /* 261 */ PirateCrossbowerBanner, MartianWalkerBanner, RedDevilBanner, PinkJellyfishBanner, GreenJellyfishBanner,
    /* 266 */ DarkMummyBanner, LightMummyBanner, AngryBonesBanner, IceTortoiseBanner, SandSlimeBanner, SeaSnailBanner,
    /* 272 */ SandElementalBanner, SandsharkBanner, SandsharkCorruptBanner, SandsharkCrimsonBanner,
    /* 276 */ SandsharkHallowedBanner, TumbleweedBanner, SiegeGoblinBomberBanner, SiegeGoblinBanner,
    /* 280 */ SiegeSkeletonBanner, SiegeDrakinBanner, SiegeKoboldFlyerBanner, SiegeKoboldBanner,
    /* 284 */ SiegeWitherBeastBanner, SiegeWyvernBanner, SiegeJavelinThrowerBanner, SiegeLightningBugBanner,
    /* 288 */ TheBrideBanner, ZombieMermanBanner, EyeballFlyingFishBanner, BloodSquidBanner, BloodEelBanner,
    /* 293 */ GoblinSharkBanner, BloodNautilusBanner, DandelionBanner, GnomeBanner, RockGolemBanner, BloodMummyBanner,
    /* 299 */ SporeSkeletonBanner, SporeBatBanner, LarvaeAntlionBanner, CrimsonBunnyBanner, CrimsonGoldfishBanner,
    /* 304 */ CrimsonPenguinBanner, BigMimicCorruptionBanner, BigMimicCrimsonBanner, BigMimicHallowBanner,
    /* 308 */ MossHornetBanner, WanderingEyeBanner, ShimmerSlimeBanner,
};

// Holds 93 entries, styles 0 to 92. Trophies are not one block: they sit at 0-11, 36-40, 50-62,
// 72-73 and 75, with paintings, racks and wall ornaments between them, so code must not test for a
// trophy by a single index range. A new item belongs at the end, because inserting one earlier
// moves each later style to its neighbour's item. The number at the start of a line is the index
// of its first entry and has to be kept in step by hand: the line marked 31 has six entries, so
// the next is marked 37.
constexpr int kPainting3X3[] = {
    /*   0 */ VazarUdivoraTrophy, EaterofWorldsTrophy, ZezavorEzavoviTrophy, SkeletronTrophy, QueenBeeTrophy,
    /*   5 */ WallofFleshTrophy, DestroyerTrophy, ZirarozodUdoreTrophy, ZaziruradTrophy, DoderevudiTrophy,
    /*  10 */ DezazudiTrophy, GolemTrophy, BloodMoonRising, TheHangedMan, GloryoftheFire, BoneWarp, WallSkeleton,
    /*  17 */ HangingSkeleton, SkellingtonJSkellingsworth, TheCursedMan, Sunflowers, SodhavenerGothic, GuideVellanor,
    /*  23 */ TheGuardiansGaze, FatherofSomeone, NurseLisa, Discover, HandEarth, OldMiner, Skelehead, ImpFace,
    /*  31 */ OminousPresence, ShiningMoon, TheMerchant, TessalDevoursHisLunch, RareEnchantment, MourningWoodTrophy,
    /*  37 */ DurezozuTrophy, IceQueenTrophy, SantaNK1Trophy, EverscreamTrophy, BlacksmithRack, CarpentryRack,
    /*  43 */ HelmetRack, SpearRack, SwordRack, LifePreserver, ShipsWheel, CompassRose, WallAnchor, GoldfishTrophy,
    /*  51 */ BunnyfishTrophy, SwordfishTrophy, SharkteethTrophy, KingSlimeTrophy, DukeFishronTrophy,
    /*  56 */ AncientCultistTrophy, MartianSaucerTrophy, FlyingDutchmanTrophy, MoonLordTrophy, BossTrophyDarkmage,
    /*  61 */ BossTrophyZedid, BossTrophyOgre, TobrinSphinx, WatchfulAntlion, BurningSpirit, JawsOfDeath,
    /*  67 */ TheSandsOfSlime, SnakesIHateSnakes, GolfPainting3, Nevermore, Reborn, FairyQueenTrophy, QueenSlimeTrophy,
    /*  74 */ DarkSideHallow, RuruzedivTrophy, Outcast, FairyGuides, AHorribleNightforAlchemy, MorningHunt,
    /*  80 */ SuspiciouslySparkly, Requiem, CatSword, ZembritsSummon, HighPitch, AMachineforSodhaveners,
    /*  86 */ HavenBladeChronicles, BennyQuibbard, LizardKing, MySon, Duality, ParsecPals, SunOrnament,
};

// Styles 15 to 18 all give StrangeGrowth, so four different pictures return the same item. The
// repeats must stay: folding them into one entry would pull HappyLittleTree from 19 down to 16 and
// shift everything behind it by three. It also means the list can't be inverted, since looking up
// StrangeGrowth finds four styles and not one. The 29 entries cover styles 0 to 28.
constexpr int kPainting2X3[] = {
    /*   0 */ Waldo, Darkness, DarkSoulReaper, Land, TrappedGhost, AmericanExplosive, GloriousNight, BandageBoy,
    /*   8 */ DivineEye, GolfPainting2, GhostManifestation, WickedUndead, BloodyGoblet, PaintingOfALass,
    /*  14 */ SufficientlyAdvanced, StrangeGrowth, StrangeGrowth, StrangeGrowth, StrangeGrowth, HappyLittleTree,
    /*  20 */ StrangeDeadFellows, Secrets, Thunderbolt, Crustography, TheWerewolf, BlessingfromTheHeavens,
    /*  26 */ LoveisintheTrashSlot, Fangs, HailtotheKing,
};

// Covers styles 0 to 36. This list and the 2X3 one differ only in the order of the two digits, yet
// their styles are unrelated: index 9 is LightlessChasms here and GolfPainting2 there. Swapping
// the two lists in the row table would still compile, because both are plain int arrays, and would
// show up only as wrong drops in play. It would also leave styles 29 to 36 of this tile with no
// entry, as the other list is shorter.
constexpr int kPainting3X2[] = {
    /*   0 */ DemonsEye, FindingGold, FirstEncounter, GoodMorning, UndergroundReward, ThroughtheWindow,
    /*   6 */ PlaceAbovetheClouds, DoNotStepontheGrass, ColdWatersintheWhiteLand, LightlessChasms,
    /*  10 */ TheLandofDeceivingLooks, Daylight, SecretoftheSands, DeadlandComesAlive, EvilPresence, SkyGuardian,
    /*  16 */ LivingGore, FlowingMagma, Holly, GolfPainting4, StillLife, SeeTheWorldForWhatItIs, WhatLurksBelow,
    /*  23 */ ThisIsGettingOutOfHand, Buddies, MidnightSun, CouchGag, SilentFish, TheDuke, RoyalRomance,
    /*  30 */ Bioluminescence, Wildflowers, VikingVoyage, Bifrost, Heartlands, ForestTroll, AuroraBorealis,
};

// Covers styles 0 to 65. Not everything here is a painting: TigerSkin, LeopardSkin and ZebraSkin
// hold indices 22 to 24. A number inside an item name is not a style number, and a named series
// may be spread over several tile types. GolfPainting1 is style 43 here, while GolfPainting2 is
// style 9 of the 2X3 list, GolfPainting3 is style 69 of the 3X3 list and GolfPainting4 is style 19
// of the 3X2 list.
constexpr int kPainting6X4[] = {
    /*   0 */ TheEyeSeestheEnd, SomethingEvilisWatchingYou, TheTwinsHaveAwoken, TheScreamer, GoblinsPlayingPoker,
    /*   5 */ Dryadisque, Impact, PoweredbyBirds, TheDestroyer, ThePersistencyofEyes, UnicornCrossingtheHallows,
    /*  11 */ GreatWave, StarryNight, FacingtheCerebralMastermind, LakeofFire, TrioSuperHeroes, TheCreationoftheGuide,
    /*  17 */ JackingSkeletron, BitterHarvest, BloodMoonCountess, HallowsEve, MorbidCuriosity, TigerSkin, LeopardSkin,
    /*  24 */ ZebraSkin, TreasureMap, PillaginMePixels, PaintingCastleMarsberg, PaintingMartiaLisa,
    /*  29 */ PaintingTheTruthIsUpThere, SparkyPainting, PaintingAcorns, PaintingColdSnap, PaintingCursedSaint,
    /*  34 */ PaintingSnowfellas, PaintingTheSeason, MoonLordPainting, LifeAboveTheSand, Oasis, PrehistoryPreserved,
    /*  40 */ AncientTablet, Uluru, VisitingThePyramids, GolfPainting1, Graveyard, Princess64, PaintingWilson,
    /*  47 */ PaintingWillow, PaintingWendy, PaintingWolfgang, RemnantsofDevotion, NotSoLostInParadise,
    /*  52 */ OcularResonance, WingsofEvil, Constellation, Eyezorhead, DreadoftheRedSea, DoNotEattheVileMushroom,
    /*  58 */ KestruneTheBlueTiger, MoonmanandCompany, SunshineofOndrelle, Purity, LadyOfTheLake, PlacePainting,
    /*  64 */ PrincessStyle, HoplitePizza,
};

// Seven styles, 0 to 6, in an order that is neither alphabetical nor safe to sort. Style 0 gives
// the ruby lock and style 6 the amber one; sorting by name would put amber at 0 and hand out the
// wrong lock for styles that are already in use.
constexpr int kGemLocks[] = {
    /*   0 */ GemLockRuby, GemLockSapphire, GemLockEmerald, GemLockTopaz, GemLockAmethyst, GemLockDiamond,
    /*   6 */ GemLockAmber,
};

// Style 0 is the plain pot with no plant named, and styles 1 to 8 are the planted ones, so a
// plant's position counts from one. Deathweed takes two entries, 6 for the corrupt form and 7 for
// the crimson form, which is why Fireblossom is at 8 and not 7. Code that counts kinds of herb
// would therefore be off by one from that point on.
constexpr int kPotsSuspended[] = {
    /*   0 */ PotSuspended, PotSuspendedDaybloom, PotSuspendedMoonglow, PotSuspendedWaterleaf, PotSuspendedShiverthorn,
    /*   5 */ PotSuspendedBlinkroot, PotSuspendedDeathweedCorrupt, PotSuspendedDeathweedCrimson,
    /*   8 */ PotSuspendedFireblossom,
};
// clang-format on

constexpr StyledDrop kRows[] = {
    {TileID::Banners, kBanners},
    {TileID::Painting3X3, kPainting3X3},
    {TileID::Painting2X3, kPainting2X3},
    {TileID::Painting3X2, kPainting3X2},
    {TileID::Painting6X4, kPainting6X4},
    {TileID::GemLocks, kGemLocks},
    {TileID::PotsSuspended, kPotsSuspended},
};

} // namespace

// The view covers constants with static storage duration, so it stays valid for the whole run and
// callers may keep it without copying the rows. The elements are const and can't be changed
// through it. The table and its lists sit in an unnamed namespace, which lets another source file
// use the name kRows for its own table without a clash at link time.
std::span<const StyledDrop> HangingDrops() {
    // The array converts to a span and brings its length along, seven rows at present, so adding a
    // row needs no count to be updated. A new list has no effect until a row names it, since the
    // rows are the only way out of this file. Each tile type appears in just one row, and keeping
    // it so means that a search gives the same answer from either end.
    return kRows;
}

} // namespace sod::ObjectData
