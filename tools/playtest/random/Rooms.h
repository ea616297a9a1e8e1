// Places for a random player to do things in.
#pragma once

#include <optional>

#include "base/math/Point.h"
#include "base/math/Rectangle.h"

namespace sod {
class Item;
}

namespace sod::playtest {

/// Clears the space around the player and gives it a floor, which lies below the room. Empty near the world's edge.
Rectangle MakeRoom();
/// Sets the item's tile up in that column of the room, as low as it goes, and says on which cell.
std::optional<Point> Furnish(const Item& item, Rectangle room, int column);
/// Wooden walls all around.
void WallIn(Rectangle room);
/// Replaces the floor behind the middle of the room, and returns where its surface is.
Rectangle DigPool(Rectangle room, int liquid);
/// To the other players.
void ShareCells(Rectangle area);

} // namespace sod::playtest
