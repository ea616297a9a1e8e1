// Characters of earlier editions, written field by field.
#pragma once

#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "framework/services/Aes.h"

#include <nettle/blowfish.h>

namespace sod::oldfiles {

using Bytes = std::vector<std::uint8_t>;

// Eight characters, each followed by a zero byte, as UTF-16 lays them out in little-endian order:
// sixteen bytes in all.
inline constexpr Aes::Key kConsoleKey{'k', 0, '5', 0, 'T', 0, 'b', 0, '_', 0, 'r', 0, 'Q', 0, 'e', 0};

// The default value stands for an empty slot.
struct StoredItem {
    int type = 0;
    int stack = 0;
    int prefix = 0;
};

/// The record that the console and the Switch edition share.
struct ConsoleFile {
    // Decides which fields exist and how wide they are; each threshold in `Write` is the first
    // version with that layout.
    int version;
    bool isSwitch = false;
    // Items by slot number. Slots left out are written empty, and numbers beyond the slot count
    // are not written at all.
    std::map<int, StoredItem> inventory{};

    void Slots(BinaryWriter& w, int count, bool stacks, bool favorites, bool isInventory = false) const {
        for (int slot = 0; slot < count; ++slot) {
            const auto found = inventory.find(slot);
            const StoredItem item = isInventory && found != inventory.end() ? found->second : StoredItem{};
            // Up to version 37 an item is stored by name, and only the torch has one here; any
            // other type is written as an empty name, though its stack still follows.
            if (version <= 37) {
                w.WriteString(item.type == ItemID::Torch ? "Torch" : "");
            } else {
                w.WriteInt32(item.type);
            }
            if (stacks) {
                w.WriteInt32(item.stack);
            }
            if (version >= 36) {
                w.WriteByte(ToByte(item.prefix));
            }
            if (favorites) {
                w.WriteBoolean(item.type != 0);
            }
        }
    }

