#pragma once

#include "game/map/MapTile.h"

namespace sod {

/// Whether the map shows a tile of that type there.
bool IsOfKind(const MapTile& tile, int type);
enum class MapForm : std::uint8_t {
    Cell,
    /// A piece of a trunk or a branch, or of a sunflower, which are drawn whole before what lies behind.
    Tree,
    /// A cell like others, but from afar a sign stands for the house.
    Door,
    /// Grass, vines, dripstones and drops: as a cell each would be as large as a rock.
    Unseen,
};

/// One that was seen, or the door of a house.
struct MapTree {
    int x;
    /// The row of its uppermost piece, and that of the ground.
    int top;
    int root;
    int shape;
    Color crown;
    Color wood;
};

/// The tree whose uppermost piece is there, if it is one.
std::optional<MapTree> FindMapTree(int x, int top);

MapForm FormOf(const MapTile& tile);
inline bool IsTree(const MapTile& tile) {
    return FormOf(tile) == MapForm::Tree;
}
inline bool HasSign(MapForm form) {
    return form == MapForm::Tree || form == MapForm::Door;
}

} // namespace sod
