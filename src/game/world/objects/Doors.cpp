/*
 * Places, opens, closes, unlocks and checks doors three cells high, one cell wide when closed and
 * two when open. The style and top row are read back from the frame of the touched cell, so both
 * sheets must keep the same order of styles. OpenDoor and CloseDoor test first, then write, then
 * reframe, which can lead into the two checks. Those break a door that has lost a cell or the
 * block above or below, and stand back while destroyObject is set.
 */
#include "game/world/objects/Doors.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/DustID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Dust.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileDrops.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

constexpr int kDoorHeight = 3;
// Styles run down the sheet, 36 to a column. Style 40 is row 4 of column 1, at frame Y 216 and at
// frame X 54 when closed or 72 when open.
constexpr int kStylesPerColumn = 36;
constexpr int kStyleHeight = 54;
constexpr int kClosedStyleWidth = 54;
constexpr int kOpenStyleWidth = 72;
/// Where the frames of a door that has swung to the left begin.
constexpr int kSwungLeft = 36;
constexpr int kLockedFrameY = 594;

// The divisions drop the cell's row and grain, so any cell of the door will do. A closed cell at
// frame (72, 234) gives 72 / 54 = 1 and 234 / 54 = 4, hence style 40. `styleWidth` must match the
// state of the door.
int DoorStyle(Tile tile, int styleWidth) {
    return tile.frameY() / kStyleHeight + kStylesPerColumn * (tile.frameX() / styleWidth);
}

/// Each cell of a closed door shows one of three grains.
int RollClosedFrameX(int style) {
    // Style 40 starts at 54 and so gets 54, 72 or 90.
    return style / kStylesPerColumn * kClosedStyleWidth + genRand().Next(3) * kFrameStep;
}

// The hinge column is the one that stays when the door closes: the right one after a swing to the
// left, else the left one.
int HingeColumn(const Footprint& openDoor) {
    return openDoor.frame.X % kOpenStyleWidth == kSwungLeft ? openDoor.left + 1 : openDoor.left;
}

bool GivesWayToDoors(int type) {
    constexpr int kPlants[] = {TileID::Plants,         TileID::CorruptPlants,  TileID::Vines,
                               TileID::JunglePlants,   TileID::JungleVines,    TileID::JungleThorns,
                               TileID::DezazudiThorns, TileID::MushroomPlants, TileID::Plants2,
                               TileID::JunglePlants2,  TileID::HallowedPlants, TileID::HallowedPlants2,
                               TileID::HallowedVines,  TileID::Stalactite};
    return Main::tileCut[type] || std::ranges::count(kPlants, type) > 0;
}

/// Cuts what grows in the door's way, from the top, up to the first cell that stops it.
bool ClearSwing(int x, int top) {
    for (int y = top; y < top + kDoorHeight; y++) {
        const Tile tile = Main::tile(x, y);
        if (!InWorld(x, y) || (tile.active() && !GivesWayToDoors(tile.type()))) {
            return false;
        }
        if (tile.active()) {
            KillTile(x, y);
        }
    }
    return true;
}

bool IsFramedByBlocks(int x, int top) {
    return SolidTile(Main::tile(x, top - 1)) && SolidTile(Main::tile(x, top + kDoorHeight));
}

} // namespace

bool PlaceDoor(int i, int j, int /*type*/, int style) {
    // `j` is the middle row, so the lintel is at j - 2 and the floor at j + 2. The three cells
    // between are not tested, and Write replaces what they hold.
    const Tile lintel = Main::tile(i, j - 2);
    if (!lintel.nactive() || !Main::tileSolid[lintel.type()] || !InWorld(i, j + 2) || !SolidTile(i, j + 2)) {
        return false;
    }
    const Footprint door{TileID::ClosedDoor, i, j - 1, 1, kDoorHeight, {0, style % kStylesPerColumn * kStyleHeight}};
    door.Write();
    // Write gave the cells frame X 0. This moves them to the style's column, with a separate roll
    // for each.
    door.ForEach([&](Tile tile, int, int) { tile.frameX(RollClosedFrameX(style)); });
    return true;
}

