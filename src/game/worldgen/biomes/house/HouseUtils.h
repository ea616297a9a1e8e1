// Where the rooms of a cave house go, and which kind of house it is.
#pragma once

#include "game/worldgen/biomes/house/HouseBuilder.h"

namespace sod::HouseUtils {

/// The builder of a house on the floor below the origin, or null where none fits.
std::unique_ptr<HouseBuilder> CreateBuilder(Point origin, const StructureMap& structures);
/// A room that ends on the row above the origin and leans on the nearer cave wall.
Rectangle FindRoom(Point origin);
HouseType GetHouseType(const List<Rectangle>& rooms);

} // namespace sod::HouseUtils
