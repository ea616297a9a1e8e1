// Placing what needs a neighbour to hold on to: torches, switches, crystals, moss and doors.

#include "game/world/editing/PlacementRules.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/TreeChecks.h"
#include "game/world/objects/Anchors.h"
#include "game/world/objects/Doors.h"

namespace sod::WorldGen {
namespace {

// Distance in frameY between torch styles: style 3 starts at 66.
constexpr int kTorchPitch = 22;

// Framing comes last, so callers that choose a frame write it before they call this.
void PutAndFrame(const Placement& placement) {
    placement.Put(placement.type);
    SquareTileFrame(placement.x, placement.y);
}

/// Whether the test holds for the types of a cell and of those above and below it.
template <class Test>
bool IsMidTrunk(int x, int y, Test isTrunk) {
    // Both neighbours must pass too, so the end cells of a trunk do not count: of a trunk in rows
    // 10 to 14, only rows 11 to 13 hold anything.
    return isTrunk(Main::tile(x, y - 1).type()) && isTrunk(Main::tile(x, y).type()) &&
           isTrunk(Main::tile(x, y + 1).type());
}

bool HoldsTorchFromSide(const Placement& torch, int dx) {
    const Tile side = Main::tile(torch.x + dx, torch.y);
    // The left neighbour fails on a right slope and the right one on a left slope; a slope of the
    // other kind does not matter here.
    if (!side.active() || (dx < 0 ? side.rightSlope() : side.leftSlope())) {
        return false;
    }
    const int type = side.type();
    return (Main::tileSolid[type] && !Main::tileSolidTop[type] && !TileID::Sets::NotReallySolid[type]) ||
           TileID::Sets::IsBeam[type] || IsMidTrunk(torch.x + dx, torch.y, IsTreeType);
}

bool HoldsTorchFromBelow(int x, int y) {
    const Tile floor = Main::tile(x, y);
    const int type = floor.type();
    if (!floor.active() || !Main::tileSolid[type]) {
        return false;
    }
    if (TileID::Sets::Platforms[type] && TopEdgeCanBeAttachedTo(x, y)) {
        return true;
    }
    // Among blocks with only a solid top, the planter box alone gets through here, and even it
    // must have its full shape.
    return (!Main::tileSolidTop[type] || type == TileID::PlanterBox) && !TileID::Sets::NotReallySolid[type] &&
           floor.blockType() == Tile::Type_Solid;
}

void PlaceTorch(const Placement& torch) {
    if (torch.tile.wall() != WallID::None || HoldsTorchFromSide(torch, -1) || HoldsTorchFromSide(torch, 1) ||
        HoldsTorchFromBelow(torch.x, torch.y + 1)) {
        torch.tile.frameY(torch.style * kTorchPitch);
        PutAndFrame(torch);
    }
}

bool HoldsSwitchFromSide(int x, int y) {
    const Tile side = Main::tile(x, y);
    if (!IsFullBlockHeader(side.sTileHeader()) || TileID::Sets::NotReallySolid[side.type()]) {
        return false;
    }
    // Stricter than for torches: TileID::Trees is the one trunk type that counts.
    return SolidTile(x, y) || TileID::Sets::IsBeam[side.type()] ||
           IsMidTrunk(x, y, [](int type) { return type == TileID::Trees; });
}

void PlaceSwitch(const Placement& placement) {
    const int x = placement.x;
    const int y = placement.y;
    // A wall behind helps only TileID::Switches; the pressure pad shares this rule but needs the
    // floor or a side.
    const bool onWall = placement.type == TileID::Switches && placement.tile.wall() != WallID::None;
    const bool onFloor = Main::tile(x, y + 1).nactive() && SolidTile(x, y + 1);
    if (onWall || onFloor || HoldsSwitchFromSide(x - 1, y) || HoldsSwitchFromSide(x + 1, y)) {
        PutAndFrame(placement);
    }
}

bool TouchesBlock(int x, int y, bool noDoors) {
    // The caller's noDoors reaches the left and right tests only; the cells above and below are
    // tested without it.
    return SolidTile(x - 1, y, noDoors) || SolidTile(x + 1, y, noDoors) || SolidTile(x, y - 1) || SolidTile(x, y + 1);
}

void PutRandomVariant(const Placement& placement) {
    // The column is the style, and the row is one of three drawn from genRand.
    placement.tile.SetFrameXY(placement.style * kFramePitch, genRand().Next(3) * kFramePitch);
    PutAndFrame(placement);
}

void PlaceLongMossOn(const Placement& moss, const Main::PerTile<bool>& grounds) {
    const auto isGround = [&](int dx, int dy) {
        return grounds[Main::tile(moss.x + dx, moss.y + dy).type()] && SolidTile(moss.x + dx, moss.y + dy);
    };
    if (isGround(-1, 0) || isGround(1, 0) || isGround(0, -1) || isGround(0, 1)) {
        PutRandomVariant(moss);
    }
}

/// The cell is the door's bottom if there is a lintel three cells up, or else its top.
PlacementResult PlaceDoorFromEnd(const Placement& door) {
    // Upwards is tried first. With the cell at y 50, a dy of -1 needs 49 and 48 free and a solid
    // block at 47; the door then covers 48 to 50, and PlaceDoor gets its middle, 49.
    for (const int dy : {-1, 1}) {
        const Tile end = Main::tile(door.x, door.y + 3 * dy);
        if (!Main::tile(door.x, door.y + dy).active() && !Main::tile(door.x, door.y + 2 * dy).active() &&
            end.active() && Main::tileSolid[end.type()]) {
            PlaceDoor(door.x, door.y + dy, door.type, door.style);
            SquareTileFrame(door.x, door.y);
            return PlacementResult::Attempted;
        }
    }
    return PlacementResult::Refused;
}

} // namespace

// Attempted means that a rule for the type exists and ran, not that the cell changed: a torch with
// nothing to hold it also ends that way.
PlacementResult PlaceByRule(const Placement& placement) {
    switch (placement.type) {
    case TileID::Torches:
        PlaceTorch(placement);
        break;
    case TileID::ClosedDoor:
        return PlaceDoorFromEnd(placement);
    case TileID::Crystals:
    case TileID::HolidayLights:
        if (TouchesBlock(placement.x, placement.y, false)) {
            placement.tile.frameX(placement.style * kFramePitch);
            PutAndFrame(placement);
        }
        break;
    case TileID::ExposedGems:
        if (TouchesBlock(placement.x, placement.y, true)) {
            PutRandomVariant(placement);
        }
        break;
    case TileID::LongMoss:
        // The two calls are independent: moss touching both kinds of ground is put twice, and the
        // second call draws the variant again.
        PlaceLongMossOn(placement, Main::tileMoss);
        PlaceLongMossOn(placement, TileID::Sets::tileMossBrick);
        break;
    case TileID::Switches:
    case TileID::ProjectilePressurePad:
        PlaceSwitch(placement);
        break;
    case TileID::Traps:
        // No neighbour is tested for traps, and this branch runs no framing.
        placement.Put(placement.type);
        placement.tile.frameY(placement.style * kFramePitch);
        break;
    case TileID::ZavuzezsFlower:
    case TileID::GlowTulip:
        return PlaceRareFlower(placement);
    default:
        // PlaceFurniture runs only if PlacePlant returns false, so a type known to both is placed
        // as a plant.
        return PlacePlant(placement) || PlaceFurniture(placement) ? PlacementResult::Attempted
                                                                  : PlacementResult::NoRule;
    }
    return PlacementResult::Attempted;
}

} // namespace sod::WorldGen
