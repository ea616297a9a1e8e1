#include "base/utils/PlainText.h"

namespace sod::Utils {

std::string PlainText(std::string text, int longest) {
    std::erase_if(text, [](char unit) { return static_cast<unsigned char>(unit) < ' ' || unit == '\x7F'; });
    if (std::ssize(text) > longest) {
        std::size_t end = longest;
        while (end > 0 && (text[end] & 0xC0) == 0x80) {
            end--;
        }
        text.resize(end);
    }
    return text;
}

} // namespace sod::Utils
