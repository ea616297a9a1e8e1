#pragma once

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/world/tiles/Tile.h"

namespace sod {

/// What a granite or a marble cave is made of. The drunk world swaps the two.
struct CaveStone {
    int tile;
    int wall;

    /// Makes the cell a plain block of this stone; ore stays ore.
    void Petrify(Tile cell) const { cell.ResetToType(TileID::Sets::Ore[cell.type()] ? cell.type() : tile); }
};

inline constexpr CaveStone kGraniteStone{TileID::Granite, WallID::GraniteUnsafe};
inline constexpr CaveStone kMarbleStone{TileID::Marble, WallID::MarbleUnsafe};

} // namespace sod
