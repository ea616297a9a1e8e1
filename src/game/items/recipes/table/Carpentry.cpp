// Fences, trapped chests, workshop fittings and wooden gear.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

void AddSignsAndFences() {
    static constexpr Row kRows[] = {
        {Sign, {{Wood, 6}}, TileID::WorkBenches, kAnyWood},
        {TatteredWoodSign, {{Wood, 6}}, TileID::WorkBenches, kAnyWood | kNeedGraveyardBiome},
        {{WoodenFence, 4}, {Wood}, TileID::WorkBenches},
        {{EbonwoodFence, 4}, {Ebonwood}, TileID::WorkBenches},
        {{RichMahoganyFence, 4}, {RichMahogany}, TileID::WorkBenches},
        {{PearlwoodFence, 4}, {Pearlwood}, TileID::WorkBenches},
        {{ShadewoodFence, 4}, {Shadewood}, TileID::WorkBenches},
        {{BorealWoodFence, 4}, {BorealWood}, TileID::WorkBenches},
        {{PalmWoodFence, 4}, {PalmWood}, TileID::WorkBenches},
        {{AshWoodFence, 4}, {AshWood}, TileID::WorkBenches},
        {{LeadFence, 4}, {LeadBar}, TileID::Anvils},
        {{IronFence, 4}, {IronBar}, TileID::Anvils},
        {{WroughtIronFence, 4}, {IronBar}, TileID::HeavyWorkBench, kNeedGraveyardBiome},
        {{BambooFence, 4}, {BambooBlock}, TileID::WorkBenches},
    };
    Declare(kRows);
}

