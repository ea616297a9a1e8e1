// Where the chests and the cave houses go.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/sky/StarGame.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/KillTile.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/CaveHouseBiome.h"
#include "game/worldgen/generation/ChestPrizes.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"
#include "game/worldgen/pipeline/WorldGenRange.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

namespace {

constexpr int kJungleChestStyle = 10;
constexpr int kWaterChestStyle = 17;

// In a remix the row is drawn a second time and `top` has no effect: sites then lie between the
// surface and 400 rows above the bottom.
Point RollUndergroundSite(int margin, double top) {
    Point site{GenDice::Next(margin, Main::maxTilesX - margin), GenDice::Next(top, Main::maxTilesY - 230)};
    if (remixWorldGen) {
        site.Y = GenDice::Next(Main::worldSurface, Main::maxTilesY - 400);
    }
    return site;
}

bool TryCaveChest() {
    // The top is halfway between 20 rows below the high surface mark and the rock layer: marks of
    // 400 and 600 give 510.
    const auto [x, y] = RollUndergroundSite(20, (GenVars::worldSurfaceHigh + 20 + Main::rockLayer) * 0.5);
    // The chest call comes last because it changes the world, so it runs only after the temple,
    // dungeon and ocean tests have passed.
    return Main::tile(x, y).wall() != WallID::LihzahrdBrickUnsafe && !Main::wallDungeon[Main::tile(x, y).wall()] &&
           !oceanDepths(x, y) && AddBuriedChest(x, y);
}

bool TryUnderworldChest() {
    const auto [x, y] =
        Point{GenDice::Next(20, Main::maxTilesX - 20), GenDice::Next(Main::UnderworldLayer(), Main::maxTilesY - 50)};
    return !Main::wallDungeon[Main::tile(x, y).wall()] && AddBuriedChest(x, y);
}

// The desert hive area, cut so that it starts no higher than 26 rows below the surface.
Rectangle BuriedDesertArea() {
    Rectangle area = GenVars::UndergroundDesertHiveLocation;
    if (const int top = ToInt(Main::worldSurface) + 26; top > area.Y) {
        // The height must be worked out before the top moves, since the bottom depends on both. An
        // area at 300 with height 400 and a new top of 376 keeps its bottom at 700 and gets height
        // 324.
        area.Height = area.Bottom() - top;
        area.Y = top;
    }
    return area;
}

// Changes shared tile properties. BuriedChestsPass turns these on before its first placement and
// off after its last, so an early return between the two would leave them on.
void SetStructureBlocksSolid(bool solid) {
    for (const int type : {TileID::LihzahrdBrick, TileID::BreakableIce, TileID::Hive}) {
        Main::tileSolid[type] = solid;
    }
}

// Picks evenly among the open cells with living wood wall around the site, without storing them.
// The site must be more than 50 cells from the world's edges.
std::optional<Point> PickTreeHollowNear(Point site) {
    std::optional<Point> picked;
    int found = 0;
    for (int x = site.X - 50; x <= site.X + 50; x += 2) {
        for (int y = site.Y - 50; y <= site.Y + 50; y += 2) {
            // The nth match replaces the pick with a chance of one in n. With three matches, the
            // first survives with 1/2 times 2/3, which is 1/3, the same as the others. The counter
            // has to come last so that only matches raise it.
            if (y < Main::worldSurface && Main::tile(x, y).wall() == WallID::LivingWoodUnsafe &&
                !Main::tile(x, y).active() && GenDice::OneIn(++found)) {
                picked = {x, y};
            }
        }
    }
    return picked;
}

// One attempt at a chest near the surface, or low in the world in a remix. False lets the caller's
// Retry draw a new site.
bool TrySurfaceChest() {
    Point site{GenDice::Next(200, Main::maxTilesX - 200), GenDice::Next(GenVars::worldSurfaceLow, Main::worldSurface)};
    if (remixWorldGen) {
        site.Y = GenDice::Next(Main::maxTilesY - 400, Main::maxTilesY - 150);
    }
    while (!remixWorldGen && oceanDepths(site.X, site.Y)) {
        site = {GenDice::Next(300, Main::maxTilesX - 300), GenDice::Next(GenVars::worldSurfaceLow, Main::worldSurface)};
    }
    // A filled site is not wasted: it becomes the centre of a search for a hollow tree, and the
    // attempt fails only if there is none or the chest does not fit.
    if (Main::tile(site.X, site.Y).active()) {
        const auto hollow = PickTreeHollowNear(site);
        return hollow && AddBuriedChest(hollow->X, hollow->Y, ItemID::None, true);
    }
    // Outside a remix, an open site needs one of these walls behind it, which rules out open sky.
    return (remixWorldGen || IsAnyOf(Main::tile(site.X, site.Y).wall(),
                                     {WallID::DirtUnsafe, WallID::Cave6Unsafe, WallID::LivingWoodUnsafe})) &&
           AddBuriedChest(site.X, site.Y, ItemID::None, true);
}

bool IsSubmerged(int x, int y, int amount, bool anyLiquid) {
    return Main::tile(x, y).liquid() >= amount && (anyLiquid || Main::tile(x, y).liquidType() == Tile::Liquid_Water);
}

// Searches outwards from the spot, widening by 0.1 per try, and gives up without a chest once the
// radius reaches 50. The prize is drawn once and stays the same for all tries.
void SinkOceanTreasure(Point spot) {
    const int prize = genRand().NextFromList(
        {ItemID::WaterWalkingBoots, ItemID::BreathingReed, ItemID::Trident, ItemID::Flipper, ItemID::FloatingTube});
    for (double radius = 2; radius < 50;) {
        radius += 0.1;
        const int reach = ToInt(radius);
        // The column range is shifted left by half the radius: at radius 20 it runs from 30 left
        // of the spot to 10 right of it. Rows spread only half as far, 10 up and 10 down.
        const int x = ToInt(GenDice::Between(spot.X - reach, spot.X + reach) - radius * 0.5);
        const int y = GenDice::Between(spot.Y - reach / 2, spot.Y + reach / 2);
        if (IsSubmerged(x, y, 251, fedBigOwls || remixWorldGen) &&
            AddBuriedChest(x, y, prize, false, kWaterChestStyle, true)) {
            return;
        }
    }
}

// `firstTop` bounds only the first draw of each attempt; redraws use `top`. A refused chest starts
// a new attempt, up to 10,000.
void SinkPoolChest(int prize, int firstTop, int top, bool anyLiquid) {
    for (int attempt = 0; attempt < 10000; attempt++) {
        Point site{GenDice::Next(50, Main::maxTilesX - 50), GenDice::Next(firstTop, Main::UnderworldLayer())};
        for (int draws = 0; !IsSubmerged(site.X, site.Y, 250, anyLiquid); draws++) {
            // Too many draws without deep enough liquid end the search altogether, not just this
            // attempt.
            if (draws >= GenDice::kManyTries) {
                return;
            }
            site = {GenDice::Next(50, Main::maxTilesX - 50), GenDice::Next(top, Main::UnderworldLayer())};
        }
        if (AddBuriedChest(site.X, site.Y, prize, false, kWaterChestStyle,
                           site.X < beachDistance || site.X > Main::maxTilesX - beachDistance)) {
            return;
        }
    }
}

} // namespace

