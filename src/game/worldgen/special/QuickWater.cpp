// Settling without simulating: each cell's liquid is carried straight to where it would come to rest.
#include "content/ids/TileID.h"
#include "content/localization/TextNumbers.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/Progress.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/ShimmerLake.h"

namespace sod {
namespace {

using LiquidCells::Blocks;
using LiquidCells::kEdge;
using LiquidCells::kFull;

/// Runs the merge check of one liquid for the first neighbour that differs from the cell in being that liquid.
void AttemptToMove(int x, int y, int cellType, int liquidType, void (*check)(int, int)) {
    const bool cellHasIt = cellType == liquidType;
    for (const Point side : LiquidCells::kNeighbours) {
        const Tile neighbour = Main::tile(x + side.X, y + side.Y);
        if (neighbour.liquid() > 0 && (neighbour.liquidType() == liquidType) != cellHasIt) {
            cellHasIt ? check(x, y) : check(x + side.X, y + side.Y);
            return;
        }
    }
}

/// The liquid of one cell on its way down.
class Drop {
public:
    Drop(int x, int y) : _x(x), _y(y) {
        const Tile cell = Main::tile(x, y);
        _amount = cell.liquid();
        _originalType = cell.liquidType();
        _type = _originalType;
        cell.liquid(0);
    }

    /// Returns the column in which the liquid has come to rest.
    int Settle() {
        Fall();
        while (SlideToLedge()) {
            ++_y;
            Fall();
        }
        const Tile cell = Main::tile(_x, _y);
        cell.liquid(_amount);
        cell.liquidType(_type);
        if (_amount > 0) {
            AttemptToMove(_x, _y, _originalType, Tile::Liquid_Lava, Liquid::LavaCheck);
            AttemptToMove(_x, _y, _originalType, Tile::Liquid_Honey, Liquid::HoneyCheck);
            AttemptToMove(_x, _y, _originalType, Tile::Liquid_Shimmer, Liquid::ShimmerCheck);
        }
        return _x;
    }

private:
    bool CanDropInto(Tile below) const { return below.liquid() == 0 && _y < Main::maxTilesY - kEdge && !Blocks(below); }

    void Fall() {
        const int startY = _y;
        while (CanDropInto(Main::tile(_x, _y + 1))) {
            ++_y;
            _hasFallen = true;
        }
        if (_y != startY && _originalType <= Tile::Liquid_Lava && WorldGen::generatingWorld) {
            TakeTypeOfDepth();
        }
    }

    void TakeTypeOfDepth() {
        if (WorldGen::remixWorldGen) {
            const bool hot = _y > GenVars::lavaLine && (_y < Main::rockLayer - 80 || _y > Main::maxTilesY - 350) &&
                             !WorldGen::oceanDepths(_x, _y);
            _type = hot ? Tile::Liquid_Lava : Tile::Liquid_Water;
        } else if (_y > GenVars::waterLine) {
            _type = Tile::Liquid_Lava;
        }
    }

    void TopUp(Tile below) {
        if (below.liquid() > 0 && below.liquid() < kFull && below.liquidType() == _type) {
            const int poured = Min(_amount, kFull - below.liquid());
            below.liquid(below.liquid() + poured);
            _amount -= poured;
        }
    }

    /// Carries a search on, in one direction or in both, while it has nothing to do but cross solid ground or the
    /// surface of a full lake. On the lava sea that is hundreds of cells for every drop.
    void SkipAhead(int direction, bool bothWays, int& distance, int& lastEmptyX) const {
        const int end = Min(Main::maxTilesX, TileData::Width()) - kEdge;
        const auto goesOn = [&](int way) {
            const int x = _x + way * distance;
            if (x <= kEdge || x >= end) {
                return false;
            }
            const Tile below = TileData::Safe(x, _y + 1);
            if (below.liquid() != kFull && (below.liquid() != 0 || !Blocks(below))) {
                return false;
            }
            const Tile next = TileData::Safe(x + way, _y);
            return (next.liquid() == 0 || (way > 0 && !_hasFallen)) && !Blocks(next);
        };
        const auto pass = [&](int way) {
            const int x = _x + way * distance;
            lastEmptyX = TileData::Safe(x, _y).liquid() == 0 ? x : lastEmptyX;
        };
        while (_y + 1 < TileData::Height() && goesOn(direction) && (!bothWays || goesOn(-direction))) {
            pass(direction);
            if (bothWays) {
                pass(-direction);
            }
            ++distance;
        }
    }

