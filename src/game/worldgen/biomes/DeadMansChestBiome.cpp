/*
 * Turns a plain gold chest into a trapped one. Place checks the chest and the cave around it, then
 * builds a TrapPlan that records dart, boulder and explosive spots without touching a tile, and
 * gives up with the world unchanged if the plan is too thin. Otherwise it restyles the chest and
 * lets the plan place its traps and wires. GetPossibleChestsToTrapify makes a plan of its own for
 * each candidate, and Place later rolls a new one, so a listed chest can still be refused.
 */
#include "game/worldgen/biomes/DeadMansChestBiome.h"

#include "base/random/Ranges.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Chest.h"
#include "game/entities/Item.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {
namespace {

constexpr IntRange kNumberOfDartTraps{3, 6};
constexpr IntRange kNumberOfBoulderTraps{2, 4};
constexpr IntRange kNumberOfStepsBetweenBoulderTraps{2, 4};

constexpr int kChestFrameWidth = 36;
constexpr int kGoldChestStyle = 1;
constexpr int kDeadMansChestStyle = 4;

struct DartTrapPlacementAttempt {
    Point position;
    int directionX;
    int xPush;
};

struct BoulderPlacementAttempt {
    Point position;
    int yPush;
    int requiredHeight;
    int bestType;
};

struct WirePlacementAttempt {
    Point position;
    int dirX;
    int dirY;
    int steps;
};

int Roll(IntRange range) {
    return GenDice::Between(range.Minimum, range.Maximum);
}

bool IsContainer(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && TileID::Sets::IsAContainer[tile.type()];
}

bool IsWall(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && Main::tileSolid[tile.type()] && !IsContainer(x, y);
}

bool IsGoodSpotsForExplosive(int x, int y) {
    const int type = Main::tile(x, y).type();
    return IsWall(x, y) && !Main::tileFrameImportant[type] && !Main::tileSolidTop[type] && WorldGen::CanKillTile(x, y);
}

/// A gold chest on ordinary ground, in a cave of some size that has no wiring yet.
bool IsAGoodSpot(Point chest) {
    // Style is frameX / 36, so 36 to 71 count as gold, which covers both columns of the chest. The
    // caller has to pass the top-left corner, since row y + 2 is taken as the ground.
    const auto [x, y] = chest;
    const Tile tile = Main::tile(x, y);
    return WorldGen::InWorld(x, y, 50) && !WorldGen::oceanDepths(x, y) && tile.type() == TileID::Containers &&
           tile.frameX() / kChestFrameWidth == kGoldChestStyle &&
           TileID::Sets::CanBeClearedDuringGeneration[Main::tile(x, y + 2).type()] &&
           WorldGen::countWires(x, y, 20) == 0 && WorldGen::countTiles(x, y, false, true) >= 40;
}

void TurnGoldChestIntoDeadMansChest(Point corner) {
    Cells::Stamp(corner, {2, 2}, TileID::Containers2, {kDeadMansChestStyle * kChestFrameWidth, 0});
    if (!GenDice::OneIn(3)) {
        return;
    }
    if (const int slot = Chest::FindChest(corner.X, corner.Y); slot >= 0) {
        auto& items = Main::chest[slot]->item;
        // Items from slot 1 on move one place back, the last one is lost and slot 0 keeps its
        // item: A, B, C becomes A, sweater, B, C. Slot 1 is moved-from at this point, so it is
        // reset before it gets its defaults.
        std::shift_right(items.begin() + 1, items.end(), 1);
        items[1] = Item();
        items[1].SetDefaults(ItemID::DeadMansSweater);
    }
}

/// Covers `steps` + 1 cells.
void PlaceWireLine(Point start, int offsetX, int offsetY, int steps) {
    // A count of -1 lays nothing; the dart and boulder searches can both produce it.
    for (int i = 0; i <= steps; i++) {
        Main::tile(start.X + i * offsetX, start.Y + i * offsetY).wire(true);
    }
}

// The trap replaces the wall cell itself, and the wire includes that cell. From column 100 with
// direction -1 and push 8, the trap sits at 92 and nine cells are wired.
void ActuallyPlaceDartTrap(const DartTrapPlacementAttempt& dart) {
    const Point trap = dart.position + Point(dart.directionX * dart.xPush, 0);
    Cells::Stamp(trap, {1, 1}, TileID::Traps, {dart.directionX == -1 ? 18 : 0, 0});
    Cells::Flatten(trap.X, trap.Y);
    WorldGen::TileFrame(dart.position.X, dart.position.Y, true);
    PlaceWireLine(dart.position, dart.directionX, 0, dart.xPush);
}

/// The boulder rests in a stone niche, on a plug of blocks that the wire switches off.
void ActuallyPlaceBoulderTrap(const BoulderPlacementAttempt& boulder) {
    // With the ceiling at row 100 and a height of 4, `top` is 96: rows 96 and 97 become the
    // boulder's chamber, rows 98 to 100 the actuated plug, and rows 101 and 102 are cleared below
    // it.
    const auto [x, y] = boulder.position;
    const int top = y - boulder.requiredHeight;
    Cells::ForEach(x, top, x + 1, y + 2, [&](int i, int j) {
        const Tile tile = Main::tile(i, j);
        if (j < top + 2 || j > y) {
            tile.ClearTile();
            return;
        }
        if (!tile.active()) {
            Cells::Put(i, j, boulder.bestType);
        }
        Cells::Flatten(i, j);
        tile.actuator(true);
        tile.wire(true);
        WorldGen::TileFrame(i, j, true);
    });

    // Objects are spared: turning part of one to stone would leave the rest standing.
    Cells::ForEach(x - 2, top - 2, x + 3, top + 3, [](int i, int j) {
        if (const Tile tile = Main::tile(i, j); !Main::tileFrameImportant[tile.type()]) {
            tile.type(TileID::Stone);
        }
    });
    WorldGen::PlaceTile(x + 1, top + 1, TileID::Boulder);
    PlaceWireLine(boulder.position, 0, 1, boulder.yPush);
}

void ActuallyPlaceExplosive(Point position) {
    Cells::Stamp(position, {1, 1}, TileID::Explosives);
    Cells::Flatten(position.X, position.Y);
    WorldGen::TileFrame(position.X, position.Y, true);
}

/// The traps that would fit around one chest. Finding them changes nothing.
class TrapPlan {
public:
    explicit TrapPlan(Point chest) : _chest(chest), _foot(chest + Point(0, 1)) {
        FindBoulderTrapSpots();
        FindDartTrapSpots();
    }

