/*
 * Breaks tiles and produces their dust, sounds and drops through separate functions. Those
 * returning an int give 0, and none changes the world directly.
 */
#include "world/editing/KillTile.h"

namespace sod::WorldGen {

void KillTile(int, int, bool, bool, bool) {
    Pending();
}

int KillTile_GetTileDustAmount(bool, Tile) {
    Pending();
    // Zero dust, so a loop counting up to this amount has no passes.
    return {};
}

int KillTile_MakeTileDust(int, int, Tile) {
    Pending();
    // Also 0, which as an index would mean the first element, not a failure.
    return {};
}

void KillTile_PlaySounds(int, int, bool, Tile) {
    Pending();
}

void KillTile_DropBait(int, int, Tile) {
    Pending();
}

void KillTile_DropItems(int, int, Tile, bool) {
    Pending();
}

void AttemptFossilShattering(int, int, Tile, bool) {
    Pending();
}

} // namespace sod::WorldGen
