// Counts what lies around a point of the world: biome blocks, furniture with an effect, and ore.

#include "game/state/SceneMetrics.h"

#include "content/ids/BannerTypes.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TileSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/player/simulation/HungerwildDarknessDamageDealer.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

constexpr int kFloatingIslandTiles = 97;
constexpr int kCreditsMusicBox = 85;
constexpr int kVoidMonolithSky = 4;
constexpr int kBannersPerRow = 111;
/// The water style of each fountain.
constexpr Array<int, 10> kFountainWater{0, 12, 3, 5, 2, 10, 4, 9, 8, 6};

// The sum is taken per listed type, so a type named twice in one list would count double.
int CountOf(const SceneMetrics& scene, std::initializer_list<int> types) {
    int count = 0;
    for (const int type : types) {
        count += scene.GetTileCount(type);
    }
    return count;
}

// Works out the banner number from the frame: rows are 54 units high and hold 111 styles each, so
// frameX 36 with frameY 54 gives 2 + 111, less the decorative styles that come first. Numbers
// below 1 or past the table are dropped before they can index anything. The other cells of the
// same banner merely set the same flags again.
void NoteBanner(SceneMetrics& scene, Tile tile) {
    const int banner = tile.frameX() / 18 - Main::kLastDecorativeBannerStyle + tile.frameY() / 54 * kBannersPerRow;
    if (banner < 1 || banner >= Main::MaxBannerTypes) {
        return;
    }
    const int item = Item::BannerToItem(banner);
    if (item >= 0 && item < ItemID::Count && ItemID::Sets::BannerStrength[item].Enabled) {
        scene.NPCBannerBuff[banner] = true;
        scene.hasBanner = true;
    }
}

// Called for each active cell, so a flag is only ever raised with |= and a later cell cannot clear
// what an earlier one found. The candle lines add the comparison itself, 1 or 0, which leaves out
// candles whose frame starts at 18 or beyond.
void NoteFurniture(SceneMetrics& scene, Tile tile, int type) {
    switch (type) {
    case TileID::HangingLanterns:
        // Lantern styles sit 36 units apart: 324 is 9 * 36 and 252 is 7 * 36, and each range
        // covers just that one style.
        scene.HasHeartLantern |= tile.frameY() >= 324 && tile.frameY() <= 358;
        scene.HasStarInBottle |= tile.frameY() >= 252 && tile.frameY() <= 286;
        break;
    case TileID::WaterCandle:
        scene.WaterCandleCount += tile.frameX() < 18;
        break;
    case TileID::PeaceCandle:
        scene.PeaceCandleCount += tile.frameX() < 18;
        break;
    case TileID::ShadowCandle:
        scene.ShadowCandleCount += tile.frameX() < 18;
        break;
    case TileID::Banners:
        NoteBanner(scene, tile);
        break;
    case TileID::Campfire:
        scene.HasCampfire |= tile.frameY() < 36;
        break;
    case TileID::Fireplace:
        scene.HasCampfire |= tile.frameX() < 18;
        break;
    case TileID::CatBast:
        scene.HasCatBast |= tile.frameX() < 72;
        break;
    }
}

// Fills the raw tile and liquid counts that ExportTileCountsToMain later sums up, and with findOre
// also lists the cells that UpdateOreFinderData picks from. It adds to what is there, so the
// counts must have been reset first.
void ScanBiomeArea(SceneMetrics& scene, Vector2 position, bool findOre) {
    const Point center = position.ToTileCoordinates();
    const Rectangle area =
        WorldUtils::ClampToWorld({center.X - Main::buffScanAreaWidth / 2, center.Y - Main::buffScanAreaHeight / 2,
                                  Main::buffScanAreaWidth, Main::buffScanAreaHeight});
    for (int y = area.Y; y < area.Y + area.Height; y++) {
        for (int x = area.X; x < area.X + area.Width; x++) {
            const Tile tile = Main::tile(x, y);
            // Liquid is counted only in cells without an active tile; a flooded cell that holds
            // one counts as that tile alone.
            if (!tile.active()) {
                if (tile.liquid() > 0) {
                    scene._liquidCounts[tile.liquidType()]++;
                }
                continue;
            }
            const int type = tile.type();
            // Desert sand within the ocean depths is not counted, so a beach does not add up to a
            // desert. The furniture and ore steps below still see such a cell.
            if (!TileID::Sets::isDesertBiomeSand[type] || !WorldGen::oceanDepths(x, y)) {
                scene._tileCounts[type]++;
            }
            NoteFurniture(scene, tile, type);
            // Anything but zero is collected here; the stricter test is left to
            // IsValidForOreFinder when the best cell is chosen.
            if (findOre && Main::tileOreFinderPriority[type] != 0) {
                scene._oreFinderTileLocations.Add({x, y});
            }
        }
    }

    using namespace TileID;
    // Pylons look around themselves as well.
    const bool isOwnView = &scene == &Main::sceneMetrics();
    if (isOwnView && CountOf(scene, {GoldBrick, SilverBrick, CopperBrick, TileID::Cloud, RainCloud, Sunplate}) >=
                         kFloatingIslandTiles) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(Main::LocalPlayer(), eTrigger::FoundFloatingIsland);
    }
}

