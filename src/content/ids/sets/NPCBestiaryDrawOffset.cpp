/*
 * Builds a single lookup table from creature id to the pose used for that creature's bestiary
 * picture: offset, rotation, scale, facing, velocity, an optional custom texture, or a flag that
 * hides it. Rows pair a list of ids with one pose, and a helper unrolls them into a map with one
 * record per id. The table is filled in three passes over the same map: drawn creatures, then
 * hidden ones, then those shown through a ready-made picture. Each pass replaces whole records, so
 * the order of the passes decides which pose an id ends with. The finished map becomes a
 * namespace-level constant, built during static initialisation and not changed afterwards.
 */
#include "content/ids/NPCBestiaryDrawModifiers.h"
#include "content/ids/NPCID.h"

namespace sod::NPCID::Sets {
namespace {

using Poses = std::map<int, NPCBestiaryDrawModifiers>;

// One table row: a group of ids that share a pose, so that a pose common to many creatures is
// written once. It is an aggregate, which is what lets the tables use nested braces and designated
// initialisers. Giving it a constructor would break that syntax in every row.
struct SharedPose {
    // This is only a view of an array that belongs to the braced list in the call, and copying the
    // row does not copy the ids. The rows are valid while Add runs; keeping a SharedPose beyond
    // that call could leave this member dangling.
    std::initializer_list<int> ids;
    // Fields that a row does not name take the defaults of NPCBestiaryDrawModifiers. Designators
    // have to follow the order in which that type declares its fields, so a row that puts
    // .Velocity before .Position, for instance, is rejected by the compiler.
    NPCBestiaryDrawModifiers pose;
};

// Flattens the rows into the map, which is changed in place, so that successive calls accumulate
// in one table. Ids that are already there but are not named in the rows keep their poses.
void Add(Poses& poses, std::initializer_list<SharedPose> rows) {
    // Rows are applied from top to bottom, which matters only when an id is named more than once:
    // the lowest row that names it wins. The reference avoids copying each row's pose before it is
    // handed out to the ids.
    for (const SharedPose& row : rows) {
        // Every id in the row receives its own copy of the pose. The row for BigCrimera and
        // BigEater therefore makes two records, both with position {5, -9}, rotation 0.75, scale
        // 1.2 and Hide set. A row with an empty id list would add nothing.
        for (const int id : row.ids) {
            // Indexing creates the record if the id is new, and the assignment then replaces it
            // entirely. Nothing is merged: if one row gave an id a position and a later row gave
            // it only a velocity, the position would fall back to its default. A repeated id
            // raises no error, so a duplicate silently overrides the earlier pose. Indexing this
            // way also requires the modifier type to be default constructible.
            poses[id] = row.pose;
        }
    }
}

// clang-format off
/// Segments, limbs, variants and other creatures that are not entries of their own.
void AddHiddenEntries(Poses& poses) {
    // Every row here must set Hide, since nothing else in this pass marks an entry as hidden; a
    // row that forgets it would store an ordinary pose. Many rows also carry a full pose, which is
    // kept beside the flag. Size variants follow a pattern there: the Big zombies and skeletons
    // use scale 1.1 and the Small ones 0.9, both with velocity 1. The four Prime arms each have
    // their own offset and rotation.
    Add(poses, {
        {{BigHornetStingy, LittleHornetStingy, BigHornetSpikey, LittleHornetSpikey, BigHornetHoney, LittleHornetHoney,
          BigHornetFatty, LittleHornetFatty, BigCrimslime, LittleCrimslime, Slimer2, None, DevourerBody, DevourerTail,
          GiantWormBody, GiantWormTail, EaterofWorldsBody, EaterofWorldsTail, BurningSphere, ChaosBall, WaterSphere,
          SkeletronHand, BoneSerpentBody, BoneSerpentTail, SpikeBall, BlazingWheel, None2, WyvernLegs, WyvernBody,
          WyvernBody2, WyvernBody3, WyvernTail, DiggerBody, DiggerTail, SeekerBody, SeekerTail, BoundGoblin,
          BoundWizard, VileSpit, WallofFleshEye, LeechBody, LeechTail, BoundMechanic, TheDestroyerBody,
          TheDestroyerTail, None3, VampireBat, BlackRecluse, WallCreeper, LihzahrdCrawler, GoldfishWalker,
          JungleCreeper, BloodCrawler, GolemHead, GolemFistLeft, GolemFistRight, GolemHeadFree, FungiSpore,
          DezazudisHook, DezazudisTentacle, Spore, DurezozuBlade, WebbedStylist, DetonatingBubble, Sharkron2,
          TruffleWormDigger, SleepingAngler, CultistArcherWhite, ForceBubble, MartianSaucer, MartianSaucerTurret,
          MartianSaucerCannon, MoonLordHead, MoonLordHand, MoonLordFreeEye, MoonLordLeechBlob, StardustWormBody,
          StardustWormTail, StardustJellyfishSmall, StardustSpiderSmall, SolarCrawltipedeBody, SolarCrawltipedeTail,
          ArmedZombie, ArmedZombieEskimo, ArmedZombiePincussion, ArmedZombieSlimed, ArmedZombieSwamp,
          ArmedZombieTwiggy, ArmedZombiePellam, CultistTablet, CultistBossClone, BoneThrowingSkeleton,
          BoneThrowingSkeleton2, BoneThrowingSkeleton3, BoneThrowingSkeleton4, CultistDragonBody1, CultistDragonBody2,
          CultistDragonBody3, CultistDragonBody4, CultistDragonTail, BigMimicJungle, VuvazazEgg, TargetDummy,
          PirateShipCannon, Crawdad2, GiantShelly2, Salamander, Salamander3, Salamander4, Salamander5, Salamander6,
          Salamander7, Salamander8, Salamander9, DuneSplicerBody, DuneSplicerTail, TombCrawlerBody, TombCrawlerTail,
          SolarFlare, SolarGoop, AncientLight, AncientDoom, DesertScorpionWalk, SlimeSpiked, SiegeAttackerTest,
          SiegeDerudadCrystal, SiegeLanePortal, SiegeGoblinT1, SiegeGoblinT2, SiegeGoblinBomberT1,
          SiegeGoblinBomberT2, SiegeWyvernT1, SiegeWyvernT2, SiegeJavelinstT1, SiegeJavelinstT2, SiegeDarkMageT1,
          SiegeSkeletonT1, SiegeWitherBeastT2, SiegeDrakinT2, SiegeKoboldWalkerT2, SiegeKoboldFlyerT2, SiegeOgreT2,
          BartenderUnconscious, GolferRescue, ArmedTorchZombie, GoldGoldfishWalker, BlackDragonfly, BlueDragonfly,
          GreenDragonfly, OrangeDragonfly, YellowDragonfly, Seagull2, Grebe2, BloodEelBody, BloodEelTail, PirateGhost,
          ChaosBallTim, VileSpitEaterOfWorlds, GoldenSlime, BoundTownSlimeOld, BoundTownSlimePurple},
         {.Hide = true}},
        {{DemonEye2, PurpleEye2, GreenEye2, DialatedEye2, SleepyEye2, CataractEye2},
         {.Position = {5, -15}, .Hide = true}},
        {{Nutcracker, Duck2, DuckWhite2}, {.Hide = true, .Velocity = 1}},
        {{BigHornetLeafy, BigMossHornet}, {.Position = {2, 4}, .Scale = 1.1f, .Hide = true}},
        {{LittleHornetLeafy, LittleMossHornet}, {.Position = {1, 3}, .Scale = 0.9f, .Hide = true}},
        {{BigRainZombie, BigPantlessSkeleton, BigMisassembledSkeleton, BigHeadacheSkeleton, BigSkeleton,
          BigFemaleZombie, BigTwiggyZombie, BigSwampZombie, BigSlimedZombie, BigPincushionZombie, BigBaldZombie,
          BigZombie, BigBoned},
         {.Scale = 1.1f, .Hide = true, .Velocity = 1}},
        {{SmallRainZombie, SmallPantlessSkeleton, SmallMisassembledSkeleton, SmallHeadacheSkeleton, SmallSkeleton,
          SmallFemaleZombie, SmallTwiggyZombie, SmallSwampZombie, SmallSlimedZombie, SmallPincushionZombie,
          SmallBaldZombie, SmallZombie, ShortBones},
         {.Scale = 0.9f, .Hide = true, .Velocity = 1}},
        {{GiantMossHornet}, {.Position = {2, 5}, .Scale = 1.2f, .Hide = true}},
        {{TinyMossHornet}, {.Position = {0, 2}, .Scale = 0.8f, .Hide = true}},
        {{BigStinger}, {.Position = {0, 3}, .Scale = 1.2f, .Hide = true}},
        {{LittleStinger}, {.Position = {2, 3}, .Scale = 0.8f, .Hide = true}},
        {{HeavySkeleton}, {.Scale = 1.2f, .Hide = true, .Velocity = 1}},
        {{PrimeCannon}, {.Position = {-6, -2}, .Rotation = -0.75f, .Hide = true}},
        {{PrimeSaw}, {.Position = {4, 4}, .Rotation = 0.75f, .Hide = true}},
        {{PrimeVice}, {.Position = {6, 8}, .Rotation = 2.25f, .Hide = true}},
        {{PrimeLaser}, {.Position = {-8, 8}, .Rotation = -2.25f, .Hide = true}},
        {{BigCrimera, BigEater}, {.Position = {5, -9}, .Rotation = 0.75f, .Scale = 1.2f, .Hide = true}},
        {{LittleCrimera, LittleEater}, {.Position = {5, -9}, .Rotation = 0.75f, .Scale = 0.8f, .Hide = true}},
    });
}

// Supplies the poses of creatures that are not hidden; no row here sets Hide. Where a creature has
// several forms, often just one is listed here and its siblings are in the hidden table:
// WallCreeperWall is here and WallCreeper there, and the Siege creatures ending in T3 are here
// while their T1 and T2 forms are there. To show a different form, move its id from one table to
// the other, because an id left in both ends up hidden.
void AddDrawnEntries(Poses& poses) {
    // The first row's empty braces still create records, so those ids are found in the map with
    // every field at its default, unlike ids that are absent. Portrait fields are given separately
    // from the general ones and may cover one axis only: KingSlime has position {0, 90} but a
    // portrait Y of 70 and a portrait scale of 1.1, while SandShark overrides just the portrait X.
    // Explicit zeros, such as .Frame = 0 for Derpling, should stay, as a field left out takes the
    // type's default, which need not be zero.
    Add(poses, {
        {{Pixie, EnchantedSword, TheHungryII, Gastropod, PigronCorruption, PigronHallow, CrimsonAxe, PigronCrimson,
          UmbrellaSlime, BloodJelly, AngryNimbus, Reaper, FungoFish, IchorSticker, Ghost, Durezozu, Poltergeist,
          ElfCopter, NutcrackerSpinning, Firefly, Butterfly, LightningBug, SolarCorite, NebulaHeadcrab, GoldButterfly,
          Vuvazaz, VuvazazSpawn, GraniteFlyer, GiantFlyingAntlion, DesertDjinn, SandElemental, SiegeWyvernT3,
          SiegeLightningBugT3, FlyingAntlion, LadyBug, GoldLadyBug, Seahorse, GoldSeahorse, HellButterfly, Lavafly,
          QueenSlimeMinionPurple, EmpressButterfly, TorchGod, Stinkbug, Shimmerfly, BoundTownSlimeYellow},
         {}},
        {{ServantofVivivur}, {.Rotation = 1.5f}},
        {{EaterofSouls, Corruptor, Crimera}, {.Rotation = 0.75f}},
        {{Merchant, ArmsDealer, Dryad, Skeleton, Guide, GoblinPeon, GoblinThief, GoblinWarrior, AngryBones, OldMan,
          Demolitionist, UndeadMiner, Bunny, CorruptBunny, DoctorBones, TheGroom, Clothier, GoblinScout,
          ArmoredSkeleton, Unicorn, Werewolf, GoblinTinkerer, Wizard, Clown, ChaosElemental, Mechanic, BaldZombie,
          PossessedArmor, SantaClaus, Penguin, PenguinBlack, GiantTortoise, IceTortoise, Vampire, Truffle,
          ZombieEskimo, Frankenstein, UndeadViking, CorruptPenguin, Herpling, Steampunker, FaceMonster, SnowFlinx,
          PincushionZombie, SlimedZombie, SwampZombie, TwiggyZombie, Nymph, ArmoredViking, Lihzahrd, FemaleZombie,
          HeadacheSkeleton, MisassembledSkeleton, PantlessSkeleton, DyeTrader, PartyGirl, Cyborg, PirateDeckhand,
          PirateCorsair, Squid, ZombieRaincoat, Painter, Pirate, Eyezor, ZombieMushroom, ZombieMushroomHat,
          AnomuraFungus, MushiLadybug, BlueArmoredBones, BlueArmoredBonesMace, BlueArmoredBonesNoPants,
          BlueArmoredBonesSword, HellArmoredBones, HellArmoredBonesSpikeShield, HellArmoredBonesMace,
          HellArmoredBonesSword, BoneLee, Paladin, SkeletonSniper, TacticalSkeleton, SkeletonCommando, AngryBonesBig,
          AngryBonesBigMuscle, AngryBonesBigHelmet, Squirrel, BunnySlimed, Scarecrow6, Scarecrow7, Scarecrow8,
          Scarecrow9, Scarecrow10, ZombieDoctor, ZombieSkyvaunt, ZombiePixie, SkeletonTopHat, SkeletonAstonaut,
          SkeletonAlien, Splinterling, ZombieXmas, ZombieSweater, BunnyXmas, ZombieElf, ZombieElfBeard, ZombieElfGirl,
          GingerbreadMan, Yeti, Krampus, Stylist, Worm, Duck, DuckWhite, ScorpionBlack, Scorpion, TravellingMerchant,
          Angler, TruffleWorm, CultistArcherBlue, RayGunner, MartianOfficer, GrayGrunt, MartianEngineer, GigaZapper,
          SolarDrakomireRider, SolarSroller, SolarSolenian, VortexHornet, VortexLarva, VortexSoldier, CultistBoss,
          TaxCollector, GoldBunny, GoldWorm, SkeletonMerchant, Butcher, CreatureFromTheDeep, Fritz, Nailhead,
          CrimsonBunny, Psycho, DeadlySphere, VaDuzAzi, ThePossessed, CrimsonPenguin, GoblinSummoner, GreekSkeleton,
          GraniteGolem, EnchantedNightcrawler, BloodZombie, Crawdad, Salamander2, GiantWalkingAntlion, SolarSpearman,
          DesertGhoul, DesertGhoulCorruption, DesertGhoulCrimson, DesertGhoulHallow, DesertLamiaLight,
          DesertLamiaDark, DesertBeast, DemonTaxCollector, TheBride, SquirrelRed, SquirrelGold, PartyBunny,
          SiegeBartender, SiegeGoblinT3, SiegeGoblinBomberT3, SiegeJavelinstT3, SiegeSkeletonT3, SiegeWitherBeastT3,
          SiegeDrakinT3, SiegeKoboldWalkerT3, SiegeKoboldFlyerT3, LarvaeAntlion, ZombieMerman, Golfer, TorchZombie,
          Seagull, Maggot, Grebe, WaterStrider, GoldWaterStrider, ExplosiveBunny, Turtle, TurtleJungle, SeaTurtle,
          MaggotZombie, BestiaryGirl, SporeSkeleton, TownDog, GemSquirrelAmethyst, GemSquirrelTopaz,
          GemSquirrelSapphire, GemSquirrelEmerald, GemSquirrelRuby, GemSquirrelDiamond, GemSquirrelAmber,
          GemBunnyAmethyst, GemBunnyTopaz, GemBunnySapphire, GemBunnyEmerald, GemBunnyRuby, GemBunnyDiamond,
          GemBunnyAmber, TownBunny, Princess},
         {.Velocity = 1}},
        {{CursedSkull, GiantCursedSkull, MartianDrone, NebulaBrain, Tumbleweed, Dandelion}, {.Direction = 1}},
        {{SkeletronHead, DungeonGuardian, CursedHammer, BloodNautilus}, {.Scale = 0.9f}},
        {{Mummy, DarkMummy, LightMummy, Grubby, Sluggy, Buggy, GiantShelly, BloodMummy}, {.Velocity = 0.5f}},
        {{SkeletonArcher, GoblinArcher, Wolf, PirateDeadeye, PirateCrossbower, PirateCaptain, MartianTurret,
          SolarDrakomire},
         {.Velocity = 3}},
        {{MossHornet, HornetFatty, HornetHoney, HornetLeafy, HornetSpikey, HornetStingy}, {.Position = {0, 5}}},
        {{IcyMerman, Hellhound, ElfArcher, VortexHornetQueen, DesertScorpionWall, Gnome},
         {.Velocity = 2}},
        {{Scarecrow1, Scarecrow2, Scarecrow3, Scarecrow4, Scarecrow5}, {.Velocity = 0.05f}},
        {{MourningWood, Everscream, SantaNK1}, {.Position = {0, 90}}},
        {{SiegeZedid},
         {.Position = {160, 50}, .PortraitPositionXOverride = 105, .PortraitPositionYOverride = 24,
          .PortraitScale = 0.6f}},
        {{BloodSquid}, {.Scale = 0.85f}},
        {{RockGolem}, {.Velocity = 0.75f}},
        {{TownCat}, {.Velocity = 0.25f}},
        {{DemonEye, WanderingEye, CataractEye, SleepyEye, DialatedEye, GreenEye, PurpleEye, DemonEyeOwl,
          DemonEyeSpaceship},
         {.Position = {6, -15}, .PortraitPositionYOverride = -35}},
        {{Zombie, Nurse}, {.PortraitPositionXOverride = 2, .Velocity = 1}},
        {{ManEater, Snatcher, Clinger, AngryTrapper}, {.Position = {4, -6}, .Rotation = 2.3561945f}},
        {{Harpy, Demon, Slimer, RedDevil, FlyingSnake}, {.Position = {2, -4}, .PortraitPositionYOverride = -30}},
        {{CaveBat, JungleBat, Hellbat, GiantBat, IlluminantBat, IceBat, Lavabat, GiantFlyingFox, FlyingFish,
          EyeballFlyingFish},
         {.Position = {0, -13}, .PortraitPositionYOverride = -30}},
        {{Vulture}, {.PortraitPositionYOverride = -15, .Velocity = 0.05f}},
        {{Zazirurad}, {.Position = {-28, -23}, .Rotation = -0.75f}},
        {{Doderevudi}, {.Position = {28, 30}, .Rotation = 2.25f}},
        {{WallCreeperWall, JungleCreeperWall, BlackRecluseWall, BloodCrawlerWall}, {.Rotation = -1.6f, .Velocity = 2}},
        {{WitchDoctor}, {.PortraitPositionXOverride = -5, .Velocity = 1}},
        {{Dezazudi}, {.Position = {0, 20}, .Scale = 0.8f}},
        {{ZezavorEzavovi}, {.Position = {5, 5}, .Frame = 4}},
        {{RustyArmoredBonesAxe, RustyArmoredBonesFlail, RustyArmoredBonesSword, RustyArmoredBonesSwordNoArmor},
         {.Position = {-5, 0}, .Velocity = 1}},
        {{Snail, GlowingSnail, MagmaSnail}, {.Position = {0, 18}, .PortraitPositionYOverride = 40}},
        {{BrainScrambler}, {.Position = {-2, 0}, .Velocity = 1}},
        {{AncientCultistSquidhead}, {.SpriteDirection = -1, .Velocity = 0.05f}},
        {{SandShark, SandsharkCorrupt, SandsharkCrimson, SandsharkHallow},
         {.Position = {35, -3}, .PortraitPositionXOverride = 0}},
        {{WalkingAntlion}, {.Scale = 0.9f, .Velocity = 1}},
        {{FairyCritterPink, FairyCritterGreen, FairyCritterBlue}, {.Position = {0, 1}, .Direction = 1}},
        {{GoblinShark}, {.Scale = 0.78f, .Velocity = 1}},
        {{MartianWalker}, {.Position = {0, 52}, .PortraitPositionYOverride = 12, .Velocity = 1}},
        {{HeadlessHorseman}, {.Position = {0, 48}, .PortraitPositionYOverride = 0, .Velocity = 2}},
        {{IceGolem}, {.Position = {0, 62}, .PortraitPositionYOverride = 26, .Velocity = 1}},
        {{IceQueen}, {.Position = {0, 55}, .PortraitPositionYOverride = 46}},
        {{HallowBoss}, {.Position = {0, 45}, .PortraitPositionYOverride = 32}},
        {{QueenSlimeBoss}, {.Position = {0, 52}, .PortraitPositionYOverride = 12}},
        {{TownSlimeBlue, TownSlimeGreen, TownSlimeOld, TownSlimePurple, TownSlimeRainbow, TownSlimeRed,
          TownSlimeYellow, TownSlimeCopper},
         {.SpriteDirection = 1, .Velocity = 0.7f}},
        {{VazarUdivora}, {.Position = {25, -30}, .Rotation = 0.7f, .Frame = 4}},
        {{KingSlime}, {.Position = {0, 90}, .PortraitPositionYOverride = 70, .PortraitScale = 1.1f}},
        {{Goldfish, CorruptGoldfish, Piranha, AnglerFish, BloodFeeder, CrimsonGoldfish, GoldGoldfish, Pupfish},
         {.Position = {0, 6}, .PortraitPositionYOverride = 7, .IsWet = true}},
        {{VoodooDemon}, {.Position = {2, -14}, .PortraitPositionYOverride = -30, .Scale = 0.9f}},
        {{Bird, Parrot, BirdBlue, BirdRed, GoldBird},
         {.Position = {1, -14}, .PortraitPositionYOverride = -30, .Velocity = 0.05f}},
        {{QueenBee}, {.Position = {16, 30}, .PortraitPositionXOverride = 0, .PortraitPositionYOverride = 40}},
        {{Sharkron}, {.Position = {35, 4}, .PortraitPositionXOverride = 5, .Velocity = 1}},
        {{StardustSoldier, NebulaBeast}, {.Direction = -1, .SpriteDirection = 1, .Velocity = 1}},
        {{NebulaSoldier, VortexRifleman}, {.Direction = -1, .SpriteDirection = 1, .Velocity = 2}},
        {{ShadowFlameApparition}, {.PortraitPositionYOverride = -30, .SpriteDirection = -1, .Velocity = 1}},
        {{SporeBat}, {.Position = {0, -13}, .PortraitPositionYOverride = -30, .Velocity = 1}},
        {{ScarletMacaw, BlueMacaw, Toucan, YellowCockatiel, GrayCockatiel},
         {.Position = {1, -18}, .PortraitPositionYOverride = -35, .Velocity = 0.05f}},
        {{Shark}, {.Position = {35, 4}, .PortraitPositionXOverride = 5, .IsWet = true, .Velocity = 1}},
        {{Arapaima},
         {.Position = {20, 5}, .PortraitPositionXOverride = 5, .PortraitPositionYOverride = 10, .IsWet = true}},
        {{Derpling},
         {.Position = {10, 15}, .PortraitPositionXOverride = -4, .PortraitPositionYOverride = 1, .Frame = 0}},
        {{Raven}, {.PortraitPositionYOverride = -20, .Direction = -1, .SpriteDirection = 1, .Velocity = 0.05f}},
        {{DukeFishron},
         {.Position = {56, -4}, .PortraitPositionXOverride = 0, .PortraitPositionYOverride = 0, .Direction = 1}},
        {{Owl}, {.Position = {1, -14}, .PortraitPositionYOverride = -30, .Direction = -1, .SpriteDirection = 1}},
        {{Dolphin}, {.Position = {0, 10}, .PortraitPositionYOverride = 20, .Scale = 0.88f, .IsWet = true}},
        {{SiegeOgreT3},
         {.Position = {28, 108}, .PortraitPositionXOverride = 10, .PortraitPositionYOverride = 4,
          .PortraitScale = 0.66f, .Velocity = 1}},
        {{SiegeDarkMageT3}, {.Position = {0, 44}, .PortraitPositionYOverride = 20}},
        {{Ruruzediv},
         {.Position = {36, 40}, .PortraitPositionXOverride = 6, .PortraitPositionYOverride = 50, .Scale = 0.9f,
          .Velocity = 2.5f}},
        {{ZorirarRider, Zorirar},
         {.Position = {12, 0}, .PortraitPositionXOverride = 0, .PortraitPositionYOverride = -12, .Direction = -1,
          .SpriteDirection = 1, .Velocity = 2}},
    });
}

/// Creatures of several parts or of great size, which are shown as a ready-made picture.
constexpr int kPictured[] = {
    DevourerHead, GiantWormHead, EaterofWorldsHead, BoneSerpentHead, WyvernHead, DiggerHead, SeekerHead, WallofFlesh,
    TheHungry, LeechHead, ZirarozodUdore, TheDestroyer, Golem, FungiBulb, GiantFungiBulb, MartianSaucerCore,
    MoonLordCore, StardustWormHead, SolarCrawltipedeHead, CultistDragonHead, PirateShip, DuneSplicerHead,
    TombCrawlerHead, WindyBalloon, BloodEelHead, LunarTowerVortex, LunarTowerStardust, LunarTowerNebula,
    LunarTowerSolar,
};
// clang-format on

Poses NPCBestiaryDrawOffsetCreation() {
    // Starts empty, so an id that none of the three passes names has no record at all, and readers
    // have to cope with a failed lookup.
    Poses poses;
    // This has to run before the hidden pass: an id present in both tables then ends with its
    // hidden record. Swapping the two calls would make such an id visible again.
    AddDrawnEntries(poses);
    // Multi-part creatures are divided between this pass and the next: DevourerBody and
    // DevourerTail are hidden here, while DevourerHead gets a picture that stands for the whole
    // creature.
    AddHiddenEntries(poses);
    // Runs last, so a pictured id loses any pose set earlier, including a Hide flag, and keeps
    // only the texture path plus defaults. The path is made from the numeric id in decimal, not
    // from its name: an id of 7 would give "Images/UI/Bestiary/NPCs/NPC_7". Adding an id to
    // kPictured therefore calls for an image named after that number, and renumbering an id
    // changes the path that is asked for.
    for (const int id : kPictured) {
        // The picture has the size of an icon, and stands in its middle.
        poses[id] = {.CustomTexturePath = fmt::format("Images/UI/Bestiary/NPCs/NPC_{}", id)};
    }
    // Returning the local by name lets the map be built in place or moved, so the records are not
    // copied one by one.
    return poses;
}

} // namespace

// Initialised at run time, since it allocates a map and formats strings. Initialisers of globals
// in other source files must not read it, as it may still be unbuilt then, and an exception thrown
// while it is built would end the program. Being const, it cannot be read with operator[], which
// may insert; use find, contains or at instead.
const Poses NPCBestiaryDrawOffset = NPCBestiaryDrawOffsetCreation();

} // namespace sod::NPCID::Sets
