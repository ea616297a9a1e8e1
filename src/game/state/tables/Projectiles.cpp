// The frames of each projectile.
#include "content/ids/ProjectileID.h"
#include "game/state/TypeProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace ProjectileID;

// clang-format off
/// By number of frames; every other type has one.
constexpr Group kFrames[] = {
    {2, {
        BombZirarozodUdore, BabyEater, SeedDezazudi, PoisonSeedDezazudi, TinyEater, OrnamentHostile,
        OrnamentHostileShrapnel, Present, MiniSharkron, PhantasmalSphere, ButchersChainsaw, NebulaEye, PortalGunBolt,
        KiteJellyfishBlue, KiteJellyfishPink, Smolstar,
    }},
    {3, {
        FlowerPetal, Skull, FlamingJack, NorthPoleSnowflake, Hornet, SharknadoBolt, Retanimini, Spazmamini, Typhoon,
        SaucerMissile, ChargedBlasterOrb, SiegePetDragon, MonkStaffT3_AltShot, BlueDungeonDebris, GreenDungeonDebris,
        PinkDungeonDebris, KitePigron, BookOfSkullsSkull, EaterOfWorldsPet, DestroyerPet, QueenSlimeMinionBlueSpike,
        RuruzedivRangedProjectile, HoundiusShootius,
    }},
    {4, {
        BlueFairy, PinkFairy, GreenFairy, Bee, Wasp, MechanicalPiranha, BabyHornet, ChlorophyteOrb, RainCloudMoving,
        BloodCloudMoving, ChlorophyteJackhammer, Bat, OrnamentFriendly, BabySpider, ZephyrFish, UFOMinion,
        MartianTurretBolt, BrainScramblerBolt, Electrosphere, SaucerDeathray, MoonLeech, CultistBossLightningOrb,
        CultistBossFireBall, CultistBossFireBallClone, CrimsonHeart, CoinPortal, BombFish, StardustJellyfishSmall,
        BrainOfConfusion, GiantBee, NebulaSphere, ClothiersCurse, AncientDoomProjectile, DesertDjinnCurse,
        PortalGunGate, StardustCellMinion, StardustCellMinionShot, NebulaBlaze1, NebulaBlaze2, SuspiciousTentacle,
        SpiritFlame, SiegeLightningBugZap, SiegeExplosiveTrapT1, SiegeExplosiveTrapT2, SiegeExplosiveTrapT3,
        SiegeExplosiveTrapT1Explosion, SiegeExplosiveTrapT2Explosion, MonkStaffT2Ghast, SiegePetGhost, ThunderStaffShot,
        ThunderSpearShot, KiteBlue, KiteBlueAndYellow, KiteRed, KiteRedAndYellow, KiteYellow, ScarabBomb,
        ClusterFragmentsI, ClusterFragmentsII, ChumBucket, KiteBunny, DandelionSeed, KiteBunnyCorrupt, KiteBunnyCrimson,
        ReleaseDoves, KiteUnicorn, ReleaseLantern, Football, ClusterSnowmanFragmentsI, ClusterSnowmanFragmentsII,
        BouncingShield, FairyGlowstick, LunaticCultistPet,
    }},
    {5, {
        Leaf, Parrot, SporeCloud, StyngerShrapnel, MagnetSphereBall, Blizzard, FrostShard, SaucerScrap, PhantasmalBolt,
        Hellwing, FlyingPiggyBank, SolarWhipSwordExplosion, LastPrism, SiegeExplosiveTrapT3Explosion, BatOfLight,
        BabyBird, DaybreakExplosion, Volcano,
    }},
    {6, {
        Flamelash, Penguin, RainCloudRaining, BloodCloudRaining, BabySlime, Sharknado, Cthulunado, Tempest,
        LaserMachinegun, StaticHook, SiegeBallistraTowerT1, SiegeBallistraTowerT2, SiegeBallistraTowerT3,
        SiegeLightningAuraT1, SiegeLightningAuraT2, StormTigerGem, DukeFishronPet, FairyQueenPet, RockGolemRock,
        ScytheWhipProj, ZavuzezCounter,
    }},
    {7, {BabySnowman, VortexBeater, LunarFlare, SiegeFlameBurstTowerT1, Celeb2Weapon}},
    {8, {
        Bunny, TikiSpirit, EyeSpring, Raven, FlyingImp, MagicLantern, RainbowCrystal, SiegeLightningAuraT3,
        SiegePetGato, SiegePhoenixBowShot, BookStaffShot, VoidLens, SharkPup, ZoologistStrikeGreen, QueenBeePet,
        MoonLordPet, ZoologistStrikeRed, HoundiusShootiusFireball, WeatherPainShot,
    }},
    {9, {SpiderHiver, SiegeFlameBurstTowerT2, SiegeFlameBurstTowerT3}},
    {10, {
        PetLizard, Wisp, FrostHydra, CursedSapling, MiniMinotaur, SugarGlider, LilHarpy, StormTigerTier1, SkeletronPet,
        BlueChickenPet,
    }},
    {11, {
        BlackCat, Puppy, VenomSpider, JumperSpider, DangerousSpider, VoltBunny, ZirarozodUdorePet, EverscreamPet,
        VuzizoRir, LifeCrystalBoulder,
    }},
    {12, {
        Truffle, Sapling, Spider, BabyFaceMonster, MedusaHead, StormTigerTier2, StormTigerTier3, KingSlimePet,
        DezazudiPet, SiegeZedidPet, TitaniumStormShard, QueenSlimePet, FlinxMinion, DadazudIdu, PigPet,
    }},
    {13, {BabyDino, Squashling, ZavuzezMinion}},
    {14, {BabyGrinch, DynamiteKitten, ShadowMimic, ZezavOrEzavoviPet, MartianPet, SiegeOgrePet}},
    {15, {OneEyedPirate, SoulscourgePirate, PirateCaptain, GolemPet, CavelingGardener}},
    {16, {Turtle, DurezozuPet, IceQueenPet, JunimoPet, Bunbrel}},
    {17, {FennecFox, RuruzedivPet}},
    {18, {Pygmy, Pygmy2, Pygmy3, Pygmy4, GlitteryButterfly}},
    {19, {StardustGuardian, Plantero}},
    {20, {VazArUdivoraPet, LugboxPet, JuminoStardropAnimation}},
    {21, {DeadlySphere}},
    {23, {BabyImp}},
    {24, {VampireFrog, BabyWerewolf, PewMaticHornShot}},
    {26, {BabyRedPanda}},
    {28, {Ostrel, Didavezur}},
    {36, {TwinsPet}},
};
// clang-format on

} // namespace

void FillProjectiles() {
    projFrames.Fill(1);
    Assign(projFrames, kFrames);
}

} // namespace sod::Main
