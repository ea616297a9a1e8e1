/*
 * Places chests and dressers, takes them down when they lose their support, and tells which tiles
 * are containers. A container is both a block of tiles and a Chest record keyed by its top-left
 * cell, so the code creates and destroys the two together. PlaceChest tests the spot first, while
 * the two direct versions write without asking.
 */
#include "game/world/objects/Containers.h"

#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/state/messages/Containers.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/objects/TileObject.h"

namespace sod::WorldGen {
namespace {

constexpr int kChestStyleWidth = 36;
constexpr int kDresserStyleWidth = 54;
constexpr int kRiggedStyle = 4;

} // namespace

// Gives the index of the new chest, or -1 if it was refused. Boulders are turned down as ground
// before the general placement test.
int PlaceChest(int x, int y, int type, bool notNearOtherChests, int style) {
    if (TileID::Sets::Boulders[Main::tile(x, y + 1).type()] ||
        TileID::Sets::Boulders[Main::tile(x + 1, y + 1).type()]) {
        return -1;
    }
    TileObject chest;
    if (!TileObject::CanPlace(x, y, type, style, 1, chest) ||
        (notNearOtherChests && Chest::NearOtherChests(x - 1, y - 1))) {
        return -1;
    }
    // CanPlace has filled in `chest`, whose corner is where the record goes; x and y are the cell
    // that was asked for.
    TileObject::Place(chest);
    const int index = Chest::CreateChest(chest.xCoord, chest.yCoord);
    // A client has made the chest just on its own machine, so it tells the server.
    if (index != -1 && Main::NetClientOnly() && (type == TileID::Containers || type == TileID::Containers2)) {
        Send(NetMessage::ContainerChange{.edit = NetMessage::PlacingOf(type), .cell = {x, y}, .style = style});
    }
    return index;
}

// (x, y) is the bottom-left cell, and neither room nor ground is tested, so the caller must have
// seen to both.
void PlaceChestDirect(int x, int y, int type, int style, int id) {
    const Footprint chest{type, x, y - 1, 2, 2, {style * kChestStyleWidth, 0}};
    Chest::CreateChest(chest.left, chest.top, id);
    chest.Write();
    // A half block left over from an earlier tile would otherwise cut into the chest.
    chest.ForEach([](Tile tile, int, int) { tile.halfBrick(false); });
}

void PlaceDresserDirect(int x, int y, int type, int style, int id) {
    // Here (x, y) is the middle of the bottom row, unlike for a chest.
    const Footprint dresser{type, x - 1, y - 1, 3, 2, {style * kDresserStyleWidth, 0}};
    Chest::CreateChest(dresser.left, dresser.top, id);
    dresser.Write();
}

void CheckChest(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint chest = Footprint::Around(i, j, type, 2, 2);
    const bool whole = chest.All([&](Tile tile, int column, int row) {
        // Holds for any style: in style 4 the right column has frameX 4 * 36 + 18 = 162, and 162 /
        // 18 % 2 is 1.
        return chest.Owns(tile) && tile.frameX() / kFrameStep % 2 == column && tile.frameY() == row * kFrameStep;
    });
    // A whole chest that may not be destroyed stays even without ground. One with a broken block
    // comes down regardless.
    if (whole && (chest.StandsOn(HoldsSolid) || !Chest::CanDestroyChest(chest.left, chest.top))) {
        return;
    }
    // Has to come before the tiles are killed, because the item is read from the frame at (i, j).
    const int item = GetChestItemDrop(i, j, type);
    const Demolition demolition;
    chest.ForEach([&](Tile tile, int column, int row) {
        // Cells that now hold something else are left alone.
        if (chest.Owns(tile)) {
            Chest::DestroyChest(chest.left + column, chest.top + row);
            KillTile(chest.left + column, chest.top + row);
        }
    });
    DropAt({i, j}, item);
}

int GetChestItemDrop(int x, int y, int type) {
    // Any type other than Containers2 is looked up as Containers, and each 36 pixels of frameX are
    // one style.
    return GetObjectItemDrop(type == TileID::Containers2 ? type : TileID::Containers,
                             Main::tile(x, y).frameX() / kChestStyleWidth);
}

bool IsAContainer(Tile t) {
    const int type = t.type();
    return TileID::Sets::BasicDresser[type] || TileID::Sets::BasicChest[type] || TileID::Sets::BasicChestFake[type] ||
           type == TileID::DisplayDoll || type == TileID::HatRack;
}

bool CheckBoulderChest(int i, int j) {
    // (i, j) may be any cell of the boulder; the two cells resting on its top row are the ones
    // examined.
    const Footprint boulder = Footprint::Around(i, j, TileID::Boulder, 2, 2);
    return IsAContainer(Main::tile(boulder.left, boulder.top - 1)) ||
           IsAContainer(Main::tile(boulder.left + 1, boulder.top - 1));
}

bool IsChestRigged(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Style 4 covers frameX 144 to 179, so either column of the chest gives the same answer.
    return tile.type() == TileID::Containers2 && tile.frameX() / kChestStyleWidth == kRiggedStyle;
}

} // namespace sod::WorldGen
