// The searches of the smart cursor. Each step tests whether the held item is its own, and gives the cell it found.
#pragma once

#include "game/entities/Item.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {

class Player;

namespace SmartCursorHelper {

using Focus = std::optional<Point>;

struct SmartCursorUsageInfo {
    Player& player;
    const Item& item;
    /// In world pixels. The digging steps straighten it for those that follow.
    Vector2 mouse;
    /// The cell under the cursor.
    Point screenTarget;
    // The reach in cells, both ends included.
    int reachableStartX = 0;
    int reachableEndX = 0;
    int reachableStartY = 0;
    int reachableEndY = 0;
    int paintLookup = 0;
    int paintCoatingLookup = 0;

    bool InReach(int x, int y) const {
        return x >= reachableStartX && x <= reachableEndX && y >= reachableStartY && y <= reachableEndY;
    }
    Tile Pointed() const { return Main::tile(screenTarget.X, screenTarget.Y); }
    bool PointsAtFreeCellInReach() const { return InReach(screenTarget.X, screenTarget.Y) && !Pointed().active(); }

    /// Column by column, which decides between cells that are equally near.
    template <class Visit>
    void ForEachCell(Visit visit) const {
        for (int x = reachableStartX; x <= reachableEndX; ++x) {
            for (int y = reachableStartY; y <= reachableEndY; ++y) {
                visit(x, y, Main::tile(x, y));
            }
        }
    }
};

/// Keeps the first of the offered cells that are nearest to a point.
class NearestCell {
public:
    explicit NearestCell(const SmartCursorUsageInfo& info) : NearestCell(info, info.mouse) {}
    NearestCell(const SmartCursorUsageInfo& info, Vector2 reference) : _info(info), _reference(reference) {}

    void Offer(int x, int y);
    /// Nothing when the nearest cell is out of reach.
    Focus Result() const { return _best && _info.InReach(_best->X, _best->Y) ? _best : std::nullopt; }

private:
    const SmartCursorUsageInfo& _info;
    Vector2 _reference;
    Focus _best;
    float _distance = 0;
};

/// The cell in reach nearest to the cursor that `qualifies`.
template <class Test>
Focus FindNearest(const SmartCursorUsageInfo& info, Test qualifies) {
    NearestCell nearest(info);
    info.ForEachCell([&](int x, int y, Tile tile) {
        if (qualifies(x, y, tile)) {
            nearest.Offer(x, y);
        }
    });
    return nearest.Result();
}

/// Left, right, above, below.
inline constexpr Point kSides[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

inline bool Holds(Tile tile, int type) {
    return tile.active() && tile.type() == type;
}

inline bool IsUnshaped(Tile tile) {
    return !tile.halfBrick() && tile.slope() == 0;
}

inline bool IsFirmGround(Tile tile) {
    return tile.nactive() && IsUnshaped(tile);
}

/// Empty, or holding something that gives way to what is placed.
bool IsOpen(Tile tile);
/// The same, but growing herbs do not give way.
bool IsOpenSparingHerbs(Tile tile);

Focus Step_Axe(SmartCursorUsageInfo& info);
Focus Step_ForceCursorToAnyMinableThing(SmartCursorUsageInfo& info);
Focus Step_Pickaxe_MineShinies(SmartCursorUsageInfo& info);
Focus Step_Pickaxe_MineSolids(SmartCursorUsageInfo& info);
Focus Step_Hammers(SmartCursorUsageInfo& info);

Focus Step_ColoredWrenches(SmartCursorUsageInfo& info);
Focus Step_MulticolorWrench(SmartCursorUsageInfo& info);
Focus Step_ActuationRod(SmartCursorUsageInfo& info);
Focus Step_WireCutter(SmartCursorUsageInfo& info);
Focus Step_Actuators(SmartCursorUsageInfo& info);
Focus Step_PaintRoller(SmartCursorUsageInfo& info);
Focus Step_PaintBrush(SmartCursorUsageInfo& info);
Focus Step_PaintScrapper(SmartCursorUsageInfo& info);
Focus Step_LawnMower(SmartCursorUsageInfo& info);
Focus Step_EmptyBuckets(SmartCursorUsageInfo& info);

Focus Step_Platforms(SmartCursorUsageInfo& info);
Focus Step_MinecartTracks(SmartCursorUsageInfo& info);
Focus Step_Walls(SmartCursorUsageInfo& info);
Focus Step_Pigronata(SmartCursorUsageInfo& info);
Focus Step_Boulders(SmartCursorUsageInfo& info);
Focus Step_Torch(SmartCursorUsageInfo& info);
Focus Step_BlocksLines(SmartCursorUsageInfo& info);

Focus Step_PumpkinSeeds(SmartCursorUsageInfo& info);
Focus Step_GrassSeeds(SmartCursorUsageInfo& info);
Focus Step_Acorns(SmartCursorUsageInfo& info);
Focus Step_GemCorns(SmartCursorUsageInfo& info);
Focus Step_AlchemySeeds(SmartCursorUsageInfo& info);
Focus Step_PlanterBox(SmartCursorUsageInfo& info);
Focus Step_ClayPots(SmartCursorUsageInfo& info);
Focus Step_StaffOfRegrowth(SmartCursorUsageInfo& info);

} // namespace SmartCursorHelper

} // namespace sod
