#include "game/items/PrefixLegacy.h"

#include "content/ids/PrefixID.h"
#include "content/ids/SetFactory.h"

// clang-format off
namespace sod::PrefixLegacy::ItemSets {

using namespace ItemID;
using Factory = SetFactory<ItemID::Count>;

constexpr Array<bool, Count> SwordsHammersAxesPicks = Factory::CreateBoolSet({
    IronPickaxe, IronBroadsword, IronShortsword, IronHammer, IronAxe, WoodenSword, WarAxeoftheNight, LightsBane,
    Starfury, NightmarePickaxe, TheBreaker, FieryGreatsword, MoltenPickaxe, Muramasa, BladeofGrass, WoodenHammer,
    BluePhaseblade, RedPhaseblade, GreenPhaseblade, PurplePhaseblade, WhitePhaseblade, YellowPhaseblade,
    OrangePhaseblade, MeteorHamaxe, StaffofRegrowth, MoltenHamaxe, NightsEdge, Pwnhammer, Excalibur, BreakerBlade,
    AdamantiteSword, CobaltSword, MythrilSword, EbonwoodSword, EbonwoodHammer, RichMahoganySword, RichMahoganyHammer,
    PearlwoodSword, PearlwoodHammer, Keybrand, Cutlass, TrueExcalibur, TrueNightsEdge, Frostbrand, BeamSword, IceBlade,
    HavenBlade, CobaltPickaxe, MythrilPickaxe, AdamantitePickaxe, Hammush, BloodButcherer, FleshGrinder,
    DeathbringerPickaxe, BloodLustCluster, CactusSword, CactusPickaxe, ShadewoodSword, ShadewoodHammer, EnchantedSword,
    PickaxeAxe, CobaltWaraxe, MythrilWaraxe, AdamantiteWaraxe, BeeKeeper, BoneSword, PalladiumSword, PalladiumPickaxe,
    OrichalcumSword, OrichalcumPickaxe, TitaniumSword, TitaniumPickaxe, PalladiumWaraxe, OrichalcumWaraxe,
    TitaniumWaraxe, ChlorophyteClaymore, ChlorophyteSaber, ChlorophytePickaxe, ChlorophyteGreataxe,
    ChlorophyteWarhammer, Picksaw, ZombieArm, TheAxe, IceSickle, BonePickaxe, DeathSickle, SpectrePickaxe,
    SpectreHamaxe, Sickle, TheHorsemansBlade, BladedGlove, CandyCaneSword, CnadyCanePickaxe, ChristmasTreeSword,
    ShroomiteDiggingClaw, Katana, FalconBlade, ReaverShark, PurpleClubberfish, Rockfish, PalmWoodHammer, PalmWoodSword,
    BorealWoodHammer, BorealWoodSword, Meowmere, Seedler, Bladetongue, FetidBaghnakhs, SlapHand, PsychoKnife, StarWrath,
    InfluxWaver, PlatinumHammer, PlatinumAxe, PlatinumShortsword, PlatinumBroadsword, PlatinumPickaxe, TungstenHammer,
    TungstenAxe, TungstenShortsword, TungstenBroadsword, TungstenPickaxe, LeadHammer, LeadAxe, LeadShortsword,
    LeadBroadsword, LeadPickaxe, TinHammer, TinAxe, TinShortsword, TinBroadsword, TinPickaxe, CopperHammer, CopperAxe,
    CopperShortsword, CopperBroadsword, CopperPickaxe, SilverHammer, SilverAxe, SilverShortsword, SilverBroadsword,
    SilverPickaxe, GoldHammer, GoldAxe, GoldShortsword, GoldBroadsword, GoldPickaxe, LunarHamaxeSolar,
    LunarHamaxeVortex, LunarHamaxeNebula, LunarHamaxeStardust, StardustAxe, StardustHammer, StardustPickaxe, VortexAxe,
    VortexHammer, VortexPickaxe, NebulaAxe, NebulaHammer, NebulaPickaxe, SolarFlareAxe, SolarFlareHammer,
    SolarFlarePickaxe, DyeTradersScimitar, StylistSnipsnarkScissorsIWish, TaxCollectorsStickOfDoom, BluePhasesaber,
    RedPhasesaber, GreenPhasesaber, PurplePhasesaber, WhitePhasesaber, YellowPhasesaber, OrangePhasesaber, AntlionClaw,
    SiegeSquireDemonSword, SiegeSquireZedidSword, BreathingReed, Umbrella, FossilPickaxe, BloodHamaxe, Gladius, Ruler,
    TragicUmbrella, GravediggerShovel, Zenith, PiercingStarlight, BlandWhip, ThornWhip, FireWhip, CoolWhip, SwordWhip,
    MaceWhip, ScytheWhip, RainbowWhip, BoneWhip, TentacleSpike, LucyTheAxe, HamBat, BatBat, AshWoodHammer, AshWoodSword,
    Flymeal, AcornAxe, WaffleIron,
});

constexpr Array<bool, Count> SpearsMacesChainsawsDrillsPunchCannon = Factory::CreateBoolSet({
    BallOHurt, Mace, FlamingMace, Harpoon, BlueMoon, Sunfury, DarkLance, Trident, Spear, CobaltChainsaw,
    MythrilChainsaw, CobaltDrill, MythrilDrill, AdamantiteChainsaw, AdamantiteDrill, DaoofPow, MythrilHalberd,
    AdamantiteGlaive, CobaltNaginata, Gungnir, Drax, MushroomSpear, TheMeatball, TheRottedFork, PalladiumPike,
    PalladiumDrill, PalladiumChainsaw, OrichalcumHalberd, OrichalcumDrill, OrichalcumChainsaw, TitaniumTrident,
    TitaniumDrill, TitaniumChainsaw, ChlorophytePartisan, ChlorophyteDrill, ChlorophyteChainsaw, FlowerPow,
    ChlorophyteJackhammer, GolemFist, KOCannon, ChainKnife, NorthPole, Swordfish, ObsidianSwordfish, SawtoothShark,
    Anchor, Flairon, LaserDrill, ChainGuillotines, SolarEruption, ButchersChainsaw, Ostrel, MonkStaffT1, MonkStaffT2,
    MonkStaffT3, ThunderSpear, Didavezur, DripplerFlail, VortexDrill, VortexChainsaw, NebulaDrill, NebulaChainsaw,
    SolarFlareDrill, SolarFlareChainsaw, StardustDrill, StardustChainsaw, JoustingLance, ShadowJoustingLance,
    HallowJoustingLance,
});

constexpr Array<bool, Count> GunsBows = Factory::CreateBoolSet({
    WoodenBow, DemonBow, FlintlockPistol, Musket, Minishark, IronBow, MoltenFury, Handgun, StarCannon, PhoenixBlaster,
    Sandgun, Blowpipe, ClockworkAssaultRifle, CobaltRepeater, MythrilRepeater, AdamantiteRepeater, Flamethrower,
    Megashark, Shotgun, HallowedRepeater, EbonwoodBow, RichMahoganyBow, PearlwoodBow, TacticalShotgun, Marrow, IceBow,
    GrenadeLauncher, RocketLauncher, ProximityMineLauncher, TendonBow, TheUndertaker, CoinGun, ShadewoodBow, Boomstick,
    Blowgun, PiranhaGun, PalladiumRepeater, OrichalcumRepeater, TitaniumRepeater, ChlorophyteShotbow, SniperRifle,
    VenusMagnum, Stynger, Uzi, SnowballCannon, SDMG, CandyCornRifle, JackOLanternLauncher, StakeLauncher, Bramcourt,
    ElfMelter, ChainGun, SnowmanCannon, PulseBow, Revolver, Gatligator, Tsunami, PalmWoodBow, BorealWoodBow,
    ElectrosphereLauncher, Xenopopper, ShadowFlameBow, BeesKnees, HellwingBow, DaedalusStormbow, DartPistol, DartRifle,
    Toxikarp, NailGun, VortexBeater, Phantasm, SiegePhoenixBow, SiegeZedidBow, AleThrowingGlove, Celeb2, PlatinumBow,
    TungstenBow, LeadBow, TinBow, CopperBow, SilverBow, GoldBow, PainterPaintballGun, FireworksLauncher, OnyxBlaster,
    SkeletonBow, SuperStarCannon, BloodRainBow, QuadBarrelShotgun, FairyQueenRangedItem, PewMaticHorn, AshWoodBow,
});

constexpr Array<bool, Count> MagicAndSummon = Factory::CreateBoolSet({
    Vilethorn, FlowerofFire, MagicMissile, SpaceGun, AquaScepter, WaterBolt, Flamelash, DemonScythe, MagicalHarp,
    RainbowRod, IceRod, LaserRifle, MagicDagger, CrystalStorm, CursedFlames, UnholyTrident, FrostStaff, AmethystStaff,
    TopazStaff, SapphireStaff, EmeraldStaff, RubyStaff, DiamondStaff, NettleBurst, BeeGun, WaspGun, PygmyStaff,
    LeafBlower, NimbusRod, CrimsonRod, RainbowGun, FlowerofFrost, MagnetSphere, HeatRay, StaffofEarth, PoisonStaff,
    SlimeStaff, BookofSkulls, GoldenShower, ShadowbeamStaff, InfernoFork, SpectreStaff, StaffoftheFrostHydra,
    BatScepter, RavenStaff, Razorpine, BlizzardStaff, VenomStaff, RazorbladeTyphoon, TempestStaff, PirateStaff,
    SpiderStaff, QueenSpiderStaff, OpticStaff, ImpStaff, HornetStaff, BubbleGun, MeteorStaff, LaserMachinegun,
    ShadowFlameHexDoll, CrystalVileShard, CrystalSerpent, ClingerStaff, ToxicFlask, ChargedBlasterCannon, MedusaHead,
    SoulDrain, AmberStaff, WandofSparking, XenoStaff, DeadlySphereStaff, NebulaArcanum, StardustCellStaff,
    StardustDragonStaff, LastPrism, NebulaBlaze, MoonlordTurretStaff, LunarFlareBook, RainbowCrystalStaff, SpiritFlame,
    SkyFracture, BookStaff, ApprenticeStaffT3, SanguineStaff, VampireFrogStaff, BabyBirdStaff, ZapinatorGray,
    ZapinatorOrange, SharpTears, Smolstar, SparkleGuitar, FairyQueenMagicItem, StormTigerStaff, EmpressBlade,
    PrincessWeapon, FlinxStaff, ZavuzezsFlower, HoundiusShootius, WeatherPain, WandofFrosting,
    SiegeBallistraTowerT1Popper, SiegeFlameburstTowerT1Popper, SiegeLightningAuraT1Popper, SiegeExplosiveTrapT1Popper,
    SiegeBallistraTowerT2Popper, SiegeFlameburstTowerT2Popper, SiegeLightningAuraT2Popper, SiegeExplosiveTrapT2Popper,
    SiegeBallistraTowerT3Popper, SiegeFlameburstTowerT3Popper, SiegeLightningAuraT3Popper, SiegeExplosiveTrapT3Popper,
    ThunderStaff,
});

constexpr Array<bool, Count> BoomerangsChakrams = Factory::CreateBoolSet({
    EnchantedBoomerang, Flamarang, ThornChakram, WoodenBoomerang, IceBoomerang, PossessedHatchet, PaladinsHammer,
    VampireKnives, ScourgeoftheCorruptor, BloodyMachete, FruitcakeChakram, ShadowFlameKnife, Code1, WoodYoyo,
    CorruptYoyo, CrimsonYoyo, JungleYoyo, Cascade, Chik, Code2, Rally, Yelets, TolvanesYoyo, ValkyrieYoyo, Amarok,
    HelFire, Kraken, TheVazArUdivora, FormatC, Gradient, Valor, HiveFive, FlyingKnife, DayBreak, Shroomerang,
    CombatWrench, BouncingShield, LightDisc, Bananarang, Trimarang,
});

constexpr Array<bool, Count> ItemsThatCanHaveLegendary2 = Factory::CreateBoolSet({
    Sodhavener,
});

} // namespace sod::PrefixLegacy::ItemSets

