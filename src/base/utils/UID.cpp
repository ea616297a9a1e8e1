/*
 * Derives repeatable 32-bit ids from names or bytes with CRC-32. An id grows in a variable the
 * caller holds: it is initialised, fed values and finalised, in that order, and the same values in
 * another order generally give another id. The Generate functions run these steps for a single
 * input.
 */
#include "base/utils/UID.h"

#include <zlib.h>

#include "base/core/Utf16.h"
#include "base/utils/Strings.h"

namespace sod {
namespace {

/// zlib keeps its running value complemented.
void Feed(std::span<const std::uint8_t> bytes, std::uint32_t& id) {
    if (!bytes.empty()) {
        id = ~static_cast<std::uint32_t>(crc32_z(~id, bytes.data(), bytes.size()));
    }
}

} // namespace

std::int32_t UID::Generate(std::string_view name) {
    std::uint32_t id = 0;
    InitialiseUIDGeneration(id);
    UIDGenerationAddString(name, id);
    FinaliseUIDGeneration(id);
    return static_cast<std::int32_t>(id);
}

std::int32_t UID::Generate(std::span<const std::uint8_t> bytes, int length) {
    std::uint32_t id = 0;
    InitialiseUIDGeneration(id);
    // A length of -1 means all bytes; others are held within the span, so -5 feeds none.
    Feed(length == -1 ? bytes : bytes.first(Clamp(length, 0, static_cast<int>(bytes.size()))), id);
    FinaliseUIDGeneration(id);
    return static_cast<std::int32_t>(id);
}

void UID::InitialiseUIDGeneration(std::uint32_t& id) {
    id = 0xFFFFFFFF;
}

void UID::UIDGenerationAddInt(std::int32_t value, std::uint32_t& id) {
    auto bytes = std::bit_cast<std::array<std::uint8_t, 4>>(value);
    // On a little-endian machine this feeds the highest byte first, whereas floats go in memory
    // order.
    std::ranges::reverse(bytes);
    Feed(bytes, id);
}

void UID::UIDGenerationAddFloat(float value, std::uint32_t& id) {
    Feed(std::bit_cast<std::array<std::uint8_t, 4>>(value), id);
}

void UID::UIDGenerationAddString(std::string_view text, std::uint32_t& id) {
    // Names that differ only in ASCII case share an id; each UTF-16 unit adds just its low byte.
    const std::u16string units = ToUtf16(Utils::ToLowerAscii(text));
    Feed(std::vector<std::uint8_t>(units.begin(), units.end()), id);
}

void UID::FinaliseUIDGeneration(std::uint32_t& id) {
    id = ~id;
}

} // namespace sod
