/*
 * Paint and coating colours, effects and application to tiles and walls. Colour queries return
 * value-initialised results, and the application functions answer false.
 */
#include "world/editing/Paint.h"

namespace sod::WorldGen {

Color paintColor(int) {
    Pending();
    return {};
}

Color coatingColor(int) {
    Pending();
    return {};
}

List<Color> coatingColors(Tile, bool) {
    Pending();
    // An empty list, so callers must not read its first element without checking.
    return {};
}

void paintEffect(int, int, int, int) {
    Pending();
}

// Accepts the same list type that coatingColors() returns; an empty list is possible input.
void paintCoatEffect(int, int, int, const List<Color>&) {
    Pending();
}

bool paintTile(int, int, int, bool) {
    Pending();
    // False for any colour, so callers see the paint as not applied.
    return {};
}

bool paintWall(int, int, int, bool) {
    Pending();
    return {};
}

bool paintCoatTile(int, int, int, bool) {
    Pending();
    return {};
}

bool paintCoatWall(int, int, int, bool) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
