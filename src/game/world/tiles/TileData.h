#pragma once

#include <cstdint>

namespace sod {

class Tile;

/// The world's cells, at nine bytes each: a definition id, the wall, the liquid amount and a search word. All else
/// that describes a cell is in a table of interned, reference-counted definitions which equal cells share.
///
/// There is one store in the process, and it takes no locks: one thread writes at a time. Cells are numbered down the
/// columns, the way in which a world is generated and saved, so going over many cells column by column is much quicker
/// than row by row. Index -1 is the null cell, which reads as empty and ignores writes; no other index is checked.
/// Most code wants the `Tile` handle from `Main::tile(x, y)` rather than these operations.
class TileData {
    // What the null cell reads until a world is allocated.
    static inline uint32_t noLookup_[1] = {};
    static inline uint16_t noWord_[1] = {};
    static inline uint8_t noByte_[1] = {};
    static inline int _width = 0;
    static inline int _height = 0;

public:
    /// Enough for the largest world to have no two cells alike. What is never used of the tables takes no memory.
    static constexpr int TileBufferSize = 8400 * 2400 + 2;
    static constexpr uint32_t TileBufferNoEntry = 0xFFFFFFFF;

    static constexpr int kActiveBit = 0x0020;
    static constexpr int kSearchIdMask = 0x1FFF;
    static constexpr int kFramedBit = 0x2000;
    static constexpr int kSkipLiquidBit = 0x4000;
    static constexpr int kCheckingLiquidBit = 0x8000;

    // Per cell. The arrays stay where they are until the next Allocate, so whole-world passes may index them directly.
    // Whoever writes TileLookup keeps TileReferenceCount exact.
    static inline uint32_t* TileLookup = noLookup_ + 1;
    static inline uint16_t* TileWall = noWord_ + 1;
    static inline uint8_t* TileLiquid = noByte_ + 1;
    static inline uint16_t* TileSeachUID = noWord_ + 1;

    // Per definition. Definition 0 is all zeros and marks a cell that has not been loaded.
    static inline uint16_t TileType[TileBufferSize] = {};
    static inline int16_t TileSHeader[TileBufferSize] = {};
    static inline int16_t TileFrameX[TileBufferSize] = {};
    static inline int16_t TileFrameY[TileBufferSize] = {};
    static inline uint8_t TileBHeader[TileBufferSize] = {};
    static inline uint8_t TileBHeader2[TileBufferSize] = {};
    static inline uint8_t TileBHeader3[TileBufferSize] = {};
    static inline int32_t TileReferenceCount[TileBufferSize] = {};

    /// The number of live definitions, definition 0 included.
    static inline int TotalTileCount = 0;
    /// Every id from here on has been free since the store was allocated.
    static uint32_t DefinitionsEnd();
    /// Rises whenever a chair or a toilet appears or goes, so that those who look for seats know when to look again.
    static inline int64_t NPCState = 0;

    /// Discards the world and makes an empty one of x by y cells. Throws if that size cannot be indexed.
    static void Allocate(int x, int y);
    static int Width() { return _width; }
    static int Height() { return _height; }
    /// The index of the cell at (x, y), which must be in the world.
    static int IndexOf(int x, int y) { return x * _height + y; }
    static bool ConfirmWidthHeight(int width, int height) { return width == _width && height == _height; }
    /// The bytes that a world of x by y cells takes.
    static int64_t CalculateWorldTileSize(int x, int y);

    /// The cell at (x, y), or the null cell outside the world.
    inline Tile operator()(int x, int y) const;
    /// The cell at (x, y) without a range check, for inner loops whose bounds are known to be safe.
    static inline Tile Safe(int x, int y);

    /// The definition with these values, made if need be, with one more reference that the caller owns. Throws, and
    /// changes nothing, when the table is full.
    static uint32_t GetTileDefinition(int tileIndex, uint16_t tileType, int16_t tileSHeader, int16_t frameX,
                                      int16_t frameY, uint8_t tileBHeader, uint8_t tileBHeader2, uint8_t tileBHeader3);
    /// Drops one reference, and frees the definition with its last.
    static void ReleaseTileDefinition(uint32_t tileDefinition);

    /// False until the cell is first written; on a client, until its section arrives.
    static bool HasBeenLoaded(int tileIndex) { return TileLookup[tileIndex] != 0; }

