/*
 * Finds places where the player can stand and puts the player there. A place is named by its floor
 * tile, so the body takes up the rows above it. StandBeside searches around a cell with CanStand
 * as its test; PlaceToFight and ApproachNearest widen that search around a creature. TravelTo
 * makes the move and runs two frames, so whatever was read from the world before it may be out of
 * date afterwards.
 */
#include "playtest/Travel.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"

#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::playtest {
namespace {

constexpr int kTileSize = 16;

/// Many a cave's plates let boulders loose.
bool IsTrapped(Point feet) {
    constexpr int kReach = 4;
    // Covers nine columns, and the rows from three above the floor tile to one below it.
    for (int x = feet.X - kReach; x <= feet.X + kReach; x++) {
        for (int y = feet.Y - 3; y <= feet.Y + 1; y++) {
            if (const Tile tile = Main::tile(x, y); tile.active() && tile.type() == TileID::PressurePlates) {
                return true;
            }
        }
    }
    return false;
}

bool CanStand(Point feet, bool boldly) {
    const Tile floor = Main::tile(feet.X, feet.Y);
    const bool isFloor = floor.active() && (Main::tileSolid[floor.type()] || Main::tileSolidTop[floor.type()]);
    const Tile atFeet = Main::tile(feet.X, feet.Y - 1);
    // Shallow liquid at the feet is accepted if the tile two rows higher holds none. Boldly, any
    // depth will do, as long as there is no lava at the feet.
    const bool isDry =
        (atFeet.liquid() < 64 && Main::tile(feet.X, feet.Y - 3).liquid() == 0) || (boldly && !atFeet.lava());
    // Its guardians kill at a touch until it is opened.
    const bool isForbidden = Main::wallDungeon[atFeet.wall()] && !NPC::downedBoss3;
    // For a floor at (10, 20) the box begins at tile (9, 17) and spans three tiles each way, so it
    // ends right above the floor's own row.
    return isFloor && isDry && !isForbidden &&
           !Collision::SolidCollision(Vector2(feet.X - 1, feet.Y - 3) * kTileSize, 3 * kTileSize, 3 * kTileSize) &&
           (boldly || !IsTrapped(feet));
}

} // namespace

std::optional<Point> StandBeside(Point cell, bool boldly) {
    // Counted from the cell downwards: the floor right below it comes first. A nearer column wins
    // over a better row, as the columns are the outer loop.
    constexpr std::array kFloorsBeside{1, 2, 3, 0, 4};
    constexpr std::array kFloorsAbove{-1, -2};
    const auto find = [&](std::span<const int> floors) -> std::optional<Point> {
        for (const int dx : {0, -1, 1, -2, 2, -3, 3}) {
            for (const int dy : floors) {
                if (const Point feet(cell.X + dx, cell.Y + dy); CanStand(feet, boldly)) {
                    return feet;
                }
            }
        }
        return std::nullopt;
    };
    const std::optional<Point> beside = find(kFloorsBeside);
    // Floors above the cell are a last resort, tried only boldly and when the other rows have
    // failed in all seven columns.
    return beside || !boldly ? beside : find(kFloorsAbove);
}

void TravelTo(Session& session, Point feet) {
    Player& player = Main::LocalPlayer();
    // Centres the body on the tile, with its lower edge on the floor's top: a width of 20 at
    // column 100 gives an X of 1598, and thus a middle of 1608.
    player.position = {feet.X * kTileSize + (kTileSize - player.width) / 2, feet.Y * kTileSize - player.height};
    player.oldPosition = player.position;
    player.velocity = {};
    // Without this the way from the old place might count as a fall.
    player.fallStart = ToInt(player.position.Y) / kTileSize;
    Main::renderNow() = true;
    session.aid.teleports++;
    session.Step(2);
    player.ForceUpdateBiomes();
}

// Tries the nearest columns first, the left before the right, and each from top to bottom.
// StandBeside may shift the place by up to three columns, so it can end up 5 to 28 columns away.
std::optional<Point> PlaceToFight(const NPC& foe) {
    constexpr int kNearest = 8;
    constexpr int kFarthest = 25;
    constexpr int kRows = 25;
    const Player& player = Main::LocalPlayer();
    const Point cell = foe.Bottom().ToTileCoordinates();
    const auto seesFoe = [&](Point feet) {
        // The upper left corner of the body as it would stand there, since the sight is tested
        // before the player moves.
        const Vector2 corner(feet.X * kTileSize, feet.Y * kTileSize - player.height);
        return Collision::CanHit(corner, player.width, player.height, foe.position, foe.width, foe.height);
    };
    for (int aside = kNearest; aside <= kFarthest; aside++) {
        for (const int x : {cell.X - aside, cell.X + aside}) {
            for (int y = cell.Y - kRows; y <= cell.Y + kRows; y++) {
                if (const std::optional<Point> feet = StandBeside({x, y}); feet && seesFoe(*feet)) {
                    return feet;
                }
            }
        }
    }
    return std::nullopt;
}

bool IsEvilAbout() {
    return NPC::AnyNPCs(NPCID::EaterofWorldsHead) || NPC::AnyNPCs(NPCID::ZezavorEzavovi);
}

bool HasLeftEvil() {
    const Player& player = Main::LocalPlayer();
    // Also false when neither creature is about, so it cannot serve as a test of the place alone.
    return IsEvilAbout() && !player.ZoneCorrupt() && !player.ZoneCrimson();
}

bool ApproachNearest(Session& session, const std::function<bool(const NPC&)>& isWanted) {
    const Vector2 from = Main::LocalPlayer().Center();
    // Sorted by distance, so the nearest comes first; of two at the very same distance the first
    // is kept.
    std::map<float, Point> places;
    for (const NPC& npc : ActiveNPCs()) {
        if (isWanted(npc)) {
            places.emplace(npc.Distance(from), npc.Center().ToTileCoordinates());
        }
    }
    // Some hover over a lake, whose shore must do.
    constexpr int kFarthestAside = 60;
    for (const auto& [distance, cell] : places) {
        // Looks straight below first, then 5, 10 and up to 60 columns to either side. The next
        // creature is tried only when all of these fail.
        for (int aside = 0; aside <= kFarthestAside; aside += 5) {
            for (const int x : {cell.X - aside, cell.X + aside}) {
                for (int y = cell.Y; y < cell.Y + 60; y++) {
                    if (const std::optional<Point> feet = StandBeside({x, y})) {
                        TravelTo(session, *feet);
                        return true;
                    }
                    // Below its bed there may be a cave.
                    if (WorldGen::SolidTile(x, y + 1) && !WorldGen::SolidTile(x, y)) {
                        // The first solid ground under an open tile ends this column.
                        break;
                    }
                }
            }
        }
    }
    // Nobody was wanted or no place was found; the player has not been moved.
    return false;
}

} // namespace sod::playtest
