// Worlds of earlier releases, written field by field: a field of stone with a chest, a sign and a guide.
#pragma once

#include "content/ids/AllTiles.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/WallID.h"
#include "game/state/TileProperties.h"

#include <nettle/blowfish.h>
#include <zlib.h>

namespace sod::oldfiles {

using Bytes = std::vector<std::uint8_t>;

// Small enough to try every truncation.
inline constexpr int kWidth = 24;
// With the ground at row 10, stone fills rows 10 to 13 and the objects stand in rows 8 and 9.
inline constexpr int kHeight = 14;
inline constexpr int kGround = 10;
inline constexpr int kChestX = 10;
inline constexpr int kSignX = 20;
/// The spawn point, and the guide's home.
inline constexpr Point kHome{12, 9};

/// The objects stand on the ground, two cells wide and high.
inline int TypeAt(int x, int y) {
    if (y >= kGround) {
        return TileID::Stone;
    }
    const bool isInRow = y >= kGround - 2;
    return isInRow && (x == kChestX || x == kChestX + 1) ? TileID::Containers
           : isInRow && (x == kSignX || x == kSignX + 1) ? TileID::Signs
                                                         : -1;
}

// Works for both objects because each starts at a multiple of ten: x 10 and 20 give 0, 11 and 21
// give 18.
inline int FrameX(int x) {
    return x % 10 * 18;
}

inline int FrameY(int y) {
    return (y - kGround + 2) * 18;
}

class Writer : public BinaryWriter {
public:
    // Writes that many zero bytes, so it also fills wider fields that are zero, such as four bytes
    // for an int. A count of 0 writes nothing, which is how the writers leave out a field that a
    // version lacks.
    void Bools(int count) { WriteBytes(std::vector<std::uint8_t>(count)); }
    void Ints(std::initializer_list<int> values) {
        for (const int value : values) {
            WriteInt32(value);
        }
    }
    void Shorts(std::initializer_list<int> values) {
        for (const int value : values) {
            WriteInt16(static_cast<std::int16_t>(value));
        }
    }
    // The length counts characters, and each of them takes two bytes: "Meadow" becomes 4 + 6 * 2 =
    // 16 bytes. Letters are widened one by one, so the text has to be plain ASCII.
    void Text16(std::string_view text) {
        WriteInt32(ToInt(text.size()));
        for (const char letter : text) {
            WriteInt16(letter);
        }
    }
};

/// Beyond the crowns of today's trees.
constexpr int kOldTreeStyle = 9;
constexpr int kForestStyle = 3;

// The fields carry no tags, so their order and widths are the whole format: one byte too many
// shifts everything after it. Each condition names the first version that has the field.
inline void WriteVersion1Header(Writer& w, int v) {
    w.WriteInt32(v);
    w.WriteString("Meadow");
    w.Ints({77, 0, kWidth * 16, 0, kHeight * 16, kHeight, kWidth});
    w.Bools(v >= 63 ? 1 : 0);
    if (v >= 44) {
        w.Ints({1, 2, 3, kOldTreeStyle, 1, 2, 3});
    }
    w.Bools(v >= 60 ? 8 * 4 : 0);
    w.Bools(v >= 61 ? 8 : 0);
    w.Ints({kHome.X, kHome.Y});
    w.WriteDouble(kGround);
    w.WriteDouble(kGround + 2);
    w.WriteDouble(20000);
    w.Bools(1 + 4 + 1);
    w.Bools(v >= 70 ? 1 : 0);
    w.Ints({4, 5});
    w.Bools(v >= 56 ? 1 : 0);
    // From version 80 on all the conditions hold and this comes to 18 bytes; at version 28 only
    // the first 3 remain.
    w.Bools(3 + (v >= 66 ? 1 : 0) + (v >= 44 ? 4 : 0) + (v >= 64 ? 2 : 0) + (v >= 29 ? 2 : 0) + (v >= 34 ? 1 : 0) +
            (v >= 80 ? 1 : 0) + (v >= 29 ? 1 : 0) + (v >= 32 ? 1 : 0) + (v >= 37 ? 1 : 0) + (v >= 56 ? 1 : 0));
    w.Bools(3);
    if (v >= 23) {
        w.WriteInt32(6);
        w.WriteBoolean(true);
    }
    w.Bools(12 + 8);
    w.Bools(v >= 53 ? 9 : 0);
    w.Bools(v >= 54 ? 12 : 0);
    if (v >= 55) {
        w.WriteByte(kForestStyle);
    }
    w.Bools((v >= 55 ? 2 : 0) + (v >= 60 ? 5 + 4 : 0) + (v >= 62 ? 6 : 0));
}

inline void WriteVersion1Cell(Writer& w, int v, int x, int y) {
    const int type = TypeAt(x, y);
    w.WriteBoolean(type >= 0);
    if (type >= 0) {
        w.WriteByte(ToByte(type));
        w.Bools(v >= 78 ? 1 : 0);
        if (type != TileID::Stone) {
            w.Shorts({FrameX(x), FrameY(y)});
        }
        w.Bools(v >= 48 ? 1 : 0);
    }
    // This byte goes the other way from the rest of the cell: it is there up to version 25 and
    // gone from 26.
    w.Bools(v <= 25 ? 1 : 0);
    w.WriteBoolean(y == 5);
    if (y == 5) {
        w.WriteByte(WallID::Wood);
        w.Bools(v >= 48 ? 1 : 0);
    }
    w.WriteBoolean(y == 6);
    if (y == 6) {
        w.WriteByte(200);
        w.WriteBoolean(false);
        w.Bools(v >= 51 ? 1 : 0);
    }
    w.Bools((v >= 33 ? 1 : 0) + (v >= 43 ? 2 : 0) + (v >= 41 ? 1 : 0) + (v >= 49 ? 1 : 0) + (v >= 42 ? 2 : 0));
}

inline Bytes Version1World(int v) {
    Writer w;
    WriteVersion1Header(w, v);
    for (int x = 0; x < kWidth; ++x) {
        for (int y = 0; y < kHeight; ++y) {
            WriteVersion1Cell(w, v, x, y);
            if (v >= 25) {
                // From 25 on, each cell is followed by the number of equal cells below it that are
                // left out. At row 10 that is 14 - 10 - 1 = 3, and moving y to 13 ends the column
                // after eleven records. Older versions get all fourteen.
                const int run = y == kGround ? kHeight - kGround - 1 : 0;
                w.WriteInt16(static_cast<std::int16_t>(run));
                y += run;
            }
        }
    }
    w.WriteBoolean(true);
    w.Ints({kChestX, kGround - 2});
    if (v >= 85) {
        w.WriteString("Tools");
    }
    for (int slot = 0; slot < (v >= 58 ? 40 : 20); ++slot) {
        w.WriteByte(slot == 3 ? 9 : 0);
        // From 59 on a zero byte follows the count, so in little-endian order the two bytes still
        // read as 9.
        w.Bools(v >= 59 ? 1 : 0);
        if (slot == 3) {
            if (v >= 38) {
                w.WriteInt32(ItemID::Torch);
            } else {
                w.WriteString("Torch");
            }
            w.Bools(v >= 36 ? 1 : 0);
        }
    }
    // Each entry starts with a flag, so one chest and 999 zero bytes make a list of 1000. The
    // signs below are filled up the same way.
    w.Bools(999);
    w.WriteBoolean(true);
    w.WriteString("Mind the gap");
    w.Ints({kSignX, kGround - 2});
    w.Bools(999);
    w.WriteBoolean(true);
    w.WriteString("Guide");
    if (v >= 83) {
        w.WriteString("Tobin");
    }
    w.WriteSingle(480);
    w.WriteSingle(400);
    w.Bools(1);
    w.Ints({kHome.X, kHome.Y});
    w.WriteBoolean(false);
    // The names are there only from 31 to 83, and their number grows: 9 at 31, 10 at 35, 18 at 65
    // and 19 at 79.
    const int names = v < 31 || v > 83 ? 0 : 9 + (v >= 35 ? 1 : 0) + (v >= 65 ? 8 : 0) + (v >= 79 ? 1 : 0);
    for (int name = 0; name < names; ++name) {
        w.WriteString("Tobin");
    }
    // The end repeats the name and the number from the header, so a change to either has to be
    // made in both places.
    if (v >= 7) {
        w.WriteBoolean(true);
        w.WriteString("Meadow");
        w.WriteInt32(77);
    }
    return w.ToArray();
}

// Here the wall and the value of row 6 have no flag before them: each cell writes them, as 0 where
// there is nothing. The run is one byte in every version.
inline void WriteMobileTiles(Writer& w, int v) {
    for (int x = 0; x < kWidth; ++x) {
        for (int y = 0; y < kHeight; ++y) {
            const int type = TypeAt(x, y);
            w.WriteBoolean(type >= 0);
            if (type >= 0) {
                w.WriteByte(ToByte(type));
                w.Bools(v >= 59 ? 1 : 0);
                if (type != TileID::Stone) {
                    w.Shorts({FrameX(x), FrameY(y)});
                }
                w.Bools(1);
            }
            w.WriteByte(y == 5 ? WallID::Wood : 0);
            w.Bools(y == 5 ? 1 : 0);
            w.WriteByte(y == 6 ? 200 : 0);
            if (y == 6) {
                w.WriteByte(0);
            }
            w.Bools(v >= 60 && v <= 68 ? 2 : 1);
            const int run = y == kGround ? kHeight - kGround - 1 : 0;
            w.WriteByte(ToByte(run));
            y += run;
        }
    }
    // From 69 on a second pass over the columns follows. A zero byte and a run of 13 cover the 14
    // cells of a column, so it adds 48 bytes.
    for (int x = 0; v >= 69 && x < kWidth; ++x) {
        w.Bools(1);
        w.WriteByte(kHeight - 1);
    }
}

inline Bytes MobileWorld(int v) {
    Writer w;
    w.Ints({v, 0});
    w.Text16("Meadow");
    w.Bools(1);
    w.Ints({2, 0, 0});
    // What comes before this stays plain when the rest is encrypted. It is byte 37: 8 for two
    // ints, 16 for the name, 1, and 12 for three ints.
    const std::int64_t dataStart = w.Position();
    w.Ints({77, 0, kWidth * 16});
    w.Shorts({kHeight * 16, kHeight, kWidth, kHome.X, kHome.Y, kGround, kGround + 2});
    w.Bools(v >= 67 ? 2 : 0);
    w.WriteSingle(20000);
    w.Bools(7);
    w.Shorts({4, 5});
    w.WriteBoolean(true);
    w.Bools(13);
    w.Bools(6 + (v >= 61 ? 1 : 0) + (v >= 64 ? 1 : 0) + 13 + (v >= 68 ? 1030 * 4 : 0) + (v >= 70 ? 20 : 0));
    w.Bools(3 + 4 + 6);
    w.WriteBoolean(true);
    w.Bools(2 + 1 + 2 + 1 + 4);
    if (v >= 64) {
        w.Bools(3);
        w.Shorts({1});
        w.WriteInt32(2);
        w.Bools(2);
    }
    w.Bools(20 + 1 + 8 + (v >= 62 ? 8 : 0));
    w.WriteInt32(5678);
    WriteMobileTiles(w, v);
    w.WriteInt32(5678);
    w.WriteBoolean(true);
    w.Shorts({kChestX, kGround - 2});
    w.Bools(1);
    // One bit for each slot, lowest first; with the four zero bytes after it that makes 40. Slot 0
    // is marked but has a count of 0 and no item, and slot 3 holds nine torches.
    w.WriteByte(0b1001);
    w.Bools(4);
    w.Shorts({0, 9, ItemID::Torch});
    w.Bools(1);
    w.Bools(999);
    w.WriteInt32(5678);
    w.WriteBoolean(true);
    w.Shorts({kSignX, kGround - 2});
    w.Bools(1);
    w.Text16("Mind the gap");
    w.Bools(999);
    w.WriteInt32(5678);
    w.WriteBoolean(true);
    w.WriteByte(NPCID::Guide);
    w.Bools(v >= 63 ? 3 : 0);
    w.WriteSingle(480);
    w.WriteSingle(400);
    w.Bools(1);
    w.Shorts({kHome.X, kHome.Y});
    w.WriteBoolean(false);
    w.WriteInt32(5678);
    for (int name = 0; name < (v >= 63 ? 19 : 18); ++name) {
        w.Text16("Tobin");
    }

    Bytes file = w.ToArray();
    // The 32 characters themselves are the key; they are not turned from hex digits into 16 bytes.
    constexpr std::string_view kKey = "8e3b5a91c7f240d6e1a93c5b70f2e84a";
    blowfish_ctx context;
    blowfish_set_key(&context, kKey.size(), reinterpret_cast<const std::uint8_t*>(kKey.data()));
    // Files before 66 fail the version test at once and stay plain. Blocks are encrypted one by
    // one without chaining, and a rest of fewer than 8 bytes is left as it is.
    for (std::size_t at = dataStart; v >= 66 && at + 8 <= file.size(); at += 8) {
        std::uint8_t* const block = &file[at];
        // Nettle takes each half of a block as a big-endian number, and this format wants
        // little-endian ones. Bytes 1 2 3 4 go in as 4 3 2 1, and the result is turned back the
        // same way.
        std::reverse(block, block + 4);
        std::reverse(block + 4, block + 8);
        blowfish_encrypt(&context, 8, block, block);
        std::reverse(block, block + 4);
        std::reverse(block + 4, block + 8);
    }
    return file;
}

/// The layout of the console and the Switch edition.
struct ConsoleWorld {
    /// Only the Switch edition has such trees.
    static constexpr int kTreeStyle = 9;

