/*
 * Keeps a user's map in chunks, of which a fixed pool of slots lets some lie open while the rest
 * stay packed. Reaching a cell takes a hold on its chunk, opening it first if need be, and a chunk
 * with holds is not packed. A hold on an open chunk costs one atomic step; opening, packing and
 * resetting happen under `_lock`. `UpdateChunks` ages the open chunks each frame, which tells
 * `UnloadChunk` which one to give up. `Allocate` has to come first, since it makes both chunks and
 * slots.
 */
#include "game/map/WorldMap.h"

#include "game/map/MapHelper.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TutorialLevel.h"
#include "game/state/UserSettings.h"
#include "game/world/framing/MapTileUpdates.h"

namespace sod {
namespace {

/// How many of the chunks in use a pass over the whole map leaves alone.
constexpr int kReservedForPlayer = 64;

// Rounds up, so that a partly filled chunk at the edge counts: 130 tiles give (130 + 63) / 64 = 3.
int ChunksAcross(int tiles) {
    return (tiles + WorldMapChunk::MapChunkSize - 1) / WorldMapChunk::MapChunkSize;
}

} // namespace

bool ChunkHold::TryHold(WorldMapChunk& chunk) {
    int holds = chunk.holds.load(std::memory_order_relaxed);
    // A negative count means packed. A failed exchange reloads `holds`, so the loop notices when
    // the chunk gets packed in between. Acquire pairs with the release in `LoadTiles`, which makes
    // the slot and its cells visible here.
    while (holds >= 0) {
        if (chunk.holds.compare_exchange_weak(holds, holds + 1, std::memory_order_acquire)) {
            chunk.frameAge.store(0, std::memory_order_relaxed);
            _chunk = &chunk;
            return true;
        }
    }
    return false;
}

void WorldMap::Allocate(int maxWidth, int maxHeight) {
    Main::mapMinX() = Main::mapMaxX() = Main::mapMinY() = Main::mapMaxY() = 0;
    if (!Main::mapEnabled() || (maxWidth == MaxWidth && maxHeight == MaxHeight)) {
        return;
    }
    const std::scoped_lock lock(_lock);
    MaxWidth = maxWidth;
    MaxHeight = maxHeight;
    MaxChunkWidth = ChunksAcross(maxWidth);
    MaxChunkHeight = ChunksAcross(maxHeight);

    // Three rows of chunks and the reserve: a world 8400 tiles wide has 132 chunks across and gets
    // 132 * 3 + 64 = 460 slots.
    const int slots = MaxChunkWidth * 3 + kReservedForPlayer;
    _pool.assign(std::size_t(slots) * WorldMapChunk::MapChunkTiles, {});
    _pool.shrink_to_fit();
    // Replaces every chunk, so no hold may be out at this point: it would point into the old
    // array.
    _chunks = std::make_unique<WorldMapChunk[]>(ChunkCount());
    TileChunksInUse.clear();
    TileChunksAvailable.clear();
    for (int slot = 0; slot < slots; ++slot) {
        TileChunksAvailable.push_back(&_pool[std::size_t(slot) * WorldMapChunk::MapChunkTiles]);
    }
    Log::Message("Memory Usage {}", _pool.size() * sizeof(MapTile));
}

void WorldMap::Clear() {
    const std::scoped_lock lock(_lock);
    for (int i = 0; i < ChunkCount(); ++i) {
        Reset(_chunks[i]);
    }
}

void WorldMap::ClearEdges() {
    ChunkHold chunk;
    const auto clear = [&](int left, int top, int right, int bottom) {
        for (int y = top; y < bottom; ++y) {
            for (int x = left; x < right; ++x) {
                GetChunkTile(x, y, chunk, true).Clear();
                chunk->dirty = true;
            }
        }
    };
    const int farX = MaxWidth - BlackEdgeWidth;
    const int farY = MaxHeight - BlackEdgeWidth;
    // Top and bottom run the full width; the sides fill only the rows between them, so corners are
    // not cleared twice.
    clear(0, 0, MaxWidth, BlackEdgeWidth);
    clear(0, farY, MaxWidth, MaxHeight);
    clear(0, BlackEdgeWidth, BlackEdgeWidth, farY);
    clear(farX, BlackEdgeWidth, MaxWidth, farY);
}

// Gives each thread a scratch cell, blanked on every call so that earlier writes do not show. The
// hold counts on `_nowhere`, which lets `Release` and `chunk->dirty` work as for a real chunk.
MapTile& WorldMap::Nowhere(ChunkHold& chunk) {
    thread_local MapTile tile;
    if (chunk._chunk != &_nowhere) {
        chunk.Release();
        _nowhere.holds.fetch_add(1, std::memory_order_relaxed);
        chunk._chunk = &_nowhere;
    }
    return tile = {};
}

void WorldMap::Hold(WorldMapChunk& chunk, ChunkHold& hold, bool utilLoad) {
    // Let go first: the old chunk may be the one that has to be packed to make room.
    hold.Release();
    if (hold.TryHold(chunk)) {
        return;
    }
    const std::scoped_lock lock(_lock);
    // Another thread may have opened it since.
    if (!hold.TryHold(chunk)) {
        LoadTiles(chunk, utilLoad);
        // Cannot fail, as chunks are packed only under the lock, which is still held.
        hold.TryHold(chunk);
    }
}

void WorldMap::LoadTiles(WorldMapChunk& chunk, bool utilLoad) {
    chunk.TileData = GetTileStorage(chunk, utilLoad);
    if (chunk.CompressedData == nullptr) {
        std::ranges::fill(chunk.Tiles(), MapTile());
    } else {
        _codec.Decompress(*chunk.CompressedData, chunk.Tiles(), PlaceOfChunk(ToInt(&chunk - _chunks.get())));
    }
    // The cells now match the packed form, so closing the chunk unchanged needs no new packing.
    chunk.dirty = false;
    chunk.frameAge = 0;
    // Must come last. Until then other threads see `kPacked` and wait for the lock instead of
    // reading half-filled cells.
    chunk.holds.store(0, std::memory_order_release);
}

MapTile* WorldMap::GetTileStorage(WorldMapChunk& chunk, bool utilLoad) {
    if (TileChunksAvailable.empty()) {
        UnloadChunk();
    }
    if (TileChunksAvailable.empty()) {
        throw InvalidOperationException("Every open piece of the map is in use");
    }
    MapTile* slot = TileChunksAvailable.back();
    TileChunksAvailable.pop_back();
    const bool behindPlayers = utilLoad && std::ssize(TileChunksInUse) > kReservedForPlayer;
    // Among chunks of equal age `UnloadChunk` takes the one nearest the front. With 100 in use, a
    // chunk of a whole-map pass goes in at index 36, ahead of the last 64.
    TileChunksInUse.insert(TileChunksInUse.end() - (behindPlayers ? kReservedForPlayer : 0), &chunk);
    return slot;
}

/// Packs the chunk that has not been used for longest. One that is held stays, as does one that cannot be packed.
void WorldMap::UnloadChunk() {
    std::vector<WorldMapChunk*> passedOver;
    while (true) {
        auto oldest = TileChunksInUse.end();
        for (auto chunk = TileChunksInUse.begin(); chunk != TileChunksInUse.end(); ++chunk) {
            const bool older = oldest == TileChunksInUse.end() || (*chunk)->frameAge > (*oldest)->frameAge;
            if (older && std::ranges::find(passedOver, *chunk) == passedOver.end()) {
                oldest = chunk;
            }
        }
        if (oldest == TileChunksInUse.end()) {
            return;
        }
        WorldMapChunk& chunk = **oldest;
        int unheld = 0;
        // Going from 0 to `kPacked` in one step proves that nobody holds the chunk and shuts out
        // new holds before its cells are read.
        if (chunk.holds.compare_exchange_strong(unheld, WorldMapChunk::kPacked, std::memory_order_acquire)) {
            if (SaveCompressed(chunk)) {
                TileChunksAvailable.push_back(std::exchange(chunk.TileData, nullptr));
                TileChunksInUse.erase(oldest);
                return;
            }
            chunk.holds.store(0, std::memory_order_release);
        }
        // Not tried again in this call, so the loop ends once every open chunk has been passed
        // over.
        passedOver.push_back(&chunk);
    }
}

/// False when that failed and the open cells are all there is.
bool WorldMap::SaveCompressed(WorldMapChunk& chunk) {
    if (!chunk.dirty) {
        return true;
    }
    try {
        chunk.CompressedData = std::make_shared<const std::vector<std::uint8_t>>(_codec.Compress(chunk.Tiles()));
    } catch (const std::exception& failure) {
        Log::Error("{}", failure.what());
        return false;
    }
    chunk.dirty = false;
    return true;
}

// A held chunk keeps its slot and is blanked in place, because its holders have references into
// it. An unheld one gives the slot back.
void WorldMap::Reset(WorldMapChunk& chunk) {
    chunk.CompressedData = nullptr;
    if (!chunk.Loaded()) {
        return;
    }
    int unheld = 0;
    if (chunk.holds.compare_exchange_strong(unheld, WorldMapChunk::kPacked, std::memory_order_acquire)) {
        TileChunksAvailable.push_back(std::exchange(chunk.TileData, nullptr));
        std::erase(TileChunksInUse, &chunk);
    } else {
        std::ranges::fill(chunk.Tiles(), MapTile());
    }
    chunk.dirty = false;
}

void WorldMap::SetTile(int x, int y, MapTile tile) {
    ChunkHold chunk;
    GetChunkTile(x, y, chunk) = tile;
    chunk->dirty = true;
}

bool WorldMap::IsRevealed(int x, int y) {
    ChunkHold chunk;
    return GetChunkTile(x, y, chunk).Light != 0;
}

bool WorldMap::Store(int x, int y, std::uint8_t light, MapTile& stored, ChunkHold& chunk) {
    const MapTile current = MapHelper::CreateMapTile(x, y, light);
    // Leaving equal cells alone keeps the chunk from being marked dirty and packed again for
    // nothing.
    if (current.Equals(stored)) {
        return false;
    }
    stored = current;
    chunk->dirty = true;
    return true;
}

bool WorldMap::UpdateType(int x, int y) {
    ChunkHold chunk;
    MapTile& stored = GetChunkTile(x, y, chunk);
    return Store(x, y, stored.Light, stored, chunk);
}

bool WorldMap::UpdateLighting(int x, int y, std::uint8_t light) {
    ChunkHold chunk;
    MapTile& stored = GetChunkTile(x, y, chunk);
    if (stored.Light == 0 && light == 0) {
        return false;
    }
    return Store(x, y, Max(stored.Light, light), stored, chunk);
}

void WorldMap::UpdateChunks() {
    WorldGen::PerformCachedMapTileUpdates();
    const std::scoped_lock lock(_lock);
    for (WorldMapChunk* chunk : TileChunksInUse) {
        chunk->frameAge.fetch_add(1, std::memory_order_relaxed);
    }
    // Starts packing while a row's worth of slots is still free, one chunk a frame: with 132
    // across, above 328 of the 460.
    if (std::ssize(TileChunksInUse) > MaxChunkWidth * 2 + kReservedForPlayer) {
        UnloadChunk();
    }
}

std::vector<WorldMap::ChunkCopy> WorldMap::TakeSnapshot() {
    const std::scoped_lock lock(_lock);
    std::vector<ChunkCopy> copies(ChunkCount());
    for (int i = 0; i < ChunkCount(); ++i) {
        const WorldMapChunk& chunk = _chunks[i];
        copies[i].packed = chunk.CompressedData;
        // For a clean or closed chunk the shared packed bytes say it all. Neither bytes nor cells
        // means never seen.
        if (chunk.Loaded() && chunk.dirty) {
            copies[i].tiles.assign(chunk.Tiles().begin(), chunk.Tiles().end());
        }
    }
    return copies;
}

void WorldMap::Restore(std::vector<WorldMapChunk::Packed> chunks) {
    const std::scoped_lock lock(_lock);
    // Checked before anything is touched, so a wrong count leaves the map as it was.
    if (std::ssize(chunks) != ChunkCount()) {
        throw ArgumentException("The map has a different number of pieces");
    }
    for (int i = 0; i < ChunkCount(); ++i) {
        Reset(_chunks[i]);
        // Still open after `Reset` means held, so its cells are filled now; the others unpack when
        // next used.
        if (_chunks[i].Loaded() && chunks[i] != nullptr) {
            _codec.Decompress(*chunks[i], _chunks[i].Tiles(), PlaceOfChunk(i));
        }
        _chunks[i].CompressedData = std::move(chunks[i]);
    }
}

bool WorldMap::Save(bool forceSave) {
    return !TutorialLevel::Instance().Enabled && MapHelper::SaveMap(forceSave);
}

} // namespace sod