    Bytes Write() const {
        BinaryWriter w;
        w.WriteInt32(version);
        if (version >= 135) {
            // Written byte by byte, with no length in front.
            for (const char letter : std::string_view("tinmark\3")) {
                w.WriteByte(ToByte(letter));
            }
            w.WriteInt32(5);
            w.WriteInt64(0);
        }
        if (version >= 1000) {
            w.WriteString("a guid");
        }
        w.WriteString("Mara");
        // One place in the record with three forms: a byte from version 17, a boolean from 10 to
        // 16, and nothing before that.
        if (version >= 17) {
            w.WriteByte(1);
        } else if (version >= 10) {
            w.WriteBoolean(true);
        }
        if (version >= 138) {
            w.WriteInt64(70'000'000);
        }
        w.WriteInt32(9);
        if (version >= 82) {
            w.WriteByte(4);
        }
        if (version >= 83) {
            w.WriteByte(0b100);
        }
        if (version >= 124) {
            w.WriteByte(0b10);
        }
        if (version >= 119) {
            w.WriteByte(3);
        }
        if (version >= 107) {
            w.WriteByte(5);
        } else if (version >= 18) {
            w.WriteBoolean(false);
        }
        // Four different values, so that a reader who mixes up their order is found out.
        for (const int vital : {90, 600, 450, 250}) {
            w.WriteInt32(vital);
        }
        if (version >= 125) {
            w.WriteBoolean(true);
        }
        // The only difference between the two editions: Switch files lack this boolean.
        if (version >= 1002 && !isSwitch) {
            w.WriteBoolean(true);
        }
        if (version >= 128) {
            w.WriteInt32(77);
        }
        // Each byte holds its own index, so a reader that is off by one gets wrong values.
        for (int channel = 0; channel < 21; ++channel) {
            w.WriteByte(ToByte(channel));
        }
        if (version <= 37) {
            Slots(w, version >= 6 ? 11 : 8, false, false);
            Slots(w, version >= 15 ? 48 : 44, true, false, true);
            Slots(w, version >= 20 ? 40 : 20, true, false);
        } else {
            // The calls write consecutive groups, and a count of 0 writes nothing. Version 100
            // gives 16, 8, 58, 0 and 80 slots, with no favourites, which begin at 114.
            Slots(w, version >= 124 ? 20 : version >= 81 ? 16 : 11, false, false);
            Slots(w, version >= 124 ? 10 : version >= 81 ? 8 : version >= 47 ? 3 : 0, false, false);
            Slots(w, version >= 58 ? 58 : 48, true, version >= 114, true);
            Slots(w, version >= 136 ? 10 : version >= 117 ? 8 : 0, false, false);
            Slots(w, version >= 1002 ? 120 : version >= 58 ? 80 : 40, true, false);
        }
        // Pair 1 is left empty between two filled ones, so a reader must cope with a gap. Pair 2
        // is Swiftness with 102.
        for (int pair = 0; pair < (version >= 74 ? 22 : version >= 11 ? 10 : 0); ++pair) {
            w.WriteInt32(pair == 0 ? BuffID::Ironskin : pair == 2 ? BuffID::Swiftness : 0);
            w.WriteInt32(100 + pair);
        }
        for (const int field : {11, 12, 13}) {
            w.WriteInt32(field);
        }
        w.WriteString("Meadow");
        w.WriteInt32(-1);
        if (version >= 16) {
            w.WriteBoolean(true);
        }
        if (version >= 115) {
            // Only the last of the twelve is set, which shows whether all were read in order.
            for (int display = 0; display < 12; ++display) {
                w.WriteBoolean(display == 11);
            }
        }
        if (version >= 98) {
            w.WriteInt32(21);
        }
        // The version test sits in the loop condition, so versions below 1001 write none of these.
        for (int toggle = 0; version >= 1001 && toggle < 10; ++toggle) {
            w.WriteInt32(toggle == 9 ? 2 : 0);
        }
        if (version >= 1002) {
            w.WriteInt32(31);
        }
        if (version >= 1004) {
            w.WriteBytes(Bytes(16));
        }
        return w.ToArray();
    }
};

inline Bytes Encipher(Bytes plain) {
    // Pads with zeros to whole blocks of 16 bytes: 33 bytes become 48, while 32 stay 32.
    plain.resize((plain.size() + 15) / 16 * 16);
    Bytes cipher = Aes::Encrypt(plain, kConsoleKey);
    // Cuts off anything that `Encrypt` adds beyond the padded length.
    cipher.resize(plain.size());
    return cipher;
}

struct MobileFile {
    int version;
    // The one item in the file, in slot 44 of the 48-slot group.
    StoredItem item{ItemID::Torch, 7, 0};

    // `filled` is the slot that receives `item`; -1 matches no slot and leaves the whole group
    // empty.
    void Slots(BinaryWriter& w, int count, bool stacks, bool prefixes, int filled = -1) const {
        for (int slot = 0; slot < count; ++slot) {
            const StoredItem stored = slot == filled ? item : StoredItem{};
            w.WriteInt16(static_cast<std::int16_t>(stored.type));
            if (stacks) {
                w.WriteInt16(static_cast<std::int16_t>(stored.stack));
            }
            if (prefixes) {
                w.WriteByte(ToByte(stored.prefix));
            }
        }
    }

    static void Blocks(BinaryWriter& w, int count) {
        for (int block = 0; block < count; ++block) {
            w.WriteInt16(3);
            // Parentheses make this three bytes of value 9, so a block takes five bytes with its
            // 16-bit 3.
            w.WriteBytes(Bytes(3, 9));
        }
    }