    int v;
    bool isSwitch = false;

    /// Whether the file has what came with a release, given both editions' numbers for it.
    bool Has(int console, int switchRelease) const { return v >= (isSwitch ? switchRelease : console); }

    void Header(Writer& w) const {
        if (v >= 1000) {
            w.WriteString("0f8fad5b-d9cb-469f-a165-70867728950e");
        }
        w.WriteString("Meadow");
        w.Ints({77, 0, kWidth * 16, 0, kHeight * 16, kHeight, kWidth});
        // Unlike Bools, this writes a byte of value 1; before 112 the count is 0 and nothing is
        // written.
        w.WriteBytes(std::vector<std::uint8_t>(v >= 112 ? 1 : 0, 1));
        w.Bools(v >= 141 ? 8 : 0);
        w.Bools(1 + 3 * 4);
        w.Ints({kTreeStyle, 0, 0, 0});
        w.Bools(10 * 4);
        w.Ints({kHome.X, kHome.Y});
        w.WriteDouble(kGround);
        w.WriteDouble(kGround + 2);
        w.WriteDouble(20000);
        w.Bools(1 + 4 + 2);
        w.Ints({4, 5});
        w.WriteBoolean(true);
        w.Bools(10 + (v >= 118 ? 1 : 0) + 7 + 3 + 4);
        w.WriteBoolean(true);
        w.Bools(12 + 8 + (v >= 118 ? 8 : 0) + (v >= 113 ? 1 : 0) + 9 + 12 + 8 + 4 + 2 + 4);
        w.Bools((v >= 95 ? 4 : 0) + (v >= 99 ? 1 : 0) + (v >= 101 ? 4 : 0) + (v >= 104 ? 1 : 0) + (v >= 129 ? 1 : 0) +
                (v >= 107 ? 4 : 0) + (v >= 108 ? 4 : 0));
        if (v >= 109) {
            w.Shorts({3});
            w.Ints({1, 2, 3});
        }
        w.Bools((v >= 128 ? 1 : 0) + (v >= 131 ? 9 : 0) + (v >= 140 ? 9 : 0));
        // Version 1004 gives 10 + 13 = 23 bytes on the console but only 10 on the Switch, where
        // the second part starts at 1005.
        w.Bools((Has(1003, 1004) ? 10 : 0) + (Has(1004, 1005) ? 13 : 0));
        w.WriteBytes(std::vector<std::uint8_t>(Has(1005, 1007) ? 4 : 0, 1));
    }

