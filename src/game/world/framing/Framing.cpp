/*
 * Picks pictures for walls and self-framing blocks by turning the joined neighbours into a bit
 * mask and looking that up in a table. Blocks go through SelfFrame8Way, where JoinedNeighbours
 * sets up to eight bits from the whole faces around the cell. Walls go through WallFrame, which
 * uses the four side bits and adds an offset where all four are joined. Variants come from the
 * random stream or the position, or stay as stored in the tile. The result is written straight
 * into the tile.
 */
#include "game/world/framing/Framing.h"

#include "content/ids/AllWalls.h"
#include "content/ids/TileSets.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/framing/MapTileUpdates.h"
#include "game/world/framing/Neighbourhood.h"

namespace sod::Framing {
namespace {

// The bits of a mask of neighbours.
constexpr int kUp = 1;
constexpr int kLeft = 2;
constexpr int kRight = 4;
constexpr int kDown = 8;
// Corner bits follow the four sides, so a mask with corners reaches 255, while the sides alone
// stay within 0 to 15. Walls use that smaller range as a row number, with up and down giving 9.
constexpr int kUpLeft = 16;
constexpr int kUpRight = 32;
constexpr int kDownLeft = 64;
constexpr int kDownRight = 128;
constexpr int kAllSides = kUp | kLeft | kRight | kDown;

/// Which faces of a block are whole and can join a neighbour.
struct BlockStyle {
    bool top = false;
    bool bottom = false;
    bool left = false;
    bool right = false;
};

/// By Tile::blockType.
constexpr Array<BlockStyle, 6> blockStyleLookup = {{
    {true, true, true, true},
    {false, true, true, true},
    {false, true, true, false},
    {false, true, false, true},
    {true, false, true, false},
    {true, false, false, true},
}};

/// By the mask of joined neighbours. A corner joins only with both sides beside it, so most masks never occur.
constexpr auto selfFrame8WayLookup = [] {
    // Entries not set below keep the default strip. JoinedNeighbours cannot ask for them, since it
    // sets a corner bit only when both side bits next to it are set.
    Array<FrameStrip, 256> frames;
    frames[0] = Row(162, 54);
    frames[kUp] = Row(108, 54);
    frames[kLeft] = Column(216, 0);
    frames[kUp | kLeft] = Single(270, 36);
    frames[kRight] = Column(162, 0);
    frames[kUp | kRight] = Single(234, 36);
    frames[kLeft | kRight] = Row(108, 72);
    frames[kUp | kLeft | kRight] = Single(252, 36);
    frames[kDown] = Row(108, 0);
    frames[kUp | kDown] = Column(90, 0);
    frames[kLeft | kDown] = Single(270, 0);
    frames[kUp | kLeft | kDown] = Single(270, 18);
    frames[kRight | kDown] = Single(234, 0);
    frames[kUp | kRight | kDown] = Single(234, 18);
    frames[kLeft | kRight | kDown] = Single(252, 0);
    frames[kAllSides] = Single(252, 18);
    frames[kUp | kLeft | kUpLeft] = Row(18, 72, 36);
    frames[kUp | kLeft | kRight | kUpLeft] = Single(288, 54);
    frames[kUp | kLeft | kDown | kUpLeft] = Single(306, 0);
    frames[kAllSides | kUpLeft] = Single(234, 72);
    frames[kUp | kRight | kUpRight] = Row(0, 72, 36);
    frames[kUp | kLeft | kRight | kUpRight] = Single(306, 54);
    frames[kUp | kRight | kDown | kUpRight] = Single(288, 0);
    frames[kAllSides | kUpRight] = Single(216, 72);
    frames[kUp | kLeft | kRight | kUpLeft | kUpRight] = Row(18, 36);
    frames[kAllSides | kUpLeft | kUpRight] = Row(108, 36);
    frames[kLeft | kDown | kDownLeft] = Row(18, 54, 36);
    frames[kUp | kLeft | kDown | kDownLeft] = Single(306, 18);
    frames[kLeft | kRight | kDown | kDownLeft] = Single(288, 36);
    frames[kAllSides | kDownLeft] = Single(234, 54);
    frames[kUp | kLeft | kDown | kUpLeft | kDownLeft] = Column(72, 0);
    frames[kAllSides | kUpLeft | kDownLeft] = Column(198, 0);
    frames[kAllSides | kUpRight | kDownLeft] = Single(306, 72);
    frames[kAllSides | kUpLeft | kUpRight | kDownLeft] = Single(252, 54);
    frames[kRight | kDown | kDownRight] = Row(0, 54, 36);
    frames[kUp | kRight | kDown | kDownRight] = Single(288, 18);
    frames[kLeft | kRight | kDown | kDownRight] = Single(306, 36);
    frames[kAllSides | kDownRight] = Single(216, 54);
    frames[kAllSides | kUpLeft | kDownRight] = Single(288, 72);
    frames[kUp | kRight | kDown | kUpRight | kDownRight] = Column(0, 0);
    frames[kAllSides | kUpRight | kDownRight] = Column(180, 0);
    frames[kAllSides | kUpLeft | kUpRight | kDownRight] = Single(270, 54);
    frames[kLeft | kRight | kDown | kDownLeft | kDownRight] = Row(18, 0);
    frames[kAllSides | kDownLeft | kDownRight] = Row(108, 18);
    frames[kAllSides | kUpLeft | kDownLeft | kDownRight] = Single(252, 72);
    frames[kAllSides | kUpRight | kDownLeft | kDownRight] = Single(270, 72);
    frames[kAllSides | kUpLeft | kUpRight | kDownLeft | kDownRight] = Row(18, 18);
    return frames;
}();

/// The sheet cells of four variants, by the mask of joined sides; the last five are for walls joined on all sides.
constexpr Point wallFrameLookup[20][4] = {
    {{9, 3}, {10, 3}, {11, 3}, {6, 6}},   {{6, 3}, {7, 3}, {8, 3}, {4, 6}},     {{12, 0}, {12, 1}, {12, 2}, {12, 5}},
    {{1, 4}, {3, 4}, {5, 4}, {3, 6}},     {{9, 0}, {9, 1}, {9, 2}, {9, 5}},     {{0, 4}, {2, 4}, {4, 4}, {2, 6}},
    {{6, 4}, {7, 4}, {8, 4}, {5, 6}},     {{1, 2}, {2, 2}, {3, 2}, {3, 5}},     {{6, 0}, {7, 0}, {8, 0}, {6, 5}},
    {{5, 0}, {5, 1}, {5, 2}, {5, 5}},     {{1, 3}, {3, 3}, {5, 3}, {1, 6}},     {{4, 0}, {4, 1}, {4, 2}, {4, 5}},
    {{0, 3}, {2, 3}, {4, 3}, {0, 6}},     {{0, 0}, {0, 1}, {0, 2}, {0, 5}},     {{1, 0}, {2, 0}, {3, 0}, {1, 5}},
    {{1, 1}, {2, 1}, {3, 1}, {2, 5}},     {{6, 1}, {7, 1}, {8, 1}, {7, 5}},     {{6, 2}, {7, 2}, {8, 2}, {8, 5}},
    {{10, 0}, {10, 1}, {10, 2}, {10, 5}}, {{11, 0}, {11, 1}, {11, 2}, {11, 5}},
};

/// Which of those five a wall takes, by its column and row, so that a large wall is not a single repeated picture.
constexpr int centerWallFrameLookup[3][3] = {{2, 0, 0}, {0, 1, 4}, {0, 3, 0}};

BlockStyle FindBlockStyle(Tile blockTile) {
    const int shape = blockTile.blockType();
    // A shape outside the table counts as a full block. Shape 2, for one, has only its bottom and
    // left faces whole.
    return blockStyleLookup[blockStyleLookup.IndexInRange(shape) ? shape : Tile::Type_Solid];
}

int JoinedNeighbours(int i, int j, Tile centerTile) {
    // A cell that does not join has no whole faces.
    const auto styleAt = [&](int dx, int dy) {
        const Tile tile = GetTileSafely(i + dx, j + dy);
        return tile.active() && WillItBlend(centerTile.type(), tile.type()) ? FindBlockStyle(tile) : BlockStyle{};
    };
    int mask = 0;
    // A side joins when the two faces that meet are both whole. Only then is the neighbour's style
    // returned; otherwise an empty one comes back, which keeps the corners beside it from joining.
    const auto joinSide = [&](int bit, bool ownFace, BlockStyle other, bool BlockStyle::* otherFace) {
        if (!ownFace || !(other.*otherFace)) {
            return BlockStyle{};
        }
        mask |= bit;
        return other;
    };
    const BlockStyle centre = FindBlockStyle(centerTile);
    const BlockStyle up = joinSide(kUp, centre.top, styleAt(0, -1), &BlockStyle::bottom);
    const BlockStyle left = joinSide(kLeft, centre.left, styleAt(-1, 0), &BlockStyle::right);
    const BlockStyle right = joinSide(kRight, centre.right, styleAt(1, 0), &BlockStyle::left);
    const BlockStyle down = joinSide(kDown, centre.bottom, styleAt(0, 1), &BlockStyle::top);

    const auto joinCorner = [&](int bit, bool sidesReachIt, int dx, int dy) {
        const BlockStyle corner = sidesReachIt ? styleAt(dx, dy) : BlockStyle{};
        if ((dx < 0 ? corner.right : corner.left) && (dy < 0 ? corner.bottom : corner.top)) {
            mask |= bit;
        }
    };
    // For the upper left corner, the block above must have a whole left face and the left block a
    // whole top; then the corner block needs its right and bottom faces whole. A gap in any of
    // these leaves the bit clear.
    joinCorner(kUpLeft, up.left && left.top, -1, -1);
    joinCorner(kUpRight, up.right && right.top, 1, -1);
    joinCorner(kDownLeft, left.bottom && down.left, -1, 1);
    joinCorner(kDownRight, right.bottom && down.right, 1, 1);
    return mask;
}

// Active glass blocks count as wall, so a wall shows no edge against them. A coated wall joins
// only while the viewer can see it.
bool JoinsWall(Tile neighbour) {
    if (neighbour.wall() == WallID::None && !(neighbour.active() && neighbour.type() == TileID::Glass)) {
        return false;
    }
    return !neighbour.invisibleWall() || Main::ShouldShowInvisibleWalls();
}

int ChooseWallVariant(int i, int j, Tile tile, bool resetFrame) {
    switch (Main::wallLargeFrames[tile.wall()]) {
    case 1:
        return WidePatternVariant(i, j);
    case 2:
        return SquarePatternVariant(i, j);
    default:
        break;
    }
    if (!resetFrame) {
        return tile.wallFrameNumber();
    }
    // Next leaves out its upper bound, giving 0 to 2. Glass then draws once more and takes 2 half
    // the time, so in all two panes out of three get variant 2.
    const int variant = WorldGen::genRand().Next(0, 3);
    // Most panes of glass are clear.
    return tile.wall() == WallID::Glass && WorldGen::genRand().Next(2) == 0 ? 2 : variant;
}

} // namespace

// The test for dirt looks one way only: it asks whether the first type is forced to merge with
// dirt, not the reverse. Equal types pass by the last comparison, since both read the same entry.
bool WillItBlend(int myType, int otherType) {
    return (otherType == TileID::Dirt && TileID::Sets::ForcedDirtMerging[myType]) ||
           (Main::tileBrick[myType] && Main::tileBrick[otherType]) ||
           TileID::Sets::GemsparkFramingTypes[myType] == TileID::Sets::GemsparkFramingTypes[otherType];
}

void SelfFrame8Way(int i, int j, Tile centerTile, bool resetFrame) {
    if (!centerTile.active()) {
        return;
    }
    const int mask = JoinedNeighbours(i, j, centerTile);
    if (resetFrame) {
        centerTile.frameNumber(WorldGen::genRand().Next(0, 3));
    }
    // A stored number above 2 is held to 2, as there are three variants.
    const Point frame = selfFrame8WayLookup[mask].Variant(Min<int>(centerTile.frameNumber(), 2));
    centerTile.SetFrameXY(frame.X, frame.Y);
}

void WallFrame(int i, int j, bool resetFrame) {
    // The margin of one keeps the reads of the four neighbours inside the world.
    if (WorldGen::SkipFramingBecauseOfGen() || !WorldGen::InWorld(i, j, 1)) {
        return;
    }
    const Tile tile = Main::tile(i, j);
    // An unknown wall is cleared first, because its number is used as an index further on.
    if (tile.wall() >= WallID::Count) {
        tile.wall(WallID::None);
    }
    // Comes before the test for an empty wall, so that the map also hears of a wall that has just
    // gone.
    WorldGen::CacheUpdateMapTile(i, j);
    if (tile.wall() == WallID::None) {
        tile.ClearWallPaintAndCoating();
        return;
    }
    const int variant = ChooseWallVariant(i, j, tile, resetFrame);
    if (WorldGen::generatingWorld) {
        // Whatever comes into view in the new world is framed then. Only the draws from the stream matter now.
        return;
    }
    int entry = (JoinsWall(Main::tile(i, j - 1)) ? kUp : 0) | (JoinsWall(Main::tile(i - 1, j)) ? kLeft : 0) |
                (JoinsWall(Main::tile(i + 1, j)) ? kRight : 0) | (JoinsWall(Main::tile(i, j + 1)) ? kDown : 0);
    if (entry == kAllSides) {
        // The sum runs from 15 to 19. At i = 4 and j = 5 the remainders are 1 and 2, which adds 4
        // and gives row 19.
        entry += centerWallFrameLookup[i % 3][j % 3];
    }
    // Row 9, joined above and below, with variant 1 gives the cell (5, 1): column 5 goes into the
    // header byte, and row 1, times the frame size, into wallFrameY.
    const Point cell = wallFrameLookup[entry][variant];
    // The column and the variant share a header byte, and each write of one costs a look-up in the tile store.
    tile.bTileHeader2((tile.bTileHeader2() & Tile::kFrameNumberMask) | variant << 6 | cell.X);
    tile.wallFrameY(cell.Y * Tile::kWallFrameSize);
}

} // namespace sod::Framing
