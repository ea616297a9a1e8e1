/*
 * Prepares text for matching and sorting regardless of case. Both functions work on UTF-16 units:
 * folding makes letters small through a table of ranges, and the sorting key then replaces marked
 * letters with plain ones.
 */
#include "base/utils/CaseFolding.h"

#include "base/core/Utf16.h"

namespace sod {
namespace {

struct Capitals {
    char16_t first;
    char16_t last;
    /// To the small letter. At 1, capitals and small letters alternate.
    int distance;
};

// Ranges with distance 1 must begin on a capital, because parity is counted from their first
// letter.
constexpr Capitals kCapitals[] = {
    {u'A', u'Z', 32}, {u'À', u'Ö', 32}, {u'Ø', u'Þ', 32}, {u'Ā', u'Į', 1},  {u'Ĳ', u'Ķ', 1},  {u'Ĺ', u'Ň', 1},
    {u'Ŋ', u'Ŷ', 1},  {u'Ź', u'Ž', 1},  {u'Α', u'Ω', 32}, {u'Ѐ', u'Џ', 80}, {u'А', u'Я', 32},
};

struct Marked {
    std::u16string_view letters;
    std::u16string_view key;
};

// Holds small letters only, since folding comes first. The key for ñ ends in a tilde, which sorts
// after z, so ñ falls after "nz" and before "o".
constexpr Marked kMarked[] = {
    {u"àáâãä", u"a"}, {u"ç", u"c"},    {u"èéêë", u"e"}, {u"ìíîï", u"i"}, {u"ñ", u"n~"},
    {u"òóôõö", u"o"}, {u"ùúûü", u"u"}, {u"œ", u"oe"},   {u"ß", u"ss"},   {u"ё", u"е"},
};

char16_t Small(char16_t letter) {
    for (const auto& [first, last, distance] : kCapitals) {
        // In an alternating range an odd offset is already a small letter: Ā at offset 0 becomes
        // ā, while ā at offset 1 stays.
        if (letter >= first && letter <= last && (distance != 1 || (letter - first) % 2 == 0)) {
            return static_cast<char16_t>(letter + distance);
        }
    }
    return letter;
}

} // namespace

// Replaces unit for unit, so the length in UTF-16 units does not change.
std::u16string Utils::FoldCase(std::string_view text) {
    std::u16string folded = ToUtf16(text);
    std::ranges::transform(folded, folded.begin(), Small);
    // Few type the dots.
    std::ranges::replace(folded, u'ё', u'е');
    return folded;
}

std::u16string Utils::AlphabeticKey(std::string_view name) {
    std::u16string key;
    for (const char16_t letter : FoldCase(name)) {
        const auto isOf = [letter](const Marked& row) { return row.letters.find(letter) != row.letters.npos; };
        // No letter in the table comes before ß, so plain Latin text skips the search.
        const auto* marked = letter < u'ß' ? std::end(kMarked) : std::ranges::find_if(kMarked, isOf);
        // A key may be longer than its letter, as œ gives "oe", so positions in the key need not
        // match those in the name.
        key += marked != std::end(kMarked) ? marked->key : std::u16string_view(&letter, 1);
    }
    return key;
}

} // namespace sod
