/*
 * Places and checks objects two cells wide and one high, such as piles, bowls and piggy banks.
 * Place2x1 turns a style into a frame and lets a footprint stand there. Check2x1 takes either
 * cell, rebuilds the footprint around it, and breaks the object when its cells no longer match or
 * its floor no longer suits. Small piles pass two further steps on the way, which may strip their
 * moss and test them against snowy or sandy ground.
 */
#include "game/world/objects/TwoWide.h"

#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "game/world/framing/BrokenCells.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/PileLoot.h"

namespace sod::WorldGen {
namespace {

constexpr int kStyleWidth = 36;
constexpr int kPilesPerRow = 52;
// The echo sheet has one pile more in a row than the natural one, so the two counts can't stand in
// for each other.
constexpr int kEchoPilesPerRow = 53;
// The mossy piles repeat the first three styles.
constexpr int kFirstMossyFrameX = 1368;
// The right-hand cell of the third mossy style: 1368 + 2 * 36 + 18 = 1458.
constexpr int kLastMossyFrameX = 1458;

bool StandsOnTables(int type) {
    return type == TileID::PiggyBank || type == TileID::Bowls || type == TileID::DjinnLamp;
}

bool IsTable(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && Main::tileTable[tile.type()];
}

bool IsLevelTable(int x, int y) {
    return IsTable(x, y) && !Main::tile(x, y).halfBrick() && !Main::tile(x, y).topSlope();
}

// Turns a mossy pile into its plain twin once its floor passes the test against green grass. Frame
// X 1368 becomes 0 and 1458 becomes 90, so the style within the group of three is kept.
void ShedMossOffGrass(const Footprint& pile) {
    const int frameX = Main::tile(pile.left, pile.top).frameX();
    if (frameX < kFirstMossyFrameX || frameX > kLastMossyFrameX ||
        !pile.StandsOn([](int x, int y) { return !IsGreenGrass(Main::tile(x, y).type()); })) {
        return;
    }
    pile.ForEach([&](Tile tile, int column, int row) {
        if (pile.Owns(tile)) {
            tile.OffsetFrameX(-kFirstMossyFrameX);
            BrokenCells::Note(pile.left + column, pile.top + row);
        }
    });
}

// The row is counted from the second one of the sheet: frame Y 36 and frame X 360 give (2 - 1) *
// 52 + 10 = 62, a sandy pile. A frame Y of 0 gives a negative style, which falls in neither range.
bool PileSuitsGround(const Footprint& pile) {
    const Tile first = Main::tile(pile.left, pile.top);
    const int style = (first.frameY() / kFrameStep - 1) * kPilesPerRow + first.frameX() / kStyleWidth;
    const bool snowy = style >= 25 && style <= 30;
    const bool sandy = (style >= 41 && style <= 46) || (style >= 62 && style <= 64);
    return pile.AllAlong(pile.Floor(), [&](int x, int y) {
        const Tile ground = Main::tile(x, y);
        // An empty floor cell passes, because Check2x1 has already judged the support before it
        // asks about the kind of ground.
        return !ground.active() ||
               ((!snowy || IsSnowyGround(ground.type())) && (!sandy || IsSandyGround(ground.type())));
    });
}

} // namespace

void Place2x1(int x, int y, int type, int style) {
    const Footprint object{type, x, y, 2, 1, {style * kStyleWidth, 0}};
    if (StandsOnTables(type)) {
        object.TryStand(IsTable);
    } else {
        object.TryStand();
    }
}

void Check2x1(int i, int y, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint object = Footprint::Around(i, y, type, 2, 1);
    const Tile left = Main::tile(object.left, y);
    const Tile right = Main::tile(object.left + 1, y);
    bool stays = right.frameX() == left.frameX() + kFrameStep && left.type() == type && right.type() == type &&
                 object.StandsOn(StandsOnTables(type) ? IsLevelTable : SolidTileAllowBottomSlope);
    if (type == TileID::SmallPiles) {
        ShedMossOffGrass(object);
        stays = stays && PileSuitsGround(object);
    }
    if (stays) {
        return;
    }

    // Row 1, column 2 of the echo sheet is style 1 * 53 + 2 = 55. For the other types the column
    // alone is the style.
    const int earlierRows = type == TileID::SmallPiles2x1Echo ? object.StyleRow() * kEchoPilesPerRow : 0;
    object.Break({object.left, y}, earlierRows + object.StyleColumn());
    if (type == TileID::SmallPiles) {
        DropSmallPileLoot({object.left, y}, object.StyleColumn());
    } else if (type == TileID::PiggyBank || type == TileID::Bowls) {
        PlaySoundAt(SoundID::Shatter, i, y);
    }
    SquareTileFrame(object.left, y);
    SquareTileFrame(object.left + 1, y);
}

} // namespace sod::WorldGen
