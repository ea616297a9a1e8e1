// Combined accessories, mechanisms, summoning items and coins.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/RecipeGroupID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Declares the accessories, most of them pairs joined at the TinkerersWorkbench, and many results
// are ingredients of other rows. SpectreBoots lead to LightningBoots, then FrostsparkBoots, then
// HavensparkBoots. Rows need not follow that order: AnkhShield stands before the row for its
// ingredient AnkhCharm, and BalloonHorseshoeHoney before HoneyBalloon. This works because
// DeclareRow passes on item ids and does not look up the recipes of the ingredients.
void AddAccessories() {
    // Where a result has several rows here, exactly one lacks kNotDecraftable. It is not always
    // the first: HorseshoeBundle has five rows and MoltenSkullRose three, and in both the second
    // is the unmarked one. Keep one such row when adding an alternative. SandstorminaBottle and
    // BlizzardinaBottle have a single row each, and it is marked. The last three HorseshoeBundle
    // rows start from a different horseshoe balloon and use both group slots, one for each of the
    // two plain balloons beside it, so a third group would not fit.
    static constexpr Row kRows[] = {
        {DivingGear, {Flipper, DivingHelmet}, TileID::TinkerersWorkbench},
        {JellyfishDivingGear, {DivingGear, JellyfishNecklace}, TileID::TinkerersWorkbench},
        {ArcticDivingGear, {JellyfishDivingGear, IceSkates}, TileID::TinkerersWorkbench},
        {GPS, {GoldWatch, DepthMeter, Compass}, TileID::TinkerersWorkbench},
        {GPS, {PlatinumWatch, DepthMeter, Compass}, TileID::TinkerersWorkbench, kNotDecraftable},
        {FishFinder, {FishermansGuide, WeatherRadio, Sextant}, TileID::TinkerersWorkbench},
        {GoblinTech, {MetalDetector, Stopwatch, DPSMeter}, TileID::TinkerersWorkbench},
        {REK, {TallyCounter, LifeformAnalyzer, Radar}, TileID::TinkerersWorkbench},
        {PDA, {GPS, FishFinder, GoblinTech, REK}, TileID::TinkerersWorkbench},
        {MagicMirror, {{Glass, 10}, {GoldBar, 8}, {Diamond, 3}}, TileID::Furnaces},
        {MagicMirror, {{Glass, 10}, {PlatinumBar, 8}, {Diamond, 3}}, TileID::Furnaces, kNotDecraftable},
        {CellPhone, {PDA, MagicMirror}, TileID::TinkerersWorkbench},
        {CellPhone, {PDA, IceMirror}, TileID::TinkerersWorkbench, kNotDecraftable},
        {ShellphoneDummy, {CellPhone, MagicConch, DemonConch}, TileID::TinkerersWorkbench},
        {MagnetFlower, {ManaFlower, CelestialMagnet}, TileID::TinkerersWorkbench},
        {ManaCloak, {ManaFlower, StarCloak}, TileID::TinkerersWorkbench},
        {FrogWebbing, {FrogLeg, TigerClimbingGear}, TileID::TinkerersWorkbench},
        {FrogFlipper, {FrogLeg, Flipper}, TileID::TinkerersWorkbench},
        {FrogGear, {FrogFlipper, TigerClimbingGear}, TileID::TinkerersWorkbench},
        {FrogGear, {FrogWebbing, Flipper}, TileID::TinkerersWorkbench, kNotDecraftable},
        {FrozenShield, {PaladinsShield, FrozenTurtleShell}, TileID::TinkerersWorkbench},
        {HeroShield, {PaladinsShield, FleshKnuckles}, TileID::TinkerersWorkbench},
        {UltrabrightHelmet, {MiningHelmet, NightVisionHelmet}, TileID::TinkerersWorkbench},
        {BerserkerGlove, {PowerGlove, FleshKnuckles}, TileID::TinkerersWorkbench},
        {StalkersQuiver, {MagicQuiver, PutridScent}, TileID::TinkerersWorkbench},
        {ReconScope, {SniperScope, PutridScent}, TileID::TinkerersWorkbench},
        {ArcaneFlower, {ManaFlower, PutridScent}, TileID::TinkerersWorkbench},
        {StingerNecklace, {SharkToothNecklace, HoneyComb}, TileID::TinkerersWorkbench},
        {AmphibianBoots, {SailfishBoots, FrogLeg}, TileID::TinkerersWorkbench},
        {MoltenQuiver, {MagicQuiver, MagmaStone}, TileID::TinkerersWorkbench},
        {FairyBoots, {SpectreBoots, FlowerBoots}, TileID::TinkerersWorkbench},
        {ObsidianHorseshoe, {LuckyHorseshoe, ObsidianSkull}, TileID::TinkerersWorkbench},
        {ObsidianShield, {CobaltShield, ObsidianSkull}, TileID::TinkerersWorkbench},
        {AnkhShield, {ObsidianShield, AnkhCharm}, TileID::TinkerersWorkbench},
        {FartinaJar, {CloudinaBottle, WhoopieCushion}, TileID::TinkerersWorkbench},
        {CloudinaBalloon, {CloudinaBottle, ShinyRedBalloon}, TileID::TinkerersWorkbench},
        {BlizzardinaBalloon, {BlizzardinaBottle, ShinyRedBalloon}, TileID::TinkerersWorkbench},
        {SandstorminaBalloon, {SandstorminaBottle, ShinyRedBalloon}, TileID::TinkerersWorkbench},
        {FartInABalloon, {FartinaJar, ShinyRedBalloon}, TileID::TinkerersWorkbench},
        {SharkronBalloon, {TsunamiInABottle, BalloonPufferfish}, TileID::TinkerersWorkbench},
        {BlueHorseshoeBalloon, {CloudinaBalloon, LuckyHorseshoe}, TileID::TinkerersWorkbench},
        {WhiteHorseshoeBalloon, {BlizzardinaBalloon, LuckyHorseshoe}, TileID::TinkerersWorkbench},
        {YellowHorseshoeBalloon, {SandstorminaBalloon, LuckyHorseshoe}, TileID::TinkerersWorkbench},
        {BalloonHorseshoeFart, {FartInABalloon, LuckyHorseshoe}, TileID::TinkerersWorkbench},
        {BalloonHorseshoeHoney, {HoneyBalloon, LuckyHorseshoe}, TileID::TinkerersWorkbench},
        {BalloonHorseshoeSharkron, {SharkronBalloon, LuckyHorseshoe}, TileID::TinkerersWorkbench},
        {BundleofBalloons, {CloudinaBalloon, BlizzardinaBalloon, SandstorminaBalloon}, TileID::TinkerersWorkbench},
        {HorseshoeBundle, {BundleofBalloons, LuckyHorseshoe}, TileID::TinkerersWorkbench, kNotDecraftable},
        {HorseshoeBundle,
         {CloudinaBalloon, BlizzardinaBalloon, SandstorminaBalloon, LuckyHorseshoe},
         TileID::TinkerersWorkbench},
        {HorseshoeBundle,
         {BlueHorseshoeBalloon, BlizzardinaBalloon, SandstorminaBalloon},
         TileID::TinkerersWorkbench,
         kNotDecraftable,
         {&RecipeGroupID::BlizzardBalloons, &RecipeGroupID::SandstormBalloons}},
        {HorseshoeBundle,
         {WhiteHorseshoeBalloon, CloudinaBalloon, SandstorminaBalloon},
         TileID::TinkerersWorkbench,
         kNotDecraftable,
         {&RecipeGroupID::CloudBalloons, &RecipeGroupID::SandstormBalloons}},
        {HorseshoeBundle,
         {YellowHorseshoeBalloon, CloudinaBalloon, BlizzardinaBalloon},
         TileID::TinkerersWorkbench,
         kNotDecraftable,
         {&RecipeGroupID::CloudBalloons, &RecipeGroupID::BlizzardBalloons}},
        {HoneyBalloon, {ShinyRedBalloon, HoneyComb}, TileID::TinkerersWorkbench},
        {SandstorminaBottle, {CloudinaBottle, AncientBattleArmorMaterial}, TileID::CrystalBall, kNotDecraftable},
        {BlizzardinaBottle, {CloudinaBottle, FrostCore}, TileID::CrystalBall, kNotDecraftable},
        {SpectreBoots, {HermesBoots, RocketBoots}, TileID::TinkerersWorkbench},
        {SpectreBoots, {FlurryBoots, RocketBoots}, TileID::TinkerersWorkbench, kNotDecraftable},
        {SpectreBoots, {SailfishBoots, RocketBoots}, TileID::TinkerersWorkbench, kNotDecraftable},
        {SpectreBoots, {SandBoots, RocketBoots}, TileID::TinkerersWorkbench, kNotDecraftable},
        {LightningBoots, {SpectreBoots, AnkletoftheWind, Aglet}, TileID::TinkerersWorkbench},
        {FrostsparkBoots, {LightningBoots, IceSkates}, TileID::TinkerersWorkbench},
        {HavensparkBoots, {FrostsparkBoots, LavaWaders}, TileID::TinkerersWorkbench},
        {ObsidianSkull, {{Obsidian, 20}}, TileID::Furnaces},
        {LavaSkull, {ObsidianSkull, LavaCharm}, TileID::TinkerersWorkbench},
        {ObsidianSkullRose, {ObsidianSkull, ObsidianRose}, TileID::TinkerersWorkbench},
        {MoltenSkullRose, {ObsidianSkullRose, LavaCharm}, TileID::TinkerersWorkbench, kNotDecraftable},
        {MoltenSkullRose, {LavaSkull, ObsidianRose}, TileID::TinkerersWorkbench},
        {MoltenSkullRose, {LavaSkull, ObsidianSkullRose}, TileID::TinkerersWorkbench, kNotDecraftable},
        {MoltenCharm, {LavaCharm, ObsidianSkull}, TileID::TinkerersWorkbench},
        {ObsidianWaterWalkingBoots, {WaterWalkingBoots, ObsidianSkull}, TileID::TinkerersWorkbench},
        {LavaWaders, {ObsidianWaterWalkingBoots, LavaCharm, ObsidianRose}, TileID::TinkerersWorkbench},
        {LavaWaders, {MoltenCharm, WaterWalkingBoots, ObsidianRose}, TileID::TinkerersWorkbench, kNotDecraftable},
        {LavaWaders,
         {MoltenCharm, ObsidianWaterWalkingBoots, ObsidianRose},
         TileID::TinkerersWorkbench,
         kNotDecraftable},
        {LavaWaders, {MoltenSkullRose, ObsidianWaterWalkingBoots}, TileID::TinkerersWorkbench, kNotDecraftable},
        {LavaWaders, {MoltenSkullRose, WaterWalkingBoots}, TileID::TinkerersWorkbench, kNotDecraftable},
        {HellfireTreads, {FlameWakerBoots, SpectreBoots}, TileID::TinkerersWorkbench},
        {ManaFlower, {NaturesGift, ManaPotion}, TileID::TinkerersWorkbench},
        {CoinRing, {GoldRing, LuckyCoin}, TileID::TinkerersWorkbench},
        {GreedyRing, {CoinRing, DiscountCard}, TileID::TinkerersWorkbench},
        {PowerGlove, {TitanGlove, FeralClaws}, TileID::TinkerersWorkbench},
        {MechanicalGlove, {PowerGlove, AvengerEmblem}, TileID::TinkerersWorkbench},
        {FireGauntlet, {MagmaStone, MechanicalGlove}, TileID::TinkerersWorkbench},
        {PapyrusScarab, {NecromanticScroll, HerculesBeetle}, TileID::TinkerersWorkbench},
        {ManaRegenerationBand, {BandofStarpower, BandofRegeneration}, TileID::TinkerersWorkbench},
        {MagicCuffs, {ManaRegenerationBand, Shackle}, TileID::TinkerersWorkbench},
        {CelestialCuffs, {CelestialMagnet, MagicCuffs}, TileID::TinkerersWorkbench},
        {CelestialEmblem, {CelestialMagnet, AvengerEmblem}, TileID::TinkerersWorkbench},
        {CharmofMyths, {BandofRegeneration, PhilosophersStone}, TileID::TinkerersWorkbench},
        {CelestialStone, {SunStone, MoonStone}, TileID::TinkerersWorkbench},
        {MoonShell, {MoonCharm, NeptunesShell}, TileID::TinkerersWorkbench},
        {CelestialShell, {CelestialStone, MoonShell}, TileID::TinkerersWorkbench},
        {StarVeil, {StarCloak, CrossNecklace}, TileID::TinkerersWorkbench},
        {BeeCloak, {HoneyComb, StarCloak}, TileID::TinkerersWorkbench},
        {SweetheartNecklace, {HoneyComb, PanicNecklace}, TileID::TinkerersWorkbench},
        {TigerClimbingGear, {ClimbingClaws, ShoeSpikes}, TileID::TinkerersWorkbench},
        {MasterNinjaGear, {TigerClimbingGear, Tabi, BlackBelt}, TileID::TinkerersWorkbench},
        {ArchitectGizmoPack, {BrickLayer, ExtendoGrip, PaintSprayer, PortableCementMixer}, TileID::TinkerersWorkbench},
        {HandOfCreation,
         {ArchitectGizmoPack, AncientChisel, TreasureMagnet, PortableStool},
         TileID::TinkerersWorkbench},
        {AnglerTackleBag, {HighTestFishingLine, TackleBox, AnglerEarring}, TileID::TinkerersWorkbench},
        {LavaproofTackleBag, {AnglerTackleBag, LavaFishingHook}, TileID::TinkerersWorkbench},
        {FishingBobberGlowingStar, {FishingBobber, {FallenStar, 5}}, TileID::TinkerersWorkbench},
        {FishingBobberGlowingArgon, {FishingBobberGlowingStar, {ArgonMoss, 5}}, TileID::TinkerersWorkbench},
        {FishingBobberGlowingKrypton, {FishingBobberGlowingStar, {KryptonMoss, 5}}, TileID::TinkerersWorkbench},
        {FishingBobberGlowingLava, {FishingBobberGlowingStar, {LavaMoss, 5}}, TileID::TinkerersWorkbench},
        {FishingBobberGlowingRainbow, {FishingBobberGlowingStar, {RainbowMoss, 5}}, TileID::TinkerersWorkbench},
        {FishingBobberGlowingViolet, {FishingBobberGlowingStar, {VioletMoss, 5}}, TileID::TinkerersWorkbench},
        {FishingBobberGlowingXenon, {FishingBobberGlowingStar, {XenonMoss, 5}}, TileID::TinkerersWorkbench},
        {ArmorBracing, {ArmorPolish, Vitamins}, TileID::TinkerersWorkbench},
        {MedicatedBandage, {Bezoar, AdhesiveBandage}, TileID::TinkerersWorkbench},
        {ThePlan, {FastClock, TrifoldMap}, TileID::TinkerersWorkbench},
        {CountercurseMantra, {Megaphone, Nazar}, TileID::TinkerersWorkbench},
        {ReflectiveShades, {Blindfold, PocketMirror}, TileID::TinkerersWorkbench},
        {AnkhCharm,
         {ArmorBracing, MedicatedBandage, ThePlan, CountercurseMantra, ReflectiveShades},
         TileID::TinkerersWorkbench},
        {AvengerEmblem,
         {WarriorEmblem, {SoulofMight, 5}, {SoulofSight, 5}, {SoulofFright, 5}},
         TileID::TinkerersWorkbench},
        {AvengerEmblem,
         {RangerEmblem, {SoulofMight, 5}, {SoulofSight, 5}, {SoulofFright, 5}},
         TileID::TinkerersWorkbench,
         kNotDecraftable},
        {AvengerEmblem,
         {SorcererEmblem, {SoulofMight, 5}, {SoulofSight, 5}, {SoulofFright, 5}},
         TileID::TinkerersWorkbench,
         kNotDecraftable},
        {AvengerEmblem,
         {SummonerEmblem, {SoulofMight, 5}, {SoulofSight, 5}, {SoulofFright, 5}},
         TileID::TinkerersWorkbench,
         kNotDecraftable},
        {DestroyerEmblem, {AvengerEmblem, EyeoftheGolem}, TileID::TinkerersWorkbench},
        {SniperScope, {RifleScope, DestroyerEmblem}, TileID::TinkerersWorkbench},
    };
    // Each row is appended even when its result already has one, since DeclareRow does not compare
    // rows. The five LavaWaders rows therefore become five recipes. The three balloon groups must
    // have their ids by now, because they are read during this call.
    Declare(kRows);
}

