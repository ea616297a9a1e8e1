// What one user has seen of the world. Main::Map() is the current user's.
#pragma once

#include "game/map/ChunkCodec.h"
#include "game/map/MapTile.h"

namespace sod {

class WorldMap;

/// A block of 64 by 64 cells of the map. Few of a world's chunks lie open in memory at a time; the others are packed.
class WorldMapChunk {
public:
    static constexpr int MapChunkSize = 64;
    static constexpr int MapChunkTiles = MapChunkSize * MapChunkSize;
    using Packed = std::shared_ptr<const std::vector<std::uint8_t>>;

    /// A flag that is set as often as cells are written. That several threads see those in order is up to the holds.
    class Flag {
    public:
        operator bool() const { return _isSet.load(std::memory_order_relaxed); }
        void operator=(bool value) { _isSet.store(value, std::memory_order_relaxed); }

    private:
        std::atomic<bool> _isSet = false;
    };

    /// Changed since it was last packed. Whoever writes a cell sets this; render workers may do so at the same time.
    Flag dirty;

private:
    friend class ChunkHold;
    friend class WorldMap;

    static constexpr int kPacked = -1;

    bool Loaded() const { return TileData != nullptr; }
    std::span<MapTile> Tiles() const { return {TileData, MapChunkTiles}; }

    /// The slot in the map's pool, row by row; null while packed.
    MapTile* TileData = nullptr;
    /// As last packed; null for a chunk that has never been seen. What it points to never changes, so a save can share
    /// it.
    Packed CompressedData;
    /// Frames since the chunk was last used.
    std::atomic<int> frameAge = 0;
    /// How many holds keep it open, or `kPacked`.
    std::atomic<int> holds = kPacked;
};

/// Keeps the chunk that a cell lies in open for as long as the cell is used. Passing the same hold for cell after cell
/// makes reading neighbours cheap.
class [[nodiscard]] ChunkHold {
public:
    ChunkHold() = default;
    ChunkHold(ChunkHold&& other) noexcept : _chunk(std::exchange(other._chunk, nullptr)) {}
    ChunkHold& operator=(ChunkHold&& other) noexcept {
        std::swap(_chunk, other._chunk);
        return *this;
    }
    ~ChunkHold() { Release(); }

    WorldMapChunk* operator->() const { return _chunk; }
    void Release() {
        if (WorldMapChunk* chunk = std::exchange(_chunk, nullptr)) {
            chunk->holds.fetch_sub(1, std::memory_order_release);
        }
    }

private:
    friend class WorldMap;

    /// Fails for a packed chunk.
    bool TryHold(WorldMapChunk& chunk);

    WorldMapChunk* _chunk = nullptr;
};

/// Cells may be read and written from any thread; two threads must not write the same cell at once. Cells outside the
/// world read as unrevealed and ignore writes.
class WorldMap {
public:
    /// The border of the world that is never shown, in tiles.
    static constexpr int BlackEdgeWidth = 40;

    /// Makes room for a world of that size. A map that has the size already keeps what it holds. Main thread only.
    void Allocate(int maxWidth, int maxHeight);
    /// Makes the whole map unrevealed.
    void Clear();
    void ClearEdges();

    /// A cell, valid while `chunk` holds on to it. A pass over the whole map sets `utilLoad`, so that it does not push
    /// the player's surroundings out of memory.
    MapTile& GetChunkTile(int mapX, int mapY, ChunkHold& chunk, bool utilLoad = false) {
        const int index = ChunkIndex(mapX, mapY);
        if (index < 0) [[unlikely]] {
            return Nowhere(chunk);
        }
        WorldMapChunk& wanted = _chunks[index];
        if (chunk._chunk != &wanted) {
            Hold(wanted, chunk, utilLoad);
        }
        return wanted.TileData[CellIndex(mapX, mapY)];
    }
    void SetTile(int x, int y, MapTile tile);
    bool IsRevealed(int x, int y);
    /// Redraws a cell from the world at its stored light; true when it changed.
    bool UpdateType(int x, int y);
    /// The same at the greater of the stored light and the given one.
    bool UpdateLighting(int x, int y, std::uint8_t light);
    /// Once per frame.
    void UpdateChunks();

    void Load();
    /// False when nothing was written.
    bool Save(bool forceSave = false);

    /// One chunk as it stood at a moment. `tiles` has its cells if they changed since it was packed.
    struct ChunkCopy {
        WorldMapChunk::Packed packed;
        std::vector<MapTile> tiles;
    };
    /// All chunks, row by row. Nothing may be writing cells meanwhile.
    std::vector<ChunkCopy> TakeSnapshot();
    /// Replaces all chunks at once. There must be `ChunkCount` of them.
    void Restore(std::vector<WorldMapChunk::Packed> chunks);
    int ChunkCount() const { return MaxChunkWidth * MaxChunkHeight; }
    /// The column and row of a chunk.
    Point PlaceOfChunk(int index) const { return {index % MaxChunkWidth, index / MaxChunkWidth}; }

    int MaxWidth = 0;
    int MaxHeight = 0;
    int MaxChunkWidth = 0;
    int MaxChunkHeight = 0;

private:
    static int CellIndex(int x, int y) {
        return y % WorldMapChunk::MapChunkSize * WorldMapChunk::MapChunkSize + x % WorldMapChunk::MapChunkSize;
    }
    /// Negative outside the world.
    int ChunkIndex(int x, int y) const {
        const bool inside = static_cast<unsigned>(x) < static_cast<unsigned>(MaxWidth) &&
                            static_cast<unsigned>(y) < static_cast<unsigned>(MaxHeight);
        return inside ? y / WorldMapChunk::MapChunkSize * MaxChunkWidth + x / WorldMapChunk::MapChunkSize : -1;
    }
    MapTile& Nowhere(ChunkHold& chunk);
    void Hold(WorldMapChunk& chunk, ChunkHold& hold, bool utilLoad);
    bool Store(int x, int y, std::uint8_t light, MapTile& stored, ChunkHold& chunk);

    // With the lock held.
    void LoadTiles(WorldMapChunk& chunk, bool utilLoad);
    MapTile* GetTileStorage(WorldMapChunk& chunk, bool utilLoad);
    void UnloadChunk();
    bool SaveCompressed(WorldMapChunk& chunk);
    void Reset(WorldMapChunk& chunk);

    /// Guards everything below but the cells. A hold on an open chunk needs no lock.
    std::mutex _lock;
    std::unique_ptr<WorldMapChunk[]> _chunks;
    std::vector<MapTile> _pool;
    /// Free slots; the last one is taken first.
    std::vector<MapTile*> TileChunksAvailable;
    std::vector<WorldMapChunk*> TileChunksInUse;
    ChunkCodec _codec;
    /// Stands for every chunk outside the world.
    WorldMapChunk _nowhere;
};

} // namespace sod
