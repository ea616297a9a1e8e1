// Maps of earlier releases, and of the console edition.
#include "base/utils/InflateRaw.h"
#include "base/utils/PlainText.h"
#include "content/localization/TextNumbers.h"
#include "game/entities/FileMetadata.h"
#include "game/map/BitReader.h"
#include "game/map/MapFile.h"
#include "game/map/MapHelper.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

/// No form spends more than this on a cell.
constexpr std::size_t kMostBytesPerCell = 16;
// Room beside the cells for what precedes them, since the ultra-compressed form keeps its
// metadata, name and widths inside the inflated data.
constexpr std::size_t kMostHeaderBytes = 1 << 16;

// Takes everything left in the reader, so all that is stored plainly must be read before. The
// limit comes from the size of the world, which must be set by then.
std::vector<std::uint8_t> InflateRest(BinaryReader& reader) {
    const std::size_t cells = std::size_t(Main::maxTilesX) * std::size_t(Main::maxTilesY);
    return InflateRaw(reader.ReadSpan(reader.Remaining()), kMostHeaderBytes + cells * kMostBytesPerCell);
}

/// A run must end within its row or column of `length` cells.
void CheckRun(int start, int run, int length) {
    // A run counts the cells after the first: from 95 in a row of 100, a run of 4 ends on the last
    // cell and 5 is refused. A negative run is refused too, as the 16-bit field is signed.
    if (run < 0 || run >= length - start) {
        throw FileFormatException("A run of the map passes the edge of the world");
    }
}

void CheckNameAndWorld(BinaryReader& reader) {
    if (Utils::ReadName(reader) != Main::worldName) {
        throw FileFormatException("Map meta-data is invalid.");
    }
    MapHelper::CheckWorld(reader);
}

// --- Row by row, since release 92 ---

enum class Kind { Empty, Tile, Wall, Water, Lava, Honey, HeavenAndHell, Background };

// One record of varying length. The header bits tell which fields follow, and the constructor must
// read them in this order, or all later records are read from the wrong byte.
struct RowRecord {
    explicit RowRecord(BinaryReader& reader) {
        // Bit 0 announces a second header, bits 1 to 3 hold the kind, bit 4 a wide type, bit 5 a
        // light byte and bits 6 and 7 the form of the run. So 0x43 means a second header, a tile
        // with a one-byte type, full light and a one-byte run.
        const int header = reader.ReadByte();
        const int header2 = (header & 1) != 0 ? reader.ReadByte() : 0;
        if ((header2 & 1) != 0) {
            // The value is not used, but the byte must be consumed to stay in step.
            reader.ReadByte();
        }
        kind = static_cast<Kind>(header >> 1 & 7);
        color = header2 >> 1 & 31;
        shimmer = (header2 & 0x40) != 0;
        if (kind == Kind::Tile || kind == Kind::Wall || kind == Kind::Background) {
            type = (header & 0x10) != 0 ? reader.ReadUInt16() : reader.ReadByte();
        }
        light = (header & 0x20) != 0 ? reader.ReadByte() : 255;
        const int runField = header >> 6;
        run = runField == 1 ? reader.ReadByte() : runField == 2 ? reader.ReadInt16() : 0;
    }

    /// The index in the file's own lookup.
    int IndexAt(int y, const MapHelper::LookupTable& table) const {
        switch (kind) {
        case Kind::Tile:
            // Index 0 stands for nothing, so tile types start at 1.
            return type + 1;
        case Kind::Wall:
            return type + table.wallBase;
        case Kind::Water:
        case Kind::Lava:
        case Kind::Honey:
            // Water, lava and honey must stay next to each other in Kind, because their distance
            // from Water is the offset; shimmer takes the fourth place.
            return table.liquidBase + (shimmer ? 3 : static_cast<int>(kind) - static_cast<int>(Kind::Water));
        case Kind::HeavenAndHell:
            return y < Main::worldSurface ? table.skyBase + ToInt(y / Main::worldSurface * table.skyCount)
                                          : table.underworld;
        default:
            return type + (y < Main::rockLayer ? table.dirtBase : table.rockBase);
        }
    }

