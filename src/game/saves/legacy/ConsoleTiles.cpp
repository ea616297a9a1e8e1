// The tile section of the earlier console and Switch editions: the current one's records, with other flags in the third
// header and frames that were counted in rows and columns.
#include "game/saves/legacy/ConsoleTiles.h"

#include "base/utils/AnyOf.h"
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "content/localization/TextNumbers.h"
#include "game/saves/legacy/ItemRemapUtility.h"
#include "game/saves/legacy/StoredItems.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/Progress.h"
#include "game/world/growth/Census.h"
#include "game/world/objects/Orbs.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TileData.h"

namespace sod {
namespace {

// Frames from before this release are in pixels and pass through Counted first.
constexpr int kFirstCountedFrames = 1002;
constexpr int kFirstCurrentMannequins = 1006;
constexpr int kLastBrokenHearts = 104;
constexpr int kRackStride = 5000;

constexpr StoredItemRules kConsoleRules{ItemConversion_OldConsole::ModifyItem, ItemConversion_OldConsole::CurrentSlot};
// The Switch edition's items are kept unchanged and stay in their slots.
constexpr StoredItemRules kSwitchRules{[](LegacyItem&, bool) { return true; },
                                       [](ArmourPart, int slot) { return slot; }};

const StoredItemRules& RulesOf(ConsoleEdition edition) {
    return edition == ConsoleEdition::Console ? kConsoleRules : kSwitchRules;
}

bool IsMannequin(int type) {
    return type == TileID::Mannequin || type == TileID::Womannequin;
}

/// The pixels from one frame to the next. 1 leaves a frame as it is.
Point PitchOf(int type) {
    // Pairs are width and height. Counted divides by them and InPixels multiplies, so a change
    // here affects both directions.
    switch (type) {
    case TileID::Torches:
    case TileID::Trees:
    case 324:
        return {22, 22};
    case 33:
        return {18, 22};
    case 81:
        return {26, 1};
    case 171:
    case 314:
        return {1, 1};
    case 184:
        return {22, 18};
    case 227:
        return {34, 18};
    case 323:
        return {22, 1};
    default:
        return {18, 18};
    }
}

/// From pixels, as the first releases stored them, to columns and rows.
Point Counted(int type, Point frame) {
    const auto [pitchX, pitchY] = PitchOf(type);
    const auto [x, y] = frame;
    if (type == TileID::Chairs) {
        // A chair style is 40 pixels high and has two rows. A y of 58 gives 18 / 18 = 1 plus 1 *
        // 2, so row 3, and InPixels turns 3 back into 18 + 40 = 58.
        return {x / 18, y % 40 / 18 + y / 40 * 2};
    }
    if (type == TileID::Platforms) {
        // The -1 is kept by hand, since integer division would turn it into 0, a real frame.
        return {x == -1 ? -1 : x / 18, y == -1 ? -1 : y / 18};
    }
    if (IsMannequin(type)) {
        // The hundreds carry something other than the column and must survive: 236 becomes 200 +
        // 36 / 18 = 202, and InPixels makes it 236 again.
        return {x / 100 * 100 + x % 100 / 18, y / 18};
    }
    if (type == TileID::WeaponsRack && x >= kRackStride) {
        // From kRackStride on, x encodes the stored weapon and is not a position, so it must not
        // be divided.
        return {x, y / 18};
    }
    return {x / pitchX, type == TileID::Coral ? 0 : y / pitchY};
}

// Five rows make one gate, and they differ in height, so no single pitch fits. Row 7 is one full
// gate plus the heights and padding of its first two rows. Without object data, or for a negative
// row, the result is 0.
int TallGateY(int type, Point frame) {
    const TileObjectData* gate = TileObjectData::GetTileData(type, frame.X);
    if (gate == nullptr || frame.Y < 0) {
        return 0;
    }
    int y = frame.Y / 5 * gate->CoordinateFullHeight();
    // The limit keeps the loop within the heights that the object data really has.
    for (int row = 0; row < Min(frame.Y % 5, ToInt(gate->CoordinateHeights.size())); ++row) {
        y += gate->CoordinateHeights[row] + gate->CoordinatePadding;
    }
    return y;
}

// The way back from Counted, used for every release. For files with counted frames it is the only
// conversion.
Point InPixels(int type, Point frame) {
    const auto [pitchX, pitchY] = PitchOf(type);
    const auto [x, y] = frame;
    if (type == TileID::Chairs) {
        return {x * 18, y % 2 * 18 + y / 2 * 40};
    }
    if (type == TileID::Platforms) {
        return {x == -1 ? -1 : x * 18, y == -1 ? -1 : y * 18};
    }
    if (IsMannequin(type)) {
        return {x / 100 * 100 + x % 100 * 18, y * 18};
    }
    if (type == TileID::WeaponsRack && x >= kRackStride) {
        return {x, y * 18};
    }
    if (type == TileID::TallGateClosed || type == TileID::TallGateOpen) {
        return {x * 18, TallGateY(type, frame)};
    }
    return {x * pitchX, y * pitchY};
}

// Decodes one cell at a time from the stream. Cells must be read in file order, since each one
// starts where the previous one ended.
class TileReader {
public:
    TileReader(BinaryReader& reader, const List<bool>& importance, int release, ConsoleEdition edition)
        : _reader(reader), _importance(importance), _release(release), _edition(edition) {}