// Declares seven rows for spell books, eyewear, Sandgun and ManaCrystal. The three books follow
// one pattern at the Bookcases: a SpellTome, 20 of a material and 15 souls, with SoulofLight for
// CrystalStorm and SoulofNight for the other two. ManaCrystal names no station, so it is made by
// hand from five FallenStar.
void AddTomesAndLenses() {
    // Goggles and Sunglasses are the rows that name two tiles, and the inner braces keep the pair
    // together as one Stations value. Without them TileID::Chairs would land in the next field and
    // be read as flags. Rows with a single tile leave the second at -1, and SetCraftingStation
    // receives both numbers either way.
    static constexpr Row kRows[] = {
        {CrystalStorm, {SpellTome, {CrystalShard, 20}, {SoulofLight, 15}}, TileID::Bookcases},
        {CursedFlames, {SpellTome, {CursedFlame, 20}, {SoulofNight, 15}}, TileID::Bookcases},
        {GoldenShower, {SpellTome, {Ichor, 20}, {SoulofNight, 15}}, TileID::Bookcases},
        {Goggles, {{Lens, 2}}, {TileID::WorkBenches, TileID::Chairs}},
        {Sandgun, {IllegalGunParts, {AntlionMandible, 10}, {Topaz, 5}}, TileID::Furnaces},
        {Sunglasses, {{BlackLens, 2}}, {TileID::WorkBenches, TileID::Chairs}},
        {ManaCrystal, {{FallenStar, 5}}},
    };
    // The books come first and ManaCrystal last, which fixes their places relative to the
    // accessories before them and the mechanisms after them.
    Declare(kRows);
}

