#include "content/ids/ProjectileSets.h"

// clang-format off
namespace sod::ProjectileID::Sets {

constexpr Array<bool, Room> CanDistortWater = Factory.CreateBoolSet(true, {
    VilethornBase, VilethornTip, NettleBurstEnd, NettleBurstLeft, NettleBurstRight, CrystalVileShardHead,
    CrystalVileShardShaft,
});

constexpr Array<int, Room> TrailingMode = Factory.CreateGroupedSet<int>(-1, {
    {0, {CrystalStorm, PaladinsHammerFriendly, Spazmamini, SharknadoBolt, MiniSharkron, Typhoon, MartianTurretBolt,
        BrainScramblerBolt, GigaZapperSpear, RayGunnerLaser, PhantasmalEye, ChargedBlasterOrb, PhantasmalBolt,
        Meowmere, StarWrath, BoneGloveProj, DeadlySphere, NebulaBolt, MechanicWrench, ClothiersCurse,
        MartianWalkerLaser, PortalGunBolt, NebulaArcanum, Daybreak, MoonlordBullet, MoonlordArrow, MoonlordArrowTrail,
        Meteor1, Meteor2, Meteor3, SkyFracture, BlackBolt, SiegeFlameBurstTowerT1Shot, SiegeFlameBurstTowerT2Shot,
        SiegeFlameBurstTowerT3Shot, SiegeDarkMageBolt, SiegeLightningBugZap, SiegeSquireSonicBoom, MonkStaffT2Ghast,
        SiegePhoenixBowShot, MonkStaffT3_AltShot, BookStaffShot, BoulderStaffOfEarth, DirtGolfBall, ThunderSpearShot,
        ThunderStaffShot, GolfBallDyedBlack, GolfBallDyedBlue, GolfBallDyedBrown, GolfBallDyedCyan, GolfBallDyedGreen,
        GolfBallDyedLimeGreen, GolfBallDyedOrange, GolfBallDyedPink, GolfBallDyedPurple, GolfBallDyedRed,
        GolfBallDyedSkyBlue, GolfBallDyedTeal, GolfBallDyedViolet, GolfBallDyedYellow, SparkleGuitar, FirstFractal,
        CombatWrench, EaterOfWorldsPet, DestroyerPet, LunaticCultistPet, MoonLordPet, RockGolemRock,
        InsanityShadowFriendly, InsanityShadowHostile}},
    {1, {CultistBossLightningOrbArc, VortexLightning}},
    {2, {SiegeDrakinShot, SiegeBallistraProj, SiegeZedidFireball, SiegeZedidArrow, ApprenticeStaffT3Shot,
        Celeb2Rocket, Celeb2RocketExplosive, Celeb2RocketLarge, Celeb2RocketExplosiveLarge, SuperStarSlash,
        BatOfLight, KiteBlue, KiteBlueAndYellow, KiteRed, KiteRedAndYellow, KiteYellow, KiteWyvern, BloodShot,
        BloodNautilusShot, KiteBoneSerpent, KiteWorldFeeder, KiteBunny, KitePigron, KiteManEater, KiteJellyfishBlue,
        KiteJellyfishPink, KiteShark, KiteSandShark, KiteBunnyCorrupt, KiteBunnyCrimson, KiteGoldfish,
        KiteAngryTrapper, KiteKoi, KiteCrawltipede, KiteSpectrum, KiteWanderingEye, KiteUnicorn, Smolstar,
        HallowBossRainbowStreak, HallowBossLastingRainbow, StormTigerTier1, StormTigerTier2, StormTigerTier3,
        WhiteTigerPounce, ScytheWhipProj, FairyQueenMagicItemShot, EmpressBlade, Muramasa, BladeOfGrass,
        TrueNightsEdge, VaskelsDrone}},
    {3, {Flamelash, MagicMissile, RainbowRodBullet, Flames, HorsemanPumpkin}},
    {4, {FinalFractal}},
    {5, {LightDisc}},
});

constexpr Array<int, Room> TrailCacheLength = Factory.CreateGroupedSet<int>(10, {
    {2, {SparkleGuitar, FirstFractal}},
    {5, {RockGolemRock}},
    {10, {MoonLordPet}},
    {12, {HorsemanPumpkin}},
    {15, {LightDisc}},
    {20, {CultistBossLightningOrbArc, VortexLightning, Daybreak, MoonlordArrowTrail, SiegeZedidFireball,
        ApprenticeStaffT3Shot, Celeb2Rocket, Celeb2RocketExplosive, Celeb2RocketLarge, Celeb2RocketExplosiveLarge,
        BoulderStaffOfEarth, DirtGolfBall, SuperStarSlash, ThunderStaffShot, GolfBallDyedBlack, GolfBallDyedBlue,
        GolfBallDyedBrown, GolfBallDyedCyan, GolfBallDyedGreen, GolfBallDyedLimeGreen, GolfBallDyedOrange,
        GolfBallDyedPink, GolfBallDyedPurple, GolfBallDyedRed, GolfBallDyedSkyBlue, GolfBallDyedTeal,
        GolfBallDyedViolet, GolfBallDyedYellow, StormTigerTier1, StormTigerTier2, StormTigerTier3, WhiteTigerPounce,
        ScytheWhipProj, FairyQueenMagicItemShot, EmpressBlade, TrueNightsEdge, VaskelsDrone}},
    {25, {Meowmere}},
    {30, {Flamelash, MagicMissile, Muramasa}},
    {40, {BloodNautilusShot}},
    {41, {EaterOfWorldsPet}},
    {51, {DestroyerPet}},
    {60, {KiteBlue, KiteBlueAndYellow, KiteRed, KiteRedAndYellow, KiteYellow, KiteBunny, KitePigron,
        KiteJellyfishBlue, KiteJellyfishPink, KiteBunnyCorrupt, KiteBunnyCrimson, KiteGoldfish, KiteWanderingEye,
        KiteUnicorn, Smolstar, HallowBossRainbowStreak, RainbowRodBullet, FinalFractal, BladeOfGrass, Flames}},
    {65, {KiteManEater, KiteAngryTrapper}},
    {71, {LunaticCultistPet}},
    {80, {KiteWyvern, KiteBoneSerpent, KiteWorldFeeder, KiteShark, KiteSandShark, KiteKoi, KiteCrawltipede,
        KiteSpectrum}},
    {120, {HallowBossLastingRainbow}},
});

constexpr Array<bool, Room> LightPet = Factory.CreateBoolSet({
    ShadowOrb, CrimsonHeart, BlueFairy, GreenFairy, PinkFairy, Wisp, MagicLantern, SuspiciousTentacle, SiegePetGhost,
    GolemPet, DurezozuPet, FairyQueenPet,
});

constexpr Array<bool, Room> HeldProjDoesNotUsePlayerGfxOffY = Factory.CreateBoolSet({
    Mace, FlamingMace, BallOHurt, BlueMoon, Sunfury, TheDaoofPow, TheMeatball, FlowerPow, DripplerFlail, MonkStaffT2,
});

constexpr Array<bool, Room> DontAttachHideToAlpha = Factory.CreateBoolSet({
    BoneJavelin, MoonlordTurret, NebulaArcanum, Daybreak, VortexVortexPortal, VortexVortexLightning, StardustDragon1,
    StardustDragon2, StardustDragon3, StardustDragon4, BabyBird, BloodNautilusTears, FlyingPiggyBank, LugboxPet,
    TentacleSpike,
});

constexpr Array<bool, Room> NoLiquidDistortion = Factory.CreateBoolSet({ToxicCloud, ToxicCloud2, ToxicCloud3});

constexpr Array<int, Room> DrawScreenCheckFluff = Factory.CreateGroupedSet<int>(480, {
    {480, {FinalFractal}},
    {960, {FairyQueenMagicItemShot, MagicMissile, Flamelash, RainbowRodBullet, LightDisc, VaskelsDrone}},
    {1600, {ChargedBlasterLaser, LastPrismLaser, SaucerDeathray, MysticSnakeCoil, HallowBossLastingRainbow,
        HallowBossRainbowStreak, HallowBossSplitShotCore}},
    {2400, {PhantasmalDeathray, FairyQueenLance, FairyQueenSunDance, MoonlordTurretLaser}},
});

} // namespace sod::ProjectileID::Sets
// clang-format on
