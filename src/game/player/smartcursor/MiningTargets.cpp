// Where the smart cursor aims axes, pickaxes and hammers.
#include "content/ids/Limits.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/actions/Mining.h"
#include "game/player/smartcursor/SmartCursorSteps.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::SmartCursorHelper {
namespace {

/// Whether a frame shows a branch or root whose trunk is on the given side.
bool HasTrunkOn(int side, int frameX, int frameY) {
    const bool isRoot = frameY >= 132 && frameY <= 176;
    if (side > 0) {
        return (frameX == 44 && (frameY >= 198 || isRoot)) || (frameX == 66 && frameY < 45);
    }
    return (frameX == 66 && frameY >= 198) || (frameX == 88 && frameY >= 66 && frameY <= 110) ||
           (frameX == 22 && isRoot);
}

// Steps from a branch or root to the column of its trunk. The tile is read again on each pass, so
// after a move to the right the left test looks at the new cell. A neighbour out of reach is not
// entered.
int TrunkColumn(const SmartCursorUsageInfo& info, int x, int y) {
    for (const int side : {1, -1}) {
        const Tile tile = Main::tile(x, y);
        if (info.InReach(x + side, y) && HasTrunkOn(side, tile.frameX(), tile.frameY())) {
            x += side;
        }
    }
    return x;
}

// Works like TrunkColumn, but one side can move x twice, because the second test reads the cell
// where the first arrived. Frame column 54 moves one cell right, and if that cell shows (108, 36),
// x moves right again.
int CactusColumn(const SmartCursorUsageInfo& info, int x, int y) {
    for (const int side : {1, -1}) {
        if (!info.InReach(x + side, y)) {
            continue;
        }
        if (Main::tile(x, y).frameX() == (side > 0 ? 54 : 36)) {
            x += side;
        }
        if (Main::tile(x, y).frameX() == 108 && Main::tile(x, y).frameY() == (side > 0 ? 36 : 18)) {
            x += side;
        }
    }
    return x;
}

// Finds the cell that stands for the whole plant: sideways to the trunk, then down while the cell
// below holds the same type and is in reach. Palm and mushroom trees skip the sideways part, and
// other types give back the cell itself.
Point BaseOfPlant(const SmartCursorUsageInfo& info, int x, int y, int type) {
    if (TileID::Sets::IsATreeTrunk[type]) {
        x = TrunkColumn(info, x, y);
    } else if (type == TileID::Cactus) {
        x = CactusColumn(info, x, y);
    } else if (type != TileID::PalmTree && type != TileID::MushroomTrees) {
        return {x, y};
    }
    while (Holds(Main::tile(x, y), type) && Holds(Main::tile(x, y + 1), type) && info.InReach(x, y + 1)) {
        ++y;
    }
    return {x, y};
}

bool IsChoppable(Tile tile) {
    return tile.active() && Main::tileAxe[tile.type()] && !TileID::Sets::IgnoreSmartCursorPriorityAxe[tile.type()];
}

/// The lines along which a passage of the player's size is dug toward the cursor.
struct Tunnel {
    /// The signs of the direction.
    Point heading;
    std::vector<Point> starts;
    std::vector<Point> ends;
    Point endCorner;
};

// Levels or plumbs the aim when one axis outweighs the other more than three times. An offset of
// (100, 20) gives the heading (1, 0), since 100 > 60, while (60, 20) stays diagonal as (1, 1). The
// centre is written into `info.mouse` itself, so the change outlasts the call.
Point SnapHeading(SmartCursorUsageInfo& info) {
    const Vector2 centre = info.player.Center();
    const Vector2 offset = info.mouse - centre;
    if (Abs(offset.X) > 3 * Abs(offset.Y)) {
        info.mouse.Y = centre.Y;
    } else if (Abs(offset.Y) > 3 * Abs(offset.X)) {
        info.mouse.X = centre.X;
    }
    return {SignOf(info.mouse.X - centre.X), SignOf(info.mouse.Y - centre.Y)};
}

void DropUnloaded(std::vector<Point>& cells) {
    std::erase_if(cells, [](Point cell) { return !Main::tile(cell.X, cell.Y).IsLoaded(); });
}

/// `shaftWidth` is that of a tunnel straight up or down, in pixels.
Tunnel PlanTunnel(SmartCursorUsageInfo& info, float shaftWidth) {
    const Player& player = info.player;
    Tunnel tunnel{.heading = SnapHeading(info)};
    const Vector2 mouse = info.mouse;
    const int half = player.width / 2;
    // Pixels from the player's middle to the leading edge: for a width of 20, 9 to the right, -9
    // to the left, 0 when the heading is vertical.
    const int side = tunnel.heading.X * (half - 1);
    const bool climbs = tunnel.heading.Y == -1 && tunnel.heading.X != 0;
    const int rowStep = climbs ? -1 : 1;
    // A diagonal climb counts rows up from the feet, the other headings down from the head. With a
    // top at 160 and a height of 42 that is row 12 or row 10. The pixel taken off keeps feet that
    // end on a border out of the row below.
    const int startRow = climbs ? ToInt((player.position.Y + player.height - 1) / kTileSize)
                                : ToInt((ToDouble(player.position.Y) + 0.1) / kTileSize);
    int endRow = climbs ? ToInt((mouse.Y + player.height / 2 - 1) / kTileSize)
                        : ToInt((ToDouble(mouse.Y) + 0.1 - (player.height / 2 + 1)) / kTileSize);
    // A player of height 42 whose top lies on a border, say at 160, gets start row 10 but end row
    // (181 + 0.1 - 22) / 16, cut to 9. The extra row makes the level line end where it began.
    if (tunnel.heading.Y == 0 && player.gravDir == -1) {
        ++endRow;
    }
    endRow = Clamp(endRow, 10, Main::maxTilesY - 10);
    tunnel.endCorner = {ToInt((mouse.X + side) / kTileSize), endRow};

    // One line for each row of the body: a height of 42 gives three. A diagonal heading runs this
    // loop and the next and gets both sets of lines; a zero heading gets none.
    for (int row = 0; tunnel.heading.X != 0 && row * 16 < player.height; ++row) {
        tunnel.starts.emplace_back(ToInt((player.position.X + half + side) / kTileSize), startRow + row * rowStep);
        tunnel.ends.emplace_back(tunnel.endCorner.X, endRow + row * rowStep);
    }
    const float widthToClear = tunnel.heading.X == 0 ? shaftWidth : player.width;
    for (int column = 0; tunnel.heading.Y != 0 && column * 16 < widthToClear; ++column) {
        tunnel.starts.emplace_back(ToInt(player.position.X / kTileSize) + column, startRow);
        tunnel.ends.emplace_back(ToInt((mouse.X - half) / kTileSize) + column, endRow);
    }
    DropUnloaded(tunnel.starts);
    return tunnel;
}

bool IsGamepadAtRest() {
    return PlayerInput::UsingGamepad() && PlayerInput::Triggers().Current.GetNavigatorDirections() == Vector2::Zero &&
           PlayerInput::GamepadThumbstickLeft.Length() < 0.05f && PlayerInput::GamepadThumbstickRight.Length() < 0.05f;
}

// Puts X in the low 16 bits and Y above them, so (5, 3) becomes 5 + 3 * 65536 = 196613. X must lie
// between 0 and 65535, or it would spill into Y.
constexpr int Pack(Point cell) {
    return cell.X | (cell.Y << 16);
}

// The cells under the hooks, packed so that comparing one integer finds them.
std::vector<int> GrappledCells(const Player& player) {
    std::vector<int> cells;
    for (int hook = 0; hook < player.grapCount; ++hook) {
        cells.push_back(Pack((Main::projectile[player.grappling[hook]].Center() / kTileSize).ToPoint()));
    }
    return cells;
}

/// Players who dig from one spot measure from different points, so that they work on different blocks.
Vector2 DiggingReference(const Player& player) {
    const Vector2 centre = player.Center();
    if (!Main::NetClient()) {
        return centre;
    }
    int earlier = 0;
    int earlierAtSameHeight = 0;
    int later = 0;
    for (int index = 0; index < Main::maxPlayers; ++index) {
        const Player& other = Main::player[index];
        if (index == player.whoAmI || !other.active || other.dead || other.HeldItem().pick <= 0 ||
            other.itemAnimation <= 0) {
            continue;
        }
        const float distance = centre.Distance(other.Center());
        if (distance <= 8) {
            ++(index < player.whoAmI ? earlier : later);
        }
        if (index < player.whoAmI && distance <= 80 && Abs(other.Center().Y - centre.Y) <= 12) {
            ++earlierAtSameHeight;
        }
    }
    // Lower indices take precedence, so players reach different answers from the same list. With 2
    // and 5 digging on one spot, 2 counts one later digger and shifts 12 pixels left, while 5
    // counts one earlier digger at its height and shifts 12 right and 12 up.
    if (earlier > 0) {
        return centre + Vector2(earlier % 2 == 1 ? 12 : -12, earlierAtSameHeight % 2 == 1 ? -12 : 0);
    }
    return later > 0 ? centre + Vector2(later % 2 == 1 ? -12 : 12, 0) : centre;
}

Focus FindWallInTunnel(SmartCursorUsageInfo& info) {
    Tunnel tunnel = PlanTunnel(info, ToFloat(info.player.width));
    DropUnloaded(tunnel.ends);
    NearestCell nearest(info, info.player.Center());
    for (size_t line = 0; line < Min(tunnel.starts.size(), tunnel.ends.size()); ++line) {
        const Point start = tunnel.starts[line];
        const Point end = tunnel.ends[line];
        Point stop;
        Collision::TupleHitLineWall(start.X, start.Y, end.X, end.Y, stop.X, stop.Y);
        // (-1, -1) counts as no stop. A stop short of the end is accepted as a wall, but one at
        // the end needs HitWallSubstep to confirm it.
        if (stop != Point(-1, -1) && (stop != end || Collision::HitWallSubstep(end.X, end.Y)) &&
            !Holds(Main::tile(stop.X, stop.Y), TileID::DemonAltar)) {
            nearest.Offer(stop.X, stop.Y);
        }
    }
    return nearest.Result();
}

} // namespace