    void Tiles(Writer& w) const {
        for (int x = 0; x < kWidth; ++x) {
            for (int y = 0; y < kHeight; ++y) {
                const int type = TypeAt(x, y);
                const int run = y == kGround ? kHeight - kGround - 1 : 0;
                // These bits say which of the fields below follow, in that order. A cell of row 10
                // gives 2 | 64 = 66, then its type and the run of 3.
                w.WriteByte(
                    ToByte((type >= 0 ? 2 : 0) | (y == 5 ? 4 : 0) | (y == 6 ? 1 << 3 : 0) | (run > 0 ? 1 << 6 : 0)));
                if (type >= 0) {
                    w.WriteByte(ToByte(type));
                }
                if (type >= 0 && type != TileID::Stone) {
                    // From 1002 on frames are stored in steps of 18, so the right half of the
                    // chest is 1 rather than 18.
                    const int pitch = v >= 1002 ? 18 : 1;
                    w.Shorts({FrameX(x) / pitch, FrameY(y) / pitch});
                }
                if (y == 5) {
                    w.WriteByte(WallID::Wood);
                }
                if (y == 6) {
                    w.WriteByte(200);
                }
                if (run > 0) {
                    w.WriteByte(ToByte(run));
                }
                y += run;
            }
        }
    }

