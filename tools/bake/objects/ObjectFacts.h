#pragma once

#include "bake/kit/Canvas.h"

#include <optional>
#include <string>

namespace sod::bake::objects {

/// How one picture of an object is cut into cells, in texels.
struct Cells {
    int columns = 1;
    int width = 16;
    std::vector<int> heights{16};
    int padding = 2;
};

/// What the game's object table says; nothing for a type that it does not list.
std::optional<Cells> CellsOf(int type);
/// The frame of a style's top-left cell.
Spot StyleCorner(int type, int style);
/// By style, the name of the item that places it or that it breaks into; empty where there is none.
std::vector<std::string> StyleNames(int type);
int StylePlacedBy(int item);
/// 0 for none.
int CreatureReleasedBy(int item);
/// The creature whose defeats a banner counts, by its item's name; 0 for none.
int CreatureOnBanner(std::string_view item);
bool HasOutline(int type);
/// How much lower than in the first bed the game lays those who sleep in one of this style, in art pixels.
int BeddingShift(int style);

/// Where a piece of track lies on its sheet, in texels, and how far down its rail runs in each column of art pixels;
/// negative where there is no rail.
struct TrackFacts {
    Spot corner;
    std::array<int, 8> rail;
    bool pressure = false;
    /// -1 or 1 for a booster.
    int boost = 0;
};
std::vector<TrackFacts> TrackPieces();

} // namespace sod::bake::objects