// Several objects may write the same field, and the last one visited wins. The frame tests pick
// out the switched-on state, so an object that is off normally leaves the field alone.
void NoteVisibleObject(SceneMetrics& scene, Tile tile) {
    switch (tile.type()) {
    case TileID::GrandfatherClocks:
        scene.HasClock = true;
        break;
    case TileID::MusicBoxes:
        if (tile.frameX() >= 36) {
            // Each box takes 36 units of frameY, so 3060 gives 85, the number that allows the
            // credits roll.
            scene.ActiveMusicBox = tile.frameY() / 36;
        }
        break;
    case TileID::WaterFountain:
        if (tile.frameY() >= 72) {
            // For example, frameX 72 is style 2, which the table turns into water style 3. A style
            // beyond the table gives -1, the same value as no fountain at all.
            const int style = tile.frameX() / 36;
            scene.ActiveFountainColor = style >= 0 && style < kFountainWater.Length() ? kFountainWater[style] : -1;
        }
        break;
    case TileID::LunarMonolith:
        if (tile.frameY() >= 56) {
            scene.ActiveMonolithType = tile.frameX() / 36;
        }
        break;
    case TileID::VoidMonolith:
        if (tile.frameY() >= 56) {
            scene.ActiveMonolithType = kVoidMonolithSky;
        }
        break;
    case TileID::BloodMoonMonolith:
        scene.BloodMoonMonolith |= tile.frameY() >= 54;
        break;
    case TileID::EchoMonolith:
        scene.EchoMonolith |= tile.frameY() >= 54;
        break;
    case TileID::ShimmerMonolith:
        // A plain assignment, unlike the flags above: a frameY below 54 writes 0 and so undoes the
        // state set by a monolith visited earlier.
        scene.ShimmerMonolithState = tile.frameY() / 54;
        break;
    }
}

// Walks row by row from the top, left to right, which decides what counts as the last object in
// NoteVisibleObject.
void ScanVisibleArea(SceneMetrics& scene, Rectangle area) {
    for (int y = area.Y; y < area.Y + area.Height; y++) {
        for (int x = area.X; x < area.X + area.Width; x++) {
            if (const Tile tile = Main::tile(x, y); tile.active()) {
                NoteVisibleObject(scene, tile);
            }
        }
    }
}

/// Sunflowers push the evils back, and the hallow and the evils cancel each other.
void ExportSpreadingBiomes(SceneMetrics& scene) {
    using namespace TileID;
    // Every sunflower cell cancels ten evil and ten blood cells. With 12 sunflower cells, 500
    // evil, no blood and 200 holy, evil drops to 380, then to 180 once the holy cells are taken
    // off, and holy ends at 0.
    const int warded = 10 * scene.GetTileCount(Sunflower);
    const int holy = CountOf(scene, {HallowedGrass, GolfGrassHallowed, HallowedPlants, HallowedPlants2, Pearlstone,
                                     Pearlsand, HallowedIce, HallowSandstone, HallowHardenedSand});
    int evil = CountOf(scene, {CorruptJungleGrass, CorruptGrass, CorruptPlants, Ebonstone, CorruptThorns, Ebonsand,
                               CorruptIce, CorruptSandstone, CorruptHardenedSand});
    int blood = CountOf(scene, {CrimsonGrass, CrimsonJungleGrass, Crimstone, FleshIce, CrimsonSandstone,
                                CrimsonHardenedSand, Crimsand, CrimsonThorns});
    if (Main::remixWorld) {
        evil += scene.GetTileCount(LesionBlock);
        blood += scene.GetTileCount(FleshBlock);
    }
    // Both are held at zero before they meet the holy count. Otherwise 30 evil cells against a
    // ward of 120 would leave -90, and subtracting that would add 90 holy tiles that do not exist.
    evil = Max(evil - warded, 0);
    blood = Max(blood - warded, 0);

    // These three lines work from the local values, not from each other's results, so the order in
    // which they are stored does not matter.
    scene.EvilTileCount = Max(evil - holy, 0);
    scene.BloodTileCount = Max(blood - holy, 0);
    scene.HolyTileCount = Max(holy - evil - blood, 0);
}

