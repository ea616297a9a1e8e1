// How far a player reaches, and whether the interact button meets a tile this tick.
#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerRecords.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/TileUse.h"
#include "game/player/movement/Body.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Decides which tile the local player means, whether it is near enough, and whether a press on it
// counts. LookForTileInteractions reads the button, picks the smart target or the cell under the
// cursor, and then runs the full check within reach or only the distant hover beyond it. Nearby
// tracks get their turn last. The flags on the player carry a press through these steps, and
// UpdateReleaseUseTile decides when the next one may count. Reaches are counted in cells, hitboxes
// in pixels.
Point CenterCell(const Player& player) {
    return {ToInt((ToDouble(player.position.X) + player.width * 0.5) / kTileSize),
            ToInt((ToDouble(player.position.Y) + player.height * 0.5) / kTileSize)};
}

/// The player's middle is within `reach` of an object that begins at `cell` and extends `beyond` it.
bool IsCenterNear(const Player& player, Point cell, Point reach, Point beyond = {1, 1}) {
    // The default for `beyond` fits an object of two by two cells. With the cell at 100 and a
    // reach of 5 the middle may be in columns 95 to 106.
    const Point center = CenterCell(player);
    return center.X >= cell.X - reach.X && center.X <= cell.X + reach.X + beyond.X && center.Y >= cell.Y - reach.Y &&
           center.Y <= cell.Y + reach.Y + beyond.Y;
}

// The given cell is the top left one, except for the forge and the vault, whose box begins one
// cell to the left and two above it. Other tiles get an empty box.
Rectangle ContainerHitbox(int x, int y) {
    const int type = Main::tile(x, y).type();
    switch (type) {
    case TileID::DefendersForge:
    case TileID::VoidVault:
        return {x * kTileSize - 16, y * kTileSize - 32, 48, 64};
    case TileID::Dressers:
        return {x * kTileSize, y * kTileSize, 48, 32};
    case TileID::PiggyBank:
        return {x * kTileSize, y * kTileSize, 32, 16};
    default:
        return TileID::Sets::BasicChest[type] || type == TileID::Safes ? Rectangle(x * kTileSize, y * kTileSize, 32, 32)
                                                                       : Rectangle();
    }
}

void ReadInteractButton(Player& player) {
    const bool touch = GUI::IsControllerActive();
    // Holds for as long as the button is down, so it tells of a wish to interact and not of a new
    // press.
    player.tileInteractAttempted = player.controlUseTile && !(touch && Main::HoveringOverAnNPC()) && !Main::gamePaused;
    if (!player.releaseUseTile) {
        return;
    }
    player.tileInteractionHappened = false;
    const bool startsTalk = (!PlayerInput::UsingGamepad() || touch) && Main::currentNPCShowingChatBubble() >= 0 &&
                            (player.talkNPC == -1 || !Main::npcChatRelease());
    // The press belongs to a talk or to an object that is no tile. Clearing the release marks it
    // as spent before the tiles are checked.
    if (player.tileInteractAttempted && (startsTalk || Main::HasInteractibleObjectThatIsNotATile)) {
        player.releaseUseTile = false;
    }
}

bool IsInCart(const Player& player) {
    return player.mount.Active() && player.mount.Cart();
}

