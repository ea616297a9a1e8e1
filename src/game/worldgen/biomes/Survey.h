// The looks that the small biomes take at a site before they build on it.
#pragma once

#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::Survey {

/// The first cell of a search where the condition holds.
std::optional<Point> Find(Point origin, auto search, auto condition) {
    Point found;
    return WorldUtils::Find(origin, Searches::Chain(search, condition), found) ? std::optional(found) : std::nullopt;
}

std::optional<Point> FindSolid(Point origin, auto search) {
    return Find(origin, search, Conditions::IsSolid());
}

/// How many tiles of each listed type lie in the 50 by 50 square around a cell.
Actions::TileScanner::Counts CountAround(Point centre, std::integral auto... types) {
    Actions::TileScanner::Counts counts;
    WorldUtils::Gen(centre - Point(25, 25), Shapes::Rectangle(50, 50), Actions::TileScanner(types...).Output(counts));
    return counts;
}

inline Rectangle Grown(Rectangle area, int margin) {
    area.Inflate(margin, margin);
    return area;
}

} // namespace sod::Survey
