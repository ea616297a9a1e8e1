#pragma once

namespace sod::Utils {

/// The text with its Latin, Greek and Cyrillic capitals made small, and "ё" made "е", for searching.
std::u16string FoldCase(std::string_view text);

/// By which names are put in order as in a dictionary, where most letters with marks stand among the plain ones.
std::u16string AlphabeticKey(std::string_view name);

} // namespace sod::Utils