/// A press near a track counts as a press on it.
void TryInteractingWithMinecartTrackInNearbyArea(Player& player, Point target) {
    // Something chosen by smart interact goes before a track that merely lies near.
    const bool smartTarget =
        Main::SmartInteractShowingGenuine() || Main::SmartInteractNPC() != -1 || Main::SmartInteractProj() != -1;
    if (IsInCart(player) || !player.botherWithUnaimedMinecartTracks || smartTarget ||
        !WorldGen::InWorld(target.X, target.Y, 10) || player.gravDir != 1) {
        return;
    }
    for (int x = target.X - 2; x <= target.X + 2; ++x) {
        // Searches five by five cells around the target, and the margin of 10 cells above keeps
        // them inside the world. Once an interaction has happened, the remaining columns end at
        // once too.
        for (int y = target.Y - 2; y <= target.Y + 2 && !player.tileInteractionHappened; ++y) {
            const Tile tile = Main::tile(x, y);
            if (!tile.IsLoaded() || !tile.active() || tile.type() != TileID::MinecartTrack ||
                !player.IsInTileInteractionRange(x, y, TileReachCheckSettings::Simple())) {
                continue;
            }
            // An icon set earlier in this tick stays, as the track was not aimed at.
            if (!player.cursorItemIconEnabled) {
                ShowCursorIcon(player, ItemID::Minecart);
            }
            if (player.tileInteractAttempted) {
                player.TileInteractionsCheck(x, y);
            }
        }
    }
}

} // namespace

// Bonuses to the player's range still count here, but only up to 20 cells.
TileReachCheckSettings TileReachCheckSettings::Simple() {
    return {.TileRangeMultiplier = 1, .TileReachLimit = 20};
}

TileReachCheckSettings TileReachCheckSettings::Pylons() {
    return {.OverrideXReach = 60, .OverrideYReach = 60};
}

TileReachCheckSettings QuickStackToNearbyChestsReach() {
    return {.OverrideXReach = 39, .OverrideYReach = 39};
}

// An override replaces the whole result, including the limit. Otherwise a range of 25 with a
// multiplier of 1 and a limit of 20 gives 20, and without a limit the product stands.
void TileReachCheckSettings::GetRanges(const Player&, int& x, int& y) const {
    const int limit = TileReachLimit.value_or(std::numeric_limits<int>::max());
    x = OverrideXReach.value_or(Min(Player::tileRangeX() * TileRangeMultiplier, limit));
    y = OverrideYReach.value_or(Min(Player::tileRangeY() * TileRangeMultiplier, limit));
}

bool IsUsable(const Player& player, Tile tile) {
    const int type = tile.type();
    if (!tile.active() || (type == TileID::MinecartTrack && IsInCart(player))) {
        return false;
    }
    // The types listed by hand have a hover of their own or need a matching item, so IconOfTile
    // alone would miss them.
    return IconOfTile(tile) || Main::tileSign[type] || TileID::Sets::BasicChest[type] ||
           IsAnyOf(type, {TileID::Dressers, TileID::ItemFrame, TileID::WeaponsRack, TileID::WeaponsRack2,
                          TileID::FoodPlatter, TileID::GemLocks});
}

// Kept 5 cells away from the edges, so callers can look the tile up without a check of their own.
Point PointedCell(const Player& player) {
    const Point cell = Motion::CursorInWorld(player).ToTileCoordinates();
    return {Clamp(cell.X, 5, Main::maxTilesX - 5), Clamp(cell.Y, 5, Main::maxTilesY - 5)};
}

bool Player::IsInTileInteractionRange(int targetX, int targetY, TileReachCheckSettings settings) const {
    Point reach;
    settings.GetRanges(*this, reach.X, reach.Y);
    // Measures from the edges of the body, not from its middle. A body of 20 by 42 at (1608, 1608)
    // with a reach of 5 by 4 covers columns 96 to 105 and rows 97 to 105.
    return Vector2(targetX, targetY)
        .Between(position / kTileSize - reach.ToVector2(),
                 BottomRight() / kTileSize + Vector2(reach.X - 1, reach.Y - 2));
}

