/*
 * Turns one cell and the length of its run into a few bytes and back. `Flags` holds up to four
 * leading bytes that say which values follow, so a plain cell stays small. `WriteTile` and
 * `ReadTile` must name the same values in the same order, as nothing on the wire marks them. The
 * reader does not touch the world: it packs the bits into a `TileRecord`, whose ids are checked
 * before they serve as an index.
 */
#include "game/net/TileRecord.h"

#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "game/net/messages/Message.h"
#include "game/state/TileProperties.h"
#include "game/world/tiles/SoundFrame.h"

namespace sod::NetMessage {
namespace {

// The bits of the first flag byte.
constexpr int kMore = 0; // In every flag byte but the last: another one follows.
constexpr int kHasTile = 1;
constexpr int kHasWall = 2;
// Two bits wide, so bits 3 and 4 hold a number from 0 to 3.
constexpr int kLiquidShift = 3;
constexpr int kWideType = 5;
constexpr int kShortRun = 6;
constexpr int kLongRun = 7;
// Of the second.
constexpr int kShapeShift = 4;
// Of the third.
constexpr int kTilePaint = 3;
constexpr int kWallPaint = 4;
constexpr int kWideWall = 6;
constexpr int kShimmer = 7;

/// Water, lava or honey; shimmer travels as water with a mark.
int WireLiquid(Tile cell) {
    if (cell.liquid() == 0) {
        return 0;
    }
    // One is added because 0 already stands for a dry cell. The two bits have no number left for
    // shimmer, which `kShimmer` marks instead.
    return cell.shimmer() ? 1 : cell.liquidType() + 1;
}

int WireShape(Tile cell) {
    if (cell.halfBrick()) {
        return 1;
    }
    // 0 is a full block and 1 a half one, so slopes move up by one: slope 2 travels as 3.
    return cell.slope() != 0 ? cell.slope() + 1 : 0;
}

struct Flags {
    BitsByte first;
    BitsByte second;
    BitsByte third;
    BitsByte fourth;

    explicit Flags(Tile cell) {
        first[kHasTile] = cell.active();
        first[kHasWall] = cell.wall() != 0;
        first.value |= ToByte(WireLiquid(cell) << kLiquidShift);
        first[kWideType] = cell.active() && cell.type() > 255;
        second = BitsByte(false, cell.wire(), cell.wire2(), cell.wire3());
        second.value |= ToByte(WireShape(cell) << kShapeShift);
        third = BitsByte(false, cell.actuator(), cell.inActive(), cell.active() && cell.color() != 0,
                         cell.wall() != 0 && cell.wallColor() != 0, cell.wire4(), cell.wall() > 255,
                         cell.liquid() != 0 && cell.shimmer());
        fourth =
            BitsByte(false, cell.invisibleBlock(), cell.invisibleWall(), cell.fullbrightBlock(), cell.fullbrightWall());
        // Goes from the last byte to the first, since a mark set here can itself make the byte
        // before it necessary. A cell with nothing but an invisible wall has an empty third and
        // second byte, yet both get `kMore` and all four are written.
        third[kMore] = fourth != 0;
        second[kMore] = third != 0;
        first[kMore] = second != 0;
    }

    explicit Flags(BinaryReader& reader) {
        first = reader.ReadByte();
        // A byte that was not sent counts as 0, so the code after this can test its bits without
        // asking whether it came.
        second = first[kMore] ? reader.ReadByte() : 0;
        third = second[kMore] ? reader.ReadByte() : 0;
        fourth = third[kMore] ? reader.ReadByte() : 0;
    }

