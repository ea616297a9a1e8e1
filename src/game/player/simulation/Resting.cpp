/*
 * Lets players sit on seats and sleep in beds. Sitting down or lying down looks up the furniture,
 * checks that there is room, and uses Settle to put the player in place. The update methods then
 * look it up again from the feet, and end the rest when the furniture is gone or full or the
 * player stirs. A shared collection for seats and one for beds hand out the index that sets two
 * players on the same spot apart.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TileSets.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/simulation/SeatsAndBeds.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// How many may share a seat or a bed.
constexpr int kCapacity = 2;

/// The cell of the furniture that a player with its feet at `bottom` rests in.
Point RestingCell(Vector2 bottom) {
    // Feet on the bottom edge of a cell would already count as the next one down. For a Y of 160,
    // 158 / 16 gives row 9 instead of 10.
    return (bottom - Vector2(0, 2)).ToTileCoordinates();
}

bool IsFull(const AnchoredEntitiesCollection& anchors, Point cell) {
    // The next free index is also the number already there, so 0 and 1 still leave room.
    return anchors.GetNextPlayerStackIndexInCoords(cell) >= kCapacity;
}

bool CanSettle(const Player& player, const AnchoredEntitiesCollection& anchors, Vector2 bottom) {
    // The snap is given as a movement, from where the feet are now to where they should be.
    return player.CanSnapToPosition(bottom - player.Bottom()) && !IsFull(anchors, RestingCell(bottom));
}

// Leaves the player in a state that Stirs accepts: off the mount and facing the way the furniture
// asks.
void Settle(Player& player, Vector2 bottom, int facing) {
    player.StopVanityActions();
    player.RemoveAllGrapplingHooks();
    if (player.mount.Active()) {
        player.mount.Dismount(player);
    }
    player.SetBottom(bottom);
    player.ChangeDir(facing);
    player.gravDir = 1;
    player.velocity = Vector2::Zero;
}

bool Stirs(const Player& player, int facing) {
    // Turning away from the furniture's facing is enough to end the rest, even without a key held.
    return player.controlLeft || player.controlRight || player.controlUp || player.controlDown || player.controlJump ||
           player.pulley || player.mount.Active() || player.direction != facing;
}

void Broadcast(const Player& player, bool wanted = true) {
    // Only the machine that owns the player sends its controls.
    if (wanted && IsLocalPlayer(player)) {
        Motion::SyncControls(player);
    }
}

struct Seat {
    /// The cell above the one in which the feet are.
    Point cell;
    int facing = 1;
    // Shifts only the drawing; the feet stay where cell, forward and right put them.
    Vector2 offset{};
    bool toilet = false;
    /// The feet are this far forward of the cell's middle, and then this far to the right.
    int forward = 0;
    int right = 0;
};

// How far down the sitter is drawn. Y grows downwards, so -1 is the highest seat.
int BenchHeight(int style) {
    if (style == 6) {
        return -1;
    }
    if ((style >= 3 && style <= 13) || IsAnyOf(style, {16, 18, 19, 24, 36})) {
        return 0;
    }
    return style == 1 || (style >= 29 && style <= 34) || style > 42 ? 2 : 1;
}

Vector2 BenchOffset(Tile bench, int facing) {
    const int style = bench.frameX() / 54;
    // -1 with the face to the near end, 1 with the back to it, 0 in the middle.
    const int place = (1 - bench.frameX() % 54 / 18) * facing;
    // The ends come out at -3 and 5 and the middle at 1.
    Vector2 offset(4 * place + 1, BenchHeight(style));
    if (style == 1 && place == 0) {
        offset.Y = 1;
    } else if (style == 24 && place != 0) {
        offset = {place < 0 ? 1 : offset.X, -4};
    }
    return offset;
}

Seat SeatAt(Tile tile, int x, int y, int playerFacing) {
    const int frameX = tile.frameX();
    const int frameY = tile.frameY();
    // A style is 40 tall, so a remainder means the lower cell. A frameY of 58 leaves 18, and the
    // seat's cell is the one above.
    const int topRow = frameY % 40 != 0 ? y - 1 : y;
    const int chairFacing = frameX == 0 ? -1 : 1;
    switch (tile.type()) {
    case TileID::Chairs: {
        const int style = frameY / 40;
        // Two of the chair styles count as toilets.
        return {{x, topRow}, chairFacing, {0, style == 27 ? 4 : 0}, style == 1 || style == 20, 6};
    }
    case TileID::Toilets:
        return {.cell = {x, topRow}, .facing = chairFacing, .toilet = true, .forward = 6};
    case TileID::Benches:
        return {.cell = {x, topRow}, .facing = playerFacing, .offset = BenchOffset(tile, playerFacing), .right = -1};
    case TileID::Thrones:
        // Goes from any cell of the throne to its middle column and third row: in column 2, x + 1
        // - 2 is one cell to the left.
        return {{x + 1 - frameX % 54 / 18, y + 2 - frameY % 72 / 18}, playerFacing};
    case TileID::PicnicTable: {
        const int column = frameX % 72 / 18;
        // The inner columns move out to the end on their own side, and each sitter faces the
        // table's middle.
        return {{x + Array{0, -1, 1, 0}[column], frameY < 18 ? y : y - 1}, column < 2 ? 1 : -1, {0, -1}};
    }
    default:
        return {.cell = {x, y}, .forward = 6};
    }
}

/// A seat as the player would take it.
struct SeatQuery {
    int facing = 1;
    Vector2 bottom;
    Vector2 offset;
    ExtraSeatInfo details;
    // Has to stay the last member. Members are set up in order, and the call that fills this one
    // writes the others, whose own initialisers would otherwise overwrite the answer.
    bool found;

    SeatQuery(const Player& player, Point cell)
        : found(PlayerSittingHelper::GetSittingTargetInfo(player, cell.X, cell.Y, facing, bottom, offset, details)) {}
};

struct BedQuery {
    int facing = 1;
    Vector2 bottom;
    Vector2 offset;
    // Last for the same reason as in SeatQuery.
    bool found;

    explicit BedQuery(Point cell)
        : found(PlayerSleepingHelper::GetSleepingTargetInfo(cell.X, cell.Y, facing, bottom, offset)) {}
};

bool HasReasonToStayAwake(const Player& player) {
    // Stops the sleeping time from counting but does not wake the player. An eclipse matters only
    // by day and a blood moon only by night.
    return NPC::AnyDanger(true) || (Main::dayTime ? Main::eclipse : Main::bloodMoon) || player.itemAnimation > 0;
}

bool UsesRousingItem(const Player& player) {
    const Item& held = player.HeldItem();
    // The item set has the first word; without an entry, fishing poles and items that hurt by
    // contact wake the sleeper.
    return player.itemAnimation > 0 && ItemID::Sets::ForcesBreaksSleeping[held.type].value_or(
                                           held.fishingPole > 0 || (held.damage > 0 && !held.noMelee));
}

} // namespace

bool PlayerSittingHelper::GetSittingTargetInfo(const Player& player, int x, int y, int& targetDirection,
                                               Vector2& playerSittingPosition, Vector2& seatDownOffset,
                                               ExtraSeatInfo& extraInfo) {
    const Tile tile = Main::tile(x, y);
    const bool found = tile.active() && TileID::Sets::CanBeSatOnForPlayers[tile.type()];
    // Without a seat, the defaults fill the outputs, so the caller gets no stale values.
    const Seat seat = found ? SeatAt(tile, x, y, player.direction) : Seat{};
    targetDirection = seat.facing;
    seatDownOffset = seat.offset;
    extraInfo.IsAToilet = seat.toilet;
    playerSittingPosition =
        found ? seat.cell.ToWorldCoordinates(8, 32) + Vector2(seat.forward * seat.facing + seat.right, 0)
              : Vector2::Zero;
    return found;
}

void PlayerSittingHelper::SitDown(Player& player, int x, int y) {
    const SeatQuery seat(player, {x, y});
    if (!seat.found || !CanSettle(player, Main::sittingManager, seat.bottom)) {
        return;
    }
    // Using the seat one already sits on means getting up.
    if (isSitting && player.Bottom() == seat.bottom) {
        SitUp(player);
        return;
    }
    Settle(player, seat.bottom, seat.facing);
    isSitting = true;
    details = seat.details;
    offsetForSeat = seat.offset;
    Main::sittingManager.AddPlayerAndGetItsStackedIndexInCoords(player.whoAmI, {x, y}, sittingIndex);
    Broadcast(player);
}

void PlayerSittingHelper::SitUp(Player& player, bool multiplayerBroadcast) {
    // Does nothing for a standing player, so repeated calls do not broadcast again. Otherwise the
    // whole helper goes back to its defaults, details and offset included.
    if (isSitting) {
        *this = {.sittingIndex = -1};
        Broadcast(player, multiplayerBroadcast);
    }
}

void PlayerSittingHelper::UpdateSitting(Player& player) {
    if (!isSitting) {
        return;
    }
    const Point cell = RestingCell(player.Bottom());
    const SeatQuery seat(player, cell);
    if (!seat.found || Stirs(player, seat.facing) || IsFull(Main::sittingManager, cell)) {
        SitUp(player);
        return;
    }
    details = seat.details;
    offsetForSeat = seat.offset;
    // Registers again on each update, which also refreshes the index that the drawing uses.
    Main::sittingManager.AddPlayerAndGetItsStackedIndexInCoords(player.whoAmI, cell, sittingIndex);
}

void PlayerSittingHelper::GetSittingOffsetInfo(const Player& player, Vector2& posOffset, float& seatAdjustment) const {
    posOffset =
        isSitting ? (Vector2(8, -4) * ToFloat(sittingIndex) + offsetForSeat) * player.Directions() : Vector2::Zero;
    seatAdjustment = isSitting ? ToFloat(ToInt(offsetForSeat.Y) - 4) : 0;
}

bool PlayerSittingHelper::TryGetSittingBlock(const Player& player, Tile& tile) const {
    const Point cell = RestingCell(player.Bottom());
    const bool seated = isSitting && SeatQuery(player, cell).found;
    // Without a seat this reads the tile at (-1, -1), so callers should go by the returned flag.
    tile = seated ? Main::tile(cell.X, cell.Y) : Main::tile(-1, -1);
    return seated;
}

bool PlayerSleepingHelper::GetSleepingTargetInfo(int x, int y, int& targetDirection, Vector2& anchorPosition,
                                                 Vector2& visualOffset) {
    const Tile tile = Main::tile(x, y);
    if (!tile.active() || !TileID::Sets::CanBeSleptIn[tile.type()]) {
        targetDirection = 1;
        anchorPosition = visualOffset = Vector2::Zero;
        return false;
    }
    // Each variant of a bed is 72 wide, four cells of 18. The first faces left and the rest right.
    const int variant = Clamp(tile.frameX() / 72, 0, 2);
    const int left = x - tile.frameX() % 72 / 18;
    targetDirection = variant == 0 ? -1 : 1;
    anchorPosition =
        Point(left + Array{1, 2, 0}[variant], tile.frameY() % 36 == 0 ? y + 1 : y).ToWorldCoordinates(8, 16);
    visualOffset = SetOffsetbyBed(tile.frameY() / 36);
    return true;
}

Vector2 PlayerSleepingHelper::SetOffsetbyBed(int bedStyle) {
    static constexpr std::pair<int, Vector2> kOffsets[] = {
        {8, {-11, 1}},  {10, {-9, -1}}, {11, {-11, 1}}, {13, {-11, -3}}, {15, {-7, -3}}, {16, {-7, -3}}, {17, {-7, -3}},
        {18, {-9, -3}}, {19, {-3, -1}}, {20, {-9, -5}}, {21, {-9, 5}},   {22, {-7, 1}},  {23, {-5, -1}}, {24, {-7, 1}},
        {25, {-7, 1}},  {27, {-9, 3}},  {28, {-9, 5}},  {29, {-11, -1}}, {30, {-9, 3}},  {31, {-7, 5}},  {32, {-7, -1}},
        {34, {-13, 1}}, {35, {-13, 1}}, {36, {-13, 1}}, {37, {-13, 1}},  {38, {-11, -3}}};
    const auto found = std::ranges::find(kOffsets, bedStyle, &std::pair<int, Vector2>::first);
    // Styles without an entry share this offset.
    return found != std::end(kOffsets) ? found->second : Vector2(-9, 1);
}

void PlayerSleepingHelper::StartSleeping(Player& player, int x, int y) {
    const BedQuery bed({x, y});
    if (!bed.found || !CanSettle(player, Main::sleepingManager, bed.bottom)) {
        return;
    }
    if (isSleeping && player.Bottom() == bed.bottom) {
        StopSleeping(player);
        return;
    }
    Settle(player, bed.bottom, bed.facing);
    player.RemoveAllFishingBobbers();
    // Comes after Settle, because the rotation depends on the direction that it sets.
    SetIsSleepingAndAdjustPlayerRotation(player, true);
    visualOffsetOfBedBase = bed.offset;
    Main::sleepingManager.AddPlayerAndGetItsStackedIndexInCoords(player.whoAmI, {x, y}, sleepingIndex);
    Broadcast(player);
}

void PlayerSleepingHelper::StopSleeping(Player& player, bool multiplayerBroadcast) {
    if (isSleeping) {
        SetIsSleepingAndAdjustPlayerRotation(player, false);
        sleepingIndex = -1;
        timeSleeping = 0;
        Broadcast(player, multiplayerBroadcast);
    }
}

void PlayerSleepingHelper::SetIsSleepingAndAdjustPlayerRotation(Player& player, bool state) {
    // Without a change of state the rotation is left alone, so a player who was already awake
    // keeps its own.
    if (std::exchange(isSleeping, state) == state) {
        return;
    }
    // A quarter turn against the facing lays the player on its back.
    player.fullRotation = state ? -player.direction * MathHelper::PiOver2 : 0;
    if (!state) {
        visualOffsetOfBedBase = Vector2::Zero;
    }
}

void PlayerSleepingHelper::UpdateState(Player& player) {
    // Any interruption starts the count again from 0, even one that leaves the player in bed.
    timeSleeping = isSleeping && !HasReasonToStayAwake(player) ? timeSleeping + 1 : 0;
    if (!isSleeping) {
        return;
    }
    const Point cell = RestingCell(player.Bottom());
    const BedQuery bed(cell);
    // Besides what ends sitting, using certain items also wakes the player.
    if (!bed.found || Stirs(player, bed.facing) || UsesRousingItem(player) || IsFull(Main::sleepingManager, cell)) {
        StopSleeping(player);
        return;
    }
    visualOffsetOfBedBase = bed.offset;
    Main::sleepingManager.AddPlayerAndGetItsStackedIndexInCoords(player.whoAmI, cell, sleepingIndex);
}

void PlayerSleepingHelper::GetSleepingOffsetInfo(const Player& player, Vector2& posOffset) const {
    posOffset =
        isSleeping ? (visualOffsetOfBedBase + Vector2(0, -4 * sleepingIndex)) * player.Directions() : Vector2::Zero;
}

} // namespace sod
