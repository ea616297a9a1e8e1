/*
 * Tests cells in a fixed order and returns the first that meets the conditions, or NOT_FOUND when
 * none does.
 */
#include "game/worldgen/toolkit/Searches.h"

#include "game/state/WorldSize.h"

namespace sod {

// Stops at the first condition that settles the answer. With no conditions, a cell passes when all
// are required and fails when any one would do.
bool GenSearch::Check(int x, int y) const {
    for (const auto& condition : _conditions) {
        if (condition->IsValid(x, y) != _requireAll) {
            return !_requireAll;
        }
    }
    return _requireAll;
}

Point GenSearch::Walk(Point origin, Point step, int count) const {
    // The origin counts as the first cell, so a walk down from row maxTilesY - 3 tests at most
    // three.
    if (step.Y > 0) {
        count = Min(count, Main::maxTilesY - origin.Y);
    }
    for (int i = 0; i < count; i++) {
        const Point cell(origin.X + step.X * i, origin.Y + step.Y * i);
        if (Check(cell.X, cell.Y)) {
            return cell;
        }
    }
    return NOT_FOUND;
}

Point Searches::Rectangle::Find(Point origin) const {
    for (int x = origin.X; x < origin.X + _width; x++) {
        for (int y = origin.Y; y < origin.Y + _height; y++) {
            if (Check(x, y)) {
                return {x, y};
            }
        }
    }
    return NOT_FOUND;
}

} // namespace sod
