/*
 * Works out which cells a piece of furniture covers, tells when it can no longer stand, and turns
 * it into a dropped item. It also stores items as five bytes and rebuilds them: WriteStored and
 * ReadStored must keep one field order, and Restore does the rebuilding.
 */
#include "game/world/tileentities/Furniture.h"

#include "content/ids/ItemID.h"
#include "content/ids/PrefixID.h"
#include "game/entities/Item.h"
#include "game/state/TileSize.h"

namespace sod::Furniture {

using WorldGen::Footprint;

Footprint Around(const EntityObject& object, int x, int y) {
    return Footprint::Around(x, y, object.tileType, object.width, object.height);
}

bool HasAllCells(const Footprint& object) {
    return object.All([&](Tile tile, int, int) { return object.Owns(tile); });
}

bool HasFallen(const Footprint& object) {
    return !WorldGen::destroyObject && !(HasAllCells(object) && object.StandsOn(WorldGen::SolidTileAllowBottomSlope));
}

int Drop(const Footprint& object, int itemType, int stack, int prefix) {
    return Item::NewItem(EntitySource_TileBreak(object.left, object.top), object.left * kTileSize,
                         object.top * kTileSize, object.width * kTileSize, object.height * kTileSize, itemType, stack,
                         false, prefix);
}

void Break(const Footprint& object, int itemType) {
    // Held until Break returns, so it spans both the drop and the kill.
    const WorldGen::Demolition demolition;
    Drop(object, itemType);
    object.Kill();
}

void Restore(Item& item, int netID, int prefix, int stack) {
    // The defaults come first because they reset the item, prefix and stack included. A prefix out
    // of range becomes 0.
    item.netDefaults(netID);
    item.Prefix(prefix < PrefixID::Count ? prefix : 0);
    // An unknown id gives air, of which there is no stack.
    item.stack = item.type != ItemID::None ? stack : 0;
}

void WriteStored(BinaryWriter& writer, const Item& item) {
    writer.WriteInt16(ToShort(item.netID));
    writer.WriteByte(item.prefix);
    writer.WriteInt16(ToShort(item.stack));
}

Item ReadStored(BinaryReader& reader) {
    // The reads go into locals one by one, since C++ does not fix the order in which call
    // arguments are evaluated.
    const int netID = reader.ReadInt16();
    const int prefix = reader.ReadByte();
    const int stack = reader.ReadInt16();
    Item item;
    Restore(item, netID, prefix, stack);
    return item;
}

} // namespace sod::Furniture
