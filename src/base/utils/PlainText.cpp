#include "base/utils/PlainText.h"

#include "base/core/BinaryReader.h"

namespace sod::Utils {

std::string PlainText(std::string text, int longest) {
    std::erase_if(text, [](char unit) { return static_cast<unsigned char>(unit) < ' ' || unit == '\x7F'; });
    // Terminals obey U+0080 to U+009F as well, which take two bytes. Taking one out may join the halves of another.
    for (std::size_t at = 0; (at = text.find('\xC2', at)) != std::string::npos;) {
        if (at + 1 < text.size() && static_cast<unsigned char>(text[at + 1]) < 0xA0) {
            text.erase(at, 2);
            at -= at > 0 ? 1 : 0;
        } else {
            at++;
        }
    }
    return Shorten(std::move(text), longest);
}

std::string Shorten(std::string text, int longest) {
    if (std::ssize(text) > longest) {
        std::size_t end = longest;
        while (end > 0 && (text[end] & 0xC0) == 0x80) {
            end--;
        }
        text.resize(end);
    }
    return text;
}

std::string ReadName(BinaryReader& reader) {
    constexpr int kLongestName = 200;
    return PlainText(reader.ReadString(), kLongestName);
}

} // namespace sod::Utils
