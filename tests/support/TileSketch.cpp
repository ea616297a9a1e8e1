/*
 * Turns the text of a picture into tiles, reading it once from left to right and giving one symbol
 * at a time to the cell it falls on.
 */
#include "support/TileSketch.h"
#include "content/ids/TileID.h"

namespace sod {
namespace {

// The tile comes by value, yet setting it changes the world, as it is a handle to a cell. A symbol
// with no branch here, such as a space, leaves the cell as it was.
void Draw(Tile tile, char symbol) {
    const auto isOneOf = [symbol](std::string_view symbols) { return symbols.find(symbol) != std::string_view::npos; };
    if (isOneOf("#_x1234")) {
        tile.ResetToType(TileID::Stone);
        tile.halfBrick(symbol == '_');
        tile.inActive(symbol == 'x');
        tile.slope(isOneOf("1234") ? symbol - '0' : 0);
    } else if (isOneOf("=/\\")) {
        tile.ResetToType(TileID::Platforms);
        tile.slope(symbol == '\\' ? 1 : symbol == '/' ? 2 : 0);
    } else if (isOneOf("~-LH")) {
        tile.liquid(symbol == '-' ? 128 : 255);
        tile.liquidType(symbol == 'L' ? Tile::Liquid_Lava : symbol == 'H' ? Tile::Liquid_Honey : Tile::Liquid_Water);
    } else if (symbol == 't') {
        tile.ResetToType(TileID::Torches);
    } else if (symbol == '?') {
        tile.CopyFrom(Tile::s_Null);
    }
}

} // namespace

TileSketch::TileSketch(std::string_view picture) {
    Point next;
    for (const char symbol : picture) {
        if (symbol == '|') {
            next = {0, next.Y + 1};
        } else {
            Draw(Cell(next.X++, next.Y), symbol);
        }
    }
}

} // namespace sod