void ExportTileCountsToMain(SceneMetrics& scene) {
    using namespace TileID;
    ExportSpreadingBiomes(scene);
    scene.ShimmerTileCount = scene._liquidCounts[LiquidID::Shimmer];
    scene.HoneyBlockCount = scene.GetTileCount(HoneyBlock);
    // Infected and hallowed ice count as snow as well as towards their own spreading biome; the
    // sand list below does the same for sand.
    scene.SnowTileCount =
        CountOf(scene, {SnowBlock, SnowBrick, IceBlock, BreakableIce, HallowedIce, CorruptIce, FleshIce});
    // Lihzahrd brick counts as jungle except in a remix world.
    scene.JungleTileCount = CountOf(scene, {JungleGrass, JunglePlants, JungleVines, JunglePlants2, Hive}) +
                            (Main::remixWorld ? 0 : scene.GetTileCount(LihzahrdBrick));
    scene.MushroomTileCount = CountOf(scene, {MushroomGrass, MushroomPlants, MushroomTrees, MushroomVines});
    scene.MeteorTileCount = scene.GetTileCount(Meteorite);
    scene.DungeonTileCount =
        CountOf(scene, {BlueDungeonBrick, GreenDungeonBrick, PinkDungeonBrick, CrackedBlueDungeonBrick,
                        CrackedGreenDungeonBrick, CrackedPinkDungeonBrick});
    scene.SandTileCount =
        CountOf(scene, {Sand, Ebonsand, Pearlsand, Crimsand, HardenedSand, CorruptHardenedSand, HallowHardenedSand,
                        CrimsonHardenedSand, Sandstone, CorruptSandstone, HallowSandstone, CrimsonSandstone});
    scene.PartyMonolithCount = scene.GetTileCount(PartyMonolith);
    scene.HasGardenGnome = scene.GetTileCount(GardenGnome) > 0;

    const int sunflowers = scene.GetTileCount(Sunflower);
    // Two sunflower cells cancel one tombstone cell, rounded down: 40 tombstone cells and 5
    // sunflower cells leave 38. HasSunflower below reads this result, so it has to be stored
    // first; above GraveyardTileMin the sunflowers lose their effect.
    scene.GraveyardTileCount = Max(scene.GetTileCount(Tombstones) - sunflowers / 2, 0);
    scene.HasSunflower = sunflowers > 0 && scene.GraveyardTileCount <= SceneMetrics::GraveyardTileMin;
}

// Keeps the cell with the highest priority. The comparison is strict, so among equals the first
// one in scan order stays. If nothing qualifies, bestOre remains -1 and ClosestOrePosition keeps
// its earlier value, so check bestOre before using the position.
void UpdateOreFinderData(SceneMetrics& scene) {
    int bestPriority = 0;
    for (const Point cell : scene._oreFinderTileLocations) {
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (SceneMetrics::IsValidForOreFinder(tile) && Main::tileOreFinderPriority[tile.type()] > bestPriority) {
            bestPriority = Main::tileOreFinderPriority[tile.type()];
            scene.bestOre = tile.type();
            scene.ClosestOrePosition = cell;
        }
    }
}

} // namespace

// Two types count only in part of their frames: dye plants from 272 to 374 inclusive, crystals
// from 324 up. For all others the priority alone decides.
bool SceneMetrics::IsValidForOreFinder(Tile tile) {
    if (tile.type() == TileID::DyePlants && (tile.frameX() < 272 || tile.frameX() > 374)) {
        return false;
    }
    if (tile.type() == TileID::Crystals && tile.frameX() < 324) {
        return false;
    }
    return Main::tileOreFinderPriority[tile.type()] > 0;
}

// Leaves the peace and shadow candle counts and the list of ore cells alone; ScanAndExportToMain
// clears those itself.
void SceneMetrics::Reset() {
    _tileCounts.Fill(0);
    _liquidCounts.Fill(0);
    NPCBannerBuff.Fill(false);
    SandTileCount = MushroomTileCount = EvilTileCount = HolyTileCount = BloodTileCount = GraveyardTileCount = 0;
    SnowTileCount = JungleTileCount = DungeonTileCount = MeteorTileCount = WaterCandleCount = 0;
    HasSunflower = HasGardenGnome = HasClock = HasCampfire = HasStarInBottle = HasHeartLantern = HasCatBast = false;
    BloodMoonMonolith = MoonLordMonolith = EchoMonolith = hasBanner = CanPlayCreditsRoll = false;
    ShimmerMonolithState = 0;
    // Zero is a valid number for a music box, water style, monolith or tile type, so -1 has to
    // stand for none.
    ActiveMusicBox = ActiveFountainColor = ActiveMonolithType = bestOre = -1;
}

// Clears, scans, then sums up, in that order, because the exported numbers are derived from the
// raw counts. Both scan areas are optional; without a biome centre the tile counts stay at zero
// and the export gives zeros.
void SceneMetrics::ScanAndExportToMain(const SceneMetricsScanSettings& settings) {
    Reset();
    PeaceCandleCount = 0;
    ShadowCandleCount = 0;
    if (settings.ScanOreFinderData) {
        _oreFinderTileLocations.Clear();
    }

    if (settings.BiomeScanCenterPositionInWorld) {
        ScanBiomeArea(*this, *settings.BiomeScanCenterPositionInWorld, settings.ScanOreFinderData);
    }
    if (settings.VisualScanArea) {
        ScanVisibleArea(*this, WorldUtils::ClampToWorld(*settings.VisualScanArea));
    }

    ExportTileCountsToMain(*this);
    // Depends on the visible scan having set ActiveMusicBox; without that scan it is -1 and this
    // is false.
    CanPlayCreditsRoll = ActiveMusicBox == kCreditsMusicBox;
    if (settings.ScanOreFinderData) {
        UpdateOreFinderData(*this);
    }
}

} // namespace sod
