/*
 * Makes, reads, prints and hashes 16-byte identifiers. Parsing and printing walk the same two
 * tables, so text from `ToString` parses back to the same bytes.
 */
#include "base/core/Guid.h"

#include "base/core/BinaryReader.h"
#include "base/core/Clock.h"

#include <charconv>
#include <fmt/format.h>
#include <random>

namespace sod {
namespace {

/// Which stored byte each pair of digits shows.
constexpr Array<int, 16> kTextOrder{3, 2, 1, 0, 5, 4, 7, 6, 8, 9, 10, 11, 12, 13, 14, 15};
// Groups of 8, 4, 4, 4 and 12 digits are 4, 2, 2, 2 and 6 pairs, so hyphens come before pairs 4,
// 6, 8 and 10.
constexpr Array<int, 4> kPairsAfterHyphen{4, 6, 8, 10};

} // namespace

Guid::Guid(std::span<const uint8_t> bytes) {
    if (std::ssize(bytes) != _bytes.Length()) {
        throw ArgumentException("A GUID is made of exactly 16 bytes.");
    }
    std::ranges::copy(bytes, _bytes.begin());
}

Guid Guid::NewGuid() {
    // Under the fixed-step clock identifiers repeat from run to run, as everything else does.
    std::random_device device;
    std::seed_seq seeds{Clock::DefaultSeed()};
    std::mt19937 repeatable(seeds);
    Guid guid;
    for (uint8_t& byte : guid._bytes) {
        // Each byte keeps the low eight bits of one 32-bit draw.
        byte = ToByte(Clock::IsFixedStep() ? repeatable() : device());
    }
    // The version and variant marks of a random identifier (RFC 4122).
    guid._bytes[7] = ToByte((guid._bytes[7] & 0x0F) | 0x40);
    // The top two bits become 10, so 0xFF turns into 0xBF and the fourth group starts with 8, 9, a
    // or b.
    guid._bytes[8] = ToByte((guid._bytes[8] & 0x3F) | 0x80);
    return guid;
}

std::optional<Guid> Guid::TryParse(std::string_view text) {
    if (text.starts_with('{') && text.ends_with('}')) {
        text = text.substr(1, text.size() - 2);
    }
    // Once the length is 36 or 32, the loop cannot run past the end: 16 pairs take 32 characters
    // and the hyphens the other four.
    const bool hyphenated = text.size() == 36;
    if (!hyphenated && text.size() != 32) {
        return std::nullopt;
    }
    Guid guid;
    const char* next = text.data();
    for (int pair = 0; pair < kTextOrder.Length(); pair++) {
        if (hyphenated && kPairsAfterHyphen.Contains(pair) && *next++ != '-') {
            return std::nullopt;
        }
        // Both digits must be consumed. For "4g" the parse succeeds but stops after one character,
        // so the pointer test is what rejects it.
        if (std::from_chars(next, next + 2, guid._bytes[kTextOrder[pair]], 16).ptr != next + 2) {
            return std::nullopt;
        }
        next += 2;
    }
    return guid;
}

Guid Guid::Parse(std::string_view text) {
    if (const std::optional<Guid> guid = TryParse(text)) {
        return *guid;
    }
    throw FormatException(fmt::format("\"{}\" is not a GUID.", text));
}

std::string Guid::ToString() const {
    std::string text;
    for (int pair = 0; pair < kTextOrder.Length(); pair++) {
        text += fmt::format("{}{:02x}", kPairsAfterHyphen.Contains(pair) ? "-" : "", _bytes[kTextOrder[pair]]);
    }
    return text;
}

int Guid::GetHashCode() const {
    // XORs the four 32-bit words, so equal words cancel in pairs.
    BinaryReader words(_bytes);
    int hash = 0;
    while (words.Remaining() > 0) {
        hash ^= words.ReadInt32();
    }
    return hash;
}

} // namespace sod
