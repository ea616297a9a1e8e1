// Items that move the player, and the search for a safe place to land.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/town/RoomCheck.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Shot.h"
#include "game/player/actions/SpecialTools.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/TeleportHelpers.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RemoteClient.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Teleports.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/collision/TileContact.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Moves a player to a new place and finds out beforehand whether the body fits there. The random
// searches draw a cell, drop from it to a floor and test the landing, then pass the result, which
// may be empty, to Arrive. The two conches, the potion and the trip to the world spawn all end in
// Arrive, while the rod tests its own target and teleports by itself. Positions handed to Teleport
// are the top left corner of the body in pixels, and floors are counted in cells of 16 pixels. The
// bed check moves nobody and only judges a spawn place.
bool IsSealedTemple(Point cell) {
    return Main::tile(cell.X, cell.Y).wall() == WallID::LihzahrdBrickUnsafe && !NPC::downedPlantBoss;
}

// Rows grow downwards, so only cells below the surface can be locked. Temple walls open up once
// Plantera is beaten, and dungeon walls once downedBoss3 is set.
bool IsStillLocked(Point cell) {
    return cell.Y > Main::worldSurface &&
           (IsSealedTemple(cell) || (Main::wallDungeon[Main::tile(cell.X, cell.Y).wall()] && !NPC::downedBoss3));
}

// Any single hazard that the settings name is enough to refuse the spot. A body that overlaps
// solid tiles is refused whatever the settings say.
bool IsSafeLanding(const Player& player, Vector2 spot, const RandomTeleportationAttemptSettings& settings) {
    const int width = player.width;
    const int height = player.height;
    const Point head = (spot / kTileSize).ToPoint();
    // The first pixel below the middle of the feet lies in the floor cell. The solid floor test
    // looks at the cells left and right of it, not at this cell itself.
    const Point floor = ((spot + Vector2(width * 0.5f, height)) / kTileSize).ToPoint();
    // On half a block the feet come to rest half a cell lower.
    const int sinking = ToInt(Collision::TileCollision(spot, {0, kTileSize / 2}, width, height).Y);
    // The lava test alone is made with the taller body, so lava that the feet would touch only
    // after sinking into a half block still counts.
    if ((settings.avoidAnyLiquid &&
         (Main::tile(floor.X, floor.Y).liquid() > 0 || Collision::WetCollision(spot, width, height))) ||
        (settings.mostlySolidFloor && !(WorldGen::SolidOrSlopedTile(Main::tile(floor.X - 1, floor.Y)) &&
                                        WorldGen::SolidOrSlopedTile(Main::tile(floor.X + 1, floor.Y)))) ||
        (settings.avoidWalls && Main::tile(head.X, head.Y).wall() > 0) ||
        (settings.avoidLava && Collision::LavaCollision(spot, width, height + sinking)) ||
        (settings.avoidHurtTiles && Collision::AnyHurtingTiles(spot, width, height)) ||
        Collision::SolidCollision(spot, width, height)) {
        return false;
    }
    // Each move starts one cell away and ends on the spot, so (16, 0) comes from the left.
    // TileCollision returns a shortened move when something is in the way, and any difference
    // refuses the spot.
    return std::ranges::all_of(std::array{Vector2(16, 0), Vector2(-16, 0), Vector2(0, 16), Vector2(0, -16)},
                               [&](Vector2 move) {
                                   return Collision::TileCollision(spot - move, move, width, height, false, false,
                                                                   ToInt(player.gravDir)) == move;
                               });
}

/// Lets the player fall from a cell to the floor below it.
std::optional<Vector2> FindLandingBelow(const Player& player, Point cell,
                                        const RandomTeleportationAttemptSettings& settings) {
    // Centres the body on the column and sets its feet on the top edge of the row. A body 20 wide
    // in column 100 gets X = 1600 + 8 - 10 = 1598.
    const auto standingOn = [&](int row) {
        return Vector2(cell.X * kTileSize + 8 - player.width / 2, row * kTileSize - player.height);
    };
    const auto isStuck = [&](int row) {
        return Collision::SolidCollision(standingOn(row), player.width, player.height);
    };
    // The fall has to begin in free space, or the row above the first hit would be no landing.
    // Locked areas are refused here for every random search, whatever its settings are.
    if (isStuck(cell.Y) || (settings.avoidWalls && Main::tile(cell.X, cell.Y).wall() > 0) || IsStillLocked(cell)) {
        return {};
    }
    // The body sinks one row at a time until it overlaps something. With solid cells at rows 100
    // and 101 it still stands free on row 100 and is stuck at row 101, so the landing is row 100.
    // A limit of 30 looks at 29 rows.
    for (int row = cell.Y; row < cell.Y + settings.maximumFallDistanceFromOrignalPoint - 1; ++row) {
        const Tile tile = Main::tile(cell.X, row);
        if (tile.nactive() && Main::tileSolid[tile.type()] && isStuck(row)) {
            return IsSafeLanding(player, standingOn(row - 1), settings) ? std::optional(standingOn(row - 1))
                                                                        : std::nullopt;
        }
    }
    return {};
}

