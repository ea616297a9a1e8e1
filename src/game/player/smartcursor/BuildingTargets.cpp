// Where the smart cursor puts blocks, platforms, tracks, walls and things that need support.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/TileSets.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/town/RoomCheck.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/smartcursor/SmartCursorSteps.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/TreeChecks.h"
#include "game/world/tiles/Tile.h"

namespace sod::SmartCursorHelper {
namespace {

// Serves both as the spacing between torches and as the margin by which the search for existing
// ones exceeds the player's reach.
constexpr int rangeToAvoidOtherTorches = 8;

bool IsPlatform(Tile tile) {
    return tile.active() && TileID::Sets::Platforms[tile.type()];
}

bool IsTrack(int x, int y) {
    return Holds(Main::tile(x, y), TileID::MinecartTrack);
}

/// Where the player points, as one of eight directions.
Point PointingDirection(const Player& player) {
    // With the cursor exactly on the player's centre there is no direction to normalize, and the
    // fallback gives straight down, (0, 1).
    const Vector2 aim = (Main::MouseWorld() - player.Center()).SafeNormalize(Vector2::UnitY);
    // An axis counts once it holds at least half of the unit vector. Aiming 20 degrees off level
    // gives shares of about 0.94 and 0.34, so the result is purely horizontal; at 45 degrees both
    // are about 0.71 and the result is diagonal.
    const auto snap = [](float share) { return Abs(share) >= 0.5f ? SignOf(share) : 0; };
    return {snap(aim.X), snap(aim.Y)};
}

/// A new slope may neither fork from one on its side nor make a sharp peak or dip with the one behind.
bool CanTrackContinue(int x, int y, Point step) {
    if (step.Y == 0) {
        return true;
    }
    // For a track at (10, 20) and a step of (1, -1), a track at (9, 19) without one at (9, 21)
    // means the line came down from the left and would turn straight up again. A track at (11, 21)
    // means a slope already leaves on that side, so the new one would fork.
    const bool makesKink = IsTrack(x - step.X, y + step.Y) && !IsTrack(x - step.X, y - step.Y);
    return !makesKink && !IsTrack(x + step.X, y - step.Y);
}

bool IsPassageOpen(Tile oneSide, Tile otherSide) {
    // The way is shut only when both sides are full blocks, which stops the spread from squeezing
    // through a gap between them. A side that is not loaded shuts it too.
    const auto isFull = [](Tile tile) { return WorldGen::IsBlock(tile) && IsFirmGround(tile); };
    return oneSide.IsLoaded() && otherSide.IsLoaded() && !(isFull(oneSide) && isFull(otherSide));
}

/// Spreads from the player in four cones that do not overlap, so that no cell is visited twice.
void Step_WallsCell(const SmartCursorUsageInfo& info, int x, int y, Point origin, NearestCell& nearest) {
    const Tile tile = Main::tile(x, y);
    const bool touchesSomething = std::ranges::any_of(kSides, [&](Point side) {
        const Tile neighbour = Main::tile(x + side.X, y + side.Y);
        return neighbour.active() || neighbour.wall() > 0;
    });
    // A wall needs something to hold on to, either a tile or another wall on one of the sides.
    // Offering a cell does not end the spread, which goes on through it.
    if (tile.wall() == 0 && !WorldGen::IsBlock(tile) && touchesSomething && !WorldGen::IsOpenDoorAnchorFrame(x, y)) {
        nearest.Offer(x, y);
    }
    // Blocks stop the spread, except those switched off by an actuator. Cells behind a closed
    // barrier are therefore not offered, even when they are within reach.
    if (!tile.IsLoaded() || (WorldGen::IsBlock(tile) && !tile.inActive()) || !DelegateMethods::NotDoorStand(x, y)) {
        return;
    }

    // The offsets from the origin decide which cone a cell belongs to. The sideways cones need
    // |dx| to be at least |dy|, while the vertical ones allow one column more. Cell (3, 2) is thus
    // entered only from (2, 2), because from (3, 1) the vertical test 1 + 1 >= 3 fails. With one
    // way into each cell, the recursion ends without marking visited cells; loosening a test would
    // break that.
    const int dx = x - origin.X;
    const int dy = y - origin.Y;
    if (IsPassageOpen(Main::tile(x, y - 1), Main::tile(x, y + 1))) {
        if (dx >= Abs(dy) && x < info.reachableEndX) {
            Step_WallsCell(info, x + 1, y, origin, nearest);
        }
        if (-dx >= Abs(dy) && x > info.reachableStartX) {
            Step_WallsCell(info, x - 1, y, origin, nearest);
        }
    }
    if (IsPassageOpen(Main::tile(x - 1, y), Main::tile(x + 1, y))) {
        if (dy >= 0 && dy + 1 >= Abs(dx) && y < info.reachableEndY) {
            Step_WallsCell(info, x, y + 1, origin, nearest);
        }
        if (dy <= 0 && 1 - dy >= Abs(dx) && y > info.reachableStartY) {
            Step_WallsCell(info, x, y - 1, origin, nearest);
        }
    }
}

bool IsAttachable(int type) {
    return Main::tileSolid[type] && !Main::tileNoAttach[type] && !TileID::Sets::NotReallySolid[type];
}

bool HoldsTorchOnSide(int x, int y, int side) {
    const Tile tile = Main::tile(x + side, y);
    // The face that matters is the one towards the torch: the right face of the tile on the left,
    // and the left face of the tile on the right.
    const bool slopesAway = side < 0 ? tile.rightSlope() : tile.leftSlope();
    if (!tile.active() || slopesAway) {
        return false;
    }
    // A trunk holds a torch only if it also runs through the rows directly above and below.
    const auto isTree = [&](int row) { return WorldGen::IsTreeType(Main::tile(x + side, row).type()); };
    return (IsAttachable(tile.type()) && !Main::tileSolidTop[tile.type()]) || TileID::Sets::IsBeam[tile.type()] ||
           (isTree(y) && isTree(y - 1) && isTree(y + 1));
}

bool SupportsTorch(int x, int y) {
    const Tile floor = Main::tile(x, y + 1);
    // The floor must be flat and unshaped. Of the tiles that are solid only on top, platforms
    // alone will do, so a table does not carry a torch.
    const bool stands = floor.active() && IsAttachable(floor.type()) && IsUnshaped(floor) &&
                        (!Main::tileSolidTop[floor.type()] || IsPlatform(floor));
    return Main::tile(x, y).wall() > 0 || HoldsTorchOnSide(x, y, -1) || HoldsTorchOnSide(x, y, 1) || stands;
}

std::vector<Point> FindTorchesAround(const SmartCursorUsageInfo& info) {
    std::vector<Point> torches;
    // The margin takes in torches outside the player's reach, which can still be too close to a
    // cell inside it.
    for (int y = info.reachableStartY - rangeToAvoidOtherTorches; y <= info.reachableEndY + rangeToAvoidOtherTorches;
         ++y) {
        for (int x = info.reachableStartX - rangeToAvoidOtherTorches;
             x <= info.reachableEndX + rangeToAvoidOtherTorches; ++x) {
            if (Main::tile(x, y).type() == TileID::Torches) {
                torches.emplace_back(x, y);
            }
        }
    }
    return torches;
}

bool IsNearExistingTorch(std::span<const Point> torches, int x, int y) {
    // Distance is the larger of the two offsets, so each torch blocks a square. For a torch at
    // (100, 50), cell (108, 45) is too near with 8, while (109, 50) is free with 9.
    return std::ranges::any_of(
        torches, [&](Point torch) { return Max(Abs(x - torch.X), Abs(y - torch.Y)) <= rangeToAvoidOtherTorches; });
}

bool IsEmptyOrCuttable(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return !tile.active() || Main::tileCut[tile.type()];
}

// Checks one of the boulder's two columns: ground under row y, and free cells at y and y - 1.
// Tables count as ground here, although they are not fully solid.
bool FitsHalfOfBoulder(int x, int y) {
    const Tile ground = Main::tile(x, y + 1);
    return IsFirmGround(ground) && (Main::tileSolid[ground.type()] || Main::tileTable[ground.type()]) &&
           !Main::tileNoAttach[ground.type()] && IsEmptyOrCuttable(x, y - 1) && IsEmptyOrCuttable(x, y);
}

bool IsAnyPlayerIn(Rectangle area) {
    for (int index = 0; index < Main::maxPlayers; ++index) {
        const Player& player = Main::player[index];
        if (player.active && !player.dead && player.Hitbox().Intersects(area)) {
            return true;
        }
    }
    return false;
}

bool FitsPigronata(int x, int y) {
    // The shape is four columns wide and three rows high, hanging from solid tiles. For (10, 5),
    // columns 8 to 11 must be solid in row 4 and free in rows 5 to 7. An existing Pigronata is
    // refused separately, in case it counts as cuttable.
    for (int column = x - 2; column <= x + 1; ++column) {
        if (!WorldGen::SolidTile(Main::tile(column, y - 1))) {
            return false;
        }
        for (int row = y; row <= y + 2; ++row) {
            if (!IsEmptyOrCuttable(column, row) || Holds(Main::tile(column, row), TileID::Pigronata)) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

Focus Step_BlocksLines(SmartCursorUsageInfo& info) {
    const Item& item = info.item;
    const bool growsGrass =
        IsAnyOf(item.type, {ItemID::StaffofRegrowth, ItemID::AcornAxe}) || ItemID::Sets::GrassSeeds[item.type];
    const int type = item.createTile;
    // The test for a negative type comes before the table lookups that use it as an index. What
    // remains are plain full blocks; platforms, furniture and grass-growing items do not pass.
    if (!Player::SmartCursorSettings::SmartBlocksEnabled() || type < 0 || growsGrass || !Main::tileSolid[type] ||
        Main::tileSolidTop[type] || Main::tileFrameImportant[type] || !info.PointsAtFreeCellInReach()) {
        return {};
    }
    return FindNearest(info, [](int x, int y, Tile tile) {
        const auto isBlock = [&](Point side) { return WorldGen::IsBlock(Main::tile(x + side.X, y + side.Y)); };
        // The new block must touch an existing one on a side, and EmptyTile has the last word on
        // whether the cell can be filled.
        return IsOpen(tile) && std::ranges::any_of(kSides, isBlock) && Collision::EmptyTile(x, y);
    });
}

Focus Step_Platforms(SmartCursorUsageInfo& info) {
    if (info.item.createTile < 0 || !TileID::Sets::Platforms[info.item.createTile] || IsPlatform(info.Pointed())) {
        return {};
    }
    NearestCell nearest(info);
    info.ForEachCell([&](int x, int y, Tile tile) {
        if (IsPlatform(tile)) {
            for (const Point step :
                 {Point(-1, -1), Point(-1, 0), Point(-1, 1), Point(1, -1), Point(1, 0), Point(1, 1)}) {
                // Stairs go on only along their own diagonal.
                const bool crossesStairs = step.Y != 0 && tile.slope() == (step.X == step.Y ? 2 : 1);
                // Slope 2 rules out the steps (-1, -1) and (1, 1), and slope 1 the other two
                // diagonals. Level steps are open to sloped platforms too, and an unsloped one may
                // continue in all six directions.
                if (!crossesStairs && !Main::tile(x + step.X, y + step.Y).active()) {
                    nearest.Offer(x + step.X, y + step.Y);
                }
            }
        } else if (!tile.active() &&
                   (WorldGen::IsBlock(Main::tile(x, y + 1)) || WorldGen::IsBlock(Main::tile(x - 1, y)) ||
                    WorldGen::IsBlock(Main::tile(x + 1, y)))) {
            // A block below or beside the cell is enough to start a platform; one above alone is
            // not.
            nearest.Offer(x, y);
        }
    });
    return nearest.Result();
}

Focus Step_MinecartTracks(SmartCursorUsageInfo& info) {
    if (!IsAnyOf(info.item.type, {ItemID::MinecartTrack, ItemID::BoosterTrack, ItemID::PressureTrack}) ||
        Holds(info.Pointed(), TileID::MinecartTrack)) {
        return {};
    }
    NearestCell nearest(info);
    const auto offer = [&](int x, int y) {
        // Tracks are not stacked directly over each other, so a cell with a track right above or
        // below it is passed over.
        if (IsOpen(Main::tile(x, y)) && !IsTrack(x, y - 1) && !IsTrack(x, y + 1)) {
            nearest.Offer(x, y);
        }
    };
    const Point step = PointingDirection(info.player);
    info.ForEachCell([&](int x, int y, Tile) {
        if (!IsTrack(x, y)) {
            return;
        }
        // A pressure track extends only on the level, whatever the aim. The other tracks follow
        // the pointing direction and find nothing when it is straight up or down.
        if (info.item.type == ItemID::PressureTrack) {
            offer(x - 1, y);
            offer(x + 1, y);
        } else if (step.X != 0 && CanTrackContinue(x, y, step)) {
            offer(x + step.X, y + step.Y);
        }
    });
    return nearest.Result();
}

Focus Step_Walls(SmartCursorUsageInfo& info) {
    if (info.item.createWall <= 0) {
        return {};
    }
    // Dividing by the tile size turns the player's centre into the cell from which the spread
    // starts.
    const Point centre = (info.player.Center() / kTileSize).ToPoint();
    const Point origin(Clamp(centre.X, 1, Main::maxTilesX - 1), Clamp(centre.Y, 1, Main::maxTilesY - 1));
    NearestCell nearest(info);
    Step_WallsCell(info, origin.X, origin.Y, origin, nearest);
    return nearest.Result();
}

Focus Step_Torch(SmartCursorUsageInfo& info) {
    if (info.item.createTile != TileID::Torches) {
        return {};
    }
    // The torches are gathered once, so the test for each cell goes through a short list instead
    // of scanning its surroundings again.
    const std::vector<Point> torches = FindTorchesAround(info);
    const bool burnsInLiquid = IsAnyOf(info.item.type, {ItemID::CursedTorch, ItemID::IchorTorch, ItemID::CoralTorch});
    return FindNearest(info, [&](int x, int y, Tile tile) {
        return IsOpenSparingHerbs(tile) && (burnsInLiquid || tile.liquid() == 0) && SupportsTorch(x, y) &&
               !IsNearExistingTorch(torches, x, y);
    });
}

Focus Step_Boulders(SmartCursorUsageInfo& info) {
    if (info.item.createTile < 0 || !TileID::Sets::Boulders[info.item.createTile]) {
        return {};
    }
    return FindNearest(info, [](int x, int y, Tile) {
        // The cell is the lower left of a two by two boulder. With 16-pixel tiles, (10, 20) gives
        // an area from (160, 304), 32 pixels each way, which covers columns 10 and 11 in rows 19
        // and 20. No living player may stand there.
        return FitsHalfOfBoulder(x, y) && FitsHalfOfBoulder(x + 1, y) &&
               !IsAnyPlayerIn({x * kTileSize, y * kTileSize - 16, 32, 32});
    });
}

Focus Step_Pigronata(SmartCursorUsageInfo& info) {
    if (info.item.createTile != TileID::Pigronata) {
        return {};
    }
    // The body reaches down to row y + 2, so this limit keeps its lowest row from passing the
    // surface line: at 300, y may be at most 298.
    return FindNearest(info, [](int x, int y, Tile) { return y <= Main::worldSurface - 2 && FitsPigronata(x, y); });
}

} // namespace sod::SmartCursorHelper
