/*
 * Opens, closes and checks trapdoors and tall gates. A trapdoor changes between a 2 by 1 and a 2
 * by 2 footprint around a fixed hinge row, while a gate keeps its cells and frames and swaps its
 * type. The Shift functions locate the object from one cell, refuse it if a cell is missing, and
 * return whether it changed. The checks compare frames and anchors, and hand a broken object to
 * BreakPassage.
 */
#include "game/world/objects/Doors.h"

#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/KillTile.h"
#include "game/world/framing/Framing.h"
#include "game/world/objects/Anchors.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::WorldGen {
namespace {

// The sheet columns of an open trapdoor.
constexpr int kSwungUp = 0;
// A block is 36 pixels wide, so StyleColumn gives 0 for frame X 0 and 1 for frame X 36.
constexpr int kSwungDown = 1;

constexpr int kOnlyClose = 0;
constexpr int kOnlyOpen = 1;

bool IsFreeOfBodies(const Footprint& cells) {
    return cells.All(
        [&](Tile, int column, int row) { return Collision::EmptyTile(cells.left + column, cells.top + row, true); });
}

void SkipWiresOnHost(const Footprint& cells) {
    if (Main::LogicHost()) {
        cells.SkipWires();
    }
}

Footprint TrapdoorAt(int x, int y, int type) {
    return Footprint::Around(x, y, type, 2, type == TileID::TrapdoorOpen ? 2 : 1);
}

/// The row that a trapdoor lies in when it is closed.
int HingeRow(const Footprint& trapdoor) {
    // An open trapdoor with its top at row 20 hinges at row 21 if it swung up and at row 20 if it
    // swung down. For a closed one, a single row high, both branches give the same row.
    return trapdoor.StyleColumn() == kSwungUp ? trapdoor.Floor() - 1 : trapdoor.top;
}

bool CloseTrapdoor(const Footprint& open) {
    // The style row is 36 pixels high on the open sheet but 18 on the closed one: an open frame Y
    // of 72 is row 2 and becomes 36.
    const Footprint closed{TileID::TrapdoorClosed, open.left, HingeRow(open), 2, 1, {0, open.StyleRow() * kFrameStep}};
    // Done before the test for bodies, so a signal that is refused here does not come back through
    // another cell of the trapdoor.
    SkipWiresOnHost(open);
    if (!IsFreeOfBodies(closed)) {
        return false;
    }
    PlaySoundAt(SoundID::DoorOpen, closed.left + 1, closed.top);
    open.ForEach([&](Tile tile, int, int row) {
        if (open.top + row != closed.top) {
            tile.ClearTile();
        }
    });
    closed.Write();
    closed.ReframeAround();
    return true;
}

bool OpenTrapdoor(const Footprint& closed, bool downwards) {
    const int hinge = closed.top;
    const int swingRow = downwards ? hinge + 1 : hinge - 1;
    // Both cells are tested before either is cleared, so a refusal leaves the plants standing.
    const bool canSwing = closed.AllAlong(swingRow, [](int x, int y) {
        return InWorld(x, y) && (!Main::tile(x, y).active() || Main::tileCut[Main::tile(x, y).type()]);
    });
    if (!canSwing) {
        return false;
    }
    // The upper of the two rows is the top. With the hinge at row 20, a swing down covers 20 and
    // 21, a swing up 19 and 20.
    const Footprint open{
        TileID::TrapdoorOpen, closed.left, Min(hinge, swingRow), 2, 2, {downwards ? 2 * kFrameStep : 0, 0}};
    SkipWiresOnHost(open);
    PlaySoundAt(SoundID::DoorOpen, open.left + 1, hinge);
    // Plants have to go before Write, since KillTile would afterwards hit the trapdoor itself. The
    // paint is copied from the hinge row because Write does not set it.
    for (int x = open.left; x < open.left + open.width; x++) {
        if (Main::tile(x, swingRow).active()) {
            KillTile(x, swingRow);
        }
        Main::tile(x, swingRow).CopyPaintAndCoating(Main::tile(x, hinge));
    }
    open.Write();
    const int firstRow = downwards ? hinge - 1 : hinge - 3;
    ReframeArea(open.left - 1, firstRow, open.left + 2, firstRow + 3);
    return true;
}

/// A gate's end rows are taller than the others, so its frames come from its placement data.
Footprint GateAt(int x, int y, int type, const TileObjectData& data) {
    const Tile tile = Main::tile(x, y);
    // Takes off the height of one row after another until the rest lies within a row. If the first
    // two heights were 18 and 16, a rest of 18 would leave 0 after row 0 and so mean row 1.
    int rest = tile.frameY() % data.CoordinateFullHeight();
    int row = 0;
    while (row < data.Height && rest >= data.CoordinateHeights[row]) {
        rest -= data.CoordinateHeights[row];
        row++;
    }
    const Point frame(tile.frameX() / kFrameStep * data.CoordinateFullWidth(),
                      tile.frameY() / data.CoordinateFullHeight() * data.CoordinateFullHeight());
    return {type, x, y - row, data.Width, data.Height, frame};
}

const TileObjectData& GateData() {
    // The closed gate's data serves the open gate as well, which works because ShiftTallGate
    // leaves the frames alone.
    return Deref(TileObjectData::GetTileData(TileID::TallGateClosed, 0));
}

void BreakPassage(const Footprint& passage) {
    // Stays in force through ReframeAround, so framing a leftover cell cannot start a second break
    // and a second drop.
    const Demolition demolition;
    passage.Kill();
    DropAt({passage.left, passage.top}, GetObjectItemDrop(passage.type, 0), 1,
           {passage.width * kTileSize, passage.height * kTileSize});
    passage.ReframeAround();
}

} // namespace