    static uint16_t GetType(int tileIndex) { return TileType[TileLookup[tileIndex]]; }
    static int16_t GetSHeader(int tileIndex) { return TileSHeader[TileLookup[tileIndex]]; }
    static int16_t GetFrameX(int tileIndex) { return TileFrameX[TileLookup[tileIndex]]; }
    static int16_t GetFrameY(int tileIndex) { return TileFrameY[TileLookup[tileIndex]]; }
    static uint8_t GetBHeader(int tileIndex) { return TileBHeader[TileLookup[tileIndex]]; }
    static uint8_t GetBHeader2(int tileIndex) { return TileBHeader2[TileLookup[tileIndex]]; }
    static uint8_t GetBHeader3(int tileIndex) { return TileBHeader3[TileLookup[tileIndex]]; }
    static uint16_t GetWall(int tileIndex) { return TileWall[tileIndex]; }
    static uint8_t GetLiquid(int tileIndex) { return TileLiquid[tileIndex]; }
    static uint16_t GetSearchUID(int tileIndex) { return TileSeachUID[tileIndex] & kSearchIdMask; }
    static bool GetTileFramed(int tileIndex) { return (TileSeachUID[tileIndex] & kFramedBit) != 0; }
    static bool GetSkipLiquid(int tileIndex) { return (TileSeachUID[tileIndex] & kSkipLiquidBit) != 0; }
    static bool GetCheckingLiquid(int tileIndex) { return (TileSeachUID[tileIndex] & kCheckingLiquidBit) != 0; }

    // These point the cell at another definition, unless it already has the value.
    static void SetType(int tileIndex, uint16_t value);
    static void SetSHeader(int tileIndex, int16_t value);
    static void SetFrameX(int tileIndex, int16_t value);
    static void SetFrameY(int tileIndex, int16_t value);
    static void SetFrameXY(int tileIndex, int16_t frameX, int16_t frameY);
    static void SetBHeader(int tileIndex, uint8_t value);
    static void SetBHeader2(int tileIndex, uint8_t value);
    static void SetBHeader3(int tileIndex, uint8_t value);

    static void SetWall(int tileIndex, uint16_t value) {
        if (tileIndex >= 0) {
            TileWall[tileIndex] = value;
        }
    }
    static void SetLiquid(int tileIndex, uint8_t value) {
        if (tileIndex >= 0) {
            TileLiquid[tileIndex] = value;
        }
    }
    static void SetSearchUID(int tileIndex, uint16_t value) { SetSearchBits(tileIndex, kSearchIdMask, value); }
    static void SetTileFramed(int tileIndex, bool on) { SetSearchFlag(tileIndex, kFramedBit, on); }
    static void SetSkipLiquid(int tileIndex, bool on) { SetSearchFlag(tileIndex, kSkipLiquidBit, on); }
    static void SetCheckingLiquid(int tileIndex, bool on) { SetSearchFlag(tileIndex, kCheckingLiquidBit, on); }

    /// Zeroes the whole cell, which counts as loaded afterwards.
    static void ClearEverything(int tileIndex);
    /// Writes the whole cell and zeroes its search word.
    static void SetEverything(int tileIndex, uint16_t tileType, int16_t tileSHeader, int16_t frameX, int16_t frameY,
                              uint8_t tileBHeader, uint8_t tileBHeader2, uint8_t tileBHeader3, uint16_t wall,
                              uint8_t liquid);
    /// Marks the cell as loaded without changing what it reads.
    static void ReregisterTile(int tileIndex);
    /// Copies the definition, the wall and the liquid, but not the search word.
    static void CopyTile(int tileIndex, int srcTile);
    /// Copies the definition alone.
    static void CopyTileBasic(int tileIndex, int srcTile);

private:
    static void SetSearchFlag(int tileIndex, int bit, bool on) { SetSearchBits(tileIndex, bit, on ? bit : 0); }
    static void SetSearchBits(int tileIndex, int mask, int bits) {
        const uint16_t old = TileSeachUID[tileIndex];
        const auto word = static_cast<uint16_t>((old & ~mask) | (bits & mask));
        if (word != old && tileIndex >= 0) {
            TileSeachUID[tileIndex] = word;
        }
    }
};

} // namespace sod
