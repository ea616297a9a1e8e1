// What happens to a cell that the world update picks above the surface.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Creepers.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/PickedCell.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/RainDamage.h"
#include "game/world/growth/Trees.h"
#include "game/world/growth/WorldUpdate.h"
#include "game/world/hardmode/Spreading.h"
#include "game/world/objects/OneCell.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

/// The frame of a weed's sheet that holds its mushroom, which never grows tall.
constexpr int kMushroomFrame = 144;

// The row is held at 10 or more, so cells near the top of the world don't lead to rows above that.
int RowAbove(const PickedCell& cell) {
    return Max(cell.y - 1, 10);
}

/// Storms wash up more.
void WashUpShell(int x, int y) {
    const int wind = ToInt(Abs(Main::windSpeedCurrent) * 1250);
    const int rain = Main::raining ? ToInt(Main::maxRaining * 1250) : 0;
    // Wind of 0.8 takes off 1000 and rain of 0.4 takes off 500, which leaves one chance in 1500.
    // However fierce the storm, the odds stay at one in 300 or worse.
    if (!GenDice::OneIn(Max(3000 - wind - rain, 300))) {
        return;
    }
    // The search is bounded by 15 rows below the cell and by 10 rows below the surface, whichever
    // comes first.
    const int ground = Cells::Ground(x, y, Min(y + 15.0, Main::worldSurface + 10));
    if (!Cells::Holds(x, ground, TileID::Sand) || !SolidTileAllowBottomSlope(x, ground)) {
        return;
    }
    // From here on y is the cell that rests on the sand, not the one that was picked.
    y = ground - 1;
    const int most = GenDice::Next(2, 5);
    if (Growth::CountAround(x, y, GenDice::Next(8, 11), TileID::BeachPiles, TileID::Coral) >= most) {
        return;
    }
    // Coral needs both the coin toss and deep liquid, so shells can turn up under water as well as
    // on the dry beach.
    if (GenDice::OneIn(2) && Main::tile(x, y).liquid() >= 230) {
        PlaceTile(x, y, TileID::Coral, true);
    } else {
        PlaceTile(x, y, TileID::BeachPiles, true, false, -1, RollRandomSeaShellStyle());
    }
    Growth::SendIfPlaced(x, y);
}

void GrowBamboo(const PickedCell& cell) {
    const int y = cell.y - 1;
    // A standing stalk tries once in 5 calls, but jungle grass has to win a second roll too, which
    // makes it one in 150. Small jungle plants and lily pads don't block the bamboo.
    if (GenDice::OneIn(5) &&
        (!Main::tile(cell.x, y).active() ||
         Cells::Holds(cell.x, y, TileID::JunglePlants, TileID::JunglePlants2, TileID::LilyPad)) &&
        (cell.type != TileID::JungleGrass || GenDice::OneIn(30)) && PlaceBamboo(cell.x, y)) {
        Growth::Send(cell.x, y, 1, 2);
    }
}

void UpdateLilyPad(int x, int y) {
    const int liquid = Main::tile(x, y).liquid();
    const Tile above = Main::tile(x, y - 1);
    // A pad dies when its water is gone, when water above 143 presses it against a solid cell, or
    // when the cell above holds both liquid and a tile.
    if (liquid == 0 || (liquid > 143 && SolidTile(x, y - 1)) || (above.liquid() > 0 && above.active())) {
        Growth::Kill(x, y);
    } else {
        CheckLilyPad(x, y);
    }
}

/// True when the cell's growth is dealt with. An emptied cell may keep its type, and is left alone.
bool UpdateSpecialPlant(const PickedCell& cell) {
    const int x = cell.x;
    const int y = cell.y;
    // An inactive cell is turned into -1, which matches no case. Cases that return false have done
    // their part but still let the ordinary update of the cell run afterwards.
    switch (cell.active ? cell.type : -1) {
    case TileID::ImmatureHerbs:
    case TileID::MatureHerbs:
    case TileID::BloomingHerbs:
        GrowAlch(x, y);
        return false;
    case TileID::Tombstones:
        TryGrowingZavuzezsFlower(x, y);
        return false;
    case TileID::VanityTreeSakuraSaplings:
    case TileID::VanityTreeSakura:
    case TileID::VanityTreeWillowSaplings:
    case TileID::VanityTreeYellowWillow:
        if (IsAnyOf(Main::tile(x, y + 1).type(), {TileID::CrimsonGrass, TileID::CorruptGrass})) {
            KillTile(x, y);
            Growth::Send(x, y);
        }
        return false;
    case TileID::Bamboo:
    case TileID::JungleGrass:
        if (cell.type == TileID::Bamboo || Main::tile(x, y - 1).liquid() > 0) {
            GrowBamboo(cell);
        }
        return false;
    case TileID::LilyPad:
        UpdateLilyPad(x, y);
        return true;
    case TileID::Cattail:
        CheckCatTail(x, y);
        // The first check may have killed the plant, so the tile is asked again instead of relying
        // on cell.active. Growing changes the plant, hence the second check.
        if (cell.tile.active() && GenDice::OneIn(8)) {
            GrowCatTail(x, y);
            CheckCatTail(x, y);
        }
        return true;
    default:
        return false;
    }
}

