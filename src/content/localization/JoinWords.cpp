/*
 * Joins two words, judging by the last character of the first; an empty first word still leaves a
 * leading space.
 */
#include "content/localization/JoinWords.h"

#include "base/core/Utf16.h"
#include "framework/graphics/LineBreaks.h"

namespace sod::Lang {

std::string JoinWords(const std::string& first, const std::string& second) {
    const std::u32string before = ToUtf32(first);
    return !before.empty() && WritesWithoutSpaces(before.back()) ? first + second : first + " " + second;
}

} // namespace sod::Lang