    void Chests(Writer& w) const {
        w.Shorts({1, 41});
        w.Ints({kChestX, kGround - 2});
        w.WriteString("Tools");
        for (int slot = 0; slot < 41; ++slot) {
            w.Shorts({slot == 3 ? 9 : slot == 4 && !isSwitch ? 2 : 0});
            if (slot == 3 || (slot == 4 && !isSwitch)) {
                w.WriteInt32(slot == 3 ? ItemID::Torch : v < 1006 ? 4001 : 10000);
                w.Bools(1);
            }
        }
    }

    void Guide(Writer& w) const {
        w.WriteBoolean(true);
        w.WriteString("Guide");
        w.WriteString("Tobin");
        w.WriteSingle(480);
        w.WriteSingle(400);
        w.Bools(1);
        w.Ints({kHome.X, kHome.Y});
        w.WriteBoolean(false);
        w.Bools(v >= 140 ? 1 : 0);
    }

    Bytes Write() const { return v >= 1001 ? Deflated(Plain()) : Plain(); }

    Bytes Plain() const {
        Writer w;
        w.WriteInt32(v);
        if (v >= 135) {
            for (const char letter : std::string_view("tinmark\2")) {
                w.WriteByte(ToByte(letter));
            }
            w.Bools(12);
        }
        w.Shorts({10});
        // The forty zero bytes keep the place of ten positions, which are known only once the
        // sections are written. Nine are filled in at the end, and the last stays 0.
        const std::int64_t ends = w.Position();
        w.Bools(40);
        w.Shorts({TileID::Count});
        // One bit for each type, lowest first, so type 21 is bit 5 of byte 2.
        // Main::tileFrameImportant has to be filled before this runs.
        for (int type = 0; type < TileID::Count; type += 8) {
            int bits = 0;
            for (int bit = 0; bit < 8 && type + bit < TileID::Count; ++bit) {
                bits |= Main::tileFrameImportant[type + bit] ? 1 << bit : 0;
            }
            w.WriteByte(ToByte(bits));
        }
        std::vector<int> positions{ToInt(w.Position())};
        // Notes where a section ends, which is where the next begins. A section that the version
        // lacks writes nothing, so its position repeats the one before.
        const auto section = [&](auto write) {
            write();
            positions.push_back(ToInt(w.Position()));
        };
        section([&] { Header(w); });
        section([&] { Tiles(w); });
        section([&] { Chests(w); });
        section([&] {
            w.Shorts({1});
            w.WriteString("Mind the gap");
            w.Ints({kSignX, kGround - 2});
        });
        section([&] { Guide(w); });
        section([&] { w.Bools(v >= 116 ? 4 : 0); });
        section([&] { w.Bools(Has(1003, 1004) ? 4 : 0); });
        section([&] { w.Bools(Has(1005, 1007) ? 4 : 0); });
        w.WriteBoolean(true);
        w.WriteString("Meadow");
        w.WriteInt32(77);
        w.SetPosition(ends);
        for (const int position : positions) {
            w.WriteInt32(position);
        }
        return w.ToArray();
    }

    static Bytes Deflated(const Bytes& plain) {
        // The spare bytes leave room for data that does not shrink, since the single deflate call
        // has to finish within this buffer. The first four bytes, the version, are copied over
        // plain.
        Bytes packed(plain.size() + 1000);
        z_stream stream{};
        // The negative window size asks zlib for raw deflate data, without header or checksum.
        deflateInit2(&stream, 6, Z_DEFLATED, -15, 8, Z_DEFAULT_STRATEGY);
        stream.next_in = const_cast<Bytef*>(plain.data()) + 4;
        stream.avail_in = ToInt(plain.size()) - 4;
        stream.next_out = packed.data() + 4;
        stream.avail_out = ToInt(packed.size()) - 4;
        deflate(&stream, Z_FINISH);
        packed.resize(4 + stream.total_out);
        deflateEnd(&stream);
        std::copy_n(plain.begin(), 4, packed.begin());
        return packed;
    }
};

} // namespace sod::oldfiles