void AddFakeChests() {
    static constexpr Row kRows[] = {
        {Fake_Chest, {Chest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_GoldChest, {GoldChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_ShadowChest, {ShadowChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_EbonwoodChest, {EbonwoodChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_RichMahoganyChest, {RichMahoganyChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_PearlwoodChest, {PearlwoodChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_IvyChest, {IvyChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_IceChest, {IceChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_LivingWoodChest, {LivingWoodChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_SkywareChest, {SkywareChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_ShadewoodChest, {ShadewoodChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_WebCoveredChest, {WebCoveredChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_LihzahrdChest, {LihzahrdChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_WaterChest, {WaterChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_JungleChest, {JungleChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_CorruptionChest, {CorruptionChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_CrimsonChest, {CrimsonChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_HallowedChest, {HallowedChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_FrozenChest, {FrozenChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_DynastyChest, {DynastyChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_HoneyChest, {HoneyChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_SteampunkChest, {SteampunkChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_PalmWoodChest, {PalmWoodChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_MushroomChest, {MushroomChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_BorealWoodChest, {BorealWoodChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_SlimeChest, {SlimeChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_GreenDungeonChest, {GreenDungeonChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_PinkDungeonChest, {PinkDungeonChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_BlueDungeonChest, {BlueDungeonChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_BoneChest, {BoneChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_CactusChest, {CactusChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_FleshChest, {FleshChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_ObsidianChest, {ObsidianChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_PumpkinChest, {PumpkinChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_SpookyChest, {SpookyChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_GlassChest, {GlassChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_MartianChest, {MartianChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_MeteoriteChest, {MeteoriteChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_GraniteChest, {GraniteChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_MarbleChest, {MarbleChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_CrystalChest, {CrystalChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_GoldenChest, {GoldenChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_SpiderChest, {SpiderChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_LesionChest, {LesionChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_SolarChest, {SolarChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_VortexChest, {VortexChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_NebulaChest, {NebulaChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_StardustChest, {StardustChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_GolfChest, {GolfChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_DesertChest, {DesertChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_BambooChest, {BambooChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_DungeonDesertChest, {DungeonDesertChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_CoralChest, {CoralChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_BalloonChest, {BalloonChest, {Wire, 10}}, TileID::HeavyWorkBench},
        {Fake_AshWoodChest, {AshWoodChest, {Wire, 10}}, TileID::HeavyWorkBench},
    };
    Declare(kRows);
}

void AddWorkshopFittings() {
    static constexpr Row kRows[] = {
        {{MinecartTrack, 50}, {IronBar, Wood}, TileID::Anvils, kAnyWood | kAnyIronBar},
        {PressureTrack, {MinecartTrack, GrayPressurePlate}, TileID::Anvils, kAnyPressurePlate},
        {{PlankedWall, 4}, {StoneBlock, Wood}, TileID::Sawmill, kAnyWood},
        {{WoodenBeam, 2}, {Wood}, TileID::Sawmill, kAnyWood},
        {TargetDummy, {{Wood, 20}, {Hay, 50}}, TileID::Sawmill, kAnyWood},
        {Mannequin, {{Wood, 20}}, TileID::Sawmill, kAnyWood},
        {Womannquin, {{Wood, 20}}, TileID::Sawmill, kAnyWood},
        {HatRack, {{Wood, 16}}, TileID::Sawmill, kAnyWood},
        {WeaponRack, {{Wood, 10}}, TileID::Sawmill, kAnyWood},
        {ItemFrame, {{Wood, 6}}, TileID::Sawmill, kAnyWood},
        {StinkbugHousingBlocker, {Stinkbug}, TileID::WorkBenches},
        {StinkbugHousingBlockerEcho, {Stinkbug}, TileID::WorkBenches, kNeedGraveyardBiome},
        {Barrel, {{Wood, 9}, IronBar}, TileID::Sawmill, kAnyWood | kAnyIronBar},
        {GrandfatherClock, {{IronBar, 3}, {Glass, 6}, {Wood, 10}}, TileID::Sawmill, kAnyIronBar},
        {Keg, {{Wood, 14}}, TileID::Sawmill, kAnyWood},
        {TeaKettle, {{ClayBlock, 12}, {Bone, 12}}, TileID::Furnaces},
        {Loom, {{Wood, 12}}, TileID::Sawmill, kAnyWood},
        {BlacksmithRack, {{Wood, 12}, {IronBar, 3}}, TileID::Sawmill, kAnyWood | kAnyIronBar},
        {CarpentryRack, {{Wood, 12}, {IronBar, 3}}, TileID::Sawmill, kAnyWood | kAnyIronBar},
        {HelmetRack, {{Wood, 12}, {IronBar, 3}}, TileID::Sawmill, kAnyWood | kAnyIronBar},
        {SpearRack, {{Wood, 12}, {IronBar, 3}}, TileID::Sawmill, kAnyWood | kAnyIronBar},
        {SwordRack, {{Wood, 12}, {IronBar, 3}}, TileID::Sawmill, kAnyWood | kAnyIronBar},
        {BarStool, {{Wood, 4}}, TileID::Sawmill, kAnyWood},
        {BanquetTable, {{Wood, 8}}, TileID::Sawmill, kAnyWood},
        {Bar, {{Wood, 8}}, TileID::Sawmill, kAnyWood},
        {Bench, {{Wood, 8}}, TileID::Sawmill, kAnyWood},
        {Sofa, {{Wood, 5}, {Silk, 2}}, TileID::Sawmill},
        {Sawmill, {{Wood, 10}, {IronBar, 2}, Chain}, TileID::WorkBenches, kAnyWood | kAnyIronBar},
        {FlamingMace, {Mace, {Torch, 99}}},
        {WandofFrosting, {WandofSparking, {IceTorch, 99}}},
        {EnchantedBoomerang, {WoodenBoomerang, FallenStar}},
        {Trimarang, {EnchantedBoomerang, Shroomerang, IceBoomerang}, TileID::WorkBenches},
    };
    Declare(kRows);
}

void AddWoodenGear() {
    static constexpr Row kRows[] = {
        {WoodFishingPole, {{Wood, 8}}, TileID::WorkBenches},
        {WoodHelmet, {{Wood, 20}}, TileID::WorkBenches},
        {WoodBreastplate, {{Wood, 30}}, TileID::WorkBenches},
        {WoodGreaves, {{Wood, 25}}, TileID::WorkBenches},
        {WoodenSword, {{Wood, 7}}, TileID::WorkBenches},
        {WoodenHammer, {{Wood, 8}}, TileID::WorkBenches},
        {WoodenBow, {{Wood, 10}}, TileID::WorkBenches},
        {WoodYoyo, {{Wood, 10}, {Cobweb, 20}}, TileID::WorkBenches, kAnyWood},
        {Chik, {WoodYoyo, {CrystalShard, 15}, {SoulofLight, 10}}, TileID::MythrilAnvil},
        {RichMahoganyHelmet, {{RichMahogany, 20}}, TileID::WorkBenches},
        {RichMahoganyBreastplate, {{RichMahogany, 30}}, TileID::WorkBenches},
        {RichMahoganyGreaves, {{RichMahogany, 25}}, TileID::WorkBenches},
        {BorealWoodHelmet, {{BorealWood, 20}}, TileID::WorkBenches},
        {BorealWoodBreastplate, {{BorealWood, 30}}, TileID::WorkBenches},
        {BorealWoodGreaves, {{BorealWood, 25}}, TileID::WorkBenches},
        {BorealWoodSword, {{BorealWood, 7}}, TileID::WorkBenches},
        {BorealWoodHammer, {{BorealWood, 8}}, TileID::WorkBenches},
        {BorealWoodBow, {{BorealWood, 10}}, TileID::WorkBenches},
        {PalmWoodHelmet, {{PalmWood, 20}}, TileID::WorkBenches},
        {PalmWoodBreastplate, {{PalmWood, 30}}, TileID::WorkBenches},
        {PalmWoodGreaves, {{PalmWood, 25}}, TileID::WorkBenches},
        {PalmWoodSword, {{PalmWood, 7}}, TileID::WorkBenches},
        {PalmWoodHammer, {{PalmWood, 8}}, TileID::WorkBenches},
        {PalmWoodBow, {{PalmWood, 10}}, TileID::WorkBenches},
        {RichMahoganySword, {{RichMahogany, 7}}, TileID::WorkBenches},
        {RichMahoganyHammer, {{RichMahogany, 8}}, TileID::WorkBenches},
        {RichMahoganyBow, {{RichMahogany, 10}}, TileID::WorkBenches},
        {EbonwoodHelmet, {{Ebonwood, 20}}, TileID::WorkBenches},
        {EbonwoodBreastplate, {{Ebonwood, 30}}, TileID::WorkBenches},
        {EbonwoodGreaves, {{Ebonwood, 25}}, TileID::WorkBenches},
        {EbonwoodSword, {{Ebonwood, 7}}, TileID::WorkBenches},
        {EbonwoodHammer, {{Ebonwood, 8}}, TileID::WorkBenches},
        {EbonwoodBow, {{Ebonwood, 10}}, TileID::WorkBenches},
        {ShadewoodHelmet, {{Shadewood, 20}}, TileID::WorkBenches},
        {ShadewoodBreastplate, {{Shadewood, 30}}, TileID::WorkBenches},
        {ShadewoodGreaves, {{Shadewood, 25}}, TileID::WorkBenches},
        {ShadewoodSword, {{Shadewood, 7}}, TileID::WorkBenches},
        {ShadewoodHammer, {{Shadewood, 8}}, TileID::WorkBenches},
        {ShadewoodBow, {{Shadewood, 10}}, TileID::WorkBenches},
        {PearlwoodHelmet, {{Pearlwood, 20}}, TileID::WorkBenches},
        {PearlwoodBreastplate, {{Pearlwood, 30}}, TileID::WorkBenches},
        {PearlwoodGreaves, {{Pearlwood, 25}}, TileID::WorkBenches},
        {PearlwoodSword, {{Pearlwood, 7}}, TileID::WorkBenches},
        {PearlwoodHammer, {{Pearlwood, 8}}, TileID::WorkBenches},
        {PearlwoodBow, {{Pearlwood, 10}}, TileID::WorkBenches},
        {SpookyHelmet, {{SpookyWood, 200}}, TileID::WorkBenches},
        {SpookyBreastplate, {{SpookyWood, 300}}, TileID::WorkBenches},
        {SpookyLeggings, {{SpookyWood, 250}}, TileID::WorkBenches},
    };
    Declare(kRows);
}

} // namespace

void AddCarpentry() {
    AddSignsAndFences();
    AddFakeChests();
    AddWorkshopFittings();
    AddWoodenGear();
}

} // namespace sod::RecipeTable