// Offers the base of each plant instead of the cell that was found, so plants compete by the
// distance from cursor to base. Many cells of a tree offer the same base, which is harmless, as an
// equal distance does not replace the first.
Focus Step_Axe(SmartCursorUsageInfo& info) {
    if (info.item.axe <= 0) {
        return {};
    }
    NearestCell nearest(info);
    info.ForEachCell([&](int x, int y, Tile tile) {
        if (IsChoppable(tile)) {
            const Point base = BaseOfPlant(info, x, y, tile.type());
            nearest.Offer(base.X, base.Y);
        }
    });
    return nearest.Result();
}

// Looks at the single cell under the mouse, and wants a tile that is not a block but that the item
// has power over. It has to run before Step_Pickaxe_MineSolids, which can move `info.mouse`.
Focus Step_ForceCursorToAnyMinableThing(SmartCursorUsageInfo& info) {
    if (GUI::IsControllerActive()) {
        return {};
    }
    const Point cell = info.mouse.ToTileCoordinates();
    const Tile tile = Main::tile(cell.X, cell.Y);
    if (!info.InReach(cell.X, cell.Y) || !tile.active() || WorldGen::IsBlock(tile) ||
        !WorldGen::CanKillTile(cell.X, cell.Y)) {
        return {};
    }
    return PowerOver(tile.type(), info.item) > 0 ? Focus(cell) : std::nullopt;
}

