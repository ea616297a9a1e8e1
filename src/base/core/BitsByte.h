#pragma once

#include "base/core/List.h"
#include "base/core/Numbers.h"

#include <span>

namespace sod {

class BinaryReader;

/// One writable bit of a word. Use it at once; `auto` would keep a reference, not the bit's value.
template <class Word>
class BitReference {
public:
    constexpr BitReference(Word& word, Word mask) : _word(word), _mask(mask) {}
    constexpr BitReference(const BitReference&) = default;

    constexpr operator bool() const { return (_word & _mask) != 0; }
    constexpr BitReference& operator=(bool set) {
        _word = static_cast<Word>(set ? _word | _mask : _word & ~_mask);
        return *this;
    }
    constexpr BitReference& operator=(const BitReference& other) { return *this = static_cast<bool>(other); }
    constexpr BitReference& operator|=(bool set) { return *this = *this || set; }
    constexpr BitReference& operator&=(bool set) { return *this = *this && set; }

private:
    Word& _word;
    Word _mask;
};

/// Eight flags in one byte, the first in the lowest bit: how flags travel in files and messages.
struct BitsByte {
    uint8_t value = 0;

    constexpr BitsByte() = default;
    template <std::integral Byte>
        requires(!std::same_as<Byte, bool>)
    constexpr BitsByte(Byte byte) : value(ToByte(byte)) {}
    constexpr explicit BitsByte(bool b1, bool b2 = false, bool b3 = false, bool b4 = false, bool b5 = false,
                                bool b6 = false, bool b7 = false, bool b8 = false)
        : value(ToByte(ToInt(b1) | b2 << 1 | b3 << 2 | b4 << 3 | b5 << 4 | b6 << 5 | b7 << 6 | b8 << 7)) {}

    constexpr operator uint8_t() const { return value; }

    constexpr bool operator[](int key) const { return (value & Mask(key)) != 0; }
    constexpr BitReference<uint8_t> operator[](int key) { return {value, Mask(key)}; }

    constexpr void ClearAll() { value = 0; }
    constexpr void SetAll() { value = 255; }

    /// Copies the lowest bits, in order, to as many flags as are given.
    template <std::same_as<bool>... Flags>
        requires(sizeof...(Flags) <= 8)
    constexpr void Retrieve(Flags&... flags) const {
        int key = 0;
        ((flags = (*this)[key++]), ...);
    }

    /// Seven flags to a byte, the top bit saying that another byte follows. `optimizeLength` drops empty last bytes.
    static List<BitsByte> ComposeBitsBytesChain(bool optimizeLength, std::span<const bool> flags);
    /// Reads one such chain; the flags are bits 0 to 6 of each byte.
    static List<BitsByte> DecomposeBitsBytesChain(BinaryReader& reader);

private:
    static constexpr uint8_t Mask(int key) { return ToByte(1 << CheckIndex(key, 8)); }
};

} // namespace sod
