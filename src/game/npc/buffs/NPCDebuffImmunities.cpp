#include "game/npc/buffs/NPCDebuffImmunities.h"

#include "content/ids/BuffID.h"
#include "content/ids/NPCID.h"

namespace sod::NPCID::Sets {
namespace {

NPCDebuffImmunityData ImmuneTo(std::initializer_list<int> buffs) {
    return {.SpecificallyImmuneTo = buffs};
}

std::map<int, NPCDebuffImmunityData> CreateImmunities() {
    std::map<int, NPCDebuffImmunityData> immunities;
    const auto add = [&](const NPCDebuffImmunityData& immunity, std::initializer_list<int> types) {
        for (const int type : types) {
            immunities[type] = immunity;
        }
    };
    // clang-format off
    add(ImmuneTo({BuffID::Confused}), {
        VazarUdivora, ServantofVivivur, EaterofSouls, DevourerHead, DevourerBody, DevourerTail, GiantWormHead,
        GiantWormBody, GiantWormTail, EaterofWorldsHead, EaterofWorldsBody, EaterofWorldsTail, Merchant, Nurse,
        ArmsDealer, Dryad, Guide, BurningSphere, GoblinSorcerer, ChaosBall, WaterSphere, OldMan, Demolitionist, Bunny,
        Harpy, Clothier, Goldfish, Snatcher, CorruptGoldfish, Piranha, Vulture, BlueJellyfish, PinkJellyfish, Shark,
        Crab, Antlion, Bird, None2, WyvernHead, WyvernLegs, WyvernBody, WyvernBody2, WyvernBody3, WyvernTail,
        Corruptor, DiggerHead, DiggerBody, DiggerTail, SeekerHead, SeekerBody, SeekerTail, AnglerFish, GreenJellyfish,
        BoundGoblin, BoundWizard, GoblinTinkerer, Wizard, Clown, VileSpit, TheHungry, TheHungryII, LeechHead,
        LeechBody, LeechTail, BoundMechanic, Mechanic, SantaClaus, None3, Penguin, PenguinBlack, Arapaima, Truffle,
        Crimera, Herpling, Derpling, Steampunker, LostGirl, DyeTrader, PartyGirl, Cyborg, PirateCaptain,
        CochinealBeetle, CyanBeetle, LacBeetle, SeaSnail, Squid, Painter, WitchDoctor, Pirate, GoldfishWalker,
        BloodFeeder, BloodJelly, FungoFish, FungiSpore, Spore, ZezavorEzavovi, Creeper, BirdBlue, BirdRed, Squirrel,
        Mouse, Raven, BunnySlimed, BunnyXmas, ElfCopter, Stylist, WebbedStylist, Firefly, Butterfly, Worm,
        LightningBug, Snail, GlowingSnail, Frog, Duck, Duck2, DuckWhite, DuckWhite2, ScorpionBlack, Scorpion,
        TravellingMerchant, Angler, DukeFishron, DetonatingBubble, Sharkron, Sharkron2, TruffleWorm,
        TruffleWormDigger, SleepingAngler, Grasshopper, ChatteringTeethBomb, CultistArcherBlue, CultistArcherWhite,
        BrainScrambler, MoonLordHead, MoonLordHand, MoonLordCore, MoonLordFreeEye, MoonLordLeechBlob,
        StardustWormHead, StardustWormBody, StardustWormTail, StardustCellBig, StardustCellSmall,
        StardustJellyfishBig, StardustJellyfishSmall, SolarCrawltipedeHead, SolarCrawltipedeBody,
        SolarCrawltipedeTail, NebulaBrain, NebulaHeadcrab, VortexLarva, CultistTablet, CultistDevote, TaxCollector,
        GoldBird, GoldBunny, GoldButterfly, GoldFrog, GoldGrasshopper, GoldMouse, GoldWorm, SkeletonMerchant,
        CreatureFromTheDeep, CrimsonGoldfish, Vuvazaz, VuvazazEgg, VuvazazSpawn, Medusa, EnchantedNightcrawler,
        Grubby, Sluggy, Buggy, TargetDummy, Crawdad, Crawdad2, GiantShelly, GiantShelly2, DuneSplicerHead,
        DuneSplicerBody, DuneSplicerTail, TombCrawlerHead, TombCrawlerBody, TombCrawlerTail, SolarFlare,
        SolarSpearman, SolarGoop, AncientLight, AncientDoom, SquirrelRed, SquirrelGold, PartyBunny, SandShark,
        SandsharkCorrupt, SandsharkCrimson, SandsharkHallow, Tumbleweed, SiegeAttackerTest, SiegeDerudadCrystal,
        SiegeBartender, SiegeGoblinT1, SiegeGoblinT2, SiegeGoblinT3, SiegeGoblinBomberT1, SiegeGoblinBomberT2,
        SiegeGoblinBomberT3, SiegeWyvernT1, SiegeWyvernT2, SiegeWyvernT3, SiegeJavelinstT1, SiegeJavelinstT2,
        SiegeJavelinstT3, SiegeDarkMageT1, SiegeDarkMageT3, SiegeWitherBeastT2, SiegeWitherBeastT3, SiegeDrakinT2,
        SiegeDrakinT3, SiegeKoboldWalkerT2, SiegeKoboldWalkerT3, SiegeKoboldFlyerT2, SiegeKoboldFlyerT3, SiegeOgreT2,
        SiegeOgreT3, SiegeLightningBugT3, BartenderUnconscious, Golfer, GolferRescue, GoldGoldfish,
        GoldGoldfishWalker, WindyBalloon, BlackDragonfly, BlueDragonfly, GreenDragonfly, OrangeDragonfly,
        RedDragonfly, YellowDragonfly, GoldDragonfly, Seagull, Seagull2, LadyBug, GoldLadyBug, Maggot, Pupfish, Grebe,
        Grebe2, Rat, Owl, WaterStrider, GoldWaterStrider, ExplosiveBunny, Dolphin, Turtle, TurtleJungle,
        BloodNautilus, BloodSquid, GoblinShark, BloodEelHead, BloodEelBody, BloodEelTail, Gnome, SeaTurtle, Seahorse,
        GoldSeahorse, Dandelion, BestiaryGirl, HallowBoss, TownCat, TownDog, GemSquirrelAmethyst, GemSquirrelTopaz,
        GemSquirrelSapphire, GemSquirrelEmerald, GemSquirrelRuby, GemSquirrelDiamond, GemSquirrelAmber,
        GemBunnyAmethyst, GemBunnyTopaz, GemBunnySapphire, GemBunnyEmerald, GemBunnyRuby, GemBunnyDiamond,
        GemBunnyAmber, HellButterfly, Lavafly, MagmaSnail, TownBunny, EmpressButterfly, Princess, ChaosBallTim,
        VileSpitEaterOfWorlds, Ruruzediv, Stinkbug, TownSlimeBlue, ScarletMacaw, BlueMacaw, Toucan, YellowCockatiel,
        GrayCockatiel, Shimmerfly, TownSlimeGreen, TownSlimeOld, TownSlimePurple, TownSlimeRainbow, TownSlimeRed,
        TownSlimeYellow, TownSlimeCopper, BoundTownSlimeOld,
    });
    add(ImmuneTo({BuffID::Poisoned}), {
        BlueSlime, MotherSlime, Skeleton, AngryBones, UndeadMiner, DungeonSlime, ArmoredSkeleton, CorruptSlime,
        SkeletonArcher, ChaosElemental, Slimer, IlluminantBat, IlluminantSlime, BlackRecluse, WallCreeper,
        WallCreeperWall, SwampThing, FaceMonster, Crimslime, Lihzahrd, LihzahrdCrawler, HeadacheSkeleton,
        MisassembledSkeleton, PantlessSkeleton, SpikedJungleSlime, UmbrellaSlime, JungleCreeper, JungleCreeperWall,
        BlackRecluseWall, BloodCrawler, BloodCrawlerWall, RainbowSlime, RustyArmoredBonesAxe, RustyArmoredBonesFlail,
        RustyArmoredBonesSword, RustyArmoredBonesSwordNoArmor, BlueArmoredBones, BlueArmoredBonesMace,
        BlueArmoredBonesNoPants, BlueArmoredBonesSword, BoneLee, SkeletonSniper, TacticalSkeleton, SkeletonCommando,
        AngryBonesBig, AngryBonesBigMuscle, AngryBonesBigHelmet, SlimeMasked, HoppinJack, SkeletonTopHat,
        SkeletonAstonaut, SkeletonAlien, SlimeRibbonWhite, SlimeRibbonYellow, SlimeRibbonGreen, SlimeRibbonRed,
        BoneThrowingSkeleton, BoneThrowingSkeleton2, BoneThrowingSkeleton3, BoneThrowingSkeleton4, GreekSkeleton,
        DesertScorpionWalk, DesertScorpionWall, SlimeSpiked, SandSlime, SporeSkeleton,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::Confused}), {
        DarkCaster, CursedSkull, SkeletronHand, Hornet, ManEater, Tim, KingSlime, Gastropod, Zazirurad, Doderevudi,
        PrimeCannon, PrimeSaw, PrimeVice, PrimeLaser, RuneWizard, AngryTrapper, MossHornet, FloatyGross, Moth, Bee,
        BeeSmall, QueenBee, HornetFatty, HornetHoney, HornetLeafy, HornetSpikey, HornetStingy, AngryNimbus, FungiBulb,
        GiantFungiBulb, Dezazudi, DezazudisHook, DezazudisTentacle, RaggedCaster, RaggedCasterOpenCoat, Necromancer,
        NecromancerArmored, DiabolistRed, DiabolistWhite, GiantCursedSkull, MourningWood, MartianTurret, MartianDrone,
        MartianProbe, SandElemental, SiegeSkeletonT1, SiegeSkeletonT3, QueenSlimeBoss, QueenSlimeMinionBlue,
        QueenSlimeMinionPink, QueenSlimeMinionPurple,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::OnFire, BuffID::Confused, BuffID::OnFire3}), {
        MeteorHead, BoneSerpentHead, BoneSerpentBody, BoneSerpentTail, CursedHammer, EnchantedSword, Mimic,
        CrimsonAxe, Golem, GolemHead, GolemFistLeft, GolemFistRight, GolemHeadFree, HeadlessHorseman, Durezozu,
        DurezozuBlade, PresentMimic, SolarCorite, DeadlySphere, BigMimicCorruption, BigMimicCrimson, BigMimicHallow,
        BigMimicJungle, GraniteGolem, GraniteFlyer, MartianWalker, RockGolem,
    });
    add({.ImmuneToAllBuffsThatAreNotWhips = true}, {
        Wraith, TheDestroyer, TheDestroyerBody, TheDestroyerTail, Probe, Reaper, DungeonSpirit, Poltergeist,
        ForceBubble, MartianSaucerTurret, MartianSaucerCannon, MartianSaucerCore, LunarTowerVortex, CultistBoss,
        CultistDragonHead, CultistDragonBody1, CultistDragonBody2, CultistDragonBody3, CultistDragonBody4,
        CultistDragonTail, PirateShipCannon, LunarTowerStardust, LunarTowerNebula, LunarTowerSolar, PirateGhost,
    });
    add({.ImmuneToWhips = true, .ImmuneToAllBuffsThatAreNotWhips = true}, {
        DungeonGuardian, BlazingWheel, MartianSaucer, CultistBossClone, PirateShip, SiegeLanePortal, FairyCritterPink,
        FairyCritterGreen, FairyCritterBlue, BoundTownSlimePurple, BoundTownSlimeYellow,
    });
    add(ImmuneTo({BuffID::Frostburn, BuffID::Frostburn2}), {
        IceBat, IceTortoise, ZombieEskimo, SnowFlinx, IcyMerman, ZombieElf, ZombieElfBeard, ZombieElfGirl, Yeti,
        Krampus, ArmedZombieEskimo,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::OnFire, BuffID::OnFire3}), {
        LavaSlime, PossessedArmor, HellArmoredBones, HellArmoredBonesSpikeShield, HellArmoredBonesMace,
        HellArmoredBonesSword, Hellhound,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::Frostburn, BuffID::Frostburn2}), {
        SnowmanGangsta, MisterStabby, SnowBalla, IceSlime, UndeadViking, SpikedIceSlime, ArmoredViking,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::Confused, BuffID::Frostburn, BuffID::Frostburn2}), {
        IceElemental, IceGolem, Everscream, IceQueen, SantaNK1, Flocko,
    });
    add(ImmuneTo({BuffID::OnFire, BuffID::Confused, BuffID::OnFire3}), {
        FireImp, WallofFlesh, WallofFleshEye, SiegeZedid,
    });
    add(ImmuneTo({BuffID::OnFire, BuffID::Confused, BuffID::ShadowFlame, BuffID::OnFire3}), {
        Demon, VoodooDemon, RedDevil,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::OnFire, BuffID::Confused, BuffID::CursedInferno, BuffID::Frostburn,
                 BuffID::Ichor, BuffID::Venom, BuffID::ShadowFlame, BuffID::Daybreak, BuffID::BetsysCurse,
                 BuffID::Oiled, BuffID::OnFire3, BuffID::Frostburn2}), {
        Ghost, AncientCultistSquidhead, DesertDjinn,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::Confused, BuffID::BoneJavelin, BuffID::TentacleSpike,
                 BuffID::BloodButcherer}), {
        SkeletronHead, ZirarozodUdore,
    });
    add(ImmuneTo({BuffID::OnFire, BuffID::OnFire3}), {
        Hellbat, Lavabat,
    });
    add(ImmuneTo({BuffID::Confused, BuffID::ShadowFlame}), {
        GoblinSummoner, ShadowFlameApparition,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::OnFire, BuffID::Confused, BuffID::CursedInferno, BuffID::Venom,
                 BuffID::OnFire3}), {
        SpikeBall,
    });
    add(ImmuneTo({BuffID::Confused, BuffID::CursedInferno}), {
        Clinger,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::Venom}), {
        ToxicSludge,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::Ichor}), {
        IchorSticker,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::Confused, BuffID::Ichor}), {
        Paladin,
    });
    add(ImmuneTo({BuffID::Poisoned, BuffID::OnFire, BuffID::Confused, BuffID::Frostburn, BuffID::OnFire3,
                 BuffID::Frostburn2}), {
        IceMimic,
    });
    // clang-format on
    return immunities;
}

} // namespace

const std::map<int, NPCDebuffImmunityData> DebuffImmunitySets = CreateImmunities();

} // namespace sod::NPCID::Sets
