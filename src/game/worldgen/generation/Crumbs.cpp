#include "game/worldgen/generation/Crumbs.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldProgress.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Grass.h"
#include "game/world/tiles/Cells.h"

namespace sod::WorldGen {
namespace {

constexpr std::size_t kMostBlocks = 6;

bool IsBlock(Tile tile) {
    return tile.active() && Main::tileSolid[tile.type()] && !Main::tileSolidTop[tile.type()] &&
           !Main::tileFrameImportant[tile.type()];
}

/// A hive's larva lies on a comb of its own, in mid-air.
bool FallsWithItsGround(Tile tile) {
    return (Main::tileCut[tile.type()] && tile.type() != TileID::Larva) ||
           IsAnyOf(tile.type(),
                   {TileID::Stalactite, TileID::Statues, TileID::SmallPiles, TileID::LargePiles, TileID::LargePiles2,
                    TileID::WaterDrip, TileID::LavaDrip, TileID::HoneyDrip, TileID::SandDrip});
}

/// Clouds float by nature, and the wood of giant trees goes on over corners. What was built stays.
bool MustStay(Tile tile) {
    return tile.wire() || tile.wire2() || tile.wire3() || tile.wire4() || Main::wallHouse[tile.wall()] ||
           Main::wallDungeon[tile.wall()] ||
           (tile.active() &&
            (TileID::Sets::Clouds[tile.type()] || IsAnyOf(tile.type(), {TileID::LivingWood, TileID::LivingMahogany}) ||
             (!IsBlock(tile) && !FallsWithItsGround(tile))));
}

/// The blocks that hang together with the one at the cell, if they are no more than a crumb.
std::vector<Point> FindCrumb(Point start) {
    std::vector<Point> blocks{start};
    for (std::size_t i = 0; i < blocks.size(); i++) {
        for (const Point way : Cells::kSides) {
            const Point side = blocks[i] + way;
            const Tile tile = Main::tile(side.X, side.Y);
            if (IsBlock(tile) && std::ranges::find(blocks, side) == blocks.end()) {
                blocks.push_back(side);
            }
            // What lies in liquid would leave a hole in it, but not what hangs over it, such as ice.
            const bool isInLiquid = tile.liquid() > 0 && way.Y <= 0;
            if (blocks.size() > kMostBlocks || isInLiquid || MustStay(tile)) {
                return {};
            }
        }
    }
    return blocks;
}

/// The turf and soil around the cell, if they are no more than a crumb and all else around them is snow.
std::vector<Point> FindTurfInSnow(Point start) {
    std::vector<Point> blocks{start};
    bool isInSnow = false;
    for (std::size_t i = 0; i < blocks.size(); i++) {
        for (const Point way : Cells::kSides) {
            const Point side = blocks[i] + way;
            const Tile tile = Main::tile(side.X, side.Y);
            const bool isSnow = tile.active() && IsAnyOf(tile.type(), {TileID::SnowBlock, TileID::IceBlock});
            const bool isSoil = tile.active() && IsAnyOf(tile.type(), {TileID::Grass, TileID::Dirt});
            isInSnow = isInSnow || isSnow;
            if (isSoil && std::ranges::find(blocks, side) == blocks.end()) {
                blocks.push_back(side);
            }
            if (blocks.size() > kMostBlocks || (IsBlock(tile) && !isSnow && !isSoil) || MustStay(tile)) {
                return {};
            }
        }
    }
    return isInSnow ? blocks : std::vector<Point>();
}

} // namespace

void RemoveCrumbs() {
    constexpr int kEdge = 10;
    Cells::ForWorld(kEdge, [](int x, int y) {
        // Each clump is looked at from few of its blocks.
        const Tile tile = Main::tile(x, y);
        if (!IsBlock(tile) || tile.liquid() > 0 || MustStay(tile) || IsBlock(Main::tile(x - 1, y)) ||
            IsBlock(Main::tile(x, y - 1))) {
            return;
        }
        const std::vector<Point> crumb = FindCrumb({x, y});
        for (const Point block : crumb) {
            Main::tile(block.X, block.Y).ClearTile();
        }
        for (const Point block : crumb) {
            for (const Point side : Cells::kSides) {
                TileFrame(block.X + side.X, block.Y + side.Y);
            }
        }
    });
}

void MendTurf() {
    constexpr int kEdge = 10;
    Cells::ForWorld(kEdge, [](int x, int y) {
        const Tile tile = Main::tile(x, y);
        if (tile.active() && tile.type() == TileID::JungleGrass) {
            grassSpread = 0;
            Cells::ForEach(x - 1, y - 1, x + 1, y + 1,
                           [](int i, int j) { SpreadGrass(i, j, TileID::Mud, TileID::JungleGrass); });
        } else if (tile.active() && tile.type() == TileID::Grass) {
            for (const Point block : FindTurfInSnow({x, y})) {
                Main::tile(block.X, block.Y).type(TileID::SnowBlock);
                TileFrame(block.X, block.Y - 1);
            }
        }
    });
}

} // namespace sod::WorldGen