    // Picks up to three cells, three rows below the chest's bottom row. With the chest's left
    // column at 100 and both gaps at 3, the scans cover columns 100 to 101, 104 to 107 and 93 to
    // 96.
    void FindExplosiveTrapSpots() {
        const int row = _foot.Y + 3;
        List<Point> candidates;
        const auto pickWith = [&](int from, int to) -> std::optional<Point> {
            for (int x = _foot.X + from; x <= _foot.X + to; x++) {
                if (IsGoodSpotsForExplosive(x, row)) {
                    candidates.Add({x, row});
                }
            }
            return candidates.empty() ? std::nullopt : std::optional(WorldGen::genRand().NextFromList(candidates));
        };

        const auto under = pickWith(0, 1);
        candidates.Clear();
        const int rightGap = GenDice::Next(2, 6);
        const auto right = pickWith(1 + rightGap, 4 + rightGap);
        const int leftGap = GenDice::Next(2, 6);
        // The list still holds the right-hand cells here, so this pick may fall on either side and
        // may repeat `right`, in which case the same cell is stamped twice.
        const auto eitherSide = pickWith(-4 - leftGap, -1 - leftGap);
        for (const auto& pick : {eitherSide, under, right}) {
            if (pick) {
                _explosives.Add(*pick);
            }
        }
    }

    // Darts are required; boulders and explosives can stand in for each other. The constructor
    // does not look for explosives, so without FindExplosiveTrapSpots a plan needs a boulder.
    bool AreThereEnoughTraps() const { return !_darts.empty() && !(_boulders.empty() && _explosives.empty()); }

    void Build() const {
        std::ranges::for_each(_darts, ActuallyPlaceDartTrap);
        for (const WirePlacementAttempt& wire : _wires) {
            PlaceWireLine(wire.position, wire.dirX, wire.dirY, wire.steps);
        }
        std::ranges::for_each(_boulders, ActuallyPlaceBoulderTrap);
        std::ranges::for_each(_explosives, ActuallyPlaceExplosive);
        PlaceWiresForExplosives();
    }

private:
    // Tries `count` + 1 columns around the chest's left column: a count of 2 and a step of 3 give
    // offsets -3, 0 and 3. The growing offsets keep `_boulders` sorted, which First and Last rely
    // on.
    void FindBoulderTrapSpots() {
        const int count = Roll(kNumberOfBoulderTraps);
        const int step = Roll(kNumberOfStepsBetweenBoulderTraps);
        for (int i = 0; i <= count; i++) {
            FindBoulderTrapSpot(_foot + Point(step * (i - count / 2), -6));
        }
        if (_boulders.empty()) {
            return;
        }
        const int left = Min(_foot.X, _boulders.First().position.X);
        const int right = Max(_foot.X, _boulders.Last().position.X);
        // This line runs 7 rows above the chest's bottom row, where the boulder wires come down,
        // and the next one joins it to the chest. With the bottom row at 200, a ceiling found
        // after 10 steps is row 184, and its 9 wire steps end at 193.
        _wires.Add({{left, _foot.Y - 7}, 1, 0, right - left});
        _wires.Add({_foot, 0, -1, 7});
    }