Focus Step_Pickaxe_MineShinies(SmartCursorUsageInfo& info) {
    if (info.item.pick <= 0) {
        return {};
    }
    const auto worth = [](Tile tile) {
        return tile.active() ? TileID::Sets::SmartCursorPickaxePriorityOverride[tile.type()] : 0;
    };
    // Starting at 1 shuts out tiles worth 0. With worths 0, 2 and 5 in reach, the nearest 5 wins
    // even if a 2 is closer; with zeros alone nothing matches and the next step gets its turn.
    int best = 1;
    info.ForEachCell([&](int, int, Tile tile) { best = Max(best, worth(tile)); });
    return FindNearest(info, [&](int, int, Tile tile) { return worth(tile) == best; });
}

Focus Step_Pickaxe_MineSolids(SmartCursorUsageInfo& info) {
    if (info.item.pick <= 0) {
        return {};
    }
    const Player& player = info.player;
    // Without stick input the aim goes far ahead in the facing direction. The offset has no
    // vertical part, so SnapHeading yields a level tunnel.
    if (IsGamepadAtRest()) {
        info.mouse = player.Center() + Vector2(1000 * player.direction, 0);
    }
    // A body between two columns can rest on a third. A shaft takes that one too, or it would hold the player up.
    const Tunnel tunnel = PlanTunnel(info, player.width + Mod(player.position.X, 16.f));
    if (!WorldGen::InWorld(tunnel.endCorner.X, tunnel.endCorner.Y, 40)) {
        return {};
    }

    const std::vector<int> grappled = GrappledCells(player);
    const int down = ToInt(player.gravDir);
    NearestCell nearest(info, DiggingReference(player));
    for (size_t line = 0; line < tunnel.starts.size(); ++line) {
        const Point start = tunnel.starts[line];
        const Point end = tunnel.ends[line];
        Point stop;
        if (!Collision::TupleHitLine(start.X, start.Y, end.X, end.Y, tunnel.heading.X * down, -tunnel.heading.Y * down,
                                     grappled, stop.X, stop.Y)) {
            continue;
        }
        const Tile tile = Main::tile(stop.X, stop.Y);
        // Decides only for a stop at the end of its line; an earlier stop skips this test.
        // CanKillTile applies to both.
        const bool inTheWay =
            WorldGen::IsBlock(tile) && !tile.inActive() && std::ranges::count(grappled, Pack(stop)) == 0;
        if ((stop != end || inTheWay) && WorldGen::CanKillTile(stop.X, stop.Y)) {
            nearest.Offer(stop.X, stop.Y);
        }
    }
    return nearest.Result();
}

Focus Step_Hammers(SmartCursorUsageInfo& info) {
    if (info.item.hammer <= 0) {
        return {};
    }
    // The tunnel comes first. The fallback takes the wall nearest to `info.mouse`, which
    // PlanTunnel may have straightened by then.
    Focus wall = FindWallInTunnel(info);
    if (!wall) {
        wall = FindNearest(info, [](int x, int y, Tile tile) {
            return tile.wall() > 0 && Collision::HitWallSubstep(x, y) && !Holds(tile, TileID::DemonAltar);
        });
    }
    if (wall) {
        // The swing is meant for the wall, not for the block in front of it.
        info.player.poundRelease = false;
    }
    return wall;
}

} // namespace sod::SmartCursorHelper
