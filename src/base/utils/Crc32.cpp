#include "base/utils/Crc32.h"

#include "base/core/Numbers.h"
#include "base/core/Utf16.h"

#include <vector>
#include <zlib.h>

namespace sod::Crc32 {

int Calculate(std::span<const std::uint8_t> value, int baseHash) {
    // zlib takes a null buffer as a request to start over.
    return value.empty() ? baseHash : ToInt(crc32_z(static_cast<uint32_t>(baseHash), value.data(), value.size()));
}

int Calculate(std::string_view value, int baseHash) {
    const std::u16string units = ToUtf16(value);
    return Calculate(std::vector<uint8_t>(units.begin(), units.end()), baseHash);
}

} // namespace sod::Crc32