    void Write(BinaryWriter& writer) const {
        writer.WriteByte(first);
        if (first[kMore]) {
            writer.WriteByte(second);
        }
        if (second[kMore]) {
            writer.WriteByte(third);
        }
        if (third[kMore]) {
            writer.WriteByte(fourth);
        }
    }
};

int HeaderBits(const Flags& flags) {
    const auto bit = [](bool set, int mask) { return set ? mask : 0; };
    return bit(flags.first[kHasTile], Tile::kActiveBit) | bit(flags.second[1], Tile::kWireBit) |
           bit(flags.second[2], Tile::kWire2Bit) | bit(flags.second[3], Tile::kWire3Bit) |
           bit(flags.third[1], Tile::kActuatorBit) | bit(flags.third[2], Tile::kActuatedBit) |
           bit(flags.third[5], Tile::kWire4Bit);
}

/// Only what is solid has a shape.
int ShapeBits(const Flags& flags, int type) {
    const int shape = flags.second.value >> kShapeShift & 7;
    // A shape out of range or on a tile that is not solid is dropped, and the cell becomes a full
    // block.
    if (shape == 0 || shape > Tile::Type_SlopeUpLeft || !Main::tileSolid[type]) {
        return 0;
    }
    // Undoes the step of `WireShape`: 3 becomes slope 2, stored from bit 12 upwards.
    return shape == 1 ? Tile::kHalfBrickBit : (shape - 1) << 12;
}

int LiquidBits(const Flags& flags, int liquidKind) {
    if (liquidKind == 0) {
        return 0;
    }
    const int type = flags.third[kShimmer] ? Tile::Liquid_Shimmer : liquidKind - 1;
    // Sits above the wall's paint in the same byte. Kind 2 is type 1 and gives 32.
    return type << 5;
}

int CoatingBits(const Flags& flags) {
    const auto bit = [](bool set, int mask) { return set ? mask : 0; };
    return bit(flags.fourth[1], Tile::kInvisibleBlockBit) | bit(flags.fourth[2], Tile::kInvisibleWallBit) |
           bit(flags.fourth[3], Tile::kFullbrightBlockBit) | bit(flags.fourth[4], Tile::kFullbrightWallBit);
}

} // namespace

void TileRecord::Check() const {
    Require(type < TileID::Count, "an unknown tile");
    Require(wall < WallID::Count, "an unknown wall");
}

void WriteTile(BinaryWriter& writer, Tile cell, int repeats) {
    Flags flags(cell);
    // Set after the constructor, which knows only the cell. No repeats set neither bit, 1 to 255
    // take one byte, and 300 would take two.
    flags.first[kShortRun] = repeats > 0 && repeats <= 255;
    flags.first[kLongRun] = repeats > 255;
    flags.Write(writer);
    if (cell.active()) {
        flags.first[kWideType] ? writer.WriteUInt16(cell.type()) : writer.WriteByte(cell.type());
        if (Main::tileFrameImportant[cell.type()]) {
            writer.WriteInt16(cell.frameX());
            writer.WriteInt16(cell.frameY());
        }
        if (flags.third[kTilePaint]) {
            writer.WriteByte(cell.color());
        }
    }
    if (cell.wall() != 0) {
        // Only the low byte goes here; the high one follows the liquid. Wall 300 is sent as 44 and
        // later 1.
        writer.WriteByte(cell.wall() & 0xFF);
        if (flags.third[kWallPaint]) {
            writer.WriteByte(cell.wallColor());
        }
    }
    if (cell.liquid() != 0) {
        writer.WriteByte(cell.liquid());
    }
    if (flags.third[kWideWall]) {
        writer.WriteByte(cell.wall() >> 8);
    }
    if (flags.first[kShortRun]) {
        writer.WriteByte(repeats);
    } else if (flags.first[kLongRun]) {
        writer.WriteInt16(repeats);
    }
}

Point ReadFrame(BinaryReader& reader, int type) {
    if (!Main::tileFrameImportant[type]) {
        // The sender leaves out the frame of such tiles, so nothing may be read for them.
        return {kNoFrame, kNoFrame};
    }
    const int x = reader.ReadInt16();
    return SoundFrame(type, {x, reader.ReadInt16()});
}

TileRecord ReadTile(BinaryReader& reader, int& repeats) {
    const Flags flags(reader);
    TileRecord record;
    int paint = 0;
    int wallPaint = 0;
    if (flags.first[kHasTile]) {
        record.type = flags.first[kWideType] ? reader.ReadUInt16() : reader.ReadByte();
        // Has to come before `ReadFrame`, which uses the type as an index.
        record.Check();
        const Point frame = ReadFrame(reader, record.type);
        record.frameX = ToShort(frame.X);
        record.frameY = ToShort(frame.Y);
        paint = flags.third[kTilePaint] ? reader.ReadByte() : 0;
    }
    if (flags.first[kHasWall]) {
        record.wall = reader.ReadByte();
        wallPaint = flags.third[kWallPaint] ? reader.ReadByte() : 0;
    }
    const int liquidKind = flags.first.value >> kLiquidShift & 3;
    if (liquidKind != 0) {
        record.liquid = reader.ReadByte();
    }
    if (flags.third[kWideWall]) {
        record.wall = static_cast<std::uint16_t>(record.wall | reader.ReadByte() << 8);
    }
    // Checked again because the wall's number is complete only now that its high byte has been
    // read.
    record.Check();
    // The masks keep an oversized paint value from spilling into the neighbouring bits.
    record.header =
        static_cast<std::int16_t>(HeaderBits(flags) | ShapeBits(flags, record.type) | (paint & Tile::kPaintMask));
    record.header1 = ToByte(LiquidBits(flags, liquidKind) | (wallPaint & Tile::kWallPaintMask));
    record.header3 = ToByte(CoatingBits(flags));
    // The two run bits are read as one number, so 2 and 3 both mean a long run. Its signed count
    // may come out negative; `ReadTiles` refuses that.
    switch (flags.first.value >> kShortRun) {
    case 0:
        repeats = 0;
        break;
    case 1:
        repeats = reader.ReadByte();
        break;
    default:
        repeats = reader.ReadInt16();
        break;
    }
    return record;
}

} // namespace sod::NetMessage