    void FindBoulderTrapSpot(Point from) {
        for (int yPush = 0; yPush < 50; yPush++) {
            if (Main::tile(from.X, from.Y - yPush).active()) {
                PlaceBoulderTrapSpot(from - Point(0, yPush), yPush);
                return;
            }
        }
    }

    void PlaceBoulderTrapSpot(Point ceiling, int yPush) {
        const auto [x, y] = ceiling;
        Array<int, TileID::Room> counts{};
        // The scan rejects and counts at once: the ten cells of the future chamber and plug must
        // be clearable or empty, and the plain solid ones are tallied by type to choose the filler
        // for gaps.
        const bool isUnfit = Cells::Any(x, y - 4, x + 1, y, [&](int i, int j) {
            const Tile tile = Main::tile(i, j);
            if (!tile.active()) {
                return false;
            }
            counts[tile.type()] += ToInt(!Main::tileFrameImportant[tile.type()] && Main::tileSolid[tile.type()]);
            return !TileID::Sets::CanBeClearedDuringGeneration[tile.type()] || IsContainer(i, j);
        });
        // The cells around the chamber must have no gap, or the boulder would not be enclosed. The
        // wider container test covers the same cells that ActuallyPlaceBoulderTrap turns to stone.
        const auto isOpen = [](int i, int j) { return !Main::tile(i, j).active(); };
        if (isUnfit || Cells::Any(x - 1, y - 5, x + 2, y - 2, isOpen) ||
            Cells::Any(x - 2, y - 6, x + 3, y - 1, IsContainer)) {
            return;
        }
        _boulders.Add({ceiling, yPush - 1, 4, ToInt(std::ranges::max_element(counts) - counts.begin())});
    }

    void FindDartTrapSpots() {
        const int count = Roll(kNumberOfDartTraps);
        int direction = GenDice::OneIn(2) ? -1 : 1;
        int highestRow = -1;
        // Rows go up from the chest's bottom and the sides alternate, so three rows starting left
        // give left, right, left. The wire climbs to the highest row with a trap, past rows that
        // got none.
        for (int row = 0; row < count; row++) {
            if (FindDartTrapSpotSingle(_foot - Point(0, row), direction)) {
                highestRow = row;
            }
            direction = -direction;
        }
        _wires.Add({_foot, 0, -1, highestRow});
    }

    // The first wall within 20 cells decides: if it is closer than 5 cells or cannot be replaced,
    // the row gets no trap, even when a better wall lies behind it.
    bool FindDartTrapSpotSingle(Point from, int direction) {
        for (int distance = 0; distance < 20; distance++) {
            const int x = from.X + direction * distance;
            if (!IsWall(x, from.Y)) {
                continue;
            }
            const Tile wall = Main::tile(x, from.Y);
            if (distance < 5 || wall.actuator() || Main::tileFrameImportant[wall.type()] ||
                !TileID::Sets::CanBeClearedDuringGeneration[wall.type()]) {
                return false;
            }
            _darts.Add({from, direction, distance});
            return true;
        }
        return false;
    }

    void PlaceWiresForExplosives() const {
        if (_explosives.empty()) {
            return;
        }
        const auto [left, right] = std::ranges::minmax(_explosives, {}, &Point::X);
        PlaceWireLine(_chest, 0, 1, left.Y - _chest.Y);
        PlaceWireLine(left, 1, 0, right.X - left.X);
    }

    Point _chest;
    /// The chest's bottom-left cell.
    Point _foot;
    List<DartTrapPlacementAttempt> _darts;
    List<WirePlacementAttempt> _wires;
    /// From left to right.
    List<BoulderPlacementAttempt> _boulders;
    List<Point> _explosives;
};

} // namespace

bool DeadMansChestBiome::Place(Point origin, StructureMap&) {
    if (!IsAGoodSpot(origin)) {
        return false;
    }
    TrapPlan plan(origin);
    plan.FindExplosiveTrapSpots();
    if (!plan.AreThereEnoughTraps()) {
        return false;
    }
    TurnGoldChestIntoDeadMansChest(origin);
    plan.Build();
    return true;
}

List<int> DeadMansChestBiome::GetPossibleChestsToTrapify(StructureMap& structures) {
    auto validTiles = TileID::Sets::GeneralPlacementTiles;
    validTiles[TileID::Containers] = validTiles[TileID::Containers2] = true;

    List<int> slots;
    for (int slot = 0; slot < Main::chest.Length(); slot++) {
        if (!Main::chest[slot]) {
            continue;
        }
        const Point corner(Main::chest[slot]->x, Main::chest[slot]->y);
        // No explosives are searched here, so a listed chest had at least one dart and one boulder
        // spot. The plan draws random numbers, which chests that fail the first test do not use
        // up.
        if (IsAGoodSpot(corner) && TrapPlan(corner).AreThereEnoughTraps() &&
            structures.CanPlace({corner.X, corner.Y, 1, 1}, validTiles, 10)) {
            slots.Add(slot);
        }
    }
    return slots;
}

} // namespace sod