// Declares wiring tools, pumps, timers, pressure plates, sensors and explosives. MulticolorWrench
// is built from four wrenches and a WireCutter and then goes into WireKite with 60 Wire. Some
// neighbouring rows have the same ingredients and differ only in their result: InletPump and
// OutletPump both take ten IronBar and two Wire, and the four weighted plates share one cost.
// ActiveStoneBlock, InactiveStoneBlock, Explosives and TNTBarrel name no station and are made by
// hand.
void AddMechanisms() {
    // Each timer has two rows, one for each watch that fits: gold or platinum for one second,
    // silver or tungsten for three, copper or tin for five. All six are kNotDecraftable, so unlike
    // the accessories no alternative is left unmarked. The weighted plates join two flags with a
    // bitwise or: kAnyIronBar is 16 and kAnyPressurePlate is 32, giving 48, and DeclareRow tests
    // each bit on its own. The result of the or is a plain unsigned number, which is why Row keeps
    // its flags in that type.
    static constexpr Row kRows[] = {
        {MulticolorWrench, {Wrench, GreenWrench, BlueWrench, YellowWrench, WireCutter}, TileID::TinkerersWorkbench},
        {WireKite, {MulticolorWrench, MechanicalLens, LaserRuler, {Wire, 60}}, TileID::TinkerersWorkbench},
        {ActuationRod, {{Actuator, 50}, {IronBar, 10}, {Wire, 10}}, TileID::Anvils, kAnyIronBar},
        {ActiveStoneBlock, {StoneBlock, Wire}},
        {InactiveStoneBlock, {{StoneWall, 4}, Wire}},
        {AnnouncementBox, {Sign, {IronBar, 4}, {Wire, 4}}, TileID::Anvils, kAnyIronBar},
        {InletPump, {{IronBar, 10}, {Wire, 2}}, TileID::Anvils, kAnyIronBar},
        {OutletPump, {{IronBar, 10}, {Wire, 2}}, TileID::Anvils, kAnyIronBar},
        {Timer1Second, {GoldWatch, Wire}, TileID::Anvils, kNotDecraftable},
        {Timer1Second, {PlatinumWatch, Wire}, TileID::Anvils, kNotDecraftable},
        {Timer3Second, {SilverWatch, Wire}, TileID::Anvils, kNotDecraftable},
        {Timer3Second, {TungstenWatch, Wire}, TileID::Anvils, kNotDecraftable},
        {Timer5Second, {CopperWatch, Wire}, TileID::Anvils, kNotDecraftable},
        {Timer5Second, {TinWatch, Wire}, TileID::Anvils, kNotDecraftable},
        {WeightedPressurePlateCyan,
         {GrayPressurePlate, {IronBar, 2}, Wire},
         TileID::TinkerersWorkbench,
         kAnyIronBar | kAnyPressurePlate},
        {WeightedPressurePlateOrange,
         {GrayPressurePlate, {IronBar, 2}, Wire},
         TileID::TinkerersWorkbench,
         kAnyIronBar | kAnyPressurePlate},
        {WeightedPressurePlatePink,
         {GrayPressurePlate, {IronBar, 2}, Wire},
         TileID::TinkerersWorkbench,
         kAnyIronBar | kAnyPressurePlate},
        {WeightedPressurePlatePurple,
         {GrayPressurePlate, {IronBar, 2}, Wire},
         TileID::TinkerersWorkbench,
         kAnyIronBar | kAnyPressurePlate},
        {LogicSensor_Sun, {{SoulofLight, 5}, IronBar, Wire}, TileID::MythrilAnvil, kAnyIronBar},
        {LogicSensor_Moon, {{SoulofNight, 5}, IronBar, Wire}, TileID::MythrilAnvil, kAnyIronBar},
        {LogicSensor_Above, {SoulofSight, IronBar, Wire}, TileID::MythrilAnvil, kAnyIronBar},
        {LogicSensor_Water, {{Cog, 5}, MagicWaterDropper, Wire}, TileID::MythrilAnvil, kAnyIronBar},
        {LogicSensor_Lava, {{Cog, 5}, MagicLavaDropper, Wire}, TileID::MythrilAnvil, kAnyIronBar},
        {LogicSensor_Honey, {{Cog, 5}, MagicHoneyDropper, Wire}, TileID::MythrilAnvil, kAnyIronBar},
        {LogicSensor_Liquid,
         {{Cog, 5}, MagicWaterDropper, MagicLavaDropper, MagicHoneyDropper, Wire},
         TileID::MythrilAnvil,
         kAnyIronBar},
        {VenomDartTrap, {DartTrap, {SpiderFang, 2}}, TileID::WorkBenches},
        {Explosives, {{Dynamite, 3}, Wire}},
        {TNTBarrel, {{Dynamite, 3}, Barrel}},
    };
    // In {StoneBlock, Wire} both entries are item ids, so DeclareRow receives two ingredients of
    // one each, not a stack.
    Declare(kRows);
}

