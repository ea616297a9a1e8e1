// Knocking down walls and reshaping blocks.
#include "base/utils/AnyOf.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Supports.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/Walls.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartTracks.h"

namespace sod {
namespace {

// A hammer swing does one of two things here: it wears down the background wall, or it changes the
// shape of the tile in front. The wall side looks for a cell near the cursor, checks that the wall
// may be smashed from there, and collects damage in the player's hitTile until 100 breaks it. The
// tile side also goes through hitTile, then hands the cell to Reshape, which steps frames or
// slopes by tile type. Both sides share poundRelease: while it is set, the wall behind an active
// target tile is spared, and a finished attempt at pounding clears it.
template <class Test>
bool AnyWallAround(int x, int y, Test matches) {
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 1; row <= y + 1; ++row) {
            if (matches(Main::tile(column, row).wall())) {
                return true;
            }
        }
    }
    return false;
}

// The cell itself is part of the 3x3 square but never differs from itself, so only its eight
// neighbours count. A wall outside wallHouse that is surrounded by its own kind gives false; one
// empty neighbour is enough for true, as None differs too.
bool IsWallWorthHitting(int x, int y) {
    const int wall = Main::tile(x, y).wall();
    return wall != WallID::None &&
           (Main::wallHouse[wall] || AnyWallAround(x, y, [&](int other) { return other != wall; }));
}

// Solid tiles pass by their flag; the listed types pass whether they are solid or not. Traps are
// not listed, so their case in Reshape is reached through tileSolid alone.
bool CanBeReshaped(int type) {
    return Main::tileSolid[type] || IsAnyOf(type, {TileID::MinecartTrack, TileID::ChimneySmoke, TileID::WirePipe,
                                                   TileID::ProjectilePressurePad});
}

void Pound(int x, int y) {
    WorldGen::PoundTile(x, y);
    ReportTileEdit(TileEdit::Pound, x, y, 1);
}

/// What follows `current` in a cycle that starts from and returns to 0.
int NextInCycle(int current, std::initializer_list<int> cycle) {
    // Starting from 0 makes a `current` of 0 match before the first entry. With {18, 36} the steps
    // are 0, 18, 36, 0; a value outside the cycle, such as 7, also gives 0.
    int previous = 0;
    for (const int next : cycle) {
        if (previous == current) {
            return next;
        }
        previous = next;
    }
    return 0;
}

void PoundPlatform(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // A half platform leaves the cycle of slopes here, before its neighbours are looked at.
    if (tile.halfBrick()) {
        Pound(x, y);
        return;
    }
    // A platform up to the right or down to the left continues a stair that rises to the right.
    // Without one, a solid tile on the right alone decides the same.
    const bool risesRight = WorldGen::IsPlatformAt(x + 1, y - 1) || WorldGen::IsPlatformAt(x - 1, y + 1) ||
                            (WorldGen::SolidTile(x + 1, y) && !WorldGen::SolidTile(x - 1, y));
    const int first = risesRight ? 2 : 1;
    // With `first` at 2 the slopes go 0, 2, 1 and back to 0; otherwise 0, 1, 2, 0.
    const int slope = NextInCycle(tile.slope(), {first, 3 - first});
    SlopeTileAndReport(x, y, slope);
    // Slope 0 comes up only after both slopes have been shown, and Pound then follows in the same
    // blow.
    if (slope == 0) {
        Pound(x, y);
    }
}

void PoundBlock(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // An unsloped full block has to be pounded before the cycle of slopes begins. Tiles with a
    // solid top never enter that cycle.
    if ((!tile.halfBrick() && tile.slope() == 0) || Main::tileSolidTop[tile.type()]) {
        Pound(x, y);
        return;
    }
    // The slopes that lean on the neighbours come first.
    const bool leansRight =
        (WorldGen::SolidTile(x + 1, y) || Main::tile(x + 1, y).rightSlope()) && !WorldGen::SolidTile(x - 1, y);
    const bool hangs = WorldGen::SolidTile(x, y - 1) && !WorldGen::SolidTile(x, y + 1);
    const int first = leansRight ? 2 : 1;
    const int second = 3 - first;
    // A half block counts as 0 and so gets the first slope of the cycle. If it leans right and
    // does not hang, the following blows give 2, 1, 4, 3 and then 0; if it hangs, 4, 3, 2, 1 and
    // 0.
    const int current = tile.halfBrick() ? 0 : tile.slope();
    SlopeTileAndReport(x, y,
                       hangs ? NextInCycle(current, {first + 2, second + 2, first, second})
                             : NextInCycle(current, {first, second, first + 2, second + 2}));
}

