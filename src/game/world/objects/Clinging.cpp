/*
 * Keeps torches, pressure pads and stinkbug blockers attached to their surroundings. Each check
 * looks at the neighbours in a fixed order of preference, writes the horizontal frame for the side
 * that holds, and kills the tile if no support is left. A torch or blocker may fall back on the
 * wall behind it, while a pad cannot. The pad's check and its placement hook share one test of the
 * four sides, so both agree on what holds a pad.
 */
#include "game/world/objects/Clinging.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/world/editing/KillTile.h"
#include "game/world/framing/Framing.h"
#include "game/world/growth/TreeChecks.h"
#include "game/world/objects/Anchors.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

/// Torches and pads are drawn 20 pixels wide.
constexpr int kWideFrameStep = 22;
// Three lit frames of 22 pixels come first, so adding 66 to a lit frame gives its unlit twin.
constexpr int kUnlitTorchFrames = 66;

/// Whether a neighbour counts at all: an actuated block still holds a torch, but not a pad.
using Presence = bool (Tile::*)() const;

bool TakesAttachments(int type) {
    return Main::tileSolid[type] && !Main::tileNoAttach[type];
}

// Platforms pass even if nothing may be attached to them, which TakesAttachments would refuse.
bool IsFloorType(int type) {
    return Main::tileSolid[type] && (!Main::tileNoAttach[type] || TileID::Sets::Platforms[type]);
}

/// Whether the neighbour on the left (side -1) or the right (1) can be leant on.
bool SideHolds(int x, int y, int side, Presence present, bool halfBlocksHold) {
    const Tile tile = Main::tile(x + side, y);
    // The face that matters is the one turned to the object: the right face of the left neighbour,
    // and the left face of the right one.
    if (!(tile.*present)() || (side < 0 ? tile.rightSlope() : tile.leftSlope())) {
        return false;
    }
    if ((TakesAttachments(tile.type()) && (halfBlocksHold || !tile.halfBrick())) || TileID::Sets::IsBeam[tile.type()]) {
        return true;
    }
    // A tree holds only where its trunk runs on through the cells above and below the neighbour.
    const Footprint trunk{.left = x + side, .top = y - 1, .height = 3};
    return trunk.All([&](Tile cell, int, int) { return (cell.*present)() && IsTreeType(cell.type()); });
}

/// By attachment: the floor, the ceiling, the left and the right.
std::array<bool, 4> SidesThatHoldPad(int x, int y) {
    std::array<bool, 4> sides{};
    // The results come as ceiling, left, right, floor, and are stored by attachment number
    // instead. That number is also the pad's frame, so this order must not change.
    CheckProjectilePressurePad_GetPossiblePlacementDirections(x, y, sides[1], sides[2], sides[3], sides[0]);
    return sides;
}

bool TorchHasFloor(int x, int y) {
    const Tile below = Main::tile(x, y + 1);
    // Half blocks and sloped tops leave a gap under the torch, so they are refused unless they are
    // platforms whose top edge can still be used.
    const bool level =
        (IsPlatformAt(x, y + 1) && TopEdgeCanBeAttachedTo(x, y + 1)) || (!below.halfBrick() && !below.topSlope());
    return below.active() && level && IsFloorType(below.type());
}

} // namespace

void CheckTorch(int x, int y) {
    // With any of the nine cells not loaded the torch stays as it is, since a missing neighbour
    // might be its support.
    if (!Footprint{.left = x - 1, .top = y - 1, .width = 3, .height = 3}.All(
            [](Tile tile, int, int) { return tile.IsLoaded(); })) {
        return;
    }
    const Tile torch = Main::tile(x, y);
    // Carried into whichever frame is chosen, so that turning does not light the torch: unlit and
    // leaning right is 66 + 44 = 110.
    const int upright = torch.frameX() >= kUnlitTorchFrames ? kUnlitTorchFrames : 0;
    if (TorchHasFloor(x, y)) {
        torch.frameX(upright);
    } else if (SideHolds(x, y, -1, &Tile::active, true)) {
        torch.frameX(upright + kWideFrameStep);
    } else if (SideHolds(x, y, 1, &Tile::active, true)) {
        torch.frameX(upright + 2 * kWideFrameStep);
    } else if (torch.wall() != WallID::None) {
        torch.frameX(upright);
    } else {
        KillTile(x, y);
    }
}

void CheckProjectilePressurePad_GetPossiblePlacementDirections(int i, int j, bool& canUp, bool& canLeft, bool& canRight,
                                                               bool& canDown) {
    const Tile above = Main::tile(i, j - 1);
    const Tile below = Main::tile(i, j + 1);
    canUp = above.nactive() && !above.bottomSlope() &&
            (above.halfBrick() ? IsFloorType(above.type()) : TakesAttachments(above.type()));
    // Stricter than for a torch: the block below must not be actuated, and a sloped platform does
    // not do.
    canDown = below.nactive() && !below.halfBrick() && !below.topSlope() && IsFloorType(below.type());
    canLeft = SideHolds(i, j, -1, &Tile::nactive, false);
    canRight = SideHolds(i, j, 1, &Tile::nactive, false);
}

void CheckProjectilePressurePad(int i, int j) {
    const std::array<bool, 4> sides = SidesThatHoldPad(i, j);
    const Tile pad = Main::tile(i, j);
    const int current = pad.frameX() / kWideFrameStep;
    // The present side is kept while it holds, even if one earlier in the order would hold too.
    // Otherwise a pad would jump whenever a block was placed beside it.
    if (current >= 0 && current < std::ssize(sides) && sides[current]) {
        return;
    }
    // First of floor, ceiling, left and right: a pad that loses its left block, with a ceiling and
    // a right block there, moves to the ceiling with frameX 22.
    if (const auto first = std::ranges::find(sides, true); first != sides.end()) {
        pad.frameX(static_cast<int>(first - sides.begin()) * kWideFrameStep);
    } else {
        KillTile(i, j);
    }
}

int CanPlaceProjectilePressurePad(int x, int y, int /*type*/, int style, int /*direction*/, int alternate) {
    const std::array<bool, 4> sides = SidesThatHoldPad(x, y);
    // An alternate outside 0 to 3 names no side, so any side that holds will do.
    const bool held =
        alternate >= 0 && alternate < std::ssize(sides) ? sides[alternate] : std::ranges::count(sides, true) > 0;
    return held ? style : -1;
}

void CheckStinkbugBlocker(int x, int y) {
    const Tile blocker = Framing::GetTileSafely(x, y);
    int style = 0;
    if (!AttemptReorientingStinkbugBlocker(x, y, blocker.wall(), style)) {
        // The tile is written only when its style changes, so a blocker that still sits well is
        // left untouched.
        KillTile(x, y);
    } else if (style != blocker.frameX() / kFrameStep) {
        blocker.frameX(style * kFrameStep);
    }
}

bool AttemptReorientingStinkbugBlocker(int x, int y, int wall, int& style) {
    constexpr Point kSides[] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}};
    // The caller's variable is the counter: 0 is below, 1 above, 2 right and 3 left. When no side
    // holds, the loop leaves it at 4, the style on a wall.
    for (style = 0; style < std::ssize(kSides); style++) {
        if (SolidTileAllowBottomSlope(x + kSides[style].X, y + kSides[style].Y)) {
            return true;
        }
    }
    // The style after the four sides is the one on a wall.
    if (wall == WallID::None) {
        style = -1;
    }
    return style >= 0;
}

} // namespace sod::WorldGen