namespace sod::PrefixLegacy::Prefixes {

using namespace PrefixID;

constexpr Array<int, 40> PrefixesForSwords = IdList({
    Large, Massive, Dangerous, Savage, Sharp, Pointy, Tiny, Terrible, Small, Dull, Unhappy, Bulky, Shameful, Heavy,
    Light, Keen, Superior, Forceful, Hurtful, Strong, Unpleasant, Broken, Damaged, Weak, Shoddy, Ruthless, Quick,
    Deadly2, Agile, Nimble, Murderous, Slow, Sluggish, Lazy, Annoying, Nasty, Godly, Demonic, Zealous, Legendary,
});

constexpr Array<int, 14> PrefixesForSpears = IdList({
    Keen, Superior, Forceful, Hurtful, Strong, Unpleasant, Broken, Damaged, Weak, Shoddy, Ruthless, Godly, Demonic,
    Zealous,
});

constexpr Array<int, 35> PrefixesForGunsBows = IdList({
    Sighted, Rapid, Hasty, Intimidating, Deadly, Staunch, Awful, Lethargic, Awkward, Powerful, Frenzying, Keen,
    Superior, Forceful, Hurtful, Strong, Unpleasant, Broken, Damaged, Weak, Shoddy, Ruthless, Quick, Agile, Nimble,
    Murderous, Slow, Sluggish, Lazy, Annoying, Nasty, Godly, Demonic, Zealous, Unreal,
});

constexpr Array<int, 36> PrefixesForMagicAndSummons = IdList({
    Mystic, Adept, Masterful, Inept, Ignorant, Deranged, Intense, Taboo, Celestial, Furious, Manic, Keen, Superior,
    Forceful, Hurtful, Strong, Unpleasant, Broken, Damaged, Weak, Shoddy, Ruthless, Quick, Deadly2, Agile, Nimble,
    Murderous, Slow, Sluggish, Lazy, Annoying, Nasty, Godly, Demonic, Zealous, Mythical,
});

constexpr Array<int, 14> PrefixesForBoomeransAndChakrums = PrefixesForSpears;

constexpr Array<int, 15> PrefixesForBoomeransAndChakrums_SodhavenerYoyo = IdList({
    Keen, Superior, Forceful, Hurtful, Strong, Unpleasant, Broken, Damaged, Weak, Shoddy, Ruthless, Godly, Demonic,
    Zealous, Legendary2,
});

constexpr Array<int, 19> PrefixesForAccessories = IdList({
    Hard, Guarding, Armored, Warding, Arcane, Precise, Lucky, Jagged, Spiked, Angry, Menacing, Brisk, Fleeting, Hasty2,
    Quick2, Wild, Rash, Intrepid, Violent,
});

} // namespace sod::PrefixLegacy::Prefixes
// clang-format on
