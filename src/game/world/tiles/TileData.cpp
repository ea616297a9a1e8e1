/*
 * Keeps the world's cells as ids into tables of shared definitions, so that written cells with
 * equal values use the same one. A setter copies the cell's definition, changes the copy and
 * passes it to Reintern, where Acquire finds or makes the matching id and Release gives up the old
 * one. Acquire tries the recent table first, then the bucket chain, and at last takes an id from
 * the free list or from the untouched end. Allocate has to run before cells are used, since it
 * prepares these tables and points the public arrays at new memory.
 */
#include "game/world/tiles/TileData.h"

#include "base/core/Log.h"
#include "content/ids/AllTiles.h"
#include "engine/Memory.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <memory>
#include <random>

namespace sod {
namespace {

constexpr uint32_t kNoEntry = TileData::TileBufferNoEntry;
constexpr int kBucketBits = 21;
constexpr int kBucketCount = 1 << kBucketBits;
constexpr int kRecentBits = 16;

/// Owns one per-cell array, with a spare zero entry in front so that reading the null cell needs no test.
template <typename T>
class CellArray {
public:
    CellArray() = default;
    // The memory comes zeroed, so a new cell starts at definition 0 with no wall, no liquid and an
    // empty search word.
    explicit CellArray(int cells) : entries_(static_cast<T*>(std::calloc(static_cast<size_t>(cells) + 1, sizeof(T)))) {
        if (!entries_) {
            throw std::bad_alloc();
        }
        engine::ProvidePages(entries_.get(), (static_cast<size_t>(cells) + 1) * sizeof(T));
    }
    T* FirstCell() const { return entries_.get() + 1; }

private:
    struct Free {
        void operator()(T* entries) const { std::free(entries); }
    };
    std::unique_ptr<T[], Free> entries_;
};

struct CellArrays {
    CellArray<uint32_t> lookup;
    CellArray<uint16_t> wall;
    CellArray<uint8_t> liquid;
    CellArray<uint16_t> search;
};

CellArrays cellArrays;

// A live definition is linked into its bucket's chain, one that was freed into the free list.
uint32_t TileLists[kBucketCount];
// The next links serve both kinds of list. The previous links matter only in bucket chains, where
// a definition may have to leave from the middle.
uint32_t TileListNext[TileData::TileBufferSize];
uint32_t TileListPrevious[TileData::TileBufferSize];
uint32_t FreeTiles = kNoEntry;
/// From here on no id has been used since the tables were last reset. 0 means that they never were.
uint32_t firstUntouched = 0;

// The chains of common blocks grow long, so the last answers are remembered under a hash of all seven values.
// An entry is only a guess, checked before it is used.
uint32_t recentDefinitions[1 << kRecentBits];

// Drawn anew in each run, so that nobody can send us cells that all meet in one bucket.
uint64_t wordSecret = 0;
uint64_t byteSecret = 0;

// A definition's values outside the tables, where they can be changed without touching the cells
// that share the original.
struct Definition {
    uint16_t type = 0;
    int16_t sHeader = 0;
    int16_t frameX = 0;
    int16_t frameY = 0;
    uint8_t bHeader = 0;
    uint8_t bHeader2 = 0;
    uint8_t bHeader3 = 0;

    static Definition Read(uint32_t id) {
        return {TileData::TileType[id],    TileData::TileSHeader[id], TileData::TileFrameX[id],
                TileData::TileFrameY[id],  TileData::TileBHeader[id], TileData::TileBHeader2[id],
                TileData::TileBHeader3[id]};
    }
    static Definition OfCell(int tileIndex) { return Read(TileData::TileLookup[tileIndex]); }

    void Write(uint32_t id) const {
        TileData::TileType[id] = type;
        TileData::TileSHeader[id] = sHeader;
        TileData::TileFrameX[id] = frameX;
        TileData::TileFrameY[id] = frameY;
        TileData::TileBHeader[id] = bHeader;
        TileData::TileBHeader2[id] = bHeader2;
        TileData::TileBHeader3[id] = bHeader3;
    }

    // This can also hold for a freed id, whose values stay in the tables until it is used again. A
    // match alone therefore does not show that a definition is live.
    bool Matches(uint32_t id) const {
        return TileData::TileFrameX[id] == frameX && TileData::TileSHeader[id] == sHeader &&
               TileData::TileBHeader3[id] == bHeader3 && TileData::TileType[id] == type &&
               TileData::TileFrameY[id] == frameY && TileData::TileBHeader[id] == bHeader &&
               TileData::TileBHeader2[id] == bHeader2;
    }