    /// Gives the number of equal cells below.
    int ReadCell(Tile tile);

private:
    void ReadTile(Tile tile, bool isWide, bool isPainted);
    void ReadFrames(Tile tile, int type);

    BinaryReader& _reader;
    const List<bool>& _importance;
    int _release;
    ConsoleEdition _edition;
};

void TileReader::ReadFrames(Tile tile, int type) {
    Point frame{_reader.ReadInt16(), 0};
    frame.Y = _reader.ReadInt16();
    if (type == TileID::Timers) {
        // A timer always comes back switched off.
        frame.Y = 0;
    }
    // This tile may come without a frame, so -1 becomes the first frame, as ReadTile also does
    // when no frames are stored.
    if (type == TileID::WaterCandle && (frame.X == -1 || frame.Y == -1)) {
        frame = {};
    }
    if (_release < kFirstCountedFrames) {
        frame = Counted(type, frame);
    }
    // The remapping expects counted frames, so it has to stand between the two conversions.
    if (_release < kFirstCurrentMannequins && _edition == ConsoleEdition::Console && IsMannequin(type)) {
        frame.X = ItemRemapUtility::RemapENGINEMannequin(frame.X, frame.Y);
    }
    frame = InPixels(type, frame);
    tile.SetFrameXY(frame.X, frame.Y);
}

void TileReader::ReadTile(Tile tile, bool isWide, bool isPainted) {
    const int type = isWide ? _reader.ReadUInt16() : _reader.ReadByte();
    // An unknown type cannot be skipped: without its entry in the list there is no telling whether
    // frames follow, and the rest of the section would be misread.
    if (type >= _importance.Count() || type >= TileID::Count) {
        throw FileFormatException(fmt::format("The world file holds a tile of the unknown type {}.", type));
    }
    tile.active(true);
    tile.type(type);
    // The list passed in for this world decides whether frames are in the stream.
    if (_importance[type]) {
        ReadFrames(tile, type);
    } else {
        const int frame = type == TileID::WaterCandle ? 0 : -1;
        tile.SetFrameXY(frame, frame);
    }
    if (isPainted) {
        tile.color(_reader.ReadByte() & Tile::kPaintMask);
    }
}

int TileReader::ReadCell(Tile tile) {
    const int header1 = _reader.ReadByte();
    // The lowest bit of a header says whether another follows. A missing header counts as 0, so
    // its flags are all off.
    const int header2 = (header1 & 1) != 0 ? _reader.ReadByte() : 0;
    const int header3 = (header2 & 1) != 0 ? _reader.ReadByte() : 0;
    if ((header1 & 0x02) != 0) {
        ReadTile(tile, (header1 & 0x20) != 0, (header3 & 0x08) != 0);
    }
    int wall = 0;
    if ((header1 & 0x04) != 0) {
        wall = _reader.ReadByte();
        if ((header3 & 0x10) != 0) {
            tile.wallColor(_reader.ReadByte() & Tile::kWallPaintMask);
        }
    }
    // Two bits hold 0 for none or the liquid's type plus one, so a value of 2 gives type 1.
    if (const int liquid = header1 >> 3 & 3; liquid != 0) {
        tile.liquid(_reader.ReadByte());
        tile.liquidType(liquid - 1);
    }
    if ((header3 & 0x40) != 0) {
        // The high byte comes only after the liquid, which is why the wall is not set earlier. Low
        // byte 44 and high byte 1 make wall 300.
        wall |= _reader.ReadByte() << 8;
    }
    // Unlike an unknown tile, an unknown wall does no harm to the reading position, so it is
    // simply left out.
    tile.wall(wall < WallID::Count ? wall : WallID::None);

    tile.wire((header2 & 0x02) != 0);
    tile.wire2((header2 & 0x04) != 0);
    tile.wire3((header2 & 0x08) != 0);
    tile.wire4((header3 & 0x80) != 0);
    tile.actuator((header3 & 0x02) != 0);
    tile.inActive((header3 & 0x04) != 0);
    const int shape = header2 >> 4 & 7;
    // Shape 1 is a half brick with slope 0, and shape 3 is slope 2. Tiles that can have neither
    // ignore the value.
    if (shape != 0 && (Main::tileSolid[tile.type()] || TileID::Sets::NonSolidSaveSlopes[tile.type()])) {
        tile.halfBrick(shape == 1);
        tile.slope(shape - 1);
    }
    // The top two bits give the width of the run length: none, one byte, or two for the rest. A
    // negative length counts as no run.
    const int runForm = header1 >> 6;
    return runForm == 0 ? 0 : runForm == 1 ? _reader.ReadByte() : Max<int>(_reader.ReadInt16(), 0);
}

/// The left cell of a full rack holds the item, the one beside it the prefix.
void CheckWeaponsRack(int x, int y, const StoredItemRules& rules) {
    const Tile left = Main::tile(x, y);
    // In the last column there is no cell beside it to take the prefix from.
    if (x + 1 >= Main::maxTilesX) {
        return;
    }
    const int besideX = Main::tile(x + 1, y).frameX();
    // A left frame of 5257 gives 257 - 100 = item 157, and 10081 beside it gives prefix 81.
    LegacyItem weapon{left.frameX() % kRackStride - 100, 1, (besideX - (besideX < 25000 ? 10000 : 25000)) & 0xFF};
    // The rack is emptied before the item is judged, so a rejected weapon leaves an empty rack and
    // no stale code in the frame.
    left.SetFrameXY(0, 18);
    if (weapon.type != ItemID::None && rules.modifyItem(weapon, false)) {
        weapon.type = ItemRemapUtility::RemapNegativeItemID(weapon.type);
        PlaceWeapon(x, y, weapon);
    }
}

} // namespace

void LoadConsoleTiles(BinaryReader& reader, const List<bool>& importance, int release, ConsoleEdition edition) {
    // Checked once before anything is read, because the loops below address every cell of the
    // world's size.
    if (TileData::Width() < Main::maxTilesX || TileData::Height() < Main::maxTilesY) {
        throw InvalidOperationException("The tile store is smaller than the world being loaded.");
    }
    TileReader cells(reader, importance, release, edition);
    for (int x = 0; x < Main::maxTilesX; ++x) {
        WorldFile::ShowColumnProgress(GenText::LoadingWorld, x);
        for (int y = 0; y < Main::maxTilesY;) {
            const Tile tile = Main::tile(x, y);
            // The first row after the run: at row 10 with 4 equal cells below, it is 15, and rows
            // 11 to 14 are copied. The check against the column's end must come before the
            // copying.
            const int next = y + 1 + cells.ReadCell(tile);
            if (next > Main::maxTilesY) {
                throw FileFormatException("The world file holds a run of tiles that leaves its column.");
            }
            if (tile.active()) {
                // The whole run is counted here at once, so the copies below need no counting.
                WorldGen::tileCounts[tile.type()] += WorldFile::CensusWeight(y, next - y);
            }
            for (++y; y < next; ++y) {
                Main::tile(x, y).CopyFrom(tile);
            }
        }
    }
    WorldFile::NoteOutdatedTiles();
    WorldGen::AddUpAlignmentCounts(true);
    if (release <= kLastBrokenHearts) {
        WorldGen::FixHearts();
    }
}

void MoveChandeliers() {
    // The size of one style in pixels: 108 by 54.
    constexpr Point kStyle{6 * 18, 3 * 18};
    constexpr int kStylesInAColumn = 37;
    for (int x = 0; x < Main::maxTilesX; ++x) {
        for (int y = 0; y < Main::maxTilesY; ++y) {
            const Tile tile = Main::tile(x, y);
            if (tile.type() != TileID::Chandeliers) {
                continue;
            }
            const auto [frameX, frameY] = Point(tile.frameX(), tile.frameY());
            const int row = frameY / kStyle.Y;
            // In the top row, a frame in the second column is already style 37, and it stays where
            // it is. Style 40 at y 2160 moves to the second column, row 3, which is y 162. A
            // second pass would take it for style 3 and move it back, so this must run only once
            // for a world.
            const int style = row == 0 && frameX >= kStyle.X ? kStylesInAColumn : row;
            tile.SetFrameXY(frameX % kStyle.X + style / kStylesInAColumn * kStyle.X,
                            frameY % kStyle.Y + style % kStylesInAColumn * kStyle.Y);
        }
    }
}

// Needs the finished map: tiles are loaded column by column, and a rack's prefix lies in the
// column to the right.
void CleanItemsStoredInTiles(ConsoleEdition edition) {
    for (int x = 0; x < Main::maxTilesX; ++x) {
        for (int y = 0; y < Main::maxTilesY; ++y) {
            const int type = Main::tile(x, y).type();
            if (IsMannequin(type)) {
                CheckMannequin(x, y, RulesOf(edition));
            } else if (type == TileID::WeaponsRack && IsAnyOf(Main::tile(x, y).frameX() / kRackStride, {1, 4})) {
                CheckWeaponsRack(x, y, RulesOf(edition));
            }
        }
    }
}

} // namespace sod