bool OpenDoor(int i, int j, int direction) {
    const Tile touched = Main::tile(i, j);
    if (!touched.active() || touched.type() != TileID::ClosedDoor || IsLockedDoor(touched)) {
        return false;
    }
    const int style = DoorStyle(touched, kClosedStyleWidth);
    // A frame Y of 234 gives 234 % 54 = 18 and 18 / 18 = 1, so the top is one row above the
    // touched cell.
    const int top = j - touched.frameY() % kStyleHeight / kFrameStep;
    const bool leftwards = direction == -1;
    // ClearSwing comes last because it cuts plants as it goes; a damaged door is refused before
    // that.
    if (!Footprint{TileID::ClosedDoor, i, top, 1, kDoorHeight}.HasAllCells() ||
        !ClearSwing(leftwards ? i - 1 : i + 1, top)) {
        return false;
    }

    const Point frame(style / kStylesPerColumn * kOpenStyleWidth + (leftwards ? kSwungLeft : 0),
                      style % kStylesPerColumn * kStyleHeight);
    const Footprint door{TileID::OpenDoor, leftwards ? i - 1 : i, top, 2, kDoorHeight, frame};
    if (Main::LogicHost()) {
        door.SkipWires();
    }
    PlaySoundAt(SoundID::DoorOpen, i, j);
    door.Write();
    // Write leaves paint alone, so the column swung into takes the colours of the hinge column,
    // row by row.
    door.ForEach(
        [&](Tile tile, int, int row) { tile.UseBlockColors(Main::tile(i, top + row).BlockColorAndCoating()); });
    ReframeArea(door.left - 1, top - 1, door.left + 2, top + 2);
    return true;
}

bool CloseDoor(int i, int j, bool forced) {
    // An empty cell keeps the type of what stood there.
    if (!Main::tile(i, j).active() || Main::tile(i, j).type() != TileID::OpenDoor) {
        return false;
    }
    const int style = DoorStyle(Main::tile(i, j), kOpenStyleWidth);
    const Footprint open = Footprint::Around(i, j, TileID::OpenDoor, 2, kDoorHeight);
    const Footprint closed{TileID::ClosedDoor, HingeColumn(open), open.top, 1, kDoorHeight};
    if (!open.HasAllCells()) {
        return false;
    }
    if (!forced &&
        !closed.All([&](Tile, int, int row) { return Collision::EmptyTile(closed.left, closed.top + row, true); })) {
        return false;
    }
    // Frame Y can stay, since a style is 54 high on both sheets.
    open.ForEach([&](Tile tile, int column, int) {
        if (open.left + column == closed.left) {
            tile.type(TileID::ClosedDoor);
            tile.frameX(RollClosedFrameX(style));
        } else {
            tile.active(false);
        }
    });
    if (Main::LogicHost()) {
        closed.SkipWires();
    }
    ReframeArea(closed.left - 1, closed.top - 1, closed.left + 1, closed.top + 2);
    PlaySoundAt(SoundID::DoorClosed, i, j);
    return true;
}

bool UnlockDoor(int i, int j) {
    if (!Main::tile(i, j).IsLoaded()) {
        return false;
    }
    // Climbs to the top cell of the locked door, for example from its bottom cell at 630 through
    // 612 to 594. Meeting a smaller frame or row 0 ends the search.
    int top = j;
    while (Main::tile(i, top).frameY() != kLockedFrameY) {
        top--;
        if (top <= 0 || Main::tile(i, top).frameY() < kLockedFrameY) {
            return false;
        }
    }
    PlaySoundAt(SoundID::Unlock, i, top + 1);
    for (int y = top; y < top + kDoorHeight; y++) {
        // The unlocked door is the next style on the sheet.
        Main::tile(i, y).OffsetFrameY(kStyleHeight);
        for (int spark = 0; spark < 4; spark++) {
            Dust::NewDust(Vector2(i * kTileSize, y * kTileSize), 16, 16, DustID::Silver);
        }
    }
    AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::TempleRaider);
    return true;
}

void CheckDoorClosed(int i, int j, Tile tileCache, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint door{type, i, j - tileCache.frameY() % kStyleHeight / kFrameStep, 1, kDoorHeight};
    if (door.HasAllCells() && IsFramedByBlocks(i, door.top)) {
        return;
    }
    // Read before Kill, because a Tile refers to the live cell, whose frame may not outlast the
    // removal.
    const int style = DoorStyle(tileCache, kClosedStyleWidth);
    const Demolition demolition;
    door.Kill();
    DropDoorItem(i, j, style);
}

void CheckDoorOpen(int i, int j, Tile tileCache) {
    if (destroyObject) {
        return;
    }
    const Footprint door = Footprint::Around(i, j, TileID::OpenDoor, 2, kDoorHeight);
    // The column that the door swung into may have nothing above or below it.
    if (IsFramedByBlocks(HingeColumn(door), door.top) && door.HasAllCells()) {
        return;
    }
    const Demolition demolition;
    DropDoorItem(i, j, DoorStyle(tileCache, kOpenStyleWidth));
    door.Kill();
}

} // namespace sod::WorldGen
