// The tile section: the world column by column, each run of equal cells as one record.
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/TileSets.h"
#include "content/localization/TextNumbers.h"
#include "engine/Parts.h"
#include "game/saves/world/TileSnapshot.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/Progress.h"
#include "game/world/growth/Census.h"
#include "game/world/objects/Orbs.h"
#include "game/world/tiles/SoundFrame.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TileData.h"

namespace sod::WorldFile {
namespace {

using Cell = TileSnapshot::Cell;
using Definition = TileSnapshot::Definition;

constexpr int kLastBrokenHeartsVersion = 104;
/// The progress is shown every so many columns.
constexpr int kProgressStep = 64;

// A record's up to four header bytes, taken as one little-endian word. Bit 0 of each byte announces the next.
constexpr uint32_t kHasTile = 0x02;
constexpr uint32_t kHasWall = 0x04;
constexpr int kLiquidShift = 3;
constexpr uint32_t kLiquidMask = 0x18;
constexpr uint32_t kWideType = 0x20;
constexpr uint32_t kShortRun = 0x40;
constexpr uint32_t kLongRun = 0x80;
constexpr int kShapeShift = 12;
constexpr uint32_t kTilePainted = 0x08 << 16;
constexpr uint32_t kWallPainted = 0x10 << 16;
constexpr uint32_t kWideWall = 0x40 << 16;
constexpr uint32_t kShimmer = 0x80 << 16;
/// From the coatings' place in `bTileHeader3` to their place in the word.
constexpr int kCoatingShift = 21;
constexpr uint32_t kCoatingMask = 0xF0;

struct WiringBit {
    uint32_t inFile;
    int inTile;
};

constexpr WiringBit kWiringBits[] = {
    {0x02 << 8, Tile::kWireBit},      {0x04 << 8, Tile::kWire2Bit},     {0x08 << 8, Tile::kWire3Bit},
    {0x02 << 16, Tile::kActuatorBit}, {0x04 << 16, Tile::kActuatedBit}, {0x20 << 16, Tile::kWire4Bit},
};

void ShowSomeProgress(int text, int x) {
    if (x % kProgressStep == 0) {
        ShowColumnProgress(text, x);
    }
}

bool IsActive(const Definition& tile) {
    return (tile.sTileHeader & Tile::kActiveBit) != 0;
}

/// The test of `Tile::isTheSameAs`, on copied cells.
bool IsTheSame(const TileSnapshot& tiles, const Cell& first, const Cell& second) {
    if (first.wall != second.wall || first.liquid != second.liquid) {
        return false;
    }
    if (first.definition == second.definition) {
        return true;
    }
    const Definition& a = tiles.DefinitionOf(first);
    const Definition& b = tiles.DefinitionOf(second);
    const int byteHeaderMask = first.liquid == 0 ? Tile::kWallPaintMask : 0xFF;
    if (a.sTileHeader != b.sTileHeader || ((a.bTileHeader ^ b.bTileHeader) & byteHeaderMask) != 0 ||
        ((a.bTileHeader3 ^ b.bTileHeader3) & kCoatingMask) != 0) {
        return false;
    }
    return !IsActive(a) ||
           (a.type == b.type && (!Main::tileFrameImportant[a.type] || (a.frameX == b.frameX && a.frameY == b.frameY)));
}

uint32_t ShapeAndWiring(const Definition& tile) {
    uint32_t flags = (tile.bTileHeader3 & kCoatingMask) << kCoatingShift;
    if ((tile.sTileHeader & ~(Tile::kActiveBit | Tile::kPaintMask)) == 0) {
        return flags;
    }
    for (const WiringBit bit : kWiringBits) {
        flags |= (tile.sTileHeader & bit.inTile) != 0 ? bit.inFile : 0;
    }
    const uint32_t slope = (tile.sTileHeader & Tile::kSlopeMask) >> 12;
    const uint32_t shape = (tile.sTileHeader & Tile::kHalfBrickBit) != 0 ? 1 : slope != 0 ? slope + 1 : 0;
    return flags | shape << kShapeShift;
}

void WriteRecord(BinaryWriter& writer, const Definition& tile, const Cell& cell, int repeats) {
    // The data goes behind room for four headers; those that are needed are then put right before it.
    uint8_t record[20];
    uint8_t* const data = record + 4;
    uint8_t* end = data;
    uint32_t flags = ShapeAndWiring(tile);
    const auto put = [&end, &flags](int byte, uint32_t flag = 0) {
        *end++ = static_cast<uint8_t>(byte);
        flags |= flag;
    };

    if (IsActive(tile)) {
        put(tile.type, kHasTile);
        if (tile.type > 0xFF) {
            put(tile.type >> 8, kWideType);
        }
        if (Main::tileFrameImportant[tile.type]) {
            put(tile.frameX);
            put(tile.frameX >> 8);
            put(tile.frameY);
            put(tile.frameY >> 8);
        }
        if (const int paint = tile.sTileHeader & Tile::kPaintMask; paint != 0) {
            put(paint, kTilePainted);
        }
    }
    if (cell.wall != 0) {
        put(cell.wall, kHasWall);
        if (const int paint = tile.bTileHeader & Tile::kWallPaintMask; paint != 0) {
            put(paint, kWallPainted);
        }
    }
    if (cell.liquid != 0) {
        const uint32_t kind = (tile.bTileHeader & Tile::kLiquidKindMask) >> 5;
        put(cell.liquid, kind == Tile::Liquid_Shimmer ? 1 << kLiquidShift | kShimmer : (kind + 1) << kLiquidShift);
    }
    if (cell.wall > 0xFF) {
        put(cell.wall >> 8, kWideWall);
    }
    if (repeats > 0xFF) {
        put(repeats, kLongRun);
        put(repeats >> 8);
    } else if (repeats > 0) {
        put(repeats, kShortRun);
    }

    uint8_t* start = data;
    for (int shift = 24; shift >= 0; shift -= 8) {
        const bool announcesNext = start != data;
        const auto header = static_cast<uint8_t>(flags >> shift);
        if (announcesNext || header != 0 || shift == 0) {
            *--start = header | (announcesNext ? 1 : 0);
        }
    }
    writer.WriteBytes({start, end});
}

void WriteColumn(BinaryWriter& writer, const TileSnapshot& tiles, const Cell* column) {
    const int height = tiles.Height;
    for (int y = 0; y < height;) {
        const Definition& tile = tiles.DefinitionOf(column[y]);
        int next = y + 1;
        // Each of these cells has an entity of its own.
        if (tile.type != TileID::LogicSensor && tile.type != TileID::FoodPlatter) {
            while (next < height && (column[next] == column[next - 1] || IsTheSame(tiles, column[y], column[next]))) {
                ++next;
            }
        }
        WriteRecord(writer, tile, column[y], next - y - 1);
        y = next;
    }
}

struct Record {
    Definition tile{};
    int wall = 0;
    int liquid = 0;
    int repeats = 0;
};

void ReadTile(BinaryReader& reader, uint32_t flags, const List<bool>& importance, Definition& tile) {
    const int type = (flags & kWideType) != 0 ? reader.ReadUInt16() : reader.ReadByte();
    if (type >= importance.Count() || type >= TileID::Count) [[unlikely]] {
        throw FileFormatException(fmt::format("The world file holds a tile of the unknown type {}.", type));
    }
    tile.type = static_cast<uint16_t>(type);
    Point frame(kNoFrame, kNoFrame);
    if (importance[type]) {
        frame.X = reader.ReadInt16();
        frame.Y = reader.ReadInt16();
        frame = SoundFrame(type, frame);
    }
    tile.frameX = ToShort(frame.X);
    tile.frameY = ToShort(frame.Y);
    if (type == TileID::Timers && importance[type]) {
        // A timer always comes back switched off.
        tile.frameY = 0;
    }
    tile.sTileHeader = Tile::kActiveBit;
    if ((flags & kTilePainted) != 0) {
        tile.sTileHeader |= reader.ReadByte() & Tile::kPaintMask;
    }
}

void TakeShapeAndWiring(uint32_t flags, Definition& tile) {
    for (const WiringBit bit : kWiringBits) {
        tile.sTileHeader |= (flags & bit.inFile) != 0 ? bit.inTile : 0;
    }
    const int shape = flags >> kShapeShift & 7;
    if (shape != 0 && shape <= Tile::Type_SlopeUpLeft &&
        (Main::tileSolid[tile.type] || TileID::Sets::NonSolidSaveSlopes[tile.type])) {
        tile.sTileHeader |= shape == 1 ? Tile::kHalfBrickBit : (shape - 1) << 12;
    }
    tile.bTileHeader3 = flags >> kCoatingShift & kCoatingMask;
}

Record ReadRecord(BinaryReader& reader, const List<bool>& importance) {
    uint32_t flags = reader.ReadByte();
    for (int shift = 0; shift < 24 && (flags >> shift & 1) != 0; shift += 8) {
        flags |= uint32_t{reader.ReadByte()} << (shift + 8);
    }

    Record record;
    if ((flags & kHasTile) != 0) {
        ReadTile(reader, flags, importance, record.tile);
    }
    if ((flags & kHasWall) != 0) {
        record.wall = reader.ReadByte();
        if ((flags & kWallPainted) != 0) {
            record.tile.bTileHeader = reader.ReadByte() & Tile::kWallPaintMask;
        }
    }
    if (const int kind = (flags & kLiquidMask) >> kLiquidShift; kind != 0) {
        record.liquid = reader.ReadByte();
        record.tile.bTileHeader |= ((flags & kShimmer) != 0 ? Tile::Liquid_Shimmer : kind - 1) << 5;
    }
    if (flags > 0xFF) {
        TakeShapeAndWiring(flags, record.tile);
    }
    if ((flags & kWideWall) != 0) {
        record.wall |= reader.ReadByte() << 8;
        record.wall = record.wall < WallID::Count ? record.wall : WallID::None;
    }
    if ((flags & kLongRun) != 0) {
        record.repeats = CheckCount(reader.ReadInt16(), std::numeric_limits<int16_t>::max(), "run of tiles");
    } else if ((flags & kShortRun) != 0) {
        record.repeats = reader.ReadByte();
    }
    return record;
}

/// Each cell that is filled in holds a reference to its definition. False for a run that leaves the column.
bool ReadColumn(BinaryReader& reader, const List<bool>& importance, Cell* column) {
    for (int y = 0; y < Main::maxTilesY;) {
        const auto [tile, wall, liquid, repeats] = ReadRecord(reader, importance);
        if (y + repeats >= Main::maxTilesY) {
            return false;
        }
        const uint32_t definition =
            TileData::GetTileDefinition(-1, tile.type, static_cast<int16_t>(tile.sTileHeader), tile.frameX, tile.frameY,
                                        tile.bTileHeader, 0, tile.bTileHeader3);
        TileData::TileReferenceCount[definition] += repeats;
        std::fill_n(column + y, repeats + 1,
                    Cell{definition, static_cast<uint16_t>(wall), static_cast<uint16_t>(liquid)});
        if (IsActive(tile)) {
            WorldGen::tileCounts[tile.type] += CensusWeight(y, repeats + 1);
        }
        y += repeats + 1;
    }
    return true;
}

/// Hands the column's references over to the store. Cells that were never read are left as they are.
void StoreColumn(int x, const List<Cell>& column) {
    int blanksFilled = 0;
    int index = TileData::IndexOf(x, 0);
    for (const Cell& cell : column) {
        if (cell.definition != TileData::TileBufferNoEntry) {
            if (const uint32_t old = std::exchange(TileData::TileLookup[index], cell.definition); old != 0) {
                TileData::ReleaseTileDefinition(old);
            } else {
                ++blanksFilled;
            }
            TileData::TileWall[index] = cell.wall;
            TileData::TileLiquid[index] = static_cast<uint8_t>(cell.liquid);
        }
        ++index;
    }
    TileData::TileReferenceCount[0] -= blanksFilled;
}

bool WorldHasAny(std::initializer_list<int> types) {
    return std::ranges::any_of(types, [](int type) { return WorldGen::tileCounts[type] > 0; });
}

} // namespace

void NoteOutdatedTiles() {
    RequireConvertOldTileEntities |= WorldHasAny({TileID::Mannequin, TileID::Womannequin, TileID::WeaponsRack});
    RequireClearTempTiles |= WorldHasAny({TileID::MagicalIceBlock, TileID::MysticSnakeRope});
}

int CensusWeight(int y, int cells) {
    const int onSurface = Main::worldSurface < y ? 0 : Min(ToInt(Main::worldSurface - y + 1), cells);
    return cells + 4 * onSurface;
}

void SaveWorldTilesFast(BinaryWriter& writer, const TileSnapshot& tiles) {
    // Each core encodes a few columns at a time, so that little waits in memory to be put in order. This thread does
    // that meanwhile with the columns before.
    constexpr int kCores = 4;
    constexpr int kColumns = kProgressStep;
    Array<BinaryWriter, kCores> parts;
    Array<BinaryWriter, kCores> encoded;
    const auto putInOrder = [&] {
        for (BinaryWriter& part : encoded) {
            writer.WriteBytes(part.Bytes());
            part.SetLength(0);
        }
    };
    for (int first = 0; first < tiles.Width; first += kCores * kColumns) {
        ShowSomeProgress(GenText::SavingWorld, first);
        engine::OnSeveralCores(kCores + 1, [&](std::size_t worker) {
            if (worker == 0) {
                putInOrder();
                return;
            }
            const int part = ToInt(worker) - 1;
            List<Cell> column(tiles.Height);
            const int start = first + part * kColumns;
            for (int x = start; x < Min(start + kColumns, tiles.Width); ++x) {
                tiles.ReadColumn(x, column);
                WriteColumn(parts[part], tiles, column.data());
            }
        });
        std::swap(parts, encoded);
    }
    putInOrder();
}

void SaveWorldTiles(BinaryWriter& writer) {
    TileSnapshot tiles;
    tiles.Take();
    SaveWorldTilesFast(writer, tiles);
}

void LoadWorldTiles(BinaryReader& reader, const List<bool>& importance) {
    if (TileData::Width() < Main::maxTilesX || TileData::Height() < Main::maxTilesY) {
        throw InvalidOperationException("The tile store is smaller than the world being loaded.");
    }
    ++TileData::NPCState;
    List<Cell> column(Main::maxTilesY);
    for (int x = 0; x < Main::maxTilesX; ++x) {
        ShowSomeProgress(GenText::LoadingWorld, x);
        column.Fill({.definition = TileData::TileBufferNoEntry});
        const ScopeGuard store([&] { StoreColumn(x, column); });
        if (!ReadColumn(reader, importance, column.data())) {
            // The section check could miss this in the last column.
            throw FileFormatException("The world file holds a run of tiles that leaves its column.");
        }
    }

    NoteOutdatedTiles();
    WorldGen::AddUpAlignmentCounts(true);
    if (_versionNumber <= kLastBrokenHeartsVersion) {
        WorldGen::FixHearts();
    }
}

bool SkipWorldTiles(BinaryReader& reader, const List<bool>& importance, int width, int height) {
    for (int x = 0; x < width; ++x) {
        ShowSomeProgress(GenText::ValidatingWorld, x);
        int y = 0;
        while (y < height) {
            y += ReadRecord(reader, importance).repeats + 1;
        }
        if (y != height) {
            return false;
        }
    }
    return true;
}

} // namespace sod::WorldFile