    Kind kind = Kind::Empty;
    int type = 0;
    int color = 0;
    bool shimmer = false;
    std::uint8_t light = 255;
    int run = 0;
};

void ReadRows(BinaryReader& reader, const MapHelper::LookupTable& table) {
    WorldMap& map = Main::Map();
    ChunkHold chunk;
    for (int y = 0; y < Main::maxTilesY; ++y) {
        MapHelper::ShowMapProgress(GenText::CopyingMap, y, Main::maxTilesY);
        for (int x = 0; x < Main::maxTilesX; ++x) {
            const RowRecord record(reader);
            CheckRun(x, record.run, Main::maxTilesX);
            if (record.kind == Kind::Empty) {
                // The loop adds one more: an empty record at 10 with a run of 4 covers 10 to 14,
                // and reading goes on at 15.
                x += record.run;
                continue;
            }
            // The index is one of the file's own, and the table turns it into the value stored as
            // the type.
            MapTile tile = MapTile::Create(table[record.IndexAt(y, table)], record.light, record.color);
            // Create marks a tile as changed, so the mark is taken off again before the tile is
            // stored.
            tile.SetIsChanged(false);
            // Captures by reference, so each call writes the current tile at the current x.
            const auto put = [&] {
                map.GetChunkTile(x, y, chunk, true) = tile;
                chunk->dirty = true;
            };
            put();
            for (const int last = x + record.run; x < last;) {
                ++x;
                // Along a run only the light differs. A record with light 200 and a run of 3 is
                // followed by three light bytes, one with light 255 by none.
                tile.Light = record.light == 255 ? std::uint8_t{255} : reader.ReadByte();
                put();
            }
        }
    }
}

// --- Column by column, up to release 91 ---

struct ColumnRecord {
    // The fields depend on the release: the type is one byte before 78, and misc2 is missing
    // before 50, which leaves honey and the highest option bit at 0.
    ColumnRecord(BinaryReader& reader, int release) {
        type = release >= 78 ? reader.ReadUInt16() : reader.ReadByte();
        light = reader.ReadByte();
        misc = reader.ReadByte();
        misc2 = release >= 50 ? reader.ReadByte() : 0;
        run = reader.ReadInt16();
    }

    bool active() const { return (misc & 1) != 0; }
    bool water() const { return (misc & 2) != 0; }
    bool lava() const { return (misc & 4) != 0; }
    bool wall() const { return (misc & 16) != 0; }
    bool honey() const { return (misc2 & 64) != 0; }
    // The top three bits of misc are the low part and the lowest bit of misc2 adds 8: misc 0xA1
    // with misc2 1 gives 5 + 8 = 13.
    int option() const { return misc >> 5 | (misc2 & 1) << 3; }

    int LookupAt(int y) const {
        if (active()) {
            // Unlike RowRecord, this looks straight into the game's present tables, as this form
            // brings no lookup of its own.
            return MapHelper::tileLookup[type] + option();
        }
        if (water() || lava() || honey()) {
            return MapHelper::liquidPosition + (water() ? 0 : lava() ? 1 : 2);
        }
        if (wall()) {
            return MapHelper::wallLookup[type] + option();
        }
        if (y < Main::worldSurface) {
            return MapHelper::skyPosition + ToInt(y / Main::worldSurface * 256) % 256;
        }
        if (y < Main::rockLayer) {
            // For bare ground the type holds the shade, capped so that it stays within 256
            // entries.
            return MapHelper::dirtPosition + Min(type, 255);
        }
        return y < Main::UnderworldLayer() ? MapHelper::rockPosition + Min(type, 255) : MapHelper::hellPosition;
    }

    int type = 0;
    std::uint8_t light = 0;
    int misc = 0;
    int misc2 = 0;
    int run = 0;
};

} // namespace

