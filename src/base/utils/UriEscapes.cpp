/*
 * Decodes in one pass from left to right, so what an escape yields is not decoded again: "%2520"
 * gives "%20".
 */
#include "base/utils/UriEscapes.h"

#include <charconv>

namespace sod::Utils {

std::string DecodeUri(std::string_view text) {
    std::string decoded;
    while (!text.empty()) {
        std::uint8_t code = 0;
        // The end pointer shows whether both digits were hex: for "%2G" it stops one short, and
        // the "%" is copied as it is.
        const bool escaped = text.size() >= 3 && text[0] == '%' &&
                             std::from_chars(text.data() + 1, text.data() + 3, code, 16).ptr == text.data() + 3;
        decoded += escaped ? static_cast<char>(code) : text[0];
        text.remove_prefix(escaped ? 3 : 1);
    }
    return decoded;
}

} // namespace sod::Utils