// The first landing that passes is taken, so the result is random and not the nearest one. It is
// empty when all the attempts have failed.
std::optional<Vector2> CheckForGoodTeleportationSpot(const Player& player, Rectangle cells,
                                                     const RandomTeleportationAttemptSettings& settings) {
    for (int attempt = 0; attempt < settings.attemptsBeforeGivingUp; ++attempt) {
        // The margin of 5 cells keeps the neighbouring columns that IsSafeLanding reads inside the
        // map.
        const int x = Clamp(cells.X + Main::rand().Next(cells.Width), 5, Main::maxTilesX - 5);
        const int y = Clamp(cells.Y + Main::rand().Next(cells.Height), 5, Main::maxTilesY - 5);
        if (const auto spot = FindLandingBelow(player, {x, y}, settings)) {
            return spot;
        }
    }
    return {};
}

/// Without a spot the player goes through the teleport and stays.
void Arrive(Player& player, std::optional<Vector2> spot, int style) {
    const Vector2 target = spot.value_or(player.position);
    player.Teleport(target, style);
    player.velocity = {};
    // The section check reads the player's position, so it must follow Teleport. The message also
    // goes out after a failed search, with staysInPlace set.
    if (Main::NetHost()) {
        RemoteClient::CheckSection(player.whoAmI, player.position);
        Send(NetMessage::Teleport{.index = player.whoAmI, .place = target, .style = style, .staysInPlace = !spot});
    }
}

// Turns the middle of the feet into the top left corner that Teleport takes.
Vector2 WithFeetAt(const Player& player, Vector2 feet) {
    return feet - Vector2(player.width / 2, player.height);
}

bool CanRodReach(const Player& player, Vector2 target) {
    const Point cell = target.ToTileCoordinates();
    // The margin is 50 pixels, not cells. This test stands first so that the wall of a cell
    // outside the world is never looked up.
    const bool inWorld = target.X > 50 && target.X < Main::maxTilesX * kTileSize - 50 && target.Y > 50 &&
                         target.Y < Main::maxTilesY * kTileSize - 50;
    return inWorld && !(IsSealedTemple(cell) && (Main::remixWorld || cell.Y > Main::worldSurface)) &&
           !Collision::SolidCollision(target, player.width, player.height);
}

// Only a use while the state from an earlier one still lasts costs life. With a maximum of 400
// that is 400 / 7 = 57, and natural regeneration starts over. The state is then renewed for 360
// ticks in either case.
void SufferChaos(Player& player) {
    constexpr int kLostInTransit = 13;
    constexpr int kLostHisWay = 14;
    constexpr int kLostHerWay = 15;
    if (player.chaosState) {
        player.statLife -= player.statLifeMax2 / 7;
        const int cause = Main::rand().Next(2) == 0 ? (player.Male() ? kLostHisWay : kLostHerWay) : kLostInTransit;
        if (player.statLife <= 0) {
            player.KillMe(PlayerDeathReason::ByOther(cause), 1, 0);
        }
        player.lifeRegenCount = 0;
        player.lifeRegenTime = 0;
    }
    player.AddBuff(BuffID::ChaosState, 360);
}

} // namespace

void Player::MagicConch() {
    // A player in the left half gets 1 and is sent to the right end first. In a world 4200 wide
    // that search starts at column 4150 and is given the direction -1, back towards the middle.
    // The player's own side is tried only if it finds nothing.
    const int farSide = position.X / kTileSize < Main::maxTilesX / 2 ? 1 : -1;
    std::optional<Vector2> spot;
    for (const int side : {farSide, -farSide}) {
        Point landing;
        if (!spot && TeleportHelpers::RequestMagicConchTeleportPosition(
                         *this, -side, side > 0 ? Main::maxTilesX - 50 : 50, landing)) {
            // The offset (8, 16) is the middle of the cell's lower edge, so the feet rest at the
            // bottom of the landing cell.
            spot = WithFeetAt(*this, landing.ToWorldCoordinates(8, 16));
        }
    }
    Arrive(*this, spot, TeleportationStyleID::MagicConch);
}