    /// Searches the row left and right in turn, topping up the row below, and moves to the last empty cell it passed.
    /// Returns whether the liquid can go down from there.
    bool SlideToLedge() {
        int direction = -1;
        int distance = 0;
        int lastEmptyX = _x;
        bool leftDone = false;
        bool rightDone = false;
        bool foundLedge = false;
        while (true) {
            const bool bothWays = !leftDone && !rightDone;
            if (!bothWays || direction < 0) {
                SkipAhead(direction, bothWays, distance, lastEmptyX);
            }
            const int x = _x + direction * distance;
            bool& sideDone = direction < 0 ? leftDone : rightDone;
            if (Main::tile(x, _y).liquid() == 0) {
                lastEmptyX = x;
            }
            sideDone |= direction < 0 ? x < kEdge : x > Main::maxTilesX - kEdge;

            const Tile below = Main::tile(x, _y + 1);
            TopUp(below);
            foundLedge = _amount > 0 && CanDropInto(below);
            if (_amount == 0 || foundLedge) {
                break;
            }

            // Liquid to the right on the starting row has yet to be settled, so it is no obstacle.
            const Tile next = Main::tile(x + direction, _y);
            sideDone |= Blocks(next) || (next.liquid() > 0 && (direction < 0 || _hasFallen));
            if (leftDone && rightDone) {
                break;
            }
            distance += rightDone || direction > 0 ? 1 : 0;
            direction = rightDone ? -1 : leftDone ? 1 : -direction;
        }
        _x = lastEmptyX;
        return foundLedge;
    }

    int _x;
    int _y;
    int _amount = 0;
    int _originalType = 0;
    int _type = 0;
    bool _hasFallen = false;
};

/// The first row from y up that has liquid, or the one above `top`.
int NextWetRow(int x, int y, int top) {
    // Most of the world is dry, and so many cells are skipped at once.
    constexpr int kStretch = 32;
    const auto isDry = [x](int first) {
        const uint8_t* const cells = TileData::TileLiquid + TileData::IndexOf(x, first);
        return std::accumulate(cells, cells + kStretch, 0, std::bit_or()) == 0;
    };
    while (y - kStretch >= top && Main::tile(x, y) != Tile::s_Null && isDry(y - kStretch + 1)) {
        y -= kStretch;
    }
    while (y >= top && Main::tile(x, y).liquid() == 0) {
        --y;
    }
    return y;
}

void UpdateProgressDisplay(int verbose, int minY, int maxY, int y) {
    if (verbose != 0) {
        const float done = ToFloat(maxY - y) / ToFloat(maxY - minY + 1) / ToFloat(Abs(verbose));
        WorldFile::ShowProgress(verbose > 0 ? GenText::RestingLiquids : GenText::SettlingLiquids,
                                ToInt(done * 100 + 1));
    }
}

/// Keeps water out of the shimmer lake, and lets it past the boulders of a trap world.
void PrepareGeneratedWorld(bool bouldersSolid) {
    if (WorldGen::generatingWorld) {
        WorldGen::ShimmerRemoveWater();
        if (WorldGen::goFlintWorldGen) {
            Main::tileSolid[TileID::Boulder] = bouldersSolid;
        }
    }
}

} // namespace

void Liquid::QuickWater(int verbose, int minY, int maxY) {
    PrepareGeneratedWorld(false);
    Main::tileSolid[TileID::Bubble] = true;
    {
        tilesIgnoreWater(true);
        const ScopeGuard solidAgain([] { tilesIgnoreWater(false); });
        minY = minY == -1 ? 3 : minY;
        maxY = maxY == -1 ? Main::maxTilesY - 3 : maxY;
        // Going across the columns is slow, so each has its next wet row ready. Liquid never comes to rest above where
        // it was, but may slide into a column that was thought dry.
        std::vector<int> wetRows(static_cast<std::size_t>(Main::maxTilesX), maxY);
        for (int y = maxY; y >= minY; --y) {
            UpdateProgressDisplay(verbose, minY, maxY, y);
            for (int x = kEdge - 1; x <= Main::maxTilesX - kEdge; ++x) {
                if (wetRows[x] < y) {
                    continue;
                }
                if (Main::tile(x, y).liquid() > 0) {
                    wetRows[Drop(x, y).Settle()] = y;
                }
                wetRows[x] = NextWetRow(x, y - 1, minY);
            }
        }
    }
    PrepareGeneratedWorld(true);
}

} // namespace sod
