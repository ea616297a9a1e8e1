/*
 * Finds objects of several cells that have lost some of them and deals with the remains. ObjectAt
 * works out from a cell's frame which rectangle its object should fill, HoldsBrokenObject checks
 * that each cell there agrees, and RemoveBrokenObjects runs that check over the world, rebuilding
 * chests and reframing the rest.
 */
#include "game/worldgen/generation/BrokenObjects.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Cells.h"

namespace sod::WorldGen {

// The frame tells how far the cell lies from the object's corner: one frame step right and one
// down puts the corner at x - 1, y - 1. A type with no size of its own stays 1 by 1, where the
// remainder is 0 and the cell is its own object.
Rectangle ObjectAt(int x, int y) {
    const Tile tile = Main::tile(x, y);
    Point size(1, 1);
    Point part(tile.frameX(), tile.frameY());
    if (IsAnyOf(tile.type(), {TileID::Pots, TileID::Heart, TileID::ShadowOrbs})) {
        size = {2, 2};
    } else if (tile.type() == TileID::SmallPiles) {
        size.X = tile.frameY() == 0 ? 1 : 2;
    } else if (const TileObjectData* data = TileObjectData::GetTileData(tile.type(), 0)) {
        size = {data->Width, data->Height};
        part = {part.X % data->CoordinateFullWidth(), part.Y % data->CoordinateFullHeight()};
    }
    return {x - part.X / kFrameStep % size.X, y - part.Y / kFrameStep % size.Y, size.X, size.Y};
}

bool HoldsBrokenObject(int x, int y) {
    const int type = Main::tile(x, y).type();
    if (!Main::tileFrameImportant[type] || !Main::tile(x, y).active()) {
        return false;
    }
    const Rectangle object = ObjectAt(x, y);
    // Type alone is not enough: a neighbour of the same type that belongs to another rectangle
    // also counts as a missing cell.
    return Cells::Any(object.X, object.Y, object.Right() - 1, object.Bottom() - 1,
                      [&](int i, int j) { return !Cells::Holds(i, j, type) || ObjectAt(i, j) != object; });
}

void RemoveBrokenObjects() {
    Cells::ForWorld(0, [](int x, int y) {
        if (!HoldsBrokenObject(x, y)) {
            return;
        }
        // A container with no chest record goes the other way and is framed like the rest.
        if (const Rectangle object = ObjectAt(x, y);
            Cells::Holds(x, y, TileID::Containers, TileID::Containers2) && Chest::FindChest(object.X, object.Y) >= 0) {
            Footprint::Around(x, y, Main::tile(x, y).type(), 2, 2).Write();
            Cells::ForArea(object, Cells::Flatten);
        } else {
            TileFrame(x, y);
            // Half a pile can outlast its framing.
            if (Cells::Holds(x, y, TileID::SmallPiles) && HoldsBrokenObject(x, y)) {
                Main::tile(x, y).ClearTile();
            }
        }
    });
}

} // namespace sod::WorldGen
