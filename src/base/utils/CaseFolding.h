#pragma once

namespace sod::Utils {

/// The text with its Latin, Greek and Cyrillic capitals made small, for searching.
std::u16string FoldCase(std::string_view text);

} // namespace sod::Utils
