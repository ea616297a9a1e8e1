/*
 * Places and checks what hangs on walls: pictures of several sizes, gem locks and weapon racks.
 * The placers turn a style into a column and a row of the sheet and pass them to Hang, which
 * writes only into vacant cells with walls behind them. The checkers rebuild the footprint from
 * one cell, ask MustFall, and turn column and row back into the same style for the drop. Weapon
 * racks are checked apart because of their older frame encoding and their tile entity.
 * ToggleGemLock moves a lock between its empty and its filled row of frames.
 */
#include "game/world/objects/WallHangings.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/state/messages/Cells.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/HeldItems.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/wiring/Switches.h"

namespace sod::WorldGen {
namespace {

constexpr int kSquareStylesPerRow = 36;
// The 6x4 pictures fill a column downwards before the next one begins, unlike the 3x3 ones, which
// fill rows.
constexpr int kLargeStylesPerColumn = 27;
constexpr int kThreeCells = 3 * kFrameStep;

// The order is that of the gem lock styles, as LargeGemOf uses the style column as the index here.
constexpr int kLargeGems[] = {ItemID::LargeRuby,     ItemID::LargeSapphire, ItemID::LargeEmerald, ItemID::LargeTopaz,
                              ItemID::LargeAmethyst, ItemID::LargeDiamond,  ItemID::LargeAmber};

int LargeGemOf(const Footprint& lock) {
    const int style = lock.StyleColumn();
    return style >= 0 && style < std::ssize(kLargeGems) ? kLargeGems[style] : ItemID::None;
}

/// `block` is the column and the row of the picture on its sheet.
void Hang(Footprint picture, Point block) {
    // The block is counted in whole pictures. Block {1, 3} of a 6x4 picture starts at frame X 1 *
    // 6 * 18 = 108 and frame Y 3 * 4 * 18 = 216.
    picture.frame = {block.X * picture.width * kFrameStep, block.Y * picture.height * kFrameStep};
    if (picture.IsVacant() && picture.IsWalled()) {
        picture.Write();
    }
}

Footprint PictureAt(int x, int y, int width, int height) {
    return Footprint::Around(x, y, Main::tile(x, y).type(), width, height);
}

// While another object is being destroyed nothing falls, which keeps a break from setting off
// checks on its own half-removed cells.
bool MustFall(const Footprint& picture) {
    return !destroyObject && !(picture.IsWhole() && picture.IsWalled());
}

/// Old racks kept their item in the frames, with the column in the multiples of 5000.
int PlainRackFrameX(Tile tile) {
    constexpr int kEncodedColumn = 5000;
    const int frameX = tile.frameX();
    // An encoded 10005 gives (2 - 1) * 18 = 18, the middle column. A plain 72 also gives 18,
    // because the remainder drops the first three-cell block.
    return (frameX >= kEncodedColumn ? (frameX / kEncodedColumn - 1) * kFrameStep : frameX) % kThreeCells;
}

} // namespace

// The given cell is the centre one. Style 38 goes to column 2 of row 1, and Check3x3Wall joins
// them again as 2 + 1 * 36.
void Place3x3Wall(int x, int y, int type, int style) {
    Hang({type, x - 1, y - 1, 3, 3}, {style % kSquareStylesPerRow, style / kSquareStylesPerRow});
}

// The given cell is the left one of the middle row.
void Place2x3Wall(int x, int y, int type, int style) {
    Hang({type, x, y - 1, 2, 3}, {style, 0});
}

// The given cell is the middle one of the top row.
void Place3x2Wall(int x, int y, int type, int style) {
    Hang({type, x - 1, y, 3, 2}, {0, style});
}

// The given cell is the second one of the middle row.
void Place4x3Wall(int x, int y, int type, int style) {
    Hang({type, x - 1, y - 1, 4, 3}, {0, style});
}

// The given cell is the third one of the third row. Style 30 becomes column 1, row 3.
void Place6x4Wall(int x, int y, int type, int style) {
    Hang({type, x - 2, y - 2, 6, 4}, {style / kLargeStylesPerColumn, style % kLargeStylesPerColumn});
}

void Check3x3Wall(int x, int y) {
    const Footprint picture = PictureAt(x, y, 3, 3);
    if (!MustFall(picture)) {
        return;
    }
    // On a gem lock the row tells whether a gem is set, so it must not be counted into the style.
    if (picture.type != TileID::GemLocks) {
        picture.Break({x, y}, picture.StyleColumn() + picture.StyleRow() * kSquareStylesPerRow);
        return;
    }
    picture.Break({x, y}, picture.StyleColumn());
    // Row 1 is the filled state, so the gem is dropped beside the lock's own item.
    if (picture.StyleRow() == 1) {
        DropAt({x, y}, LargeGemOf(picture));
    }
}

void Check2x3Wall(int x, int y) {
    Footprint picture = PictureAt(x, y, 2, 3);
    // Place2x3Wall writes just the first row of the sheet, so the row read from the cell is
    // overruled before the test.
    picture.frame.Y = 0;
    if (MustFall(picture)) {
        picture.Break({x, y}, picture.StyleColumn());
    }
}

void Check3x2Wall(int x, int y) {
    Footprint picture = PictureAt(x, y, 3, 2);
    // Here styles run down the sheet, and the placer writes just the first column. Check4x3Wall
    // does the same.
    picture.frame.X = 0;
    if (MustFall(picture)) {
        picture.Break({x, y}, picture.StyleRow());
    }
}

void Check4x3Wall(int x, int y) {
    Footprint picture = PictureAt(x, y, 4, 3);
    picture.frame.X = 0;
    if (MustFall(picture)) {
        picture.Break({x, y}, picture.StyleRow());
    }
}

void Check6x4Wall(int x, int y) {
    const Footprint picture = PictureAt(x, y, 6, 4);
    if (MustFall(picture)) {
        // The reverse of Place6x4Wall: column 1, row 3 is style 1 * 27 + 3 = 30.
        picture.Break({x, y}, picture.StyleColumn() * kLargeStylesPerColumn + picture.StyleRow());
    }
}

// Works out the top-left cell from the plain frame X, so racks in the old encoding and in the
// present one are measured alike. A rack that is whole and still has its walls is left alone.
void CheckWeaponsRack(int x, int y) {
    if (destroyObject) {
        return;
    }
    const Tile cell = Main::tile(x, y);
    const Footprint rack{TileID::WeaponsRack, x - PlainRackFrameX(cell) / kFrameStep, y - cell.frameY() / kFrameStep, 3,
                         3};
    const bool whole = rack.All([&](Tile tile, int column, int row) {
        return rack.Owns(tile) && PlainRackFrameX(tile) == column * kFrameStep && tile.frameY() == row * kFrameStep;
    });
    if (whole && rack.IsWalled()) {
        return;
    }
    // The held item must be dropped before the tile entity is killed; both are found by the rack's
    // top-left cell.
    DropHeldItem<TEWeaponsRack>(rack.left, rack.top, TileID::WeaponsRack2);
    const Demolition demolition;
    DropAt({x, y}, GetObjectItemDrop(rack.type, 0), 1, {48, 48});
    TEWeaponsRack::Kill(rack.left, rack.top);
    rack.Kill();
}

bool FitsGemLocks(int item) {
    return std::ranges::count(kLargeGems, item) > 0;
}

// An empty lock told to switch off, or one with cells gone, is left as it is. Setting a gem in a
// filled lock drops the old gem and keeps the lock filled. In the other cases the frames change
// first, and then the cells are sent and the wire is tripped here and over the network.
void ToggleGemLock(int i, int j, bool on) {
    const Footprint lock = Footprint::Around(i, j, TileID::GemLocks, 3, 3);
    const bool heldGem = lock.StyleRow() > 0;
    if (!lock.HasAllCells() || (!heldGem && !on)) {
        return;
    }
    // The filled state lies three cells lower on the sheet, so its rows have the frame Y 54, 72
    // and 90 instead of 0, 18 and 36.
    lock.ForEach([on](Tile tile, int, int row) { tile.frameY(row * kFrameStep + (on ? kThreeCells : 0)); });
    if (heldGem) {
        DropAt({i, j}, LargeGemOf(lock));
    }
    SquareTileFrame(i, j);
    lock.Send();
    Wiring::HitSwitch(lock.left, lock.top);
    Send(NetMessage::SwitchHit{.cell = {lock.left, lock.top}});
}

} // namespace sod::WorldGen
