/*
 * Attaches signs and similar two by two objects to a floor, ceiling, side block or wall, and
 * breaks them when no support is left. ChooseSpot turns the given cell into a footprint for
 * placing. CheckSign later rebuilds that footprint, and Reattach either turns it to a support that
 * still holds or reports failure to BreakSign. The frame's column stores the attachment, so the
 * order of the enum must match the sheet in both directions.
 */
#include "game/world/objects/Signs.h"

#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/Sign.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/objects/Anchors.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/HeldItems.h"
#include "game/world/tileentities/TEItemFrame.h"

namespace sod::WorldGen {
namespace {

constexpr int kSignFrames = 36;

/// What holds a sign, in the order of the sheet's columns.
enum class Attachment { Floor, Ceiling, Left, Right, Wall };

Footprint SignAt(int type, int left, int top, Attachment attachment) {
    // Right, the fourth attachment, gives X 3 * 36 = 108.
    return {type, left, top, 2, 2, {static_cast<int>(attachment) * kSignFrames, 0}};
}

bool IsSideBlock(int x, int y) {
    return IsCeiling(x, y) && !Main::tileNoAttach[Main::tile(x, y).type()];
}

std::optional<Footprint> ChooseSpot(int x, int y, int type) {
    // Types other than these four take the cell as their top-left and the floor frame; their
    // support is not tested here.
    if (type != TileID::Signs && type != TileID::AnnouncementBox && type != TileID::ArrowSign &&
        type != TileID::PaintedArrowSign) {
        return SignAt(type, x, y, Attachment::Floor);
    }
    if (SolidTile2(x, y + 1) && SolidTile2(x + 1, y + 1)) {
        // The cell becomes the bottom row here, so that the sign rests on the floor beneath it.
        return SignAt(type, x, y - 1, Attachment::Floor);
    }
    if (IsCeiling(x, y - 1) && IsCeiling(x + 1, y - 1)) {
        return SignAt(type, x, y, Attachment::Ceiling);
    }
    if (IsSideBlock(x - 1, y) && IsSideBlock(x - 1, y + 1)) {
        return SignAt(type, x, y, Attachment::Left);
    }
    if (IsSideBlock(x + 1, y) && IsSideBlock(x + 1, y + 1)) {
        // The cell becomes the right column, next to the block that holds the sign.
        return SignAt(type, x - 1, y, Attachment::Right);
    }
    const Footprint onWall = SignAt(type, x, y, Attachment::Wall);
    return onWall.IsWalled() ? std::optional(onWall) : std::nullopt;
}

// Tries supports in the same order as ChooseSpot, so a sign with several prefers the floor and
// takes the wall last.
std::optional<Attachment> FindAttachment(const Footprint& sign) {
    if (sign.StandsOn(TopEdgeCanBeAttachedTo)) {
        return Attachment::Floor;
    }
    if (sign.HangsFrom(BottomEdgeCanBeAttachedTo)) {
        return Attachment::Ceiling;
    }
    if (RightEdgeCanBeAttachedTo(sign.left - 1, sign.top) && RightEdgeCanBeAttachedTo(sign.left - 1, sign.top + 1)) {
        return Attachment::Left;
    }
    // The sign is two cells wide, so left + 2 is the first column beyond it.
    if (LeftEdgeCanBeAttachedTo(sign.left + 2, sign.top) && LeftEdgeCanBeAttachedTo(sign.left + 2, sign.top + 1)) {
        return Attachment::Right;
    }
    return sign.IsWalled() ? std::optional(Attachment::Wall) : std::nullopt;
}

/// Turns the sign to whatever holds it; false when nothing does.
bool Reattach(Footprint sign) {
    // Tombstones only ever stand, and their frame is left as it is.
    if (sign.type == TileID::Tombstones) {
        return sign.StandsOn(SolidTileAllowBottomSlope);
    }
    const std::optional<Attachment> attachment = FindAttachment(sign);
    if (attachment) {
        sign.frame.X = static_cast<int>(*attachment) * kSignFrames;
        // Only this copy and the world change; the caller's footprint keeps the old frame.
        sign.Write();
    }
    return attachment.has_value();
}

void DisturbGrave(int x, int y) {
    // Half of the graves stay quiet, and none adds a ghost when two or more are about.
    if (!Main::LogicHost() || genRand().Next(2) != 0 || NPC::CountNPCS(NPCID::Ghost) > 1) {
        return;
    }
    const int nearest = Player::FindClosest(Vector2(x * kTileSize, y * kTileSize), 16, 16);
    // By day on the surface, a ghost comes only if the nearest player is in a graveyard.
    if (Main::player[nearest].ZoneGraveyard() || !Main::dayTime || y > Main::worldSurface) {
        NPC::SpawnOnPlayer(nearest, NPCID::Ghost);
    }
}

void BreakSign(const Footprint& sign, Point cell) {
    const int type = sign.type;
    if (type == TileID::ItemFrame) {
        // The held item is dropped first, while the frame and its entity still exist.
        DropHeldItem<TEItemFrame>(sign.left, sign.top, type);
    }
    const Demolition demolition;
    // Signs and tombstones drop at the cell that was checked, the others at their top-left corner.
    const bool dropsAtCell = type == TileID::Signs || type == TileID::Tombstones;
    sign.Break(dropsAtCell ? cell : Point(sign.left, sign.top), sign.StyleColumn());
    if (type == TileID::ItemFrame) {
        TEItemFrame::Kill(sign.left, sign.top);
    } else {
        // Everything but an item frame has its record removed as a sign, found by the top-left
        // cell.
        Sign::KillSign(sign.left, sign.top);
    }
    if (type == TileID::Tombstones) {
        DisturbGrave(cell.X, cell.Y);
    }
}

} // namespace

bool PlaceSign(int x, int y, int type, int /*style*/) {
    // The margin keeps the looks at neighbouring cells inside the world.
    const std::optional<Footprint> sign = InWorld(x, y, 2) ? ChooseSpot(x, y, type) : std::nullopt;
    // Only the first spot found is tested for room; if it is occupied, placing fails without
    // trying another support.
    if (!sign || !sign->IsVacant()) {
        return false;
    }
    sign->Write();
    return true;
}

void CheckSign(int x, int y, int type) {
    if (destroyObject || !InWorld(x, y, 2)) {
        return;
    }
    const Footprint sign = Footprint::Around(x, y, type, 2, 2);
    // Reattach runs only on a whole sign, so the frames of a damaged one are not rewritten before
    // it breaks.
    if (!sign.IsWhole() || !Reattach(sign)) {
        BreakSign(sign, {x, y});
    }
}

} // namespace sod::WorldGen
