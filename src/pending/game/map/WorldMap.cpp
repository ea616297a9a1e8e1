/*
 * Keeps nothing revealed and reports no change from type or lighting updates; loading, saving and
 * clearing only call Pending().
 */
#include "game/map/WorldMap.h"

#include "base/core/Pending.h"

namespace sod {

void WorldMap::Allocate(int, int) {
    Pending();
}

void WorldMap::Clear() {
    Pending();
}

void WorldMap::ClearEdges() {
    Pending();
}

bool WorldMap::IsRevealed(int, int) {
    Pending();
    return false;
}

bool WorldMap::UpdateType(int, int) {
    Pending();
    return false;
}

bool WorldMap::UpdateLighting(int, int, std::uint8_t) {
    Pending();
    return false;
}

void WorldMap::UpdateChunks() {
    Pending();
}

void WorldMap::Load() {
    Pending();
}

void WorldMap::Save(bool) {
    Pending();
}

MapTile& WorldMap::GetChunkTile(int, int, WorldMapChunk*& chunk) {
    Pending();
    thread_local WorldMapChunk blankChunk;
    thread_local MapTile blankTile;
    chunk = &blankChunk;
    // The tile is blanked on every call and shared within the thread, so a later call erases what
    // was written through an earlier reference. The chunk is not reset.
    return blankTile = {};
}

} // namespace sod