int NextTrapFacing(Tile trap) {
    constexpr Array<int, 5> kWallTraps{2, 3, 4, 5, 1};
    constexpr Array<int, 5> kFloorTraps{3, 3, 4, 2, 0};
    const int style = trap.frameY() / 18;
    const int facing = trap.frameX() / 18;
    // This check does more than guard the tables: wall traps go 0, 2, 4, 1, 3, 5, and facing 5 has
    // no entry, so it returns to 0 here.
    if (style < 0 || style > 5 || facing < 0 || facing > 4) {
        return 0;
    }
    // Styles 3 and 4 go 0, 3, 2, 4, 0. Facing 1 is not part of that round and joins it at 3.
    return style == 3 || style == 4 ? kFloorTraps[facing] : kWallTraps[facing];
}

/// The side of its cell that a pressure pad is fixed to, in the order of its frames.
enum PadSide { OnFloor, OnCeiling, OnLeftWall, OnRightWall };

bool CanHoldPad(int x, int y, PadSide side) {
    if (side == OnFloor || side == OnCeiling) {
        const Tile tile = Main::tile(x, side == OnFloor ? y + 1 : y - 1);
        // Only the face that touches the pad has to be whole, so a half block refuses a pad on top
        // of it but may carry one below.
        const bool flat = side == OnFloor ? !tile.halfBrick() && !tile.topSlope() : !tile.bottomSlope();
        const bool touchingPlatform = TileID::Sets::Platforms[tile.type()] && (side == OnFloor || tile.halfBrick());
        return tile.nactive() && flat && Main::tileSolid[tile.type()] &&
               (!Main::tileNoAttach[tile.type()] || touchingPlatform);
    }
    const int column = side == OnLeftWall ? x - 1 : x + 1;
    const Tile tile = Main::tile(column, y);
    // The wall's side towards the pad counts: a tile to the left must not slope on its right, and
    // the reverse.
    if (!tile.nactive() || (side == OnLeftWall ? tile.rightSlope() : tile.leftSlope())) {
        return false;
    }
    // Beams and trunks hold a pad even if they are not solid.
    return (Main::tileSolid[tile.type()] && !Main::tileNoAttach[tile.type()] && !tile.halfBrick()) ||
           TileID::Sets::IsBeam[tile.type()] || IsMiddleOfTrunk(column, y);
}

int NextPadSide(int x, int y) {
    // Indexed by the present side, this leads from floor to left wall, ceiling, right wall and
    // back to floor.
    constexpr Array<PadSide, 4> kClockwise{OnLeftWall, OnRightWall, OnCeiling, OnFloor};
    const int current = Main::tile(x, y).frameX() / 22;
    if (current < 0 || current > OnRightWall) {
        return OnFloor;
    }
    PadSide side = kClockwise[current];
    // The four sides form one closed round, so the search ends at the present side when no other
    // can hold the pad. A pad with frameX 44 is on the left wall and tries ceiling, right wall and
    // floor in that order.
    while (side != current && !CanHoldPad(x, y, side)) {
        side = kClockwise[side];
    }
    return side;
}

// Cases that only write a frame break out to the shared ReportCell. Tracks, platforms and blocks
// return, because their own steps have already reported the change.
void Reshape(int x, int y) {
    const Tile tile = Main::tile(x, y);
    switch (tile.type()) {
    case TileID::MinecartTrack:
        if (Minecart::FrameTrack(x, y, true)) {
            ReportTileEdit(TileEdit::FrameTrack, x, y, 1);
        }
        return;
    case TileID::Traps:
        tile.frameX(NextTrapFacing(tile) * 18);
        break;
    case TileID::WirePipe:
        tile.frameX(NextInCycle(tile.frameX(), {18, 36}));
        break;
    case TileID::ProjectilePressurePad:
        tile.frameX(NextPadSide(x, y) * 22);
        break;
    default:
        if (TileID::Sets::Platforms[tile.type()]) {
            PoundPlatform(x, y);
        } else {
            PoundBlock(x, y);
        }
        return;
    }
    ReportCell(x, y);
}

} // namespace

// True for a type that is neither in tileHammer nor accepted by CanBeReshaped, so a tile that a
// hammer can reshape gives false.
bool IsTilePoundable(Tile targetTile) {
    return !Main::tileHammer[targetTile.type()] && !CanBeReshaped(targetTile.type());
}