void Player::DemonConch() {
    constexpr RandomTeleportationAttemptSettings kSettings{.mostlySolidFloor = true,
                                                           .avoidLava = true,
                                                           .avoidAnyLiquid = true,
                                                           .avoidHurtTiles = true,
                                                           .avoidWalls = true,
                                                           .attemptsBeforeGivingUp = 1000,
                                                           .maximumFallDistanceFromOrignalPoint = 30};
    std::optional<Vector2> spot;
    // The middle 100 columns come first, then the 50 to their left, then the 50 to their right. In
    // a world 4200 wide these begin at 2050, 2000 and 2150. Each band has its own 1000 attempts.
    for (const auto& [fromMiddle, columns] : {std::pair(-50, 100), std::pair(-100, 50), std::pair(50, 50)}) {
        if (!spot) {
            spot = CheckForGoodTeleportationSpot(
                *this, {Main::maxTilesX / 2 + fromMiddle, Main::UnderworldLayer() + 20, columns, 80}, kSettings);
        }
    }
    Arrive(*this, spot, TeleportationStyleID::DemonConch);
}

void Player::Shellphone_Spawn() {
    Point floor(Main::spawnTileX(), Main::spawnTileY());
    Spawn_GetPositionAtWorldSpawn(floor.X, floor.Y);
    // Clearing changes tiles, so it is left to the side that runs the world's logic.
    if (Main::LogicHost() && !Spawn_IsAreaAValidWorldSpawn(floor.X, floor.Y)) {
        Spawn_ForceClearArea(floor.X, floor.Y);
    }
    // Here the cell is the floor itself, so the feet go to its upper edge, with 0 where the conch
    // uses 16.
    Arrive(*this, WithFeetAt(*this, floor.ToWorldCoordinates(8, 0)), TeleportationStyleID::ShellphoneSpawn);
}

void Player::TeleportationPotion() {
    constexpr RandomTeleportationAttemptSettings kSettings{.avoidLava = true,
                                                           .avoidHurtTiles = true,
                                                           .attemptsBeforeGivingUp = 1000,
                                                           .maximumFallDistanceFromOrignalPoint = 100};
    // Leaves out 100 columns at either side. Max keeps the size from turning negative in a world
    // narrower than 200.
    const Rectangle cells(100, 100, Max(0, Main::maxTilesX - 200), Max(0, Main::UnderworldLayer()));
    Arrive(*this, CheckForGoodTeleportationSpot(*this, cells, kSettings), TeleportationStyleID::TeleportationPotion);
}

void ItemCheck_UseTeleportRod(Player& player, Item& sItem) {
    if (!IsLocalPlayer(player) || !IsAnyOf(sItem.type, {ItemID::RodofDiscord, ItemID::RodOfHarmony}) ||
        !IsActionDue(player)) {
        return;
    }
    // The use time is charged before the target is judged, so a refused spot still costs the
    // player the swing.
    ApplyItemTime(player, sItem);
    // The cursor marks the feet. With gravity reversed these are at the top edge of the body, so
    // no height is taken off.
    Vector2 target = Main::MouseWorld() - Vector2(player.width / 2, player.gravDir == 1 ? player.height : 0);
    player.LimitPointToPlayerReachableArea(target);
    if (!CanRodReach(player, target)) {
        return;
    }
    player.Teleport(target, TeleportationStyleID::RodOfDiscord);
    Send(NetMessage::Teleport{.index = player.whoAmI, .place = target, .style = TeleportationStyleID::RodOfDiscord});
    if (sItem.type == ItemID::RodofDiscord) {
        SufferChaos(player);
    }
}

bool Player::CheckSpawn_Internal(int x, int y) {
    // The given cell is the one right below the bed, which is why the bed is looked for one row
    // higher.
    const Tile bed = Main::tile(x, y - 1);
    if (x < 10 || x > Main::maxTilesX - 10 || y < 10 || y > Main::maxTilesY - 10 || !bed.IsLoaded() || !bed.active() ||
        bed.type() != TileID::Beds) {
        return false;
    }
    // Three columns by three rows above y must be free. For y = 100 these are rows 97 to 99. Water
    // does not obstruct, but lava does, and an unloaded cell fails without telling the player.
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 3; row < y; ++row) {
            const Tile tile = Main::tile(column, row);
            if (!tile.IsLoaded()) {
                return false;
            }
            if (WorldGen::SolidOrSlopedTile(tile) || (tile.liquid() > 0 && tile.lava())) {
                Main::NewText(Language::GetTextValue("Game.BedObstructed"), 255, 240, 20);
                return false;
            }
        }
    }
    return WorldGen::StartRoomCheck(x, y - 1);
}

} // namespace sod
