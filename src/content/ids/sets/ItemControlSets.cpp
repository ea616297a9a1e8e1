/*
 * Holds lookup tables, indexed by item ID, for gamepad use, lock-on aiming, repeated right clicks
 * and the torch groups. Each table has Count slots and is a compile-time constant: the factory
 * lays down a default and then applies the listed IDs. An item that is not listed therefore gets a
 * neutral answer, which is false, 0 or an empty optional depending on the table. Apart from
 * SingleUseInGamepad, which copies Torches, the lists are independent literals even where they
 * share members, so a new item may have to be entered in several of them.
 */
#include "content/ids/ItemSets.h"

// clang-format off
namespace sod::ItemID::Sets {

constexpr Array<bool, Count> ItemsThatAllowRepeatedRightClick = Factory.CreateBoolSet({
    PortalGun, MonkStaffT3, BookStaff,
});

// The optional gives three states: an empty slot means this table has no ruling, which differs
// from a stored false. Test the contained value rather than mere presence, since the two agree
// here only because the listed entries are all true.
constexpr Array<std::optional<bool>, Count> CanBeQuickusedOnGamepad =
    Factory.CreateCustomSet<std::optional<bool>>(std::nullopt, {
    {MagicMirror, true}, {IceMirror, true}, {CellPhone, true}, {RecallPotion, true}, {TeleportationPotion, true},
    {LifeCrystal, true}, {ManaCrystal, true}, {LifeFruit, true}, {PotionOfReturn, true}, {Shellphone, true},
    {ShellphoneSpawn, true}, {ShellphoneOcean, true}, {ShellphoneHell, true}, {MagicConch, true}, {DemonConch, true},
});

// Besides Xenopopper, this holds the same 21 items as the Yoyo set, from 4 for WoodYoyo up to 21
// for Sodhavener. A yoyo added to Yoyo but not here silently gets an extra range of 0.
constexpr Array<int, Count> GamepadExtraRange = Factory.CreateIntSet(0, {
    {Xenopopper, 20}, {WoodYoyo, 4}, {Rally, 6}, {CorruptYoyo, 8}, {CrimsonYoyo, 8}, {JungleYoyo, 9}, {Code1, 10},
    {Valor, 10}, {HiveFive, 10}, {Cascade, 10}, {FormatC, 10}, {Gradient, 11}, {Chik, 12}, {HelFire, 13},
    {Amarok, 11}, {Code2, 13}, {Yelets, 13}, {TolvanesYoyo, 18}, {ValkyrieYoyo, 18}, {Kraken, 17},
    {TheVazArUdivora, 18}, {Sodhavener, 21},
});

constexpr Array<bool, Count> GamepadWholeScreenUseRange = Factory.CreateBoolSet({
    RodofDiscord, RodOfHarmony, CrimsonRod, NimbusRod, ClingerStaff, MagicMissile, Flamelash, RainbowRod, DirtRod,
    IceRod, ElectrosphereLauncher, MagicalHarp, SoulDrain, Starfury, BlizzardStaff, LunarFlareBook, MeteorStaff,
    StarWrath, DaedalusStormbow, FlyingKnife, BloodRainBow, Zenith, PrincessWeapon, SlimeStaff, HornetStaff, ImpStaff,
    SpiderStaff, OpticStaff, PirateStaff, PygmyStaff, XenoStaff, RavenStaff, TempestStaff, DeadlySphereStaff,
    StardustDragonStaff, StardustCellStaff, QueenSpiderStaff, StaffoftheFrostHydra, MoonlordTurretStaff,
    RainbowCrystalStaff, SanguineStaff, VampireFrogStaff, BabyBirdStaff, HoundiusShootius, WireKite, Binoculars,
    SniperRifle, Bell, Harp, CarbonGuitar, IvyGuitar, SparkleGuitar, DrumStick,
});

// Contains all members of Yoyo as well. Of the rest, only LaserDrill and Xenopopper are absent
// from GamepadWholeScreenUseRange.
constexpr Array<bool, Count> GamepadSmartQuickReach = Factory.CreateBoolSet({
    LaserDrill, Xenopopper, FlyingKnife, Code1, WoodYoyo, CorruptYoyo, CrimsonYoyo, JungleYoyo, Cascade, Chik, Code2,
    Rally, Yelets, TolvanesYoyo, ValkyrieYoyo, Amarok, HelFire, Kraken, TheVazArUdivora, FormatC, Gradient, Valor,
    HiveFive, Sodhavener, Starfury, BlizzardStaff, LunarFlareBook, MeteorStaff, StarWrath, DaedalusStormbow, Zenith,
    PrincessWeapon, CrimsonRod, NimbusRod, ClingerStaff, MagicMissile, Flamelash, RainbowRod,
});

constexpr Array<bool, Count> Yoyo = Factory.CreateBoolSet({
    Code1, WoodYoyo, CorruptYoyo, CrimsonYoyo, JungleYoyo, Cascade, Chik, Code2, Rally, Yelets, TolvanesYoyo,
    ValkyrieYoyo, Amarok, HelFire, Kraken, TheVazArUdivora, FormatC, Gradient, Valor, Sodhavener, HiveFive,
});

constexpr Array<bool, Count> AlsoABuildingItem = Factory.CreateBoolSet({
    BottomlessBucket, EmptyBucket, HoneyBucket, LavaBucket, WaterBucket, SuperAbsorbantSponge, Actuator, ActuationRod,
    Wrench, GreenWrench, BlueWrench, MulticolorWrench, WireCutter, Paintbrush, SpectrePaintbrush, PaintRoller,
    SpectrePaintRoller, PaintScraper, SpectrePaintScraper, BottomlessLavaBucket, LavaAbsorbantSponge,
    HoneyAbsorbantSponge, UltraAbsorbantSponge, BottomlessHoneyBucket, BottomlessShimmerBucket,
});

constexpr Array<bool, Count> LockOnIgnoresCollision = Factory.CreateBoolSet({
    Vilethorn, LunarFlareBook, DeathSickle, SoulDrain, ChlorophyteSaber, NettleBurst, MushroomSpear,
    ChlorophytePartisan, Starfury, StarWrath, SolarEruption, CrystalVileShard, PrincessWeapon, SlimeStaff,
    HornetStaff, ImpStaff, SpiderStaff, OpticStaff, PirateStaff, PygmyStaff, XenoStaff, RavenStaff, TempestStaff,
    DeadlySphereStaff, StardustDragonStaff, StardustCellStaff, QueenSpiderStaff, StaffoftheFrostHydra, SanguineStaff,
    VampireFrogStaff, BabyBirdStaff, StormTigerStaff, FlinxStaff, ZavuzezsFlower, HoundiusShootius, ClingerStaff,
    MoonlordTurretStaff, RainbowCrystalStaff,
});

// ClingerStaff, MoonlordTurretStaff and RainbowCrystalStaff also ignore collision in the table
// above, while CrimsonRod and NimbusRod do not, so neither table can stand in for the other.
constexpr Array<int, Count> LockOnAimAbove = Factory.CreateIntSet(0, {
    {CrimsonRod, 15}, {NimbusRod, 15}, {ClingerStaff, 15}, {MoonlordTurretStaff, 15}, {RainbowCrystalStaff, 15},
});

// An empty slot means no compensation is defined, which a reader can tell apart from an explicit
// 0.0f.
constexpr Array<std::optional<float>, Count> LockOnAimCompensation =
    Factory.CreateCustomSet<std::optional<float>>(std::nullopt, {
    {GoldenShower, 0.2f}, {AquaScepter, 0.29f}, {MolotovCocktail, 0.4f}, {AleThrowingGlove, 0.4f}, {Harpoon, 0.4f},
});

constexpr Array<bool, Count> Torches = Factory.CreateBoolSet({
    Torch, BlueTorch, BoneTorch, CursedTorch, DemonTorch, GreenTorch, IceTorch, IchorTorch, OrangeTorch, PinkTorch,
    PurpleTorch, RainbowTorch, RedTorch, UltrabrightTorch, WhiteTorch, YellowTorch, DesertTorch, CoralTorch,
    CorruptTorch, CrimsonTorch, HallowedTorch, JungleTorch, MushroomTorch, ShimmerTorch,
});

// A copy by value of the finished table, so it must stay below Torches. Adding a torch there
// changes this set too; an item that belongs in only one of them needs the two separated first.
constexpr Array<bool, Count> SingleUseInGamepad = Torches;

// All three members are in Torches too; keep this a subset when extending it.
constexpr Array<bool, Count> WaterTorches = Factory.CreateBoolSet({CursedTorch, IchorTorch, CoralTorch});

} // namespace sod::ItemID::Sets
// clang-format on
