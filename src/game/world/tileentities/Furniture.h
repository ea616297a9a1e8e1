// Steps that the kinds of tile entity share.
#pragma once

#include "game/world/objects/Footprint.h"
#include "game/world/tileentities/TileEntityKind.h"

namespace sod::Furniture {

WorldGen::Footprint Around(const EntityObject& object, int x, int y);
bool HasAllCells(const WorldGen::Footprint& object);
/// A standing object must break: it has lost a cell or its floor, and is not being broken already.
bool HasFallen(const WorldGen::Footprint& object);
/// Drops an item within the object's cells, and gives its slot.
int Drop(const WorldGen::Footprint& object, int itemType, int stack = 1, int prefix = 0);
/// Removes what is left of the object and drops its item.
void Break(const WorldGen::Footprint& object, int itemType);

/// Gives an item its kind, prefix and stack, and leaves it where it is.
void Restore(Item& item, int netID, int prefix, int stack);
void WriteStored(BinaryWriter& writer, const Item& item);
Item ReadStored(BinaryReader& reader);

} // namespace sod::Furniture
