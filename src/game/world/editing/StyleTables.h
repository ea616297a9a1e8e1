// Looking a value up by a tile's type, style or frame.
#pragma once

#include "game/world/editing/TilePredicates.h"

namespace sod::WorldGen {

/// The entry for a style, or `otherwise` for one that the list lacks.
constexpr int ByStyle(int style, std::initializer_list<int> values, int otherwise) {
    return style >= 0 && style < std::ssize(values) ? values.begin()[style] : otherwise;
}

/// A run of styles or frames that reaches up to and including `last`.
struct Band {
    int last = 0;
    int value = 0;
};

constexpr int ByBand(int key, std::initializer_list<Band> bands, int beyond) {
    for (const Band& band : bands) {
        if (key <= band.last) {
            return band.value;
        }
    }
    return beyond;
}

/// One value and the types that share it.
struct TypeGroup {
    int value = 0;
    std::initializer_list<int> types;
};

template <int Count>
constexpr Array<int, Count> TableOfGroups(std::initializer_list<TypeGroup> groups, int otherwise = 0) {
    auto table = Array<int, Count>::Filled(otherwise);
    for (const TypeGroup& group : groups) {
        for (const int type : group.types) {
            table[type] = group.value;
        }
    }
    return table;
}

/// The type of the first solid tile at or below (x, y), or -1.
inline int GroundTypeUnder(int x, int y) {
    for (; InWorld(x, y); ++y) {
        const Tile tile = Main::tile(x, y);
        if (tile.active() && Main::tileSolid[tile.type()]) {
            return tile.type();
        }
    }
    return -1;
}

} // namespace sod::WorldGen
