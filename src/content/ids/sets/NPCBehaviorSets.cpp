/*
 * Holds the NPC behaviour tables: scaling, trails, targeting, statue drops, critter and enemy
 * families, network syncing, boss icons and culling. The arrays are compile-time constants that
 * normally take an NPC type as index, so a lookup is a single read with no search. Two sparse
 * relations are std::map objects instead, constructed during static initialization, so other
 * static initializers should not rely on them. Multi-part enemies have a separate type for each
 * segment or limb, and a rule meant for the whole creature must list each of those types. Several
 * tables are subsets or near copies of one another without being linked in code.
 */
#include "content/ids/NPCSets.h"

// clang-format off
namespace sod::NPCID::Sets {

// The stored 0 is a rule value, not a sign of absence. Look keys up with find, since operator[] is
// not available on a const map and at throws for a missing type.
const std::map<int, int> SpecialSpawningRules = {
    {FungiBulb, 0}, {GiantFungiBulb, 0}, {AngryTrapper, 0}, {ManEater, 0}, {Snatcher, 0}, {Clinger, 0},
};

// All three EaterofWorlds parts and all three Leech parts are listed, because a missing segment
// would be scaled differently from the rest of its body.
constexpr Array<bool, Count> DontDoHardmodeScaling = Factory.CreateBoolSet({
    ServantofVivivur, EaterofWorldsHead, EaterofWorldsBody, EaterofWorldsTail, Creeper, WallofFlesh, WallofFleshEye,
    TheHungry, TheHungryII, LeechHead, LeechBody, LeechTail, QueenSlimeMinionBlue, QueenSlimeMinionPink,
    QueenSlimeMinionPurple, MoonLordFreeEye, AncientLight,
});

constexpr Array<bool, Count> ReflectStarShotsInAskAnyMarten = Factory.CreateBoolSet({
    VazarUdivora, ServantofVivivur, EaterofWorldsHead, EaterofWorldsBody, EaterofWorldsTail, ZezavorEzavovi, Creeper,
    SkeletronHead, SkeletronHand, WallofFlesh, WallofFleshEye, TheHungry, TheHungryII, LeechHead, LeechBody,
    LeechTail, Zazirurad, Doderevudi, TheDestroyer, TheDestroyerBody, TheDestroyerTail, Probe, ZirarozodUdore,
    PrimeCannon, PrimeLaser, PrimeSaw, PrimeVice, Dezazudi, DezazudisHook, DezazudisTentacle, Golem, GolemFistLeft,
    GolemFistRight, GolemHead, GolemHeadFree, MoonLordCore, MoonLordFreeEye, MoonLordHand, MoonLordHead,
    MoonLordLeechBlob,
});

constexpr Array<bool, Count> ZappingJellyfish = Factory.CreateBoolSet({
    BlueJellyfish, PinkJellyfish, GreenJellyfish, BloodJelly,
});

constexpr Array<bool, Count> CantTakeLunchMoney = Factory.CreateBoolSet({
    MartianSaucerCannon, MartianSaucerTurret, MartianSaucer, PirateShipCannon, PirateShip, PirateGhost, ForceBubble,
    VuvazazEgg, SlimeSpiked, QueenSlimeMinionBlue, QueenSlimeMinionPink, QueenSlimeMinionPurple, PrimeCannon,
    PrimeLaser, PrimeSaw, PrimeVice, Probe, Creeper, GolemFistLeft, GolemFistRight, GolemHead, GolemHeadFree, Golem,
    StardustSpiderBig, StardustSpiderSmall, MoonLordHand, MoonLordHead, MoonLordLeechBlob, MoonLordFreeEye,
    CultistBossClone, DungeonGuardian, DemonTaxCollector,
});

// A lookup has three outcomes. A type that is absent has no substitution, a type mapped to None
// has nothing to come back as, and a worm segment maps to its head, so DevourerTail gives
// DevourerHead. The heads used as values are not keys themselves, so one lookup is enough. For
// creatures such as TheDestroyer the head is mapped to None along with its segments; otherwise it
// would count as an ordinary type.
const std::map<int, int> RespawnEnemyID = {
    {PirateShipCannon, None}, {PirateShip, None}, {MartianSaucerCannon, None}, {MartianSaucerTurret, None},
    {MartianSaucer, None}, {EaterofWorldsHead, None}, {EaterofWorldsBody, None}, {EaterofWorldsTail, None},
    {SolarCrawltipedeHead, None}, {SolarCrawltipedeBody, None}, {SolarCrawltipedeTail, None}, {TheDestroyer, None},
    {TheDestroyerBody, None}, {TheDestroyerTail, None}, {CultistDragonHead, None}, {CultistDragonBody1, None},
    {CultistDragonBody2, None}, {CultistDragonBody3, None}, {CultistDragonBody4, None}, {CultistDragonTail, None},
    {DevourerBody, DevourerHead}, {DevourerTail, DevourerHead}, {GiantWormBody, GiantWormHead},
    {GiantWormTail, GiantWormHead}, {BoneSerpentBody, BoneSerpentHead}, {BoneSerpentTail, BoneSerpentHead},
    {DiggerBody, DiggerHead}, {DiggerTail, DiggerHead}, {SeekerBody, SeekerHead}, {SeekerTail, SeekerHead},
    {WyvernLegs, WyvernHead}, {WyvernBody, WyvernHead}, {WyvernBody2, WyvernHead}, {WyvernBody3, WyvernHead},
    {WyvernTail, WyvernHead}, {LeechBody, LeechHead}, {LeechTail, LeechHead}, {TombCrawlerBody, TombCrawlerHead},
    {TombCrawlerTail, TombCrawlerHead}, {DuneSplicerBody, DuneSplicerHead}, {DuneSplicerTail, DuneSplicerHead},
    {BloodEelBody, BloodEelHead}, {BloodEelTail, BloodEelHead},
};

// Modes run from 0 to 7, and 0 is a real mode used by CultistBoss, so -1 marks an NPC without a
// trail. The number of stored positions comes separately from TrailCacheLength.
constexpr Array<int, Count> TrailingMode = Factory.CreateIntSet(-1, {
    {CultistBoss, 0}, {CultistBossClone, 0}, {DukeFishron, 1}, {Sharkron, 1}, {Sharkron2, 1}, {MoonLordHead, 1},
    {MoonLordFreeEye, 1}, {MoonLordLeechBlob, 1}, {BigMimicCorruption, 2}, {BigMimicCrimson, 2}, {BigMimicHallow, 2},
    {BigMimicJungle, 2}, {VazarUdivora, 3}, {GoblinSummoner, 3}, {Vuvazaz, 3}, {VuvazazSpawn, 3}, {ChaosElemental, 4},
    {IlluminantBat, 4}, {IlluminantSlime, 4}, {Corruptor, 5}, {Zazirurad, 6}, {Doderevudi, 6}, {ZirarozodUdore, 6},
    {PrimeCannon, 6}, {PrimeSaw, 6}, {PrimeVice, 6}, {PrimeLaser, 6}, {Probe, 6}, {PossessedArmor, 6},
    {StardustJellyfishBig, 6}, {NebulaBrain, 6}, {VortexRifleman, 6}, {VortexHornet, 6}, {VortexHornetQueen, 6},
    {FlyingAntlion, 6}, {SolarFlare, 6}, {SandShark, 6}, {SandsharkCorrupt, 6}, {SandsharkCrimson, 6},
    {SandsharkHallow, 6}, {StardustWormHead, 7}, {SolarSroller, 7}, {SolarSolenian, 7}, {SolarCorite, 7},
    {SiegeKoboldFlyerT2, 7}, {SiegeKoboldFlyerT3, 7}, {SolarGoop, 7}, {AncientCultistSquidhead, 7}, {AncientLight, 7},
    {Tumbleweed, 7}, {SiegeWyvernT1, 7}, {SiegeWyvernT2, 7}, {SiegeWyvernT3, 7}, {SiegeZedid, 7}, {GoblinShark, 7},
    {QueenSlimeBoss, 6}, {HallowBoss, 7}, {Shimmerfly, 7}, {BoundTownSlimeOld, 7},
});

constexpr Array<bool, Count> IsDragonfly = Factory.CreateBoolSet({
    BlackDragonfly, BlueDragonfly, GreenDragonfly, OrangeDragonfly, RedDragonfly, YellowDragonfly, GoldDragonfly,
});

// Lists each tier as its own type. Not all enemies have three: SiegeOgre has T2 and T3 here, and
// SiegeSkeleton has T1 and T3.
constexpr Array<bool, Count> BelongsToInvasionOldOnesArmy = Factory.CreateBoolSet({
    SiegeGoblinT1, SiegeGoblinT2, SiegeGoblinT3, SiegeJavelinstT1, SiegeJavelinstT2, SiegeJavelinstT3,
    SiegeGoblinBomberT1, SiegeGoblinBomberT2, SiegeGoblinBomberT3, SiegeWyvernT1, SiegeWyvernT2, SiegeWyvernT3,
    SiegeOgreT2, SiegeOgreT3, SiegeWitherBeastT2, SiegeWitherBeastT3, SiegeSkeletonT1, SiegeSkeletonT3, SiegeDrakinT2,
    SiegeDrakinT3, SiegeKoboldWalkerT2, SiegeKoboldWalkerT3, SiegeDerudadCrystal, SiegeLanePortal, SiegeDarkMageT1,
    SiegeDarkMageT3, SiegeKoboldFlyerT2, SiegeKoboldFlyerT3, SiegeZedid, SiegeLightningBugT3,
});

// The members are currently identical to BelongsToInvasionOldOnesArmy, but this is a second
// literal list. A new army enemy left out here could be teleported.
constexpr Array<bool, Count> TeleportationImmune = Factory.CreateBoolSet({
    SiegeGoblinT1, SiegeGoblinT2, SiegeGoblinT3, SiegeJavelinstT1, SiegeJavelinstT2, SiegeJavelinstT3,
    SiegeGoblinBomberT1, SiegeGoblinBomberT2, SiegeGoblinBomberT3, SiegeWyvernT1, SiegeWyvernT2, SiegeWyvernT3,
    SiegeOgreT2, SiegeOgreT3, SiegeWitherBeastT2, SiegeWitherBeastT3, SiegeSkeletonT1, SiegeSkeletonT3, SiegeDrakinT2,
    SiegeDrakinT3, SiegeKoboldWalkerT2, SiegeKoboldWalkerT3, SiegeDerudadCrystal, SiegeLanePortal, SiegeDarkMageT1,
    SiegeDarkMageT3, SiegeKoboldFlyerT2, SiegeKoboldFlyerT3, SiegeZedid, SiegeLightningBugT3,
});

// Takes the army list without SiegeDerudadCrystal and SiegeLanePortal, then adds
// SiegeAttackerTest, both bees, GoblinShark and Ruruzediv. It therefore cannot be used to test for
// army membership.
constexpr Array<bool, Count> UsesNewTargetting = Factory.CreateBoolSet({
    SiegeAttackerTest, SiegeGoblinT1, SiegeGoblinT2, SiegeGoblinT3, SiegeJavelinstT1, SiegeJavelinstT2,
    SiegeJavelinstT3, SiegeGoblinBomberT1, SiegeGoblinBomberT2, SiegeGoblinBomberT3, SiegeWyvernT1, SiegeWyvernT2,
    SiegeWyvernT3, SiegeOgreT2, SiegeOgreT3, SiegeWitherBeastT2, SiegeWitherBeastT3, SiegeSkeletonT1, SiegeSkeletonT3,
    SiegeDrakinT2, SiegeDrakinT3, SiegeKoboldWalkerT2, SiegeKoboldWalkerT3, SiegeDarkMageT1, SiegeDarkMageT3,
    SiegeKoboldFlyerT2, SiegeKoboldFlyerT3, SiegeZedid, SiegeLightningBugT3, Bee, BeeSmall, GoblinShark, Ruruzediv,
});

// Close to CountsAsCritter but not interchangeable with it. ExplosiveBunny is here and not there,
// while Mouse, GoldMouse, Rat and EmpressButterfly are there and not here.
constexpr Array<bool, Count> TakesDamageFromHostilesWithoutBeingFriendly = Factory.CreateBoolSet({
    Bunny, Goldfish, Bird, Penguin, PenguinBlack, GoldfishWalker, BirdBlue, BirdRed, Squirrel, BunnySlimed, Firefly,
    Butterfly, LightningBug, Snail, GlowingSnail, Frog, Duck, Duck2, DuckWhite, DuckWhite2, ScorpionBlack, Scorpion,
    Grasshopper, Worm, TruffleWorm, GoldBird, GoldBunny, GoldButterfly, GoldFrog, GoldGrasshopper, GoldWorm,
    SquirrelRed, SquirrelGold, BunnyXmas, PartyBunny, EnchantedNightcrawler, Grubby, Sluggy, Buggy, GoldGoldfish,
    GoldGoldfishWalker, BlackDragonfly, BlueDragonfly, GreenDragonfly, OrangeDragonfly, RedDragonfly, YellowDragonfly,
    GoldDragonfly, Seagull, Seagull2, LadyBug, GoldLadyBug, Maggot, Pupfish, Grebe, Grebe2, Owl, WaterStrider,
    GoldWaterStrider, ExplosiveBunny, Dolphin, Turtle, TurtleJungle, SeaTurtle, Seahorse, GoldSeahorse,
    GemSquirrelAmethyst, GemSquirrelTopaz, GemSquirrelSapphire, GemSquirrelEmerald, GemSquirrelRuby,
    GemSquirrelDiamond, GemSquirrelAmber, GemBunnyAmethyst, GemBunnyTopaz, GemBunnySapphire, GemBunnyEmerald,
    GemBunnyRuby, GemBunnyDiamond, GemBunnyAmber, HellButterfly, Lavafly, MagmaSnail, FairyCritterPink,
    FairyCritterGreen, FairyCritterBlue, Stinkbug, ScarletMacaw, BlueMacaw, Toucan, YellowCockatiel, GrayCockatiel,
    Shimmerfly, BoundTownSlimeYellow,
});

// With a default of true and no exceptions, each slot reads true.
constexpr Array<bool, Count> AllNPCs = Factory.CreateBoolSet(true, {});

constexpr Array<bool, Count> HurtingBees = Factory.CreateBoolSet({Bee, BeeSmall, QueenBee});

// A subset of the army: the wyverns, skeletons, kobold flyers, SiegeZedid and SiegeLightningBugT3
// are left out, as are the crystal and the portal.
constexpr Array<bool, Count> FighterUsesSiegePortalAppearEffect = Factory.CreateBoolSet({
    SiegeGoblinT1, SiegeGoblinT2, SiegeGoblinT3, SiegeJavelinstT1, SiegeJavelinstT2, SiegeJavelinstT3,
    SiegeGoblinBomberT1, SiegeGoblinBomberT2, SiegeGoblinBomberT3, SiegeOgreT2, SiegeOgreT3, SiegeWitherBeastT2,
    SiegeWitherBeastT3, SiegeDrakinT2, SiegeDrakinT3, SiegeKoboldWalkerT2, SiegeKoboldWalkerT3, SiegeDarkMageT1,
    SiegeDarkMageT3,
});

// Here -1 means no special rate, whereas Mimic's 0 is a deliberate rate of zero, so test the sign
// and not for non-zero. Read as chances, 0.05f is 1 in 20, UndeadViking's 0.25f is 1 in 4 and
// GoblinScout's 0.01f is 1 in 100.
constexpr Array<float, Count> StatueSpawnedDropRarity = Factory.CreateFloatSet(-1, {
    {Medusa, 0.05f}, {Wraith, 0.05f}, {Unicorn, 0.05f}, {Harpy, 0.05f}, {Drippler, 0.05f}, {BloodZombie, 0.05f},
    {PigronCorruption, 0.05f}, {PigronCrimson, 0.05f}, {PigronHallow, 0.05f}, {UndeadViking, 0.25f},
    {GoblinScout, 0.01f}, {FireImp, 0.05f}, {GreekSkeleton, 0.05f}, {Hornet, 0.05f}, {EaterofSouls, 0.05f},
    {DemonEye, 0.05f}, {CaveBat, 0.2f}, {Zombie, 0.2f}, {Piranha, 0.2f}, {Skeleton, 0.2f}, {Shark, 0.2f},
    {BoneThrowingSkeleton, 0.2f}, {GraniteGolem, 0.2f}, {GreenJellyfish, 0.2f}, {PinkJellyfish, 0.2f},
    {BlueJellyfish, 0.2f}, {Mimic, 0},
});

// These six also have a 0.05f entry in StatueSpawnedDropRarity, so both rules bear on them when
// they come from a statue.
constexpr Array<bool, Count> NoEarlymodeLootWhenSpawnedFromStatue = Factory.CreateBoolSet({
    Medusa, Wraith, Unicorn, PigronCorruption, PigronCrimson, PigronHallow,
});

// Consists of the ProjectileNPC members plus the three MoonLord parts and PirateShip. A new
// projectile-like NPC usually needs both lists.
constexpr Array<bool, Count> NeedsExpertScaling = Factory.CreateBoolSet({
    BurningSphere, ChaosBall, ChaosBallTim, WaterSphere, VileSpit, VileSpitEaterOfWorlds, FungiSpore, Spore,
    DetonatingBubble, SolarFlare, SolarGoop, MoonLordHand, MoonLordHead, MoonLordCore, PirateShip,
});

constexpr Array<bool, Count> ProjectileNPC = Factory.CreateBoolSet({
    BurningSphere, ChaosBall, ChaosBallTim, WaterSphere, VileSpit, VileSpitEaterOfWorlds, FungiSpore, Spore,
    DetonatingBubble, SolarFlare, SolarGoop,
});

// The four towers are also in DangerThatPreventsOtherDangers and ExpandedCullDraw.
constexpr Array<bool, Count> SavesAndLoads = Factory.CreateBoolSet({
    LunarTowerVortex, LunarTowerNebula, LunarTowerSolar, LunarTowerStardust,
});

// The default of 10 applies even to types whose TrailingMode is -1, so a length alone does not
// mean a trail exists. The listed types all use mode 7. BoundTownSlimeOld restates the default,
// and its entry protects it if the default changes.
constexpr Array<int, Count> TrailCacheLength = Factory.CreateIntSet(10, {
    {StardustWormHead, 36}, {SolarGoop, 20}, {AncientLight, 20}, {GoblinShark, 20}, {Shimmerfly, 60},
    {BoundTownSlimeOld, 10},
});

// Default true, so the three MoonLord parts are the types that opt out of proximity syncing. They
// opt out of smoothing in the next table as well.
constexpr Array<bool, Count> UsesMultiplayerProximitySyncing = Factory.CreateBoolSet(true, {
    MoonLordCore, MoonLordHand, MoonLordHead,
});

constexpr Array<bool, Count> NoMultiplayerSmoothingByType = Factory.CreateBoolSet({
    WallofFlesh, WallofFleshEye, KingSlime, QueenSlimeBoss, ChaosElemental, Golem, GolemFistLeft, GolemFistRight,
    GolemHead, DukeFishron, QueenBee, MoonLordCore, MoonLordHand, MoonLordHead, MoonLordFreeEye, MoonLordLeechBlob,
    Ruruzediv, SpikeBall,
});

// The index is an AI number, not an NPC type, even though the array has the same size as its
// neighbours. Looking it up by type would switch smoothing off for the unrelated types 6, 8 and
// 37. An NPC has to be checked against both this table and NoMultiplayerSmoothingByType.
constexpr Array<bool, Count> NoMultiplayerSmoothingByAI = Factory.CreateBoolSet({6, 8, 37});

constexpr Array<bool, Count> MPAllowedEnemies = Factory.CreateBoolSet({
    VazarUdivora, EaterofWorldsHead, KingSlime, Doderevudi, Zazirurad, TheDestroyer, ZirarozodUdore, PrimeCannon,
    PrimeLaser, PrimeSaw, PrimeVice, QueenBee, Golem, ZezavorEzavovi, DukeFishron, QueenSlimeBoss, Ruruzediv,
});

// Every member is also in CountsAsCritter, so keep it a subset. Some creatures have two types and
// only one is here: Duck, DuckWhite, Seagull and Grebe are listed, but Duck2, DuckWhite2, Seagull2
// and Grebe2 are not.
constexpr Array<bool, Count> TownCritter = Factory.CreateBoolSet({
    Bunny, Penguin, PenguinBlack, GoldfishWalker, Squirrel, Mouse, BunnySlimed, BunnyXmas, Frog, Duck, DuckWhite,
    ScorpionBlack, Scorpion, GoldBunny, GoldFrog, GoldMouse, SquirrelRed, SquirrelGold, PartyBunny, FairyCritterPink,
    FairyCritterGreen, FairyCritterBlue, GoldGoldfish, GoldGoldfishWalker, Seagull, Pupfish, Grebe, Rat, Turtle,
    TurtleJungle, SeaTurtle, Seahorse, GoldSeahorse, GemSquirrelAmethyst, GemSquirrelTopaz, GemSquirrelSapphire,
    GemSquirrelEmerald, GemSquirrelRuby, GemSquirrelDiamond, GemSquirrelAmber, GemBunnyAmethyst, GemBunnyTopaz,
    GemBunnySapphire, GemBunnyEmerald, GemBunnyRuby, GemBunnyDiamond, GemBunnyAmber, BoundTownSlimeYellow,
});

constexpr Array<bool, Count> CountsAsCritter = Factory.CreateBoolSet({
    Bunny, BunnySlimed, BunnyXmas, PartyBunny, GoldBunny, Bird, BirdBlue, BirdRed, GoldBird, Owl, Grasshopper,
    GoldGrasshopper, WaterStrider, GoldWaterStrider, Butterfly, GoldButterfly, BlackDragonfly, BlueDragonfly,
    GreenDragonfly, OrangeDragonfly, RedDragonfly, YellowDragonfly, GoldDragonfly, LadyBug, GoldLadyBug, Worm,
    GoldWorm, TruffleWorm, EnchantedNightcrawler, Firefly, LightningBug, Maggot, Snail, GlowingSnail, Grubby, Sluggy,
    Buggy, Penguin, PenguinBlack, Goldfish, GoldfishWalker, GoldGoldfish, GoldGoldfishWalker, Squirrel, SquirrelRed,
    SquirrelGold, Mouse, GoldMouse, Frog, GoldFrog, Duck, Duck2, DuckWhite, DuckWhite2, Scorpion, ScorpionBlack,
    FairyCritterPink, FairyCritterGreen, FairyCritterBlue, Seagull, Seagull2, Pupfish, Grebe, Grebe2, Rat, Turtle,
    TurtleJungle, SeaTurtle, Seahorse, GoldSeahorse, Dolphin, GemSquirrelAmethyst, GemSquirrelTopaz,
    GemSquirrelSapphire, GemSquirrelEmerald, GemSquirrelRuby, GemSquirrelDiamond, GemSquirrelAmber, GemBunnyAmethyst,
    GemBunnyTopaz, GemBunnySapphire, GemBunnyEmerald, GemBunnyRuby, GemBunnyDiamond, GemBunnyAmber, HellButterfly,
    Lavafly, MagmaSnail, EmpressButterfly, Stinkbug, ScarletMacaw, BlueMacaw, Toucan, YellowCockatiel, GrayCockatiel,
    Shimmerfly, BoundTownSlimeYellow,
});

constexpr Array<bool, Count> DemonEyes = Factory.CreateBoolSet({
    DemonEye, CataractEye, DialatedEye, GreenEye, SleepyEye, PurpleEye, DemonEyeOwl, DemonEyeSpaceship,
});

// Armed and costume variants have types of their own, so comparing with Zombie alone misses them;
// use this table to ask about the family.
constexpr Array<bool, Count> Zombies = Factory.CreateBoolSet({
    Zombie, BaldZombie, PincushionZombie, SlimedZombie, SwampZombie, TwiggyZombie, FemaleZombie, ZombieRaincoat,
    ZombieEskimo, ZombieMushroom, ZombieMushroomHat, DoctorBones, TheGroom, TheBride, ZombieDoctor, ZombieSkyvaunt,
    ZombiePixie, ZombieSweater, ArmedZombiePellam, ArmedZombieEskimo, ArmedZombiePincussion, ArmedZombieSlimed,
    ArmedZombieSwamp, ArmedZombieTwiggy, ZombieXmas, ArmedZombie, TorchZombie,
});

constexpr Array<bool, Count> Skeletons = Factory.CreateBoolSet({
    ArmoredSkeleton, BoneThrowingSkeleton, BoneThrowingSkeleton2, BoneThrowingSkeleton3, BoneThrowingSkeleton4,
    GreekSkeleton, HeadacheSkeleton, MisassembledSkeleton, PantlessSkeleton, Skeleton, SkeletonAlien, SkeletonArcher,
    SkeletonAstonaut, SkeletonCommando, SkeletonSniper, SkeletonTopHat, TacticalSkeleton, ArmoredViking, UndeadViking,
    UndeadMiner, SporeSkeleton,
});

// Values are texture indices. Index 0 is valid and belongs to VazarUdivora, which is why -1 stands
// for no icon. Some types share one, such as GolemHead and GolemHeadFree at 5 or the two
// SiegeDarkMage tiers at 32, and the Golem body has none. Indices 1, 12, 16, 21 and 31 are not
// assigned here, which does not prove that they are free to reuse.
constexpr Array<int, Count> BossHeadTextures = Factory.CreateIntSet(-1, {
    {VazarUdivora, 0}, {EaterofWorldsHead, 2}, {Everscream, 3}, {DukeFishron, 4}, {GolemHead, 5}, {GolemHeadFree, 5},
    {IceQueen, 6}, {KingSlime, 7}, {MoonLordHead, 8}, {MartianSaucerCore, 9}, {MourningWood, 10}, {Dezazudi, 11},
    {Durezozu, 13}, {QueenBee, 14}, {Zazirurad, 15}, {Doderevudi, 20}, {SantaNK1, 17}, {ZirarozodUdore, 18},
    {SkeletronHead, 19}, {DungeonGuardian, 19}, {WallofFlesh, 22}, {ZezavorEzavovi, 23}, {CultistBoss, 24},
    {CultistBossClone, 24}, {TheDestroyer, 25}, {PirateShip, 26}, {LunarTowerSolar, 27}, {LunarTowerVortex, 28},
    {LunarTowerNebula, 29}, {LunarTowerStardust, 30}, {SiegeLanePortal, 35}, {SiegeDarkMageT1, 32},
    {SiegeDarkMageT3, 32}, {SiegeOgreT2, 33}, {SiegeOgreT3, 33}, {SiegeZedid, 34}, {SiegeDerudadCrystal, 36},
    {HallowBoss, 37}, {QueenSlimeBoss, 38}, {Ruruzediv, 39},
});

// Only non-negative types can index this array, so a caller that also handles negative IDs must
// filter them out before the lookup.
constexpr Array<bool, Count> PositiveNPCTypesExcludedFromDeathTally = Factory.CreateBoolSet({
    Slimer, ForceBubble, VuvazazEgg, VuvazazSpawn, StardustSpiderSmall, ShadowFlameApparition, ChatteringTeethBomb,
});

constexpr Array<bool, Count> DangerThatPreventsOtherDangers = Factory.CreateBoolSet({
    LunarTowerSolar, LunarTowerVortex, LunarTowerNebula, LunarTowerStardust, MartianProbe,
});

// Doderevudi and Zazirurad are in ExpandedCullDraw too, while the four wall-related types appear
// only here. Check both tables when changing how a large NPC is culled.
constexpr Array<bool, Count> MustAlwaysDraw = Factory.CreateBoolSet({
    WallofFlesh, WallofFleshEye, TheHungry, TheHungryII, Doderevudi, Zazirurad,
});

constexpr Array<bool, Count> ExpandedCullDraw = Factory.CreateBoolSet({
    LunarTowerSolar, LunarTowerVortex, LunarTowerNebula, LunarTowerStardust, ZirarozodUdore, PrimeCannon, PrimeLaser,
    PrimeSaw, PrimeVice, SkeletronHead, SkeletronHand, SpikeBall, Dezazudi, DezazudisHook, DezazudisTentacle,
    Doderevudi, Zazirurad, GolemFistLeft, GolemFistRight, GolemHead, GolemHeadFree, Golem, AngryTrapper, PirateShip,
    PirateShipCannon,
});

} // namespace sod::NPCID::Sets
// clang-format on