bool ShiftTrapdoor(int x, int y, bool playerAbove, int onlyCloseOrOpen) {
    const Tile tile = Framing::GetTileSafely(x, y);
    // An empty cell keeps its old type, so it is given -1, which no cell can match in HasAllCells.
    const int type = tile.active() ? tile.type() : -1;
    const Footprint trapdoor = TrapdoorAt(x, y, type);
    const bool isWhole = trapdoor.HasAllCells();
    if (isWhole && type == TileID::TrapdoorOpen && onlyCloseOrOpen != kOnlyOpen &&
        trapdoor.StyleColumn() <= kSwungDown) {
        return CloseTrapdoor(trapdoor);
    }
    if (isWhole && type == TileID::TrapdoorClosed && onlyCloseOrOpen != kOnlyClose) {
        // The trapdoor swings away from the player: down if the player is above, else up.
        return OpenTrapdoor(trapdoor, playerAbove);
    }
    PlaySoundAt(SoundID::DoorClosed, x, y);
    return false;
}

bool ShiftTallGate(int x, int y, bool closing, bool forced) {
    const int from = closing ? TileID::TallGateOpen : TileID::TallGateClosed;
    if (!Main::tile(x, y).active() || Main::tile(x, y).type() != from) {
        return false;
    }
    const Footprint gate = GateAt(x, y, from, GateData());
    if (!gate.HasAllCells()) {
        return false;
    }
    SkipWiresOnHost(gate);
    // Bodies block both opening and closing unless `forced`.
    if (!forced && !IsFreeOfBodies(gate)) {
        return false;
    }
    PlaySoundAt(SoundID::DoorOpen, x + 1, gate.top + 1);
    gate.ForEach([&](Tile tile, int, int) { tile.type(closing ? TileID::TallGateClosed : TileID::TallGateOpen); });
    gate.ReframeAround();
    return true;
}

void CheckTrapDoor(int x, int y, int type) {
    if (destroyObject || (type != TileID::TrapdoorOpen && type != TileID::TrapdoorClosed)) {
        return;
    }
    const Footprint trapdoor = TrapdoorAt(x, y, type);
    // The hinge row needs solid tiles beside it when closed or in the first two open columns;
    // other open frames are held to their shape alone.
    const bool needsHinges = type == TileID::TrapdoorClosed || trapdoor.StyleColumn() <= kSwungDown;
    const bool whole = CheckTileFrames(type, trapdoor.left, trapdoor.top, trapdoor.width, trapdoor.height,
                                       trapdoor.StyleColumn(), kFrameStep, trapdoor.StyleRow(), kFrameStep);
    if (!whole || (needsHinges &&
                   !CheckTileAnchors(trapdoor.left, HingeRow(trapdoor), 2, 1, kAnchorsBeside, AnchorType::SolidTile))) {
        BreakPassage(trapdoor);
    }
}

void CheckTallGate(int x, int y, int type) {
    if (destroyObject) {
        return;
    }
    const TileObjectData& data = GateData();
    const Footprint gate = GateAt(x, y, type, data);
    // IsWhole would not do here: it expects rows 18 pixels apart, and a gate's rows differ in
    // height.
    const bool whole = gate.All([&](Tile tile, int, int row) {
        return tile.frameX() == gate.frame.X && tile.frameY() == gate.frame.Y + data.RowFrameOffset(row);
    });
    if (!whole ||
        !CheckTileAnchors(x, gate.top, gate.width, gate.height, kAnchorsAboveAndBelow, AnchorType::SolidTile)) {
        BreakPassage(gate);
    }
}

} // namespace sod::WorldGen
