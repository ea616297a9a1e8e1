/*
 * Holds the per-projectile traits that combat, physics and summoning code look up by projectile
 * id. The arrays have Room slots, not Count as in the NPC tables. Bool tables answer false for an
 * unlisted id, number tables give a stated fallback, and optional tables separate no entry from an
 * explicit yes or no. A projectile often needs entries in several tables, and a weapon's body, its
 * shots and its later stages have ids of their own that are flagged separately.
 */
#include "content/ids/ProjectileSets.h"

// clang-format off
namespace sod::ProjectileID::Sets {

constexpr Array<bool, Room> DontApplyParryDamageBuff = Factory.CreateBoolSet({
    IchorSplash, FlamingJack, Bee, GiantBee,
});

constexpr Array<bool, Room> IsAGravestone = Factory.CreateBoolSet({
    CrossGraveMarker, GraveMarker, Gravestone, Tombstone, Headstone, Obelisk, RichGravestone1, RichGravestone2,
    RichGravestone3, RichGravestone4, RichGravestone5,
});

// All nine whips are also in IsAComplexCollision, and a new whip needs both entries because
// neither table is derived from the other. Being whip-like in name is not enough: SolarWhipSword,
// CoolWhipProj and ScytheWhipProj are not flagged here.
constexpr Array<bool, Room> IsAWhip = Factory.CreateBoolSet({
    SwordWhip, BlandWhip, MaceWhip, ScytheWhip, CoolWhip, FireWhip, ThornWhip, RainbowWhip, BoneWhip,
});

// Collects projectiles of very different kinds, among them whips, lances, shortsword stabs and
// beams. The table says just that special collision applies; which shape to test has to be settled
// by the code that reads it.
constexpr Array<bool, Room> IsAComplexCollision = Factory.CreateBoolSet({
    SwordWhip, BlandWhip, MaceWhip, ScytheWhip, CoolWhip, FireWhip, ThornWhip, RainbowWhip, BoneWhip,
    StardustGuardian, FinalFractal, PiercingStarlight, JoustingLance, ShadowJoustingLance, HallowJoustingLance,
    FairyQueenLance, FairyQueenRangedItemShot, FairyQueenSunDance, HallowBossLastingRainbow, HallowBossSplitShotCore,
    VampireFrog, SolarFlareRay, BlackBolt, ChargedBlasterLaser, MonkStaffT1, MonkStaffT2, MonkStaffT3,
    MoonlordTurretLaser, GladiusStab, RulerStab, CopperShortswordStab, TinShortswordStab, IronShortswordStab,
    LeadShortswordStab, SilverShortswordStab, TungstenShortswordStab, GoldShortswordStab, PlatinumShortswordStab,
    LastPrismLaser, PhantasmalDeathray, SolarWhipSword, SiegeSquireSonicBoom, StardustSoldierLaser, SharpTears,
    SiegeZedidFlameBreath, CultistBossLightningOrbArc, VortexLightning, SiegeZedidFireball, ApprenticeStaffT3Shot,
    CultistBossIceMist, RuruzedivIceSpike, ZavuzezMinion, TrueNightsEdge, Flames, HavenBlade2, HavenBlade2Shot,
    LightsBane,
});

// TrueNightsEdge is a separate id from NightsEdge and is not included, nor is HavenBlade2Shot next
// to HavenBlade2.
constexpr Array<bool, Room> AllowsContactDamageFromJellyfish = Factory.CreateBoolSet({
    NightsEdge, Excalibur, HavenBlade2, TheHorsemansBlade,
});

constexpr Array<bool, Room> ImmediatelyUpdatesNPCBuffFlags = Factory.CreateBoolSet({Daybreak});

// Has the same single member as ImmediatelyUpdatesNPCBuffFlags, but the two traits are separate,
// so another attached explosive can be added here without changing when buff flags are updated.
constexpr Array<bool, Room> IsAnNPCAttachedExplosive = Factory.CreateBoolSet({Daybreak});

// Three states are possible: nullopt leaves the matter to the caller's normal rule, true forces
// immunity, and false would deny it. Just true is used at present. Testing the optional itself
// merely shows that an entry exists; the contained value has to be read as well.
constexpr Array<std::optional<bool>, Room> WindPhysicsImmunity =
    Factory.CreateGroupedSet<std::optional<bool>>(std::nullopt, {
    {true, {GreenLaser, WaterBolt, EyeLaser, PinkLaser, PurpleLaser, DeathLaser, FrostBoltStaff, FrostBoltSword,
        AmethystBolt, TopazBolt, SapphireBolt, EmeraldBolt, RubyBolt, DiamondBolt, FrostBlastFriendly,
        FrostBlastHostile, RuneBlast, FrostBeam, Fireball, EyeBeam, Shadowflames, ShadowFlame, SniperBullet,
        EatersBite, Blizzard, NorthPoleSnowflake, NorthPoleSpear, NorthPoleWeapon, FrostWave, FrostShard,
        MiniRetinaLaser, BrainScramblerBolt, MartianTurretBolt, GigaZapperSpear, LaserMachinegun, MartianWalkerLaser,
        SaucerLaser, ElectrosphereMissile, ChargedBlasterOrb, PhantasmalBolt, CultistBossFireBall,
        CultistBossFireBallClone, Twinkle, NebulaLaser, VortexLaser, NurseSyringeHeal, NurseSyringeHurt, BlowupSmoke,
        BlowupSmokeMoonlord, AmberBolt, PortalGunBolt, NebulaArcanum, NebulaArcanumExplosionShot,
        NebulaArcanumExplosionShotShard, NebulaArcanumSubshot, NebulaBlaze1, NebulaBlaze2, MoonlordArrowTrail,
        MoonlordArrow, LunarFlare, SkyFracture, BlackBolt, SiegeDarkMageBolt, SiegeSquireSonicBoom,
        MonkStaffT3_AltShot, AncientDoomProjectile, ZorirarLaser, ThunderSpearShot, ThunderStaffShot}},
});

// Lists the snowman launcher's rockets and SantankMountRocket. Cluster fragments are projectiles
// of their own, so they are listed besides the cluster rockets; without those entries the
// fragments would read false. The ordinary rockets, such as RocketI, are not here.
constexpr Array<bool, Room> RocketsSkipDamageForPlayers = Factory.CreateBoolSet({
    RocketSnowmanI, RocketSnowmanII, RocketSnowmanIII, RocketSnowmanIV, ClusterSnowmanRocketI, ClusterSnowmanRocketII,
    ClusterSnowmanFragmentsI, ClusterSnowmanFragmentsII, WetSnowmanRocket, LavaSnowmanRocket, HoneySnowmanRocket,
    MiniNukeSnowmanRocketI, MiniNukeSnowmanRocketII, DrySnowmanRocket, SantankMountRocket,
});

// Six yoyos that have a range and a top speed have no entry here: Code2, Kraken, TheVazArUdivora,
// TolvanesYoyo, ValkyrieYoyo and Sodhavener. They read -1, which is a marker rather than a
// multiplier and has to be tested before any arithmetic.
constexpr Array<float, Room> YoyosLifeTimeMultiplier = Factory.CreateGroupedSet<float>(-1, {
    {3, {WoodYoyo}},
    {5, {Rally}},
    {6, {CrimsonYoyo}},
    {7, {CorruptYoyo}},
    {8, {JungleYoyo, FormatC}},
    {9, {Code1}},
    {10, {Gradient}},
    {11, {Valor, HiveFive}},
    {12, {HelFire}},
    {13, {Cascade}},
    {14, {Yelets}},
    {15, {Amarok}},
    {16, {Chik}},
});

// The fallback 200 is a usable range, so a yoyo left out still works and even reaches farther than
// WoodYoyo at 130. The same 21 yoyos appear here and in YoyosTopSpeed.
constexpr Array<float, Room> YoyosMaximumRange = Factory.CreateGroupedSet<float>(200, {
    {130, {WoodYoyo}},
    {170, {Rally}},
    {195, {CorruptYoyo}},
    {207, {CrimsonYoyo}},
    {215, {JungleYoyo}},
    {220, {Code1}},
    {225, {Valor, HiveFive}},
    {235, {Cascade, FormatC}},
    {250, {Gradient}},
    {270, {Amarok}},
    {275, {Chik, HelFire}},
    {280, {Code2}},
    {290, {Yelets}},
    {340, {Kraken}},
    {360, {TheVazArUdivora}},
    {370, {TolvanesYoyo, ValkyrieYoyo}},
    {400, {Sodhavener}},
});

// Each dye colour is a projectile id of its own, so a new colour is not recognised as a golf ball
// until it is added here.
constexpr Array<bool, Room> IsAGolfBall = Factory.CreateBoolSet({
    DirtGolfBall, GolfBallDyedBlack, GolfBallDyedBlue, GolfBallDyedBrown, GolfBallDyedCyan, GolfBallDyedGreen,
    GolfBallDyedLimeGreen, GolfBallDyedOrange, GolfBallDyedPink, GolfBallDyedPurple, GolfBallDyedRed,
    GolfBallDyedSkyBlue, GolfBallDyedTeal, GolfBallDyedViolet, GolfBallDyedYellow,
});

// Here too the fallback is a working value, 10, which lies between WoodYoyo at 9 and Rally at 11.
// The three yoyo tables are tuned separately and need not rank alike: CorruptYoyo beats
// CrimsonYoyo in speed, 12.5 to 12, but has less range, 195 to 207.
constexpr Array<float, Room> YoyosTopSpeed = Factory.CreateGroupedSet<float>(10, {
    {9, {WoodYoyo}},
    {11, {Rally}},
    {12, {CrimsonYoyo, Gradient}},
    {12.5f, {CorruptYoyo}},
    {13, {JungleYoyo, Code1}},
    {14, {Valor, HiveFive, Cascade, Amarok}},
    {15, {FormatC, HelFire}},
    {16, {Yelets, Kraken, TolvanesYoyo, ValkyrieYoyo}},
    {16.5f, {TheVazArUdivora}},
    {17, {Chik, Code2}},
    {17.5f, {Sodhavener}},
});

// Flags what minions fire, not the minions: HornetStinger is here, while Hornet is in
// MinionTargettingFeature. No id is shared with SentryShot, so a shot counts for one kind of
// summon at most.
constexpr Array<bool, Room> MinionShot = Factory.CreateBoolSet({
    HornetStinger, ImpFireball, MiniRetinaLaser, PygmySpear, MiniSharkron, UFOLaser, StardustCellMinionShot,
    WhiteTigerPounce,
});

// Covers follow-up projectiles as well as direct shots, so both SpiderEgg and BabySpider are
// listed. The sentries that produce them are kept in MinionTargettingFeature.
constexpr Array<bool, Room> SentryShot = Factory.CreateBoolSet({
    SiegeBallistraProj, SiegeFlameBurstTowerT1Shot, SiegeFlameBurstTowerT2Shot, SiegeFlameBurstTowerT3Shot,
    SiegeExplosiveTrapT1Explosion, SiegeExplosiveTrapT2Explosion, SiegeExplosiveTrapT3Explosion,
    RainbowCrystalExplosion, MoonlordTurretLaser, SpiderEgg, BabySpider, FrostBlastFriendly, HoundiusShootiusFireball,
});

// Falling blocks and blocks shot from a gun have different ids, so each of the four sands appears
// twice, as with SandBallFalling and SandBallGun.
constexpr Array<bool, Room> FallingBlockDoesNotFallThroughPlatforms = Factory.CreateBoolSet({
    SiltBall, SlushBall, AshBallFalling, MudBall, DirtBall, ShellPileFalling, CopperCoinsFalling, SilverCoinsFalling,
    GoldCoinsFalling, PlatinumCoinsFalling, SandBallFalling, PearlSandBallFalling, EbonsandBallFalling,
    CrimsandBallFalling, SandBallGun, PearlSandBallGun, EbonsandBallGun, CrimsandBallGun,
});

// Uses all three states: true forces detection on, false forces it off, and nullopt leaves the
// decision to the caller's usual rule. Boulder holds false, yet its optional is not empty, so a
// bare test such as if (entry) would treat it like StickyBomb. Compare the contained value after
// checking that there is one.
constexpr Array<std::optional<bool>, Room> ForcePlateDetection =
    Factory.CreateGroupedSet<std::optional<bool>>(std::nullopt, {
    {true, {StickyGrenade, StickyBomb, StickyDynamite, StickyGlowstick, DirtStickyBomb, ScarabBomb, BombFish,
        RopeCoil, SilkRopeCoil, VineRopeCoil, WebRopeCoil, SpearTrap, IceBlock, AshBallFalling, CrimsandBallFalling,
        CopperCoinsFalling, EbonsandBallFalling, GoldCoinsFalling, PearlSandBallFalling, PlatinumCoinsFalling,
        SandBallFalling, SilverCoinsFalling, ShellPileFalling, DirtBall, SnowBallFriendly, SnowBallHostile,
        CrimsandBallGun, EbonsandBallGun, PearlSandBallGun, SandBallGun}},
    {false, {Boulder, RollingCactus, BeeHive, BouncyBoulder, LifeCrystalBoulder}},
});

constexpr Array<bool, Room> DontCancelChannelOnKill = Factory.CreateBoolSet({MechanicalPiranha});

// Records just whether resistance applies; the size of the reduction belongs to the code that
// reads the flag. Minions and their shots are judged separately, so StardustCellMinion and
// StardustCellMinionShot are both listed. A new shot from a listed minion does not inherit the
// flag.
constexpr Array<bool, Room> CultistIsResistantTo = Factory.CreateBoolSet({
    ChlorophyteBullet, PossessedHatchet, RocketSnowmanI, RocketSnowmanII, RocketSnowmanIII, RocketSnowmanIV,
    BabySlime, VenomSpider, JumperSpider, DangerousSpider, TinyEater, Bat, MechanicalPiranha, CrystalLeafShot,
    MagnetSphereBolt, LostSoulFriendly, Raven, FlamingJack, SpectreWrath, Tempest, ImpFireball, HornetStinger,
    BabySpider, MiniSharkron, MiniRetinaLaser, Spazmamini, FlaironBubble, Typhoon, MedusaHead, MedusaHeadRay,
    SeedlerThorn, CrystalDart, MagicMissile, Flamelash, RainbowRodBullet, NebulaBlaze1, NebulaBlaze2,
    VortexBeaterRocket, Wasp, Bee, GiantBee, BookOfSkullsSkull, SpiritFlame, ClusterSnowmanRocketI,
    ClusterSnowmanRocketII, WetSnowmanRocket, LavaSnowmanRocket, HoneySnowmanRocket, MiniNukeSnowmanRocketI,
    MiniNukeSnowmanRocketII, DrySnowmanRocket, SparkleGuitar, FairyQueenMagicItemShot, FlowerPowPetal, OneEyedPirate,
    SoulscourgePirate, PirateCaptain, SpiderEgg, BabySpider, SiegeFlameBurstTowerT1Shot, SiegeFlameBurstTowerT2Shot,
    SiegeFlameBurstTowerT3Shot, SiegeBallistraProj, StardustDragon1, StardustDragon2, StardustDragon3,
    StardustDragon4, StardustCellMinion, StardustCellMinionShot, FrostBlastFriendly, PygmySpear, UFOLaser, BatOfLight,
    Smolstar, VampireFrog, BabyBird, StormTigerAttack, StormTigerTier1, StormTigerTier2, StormTigerTier3, FlinxMinion,
    RainbowCrystalExplosion, MoonlordTurretLaser, EmpressBlade, SantankMountRocket, VolatileGelatinBall,
    ChlorophyteArrow, NanoBullet, CoolWhipProj, MonkStaffT2Ghast, ScytheWhipProj, MoonlordArrowTrail, FlowerPetal,
    ZorirarLaser, SporeTrap, SporeTrap2, SporeGas, SporeGas2, SporeGas3, NebulaArcanum, NebulaArcanumSubshot,
    NebulaArcanumExplosionShot, NebulaArcanumExplosionShotShard, ZavuzezMinion, HoundiusShootiusFireball,
});

// Four turret families with three tiers each. These are the standing turrets; what they fire is in
// SentryShot, for example SiegeBallistraProj. The twelve ids must also be in
// MinionTargettingFeature, as they are now, to share that trait.
constexpr Array<bool, Room> IsASiegeTurret = Factory.CreateBoolSet({
    SiegeFlameBurstTowerT1, SiegeFlameBurstTowerT2, SiegeFlameBurstTowerT3, SiegeBallistraTowerT1,
    SiegeBallistraTowerT2, SiegeBallistraTowerT3, SiegeLightningAuraT1, SiegeLightningAuraT2, SiegeLightningAuraT3,
    SiegeExplosiveTrapT1, SiegeExplosiveTrapT2, SiegeExplosiveTrapT3,
});

constexpr Array<bool, Room> TurretFeature = Factory.CreateBoolSet({});

// Combines minions with sentries such as FrostHydra, MoonlordTurret and the twelve siege turrets.
// Of the Stardust Dragon it lists the first id alone, not the other three segments. The tiger is
// present both as StormTigerGem and in its three tiers.
constexpr Array<bool, Room> MinionTargettingFeature = Factory.CreateBoolSet({
    Pygmy, Pygmy2, Pygmy3, Pygmy4, BabySlime, Raven, Hornet, FlyingImp, Retanimini, Spazmamini, VenomSpider,
    OneEyedPirate, Tempest, UFOMinion, DeadlySphere, StardustCellMinion, StardustDragon1, BatOfLight, VampireFrog,
    BabyBird, StormTigerGem, StormTigerTier1, StormTigerTier2, StormTigerTier3, Smolstar, EmpressBlade, FlinxMinion,
    ZavuzezMinion, ZavuzezCounter, SpiderHiver, FrostHydra, RainbowCrystal, MoonlordTurret, SiegeFlameBurstTowerT1,
    SiegeFlameBurstTowerT2, SiegeFlameBurstTowerT3, SiegeBallistraTowerT1, SiegeBallistraTowerT2,
    SiegeBallistraTowerT3, SiegeLightningAuraT1, SiegeLightningAuraT2, SiegeLightningAuraT3, SiegeExplosiveTrapT1,
    SiegeExplosiveTrapT2, SiegeExplosiveTrapT3, HoundiusShootius,
});

// Differs from MinionTargettingFeature in three ways: sentries are left out, all four dragon
// segments are included, and the tiger is represented by StormTigerGem without its tiers. An entry
// copied from one table to the other therefore needs checking against these differences.
constexpr Array<bool, Room> MinionSacrificable = Factory.CreateBoolSet({
    Pygmy, Pygmy2, Pygmy3, Pygmy4, BabySlime, Raven, Hornet, FlyingImp, Retanimini, Spazmamini, VenomSpider,
    OneEyedPirate, Tempest, UFOMinion, DeadlySphere, StardustCellMinion, BatOfLight, VampireFrog, BabyBird,
    StormTigerGem, ZavuzezCounter, Smolstar, EmpressBlade, FlinxMinion, ZavuzezMinion, StardustDragon1,
    StardustDragon2, StardustDragon3, StardustDragon4,
});

// Applies to the same three tiger tiers as ExtendedCanHitCheckRange, with a search value of 3
// beside a range of 48. The fallback in both is 0, so a projectile given one value but not the
// other has half of the extension at zero.
constexpr Array<int, Room> ExtendedCanHitCheckSearch = Factory.CreateGroupedSet<int>(0, {
    {3, {StormTigerTier1, StormTigerTier2, StormTigerTier3}},
});

constexpr Array<float, Room> ExtendedCanHitCheckRange = Factory.CreateGroupedSet<float>(0, {
    {48, {StormTigerTier1, StormTigerTier2, StormTigerTier3}},
});

// Lists the same four segments as StardustDragon, but this is a general need that another
// projectile could have without being part of the dragon.
constexpr Array<bool, Room> NeedsUUID = Factory.CreateBoolSet({
    StardustDragon1, StardustDragon2, StardustDragon3, StardustDragon4,
});

constexpr Array<bool, Room> StardustDragon = Factory.CreateBoolSet({
    StardustDragon1, StardustDragon2, StardustDragon3, StardustDragon4,
});

constexpr Array<bool, Room> StormTiger = Factory.CreateBoolSet({StormTigerTier1, StormTigerTier2, StormTigerTier3});

// The list form of the StormTiger table: use this one to go through the tiers in order, and the
// flags to test a given id. Both must name the same ids, and the length 3 has to follow the list.
constexpr Array<int, 3> StormTigerIds = IdList({StormTigerTier1, StormTigerTier2, StormTigerTier3});

// These are the ordinary launcher rockets and Stynger. The snowman rockets are separate ids and
// are absent, so they read false.
constexpr Array<bool, Room> IsARocketThatDealsDoubleDamageToPrimaryEnemy = Factory.CreateBoolSet({
    RocketI, RocketII, RocketIII, RocketIV, ClusterRocketI, ClusterRocketII, MiniNukeRocketI, MiniNukeRocketII,
    DryRocket, WetRocket, LavaRocket, HoneyRocket, Stynger,
});

// The flag says that a mine qualifies; whether it is stationary at the moment of the hit has to be
// checked by the caller. Mines mirror the rocket families, four basic, two cluster, two mini nuke
// and four liquid or dry ones, for twelve in all.
constexpr Array<bool, Room> IsAMineThatDealsTripleDamageWhenStationary = Factory.CreateBoolSet({
    ProximityMineI, ProximityMineII, ProximityMineIII, ProximityMineIV, ClusterMineI, ClusterMineII, MiniNukeMineI,
    MiniNukeMineII, DryMine, WetMine, LavaMine, HoneyMine,
});

// The three lances are also in NoMeleeSpeedVelocityScaling and IsAComplexCollision, so a new lance
// calls for all three entries.
constexpr Array<bool, Room> DismountsPlayersOnHit = Factory.CreateBoolSet({
    JoustingLance, ShadowJoustingLance, HallowJoustingLance,
});

// Membership is per id, not per weapon family: MonkStaffT1 is left out although T2 and T3 are in,
// and HavenBlade2Shot is in without HavenBlade2.
constexpr Array<bool, Room> NoMeleeSpeedVelocityScaling = Factory.CreateBoolSet({
    MonkStaffT2, MonkStaffT3, JoustingLance, ShadowJoustingLance, HallowJoustingLance, HavenBlade2Shot,
    TrueNightsEdge,
});

// Indexed by projectile id, unlike the NPC table of the same name, so a boss and its shots need
// separate entries. TorchGod here is the projectile, not the NPC. Copies count separately too:
// CultistBossFireBall and CultistBossFireBallClone are both listed.
constexpr Array<bool, Room> CanHitPastShimmer = Factory.CreateBoolSet({
    SpikedSlimeSpike, Skull, QueenBeeStinger, RuruzedivIceSpike, RuruzedivRangedProjectile, QueenSlimeGelAttack,
    QueenSlimeSmash, DeathLaser, PinkLaser, EyeLaser, CursedFlameHostile, EyeFire, BombZirarozodUdore, SeedDezazudi,
    PoisonSeedDezazudi, ThornBall, Fireball, EyeBeam, Sharknado, SharknadoBolt, Cthulunado, HallowBossDeathAurora,
    HallowBossLastingRainbow, HallowBossRainbowStreak, HallowBossSplitShotCore, SiegeOgreSmash, SiegeOgreSpit,
    SiegeOgreStomp, SiegeDarkMageBolt, SiegeZedidFireball, SiegeZedidFlameBreath, CultistBossFireBall,
    CultistBossFireBallClone, CultistBossIceMist, CultistBossLightningOrb, CultistBossLightningOrbArc,
    CultistBossParticle, MoonLeech, PhantasmalBolt, PhantasmalDeathray, PhantasmalEye, PhantasmalSphere, TorchGod,
});

} // namespace sod::ProjectileID::Sets
// clang-format on