void ItemCheck_UseMiningTools_TryFindingWallToHammer(int& wX, int& wY) {
    const Point target = TargetCell();
    wX = target.X;
    wY = target.Y;
    if (IsWallWorthHitting(wX, wY) || TargetTile().active()) {
        return;
    }

    // The four cells around the corner that is nearest to the cursor.
    const Vector2 cursor = (Main::screenPosition() + Vector2(Main::mouseX(), Main::mouseY())) / kTileSize;
    // A cursor at 10.7 rounds up to 11, so columns 10 and 11 are tried; at 10.2 it rounds down,
    // which gives 9 and 10. Rows work alike.
    const int left = target.X - (ToFloat(Round(cursor.X)) > cursor.X ? 0 : 1);
    const int top = target.Y - (ToFloat(Round(cursor.Y)) > cursor.Y ? 0 : 1);
    // Both rows of the left column come before the right column. If no cell qualifies, wX and wY
    // keep the last one tried, which need not be the target, so the result still has to be checked
    // as TryHittingWall does.
    for (int candidate = 0; candidate < 4; ++candidate) {
        wX = left + candidate / 2;
        wY = top + candidate % 2;
        if (IsWallWorthHitting(wX, wY)) {
            return;
        }
    }
}

void ItemCheck_UseMiningTools_TryHittingWall(Player& player, const Item& sItem, int wX, int wY) {
    const Tile tile = Main::tile(wX, wY);
    // Only the target cell can be busy; a wall found in a neighbouring cell is hit regardless of
    // the tile in front of it.
    const bool busyWithTile =
        Point(wX, wY) == TargetCell() && tile.active() && (Main::tileHammer[tile.type()] || player.poundRelease);
    if (tile.wall() != WallID::None && !busyWithTile && IsSwingMoment(player) && sItem.hammer > 0 &&
        Player::CanPlayerSmashWall(wX, wY)) {
        // A hammer power of 60 deals 90 and one of 70 deals 105, against the 100 that PickWall
        // asks for.
        player.PickWall(wX, wY, ToInt(sItem.hammer * 1.5f));
        player.SetItemTime(sItem.useTime / 2);
    }
}

// Stricter than IsWallWorthHitting: a border between two kinds outside wallHouse is not enough.
// There must be an empty cell or a wallHouse wall in the square, so such walls are taken down from
// their edges inward.
bool Player::CanPlayerSmashWall(int x, int y) {
    return AnyWallAround(x, y, [](int wall) { return wall == WallID::None || Main::wallHouse[wall]; });
}

void Player::PickWall(int x, int y, int damage) {
    const int record = hitTile.HitObject(x, y, HitTile::WALL);
    const bool breaks = hitTile.AddDamage(record, damage) >= 100;
    if (breaks) {
        // Without this, a new wall in the same cell would inherit the old damage.
        hitTile.Clear(record);
        ClearMiningCacheAt(*this, x, y);
    }
    // KillWall is called for each blow; its flag is true while the wall still stands, and the
    // report carries the same as 1.
    WorldGen::KillWall(x, y, !breaks);
    ReportTileEdit(TileEdit::KillWall, x, y, breaks ? 0 : 1);
    if (damage != 0) {
        hitTile.Prune();
    }
}

void ItemCheck_UseMiningTools_TryPoundingTile(Player& player, const Item& sItem, int tileHitId, bool& hitWall, int x,
                                              int y) {
    const Tile tile = Main::tile(x, y);
    if (sItem.hammer > 0 && tile.active() && CanBeReshaped(tile.type()) && player.poundRelease) {
        hitWall = false;
        ApplyItemTime(player, sItem);
        const bool holdsLockedDoor = WorldGen::IsLockedDoor(x, y - 1) || WorldGen::IsLockedDoor(x, y + 1);
        // Beside a locked door the blow adds no damage, so the tile keeps its shape and only the
        // strike is shown and heard. That branch returns before poundRelease is cleared, unlike a
        // blow that reshapes.
        if (player.hitTile.AddDamage(tileHitId, holdsLockedDoor ? 0 : 100) < 100) {
            WorldGen::KillTile(x, y, true, true);
            SoundEngine::PlaySound(SoundID::Dig, x * kTileSize, y * kTileSize);
            return;
        }
        ClearMiningCacheAt(player, x, y);
        Reshape(x, y);
    }
    // Also reached when there was nothing to pound, which then frees TryHittingWall to hit the
    // wall behind an active tile that is not in tileHammer.
    player.poundRelease = false;
}

} // namespace sod