bool Player::InInteractionRange(int interactX, int interactY, TileReachCheckSettings settings) const {
    Point reach;
    settings.GetRanges(*this, reach.X, reach.Y);
    const Point cell(interactX, interactY);
    const Point longer(reach.X + 1, reach.Y + 1);
    switch (Main::tile(interactX, interactY).type()) {
    case TileID::TeleportationPylon: {
        const Point center = CenterCell(*this);
        // Takes the side of the pylon that faces the player and compares it with the cells the
        // body covers. With a reach of 60 and a pylon at column 100, a player on the right has
        // side 102 and may begin as far as column 161.
        const Point side(interactX + (center.X > interactX ? 2 : 0), interactY + (center.Y > interactY ? 3 : 0));
        const Point first = TopLeft().ToTileCoordinates();
        const Point last = BottomRight().ToTileCoordinates();
        return side.X + 1 - reach.X <= last.X && side.X + reach.X - 1 >= first.X && side.Y + 2 - reach.Y <= last.Y &&
               side.Y + reach.Y - 1 >= first.Y;
    }
    case TileID::HatRack:
        return IsCenterNear(*this, cell, longer);
    case TileID::DisplayDoll:
        return IsCenterNear(*this, cell, longer, {0, 1});
    default:
        return IsCenterNear(*this, cell, reach);
    }
}

// The nearest cell is written out even if it proves too far away.
bool IsWithinArmsReach(const Player& player, Rectangle hitbox, Point& nearestCell) {
    nearestCell = Utils::ClosestPointInRect(hitbox, player.Center()).ToTileCoordinates();
    return IsCenterNear(player, nearestCell, {Player::tileRangeX(), Player::tileRangeY()});
}

bool Player::IsInInteractionRangeToMultiTileHitbox(int chestPointX, int chestPointY) const {
    Rectangle hitbox = ContainerHitbox(chestPointX, chestPointY);
    // Without this the nearest point could lie on the far edge and count as the next cell. A chest
    // at column 100 ends at pixel 1632, which is column 102, while 1631 is still column 101.
    hitbox.Inflate(-1, -1);
    Point nearest;
    return IsWithinArmsReach(*this, hitbox, nearest);
}

void Player::LookForTileInteractions() {
    if (Main::netMode == Main::kHostOnly || !IsLocalPlayer(*this) || Main::mapFullscreen()) {
        return;
    }
    const bool smartTile =
        Main::SmartInteractShowingGenuine() && Main::SmartInteractNPC() == -1 && Main::SmartInteractProj() == -1;
    const Point pointed = PointedCell(*this);
    const Point target = smartTile ? Point(Main::SmartInteractX(), Main::SmartInteractY()) : pointed;
    // Has to run before the checks below, which act on the flags it sets.
    ReadInteractButton(*this);

    // Distant hover follows the cursor even when a smart target is in reach, and the full check
    // comes second so that its icon wins. Out of reach the target can be read but not used.
    if (IsInTileInteractionRange(target.X, target.Y, TileReachCheckSettings::Simple())) {
        TileInteractionsCheckLongDistance(*this, pointed.X, pointed.Y);
        TileInteractionsCheck(target.X, target.Y);
    } else {
        TileInteractionsCheckLongDistance(*this, target.X, target.Y);
    }
    TryInteractingWithMinecartTrackInNearbyArea(*this, target);
}

void Player::TileInteractionsCheck(int x, int y) {
    if (Main::tile(x, y).active()) {
        TileInteractionsMouseOver(x, y);
        TileInteractionsUse(x, y);
    }
}

// While the lock runs a release that was lost cannot come back. With the timer at 3 three updates
// pass without it, and the fourth restores it if the button is up.
void UpdateReleaseUseTile(Player& player) {
    const bool locked = player._lockTileInteractionsTimer > 0;
    player.releaseUseTile = !player.tileInteractAttempted && (player.releaseUseTile || !locked);
    if (locked) {
        --player._lockTileInteractionsTimer;
    }
}

// Drops the release at once, so a button still held from a menu does not reach a tile.
void Player::LockGamepadTileInteractions() {
    releaseUseTile = false;
    _lockTileInteractionsTimer = 3;
    PlayerInput::LockGamepadTileUseButton() = true;
}

} // namespace sod
