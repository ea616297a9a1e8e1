#pragma once

#include "game/map/MapHelper.h"

/// The colours that tiles and walls have on the map.
namespace sod::MapColors {

/// One colour for each option of a type; none for a type that the map does not show.
struct Options {
    int count = 0;
    Array<Color, MapHelper::maxTileOptions> colors{};
};

Options OfTile(int type);
Options OfWall(int type);

} // namespace sod::MapColors
