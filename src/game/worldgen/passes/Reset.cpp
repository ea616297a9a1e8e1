// The first pass makes the world-wide choices that later passes build on. It changes no tile.
#include "base/core/SharedValue.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/time/Seasons.h"
#include "game/world/growth/TreeTopsInfo.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tiles/Cells.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/StartValues.h"

namespace sod::WorldGen {

namespace {

// Makes the random choices that later passes read from shared state: ores, evil, scenery, and
// where the dungeon, jungle, snow and beaches lie. ResetPass first clears leftovers from an
// earlier generation, then draws the choices in a fixed order. The dungeon side comes before the
// layout, because jungle, snow, beaches and the dungeon column all depend on it. The order of the
// rolls matters too, since adding, dropping or moving one changes every later result for the same
// seed.
void ShuffleUnderworldPrizes() {
    List<int> prizes{ItemID::DarkLance, ItemID::Sunfury, remixWorldGen ? ItemID::UnholyTrident : ItemID::FlowerofFire,
                     ItemID::Flamelash, ItemID::HellwingBow};
    GenVars::hellChestItem.Clear();
    while (!prizes.empty()) {
        const int index = GenDice::Next(prizes.Count());
        GenVars::hellChestItem.Add(prizes[index]);
        prizes.RemoveAt(index);
    }
}

void ChooseOres() {
    struct Ore {
        int tile;
        int bar;
    };

    // Writes the chosen tile to both the generator and the saved ore tiers so that they agree,
    // along with the matching bar. When free is false the dice are not touched at all.
    const auto choose = [](bool free, Ore usual, Ore other, int& tile, int& saved, int& bar) {
        const Ore ore = free && GenDice::OneIn(2) ? other : usual;
        tile = saved = ore.tile;
        bar = ore.bar;
    };
    // With hungerwildWorldGen alone, iron and gold are fixed. Copper and silver keep their even
    // chance in every world.
    const bool free = !hungerwildWorldGen || drunkWorldGen;
    choose(true, {TileID::Copper, ItemID::CopperBar}, {TileID::Tin, ItemID::TinBar}, GenVars::copper,
           SavedOreTiers::Copper, GenVars::copperBar);
    choose(free, {TileID::Iron, ItemID::IronBar}, {TileID::Lead, ItemID::LeadBar}, GenVars::iron, SavedOreTiers::Iron,
           GenVars::ironBar);
    choose(true, {TileID::Silver, ItemID::SilverBar}, {TileID::Tungsten, ItemID::TungstenBar}, GenVars::silver,
           SavedOreTiers::Silver, GenVars::silverBar);
    choose(free, {TileID::Gold, ItemID::GoldBar}, {TileID::Platinum, ItemID::PlatinumBar}, GenVars::gold,
           SavedOreTiers::Gold, GenVars::goldBar);
}

void ChooseScenery() {
    RandomizeTreeStyle();
    RandomizeCaveBackgrounds();
    // The title may be drawing these.
    MainThreadExecution::ExecuteOnMainThread([&random = genRand()] {
        RandomizeBackgrounds(random);
        RandomizeMoonState(random, false);
    });
    TreeTops.CopyExistingWorldInfoForWorldGeneration();
}

void PlaceJungleAndSnow() {
    const int nearest = remixWorldGen ? 20 : tenthAnniversaryWorldGen ? 25 : 15;
    const double share = GenDice::Between(nearest, remixWorldGen || tenthAnniversaryWorldGen ? 34 : 29) / 100.0;
    // Puts the jungle on the side away from the dungeon. With the dungeon on the left, a share of
    // 0.20 and a width of 4200, the origin is column 3360.
    GenVars::jungleOriginX = ToInt((GenVars::dungeonSide < 0 ? 1 - share : share) * Main::maxTilesX);

    // Snow shares the dungeon's side, and drunkWorldGen flips it to the other.
    const bool snowOnRight = (GenVars::dungeonSide > 0) != drunkWorldGen;
    int centre = 0;
    // Rolls over the whole width until the centre falls in the allowed band, 0.6 to 0.75 on the
    // right or 0.25 to 0.4 on the left. The number of rolls used therefore varies.
    do {
        centre = GenDice::Next(Main::maxTilesX);
    } while (centre < Main::maxTilesX * (snowOnRight ? 0.6 : 0.25) ||
             centre > Main::maxTilesX * (snowOnRight ? 0.75 : 0.4));
    // Called once for each edge, so the snow is usually not symmetrical. At a width scale of 1 the
    // reach is 90 to 167 columns.
    const auto rollReach = [] {
        int reach = GenDice::Next(50, 90);
        reach += ToInt(Cells::WidthScale() * GenDice::Next(20, 40));
        return reach + ToInt(Cells::WidthScale() * GenDice::Next(20, 40));
    };
    GenVars::snowOriginLeft = Max(0, centre - rollReach());
    GenVars::snowOriginRight = Min(Main::maxTilesX, centre + rollReach());
}

int RollBeachWidth(int side) {
    const int widest = GenVars::beachSandRandomCenter + GenVars::beachSandRandomWidthRange;
    // Rolled even when the widest beach is used instead, which keeps the random sequence in step.
    const int rolled = GenDice::Next(GenVars::beachSandRandomCenter - GenVars::beachSandRandomWidthRange, widest);
    return (tenthAnniversaryWorldGen && !remixWorldGen ? widest : rolled) +
           (GenVars::dungeonSide == side ? GenVars::beachSandJungleExtraWidth : GenVars::beachSandDungeonExtraWidth);
}

} // namespace

void ResetPass(GenerationProgress& progress, const GameConfiguration&) {
    static constexpr int kShrineBricks[] = {TileID::IridescentBrick, TileID::Mudstone, TileID::RichMahogany,
                                            TileID::TinBrick, TileID::GoldBrick};
    GenVars::crimsonLeft = !GenDice::OneIn(2);
    GenVars::skipDesertTileCheck = false;
    growGrassUnderground = false;
    gen = true;
    Liquid::ReInit();
    noTileActions = true;
    progress.SetMessage("");
    SetupStatueList();
    RandomizeWeather();
    heartCount = 0;
    GenVars::extraBastStatueCount = 0;
    Main::checkXMas();
    Main::checkHalloween();
    // Comes before the prizes, ores and layout are chosen, so that clearing the generator cannot
    // wipe them.
    ResetGenerator();
    GenVars::UndergroundDesertLocation = GenVars::UndergroundDesertHiveLocation = Rectangle::Empty;
    GenVars::numLarva = 0;
    ShuffleUnderworldPrizes();
    Main::slimeRainTime = -GenDice::Next(172800, 259200);
    // The roll happens in the capture, on the generating thread. The main thread receives only the
    // finished number and does not draw from the dice here.
    MainThreadExecution::ExecuteOnMainThread([untilOvercast = ToFloat(GenDice::Next(8640, 86400))] {
        Main::cloudAlpha = Main::maxRaining = 0;
        Main::raining = false;
        Main::cloudBGActive = -untilOvercast;
    });
    skipFramingDuringGen = false;

    ChooseOres();
    // Rolled first and then overruled, so a forced evil uses up the same roll as a random one. A
    // parameter of 0 forces no crimson, 1 forces crimson, and other values keep the roll.
    bool hasCrimson = GenDice::OneIn(2);
    if (WorldGenParam_Evil == 0 || WorldGenParam_Evil == 1) {
        hasCrimson = WorldGenParam_Evil == 1;
    }
    WriteShared(crimson, hasCrimson);
    // The value goes in as an index from 0 to 4 and comes out as a tile type. Running this line
    // again without a new index would read outside the array.
    GenVars::jungleHut = ToUShort(kShrineBricks[GenVars::jungleHut]);
    Main::worldID = GenDice::Next(INT32_MAX);
    ChooseScenery();

    GenVars::dungeonSide = GenDice::OneIn(2) ? -1 : 1;
    PlaceJungleAndSnow();
    GenVars::leftBeachEnd = RollBeachWidth(-1);
    GenVars::rightBeachStart = Main::maxTilesX - RollBeachWidth(1);
    // Needs both beach ends from the lines above. The dungeon lands between 50 columns inland of
    // its beach and the outer fifth of the world, which ends at column 840 on the left of a 4200
    // world.
    GenVars::dungeonLocation = GenVars::dungeonSide < 0
                                   ? GenDice::Next(GenVars::leftBeachEnd + 50, Main::maxTilesX * 0.2)
                                   : GenDice::Next(Main::maxTilesX * 0.8, GenVars::rightBeachStart - 50);
    // Each size threshold reached adds one, so the limit is 2, 3 or 4.
    GenVars::extraBastStatueCountMax =
        2 + ToInt(Main::maxTilesX >= WorldSizeMediumX) + ToInt(Main::maxTilesX >= WorldSizeLargeX);
    // The table is global, so passes that test for solid tiles treat this block as open from here
    // on.
    Main::tileSolid[TileID::ShimmerBlock] = false;
    // It becomes solid once a world is played, and a seed must give the same world then as before.
    Main::tileSolid[TileID::Detonator] = false;
}

} // namespace sod::WorldGen