    Bytes Write() const {
        BinaryWriter w;
        w.WriteInt16(static_cast<std::int16_t>(version));
        w.WriteInt32(4);
        for (const char letter : std::string_view("Mara")) {
            w.WriteByte(ToByte(letter));
            // From version 8 each letter takes two bytes, the second zero. The 4 written before
            // counts letters, not bytes, so the name fills 4 bytes in version 7 and 8 in version
            // 8.
            if (version >= 8) {
                w.WriteByte(0);
            }
        }
        w.WriteByte(2);
        w.WriteByte(9);
        if (version >= 23) {
            w.WriteByte(4);
        }
        w.WriteBoolean(false);
        for (const int vital : {550, 600, 450, 250}) {
            w.WriteInt16(static_cast<std::int16_t>(vital));
        }
        if (version == 4) {
            w.WriteInt32(1);
        }
        for (int channel = 0; channel < 21; ++channel) {
            w.WriteByte(ToByte(channel));
        }
        Slots(w, 11, false, true);
        if (version >= 16) {
            Slots(w, 3, false, false);
        }
        Slots(w, 48, true, true, 44);
        if (version >= 17) {
            w.WriteInt32(2);
            w.WriteInt16(0);
        }
        Slots(w, version >= 14 ? 80 : 40, true, true);
        for (int buff = 0; buff < 10; ++buff) {
            const int type = buff == 0 ? 1 : buff == 1 ? 19 : buff == 2 ? 2 : 0;
            if (version >= 14) {
                w.WriteInt16(static_cast<std::int16_t>(type));
            } else {
                w.WriteByte(ToByte(type));
            }
            w.WriteInt16(60);
            // Version 14 alone lacks this field. An entry therefore takes 5 bytes up to version
            // 13, 4 in version 14 and 6 from 15 on.
            if (version != 14) {
                w.WriteInt16(0);
            }
        }
        // Versions from 14 on end and return in here, so the conditions further down only tell
        // versions up to 13 apart.
        if (version >= 14) {
            w.WriteByte(0);
            Blocks(w, 3);
            w.WriteBytes(Bytes(200 * 8, 0xFF));
            w.WriteBytes(Bytes(2));
            w.WriteInt32(2);
            w.WriteInt64(0);
            Blocks(w, 1);
            if (version >= 21) {
                w.WriteInt32(21);
            }
            return Enciphered(w.ToArray());
        }
        w.WriteBytes(Bytes(version > 0 ? 1 : 0));
        Blocks(w, version > 2 ? 3 : version > 1 ? 2 : 0);
        w.WriteBytes(Bytes(version > 6 ? 200 * 8 : 0, 0xFF));
        // Sums the single bytes that came and went: none in version 8, 1 in 9, 5 in 10, 6 in 11,
        // and 2 in 12 and 13.
        w.WriteBytes(Bytes((version > 8 ? 1 : 0) + (version == 10 || version == 11 ? 4 : 0) + (version > 10 ? 1 : 0)));
        if (version > 11) {
            w.WriteInt32(2);
            w.WriteInt64(0);
        }
        Blocks(w, version > 12 ? 1 : 0);
        return w.ToArray();
    }

    Bytes Enciphered(Bytes file) const {
        constexpr std::string_view kKey = "c41b07f5e2a98d3c6b10f7e4a5d29c81";
        blowfish_ctx context;
        // The characters of the text are themselves the key bytes; they are not parsed as
        // hexadecimal.
        blowfish_set_key(&context, kKey.size(), reinterpret_cast<const std::uint8_t*>(kKey.data()));
        // Starts after the two version bytes, which stay readable, and below version 22 changes
        // nothing. Only whole blocks are enciphered: in a 30-byte file those at 2, 10 and 18,
        // while the last four bytes stay plain.
        for (std::size_t at = 2; version >= 22 && at + 8 <= file.size(); at += 8) {
            // Nettle's Blowfish reads its two 32-bit words big-endian, and this file holds them
            // little-endian, so each half is reversed before and after: 1 2 3 4 5 6 7 8 becomes 4
            // 3 2 1 8 7 6 5.
            const auto swap = [&] {
                std::reverse(&file[at], &file[at] + 4);
                std::reverse(&file[at] + 4, &file[at] + 8);
            };
            swap();
            blowfish_encrypt(&context, 8, &file[at], &file[at]);
            swap();
        }
        return file;
    }
};

} // namespace sod::oldfiles
