/*
 * Ranks items inside sorting categories such as boss summons, wiring, materials and paint tools.
 * Each table is indexed by item ID and gives -1 to items outside its category, so one lookup
 * answers both whether an item belongs and where it ranks. Test for membership by comparing with
 * -1 or checking the sign, because -1 converts to true. Ranks mean something only within one
 * table: 100 is used in materials, painting, terraforming and wiring alike.
 */
#include "content/ids/ItemSets.h"

// clang-format off
namespace sod::ItemID::Sets {

// Ranks climb from 1 to 32 in listing order, unlike the descending tables below. WormFood and
// BloodySpine share 3, and DeerThing and Abeemination share 5, so the rank alone does not order
// those pairs. The upper ranks go to life and mana items and to teleport items.
constexpr Array<int, Count> SortingPriorityBossSpawns = Factory.CreateIntSet(-1, {
    {SuspiciousLookingEye, 1}, {SlimeCrown, 2}, {WormFood, 3}, {BloodySpine, 3}, {GoblinBattleStandard, 4},
    {DeerThing, 5}, {Abeemination, 5}, {QueenSlimeCrystal, 6}, {MechdusaSummon, 7}, {MechanicalEye, 8},
    {MechanicalWorm, 9}, {MechanicalSkull, 10}, {TreasureMap, 11}, {TruffleWorm, 12}, {SnowGlobe, 13},
    {PumpkinMoonMedallion, 14}, {NaughtyPresent, 15}, {LihzahrdPowerCell, 16}, {SolarTablet, 17},
    {BloodMoonStarter, 18}, {CelestialSigil, 19}, {LifeFruit, 20}, {ManaCrystal, 21}, {LifeCrystal, 22},
    {MagicMirror, 23}, {IceMirror, 24}, {CellPhone, 25}, {ShellphoneDummy, 26}, {Shellphone, 27},
    {ShellphoneSpawn, 28}, {ShellphoneOcean, 29}, {ShellphoneHell, 30}, {MagicConch, 31}, {DemonConch, 32},
});

// Ranks 103 to 83 are all in use. Equal ranks group related parts, such as both pumps at 84 and
// five pressure devices at 87, so their relative order must come from some other criterion.
constexpr Array<int, Count> SortingPriorityWiring = Factory.CreateIntSet(-1, {
    {WireCutter, 103}, {MulticolorWrench, 102}, {Wrench, 101}, {GreenWrench, 100}, {BlueWrench, 99},
    {YellowWrench, 98}, {Actuator, 97}, {TimerOneFourthSecond, 96}, {TimerOneHalfSecond, 95}, {Timer1Second, 94},
    {Timer3Second, 93}, {Timer5Second, 92}, {Switch, 91}, {Lever, 90}, {Detonator, 90}, {YellowPressurePlate, 89},
    {GreenPressurePlate, 88}, {RedPressurePlate, 88}, {LihzahrdPressurePlate, 87}, {BluePressurePlate, 87},
    {BrownPressurePlate, 87}, {GrayPressurePlate, 87}, {ProjectilePressurePad, 87}, {PressureTrack, 86}, {Wire, 85},
    {InletPump, 84}, {OutletPump, 84}, {Teleporter, 83},
});

// The 64 ranks from 100 down to 37 are unique and have no gaps. Slotting a material between two
// neighbours therefore means renumbering one side, whereas 101 and 36 are free at the ends. Where
// a metal has both bar and ore here, the bar sits one above its ore, as with TitaniumBar 88 and
// TitaniumOre 87.
constexpr Array<int, Count> SortingPriorityMaterials = Factory.CreateIntSet(-1, {
    {LunarBar, 100}, {LunarOre, 99}, {FragmentSolar, 98}, {FragmentVortex, 97}, {FragmentNebula, 96},
    {FragmentStardust, 95}, {SpectreBar, 94}, {Ectoplasm, 93}, {ShroomiteBar, 92}, {ChlorophyteBar, 91},
    {ChlorophyteOre, 90}, {HallowedBar, 89}, {TitaniumBar, 88}, {TitaniumOre, 87}, {AdamantiteBar, 86},
    {AdamantiteOre, 85}, {OrichalcumBar, 84}, {OrichalcumOre, 83}, {MythrilBar, 82}, {MythrilOre, 81},
    {PalladiumBar, 80}, {PalladiumOre, 79}, {CobaltBar, 78}, {CobaltOre, 77}, {SoulofMight, 76}, {SoulofFright, 75},
    {SoulofSight, 74}, {SoulofFlight, 73}, {SoulofNight, 72}, {SoulofLight, 71}, {HellstoneBar, 70}, {Hellstone, 69},
    {FossilOre, 68}, {TissueSample, 67}, {CrimtaneBar, 66}, {CrimtaneOre, 65}, {ShadowScale, 64}, {DemoniteBar, 63},
    {DemoniteOre, 62}, {MeteoriteBar, 61}, {Meteorite, 60}, {PlatinumBar, 59}, {PlatinumOre, 58}, {GoldBar, 57},
    {GoldOre, 56}, {TungstenBar, 55}, {TungstenOre, 54}, {SilverBar, 53}, {SilverOre, 52}, {LeadBar, 51},
    {LeadOre, 50}, {IronBar, 49}, {IronOre, 48}, {TinBar, 47}, {TinOre, 46}, {CopperBar, 45}, {CopperOre, 44},
    {Amber, 43}, {Diamond, 42}, {Ruby, 41}, {Emerald, 40}, {Sapphire, 39}, {Topaz, 38}, {Amethyst, 37},
});

// The machine ranks above the three blocks, and those blocks also have a mode in
// ExtractinatorMode. The other items with a mode, such as TinCan, are not in this category.
constexpr Array<int, Count> SortingPriorityExtractibles = Factory.CreateIntSet(-1, {
    {Extractinator, 4}, {DesertFossil, 3}, {SlushBlock, 2}, {SiltBlock, 1},
});

// All ranks are equal, so this table only marks membership.
constexpr Array<int, Count> SortingPriorityRopes = Factory.CreateIntSet(-1, {
    {Rope, 1}, {Chain, 1}, {Vine, 1}, {SilkRope, 1}, {WebRope, 1},
});

constexpr Array<int, Count> SortingPriorityPainting = Factory.CreateIntSet(-1, {
    {SpectrePaintbrush, 100}, {SpectrePaintRoller, 99}, {SpectrePaintScraper, 98}, {Paintbrush, 97},
    {PaintRoller, 96}, {PaintScraper, 95},
});

// Ranks fall without gaps from the two devices through solutions and thrown waters to powders at
// 85, so a new solution needs the ranks below it shifted.
constexpr Array<int, Count> SortingPriorityTerraforming = Factory.CreateIntSet(-1, {
    {Clentaminator2, 100}, {Clentaminator, 99}, {GreenSolution, 98}, {DarkBlueSolution, 97}, {BlueSolution, 96},
    {PurpleSolution, 95}, {RedSolution, 94}, {SandSolution, 93}, {SnowSolution, 92}, {DirtSolution, 91},
    {HolyWater, 90}, {UnholyWater, 89}, {BloodWater, 88}, {PurificationPowder, 87}, {VilePowder, 86},
    {ViciousPowder, 85},
});

} // namespace sod::ItemID::Sets
// clang-format on