void GrowCoral(int x, int y) {
    const auto isShallow = [](int i, int j) { return Main::tile(i, j).liquid() < 255; };
    // The cell and the four above it must all be full of liquid, and no more than 5 corals may
    // stand within a range of 7.
    if (Growth::CountAround(x, y, 7, TileID::Coral) <= 5 && !Cells::Any(x, y - 4, x, y, isShallow)) {
        PlaceTile(x, y, TileID::Coral, true);
        Growth::SendIfPlaced(x, y);
    }
}

void UpdateSand(const PickedCell& cell) {
    const int x = cell.x;
    const int above = RowAbove(cell);
    if (Main::tile(x, above).active()) {
        return;
    }
    if (GenDice::OneIn(25)) {
        PlaceOasisPlant(x, above);
        if (Cells::Holds(x, above, TileID::OasisPlants)) {
            Growth::Send(x - 1, above - 1, 3, 2);
        }
    }
    // An oasis plant placed just before makes the cell active, and PlantSeaOat then refuses it.
    if (GenDice::OneIn(20) && PlantSeaOat(x, above)) {
        return;
    }
    // Distance to the nearer side of the world: in a world 4200 wide, column 4000 gives 200.
    // Cactus needs a large distance and coral a small one.
    const int fromEdge = Min(x, Main::maxTilesX - x);
    if (fromEdge > beachDistance + 20 && GenDice::OneIn(300)) {
        GrowCactus(x, cell.y);
    } else if (fromEdge < oceanDistance && GenDice::OneIn(500)) {
        GrowCoral(x, above);
    }
}

void GrowTall(const PickedCell& cell, int tallType) {
    // Only the type changes; frameX stays, so the tall plant keeps the column of the short one.
    cell.tile.type(tallType);
    Growth::Send(cell.x, cell.y);
}

void UpdatePlant(const PickedCell& cell) {
    const int x = cell.x;
    const int y = cell.y;
    switch (cell.type) {
    case TileID::SeaOats:
        // The check comes first because it kills a plant whose water no longer suits it, and a
        // dead plant must not grow.
        if (CheckSeaOat(x, y) && GenDice::OneIn(20)) {
            GrowSeaOat(x, y);
        }
        break;
    case TileID::Cactus:
        if (GenDice::OneIn(15)) {
            GrowCactus(x, y);
        }
        break;
    case TileID::ClayPot:
    case TileID::PlanterBox:
    case TileID::RockGolemHead:
        if (!Main::tile(x, RowAbove(cell)).active() && GenDice::OneIn(2)) {
            PlaceTile(x, RowAbove(cell), TileID::Plants, true);
            Growth::SendIfPlaced(x, RowAbove(cell));
        }
        break;
    case TileID::Pumpkins:
        // The further along the sheet, the slower the growth: frameX 0 gives Next(1), which always
        // succeeds, and frameX 36 gives one chance in 4.
        if (Main::rand().Next((cell.tile.frameX() + 10) / 10) == 0) {
            GrowPumpkin(x, y, TileID::Pumpkins);
        }
        break;
    case TileID::OasisPlants:
        if (!OasisPlantWaterCheck(x, y, true)) {
            Growth::Kill(x, y);
        }
        break;
    case TileID::Plants:
        if (GenDice::OneIn(20) && cell.tile.frameX() != kMushroomFrame) {
            GrowTall(cell, TileID::Plants2);
        }
        break;
    case TileID::HallowedPlants:
        // Unlike Plants, where just the mushroom's own frame is held back, hallowed plants stay
        // short from that frame onwards.
        if (GenDice::OneIn(20) && cell.tile.frameX() < kMushroomFrame) {
            GrowTall(cell, TileID::HallowedPlants2);
        }
        break;
    case TileID::Saplings:
    case TileID::VanityTreeSakuraSaplings:
    case TileID::VanityTreeWillowSaplings:
        if (GenDice::OneIn(cell.type == TileID::Saplings ? 20 : 5)) {
            AttemptToGrowTreeFromSapling(x, y, false);
        }
        break;
    default:
        break;
    }
}

void UpdateDryTile(const PickedCell& cell) {
    hardUpdateWorld(cell.x, cell.y);
    // Leaves out the middle fifth of the world: columns 1680 to 2520 when it is 4200 wide.
    const bool isFarOut = cell.x < Main::maxTilesX * 0.4 || cell.x > Main::maxTilesX * 0.6;
    if (Main::rand().Next(3000) == 0) {
        plantDye(cell.x, cell.y);
    } else if (Main::hardMode && isFarOut && Main::rand().Next(15000) == 0) {
        plantDye(cell.x, cell.y, true);
    }

    if (TileID::Sets::Conversion::Sand[cell.type]) {
        UpdateSand(cell);
    } else if (cell.IsIce()) {
        cell.GrowIcicle();
    } else if (TileID::Sets::SpreadOverground[cell.type]) {
        cell.GrowGrassAndThorns(false);
    } else if (cell.IsMoss()) {
        cell.SpreadMoss();
    } else {
        UpdatePlant(cell);
    }
}