    uint64_t Hash() const {
        // The signed fields pass through uint16_t so that they are not sign-extended. Widened
        // directly, a frameX of -1 would set every bit from 32 up and blot out frameY; this way it
        // fills just its own 16 bits with 0xFFFF.
        const uint64_t words = uint64_t{type} | uint64_t{static_cast<uint16_t>(sHeader)} << 16 |
                               uint64_t{static_cast<uint16_t>(frameX)} << 32 |
                               uint64_t{static_cast<uint16_t>(frameY)} << 48;
        const uint64_t bytes = uint64_t{bHeader} | uint64_t{bHeader2} << 8 | uint64_t{bHeader3} << 16;
        const auto product = static_cast<unsigned __int128>(words ^ wordSecret) * (bytes ^ byteSecret);
        // Folding the two halves of the product together lets the top bits, which pick the table
        // entries, depend on both.
        return static_cast<uint64_t>(product >> 64) ^ static_cast<uint64_t>(product);
    }

    // The top 21 bits give a bucket from 0 to 2097151, and the top 16 a recent entry from 0 to
    // 65535. As both come from the same end of one hash, 32 neighbouring buckets share each recent
    // entry.
    uint32_t& BucketHead() const { return TileLists[Hash() >> (64 - kBucketBits)]; }
    uint32_t& RecentEntry() const { return recentDefinitions[Hash() >> (64 - kRecentBits)]; }
};

void PushFront(uint32_t& head, uint32_t id) {
    TileListPrevious[id] = kNoEntry;
    TileListNext[id] = head;
    if (head != kNoEntry) {
        TileListPrevious[head] = id;
    }
    head = id;
}

// The head must belong to the chain that holds the id: an id with no previous one is taken to be
// the first, and the head then moves on to its successor.
void Unlink(uint32_t& head, uint32_t id) {
    const uint32_t previous = TileListPrevious[id];
    const uint32_t next = TileListNext[id];
    (previous == kNoEntry ? head : TileListNext[previous]) = next;
    if (next != kNoEntry) {
        TileListPrevious[next] = previous;
    }
}

uint32_t GetFreeListEntry() {
    if (FreeTiles != kNoEntry) {
        // Freed ids are used up before an untouched one is taken. The next link is read before
        // FreeTiles changes, because arguments are evaluated ahead of the call.
        return std::exchange(FreeTiles, TileListNext[FreeTiles]);
    }
    if (firstUntouched >= TileData::TileBufferSize) {
        throw InvalidOperationException("The world has too many different kinds of cell.");
    }
    return firstUntouched++;
}

void AddFreeEntry(uint32_t id) {
    TileListNext[id] = std::exchange(FreeTiles, id);
}

// Taking the id comes first because it can throw when the table is full, and by then neither the
// chain nor the total has changed. The new definition has no reference yet; Acquire adds it.
uint32_t Create(Definition values, uint32_t& head) {
    const uint32_t id = GetFreeListEntry();
    values.Write(id);
    PushFront(head, id);
    ++TileData::TotalTileCount;
    return id;
}

[[gnu::noinline]] uint32_t FindOrCreate(Definition values, uint32_t recent) {
    // An active cell of an unknown type is logged but stored all the same. Values that Acquire
    // finds in the recent table never get here, so repeats may go unlogged.
    if ((values.sHeader & TileData::kActiveBit) != 0 && values.type >= TileID::Count) {
        Log::Error("Out of bounds");
    }
    uint32_t& head = values.BucketHead();
    // Had these values been given to another definition since this one was freed, that one would be remembered.
    if (values.Matches(recent) && recent != 0) {
        // Acquire turned this id down although it matches, so its reference count must have run
        // out. It is a freed definition, and the chain need not be searched. The new one may well
        // get a different id.
        return Create(values, head);
    }
    for (uint32_t id = head; id != kNoEntry; id = TileListNext[id]) {
        if (values.Matches(id)) {
            return id;
        }
    }
    return Create(values, head);
}

[[gnu::always_inline]] inline uint32_t Acquire(Definition values) {
    uint32_t& recent = values.RecentEntry();
    // 0 stands for an entry that was never filled. The count has to be tested as well as the
    // values, or a cell could be given an id that is waiting in the free list.
    if (recent == 0 || TileData::TileReferenceCount[recent] <= 0 || !values.Matches(recent)) {
        recent = FindOrCreate(values, recent);
    }
    ++TileData::TileReferenceCount[recent];
    return recent;
}

// The bucket is found by hashing the values that are still in the tables. Unlink must run before
// AddFreeEntry, which overwrites the next link that Unlink follows.
[[gnu::noinline]] void Free(uint32_t id) {
    --TileData::TotalTileCount;
    Unlink(Definition::Read(id).BucketHead(), id);
    AddFreeEntry(id);
}

[[gnu::always_inline]] inline void Release(uint32_t id) {
    // Definition 0 is in no bucket chain, so it must not reach Unlink or the free list, whatever
    // its count.
    if (--TileData::TileReferenceCount[id] <= 0 && id != 0) {
        Free(id);
    }
}

/// The new definition is stored before the old one is released, so that a reader never sees a freed id.
[[gnu::always_inline]] inline void Reintern(int tileIndex, Definition values) {
    if (tileIndex < 0) {
        return;
    }
    const uint32_t old = TileData::TileLookup[tileIndex];
    // Acquiring first also matters when the old and new ids are the same: a count of 1 goes to 2
    // and back to 1, where the reverse order would free the definition in between. If Acquire
    // throws, the cell keeps its old id.
    TileData::TileLookup[tileIndex] = Acquire(values);
    Release(old);
}

template <typename T>
[[gnu::always_inline]] inline void ChangeField(int tileIndex, T Definition::* field, T value) {
    Definition values = Definition::OfCell(tileIndex);
    // An equal value changes nothing at all, so writing 0 to a field of an unloaded cell leaves it
    // at definition 0, still unloaded.
    if (values.*field != value) {
        values.*field = value;
        Reintern(tileIndex, values);
    }
}

bool IsSeat(int type) {
    return type == TileID::Chairs || type == TileID::Toilets;
}

uint64_t DrawSecret() {
    std::random_device device;
    return uint64_t{device()} << 32 | device();
}

/// Only the part of the tables that the last world has used is reset.
void ResetDefinitions(int cells) {
    // 0 is a valid id, so empty buckets need kNoEntry, and the first time the whole table must be
    // filled with it. The secrets then stay for the life of the process, because the loop below
    // and Free hash old values again to find their buckets.
    if (firstUntouched == 0) {
        engine::ProvidePages(TileLists, sizeof(TileLists));
        std::ranges::fill(TileLists, kNoEntry);
        wordSecret = DrawSecret();
        byteSecret = DrawSecret();
    }
    for (uint32_t id = 0; id < firstUntouched; ++id) {
        // The bucket must be looked up before the next line wipes the values. Recent entries may
        // go on naming this id, but with a count of 0 Acquire does not take it for a live one.
        Definition::Read(id).BucketHead() = kNoEntry;
        Definition{}.Write(id);
        TileData::TileReferenceCount[id] = 0;
    }
    FreeTiles = kNoEntry;
    // Id 0 is held back and put in no chain. A cell written with all zeros thus gets some other
    // id, which is how HasBeenLoaded tells it from one that was never written.
    firstUntouched = 1;

    // The extra reference keeps definition 0 alive after the last cell has left it.
    TileData::TileReferenceCount[0] = cells + 1;
    TileData::TotalTileCount = 1;
}

} // namespace

void TileData::Allocate(int x, int y) {
    // The product is taken in 64 bits: 50000 by 50000 gives 2500000000 and is refused, where an
    // int would overflow. Refusing the largest int as well leaves room for the extra reference in
    // cells + 1. A size of zero is allowed.
    if (x < 0 || y < 0 || int64_t{x} * y >= std::numeric_limits<int>::max()) {
        throw ArgumentOutOfRangeException("Invalid world size.");
    }
    const int cells = x * y;

    // The old world goes first: a phone may not have room for two.
    _width = 0;
    _height = 0;
    TileLookup = noLookup_ + 1;
    TileWall = noWord_ + 1;
    TileLiquid = noByte_ + 1;
    TileSeachUID = noWord_ + 1;
    // The public pointers have left these arrays by now. Should the allocation below throw, what
    // remains is a world of 0 by 0 whose null cell can still be read.
    cellArrays = {};

    cellArrays = {CellArray<uint32_t>(cells), CellArray<uint16_t>(cells), CellArray<uint8_t>(cells),
                  CellArray<uint16_t>(cells)};
    ResetDefinitions(cells);
    TileLookup = cellArrays.lookup.FirstCell();
    TileWall = cellArrays.wall.FirstCell();
    TileLiquid = cellArrays.liquid.FirstCell();
    TileSeachUID = cellArrays.search.FirstCell();
    _width = x;
    _height = y;
}

uint32_t TileData::DefinitionsEnd() {
    // Ids below this one may be live or in the free list, so a pass over them has to look at the
    // reference counts.
    return firstUntouched;
}

int64_t TileData::CalculateWorldTileSize(int x, int y) {
    // Four bytes of lookup, two of wall, one of liquid and two of search word. Being 64 bits wide,
    // it also keeps the product below from overflowing an int.
    constexpr int64_t kBytesPerCell = 9;
    constexpr int64_t kFixedTableBytes = 15'954'112;
    return kBytesPerCell * x * y + kFixedTableBytes;
}

uint32_t TileData::GetTileDefinition(int /*tileIndex*/, uint16_t tileType, int16_t tileSHeader, int16_t frameX,
                                     int16_t frameY, uint8_t tileBHeader, uint8_t tileBHeader2, uint8_t tileBHeader3) {
    return Acquire({tileType, tileSHeader, frameX, frameY, tileBHeader, tileBHeader2, tileBHeader3});
}

void TileData::ReleaseTileDefinition(uint32_t tileDefinition) {
    Release(tileDefinition);
}

void TileData::SetType(int tileIndex, uint16_t value) {
    const uint16_t old = GetType(tileIndex);
    if (value == old || tileIndex < 0) {
        return;
    }
    // Both types are asked, since a seat may come or go; a toilet that replaces a chair raises the
    // count once.
    if (IsSeat(value) || IsSeat(old)) {
        ++NPCState;
    }
    ChangeField(tileIndex, &Definition::type, value);
}

void TileData::SetSHeader(int tileIndex, int16_t value) {
    // The exclusive or keeps the active bit only where old and new differ in it: 0x0021 against
    // 0x0001 leaves 0x0020 and counts, while 0x0021 against 0x0020 leaves 0x0001 and does not.
    if (IsSeat(GetType(tileIndex)) && ((GetSHeader(tileIndex) ^ value) & kActiveBit) != 0) {
        ++NPCState;
    }
    ChangeField(tileIndex, &Definition::sHeader, value);
}

void TileData::SetFrameX(int tileIndex, int16_t value) {
    ChangeField(tileIndex, &Definition::frameX, value);
}

void TileData::SetFrameY(int tileIndex, int16_t value) {
    ChangeField(tileIndex, &Definition::frameY, value);
}

void TileData::SetFrameXY(int tileIndex, int16_t frameX, int16_t frameY) {
    // Both frames change in one step, which avoids interning a passing definition that has only
    // one of them.
    Definition values = Definition::OfCell(tileIndex);
    if (values.frameX != frameX || values.frameY != frameY) {
        values.frameX = frameX;
        values.frameY = frameY;
        Reintern(tileIndex, values);
    }
}

void TileData::SetBHeader(int tileIndex, uint8_t value) {
    ChangeField(tileIndex, &Definition::bHeader, value);
}

void TileData::SetBHeader2(int tileIndex, uint8_t value) {
    ChangeField(tileIndex, &Definition::bHeader2, value);
}

void TileData::SetBHeader3(int tileIndex, uint8_t value) {
    ChangeField(tileIndex, &Definition::bHeader3, value);
}

void TileData::ClearEverything(int tileIndex) {
    SetEverything(tileIndex, 0, 0, 0, 0, 0, 0, 0, 0, 0);
}

void TileData::SetEverything(int tileIndex, uint16_t tileType, int16_t tileSHeader, int16_t frameX, int16_t frameY,
                             uint8_t tileBHeader, uint8_t tileBHeader2, uint8_t tileBHeader3, uint16_t wall,
                             uint8_t liquid) {
    if (tileIndex < 0) {
        return;
    }
    // This comes first because it can throw when the table is full; the search word, wall and
    // liquid then keep their old values.
    Reintern(tileIndex, {tileType, tileSHeader, frameX, frameY, tileBHeader, tileBHeader2, tileBHeader3});
    TileSeachUID[tileIndex] = 0;
    TileWall[tileIndex] = wall;
    TileLiquid[tileIndex] = liquid;
}

void TileData::ReregisterTile(int tileIndex) {
    // An unloaded cell moves to an id that also reads as all zeros but is not 0. A loaded cell
    // gets back the id it had.
    Reintern(tileIndex, Definition::OfCell(tileIndex));
}

void TileData::CopyTile(int tileIndex, int srcTile) {
    CopyTileBasic(tileIndex, srcTile);
    SetWall(tileIndex, GetWall(srcTile));
    SetLiquid(tileIndex, GetLiquid(srcTile));
}

void TileData::CopyTileBasic(int tileIndex, int srcTile) {
    if (tileIndex < 0) {
        return;
    }
    const uint32_t old = TileLookup[tileIndex];
    const uint32_t copied = TileLookup[srcTile];
    // The count rises before the old reference is dropped, so copying a cell onto itself cannot
    // free its definition. Copying from the null cell brings definition 0 and leaves the target
    // unloaded.
    ++TileReferenceCount[copied];
    TileLookup[tileIndex] = copied;
    Release(old);
}

} // namespace sod
