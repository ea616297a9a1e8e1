/*
 * Places objects three cells wide and two high, and decides later whether they may stay. Place3x2
 * tests the room and the ground and then writes the cells. Check3x2 rebuilds the footprint from
 * any one cell, tests it against the looser rules of Carries, and either leaves it, restores it or
 * hands it to BreakThreeByTwo for the drops. The placing and keeping rules differ on purpose in
 * places, so a change to one does not carry over to the other.
 */
#include "game/world/objects/ThreeByTwo.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/events/MysticLogFairiesEvent.h"
#include "game/state/GenRandom.h"
#include "game/state/messages/Containers.h"
#include "game/world/framing/BrokenCells.h"
#include "game/world/hardmode/Altars.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/objects/PileLoot.h"

namespace sod::WorldGen {
namespace {

constexpr int kStyleWidth = 54;
constexpr int kLowTableStyle = 25;
// For the echo piles the style runs on over several rows of the sheet: column 3 of row 1 is 1 * 35
// + 3 = 38.
constexpr int kEchoPilesPerRow = 35;

// The mossy piles of the second sheet have bare twins on the first.
constexpr int kFirstMossyFrameX = 756;
constexpr int kLastMossyFrameX = 900;
// Seven styles to the left, since 7 * 54 = 378. The range above covers styles 14 to 16, which thus
// become 7 to 9 on the first sheet.
constexpr int kMossyToBareFrameX = -378;

constexpr int kCagesPlacedOnTables[] = {TileID::SnailCage,           TileID::GlowingSnailCage, TileID::FrogCage,
                                        TileID::MouseCage,           TileID::WormCage,         TileID::GoldFrogCage,
                                        TileID::GoldGrasshopperCage, TileID::GoldMouseCage,    TileID::GoldWormCage,
                                        TileID::MagmaSnailCage,      TileID::TruffleWormCage};
// Place3x2 does not accept furniture under these, but Carries lets them remain there.
constexpr int kOtherCagesKeptOnTables[] = {
    TileID::GrasshopperCage,      TileID::MaggotCage,      TileID::RatCage,
    TileID::LadybugCage,          TileID::GoldLadybugCage, TileID::WaterStriderCage,
    TileID::GoldWaterStriderCage, TileID::StinkbugCage};

bool Lists(std::span<const int> types, int type) {
    return std::ranges::find(types, type) != types.end();
}

// The one low table is a single row high. Both placing and checking must ask here, or the
// footprint would take in a row that isn't the table's.
int HeightOf(int type, int style) {
    return type == TileID::Tables && style == kLowTableStyle ? 1 : 2;
}

// A style outside the listed ranges suits any ground. Large pile 28 needs snowy ground, for
// instance, while large pile 10 passes every test and ends at true.
bool PileSuitsGround(int type, int style, int ground) {
    const auto among = [&](int pileType, int first, int last) {
        return type == pileType && style >= first && style <= last;
    };
    if (among(TileID::LargePiles, 26, 31)) {
        return IsSnowyGround(ground);
    }
    if (among(TileID::LargePiles, 32, 34)) {
        return TileID::Sets::Mud[ground] || ground == TileID::MushroomGrass;
    }
    if (among(TileID::LargePiles2, 0, 5)) {
        return TileID::Sets::Mud[ground] || ground == TileID::JungleGrass || ground == TileID::LihzahrdBrick;
    }
    if (among(TileID::LargePiles2, 6, 8)) {
        return ground == TileID::Ash || ground == TileID::Hellstone || ground == TileID::ObsidianBrick ||
               ground == TileID::HellstoneBrick;
    }
    return !among(TileID::LargePiles2, 29, 34) || IsSandyGround(ground);
}

bool Carries(int x, int y, const Footprint& object) {
    const int type = object.type;
    // Where the ground isn't solid, just the listed cages may rest on furniture or a platform.
    if (!SolidTileAllowBottomSlope(x, y)) {
        return (IsFurnitureTop(x, y) || IsPlatformAt(x, y)) &&
               (Lists(kCagesPlacedOnTables, type) || Lists(kOtherCagesKeptOnTables, type));
    }
    const Tile ground = Main::tile(x, y);
    if (type == TileID::FallenLog) {
        return ground.active() && IsMeadowGrass(ground.type());
    }
    if (type == TileID::DemonAltar) {
        // An altar that already stands accepts any solid ground except a boulder, with no pile
        // rule applied.
        return !ground.active() || !TileID::Sets::Boulders[ground.type()];
    }
    return !ground.active() || PileSuitsGround(type, object.StyleColumn(), ground.type());
}

void ShedMossOffGrass(const Footprint& pile) {
    const int frameX = Main::tile(pile.left, pile.top).frameX();
    if (frameX < kFirstMossyFrameX || frameX > kLastMossyFrameX ||
        !pile.StandsOn([](int x, int y) { return !IsGreenGrass(Main::tile(x, y).type()); })) {
        return;
    }
    pile.ForEach([&](Tile tile, int column, int row) {
        // Cells that no longer belong to the pile are left alone, so a neighbour that took one
        // over isn't turned into a pile.
        if (pile.Owns(tile)) {
            tile.type(TileID::LargePiles);
            tile.OffsetFrameX(kMossyToBareFrameX);
            BrokenCells::Note(pile.left + column, pile.top + row);
        }
    });
}

/// Fairies need the logs, so later steps of a world's making may not do away with one.
void RestoreLog(Footprint log) {
    log.frame = {0, 0};
    log.Write();
    Footprint{.left = log.left, .top = log.Floor(), .width = log.width}.ForEach([](Tile ground, int, int) {
        ground.active(true);
        ground.type(TileID::Grass);
        ground.slope(0);
        ground.halfBrick(false);
    });
}

void BreakThreeByTwo(const Footprint& object, Point cell) {
    const int type = object.type;
    const int style =
        object.StyleColumn() + (type == TileID::LargePiles2Echo ? object.StyleRow() * kEchoPilesPerRow : 0);
    // Relies on the cage ids between these two being consecutive.
    const bool baitCage = type >= TileID::CageEnchantedNightcrawler && type <= TileID::CageSluggy;
    const Demolition demolition;
    // Drops, wood and altar effects all depend on Kill returning true, so a failed removal yields
    // nothing.
    if (!object.Kill()) {
        return;
    }
    DropAt(cell, GetObjectItemDrop(type, style), 1, {baitCage ? 48 : 32, 32});
    DropLargePileLoot(cell, type, style);
    if (type == TileID::FallenLog) {
        DropAt(cell, ItemID::Wood, genRand().Next(10, 21));
    } else if (type == TileID::DemonAltar && !noTileActions && !IsGeneratingHardMode) {
        SmashAltar(cell.X, cell.Y);
    }
}

} // namespace

void Place3x2(int x, int y, int type, int style) {
    const int height = HeightOf(type, style);
    // Cell (10, 20) gives left 9 and top 19; for the low table, one row high, the top is 20.
    const Footprint object{type, x - 1, y - height + 1, 3, height, {style * kStyleWidth, 0}};
    const auto carries = [type](int floorX, int floorY) {
        if (type == TileID::DemonAltar && TileID::Sets::Boulders[Main::tile(floorX, floorY).type()]) {
            return false;
        }
        return SolidTile2(floorX, floorY) || (Lists(kCagesPlacedOnTables, type) && IsFurnitureTop(floorX, floorY));
    };
    if (!IsClearOfEdges(x, y) || !object.IsVacant() || (type == TileID::Campfire && !object.IsDry()) ||
        !object.AllAlong(object.Floor(), carries)) {
        return;
    }
    if (type == TileID::Dressers) {
        // The record comes before the tiles, so when none can be made the function leaves without
        // having written a dresser.
        if (Chest::CreateChest(object.left, object.top) == -1) {
            return;
        }
        if (Main::NetClientOnly()) {
            Send(NetMessage::ContainerChange{
                .edit = NetMessage::ContainerEdit::PlaceDresser, .cell = {x, y}, .style = style});
        }
    }
    object.Write();
}

void Check3x2(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    // The height must be known before the footprint can be found, so the style is taken from the
    // raw frame: 1350 / 54 = 25 is the low table.
    const Footprint object = Footprint::Around(i, j, type, 3, HeightOf(type, Main::tile(i, j).frameX() / kStyleWidth));
    // A dresser whose chest may not be destroyed stays even if cells or ground are missing.
    const bool isFull = type == TileID::Dressers && !Chest::CanDestroyChest(object.left, object.top);
    const bool stays = isFull || (object.IsWhole() &&
                                  object.AllAlong(object.Floor(), [&](int x, int y) { return Carries(x, y, object); }));
    // Done before the verdict is acted on, so a pile that stays loses its moss too.
    if (type == TileID::LargePiles2) {
        ShedMossOffGrass(object);
    }
    if (stays) {
        return;
    }
    // During world generation the log is put back instead of broken, and the event below isn't
    // told.
    if (type == TileID::FallenLog && gen) {
        RestoreLog(object);
        return;
    }
    BreakThreeByTwo(object, {i, j});
    // Reaches one column beyond each side, so neighbours that leaned on the object are looked at
    // again.
    ReframeArea(object.left - 1, object.top - 1, object.left + 3, object.top + 3);
    if (type == TileID::FallenLog) {
        mysticLogsEvent.FallenLogDestroyed();
    }
}

} // namespace sod::WorldGen
