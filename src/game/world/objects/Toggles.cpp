/*
 * Flips placed objects between their states by shifting the sheet frames of all their cells. Each
 * public function gives Switch the object's height and a callback that knows the frame distance
 * for its types; Switch finds the footprint around the given cell, applies the callback to active
 * cells and then sends the result. A cell of another type is left as it is.
 */
#include "game/world/objects/Toggles.h"

#include "content/ids/TileID.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

/// The same piece in the next of the states that lie `distance` pixels apart on the sheet.
int NextState(int frame, int distance, int states = 2) {
    // The last state wraps to the first and keeps the offset within the piece: with distance 54
    // and 3 states, 18 goes to 72, 126 and back to 18.
    return frame < distance * (states - 1) ? frame + distance : frame - distance * (states - 1);
}

void Switch(int i, int j, int height, void (*change)(Tile)) {
    const Footprint object = Footprint::Around(i, j, Main::tile(i, j).type(), 2, height);
    object.ForEach([change](Tile tile, int, int) {
        if (tile.active()) {
            change(tile);
        }
    });
    object.SkipWires();
    object.Send();
}

} // namespace

void SwitchMB(int i, int j) {
    Switch(i, j, 2, [](Tile tile) {
        if (tile.type() == TileID::MusicBoxes || tile.type() == TileID::Jackolanterns) {
            tile.frameX(NextState(tile.frameX(), 36));
        }
    });
}

void SwitchMonolith(int i, int j) {
    Switch(i, j, 3, [](Tile tile) {
        switch (tile.type()) {
        case TileID::LunarMonolith:
            tile.frameY(NextState(tile.frameY(), 56));
            break;
        case TileID::BloodMoonMonolith:
        case TileID::VoidMonolith:
        case TileID::EchoMonolith:
            tile.frameY(NextState(tile.frameY(), 54));
            break;
        case TileID::ShimmerMonolith:
            tile.frameY(NextState(tile.frameY(), 54, 3));
            break;
        default:
            break;
        }
    });
}

void SwitchFountain(int i, int j) {
    Switch(i, j, 4, [](Tile tile) {
        if (tile.type() == TileID::WaterFountain) {
            tile.frameY(NextState(tile.frameY(), 72));
        }
    });
}

} // namespace sod::WorldGen