void BuriedChestsPass(GenerationProgress& progress, const GameConfiguration& configuration) {
    progress.SetMessage(Lang::gen[GenText::BuriedChests].Value());
    SetStructureBlocksSolid(true);
    auto house = Deref(GenVars::configuration).CreateBiome<CaveHouseBiome>();
    const auto roll = [&](const char* entry) { return configuration.Get<WorldGenRange>(entry).GetRandom(genRand()); };
    const int houses = roll("CaveHouseCount");
    const int underworldChests = roll("UnderworldChestCount");
    const int caveChests = ToInt(roll("CaveChestCount") * Main::starGameMath(0.2));
    const int desertHouses = roll("AdditionalDesertHouseCount");
    int done = 0;
    // Repeats an attempt until `count` successes or 10,000 failures. The failures add up over the
    // whole stage and are not reset by a success.
    const auto place = [&](int count, auto attempt) {
        for (int placed = 0, failures = 0; placed < count && failures < 10000;) {
            progress.SetFraction(done + placed, houses + underworldChests + caveChests + desertHouses);
            (attempt() ? placed : failures)++;
        }
        // Adds the planned number even if the stage gave up early, so the next stage starts at its
        // proper place on the bar.
        done += count;
    };
    place(caveChests, TryCaveChest);
    place(underworldChests, TryUnderworldChest);
    // Ocean sites count as failures and never reach the house builder.
    place(houses, [&] {
        const Point site = RollUndergroundSite(80, GenVars::worldSurfaceHigh + 20);
        return !oceanDepths(site.X, site.Y) && house.Place(site, Deref(GenVars::structures));
    });
    place(desertHouses,
          [&] { return house.Place(RandomRectanglePoint(BuriedDesertArea()), Deref(GenVars::structures)); });
    SetStructureBlocksSolid(false);
}

void SurfaceChestsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::SurfaceChests].Value());
    for (int i = 0; i < ToInt(Main::maxTilesX * 0.005); i++) {
        progress.SetFraction(i, Main::maxTilesX * 0.005);
        // The result is ignored: after 2,000 failed tries this chest is left out and the next one
        // starts afresh.
        GenDice::Retry(2000, TrySurfaceChest);
    }
}

void JungleChestsPlacementPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::JungleChests].Value());
    for (int shrine = 0; shrine < GenVars::numJChests; shrine++) {
        progress.SetFraction(shrine, GenVars::numJChests);
        const int x = GenVars::JChestX[shrine];
        const int y = GenVars::JChestY[shrine];
        // Drawn once per shrine, outside the placement calls, so the second try carries the same
        // prize and the item sequence does not skip.
        const int prize = GetNextJungleChestItem();
        if (AddBuriedChest(x + GenDice::Next(2), y, prize, false, kJungleChestStyle)) {
            continue;
        }
        // When the first try fails, the spot is cleared and then flattened one row further down,
        // to give the second try a floor. The order matters, as the tiles have to go first.
        Cells::ForEach(x - 1, y, x + 1, y + 2, [](int i, int j) { KillTile(i, j); });
        Cells::ForEach(x - 1, y, x + 1, y + 3, Cells::Flatten);
        AddBuriedChest(x, y, prize, false, kJungleChestStyle);
    }
}

void WaterChestsPass(GenerationProgress& progress, const GameConfiguration&) {
    static constexpr int kRotation[] = {ItemID::BreathingReed, ItemID::FloatingTube, ItemID::Trident, ItemID::Flipper};
    progress.SetMessage(Lang::gen[GenText::WaterChests].Value());
    for (int i = 0; i < GenVars::numOceanCaveTreasure; i++) {
        SinkOceanTreasure(GenVars::oceanCaveTreasure[i]);
    }
    // A width scale of 1 gives 9 rounds, each trying for two chests with the same prize.
    const double count = Cells::WidthScale() * 9;
    int turn = 0;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        const bool rare = GenDice::OneIn(tenthAnniversaryWorldGen ? 7 : 10);
        const int prize = rare ? ItemID::WaterWalkingBoots : kRotation[Min(turn, 3)];
        // A rare prize also moves the turn on, so it stands in for the item due. At turn 3 it
        // moves to 4, which the Min above reads as 3, so the next common chest holds flippers and
        // the turn returns to 0.
        turn = rare || turn < 3 ? turn + 1 : 0;
        SinkPoolChest(prize, 1, 50, fedBigOwls || remixWorldGen);
        // The second chest stays below the surface line, and takes liquids other than water under
        // a narrower condition than the first.
        SinkPoolChest(prize, ToInt(Main::worldSurface), ToInt(Main::worldSurface), fedBigOwls);
    }
}

} // namespace sod::WorldGen
