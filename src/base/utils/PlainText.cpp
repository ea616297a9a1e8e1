/*
 * Reduces text to what can be shown or logged. PlainText filters single bytes and then leaves the
 * cutting to Shorten, and ReadName applies it with a fixed limit to a string from a reader.
 * VisibleText works on whole code points instead and looks them up in two range tables.
 */
#include "base/utils/PlainText.h"

#include "base/core/BinaryReader.h"
#include "base/core/Utf16.h"

namespace sod::Utils {
namespace {

// Both ends belong to the range.
struct Range {
    char32_t first;
    char32_t last;
};

/// Characters that leave no mark: joiners, marks of direction, fillers, variation selectors and tags.
constexpr Range kInvisible[] = {
    {0x00AD, 0x00AD}, {0x034F, 0x034F}, {0x061C, 0x061C},   {0x115F, 0x1160},   {0x17B4, 0x17B5},   {0x180B, 0x180F},
    {0x200B, 0x200F}, {0x202A, 0x202E}, {0x2060, 0x206F},   {0x3164, 0x3164},   {0xFE00, 0xFE0F},   {0xFEFF, 0xFEFF},
    {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFFB}, {0x1BCA0, 0x1BCA3}, {0x1D173, 0x1D17A}, {0xE0000, 0xE0FFF},
};

constexpr Range kBlanks[] = {
    {' ', ' '},       {0x00A0, 0x00A0}, {0x1680, 0x1680}, {0x2000, 0x200A}, {0x2028, 0x2029},
    {0x202F, 0x202F}, {0x205F, 0x205F}, {0x2800, 0x2800}, {0x3000, 0x3000},
};

bool IsAmong(std::span<const Range> ranges, char32_t character) {
    return std::ranges::any_of(
        ranges, [character](const Range& range) { return character >= range.first && character <= range.last; });
}

} // namespace

std::string PlainText(std::string text, int longest) {
    std::string plain;
    for (const char unit : text) {
        // Where char is signed, the bytes of multi-byte characters are negative and would pass for
        // control characters below.
        const auto value = static_cast<unsigned char>(unit);
        if (value < ' ' || unit == '\x7F') {
            continue;
        }
        // Terminals obey U+0080 to U+009F as well, which take two bytes. Taking one out may join the halves of another.
        if (plain.ends_with('\xC2') && value < 0xA0) {
            // The first half, C2, is already stored and has to go too: C2 85 leaves nothing, while
            // C2 A9 is kept.
            plain.pop_back();
        } else {
            plain += unit;
        }
    }
    // Cutting comes last, so removed bytes do not count towards the limit.
    return Shorten(std::move(plain), longest);
}

std::string Shorten(std::string text, int longest) {
    if (std::ssize(text) > longest) {
        std::size_t end = longest;
        // Looks at the first byte to be dropped. While it continues a character, the cut moves
        // back: "aé" is 61 C3 A9, so a limit of 2 falls on A9 and leaves only "a".
        while (end > 0 && (text[end] & 0xC0) == 0x80) {
            end--;
        }
        text.resize(end);
    }
    return text;
}

std::string VisibleText(std::string_view text) {
    std::u32string visible;
    for (const char32_t character : ToUtf32(text)) {
        if (IsAmong(kBlanks, character)) {
            // Drops leading blanks and merges runs. Invisible characters between two blanks are
            // not stored, so they do not break a run.
            if (!visible.empty() && visible.back() != U' ') {
                visible += U' ';
            }
        } else if (!IsAmong(kInvisible, character)) {
            visible += character;
        }
    }
    // Runs are already merged, so at most one blank is left to remove.
    if (visible.ends_with(U' ')) {
        visible.pop_back();
    }
    return ToUtf8(visible);
}

std::string NameAmongWords(std::string_view name) {
    const auto isPlain = [](char unit) {
        return unit == ' ' || (unit >= '0' && unit <= '9') || (unit >= 'A' && unit <= 'Z') ||
               (unit >= 'a' && unit <= 'z');
    };
    if (std::ranges::all_of(name, isPlain)) {
        return std::string(name);
    }
    std::string quoted = "\"";
    for (const char unit : name) {
        // Escaped, so that a quote inside the name does not look like the closing one: a"b becomes
        // "a\"b".
        quoted += unit == '"' || unit == '\\' ? "\\" : "";
        quoted += unit;
    }
    return quoted + '"';
}

std::string ReadName(BinaryReader& reader) {
    constexpr int kLongestName = 200;
    return PlainText(reader.ReadString(), kLongestName);
}

} // namespace sod::Utils
