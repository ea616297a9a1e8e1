#include "game/saves/legacy/MobileStrings.h"

#include "base/core/Utf16.h"

namespace sod {

std::string ReadOldNetString(BinaryReader& reader) {
    const std::span<const std::uint8_t> bytes = reader.ReadSpan(reader.ReadInt32());
    return ToUtf8(std::u16string(bytes.begin(), bytes.end()));
}

std::string ReadNetString(BinaryReader& reader) {
    const std::span<const std::uint8_t> bytes = reader.ReadSpan(std::int64_t{reader.ReadInt32()} * 2);
    std::u16string text(bytes.size() / 2, 0);
    for (std::size_t unit = 0; unit < text.size(); unit++) {
        text[unit] = static_cast<char16_t>(bytes[2 * unit] | bytes[2 * unit + 1] << 8);
    }
    return ToUtf8(text);
}

} // namespace sod
