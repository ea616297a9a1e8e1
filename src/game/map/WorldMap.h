// What one user has seen of the world. Main::Map() is the current user's.
#pragma once

#include "game/map/MapTile.h"

namespace sod {

/// A block of 64 by 64 cells of the map.
class WorldMapChunk {
public:
    /// Changed since it was last compressed. Render workers may set it at the same time.
    std::atomic<bool> dirty = false;
};

class WorldMap {
public:
    /// The border of the world that is never shown, in tiles.
    static constexpr int BlackEdgeWidth = 40;

    void Allocate(int maxWidth, int maxHeight);
    /// Makes the whole map unrevealed.
    void Clear();
    void ClearEdges();

    /// A cell and the chunk that holds it. Safe to call from the render workers.
    MapTile& GetChunkTile(int mapX, int mapY, WorldMapChunk*& chunk);
    bool IsRevealed(int x, int y);
    /// Redraws a cell from the world at its stored light; true when it changed.
    bool UpdateType(int x, int y);
    /// The same at the greater of the stored light and the given one.
    bool UpdateLighting(int x, int y, std::uint8_t light);
    /// Once per frame.
    void UpdateChunks();

    void Load();
    void Save(bool forceSave = false);

    int MaxWidth = 0;
    int MaxHeight = 0;
};

} // namespace sod