void UpdateFloodedCell(const PickedCell& cell) {
    if (!cell.active) {
        // Cattails get their roll only after the lily pad's has failed, so one call places at most
        // one of the two.
        if (const bool isLily = GenDice::OneIn(600); isLily || GenDice::OneIn(600)) {
            PlaceTile(cell.x, cell.y, isLily ? TileID::LilyPad : TileID::Cattail, true);
        }
    } else if (TileID::Sets::SlowlyDiesInWater[cell.type]) {
        Growth::Kill(cell.x, cell.y);
    } else if (cell.type == TileID::JungleGrass) {
        cell.GrowGrass(false);
    }
}

bool HasMeadowWall(int x, int y) {
    return IsAnyOf(Main::tile(x, y).wall(), {WallID::GrassUnsafe, WallID::FlowerUnsafe, WallID::Grass, WallID::Flower});
}

void GrowForestVine(const PickedCell& cell) {
    if (!GenDice::OneIn(cell.type == TileID::LeafBlock ? 10 : 1) || !GrowMoreVines(cell.x, cell.y)) {
        return;
    }
    // A hanging vine passes its own kind on, while one that starts from grass or leaves flowers
    // when there is a meadow wall at the cell or just below it.
    const bool flowers =
        cell.type == TileID::VineFlowers ||
        (cell.type != TileID::Vines && (HasMeadowWall(cell.x, cell.y) || HasMeadowWall(cell.x, cell.y + 1)));
    const int vine = (Main::remixWorld && GenDice::OneIn(5)) || flowers ? TileID::VineFlowers : TileID::Vines;
    ExtendVine(cell.x, cell.y, vine, TileID::Grass);
}

/// False when the cell is none of the three tiles.
bool GrowInfectedVine(const PickedCell& cell, int vine, int grass, int jungleGrass = -1) {
    if (!IsAnyOf(cell.type, {vine, grass, jungleGrass})) {
        return false;
    }
    // A vine lengthens three times as often as grass sprouts a new one. The result is true even
    // when nothing grew, because it tells the caller that the tile was recognised.
    if (GrowMoreVines(cell.x, cell.y) && GenDice::OneIn(cell.type == vine ? 20 : 60)) {
        ExtendVine(cell.x, cell.y, vine, grass, jungleGrass);
    }
    return true;
}

void GrowVines(const PickedCell& cell) {
    if (IsAnyOf(cell.type, {TileID::Grass, TileID::Vines, TileID::VineFlowers, TileID::LeafBlock})) {
        GrowForestVine(cell);
    } else if (cell.type == TileID::JunglePlants) {
        if (GenDice::OneIn(3)) {
            cell.RaiseJunglePlant();
        }
    } else if (!GrowInfectedVine(cell, TileID::CorruptVines, TileID::CorruptGrass, TileID::CorruptJungleGrass) &&
               !GrowInfectedVine(cell, TileID::CrimsonVines, TileID::CrimsonGrass, TileID::CrimsonJungleGrass) &&
               !GrowInfectedVine(cell, TileID::HallowedVines, TileID::HallowedGrass)) {
        // Reached when none of the three calls above knew the tile; each of them grows its vine as
        // part of being asked.
        cell.GrowCaveVine(cell.type);
    }
}

} // namespace

void UpdateWorld_OvergroundTile(int i, int j, bool checkNPCSpawns, int wallDist) {
    const PickedCell cell(i, j);
    cell.WitherBossThorns();
    if (!cell.active && !Growth::IsInland(i) && j < Main::worldSurface + 10) {
        WashUpShell(i, j);
    }

    if (!UpdateSpecialPlant(cell)) {
        // Liquid up to 32 still counts as dry here, so a slightly wet tile goes through the
        // ordinary growth.
        if (cell.tile.liquid() > 32) {
            UpdateFloodedCell(cell);
        } else if (cell.nactive) {
            UpdateDryTile(cell);
        } else {
            cell.UpdateEmpty(checkNPCSpawns);
        }
    }
    cell.SpreadInfectedWalls(cell.tile.wall(), wallDist);
    // Runs for special plants as well, since only the growth step above is skipped for them.
    if (cell.nactive) {
        GrowVines(cell);
    }

    // Rain of 0.5 waters the tile in a quarter of the calls, as 50 of the 200 draws pass. Below
    // 0.2 none of them count.
    if (Main::hungerwildWorld && !Main::remixWorld && Main::rand().Next(200) < Main::maxRaining * 100 &&
        Main::maxRaining >= 0.2f) {
        HungerwildTryWateringTile(i, j);
    }
}

} // namespace sod::WorldGen