void MapHelper::LoadMapVersion2(BinaryReader& reader, int release) {
    constexpr int kDeflatedSince = 93;
    // Files older than kMetadataRelease carry no metadata, so they keep this default.
    auto metadata = std::make_shared<FileMetadata>(FileMetadata::FromCurrentSettings(FileType::Map));
    if (release >= kMetadataRelease) {
        *metadata = FileMetadata::Read(reader, FileType::Map);
    }
    Main::MapFileMetadata() = std::move(metadata);
    // The name is only read past here; CheckWorld alone decides whether the map belongs to this
    // world.
    reader.ReadString();
    CheckWorld(reader);
    // The lookup comes before the cells and is never deflated with them, so it must be read before
    // InflateRest takes the rest.
    const LookupTable table(reader);
    if (release >= kDeflatedSince) {
        BinaryReader cells(InflateRest(reader));
        ReadRows(cells, table);
    } else {
        ReadRows(reader, table);
    }
}

void MapHelper::LoadMapVersion1(BinaryReader& reader, int release) {
    /// In a run, darker cells than this had yet to be seen.
    constexpr int kDarkest = 19;
    CheckNameAndWorld(reader);
    for (int x = 0; x < Main::maxTilesX; ++x) {
        ShowMapProgress(GenText::CopyingMap, x, Main::maxTilesX);
        for (int y = 0; y < Main::maxTilesY; ++y) {
            if (!reader.ReadBoolean()) {
                // As with a run, the count leaves out the cell at hand, which the loop's own step
                // covers.
                const int skipped = reader.ReadInt16();
                CheckRun(y, skipped, Main::maxTilesY);
                y += skipped;
                continue;
            }
            const ColumnRecord record(reader, release);
            CheckRun(y, record.run, Main::maxTilesY);
            const auto put = [&](std::uint8_t light) {
                // The look is worked out anew for each cell, because going down a column the sky's
                // shade and the kind of ground change with y.
                Main::Map().SetTile(x, y, MapTile::Create(static_cast<std::uint16_t>(record.LookupAt(y)), light, 0));
            };
            put(record.light);
            for (const int last = y + record.run; y < last;) {
                ++y;
                // The byte is read before the darkness test, since a skipped cell has one in the
                // file too.
                const std::uint8_t light = record.light == 255 ? std::uint8_t{255} : reader.ReadByte();
                if (light >= kDarkest) {
                    put(light);
                }
            }
        }
    }
}

// Here even the metadata is inside the deflated data. The cells hold just light and runs, without
// types or paint.
void MapHelper::LoadMapWithUltraCompression(BinaryReader& file) {
    BinaryReader reader(InflateRest(file));
    Main::MapFileMetadata() = std::make_shared<FileMetadata>(FileMetadata::Read(reader, FileType::Map));
    CheckNameAndWorld(reader);
    const std::uint32_t lightBits = reader.ReadUInt32();
    const std::uint32_t runBits = reader.ReadUInt32();
    // A light width of 0 would make the divisor below 0, and one above 8 would not fit a byte of
    // light.
    if (lightBits < 1 || lightBits > 8 || runBits > 32) {
        throw FileFormatException("The map's numbers have an impossible width");
    }

    // Stretches the stored range to 0 to 255: with 4 bits the brightest is 15, so a stored 3
    // becomes 3 / 15 * 255 = 51.
    const float brightest = ToFloat((1 << lightBits) - 1);
    // 64 bits, because a run may have 32 bits of its own and is added to the cell below.
    const std::int64_t cells = std::int64_t{Main::maxTilesX} * Main::maxTilesY;
    BitReader bits(reader.ReadSpan(reader.Remaining()));
    for (std::int64_t cell = 0; cell < cells;) {
        if (cell % Main::maxTilesX == 0) {
            ShowMapProgress(GenText::CopyingMap, ToInt(cell / Main::maxTilesX), Main::maxTilesY);
        }
        const std::uint8_t light = ToByte(ToInt(ToFloat(bits.Read(ToInt(lightBits))) / brightest * 255));
        const std::int64_t run = bits.Read(1) != 0 ? bits.Read(ToInt(runBits)) : 0;
        // The run adds to the first cell, so 3 covers four cells. It may pass from one row into
        // the next, and one beyond the last cell is cut short, not refused.
        for (const std::int64_t end = Min(cell + run + 1, cells); cell < end; ++cell) {
            Main::Map().UpdateLighting(ToInt(cell % Main::maxTilesX), ToInt(cell / Main::maxTilesX), light);
        }
    }
}

} // namespace sod
