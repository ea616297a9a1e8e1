// Furniture of what is mined or gathered below ground, and of what fell from the sky.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

void AddMushroomFurniture() {
    static constexpr Row kRows[] = {
        {{MushroomBeam, 2}, {GlowingMushroom}, TileID::Sawmill},
        {MushroomBathtub, {{GlowingMushroom, 14}}, TileID::Sawmill},
        {MushroomBed, {{GlowingMushroom, 15}, {Silk, 5}}, TileID::Sawmill},
        {MushroomBench, {{GlowingMushroom, 8}}, TileID::Sawmill},
        {MushroomBookcase, {{GlowingMushroom, 20}, {Book, 10}}, TileID::Sawmill},
        {MushroomCandelabra, {{GlowingMushroom, 5}, {Torch, 3}}, TileID::WorkBenches},
        {MushroomCandle, {{GlowingMushroom, 4}, Torch}, TileID::WorkBenches},
        {MushroomChair, {{GlowingMushroom, 4}}, TileID::WorkBenches},
        {MushroomChandelier, {{GlowingMushroom, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {MushroomChest, {{GlowingMushroom, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {MushroomClock, {{IronBar, 3}, {Glass, 6}, {GlowingMushroom, 10}}, TileID::Sawmill, kAnyIronBar},
        {MushroomDoor, {{GlowingMushroom, 6}}, TileID::WorkBenches},
        {MushroomDresser, {{GlowingMushroom, 16}}, TileID::Sawmill},
        {MushroomLamp, {Torch, {GlowingMushroom, 3}}, TileID::WorkBenches},
        {MushroomLantern, {{GlowingMushroom, 6}, Torch}, TileID::WorkBenches},
        {MushroomPiano, {{Bone, 4}, {GlowingMushroom, 15}, Book}, TileID::Sawmill},
        {MushroomSofa, {{GlowingMushroom, 5}, {Silk, 2}}, TileID::Sawmill},
        {MushroomSink, {{GlowingMushroom, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletMushroom, {{GlowingMushroom, 6}}, TileID::Sawmill},
        {MushroomTable, {{GlowingMushroom, 8}}, TileID::WorkBenches},
        {MushroomWorkBench, {{GlowingMushroom, 10}}},
    };
    Declare(kRows);
}

void AddSlimeFurniture() {
    static constexpr Row kRows[] = {
        {SlimeBathtub, {{SlimeBlock, 14}}, TileID::Solidifier},
        {SlimeBed, {{SlimeBlock, 15}, {Silk, 5}}, TileID::Solidifier},
        {SlimeBookcase, {{SlimeBlock, 20}, {Book, 10}}, TileID::Solidifier},
        {SlimeCandelabra, {{SlimeBlock, 5}, {Torch, 3}}, TileID::Solidifier},
        {SlimeCandle, {{SlimeBlock, 4}, Torch}, TileID::Solidifier},
        {SlimeChair, {{SlimeBlock, 4}}, TileID::Solidifier},
        {SlimeChandelier, {{SlimeBlock, 4}, {Torch, 4}, Chain}, TileID::Solidifier},
        {SlimeChest, {{SlimeBlock, 8}, {IronBar, 2}}, TileID::Solidifier, kAnyIronBar},
        {SlimeClock, {{IronBar, 3}, {Glass, 6}, {SlimeBlock, 10}}, TileID::Solidifier, kAnyIronBar},
        {SlimeDoor, {{SlimeBlock, 6}}, TileID::Solidifier},
        {SlimeDresser, {{SlimeBlock, 16}}, TileID::Solidifier},
        {SlimeLamp, {Torch, {SlimeBlock, 3}}, TileID::Solidifier},
        {SlimeLantern, {{SlimeBlock, 6}, Torch}, TileID::Solidifier},
        {SlimePiano, {{Bone, 4}, {SlimeBlock, 15}, Book}, TileID::Solidifier},
        {SlimeSofa, {{SlimeBlock, 5}, {Silk, 2}}, TileID::Solidifier},
        {SlimeSink, {{SlimeBlock, 6}, WaterBucket}, TileID::Solidifier},
        {ToiletSlime, {{SlimeBlock, 6}}, TileID::Solidifier},
        {SlimeTable, {{SlimeBlock, 8}}, TileID::Solidifier},
        {SlimeWorkBench, {{SlimeBlock, 10}}, TileID::Solidifier},
    };
    Declare(kRows);
}

void AddMeteoriteFurniture() {
    static constexpr Row kRows[] = {
        {MeteoriteBathtub, {{MeteoriteBrick, 14}}, TileID::Sawmill},
        {MeteoriteBed, {{MeteoriteBrick, 15}, {Silk, 5}}, TileID::Sawmill},
        {MeteoriteBookcase, {{MeteoriteBrick, 20}, {Book, 10}}, TileID::Sawmill},
        {MeteoriteCandelabra, {{MeteoriteBrick, 5}, {Torch, 3}}, TileID::WorkBenches},
        {MeteoriteCandle, {{MeteoriteBrick, 4}, Torch}, TileID::WorkBenches},
        {MeteoriteChair, {{MeteoriteBrick, 4}}, TileID::WorkBenches},
        {MeteoriteChandelier, {{MeteoriteBrick, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {MeteoriteChest, {{MeteoriteBrick, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {MeteoriteClock, {{IronBar, 3}, {Glass, 6}, {MeteoriteBrick, 10}}, TileID::Sawmill, kAnyIronBar},
        {MeteoriteDoor, {{MeteoriteBrick, 6}}, TileID::WorkBenches},
        {MeteoriteDresser, {{MeteoriteBrick, 16}}, TileID::Sawmill},
        {MeteoriteLamp, {Torch, {MeteoriteBrick, 3}}, TileID::WorkBenches},
        {MeteoriteLantern, {{MeteoriteBrick, 6}, Torch}, TileID::WorkBenches},
        {MeteoritePiano, {{Bone, 4}, {MeteoriteBrick, 15}, Book}, TileID::Sawmill},
        {MeteoriteSofa, {{MeteoriteBrick, 5}, {Silk, 2}}, TileID::Sawmill},
        {MeteoriteSink, {{MeteoriteBrick, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletMeteor, {{MeteoriteBrick, 6}}, TileID::Sawmill},
        {MeteoriteTable, {{MeteoriteBrick, 8}}, TileID::WorkBenches},
        {MeteoriteWorkBench, {{MeteoriteBrick, 10}}},
    };
    Declare(kRows);
}

void AddMarbleFurniture() {
    static constexpr Row kRows[] = {
        {MarbleBlock, {Marble}, TileID::WorkBenches},
        {{MarbleBlockWall, 4}, {MarbleBlock}, TileID::WorkBenches},
        {{MarbleWall, 4}, {Marble}, TileID::WorkBenches},
        {{MarbleColumn, 2}, {MarbleBlock}, TileID::Sawmill},
        {MarbleBathtub, {{MarbleBlock, 14}}, TileID::Sawmill},
        {MarbleBed, {{MarbleBlock, 15}, {Silk, 5}}, TileID::Sawmill},
        {MarbleBookcase, {{MarbleBlock, 20}, {Book, 10}}, TileID::Sawmill},
        {MarbleCandelabra, {{MarbleBlock, 5}, {Torch, 3}}, TileID::WorkBenches},
        {MarbleCandle, {{MarbleBlock, 4}, Torch}, TileID::WorkBenches},
        {MarbleChair, {{MarbleBlock, 4}}, TileID::WorkBenches},
        {MarbleChandelier, {{MarbleBlock, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {MarbleChest, {{MarbleBlock, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {MarbleClock, {{IronBar, 3}, {Glass, 6}, {MarbleBlock, 10}}, TileID::Sawmill, kAnyIronBar},
        {MarbleDoor, {{MarbleBlock, 6}}, TileID::WorkBenches},
        {MarbleDresser, {{MarbleBlock, 16}}, TileID::Sawmill},
        {MarbleLamp, {Torch, {MarbleBlock, 3}}, TileID::WorkBenches},
        {MarbleLantern, {{MarbleBlock, 6}, Torch}, TileID::WorkBenches},
        {MarblePiano, {{Bone, 4}, {MarbleBlock, 15}, Book}, TileID::Sawmill},
        {MarbleSofa, {{MarbleBlock, 5}, {Silk, 2}}, TileID::Sawmill},
        {MarbleSink, {{MarbleBlock, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletMarble, {{MarbleBlock, 6}}, TileID::Sawmill},
        {MarbleTable, {{MarbleBlock, 8}}, TileID::WorkBenches},
        {MarbleWorkBench, {{MarbleBlock, 10}}},
    };
    Declare(kRows);
}

void AddGraniteFurniture() {
    static constexpr Row kRows[] = {
        {GraniteBlock, {Granite}, TileID::WorkBenches},
        {{GraniteBlockWall, 4}, {GraniteBlock}, TileID::WorkBenches},
        {{GraniteWall, 4}, {Granite}, TileID::WorkBenches},
        {{GraniteColumn, 2}, {GraniteBlock}, TileID::Sawmill},
        {GraniteBathtub, {{GraniteBlock, 14}}, TileID::Sawmill},
        {GraniteBed, {{GraniteBlock, 15}, {Silk, 5}}, TileID::Sawmill},
        {GraniteBookcase, {{GraniteBlock, 20}, {Book, 10}}, TileID::Sawmill},
        {GraniteCandelabra, {{GraniteBlock, 5}, {Torch, 3}}, TileID::WorkBenches},
        {GraniteCandle, {{GraniteBlock, 4}, Torch}, TileID::WorkBenches},
        {GraniteChair, {{GraniteBlock, 4}}, TileID::WorkBenches},
        {GraniteChandelier, {{GraniteBlock, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {GraniteChest, {{GraniteBlock, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {GraniteClock, {{IronBar, 3}, {Glass, 6}, {GraniteBlock, 10}}, TileID::Sawmill, kAnyIronBar},
        {GraniteDoor, {{GraniteBlock, 6}}, TileID::WorkBenches},
        {GraniteDresser, {{GraniteBlock, 16}}, TileID::Sawmill},
        {GraniteLamp, {Torch, {GraniteBlock, 3}}, TileID::WorkBenches},
        {GraniteLantern, {{GraniteBlock, 6}, Torch}, TileID::WorkBenches},
        {GranitePiano, {{Bone, 4}, {GraniteBlock, 15}, Book}, TileID::Sawmill},
        {GraniteSofa, {{GraniteBlock, 5}, {Silk, 2}}, TileID::Sawmill},
        {GraniteSink, {{GraniteBlock, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletGranite, {{GraniteBlock, 6}}, TileID::Sawmill},
        {GraniteTable, {{GraniteBlock, 8}}, TileID::WorkBenches},
        {GraniteWorkBench, {{GraniteBlock, 10}}},
    };
    Declare(kRows);
}

void AddMartianFurniture() {
    static constexpr Row kRows[] = {
        {MartianBathtub, {{MartianConduitPlating, 14}}, TileID::Sawmill},
        {MartianBed, {{MartianConduitPlating, 15}, {Silk, 5}}, TileID::Sawmill},
        {MartianHolobookcase, {{MartianConduitPlating, 20}, {Book, 10}}, TileID::Sawmill},
        {MartianTableLamp, {{MartianConduitPlating, 5}, {Torch, 3}}, TileID::WorkBenches},
        {MartianHoverCandle, {{MartianConduitPlating, 4}, Torch}, TileID::WorkBenches},
        {MartianHoverChair, {{MartianConduitPlating, 4}}, TileID::WorkBenches},
        {MartianChandelier, {{MartianConduitPlating, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {MartianChest, {{MartianConduitPlating, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {MartianAstroClock, {{IronBar, 3}, {Glass, 6}, {MartianConduitPlating, 10}}, TileID::Sawmill, kAnyIronBar},
        {MartianDoor, {{MartianConduitPlating, 6}}, TileID::WorkBenches},
        {MartianDresser, {{MartianConduitPlating, 16}}, TileID::Sawmill},
        {MartianLamppost, {Torch, {MartianConduitPlating, 3}}, TileID::WorkBenches},
        {MartianLantern, {{MartianConduitPlating, 6}, Torch}, TileID::WorkBenches},
        {MartianPiano, {{Bone, 4}, {MartianConduitPlating, 15}, Book}, TileID::Sawmill},
        {MartianSofa, {{MartianConduitPlating, 5}, {Silk, 2}}, TileID::Sawmill},
        {MartianSink, {{MartianConduitPlating, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletMartian, {{MartianConduitPlating, 6}}, TileID::Sawmill},
        {MartianTable, {{MartianConduitPlating, 8}}, TileID::WorkBenches},
        {MartianWorkBench, {{MartianConduitPlating, 10}}},
    };
    Declare(kRows);
}

void AddCrystalFurniture() {
    static constexpr Row kRows[] = {
        {CrystalBathtub, {{CrystalBlock, 35}}, TileID::Sawmill},
        {CrystalBed, {{CrystalBlock, 40}, {Silk, 5}}, TileID::Sawmill},
        {CrystalBookCase, {{CrystalBlock, 50}, {Book, 10}}, TileID::Sawmill},
        {CrystalCandelabra, {{CrystalBlock, 10}, {Torch, 3}}, TileID::WorkBenches},
        {CrystalCandle, {{CrystalBlock, 8}, Torch}, TileID::WorkBenches},
        {CrystalChair, {{CrystalBlock, 10}}, TileID::WorkBenches},
        {CrystalChandelier, {{CrystalBlock, 10}, {Torch, 4}, Chain}, TileID::Anvils},
        {CrystalChest, {{CrystalBlock, 20}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {CrystalClock, {{IronBar, 3}, {CrystalBlock, 25}}, TileID::Sawmill, kAnyIronBar},
        {CrystalDoor, {{CrystalBlock, 15}}, TileID::WorkBenches},
        {CrystalDresser, {{CrystalBlock, 40}}, TileID::Sawmill},
        {CrystalLamp, {Torch, {CrystalBlock, 6}}, TileID::WorkBenches},
        {CrystalLantern, {{CrystalBlock, 15}, Torch}, TileID::WorkBenches},
        {CrystalPiano, {{Bone, 4}, {CrystalBlock, 40}, Book}, TileID::Sawmill},
        {CrystalSofaHowDoesThatEvenWork, {{CrystalBlock, 12}, {Silk, 2}}, TileID::Sawmill},
        {ToiletCrystal, {{CrystalBlock, 15}}, TileID::Sawmill},
        {CrystalSink, {{CrystalBlock, 15}, WaterBucket}, TileID::WorkBenches},
        {CrystalTable, {{CrystalBlock, 20}}, TileID::WorkBenches},
        {CrystalWorkbench, {{CrystalBlock, 25}}},
    };
    Declare(kRows);
}

void AddSpiderFurniture() {
    static constexpr Row kRows[] = {
        {{SpiderBlock, 10}, {{Cobweb, 10}, SpiderFang}, TileID::WorkBenches},
        {{SpiderWall, 4}, {SpiderBlock}, TileID::WorkBenches},
        {SpiderBathtub, {{SpiderBlock, 14}}, TileID::Sawmill},
        {SpiderBed, {{SpiderBlock, 15}, {Silk, 5}}, TileID::Sawmill},
        {SpiderBookcase, {{SpiderBlock, 20}, {Book, 10}}, TileID::Sawmill},
        {SpiderDresser, {{SpiderBlock, 16}}, TileID::Sawmill},
        {SpiderCandelabra, {{SpiderBlock, 5}, {Torch, 3}}, TileID::WorkBenches},
        {SpiderCandle, {{SpiderBlock, 4}, Torch}, TileID::WorkBenches},
        {SpiderChair, {{SpiderBlock, 4}}, TileID::WorkBenches},
        {SpiderChandelier, {{SpiderBlock, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {SpiderChest, {{SpiderBlock, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {SpiderClock, {{SpiderBlock, 10}, {IronBar, 3}, {Glass, 6}}, TileID::Sawmill, kAnyIronBar},
        {SpiderDoor, {{SpiderBlock, 6}}, TileID::WorkBenches},
        {SpiderLamp, {Torch, {SpiderBlock, 3}}, TileID::WorkBenches},
        {SpiderLantern, {{SpiderBlock, 6}, Torch}, TileID::WorkBenches},
        {SpiderPiano, {{SpiderBlock, 15}, {Bone, 4}, Book}, TileID::Sawmill},
        {SpiderSinkSpiderSinkDoesWhateverASpiderSinkDoes, {{SpiderBlock, 6}, WaterBucket}, TileID::WorkBenches},
        {SpiderSofa, {{SpiderBlock, 5}, {Silk, 2}}, TileID::Sawmill},
        {SpiderTable, {{SpiderBlock, 8}}, TileID::WorkBenches},
        {SpiderWorkbench, {{SpiderBlock, 10}}},
        {ToiletSpider, {{SpiderBlock, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

void AddLesionFurniture() {
    static constexpr Row kRows[] = {
        {LesionBlock, {{EbonstoneBlock, 2}}, TileID::MeatGrinder},
        {LesionWorkbench, {{LesionBlock, 10}}, TileID::LesionStation, kAnyWood},
        {{LesionBlockWall, 4}, {LesionBlock}, TileID::WorkBenches},
        {LesionDoor, {{LesionBlock, 6}}, TileID::LesionStation, kAnyWood},
        {LesionChair, {{LesionBlock, 4}}, TileID::LesionStation, kAnyWood},
        {LesionChest, {{LesionBlock, 8}, {IronBar, 2}}, TileID::LesionStation, kAnyWood | kAnyIronBar},
        {LesionTable, {{LesionBlock, 8}}, TileID::LesionStation, kAnyWood},
        {LesionSink, {{LesionBlock, 6}, WaterBucket}, TileID::LesionStation, kAnyWood},
        {LesionLantern, {{LesionBlock, 6}, Torch}, TileID::LesionStation, kAnyWood},
        {LesionCandle, {{LesionBlock, 4}, Torch}, TileID::LesionStation, kAnyWood},
        {LesionLamp, {{LesionBlock, 3}, Torch}, TileID::LesionStation, kAnyWood},
        {LesionCandelabra, {{LesionBlock, 5}, {Torch, 3}}, TileID::LesionStation, kAnyWood},
        {LesionBed, {{LesionBlock, 15}, {Silk, 5}}, TileID::LesionStation, kAnyWood},
        {LesionDresser, {{LesionBlock, 16}}, TileID::LesionStation, kAnyWood},
        {LesionBookcase, {{LesionBlock, 20}, {Book, 10}}, TileID::LesionStation, kAnyWood},
        {LesionClock, {{IronBar, 3}, {Glass, 6}, {LesionBlock, 10}}, TileID::LesionStation, kAnyWood | kAnyIronBar},
        {LesionSofa, {{LesionBlock, 5}, {Silk, 2}}, TileID::LesionStation, kAnyWood},
        {LesionPiano, {{Bone, 4}, {LesionBlock, 15}, Book}, TileID::LesionStation, kAnyWood},
        {LesionBathtub, {{LesionBlock, 14}}, TileID::LesionStation, kAnyWood},
        {LesionChandelier, {{LesionBlock, 4}, {Torch, 4}, Chain}, TileID::LesionStation, kAnyWood},
        {ToiletLesion, {{LesionBlock, 6}}, TileID::LesionStation},
    };
    Declare(kRows);
}

} // namespace

void AddCavernFurniture() {
    AddMushroomFurniture();
    AddSlimeFurniture();
    AddMeteoriteFurniture();
    AddMarbleFurniture();
    AddGraniteFurniture();
    AddMartianFurniture();
    AddCrystalFurniture();
    AddSpiderFurniture();
    AddLesionFurniture();
}

} // namespace sod::RecipeTable
