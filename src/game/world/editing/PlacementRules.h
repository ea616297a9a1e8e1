// How the types of tile that are more than a plain block get into the world.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// A request to place a tile, past the tests that all types share.
struct Placement {
    int x = 0;
    int y = 0;
    Tile tile;
    int type = 0;
    int style = 0;
    /// The slot of the player who is building, or a negative number.
    int player = -1;
    bool mute = false;

    void Put(int placedType) const {
        tile.active(true);
        tile.type(placedType);
    }
};

enum class PlacementResult {
    NoRule,    ///< The type is written into its cell as it is.
    Attempted, ///< Whether the cell holds a tile now tells how it went.
    Refused,
};

PlacementResult PlaceByRule(const Placement& placement);
/// Hands a plant to its own rule; false when the type is not one.
bool PlacePlant(const Placement& placement);
PlacementResult PlaceRareFlower(const Placement& flower);
/// Hands furniture and other objects to the placer of their shape; false when the type is not one.
bool PlaceFurniture(const Placement& placement);
/// Whether a tile makes room for one that is placed on its cell. Plants do, and the ground for what is sown on it.
bool MakesRoomFor(int present, int placed);
/// Deserts are cyan in an anniversary world.
void PaintFestiveSand(Tile tile);

} // namespace sod::WorldGen