// Declares boulders, placeable items and gem stone blocks, mostly at the HeavyWorkBench, along
// with recipes that turn one item into a related one. Costs can build on each other: a
// BoulderStatue asks for 50 StoneBlock and five Boulder, and each Boulder takes six StoneBlock, so
// from raw stone it comes to 80. The seven gem rows share one shape, one gem and one StoneBlock.
void AddTrapsAndConversions() {
    // Seven rows convert between related items, and they are the ones here with both
    // kNeedGraveyardBiome and kNotDecraftable, 1024 and 4096, or 5120 together. Each of the three
    // banners takes one of both others, so two banners become one. PanicNecklace and
    // BandofStarpower turn into each other at the price of a LifeCrystal or a ManaCrystal.
    // FleshCloningVaat and LesionStation do the same for ten SoulofNight, so going there and back
    // costs twenty. A new conversion needs a row for each direction.
    static constexpr Row kRows[] = {
        {Boulder, {{StoneBlock, 6}}, TileID::HeavyWorkBench},
        {BouncyBoulder, {Boulder, {PinkGel, 5}}, TileID::HeavyWorkBench},
        {LifeCrystalBoulder, {Boulder, LifeCrystal}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {RollingCactus, {{Cactus, 6}}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {BeeHive, {{Hive, 5}}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {AntlionEggs, {{Sandstone, 5}, AntlionMandible}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {RepairedLifeCrystal, {LifeCrystal}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {RepairedManaCrystal, {ManaCrystal}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {PlaceableHealingPotion, {LesserHealingPotion}, TileID::HeavyWorkBench},
        {PlaceableManaPotion, {LesserManaPotion}, TileID::HeavyWorkBench},
        {EchoMonolith, {{EchoBlock, 20}, {Wire, 6}, {GrayBrick, 10}}, TileID::HeavyWorkBench},
        {CrawdadBanner, {SalamanderBanner, GiantShellyBanner}, TileID::Loom, kNeedGraveyardBiome | kNotDecraftable},
        {SalamanderBanner, {GiantShellyBanner, CrawdadBanner}, TileID::Loom, kNeedGraveyardBiome | kNotDecraftable},
        {GiantShellyBanner, {SalamanderBanner, CrawdadBanner}, TileID::Loom, kNeedGraveyardBiome | kNotDecraftable},
        {ThinIce, {IceBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {PanicNecklace,
         {BandofStarpower, LifeCrystal},
         TileID::TinkerersWorkbench,
         kNeedGraveyardBiome | kNotDecraftable},
        {BandofStarpower,
         {PanicNecklace, ManaCrystal},
         TileID::TinkerersWorkbench,
         kNeedGraveyardBiome | kNotDecraftable},
        {FleshCloningVaat,
         {LesionStation, {SoulofNight, 10}},
         TileID::WorkBenches,
         kNeedGraveyardBiome | kNotDecraftable},
        {LesionStation,
         {FleshCloningVaat, {SoulofNight, 10}},
         TileID::WorkBenches,
         kNeedGraveyardBiome | kNotDecraftable},
        {BoulderStatue, {{StoneBlock, 50}, {Boulder, 5}}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {AmethystStoneBlock, {Amethyst, StoneBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {TopazStoneBlock, {Topaz, StoneBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {SapphireStoneBlock, {Sapphire, StoneBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {EmeraldStoneBlock, {Emerald, StoneBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {RubyStoneBlock, {Ruby, StoneBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {DiamondStoneBlock, {Diamond, StoneBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {AmberStoneBlock, {Amber, StoneBlock}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
    };
    // Boulder, BouncyBoulder, the two placeable potions and EchoMonolith go in without the
    // graveyard flag; the remaining rows of this table set it.
    Declare(kRows);
}

// Declares three title boxes, each combined from other music boxes, and one remix. MusicBoxTitle
// and MusicBoxTitleAlt take twelve boxes each and MusicBoxConsoleTitle six, the last with
// kNeedGraveyardBiome. MusicBoxOverworldDay is used both by the first title and by
// MusicBoxDayRemix, so making both asks for two of it.
void AddMusicBoxes() {
    // The two rows of twelve are the longest in this topic. Row has room for fifteen ingredients,
    // which leaves three slots at None for DeclareRow to skip. A sixteenth entry would not
    // compile, so longer recipes would need a larger array in Row.
    static constexpr Row kRows[] = {
        {MusicBoxTitle,
         {MusicBoxOverworldDay, MusicBoxEerie, MusicBoxNight, MusicBoxUnderground, MusicBoxBoss1, MusicBoxJungle,
          MusicBoxCorruption, MusicBoxUndergroundCorruption, MusicBoxTheHallow, MusicBoxBoss2,
          MusicBoxUndergroundHallow, MusicBoxBoss3},
         TileID::TinkerersWorkbench},
        {MusicBoxTitleAlt,
         {MusicBoxSlimeRain, MusicBoxTownDay, MusicBoxTownNight, MusicBoxWindyDay, MusicBoxStorm, MusicBoxGraveyard,
          MusicBoxUndergroundJungle, MusicBoxJungleNight, MusicBoxUndergroundDesert, MusicBoxQueenSlime,
          MusicBoxEmpressOfLight, MusicBoxDukeFishron},
         TileID::TinkerersWorkbench},
        {MusicBoxConsoleTitle,
         {MusicBoxDesert, MusicBoxIce, MusicBoxSpaceAlt, MusicBoxOceanAlt, MusicBoxBoss5, MusicBoxMorningRain},
         TileID::TinkerersWorkbench,
         kNeedGraveyardBiome},
        {MusicBoxDayRemix, {MusicBoxOverworldDay, {MartianConduitPlating, 25}}, TileID::WorkBenches},
    };
    Declare(kRows);
}

// Declares the items that summon bosses and events, together with VoidLens and VoidVault.
// MechdusaSummon is made from three other results of this table, MechanicalEye, MechanicalSkull
// and MechanicalWorm, and sets kNeedEverythingSeed. Traced back through their rows, it comes to 15
// IronBar, 9 SoulofLight and 9 SoulofNight besides the lenses, bones and the worm's own material.
void AddSummoningItems() {
    // VoidLens and VoidVault have one row for each world evil: ShadowScale goes with kCorruption
    // and TissueSample with kCrimson. The material and the flag must be changed together. The
    // corruption row comes first for VoidLens but second for VoidVault, and tidying that would
    // swap their places. The two MechanicalWorm rows, with RottenChunk or Vertebrae, set neither
    // of these flags. Abeemination is the one row without a station. CelestialSigil asks for
    // twelve of each of four fragments, 48 in all.
    static constexpr Row kRows[] = {
        {SuspiciousLookingEye, {{Lens, 6}}, TileID::DemonAltar},
        {VoidLens, {{Bone, 30}, {JungleSpores, 15}, {ShadowScale, 30}}, TileID::DemonAltar, kCorruption},
        {VoidLens, {{Bone, 30}, {JungleSpores, 15}, {TissueSample, 30}}, TileID::DemonAltar, kCrimson},
        {VoidVault, {{Bone, 15}, {JungleSpores, 8}, {TissueSample, 15}}, TileID::DemonAltar, kCrimson},
        {VoidVault, {{Bone, 15}, {JungleSpores, 8}, {ShadowScale, 15}}, TileID::DemonAltar, kCorruption},
        {WormFood, {{VilePowder, 30}, {RottenChunk, 15}}, TileID::DemonAltar},
        {BloodySpine, {{ViciousPowder, 30}, {Vertebrae, 15}}, TileID::DemonAltar},
        {Abeemination, {{HoneyBlock, 5}, Stinger, {Hive, 5}, BottledHoney}},
        {SlimeCrown, {{Gel, 20}, GoldCrown}, TileID::DemonAltar},
        {SlimeCrown, {{Gel, 20}, PlatinumCrown}, TileID::DemonAltar, kNotDecraftable},
        {MechanicalEye, {{Lens, 3}, {IronBar, 5}, {SoulofLight, 6}}, TileID::MythrilAnvil, kAnyIronBar},
        {MechanicalWorm, {{RottenChunk, 6}, {IronBar, 5}, {SoulofNight, 6}}, TileID::MythrilAnvil, kAnyIronBar},
        {MechanicalWorm, {{Vertebrae, 6}, {IronBar, 5}, {SoulofNight, 6}}, TileID::MythrilAnvil, kAnyIronBar},
        {MechanicalSkull,
         {{Bone, 30}, {IronBar, 5}, {SoulofLight, 3}, {SoulofNight, 3}},
         TileID::MythrilAnvil,
         kAnyIronBar},
        {MechdusaSummon, {MechanicalEye, MechanicalSkull, MechanicalWorm}, TileID::MythrilAnvil, kNeedEverythingSeed},
        {PumpkinMoonMedallion, {{Pumpkin, 30}, {Ectoplasm, 5}, {HallowedBar, 10}}, TileID::MythrilAnvil},
        {NaughtyPresent, {{Silk, 20}, {Ectoplasm, 5}, {SoulofFright, 5}}, TileID::MythrilAnvil},
        {SolarTablet, {{LunarTabletFragment, 8}}, TileID::MythrilAnvil},
        {CelestialSigil,
         {{FragmentSolar, 12}, {FragmentVortex, 12}, {FragmentNebula, 12}, {FragmentStardust, 12}},
         TileID::LunarCraftingStation},
    };
    // Neither row of a VoidLens or VoidVault pair is left out here according to the world. Both
    // are appended, and the crimson and corruption fields of the recipe carry the difference.
    Declare(kRows);
}

// Declares the beard trims, which only go from longer to shorter. WilsonBeardMagnificent can
// become WilsonBeardLong or go straight to WilsonBeardShort, and WilsonBeardLong can become
// WilsonBeardShort. No row here leads back to a longer one.
void AddBeardTrims() {
    // With neither station nor flags given, these rows are made by hand and every flag is written
    // as false. The first two have the same result and are told apart only by their ingredient.
    static constexpr Row kRows[] = {
        {WilsonBeardShort, {WilsonBeardLong}},
        {WilsonBeardShort, {WilsonBeardMagnificent}},
        {WilsonBeardLong, {WilsonBeardMagnificent}},
    };
    Declare(kRows);
}

// Declares the exchange between neighbouring coins, both ways and by hand. Each step is a
// hundredfold, so one PlatinumCoin is 100 GoldCoin, 10,000 SilverCoin or 1,000,000 CopperCoin.
// There is no direct row across two steps: going from platinum to copper passes through gold and
// silver.
void AddCoinExchange() {
    // The rows come in pairs, first breaking a coin down and then building it up. In {{CopperCoin,
    // 100}, {SilverCoin}} the first braces are the result, 100 copper for one silver. In
    // {SilverCoin, {{CopperCoin, 100}}} the result is a single silver and the inner braces keep
    // the 100 as a stack. Both numbers of a pair must match, or repeated exchange would create or
    // destroy coins.
    static constexpr Row kRows[] = {
        {{CopperCoin, 100}, {SilverCoin}}, {SilverCoin, {{CopperCoin, 100}}}, {{SilverCoin, 100}, {GoldCoin}},
        {GoldCoin, {{SilverCoin, 100}}},   {{GoldCoin, 100}, {PlatinumCoin}}, {PlatinumCoin, {{GoldCoin, 100}}},
    };
    // As the last table of the last topic, these six rows are also the final ones that DeclareAll
    // appends.
    Declare(kRows);
}

} // namespace

// Runs the eight tables of this topic in order. DeclareAll calls it last, so a row added here
// leaves the recipes of the earlier topics where they are and moves only those that follow it
// within this topic.
void AddTinkering() {
    // The accessories go first, so inserting a row among them moves all seven tables after it.
    AddAccessories();
    AddTomesAndLenses();
    AddMechanisms();
    // This table offers ManaCrystal as an ingredient, whose own recipe comes from
    // AddTomesAndLenses above. The order between them sets positions only.
    AddTrapsAndConversions();
    AddMusicBoxes();
    AddSummoningItems();
    AddBeardTrims();
    AddCoinExchange();
}

} // namespace sod::RecipeTable
