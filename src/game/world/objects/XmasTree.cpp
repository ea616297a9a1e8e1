/*
 * Places, checks and decorates the Christmas tree. Every operation on an existing tree starts from
 * one of its cells, and TreeAt follows the offset stored there back to the top-left cell. That
 * cell's frame Y is a set of bit fields, one for each layer of decorations, which setXmasTree
 * writes and checkXmasTreeDrop reads. FindXmasDecoration turns an item into a layer and a value,
 * and dropXmasTree goes the other way.
 */
#include "game/world/objects/XmasTree.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

// The cells' frames are not pictures. Each holds its offset from the top-left cell, which is marked instead and keeps
// the decorations in its frame Y.
constexpr int kWidth = 4;
constexpr int kHeight = 8;
// Larger than any column offset, which runs from 0 to 3, so a frame X below it is an offset.
constexpr int kOriginMark = 10;

// A run of bits in the origin's frame Y. The value 0 means bare, so three bits leave room for
// seven items and four bits for fifteen.
struct Layer {
    int firstBit;
    int bits;
    /// The item of value 1; the others follow it.
    int firstItem;

    // The bulbs, with four bits from bit 6, have the mask 15 << 6 = 960.
    int Mask() const { return ((1 << bits) - 1) << firstBit; }
};

// The index is the layer number. The bit runs must not overlap, and the first items must ascend,
// as FindXmasDecoration searches by them.
constexpr Layer kLayers[] = {
    {0, 3, ItemID::StarTopper1},
    {3, 3, ItemID::WhiteGarland},
    {6, 4, ItemID::MulticoloredBulb},
    {10, 4, ItemID::MulticoloredLights},
};

bool IsLayer(int layer) {
    return layer >= 0 && layer < std::ssize(kLayers);
}

Footprint TreeAt(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // The marked cell is the origin itself, and its frame Y holds decorations, so it must not be
    // read as an offset.
    const Point offset = tile.frameX() < kOriginMark ? Point(tile.frameX(), tile.frameY()) : Point(0, 0);
    return {TileID::ChristmasTree, x - offset.X, y - offset.Y, kWidth, kHeight};
}

Tile OriginOfTreeAt(int x, int y) {
    const Footprint tree = TreeAt(x, y);
    return Main::tile(tree.left, tree.top);
}

} // namespace

void PlaceXmasTree(int x, int y, int type) {
    const Footprint tree{type, x - 1, y - kHeight + 1, kWidth, kHeight};
    // Only the two middle cells of the floor, below x and x + 1, have to be solid. CheckXmasTree
    // looks at the same two.
    if (tree.IsVacant() && SolidTile(x, y + 1) && SolidTile(x + 1, y + 1)) {
        PlaceXmasTree_Direct(tree.left, tree.top, type);
    }
}

int PlaceXmasTree_Direct(int x, int y, int type, int /*style*/, int /*direction*/, int /*alternate*/) {
    Footprint{type, x, y, kWidth, kHeight}.ForEach([type](Tile tile, int column, int row) {
        tile.active(true);
        tile.type(type);
        // The origin gets frame Y 0 from its row, which also makes the new tree bare in every
        // layer.
        tile.SetFrameXY(column == 0 && row == 0 ? kOriginMark : column, row);
    });
    return 0;
}

void CheckXmasTree(int x, int y) {
    if (destroyObject) {
        return;
    }
    const Footprint tree = TreeAt(x, y);
    const bool whole = tree.All([&](Tile tile, int column, int row) {
        return tree.Owns(tile) && (column == 0 || row == 0 || tile.frameX() == column || tile.frameY() == row);
    });
    if (!whole || !SolidTile2(tree.left + 1, tree.Floor()) || !SolidTile2(tree.left + 2, tree.Floor())) {
        tree.Break({x, y});
    }
}

void setXmasTree(int x, int y, int layer, int value) {
    if (IsLayer(layer)) {
        const Tile origin = OriginOfTreeAt(x, y);
        const int mask = kLayers[layer].Mask();
        // Clears the layer's bits and leaves the others alone. A value too large for the layer is
        // cut off: 9 in the garland is 72 & 56 = 8, which reads back as 1.
        origin.frameY((origin.frameY() & ~mask) | (value << kLayers[layer].firstBit & mask));
    }
}

// An unknown layer and a bare one both give -1, so callers can't tell them apart.
int checkXmasTreeDrop(int x, int y, int layer) {
    if (!IsLayer(layer)) {
        return -1;
    }
    const int value = (OriginOfTreeAt(x, y).frameY() & kLayers[layer].Mask()) >> kLayers[layer].firstBit;
    return value > 0 ? value : -1;
}

std::optional<XmasDecoration> FindXmasDecoration(int item) {
    if (!IsBetween(item, kLayers[0].firstItem, ItemID::BlueAndYellowLights)) {
        return std::nullopt;
    }
    // Searches from the last layer down. The range test above ensures that the loop stops at layer
    // 0 at the latest. An item two past the first garland gives layer 1, value 3.
    int layer = ToInt(std::ssize(kLayers)) - 1;
    while (item < kLayers[layer].firstItem) {
        --layer;
    }
    return XmasDecoration{layer, item - kLayers[layer].firstItem + 1};
}

void dropXmasTree(int x, int y, int layer) {
    const int value = checkXmasTreeDrop(x, y, layer);
    // This return also guards the index into kLayers below, as an unknown layer gives -1 too.
    if (value < 0) {
        return;
    }
    const int index = Item::NewItem({}, x * kTileSize, y * kTileSize, 16, 16, kLayers[layer].firstItem + value - 1);
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(index, NetMessage::GrabDelay::None);
    }
}

} // namespace sod::WorldGen
